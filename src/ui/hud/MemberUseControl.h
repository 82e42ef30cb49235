// The squad's summon buttons: one for each kind of member, covered while it cools down or the squad
// is full, and locked while the player does not own it. The number keys press the same buttons.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Image;

class PlayMemberBtn : public Component {
  public:
    void SetUse();  // the press
    // Whether the member may be called now. If not, the player hears it.
    bool CanUse();
    void SetInit(int index, float cdTM);
    void OnFrame() override;

    Ref<Image> useTimeFill;
    Ref<Object> unLock;  // covers it while the member is not owned
    Ref<Object> noRoom;  // covers it while the squad is full
    int memberID = 0;
    float useCDTM = 0, curUseCDTM = 0;  // seconds
    bool beUnLock = false;
};

class MemberUseControl : public Component {
  public:
    static bool HasEverCalled();  // anybody, on this device
    void SetInit();               // when the HUD is shown, and when another driver takes over
    // False when there is no such button.
    bool SetSelectMember(int index);
    void SetShowTip(bool beMax);      // the squad is full, or the member is not owned
    void SetShowMissing(int member);  // who has to be bought for it

    List<Ref<PlayMemberBtn>> memberBtnList;
    Ref<Object> memberUseTip, memberNoUseTip;

  private:
    double fullAt = 0;  // when it was last too full for one more
};

// A tip that fades by itself. Showing it again begins it anew.
class FadingTip : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

    float showTime = 1.4f, fadeTime = 0.3f;  // seconds, in all and at the end

  private:
    float left = 0;
};

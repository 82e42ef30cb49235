// What can be done with a role: the row of buttons on the screens that choose and raise roles. It
// shows what fits the role, and does what is pressed: buys, exchanges, raises, mends.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"

class Animator;
class Image;
class ShowCostBtn;
class Text;

class RoleBtnContrl : public Component {
  public:
    // Later, such as when the garage has come to rest; until then nothing shows. A new call
    // replaces the one that still waits.
    void ShowBtn(RoleType roleType, int roleI, bool beHideUpLVBtn, float waitShowTime);
    // At once. beHideUpLVBtn: where a press raises the role instead of opening the screen for it.
    void showBtn(RoleType roleType, int roleI, bool beHideUpLVBtn);
    void ShowBtnControl();  // once more
    void showInitAni();     // those that show pop up
    void hideTransform();

    void BtnLoadProperty();  // to the screen that raises it
    void BtnUnLock();
    void OnWatchVideoByRole();
    void BtnExchange();
    void BtnUpdateLV();
    void BtnWatchVideoFreeLV();
    void BtnMaxLv();
    void BtnRepair();

    // A screen has those that it needs.
    Ref<ShowCostBtn> btnUnLock, btnUpdate, btnMaxLevel, btnExchange, btnWatchVideo;
    Ref<Object> btnRepair, btnWatchVideoFreeLV;
    Ref<Object> unLockDebris;  // how many pieces there are, of how many
    Ref<Text> unLockDebrisCost;
    Ref<Image> unLockDebrisImg;
    Ref<Object> upLVDianTF, upLVAniLight;
    Ref<Animator> upLVAniBreath;
    RoleType roleType{};
    int roleI = 0;

  private:
    void ShowOffers();
    void ShowUpgrades();
    void ShowNextLevel();
    void ShowPieces(int item, int needed);
    void ShowMaxLevel();
    void InviteToRaise(bool isInviting);
    bool CanBeRaised() const;
    void WatchForRole();

    bool isOwned = false, beHideUpLvBtn = false;
};

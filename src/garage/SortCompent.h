// A role's rank card: name, grade, level and combat power, which counts up or down to what it has
// become. Whoever grows out of his old form has his stars dance. UI/Parts/RankHeader is one, and it
// moves in a paused game, too.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"
#include "engine/List.h"
#include "engine/animation/Tween.h"

class Animator;
class Image;
class SpriteNumber;
class Text;

class SortCompent : public Component {
  public:
    // The power of a role that the player doesn't have is that of its top level, and is called so.
    void showSort(RoleType roleType, int roleI);

    void OnFirstFrame() override;
    void OnShow() override;
    void OnFrame() override { showFightAni(); }

    // Any of these may be missing.
    Ref<Image> starLvImg, sortNameImg;
    List<Ref<Text>> roleLvTX;  // the first counts, the others stay hidden
    Ref<Text> fightWord;       // tells whether it is that of the top level
    Ref<SpriteNumber> fightNum;
    Ref<Object> fightUpAni;    // while it is more than before
    Ref<Object> fightLineAni;  // flashes at each change
    Ref<Animator> starLVAni;
    int lastfightnum = 0, nextfightnum = 0;  // shown, and to be reached

  private:
    void SetStarLVAni(RoleType roleType, int roleI, int lv);
    void ShowPower(int power);
    void showFightAni();
    void Pulse();
    Sequence Flash();

    int disfightnum = 0;  // from frame to frame
    bool showfightani = false;
    Tween tweenfightani;
    Running flash;
    RoleType _lastRoleType{};
    int _lastRoleI = -1, _lastLV = 0;
};

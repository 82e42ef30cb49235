// What an enemy of the plane stage shouts, in a bubble that follows it for a moment.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class Image;
class SpecialEnemy;
class Text;

class FlyDialog : public Component {
  public:
    enum class FlyDialogType { KBW = 0, KLK = 1, LD = 2, LRP = 3, CYB = 4, DDX = 5 };

    void SetDialog(FlyDialogType type, SpecialEnemy& biont);

    void OnHide() override { parentBiont = nullptr; }
    void OnLateFrame() override;

    Ref<Text> dialogTX;
    Ref<Image> dialogBG;
    Ref<Animator> dialogAni;        // the bubble goes when its clip is over
    List<std::string> dialogTexts;  // by type
    List<std::string> dialogBacks;  // pictures of a threat, of mischief and of surprise

  private:
    void Follow();

    Live<SpecialEnemy> parentBiont;
};

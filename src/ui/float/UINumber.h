// The damage that pops up over a fighter, drifts away and returns to the pool.
#pragma once

#include "ui/float/SpriterNumberMgr.h"

class UINumber : public Component {
  public:
    void SetImaNum(int num);
    void OnCreate() override;
    void OnShow() override;
    void OnLateFrame() override;

    List<Ref<Image>> NumImage;
    NumSpriteEnum color = NumSpriteEnum::HurtNum;
    Ref<Object> hurtNum;  // the part that moves
    float showTime = 0, deadTime = 0;
    float Xmove = 0, Ymove = 0;

  private:
    Vector3 TFWorldPosition, inithurtNumLocalV3;
};

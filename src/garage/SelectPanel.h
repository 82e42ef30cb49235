// What the screens that choose a driver and a vehicle have in common: the way on is open only with
// somebody whom the player has.
#pragma once

#include "garage/GaragePanel.h"

class Image;
class SortCompent;

class SelectPanel : public GaragePanel {
  public:
    void showDetials(bool change, float waitShowBtnTime) override;

    void BtnStart();
    void BtnRabbit();  // to the pets
    void BtnFindTreasure();
    void BtnVip();
    void BtnVideo();   // diamonds for a video
    void LightRole();  // somebody for some videos
    void UpdateBtnLightRole();

    void OnShow() override;
    void OnFrame() override;

    Ref<SortCompent> sortCompent;
    Ref<Object> btnStart, btnFindTreasure, btnRabbit, btnVideo, btnLightRole;
    Ref<Image> imageLightRole, btnMemberImage;
    int pushRoleI = 0;  // whom the finger of the lessons recommends

  protected:
    void openPanel(bool isFromMap, float waitShowBtnTime);
    // Whoever is on offer before this chapter, or the best of those that a pack has just brought.
    static void SetPush(RoleType roleType, int& chosen, bool& isChanged);
    // Levels and the map see nobody whom the player doesn't have.
    static void ForgetLocked();

    virtual void GoOn() {}  // with somebody whom the player has
    virtual void ShowPushGift() {}

  private:
    bool CanStart() const;  // the garage has come to rest
    void PointAt(const Ref<Object>& button);
    void SetStartScale();

    Vector3 initStartScale;
};

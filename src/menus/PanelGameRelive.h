// Opens over the fight when the hero has fallen: he can be mended on the spot, for coins or a
// video, be made stronger, or give up.
#pragma once

#include "core/RoleType.h"
#include "ui/PanelBase.h"

class RoleUIShow;
class ShowCostBtn;
class Text;

class PanelGameRelive : public Panel<PanelGameRelive> {
  public:
    static constexpr const char* panelName = "PanelGameRelive";

    static void OpenPanel();
    void BtnRelive();
    void BtnVideo();
    void BtnUpdate();
    void BtnBack() override;  // the level is lost

    void OnShow() override;
    void OnHide() override;

    Ref<Text> reliveWordTX, coins;
    Ref<RoleUIShow> roleUiShow;
    Ref<ShowCostBtn> btnRepair;
    Ref<Object> btnUpLv, btnVideo;
    Ref<Object> smoke;     // of a vehicle
    Ref<Object> reliveTX;  // says to a driver that his vehicle is mended, too
    // Who has fallen, and what it costs to go on.
    RoleType roleType{};
    int roleI = 0, costNum = 0;
    bool beSheepDead = false;   // the driver still waits for it
    bool beFreeRepair = false;  // in the lesson after the first fall

  private:
    void Open();
    void FindFallen();
    void TeachToRaise();
    void ShowDetials();
    void ShowCoins() const;
    bool HasVideo() const;
    void RestoreHp() const;
    void RoleRelive();
    void SetFallGoesOn(bool goesOn) const;

    int offers = 0;  // so far
    int coinHandler = 0;
};

// The chapter map, between the garage and a level: what comes next, and the ways to the endless
// run, to the roles and to all that is offered.
#pragma once

#include "ui/PanelBase.h"

class Image;

class PanelSelectChapter : public Panel<PanelSelectChapter> {
  public:
    static constexpr const char* panelName = "PanelSelectChapter";

    static void OpenPanel() { Open(); }
    // With the endless run's goal before it, where nothing else may come between.
    static void OpenEndLessGoal();
    void exitPanel() { object.Hide(); }

    void BtnStart();                 // the next chapter
    void BtnChapterInto(int index);  // this one, once the way there is open
    void BtnEndLessGoal();
    void BtnBack() override;
    void BtnSelectTank();
    void BtnSelectPlane();
    void BtnFindTreasure();
    void BtnVip();
    void BtnGift();
    void BtnPackbage();
    void BtnLottery();
    void BtnYSQ();
    void ShowGoal();      // of the chosen chapter
    void ShowParty();     // who drives, and what
    void PointAtStart();  // for who has never set out

    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;
    void OnButtonClick(Object& go) override;

    Ref<Object> btnStartTF, btnYSQTF, btnFindTreasure, btnGift;
    Ref<Image> driverImg, vehicleImg;
    Ref<Image> markerDriver, markerVehicle;  // the same two, beside the next chapter

  private:
    static bool CheckGiftShow();
    void ComeWithGifts();  // by themselves
    void TeachPacket();
    static void ShowPushGift();

    static inline bool isBehindGoal = false;  // as it opens
};

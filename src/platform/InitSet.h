// The switches of a launch, and the installation of the item store.
#pragma once

#include "engine/Component.h"

enum class BuildChannnel { Nomal, QH_360, BaiDu, UUC, MiGu };

class InitSet : public Component {
  public:
    static Ref<InitSet> self;
    static inline bool isCode = false;  // the server lets players redeem codes
    static bool CheckIOS() { return self && self->beTestIOS; }

    void OnCreate() override;
    void OnFirstFrame() override;

    int SetChapterI = 0;  // above 0: the chapter counter starts there
    bool passAllChapter = false, beQuickPassLevel = false;  // all are open; a button wins the level
    bool beCancleTeach = false, beCancleDialog = false, beUnTryRole = false;

    // Offers, and what is paid for them.
    bool showGift = false;
    std::string showGiftStr;  // which offers may pop up where
    bool popUpPayment = false, beNotShowPayloading = false, BeDisappearLottery = false;
    bool beADPackage = false;  // videos in place of money
    int LimitLuckNum = 0;      // wheel turns and hunts of a day
    BuildChannnel buildChannel = BuildChannnel::Nomal;

    // For tests: rewards of videos, another kind of phone, and an answer in place of a gift code.
    bool beTestADReward = false, beTestIOS = false, beTestSpecialUser = false,
         beTestADByServer = false;
    bool beCheckCD = false;
    std::string cdKey;

  private:
    Sequence TellOfLostProgress();
};

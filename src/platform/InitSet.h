// The switches of a launch. It comes first of all and installs the item store.
#pragma once

#include "engine/Component.h"

class InitSet : public Component {
  public:
    static Ref<InitSet> self;
    void OnCreate() override;
    void OnFirstFrame() override;

    int SetChapterI = 0;  // above 0: the chapter counter starts there
    bool showGift = false;
    std::string showGiftStr;  // which offers may pop up where
    bool beCancleTeach = false, beCancleDialog = false, beUnTryRole = false;
    bool beQuickPassLevel = false;  // a button that wins the level
    bool beNotShowPayloading = false;
    bool beTestADReward = false;  // videos bring ten times as much
};

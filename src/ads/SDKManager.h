// A smaller manager for ads, for objects of a scene that offer a gift for a video.
#pragma once

#include "ads/PushResults.h"

class SDKManager : public Component {
  public:
    static Ref<SDKManager> instance;

    void OpenScreenAdvertisement(int pos);
    // Answers how the video before this one ended.
    bool OnVideoGiftPackgeClick(int pos, std::function<void()> callback,
                                std::function<void()> failueAct);
    static bool GetADType(PushType) { return true; }
    void OnCreate() override;

    AdPlayResultCode adResType = AdPlayResultCode::成功;
    bool isLookSuccess = false;
};

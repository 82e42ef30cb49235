/*
 * Compares the device model with a fixed list of identifiers. Instance is empty until OnCreate has
 * run.
 */
#include "ui/start/UISwitchScene.h"

#include "platform/USDKUtils.h"

BIND(UISwitchScene, Component) {
    FIELD(beTestiphone);
}

Ref<UISwitchScene> UISwitchScene::Instance;

bool UISwitchScene::CheckIphone() const {
    constexpr const char* modelsWithNotch[] = {"iPhone10,3", "iPhone10,6", "iPhone11,8",
                                               "iPhone11,2", "iPhone11,6"};
    const std::string& model = USDKUtils::deviceModel;
    // The test flag wins over the list. An identifier may stand anywhere within the model string.
    return beTestiphone ||
           std::any_of(std::begin(modelsWithNotch), std::end(modelsWithNotch),
                       [&](const char* each) { return model.find(each) != std::string::npos; });
}

#include "ads/ADManager.h"

void ADManager::OpenScreenAdvertisement(int pos) {
    Log::Info("插屏广告" + std::to_string(pos));
}

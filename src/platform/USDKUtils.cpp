#include "platform/USDKUtils.h"

ULogData ULogData::Get(int type, int forItemId, int itemCountOrLevel, int pageName) {
    return {type, forItemId, itemCountOrLevel,
            pageName > 0 ? pageName : USDKUtils::UCommon::TopChargePageId()};
}

// There is no native side on this platform: the console shows what it would be told.
void USDKUtils::ULogSender::sendConsumeLogWithoutUseUPay(int count, int itemId,
                                                         const ULogData& record) {
    Log::Info("consume log: " + std::to_string(count) + " of item " + std::to_string(itemId) +
              ", reason " + std::to_string(record.type) + ", for item " +
              std::to_string(record.forItemId));
}

void USDKUtils::ULogSender::SendStartGameLog() {
    Log::Info("start-of-game log");
}

void USDKUtils::ULogSender::SendPageLog(bool isPage, const std::string& from, const std::string& to,
                                        const std::string& mark) {
    Log::Info("page log: from " + from + " to " + (isPage ? "page " : "") + to + " " + mark);
}

void StepLoggerManager::SendStep(int step) {
    Log::Info("launch step " + std::to_string(step));
}

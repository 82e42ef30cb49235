/*
 * Fills in what callers need not know, such as revivals and playing time from Data, and passes
 * both kinds of log to ULogSender.
 */
#include "platform/Logment.h"

#include "core/Data.h"
#include "platform/USDKUtils.h"

Logment& Logment::GetInstance() {
    static Logment logment;
    return logment;
}

// Needs Data::self to be set. The playing time loses its fraction.
void Logment::SetDeathLog(bool beWin, int getCoins, float distance) const {
    const Data& data = *Data::self;
    USDKUtils::ULogSender::SendGameOverLog(beWin, data.curReviveNum, distance, 0,
                                           static_cast<int>(data.passGameUseTime), getCoins);
}

void Logment::SetConsumeLog(int count, int forItemId, int itemId) const {
    USDKUtils::ULogSender::sendConsumeLogWithoutUseUPay(count, itemId,
                                                        ULogData::Get(1, forItemId, 1, -1));
}

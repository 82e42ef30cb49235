/*
 * Sends whole logs to the native log service. Each kind is opened with its type, filled value by
 * value and sent with the same type, so the setters belong between InitLog and SendLog. Init looks
 * up the Java class that all these calls go through, and so has to come first.
 */
#include "platform/KivraLogs.h"

#include "platform/KivraSDK.h"
#include "platform/NativeClasses.h"

namespace {
constexpr int playLog = 1, consumeLog = 2, pageLog = 8;
}

ILog& KivraControl::getLogImpl() {
    return KivraSDK::log;
}
IAnaly& KivraControl::getAnalyImpl() {
    // Its methods have empty bodies, so events can be sent without asking whether anyone counts
    // them.
    static IAnaly nobody;
    return nobody;
}

void ILog::Init() {
    mJava = NativeClass::Find(native::log);
}

void LogSender::SendPageLog(bool isPage, const std::string& from, const std::string& to,
                            const std::string& mark) const {
    InitLog(pageLog);
    SetPageType(isPage ? 1 : 2);
    SetPageFrom(from);
    SetPageTo(to);
    SetPageRemark(mark);
    SendLog(pageLog);
}

void LogSender::SendStartGameLog() const {
    // A start uses the same log as an end and differs by its code: -100 here, while isWin turns
    // into 1 or 0 there.
    SendPlayLog(-100, -1, -1, -1, 0, 0);
}
void LogSender::SendGameOverLog(bool isWin, int revieveCount, float distance, float score,
                                int gameTimeSeconds, int coinCollection) const {
    SendPlayLog(isWin, revieveCount, distance, score, gameTimeSeconds, coinCollection);
}

void LogSender::SendPlayLog(int code, int revieveCount, float distance, float score,
                            int gameTimeSeconds, int coinCollection) const {
    InitLog(playLog);
    // The casts drop the fraction: 12.9 is sent as 12.
    SetDeathScore(static_cast<int>(score));
    SetDeathDistance(static_cast<int>(distance));
    SetDeathRoadName(KivraSDK::mInf->GetGameLevel(false));
    SetDeathRevieveCount(revieveCount);
    SetDeathCoinCollection(coinCollection);
    SetDeathGameTime(gameTimeSeconds);
    SetDeathResult(code);
    SendLog(playLog);
}

void LogSender::SendConsumeLog(bool isBuyItem, int costCount, int coinOrDiamondId, int itemIdFor,
                               int consumePath) const {
    InitLog(consumeLog);
    // Item 7 is sent as "1_7" when isBuyItem is set and as "4_7" otherwise; the bare number
    // follows as the item id.
    SetConsumeHeroId((isBuyItem ? "1_" : "4_") + std::to_string(itemIdFor));
    SetConsumeCardNum(coinOrDiamondId);
    SetConsumeItemId(itemIdFor);
    SetConsumeDiamondNum(costCount);
    SetConsumePath(consumePath);
    SetConsumeMaxLevel(KivraSDK::mInf->GetGameLevel(true));
    SendLog(consumeLog);
}

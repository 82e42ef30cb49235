#include "platform/KivraLogs.h"

#include "platform/KivraSDK.h"
#include "platform/NativeClasses.h"

namespace {
constexpr int playLog = 1, consumeLog = 2, pageLog = 8;
}

void LogSender::Init() {
    mJava = NativeClass::Find(native::log);
}

void LogSender::SendPageLog(bool isPage, const std::string& from, const std::string& to,
                            const std::string& mark) const {
    mJava.Call("initLogT", pageLog);
    mJava.Call("setPageType", isPage ? 1 : 2);
    mJava.Call("setPageFrom", from);
    mJava.Call("setPageTo", to);
    mJava.Call("setPageRemark", mark);
    mJava.Call("sendLog", pageLog);
}

void LogSender::SendStartGameLog() const {
    SendPlayLog(-100, -1, -1, -1, 0, 0);
}
void LogSender::SendGameOverLog(bool isWin, int revieveCount, float distance, float score,
                                int gameTimeSeconds, int coinCollection) const {
    SendPlayLog(isWin, revieveCount, distance, score, gameTimeSeconds, coinCollection);
}

void LogSender::SendPlayLog(int code, int revieveCount, float distance, float score,
                            int gameTimeSeconds, int coinCollection) const {
    mJava.Call("initLogT", playLog);
    mJava.Call("setDeathScore", static_cast<int>(score));
    mJava.Call("setDeathDistance", static_cast<int>(distance));
    mJava.Call("setDeathRoadName", KivraSDK::mInf->GetGameLevel(false));
    mJava.Call("setDeathRevieveCount", revieveCount);
    mJava.Call("setDeathCoinCollection", coinCollection);
    mJava.Call("setDeathGameTime", gameTimeSeconds);
    mJava.Call("setDeathResult", code);
    mJava.Call("sendLog", playLog);
}

void LogSender::SendConsumeLog(bool isBuyItem, int costCount, int coinOrDiamondId, int itemIdFor,
                               int consumePath) const {
    mJava.Call("initLogT", consumeLog);
    mJava.Call("setConsumeHeroId", (isBuyItem ? "1_" : "4_") + std::to_string(itemIdFor));
    mJava.Call("setConsumeCardNum", coinOrDiamondId);
    mJava.Call("setConsumeItemId", itemIdFor);
    mJava.Call("setConsumeDiamondNum", costCount);
    mJava.Call("setConsumePath", consumePath);
    mJava.Call("setConsumeMaxLevel", KivraSDK::mInf->GetGameLevel(true));
    mJava.Call("sendLog", consumeLog);
}

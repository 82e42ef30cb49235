// Fills the typed logs of the phone's native side: one is opened with its type, each value is set
// by a call of its own, and then it is sent.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "core/ULogData.h"
#include "platform/NativeSide.h"

enum class ULogType {
    死亡日志 = 1,  // the start or end of a level
    消费日志 = 2,
    计费日志 = 3,
    产出日志 = 5,
    临时日志 = 6,
    点击日志 = 7,
    页面跳转日志 = 8,
    界面展示日志 = 10,
};

class ULogManager {
  public:
    void Initialize();
    void onGotInitLog(const std::string& data);  // which types the server wants
    bool IsLogOn(int logType) const;

    void SendStartGameLog();
    void SendGameOverLog(bool isWin, int revieveCount, float distance, float score,
                         int gameTimeSeconds, int coinCollection);
    void SendPlayLog(int code, int revieveCount, float distance, float score, int gameTimeSeconds,
                     int coinCollection);
    // A spend of coins or diamonds; it goes out even when its record is not complete.
    void sendConsumeLog(int costCoinOrDiamondCount, int costItemId, const ULogData* data);
    void SendPageLog(bool isPage, const std::string& from, const std::string& to,
                     const std::string& mark);

    void send307ConsumeLog(int costType, int costForItem, int costCount, int costItemId,
                           int countAfterCost, int levelAfterCost, int pageId);
    void send307PlayLog(int result, int costItemId, int itemCostCount, int modeName,
                        int diamondNumRemain, const std::string& roleIds, int playerLevel,
                        int gameTimeSeconds);
    void send307ProductLog(int type, const std::string& items, const std::string& param1,
                           const std::string& param2);

    void OnItemCountChangeEvt(int itemId, int changeNum, const ULogData* data);
    static std::string GetData(const ULogData& data);  // "1_71": why, and for which item

  private:
    void InitLog(ULogType type);
    template <class Value>
    void CallMethod(const std::string& method, const Value& value);
    void SendLog(ULogType type);

    std::vector<int> logsFlag;  // by type, from 1
    NativeClass mLogJavaCls;
    std::map<std::string, std::string> logData;  // of the log that is being filled
};

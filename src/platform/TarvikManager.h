// What the game's screens ask of the phone's services: which parts of them this build's store wants
// to see, the player's name, gift codes, pages, and logs of taps.
#pragma once

#include <map>

#include "engine/List.h"
#include "platform/RewardEntry.h"

class TarvikManager {
  public:
    static TarvikManager& GetInstance();

    // Whether the store is that of a phone carrier; never without a store.
    bool JudgeChannel() const;
    std::string GetChannelId() const;
    void initPusePaymentData();  // the switches below, when the main menu is made
    void ShowServerControl() const;
    bool GetIsCanShow001() const { return isCanShow001; }
    bool IsForceValidateUIChannel() const { return true; }
    bool GetIsShowBanHao() const { return false; }
    bool GetIsHaveInternet() const;

    std::string GetUID() const;
    std::string GetNickName() const;
    void UpdateNickName(const std::string& nickName) const;
    bool IsNicknameMofifed() const;

    void GetCDKey(const std::string& cdKey);
    // For codes whose gift had not arrived when the game was closed. Needs the player's progress.
    void GetOldGifts();
    void giveUserReward(const std::string& value);  // an answer, without asking for a code
    void addUserItem(const std::string& value);
    std::string addData(const RewardEntry& reward);  // grants it, and says what it was

    void GetAdPage() const;
    void OpenKefu() const;
    void OpenWebPage() const;
    void OpenOnlineChatRoom() const;
    void ShowMailAbout() const;
    void SetMailCountListener() const;
    void ShowActivityPage() const;
    void GotRankData() const;

    void SendPageLog(bool bePage, const std::string& forPageName, const std::string& remark) const;
    std::string GetTopPage() const { return "界面"; }
    void LoginQHSuccess() const;
    // What other stores' builds do here, this one need not.
    void MustKeepInGame() const {}
    void ShowAboutChannel() const {}
    void GameArchive() const {}
    void ShowSDKRank() const {}
    void CallCommonMethod() const {}

    void ReadXml();  // names of pages, by their ids
    std::map<int, std::string> logPageConfigDic;

    List<std::string> ChannelIDs{"1000000", "2000000", "0002160", "0001582"};
    std::string dataTime;
    bool GeneralControl = false, ShowBtUI = false, isShowCostConfirm = true, bePopRole = false,
         ShowBigGold = false, RandomControl = true, beStationBuy = false, beRepairBtn = true,
         ShowLoginVIP = true, ShowMember = false, isCanShow001 = false, TryPushControl = false;

  private:
    TarvikManager();
    // Adds what the bridge leaves out, and answers what to tell the player.
    std::string Receive(const std::string& data);
};

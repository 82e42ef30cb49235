// Accounts and what friends share, as a second set of the phone's services offers them. Here that
// set only starts; it answers everything else with nothing, and says so in the log.
#pragma once

#include <functional>
#include <map>
#include <nlohmann/json_fwd.hpp>

#include "engine/List.h"

class SDKCallbackInf;

enum class GRewardType {
    添加物品,
    升级物品,
    解锁到指定关卡,
    解锁后面关卡,
    开启全关卡,
    消耗物品,
    类型未知,
};

struct GRewardItem {
    int itemId = 0, count = 0, typeId = 0;
    GRewardType type = GRewardType::添加物品;

    static GRewardItem Read(const std::string& text);  // throws for fewer than three parts
    // Of the list "data" in an answer; throws when one of them can't be read.
    static List<GRewardItem> ReadAll(const std::string& reply);
};

// The player's account with somebody else.
struct ThirdUser {
    std::string id, name, gender, locale, avatar;
    int score = 0;

    static ThirdUser Parse(const nlohmann::json& data);  // what is missing stays empty
    std::string ToString() const;
};

class IUser {
  public:
    using TextAnswer = std::function<void(const std::string&)>;
    using NumberAnswer = std::function<void(int)>;
    using Result = std::function<void(bool, const std::string&)>;
    using CodeAnswer = std::function<void(const std::string& data, const List<GRewardItem>&)>;

    virtual ~IUser() = default;

    virtual void doInit(SDKCallbackInf& inf) = 0;
    virtual std::string getNickName() { return Missing("getNickName"); }
    virtual std::string getChannelId() { return Missing("getChannelId"); }
    virtual std::string getUid() { return Missing("getUid"); }
    virtual std::string getHelp() { return Missing("getHelp"); }
    virtual std::string getAbout() { return Missing("getAbout"); }
    std::string getCountry() const { return "CN"; }
    virtual void updateUserInfo(const std::string&, const std::string&) {
        Missing("updateUserInfo");
    }
    void getCDKey(const std::string&) { Missing("getCDKey"); }
    virtual void getCDKey(const std::string&, const CodeAnswer&) { Missing("getCDKey"); }
    virtual int getNeverReadMailNum() { return Missing("getNeverReadMailNum"), 0; }
    virtual void getMailList(const TextAnswer& callback) { AnswerNothing("getMailList", callback); }
    virtual bool isInstallFB() { return Missing("isInstallFB"), false; }
    virtual void shareFackbook(const std::function<void(bool)>&, const std::string&) {
        Missing("shareFackbook");
    }
    virtual void sendGameRequest(const std::string&, const NumberAnswer&) {
        Missing("sendGameRequest");
    }
    virtual void uploadRankScore(int, const TextAnswer&) { Missing("uploadRankScore"); }
    virtual void getRankData(const TextAnswer&) { Missing("getRankData"); }
    void jumpToFBPage(const std::string&) { Missing("jumpToFBPage"); }
    void showMailDialog() { Missing("showMailDialog"); }
    void showActivityDialog() { Missing("showActivityDialog"); }
    void getAdPage() { Missing("getAdPage"); }
    void jumpToGP() { Missing("jumpToGP"); }
    void sendJoinGroupPageShow() { Missing("sendJoinGroupPageShow"); }
    void exitGame() { Missing("exitGame"); }
    void sendFBEvent(const std::string&, const std::map<std::string, std::string>& = {}) {
        Missing("sendFBEvent");
    }
    void sendFBEvent(const std::string&, double) { Missing("sendFBEvent"); }

    // Parameters from afar: none here, so each asker keeps its default.
    std::string getRemoteStringParam(const std::string&, const std::string& defaultVal) {
        return Missing("getRemoteStringParam"), defaultVal;
    }
    bool getRemoteBooleanParam(const std::string&, bool defaultVal) {
        return Missing("getRemoteBooleanParam"), defaultVal;
    }
    int64_t getRemoteLongParam(const std::string&, int64_t defaultVal) {
        return Missing("getRemoteLongParam"), defaultVal;
    }
    double getRemoteDoubleParam(const std::string&, double defaultVal) {
        return Missing("getRemoteDoubleParam"), defaultVal;
    }
    bool hasRemoteParam(const std::string& key) { return !getRemoteStringParam(key, "").empty(); }

    // What a platform has no way to show, to ask for, or to plan, it leaves out without a word.
    virtual void showToast(const std::string&) {}
    virtual void showTestToast(const std::string&) {}
    virtual void showTipsDialog(const std::string&) {}
    virtual void requestPermission(const std::string&) {}
    virtual void sendPushAtTime(const std::string& /*title*/, const std::string& /*message*/,
                                int64_t /*time*/, const NumberAnswer&) {}
    virtual void delPush(const std::string& /*ids*/, const NumberAnswer&) {}

    void updateUserInfo(const std::string& nickname, const std::string& phone, Result callback);
    void updateUserInfoResultCallback(const std::string& data) const;
    static void callCDKeyCallback(const std::string& data, const CodeAnswer& callback);

  protected:
    // Says that the platform has no such thing, where that is news.
    virtual std::string Missing(const char* method) = 0;
    void AnswerNothing(const char* method, const TextAnswer& callback) {
        const std::string nothing = Missing(method);
        if (callback) callback(nothing);
    }

    Result mUpdateNicknameCallback;
};

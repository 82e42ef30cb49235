#include "platform/KivraUser.h"

#include <nlohmann/json.hpp>

#include "engine/JsonExtension.h"
#include "engine/Numbers.h"
#include "framework/UCommonModule.h"
#include "platform/KivraSDK.h"
#include "platform/NativeClasses.h"
#include "platform/NativeSide.h"
#include "platform/RewardEntry.h"

namespace {
// itemId matters only for opensLevels: -1 gives 开启全关卡, while 5 matches no case and gives 添加物品. An
// entry type not named here ends as 类型未知 before the switch.
GRewardType TypeOf(const RewardEntry& entry) {
    if (entry.type == RewardEntry::addsItem) return GRewardType::添加物品;
    if (entry.type == RewardEntry::raisesLevel) return GRewardType::升级物品;
    if (entry.type != RewardEntry::opensLevels) return GRewardType::类型未知;
    switch (entry.itemId) {
        case 1:
            return GRewardType::解锁到指定关卡;
        case 0:
            return GRewardType::解锁后面关卡;
        case -1:
            return GRewardType::开启全关卡;
        default:
            return GRewardType::添加物品;
    }
}

class User_CN : public IUser {
  public:
    // The receiver is not used here. The native classes are called directly, initAPIT before
    // doInit.
    void doInit(SDKCallbackInf&) override {
        Guard(
            [] {
                Log::Info("cid=" + NativeClass::Find(native::account).Call("getChannelId"));
                const NativeClass sdk = NativeClass::Find(native::sdk);
                sdk.Call("initAPIT", native::activity, 100100, "");
                sdk.Call("doInit", 1, "");
            },
            [] { return std::string("the account service"); });
        Missing("doInit");
    }

  protected:
    // The empty text is also the answer: a getter such as getNickName returns it unchanged to its
    // caller.
    std::string Missing(const char* method) override {
        Log::Info(method + std::string("方法在平台(CN)没有实现"));
        return "";
    }
};

// Stands in while the game is being developed.
class User_Editor : public IUser {
  public:
    void doInit(SDKCallbackInf&) override {}
    std::string getNickName() override { return "pc"; }
    std::string getChannelId() override { return "9999999"; }
    std::string getUid() override { return "1"; }
    std::string getHelp() override { return "help_pc"; }
    std::string getAbout() override { return "about_pc"; }
    int getNeverReadMailNum() override { return 1; }
    bool isInstallFB() override { return true; }
    void getCDKey(const std::string&, const CodeAnswer& callback) override { callback("", {}); }
    void sendGameRequest(const std::string&, const NumberAnswer& callback) override { callback(1); }
    void shareFackbook(const std::function<void(bool)>& result, const std::string&) override {
        result(true);
    }
    void uploadRankScore(int, const TextAnswer& callback) override { callback(""); }
    void getRankData(const TextAnswer& callback) override { callback(""); }
    // An empty phone is left out of the request. Capturing this is fine for a late reply, as
    // getUserImpl keeps the object in a static variable.
    void updateUserInfo(const std::string& nickname, const std::string& phone) override {
        UCommonModule::TestHelper::Datas datas{{"nickname", nickname}};
        if (!phone.empty()) datas["phone"] = phone;
        UCommonModule::TestHelper::invoke(
            "updateUser", "CN", datas,
            [this](const std::string& reply) { updateUserInfoResultCallback(reply); });
    }

  protected:
    std::string Missing(const char*) override { return ""; }
};
}  // namespace

// typeId keeps the entry's own type number and type holds what TypeOf makes of it, so an unknown
// kind can still be told by its number.
GRewardItem GRewardItem::Read(const std::string& text) {
    const auto entry = RewardEntry::Read(text);
    if (!entry) throw Error("\"" + text + "\" is no reward");
    return {entry->itemId, entry->count, entry->type, TypeOf(*entry)};
}

// The values are matched to the fields by position, so their order must follow the struct's
// declaration. The avatar comes from the key "icon".
ThirdUser ThirdUser::Parse(const nlohmann::json& data) {
    const auto text = [&data](const char* key) { return JsonExtension::optString(data, key); };
    return {text("id"),     text("name"), text("gender"),
            text("locale"), text("icon"), JsonExtension::optInt(data, "score", 0)};
}
std::string ThirdUser::ToString() const {
    return "id=" + id + "\nname=" + name + "\ngender=" + gender + "\nlocale=" + locale +
           "\nscore=" + std::to_string(score) + "\navatar=" + avatar;
}

// Without a "data" array the list is empty. One bad entry throws and the entries read before it
// are lost too.
List<GRewardItem> GRewardItem::ReadAll(const std::string& reply) {
    List<GRewardItem> items;
    const nlohmann::json data = JsonExtension::Parse(reply);
    if (const nlohmann::json* const list = JsonExtension::optArray(data, "data"))
        for (const nlohmann::json& each : *list) items.Add(Read(JsonExtension::TextOf(each)));
    return items;
}

IUser& KivraControl::getUserImpl() {
    static User_CN onPhone;
    static User_Editor inEditor;
    // The cast gives both branches a common type; the two classes are related only through IUser.
    return NativeSide::isEditor ? static_cast<IUser&>(inEditor) : onPhone;
}

// The callback is stored before the request, because the reply may arrive during that call. There
// is one slot, so a second update replaces a callback that is still waiting.
void IUser::updateUserInfo(const std::string& nickname, const std::string& phone, Result callback) {
    mUpdateNicknameCallback = std::move(callback);
    updateUserInfo(nickname, phone);
}

// An empty answer is no success: nothing was changed.
void IUser::updateUserInfoResultCallback(const std::string& data) const {
    // Only status 1 is a success. A reply without a status reads as -1 and so fails, and the raw
    // reply is passed on either way.
    if (mUpdateNicknameCallback)
        mUpdateNicknameCallback(
            JsonExtension::optInt(JsonExtension::Parse(data), "status", -1) == 1, data);
}

// A refused code, or a reply without a "data" array, gives an empty text and no items, so the
// caller can tell failure by the empty text. Otherwise it gets the whole reply along with the
// items read from it.
void IUser::callCDKeyCallback(const std::string& data, const CodeAnswer& callback) {
    if (!callback) return;
    const nlohmann::json reply = JsonExtension::Parse(data);
    if (JsonExtension::optString(reply, "status") == "0" || !JsonExtension::optArray(reply, "data"))
        callback("", {});
    else
        callback(data, GRewardItem::ReadAll(data));
}

/*
 * Answers the game's calls for packages, codes, ranks, mail, the clipboard and pages by
 * registering a function for each name that is called. A function can answer at once by its return
 * value, or in a later frame by a message to a method or an object that the arguments name. What
 * must last goes as text through DataHelper. A code takes up to three calls: getCDKeyT stores its
 * gift and tells of it, takeGift removes the gift once the game has it, and tellGiftsAgain repeats
 * those that were not taken.
 */
#include "platform/LocalPhone.h"

#include <SDL.h>

#include <nlohmann/json.hpp>

#include "ads/DataHelper.h"
#include "core/Texts.h"
#include "core/UPlayerUtils.h"
#include "engine/Http.h"
#include "engine/JsonExtension.h"
#include "engine/Settings.h"
#include "platform/NativeClasses.h"
#include "platform/NativeSide.h"
#include "platform/PhonePage.h"
#include "platform/ServerAddress.h"
#include "platform/USDKLinker.h"
#include "platform/UTarvik.h"

using Arguments = NativeSide::Arguments;
using Json = JsonExtension::Json;

BIND_RECORD(LocalPhone) {
    FIELD(channelId);
}

namespace {
// Values already kept are found under these names only, so a renamed key would leave a player's
// codes, gifts, nickname, scores or archive behind.
constexpr const char *usedCodesKey = "phone_codes", *giftsKey = "phone_gifts",
                     *nicknameKey = "phone_nickname", *scoresKey = "phone_scores",
                     *archiveKey = "phone_archive";
constexpr float delay = 0.2f;  // as an answer from afar would take

// For calls that name a method: the receiver is the object of UTarvik, and the reply travels as
// JSON text.
void Answer(const std::string& method, const Json& reply) {
    NativeSide::SendMessage(UTarvik::objectName, method, JsonExtension::Write(reply), delay);
}
// For calls that name an object instead: its method is always OnResult, and the text goes as it
// is.
void AnswerTo(const std::string& receiver, const std::string& data) {
    NativeSide::SendMessage(receiver, "OnResult", data, delay);
}

void Keep(const char* key, const Json& value) {
    DataHelper::SetString(key, JsonExtension::Write(value));
}
Json ReadList(const char* key) {
    return JsonExtension::ParseList(DataHelper::GetString(key));
}

// Picks one of three sources. Without a server but with a network it is the list in the game's own
// data; without a network, or without an address, it is an empty text; otherwise it is the
// server's reply, or an empty text if that fails. The game gets an answer in each case and need
// not wait in vain.
std::string SendPackageList(const Arguments& arguments) {
    const std::string method = arguments.Text(0),
                      address = ServerAddress::Of("/biggandro/getPacksList");
    // Holds the method's name by value, because the server's reply comes after this function has
    // returned and its arguments are gone.
    const auto answer = [method](const std::string& list) {
        NativeSide::SendMessage(UTarvik::objectName, method, list);
    };
    // The first list counts: where there is a server, only its own may be that one.
    if (!ServerAddress::IsSet() && NativeSide::hasNetwork)
        answer(Resources::Text("CFG/ServerParams.json"));
    else if (address.empty() || !NativeSide::hasNetwork)
        answer("");
    else
        Http::Post(address,
                   {{"channel_id", LocalPhone::channelId},
                    {"app_id", std::to_string(USDKLinker::Instance()->appId)},
                    {"guid", UPlayerUtils::imei()},
                    {"uid", UPlayerUtils::imei()},
                    {"versionCode", std::to_string(USDKLinker::versionCode)},
                    {"unlock", "1"}},
                   [answer](const HttpReply& reply) { answer(reply.IsOk() ? reply.body : ""); });
    return "";
}

// What codes brought, by their number, until the game says that the player has it.
Json ReadGifts() {
    // The "{}" stands for a player without gifts, so that callers get an object to look in and add
    // to.
    return JsonExtension::Parse(DataHelper::GetString(giftsKey, "{}"));
}
Json AnswerWith(const std::string& gift, const Json& rewards) {
    return {{"status", 1}, {"data", rewards}, {"gift", gift}};
}

// Each code counts once. The table has them in capital letters, players needn't.
std::string Redeem(const Arguments& arguments) {
    std::string code = Trimmed(arguments.Text(0));
    // The cast to unsigned char matters: toupper is undefined for negative values, which a char
    // beyond ASCII can have.
    for (char& each : code)
        each = static_cast<char>(std::toupper(static_cast<unsigned char>(each)));
    const Json codes = JsonExtension::Parse(Resources::Text("CFG/GiftCodes.json"));
    Json used = ReadList(usedCodesKey), gifts = ReadGifts();
    // An unknown code and a used one get the same status 0, and nothing is written.
    if (!codes.contains(code) || std::find(used.begin(), used.end(), code) != used.end()) {
        Answer(arguments.Text(1), {{"status", 0}});
        return "";
    }
    used.push_back(code);
    // The list of used codes only grows, so its new length is a number that no earlier gift had:
    // the third code gives gift "3", even if gifts "1" and "2" were taken and erased.
    const std::string gift = std::to_string(used.size());
    gifts[gift] = codes[code];
    // Must stand before both writes: it lives until the function returns, so the used code and its
    // gift are written within the same group.
    const Settings::Group together;
    Keep(usedCodesKey, used);
    Keep(giftsKey, gifts);
    Answer(arguments.Text(1), AnswerWith(gift, codes[code]));
    return "";
}

// "1" the first time.
std::string TakeGift(const Arguments& arguments) {
    Json gifts = ReadGifts();
    // erase tells how many entries went. 0 means that the gift was taken before or never existed,
    // and then nothing needs to be written.
    if (gifts.erase(arguments.Text(0)) == 0) return "0";
    Keep(giftsKey, gifts);
    return "1";
}

// Answers how many there are.
std::string TellGiftsAgain(const Arguments& arguments) {
    const Json gifts = ReadGifts();
    // Repeats the same reply that Redeem sent, with the same number, so the game can pass it to
    // takeGift as usual. The gifts stay stored until then. The count is returned at once, before
    // the first of these replies arrives.
    for (const auto& [gift, rewards] : gifts.items())
        Answer(arguments.Text(0), AnswerWith(gift, rewards));
    return std::to_string(gifts.size());
}

// An empty name is refused with status 0 and leaves the old nickname in place. The answering
// method is the third argument; the second is not used.
std::string Rename(const Arguments& arguments) {
    const std::string name = Trimmed(arguments.Text(0));
    if (!name.empty()) DataHelper::SetString(nicknameKey, name);
    Answer(arguments.Text(2), {{"status", name.empty() ? 0 : 1}, {"nickname", name}});
    return "";
}

// Keeps the list sorted from the best score down and cut to 20, which SendRanks relies on when it
// numbers the entries. An entry without a score counts as 0.
std::string AddScore(const Arguments& arguments) {
    constexpr size_t most = 20;
    Json scores = ReadList(scoresKey);
    scores.push_back(JsonExtension::Parse(arguments.Text(0)));
    // Stable, so of two equal scores the older stays ahead. If 20 are kept and the lowest is 50, a
    // new 50 lands in place 21 and is cut off below.
    std::stable_sort(scores.begin(), scores.end(), [](const Json& a, const Json& b) {
        return JsonExtension::optInt(a, "score", 0) > JsonExtension::optInt(b, "score", 0);
    });
    if (scores.size() > most) scores.erase(scores.begin() + most, scores.end());
    Keep(scoresKey, scores);
    return "";
}

// The player's own best games are the ranks.
std::string SendRanks(const Arguments& arguments) {
    const std::string uid = UPlayerUtils::imei();
    // Each entry is built before it is added, so size() + 1 gives the first one rank 1, the second
    // rank 2 and so on.
    Json ranks = Json::array();
    for (const Json& each : ReadList(scoresKey))
        ranks.push_back({{"nickname", JsonExtension::optString(each, "nickname")},
                         {"uid", uid},
                         {"score", JsonExtension::optInt(each, "score", 0)},
                         {"rank", ranks.size() + 1}});
    Json data{{"count", "1"}, {"images", ""}, {"rank", ranks}};
    // The first entry is the best one, thanks to the order that AddScore keeps. Without games
    // there is no first entry to read, and "myrank" is left out.
    if (!ranks.empty()) data["myrank"] = {{"score", ranks[0]["score"]}, {"rank", 1}};
    Answer(arguments.Text(1), {{"status", 1}, {"data", data}});
    return "";
}

std::string KeepArchive(const Arguments& arguments) {
    DataHelper::SetString(archiveKey, arguments.Text(0));
    Answer(arguments.Text(1), {{"status", 1}});
    return "";
}

// Keeps only the pointer to the name, so it must be given a literal or other text that lives as
// long as the program. The same holds for the replies of the two functions below.
NativeSide::Method Page(const char* name) {
    return [name](const Arguments&) {
        PhonePage::Open(name);
        return "";
    };
}
// Always the same answer, to the method or the object that the call names at this place.
NativeSide::Method Reply(size_t methodAt, const char* reply) {
    return [=](const Arguments& arguments) {
        NativeSide::SendMessage(UTarvik::objectName, arguments.Text(methodAt), reply, delay);
        return "";
    };
}
// Places count from 0: submitArenaResult names its receiver in the fifth argument, hence
// ReplyTo(4, ...).
NativeSide::Method ReplyTo(size_t receiverAt, const char* reply) {
    return [=](const Arguments& arguments) {
        AnswerTo(arguments.Text(receiverAt), reply);
        return "";
    };
}
// The empty text reads as 0 through CallForInt, so a caller can tell "no network" from the "1" of
// an opened page.
std::string ShowActivities(const Arguments&) {
    if (!NativeSide::hasNetwork) return "";
    PhonePage::Open("activity");
    return "1";
}
// Still has to be registered for each such call, since NativeClass throws when a class lacks the
// method.
std::string Nothing(const Arguments&) {
    return "";
}

// The computer's own.
std::string Copy(const Arguments& arguments) {
    SDL_SetClipboardText(arguments.Text(0).c_str());
    return "";
}
std::string SendCopied(const Arguments& arguments) {
    // SDL hands over a buffer that the caller must release with SDL_free, even when it is empty.
    // AnswerTo gets a string made from it, so it can be freed right after. The test for null is
    // needed because a string can't be made from a null pointer.
    char* const text = SDL_GetClipboardText();
    AnswerTo(arguments.Text(0), text ? text : "");
    SDL_free(text);
    return "";
}

// The parts for native::sdk are merged into one class; if a name came twice, the first would stay.
// The && goes on to the next part because Register returns true. channelId is read at each call,
// so a value set later is the one that counts.
[[maybe_unused]] const bool isThere =
    NativeSide::Register(
        native::sdk,
        {{"initAPIT", Nothing},
         {"doInit", Nothing},
         {"getChannelId", [](const Arguments&) { return LocalPhone::channelId; }},
         {"getPacksListT", SendPackageList},
         {"getUid", [](const Arguments&) { return UPlayerUtils::imei(); }},
         {"getNickNameT", [](const Arguments&) { return DataHelper::GetString(nicknameKey); }},
         {"updateUserT", Rename},
         {"getCDKeyT", Redeem},
         {"takeGift", TakeGift},
         {"tellGiftsAgain", TellGiftsAgain},
         {"getAddRankT", SendRanks},
         {"addRankDataT", AddScore},
         {"gameArchiveT", KeepArchive},
         {"checkHeartT", Reply(0, R"({"status":1})")},
         {"recordErrorLog", Nothing}}) &&
    NativeSide::Register(native::sdk, {{"getNeverReadMailNum", Nothing},
                                       {"getAllMailListT", Reply(0, R"({"status":1,"data":[]})")},
                                       {"delMailT", Reply(1, R"({"status":1})")},
                                       {"getArenaList", ReplyTo(0, R"({"status":0})")},
                                       {"getArenaRival", ReplyTo(0, R"({"status":0})")},
                                       {"submitArenaResult", ReplyTo(4, R"({"status":0})")},
                                       {"setClipboardStr", Copy},
                                       {"getClipboardStr", SendCopied},
                                       {"isFormGameCenter", Nothing},
                                       {"launchGameCenter", Nothing},
                                       {"Controlprivacy", Nothing}}) &&
    NativeSide::Register(native::sdk, {{"jumpUserServerPage", Page("terms")},
                                       {"jumpUserprivacyPage", Page("privacy")},
                                       {"showKefu", Page("help")},
                                       {"getAdPage", Page("news")},
                                       {"getMailPage", Page("mail")},
                                       {"showWebPage", Page("events")},
                                       {"onlineChatRoom", Page("chat")},
                                       {"getActivityPage", ShowActivities},
                                       {"setPlayerScore", Nothing},
                                       {"setPlayerDayCharge", Nothing},
                                       {"setPlayerTotalPrice", Nothing},
                                       {"setPlayerLevel", Nothing},
                                       {"setPlayerDropCount", Nothing},
                                       {"setPlayerData", Nothing}}) &&
    NativeSide::Register(
        native::account,
        {{"getChannelId", [](const Arguments&) { return LocalPhone::channelId; }}});
}  // namespace

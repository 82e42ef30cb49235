// What comes from the phone's native side and from servers: all of it may be late, doubled or
// broken.
#include "PhoneWorld.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "framework/URank.h"
#include "framework/UShareModule.h"
#include "platform/NativeClasses.h"
#include "platform/RewardEntry.h"

namespace {
using Receiver = void (UTarvik::*)(std::string);

// Writes the counts of items 1 to 129 into one text, so that a single comparison shows whether any
// of them changed.
std::string CountsOfAll() {
    std::string counts;
    for (int item = 1; item < 130; ++item) counts += std::to_string(PhoneWorld::Count(item)) + " ";
    return counts;
}
}  // namespace

TEST(PhoneAnswers, BrokenOnesGrantNothingAndHarmNothing) {
    PhoneWorld world;
    // Only beginnings of good are sent, never the whole. deep nests 60,000 brackets, which would
    // exhaust the stack of a parser that recurses without a limit.
    const std::string good = R"({"status":1,"data":["1_2_100","2_20_1"],"param":{"a":"1"}})",
                      deep = std::string(60'000, '[') + std::string(60'000, ']');
    // Besides broken syntax there is valid JSON with wrong types, entries with missing parts, a
    // negative amount, numbers too large for an int, and a text of 3 MB.
    std::vector<std::string> texts{
        "",
        "{",
        "null",
        "[]",
        "7",
        "\xff\xfe",
        R"({"status":{},"data":{"a":1},"param":[1]})",
        R"({"status":[1],"data":7,"param":"x"})",
        R"({"status":1,"data":[null,7,{},[],"","_","1_2","1_2_","a_b_c"]})",
        R"({"status":1,"data":["1_2_-5","1_2_99999999999","1_0_5","9_2_5"]})",
        R"({"status":99999999999999,"param":{"":{}}})",
        std::string(200'000, '['),
        "{\"status\":" + deep + "}",
        "{\"status\":1,\"data\":" + deep + ",\"param\":{\"a\":" + deep + "}}",
        "{\"data\":\"" + std::string(3 << 20, 'x') + "\"}"};
    // Cuts good after 1, 6, 11 and so on characters; the bound leaves out at least the last two,
    // so no piece is complete.
    for (size_t length = 1; length + 1 < good.size(); length += 5)
        texts.push_back(good.substr(0, length));
    const std::string before = CountsOfAll();
    // Each receiver gets each text, also those meant for another one, as they all accept a plain
    // string.
    for (const Receiver receiver :
         {&UTarvik::onGotPackageListData, &UTarvik::IsNameOK, &UTarvik::OnGotCDKeyData,
          &UTarvik::giveUserReward, &UTarvik::ParseReward, &UTarvik::reduceUserItems,
          &UTarvik::OnGotRankInfo, &UTarvik::onGotInitLog, &UTarvik::OnGameArchiveResult,
          &UTarvik::SDKDialogShow, &UTarvik::LeShiLoginStatus})
        for (const std::string& text : texts) {
            USDKUtils::UCommon::GetCDKeyData("", nullptr);  // so that an answer is expected
            // Only the first 80 characters go into a failure message, since some texts are very
            // long.
            EXPECT_NO_THROW((PhoneWorld::Bridge().*receiver)(text)) << text.substr(0, 80);
        }
    // Compared once after all calls, so a failure tells that something was granted but not by
    // which text.
    EXPECT_EQ(CountsOfAll(), before);
}

TEST(PhoneAnswers, RewardsComeWithAllThatBelongsToThem) {
    PhoneWorld world;
    int told = 0;
    USDKUtils::UListeners::OnGotServerRewardData().Add([&](const std::string&) { ++told; });
    // In an entry the second number is the item and the third the count. The one written with
    // hyphens is skipped without spoiling its neighbours: item 2 ends at 100, not 105.
    PhoneWorld::Bridge().giveUserReward(R"({"status":1,"data":["1_2_100","1-2-5","1_21_1"]})");
    EXPECT_EQ(PhoneWorld::Count(2), 100);
    EXPECT_EQ(PhoneWorld::Count(21), 1);
    EXPECT_GT(Data::self->_saveCar[1].MaxHp, 0) << "the motorbike must be fit to drive";
    // Listeners hear of the answer once, not once for each entry.
    EXPECT_EQ(told, 1);
    // A status of 0 pays nothing, so the 30 taken next leave 70 of the first 100.
    PhoneWorld::Bridge().giveUserReward(R"({"status":0,"data":["1_2_100"]})");
    PhoneWorld::Bridge().reduceUserItems("2_30");
    // Names item 0, and must not touch the count of item 2.
    PhoneWorld::Bridge().reduceUserItems("0_30");
    EXPECT_EQ(PhoneWorld::Count(2), 70);
    // Kept from before the levels are added, for the comparison at the end.
    const int hp = Data::self->_saveCar[1].MaxHp;
    // Here the entries are separated by commas, and a repeated vehicle turns into levels. 9999 is
    // far beyond the top, where the level must stop.
    PhoneWorld::Bridge().ParseReward("2_21_2,2_21_9999");
    EXPECT_EQ(GameDataSave::GetLevel(RoleType::T_Car, 1),
              RoleDataConfig::self->GetRoleMaxLevel(RoleType::T_Car, 1));
    EXPECT_GT(Data::self->_saveCar[1].MaxHp, hp) << "its HP grow with its level";
}

TEST(PhoneAnswers, AGiftCodePaysOnce) {
    PhoneWorld world;
    const std::string gift = R"({"status":1,"data":["1_2_100"]})";
    const auto ask = [](const std::string& code) {
        USDKUtils::UCommon::GetCDKeyData(code, nullptr);
    };
    // Without a question waiting, even a good answer is worth nothing.
    PhoneWorld::Bridge().OnGotCDKeyData(gift);  // nobody asked
    EXPECT_EQ(PhoneWorld::Count(2), 0);
    ask("no such code");
    PhoneWorld::Bridge().OnGotCDKeyData(R"({"status":2,"data":["1_2_100"]})");
    EXPECT_EQ(PhoneWorld::Count(2), 0) << "only status 1 is a success";
    world.Seconds(0.5f);
    ask("no such code");
    // A broken answer must not use up the question: the gift that follows still belongs to the
    // second ask and pays 100.
    for (const std::string& broken : {std::string(), gift.substr(0, 20), std::string("[]"),
                                      std::string(R"({"status":1,"data":7})")})
        PhoneWorld::Bridge().OnGotCDKeyData(broken);  // the right one comes after it
    PhoneWorld::Bridge().OnGotCDKeyData(gift);
    PhoneWorld::Bridge().OnGotCDKeyData(gift);
    EXPECT_EQ(PhoneWorld::Count(2), 100) << "a doubled answer pays nothing";
}

TEST(PhoneAnswers, TheServersParametersReachTheGame) {
    PhoneWorld world;
    using Server = USDKUtils::UServerData;
    EXPECT_TRUE(InitSet::isCode) << "it comes with the first package list";
    // Emptied so that the values read below can come only from the message sent here.
    Server::serverDynamicData.values.clear();
    int told = 0;
    // Also counts an answer without success, which is why the end expects 2.
    USDKUtils::UListeners::OnGotPackageListData().Add([&] { ++told; });
    // The status is a text here and a number in other answers; both must be read.
    PhoneWorld::Bridge().onGotPackageListData(
        R"({"status":"1","param":{"two":"2","zero":0,"yes":true,"half":0.5,
            "showConfigDialog":0,"isShowCostConfirm":1,"datetimes":"2026-05-04 03:02:01"}})");
    // The fallbacks of \"two\" and \"zero\" are the opposite of what is expected, so a value that
    // was not read would be noticed.
    EXPECT_TRUE(Server::GetServerParamB("two", false));
    EXPECT_FALSE(Server::GetServerParamB("zero", true));
    EXPECT_FALSE(Server::GetServerParamB("yes", false)) << "\"True\" is no number";
    EXPECT_TRUE(Server::GetServerParamB("missing", true));
    EXPECT_FLOAT_EQ(Server::GetServerParamF("half", 0), 0.5f);
    EXPECT_FALSE(Server::isNeedCurrencyConfirm) << "the first of the two switches counts";
    // Month 5 comes from the datetimes of the message, not from the clock of the machine.
    EXPECT_EQ(Clock::ToDate(PhoneWorld::Bridge().startTime).month, 5);
    // A failed answer still tells the listeners, so whoever waits for the list is not left
    // waiting.
    PhoneWorld::Bridge().onGotPackageListData(R"({"status":0})");
    EXPECT_EQ(told, 2);
}

TEST(PhoneAnswers, NamesAndRanksComeFromTheAccount) {
    PhoneWorld world;
    std::string answer;
    // The answer comes through a callback, so half a second passes before it is looked at.
    const auto rename = [&](const std::string& name) {
        USDKUtils::UUser::UpdateNickName(
            name, "", [&](bool isOk, const std::string&) { answer = isOk ? "good" : "bad"; });
        world.Seconds(0.5f);
    };
    rename(" ");
    EXPECT_EQ(answer, "bad");
    rename("兔队长");
    EXPECT_EQ(answer, "good");
    EXPECT_EQ(USDKUtils::UUser::NickName(), "兔队长");
    // The lower score goes first, so the order in the list must come from sorting: 900 stands at
    // the top.
    PhoneWorld::Bridge().submitRankScore(300);
    PhoneWorld::Bridge().submitRankScore(900);
    URankData ranks;
    // Copies the ranks out, because they are read only after the callback has returned.
    URank::GetGameRank([&](const URankData& got) { ranks = got; });
    world.Seconds(0.5f);
    // Stops the test here if the list is short, since the next lines index into it.
    ASSERT_EQ(ranks.rankUsers.Count(), 2);
    EXPECT_EQ(ranks.rankUsers[0].score, "900");
    EXPECT_EQ(ranks.rankUsers[0].nickName, "兔队长");
}

TEST(PhoneAnswers, InvitesAreAnsweredAlsoWhereNobodyKnowsThem) {
    PhoneWorld world;
    std::vector<std::string> answers;
    const auto keep = [&](const std::string& data) { answers.push_back(data); };
    UShareModule::getInviteInfo(keep);
    // Nobody has registered an answer, yet the callback runs at once with an empty text, before
    // any frame.
    EXPECT_EQ(answers, std::vector<std::string>{""});
    // Stands in for the phone: argument 0 is the shared result and argument 1 the name of the
    // object that waits for the reply.
    NativeSide::Register(native::sdk, {{"submitShareInfo", [](const NativeSide::Arguments& asked) {
                                            NativeSide::SendMessage(asked.Text(1), "OnResult",
                                                                    "thanks for " + asked.Text(0));
                                            return std::string();
                                        }}});
    UShareModule::submitShareResult("wolf7", keep);
    // Messages are delivered in a later frame, not inside the call.
    world.Frames();
    EXPECT_EQ(answers.back(), "thanks for wolf7");
}

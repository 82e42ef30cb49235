// The second set of the phone's services, and what stores and carriers tell.
#include <nlohmann/json.hpp>

#include "PhoneWorld.h"
#include "framework/URank.h"
#include "platform/GameEvents.h"
#include "platform/KivraReceivers.h"
#include "platform/KivraSDK.h"
#include "platform/LocalLogs.h"
#include "shop/UPay.h"

namespace {
// The callback captures this, so an instance must stay at one address until its destructor
// unsubscribes it.
class Lines {
  public:
    Lines() {
        number = Log::Subscribe(
            [this](const std::string& text, const std::string&, Log::Kind) { all += text + "\n"; });
    }
    ~Lines() { Log::Unsubscribe(number); }
    // Since the last call.
    bool Hold(const std::string& text) const { return all.find(text) != std::string::npos; }
    // Hold leaves this text as it is, so a test that wants to judge only later lines has to clear
    // it first.
    std::string all;

  private:
    int number = 0;
};
}  // namespace

TEST(SecondServices, SendWholeLogsAndSingleValues) {
    PhoneWorld world;
    KivraSDK::log.SendConsumeLog(true, 30, 2, 71, 6);
    EXPECT_NE(LocalLogs::last.find("setConsumeHeroId=1_71&"), std::string::npos) << LocalLogs::last;
    ILog& log = KivraControl::getLogImpl();
    // Values set between InitLog and SendLog under the same number are gathered and go out joined
    // by & in the order they were set.
    log.InitLog(1);
    log.SetDeathGameStar(3);
    log.SetDeathItems("1,2");
    log.SendLog(1);
    EXPECT_EQ(LocalLogs::last, "setDeathGameStar=3&setDeathItems=1,2");
}

TEST(SecondServices, CountFirstVisitsOnceAndLevelsEachTime) {
    PhoneWorld world;
    Lines lines;
    GameEvents::sendEnterMainPage();
    EXPECT_TRUE(lines.Hold("SendStreamEvent:FirstLoginScreen"));
    lines.all.clear();
    GameEvents::sendEnterMainPage();
    EXPECT_EQ(lines.all, "");
    GameEvents::sendGameStart(120);
    EXPECT_TRUE(lines.Hold("zLevelStart,lv_120"));
    EXPECT_FALSE(lines.Hold("sendFBEvent")) << "there are events of their own for 99 levels";
    GameEvents::sendLevelUp("mumu", 3);
    EXPECT_TRUE(lines.Hold(R"(level_up,{"character":"mumu","level":3})"));
}

TEST(SecondServices, TellOfRefusedStorageAlsoLater) {
    PhoneWorld world;
    int told = 0;
    // Nobody listens yet when this refusal arrives. It has to be kept, because
    // AddOnRefuseStoragePermission below must call its new listener at once, with no frame in
    // between.
    NativeSide::SendMessage("SDKLinkUI", "RefuseStoragePermission", "no");
    NativeSide::SendMessage("SDKLinkUI", "giveUserReward", R"({"status":1,"data":["1_2_5"]})");
    world.Frames(2);
    EXPECT_EQ(PhoneWorld::Count(2), 5) << "the bridge on the same object comes first";
    KivraSDK::AddOnRefuseStoragePermission([&told] { ++told; });
    EXPECT_EQ(told, 1);
    NativeSide::SendMessage("SDKLinkUI", "RefuseStoragePermission", "no");
    world.Frames(2);
    EXPECT_EQ(told, 2);
}

TEST(SecondServices, ReadWhatTheyAreSent) {
    // A status in quotes is still read as a number, data keeps its JSON as text, and tryGet turns
    // the 7 into text or gives the fallback for a missing key.
    const auto message = SDKMessage::Parse(R"({"status":"2","data":[1],"tip":"hello","n":7})");
    ASSERT_TRUE(message);
    EXPECT_EQ(message->status, 2);
    EXPECT_EQ(message->data, "[1]");
    EXPECT_EQ(message->tryGet("tip", "") + message->tryGet("n", "") + message->tryGet("x", "?"),
              "hello7?");
    EXPECT_FALSE(SDKMessage::Parse("") || SDKMessage::Parse("[]"));
    // The icon fills the avatar, fields that were not sent stay empty, and a score that is no
    // number becomes 0 instead of failing.
    const ThirdUser user = ThirdUser::Parse({{"id", 5}, {"icon", "a.png"}, {"score", "many"}});
    EXPECT_EQ(user.ToString(), "id=5\nname=\ngender=\nlocale=\nscore=0\navatar=a.png");
}

TEST(SecondServices, StoresAnswerWhereThereIsOne) {
    PhoneWorld world;
    using Common = USDKUtils::UCommon;
    EXPECT_NE(Common::AboutText(), "");
    EXPECT_TRUE(Common::IsMusicOpen());
    EXPECT_FALSE(Common::HaveMoreGame() || Common::IsSpecialUser() ||
                 USDKUtils::UPhoneCard::IsCTCard());
    EXPECT_TRUE(USDKUtils::UPay::GetPayConfigItem(116, 1, UDealPayReason::购买, true));
    USDKUtils::URankManager::SaveDistance(70);
    EXPECT_EQ(USDKUtils::URankManager::MaxDistance(), 70);
    // The flag is static and outlives this test, so it has to be set back at the end.
    NativeSide::isPresent = false;
    EXPECT_EQ(Common::HelpText(), "这里是帮助信息文本");
    EXPECT_TRUE(Common::IsMusicOpen());
    NativeSide::isPresent = true;
}

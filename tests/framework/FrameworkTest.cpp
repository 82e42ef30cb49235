// The main rules of the framework's services, a table of cases each.
#include "core/GameWorld.h"
#include "core/TimeScale.h"
#include "core/UDataManager.h"
#include "engine/DataFolder.h"
#include "engine/Input.h"
#include "engine/animation/Tween.h"
#include "engine/picture/Shape.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "engine/sound/AudioSource.h"
#include "framework/QuesselCameraFade.h"
#include "framework/QuesselLog.h"
#include "framework/QuesselParts.h"
#include "framework/QuesselResources.h"
#include "framework/TweenShortcuts.h"
#include "framework/UButton.h"
#include "framework/UGameDataManager.h"
#include "framework/ULanguageManager.h"
#include "framework/UPanelManager.h"
#include "framework/URank.h"
#include "framework/UResourceManager.h"
#include "framework/UShowGiftsBoxManager.h"
#include "framework/USoundManager.h"
#include "framework/UStoreUtils.h"
#include "framework/UTimerTick.h"
#include "platform/NativeSide.h"

TEST(Framework, TimersTickPauseAndEnd) {
    TestWorld world;
    std::string calls;
    // One string keeps number, order and end of the calls: a blank follows a tick and a point
    // follows the end.
    const auto note = [&](int loopTimes, bool isEnd) {
        calls += std::to_string(loopTimes) + (isEnd ? "." : " ");
    };
    const Ref<UTimerTick> timer = UTimerTick::Get("Bomb");
    timer->Begin(3, 1, false, note);
    world.Seconds(1.5f);
    EXPECT_EQ(calls, "1 ");
    // The timer stands from 1.5 to 3.5 s. At 3.4 s there is nothing new; at 5.1 s it has run for
    // 3.1, so the tick at 2 and the end at 3 have come. The end repeats the last number.
    timer->Pause(2);
    world.Seconds(1.9f);
    EXPECT_EQ(calls, "1 ");
    world.Seconds(1.7f);
    EXPECT_EQ(calls, "1 2 2.");
    // The timer removes itself at its end, and the reference then reads as empty.
    EXPECT_FALSE(timer);

    calls.clear();
    const Ref<UTimerTick> loop = UTimerTick::Get("Clock");
    // A loop goes on past its 0.5 s, which would hold only two ticks. Whether a fifth one falls
    // within the second is left open.
    loop->Begin(0.5f, 0.2f, true, note);
    world.Seconds(1);
    EXPECT_TRUE(calls.starts_with("1 2 3 4 ")) << calls;
}

TEST(Framework, MessagesKeepWithinTheirLength) {
    // "070" and the eleven signs of the lowest int fill the 14 exactly. The 5 no longer fits and
    // is left out without an error.
    UStringBuilder text(14);
    for (const int number : {0, 70, std::numeric_limits<int>::min()}) text.Append(number);
    EXPECT_EQ(text.ToString(), "070-2147483648");
    text.Append(5);
    EXPECT_EQ(text.ToString(), "070-2147483648");
    text.Clear();
    // Blanks at both ends are dropped, and {0} takes the first value.
    text.AppendFormat("  狼{0}号  ", {"7"});
    EXPECT_EQ(text.ToString(), "狼7号");
}

TEST(Framework, TextsInTheirLanguage) {
    DataFolder data;
    // Covers the rules of a line: "/n" becomes a line break, only the first "=" divides, blanks
    // around the key go, a text may be empty, a line without "=" is skipped, and a repeated key is
    // reported while its first text stays.
    data.Write("Language/fu.txt",
               "title=Hello/nWorld\r\na=b=c\r\n name = \r\nno text\r\na=again\r\n");
    TestWorld world;
    ULanguageManager::SetLanguage(13);
    EXPECT_EQ(ULanguageManager::GetLang(), "fu");
    EXPECT_EQ(world.errors.back(), "字段重复:a");
    for (const auto& [key, text] : {std::pair("title", "Hello\nWorld"), {"a", "b=c"}, {"name", ""}})
        EXPECT_EQ(ULanguageManager::GetString(key), text);
    EXPECT_EQ(ULanguageManager::GetCount(), 3);
    ULanguageManager::GetString("no text");
    EXPECT_EQ(world.errors.back(), "语言包中不包含字段:no text");
    // A number without a language of its own, such as 99, falls back to zh_Hans.
    for (const auto& [number, code] : {std::pair(6, "zh_Hans"),
                                       {10, "en"},
                                       {26, "nn"},
                                       {31, "sr"},
                                       {39, "vi"},
                                       {41, "zh_Hant"},
                                       {99, "zh_Hans"}})
        EXPECT_EQ(ULanguageUtil::SystemLanguageToCode(number), code) << number;
}

TEST(Framework, PoolsFillOverFramesAndRefuseWhatNobodyAskedFor) {
    TestWorld world;
    const Ref<Object> bullet = world.Add("Bullet");
    // 150 and 30 copies make 180. One frame makes up to 100 of them, hence the shares 0, 100 / 180
    // and 1.
    UResourceItem big{"fx", "big_shot", bullet, "", 150},
        small{"fx", "small", bullet, "", 30, true};
    UResourceManager::AddPoolItem(big);
    UResourceManager::AddPoolItem(small);
    int overs = 0;
    std::vector<float> shares;
    const auto onShare =
        std::make_shared<std::function<void(float)>>([&](float share) { shares.push_back(share); });
    const auto onOver = std::make_shared<std::function<void()>>([&] { ++overs; });
    // The same two functions are handed in twice, but each share and the end must be told only
    // once.
    for (int i = 0; i < 2; ++i) UResourceManager::StartLoad(onShare, onOver, true);
    world.Frames(2);
    EXPECT_EQ(UResourceManager::GetLoadingPercent(), 1);
    // All copies are there after two frames, but the end is told in a later one.
    EXPECT_EQ(overs, 0);
    world.Frames(2);
    EXPECT_EQ(overs, 1);
    EXPECT_EQ(shares, (std::vector<float>{0, 100 / 180.f, 1}));

    const Ref<Object> shot = UResourceManager::Spawn("fx", "big_shot");
    EXPECT_EQ(shot->name, "Bullet(Clone) TAG:fx_big_shot");
    // After this nothing is left in the pool, and Spawn gives nothing instead of making a new
    // copy.
    UResourceManager::Release("fx", "big_shot", 0);
    EXPECT_FALSE(UResourceManager::Spawn("fx", "big_shot"));
    // Puts the shot back: it is hidden, and the next Spawn hands out the very same object.
    UResourceManager::ReSpawn(shot);
    EXPECT_FALSE(shot->IsActive());
    EXPECT_EQ(UResourceManager::Spawn("fx", "big_shot"), shot);
    UResourceManager::Release("fx", "small", 99);
    EXPECT_TRUE(UResourceManager::Spawn("fx", "small")->IsActive());
    // The shot that came back and went out again counts once, together with the small one.
    EXPECT_EQ(UResourceManager::GetSpawnedObjects().Count(), 2);
}

namespace {
// Each page names itself as the template argument, so ShowPanel and Instance belong to that page
// alone.
class FirstPage : public UPanelBase<FirstPage> {};
class SecondPage : public UPanelBase<SecondPage> {};
class Popup : public UPanelBase<Popup> {};
BIND(FirstPage, UVisualPanel) {}
BIND(SecondPage, UVisualPanel) {}
BIND(Popup, UVisualPanel) {}
}  // namespace

TEST(Framework, ScreensStackAndReturn) {
    DataFolder data;
    for (const std::string name : {"FirstPage", "SecondPage"})
        data.Write("UIPrefabs/" + name + ".xml",
                   "<object><Canvas order=\"2\"/><" + name + "/></object>");
    data.Write(
        "UIPrefabs/Popup.xml",
        "<object><Popup panelType=\"弹窗界面\"/>"
        "<object name=\"Front\"><UResetPanelChilrenLayer thisLayer=\"9\"/></object></object>");
    data.Write("Language/zh_Hans.txt", "a=b");
    TestWorld world;
    ULanguageManager::SetLanguage("zh_Hans");
    world.Add("_NormalRoot");
    world.Add("_PopupRoot");
    const Ref<UPanelManager> manager = world.Add<UPanelManager>("Screens")->Get<UPanelManager>();
    // A press and a release with a frame each; without the release the next call would not be a
    // new press.
    const auto back = [&] {
        for (const bool isDown : {true, false}) {
            Input::FeedKey("Escape", isDown);
            world.Frames();
        }
    };
    FirstPage::ShowPanel();
    const auto layer = [&] { return manager->GetPanelRootsLayer(UPanelType::普通界面); };
    // The top of the normal pages: the first keeps the 2 from its own canvas, the second goes
    // above it with 3, and hiding the second brings the 2 back.
    EXPECT_EQ(layer(), 2);
    SecondPage::ShowPanel();
    EXPECT_EQ(SecondPage::Instance()->Get<Canvas>()->order, 3);
    manager->HidePanel("SecondPage");
    EXPECT_EQ(layer(), 2);
    SecondPage::ShowPanel();
    // The first page is hidden while the second lies over it. Going back from the second must show
    // it again.
    manager->HidePanel("FirstPage");
    back();
    EXPECT_FALSE(SecondPage::Instance()->object.IsActive());
    EXPECT_TRUE(FirstPage::Instance()->object.IsActive());
    Popup::ShowPanel();
    EXPECT_GT(Popup::Instance()->Get<Canvas>()->order, 10000);
    EXPECT_EQ(Popup::Instance()->object.FindChild("Front")->Get<Canvas>()->order, 10010);
    back();
    EXPECT_FALSE(Popup::Instance()->object.IsActive());
    EXPECT_EQ(manager->TopPanelName(), "FirstPage");
    int asked = 0;
    // The function takes the place of the usual way back, so the page stays open.
    manager->SetPanelSpecialFunction("FirstPage", [&] { ++asked; });
    back();
    EXPECT_EQ(asked, 1);
    EXPECT_TRUE(FirstPage::Instance()->object.IsActive());
    // The message is built only on a failure, so errors[0] isn't read from an empty list.
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST(Framework, SoundsShareChannelsByImportance) {
    GameWorld world;
    UDataManager::Initialize();
    // Two channels for three sounds, so each further Play has to win a channel or be turned down.
    UDataManager::ParseConfig("UDataSoundGroup",
                              R"([{"id":1,"name":"fx","count":2,"path":"Sounds/"}])");
    UDataManager::ParseConfig("UDataSoundProp", R"([
        {"id":2,"name":"wind","group":"fx","sndName":"Gas","loop":1,"volume":1},
        {"id":3,"name":"coin","group":"fx","sndName":"Coin","volume":0.5},
        {"id":4,"name":"blast","group":"fx","sndName":"BlastBig","priority":1,"volume":1}])");
    USoundManager::LoadConfig();
    const auto playing = [] {
        std::string names;
        for (const std::string& name : USoundManager::GetPropNames("fx")) names += name + " ";
        return names;
    };
    int ends = 0;
    USoundManager::Play("wind");
    USoundManager::Play("coin");
    // Both channels are taken. The blast has the higher priority and gets the one of the coin,
    // while the looping wind stays.
    USoundManager::Play("blast");
    EXPECT_EQ(playing(), "wind blast ");
    USoundManager::Play("coin");  // less important
    EXPECT_EQ(playing(), "wind blast ");
    USoundManager::Stop("blast");
    // The coin is the opening of the wind: when it is over, its callback comes and the wind goes
    // on in the same channel, which is why two winds play after two seconds.
    USoundManager::Play("coin", {.loop = USoundManager::GetPropVO("wind"),
                                 .introFinishedCallback = [&] { ++ends; },
                                 .position = {0, -5, 0}});
    EXPECT_EQ(USoundManager::GetAudioSource("coin")->farDistance, 0);
    USoundManager::Play("blast");  // both channels have more to do
    EXPECT_EQ(playing(), "wind coin ");
    world.Seconds(2);
    EXPECT_EQ(playing(), "wind wind ");
    EXPECT_EQ(ends, 1);
    // Two channels play the wind, but only one of them fades, and its callback comes once.
    USoundManager::FadeOut("wind", 0.5f, [&] { ++ends; });
    world.Seconds(0.6f);
    EXPECT_EQ(playing(), "wind ");
    EXPECT_EQ(ends, 2);
    // While everything is paused Play is turned down, but the group's PlayPause still gets a sound
    // through.
    USoundManager::PauseAll("");
    USoundManager::Play("blast");
    EXPECT_EQ(playing(), "wind ");
    USoundManager::GetGroup("fx")->PlayPause(USoundManager::GetPropVO("blast"));
    EXPECT_EQ(playing(), "blast wind ");
}

TEST(Framework, SoundsComeInEachWorldAnew) {
    // The second round shows that no clip is left over from the first world: it is missing until
    // two frames have passed.
    for (int i = 0; i < 2; ++i) {
        GameWorld world;
        USoundManager::LoadConfig();
        USoundManager::LoadSoundAsync("coin");
        EXPECT_FALSE(USoundManager::GetAudioClip("coin"));
        world.Frames(2);
        EXPECT_TRUE(USoundManager::GetAudioClip("coin"));
        USoundManager::Play("coin");
        EXPECT_TRUE(USoundManager::IsPlaying("coin"));
        int ends = 0;
        // The fade takes longer than the sound, and its callback must come all the same, and just
        // once.
        USoundManager::FadeOut("coin", 3, [&] { ++ends; });
        world.Seconds(3.1f);
        EXPECT_EQ(ends, 1) << "the sound was over before its fade";
    }
}

namespace {
// A text and a list of vectors, enough to show that nested values survive being saved.
struct Camp {
    std::string town;
    List<Vector3> tents;
};
BIND_RECORD(Camp) {
    FIELDS(town, tents);
}
}  // namespace

TEST(Framework, DataStore) {
    GameWorld world;
    std::vector<int> changed;
    const auto listener = std::make_shared<std::function<void(const void*, const UGameEvent&)>>(
        [&](const void*, const UGameEvent& event) {
            // The cast throws if an event of another type arrives.
            changed.push_back(dynamic_cast<const UGameDataChanedEvent&>(event).dataId);
        });
    UGameDataManager::addListener(5, listener);
    // An id that was never set reads as -1, but a missing place within a known id reads as 0.
    EXPECT_EQ(UGameDataManager::getVali(5), -1);
    UGameDataManager::setVal(5, 2, 7);
    UGameDataManager::addVal(5, 0, 3);
    UGameDataManager::setVal(1200, 3);
    UGameDataManager::OnStartGame();
    // Without a place the values of all places are added: 3 at place 0 and 7 at place 2 make 10.
    EXPECT_EQ(UGameDataManager::getVali(5), 10);
    EXPECT_EQ(UGameDataManager::getVali(5, 2), 7);
    EXPECT_EQ(UGameDataManager::getVali(5, 9), 0);
    // OnStartGame has cleared 1200, while the values of 5 have stayed.
    EXPECT_EQ(UGameDataManager::getVali(1200), -1);
    EXPECT_EQ(changed, (std::vector<int>{5, 5}));

    UStoreUtils::SetItemLevel(7, 9);
    UStoreUtils::AddItemLevel(7, 1);
    UStoreUtils::SaveDataS("camp", Camp{"狼 \"x\"", {{1, 2, 3}, {4, 5, 6.5f}}});
    // What follows must come from what was saved. Quotes, Chinese signs and the 6.5 have to return
    // unchanged.
    world.Restart();
    EXPECT_EQ(UStoreUtils::GetItemLevel(7), 10);
    EXPECT_EQ(UStoreUtils::GetItemCount(7), 0);
    const Camp camp = UStoreUtils::ReadDataS<Camp>("camp");
    EXPECT_EQ(camp.town, "狼 \"x\"");
    EXPECT_EQ(camp.tents, (List<Vector3>{{1, 2, 3}, {4, 5, 6.5f}}));
}

TEST(Framework, Ranks) {
    GameWorld world;
    std::vector<int> uploaded;
    URank::submitRankScore = [&](int score) { uploaded.push_back(score); };
    URank::Initialize();
    // A score is sent if it is at least the best so far, so the second 50 goes out and the 40
    // doesn't.
    for (const int score : {50, 50, 40, 60}) URank::HandlePlayerScoreOnGameOver(score);
    EXPECT_EQ(uploaded, (std::vector<int>{50, 50, 60}));
    EXPECT_TRUE(URank::SaveDistance(900));
    EXPECT_EQ(URank::MaxDistance(), 900);
    world.Seconds(1);
    // A day of 86400 seconds later even a score of 1 counts as a new best, while the best of all
    // time stays 60.
    Clock::SetByFrames(Clock::UtcSeconds() + 86400);
    URank::Read();
    EXPECT_TRUE(URank::SaveScore(1));
    EXPECT_EQ(URank::MaxScore(), 60);
    // 90061 is 86400 + 3600 + 60 + 1: one day, one hour and one minute, with the last second
    // dropped. Less than a minute gives no text.
    for (const auto& [seconds, text] :
         {std::pair(59, ""), {90061, "1天1时1分"}, {3600, "0天1时0分"}})
        EXPECT_EQ(URank::GetTimeFormatStr(seconds), text);

    URankData got;
    URank::askForRank = [](const auto& answer) {
        answer(R"({"status":1,"data":{"time":"3600","count":12,"images":"a.png",
                   "myrank":{"score":"60","rank":"3"},
                   "rank":[{"uid":1,"nickname":"狼","score":99,"rank":1},{"uid":2}]}})");
    };
    URank::GetGameRank([&](const URankData& data) { got = data; });
    // The answer mixes numbers in quotes with bare ones, and both kinds have to be read.
    EXPECT_EQ(got.overTime + " " + got.userCount + " " + got.mSelf.score, "0天1时0分 12 60");
    ASSERT_EQ(got.rankUsers.Count(), 1);  // the second one is damaged
    EXPECT_EQ(got.rankUsers[0].nickName, "狼");
    EXPECT_EQ(world.errors.back(), "allRankJson error.");
}

TEST(Framework, GiftsByTheServersRules) {
    TestWorld world;
    // Each row holds the gift, its page, its chance and how often it may come. Gift 3 comes twice
    // on page 5 and is then used up. Gift 4 has a chance of 0, so it isn't shown, though
    // HasGiftToShow still names it.
    UShowGiftsBoxManager::serverData = "3_5_100_2,4_6_0_9";
    UShowGiftsBoxManager& gifts = UShowGiftsBoxManager::Instance();
    std::vector<int> shown;
    for (const int page : {5, 5, 5, 6, 7})
        gifts.TryShow(page, [&](int gift) { shown.push_back(gift); });
    EXPECT_EQ(shown, (std::vector<int>{3, 3, -1}));
    EXPECT_EQ(gifts.HasGiftToShow(5), -1);
    EXPECT_EQ(gifts.HasGiftToShow(6), 4);
}

TEST(Framework, ButtonsRefuseClicksThatFollowTooFast) {
    TestWorld world;
    const Ref<UButton> guarded = world.Add<UButton>("Guarded")->Get<UButton>(),
                       open = world.Add<UButton>("Open")->Get<UButton>();
    guarded->canDoubleClick = true;
    // Sets the other button as current first, so the click has counted only if it made this one
    // current.
    const auto counts = [&](const Ref<UButton>& button) {
        UButton::current = button == open ? guarded : open;
        button->OnPointerClick({});
        return UButton::current == button;
    };
    world.Seconds(1);
    EXPECT_TRUE(counts(guarded));
    world.Seconds(0.1f);
    EXPECT_TRUE(counts(open));
    // Counted from the guarded button's first click this one comes after 0.3 s and is refused, the
    // next after 0.42 s and counts. The refused click doesn't start the wait anew, or 0.12 s would
    // be too short.
    world.Seconds(0.2f);
    EXPECT_FALSE(counts(guarded));
    world.Seconds(0.12f);
    EXPECT_TRUE(counts(guarded));

    open->needChangeScaleOnClick = true;
    open->OnPointerDown({});
    world.Seconds(0.4f);
    EXPECT_NEAR(open->object.LocalScale().x, 1.2f, 1e-4f);
    // Hiding in the middle of a press puts the size back at once, so the button won't come back
    // enlarged.
    open->object.Hide();
    EXPECT_EQ(open->object.LocalScale(), Vector3::one);

    using namespace UIFrame::TweenShortcuts;
    DOScale(open->object, 3, 1);
    DOLocalMoveY(open->object, 5, 1);
    // With true both tweens jump to their ends before they go, so y is 5 without a frame in
    // between. The result is how many were stopped, and the second call finds none.
    EXPECT_EQ(DOKill(open->object, true), 2);
    EXPECT_EQ(DOKill(open->object), 0);
    EXPECT_EQ(open->object.LocalPosition().y, 5);
}

TEST(Framework, FadesEffectsAndLogs) {
    DataFolder data;
    data.Write("Effects/Spark.xml", "<object/>");
    TestWorld world;
    int ends = 0;
    const Ref<QuesselCameraFade> fade = QuesselCameraFade::Instance();
    const Ref<Image> cover = fade->Get<Image>();
    // The one second covers both ways: dark at half time, clear again at the end, and then the
    // callback.
    fade->FadeInOut([&] { ++ends; }, 1);
    world.Seconds(0.5f);
    EXPECT_NEAR(cover->colour.a, 1, 0.05f);
    world.Seconds(0.6f);
    EXPECT_EQ(cover->colour.a, 0);
    EXPECT_EQ(ends, 1);
    // A second fade that comes and goes must not take the place of the first as the instance.
    world.Add<QuesselCameraFade>("Second")->DestroyNow();
    EXPECT_EQ(QuesselCameraFade::Instance(), fade);

    const Ref<QuesselResources> effects = QuesselResources::Instance();
    const Ref<Object> first = effects->Show("Effects/Spark"),
                      second = effects->Show("Effects/Spark", {1, 2, 3});
    EXPECT_NE(first, second);
    // Only a hidden effect is used again; while the first was still visible, the same path gave a
    // second object.
    first->Hide();
    EXPECT_EQ(effects->Show("Effects/Spark"), first);

    QuesselLog::Log();
    // Taken after the empty Log, so whatever that one writes isn't counted.
    const size_t before = world.lines.size();
    QuesselLog::Log(std::array{1, 2}, "x");
    ASSERT_EQ(world.lines.size(), before + 1);
    // The line ends with the time, so only its start can be compared.
    EXPECT_TRUE(world.lines.back().starts_with(" [Array: [1] , [2] ]  [x] [时间: "))
        << world.lines.back();
}

TEST(Framework, HelpersOnSceneObjects) {
    TestWorld world;
    const Ref<Object> glass = world.Add("Glass");
    const Ref<QuesselRenderQueue> queue = glass->Add<QuesselRenderQueue>();
    // Nothing on the object draws yet, so there is no material, and this is reported once.
    EXPECT_FALSE(queue->GetMaterial());
    EXPECT_EQ(world.errors, std::vector<std::string>{"当前对象找不到 渲染对象"});
    glass->Add<Shape>()->material = static_cast<Material*>(
        Resources::Make("Glass", ClassInfo::Of<Material>(), [](Resource&) {}).Get());
    world.Frames();
    EXPECT_EQ(queue->GetQueue(), 3000);
    glass->DestroyNow();

    NativeSide::isEditor = true;
    const Ref<Object> label = world.Add<QuesselFPS>("Label");
    // Presses P, lets it go again and tells whether the game stands still afterwards, so each call
    // should switch the pause over.
    const auto press = [&] {
        Input::FeedKey("P", true);
        world.Frames();
        Input::FeedKey("P", false);
        world.Frames();
        return TimeScale::GetCurIsPause();
    };
    EXPECT_TRUE(press());
    EXPECT_FALSE(press());
    EXPECT_TRUE(press());
    // Hiding the label ends its pause; otherwise the game would stand still with no label there to
    // take the key.
    label->Hide();
    EXPECT_FALSE(TimeScale::GetCurIsPause());
    // Shared by the whole program, so it is put back for the tests that follow.
    NativeSide::isEditor = false;
}

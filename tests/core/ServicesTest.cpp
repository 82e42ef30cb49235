/*
 * Checks the shared services one by one, each test in a world of its own: delayed calls, time
 * scale, object pool, camera view, data tables, events, age texts and singletons. Where timing
 * matters, a test steps the world with Frames or Seconds and looks at the state in between, so the
 * order of the steps is part of what is checked. TimeScale is reached through static calls, which
 * is why the pause test releases its pauses and sets the normal scale back to 1 before it turns to
 * slow motion.
 */
#include "core/GameWorld.h"
#include "core/Pool.h"
#include "core/ReadXml.h"
#include "core/Singletons.h"
#include "core/TimeScale.h"
#include "core/TimestapUtil.h"
#include "core/Tool.h"
#include "core/UDataManager.h"
#include "core/UDataRecords.h"
#include "core/UDataUtils.h"
#include "core/UGameEventDispatcher.h"
#include "engine/picture/Camera.h"
#include "world/SetCameraView.h"

TEST(Services, DelayedActionsKeepTheirClocks) {
    GameWorld world;
    const Ref<Object> object = world.Add("Object");
    Component& owner = *object->Add<ToolUpdate>();
    std::string done;
    // The action may run long after act has returned, so it copies the pointer to the literal and
    // refers only to done, which lives until the test ends.
    const auto act = [&](const char* name, float delay, bool isRealTime) {
        Tool::SetCoroutine(
            owner, [&done, name] { done += name; }, delay, isRealTime);
    };
    act("a", 0, true);
    EXPECT_EQ(done, "a");
    // A zero delay on the real clock has already run inside the call. The same delay on the game
    // clock waits for a later frame.
    act("b", 0, false);
    EXPECT_EQ(done, "a");
    world.Frames(2);
    EXPECT_EQ(done, "ab");
    TimeScale::SetPause(true);
    // Both wait one second, but two seconds go by under pause: only d runs on the real clock. The
    // second of c starts to count when the pause ends, hence the 1.1 seconds below.
    act("c", 1, false);
    act("d", 1, true);
    world.Seconds(2);
    EXPECT_EQ(done, "abd");
    TimeScale::SetPause(false);
    world.Seconds(1.1f);
    EXPECT_EQ(done, "abdc");
    // Switching the owner off drops e, and hiding its object drops f. Neither comes back when the
    // owner is on again, so two more seconds add nothing.
    act("e", 1, false);
    owner.SetOn(false);
    owner.SetOn(true);
    act("f", 1, false);
    object->Hide();
    object->Show();
    world.Seconds(2);
    EXPECT_EQ(done, "abdc");
}

TEST(Services, PausesAreCountedAndSlowMotionKeepsOutOfTheirWay) {
    GameWorld world;
    TimeScale::SetPause(true);
    TimeScale::SetPause(true);
    // Two pauses minus one release leave one, so time still stands still.
    TimeScale::SetPause(false);
    EXPECT_EQ(Clock::timeScale, 0);
    // A normal scale set during a pause is kept and takes effect only when the last pause is
    // released.
    TimeScale::SetNormalTimeScale(0.5f);
    EXPECT_EQ(Clock::timeScale, 0);
    TimeScale::SetPause(false);
    // This release is one too many. It must not disturb the scale, which comes out as the 0.5 set
    // above.
    TimeScale::SetPause(false);
    EXPECT_EQ(Clock::timeScale, 0.5f);
    TimeScale::SetNormalTimeScale(1);

    const Ref<TimeManager> slow = Data::self->Get<TimeManager>();
    slow->slowdownFactor = 0.05f;
    slow->keepTm = 1;
    slow->slowdownLength = 2;
    slow->DoSlowmotion();
    EXPECT_TRUE(Data::self->BeBtnDisable());
    world.Seconds(0.5f);
    EXPECT_EQ(Clock::timeScale, 0.05f);
    slow->DoSlowmotion();
    // A pause laid over slow motion wins and the scale reads 0. After the release the slow motion
    // still runs out, so the scale ends at 1 and the buttons work again.
    TimeScale::SetPause(true);
    world.Seconds(2);
    EXPECT_EQ(Clock::timeScale, 0);
    TimeScale::SetPause(false);
    world.Seconds(2);
    EXPECT_EQ(Clock::timeScale, 1);
    EXPECT_FALSE(Data::self->BeBtnDisable());

    world.Add("Blow")->Add<SlowMotion>();  // the hold of the first is used up
    world.Seconds(0.2f);
    EXPECT_EQ(Clock::timeScale, 0.05f);
}

TEST(Services, PoolHandsOutInACircleAndTakesBack) {
    GameWorld world;
    const Ref<Object> shot = world.Add("Shot");
    shot->Hide();
    shot->Add<DelayRecycleOrDestroy>()->delayTime = 1;
    const Ref<Object> holder = world.Add("Pool");
    // The pool stays hidden until its list is complete, because showing it is what sets it to work
    // on the list.
    holder->Hide();
    const Ref<Pool> pool = holder->Add<Pool>();
    pool->targets.emplace_back();  // what a wrong path in the list leaves
    for (int i = 0; i < 2; ++i) {
        Pool::Target& target = pool->targets.emplace_back();
        target.Obj = shot;
        target.preSpawnNum = 3;
    }
    pool->preSpawnNumWithFrame = 2;
    holder->Show();
    // The duplicate is reported once, while the empty entry gives no error. That entry is also out
    // of the way afterwards, as the copies of Shot are found at index 0.
    EXPECT_EQ(world.errors, std::vector<std::string>{"Pool lists Shot twice"});
    EXPECT_FALSE(pool->IsFilled());
    // The copies are made over several frames, so the pool is not yet filled right after Show.
    world.Frames(6);
    EXPECT_TRUE(pool->IsFilled());
    ASSERT_EQ(pool->targets[0].spawnObjs.Count(), 3);

    const auto take = [&] { return pool->SetSpawn(shot, {1, 2, 3}); };
    const Ref<Object> first = take(), second = take();
    EXPECT_EQ(first->name, "Shot(Clone)0");
    EXPECT_EQ(second->name, "Shot(Clone)1");
    EXPECT_EQ(first->Position(), Vector3(1, 2, 3));
    // A changed scale must not leak into the next use of the copy, so giving it back resets it.
    first->SetLocalScale({5, 5, 5});
    Pool::SetRecycleOrDestroy(*first);
    EXPECT_EQ(first->LocalScale(), Vector3::one);
    // Copy 0 is free again, but the circle goes on to copy 2 first and only then comes round to 0.
    // After that all three are out, so a fourth copy, number 3, is made.
    EXPECT_EQ(take()->name, "Shot(Clone)2");
    EXPECT_EQ(take(), first);
    EXPECT_EQ(take()->name, "Shot(Clone)3");
    // A copy destroyed from outside is replaced in its own slot under its old name, so the count
    // stays at 4.
    second->DestroyNow();
    EXPECT_EQ(take()->name, "Shot(Clone)1");
    EXPECT_EQ(pool->targets[0].spawnObjs.Count(), 4);
    world.Seconds(1.1f);
    EXPECT_FALSE(first->IsActive());  // each gives itself back
    take();
    pool->SetHideAll();
    for (const Ref<Object>& copy : pool->targets[0].spawnObjs) EXPECT_FALSE(copy->IsActive());
    // A second template with the name of a known one is reported, even though it is a different
    // object.
    pool->SetSpawn(world.Add("Shot"), {});
    EXPECT_TRUE(world.errors.back().starts_with("two templates are called \"Shot\""));
}

namespace {
// Asks its pool for a thing that the pool has never seen, as soon as it is created.
class Caller : public Component {
  public:
    // Runs while the pool is still making this copy, so SetSpawn is entered again from within the
    // pool's own work. Outside of a pool nothing is found and nothing is asked for.
    void OnCreate() override {
        const Ref<Pool> pool = object.GetInParents<Pool>();
        if (pool) pool->SetSpawn(other, {});
    }
    Ref<Object> other;
};
BIND(Caller, Component) {
    FIELD(other);
}
}  // namespace

TEST(Services, PoolGrowsWhileItWarmsUp) {
    GameWorld world;
    const Ref<Object> other = world.Add("Other"), caller = world.Add("Caller");
    caller->Hide();
    caller->Add<Caller>()->other = other;
    const Ref<Object> holder = world.Add("Pool");
    holder->Hide();
    const Ref<Pool> pool = holder->Add<Pool>();
    pool->targets.emplace_back().Obj = caller;
    pool->targets[0].preSpawnNum = 1;
    holder->Show();
    world.Frames(4);
    // Making the copy of Caller appended a target for Other in the middle of warming up. The pool
    // has to cope with its list growing under it, and each entry must end with exactly one copy.
    ASSERT_EQ(pool->targets.Count(), 2);
    for (const Pool::Target& target : pool->targets) EXPECT_EQ(target.spawnObjs.Count(), 1);
}

TEST(Services, ViewOfTheSideOnCamera) {
    GameWorld world;
    const Ref<Object> eye = world.Add<Camera>("Camera");
    eye->tag = "MainCamera";
    eye->SetPose({20, 5, 0}, Quaternion::LookRotation({-1, 0, 0}));
    eye->Get<Camera>()->fieldOfView = 60;
    // The camera looks along -x from x = 20, so the plane x = 0 is 20 away. Half the view there is
    // 20 * tan(30°), about 11.5 high, and 16/9 of that, about 20.5, wide.
    const float height = 20 * std::tan(30 * DegreesToRadians), half = height * 16 / 9;
    for (const auto& [z, isSeen] :
         {std::pair(half + 0.9f, true), {half + 1.1f, false}, {-half - 1.1f, false}})
        EXPECT_EQ(Tool::CheckIsOutOfCamera({0, 0, z}, 1), isSeen) << z;
    const Ref<Object> target = world.Add("Target");
    // The margin differs by side. Above the view 25 passes and 35 fails, towards -z 15 already
    // fails, and towards +z 25 still passes.
    for (const auto& [place, isSeen] : {std::pair(Vector3{0, 5 + height + 25, 0}, true),
                                        {Vector3{0, 5 + height + 35, 0}, false},
                                        {Vector3{0, 0, -half - 15}, false},
                                        {Vector3{0, 0, half + 25}, true}}) {
        target->SetPosition(place);
        EXPECT_EQ(Tool::CheckInCameraRect(*target, 20), isSeen) << place.y << " " << place.z;
    }
    // The curve runs from the second point to the last but one; the outermost points are not
    // reached.
    const List<Vector3> points{{0, 0, 0}, {0, 1, 1}, {0, 0, 2}, {0, 1, 3}, {0, 0, 4}};
    EXPECT_TRUE(Approximately(Tool::GetPointOnCurve(points, 0), points[1]));
    EXPECT_TRUE(Approximately(Tool::GetPointOnCurve(points, 1), points[3]));
}

TEST(Services, TableFiles) {
    GameWorld world;
    EXPECT_EQ(UDataManager::GetValueById<UDataItem>(2)->name, "金币");
    // No rows were parsed by this test so far, so these counts belong to the table that the
    // manager loads itself and change with it.
    EXPECT_EQ(UDataManager::Find<UDataItem>("", "").Count(), 68);
    EXPECT_EQ(UDataManager::Find<UDataItem>(UDataItem::canBeUsed_是否可使用, "true").Count(), 4);
    UDataManager::ParseConfig(
        "UDataRole", R"([{"id":1000,"name":"狼","attack":"10&2","skillBox":"1,2,x","more":3,
                          "dataType":"UDataRole"}])");
    // "10&2" is split into attack 10 and attackInc 2, the unreadable x in the list becomes 0, and
    // the unknown key "more" is passed over.
    const Ref<UDataRole> wolf = UDataManager::GetValueById<UDataRole>(1000);
    EXPECT_EQ(wolf->attack, 10);
    EXPECT_EQ(wolf->attackInc, 2);
    EXPECT_EQ(wolf->skillBox, (List<int>{1, 2, 0}));
    EXPECT_TRUE(UDataUtils::IsTypeOf(1000, UDataType::UDataRole));
    EXPECT_EQ(UDataUtils::GetDataTypeById(2), UDataType::未定义);
    EXPECT_THROW(UDataManager::ParseConfig("UDataBuff", R"([{"id":1.5}])"), Error);
    EXPECT_THROW(UDataManager::ParseConfig("UDataBuff", R"({"id":1})"), std::exception);
    // Neither failed text may leave a row behind, not even one with 1.5 cut down to 1.
    EXPECT_FALSE(UDataManager::GetValueById<UDataBuff>(1));
    const Ref<Object> holder = UDataManager::Trans();
    EXPECT_EQ(World::Find("UToolsManager")->FindChild("UDataManager"), holder);
    EXPECT_EQ(ReadXml::All_Weapon_Datas.Count(), 5);
    EXPECT_EQ(ReadXml::All_PlayerSkill_Datas.Count(), 3);
    EXPECT_EQ(ReadXml::HeroRow(4), ReadXml::HeroRow(0));
}

TEST(Services, DispatcherHoldsChangesBackUntilTheEventIsOver) {
    std::string calls;
    using Handler = std::function<void(const void*, const UGameEvent&)>;
    const auto later = std::make_shared<Handler>([&](auto, auto&) { calls += "b"; });
    UGameEventDispatcher::OnEvent first;
    // Changes the listeners from inside the event: the added one must wait for the next event, and
    // this one is gone by then.
    first = std::make_shared<Handler>([&](auto, auto&) {
        calls += "a";
        UGameEventDispatcher::addListener("tag", later);
        UGameEventDispatcher::removeListener("tag", first);
    });
    UGameEventDispatcher::addListener("tag", first);
    // Adding the same handler twice counts once, so the first event gives "a" and not "aa".
    UGameEventDispatcher::addListener("tag", first);
    const UGameEvent event("tag");
    UGameEventDispatcher::dispatcherEvent(nullptr, &event);
    EXPECT_EQ(calls, "a");
    UGameEventDispatcher::dispatcherEvent(nullptr, &event);
    EXPECT_EQ(calls, "ab");
    *first = nullptr;
}

TEST(Services, AgesInWords) {
    TestWorld world;
    const int64_t now = Clock::UtcSeconds();
    // A unit changes only once its limit is passed: 60 seconds are still seconds and exactly 7
    // days still days. Amounts are rounded down, so 90 seconds make one minute, and an age in the
    // future reads as one second.
    for (const auto& [age, text] : {std::pair(-5, "1秒前"),
                                    {59, "59秒前"},
                                    {60, "60秒前"},
                                    {90, "1分钟前"},
                                    {7200, "2小时前"},
                                    {7 * 86400, "7天前"},
                                    {7 * 86400 + 1, "1周前"},
                                    {91 * 86400, "3个月前"}})
        EXPECT_EQ(TimestapUtil::DateStringFromNow(std::to_string(now - age)), text);
    // The stamp is five minutes past midnight UTC on New Year's Day and the text says the same, so
    // no local offset is added.
    EXPECT_EQ(TimestapUtil::GetTime("1767225900"), "01月01日 00时05分");
    EXPECT_THROW(TimestapUtil::GetTime("soon"), Error);
}

namespace {
class Manager : public Singleton<Manager> {
  public:
    // Asks for the instance while it is still being created, which must give this very object and
    // not start a second one.
    void OnCreate() override { itself = Instance(); }
    Ref<Manager> itself;
};
BIND(Manager, Component) {}
}  // namespace

TEST(Services, SingletonIsMadeAnewOnlyWhenItsEndWasAskedFor) {
    TestWorld world;
    const Ref<Manager> first = Manager::Instance();
    EXPECT_EQ(first->object.name, "(singleton) Manager");
    EXPECT_EQ(first->itself, first);
    Manager::DestorySingleton();
    // The end asked for takes effect by the next frame, after which the old Ref tests false.
    world.Frames();
    EXPECT_FALSE(first);
    const Ref<Manager> second = Manager::Instance();
    ASSERT_TRUE(second);
    // Destroyed without DestorySingleton, the manager counts as gone for good and Instance gives
    // null instead of a new one.
    second->object.DestroyNow();
    EXPECT_FALSE(Manager::Instance());
}

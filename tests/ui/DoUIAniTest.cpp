/*
 * DoUIAni brings a part of the screen from a start state to its rest state, by position, scale or
 * transparency. SetInit(false) puts the part at its start, DoAni sets it off and BeAniOver tells
 * when it has arrived. DoUIAniMgr holds a list of such parts with a show time for each and starts
 * them one after another.
 */
#include "ui/DoUIAni.h"

#include "core/GameWorld.h"
#include "engine/picture/Camera.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/Image.h"
#include "engine/screens/Rect.h"

namespace {
class DoUIAniTest : public testing::Test {
  protected:
    // The place, scale and alpha set here are the rest state that the tests expect at the end, so
    // they have to be set before SetInit.
    Ref<DoUIAni> AddPart(UIAniEnum kind, Vector3 from, float seconds) {
        const Ref<Object> object = world.Add<Image>("Part", panel);
        object->SetLocalPosition({10, 20, 0});
        object->SetLocalScale({1, 2, 1});
        object->Get<Image>()->colour = {1, 0, 0, 0.8f};
        const Ref<DoUIAni> part = object->Add<DoUIAni>();
        part->uiAniEnum = kind;
        part->setAniOffestV3 = from;
        part->aniTime = seconds;
        return part;
    }

    GameWorld world;
    Ref<Object> panel = Object::Make("Panel");
};
}  // namespace

TEST_F(DoUIAniTest, PartsComeInFromTheirStartAlsoInAPausedGame) {
    Clock::timeScale = 0;
    const Ref<DoUIAni> moved = AddPart(UIAniEnum::移动, {0, 100, 0}, 0.2f);
    const Ref<DoUIAni> scaled = AddPart(UIAniEnum::缩放, {0.5f, 0.5f, 1}, 0.2f);
    const Ref<DoUIAni> faded = AddPart(UIAniEnum::透明, {}, 0.2f);
    for (const Ref<DoUIAni>& part : {moved, scaled, faded}) part->SetInit(false);
    // The offset is added to the rest place: (10, 20) and (0, 100) give (10, 120). For a scaled
    // part the same field is the start scale itself.
    EXPECT_EQ(moved->object.LocalPosition(), (Vector3{10, 120, 0}));
    EXPECT_EQ(scaled->object.LocalScale(), (Vector3{0.5f, 0.5f, 1}));
    EXPECT_EQ(faded->Get<Image>()->colour, (Colour{1, 0, 0, 0}));
    for (const Ref<DoUIAni>& part : {moved, scaled, faded}) part->DoAni();
    world.Seconds(0.1f);
    EXPECT_FALSE(moved->BeAniOver());
    EXPECT_GT(faded->Get<Image>()->colour.a, 0.1f);
    world.Seconds(0.14f);
    EXPECT_TRUE(moved->BeAniOver());
    EXPECT_EQ(moved->object.LocalPosition(), (Vector3{10, 20, 0}));
    EXPECT_EQ(scaled->object.LocalScale(), Vector3::one);  // as wide as at rest, on all sides
    EXPECT_EQ(faded->Get<Image>()->colour, (Colour{1, 0, 0, 0.8f}));
}

TEST_F(DoUIAniTest, APartOnItsWayKeepsItsDistanceFromItsCornerWhenTheWindowChanges) {
    const Ref<Object> screen = world.Add<Rect, Canvas>("Screen");
    screen->Get<Rect>()->stretch = {1, 1};
    panel->SetParent(screen);
    panel->Add<Rect>()->stretch = {1, 1};
    const Ref<DoUIAni> part = AddPart(UIAniEnum::移动, {0, 100, 0}, 0.2f);
    const Ref<Rect> rect = part->Add<Rect>();
    rect->anchor = {1, 0};
    rect->Fit();
    part->SetInit(false);
    part->DoAni();
    world.Seconds(0.1f);
    // The window grows halfway through. The place is measured from the anchor, so the part must
    // still end at (10, 20) from its corner. The screen is static and is set back afterwards.
    Camera::screen = {1600, 720};
    world.Seconds(0.2f);
    Camera::screen = {1280, 720};
    EXPECT_EQ(rect->AnchoredPosition(), (Vector2{10, 20}));
}

TEST_F(DoUIAniTest, APartThatStartsAgainForgetsItsFirstWay) {
    const Ref<DoUIAni> part = AddPart(UIAniEnum::移动, {0, 100, 0}, 0.2f);
    for (int times = 0; times < 2; ++times) {
        part->SetInit(false);
        part->DoAni();
        // Two rounds of 0.14 s make 0.28 s, more than the 0.2 s of one way; if the first way still
        // counted, the part would have arrived in the second round.
        world.Seconds(0.14f);
        EXPECT_FALSE(part->BeAniOver());
    }
}

TEST_F(DoUIAniTest, WithoutATimeAPartIsThereAtOnce) {
    const Ref<DoUIAni> scaled = AddPart(UIAniEnum::缩放, {}, 0);
    scaled->SetInit(false);
    scaled->DoAni();
    EXPECT_TRUE(scaled->BeAniOver());
    // With no time to run, the part keeps its own scale of (1, 2, 1) instead of ending at one.
    EXPECT_EQ(scaled->object.LocalScale(), (Vector3{1, 2, 1}));
}

TEST_F(DoUIAniTest, APanelStartsItsPartsOneAfterAnotherOnceWhileItIsShown) {
    Clock::timeScale = 0;
    const Ref<DoUIAniMgr> entry = panel->Add<DoUIAniMgr>();
    entry->SetInit(false);
    EXPECT_TRUE(entry->BeDoAniOver());  // nothing to wait for
    for (const float showTime : {0.f, 0.2f, 0.5f}) {
        const Ref<DoUIAni> part = AddPart(UIAniEnum::移动, {0, 100, 0}, 1);
        // Keeps the part inactive until its turn, which is how started() can count the parts.
        part->beInitActiveSelf = false;
        entry->uiAniList.Add({showTime, part});
    }
    const auto started = [&] {
        return std::count_if(entry->uiAniList.begin(), entry->uiAniList.end(),
                             [](const auto& row) { return row.doUiAni->object.IsActive(); });
    };
    entry->SetInit(false);
    world.Frames();
    EXPECT_EQ(started(), 0);
    entry->SetDoAni();
    world.Seconds(0.3f);
    EXPECT_EQ(started(), 2);
    EXPECT_FALSE(entry->BeDoAniOver());
    entry->SetDoAni();  // does not begin again
    // 0.52 s after the first call the part due at 0.5 is on. Had the second call begun again, only
    // 0.22 s would have passed and the count would still be 2.
    world.Seconds(0.22f);
    EXPECT_EQ(started(), 3);
    EXPECT_TRUE(entry->BeDoAniOver());
    // The manager is done once the last part has started, not when it has arrived: this one takes
    // a whole second.
    EXPECT_FALSE(entry->uiAniList[2].doUiAni->BeAniOver());
}

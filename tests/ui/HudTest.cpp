/*
 * The HUD is tested as a player meets it: fingers, keys and level counters go in, frames run, and
 * then the state of the pad, buttons, numbers and signs is read. OpenHudTest opens the panel over
 * a chapter whose targets are fixed, while LevelWorld brings a hero and a running level. Much of
 * this concerns state that must not be carried over when the panel is hidden and opened again, and
 * places that must hold when the screen changes its shape.
 */
#include "ScreenWorld.h"
#include "core/SoundEffectMgr.h"
#include "core/TimeScale.h"
#include "core/Tool.h"
#include "engine/screens/Image.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Text.h"
#include "engine/sound/AudioSource.h"
#include "menus/LevelExit.h"
#include "ui/DoUIAni.h"
#include "ui/float/BiontHp.h"
#include "ui/float/SpriterNumberMgr.h"
#include "ui/hud/BackMainMenuTip.h"
#include "ui/hud/BossHp.h"
#include "ui/hud/GameDoubleHit.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/GoRight.h"
#include "ui/hud/RoleFaceAni.h"
#include "ui/hud/SetPlayMoveControl.h"
#include "ui/hud/SkillBtn.h"
#include "ui/hud/TopTaskShow.h"
#include "ui/hud/TransformBar.h"
#include "ui/start/UISwitchScene.h"
#include "ui/teach/PanelTeach.h"
#include "world/LevelWorld.h"

TEST(HudTest, ThePadKnowsItsSidesOnEveryShapeOfScreen) {
    struct Case {
        Vector2 screen, finger;  // pixels; units from the lower left corner
        const char* reads;
        bool hasNotch = false;
    };
    constexpr Vector2 usual{1280, 720}, tablet{960, 720}, longPhone{1600, 720};
    // The border between left and right lies between 104 and 120 units on all three widths. With
    // the notch both fingers are 60 units further right, 164 and 180, and must read the same, so
    // the pad has moved by about that much.
    for (const Case& each : {
             Case{usual, {60, 96}, "left"},
             Case{usual, {104, 96}, "left"},
             Case{usual, {120, 96}, "right"},
             Case{tablet, {104, 96}, "left"},
             Case{tablet, {120, 96}, "right"},
             Case{longPhone, {104, 96}, "left"},
             Case{longPhone, {120, 96}, "right"},
             Case{longPhone, {164, 96}, "left", true},
             Case{longPhone, {180, 96}, "right", true},
         }) {
        // The world starts without its panel, because the notch has to be set before the panel
        // opens.
        ScreenWorld world(ScreenWorld::Begin::Later, each.screen);
        UISwitchScene::Instance->beTestiphone = each.hasNotch;
        GamePanel::OpenPanel();
        // Two frames later the pad is already touched, so the parts are put in place here instead
        // of waiting for their entry.
        GamePanel::self->doUiAniMgr->SetInit(true);
        world.Frames(2);
        const SetPlayMoveControl& pad = *GamePanel::self->moveControl;
        ScreenWorld::Finger(0, each.finger, true);
        world.Frames(2);
        EXPECT_EQ(pad.isClick ? (pad.isLeft ? "left" : "right") : "nothing",
                  std::string(each.reads))
            << each.screen.x << " wide at " << each.finger.x;
        ScreenWorld::Finger(0, each.finger, false);
        world.Frames(2);
        EXPECT_FALSE(pad.isClick);
    }
}

namespace {
// The targets set here, 10 animals and 5 waves, are the numbers behind the expected values of the
// tests. They are set before Open, so that the panel finds them when it appears.
class OpenHudTest : public testing::Test {
  protected:
    OpenHudTest() {
        Data::self->selectChapterI = 0;
        chapter.chapterType = ChapterTargetType::Resuce_Animal;
        chapter.resuceAnimalNum = 10;
        chapter.resuceAnimalModeNums = 5;
    }
    void Open() {
        GamePanel::OpenPanel();
        GamePanel::self->doUiAniMgr->SetInit(true);
        world.Frames(2);
    }

    // The world comes first because the references below it are bound to the ChapterMgr singleton,
    // which has to exist by then.
    ScreenWorld world;
    ChapterMgr& level = *ChapterMgr::self;
    ChapterMgr::ChapterContrl& chapter = level.chaptersCtrl[0];
};
}  // namespace

TEST_F(OpenHudTest, ItsPartsComeBackToTheirEdgesAfterTheWindowChanged) {
    Open();
    const Rect& pause = *GamePanel::self->pauseObj->Get<Rect>();
    const Vector2 place = pause.AnchoredPosition();
    GamePanel::self->object.Hide();
    Camera::screen = {960, 720};
    world.Frames(2);
    GamePanel::OpenPanel();
    GamePanel::self->doUiAniMgr->SetDoAni();
    world.Seconds(1);
    // The place is measured from the anchor, so an equal value means the same distance from the
    // edge on the narrower screen.
    EXPECT_EQ(pause.AnchoredPosition(), place);
}

TEST_F(OpenHudTest, ALevelBeginsWithoutTheSignsOfTheLastOne) {
    Open();
    // The sign is left on when the panel is hidden; opening the panel again has to switch it off.
    GamePanel::self->showGoRightAni(true);
    GamePanel::self->object.Hide();
    Open();
    EXPECT_FALSE(GamePanel::self->goRightAni->object.IsActive());
}

TEST_F(OpenHudTest, AThumbThatWandersOffLetsGoOfThePad) {
    Open();
    const SetPlayMoveControl& pad = *GamePanel::self->moveControl;
    const Vector2 middle = pad.joystickRect->AnchoredPosition();
    ScreenWorld::Finger(1, middle, true);
    world.Frames();
    struct Step {
        float away;
        bool isHeld;
    };
    // The pad is still held 290 units from its middle and lets go at 301. Coming back to 50 with
    // the finger still down doesn't take hold of it again; that needs a new touch.
    for (const Step& step : {Step{0, true}, {290, true}, {301, false}, {50, false}}) {
        ScreenWorld::Finger(1, middle + Vector2{step.away, 0}, true);
        world.Frames(2);
        EXPECT_EQ(pad.isClick, step.isHeld) << step.away;
    }
}

TEST_F(OpenHudTest, AThumbThatSlipsOverTheEdgeOfThePadLetsGoOfIt) {
    Open();
    const SetPlayMoveControl& pad = *GamePanel::self->moveControl;
    const Rect& area = *pad.object.Get<Rect>();
    const Vector2 edge = area.AnchoredPosition() + Vector2{area.Size().x / 2, 0};
    ScreenWorld::Finger(1, Canvas::Size() * 0.5f, true);  // the other thumb stays
    // This thumb starts 2 units inside the edge and is lifted 2 units outside it, so the pad must
    // let go although the lift isn't over its area and finger 1 is still on the screen.
    ScreenWorld::Finger(2, edge - Vector2{2, 0}, true);
    world.Frames(2);
    EXPECT_TRUE(pad.isClick);
    ScreenWorld::Finger(2, edge + Vector2{2, 0}, true);
    world.Frames(2);
    ScreenWorld::Finger(2, edge + Vector2{2, 0}, false);
    world.Frames(2);
    EXPECT_FALSE(pad.isClick);
}

TEST_F(OpenHudTest, TheSkillButtonIsCoveredWhileItCoolsDown) {
    Open();
    SkillBtn& button = *GamePanel::self->skillBtn;
    button.object.Show();
    button.SetSkillInit(0, 6);
    EXPECT_TRUE(button.CanUseSkill());
    button.SetUseSkill();
    EXPECT_EQ(button.skillImgFill->fillAmount, 1);
    // The cover shrinks evenly from 1 to 0 over the 6 seconds: half is left after 3, none after
    // 6.1.
    world.Seconds(3);
    EXPECT_NEAR(button.skillImgFill->fillAmount, 0.5f, 0.01f);
    EXPECT_FALSE(button.CanUseSkill());
    world.Seconds(3.1f);
    EXPECT_EQ(button.skillImgFill->fillAmount, 0);
    EXPECT_TRUE(button.CanUseSkill());
    button.SetUseSkill();
    // Setting the skill up again also ends a cooldown that is running.
    button.SetSkillInit(0, 6);
    EXPECT_TRUE(button.CanUseSkill());
}

TEST_F(OpenHudTest, TheTargetPopsOnlyWhenItsNumberChanges) {
    struct Step {
        int count, shown;
        bool pops;
    };
    // Pairs the level counter that is raised with the number on the bar that must follow it, both
    // as member pointers, so that one loop can test the three targets.
    struct Case {
        ChapterTargetType target;
        int ChapterMgr::*count;
        Ref<SpriteNumber> TopTaskShow::*number;
        std::vector<Step> steps;
    };
    // Rescued animals stop at the target of 10, so 12 shows as 10 and going on to 13 changes
    // nothing and doesn't pop. Waves count down from 5 starting with the first wave: wave 2 shows
    // 4, wave 5 shows 1, and wave 6 stays at 1.
    for (const Case& each : {
             Case{ChapterTargetType::Resuce_Animal,
                  &ChapterMgr::CurResucedEnemyNum,
                  &TopTaskShow::killAnimalNum,
                  {{0, 0, false}, {3, 3, true}, {12, 10, true}, {13, 10, false}}},
             Case{ChapterTargetType::Resuce_Animal_Mode,
                  &ChapterMgr::CurResucedEnemyWaveNum,
                  &TopTaskShow::killWaveNum,
                  {{0, 5, false}, {1, 5, false}, {2, 4, true}, {5, 1, true}, {6, 1, false}}},
             Case{ChapterTargetType::SmashCage,
                  &ChapterMgr::CurSmashCageNum,
                  &TopTaskShow::saveCageNum,
                  {{0, 0, false}, {1, 1, true}}},
         }) {
        chapter.chapterType = each.target;
        level.*each.count = 0;
        // Hides the panel of the case before, so that Open sets the bar up for the new target.
        if (GamePanel::self) GamePanel::self->object.Hide();
        Open();
        const TopTaskShow& bar = *GamePanel::self->taskTopShow->Get<TopTaskShow>();
        const SpriteNumber& number = *(bar.*each.number);
        for (const Step& step : each.steps) {
            level.*each.count = step.count;
            world.Frames();
            EXPECT_EQ(number.nums, step.shown);
            // A pop shows as a scale above 1.5 in the frame of the change and is back to one half
            // a second later.
            EXPECT_EQ(number.object.LocalScale().x > 1.5f, step.pops) << step.count;
            world.Seconds(0.5f);
            EXPECT_EQ(number.object.LocalScale(), Vector3::one) << step.count;
        }
    }
}

// The bar stays without its background picture when the target is a flight distance, as it has no
// number to carry there.
TEST_F(OpenHudTest, NoEmptyPlateStandsOnTheWayToAFlight) {
    for (const auto& [target, isShown] : {std::pair{ChapterTargetType::FlyDistance, false},
                                          std::pair{ChapterTargetType::Reach_End, true}}) {
        chapter.chapterType = target;
        if (GamePanel::self) GamePanel::self->object.Hide();
        Open();
        EXPECT_EQ(GamePanel::self->taskTopShow->Get<Image>()->IsOn(), isShown);
    }
}

TEST_F(OpenHudTest, TheComboIsCountedUpToItsEndBeforeItGoes) {
    Open();
    DoubleHit& combo = *GamePanel::self->GetInChildren<DoubleHit>();
    level.CurEnemyComboNum = 5;
    world.Frames();
    EXPECT_EQ(combo.hitNum->nums, 1);
    EXPECT_TRUE(combo.particle_back->IsActive() && combo.particle_top->IsActive());
    world.Seconds(0.4f);
    // The combo ends while the number is still on its way: it shows 1 at first, 3 after 0.4 s and
    // 5 after 0.8 s. It must reach 5 before the display goes, rather than jump to 0 or vanish at
    // once.
    level.CurEnemyComboNum = 0;
    world.Frames();
    EXPECT_EQ(combo.hitNum->nums, 3);
    EXPECT_TRUE(combo.HitTF->IsActive());
    world.Seconds(0.4f);
    EXPECT_EQ(combo.hitNum->nums, 5);
    EXPECT_FALSE(combo.HitTF->IsActive());
}

TEST(HudTest, TheHintToMoveIsForAnIdleHeroOfTheFirstChapter) {
    LevelWorld world;
    // The lesson panel may exist for other reasons, so the hint counts as shown only while its
    // finger hangs on the right side of the pad.
    const auto isShown = [] {
        const Ref<PanelTeach> lesson = PanelTeach::self;
        return lesson && lesson->teachFingerTX->Parent() == GamePanel::self->moveControl->rightFlag;
    };
    world.data.selectChapterI = 0;
    // The hint comes after 5 seconds without a move: not yet at 4.9, but there at 5.1.
    world.Seconds(4.9f);
    EXPECT_FALSE(isShown());
    world.Seconds(0.2f);
    EXPECT_TRUE(isShown());
    world.data.selectChapterI = 1;  // left for another one
    world.Frames();
    EXPECT_FALSE(isShown());
}

TEST(HudTest, ALevelBeginsWithNothingHeldFromTheLastOne) {
    LevelWorld world;
    const Vector2 corner = Canvas::Size();
    const Vector2 right{140, 96}, attack{corner.x - 80, 76}, elsewhere = corner * 0.5f;
    ScreenWorld::Finger(1, right, true);
    ScreenWorld::Finger(2, attack, true);
    world.Frames(5);
    ASSERT_TRUE(world.hero->isMove && world.hero->isAttack);
    GamePanel::self->object.Hide();
    // Both fingers are lifted while the panel is hidden, so the pad and the attack button don't
    // see it as usual. A third finger is down elsewhere, and the reopened panel must not take it
    // for either of them.
    ScreenWorld::Finger(1, right, false);
    ScreenWorld::Finger(2, attack, false);
    ScreenWorld::Finger(3, elsewhere, true);
    world.Frames(5);
    GamePanel::OpenPanel();
    GamePanel::self->SetStartGame();
    world.Seconds(1);
    EXPECT_FALSE(world.hero->isMove);
    EXPECT_FALSE(world.hero->isAttack);
}

TEST(HudTest, AFeelingStaysOverTheHeroAndEndsWithItsLevel) {
    LevelWorld world;
    UiMgr::self->SetPlayerFace(FaceEnum::疑惑, 5);
    const Ref<RoleFaceAni> bubble = GamePanel::self->GetInChildren<RoleFaceAni>();
    ASSERT_TRUE(bubble);
    // The hero walks while the feeling is shown, so the bubble has to follow him. The expected
    // place is 5 units above his face point, converted to the camera of the HUD.
    Input::FeedKey("D", true);
    world.Seconds(1);
    const Vector3 head = world.hero->faceShowPoint->Position() + Vector3{0, 5, 0};
    EXPECT_NEAR(bubble->object.Position().x, Tool::GetUICameraPos(head).x, 0.1f);
    UiMgr::self->SetPlayerFace(FaceEnum::振奋, 3);
    EXPECT_EQ(GamePanel::self->object.GetAllInChildren<RoleFaceAni>().size(), 1u)
        << "one at a time";
    LevelExit::ClearLevel();
    // Asks for the bubble's own state, since IsActive would also be false if only a parent were
    // hidden.
    EXPECT_FALSE(bubble->object.IsActiveSelf());
}

TEST_F(OpenHudTest, AFullGaugeCelebratesAndGoes) {
    Data::self->curPlayerI = Data::MaxPlayer - 1;
    const Ref<Object> gauge = Object::Make("Gauge");
    // The gauge stays hidden until its fields are set, so that it first runs with its picture,
    // text and clip in place.
    gauge->Hide();
    const Ref<Object> clip = Object::Make("Clip", gauge);
    TransformBar& bar = *gauge->Add<TransformBar>();
    bar.transformIMG = gauge->Add<Image>();
    bar.transformNun = gauge->Add<Text>();
    bar.transformAni = clip;
    gauge->Show();
    world.Seconds(2);
    EXPECT_TRUE(gauge->IsActive() && !clip->IsActive());
    // A full gauge alone does nothing for 2 seconds. From this flag on, the clip is still playing
    // after 1.4 s, and the whole gauge is gone after 1.6 s.
    bar.beAni = true;
    world.Seconds(1.4f);
    EXPECT_TRUE(clip->IsActive());
    world.Seconds(0.2f);
    EXPECT_FALSE(gauge->IsActive());
}

TEST_F(OpenHudTest, WhoLeavesAPausedRunAndLooksAwayStillHearsVoices) {
    Open();
    Data::self->controls.ReleaseAll();
    GamePanel::self->stopGame();
    ASSERT_TRUE(TimeScale::GetCurIsPause());
    world.Frames(2);
    EXPECT_EQ(SoundEffectMgr::self->speakAS->volume, 0) << "the engine goes on in a pause";
    GamePanel::self->backMainMenuTip->Show();
    Data::self->endlessMode = true;
    GamePanel::self->backMainMenuTip->Get<BackMainMenuTip>()->BtnOK();
    // The pause has set the voices to 0. After leaving the run, losing and regaining focus must
    // not bring that value back: they have to be at 1.
    World::SetProgramFocus(false);
    World::SetProgramFocus(true);
    EXPECT_EQ(SoundEffectMgr::self->speakAS->volume, 1);
}

TEST(HudTest, NoHpBarHidesBehindThatOfABoss) {
    LevelWorld world;
    Object& panel = GamePanel::self->bossHp->object;
    panel.Show();
    const Ref<Object> its = panel.FindPath("Bar");
    const Vector2 half = its->Get<Rect>()->Size() * 0.5f;
    const Ref<Biont> pet = LevelWorld::Place("Pet/Leopard", 0)->Get<Biont>();
    pet->object.SetPosition({0, 0, 30});
    const Ref<BiontHp> bar = world.data.uiPool->SetSpawn(world.data.BiontHpObj, {})->Get<BiontHp>();
    float lowest = 0, highest = 0;
    // The bar is raised unit by unit past the boss's bar and must lie below or above it at each
    // height, never on it. The sideways check makes sure that the two really could overlap, and
    // the lowest and highest places show that the walk reached both sides.
    for (float height = 0; height < 60; ++height) {
        bar->setFatherTF(*pet, height, 0, 0);
        const Vector3 place = its->ToLocal(bar->object.Position());
        ASSERT_LT(std::abs(place.x), half.x);
        EXPECT_GT(std::abs(place.y), half.y) << height;
        lowest = std::min(lowest, place.y);
        highest = std::max(highest, place.y);
    }
    EXPECT_LT(lowest, -half.y);
    EXPECT_GT(highest, half.y);
}

/*
 * Checks which lesson or story is due at a given moment, and that a running lesson or dialogue
 * holds the level and lets it go again. The tests with tables put one row into a manager and ask
 * it through static functions, so the managers must already exist in the world. The tests inside a
 * level compare the button's parent and place, the clock and the hero's state before and after.
 */
#include "engine/picture/Camera.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Text.h"
#include "ui/teach/DialoguePlay.h"
#include "ui/teach/PanelTeach.h"
#include "ui/teach/StoryDialogMgr.h"
#include "ui/teach/TeachMgr.h"
#include "world/LevelWorld.h"

namespace {
TeachControl Lesson(TeachEnum step, int chapter, int times) {
    TeachControl row;
    row.teachEnum = step;
    row.teachChaperI = chapter;
    row.teachMaxTime = times;
    return row;
}

class LessonsTest : public testing::Test {
  protected:
    // Members are built in this order, and the two managers are objects of the world, so it has to
    // come first.
    ScreenWorld world;
    TeachMgr& lessons = *Object::Make("Lessons")->Add<TeachMgr>();
    StoryDialogMgr& stories = *Object::Make("Stories")->Add<StoryDialogMgr>();
};
}  // namespace

TEST_F(LessonsTest, ALessonIsDueInItsChapterAsOftenAsItMayBe) {
    using enum TeachEnum;
    struct Case {
        TeachEnum step;
        int chapter, times;  // of its row
        int shown, asked;    // how often, and the chapter
        bool isDue, isOver;
    };
    // Chapter -1 ties a row to no chapter, and -1 times sets no limit: 20 showings leave such a
    // lesson due, and only forGood ends it. With a limit of 3, two showings leave it due and the
    // third ends it. Teach_YSQ, set for chapter 4, is not due in 3 but still is in 7, while
    // Teach_Move, set for chapter 1, is not due in 2.
    for (const Case& each : {
             Case{Teach_Move, 1, 1, 0, 1, true, false},
             Case{Teach_Move, 1, 1, 0, 2, false, false},
             Case{Teach_Move, 1, 1, 1, 1, false, true},
             Case{Teach_Move, -1, 3, 2, 9, true, false},
             Case{Teach_Move, -1, 3, 3, 9, false, true},
             Case{Teach_Move, -1, -1, 20, 1, true, false},
             Case{Teach_Move, -1, -1, TeachMgr::forGood, 1, false, true},
             Case{Teach_YSQ, 4, 1, 0, 3, false, false},
             Case{Teach_YSQ, 4, 1, 0, 7, true, false},
             Case{召唤伙伴, 1, 1, 0, 1, true, true},
         }) {
        lessons.teachControl = {Lesson(each.step, each.chapter, each.times)};
        // The counts are static and indexed by step, so each case writes its own instead of
        // inheriting what the case before has left.
        TeachMgr::saveTeachItemTimes[static_cast<size_t>(each.step)] = each.shown;
        const std::string name = std::to_string(static_cast<int>(each.step)) + " after " +
                                 std::to_string(each.shown) + " in " + std::to_string(each.asked);
        EXPECT_EQ(TeachMgr::CheckTeach(each.step, each.asked) != nullptr, each.isDue) << name;
        EXPECT_EQ(TeachMgr::CheckTeachOver(each.step), each.isOver) << name;
    }
    // The last case left a single row, for another step, so Teach_Skill has none. A step without a
    // row does not count as over.
    EXPECT_FALSE(TeachMgr::CheckTeachOver(Teach_Skill)) << "nobody teaches it";
}

TEST_F(LessonsTest, AStoryIsToldOnceInItsChapterAndKindOfLevel) {
    ChapterMgr::self->chaptersCtrl[4].chapterType = ChapterTargetType::Reach_End;
    struct Case {
        const char* name;
        int chapter;  // of its row
        StroyDialog story;
        bool isDue;  // in the fifth chapter, when it is won
    };
    constexpr DialogPath won = DialogPath::关卡结束, begun = DialogPath::关卡开始;
    for (const Case& each : {
             Case{"own chapter", 5, {.dialogPath = won}, true},
             Case{"another chapter", 6, {.dialogPath = won}, false},
             Case{"all chapters", -1, {.dialogPath = won}, true},
             Case{"another moment", 5, {.dialogPath = begun}, false},
             Case{"seen", 5, {.dialogPath = won, .beShow = true}, false},
             Case{"the results would never come",
                  5,
                  {.dialogPath = won, .BeShowAgain = true, .beShow = true},
                  false},
             Case{"another kind of level",
                  5,
                  {.beCheckChapterType = true,
                  .chapterType = ChapterTargetType::SmashCage,
                  .dialogPath = won},
                  false},
         }) {
        // Rows count chapters from 1 and beShowDialog counts from 0, so the row for chapter 5
        // answers to 4, the index whose chapter type is set above.
        stories.chapterStroyDialogList = {{each.chapter, {each.story}}};
        EXPECT_EQ(StoryDialogMgr::beShowDialog(4, won) != nullptr, each.isDue) << each.name;
    }
}

TEST_F(LessonsTest, WhatWasSeenInALostLevelIsToldAgain) {
    stories.chapterStroyDialogList = {{1, {{.dialogPath = DialogPath::关卡开始}}}};
    // Marking the story needs it to be due, because the result is used without a check. So the
    // second call of see also shows that GetDialogFlag has made the story due again.
    const auto see = [] { StoryDialogMgr::beShowDialog(0, DialogPath::关卡开始)->beShow = true; };
    see();
    // Nothing has been saved yet, so reading the flags back undoes the first viewing, as after a
    // lost level. Once SaveDialogFlag has run, the same reading keeps the story seen.
    StoryDialogMgr::GetDialogFlag();
    see();
    StoryDialogMgr::SaveDialogFlag();
    StoryDialogMgr::GetDialogFlag();
    EXPECT_EQ(StoryDialogMgr::beShowDialog(0, DialogPath::关卡开始), nullptr);
}

// It would lie over the results, and keep the button.
TEST(LessonInLevelTest, EndsWithTheLevelAndLeavesAllAsItWas) {
    LevelWorld world;
    TeachMgr& lessons = *Object::Make("Lessons")->Add<TeachMgr>();
    TeachControl row = Lesson(TeachEnum::Teach_Attack, -1, 1);
    row.beTeachBtn = row.beStopTime = true;
    lessons.teachControl = {row};
    TeachMgr::setTeachTimes(TeachEnum::Teach_Attack,
                            -TeachMgr::getTeachTimes(TeachEnum::Teach_Attack));
    const Ref<Object> button = GamePanel::self->attackBtn, home = button->Parent();
    const Vector3 place = button->Position();
    const Vector2 fromItsCorner = button->Get<Rect>()->AnchoredPosition();
    // Opened once more, it still pauses once and knows the button's home.
    for (int i = 0; i < 2; ++i)
        EXPECT_TRUE(PanelTeach::OpenPanel(TeachEnum::Teach_Attack, button->Get<Rect>(), 1));
    world.Frames(2);
    // During the lesson the button hangs under another parent but must not visibly move.
    EXPECT_NE(button->Parent(), home);
    EXPECT_LT(Distance(button->Position(), place), 0.1f);
    EXPECT_EQ(Clock::timeScale, 0);
    // The window changes while the lesson holds the button. Its old world position would now be
    // wrong, so the check at the end compares the position relative to its anchor instead.
    Camera::screen = {1600, 720};
    world.Frames(2);
    world.data.isGameOver = true;
    world.Frames(2);
    EXPECT_FALSE(PanelTeach::bePanelActive());
    EXPECT_EQ(button->Parent(), home);
    const Vector2 moved = button->Get<Rect>()->AnchoredPosition() - fromItsCorner;
    EXPECT_LT(moved.Length(), 0.1f) << "the window has grown meanwhile";
    // The screen size is static and outlives this test's world, so it is set back by hand.
    Camera::screen = {1280, 720};
    EXPECT_EQ(Clock::timeScale, 1);
}

TEST(LessonInLevelTest, TheHeroSaysWhatTheLevelIsAboutBesideItsGoal) {
    LevelWorld world;
    EXPECT_EQ(world.hero->curStateType, Player::StateEnum::ShowDialogue);
    world.Seconds(2);
    EXPECT_EQ(world.hero->curStateType, Player::StateEnum::Move);
}

TEST_F(LessonsTest, ALineOfASceneHoldsTheLevelUntilItIsTouched) {
    const Ref<Object> box = Object::Make("Box");
    box->Hide();
    DialoguePlay& play = *box->Add<DialoguePlay>();
    play.dialogueText = box->Add<Text>();
    for (const char* const speaker : {"Hero", "Squad"})
        play.DialogueTF.Add(Object::Make(speaker, box));
    play.dialogueStr = {{DialogueType::FollowT, "Wait!"}};
    // dialogueStr has a line for StartDia only. EndDia finds none and must not pause, since no
    // text would be there to touch and end the pause.
    play.SetPlayDialogue(DialogueEnum::EndDia);
    EXPECT_FALSE(TimeScale::GetCurIsPause()) << "nobody has anything to say";
    play.SetPlayDialogue(DialogueEnum::StartDia);
    EXPECT_TRUE(TimeScale::GetCurIsPause());
    EXPECT_EQ(play.dialogueText->text, "Wait!");
    // FollowT lets the second speaker of DialogueTF appear and keeps the first hidden.
    EXPECT_TRUE(!play.DialogueTF[0]->IsActive() && play.DialogueTF[1]->IsActive());
    play.OnPointerClick({});
    EXPECT_FALSE(TimeScale::GetCurIsPause());
}

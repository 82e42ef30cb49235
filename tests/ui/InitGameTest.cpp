/*
 * Starts the game at a given window size and checks when the opening story takes the place of the
 * progress bar and how soon it can be skipped. Open builds the world without its screens, stores
 * the flag of a story already seen, and only then opens the screens, so the flag is in place
 * before the panel exists.
 */
#include "ui/start/InitGame.h"

#include "ScreenWorld.h"
#include "core/UPlayerUtils.h"
#include "engine/screens/Text.h"

namespace {
class InitGameTest : public testing::Test {
  protected:
    void Open(Vector2 screen, bool isSeen) {
        world = std::make_unique<ScreenWorld>(ScreenWorld::Begin::AtStartUp, screen);
        if (isSeen) UPlayerUtils::Save("beShowAnimation", 1);
        ScreenWorld::OpenScreens();
        world->Frames(2);
        panel = World::FindFirst<InitGame>();
    }
    bool IsStoryShown() const { return panel->loadSceneAni->IsActive(); }

    std::unique_ptr<ScreenWorld> world;
    Ref<InitGame> panel;
};
}  // namespace

TEST_F(InitGameTest, TheStoryComesAtTheFirstStartThatHasRoomForIt) {
    struct Case {
        const char* name;
        Vector2 screen;
        bool isSeen, tellsStory, isSeenAfterwards;
    };
    for (const Case& each : {
             Case{"first start", {1920, 1080}, false, true, true},
             Case{"first start on a tablet", {960, 720}, false, false, false},
             Case{"second start", {1280, 720}, true, false, true},
         }) {
        Open(each.screen, each.isSeen);
        EXPECT_EQ(IsStoryShown(), each.tellsStory) << each.name;
        EXPECT_EQ(panel->loadProgress->IsActive(), !each.tellsStory) << each.name;
        EXPECT_EQ(UPlayerUtils::GetInt("beShowAnimation", 0) == 1, each.isSeenAfterwards)
            << each.name;
        // The old world goes before Open makes the next; a plain assignment there would build the
        // new one while this one still lives.
        world.reset();
    }
}

TEST_F(InitGameTest, TheStoryCanBeSkippedAfterTwoSeconds) {
    Open({1280, 720}, false);
    // The first tap comes just short of two seconds and does nothing; 0.3 s later the same tap
    // ends the story.
    world->Seconds(1.8f);
    world->Tap("btnSkip");
    EXPECT_TRUE(IsStoryShown());
    world->Seconds(0.3f);
    world->Tap("btnSkip");
    world->Frames(2);
    EXPECT_FALSE(IsStoryShown());
    world->Frames(36);
    EXPECT_EQ(panel->ProgressText->text, "98%");  // it rests there while the rest comes in
    world->Seconds(1);
    EXPECT_FALSE(panel);
    EXPECT_TRUE(Data::self->uiPool);
}

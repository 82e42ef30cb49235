/*
 * Checks that feeding raises a pet's mood and that time lowers it, one point for each full twenty
 * minutes.
 */
#include "core/GameWorld.h"
#include "player/PetsManager.h"

TEST(PetsManager, MoodsFallWithTimeAndRiseWithCare) {
    GameWorld world;
    PetsManager& manager = *world.Add<PetsManager>()->Get<PetsManager>();
    manager.MaxMoodAddByClick = 10;
    manager.pets = {{.Mood = 50}, {.Mood = 0}};
    manager.FeedPet(0, 0, 8);
    manager.FeedPet(0, 0, 8);  // goes over the day's limit, and counts whole
    manager.FeedPet(0, 0, 8);
    manager.FeedPet(0, 1, 4);
    // 50 + 8 + 8 + 4: the third feeding adds nothing, and the last is not bound by that limit.
    EXPECT_EQ(manager.pets[0].Mood, 70);
    manager.SubMood();
    EXPECT_EQ(manager.pets[0].Mood, 69);
    EXPECT_EQ(manager.pets[1].Mood, 0);
    manager.lastSaveTime = Clock::UtcSeconds() - 3 * 20 * 60 - 5;
    manager.LoadPetsData();
    EXPECT_EQ(manager.pets[0].Mood, 66);
}

/*
 * Checks how amounts are written and which frame an item gets. The number cases need no world,
 * while the frames are looked up with a ScreenWorld in place.
 */
#include "ui/Items.h"

#include "ScreenWorld.h"

TEST(ItemsTest, NumbersHaveCommasAndNoTrailingZeros) {
    // 0.1f and 0.01f are stored as doubles slightly off 0.1 and 0.01, so these cases hold only if
    // Number rounds.
    const std::pair<double, const char*> cases[] = {{0, "0"},
                                                    {386, "386"},
                                                    {1000, "1,000"},
                                                    {200000, "200,000"},
                                                    {1234567, "1,234,567"},
                                                    {12.5f, "12.5"},
                                                    {0.1f, "0.1"},
                                                    {0.01f, "0.01"},
                                                    {1080.05, "1,080.05"}};
    for (const auto& [number, text] : cases) EXPECT_EQ(Items::Number(number), text);
    EXPECT_EQ(Items::Times(1500), "X1,500");
}

TEST(ItemsTest, PiecesAreFramedLikeTheirRole) {
    const ScreenWorld world;
    for (const auto& [piece, role] : {std::pair{41, 21}, {45, 25}, {48, 28}, {60, 10}, {65, 15}})
        EXPECT_EQ(Items::Frame(piece), Items::Frame(role)) << piece;
    // Without this, the loop would also pass if all pieces shared a single frame.
    EXPECT_NE(Items::Frame(41), Items::Frame(45));
}

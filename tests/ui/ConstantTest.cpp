/*
 * getItemImg takes the picture of an item's row, else the item's own; an unknown number gives Coin
 * and one error.
 */
#include "ui/Constant.h"

#include "ScreenWorld.h"

TEST(ConstantTest, AnItemShowsThePictureOfItsRowThenItsOwnThenTheFirst) {
    ScreenWorld world;
    EXPECT_EQ(Constant::getItemImg(static_cast<int>(ItemEnum::Coin)), "Coin");
    EXPECT_EQ(Constant::getItemImg(40), "Item40");
    EXPECT_TRUE(world.errors.empty());
    EXPECT_EQ(Constant::getItemImg(9999), "Coin");
    EXPECT_EQ(world.errors.size(), 1u);
}

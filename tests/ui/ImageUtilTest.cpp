/*
 * Pictures are found by exact name, by atlas and by prefix while loading is still under way;
 * capitals count, and an unknown name leaves an image's picture unchanged.
 */
#include "ui/ImageUtil.h"

#include "engine/screens/Image.h"
#include "ui/ScreenWorld.h"

TEST(ImageUtilTest, PicturesAreFoundByNameAtlasAndBeginning) {
    ScreenWorld world;
    UiMgr::self->Run(ImageUtil::LoadAllAync());
    // One frame only, so the loading coroutine isn't given time to finish.
    world.Frames();
    EXPECT_TRUE(ImageUtil::HasImage("HeadDuck")) << "while they are loaded one by one";
    EXPECT_FALSE(ImageUtil::HasImage("Duck"));
    ASSERT_TRUE(ImageUtil::GetSpritesAt("Heads"));
    EXPECT_FALSE(ImageUtil::GetSpritesAt("heads"));
    EXPECT_EQ(ImageUtil::GetSpriteWithPrefix("Head"), *ImageUtil::GetSpritesAt("Heads"));

    const Ref<Image> image = Object::Make("Picture")->Add<Image>();
    ImageUtil::SetSprite(image, "GoalTime1");
    ImageUtil::SetSprite(image, "Nobody");
    EXPECT_EQ(image->picture, "GoalTime1");
}

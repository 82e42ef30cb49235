/*
 * Follows a packet button that flies from its place when opened and ends by opening a panel, and
 * checks that hiding it on the way cancels both the flight and the panel.
 */
#include "shop/BtnYSQ.h"

#include "ads/AdWorld.h"
#include "engine/picture/Camera.h"
#include "engine/screens/Rect.h"
#include "platform/InitSet.h"
#include "shop/PanelGiftYSQ.h"
#include "ui/UiMgr.h"

TEST(BtnYSQTest, OneThatIsLeftInMidFlightStaysClosed) {
    AdWorld world(R"({"status": 1, "data": [{"pool_type": 1, "ad_detail": ["A|1|k|v|1|9|5"]}]})");
    Camera::screen = {1600, 720};
    for (const char* const part : {"Core/Sounds", "Core/Chapters"})
        Object::Copy(Resources::Template(part));
    Object::Make("Switches")->Add<InitSet>();
    Object::Copy(Resources::Template("UI/Root"));
    Object& packet = *Object::Copy(Resources::Template("UI/Parts/BtnYSQ"), UiMgr::self->uiCanvas);
    ASSERT_TRUE(packet.IsActive()) << "a video has loaded";

    const Rect& place = *packet.Get<Rect>();
    const Vector2 rest = place.AnchoredPosition();
    EXPECT_EQ(rest, Vector2(120, 0)) << "beside its neighbours, which hang at the right";
    Camera::screen = {1280, 720};
    world.Frames();
    EXPECT_EQ(place.AnchoredPosition(), Vector2()) << "they stay together in another window";
    Camera::screen = {1600, 720};
    packet.Get<BtnYSQ>()->SetOpen();
    world.Seconds(0.3f);
    EXPECT_NE(place.AnchoredPosition(), rest);
    packet.Hide();
    packet.Show();
    // The undisturbed flight below opens its panel within the same three seconds, so a closed
    // panel here means that the flight was dropped, not that it is late.
    world.Seconds(3);
    EXPECT_EQ(place.AnchoredPosition(), rest);
    EXPECT_FALSE(PanelGiftYSQ::bePanelActive());

    packet.Get<BtnYSQ>()->SetOpen();
    world.Seconds(3);
    EXPECT_TRUE(PanelGiftYSQ::bePanelActive());
    // The screen size is static and outlives this test, so the narrower one is set again at the
    // end.
    Camera::screen = {1280, 720};
}

/*
 * Draws small scenes with OpenGL and reads single pixels back, so that a picture is judged by what
 * is seen and not by inner state. The fixture holds a window, a world and a main camera; a test
 * puts glowing shapes in place, and HueAt draws the world and turns the pixel at a point of it
 * into a letter. Since each such question draws anew, a changed shape or camera shows in the next
 * answer without a step of the world. Particles and WorldDetail are tested here too, but by their
 * numbers and without a window.
 */
#include "engine/picture/Picture.h"
#include "engine/play/WorldDetail.h"

#include "TestWindow.h"
#include "TestWorld.h"
#include "engine/Layers.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Gl.h"
#include "engine/picture/Lines.h"
#include "engine/picture/Materials.h"
#include "engine/picture/Particles.h"

namespace {
// Each fills one channel only, so that HueAt can tell them apart even after blending has mixed
// some of another into them.
constexpr Colour red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1};

class PictureTest : public testing::Test {
  protected:
    PictureTest() {
        camera = world.Add<Camera>("Camera");
        camera->tag = "MainCamera";
        camera->SetPosition({0, 0, -50});
    }

    // Shines by itself, so that its colour can be told.
    Ref<Shape> AddShape(Vector3 at, Colour colour, float size = 4, Ref<Object> parent = nullptr) {
        // Add gives back the object and not the component, so the shape has to be fetched from it.
        const Ref<Object> object = world.Add<Shape>("Shape", parent);
        object->SetPosition(at);
        const Ref<Shape> shape = object->Get<Shape>();
        shape->size = Vector3::one * size;
        shape->colour = colour;
        shape->glow = 1;
        return shape;
    }

    // The point is always turned into a pixel by the main camera, also when another one has drawn
    // last. The share goes to Picture::Draw and says how far the picture is between the last two
    // steps: 0.5 is halfway, 1 is the newest state.
    Colour ColourAt(Vector3 point, float share = 1) const {
        Picture::Draw(share);
        const Vector3 seen = camera->Get<Camera>()->WorldToScreen(point);
        uint8_t pixel[4];
        glReadPixels(static_cast<int>(seen.x), static_cast<int>(seen.y), 1, 1, GL_RGBA,
                     GL_UNSIGNED_BYTE, pixel);
        return {pixel[0] / 255.f, pixel[1] / 255.f, pixel[2] / 255.f, 1};
    }
    // The strongest part of it: 'r', 'g' or 'b'; the sky's is '-'.
    char HueAt(Vector3 point, float share = 1) const {
        const Colour c = ColourAt(point, share);
        // White and the sky have much of all three channels, hence '-' for both. Glass that mixes
        // to {0.8, 0.16, 0.04} has a least part of 0.04 and goes on to be 'r'. A dark grey would
        // end as 'b', since both comparisons are strict.
        if (std::min({c.r, c.g, c.b}) > 0.3f) return '-';
        return c.r > std::max(c.g, c.b) ? 'r' : c.g > c.b ? 'g' : 'b';
    }

    // Members are made in this order and destroyed in reverse: the window is there before the
    // world and outlasts it, and the camera's Ref goes first.
    const TestWindow window;
    TestWorld world;
    Ref<Object> camera;
};
}  // namespace

// Ties what the game reckons without a window to what is drawn.
TEST_F(PictureTest, ThingsAreSeenWhereTheCameraSaysThatTheyAre) {
    const Ref<Camera> eye = camera->Get<Camera>();
    camera->SetPose({20, 30, -40}, Quaternion::Euler({35, -20, 10}));
    for (const bool isOrthographic : {false, true}) {
        eye->isOrthographic = isOrthographic;
        eye->orthographicSize = 14;
        for (const Vector2 place : {Vector2{200, 600}, Vector2{1100, 90}, Vector2{640, 360}}) {
            // The third number is the depth in front of the camera. The pixel is taken into the
            // world and back, and must return to within a twentieth of a pixel in both kinds of
            // projection.
            const Vector3 point = eye->ScreenToWorld({place.x, place.y, 60});
            const Vector3 back = eye->WorldToScreen(point);
            EXPECT_NEAR(back.x, place.x, 0.05f);
            EXPECT_NEAR(back.y, place.y, 0.05f);
            const Ray ray = eye->RayThrough(place);
            const Vector3 off = point - ray.origin;
            // Taking away the part of the offset that runs along the ray leaves its distance from
            // the ray. This holds only as long as the direction has length 1.
            EXPECT_LT((off - ray.direction * Dot(off, ray.direction)).Length(), 0.01f);
            const Ref<Shape> shape = AddShape(point, red, 0.3f);
            EXPECT_EQ(HueAt(point), 'r') << place.x << " " << place.y << " " << isOrthographic;
            // Gone before the next place is tried, so that the red found there can come only from
            // that place's own shape.
            shape->object.DestroyNow();
        }
    }
}

// A body that lost its front would show the green one inside it.
TEST_F(PictureTest, BodiesAreClosedAlsoInTheMirror) {
    AddShape({0, 0, 0}, green, 1);
    // One negative number mirrors a body and so reverses the winding of its triangles. If culling
    // took no heed of that, the front would vanish and the far inside be drawn.
    for (const Vector3 scale : {Vector3{1, 1, 1}, Vector3{-1, 1, 1}, Vector3{1, 1, -1}})
        for (const Vector3 turn :
             {Vector3{}, Vector3{90, 0, 0}, Vector3{0, 180, 0}, Vector3{50, 70, 0}})
            for (int mesh = 0; mesh < 5; ++mesh) {  // one can look through a ring
                const Ref<Shape> shape = AddShape({0, 0, 0}, red, 8);
                shape->mesh = static_cast<Shape::Mesh>(mesh);
                shape->object.SetLocalScale(scale);
                shape->object.SetEulerAngles(turn);
                EXPECT_EQ(HueAt({0, 0, 0}), 'r') << mesh << " " << scale.x << scale.z << turn.x;
                shape->object.DestroyNow();
            }
}

TEST_F(PictureTest, BallsAreRoundHoweverFarAnEyeWithoutPerspectiveStands) {
    AddShape({0, 0, 0}, red, 8)->mesh = Shape::Mesh::sphere;
    camera->Get<Camera>()->isOrthographic = true;
    camera->SetPosition({0, 0, -100});
    for (int degrees = 0; degrees < 360; degrees += 45) {
        const float angle = static_cast<float>(degrees) * DegreesToRadians;
        // The ball has a radius of 4, so 3.96 lies one hundredth inside its rim. Eight directions
        // are tried, as a flattened or coarse outline may still be right in some of them.
        EXPECT_EQ(HueAt(Vector3{std::cos(angle), std::sin(angle), 0} * 3.96f), 'r') << degrees;
    }
}

TEST_F(PictureTest, SeeThroughShapesCoverWhatIsFartherUnlessTheyAskForAnotherOrder) {
    const Colour redGlass{1, 0, 0, 0.8f}, greenGlass{0, 1, 0, 0.8f};
    // Blended from back to front, green over blue gives {0, 0.8, 0.2} and red over that {0.8,
    // 0.16, 0.04}, so the one drawn last tells its hue.
    const Ref<Shape> near = AddShape({0, 0, -10}, redGlass), far = AddShape({0, 0, 10}, greenGlass);
    AddShape({0, 0, 20}, blue, 9);
    EXPECT_EQ(HueAt({0, 0, 0}), 'r');
    // Red is now 62 from the camera and green 60, so green is drawn last. The order set below then
    // outweighs the distance and brings red back on top.
    near->object.SetPosition({0, 0, 12});
    EXPECT_EQ(HueAt({0, 0, 0}), 'g');
    near->order = 1;
    EXPECT_EQ(HueAt({0, 0, 0}), 'r');
    far->object.Hide();
    EXPECT_GT(ColourAt({0, 0, 0}).b, 0.1f);  // what is solid shines through
}

TEST_F(PictureTest, LaterCamerasDrawOverEarlierOnesAndMayHaveALayerOfTheirOwn) {
    AddShape({0, 0, 0}, red, 6);
    const Ref<Object> second = world.Add<Camera>("Back");
    second->SetPosition({0, 0, -50});
    second->Get<Camera>()->layer = "Backdrop";
    second->Get<Camera>()->depth = -1;
    const Ref<Shape> backdrop = AddShape({0, 0, -20}, blue, 14);
    EXPECT_EQ(HueAt({0, 0, 0}), 'b');  // it stands in front
    // From here only the second camera draws it. Its depth of -1 puts it first, and the main
    // camera then paints over it even though the red shape is farther away.
    backdrop->object.layer = Layers::Number("Backdrop");
    EXPECT_EQ(HueAt({0, 0, 0}), 'r');
    // Red ends at x = 3, so the main camera has nothing here and must leave what the earlier
    // camera drew.
    EXPECT_EQ(HueAt({5, 0, 0}), 'b');
    second->Get<Camera>()->depth = 1;
    EXPECT_EQ(HueAt({0, 0, 0}), 'b');
}

TEST_F(PictureTest, NothingIsSeenTwiceThroughTwoCameras) {
    AddShape({0, 0, 0}, red, 6);
    const Ref<Object> second = world.Add<Camera>("Entrance");
    second->SetPosition({15, 0, -50});
    second->Get<Camera>()->depth = -1;
    EXPECT_EQ(HueAt({0, 0, 0}), 'r');
    // The later camera has no layer of its own and replaces the whole picture. It looks from x =
    // 15, where the red shape is off to the side, so sky fills the pixel that showed red before.
    second->Get<Camera>()->depth = 1;
    EXPECT_EQ(HueAt({0, 0, 0}), '-');
}

TEST_F(PictureTest, MaterialsColourAllThatWearThem) {
    const Ref<Object> figure = world.Add<Materials>("Figure");
    const Ref<Materials> materials = figure->Get<Materials>();
    materials->materials.resize(2);
    const Ref<Object> arm = Object::Make("Arm", figure);
    // The shape hangs below the arm and not directly below the figure, so a colour has to reach it
    // through the tree.
    AddShape({0, 0, 0}, {1, 1, 1, 1}, 4, arm);
    EXPECT_EQ(HueAt({0, 0, 0}), '-');
    materials->SetColour(1, "_TintColor", red);
    EXPECT_EQ(HueAt({0, 0, 0}), 'r');
    materials->SetColour(1, "_TintColor", {1, 1, 1, 1});
    EXPECT_EQ(HueAt({0, 0, 0}), '-');

    Material shared;
    const Ref<Shape> left = AddShape({-8, 0, 0}, {1, 1, 1, 1}),
                     right = AddShape({8, 0, 0}, {1, 1, 1, 1});
    left->material = right->material = shared;
    // Changed only after both shapes were given the material: they must refer to it, for a copy
    // would have stayed as it was.
    shared.colour = green;
    EXPECT_EQ(HueAt({-8, 0, 0}), 'g');
    EXPECT_EQ(HueAt({8, 0, 0}), 'g');

    Material otherSkin;
    otherSkin.colour = blue;
    const Ref<Shape> sleeve = arm->GetInChildren<Shape>();
    // The number is a place in the skins of the figure above it. Exchanging the entry there
    // recolours the sleeve without touching the shape.
    sleeve->skin = 0;
    materials->skins = {shared};
    EXPECT_EQ(HueAt({0, 0, 0}), 'g');
    materials->skins = {otherSkin};
    EXPECT_EQ(HueAt({0, 0, 0}), 'b');
}

TEST_F(PictureTest, BetweenTwoStepsThingsAreOnTheirWay) {
    const Ref<Shape> shape = AddShape({-6, 0, 0}, red, 2);
    Object& object = shape->object;
    // Lets the starting place settle, so that the coming step has -6 as its beginning. Half of the
    // way from -6 to 6 is then 0, where the shape of size 2 is looked for.
    world.Frames(2);
    object.SetPosition({6, 0, 0});
    world.Frames();
    EXPECT_EQ(HueAt({0, 0, 0}, 0.5f), 'r');
    EXPECT_EQ(HueAt({6, 0, 0}, 1), 'r');
    world.Frames();
    EXPECT_EQ(HueAt({6, 0, 0}, 0.5f), 'r');  // it has arrived

    // After these changes no way between the old and the new state may be shown: at half a step
    // the shape must already stand at its new place.
    const auto isThereAtOnce = [&](const char* how) {
        world.Frames();
        EXPECT_EQ(HueAt(object.Position(), 0.5f), 'r') << how;
    };
    object.Hide();
    object.SetPosition({-6, 0, 0});
    object.Show();
    isThereAtOnce("shown elsewhere");
    object.SetParent(world.Add<>("Parent"), false);
    object.SetPosition({6, 0, 0});
    isThereAtOnce("with a new parent");
    object.SetPosition({-20, 0, 30});
    isThereAtOnce("put far off");
    object.SetPosition({-5, 0, 30});
    object.SetLocalScale({1, 1, -1});
    isThereAtOnce("turned over");
}

TEST_F(PictureTest, AThousandShapesTakeTwelveCalls) {
    for (int i = 0; i < 1000; ++i) {
        const Vector3 at{static_cast<float>(i % 40 - 20), static_cast<float>(i / 40 - 12), 0};
        // Every seventh is see-through. Four of five are small; of the others those divisible by
        // 15 get size 12 and the rest size 3, so 5 gives 3 and 30 gives 12.
        const Ref<Shape> shape = AddShape(at, {1, 1, 1, i % 7 ? 1 : 0.5f},
                                          i % 5   ? 0.8f
                                          : i % 3 ? 3.f
                                                  : 12.f);
        shape->mesh = static_cast<Shape::Mesh>(i % 6);
        shape->pattern = static_cast<Shape::Pattern>(i % 11 ? 0 : i % 7);
    }
    Picture::Draw();
    EXPECT_GT(Picture::DrawCalls(), 6);
    // Six meshes, each solid or see-through, make twelve mixes. Sizes and patterns vary as well
    // but leave no room for calls of their own.
    EXPECT_LE(Picture::DrawCalls(), 12);
}

// Without a window, since the end of an effect gives its object back.
TEST(ParticlesTest, LiveTheirTimeAndBeginAnewWhenShown) {
    TestWorld world;
    const Ref<Object> effect = world.Add<Particles>("Effect"),
                      child = world.Add<Particles>("Smoke", effect);
    const auto set = [](const Ref<Particles>& particles, float life) {
        particles->burst = 5;
        particles->duration = 0.1f;
        particles->life = {life, life};
        return particles;
    };
    // The child outlives its parent, which tells IsAlive, for one effect, from IsAnyAlive, which
    // counts those below it too. At 0.26 seconds both live; at 0.36 only the child does, until
    // 0.6.
    const Ref<Particles> first = set(effect->Get<Particles>(), 0.3f);
    const Ref<Particles> second = set(child->Get<Particles>(), 0.6f);
    for (int round = 0; round < 2; ++round) {
        EXPECT_TRUE(first->IsAlive());
        world.Seconds(0.26f);
        EXPECT_TRUE(first->IsAlive());
        world.Seconds(0.1f);
        EXPECT_FALSE(first->IsAlive());
        EXPECT_TRUE(first->IsAnyAlive());
        Clock::timeScale = 0;
        world.Seconds(1);
        EXPECT_TRUE(second->IsAlive()) << "the game is paused";
        // Ages the effect by hand while the clock stands still, and its child with it: 0.36 and
        // 0.4 make 0.76, past the child's 0.6.
        first->Advance(0.4f);
        EXPECT_FALSE(first->IsAnyAlive());
        // The scale is shared by all that use the clock, so it has to run again before the second
        // round, which expects the same times once the effect is shown anew.
        Clock::timeScale = 1;
        effect->Hide();
        effect->Show();
    }
    first->rate = 1e30f;  // a slip in a file must not stop the game
    // Neither this nor a tenth of a second at that rate can be made one by one, and the latter
    // does not even fit into an int.
    first->burst = std::numeric_limits<int>::max();
    world.Seconds(0.1f);
    EXPECT_TRUE(first->IsAlive());
}

TEST_F(PictureTest, LinesAreSeenForTheirTime) {
    Lines::Draw({-10, 0, 0}, {10, 0, 0}, green, 1);
    // Without a time it is seen in the picture asked for next, and is gone half a second later,
    // when the green one still has half of its second left.
    Lines::Draw({-10, 5, 0}, {10, 5, 0}, red);
    EXPECT_EQ(HueAt({0, 0, 0}), 'g');
    EXPECT_EQ(HueAt({0, 5, 0}), 'r');
    world.Seconds(0.5f);
    EXPECT_EQ(HueAt({0, 0, 0}), 'g');
    EXPECT_EQ(HueAt({0, 5, 0}), '-');
    world.Seconds(0.7f);
    EXPECT_EQ(HueAt({0, 0, 0}), '-');
}

TEST(WorldDetail, GivesWayToTheGamesStepsAndComesBack) {
    // One object goes through the whole test, so each check starts from the detail that the one
    // before it left.
    WorldDetail detail;
    const auto after = [&detail](double seconds, int pictures) {
        float share = 0;
        for (int i = 0; i < pictures; ++i) share = detail.After(seconds);
        return share;
    };
    EXPECT_EQ(after(0.2, 2), 1) << "one slow picture, as when a scene loads, changes nothing";
    const float coarse = after(0.2, 100);
    EXPECT_LT(coarse, 0.5f);
    // Pictures of 0.06 seconds lie between the two limits: they neither lower the share nor raise
    // it, however many there are. This gap keeps the detail from swinging to and fro.
    EXPECT_EQ(after(0.06, 1000), coarse) << "neither too long nor easily";
    EXPECT_EQ(after(0.02, 2000), 1);
}

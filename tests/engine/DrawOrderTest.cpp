/*
 * Draws small scenes of panels and figures into a test window and reads back single pixels to tell
 * what lies in front and what is cut, shrunk or faded. The fixture sets up a camera and a canvas
 * that draws through it; a test hangs panels and figures below that canvas, runs a frame so that
 * they take effect, draws, and asks for the colour at a place. A change made later needs another
 * draw before its pixels can be read. The last two tests turn to the sheet that holds painted
 * figures and how its room is shared out.
 */
#include <GLES3/gl3.h>

#include "TestWindow.h"
#include "TestWorld.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Shape.h"
#include "engine/screens/Button.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/Group.h"
#include "engine/screens/Image.h"
#include "engine/screens/Portraits.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Screens.h"

namespace {
class DrawOrderTest : public testing::Test {
  protected:
    DrawOrderTest() {
        // Panels and figures are placed at z 0, so the camera has to stand back from them.
        eye->object.SetPosition({0, 0, -100});
        canvas->Get<Canvas>()->camera = eye;
    }

    Ref<Object> AddPanel(const std::string& name, Vector2 at, Colour colour, Ref<Object> parent) {
        const Ref<Object> panel = world.Add<Rect, Image>(name, parent);
        panel->Get<Rect>()->size = {100, 100};
        panel->SetLocalPosition({at.x, at.y, 0});
        panel->Get<Image>()->colour = colour;
        return panel;
    }
    // The figure is 60 wide, so it reaches 30 to either side of its place: at x 200 it ends at
    // 230.
    Ref<Object> AddFigure(Vector2 at, Ref<Object> parent) {
        const Ref<Object> figure = world.Add<Shape>("Car", parent);
        figure->SetLocalPosition({at.x, at.y, 0});
        figure->Get<Shape>()->size = {60, 60, 60};
        figure->Get<Shape>()->colour = green;
        figure->Get<Shape>()->glow = 1;
        return figure;
    }
    // In design units from the middle.
    std::string ColourAt(Vector2 place) {
        // Design units count from the middle and pixels from a corner. With 2 units to a pixel and
        // a screen 800 wide, x -40 would be read at pixel -20 + 400 = 380.
        const Vector2 pixel = place * (1 / Canvas::UnitsPerPixel()) + Camera::screen * 0.5f;
        uint8_t seen[4];
        glReadPixels(static_cast<int>(pixel.x), static_cast<int>(pixel.y), 1, 1, GL_RGBA,
                     GL_UNSIGNED_BYTE, seen);
        // A channel counts above 120 of 255, so a somewhat dimmed colour still has its name and a
        // dark place gives an empty text. Red and green end in a space and blue does not, which
        // the expected texts must copy.
        const bool isRed = seen[0] > 120, isGreen = seen[1] > 120, isBlue = seen[2] > 120;
        return std::string(isRed ? "red " : "") + (isGreen ? "green " : "") +
               (isBlue ? "blue" : "");
    }

    // Must stay above eye and canvas: members are initialised in the order of their declaration,
    // and those two are made from this world.
    TestWorld world;
    TestWindow window;
    Ref<Camera> eye = world.Add<Camera>("UICamera")->Get<Camera>();
    Ref<Object> canvas = world.Add<Canvas, Rect>("Canvas");
    static constexpr Colour red{1, 0, 0}, green{0, 1, 0}, blue{0, 0, 1};
};
}  // namespace

TEST_F(DrawOrderTest, FiguresStandBetweenTheCanvasesOfAScreen) {
    AddPanel("Card", {}, red, canvas);
    AddFigure({}, canvas);
    // The card covers x -50 to 50, the figure -30 to 30 and this button 0 to 100. So all three
    // meet at 10, while -40 shows the card alone.
    const Ref<Object> front = AddPanel("Button", {50, 0}, blue, canvas);
    world.Frames();
    Picture::Draw();
    EXPECT_EQ(ColourAt({-40, 0}), "red ");
    EXPECT_EQ(ColourAt({10, 0}), "green ");  // in front of all panels of its canvas
    // With a canvas of its own and a higher order the button comes in front of the figure. At -10,
    // where the button does not reach, the figure stays in sight.
    front->Add<Canvas>()->order = 1;
    Picture::Draw();
    EXPECT_EQ(ColourAt({-10, 0}), "green ");
    EXPECT_EQ(ColourAt({10, 0}), "blue");
}

TEST_F(DrawOrderTest, FiguresShrinkWithTheButtonThatTheyStandOn) {
    const Ref<Object> button = AddPanel("Button", {}, red, canvas);
    // The place is relative to the button, far outside its panel, so only the figure can colour
    // the pixels read here.
    AddFigure({200, 0}, button);
    world.Frames();
    Picture::Draw();
    EXPECT_EQ(ColourAt({226, 0}), "green ");
    // The pressed button shrinks about its middle and takes the figure along: its right edge moves
    // from 230 to somewhere between 216 and 226.
    button->Add<Button>()->OnPointerDown({});
    Picture::Draw();
    EXPECT_EQ(ColourAt({226, 0}), "");
    EXPECT_EQ(ColourAt({216, 0}), "green ");
}

TEST_F(DrawOrderTest, FiguresFadeAndAreCutWithTheirPanels) {
    const Ref<Object> list = AddPanel("List", {}, red, canvas);
    // The list ends at x 50 and its figure spans 20 to 80, so the cut runs through the figure: 40
    // is seen and 60 is not.
    list->Add<Clip>();
    AddFigure({50, 0}, list);
    // This one hangs beside the list, not below it, and shows that neither the clip nor the group
    // reaches beyond their own children.
    AddFigure({-200, 0}, canvas);
    world.Frames();
    Picture::Draw();
    EXPECT_EQ(ColourAt({40, 0}), "green ");
    EXPECT_EQ(ColourAt({60, 0}), "");
    EXPECT_EQ(ColourAt({-200, 0}), "green ");
    list->Add<Group>()->alpha = 0;
    Picture::Draw();
    EXPECT_EQ(ColourAt({40, 0}), "");
    EXPECT_EQ(ColourAt({-200, 0}), "green ");
}

// Such as the price that lies over the car on a card of a list.
TEST_F(DrawOrderTest, CanvasesWithinAPanelAreCutShrunkAndTouchedWithIt) {
    const Ref<Object> list = AddPanel("List", {}, red, canvas);
    list->Add<Clip>();
    const Ref<Object> card = AddPanel("Card", {}, red, list);
    // The price spans x 10 to 110 and has its own canvas, yet the clip of the list two levels up
    // must still cut it at 50.
    AddPanel("Price", {60, 0}, blue, card)->Add<Canvas>()->order = 1;
    world.Frames();
    Picture::Draw();
    EXPECT_EQ(ColourAt({20, 0}), "blue");
    EXPECT_EQ(ColourAt({60, 0}), "");
    // Screens takes pixels, so this repeats the conversion of ColourAt. The place lies on the
    // price but beyond the cut, and a finger there must meet nothing.
    const Vector2 outside = Vector2{60, 0} * (1 / Canvas::UnitsPerPixel()) + Camera::screen * 0.5f;
    EXPECT_FALSE(Screens::ObjectAt(outside));
    // One unit below the upper edge of the price. When the card is pressed the price shrinks away
    // from here, and the list behind, which does not shrink, shows its red.
    EXPECT_EQ(ColourAt({20, 49}), "blue");
    card->Add<Button>()->OnPointerDown({});
    Picture::Draw();
    EXPECT_EQ(ColourAt({20, 49}), "red ");
}

TEST_F(DrawOrderTest, GroupsFadeClipsCutAndBarsFill) {
    const Ref<Object> window = AddPanel("Window", {}, red, canvas);
    window->Add<Clip>();
    AddPanel("Row", {60, 0}, blue, window);
    const Ref<Image> bar = AddPanel("Bar", {-200, 0}, green, canvas)->Get<Image>();
    // The bar spans x -250 to -150. Three tenths of 100 fill it from the left up to -220, so -230
    // is green and -200 is empty.
    bar->fillAmount = 0.3f;
    world.Frames();
    Picture::Draw();
    EXPECT_EQ(ColourAt({40, 0}), "blue");
    EXPECT_EQ(ColourAt({60, 0}), "");
    EXPECT_EQ(ColourAt({-230, 0}), "green ");
    EXPECT_EQ(ColourAt({-200, 0}), "");
    // The row at x 60 now appears at -60 and is cut at -50, so its blue has to show at -40.
    window->SetLocalEulerAngles({0, 180, 0});  // seen from behind, mirrored
    Picture::Draw();
    EXPECT_EQ(ColourAt({-40, 0}), "blue");
    window->Add<Group>()->alpha = 0;
    Picture::Draw();
    EXPECT_EQ(ColourAt({0, 0}), "");
}

TEST_F(DrawOrderTest, PicturesEndAtTheirEdgesAndEmptyOnesAreNotSeen) {
    const Ref<Image> bar = AddPanel("Bar", {}, green, canvas)->Get<Image>();
    world.Frames();
    Picture::Draw();
    // The edge lies at 50. Reading 0.6 to either side of it catches a picture that is drawn about
    // a unit too wide or too narrow.
    EXPECT_EQ(ColourAt({49.4f, 0}), "green ");
    EXPECT_EQ(ColourAt({50.6f, 0}), "");
    bar->fillAmount = 0;
    for (const FillWay way : {FillWay::Right, FillWay::Up, FillWay::Around}) {
        bar->fillWay = way;
        Picture::Draw();
        // The places lie just inside the left and the lower edge and above the middle, where a
        // sliver could remain although nothing is filled.
        for (const Vector2 place : {Vector2{-49.9f, 0}, Vector2{0, -49.9f}, Vector2{0, 20}})
            EXPECT_EQ(ColourAt(place), "") << static_cast<int>(way) << " " << place.x;
    }
}

TEST_F(DrawOrderTest, AClosedScreenFadesWhereItStoodAndCatchesNoFinger) {
    const Ref<Object> window = AddPanel("Window", {}, red, canvas);
    window->Add<Canvas>()->order = 1;
    AddFigure({60, 0}, window);
    const Ref<Object> front = AddPanel("Front", {-60, 0}, blue, canvas);
    front->Add<Canvas>()->order = 2;
    world.Frames();
    Picture::Draw();
    window->Hide();
    world.Frames();
    // One frame after hiding, the window is still drawn with its figure, and in its old order: at
    // -40 it overlaps Front and stays behind it.
    Picture::Draw();
    EXPECT_EQ(ColourAt({0, 0}), "red ");
    EXPECT_EQ(ColourAt({60, 0}), "green ");
    EXPECT_EQ(ColourAt({-40, 0}), "blue");
    // The middle still shows red, but a touch there finds nothing: a hidden screen gives up its
    // touches before its picture is gone.
    EXPECT_FALSE(Screens::ObjectAt(Camera::screen * 0.5f));
    // Six more frames are enough for the fade to end, for the panel and its figure alike.
    world.Frames(6);
    Picture::Draw();
    EXPECT_EQ(ColourAt({0, 0}) + ColourAt({60, 0}), "");
}

// The sheet that holds them has room for nine of this size.
TEST_F(DrawOrderTest, HoweverManyFiguresWereSeenTheNextOneIsSeenToo) {
    constexpr float size = 520;
    const Ref<Object> picture = AddPanel("Picture", {}, {}, canvas);
    picture->Get<Rect>()->size = {size, size};
    const auto isSeen = [&](const char* name) {
        picture->Get<Image>()->picture = name;
        Picture::Draw();
        return ColourAt({0, 0}) != "";
    };
    EXPECT_TRUE(isSeen("Item1"));
    // Item1 and these eight take up the nine places, so Item2 arrives at a full sheet and must be
    // seen all the same.
    for (const char* const number : {"40", "41", "42", "43", "44", "45", "46", "47"}) {
        const PictureBook::Look look = PictureBook::Find(std::string("Item") + number);
        Portraits::Collect([&] { Portraits::Find(*look.figure, size); });
    }
    EXPECT_TRUE(isSeen("Item2"));
}

TEST_F(DrawOrderTest, AFigureThatStaysInSightIsNotPaintedAnewForNewcomers) {
    constexpr float size = 520;
    const auto find = [](const char* number) {
        return Portraits::Find(*PictureBook::Find(std::string("Item") + number).figure, size);
    };
    // Number 40 gets its place before number 1, and comes back as the last newcomer after nine
    // others.
    Portraits::Collect([&] { find("40"); });
    Area first;
    Portraits::Collect([&] { first = find("1").sheet; });
    // After 47 the sheet holds nine figures, so 2, 3 and the returning 40 need places that are
    // taken. None of them may be that of number 1, which is asked for in each pass.
    for (const char* const number : {"41", "42", "43", "44", "45", "46", "47", "2", "3", "40"})
        Portraits::Collect([&] {
            // Number 1 is asked for before the newcomer in the same pass, so it counts as in sight
            // when room is sought. The same corner on the sheet means that it kept its place.
            EXPECT_EQ(find("1").sheet.low, first.low) << "as " << number << " came";
            find(number);
        });
}

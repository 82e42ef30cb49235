/*
 * Plays fingers, keys and the wheel into a world without a window and checks which objects on a
 * canvas answer. Input is fed first and reaches the handlers when the world's frames run, so each
 * test feeds, steps and then looks. Small handlers write what reaches them into one shared list,
 * whose order is compared as a whole. Other tests ask directly for the object at a place, for a
 * button's place, or for the layout of texts and lists. Sizes and places are in design units
 * unless pixels are named, and zero is the middle.
 */
#include "TestWorld.h"
#include "engine/Input.h"
#include "engine/picture/Camera.h"
#include "engine/screens/Button.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/Group.h"
#include "engine/screens/Image.h"
#include "engine/screens/Pointer.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Screens.h"
#include "engine/screens/ScrollList.h"
#include "engine/screens/Text.h"
#include "engine/screens/TextField.h"

namespace {
// Global because the world makes the handlers, which know nothing of the test. The fixture empties
// it before each test.
std::vector<std::string> events;

class Tapped : public PointerHandler {
  public:
    void OnPointerDown(const Pointer&) override { Note("down"); }
    void OnPointerUp(const Pointer&) override { Note("up"); }
    void OnPointerClick(const Pointer&) override { Note("click"); }

  private:
    void Note(const std::string& event) { events.push_back(object.name + " " + event); }
};
class Dragged : public PointerHandler {
  public:
    void OnBeginDrag(const Pointer&) override { events.push_back(object.name + " begins"); }
    void OnDrag(const Pointer& pointer) override {
        // Rounded to whole pixels, so that small errors of floating point do not change the text.
        events.push_back(object.name + " drags " + std::to_string(std::lround(pointer.moved.x)));
    }
    void OnEndDrag(const Pointer&) override { events.push_back(object.name + " ends"); }
};
class Hovered : public PointerHandler {
  public:
    void OnPointerEnter(const Pointer&) override { events.push_back(object.name + " enter"); }
    void OnPointerExit(const Pointer&) override { events.push_back(object.name + " exit"); }
};
BIND(Tapped, PointerHandler) {}
BIND(Dragged, PointerHandler) {}
BIND(Hovered, PointerHandler) {}

class ScreensTest : public testing::Test {
  protected:
    ScreensTest() { events.clear(); }

    Ref<Object> AddRect(const std::string& name, Vector2 size, Vector2 at = {},
                        Ref<Object> parent = nullptr) {
        // The image gives the rectangle something to touch. Without a parent given it goes on the
        // canvas, and later children lie over earlier ones.
        const Ref<Object> object = world.Add<Rect, Image>(name, parent ? parent : canvas);
        object->Get<Rect>()->size = size;
        object->SetLocalPosition({at.x, at.y, 0});
        return object;
    }
    // Design units from the middle of the screen.
    void Finger(int id, Vector2 place, bool isDown) {
        // Divides by the units per pixel and moves zero from the middle to the corner. With 0.75
        // units per pixel on 1280 by 720, {0, 120} becomes 160 pixels above the middle, that is
        // {640, 520}.
        Input::FeedFinger(id, place * (1 / Canvas::UnitsPerPixel()) + Camera::screen * 0.5f,
                          isDown);
    }
    void Tap(Vector2 place) {
        Finger(0, place, true);
        world.Frames(2);
        Finger(0, place, false);
        world.Frames(2);
    }
    using Events = std::vector<std::string>;

    TestWorld world;
    // Made from the world and therefore declared after it.
    Ref<Object> canvas = world.Add<Canvas, Rect>("Canvas");
};
}  // namespace

TEST_F(ScreensTest, AClickPassesTheLabelAndReachesTheTopmostButton) {
    const Ref<Object> below = AddRect("Below", {300, 300});
    const Ref<Object> button = AddRect("Button", {200, 100});
    // Has no handler, so what hits it goes up to the button, its parent, and not to what lies
    // behind.
    AddRect("Label", {50, 50}, {}, button);
    below->Add<Tapped>();
    button->Add<Tapped>();
    Tap({0, 0});
    // The button reaches only 50 up from the middle, the one below 150, so this tap misses the
    // first and hits the second.
    Tap({0, 120});
    EXPECT_EQ(events, (Events{"Button down", "Button up", "Button click", "Below down", "Below up",
                              "Below click"}));
}

TEST_F(ScreensTest, WhatCanNotBeSeenOrTouchedLetsTheFingerThrough) {
    const Ref<Object> below = AddRect("Below", {300, 300});
    below->Add<Tapped>();
    const Ref<Object> cover = AddRect("Cover", {300, 300});
    // Asks for the object itself, not for its handler, so the cover blocks although it has none.
    // Each reason for letting the finger through is undone before the next is tried, so that only
    // one works at a time.
    const auto isReached = [&] { return Screens::ObjectAt(Camera::screen * 0.5f) == below; };
    EXPECT_FALSE(isReached());
    cover->Get<Image>()->isTouchable = false;
    EXPECT_TRUE(isReached());
    cover->Get<Image>()->isTouchable = true;
    cover->Hide();
    EXPECT_TRUE(isReached());
    cover->Show();
    cover->Add<Group>()->isTouchable = false;
    EXPECT_TRUE(isReached());
    cover->Get<Group>()->isTouchable = true;
    cover->SetLocalPosition({3000, 0, 0});
    EXPECT_TRUE(isReached());
}

TEST_F(ScreensTest, CanvasesCatchFingersInTheirOrder) {
    const Ref<Object> back = AddRect("Back", {200, 200});
    const Ref<Object> front = AddRect("Front", {200, 200});
    back->Add<Canvas>()->order = 4;
    front->Add<Canvas>()->order = 2;
    // The higher order wins against the place in the tree, where the front one comes later. At
    // equal orders the later one is on top.
    EXPECT_EQ(Screens::ObjectAt(Camera::screen * 0.5f), back);
    back->Get<Canvas>()->order = 2;  // now the tree decides
    EXPECT_EQ(Screens::ObjectAt(Camera::screen * 0.5f), front);
}

TEST_F(ScreensTest, ADragBeginsAfterTenPixelsAndTakesTheClick) {
    const Ref<Object> list = AddRect("List", {400, 400});
    const Ref<Object> row = AddRect("Row", {300, 100}, {}, list);
    list->Add<Dragged>();
    row->Add<Tapped>();
    const auto slide = [&](float pixels) {
        const Vector2 middle = Camera::screen * 0.5f;
        Input::FeedFinger(0, middle, true);
        world.Frames();
        // Two moves within one frame reach the handler as a single drag over the whole way,
        // including the pixels that had to pass before it began: hence one "drags 30".
        Input::FeedFinger(0, middle + Vector2{pixels / 2, 0}, true);
        Input::FeedFinger(0, middle + Vector2{pixels, 0}, true);
        world.Frames(2);
        Input::FeedFinger(0, middle + Vector2{pixels, 0}, false);
        world.Frames(2);
    };
    slide(9);
    EXPECT_EQ(events, (Events{"Row down", "Row up", "Row click"}));
    events.clear();
    slide(30);
    // The row takes the press, but the drag passes over it to the list, as its handler does not
    // deal with drags. The row still gets its "up", only no click.
    EXPECT_EQ(events, (Events{"Row down", "List begins", "List drags 30", "Row up", "List ends"}));
}

TEST_F(ScreensTest, FingersAreIndependentAndATapBetweenTwoFramesCounts) {
    AddRect("Left", {100, 100}, {-200, 0})->Add<Tapped>();
    AddRect("Right", {100, 100}, {200, 0})->Add<Tapped>();
    Finger(1, {-200, 0}, true);
    world.Frames();
    Finger(2, {200, 0}, true);
    // Down and up come before the same frame. Both must be kept in order, since looking only at
    // the last state of the finger would lose the tap.
    Finger(2, {200, 0}, false);
    world.Frames();
    // The object that was pressed is told of the end wherever the finger is, but a click needs the
    // finger to be still over it.
    Finger(1, {0, 0}, false);  // let go elsewhere
    world.Frames();
    EXPECT_EQ(events, (Events{"Left down", "Right down", "Right up", "Right click", "Left up"}));
}

TEST_F(ScreensTest, TheMouseEntersAndLeavesButPartsOfAButtonAreOne) {
    const Ref<Object> button = AddRect("Button", {200, 100});
    AddRect("Icon", {50, 50}, {}, button);
    button->Add<Hovered>();
    for (const Vector2 place : {Vector2{0, 0}, Vector2{80, 0}, Vector2{300, 0}}) {
        // A finger that is not down stands for the hovering mouse. It goes from the icon to the
        // bare button, which must cause neither an exit nor a second enter, and then outside.
        Finger(0, place, false);
        world.Frames();
    }
    EXPECT_EQ(events, (Events{"Button enter", "Button exit"}));
}

TEST_F(ScreensTest, CornersStayInTheirCornersAtEveryShapeOfTheWindow) {
    canvas->Get<Rect>()->stretch = {1, 1};
    const Ref<Object> button = AddRect("Button", {100, 50}, {-70, 40});
    // Ties the button to the lower right corner, from which it lies 70 to the left and 40 up. On
    // 1280 by 720 this is 1280 - 93.3 and 53.3 pixels.
    button->Get<Rect>()->anchor = {1, 0};
    button->Add<Tapped>();
    struct Case {
        Vector2 screen, button;  // pixels
    };
    for (const Case& each :
         {Case{{1280, 720}, {1280 - 70 / 0.75f, 40 / 0.75f}},
          Case{{1600, 720}, {1600 - 70 / 0.75f, 40 / 0.75f}}, Case{{960, 720}, {960 - 70, 40}}}) {
        Camera::screen = each.screen;
        // The layout follows a new window size only when a frame has run.
        world.Frames();
        const std::optional<Vector2> found = Screens::FindButton("Canvas/Button");
        ASSERT_TRUE(found);
        EXPECT_NEAR(found->x, each.button.x, 0.1f);
        EXPECT_NEAR(found->y, each.button.y, 0.1f);
    }
    // The size is static and would otherwise stay for the tests that follow.
    Camera::screen = {1280, 720};
}

TEST_F(ScreensTest, ButtonsAreFoundOnlyWhereATapReachesThem) {
    AddRect("Button", {200, 100})->Add<Tapped>();
    const Ref<Object> cover = AddRect("Cover", {150, 200}, {30, 0});
    const std::optional<Vector2> open = Screens::FindButton("Button");
    ASSERT_TRUE(open);
    // The button spans -100 to 100 and the cover -45 to 105, so only the strip left of -45 is
    // free. That edge is 60 pixels left of the middle, at 580.
    EXPECT_LT(open->x, 1280 / 2 - 45 / 0.75f);
    // Now it spans -120 to 180 and hides the whole button, so there is no place to tap.
    cover->Get<Rect>()->size = {300, 300};
    EXPECT_FALSE(Screens::FindButton("Button"));
}

TEST_F(ScreensTest, TextsBreakShrinkAndCountWithoutTheirMarks) {
    const Ref<Object> label = world.Add<Rect, Text>("Label", canvas);
    const Ref<Text> text = label->Get<Text>();
    label->Get<Rect>()->size = {100, 60};
    text->size = 20;
    text->lineSpacing = 1;
    text->text = "五个字一行，再来";  // the comma may not begin a line
    // Five letters of 20 fit into 100, but the comma would then come first in the second line. So
    // the fifth letter goes down with it, which leaves two lines of four letters: 80 wide and 40
    // high.
    EXPECT_EQ(text->WrittenSize(), (Vector2{80, 40}));
    text->text = "还差<size=40>3</size>枚";
    EXPECT_EQ(text->CharacterCount(), 4);
    // The highest letter sets the height of its line.
    EXPECT_EQ(text->WrittenSize().y, 40);
    text->text = "一二三四五六七八九十一二三四五六七八九十一二三四五";
    // 25 letters make five lines of 20, which is 100 and more than the 60 there are, until
    // shrinking is allowed.
    EXPECT_GT(text->WrittenSize().y, 60);
    text->shrinks = true;
    EXPECT_LE(text->WrittenSize().y, 60);
}

TEST_F(ScreensTest, AButtonShrinksAtOnceAndCallsWhatItsDataNames) {
    const Ref<Object> called = AddRect("Called", {10, 10}, {300, 0});
    const Ref<Object> object = AddRect("Button", {200, 100});
    const Ref<Button> button = object->Add<Button>();
    // The target's method is given by name, as in loaded data, and is called on a click.
    button->click.Add({called->Add<TextField>(), "Clear", ""});
    called->Get<TextField>()->value = "旧";
    Finger(0, {0, 0}, true);
    world.Frames();
    EXPECT_LT(button->Shrinking(), 1);
    Finger(0, {0, 0}, false);
    // Leaves time to grow back to full size, which must be reached exactly and not just nearly.
    world.Frames(10);
    EXPECT_EQ(button->Shrinking(), 1);
    EXPECT_EQ(called->Get<TextField>()->value, "");
}

TEST_F(ScreensTest, ATextFieldTakesKeysFromATapToReturn) {
    const Ref<TextField> field = AddRect("Field", {200, 40})->Add<TextField>();
    field->mostLetters = 4;
    const auto type = [&](const std::string& text) {
        Input::FeedText(text);
        world.Frames(2);
    };
    // Nothing has been tapped yet, so this letter must go nowhere.
    type("早");
    Tap({0, 0});
    type("礼物码123");
    // Letters are counted and not bytes: the first three take three bytes each in UTF-8, yet a
    // fourth one still fits.
    EXPECT_EQ(field->value, "礼物码1");
    Input::FeedKey("Backspace", true);
    Input::FeedKey("Backspace", false);
    world.Frames(2);
    // Ends the typing, so the last letter is not taken although there would be room for it.
    Input::FeedKey("Return", true);
    world.Frames(2);
    type("晚");
    EXPECT_EQ(field->value, "礼物码");
}

TEST_F(ScreensTest, AListLaysItsChildrenOutAndFollowsFingersAndTheWheel) {
    const Ref<Object> object = AddRect("List", {220, 200});
    const Ref<ScrollList> list = object->Add<ScrollList>();
    list->abreast = 2;
    list->gap = {20, 10};
    std::vector<Ref<Object>> rows;
    for (int i = 0; i < 9; ++i) rows.push_back(AddRect("Row", {100, 50}, {}, object));
    rows[2]->Hide();
    rows[0]->Add<Tapped>();
    world.Frames();
    // Two rows and the gap fill the width of 220, so the first is centred at -110 + 50 and, from
    // the top, at 100 - 25. The next line is a row and a gap lower, at 75 - 60 = 15.
    EXPECT_EQ(rows[0]->LocalPosition(), (Vector3{-60, 75, 0}));
    EXPECT_EQ(rows[3]->LocalPosition(), (Vector3{-60, 15, 0})) << "the hidden one takes no room";
    // Eight visible rows make four lines with three gaps, 230 in all. The 200 of the list are seen
    // at once, so 30 remain to scroll.
    EXPECT_EQ(list->End(), 4 * 50 + 3 * 10 - 200);

    // It follows the finger, gives way at its end, and comes back.
    Finger(0, {-60, 75}, true);
    world.Frames();
    Finger(0, {-60, 95}, true);
    world.Frames();
    EXPECT_NEAR(list->place, 20, 0.1f);
    Finger(0, {-60, 175}, true);
    world.Frames();
    // The finger has gone 100 in all, far past the end at 30. While it holds on, the list may
    // overshoot; once let go it must come to rest exactly at the end.
    EXPECT_GT(list->place, list->End());
    Finger(0, {-60, 175}, false);
    world.Seconds(2);
    EXPECT_EQ(list->place, list->End());
    EXPECT_EQ(events, (Events{"Row down", "Row up"})) << "a drag is no click";

    // Puts the mouse over the list, since the wheel works on what is under it. Turning it by 1
    // leads back to the beginning.
    Finger(0, {0, 0}, false);
    world.Frames();
    Input::FeedWheel(1);
    world.Seconds(1);
    EXPECT_NEAR(list->place, 0, 0.5f);
    Finger(0, {300, 0}, false);
    world.Frames();
    Input::FeedWheel(-1);
    world.Seconds(1);
    EXPECT_NEAR(list->place, 0, 0.5f) << "the mouse is elsewhere";

    list->way = ListWay::Right;
    world.Frames();
    EXPECT_EQ(rows[1]->LocalPosition(), (Vector3{-60, -30, 0})) << "below the first one";
    // Children now fill columns of two, so the eight need four columns of 100 with gaps of 20:
    // 460, less the width of 220. Across, the column of 110 is centred, which puts the second row
    // at -30.
    EXPECT_EQ(list->End(), 4 * 100 + 3 * 20 - 220);
}

TEST_F(ScreensTest, ATextIsLaidOutAnewWhenItsLookChanges) {
    const Ref<Object> label = world.Add<Rect, Text>("Label", canvas);
    const Ref<Text> text = label->Get<Text>();
    label->Get<Rect>()->size = {400, 60};
    text->text = "一二三";
    const float width = text->WrittenSize().x;
    // The text was measured just before, so a layout that was kept must be given up here. The same
    // is asked below for a new text and a new rectangle.
    text->size *= 2;
    EXPECT_EQ(text->WrittenSize().x, width * 2);
    text->text = "一";
    EXPECT_EQ(text->WrittenSize().x, width * 2 / 3);
    label->Get<Rect>()->size = {40, 60};
    text->text = "一二";
    EXPECT_GT(text->WrittenSize().y, text->size) << "it breaks in a narrower rectangle";
}

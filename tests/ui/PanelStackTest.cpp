/*
 * Checks how open screens are stacked: who gets the back key, who lies in front, who holds a pause
 * and which clicks get through. AddPanel makes a panel whose way back writes its name into closed
 * and hides it, so that string gives the order of closing. The order follows from the panels open
 * at the time, so hiding and showing a panel moves it to the front. The pause count and the clock
 * are shared by the whole game, and tests set them directly.
 */
#include "ScreenWorld.h"
#include "core/TimeScale.h"
#include "engine/screens/Image.h"
#include "menus/PanelLoading.h"
#include "platform/USDKUtils.h"
#include "ui/EventTriggerListener.h"
#include "ui/UIMgrControl.h"
#include "ui/UiDepth.h"
#include "ui/hud/ControlShowNum.h"
#include "ui/teach/PanelTeach.h"

namespace {
class PanelStackTest : public testing::Test {
  protected:
    Ref<Object> AddPanel(const std::string& name) {
        const Ref<Object> panel =
            world.Add<Rect, Canvas, UIMgrControl>(name, UiMgr::self->uiCanvas);
        panel->Get<UIMgrControl>()->SetBtnBack([this, panel] {
            closed += panel->name;
            panel->Hide();
        });
        return panel;
    }
    static int Order(const Ref<Object>& panel) { return panel->Get<Canvas>()->order; }

    ScreenWorld world;
    std::string closed;
};
}  // namespace

TEST_F(PanelStackTest, TheBackKeyClosesTheLastPanelFirst) {
    AddPanel("A");
    AddPanel("B");
    world.Press("Escape");
    EXPECT_EQ(closed, "B");
    world.Press("Escape");
    world.Press("Escape");
    EXPECT_EQ(closed, "BA");
}

TEST_F(PanelStackTest, TheBackKeyWaitsForWhatMayNotBeLeft) {
    AddPanel("A");
    const Ref<Object> loading = UiMgr::self->panelLoading->object;
    const Ref<Object> teach = PanelTeach::GetPanel()->object;
    struct Case {
        const char* name;
        std::function<void(bool)> block;
    };
    const Case cases[] = {
        {"purchase", [](bool on) { USDKUtils::isPurchasing = on; }},
        {"loading", [&](bool on) { loading->SetActive(on); }},
        {"lesson", [&](bool on) { teach->SetActive(on); }},
        {"buttons off",
         [](bool on) {
             Holds& buttons = Data::self->controls.buttons;
             on ? buttons.Take(Hold::Boss) : buttons.Release(Hold::Boss);
         }},
    };
    // With every block released first, only the one under test can hold back the key.
    for (const Case& each : cases) each.block(false);
    for (const Case& each : cases) {
        each.block(true);
        world.Press("Escape");
        EXPECT_EQ(closed, "") << each.name;
        // A key pressed during a block is dropped, not kept for later. Otherwise A would close
        // after this release and the next case would find closed no longer empty.
        each.block(false);
    }
    world.Press("Escape");
    EXPECT_EQ(closed, "A");
}

TEST_F(PanelStackTest, EachPanelLiesAboveThoseBeforeIt) {
    const Ref<Object> a = AddPanel("A"), b = AddPanel("B");
    const Ref<Object> c = AddPanel("C");
    // The order is twice the panel's place among the open ones: 2, 4, 6. The gap leaves room for
    // parts that lie just above their own panel.
    EXPECT_EQ(Order(a), 2);
    EXPECT_EQ(Order(b), 4);
    EXPECT_EQ(Order(c), 6);

    const Ref<Object> pinned = world.Add<Rect, Canvas, SetOrderLayer>("Pinned", b);
    const Ref<SetOrderLayer> pin = pinned->Get<SetOrderLayer>();
    // The pinned part counts from its panel: B's 4 plus layerIndex 5 gives 9. When B comes back as
    // the fourth open panel with 8, the part has to follow to 13.
    pin->beBaseInObj = true;
    pin->layerIndex = 5;
    pin->SetOrderInLayer(b->Get<Canvas>());
    EXPECT_EQ(Order(pinned), 9);
    b->Hide();
    EXPECT_EQ(Order(AddPanel("D")), 6);  // as many are open as before
    b->Show();
    EXPECT_EQ(Order(b), 8);
    EXPECT_EQ(Order(pinned), 13);
}

// In a level that somebody else has paused, too.
TEST_F(PanelStackTest, ScreensCloseInEveryOrderAndGiveBackTheirPauses) {
    const std::array panels = {AddPanel("A"), AddPanel("B"), AddPanel("C")};
    for (const Ref<Object>& panel : panels) panel->Get<UIMgrControl>()->pauses = true;
    for (const int heldByOthers : {0, 1})
        for (std::array order = {0, 1, 2}; true;) {
            TimeScale::pauseNum = heldByOthers;
            // This matters in the first pass, where the panels are still open from AddPanel,
            // before pauses was set. It makes each Show below a real opening.
            for (const Ref<Object>& panel : panels) panel->Hide();
            for (const Ref<Object>& panel : panels) panel->Show();
            // For the order 0, 2, 1, A and C close and C opens again. Three pauses less two plus
            // one leave 2, and the back key closes C, then B.
            panels[order[0]]->Hide();
            panels[order[1]]->Hide();
            panels[order[1]]->Show();  // in front again, whatever was open before
            EXPECT_EQ(TimeScale::pauseNum, heldByOthers + 2);
            closed.clear();
            world.Press("Escape");
            world.Press("Escape");
            EXPECT_EQ(closed, panels[order[1]]->name + panels[order[2]]->name);
            EXPECT_EQ(TimeScale::pauseNum, heldByOthers);
            // next_permutation returns false after the last of the six orders, which ends the
            // otherwise endless loop.
            if (!std::next_permutation(order.begin(), order.end())) break;
        }
}

TEST_F(PanelStackTest, OneClickInHalfASecondPassesInTheWholeGame) {
    std::string clicked, selected;
    std::map<std::string, int> framesSelected;
    Vector2 place{200, 200};
    for (const char* const name : {"A", "B", "Mute"}) {
        const Ref<Object> button = world.Add<Rect, Image>(name, UiMgr::self->uiCanvas);
        button->Get<Rect>()->size = {80, 80};
        button->SetLocalPosition({place.x - 480, place.y - 270, 0});
        // Buttons 80 wide stand 100 apart, so 20 units lie between neighbours and a tap can hit
        // only one.
        place.x += 100;
        const Ref<EventTriggerListener> listener = EventTriggerListener::Get(button);
        listener->onDown = [](Object&) {};
        listener->onSelect = [&selected](Object& go) { selected += go.name; };
        listener->onUpdateSelect = [&](Object& go) { ++framesSelected[go.name]; };
        if (button->name != "Mute")
            listener->onClick = [&clicked](Object& go) { clicked += go.name; };
    }
    Clock::timeScale = 0;  // the wait is one of real time
    world.Tap("A");
    world.Seconds(0.3f);
    world.Tap("B");
    EXPECT_EQ(clicked, "A");
    // B is now tapped 0.6 s after A's click but only 0.3 s after its own refused tap. It passes,
    // so a refused tap does not start the wait anew.
    world.Seconds(0.3f);
    world.Tap("B");
    EXPECT_EQ(clicked, "AB");
    world.Seconds(0.6f);
    world.Tap("Mute");  // uses up the click as well
    world.Tap("A");
    EXPECT_EQ(clicked, "AB");
    // Selecting does not wait: B is selected by its refused tap, and its second tap adds nothing
    // because it still is. A's last tap selects it too, though its click is refused.
    EXPECT_EQ(selected, "ABMuteA") << "the last one that was pressed, once";
    // B stays selected through the waits of 0.3 and 0.6 s, Mute only until A is pressed right
    // after it.
    EXPECT_GT(framesSelected["B"], 30);
    EXPECT_LT(framesSelected["Mute"], 5);
}

TEST_F(PanelStackTest, ACanvasStaysAsLongAsSomebodyNeedsIt) {
    const Ref<ControlShowNum> canvas = UiMgr::self->uiCanvas_UP;
    std::string shown;
    // The canvas counts its users: three calls with true need three with false before it hides.
    // The count stops at zero, or the false at the start and the fourth one near the end would
    // swallow the next true.
    for (const bool isWanted : {false, true, true, true, false, false, false, false, true}) {
        canvas->SetShow(isWanted);
        shown += canvas->object.IsActive() ? '1' : '0';
    }
    EXPECT_EQ(shown, "011111001");
}

TEST_F(PanelStackTest, TheFramesOfScreensBringTheirOrderAndTheirWayBack) {
    for (const char* const frame : {"Screen", "Popup"}) {
        const Ref<Object> screen = Object::Copy(
            Resources::Template("UI/Parts/" + std::string(frame)), UiMgr::self->uiCanvas);
        screen->Show();
        screen->Get<UIMgrControl>()->SetBtnBack([&, screen] {
            closed += screen->name;
            screen->Hide();
        });
        const Ref<Object> cover = Object::Copy(Resources::Template("UI/Parts/Cover"), screen);
        // Closing and opening again must give the same orders: 2 for the only open screen and one
        // more for its cover.
        screen->Hide();
        screen->Show();
        EXPECT_EQ(Order(screen), 2);
        EXPECT_EQ(Order(cover), 3);
        // The tap of the pass before may have been a moment ago, and a second click within half a
        // second would be refused.
        world.Seconds(0.6f);
        world.Tap("btnBack");
        EXPECT_EQ(closed, std::string(frame) + "(Clone)");
        closed.clear();
    }
    EXPECT_TRUE(world.errors.empty());
    // Flat is made without a Canvas, so it has no order to set; this must be reported as exactly
    // one error.
    world.Add<Rect, UIMgrControl>("Flat", UiMgr::self->uiCanvas);
    ASSERT_EQ(world.errors.size(), 1u);
    EXPECT_NE(world.errors[0].find("Flat has no canvas"), std::string::npos);
}

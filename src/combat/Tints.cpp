/*
 * Tints a fighter's materials for a flash or a freeze and later puts its own colour back, or
 * swings the figure. TurnRed ends its flash by its own timer, while a frozen tint stays until
 * SetTurnInit is called. Both use the same helpers but differ in the material taken for place 0:
 * index 1 for red, 2 for grey.
 */
#include "combat/Tints.h"

#include "engine/Clock.h"
#include "engine/picture/Materials.h"

BIND(TurnRed, Component) {
    FIELDS(beRedMaterials, ShowRedTime, pause, materialObj);
}
BIND(SetFrozen, Component) {
    FIELD(materialObj);
}
BIND(HitJolt, Component) {
    FIELDS(model, lean, length);
}

namespace {
constexpr const char* tint = "_TintColor";
constexpr Colour red{1, 0, 0, 0.25f}, grey{0.5f, 0.5f, 0.5f, 0.5f};

// Materials are counted from the last; place 0 stands for a material of the component's own choice.
int Slot(const Materials& materials, int p, int first) {
    const int count = materials.Count();
    // With four materials, place 1 gives index 3 and place 3 gives index 1. Index 0 can't be
    // reached by a positive place, and place 4 gives none.
    if (count < 2 || p >= count) return -1;
    return p == 0 ? first : count - p;
}

void SetTint(const List<Ref<Object>>& objects, int p, int first, Colour colour) {
    for (const Ref<Object>& each : objects) {
        const Ref<Materials> materials = each ? each->Get<Materials>() : nullptr;
        const int slot = materials ? Slot(*materials, p, first) : -1;
        // The upper check matters for place 0: SetFrozen's index 2 doesn't exist on a figure with
        // two materials.
        if (slot >= 0 && slot < materials->Count()) materials->SetColour(slot, tint, colour);
    }
}

// The figure's own tint, read before it is first changed: a flash may be reset before it ever
// showed.
Colour OwnTint(std::optional<Colour>& known, const List<Ref<Object>>& objects) {
    // Reading again during a flash would take red for the figure's own tint and keep it.
    if (known) return *known;
    const Ref<Object> first = objects.IsEmpty() ? nullptr : objects[0];
    const Ref<Materials> materials = first ? first->Get<Materials>() : nullptr;
    known = materials && materials->Count() >= 2 ? materials->GetColour(1, tint) : Colour{};
    return *known;
}

void SetAllShown(const List<Ref<Object>>& objects, bool shown) {
    for (const Ref<Object>& each : objects) SetActive(each, shown);
}
}  // namespace

void TurnRed::OnCreate() {
    if (beRedMaterials) SetAllShown(materialObj, false);
}

void TurnRed::SetTurnRed(int p) {
    if (Clock::time < restsUntil) return;
    // With ShowRedTime 0.1 and pause 0.3, a flash at time 5 blocks others until 5.4. With no
    // pause, a new hit restarts the flash.
    if (pause > 0) restsUntil = Clock::time + ShowRedTime + pause;
    showTime = ShowRedTime;
    colorPosition = p;
    OwnTint(initColor, materialObj);
    object.Show();
    if (beRedMaterials)
        SetAllShown(materialObj, true);
    else
        SetTint(materialObj, p, 1, red);
}

void TurnRed::OnFrame() {
    showTime -= Clock::deltaTime;
    if (showTime <= 0) SetTurnInit(colorPosition);
}

void TurnRed::SetTurnInit(int p) {
    colorPosition = p;
    if (beRedMaterials)
        SetAllShown(materialObj, false);
    else
        SetTint(materialObj, p, 1, OwnTint(initColor, materialObj));
    object.Hide();
}

void SetFrozen::SetTurnFrozen(int p) {
    OwnTint(initColor, materialObj);
    object.Show();
    SetTint(materialObj, p, 2, grey);
}

void SetFrozen::SetTurnInit(int p) {
    SetTint(materialObj, p, 2, OwnTint(initColor, materialObj));
    object.Hide();
}

void HitJolt::OnCreate() {
    figure = model->FindChild("Figure");
    rest = figure->LocalEulerAngles();
}

void HitJolt::OnFrame() {
    time += Clock::deltaTime;
    // The absolute value makes it lean to one side only: with length 0.12 it is furthest at 0.06,
    // upright at 0.12, then leans again.
    figure->SetLocalEulerAngles(rest + lean * std::abs(std::sin(Pi * time / length)));
}

void HitJolt::OnHide() {
    // It may be hidden in mid-swing, which would leave the figure bent.
    figure->SetLocalEulerAngles(rest);
}

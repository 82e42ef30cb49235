/*
 * Serves the road of the endless run: a trigger asks once for the next piece, and a sign shows a
 * distance until the hero has left it behind. RoadSigns hands its number to RoadNumber, which
 * switches the bars of each digit. A sign's OnShow has to come before SetData, since it hides the
 * icons of which SetData shows one.
 */
#include "world/RoadPieces.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/Random.h"
#include "engine/picture/Camera.h"
#include "player/Player.h"
#include "world/EndLessModeMgr.h"

BIND(RoadCreatTrigger, Component) {}
BIND(SingleRoad, Component) {
    FIELDS(lastRoad, trigger);
}
BIND(RoadNumber, Component) {
    FIELDS(digits, unit, width);
}
BIND(RoadSigns, Component) {
    FIELDS(icon, num);
}

void RoadCreatTrigger::OnTriggerEnter(Object& other) {
    if (isTrigger || !Player::IsHero(other)) return;
    EndLessModeMgr::Instance()->OnLoadNextRoad();
    isTrigger = true;
}

void SingleRoad::OnFirstFrame() {
    if (!lastRoad) Log::Error(object.name + "miss lastRoad");
}

void RoadNumber::SetNumber(int number) {
    // The bars of each digit: top, upper left and right, middle, lower left and right, bottom.
    static constexpr const char* bars[] = {"1110111", "0010010", "1011101", "1011011", "0111010",
                                           "1101011", "1101111", "1010010", "1111111", "1111011"};
    const std::string text = std::to_string(number);
    // A number with more figures than there are digits loses the leading ones: 1234 on three
    // digits reads 234. It must not be negative, as a minus sign has no row in bars.
    const int count = std::min(static_cast<int>(text.size()), digits.Count());
    // The unit counts as a digit, and all of them stand around the middle.
    const float last = width * static_cast<float>(count) / 2;
    // With width 1 and three digits the unit stands at 1.5 and the digits at 0.5, -0.5 and -1.5.
    unit->SetLocalZ(last);
    for (int i = 0; i < digits.Count(); ++i) {
        digits[i]->SetActive(i < count);
        if (i >= count) continue;
        digits[i]->SetLocalZ(last - width * static_cast<float>(i + 1));
        // The text is read from its end, because digits[0] is the last figure. For 42, i = 0 takes
        // the 2, whose row leaves the upper left and lower right bars dark.
        const char* const shown = bars[text[text.size() - 1 - static_cast<size_t>(i)] - '0'];
        for (int bar = 0; bar < 7; ++bar) digits[i]->Child(bar)->SetActive(shown[bar] == '1');
    }
}

void RoadSigns::OnShow() {
    for (const Ref<Object>& picture : icon) picture->Hide();
    isHide = false;
}

void RoadSigns::SetData(int dis) {
    num->SetNumber(dis);
    if (!icon.IsEmpty()) icon[Random::game.Below(0, icon.Count())]->Show();
}

void RoadSigns::OnFrame() {
    const Ref<Player> hero = Data::self->CurPlayer;
    const Ref<Camera> camera = Camera::Main();
    if (!hero || !camera || isHide || !Data::self->isAttackMode) return;
    const Vector3 place = object.Position();
    if (place.z >= hero->object.Position().z) return;
    if (Tool::CheckInCamera(object, std::abs(place.x - camera->object.Position().x))) return;
    constexpr float afterFight = 3;
    EndLessModeMgr::Instance()->HidePoolItem(object, afterFight);
    // Keeps later frames from sending the same sign to the pool again; OnShow clears it for the
    // next use.
    isHide = true;
}

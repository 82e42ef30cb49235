#include "testdrive/RoadDriver.h"

#include "combat/FireBullet.h"
#include "core/Data.h"
#include "enemies/rooms/RoomWall.h"
#include "engine/Clock.h"
#include "engine/screens/Screens.h"
#include "menus/PanelPushBuyCar.h"
#include "player/Player.h"
#include "testdrive/Keys.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"

namespace {
constexpr float farthestFlight = 60;

// The last robot ends its level with an offer to keep it.
void LeaveOffer() {
    const Ref<PanelPushBuyCar> offer = PanelPushBuyCar::self;
    if (!offer || !offer->canClick) return;
    if (const std::optional<Vector2> back = Screens::FindButton("btnBack"))
        Input::FeedFinger(0, *back, Clock::frameCount % 8 < 4);
}

// A room or a boss keeps the view where it is.
bool IsHeldThere() {
    return ChapterMgr::IsInLockedRoom() || Data::self->curAttackBossNum > 0;
}

// Neither a barrier nor an enemy stands before this place.
bool IsFree(const Player& hero, float place) {
    const float z = hero.object.Position().z;
    if (RoomWall::KeepsHeroFrom(place)) return false;
    if (IsHeldThere() &&
        (place < CameraMgr::self->CurDoorSPos.z || place > CameraMgr::self->CurDoorEPos.z))
        return false;
    for (const Ref<Biont>& biont : Data::self->curGroundEnemyBionts) {
        const float other = biont->object.Position().z;
        if (!biont->isDead && (other - z) * (other - place) < 0) return false;
    }
    return true;
}

Ref<Biont> Nearest(float z) {
    Ref<Biont> nearest;
    float best = std::numeric_limits<float>::max();
    const Data& data = *Data::self;
    for (const LiveList<Biont>* list :
         {&data.curGroundEnemyBionts, &data.curSkyEnemyBionts, &data.curCages}) {
        for (const Ref<Biont>& biont : *list) {
            const float way = std::abs(biont->object.Position().z - z);
            if (biont->isDead || way >= best) continue;
            best = way;
            nearest = biont;
        }
        if (nearest && list != &data.curGroundEnemyBionts) break;
    }
    return nearest;
}

// For a breath of fire: shots fly as far as the picture shows.
bool IsOutOfReach(const Player& hero) {
    const Ref<FireBullet> breath = hero.object.GetInChildren<FireBullet>(true);
    const float z = hero.object.Position().z;
    const Ref<Biont> target = breath ? Nearest(z) : nullptr;
    return target && std::abs(target->object.Position().z - z) > breath->AttackDistance;
}
}  // namespace

void RoadDriver::Steer() {
    LeaveOffer();
    const Player& hero = *Data::self->CurPlayer;
    const float z = hero.object.Position().z;
    const std::optional<float> refuge = habits.heeds > 0 ? Refuge(hero) : std::nullopt;
    const bool isFleeing = attention.IsThere() && refuge.has_value();
    const float way = isFleeing ? refuge.value() - z : WayToGo(hero);
    const int beat = Clock::frameCount % 50;
    // Nobody who shoots drives fast. Between the fights there are crates in the way.
    Keys::Hold("J", !isFleeing && !(IsHeldThere() && IsOutOfReach(hero)));
    Keys::Hold("K", habits.usesSkill && Data::self->isAttackMode && beat < 2);
    Keys::Hold("1", habits.callsHelpers && beat < 2);
    Keys::Hold("2", habits.callsHelpers && beat > 47);
    Keys::Hold("D", way > 0);
    Keys::Hold("A", way < 0);
}

// Where to go from what is announced; none when nothing was, a moment ago.
std::optional<float> RoadDriver::Refuge(const Player& hero) {
    seen.push_back(Signs::Read());
    if (static_cast<float>(seen.size()) <= reaction / Clock::step) return std::nullopt;
    const std::vector<Stretch> signs = std::move(seen.front());
    seen.pop_front();
    const float z = hero.object.Position().z, width = hero.myTFWidth + 2;
    const auto isHit = [&](float place) {
        return std::any_of(signs.begin(), signs.end(),
                           [&](const Stretch& sign) { return sign.Has(place, width); });
    };
    if (!isHit(z)) return std::nullopt;
    for (float way = 1; way < farthestFlight; ++way)
        for (const float place : {z - way, z + way})
            if (IsFree(hero, place) && !isHit(place)) return place;
    return std::nullopt;
}

// > 0 is right.
float RoadDriver::WayToGo(const Player& hero) {
    const float z = hero.object.Position().z;
    const Ref<Biont> target = Nearest(z);
    const float way = target ? target->object.Position().z - z : 0;
    const bool isCage = target && Data::self->curCages.Contains(target.Get());
    if (!IsHeldThere() && !(isCage && target->GetBeInCamera())) return 1;
    if (isCage && !target->GetBeInCamera()) return way;  // hardly anything harms it there
    const bool isBehind = target && (way > 0) != hero.IsLookRight();
    if (!isBehind && IsOutOfReach(hero)) return way;
    if (!isBehind) turnsAt = Clock::time + chance.Between(0.5f, 1.5f) * reaction;
    return Clock::time < turnsAt ? 0 : way;
}

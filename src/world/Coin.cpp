/*
 * Lets pickups fall, rest, fly to whoever collects them and pay out. FlyingPickup holds the shared
 * flight, which runs while IsCanCoinMove is set. A Coin sets that itself once its rest is over and
 * the hero is near, and is then taken by touch; StartAttract sets it from outside, with the
 * collider off, and SetBeAttract ends that way. A SceneCoin never seeks the hero by itself. OnShow
 * puts back the state of the last use, so a throw has to be started after it.
 */
#include "world/Coin.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "engine/Random.h"
#include "engine/animation/Tween.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "player/FollowC.h"
#include "player/Player.h"
#include "ui/float/UIDebuff.h"
#include "world/CameraMgr.h"

BIND(IAttract, Component) {}
BIND(FlyingPickup, IAttract) {
    FIELDS(speed, IsCanCoinMove);
}
BIND_ENUM(Coin::CoinEnum, GoldCoin, SilverCoin)
BIND(Coin, FlyingPickup) {
    FIELDS(_coinEnum, coinAC);
    FIELDS(ExplodeRadiusMin, ExplodeRadiusMax);
    FIELDS(ExplodeHighMin, ExplodeHighMax, MoveTm);
    FIELDS(attractDis, beShowUIDebuff, delayIntervalTM);
}
BIND(SceneCoin, FlyingPickup) {
    FIELDS(deadEffect, deadAuido);
}

namespace {
// Who takes them: the hero, and in the plane stage the craft.
Ref<Biont> Collector() {
    if (Data::self->beFlyModel) return FollowC::self;
    return Data::self->CurPlayer;
}
}  // namespace

void FlyingPickup::OnCreate() {
    thisRigidbody = Get<Body>();
    boxCollider = Get<BoxCollider>();
}

void FlyingPickup::OnShow() {
    IsCanCoinMove = false;
    boxCollider->SetOn(true);
    thisRigidbody->useGravity = true;
    thisRigidbody->velocity = {};
    // Paired with the removal in OnHide, so that hidden pickups are not on the list.
    Data::self->AddToAttract(*this);
}

void FlyingPickup::OnHide() {
    Data::self->RemoveFromAttract(*this);
}

void FlyingPickup::OnFrame() {
    const Ref<Biont> collector = Collector();
    // The collector is looked up each frame, so a pickup follows whichever of hero and craft
    // counts at the moment.
    if (!collector || !IsCanCoinMove) return;
    object.SetPosition(
        MoveTowards(object.Position(), collector->bodyCenterV3, speed * Clock::deltaTime));
}

void FlyingPickup::StartAttract(bool start) {
    // A throw's tweens also set the position and would pull against the flight.
    Tween::StopAll(object);  // of one that is still being thrown
    thisRigidbody->useGravity = !start;
    IsCanCoinMove = start;
    // Without its collider a pulled pickup cannot be touched on the way, so it is not paid by
    // Touch as well as by SetBeAttract.
    boxCollider->SetOn(!start);
    if (!CameraMgr::self->IsInCameraView(object.Position().z)) Pool::SetRecycleOrDestroy(object);
}

// The base switches gravity on, so it has to run before the sky settings here. In the plane stage
// coins hang in the air and are triggers.
void Coin::OnShow() {
    FlyingPickup::OnShow();
    stayForMove = false;
    const bool isInSky = Data::self->beFlyModel;
    boxCollider->isTrigger = isInSky;
    thisRigidbody->useGravity = !isInSky;
}

void Coin::OnFrame() {
    FlyingPickup::OnFrame();
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero || IsCanCoinMove || Data::self->beFlyModel) return;
    if (stayForMove) {
        tempWaitTm += Clock::deltaTime;
        // Leaves the nearness test to the next frame at the earliest, even when the wait ends in
        // this one.
        stayForMove = tempWaitTm < MoveTm;
    } else if (std::abs(hero->object.Position().z - object.Position().z) <= attractDis) {
        // Set directly and not through StartAttract: the collider stays on, because Touch has to
        // end this flight.
        IsCanCoinMove = true;
    }
}

void Coin::Touch(Object& other) {
    const bool isInSky = Data::self->beFlyModel;
    const bool isTaken =
        isInSky ? bool(other.Get<FollowC>()) : other.layer == Data::self->playerLayer;
    // A hidden coin is refused, so a second contact after the first does not pay twice. ShowTaken
    // uses the collector unchecked, hence the last test.
    if (!isTaken || !object.IsActive() || !Collector()) return;
    ShowTaken(beShowUIDebuff);
    SoundEffectMgr::self->SetPlayEffectAC(coinAC, 0.8f);
    object.Hide();
}

void Coin::SetBeAttract() {
    Pool::SetRecycleOrDestroy(object);
    ShowTaken(true);
}

void Coin::ShowTaken(bool withIcon) const {
    const Ref<Biont> collector = Collector();
    if (withIcon)
        UIDebuff::SetUIDebuff(collector->object, UIDebuff::DebuffType::金币, 0, delayIntervalTM);
    // Adds coins only if the collector carries a Player: 1 for silver, 3 for gold.
    if (const Ref<Player> hero = collector->Get<Player>()) hero->SetAddCoin(Value());
}

void Coin::Rest(float flight) {
    // Starting below zero puts the flight before the rest. With a flight of 1.2 and a MoveTm of 1
    // the wait runs from -1.2 to 1, so 2.2 seconds.
    tempWaitTm = -flight;
    stayForMove = true;
}

float Coin::LandingPlace(float farther) const {
    const float way = Random::game.Between(ExplodeRadiusMin, ExplodeRadiusMax + farther);
    // Either side along the road, about equally often. With radii 1 and 3 and 10 farther, the coin
    // lands 1 to 13 units away.
    return object.Position().z + (Random::game.Below(0, 100) < 50 ? -way : way);
}

void Coin::CoinExplode() {
    // No flight is added here, so the wait of MoveTm ends about when the burst does.
    Rest(0);
    const float height = Random::game.Between(ExplodeHighMin, ExplodeHighMax);
    Tween::MoveYTo(object, object.Position().y + height, MoveTm);
    Tween::MoveZTo(object, LandingPlace(0), MoveTm);
}

void Coin::CoinDropDown() {
    constexpr float riseTime = 0.2f;
    // Lasts as long as rise and fall together, so the coin is still going sideways while it drops.
    Tween::MoveZTo(object, LandingPlace(10), MoveTm + riseTime).Ease(Ease::OutQuart);
    const Ref<Player> hero = Data::self->CurPlayer;
    const float y = object.Position().y;
    // Without a hero there is no ground height to fall to, so the coin only rises, as in
    // CoinExplode.
    if (!hero) {
        Rest(0);
        Tween::MoveYTo(object, y + Random::game.Between(ExplodeHighMin, ExplodeHighMax), MoveTm);
        return;
    }
    Rest(riseTime + MoveTm);
    // The hero's height at the moment of the throw; where he goes later does not change the
    // landing.
    const float ground = hero->object.Position().y;
    const Ref<Coin> coin = *this;
    Tween::MoveYTo(object, y + Random::game.Between(5.f, 10.f), riseTime)
        .Ease(Ease::OutQuart)
        .OnDone([coin, ground] {
            Tween::MoveYTo(coin->object, ground, coin->MoveTm).Ease(Ease::OutBounce);
        });
}

void SceneCoin::OnShow() {
    FlyingPickup::OnShow();
    isTrigger = false;
    boxCollider->isTrigger = true;
}

void SceneCoin::OnTriggerEnter(Object& other) {
    // The flag holds until the next OnShow, so several bodies on the player layer take it just
    // once.
    if (isTrigger || other.layer != Data::self->playerLayer) return;
    isTrigger = true;
    if (deadEffect) Data::self->objectPool->SetSpawn(deadEffect, object.Position());
    if (deadAuido) SoundEffectMgr::self->SetPlayEffectAC(deadAuido);
    SetBeAttract();
}

void SceneCoin::SetBeAttract() {
    Pool::SetRecycleOrDestroy(object);
    if (const Ref<Player> hero = Data::self->CurPlayer)
        UIDebuff::SetUIDebuff(hero->object, UIDebuff::DebuffType::大金币, 0, 0);
}

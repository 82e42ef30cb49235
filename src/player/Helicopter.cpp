/*
 * Brings in a squad member by air, from the hero's touch to the landing. HelicopterCall waits for
 * the fight, summons the member and starts the flight; the path's end calls MoveEnd, and OnFrame
 * then lowers the member until LetGo hands it over. Skip takes the short way to LetGo.
 * BeRabbitComeCamera is up from OnShow until LetGo or OnHide. The helicopter serves once, as LetGo
 * destroys its parent.
 */
#include "player/Helicopter.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "core/UPlayerUtils.h"
#include "engine/animation/Animator.h"
#include "player/Player.h"
#include "player/RabbitBase.h"
#include "world/ChapterMgr.h"
#include "world/SkipCamera.h"

BIND(Helicopter, Component) {
    FIELDS(myAnimator, line, bornPos, downSpeed, downTime, leaving, rabbitScale, helicopterAC);
    CALL(Skip);
}
BIND(HelicopterComePath, BezierPathBase) {}
BIND(HelicopterPathLine, Component) {
    FIELD(deadLinePath);
}
BIND(HelicopterCall, Component) {
    FIELDS(helicopter, memberID, delay);
}

namespace {
constexpr const char* seenKey = "FirstSkipRabbit";
}

void Helicopter::OnShow() {
    isMove = false;
    downT = 0;
    Data::self->BeRabbitComeCamera = true;
    SoundEffectMgr::self->SetPlayloopAC(helicopterAC);
}

// Also when the level is left meanwhile.
void Helicopter::OnHide() {
    // A flight still under way would otherwise end in MoveEnd on a hidden helicopter.
    moveTween.Stop();
    // The shared objects may already be gone when the level is torn down, hence the checks.
    if (Data::self) Data::self->BeRabbitComeCamera = false;
    if (SoundEffectMgr::self) SoundEffectMgr::self->SetLoopAudioStop();
    if (SkipCamera::self && SkipCamera::self->hp == this) SkipCamera::self->ClosePanel();
}

void Helicopter::StartMove(const Ref<Object>& _rabbit) {
    myAnimator->Play("Move");
    rabbit = _rabbit->Get<RabbitBase>();
    // Its life begins when it is let go.
    rabbit->SetOn(false);
    line->SetMove(*this);
    // The first flight offers no skip: the key is saved only once a descent has been watched to
    // its end.
    if (UPlayerUtils::GetInt(seenKey, 0) != 1) return;
    SkipCamera::OpenPanel();
    SkipCamera::self->type = SkipType::RabbitCamera;
    SkipCamera::self->hp = *this;
}

void Helicopter::MoveEnd() {
    myAnimator->Play("Idle");
    CreatRabbit();
}

void Helicopter::CreatRabbit() {
    rabbit->object.SetPose(bornPos->Position(), bornPos->Rotation());
    rabbit->object.SetLocalScale(Vector3::one * rabbitScale);
    rabbit->object.Show();
    // The member still hangs in the air; LetGo gives the shadow back.
    SetActive(rabbit->shadowTF, false);
    isMove = true;
}

void Helicopter::OnFrame() {
    if (!isMove) return;
    downT += Tool::deltaTime;
    rabbit->object.Move({0, -downSpeed * Tool::deltaTime, 0});
    const Ref<Player> hero = Data::self->CurPlayer;
    const bool isDown = hero && rabbit->object.Position().y < hero->object.Position().y;
    // The time limit ends the descent even without a hero, or when he stands too low to be
    // reached.
    if (isDown || downT > downTime) HideSelf();
}

void Helicopter::HideSelf() {
    LetGo();
    UPlayerUtils::Save(seenKey, 1);
}

void Helicopter::Skip() {
    // A skip during the flight comes before CreatRabbit, so the member may still be hidden.
    rabbit->object.Show();
    LetGo();
}

void Helicopter::LetGo() {
    isMove = false;
    SetActive(rabbit->shadowTF, true);
    // The way of birth is set before SetOn, which starts the member's life.
    rabbit->SetDirectBorn();
    rabbit->object.SetRotation({});
    rabbit->SetOn(true);
    Data::self->BeRabbitComeCamera = false;
    if (leaving) Data::self->objectPool->SetSpawn(leaving, object.Position());
    // The helicopter must therefore have a parent of its own, which goes with it.
    object.Parent()->Destroy();
}

void HelicopterPathLine::OnCreate() {
    if (!deadLinePath) deadLinePath = Get<HelicopterComePath>();
}

void HelicopterPathLine::SetMove(Helicopter& tra) {
    object.Show();
    target = tra;
    tra.moveTween.Stop();
    tra.moveTween = deadLinePath->SetPathMove(tra.object).OnDone([this] {
        // The finished tween is let go first, so nothing stale is left for OnHide to stop.
        target->moveTween = {};
        object.Hide();
        target->MoveEnd();
    });
}

void HelicopterCall::OnTriggerEnter(Object& other) {
    // The hero is tested first, so that other objects do not use up the single call.
    if (Player::IsHero(other) && !std::exchange(isCalled, true)) Run(Call());
}

// The entrance of the level shares its skip button.
Sequence HelicopterCall::Call() {
    co_await Seconds(delay);
    const Data& data = *Data::self;
    const auto isFighting = [&data] {
        return ChapterMgr::self->GameStart && data.IsHeroStanding();
    };
    co_await Until(isFighting);
    // The level may have been won during the wait. The call is spent all the same and does not
    // come again.
    if (!RabbitMgr::self || data.isGameWin) co_return;
    const Ref<RabbitBase> member = RabbitMgr::self->SummonRabbit(memberID);
    // No member, no flight: the helicopter has not been shown yet.
    if (!member) co_return;
    object.SetZ(data.CurPlayer->object.Position().z);
    // Showing comes first, because OnShow resets the descent and raises the camera flag.
    helicopter->object.Show();
    helicopter->StartMove(member->object);
}

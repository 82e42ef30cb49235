// The hero's hits, healing, death and revival.
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "menus/PanelGameRelive.h"
#include "player/Driver.h"
#include "player/FollowC.h"
#include "player/Vehicle.h"
#include "ui/float/UIDebuff.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"
#include "world/FlyShootModel.h"

namespace {
constexpr float beginnersShare = 0.8f;   // of HP, below which the first chapter does no harm
constexpr float shieldAfterRevival = 5;  // seconds
constexpr float untilEndIsSeen = 0.4f;
}  // namespace

bool Player::IsHitIgnored(int attack) const {
    // Its driver is on his way to another one, or has yet to come.
    if (!IsActive()) return true;
    const Data& data = *Data::self;
    if (curStateType == StateEnum::Skill || curStateType == StateEnum::FlyAway ||
        curStateType == StateEnum::Transform || attack < 1 || (curHp <= 0 && isDead))
        return true;
    // Once his pet takes off with him, he leaves the road whatever still flies there.
    return ChapterMgr::IsWon() || data.beFlyModel || isShowTank || IsShiYong ||
           curShieldBuffTime > 0 || data.BeBossComeCamera || data.BeRabbitComeCamera ||
           data.IsPlayerInSkill;
}

void Player::SetReceiveAttack(int attack, Vector3, bool, HurtType hurtType, float newDebuffTm,
                              bool) {
    if (IsHitIgnored(attack)) return;
    const bool isBeginner = GameDataSave::GetPassChapterI() < 0 &&
                            Data::self->selectChapterI == 0 && !Data::self->endlessMode;
    if (isBeginner && static_cast<float>(curHp) <= beginnersShare * static_cast<float>(maxHp))
        attack = 0;
    if (!Data::self->isDirectStart) TakeDamage(attack);
    if (curHp < 1) {
        if (curType == RoleType::T_Sheep)
            SetState(StateEnum::Dead);
        else
            SetDead();
        return;
    }
    // A heavy blow shows as well as a light one, beside what else it does.
    if (hurtType == HurtType::Red || hurtType == HurtType::HardHurt ||
        hurtType == HurtType::SpecialHurt || hurtType == HurtType::Stun)
        for (const Ref<Object>& red : redBody) red->Show();
    if (hurtType != HurtType::Red) SetDebuff(hurtType, newDebuffTm);
}

void Player::EndStun() {
    curStunTime = 0;
    SetActive(stunEffectTF, false);
}

void Player::SetDebuff(HurtType hurtType, float DebuffTm) {
    const bool isStunned = curStunTime > 0 && curStateType == StateEnum::Stun;
    switch (hurtType) {
        case HurtType::HardHurt:
            if (isStunned) EndStun();
            SetActive(HardHurtEffectTF, true);
            SetState(StateEnum::HardHurt);
            break;
        case HurtType::SpecialHurt:
            if (isStunned) EndStun();
            SetState(StateEnum::SpecialHurt);
            break;
        case HurtType::Stun:
            debuffTm = DebuffTm;
            SetState(StateEnum::Stun);
            UIDebuff::SetUIDebuff(object, UIDebuff::DebuffType::眩晕, 0, 0);
            break;
        default:
            break;
    }
}

void Player::SetShieldBuff(float shieldBuffTime) {
    curShieldBuffTime = shieldBuffTime;
    SetActive(shieldBuffEffectTF, true);
}

bool Player::AddHp(int add, Ref<Object> effect) {
    if (curHp < 1 || curHp >= maxHp) return false;
    add = std::min(add, maxHp - curHp);
    UIDebuff::SetUIDebuff(object, UIDebuff::DebuffType::治疗, add, 0);
    curHp += add;
    if (effect) Data::self->objectPool->SetSpawn(effect, object.Position(), {}, object);
    return true;
}

void Player::SetDead() {
    if (curHp > 0) return;
    if (curStateType == StateEnum::Summon) SetState(StateEnum::Move);  // whom he called still comes
    isDead = true;
    SetControlMove(false, isMoveRight);
    Data::self->SetEnemyTarget();
    SetActive(curNormalAttack, false);
    Data::self->controls.buttons.Take(Hold::Death);
    deathSequence = Run(OfferRevival());
}

Sequence Player::OfferRevival() {
    co_await Seconds(untilEndIsSeen);
    Data::self->controls.buttons.Release(Hold::Death);
    if (Data::self->isDirectStart)
        Log::Info("主角死了，重新开始吧！");
    else
        PanelGameRelive::OpenPanel();
    if (mDriverObj && driver)
        SoundEffectMgr::self->SetPlayEffectAC(driver->carNeededRepaireAC);
    else
        SoundEffectMgr::self->PlayOneOf(DeadAudio);
}

void Player::SetRevive() {
    deathSequence.Stop();
    Data::self->controls.ReleaseAll();
    Data::self->curReviveNum += 1;
    // Above the clouds it is the pet who fell, and he waits on the road.
    if (Data::self->beFlyModel) return FollowC::self->Relife();
    SetActive(ReviveEffectTF, true);
    SoundEffectMgr::self->PlayOneOf(reviveAC);
    SetActive(MyTFBody, true);
    SetInit();
    // Who fell on foot has had his vehicle mended, too.
    const Ref<Vehicle> parked = curType == RoleType::T_Sheep ? Data::self->CurCar : nullptr;
    if (parked) parked->SetInitAttribute();
    SetShieldBuff(shieldAfterRevival);
    Data::self->SetEnemyTarget();
    SetActive(stunEffectTF, false);
    SetState(StateEnum::Move);
    SetActive(MyHPTF, true);
    if (FollowC::self) FollowC::self->ReturnWithHero();
}

void Player::SetWinState() {
    if (Data::self->beFlyModel) return FlyShootModel::self->SetFlyModel(FlyModelState::Fly_End);
    if (!isDead) SetState(StateEnum::Move);
    Run(WinWhenSkillIsOver());
    SetAttract(true);
}

// Nor does a wreck cheer: who fell with the last enemy does it once he is back.
Sequence Player::WinWhenSkillIsOver() {
    do co_await Seconds(0.1);
    while (curStateType == StateEnum::Skill || isDead);
    Data::self->controls.steering.Take(Hold::Win);
    SetState(StateEnum::Win);
    // The word of the win hides nobody on a tall vehicle, either.
    CameraMgr::self->ShowWin(object.Position() + Vector3{0, BiontHpAddHeigh / 2, 0});
    if (FollowC::self) FollowC::self->JoinInCheering();
    // Who sits at the wheel cheers.
    const Ref<Player> cheering = mDriverObj ? mDriverObj->Get<Player>() : nullptr;
    SoundEffectMgr::self->PlayOneOf(cheering ? cheering->winAC : winAC);
}

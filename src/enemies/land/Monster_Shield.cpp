/*
 * Runs an enemy with two lives in a row: a shield with its own hit points, then the body with
 * those from its attributes. While beShieldIng holds, hits are taken off the shield and refused to
 * the body. An empty shield leads through ShieldBreak and ShieldDoublt, either into one MoveAttack
 * or straight to Idle. beShieldIng stays true through the break and falls only in LoseShield,
 * which also picks the other attack and refills the health.
 */
#include "enemies/land/Monster_Shield.h"

#include "combat/AnimatorEvent.h"
#include "combat/StepSkill.h"
#include "core/Data.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"

BIND(Monster_Shield, Enemy) {
    FIELDS(shootShieldTarPos, ShieldHp, ShieldAddHpWithLV, moveAttackEffect);
    FIELDS(ShieldObj, BreadObj, shieldBreakEffect, doubtEffect, angryEffect);
    FIELDS(beShieldIng, curShieldHp);
}
BIND(WalkShield, EnemyState) {
    FIELDS(moveTm, moveSpeedWithShield);
}
BIND(IdleShield, EnemyState) {
    FIELD(stopTm);
}
BIND(ShieldBreakShield, EnemyState) {}
BIND(ShieldDoubltShield, EnemyState) {}
BIND(MoveAttackShield, EnemyState) {
    FIELDS(moveAttackSpeed, moveAttackHurtType);
}

void Monster_Shield::SubOnEnable() {
    beShieldIng = true;
    // The bar shows the shield first. With ShieldHp 100, ShieldAddHpWithLV 20 and chapter level 3,
    // all three values start at 160.
    curShieldHp = curHp = maxHp = ShieldHp + ShieldAddHpWithLV * Data::self->GetChapterLv();
    myShowHpBar.OnInit(*this, maxHp);
    SetActive(ShieldObj, true);
    SetActive(BreadObj, true);
}

void Monster_Shield::SetComeState() {
    ComeInWith("Walk", StateEnum::Walk);
}

void Monster_Shield::SetHp() {
    curHp = maxHp = attributeDataConf.GetHp(Data::self->GetChapterLv());
    myShowHpBar.OnInit(*this, maxHp);
}

void Monster_Shield::LoseShield() {
    // The flag has to fall first, because GetAttackI chooses the attack by it.
    beShieldIng = false;
    GetAttackI();
    SetHp();
}

void Monster_Shield::BreakShield() {
    SetActive(ShieldObj, false);
    SetActive(BreadObj, false);
    if (shieldBreakEffect) shieldBreakEffect->SetInit();
}

void Monster_Shield::TellAnimator() const {
    myAnimator->SetFloat("ShieldValue", beShieldIng ? 1.f : 0.f);
}

void Monster_Shield::UpdateExpression() {
    // The state is asked by its animator name, so any name beginning with Attack counts, and
    // renaming these states there would stop the effect.
    if (beShieldIng) return;
    const std::string_view state = myAnimator->State().name;
    SetActive(angryEffect, state == "MoveAttack" || state.starts_with("Attack"));
}

bool Monster_Shield::IsCanReceiveAttack(int attack, Vector3, bool, HurtType, float) {
    // Behind the shield the answer is no, since the damage has already been dealt with here. A hit
    // of 15 on a shield of 10 leaves -5 and starts the break; later hits then return at once until
    // LoseShield.
    if (!beShieldIng) return true;
    if (curShieldHp < 0) return false;
    curShieldHp -= attack;
    TakeDamage(attack);
    SetTurnRed();
    myShowHpBar.ChangeBloodBar();
    if (curShieldHp <= 0) {
        myShowHpBar.SetBloodDisappear();
        SetState(StateEnum::ShieldBreak);
    }
    return false;
}

void Monster_Shield::SetHurtTypeBuff(HurtType hurtType, Vector3, float) {
    // Other kinds of hit leave no mark through this call, with or without the shield.
    if (hurtType == HurtType::Red) SetTurnRed();
}

void Monster_Shield::GetAttackI() {
    // Attack 1 belongs to the shield and attack 0 to the time after it, so attacks needs at least
    // two entries.
    curAttackI = beShieldIng ? 1 : 0;
    attackCD = attacks[curAttackI]->skillCd;
}

bool Monster_Shield::GetIsCanBeAdsorption(Ref<Tornado> newTornado) {
    return !beShieldIng && Enemy::GetIsCanBeAdsorption(newTornado);
}

bool Monster_Shield::CreateBubble() {
    return !beShieldIng && Enemy::CreateBubble();
}

Vector3 Monster_Shield::GetShootTarPos() {
    // Once the shield is used up, shots aim at the body, even though beShieldIng may still be
    // true.
    return curShieldHp > 0 && shootShieldTarPos ? shootShieldTarPos->Position()
                                                : Enemy::GetShootTarPos();
}

void WalkShield::OnEnter() {
    StateOf::OnEnter();
    Own().TellAnimator();
    // Read only while shielded; without the shield it walks on until its target is in reach or
    // lost.
    moveStopTm = Clock::time + moveTm;
}

void WalkShield::OnStep() {
    const bool isShielded = Own().beShieldIng;
    if (!target->CheckMoveTarget() || target->CheckAttackTargetInRect()) {
        target->SetState(Idle);
        return;
    }
    const float speed = isShielded ? moveSpeedWithShield : target->MoveSpeed;
    target->object.MoveOwn({0, 0, speed * Clock::deltaTime});
    if (isShielded && Clock::time >= moveStopTm) target->SetState(Idle);
}

void IdleShield::OnEnter() {
    StateOf::OnEnter();
    Own().TellAnimator();
    // Zero is always past, so without a shield it walks again at once.
    startTm = Own().beShieldIng ? Clock::time + stopTm : 0;
}

void IdleShield::OnStep() {
    if (!target->moveTargetObj) return;
    if (target->CheckAttackTargetInRect()) {
        // With a target in reach but the attack still cooling down, it stands and waits instead of
        // walking.
        if (target->attackCD <= 0) target->SetState(Attack);
    } else if (Clock::time >= startTm) {
        target->SetState(Walk);
    }
}

void ShieldBreakShield::OnEnter() {
    StateOf::OnEnter();
    Own().BreakShield();
}

void ShieldBreakShield::OnStep() {
    // The flying pieces follow the clip's own time and so stay in step with it.
    if (Own().shieldBreakEffect) Own().shieldBreakEffect->UpdateAnima(clip.normalizedTime);
}

void ShieldDoubltShield::OnEnter() {
    StateOf::OnEnter();
    SetActive(Own().doubtEffect, true);
}

void ShieldDoubltShield::OnClipEnd() {
    // Somebody in reach gets the furious attack, and the shield is then given up at the end of
    // that clip; otherwise it is given up here.
    if (target->CheckAttackTargetInRect()) {
        target->SetState(MoveAttack);
    } else {
        Own().LoseShield();
        target->SetState(Idle);
    }
}

void MoveAttackShield::OnEnter() {
    StateOf::OnEnter();
    SetActive(Own().moveAttackEffect, true);
}

void MoveAttackShield::OnStep() {
    SetActive(Own().moveAttackEffect, true);
    if (!target->CheckAttackTargetInRect())
        target->object.MoveOwn({0, 0, static_cast<float>(moveAttackSpeed) * Clock::deltaTime});
}

// It strikes when it has swung its weapon once, or nobody would see what hit him.
void MoveAttackShield::OnClipEnd() {
    Own().LoseShield();
    // Reach is asked again at the end of the swing, so a victim who has stepped away is spared.
    if (target->CheckAttackTargetInRect())
        target->moveTargetObj->SetReceiveAttack(target->GetDamage(), Vector3::zero, false,
                                                moveAttackHurtType, 0, false);
    target->SetState(Idle);
}

void MoveAttackShield::OnLeave() {
    // The target may be gone by the time the state is left.
    if (target) SetActive(Own().moveAttackEffect, false);
}

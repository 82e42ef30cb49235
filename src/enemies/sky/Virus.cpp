/*
 * Runs the states of a sky boss and keeps the animator of its child Venom in step. SubSetAnim
 * hands the boss's indices and state on to Venom, the state translated to Venom's own enum. The
 * state classes choose what follows when a clip ends: a start leads to its attack, Happy to a
 * fixed attack or back to moving, and Dead to SetDead.
 */
#include "enemies/sky/Virus.h"

#include "core/SoundEffectMgr.h"
#include "engine/animation/Animator.h"

BIND(Venom, Component) {
    FIELD(curAttackI);
}
BIND(Virus, SkyBoss) {}
BIND(AttackStartVirus, ObjectState) {}
BIND(HappyVirus, ObjectState) {
    FIELD(happyACs);
}
BIND(DeadVirus, ObjectDeath) {}

void Venom::OnCreate() {
    animator = Get<Animator>();
}

void Venom::SetStateType(StateType stateType) {
    if (stateType == StateType::AttackStart) animator->SetInteger("StartI", curStartI);
    if (stateType == StateType::Attack) animator->SetInteger("AttackI", curAttackI);
    if (stateType == StateType::Happy) animator->SetInteger("HappyI", curHappyI);
    // The animator gets the enumerator's position, None 0 to Dead 7, so a new order in StateType
    // changes what it is told.
    animator->SetInteger("StateI", static_cast<int>(stateType));
    curStateType = stateType;
}

void Virus::OnCreate() {
    SkyBoss::OnCreate();
    venom = GetInChildren<Venom>(true);
}

void Virus::SubSetAnim() {
    using Mood = Venom::StateType;
    static const std::map<StateEnum, Mood> moods{{StateEnum::SkyMove, Mood::SkyMove},
                                                 {StateEnum::FlyMoveIn, Mood::FlyMoveIn},
                                                 {StateEnum::AttackStart, Mood::AttackStart},
                                                 {StateEnum::Attack, Mood::Attack},
                                                 {StateEnum::Happy, Mood::Happy},
                                                 {StateEnum::Hurt, Mood::Hurt},
                                                 {StateEnum::Dead, Mood::Dead}};
    if (!venom) return;
    // The indices go first, because SetStateType passes the one that fits the state to the
    // animator.
    venom->curAttackI = curAttackI;
    venom->curHappyI = curHappyI;
    venom->curStartI = curStartI;
    const auto mood = moods.find(curStateType);
    // A state without an entry gives None, so StateI becomes 0.
    venom->SetStateType(mood == moods.end() ? Mood::None : mood->second);
}

void Virus::SetDead() {
    isDead = true;
    object.Hide();
    SoundEffectMgr::self->SetPlayEffectAC(DeadAudioClip);
    CheckAllEnemyDead();
}

void AttackStartVirus::OnClipEnd() {
    // Start 1 leads to attack 1; it is set before the Attack state begins.
    target->curAttackI = target->curStartI;
    target->SetState(Attack);
}

void HappyVirus::OnBegin() {
    // An index past the end stays silent: with two clips, curHappyI 2 plays nothing.
    if (target->curHappyI < happyACs.Count())
        SoundEffectMgr::self->SetPlayEffectAC(happyACs[target->curHappyI]);
}

void HappyVirus::OnClipEnd() {
    constexpr int worstAttack = 2;
    if (SkyBoss::IsInSkillLesson()) {
        target->SetState(SkyMove);
        return target->Get<SkyBoss>()->GoOn();
    }
    target->curAttackI = worstAttack;
    target->SetState(Attack);
}

void DeadVirus::OnClipEnd() {
    target->SetDead();
}

/*
 * Gives fighters their shared groundwork: the subtraction of HP, the default choice of target, the
 * place where a hit shows on the body, and lookups of components that are made once and kept. The
 * base class ignores attacks, so a fighter loses HP only where its own class overrides
 * SetReceiveAttack and passes the loss to TakeDamage.
 */
#include "combat/Biont.h"

#include "core/Data.h"
#include "enemies/rooms/EnemyCreat.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "player/Player.h"
#include "world/CameraMgr.h"

BIND_ENUM(HurtType, NON, Red, Stun, Forzen, SpecialHurt, Immobilize, FlyAway, HardHurt, Down,
          SlowDown, Burn)
BIND_ENUM(BiontType, None, 普通狼, 钻地狼, 铁拳客狼, 平底锅狼, 狼牙棒狼, 举牌狼, 举牌狼小兵, 巫师狼,
          财神狼, 垃圾桶狼, 骑车狼, 炸弹球BOSS, 吸尘器狼, 拳击狼, 土豪狼, 机甲墨岩王, 狼族大将军,
          狂暴大野猪, SLM, BaoZhaSLM, QEV, QiQiuDaZui, PangXie, QiQiuPangXie, XiYi, TouKuiMao,
          XiaoHuoLong, DaYan, DSG, XSG, FLYPangXie, PigNormal, PigShield)

BIND(Biont, Component) {
    FIELDS(MyTFHeigh, isBoss, biontType, shadowTF, maxHp, curHp);
    FIELDS(isDead, BeInvincible, curDebuffType);
    FIELDS(attackTargetObj, moveTargetObj);
    FIELD(tellsHits);
}

void Biont::TakeDamage(int attack) {
    if (tellsHits)
        Log::Info(object.name + " loses " + std::to_string(attack) + " of " +
                  std::to_string(curHp) + " HP to " + StepInWork::Name());
    // Not clamped, so curHp can fall below zero: 20 HP less a killingAttack of 9999 leaves -9979.
    // Death is not decided here.
    curHp -= attack;
}

void Biont::SetReceiveAttack(int, Vector3, bool, HurtType, float, bool) {}

void Biont::SetAttackTarget() {
    const Ref<Player> hero = Data::self->CurPlayer;
    attackTargetObj = hero && !hero->isDead ? hero.Get() : nullptr;
}

// Keeps x and clamps y and z around bodyCenterV3. With height 2, radius 0.5 and a centre at y 1,
// top is 1.5, so y stays within -0.5 and 2.5.
Vector3 Biont::GetDamagePosition(Vector3 damagePos) {
    const Ref<CapsuleCollider> capsule = GetCapsuleCollider();
    const float top = capsule->height / 2 + capsule->radius;
    const Vector3 centre = bodyCenterV3;
    return {damagePos.x, Clamp(damagePos.y, centre.y - top, centre.y + top),
            Clamp(damagePos.z, centre.z - capsule->radius, centre.z + capsule->radius)};
}

bool Biont::GetBeInCamera() const {
    return CameraMgr::self && CameraMgr::self->IsInCameraView(object.Position().z);
}

Ref<Animator> Biont::GetAnimator() {
    if (!myAnimator) myAnimator = GetInChildren<Animator>(true);
    return myAnimator;
}

Ref<CapsuleCollider> Biont::GetCapsuleCollider() {
    if (!thisCapsuleCollider) thisCapsuleCollider = Get<CapsuleCollider>();
    return thisCapsuleCollider;
}

// The parent must not be null, as it is called at once.
void Biont::InitParent(Ref<EnemyCreat> parent) {
    parentCreate = parent;
    parent->AddBiontCreated(*this);
}

/*
 * Runs a flying boss from its warning to its defeat. SetBossFlyCome takes the buttons and enters
 * the boss in the shared list and count; when the warning is over, MakeEntrance starts FlyMoveIn,
 * which gives the buttons back once the camera sees the boss. From then on path markers choose its
 * states through SetPathState. OnDispose undoes the list entry, the count and the hold on the
 * buttons.
 */
#include "bosses/SkyBoss.h"

#include "bosses/LandBoss.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "ui/hud/GamePanel.h"
#include "ui/teach/PanelStoryDialog.h"
#include "world/ChapterMgr.h"
#include "world/MovePathControl.h"
#include "world/PathPointItem.h"

BIND(SkyBoss, ObjectBase) {
    FIELDS(shootTargetPoint, warning, HurtAniDelayTime, BeFlyInSky, BeCanControl);
    CALL(SetBossFlyCome);
}
BIND(FlyMoveInSkyBoss, ObjectState) {}
BIND(HurtSkyBoss, ObjectState) {}
BIND(AttackSkyBoss, ObjectAttack) {}

namespace {
constexpr float warned = 2;  // seconds before it comes
}

void SkyBoss::OnInit() {
    BeInvincible = true;
    BeFlyInSky = BeCanControl = isCounted = false;
    // Zero lets the very first hit play the hurt clip.
    hurtDelayTime = 0;
    curAttackI = curHappyI = curStartI = 0;
    myTFWidth = 5;
    myRigidbody->useGravity = false;
    object.SetEulerAngles({0, 180, 0});
    object.SetLocalScale(Vector3::one);
    CheckHp();
}

// It has no bar of its own, but its HP should still fit one.
void SkyBoss::CheckHp() const {
    const ChapterMgr::ChapterContrl* const chapter = ChapterMgr::self->Chapter();
    if (!chapter || chapter->BossHpConfigues.IsEmpty()) return;
    LandBoss::CheckBars(curHp, chapter->BossHpConfigues[0].BossHpOfOne);
}

void SkyBoss::SetBossFlyCome() {
    Data& data = *Data::self;
    data.controls.buttons.Take(Hold::Boss);
    // It can be hurt from here on, still during the warning, so it may die before MakeEntrance
    // runs.
    BeCanControl = BeInvincible = false;
    BeFlyInSky = true;
    myRigidbody->useGravity = false;
    if (movePathControl) movePathControl->SetStop(true);
    if (!data.isDirectStart && GamePanel::self) GamePanel::self->SetFlyBossComeWarn(warning);
    CountAmongBosses();
    data.curSkyEnemyBionts.Add(*this);
    Tool::SetCoroutine(
        *this, [this] { MakeEntrance(); }, warned);
}

// One that rose from the road has left its count there, for the first who comes after it.
void SkyBoss::CountAmongBosses() {
    if (isCounted) return;
    int counted = 0;
    for (const Ref<Biont>& other : Data::self->curSkyEnemyBionts)
        if (const Ref<SkyBoss> boss = other->Get<SkyBoss>()) counted += boss->isCounted;
    // A count above that of the listed bosses was left behind and is taken over. With 1 in the
    // counter and no counted boss listed, it stays 1; the next boss finds 1 counted and raises it
    // to 2.
    if (Data::self->curAttackBossNum <= counted) Data::self->curAttackBossNum += 1;
    isCounted = true;
}

void SkyBoss::MakeEntrance() {
    if (isDead) return;  // beaten from afar
    BeCanControl = true;
    SoundEffectMgr::self->SetPlayBgAC(SoundEffectMgr::self->M_BG_SkyBoss);
    SetState(StateEnum::FlyMoveIn);
}

void SkyBoss::OnDispose() {
    BeFlyInSky = false;
    // Only a boss that was counted takes one off, and clearing the flag keeps a second call from
    // doing it again.
    if (isCounted) Data::self->curAttackBossNum -= 1;
    isCounted = false;
    Data::self->curSkyEnemyBionts.Remove(this);
    Data::self->controls.buttons.Release(Hold::Boss);
}

void SkyBoss::UpdateLogic() {
    // The delay stands still until the entrance, so during the warning at most one hurt clip plays
    // if HurtAniDelayTime is above zero.
    if (BeCanControl) hurtDelayTime -= Clock::deltaTime;
}

void SkyBoss::GoOn() {
    if (movePathControl) movePathControl->SetStop(false);
}

bool SkyBoss::IsInSkillLesson() {
    return !Data::self->isDirectStart && GamePanel::self && GamePanel::self->beTeachFlySkill;
}

void SkyBoss::SetPathState(const ChangeAnimaType& change) {
    StateEnum state = change.bossState;
    // This must come before the indexes are stored: in a lesson an AttackStart with index 1 sets
    // curHappyI to 1 and leaves curStartI alone.
    if (state == StateEnum::AttackStart && IsInSkillLesson()) state = StateEnum::Happy;
    if (state == StateEnum::Attack) curAttackI = change.index;
    if (state == StateEnum::Happy) curHappyI = change.index;
    if (state == StateEnum::AttackStart) curStartI = change.index;
    SetState(state);
}

void SkyBoss::SetReceiveAttack(int attack, Vector3, bool, HurtType, float, bool) {
    using enum StateEnum;
    if (isDead || BeInvincible || curStateType == Provocation) return;
    UpdateHpNum(-attack);
    // One that never arrived would keep the buttons.
    const bool isBusy = curStateType == Hurt || curStateType == Attack || curStateType == Happy ||
                        curStateType == AttackStart || curStateType == AttackEnd ||
                        curStateType == FlyMoveIn;
    // Every accepted hit costs HP, but the clip is limited. With a HurtAniDelayTime of 2, hits at
    // 0 and 1 seconds both count and only the first one shows.
    if (hurtDelayTime <= 0 && !isBusy) {
        hurtDelayTime = HurtAniDelayTime;
        SetState(Hurt);
        SoundEffectMgr::self->SetPlayEffectAC(HurtAudioClip);
    }
    if (curHp > 0) return;
    // Set before OnBeaten, so that later hits return at the top and the defeat happens once. The
    // buttons stay taken until OnDispose.
    isDead = true;
    Data::self->controls.buttons.Take(Hold::Boss);
    OnBeaten();
}

// A boss that was beaten by a hit is already marked dead, so this sweep passes over it.
void SkyBoss::CheckAllEnemyDead() {
    for (const Ref<Biont>& enemy : Data::self->curSkyEnemyBionts)
        if (const Ref<ObjectBase> flyer = enemy->Get<ObjectBase>();
            flyer && !enemy->isDead && !enemy->BeTrackered)
            flyer->SetDead();
}

Vector3 SkyBoss::GetShootTarPos() {
    return shootTargetPoint ? shootTargetPoint->Position() : bodyCenterV3;
}

Vector3 SkyBoss::GetDamagePosition(Vector3 damagePos) {
    constexpr float inFront = 5;
    const CapsuleCollider& capsule = *GetCapsuleCollider();
    const float half = capsule.height / 2;
    // With the centre at y 10, height 4 and radius 1, y is kept between 8 and 13, so a hit at 20
    // shows at 13.
    return {damagePos.x + inFront,
            Clamp(damagePos.y, bodyCenterV3.y - half, bodyCenterV3.y + half + capsule.radius),
            bodyCenterV3.z - capsule.radius / 2};
}

void FlyMoveInSkyBoss::OnBegin() {
    Own().GoOn();
}

void FlyMoveInSkyBoss::OnStep() {
    if (!Tool::CheckInCamera(target->object, target->distanceCamera)) return;
    Data::self->controls.buttons.Release(Hold::Boss);
    target->BeInvincible = false;
    // Leaving this state keeps the release and the story dialog from being repeated in the next
    // frame.
    target->SetState(SkyMove);
    PanelStoryDialog::OpenPanel(Data::self->selectChapterI, DialogPath::Path_LJAppear);
}

void HurtSkyBoss::OnClipEnd() {
    target->SetState(Own().BeFlyInSky ? SkyMove : Idle);
}

void AttackSkyBoss::OnLeave() {
    ObjectAttack::OnLeave();
    // While one attack clip follows another the path keeps waiting; any other state sets it moving
    // again.
    if (target && target->curStateType != Attack && target->curStateType != AttackEnd) Own().GoOn();
}

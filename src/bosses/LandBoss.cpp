/*
 * Carries a land boss from its arrival to its defeat. SubOnEnable makes it invincible and holds
 * the hero; EndArrival undoes both, and CloseArena then fences in the road. In the fight BossIdle
 * counts an attack and starts it, BossAttack sees it through, and GetAttackI uses that count to
 * repeat it or move on. Damage comes in through SetReceiveAttack, which hands over to OnBeaten at
 * zero HP, and WinFight finally takes the boss out of the shared lists and counts.
 */
#include "bosses/LandBoss.h"

#include "combat/StepSkill.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/animation/Animator.h"
#include "player/Player.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/SkillBtn.h"
#include "ui/teach/PanelTeach.h"
#include "ui/teach/PanelTryUseRole.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"

BIND_RECORD(AttackConfig) {
    FIELDS(beHasPre, repeatTimes, repeatInternal);
}
BIND_RECORD(LandBoss::AttackSign) {
    FIELD(LightSign);
}
BIND(LandBoss, Enemy) {
    FIELDS(bossType, bossEnum, CurChapterBossHpOfOne, attackConfigs, loopAttackInterval);
    FIELDS(attackSigns, isFollowCAlreadDead);
    FIELDS(HurtNumY, HurtNumZ, isHurtNumAbove, BossCamera, CameraSetDeepth, CameraSetWide,
           CameraSetHeigh);
    FIELDS(BodyTF, DurnovakAnimator, curAttackTimes);
}
BIND(BossEnter, EnemyState) {
    FIELDS(next, enterAudio);
}
BIND(BossWalkToFight, EnemyState) {
    FIELDS(bossEndPosOfView, arenaDepth, WalkAudioClip, TaidunSpeak);
}
BIND(BossIdle, EnemyState) {}
BIND(BossAttack, EnemyAttackNormal) {}
BIND(BossRoar, EnemyState) {
    FIELDS(next, momentOfRoar, roarAudio);
}

namespace {
constexpr float roomBeforeHero = 5, roomBehind = 14;  // around an arena, up to the picture's edges
constexpr float timeOfView = 0.5f;
}  // namespace

void LandBoss::SubOnEnable() {
    BeInvincible = true;
    IsTeachSkill = IsUseRobotTank = false;
    curAttackI = curAttackTimes = 0;
    HoldHero();
    ShowBody(true);
    HideAttackSigns();
    SetActive(BossCamera, true);
    // Has to come before the HUD call below, which asks for the size of a bar.
    ChooseHpOfOneBar();
    if (!Data::self->isDirectStart && GamePanel::self)
        GamePanel::self->showBossHp(*this, HpOfOneBar(), maxHp, bossEnum);
}

void LandBoss::ChooseHpOfOneBar() {
    if (const ChapterMgr::ChapterContrl* const chapter = ChapterMgr::self->Chapter()) {
        for (const ChapterMgr::BossHPConf& row : chapter->BossHpConfigues) {
            // The first row for this type wins. Without a chapter or a matching row the bound
            // value stays, and the lower limit of 1 keeps it usable as a divisor.
            if (row.bossType != bossType) continue;
            CurChapterBossHpOfOne = row.BossHpOfOne;
            break;
        }
    }
    CurChapterBossHpOfOne = std::max(1, CurChapterBossHpOfOne);
    CheckBars(curHp, CurChapterBossHpOfOne);
}

void LandBoss::CheckBars(int hp, int hpOfOne) {
    constexpr int mostBars = 97;  // that the HUD has digits for
    // This merely logs. The division drops the remainder: at 100 HP a bar, 9799 HP make 97 bars
    // and pass, while 9800 make 98 and are reported.
    if (hp / std::max(1, hpOfOne) > mostBars) Log::Passing("BossHpConfigues设置的太小了");
}

// Needs a matching ReleaseHero, which EndArrival calls; otherwise the hero stays held.
void LandBoss::HoldHero() {
    Data::self->controls.Take(Hold::Boss);
    Data::self->BeBossComeCamera = true;
}

void LandBoss::ReleaseHero() {
    Data::self->controls.Release(Hold::Boss);
    Data::self->BeBossComeCamera = false;
}

void LandBoss::CountAsFighting() {
    // WinFight takes this one off again, and EndsLevel relies on the count.
    Data::self->curAttackBossNum += 1;
}

void LandBoss::ShowBody(bool isShown) {
    for (const Ref<Object>& part : BodyTF) SetActive(part, isShown);
}

void LandBoss::SetComeState() {
    ComeInWith("Enter", StateEnum::Enter);
}

void LandBoss::BeginFight(float arenaDepth) {
    SetState(StateEnum::Idle);
    EndArrival();
    CloseArena(arenaDepth);
}

void LandBoss::EndArrival() {
    BeInvincible = false;
    SetActive(BossCamera, false);
    ReleaseHero();
}

// The arena is one view long and ends arenaDepth behind the boss. With the boss at 100, a depth of
// 15 and a view of 40 it runs from 75 to 115. The stretch for the camera starts 5 earlier, at 70,
// and reaches to 117 if the boss is 3 wide, since 100 + 3 + 14 is more than 115.
void LandBoss::CloseArena(float arenaDepth) {
    const Vector3 end = object.Position() + Vector3{0, 0, arenaDepth};
    CameraMgr& camera = *CameraMgr::self;
    const Vector3 start = end - Vector3{0, 0, camera.TheCameraZArea};
    camera.SetDoor(false, start, end);
    const float right = std::max(end.z, object.Position().z + myTFWidth + roomBehind);
    camera.HoldStretch(start.z - roomBeforeHero, right, timeOfView);
}

void LandBoss::HoldView(float shareBefore) {
    CameraMgr& camera = *CameraMgr::self;
    const Vector3 place = object.Position();
    // For a boss at 100, a view of 40 and a share of 0.5, both parts are 20 and the doors stand at
    // 59 and 105.
    const float before = shareBefore * camera.TheCameraZArea;
    const float behind = camera.TheCameraZArea - before;
    camera.SetDoor(false, place - Vector3{0, 0, before + 21}, place + Vector3{0, 0, behind - 15});
    camera.isCanMove = false;
}

void LandBoss::FrameFight() {
    CameraMgr& camera = *CameraMgr::self;
    const float now = camera.object.Position().z - Data::self->CurPlayer->object.Position().z;
    // A hero who has driven on to the right of a held picture would not see the boss before him.
    const float ahead = std::max(now, camera.Oriwide);
    camera.SetCameraMove(false, CameraSetDeepth, CameraSetHeigh, ahead - 13, 0.5f);
}

void LandBoss::PilotPlays(const std::string& state) {
    if (DurnovakAnimator) DurnovakAnimator->Play(state);
}

void LandBoss::GetAttackI() {
    if (attackConfigs.IsEmpty()) return;
    const AttackConfig& current = attackConfigs[curAttackI];
    // BossIdle raised the count when the attack began. With two repeats, a count of 1 asks for the
    // same attack again after repeatInternal; a count of 2 resets it and goes on to the next.
    if (curAttackTimes < current.repeatTimes) {
        attackCD = current.repeatInternal;
    } else {
        curAttackTimes = 0;
        curAttackI = NextAttack();
        attackCD = PauseBefore(curAttackI);
    }
    // Moves 0 to 2 and 1 to 3, so that a list of four alternates between its last two.
    if (isFollowCAlreadDead && curAttackI < 2) curAttackI += 2;
    SetAttackSign(true);
}

void LandBoss::SetAttackSign(bool isActive) {
    // There may be fewer signs than attacks; those without one simply show no lamps.
    if (curAttackI >= attackSigns.Count()) return;
    for (const Ref<Object>& light : attackSigns[curAttackI].LightSign) light->SetActive(isActive);
}

int LandBoss::NextAttack() const {
    return (curAttackI + 1) % attackConfigs.Count();
}

float LandBoss::PauseBefore(int attack) const {
    return attack == 0 && loopAttackInterval > 0 ? loopAttackInterval : attacks[attack]->skillCd;
}

void LandBoss::HideAttackSigns() {
    for (const AttackSign& sign : attackSigns)
        for (const Ref<Object>& light : sign.LightSign) light->Hide();
}

void LandBoss::SetReceiveAttack(int attack, Vector3, bool isCrit, HurtType, float, bool) {
    // The test for HP also keeps a beaten boss from running OnBeaten a second time.
    if (attack <= 0 || curHp <= 0 || BeInvincible) return;
    TakeDamage(attack);
    if (attack < killingAttack && !Data::self->isDirectStart) ShowLostHp(attack, isCrit);
    if (curHp > 0) return;
    // Asked while this boss is still in the count, before its end can call WinFight.
    if (EndsLevel()) ChapterMgr::KeepWin();
    OnBeaten();
}

void LandBoss::ShowLostHp(int attack, bool isCrit) const {
    const Vector3 above{0, isHurtNumAbove ? HurtNumY : 0, 0};
    // HurtNumY serves as either height or spread; where it is the height, the spread is fixed at
    // 2.
    const float spread = isHurtNumAbove ? 2 : HurtNumY;
    ShowHurtNumber(attack, isCrit, bodyCenterV3 + above, {spread, HurtNumZ});
}

void LandBoss::HelpNewcomer(RoleType helper, float shareForHelp, float shareForLesson) {
    const Data& data = *Data::self;
    const bool isFirstLevel = !data.endlessMode && data.selectChapterI == 0;
    if (data.isDirectStart || !isFirstLevel || curHp <= 0 || !data.IsHeroStanding()) return;
    constexpr int strongest = 5;  // the golden driver, and the car that turns into a robot
    // Converted before dividing, as whole numbers would give 0 for anything short of full HP: 300
    // of 1000 must be 0.3.
    const float left = static_cast<float>(curHp) / static_cast<float>(maxHp);
    if (data.curPlayerI != strongest && left <= shareForHelp &&
        !std::exchange(IsUseRobotTank, true))
        PanelTryUseRole::OpenPanel(helper, strongest, false);
    // Keeps the panel's answer, so a lesson that didn't open is tried again at the next call. The
    // offer of help above is made once, whatever comes of it.
    if (left <= shareForLesson && !IsTeachSkill)
        IsTeachSkill = PanelTeach::OpenPanel(TeachEnum::Teach_Skill, GamePanel::self->skillBtn,
                                             data.selectChapterI);
}

bool LandBoss::EndsLevel() const {
    // One is the boss itself, which is still counted; a second one fighting keeps the level open.
    return parentCreate && parentCreate->isEndAttackRoom && Data::self->curAttackBossNum <= 1;
}

Sequence LandBoss::StartDead() {
    // The body stays visible until the effects are over, and the win waits for them too.
    co_await ShowDeadEffects();
    ShowBody(false);
    WinFight();
}

void LandBoss::WinFight() {
    Data::self->curAttackBossNum -= 1;
    // It leaves the list of enemies before the rest are felled, and hides itself last.
    Data::self->curGroundEnemyBionts.Remove(this);
    Data::self->setAllEnemyDead();
    object.Hide();
}

void BossEnter::OnEnter() {
    StateOf::OnEnter();
    SoundEffectMgr::self->SetPlayEffectAC(enterAudio);
}

void BossWalkToFight::OnEnter() {
    StateOf::OnEnter();
    const Ref<Player> hero = Data::self->CurPlayer;
    const float gap = hero ? target->object.Position().z - hero->object.Position().z : 0;
    // One that has come too near steps back, or the hero would never face it.
    const float way = gap - bossEndPosOfView * CameraMgr::self->TheCameraZArea;
    // Pace and way share a sign, so the time is never negative. With a goal of 20 ahead and a
    // speed of 5, a gap of 30 means 2 s forwards and a gap of 10 means 2 s backwards.
    pace = way > 0 ? target->MoveSpeed : -target->MoveSpeed;
    endWalkTm = Clock::time + way / pace;
    SoundEffectMgr::self->SetPlaySpeakAC(WalkAudioClip);
}

void BossWalkToFight::OnStep() {
    if (Clock::time < endWalkTm) {
        target->object.MoveOwn({0, 0, pace * Clock::deltaTime});
        return;
    }
    SoundEffectMgr::self->SetPlayEffectAC(TaidunSpeak);
    BeginFight();
}

void BossIdle::OnStep() {
    if (target->curHp <= 0 || target->attackCD > 0) return;
    // Counted at the start of an attack, because GetAttackI compares the number once it is over.
    ++Own().curAttackTimes;
    target->SetState(Attack);
}

void BossAttack::OnEnter() {
    StateOf::OnEnter();
    // GetAttackI lit the lamps as a warning, which ends as the attack begins.
    Own().SetAttackSign(false);
}

void BossAttack::OnStep() {
    // The clip of the last attack may still play in the frame in which the next one was asked for.
    if (!clip.IsName("Attack" + std::to_string(target->curAttackI))) return;
    FollowSkillSpeed();
    if (attack->object.IsActive()) return;
    // Undoes the skill's speed before Idle plays.
    animator->speed = 1;
    target->SetState(Idle);
}

void BossRoar::OnEnter() {
    StateOf::OnEnter();
    hasRoared = false;
}

void BossRoar::OnStep() {
    // Waits for the given share of the clip, then sounds and shakes once for each entry into the
    // state.
    if (hasRoared || clip.normalizedTime < momentOfRoar) return;
    hasRoared = true;
    SoundEffectMgr::self->SetPlayEffectAC(roarAudio);
    CameraMgr::self->shakeScreen(ShakeType::shakeType1);
}

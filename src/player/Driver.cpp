/*
 * Keeps the driver's animator in step with the states handed to SetState, which filters them while
 * the driver is in Move. OnFrame reads the running clip and returns to Move once a one-shot clip
 * has ended. The animator graph depends on where the driver is: SetVehicle picks it by vehicle
 * type, and GetOff exchanges it for onFoot.
 */
#include "player/Driver.h"

#include "engine/animation/Animator.h"
#include "player/VehicleType.h"
#include "world/ChapterMgr.h"

using enum Player::StateEnum;

BIND_RECORD(Driver::DriverAniController) {
    FIELDS(_vehicleType, _aniController);
}
BIND(Driver, Component) {
    FIELDS(_roleName, _nomalAniController, _driverAniControllers, onFoot);
    FIELDS(roleComeACInBossLevel, roleComeACInNumLevel, roleComeACInRescueLevel,
           roleComeACInZhongdianLevel, roleComeACInTimeLimitLevel, hurtAC, carNeededRepaireAC);
    FIELDS(animator, curStateType);
    CALL(SetAnimator);
}

namespace {
// What a driver at the wheel takes its hands off for.
constexpr Player::StateEnum passingFromMove[] = {Skill, Stun, ShowTankCome, Board,
                                                 Win,   Dead, IdleOnGround};

// The clips after which it takes the wheel again.
struct OneShot {
    Player::StateEnum state;
    std::initializer_list<const char*> clips;
};
// States without a row here, such as Skill, Stun or Dead, have no end of their own and last until
// another SetState.
const OneShot oneShots[] = {
    {SpecialHurt, {"SpecialHurt"}},   {HardHurt, {"HardHurt"}},
    {ShowTankCome, {"ShowTankCome"}}, {BoardShow, {"飞跃01", "飞跃02", "飞跃03"}},
    {SpecialIdle, {"SpecialIdle"}},   {Win, {"Win"}},
};
}  // namespace

void Driver::OnCreate() {
    if (!animator) animator = GetInChildren<Animator>(true);
}

void Driver::SetVehicle(Ref<Player> vehicle) {
    _vehicleParent = vehicle;
    SetVehicleAni(vehicle->_vehicleType);
}

void Driver::GetOff() {
    animator->graph = onFoot;
    SetOn(false);
}

void Driver::SetVehicleAni(VehicleType type) {
    // A vehicle can be set before OnCreate has run, so the animator is fetched here if needed.
    if (!animator) OnCreate();
    // The default goes in first, so a type without a row keeps it; of several rows for one type
    // the first counts.
    animator->graph = _nomalAniController;
    for (const DriverAniController& seat : _driverAniControllers) {
        if (seat._vehicleType != type) continue;
        animator->graph = seat._aniController;
        break;
    }
}

Ref<AudioClip> Driver::EntranceVoice() const {
    // Without a chapter manager, or for a kind of level not listed below, the result is null, and
    // callers must expect that.
    if (!ChapterMgr::self) return nullptr;
    switch (ChapterMgr::self->CurChapterType()) {
        case ChapterTargetType::Resuce_Animal:
        case ChapterTargetType::Resuce_Animal_Mode:
            return roleComeACInNumLevel;
        case ChapterTargetType::Limit_Time:
            return roleComeACInTimeLimitLevel;
        case ChapterTargetType::Resuce_Boss:
            return roleComeACInBossLevel;
        case ChapterTargetType::Reach_End:
        case ChapterTargetType::FlyDistance:
            return roleComeACInZhongdianLevel;
        case ChapterTargetType::SmashCage:
            return roleComeACInRescueLevel;
    }
    return nullptr;
}

void Driver::SetState(Player::StateEnum state) {
    if (state == curStateType) return;
    // From Move, HardHurt is dropped because it isn't in the list, while Stun passes; once in
    // Stun, HardHurt passes too.
    const bool isPassing = curStateType != Move || std::count(std::begin(passingFromMove),
                                                              std::end(passingFromMove), state) > 0;
    if (!isPassing) return;
    curStateType = state;
    animator->SetInteger(Player::stateI_Str, static_cast<int>(state));
}

void Driver::OnFrame() {
    // Must be read before IsClipOver, which judges by this copy.
    stateInfo = animator->State();
    if (IsClipOver()) SetState(Move);
}

bool Driver::IsClipOver() const {
    if (stateInfo.normalizedTime < 1) return false;
    // The clip's name is checked as well as its time: just after a change the animator may still
    // report the finished previous clip, which would end the new state at once.
    for (const OneShot& shot : oneShots)
        if (shot.state == curStateType)
            return std::any_of(shot.clips.begin(), shot.clips.end(),
                               [&](const char* clip) { return stateInfo.IsName(clip); });
    return false;
}

void Driver::SetAnimator(int aniI) {
    // curStateType keeps its value, so the next SetState is still judged by the state before this
    // call.
    animator->SetInteger(Player::stateI_Str, aniI);
}
void Driver::SetForward(float forward) {
    // Without an animator the value is simply dropped.
    if (animator) animator->SetFloat("Forward", forward);
}
void Driver::SetBoardI(int boardI) {
    animator->SetInteger("BoardI", boardI);
}

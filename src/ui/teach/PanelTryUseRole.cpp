/*
 * Offers a role in the middle of a level and brings it into play when the button is pressed.
 * OpenPanel leads through IsWanted and, for the car that turns into a robot, through a story whose
 * end calls GoOnAfterStory and so returns here. ShowRole then fills the panel, and the finger of
 * PanelTeach is borrowed for the button. BtnTry returns the finger, closes the panel and passes
 * the role on to TryVehicle or TryDriver.
 */
#include "ui/teach/PanelTryUseRole.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/SoundEffectMgr.h"
#include "engine/screens/Text.h"
#include "garage/RoleUiShowSingle.h"
#include "platform/InitSet.h"
#include "player/Player.h"
#include "player/Player_CarAndRobot.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/MemberUseControl.h"
#include "ui/hud/SkillBtn.h"
#include "ui/teach/PanelStoryDialog.h"
#include "ui/teach/PanelTeach.h"
#include "ui/teach/TeachMgr.h"

BIND_RECORD(PanelTryUseRole::TryConfig) {
    FIELDS(roleType, roleI, tryShowPanel, rolePos, name, offer, answer);
}
BIND(PanelTryUseRole, PanelBase) {
    FIELDS(btnTry, btnTryParticle_Car5, fingerTF, tryRoleAC, tryConfigLists, nameTX, offerTX,
           answerTX);
    FIELDS(roleType, roleI, beStill, teachTryRole);
    CALL(BtnTry);
    CALL(bePanelActive);
}

namespace {
// How often a role was offered. Who has no record, as the golden driver, is remembered until the
// game ends.
int& TimesOffered(RoleType roleType, int roleI) {
    static std::map<std::pair<RoleType, int>, int> withoutRecord;
    Data::SavePlayer* const save = Data::self->GetSave(roleType, roleI);
    return save ? save->beTry : withoutRecord[{roleType, roleI}];
}
}  // namespace

void PanelTryUseRole::OpenPanel(RoleType roleType, int roleI, bool beStill) {
    if (Data::self->isDirectStart || InitSet::self->beUnTryRole) return;
    if (Fetch(panelName, 1)) self->openPanel(roleType, roleI, beStill);
}

void PanelTryUseRole::GoOnAfterStory() {
    // The first call left beStill on the panel before its story began, so the second asks under
    // the same terms.
    OpenPanel(RoleType::T_Car, carThatTurnsIntoRobot, self && self->beStill);
}

bool PanelTryUseRole::IsWanted(RoleType type, int role) const {
    if (type == RoleType::T_Pet) return true;
    const Data& data = *Data::self;
    const Player& hero = *data.CurPlayer;
    const bool isDriver = type == RoleType::T_Sheep;
    // Whoever is in play now isn't offered, whether the data or the hero itself names them.
    const bool isHere = isDriver ? role == data.curPlayerI || role == hero.DriverI()
                                 : role == data.curCarI || role == hero.id;
    // Known means offered before and owned; one of the two isn't enough. An owned car that was
    // offered once is refused, unless beStill is set. For a driver beStill makes no difference.
    const bool isKnown = TimesOffered(type, role) != 0 && GameDataSave::BeHas(type, role);
    return !isHere && (!isKnown || (!isDriver && beStill));
}

void PanelTryUseRole::openPanel(RoleType type, int role, bool still) {
    beStill = still;
    if (!IsWanted(type, role)) return;
    const bool isRobot = type == RoleType::T_Car && role == carThatTurnsIntoRobot;
    // It comes back here when it has been told.
    if (isRobot && !teachTryRole && PanelStoryDialog::AskFor(DialogPath::第一关试用教学前)) {
        // Lets the call after the story pass this point. exitPanel clears it for the next offer.
        // If no story is due, the offer opens at once.
        teachTryRole = true;
        return;
    }
    roleType = type;
    roleI = role;
    object.Show();
    ShowRole();
    SetActive(btnTryParticle_Car5, isRobot);
    // Counted after IsWanted has been asked and before saving, so the save holds this offer too.
    if (type != RoleType::T_Pet) ++TimesOffered(type, role);
    GameDataSave::SaveRoleProperty();
    GamePanel::self->SetFreeTeachClose();  // or it would take the finger back
    PanelTeach::GetPanel()->SetFreeTeach(fingerTF, {}, true, TeachFingerDic::F_RightUp);
}

void PanelTryUseRole::ShowRole() {
    // Hidden in a loop of its own, because the next one stops at its match and would leave later
    // panels as they were.
    for (const TryConfig& each : tryConfigLists) each.tryShowPanel->Hide();
    for (const TryConfig& each : tryConfigLists) {
        if (each.roleType != roleType || each.roleI != roleI) continue;
        each.tryShowPanel->Show();
        if (each.rolePos) each.rolePos->SetGiftShow(false);
        nameTX->text = each.name;
        offerTX->text = each.offer;
        answerTX->text = each.answer;
        return;
    }
}

void PanelTryUseRole::exitPanel() {
    object.Hide();
    teachTryRole = false;
}

void PanelTryUseRole::BtnTry() {
    // The finger hangs below this panel now, so it goes home before the panel is hidden.
    PanelTeach::GetPanel()->SetFreeTeach(nullptr, {}, false, TeachFingerDic::F_RightUp);
    exitPanel();
    Data::self->UpdateGamePlayRoleHp();
    // A pet matches neither line; for it the button just closes the offer.
    if (roleType == RoleType::T_Car) TryVehicle(roleI);
    if (roleType == RoleType::T_Sheep) TryDriver(roleI);
}

void PanelTryUseRole::TryVehicle(int role) {
    Data& data = *Data::self;
    GamePanel& hud = *GamePanel::self;
    // Nobody will be there to end a skill.
    data.CurPlayer->SetState(Player::StateEnum::Move);
    data.IsPlayerInSkill = false;
    data.CreatNewPlane(role);
    // Other vehicles go straight on to the task. The rest below is for the robot car.
    if (role != carThatTurnsIntoRobot) hud.setStartTaskAni();
    hud.GetSkillCD(false);
    if (role != carThatTurnsIntoRobot) return;
    const auto& voices = SoundEffectMgr::self->E_UI_CarI_PlayerI;
    // Both places are checked, so a vehicle or driver without a recorded voice stays silent.
    if (role < voices.Count() && data.curPlayerI < voices[role].playerI_Audio.Count())
        SoundEffectMgr::self->SetPlaySpeakAC(voices[role].playerI_Audio[data.curPlayerI]);
    if (Player_CarAndRobot::self) Player_CarAndRobot::self->ShowTryUseEffect();
    // Until its lesson is over the skill button stays away; PanelTeach shows it again when that
    // lesson opens.
    if (!TeachMgr::CheckTeachOver(TeachEnum::Teach_Skill)) hud.skillBtn->object.Hide();
}

void PanelTryUseRole::TryDriver(int role) const {
    Data& data = *Data::self;
    constexpr int goldenDriver = 5;
    data.controls.steering.Take(Hold::NewHero);
    ChapterMgr::self->SwitchPlayer(role);
    // The special music belongs to this driver in the first chapter, which has index 0.
    if (data.selectChapterI == 0 && role == goldenDriver)
        SoundEffectMgr::self->SetPlayBgAC(SoundEffectMgr::self->M_BG_Try);
    GamePanel::self->memberUseControl->SetInit();
    SoundEffectMgr::self->SetPlayEffectAC(tryRoleAC);
}

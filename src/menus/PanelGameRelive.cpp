/*
 * Offers a way on after a fall. Open has FindFallen note who fell in roleType and roleI, and
 * ShowDetials draws and prices the window from these. BtnRelive pays with coins, or nothing in the
 * lesson, and BtnVideo with a video; both mend through RestoreHp and then call RoleRelive, which
 * closes the window or turns it to a driver who still waits. BtnBack gives up and opens the
 * results of the defeat.
 */
#include "menus/PanelGameRelive.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "engine/Settings.h"
#include "engine/animation/Animator.h"
#include "engine/screens/Button.h"
#include "engine/screens/Text.h"
#include "garage/PanelUpdate.h"
#include "garage/RoleUIShow.h"
#include "menus/PanelGameFail.h"
#include "platform/TarvikManager.h"
#include "player/Player.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"
#include "ui/Items.h"
#include "ui/float/PanelShowTips.h"
#include "ui/hud/GamePanel.h"
#include "ui/teach/PanelTeach.h"
#include "ui/teach/TeachMgr.h"

BIND(PanelGameRelive, PanelBase) {
    FIELDS(reliveWordTX, coins, roleUiShow, btnRepair, btnUpLv, btnVideo, smoke, reliveTX);
    FIELDS(roleType, roleI, costNum, beSheepDead, beFreeRepair);
    CALL(OpenPanel);
    CALL(bePanelActive);
    CALL(BtnVideo);
    // Two names in the layout lead to the same handler, which works out for itself what has to be
    // mended.
    fields.AddCall<&PanelGameRelive::BtnRelive>("BtnRepair");
    fields.AddCall<&PanelGameRelive::BtnRelive>("BtnRepairAll");
    fields.AddCall<&PanelGameRelive::BtnUpdate>("BtnUpLv");
}

void PanelGameRelive::OpenPanel() {
    // Who falls as a time limit ends is asked by both, and may have declined already.
    if (!PanelGameFail::bePanelActive() && Fetch(panelName, 1)) self->Open();
}

void PanelGameRelive::Open() {
    FindFallen();
    // Asked again while the window is up, Open counts no new offer and releases no buttons; it
    // only decides the lesson anew and redraws.
    if (!object.IsActive()) {
        ++offers;
        Data::self->UpdateGamePlayRoleHp();  // the game may be closed here
        // What held them has ended with the fall.
        Data::self->controls.buttons.ReleaseAll();
        object.Show();
        GamePanel::self->SetJoySticMove();
    }
    beFreeRepair = false;
    TeachToRaise();
    SoundEffectMgr::self->SetLoopAudioStop();
    ShowDetials();
}

// Above the clouds it is the pet, and the driver rides on it.
void PanelGameRelive::FindFallen() {
    const Data& data = *Data::self;
    const Ref<Player> hero = data.CurPlayer;
    // On foot or in a vehicle, a hero who is missing or still alive leaves the earlier values
    // untouched.
    if (!data.beFlyModel && (!hero || !hero->isDead)) return;
    const RoleType fallen = data.beFlyModel ? RoleType::T_Sheep : hero->curType;
    beSheepDead = fallen == RoleType::T_Sheep;
    // An open offer keeps its subject. If a car's offer is up and the driver falls too, only
    // beSheepDead changes: roleType stays T_Car, and RoleRelive takes up the driver once the car
    // is mended.
    if (object.IsActive()) return;
    roleType = fallen;
    roleI = beSheepDead ? data.curPlayerI : data.curCarI;
}

void PanelGameRelive::TeachToRaise() {
    if (TeachMgr::CheckTeachOver(TeachEnum::Teach_Dead_UP)) return;
    const int chapter = Data::self->selectChapterI;
    // Repair becomes free only if the lesson really opens; otherwise the usual price stands.
    if (!PanelTeach::OpenPanel(TeachEnum::Teach_Dead_UP, btnUpLv->Get<Button>(), chapter)) return;
    beFreeRepair = true;
    // At full level there is nothing left to raise, so a second lesson points at the free repair
    // instead.
    if (GameDataSave::GetLevel(roleType, roleI) >=
        RoleDataConfig::self->GetRoleMaxLevel(roleType, roleI))
        PanelTeach::OpenPanel(TeachEnum::Teach_Relive_Free, btnRepair, chapter);
}

void PanelGameRelive::ShowDetials() {
    const bool isDriver = roleType == RoleType::T_Sheep;
    roleUiShow->ShowRole(roleType, roleI, isDriver ? Data::self->curPlayerI : -1);
    smoke->SetActive(!isDriver);
    reliveTX->SetActive(isDriver);
    reliveWordTX->text = "我要变强！";
    ShowCoins();
    // BtnRelive charges this same costNum, so the price shown is the price paid. A role without an
    // entry takes the number of a default CostDatas.
    costNum = RoleDataConfig::self->getRepairCost(0, roleType).value_or(CostDatas{}).costNum;
    if (beFreeRepair)
        btnRepair->SetShowCostBtnTX(isDriver ? "免费复活" : "免费修复");
    else
        btnRepair->SetShowCost(ItemEnum::Coin, static_cast<float>(costNum),
                               isDriver ? "复活" : "修复");
    // The video and the upgrade share one place: whichever way HasVideo answers, one of the two
    // buttons shows and the other does not.
    const bool hasVideo = HasVideo();
    btnVideo->SetActive(hasVideo);
    btnUpLv->SetActive(!hasVideo);
}

void PanelGameRelive::ShowCoins() const {
    coins->text = Items::Number(UDataSupport::Instance->CoinCount());
}

bool PanelGameRelive::HasVideo() const {
    const ADManager& ads = *ADManager::instance;
    // Depends on TeachToRaise having run first: a lesson or a free repair rules the video out,
    // which keeps btnUpLv, the button the lesson points at, in view.
    return roleType == RoleType::T_Car && !beFreeRepair && !PanelTeach::bePanelActive() &&
           ads.CheckHasWatchVideo(WatchVideoType::免费复活) && ads.CheckHasADByServer(ADSite::复活);
}

// The wreck burns out behind the window.
void PanelGameRelive::SetFallGoesOn(bool goesOn) const {
    // Also called from OnHide, when Data may be gone already, and the hero may be missing; then
    // there is nothing to switch.
    const Ref<Player> hero = Data::self ? Data::self->CurPlayer : nullptr;
    if (hero && hero->GetAnimator()) hero->GetAnimator()->realTime = goesOn;
}
void PanelGameRelive::OnShow() {
    SetFallGoesOn(true);
    // The coins shown follow each change while the window is up. The handler captures this, so its
    // number is kept for OnHide to remove it.
    coinHandler = Data::self->AddItemChangedHandler([this] { ShowCoins(); });
}
void PanelGameRelive::OnHide() {
    SetFallGoesOn(false);
    if (Data::self) Data::self->RemoveItemChangedHandler(coinHandler);
}

void PanelGameRelive::BtnRelive() {
    TarvikManager::GetInstance().SendPageLog(false, "修复按钮", "修复");
    const ItemEnum purpose = roleType == RoleType::T_Car ? ItemEnum::载具修复 : ItemEnum::死亡复活;
    const CostDatas price{ItemEnum::Coin, costNum, purpose, 1};
    // Till::Spend is given the mending to carry out with the payment. If it fails, Till::Offer
    // takes over, and neither the end of the lesson nor the revival follows.
    const auto restore = [this] { RestoreHp(); };
    if (beFreeRepair)
        restore();
    else if (!Till::Spend(price, restore))
        return Till::Offer(price, nullptr);
    if (PanelTeach::self) PanelTeach::self->SetEndTeach(TeachEnum::Teach_Relive_Free);
    RoleRelive();
}

void PanelGameRelive::RestoreHp() const {
    // A role without a save entry is passed over.
    const auto mend = [](RoleType type, int index) {
        if (Data::SavePlayer* const save = Data::self->GetSave(type, index)) save->Hp = save->MaxHp;
    };
    mend(roleType, roleI);
    // A driver comes back together with the current vehicle: both get Hp = MaxHp, and one save
    // covers the two. Mending a vehicle leaves the driver's Hp as it is.
    if (roleType == RoleType::T_Sheep) mend(RoleType::T_Car, Data::self->curCarI);
    GameDataSave::SaveRoleProperty();
}

void PanelGameRelive::RoleRelive() {
    // The driver is the one being raised now, so nobody waits any longer and the window can close
    // below.
    if (roleType == RoleType::T_Sheep) beSheepDead = false;
    SetFallGoesOn(false);
    Data::self->CurPlayer->SetRevive();
    GamePanel::self->GetSkillCD(false);
    if (!beSheepDead) return object.Hide();
    // The vehicle is mended but its driver fell as well, so the same window starts over for him,
    // with his own price and words.
    roleType = RoleType::T_Sheep;
    roleI = Data::self->curPlayerI;
    ShowDetials();
}

void PanelGameRelive::BtnVideo() {
    // Takes a copy of the offer count at the press. Pressed during offer 3 and answered during
    // offer 4, the numbers differ and nothing is mended.
    const auto relive = [this, offer = offers] {
        // An answer that comes late finds another offer, or none.
        if (offer != offers || !object.IsActive()) return;
        // Must come before RoleRelive, which may switch roleType to the driver; the other way
        // round, the wrong role would be mended.
        RestoreHp();
        RoleRelive();
        ++ADManager::instance->gameReliveTimeInLevel;
        PanelShowTips::Say("由于您观看了视频，免费一键复活！");
    };
    ADManager::instance->SetControlWatchVideo(WatchVideoType::免费复活, ADSite::复活, false, relive,
                                              false);
}

void PanelGameRelive::BtnUpdate() {
    TarvikManager::GetInstance().SendPageLog(false, "升级按钮", "升级");
    // Kept in a local because it is needed again after the lesson has been ended: it makes the
    // upgrade part of the teaching and opens the next lesson on the upgrade window's button.
    const bool isTaught =
        PanelTeach::bePanelActive() && PanelTeach::self->teachEnum == TeachEnum::Teach_Dead_UP;
    if (isTaught) PanelTeach::self->SetEndTeach(TeachEnum::Teach_Dead_UP);
    PanelUpdate::OpenPanel(roleType, roleI, isTaught);
    if (isTaught && PanelUpdate::self)
        PanelTeach::OpenPanel(TeachEnum::Teach_FreeUp, PanelUpdate::self->btnUpLv->Get<Button>(),
                              Data::self->selectChapterI);
}

void PanelGameRelive::BtnBack() {
    // Giving up covers a waiting driver, too. While the results of the defeat are up, OpenPanel
    // makes no further offer.
    beSheepDead = false;
    object.Hide();
    PanelGameFail::OpenPanel();
}

/*
 * Runs the vehicle step between the drivers and the map. The static OpenPanel fetches the panel
 * and leaves the rest to openPanel of SelectPanel; GoOn leads on into the map, and BtnBack to the
 * map or the drivers, by showSelectChapter. ShowPushGift may put the beasts' pack on top, and a
 * kept flag remembers that it did.
 */
#include "garage/PanelSelectPlane.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/SoundEffectMgr.h"
#include "garage/PanelCarport.h"
#include "garage/PanelSelectTank.h"
#include "garage/RosterScreens.h"
#include "menus/Interlude.h"
#include "menus/PanelSelectChapter.h"
#include "shop/GiftPacks.h"
#include "ui/UiMgr.h"

BIND(PanelSelectPlane, SelectPanel) {
    FIELDS(bePushGiftDinosaurAll, BeHasPushGiftDinosaurAll);
    CALL(bePanelActive);
}

static const bool isRefreshed =
    (RosterScreens::Add(3, PanelSelectPlane::bePanelActive,
                        [] { PanelSelectPlane::self->showDetials(false, 0); }),
     true);
static const bool isKept =
    GameDataSave::Keep("BeHasPushGiftDinosaurAll", PanelSelectPlane::BeHasPushGiftDinosaurAll);

void PanelSelectPlane::OpenPanel(bool showSelectChapter, bool, bool, float waitShowBtnTime) {
    if (Fetch(panelName, 1)) self->openPanel(showSelectChapter, waitShowBtnTime);
}

void PanelSelectPlane::SetPushCar() {
    SetPush(RoleType::T_Car, Data::self->curCarI, Data::self->beChangeRole2);
}

void PanelSelectPlane::OnCreate() {
    ListenToPages({btnStart});
    Panel::OnCreate();
}

void PanelSelectPlane::ShowPushGift() {
    ADManager::instance->OpenScreenAdvertisement(static_cast<int>(ADPOS::关卡界面));
    // MayCome is asked last, so only when the pack is wanted, not yet offered and not bought.
    if (!bePushGiftDinosaurAll || BeHasPushGiftDinosaurAll || PanelGiftDinosaurAll::CheckBuy() ||
        !Interlude::MayCome(Interlude::BeastPack))
        return;
    Interlude::Came(Interlude::BeastPack);
    // Set and saved before the pack opens, so the offer counts as made even if the game ends while
    // it is on the screen.
    BeHasPushGiftDinosaurAll = true;
    GameDataSave::SaveKept();
    PanelGiftDinosaurAll::OpenPanel(false, nullptr);
}

void PanelSelectPlane::GoOn() {
    LogPress("开始", "关卡界面");
    exitPanel();
    UiMgr::self->loadGameData();  // the map hides the garage
}

void PanelSelectPlane::BtnBack() {
    PanelCarport& garage = *PanelCarport::self;
    // Until the garage allows it, the press is dropped without a sound or a log entry.
    if (!garage.isCanClickVehicleBackBtn) return;
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    LogPress("返回按钮", showSelectChapter ? "关卡界面" : "主角选择界面");
    exitPanel();
    if (showSelectChapter) {
        ForgetLocked();
        return PanelSelectChapter::OpenPanel();
    }
    // The garage is shown before it starts its change to the drivers, whose buttons then wait 2.
    garage.object.Show();
    garage.SetShowVehicleToDriver();
    PanelSelectTank::OpenPanel(false, false, true, 2);
}

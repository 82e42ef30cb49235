/*
 * Turns the pages of a roster. Buttons and swipes both end in TurnPage, which finds the neighbour,
 * and Choose stores it in Data, saves, and has PanelCarport show the change. While a change is
 * still running, page turns and taps on the figure are dropped.
 */
#include "garage/GaragePanel.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/screens/Group.h"
#include "garage/PanelCarport.h"
#include "garage/RoleBtnContrl.h"
#include "garage/SelectPoint.h"
#include "garage/SlideEventTrigger.h"
#include "platform/TarvikManager.h"

BIND(GaragePanel, PanelBase) {
    FIELDS(roleBtnContrl, selectPoints, slideEventTrigger, btnLeft, btnRight, touch);
    FIELD(showSelectChapter);
    CALL(BtnLeft);
    CALL(BtnRight);
}

void GaragePanel::ListenToPages(List<Ref<Object>> others) {
    others.Add(btnLeft);
    others.Add(btnRight);
    others.Add(object.FindChild("btnBack"));
    AddEventListener(others);
    slideEventTrigger->setMoveAction([this] { BtnLeft(); }, [this] { BtnRight(); },
                                     [this] { BtnClickRole(); });
}

// The object's name leads to the method: "btnLeft" calls "BtnLeft". Renaming a button or its bound
// method breaks the link.
void GaragePanel::OnButtonClick(Object& go) {
    Class().Call(this, "B" + go.name.substr(1));
}

// A reference into Data, so Choose writes the stored index through it.
int& GaragePanel::Chosen() const {
    Data& data = *Data::self;
    return OfRoster(Roster(), data.curPlayerI, data.curCarI, data.curPetI);
}
int GaragePanel::Count() const {
    return IsDriver() ? Data::MaxPlayer : Data::MaxCar;
}

bool GaragePanel::IsChanging() const {
    const PanelCarport& garage = *PanelCarport::self;
    return IsDriver() ? garage.beChangeAni : garage.beChangeVehicleAni;
}

void GaragePanel::TurnPage(int by) {
    if (IsChanging()) return;
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    // Count is added first to keep the sum from going negative: of 6 pages, 0 and -1 give 5, while
    // 5 and 1 give 0.
    Choose((Chosen() + Count() + by) % Count(), by > 0);
}

void GaragePanel::Choose(int role, bool right) {
    // The old index is kept here, since SetChangeDriver needs it after the new one is stored.
    const int last = std::exchange(Chosen(), role);
    Data::self->SetSaveData();
    showDetials(false, 0);
    if (IsDriver())
        PanelCarport::self->SetChangeDriver(right, last);
    else
        PanelCarport::self->SetChangeVehicle();
}

void GaragePanel::BtnClickRole() {
    if (!IsChanging()) PanelCarport::self->SetShowSpeicalAnima(IsDriver());
}

void GaragePanel::LogPress(const std::string& button, const std::string& page) {
    TarvikManager::GetInstance().SendPageLog(false, button, page);
}

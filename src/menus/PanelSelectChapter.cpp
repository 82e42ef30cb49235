/*
 * Runs the chapter map and sends the player on from it. OnShow draws the party, decides which
 * offers are visible and, unless the endless goal is about to cover the map, lets a lesson, gift
 * or advertisement come by itself. The start button and a tap on a chapter both set selectChapterI
 * in Data and go through ShowGoal to the goal screen, while the endless run has a goal screen of
 * its own. The next chapter is the last passed one plus one, counted from zero.
 */
#include "menus/PanelSelectChapter.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/SoundEffectMgr.h"
#include "engine/screens/Image.h"
#include "garage/RosterScreens.h"
#include "menus/ChaptersMap.h"
#include "menus/GarageWay.h"
#include "menus/Interlude.h"
#include "menus/PanelLevelGoal.h"
#include "menus/PanelLevelGoalEndLess.h"
#include "menus/PanelVip.h"
#include "platform/InitSet.h"
#include "platform/TarvikManager.h"
#include "shop/BtnYSQ.h"
#include "shop/GiftPacks.h"
#include "shop/PanelBackPacket.h"
#include "shop/PanelGiftYSQ.h"
#include "shop/PanelLotteryModule.h"
#include "shop/PanelLucky.h"
#include "shop/ShowGiftBox.h"
#include "ui/Constant.h"
#include "ui/float/PanelShowTips.h"
#include "ui/teach/PanelTeach.h"
#include "ui/teach/TeachMgr.h"
#include "world/ChapterMgr.h"

BIND(PanelSelectChapter, PanelBase) {
    FIELDS(btnStartTF, btnYSQTF, btnFindTreasure, btnGift, driverImg, vehicleImg, markerDriver,
           markerVehicle);
    CALL(bePanelActive);
    CALL(BtnChapterInto);
    CALL(BtnFindTreasure);
    CALL(BtnVip);
    CALL(BtnGift);
    CALL(BtnPackbage);
    CALL(BtnLottery);
    CALL(BtnYSQ);
    CALL(ShowGoal);
    // These three are bound under names that differ from those of their methods.
    fields.AddCall<&PanelSelectChapter::BtnEndLessGoal>("BtnEndless");
    fields.AddCall<&PanelSelectChapter::BtnSelectTank>("BtnTank");
    fields.AddCall<&PanelSelectChapter::BtnSelectPlane>("BtnPlane");
}

// The goal over it may have brought somebody better.
static const bool isRefreshed = (RosterScreens::Add(9, PanelSelectChapter::bePanelActive,
                                                    [] { PanelSelectChapter::self->ShowParty(); }),
                                 true);

namespace {
// By a video alone.
bool CanTakeSmallGift() {
    return !PanelBuyGift_01::CheckBuy() &&
           ADManager::instance->CheckHasADByServer(ADSite::犀犀王的礼物);
}
}  // namespace

void PanelSelectChapter::OpenEndLessGoal() {
    // OnShow reads this flag while Open runs, and so skips the gifts. It is reset straight away,
    // or later ordinary showings would skip them as well.
    isBehindGoal = true;
    Open();
    isBehindGoal = false;
    PanelLevelGoalEndLess::OpenPanel();
}

void PanelSelectChapter::OnCreate() {
    AddEventListener({btnStartTF});
    Panel::OnCreate();
}

void PanelSelectChapter::OnShow() {
    ShowParty();
    SetActive(btnFindTreasure, !InitSet::self->BeDisappearLottery);
    btnGift->SetActive(CheckGiftShow());
    PointAtStart();
    // The button waits until its lesson is over; before that, ComeWithGifts tries to start the
    // lesson instead.
    btnYSQTF->SetActive(::BtnYSQ::beShowYSQBtn() && TeachMgr::CheckTeachOver(TeachEnum::Teach_YSQ));
    if (!isBehindGoal) ComeWithGifts();
}

void PanelSelectChapter::PointAtStart() {
    // Below zero means that no chapter has been passed: -1 makes chapter 0 the next one.
    if (GameDataSave::GetPassChapterI() < 0)
        PanelTeach::GetPanel()->SetFreeTeach(btnStartTF, {}, true, TeachFingerDic::F_RightDown);
}

void PanelSelectChapter::ComeWithGifts() {
    if (::BtnYSQ::beShowYSQBtn() && !TeachMgr::CheckTeachOver(TeachEnum::Teach_YSQ)) TeachPacket();
    // A lesson that has just opened keeps the gifts away, so the two do not cover each other.
    if (!PanelTeach::bePanelActive()) ShowPushGift();
}

void PanelSelectChapter::ShowParty() {
    // The picture beside the next chapter is set together with the one on the panel, so both show
    // the same driver; the vehicle below works alike.
    driverImg->picture = markerDriver->picture =
        Constant::self->roleHeadImg[Data::self->curPlayerI];
    vehicleImg->picture = markerVehicle->picture = Constant::self->carHeadImg[Data::self->curCarI];
}

void PanelSelectChapter::OnFrame() {
    // The last offer can be used up while the map is open, so this is checked on every frame. It
    // only hides: an offer that returns shows its button at the next showing.
    if (btnGift->IsActiveSelf() && !CheckGiftShow()) btnGift->Hide();
}

bool PanelSelectChapter::CheckGiftShow() {
    // One offer still open is enough for the button to show.
    return CanTakeSmallGift() || !PanelGiftCarAll::CheckBuy() ||
           !PanelGiftDinosaurAll::CheckBuy() || !PanelGiftRoleAll::CheckBuy();
}

// Who was shown it is not reminded of it on the same day.
void PanelSelectChapter::TeachPacket() {
    const int next = GameDataSave::GetPassChapterI() + 1;
    // If the lesson does not open, the red packet is not marked as shown, and a later showing can
    // try again.
    if (!PanelTeach::OpenPanel(TeachEnum::Teach_YSQ, btnYSQTF->Get<::BtnYSQ>(), next)) return;
    Interlude::Came(Interlude::RedPacket);
    ADManager::instance->SetBePushGiftYSQ(false);
}

void PanelSelectChapter::ShowPushGift() {
    ADManager& ads = *ADManager::instance;
    // At most one of three comes: the red packet, else a gift box, else the screen advertisement.
    // The packet needs its button available, its lesson finished, the push still due and the
    // interlude's leave.
    if (::BtnYSQ::beShowYSQBtn() && TeachMgr::CheckTeachOver(TeachEnum::Teach_YSQ) &&
        ads.bePushGiftYSQ() && Interlude::MayCome(Interlude::RedPacket)) {
        // Marked before the panel opens, so that the next showing does not push the same packet
        // again.
        ads.SetBePushGiftYSQ(false);
        Interlude::Came(Interlude::RedPacket);
        PanelGiftYSQ::OpenPanel(nullptr);
    } else if (!ShowGiftBox::self->beShowGiftBox(GiftBoxPathEnum::地图界面)) {
        ads.OpenScreenAdvertisement(5);
    }
}

void PanelSelectChapter::OnButtonClick(Object&) {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Click);
    BtnStart();
}

void PanelSelectChapter::BtnStart() {
    // Takes away the finger that PointAtStart may have set on the button.
    PanelTeach::GetPanel()->SetFreeTeach(nullptr, {}, false, TeachFingerDic::F_RightDown);
    Data::self->selectChapterI = GameDataSave::GetPassChapterI() + 1;
    ShowGoal();
}

void PanelSelectChapter::BtnChapterInto(int index) {
    const int next = GameDataSave::GetPassChapterI() + 1;
    // With chapter index 3 passed, next is 4, and a tap on index 5 is refused. The message then
    // names chapter 5, because the numbers shown to players start at one. The map is turned to the
    // next chapter, and passAllChapter lifts the whole limit.
    if (index > next && !InitSet::self->passAllChapter) {
        PanelShowTips::Refuse("先通过第" + std::to_string(next + 1) + "关！");
        return object.GetInChildren<ChaptersMap>()->ShowNext();
    }
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    // After the last chapter there is no next one: with 20 chapters, index 20 goes back to 0.
    Data::self->selectChapterI = index < ChapterMgr::self->chaptersCtrl.Count() ? index : 0;
    ShowGoal();
}

// Callers set selectChapterI first, since it is read here.
void PanelSelectChapter::ShowGoal() {
    Data::self->SetSaveData();
    // An endless run may have left this set, and the goal opened here belongs to a chapter.
    Data::self->endlessMode = false;
    PanelLevelGoal::OpenPanel(Data::self->selectChapterI);
}

void PanelSelectChapter::BtnEndLessGoal() {
    // Pressing the button is what its lesson asks for, so the lesson ends here. There may be no
    // lesson panel at all.
    if (PanelTeach::self) PanelTeach::self->SetEndTeach(TeachEnum::Teach_EndLess);
    PanelLevelGoalEndLess::OpenPanel();
}

void PanelSelectChapter::BtnBack() {
    TarvikManager::GetInstance().SendPageLog(false, "返回按钮", "载具选择界面");
    exitPanel();
    // Passes false where BtnSelectPlane passes true, which tells GarageWay the two visits apart.
    GarageWay::ToVehicles(false);
}

void PanelSelectChapter::BtnSelectTank() {
    exitPanel();
    GarageWay::ToDrivers(true);
}

void PanelSelectChapter::BtnSelectPlane() {
    exitPanel();
    GarageWay::ToVehicles(true);
}

void PanelSelectChapter::BtnFindTreasure() {
    TarvikManager::GetInstance().SendPageLog(false, "寻宝", "寻宝界面");
    PanelLucky::OpenPanel();
}

void PanelSelectChapter::BtnVip() {
    TarvikManager::GetInstance().SendPageLog(false, "VIP", "双vip界面");
    PanelVip::OpenPanel(VIPShowType::全部, false, nullptr);
}

// The first that the player may still have.
void PanelSelectChapter::BtnGift() {
    // The same four conditions as in CheckGiftShow, so a button that is rightly visible has
    // something to open. If the last offer has just gone, the tap does nothing.
    if (CanTakeSmallGift())
        PanelBuyGift_01::OpenPanel(0, nullptr);
    else if (!PanelGiftCarAll::CheckBuy())
        PanelGiftCarAll::OpenPanel(false, nullptr);
    else if (!PanelGiftDinosaurAll::CheckBuy())
        PanelGiftDinosaurAll::OpenPanel(false, nullptr);
    else if (!PanelGiftRoleAll::CheckBuy())
        PanelGiftRoleAll::OpenPanel(0, false, nullptr);
}

void PanelSelectChapter::BtnPackbage() {
    PanelBackPacket::OpenPanel();
}
void PanelSelectChapter::BtnLottery() {
    PanelLotteryModule::OpenPanel();
}

void PanelSelectChapter::BtnYSQ() {
    // Ends the red packet's lesson before its panel opens, as BtnEndLessGoal does with the lesson
    // for the endless run.
    if (PanelTeach::self) PanelTeach::self->SetEndTeach(TeachEnum::Teach_YSQ);
    PanelGiftYSQ::OpenPanel(nullptr);
}

/*
 * Decides and pays the content of a wave's treasure box, and later shows it being opened. PayWave
 * stores the content in guest or gifts and credits it at once; the display reads the same two
 * members, so it has to run before the box opens. OnShow starts a timer that leads through
 * BtnOpenTreasure to OpenTreasure. There a role waits for GetRewardRole to close the panel, while
 * ordinary rewards close it themselves after showRewardTM.
 */
#include "menus/PanelEndLessGetTreasure.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "engine/Random.h"
#include "engine/Settings.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Text.h"
#include "garage/RoleUIShow.h"
#include "menus/SettleReward.h"
#include "player/Player.h"
#include "ui/ItemSlot.h"
#include "ui/Items.h"
#include "ui/PlaysOnce.h"
#include "ui/UiMgr.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/TaskShow.h"
#include "ui/hud/TipRewardRole.h"
#include "world/ChapterMgr.h"
#include "world/EndLessModeMgr.h"

BIND_RECORD(PanelEndLessGetTreasure::EndLessRewardSuiPian) {
    FIELDS(rewardSuiPianId, endLessWaveBase, MaxLV, GetSuiPianBase);
}
BIND_RECORD(PanelEndLessGetTreasure::EndLessRewardDiamond) {
    FIELDS(waveTime, rewardNum, percent);
}
BIND(PanelEndLessGetTreasure, PanelBase) {
    FIELDS(GetTreasureTF, GetRewardTF, GetRoleTF, treasureOpen, showTreasureAni);
    FIELDS(rewardItems, particles, roleUIShow, roleName);
    FIELDS(showTreasureTM, delayTreasureOpen, getRewardDelay, showRewardTM);
    FIELDS(rewardSuiPians, rewardDiamonds);
    CALL(bePanelActive);
    CALL(BtnOpenTreasure);
    fields.AddCall<&PanelEndLessGetTreasure::GetRewardRole>("BtnGet");
}

void PanelEndLessGetTreasure::OnShow() {
    Data& data = *Data::self;
    // A hero who was revived as the wave was won has them back.
    data.controls.Take(Hold::Win);
    for (const Ref<Object>& part : {GetRewardTF, GetRoleTF, treasureOpen}) part->Hide();
    roleUIShow->object.Hide();
    GetTreasureTF->Show();
    showTreasureAni->Play("ShowBox");
    data.CurPlayer->SetState(Player::StateEnum::Move);
    data.CurPlayer->SetControlMove(false, false);
    // After a boss the level's own music replaces what was playing.
    if (data.beEndLessBoss) SoundEffectMgr::self->SetPlayBgAC(UiMgr::self->gameBgAudio);
    // Reset for every box, or BtnOpenTreasure would ignore all boxes after the first.
    isOpening = false;
    Run(DelayOpenTreasure());
}

void PanelEndLessGetTreasure::PayWave() {
    if (Fetch(panelName, 1)) self->Pay();
}

void PanelEndLessGetTreasure::Pay() {
    // Lives until Pay returns, on the early path for a role as well, so its scope spans everything
    // that is credited.
    const Settings::Group together;
    gifts.clear();
    guest = TipRewardRole::RewardOf(EndLessModeMgr::Instance()->waveNum);
    // With a role, gifts stays empty. OpenGetReward reads gifts by slot and must therefore not run
    // for such a box.
    if (guest) return GameDataSave::BuyRole(guest->roleType, guest->roleI);
    for (int slot = 0; slot < rewardItems.Count(); ++slot) {
        // A gift of nothing is stored as well, which keeps the indices of gifts and rewardItems in
        // step.
        const GameItemData& gift = gifts.emplace_back(RewardOf(slot));
        if (gift.itemNum <= 0) continue;
        UDataSupport::Instance->AddItemCount(ItemID::GetItemID(gift.itemEnum), gift.itemNum);
        // Adds up what the run has paid, by slot; the array needs an entry for each slot of
        // rewardItems.
        Data::self->endLessRewardItemData[static_cast<size_t>(slot)] += gift.itemNum;
    }
}

Sequence PanelEndLessGetTreasure::DelayOpenTreasure() {
    co_await Seconds(showTreasureTM);
    BtnOpenTreasure();
}

void PanelEndLessGetTreasure::BtnOpenTreasure() {
    // The timer and an impatient player can both get here; whoever is first opens the box, and the
    // other does nothing.
    if (!std::exchange(isOpening, true)) Run(OpenTreasure());
}

Sequence PanelEndLessGetTreasure::OpenTreasure() {
    showTreasureAni->Play("OpenBox");
    SoundEffectMgr::Play(&SoundEffectMgr::E_TreasureOpen);
    co_await Seconds(delayTreasureOpen);
    treasureOpen->Show();
    const auto isOpen = [this] { return HasPlayed(showTreasureAni); };
    co_await Until(isOpen);
    // For a role the sequence ends here, and the panel stays until GetRewardRole is called.
    if (OpenRewardRole()) co_return;
    OpenGetReward();
    co_await Seconds(showRewardTM);
    ExitPanel();
}

bool PanelEndLessGetTreasure::OpenRewardRole() {
    if (!guest) return false;
    const auto [roleType, roleI] = *guest;
    GetTreasureTF->Hide();
    GetRoleTF->Show();
    roleUIShow->object.Show();
    roleUIShow->ShowRole(roleType, roleI, -1);
    roleName->text = Items::Name(ItemID::GetRoleItemID(roleType, roleI));
    SoundEffectMgr::Play(&SoundEffectMgr::E_LotteryGet);
    return true;
}

void PanelEndLessGetTreasure::OpenGetReward() {
    GetRewardTF->Show();
    float delay = 0;
    for (int slot = 0; slot < rewardItems.Count(); ++slot) {
        const GameItemData& reward = gifts[slot];
        // The slots are used again for each box, and one that paid last time may have nothing now.
        rewardItems[slot]->object.Hide();
        particles[slot]->Hide();
        if (reward.itemNum <= 0) continue;
        rewardItems[slot]->Show(reward.itemEnum, reward.itemNum);
        // Appear runs alongside, so the delays count from the same moment. An empty slot adds
        // none: with getRewardDelay 0.3 and slot 1 empty, slots 0 and 2 come at 0 and 0.3 seconds.
        Run(Appear(slot, delay));
        delay += getRewardDelay;
    }
}

GameItemData PanelEndLessGetTreasure::RewardOf(int slot) const {
    const int wave = EndLessModeMgr::Instance()->waveNum;
    // The position decides the kind: slot 0 pays coins, slot 1 pieces, and anything above
    // diamonds.
    if (slot == 1) return GetSuiPianReward(wave);
    if (slot > 1) return {ItemEnum::Diamond, getRewardDiamond()};
    return {ItemEnum::Coin,
            SettleReward::CoinsWithBonus(ChapterMgr::self->getChapterRewardCoins(wave),
                                         SettleReward::PercentOfVip())};
}

Sequence PanelEndLessGetTreasure::Appear(int slot, float delay) {
    co_await Seconds(delay);
    SoundEffectMgr::Play(&SoundEffectMgr::E_LotteryGet);
    Object& item = rewardItems[slot]->object;
    // Made tiny before it is shown, so that it isn't seen at full size before the tween starts.
    item.SetLocalScale(Vector3::one * 0.01f);
    item.Show();
    particles[slot]->Show();
    Tween::ScaleTo(item, 1, 0.25f).Ease(Ease::OutBack);
}

GameItemData PanelEndLessGetTreasure::GetSuiPianReward(int wave) const {
    constexpr int every = 4;
    GameItemData reward;
    // There is no break, so of several matching rows the last one counts. Without a match the
    // default GameItemData is returned.
    for (const EndLessRewardSuiPian& row : rewardSuiPians) {
        const int since = wave - row.endLessWaveBase;
        if (since % every != 0) continue;
        // With endLessWaveBase 2, GetSuiPianBase 5 and MaxLV 3, wave 2 pays 5 pieces, wave 6 pays
        // 6 and wave 10 pays 7; wave 14 would be step 4, is held at 3 and pays 7 again.
        reward = {row.rewardSuiPianId,
                  row.GetSuiPianBase + std::min(since / every + 1, row.MaxLV) - 1};
    }
    return reward;
}

// Certain when no run has come so far yet.
int PanelEndLessGetTreasure::getRewardDiamond() const {
    if (!Data::self->beEndLessBoss) return 0;
    // Although const, this method advances the run's count of boss boxes and may store a key. It
    // must be called once for a box, as Pay does, and not to preview the reward.
    const int box = ++Data::self->EndLessBossWave;
    const std::string key = "EndLessRewardDiamond" + std::to_string(box);
    for (const EndLessRewardDiamond& row : rewardDiamonds) {
        // Rows are tried in order. One whose roll fails below leaves the chance to later rows that
        // match, such as one with -1.
        if (row.waveTime != box && row.waveTime != -1) continue;
        if (!Settings::Has(key)) {
            Settings::SetText(key, "1");
            return row.rewardNum;
        }
        if (Random::game.Below(1, 100) < row.percent) return row.rewardNum;
    }
    return 0;
}

void PanelEndLessGetTreasure::ExitPanel() {
    object.Hide();
    GamePanel::self->GoOnAfterWin();
    GamePanel::self->taskShow->ShowTipRewardRole();
}

/*
 * Queues short messages and shows them one by one as pooled items, at least showWordCD apart.
 * SpawnItem puts each item into specialAniList, and the callback from Return takes it out again
 * and gives it back to the pool when its animation ends. The panel hides itself as soon as that
 * list is empty. The bursts for roles skip the queue but share the same list and callback.
 */
#include "ui/float/PanelShowTips.h"

#include "core/Data.h"
#include "core/Notices.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Group.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Text.h"
#include "ui/PlaysOnce.h"
#include "ui/UiMgr.h"

BIND(PanelShowTips, Component) {
    FIELDS(rectTrans, showWordTips, showRoleUpLvAni, showNewRole, words, showWordCD);
    CALL(ShowWordTips);
}
BIND(ShowWordTips, Component) {
    FIELDS(thisTF, wordTip, smallest, largest);
}
BIND(ShowTips, Component) {
    FIELDS(ani_roleUpLv, ani_roleUpLv_LEVEL);
}

// Plugs the panel into Notices during static initialisation; the bool only gives the two
// assignments a place to run.
static const bool speaksForServices =
    (Notices::say = PanelShowTips::Say, Notices::refuse = PanelShowTips::Refuse, true);

namespace {
void Show(const std::string& word, Ref<AudioClip> SoundEffectMgr::*sound) {
    // A list of rewards ends with a line break, which would push it out of the middle.
    const std::string line = word.substr(0, word.find_last_not_of('\n') + 1);
    // A word of nothing but line breaks is empty by now, since npos + 1 wraps to 0, and is dropped
    // without a sound.
    if (line.empty() || !UiMgr::self || !UiMgr::self->panelShowTips) return;
    UiMgr::self->panelShowTips->ShowWordTips(line);
    SoundEffectMgr::Play(sound);
}
}  // namespace

void PanelShowTips::Say(const std::string& word) {
    Show(word, &SoundEffectMgr::E_Luckey_Get);
}
void PanelShowTips::Refuse(const std::string& word) {
    Show(word, &SoundEffectMgr::E_Refusal);
}

void PanelShowTips::ShowWordTips(const std::string& word) {
    object.Show();
    words.Add(word);
}

void PanelShowTips::OnFrame() {
    // showWordTm is the earliest time for the next word. With a showWordCD of 0.2, three words
    // queued at 10 come up at about 10, 10.2 and 10.4.
    if (!words.IsEmpty() && showWordTm <= Clock::time) {
        showWordTm = Clock::time + showWordCD;
        const Ref<Object> item = SpawnItem(showWordTips);
        item->Get<::ShowWordTips>()->ShowWordTip(words[0], Return(item));
        words.erase(words.begin());
    }
    // Picks up items that were hidden without calling back. It runs backwards because Return's
    // callback removes the item from the list.
    for (int i = specialAniList.Count() - 1; i >= 0; --i)
        if (!specialAniList[i]->IsActiveSelf()) Return(specialAniList[i])();
    if (specialAniList.IsEmpty()) object.Hide();
}

// Words still waiting are dropped, and the zero lets the first word of the next showing appear at
// once.
void PanelShowTips::OnHide() {
    showWordTm = 0;
    words.Clear();
}

Ref<Object> PanelShowTips::SpawnItem(const Ref<Object>& itemTemplate) {
    object.Show();
    const Ref<Object> item = Data::self->uiPool->SetSpawn(itemTemplate, {}, {}, object);
    item->Get<Rect>()->SetAnchoredPosition(rectTrans->AnchoredPosition());
    item->SetLocalScale(Vector3::one);
    specialAniList.Add(item);
    return item;
}

// The callback holds its own references, so it can run long after the caller has returned.
std::function<void()> PanelShowTips::Return(const Ref<Object>& item) {
    const Ref<PanelShowTips> layer = *this;
    return [layer, item] {
        layer->specialAniList.Remove(item);
        if (item) Pool::SetRecycleOrDestroy(*item);
    };
}

void PanelShowTips::ShowRoleUpLvAni(bool level) {
    const Ref<Object> item = SpawnItem(showRoleUpLvAni);
    SoundEffectMgr::Play(&SoundEffectMgr::E_UpLV_Ani);
    item->Get<ShowTips>()->showRoleUpLv(level, Return(item));
}

void PanelShowTips::ShowNewRole() {
    // While one burst is still active, further calls add neither a burst nor a sound.
    if (newRole && newRole->IsActive()) return;
    newRole = SpawnItem(showNewRole);
    SoundEffectMgr::Play(&SoundEffectMgr::E_BuyChange);
    newRole->Get<ShowTips>()->showRoleUpLv(false, Return(newRole));
}

// Recycles directly instead of through Return, so the list stays whole until the loop is done.
void PanelShowTips::HideAll() {
    for (int i = specialAniList.Count() - 1; i >= 0; --i)
        Pool::SetRecycleOrDestroy(*specialAniList[i]);
    specialAniList.Clear();
    object.Hide();
}

void ShowWordTips::ShowWordTip(const std::string& tip, std::function<void()> action) {
    object.Show();
    wordTip->text = tip;
    // Must follow the new text, which it measures.
    FitFrame();
    endAction = std::move(action);
    Run(RiseAndFade());
}

// It grows with the words, until they have to shrink.
void ShowWordTips::FitFrame() {
    // At its largest the frame shows how much it adds around the text. If it is 600 wide and the
    // text's room 560, the margin is 40, and words 200 wide get a frame of 241, or the smallest
    // one if that is wider.
    thisTF->size = largest;
    const Vector2 margin = largest - wordTip->Get<Rect>()->Size();
    const Vector2 forRounding{1, 1};
    thisTF->size = Max(smallest, wordTip->WrittenSize() + margin + forRounding);
}

Sequence ShowWordTips::RiseAndFade() {
    Group& look = *Get<Group>();
    look.alpha = 1;
    // Starts 100 below the spawn point and ends 100 above it: the second line reads the lowered
    // position, so from y 0 it goes from -100 to 100.
    object.SetLocalY(object.LocalPosition().y - 100);
    Tween::LocalMoveYTo(object, object.LocalPosition().y + 200, 1).RealTime();
    co_await RealSeconds(1);  // a pause may begin meanwhile
    // Fades by frames, not seconds: about 20 of them at 0.05 each.
    while (look.alpha > 0) {
        co_await NextFrame();
        look.alpha -= 0.05f;
    }
    co_await RealSeconds(0.3);
    object.Hide();
    // Comes last, because it hands this object back to the pool.
    endAction();
}

void ShowTips::OnShow() {
    ani_roleUpLv->object.Hide();
    ani_roleUpLv_LEVEL->object.Hide();
}

void ShowTips::showRoleUpLv(bool Level, std::function<void()> action) {
    SoundEffectMgr::Play(&SoundEffectMgr::E_UpLV_Ani);
    (Level ? ani_roleUpLv_LEVEL : ani_roleUpLv)->object.Show();
    checkAction = std::move(action);
}

void ShowTips::OnFrame() {
    // The burst that was not chosen stays hidden and must not count as over.
    const auto isOver = [](const Ref<Animator>& burst) {
        return burst->object.IsActive() && HasPlayed(burst);
    };
    if (!isOver(ani_roleUpLv) && !isOver(ani_roleUpLv_LEVEL)) return;
    // Runs a copy, because the action may recycle or destroy this component, and checkAction with
    // it.
    if (const std::function<void()> action = checkAction) action();
}

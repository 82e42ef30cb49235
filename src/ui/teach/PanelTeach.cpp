/*
 * Opens a lesson when it is due and can be done, and puts the screen back afterwards. SetTeachEnum
 * makes its checks first, then readies the hud, pauses, shows the words and lifts the taught
 * control above the shade. The finger comes after the lift, because it is measured against the
 * lifted control. Follow then keeps that control over its home in late frames. HideStep closes a
 * lesson without consequences, while SetEndTeach closes it and starts what comes next.
 */
#include "ui/teach/PanelTeach.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Text.h"
#include "platform/InitSet.h"
#include "player/Player.h"
#include "ui/DoUIAni.h"
#include "ui/hud/FlyRunPanel.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/MemberUseControl.h"
#include "ui/hud/SkillBtn.h"
#include "ui/teach/PanelStoryDialog.h"
#include "ui/teach/PanelTryUseRole.h"
#include "ui/teach/TeachMgr.h"
#include "world/FlyShootModel.h"

BIND(PanelTeach, PanelBase) {
    FIELDS(teachP, teachParent, btnTeackTF);
    FIELDS(teachDialogLeft, teachWordLeftTX, teachDialogRight, teachWordRightTX);
    FIELDS(teachFingerTX, teachFinger, teachLightTF, teachSteerTF);
    FIELDS(teachEnum, beClickDelay);
    CALL(BtnTeach);
    CALL(IsTeaching);
}
BIND(TeachDrag, PointerHandler) {}

namespace {
constexpr float ringOfPart = 84;     // around a part of a control
constexpr float sizeOfHint = 0.64f;  // of finger and ring, where another screen points with them

// Lessons of a level end with it; the others belong to the menus.
bool IsOfLevel(TeachEnum step) {
    using enum TeachEnum;
    constexpr TeachEnum steps[] = {Teach_Move,
                                   Teach_Attack,
                                   Teach_Skill,
                                   Teach_FlyModelSkill,
                                   Teach_FlyModelMove,
                                   Teach_FlyMoveWord,
                                   召唤伙伴,
                                   第一关目标牌前,
                                   试用前};
    return std::count(std::begin(steps), std::end(steps), step) > 0;
}

// A hud that isn't active counts as over too, so a level's lesson can't open from a menu. It is
// asked first, before the hero is looked at.
bool IsLevelOver() {
    const Data& data = *Data::self;
    return !GamePanel::bePanelActive() || data.isGameWin || data.isGameOver ||
           !data.IsHeroStanding();
}

// A paused game whose only button refuses would have no way on. Where somebody speaks or makes an
// offer, a skill has to wait for its lesson.
bool CanDo(TeachEnum step) {
    // Both skill lessons belong to a level, so past this line the hud is known to be active for
    // them.
    if (IsOfLevel(step) && IsLevelOver()) return false;
    const bool isFree = !TimeScale::GetCurIsPause();
    if (step == TeachEnum::Teach_Skill) return isFree && GamePanel::self->CanUseSkill();
    if (step == TeachEnum::Teach_FlyModelSkill)
        return isFree && GamePanel::self->flyShootPanel->Get<FlyRunPanel>()->CanUseSkill();
    return true;
}

// From the middle of a button to the end that the finger comes from. What is written on a wide one
// stays readable.
Vector2 BesideWord(const Object& button) {
    const Ref<Rect> rect = button.Get<Rect>();
    const Vector2 size = rect ? rect->Size() : Vector2{};
    // Up to 168 wide, a button is pointed at in its middle.
    if (size.x <= 2 * ringOfPart) return {};
    const Ref<Text> word = button.GetInChildren<Text>();
    const float besideWord = word ? (word->WrittenSize().x + ringOfPart * sizeOfHint) / 2 : 0;
    // The larger distance wins. On a button 400 wide, 37 percent is 148; a word of 200 needs (200
    // + 53.76) / 2 = 126.88, so 148 stays, but a word of 300 needs 176.88 and pushes the finger
    // further out.
    return {std::max(size.x * 0.37f, besideWord), size.y * -0.15f};
}
}  // namespace

bool PanelTeach::OpenPanel(TeachEnum step, const Ref<Component>& button, int chapterI) {
    if (Data::self->isDirectStart) return false;
    return GetPanel()->SetTeachEnum(step, chapterI, button ? Ref<Object>(button->object) : nullptr);
}

Ref<PanelTeach> PanelTeach::GetPanel() {
    if (!self) Fetch(panelName, 1);
    return self;
}

bool PanelTeach::SetTeachEnum(TeachEnum step, int chapterI, const Ref<Object>& button) {
    // With teaching cancelled no lesson opens, but a request for the move lesson still starts the
    // task animation.
    if (InitSet::self->beCancleTeach) {
        if (step == TeachEnum::Teach_Move) GamePanel::self->setStartTaskAni();
        return false;
    }
    // Chapters count from 0 here and from 1 in the lessons' table.
    const TeachControl* const lesson = TeachMgr::CheckTeach(step, chapterI + 1);
    if (!lesson || !CanDo(step)) return false;
    // A different lesson that is still open is closed and counted as taught, but what would follow
    // it is not started.
    if (IsTeaching() && teachEnum != step) HideStep();
    PutBack();  // where the same lesson is opened once more
    Prepare(step);
    teachEnum = step;
    object.Show();
    teachP->Show();
    pause.Set(lesson->beStopTime);
    ShowWords(*lesson);
    if (lesson->beTeachBtn && button) Lift(button);
    ShowFinger(*lesson);
    StartTime(*lesson);
    if (lesson->bePlayAudio) SoundEffectMgr::self->SetPlayEffectAC(lesson->audioClip_teach);
    return true;
}

void PanelTeach::Prepare(TeachEnum step) {
    // Fetches the finger back if another screen has borrowed it. ShowFinger places it relative to
    // this panel, so it has to be home by then.
    SetFreeTeach(nullptr, {}, false, TeachFingerDic::F_LeftDown);
    if (!GamePanel::bePanelActive()) return;
    GamePanel& hud = *GamePanel::self;
    hud.SetJoySticMove();
    hud.SetFreeTeachClose();
    // Written for whichever step opens, so a lesson other than the flight skill clears it.
    hud.beTeachFlySkill = step == TeachEnum::Teach_FlyModelSkill;
    const bool isIntroOver = step == TeachEnum::Teach_Move || step == TeachEnum::召唤伙伴;
    if (isIntroOver && hud.doUiAniMgr) hud.doUiAniMgr->SetInit(true);
    if (step == TeachEnum::Teach_Move) hud.beTeachMove = true;
    // The control is shown here, before Lift takes it. beTeachMove, set by the move lesson, ends
    // with this one.
    if (step == TeachEnum::Teach_Attack) {
        hud.beTeachMove = false;
        hud.attackBtn->Show();
    }
    if (step == TeachEnum::Teach_Skill) hud.skillBtn->object.Show();
    if (step == TeachEnum::召唤伙伴) hud.memberUseControl->object.Show();
}

void PanelTeach::ShowWords(const TeachControl& lesson) {
    const bool isSaid = !lesson.teachWord.empty();
    const auto show = [&](TeachDialogEnum side, const Ref<Object>& bubble, const Ref<Text>& words) {
        // Both bubbles get the words and the place, but at most one is seen, and neither when
        // there are no words.
        bubble->SetActive(isSaid && lesson.dialogEnum == side);
        bubble->SetLocalPosition({lesson.dialogPos.x, lesson.dialogPos.y, 0});
        words->text = lesson.teachWord;
    };
    show(TeachDialogEnum::Dialog_Nomal_Left, teachDialogLeft, teachWordLeftTX);
    show(TeachDialogEnum::Dialog_Nomal_Right, teachDialogRight, teachWordRightTX);
}

// The finger touches the rim of what it points at, and the ring fits around it. Where only a part
// is meant, the ring keeps its own size.
void PanelTeach::ShowFinger(const TeachControl& lesson) {
    constexpr float ringAround = 1.28f, toRim = 0.27f;
    // A lifted control without a finger offset is meant as a whole. At 200 by 100 its ring is 256
    // wide, and the finger stands 54 and 27 from the middle. In other cases the ring is 84 and the
    // finger has no distance.
    const bool isWhole = lesson.fingerPos == Vector3::zero && teachBtn;
    const Vector2 size = isWhole ? teachBtn->Get<Rect>()->Size() : Vector2{};
    const float ring = isWhole ? size.x * ringAround : ringOfPart;
    // Size and ring place are set anew, since SetFreeTeach leaves them smaller and shifted.
    teachFinger->SetLocalScale(Vector3::one);
    teachLightTF->size = {ring, ring};
    teachLightTF->object.SetLocalPosition({});
    teachLightTF->object.SetActive(lesson.beFingerLight);
    teachFingerTX->SetActive(lesson.beTeachFinger);
    teachSteerTF->SetActive(lesson.teachEnum == TeachEnum::Teach_FlyModelMove);
    Point(lesson.fingerDic, size * toRim);
    isFingerAtTarget = lesson.beFingerPosByTarget && teachBtn;
    fingerPos = lesson.fingerPos;
    // Holds for a finger with a fixed place. If it goes by the target, Follow overwrites this at
    // once and again in later frames.
    teachFingerTX->Get<Rect>()->SetAnchoredPosition({fingerPos.x, fingerPos.y});
    Follow();
}

// The finger comes from the other side, and stays so far away.
void PanelTeach::Point(TeachFingerDic way, Vector2 away) {
    using enum TeachFingerDic;
    const bool isRight = way == F_RightDown || way == F_RightUp;
    const bool isUp = way == F_LeftUp || way == F_RightUp;
    // Unturned, the finger is the one for F_LeftDown. With a distance of (54, 27), F_RightUp turns
    // it about both axes and puts it at (-54, -27).
    teachFinger->SetLocalEulerAngles({isUp ? 180.f : 0.f, isRight ? 180.f : 0.f, 0});
    teachFinger->SetLocalPosition({isRight ? -away.x : away.x, isUp ? -away.y : away.y, 0});
}

void PanelTeach::Lift(const Ref<Object>& button) {
    button->Show();  // some find their place only then
    teachBtn = button;
    // Parent, place among siblings and scale have to be read before SetParent, which changes them.
    // PutBack needs them to restore the control.
    teachBtnParent = button->Parent();
    placeAtHome = button->PlaceAmongSiblings();
    scaleAtHome = button->LocalScale();
    const Ref<Rect> rect = button->Get<Rect>();
    const Vector2 place = rect->AnchoredPosition();
    // Measured from the anchor and not from the parent's middle, so it still holds when the parent
    // is resized.
    posAtHome = {place.x, place.y, button->LocalPosition().z};
    teachParent->Show();
    button->SetParent(teachParent);
}

// The window may have got another shape meanwhile.
Vector3 PanelTeach::PlaceAtHome() const {
    const Ref<Rect> room = teachBtnParent->Get<Rect>();
    if (!room) return posAtHome;
    // With Low (-960, -540), size 1920 by 1080 and anchor (1, 0), the control hangs at (960,
    // -540). A stored (-100, 80) then gives (860, -460). If the parent grows to 2400 wide around
    // the same middle, x becomes 1100, still 100 from the edge.
    const Vector2 hungAt = room->Low() + room->Size() * teachBtn->Get<Rect>()->anchor;
    return posAtHome + Vector3{hungAt.x, hungAt.y, 0};
}

// What is taught stays where it would stand at home, on a screen that may still be coming in.
void PanelTeach::Follow() {
    if (!teachBtn || !teachBtnParent) return;
    teachBtn->SetPosition(teachBtnParent->ToWorld(PlaceAtHome()));
    // Keeps the size that it has at home: under a home scaled to 0.5 and a teachParent at 1, a
    // control of scale 1 gets 0.5.
    teachBtn->SetLocalScale(scaleAtHome * teachBtnParent->Scale().x / teachParent->Scale().x);
    // A finger that is lent to another screen is left where that screen put it.
    if (isFingerAtTarget && teachFingerTX->IsBelow(object))
        teachFingerTX->SetLocalPosition(fingerPos + teachBtn->LocalPosition());
}

void PanelTeach::PutBack() {
    if (teachBtn && teachBtnParent) {
        teachBtn->SetParent(teachBtnParent);
        // Only after SetParent, since the place counts among the siblings at home.
        teachBtn->SetSiblingPlace(placeAtHome);
        teachBtn->SetLocalPosition(PlaceAtHome());
        teachBtn->SetLocalScale(scaleAtHome);
    }
    // Cleared so that a second call does nothing; SetTeachEnum makes one right after HideStep.
    teachBtn = teachBtnParent = nullptr;
}

void PanelTeach::StartTime(const TeachControl& lesson) {
    // A limit of 0 counts as none. Without a limit the screen-wide button stays off, and the
    // lesson waits for SetEndTeach from whoever teaches.
    const bool isTimed = lesson.teachLimit == TeachLimit::Limit_Time && lesson.limitTime > 0;
    btnTeackTF->SetActive(isTimed);
    // With a limit of 5 and a delay of 2, taps end the lesson from second 2 on, and the timer does
    // at 5.
    beClickDelay = isTimed && lesson.clickDelayTime > 0;
    if (isTimed) Run(EndLater(lesson.teachEnum, lesson.limitTime));
    if (beClickDelay) Run(TakeTapsLater(lesson.clickDelayTime));
}

Sequence PanelTeach::EndLater(TeachEnum step, float seconds) {
    co_await Data::self->GameDelayTime(seconds);
    // The step is named because a different lesson may be open by now; SetEndTeach then ignores
    // the call.
    SetEndTeach(step);
}

Sequence PanelTeach::TakeTapsLater(float seconds) {
    co_await Data::self->GameDelayTime(seconds);
    beClickDelay = false;
}

void PanelTeach::HideStep() {
    // Has to run while teachEnum still names the lesson, before it becomes Teach_Null below.
    if (TeachMgr::self)
        for (const TeachControl& row : TeachMgr::self->teachControl)
            if (row.teachEnum == teachEnum) TeachMgr::setTeachTimes(teachEnum, 1);
    PutBack();
    pause.Set(false);
    if (GamePanel::self) GamePanel::self->beTeachFlySkill = false;
    teachEnum = TeachEnum::Teach_Null;
    beClickDelay = false;
    object.Hide();
}

void PanelTeach::SetEndTeach(TeachEnum step) {
    // Makes it harmless to report the end of a step that isn't being taught, so callers needn't
    // ask first.
    if (!IsTeaching() || teachEnum != step) return;
    // Control and pause are given back first, so that a story or an offer opened next finds the
    // usual screen.
    HideStep();
    GoOnAfter(step);
}

void PanelTeach::GoOnAfter(TeachEnum step) {
    const auto startFlight = [] {
        if (FlyShootModel::self) FlyShootModel::self->StartFlight();
    };
    switch (step) {
        case TeachEnum::Teach_FlyModelMove:
            // The story starts the flight when it is through. If none begins, nobody else would,
            // so it starts here.
            if (!PanelStoryDialog::OpenPanel(Data::self->selectChapterI,
                                             DialogPath::Path_FlyMoveTeach))
                startFlight();
            break;
        case TeachEnum::Teach_FlyMoveWord:
            startFlight();
            break;
        case TeachEnum::第一关目标牌前:
            GamePanel::self->setStartTaskAni();
            break;
        case TeachEnum::试用前:
            PanelTryUseRole::OpenPanel(RoleType::T_Car, carThatTurnsIntoRobot, false);
            break;
        default:
            break;
    }
}

void PanelTeach::OnFrame() {
    if (!IsTeaching()) return;
    // The home is asked and not the control, which hangs on this panel while it is taught.
    const bool isScreenGone = teachBtnParent && !teachBtnParent->IsActive();
    // HideStep and not SetEndTeach: with the level or screen gone, nothing may follow.
    if (isScreenGone || (IsOfLevel(teachEnum) && IsLevelOver())) return HideStep();
    // The key is the pad's.
    if (const bool isHeld = Player::IsKeyHeld(true); isHeld != isKeyHeld)
        SetPointTeachBtn(isKeyHeld = isHeld, TeachEnum::Teach_Move);
}

void PanelTeach::SetPointTeachBtn(bool bePoint, TeachEnum step) {
    if (step != TeachEnum::Teach_Move || teachEnum != step) return;
    teachP->SetActive(!bePoint);
    teachFingerTX->SetActive(!bePoint);
}

void PanelTeach::BtnTeach() {
    // The drag lesson isn't ended by a tap; SetDrag does that.
    if (!beClickDelay && teachEnum != TeachEnum::Teach_FlyModelMove) SetEndTeach(teachEnum);
}

void PanelTeach::SetDrag() {
    // Names its step, so a drag during another lesson has no effect.
    if (!beClickDelay) SetEndTeach(TeachEnum::Teach_FlyModelMove);
}

void PanelTeach::SetFreeTeach(const Ref<Object>& parent, Vector3 pos, bool show,
                              TeachFingerDic fingerDic) {
    // To show the finger a parent is needed, as it is hung there and measured. To take it back,
    // null will do.
    if (show) {
        teachFingerTX->SetParent(parent, false);
        teachFingerTX->Show();
        Point(fingerDic, BesideWord(*parent));
        teachFinger->SetLocalScale(Vector3::one * sizeOfHint);
        teachLightTF->size = Vector2{ringOfPart, ringOfPart} * sizeOfHint;
        teachLightTF->object.SetLocalPosition(teachFinger->LocalPosition());
        teachLightTF->object.Show();
    } else if (!teachFingerTX->IsBelow(object)) {
        teachFingerTX->SetParent(object, false);
    } else {
        // The finger is already home and may belong to an open lesson, so its place must not be
        // reset.
        return;
    }
    teachFingerTX->SetLocalPosition({pos.x, pos.y, 0});
}

/*
 * Plays a conversation line by line, then sets off what the level was waiting for. OpenPanel takes
 * a due story from StoryDialogMgr and either begins it here or, for a bubble story, spawns bubbles
 * over the target. After Begin, NextLine is the one way forward: TellLine reaches it when a line's
 * time is up, BtnTouch when the player is faster. Past the last line End closes the panel, and
 * GoOnAfter chooses the follow-up by the story's path.
 */
#include "ui/teach/PanelStoryDialog.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "menus/Interlude.h"
#include "menus/PanelGameSuccess.h"
#include "ui/DoUIAni.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/RoleFaceAni.h"
#include "ui/teach/DoDialogAni.h"
#include "ui/teach/PanelTryUseRole.h"
#include "world/FlyShootModel.h"

BIND(DialogTF, Component) {
    FIELDS(roleType, dialogText, listener);
}
BIND(PanelStoryDialog, PanelBase) {
    FIELDS(headTopDialogObj, dialogListIndex, beChangeNext, beCanBtn);
    CALL(BtnTouch);
    CALL(AskFor);
    CALL(bePanelActive);
}

namespace {
// Goes depth first in child order, so a match deep below an earlier child wins over a later direct
// child. The root itself isn't compared.
Ref<Object> FindBelow(const Object& root, const std::string& name) {
    for (const Ref<Object>& child : root.Children()) {
        if (child->name == name) return child;
        if (const Ref<Object> found = FindBelow(*child, name)) return found;
    }
    return nullptr;
}

// The frames stand at the left or at the right of the middle.
bool IsLeft(const Object& listener) {
    return listener.LocalPosition().x < 0;
}
}  // namespace

void DialogTF::SetFace(int face) {
    if (!dialogRoleFace) dialogRoleFace = FindBelow(object, "Faces");
    if (!dialogRoleFace) return;
    // A face out of range falls back to the first: with four faces, both -1 and 7 show face 0.
    const int shown = face >= 0 && face < dialogRoleFace->ChildCount() ? face : 0;
    for (int i = 0; i < dialogRoleFace->ChildCount(); ++i)
        dialogRoleFace->Child(i)->SetActive(i == shown);
}

// False also after bubbles were spawned, since the level doesn't wait for those. Callers take
// false as the sign to go on by themselves, as PanelTeach does when it starts the flight at once.
bool PanelStoryDialog::OpenPanel(int chapterI, DialogPath dialogPath, const Ref<Object>& target,
                                 DialogShowType, DialogRole dialogRole) {
    const Data& data = *Data::self;
    // A run belongs to no chapter.
    if (data.isDirectStart || data.endlessMode) return false;
    StroyDialog* const story = StoryDialogMgr::beShowDialog(chapterI, dialogPath);
    if (!story || !Fetch(panelName, 1)) return false;
    if (story->dialogShowType == DialogShowType::剧情对话框) {
        self->Begin(*story);
        return true;
    }
    if (story->dialogShowType != DialogShowType::角色对话框 || !target) return false;
    for (const DialogDetails& line : story->dialogList) {
        if (line.roleType != dialogRole) continue;
        const Ref<Object> bubble = data.uiPool->SetSpawn(self->headTopDialogObj, {});
        bubble->Get<HeadTopDialog>()->SetInit(target, line.dialogTx, line.offestPosV3,
                                              line.delaytime);
    }
    return false;
}

bool PanelStoryDialog::AskFor(DialogPath dialogPath) {
    return OpenPanel(Data::self->selectChapterI, dialogPath);
}

void PanelStoryDialog::OnCreate() {
    Panel::OnCreate();
    for (const Ref<DialogTF>& frame : object.GetAllInChildren<DialogTF>(true)) speakers.Add(frame);
}

void PanelStoryDialog::Begin(StroyDialog& story) {
    // Marks the story in the manager's own table, through the reference, before the panel takes
    // its copy. Marking the copy alone would leave the story due again.
    story.beShow = true;
    stroyDialog = story;
    if (story.dialogPath == DialogPath::关卡结束) Interlude::Came();
    dialogListIndex = -1;
    object.Show();
    NextLine();
}

void PanelStoryDialog::NextLine() {
    // Without this the timer of a line cut short by a touch would run on and skip a later line.
    telling.Stop();
    ++dialogListIndex;
    // Three lines run as 0, 1, 2, and the step to 3 ends. An empty list ends at once.
    if (dialogListIndex >= stroyDialog.dialogList.Count()) return End();
    beChangeNext = false;
    HideAll();
    ShowLine(stroyDialog.dialogList[dialogListIndex]);
    telling = Run(TellLine(dialogListIndex));
}

void PanelStoryDialog::HideAll() {
    for (const Ref<DialogTF>& frame : speakers) {
        frame->object.Hide();
        SetActive(frame->listener, false);
    }
}

void PanelStoryDialog::ShowLine(const DialogDetails& line) {
    // Touches are refused until TellLine has let the speaker come in.
    beCanBtn = false;
    speaking = FrameOf(line.roleType);
    if (speaking) {
        // The text is set while hidden. TellLine shows it later, and being shown is what starts
        // the writing.
        speaking->dialogText->dialogStr = line.dialogTx;
        speaking->dialogText->object.Hide();
        speaking->SetFace(line.dialogRoleFace);
        speaking->object.Show();
        ShowListener(*speaking);
    }
    if (line.dialogAudioClip) SoundEffectMgr::self->SetPlaySpeakAC(line.dialogAudioClip);
}

// Whoever spoke last on the other side, or else will speak there next.
void PanelStoryDialog::ShowListener(const DialogTF& speaker) {
    const auto listens = [&](int line) {
        if (line < 0 || line >= stroyDialog.dialogList.Count()) return false;
        const Ref<DialogTF> other = FrameOf(stroyDialog.dialogList[line].roleType);
        if (!other || !other->listener || IsLeft(*other->listener) == IsLeft(*speaker.listener))
            return false;
        other->listener->Show();
        return true;
    };
    for (int way = 1; way < stroyDialog.dialogList.Count(); ++way)
        if (listens(dialogListIndex - way) || listens(dialogListIndex + way)) return;
}

Ref<DialogTF> PanelStoryDialog::FrameOf(DialogRole role) const {
    for (const Ref<DialogTF>& frame : speakers)
        if (frame->roleType == role) return frame;
    return nullptr;
}

// First its speaker comes in, and is heard.
Sequence PanelStoryDialog::TellLine(int line) {
    constexpr float entrance = 1;
    // The length includes the entrance: with 4 the words appear after 1 second and stay for 3.
    const float length = stroyDialog.dialogList[line].delaytime;
    co_await Data::self->GameDelayTime(entrance);
    beCanBtn = true;
    if (speaking) speaking->dialogText->object.Show();
    co_await Data::self->GameDelayTime(length - entrance);
    NextLine();
}

void PanelStoryDialog::BtnTouch() {
    if (!beCanBtn || dialogListIndex < 0) return;
    // The first touch completes the writing, the second goes on. Once the words are complete by
    // themselves, one touch is enough.
    if (!beChangeNext && speaking && speaking->dialogText->showDialogAni) {
        speaking->dialogText->SetDialogOver();
        beChangeNext = true;
        return;
    }
    NextLine();
}

void PanelStoryDialog::End() {
    // Reset and hidden before the follow-up runs, so a conversation begun from there isn't closed
    // again. The -1 also makes BtnTouch ignore late touches.
    dialogListIndex = -1;
    object.Hide();
    GoOnAfter(stroyDialog.dialogPath);
}

void PanelStoryDialog::GoOnAfter(DialogPath dialogPath) {
    switch (dialogPath) {
        case DialogPath::关卡开始:
            if (GamePanel::self->doUiAniMgr) GamePanel::self->doUiAniMgr->SetDoAni();
            break;
        case DialogPath::关卡结束:
            PanelGameSuccess::OpenPanel();
            break;
        case DialogPath::Path_FlySky:
            ChapterMgr::self->ShowFlyShootModel();
            break;
        case DialogPath::Path_FlyMoveTeach:
            if (FlyShootModel::self) FlyShootModel::self->StartFlight();
            break;
        case DialogPath::无尽关卡开始:
            StoryDialogMgr::SaveDialogFlag();
            break;
        case DialogPath::第一关_目标牌前:
            GamePanel::self->setStartTaskAni();
            break;
        case DialogPath::第一关试用教学前:
            // The way back for an offer that stepped aside for its story; it is opened once more,
            // now without the story.
            PanelTryUseRole::GoOnAfterStory();
            break;
        default:
            break;
    }
}

// Friends and wolves talk, line by line, while the level waits. A touch completes a line, and the
// next one goes on. What the level was about to do comes when they are through.
#pragma once

#include "engine/Sequence.h"
#include "ui/PanelBase.h"
#include "ui/teach/StoryDialogMgr.h"

class DoDialogAni;

// The frame of one speaker.
class DialogTF : public Component {
  public:
    void SetFace(int face);

    DialogRole roleType{};
    Ref<DoDialogAni> dialogText;
    Ref<Object> listener;  // the same one, while somebody else speaks

  private:
    Ref<Object> dialogRoleFace;  // holds the faces
};

class PanelStoryDialog : public Panel<PanelStoryDialog> {
  public:
    static constexpr const char* panelName = "PanelStoryDialog";

    // True when a conversation began; it goes on with the level when it ends.
    static bool OpenPanel(int chapterI, DialogPath dialogPath) {
        return OpenPanel(chapterI, dialogPath, nullptr, DialogShowType::剧情对话框, {});
    }
    // With a target, its lines of a bubble conversation appear over it; the game doesn't wait.
    static bool OpenPanel(int chapterI, DialogPath dialogPath, const Ref<Object>& target,
                          DialogShowType dialogShowType, DialogRole dialogRole);
    static bool AskFor(DialogPath dialogPath);  // in the running chapter

    void BtnTouch();
    void BtnBack() override {}
    void OnCreate() override;

    Ref<Object> headTopDialogObj;  // the template of a bubble
    int dialogListIndex = -1;
    bool beChangeNext = false;  // the line was completed by a touch
    bool beCanBtn = false;      // touches count

  private:
    void Begin(StroyDialog& story);
    void NextLine();
    void ShowLine(const DialogDetails& line);
    void HideAll();
    void ShowListener(const DialogTF& speaker);
    Ref<DialogTF> FrameOf(DialogRole role) const;
    Sequence TellLine(int line);
    void End();
    static void GoOnAfter(DialogPath dialogPath);

    StroyDialog stroyDialog;
    List<Ref<DialogTF>> speakers;
    Ref<DialogTF> speaking;
    Running telling;
};

// Shows one lesson at a time: a few words, a finger, and above a shade the one control that it is
// about. Who teaches opens the lesson and ends it. Other screens may borrow its finger.
#pragma once

#include "core/TimeScale.h"
#include "engine/Sequence.h"
#include "engine/screens/Pointer.h"
#include "ui/PanelBase.h"
#include "ui/teach/TeachControl.h"

class Rect;
class Text;

class PanelTeach : public Panel<PanelTeach> {
  public:
    static constexpr const char* panelName = "PanelTeach";

    // True when the lesson opened: it is due, and the player can do at once what it asks for.
    // Otherwise nothing has changed, and it may be tried again.
    static bool OpenPanel(TeachEnum teachEnum, const Ref<Component>& teachBtn, int chapterI);
    static Ref<PanelTeach> GetPanel();
    static bool IsTeaching() { return self && self->teachEnum != TeachEnum::Teach_Null; }
    static bool IsOn(TeachEnum step) { return bePanelActive() && self->teachEnum == step; }
    static bool IsOnSkillStep() { return IsOn(TeachEnum::Teach_Skill); }

    bool SetTeachEnum(TeachEnum step, int chapterI, const Ref<Object>& button);
    void SetEndTeach(TeachEnum step);  // and go on with what follows it
    // While the pad is held, it is seen better without the rest.
    void SetPointTeachBtn(bool bePoint, TeachEnum step);
    // The finger without the rest; it comes back when show is false.
    void SetFreeTeach(const Ref<Object>& parent, Vector3 pos, bool show, TeachFingerDic fingerDic);

    // Fingers on the shade.
    void BtnTeach();
    void SetDrag();
    void BtnBack() override {}

    void OnFrame() override;
    void OnLateFrame() override { Follow(); }

    Ref<Object> teachP;       // the shade
    Ref<Object> teachParent;  // holds what is taught above it
    Ref<Object> teachDialogLeft, teachDialogRight;
    Ref<Text> teachWordLeftTX, teachWordRightTX;
    Ref<Object> teachFingerTX, teachFinger;  // the finger's holder, and what turns in it
    Ref<Rect> teachLightTF;                  // a ring of light around its tip
    Ref<Object> teachSteerTF;                // a hand that drags
    Ref<Object> btnTeackTF;                  // as large as the screen, for what a tap ends

    TeachEnum teachEnum = TeachEnum::Teach_Null;
    bool beClickDelay = false;  // taps don't count yet

  private:
    void Prepare(TeachEnum step);
    void ShowWords(const TeachControl& lesson);
    void ShowFinger(const TeachControl& lesson);
    void Point(TeachFingerDic way, Vector2 away);
    void Lift(const Ref<Object>& button);
    Vector3 PlaceAtHome() const;
    void Follow();
    void PutBack();
    void StartTime(const TeachControl& lesson);
    Sequence EndLater(TeachEnum step, float seconds);
    Sequence TakeTapsLater(float seconds);
    void HideStep();
    static void GoOnAfter(TeachEnum step);

    Ref<Object> teachBtn, teachBtnParent;  // what is lifted, and its home
    int placeAtHome = 0;
    Vector3 posAtHome, scaleAtHome;  // the place counts from where it hangs
    Vector3 fingerPos;
    bool isFingerAtTarget = false;
    bool isKeyHeld = false;
    Pause pause;
};

// On the lesson's root, for what a drag ends.
class TeachDrag : public PointerHandler {
  public:
    void OnDrag(const Pointer&) override { PanelTeach::self->SetDrag(); }
    void OnEndDrag(const Pointer&) override { PanelTeach::self->SetDrag(); }
};

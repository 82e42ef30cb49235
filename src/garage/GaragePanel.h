// The base of the screens over the garage: they turn the pages of its drivers or of its vehicles,
// by arrow or by swipe. Whoever is shown is also chosen.
#pragma once

#include "core/RoleType.h"
#include "ui/PanelBase.h"

class Group;
class RoleBtnContrl;
class SelectPoint;
class SlideEventTrigger;

class GaragePanel : public PanelBase {
  public:
    virtual RoleType Roster() const { return RoleType::T_Sheep; }
    virtual void showDetials(bool /*change*/, float /*waitShowBtnTime*/) {}

    void BtnLeft() { TurnPage(-1); }
    void BtnRight() { TurnPage(1); }
    void BtnClickRole();  // a tap on whoever is shown
    void exitPanel() { object.Hide(); }
    void OnButtonClick(Object& go) override;

    Ref<RoleBtnContrl> roleBtnContrl;
    Ref<SelectPoint> selectPoints;
    Ref<SlideEventTrigger> slideEventTrigger;
    Ref<Object> btnLeft, btnRight;
    Ref<Group> touch;                // all but the way back
    bool showSelectChapter = false;  // from the chapter map, and back there

  protected:
    // Before the other buttons are listened to: these sound by themselves, once they do something.
    void ListenToPages(List<Ref<Object>> others = {});
    bool IsDriver() const { return Roster() == RoleType::T_Sheep; }
    int& Chosen() const;
    int Count() const;
    bool IsChanging() const;  // the garage still brings somebody
    void Choose(int role, bool right);
    static void LogPress(const std::string& button, const std::string& page);

  private:
    void TurnPage(int by);
};

// Chooses the pet that comes along: a side trip from the drivers or the vehicles. All can be looked
// at and raised; the choice is a button of its own.
#pragma once

#include "engine/List.h"
#include "ui/PanelBase.h"

class MemberProperty;
class RoleBtnContrl;
class RoleUIShow;
class SlideEventTrigger;
class SortCompent;

class PanelSelectMember : public Panel<PanelSelectMember> {
  public:
    static constexpr const char* panelName = "PanelSelectMember";
    struct MemberUIShow {
        Ref<Object> unSelectShow, unSelectLockShow, selectShow, selectLockShow;
    };

    // It leads back to the drivers or else to the vehicles, and those to the map or not.
    static void OpenPanel(bool beComeRole, bool showSelectChapter, int roleI);
    void showDetials(bool change);

    void BtnFight();
    void BtnSelect(int index);
    void BtnLeft() { Show(rabbitI - 1); }
    void BtnRight() { Show(rabbitI + 1); }
    void BtnClickRabbit();
    void BtnBack() override;

    void OnCreate() override;

    Ref<RoleUIShow> roleUIShow;
    Ref<SortCompent> sortCompent;
    Ref<MemberProperty> memberProperty;
    Ref<RoleBtnContrl> roleBtnContrl;
    Ref<SlideEventTrigger> slideEventTrigger;
    Ref<Object> btnFight, hasFight;
    List<MemberUIShow> memberUIShows;
    bool beComeRole = false, showSelectChapter = false;
    int rabbitI = 0;  // shown

  private:
    void Show(int index);
    void ShowMemberUI();
};

// A row of figures, one for each driver or each vehicle, of which one is shown at a time. It slides
// in from the edge of the picture and out again; the golden driver drops in.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"
#include "engine/List.h"
#include "engine/animation/Tween.h"

class AudioClip;
class UICamera;
class UiRole;

class CarportRoles : public Component {
  public:
    void ShowChangeRoles(int index);  // chooses the one to move
    void ShowTanks(int roleI);
    void hideRoles();
    void moveRightInRoles();
    void moveLeftInRoles();
    void moveRightOutRoles();
    void moveLeftOutRoles();
    void ShowSpecialAni();         // as after a tap
    Tween SetRoleRotationRound();  // turns it on its stand

    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;

    RoleType roleType{};
    List<Ref<Object>> uiRoles, rolesItem;  // the stands, and where on them the figures go
    Ref<UICamera> cameraTF;
    float MoveOutTime = 0;
    Ref<AudioClip> Tank6ComeInAudio;
    Ref<Object> Tank6ComeInAni;

  private:
    void CloneRole();
    Vector3 EdgeOfPicture(bool isRight);
    void MoveIn(bool fromRight);
    void DropIn();
    void GreetOnArrival(Tween way);
    bool IsDriverRow() const { return roleType == RoleType::T_Sheep; }

    List<Ref<UiRole>> roles;
    Vector3 initPos, initTank6ComeAni;
    float distance = 0;
    int roleI = 0;
};

// What is said around the beaten robot, in bubbles that follow their speakers; each stays until all
// are gone.
#pragma once

#include "engine/Component.h"

class Camera;

class GetBossRobotDialog : public Component {
  public:
    static constexpr int wordsAtRobot = 4, wordsBeforeJump = 5;  // the hero's

    // 0 and 3: the robot's driver, 1: the second villain, 4 and 5: the hero. The eye is the one
    // that films a villain.
    static void Say(int index, const Ref<Object>& posTF, const Ref<Object>& eye);
    static void Silence();

    void SetShow(int index, const Ref<Object>& posTF, const Ref<Object>& eye);
    void StopShow();
    void Hide();  // the bubbles

    void OnShow() override { Hide(); }
    void OnLateFrame() override;
    void OnHide() override;

    Ref<Object> dialog_Brokk1, dialog_Brokk2, dialog_Selv, dialog_Role1, dialog_Role2;
    Vector3 dialog_Brokk_OffestPosV3, dialog_Selv_OffestPosV3, dialog_Role_OffestPosV3;

  private:
    void Place(const Ref<Object>& bubble, const Ref<Object>& speaker, Vector3 offset,
               const Ref<Camera>& eye) const;
    static void Open(const Ref<Object>& bubble);

    Ref<Object> bossBrokk, bossSelv, playerPos;
    Ref<Object> dislogCamera;
};

// A picture of the robot's driver on his way down the screen.
class BossBrkSlide : public Component {
  public:
    static void ShowOnScreen();

    void OnShow() override;
    void OnHide() override;

    float showTime = 3;  // seconds
};

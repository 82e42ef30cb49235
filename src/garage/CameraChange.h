// Moves the camera of a menu round what it shows: a slow spin without end, a quick one that runs
// down, and a way up close and back. Scenes choose the first move.
#pragma once

#include <functional>
#include <optional>

#include "engine/Component.h"

class ChangeMaterialOffest;

enum class CameraMoveType { NONE, NOMAL, QUICK, BACK, MOVEIN, MOVEOUT };

class CameraChange : public Component {
  public:
    void setCameraMoveChange(CameraMoveType type);
    void setMoveAction(std::function<void()> action) { backAction = std::move(action); }

    void OnLateFrame() override { cameraMove(); }

    Ref<Object> cameraTF;
    Ref<Object> cameraPosInit, cameraPosUpdate, cameraPosUpdateFor43;  // up close: wide, narrow
    Ref<ChangeMaterialOffest> backBGOffect;  // a background that flows while it moves
    float backBGOffectMoveX = 0, backBGOffectMoveY = 0;
    // Degrees and seconds.
    float nomalSpeed = 0, quickSpeed = 0, quickTime = 0, backSpeed = 0, backTime = 0;
    float moveAngleSpeed = 0, moveTime = 0;
    CameraMoveType cameraMoveType = CameraMoveType::NONE;

  private:
    void cameraMove();
    void EndAfter(float time, CameraMoveType next);
    Ref<Object> CloseUp() const;
    void PutCamera(const Object& place, std::optional<Quaternion>& turn);

    float startTime = 0;
    std::function<void()> backAction;  // once, at the end of a move
    std::optional<Quaternion> turnAtHome, turnUpClose;
};

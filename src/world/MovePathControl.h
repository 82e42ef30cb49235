// Moves a flyer of the plane stage along a chain of spline paths, one after another, and lets the
// markers tell it what to do. After the last one the flyer leaves play.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class ObjectBase;
class PathController;
class PathPointItem;
struct ChangeAnimaType;
struct MovePathInformation;

struct AddMovePath {
    Ref<Object> movePath;  // the template of a path, with a PathController
    Vector3 startAngle;    // how the path is laid down
    float moveSpeed = 0;   // on top of it, along the road
    bool BeRotationTargetPath = false;
};

class MovePathControl : public Component {
  public:
    void SetInit(const List<AddMovePath>& paths);  // and sets out
    void SetStop(bool stop);                       // holds it, or lets it go on
    void SetPathEnd();                             // gives up the present path alone
    void SetTargetDead();                          // neither follows nor drifts any more
    void SetEndTracker() { movePathCon = nullptr; }

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

    List<AddMovePath> movePath;
    int movePathI = 0;
    float moveSpeed = 0;
    bool beTargetDead = false;
    std::shared_ptr<MovePathInformation>
        movePathCon;  // moves it while no path does; see MoveTracker

  private:
    void SetPathControl();
    void FollowPath();
    void StartNextPath();
    void ReachPoint(const PathPointItem& point);
    void ChangeState(const ChangeAnimaType& change);

    Ref<ObjectBase> myObjBase;
    Ref<Object> path;  // the copy that the pool lent
    Ref<PathController> curPathCon;
    Vector3 lastPathPos;
    bool isOnPath = false;  // it has been taken there once; later it copies the path's moves alone
};

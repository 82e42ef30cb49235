// Short moves, turns, fades and counts that run by themselves:
//
//     Tween::MoveTo(door, open, 0.5f).Ease(Ease::OutBack).Delay(0.2f).OnDone(creak);
//     Tween::LocalTurnTo(wheel, {0, 360, 0}, 2, Turning::Full).Ease(Ease::Linear).Loop();
//     Tween::To<Vector2>(button, readPlace, writePlace, Vector2{0, -40}, 0.3f).RealTime();
//
// They start in the same frame. Each belongs to an object: it goes on while that is hidden and ends
// silently when that is destroyed. The value returned is a handle, to be kept by who wants to stop
// the tween and dropped by all others.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/Object.h"
#include "engine/Value.h"
#include "engine/animation/Ease.h"
#include "engine/animation/PointPath.h"

class Graphic;
class TweenMotion;

enum class LoopType { Restart, Yoyo };  // from the start again, or there and back
enum class Turning { Short, Full };     // the short way, or each angle as given, also beyond 360

class Tween {
  public:
    Tween() = default;  // none

    static Tween MoveTo(Ref<Object> object, Vector3 place, float seconds);
    static Tween LocalMoveTo(Ref<Object> object, Vector3 place, float seconds);
    // One axis alone: several of these run side by side.
    static Tween MoveXTo(Ref<Object> object, float x, float seconds);
    static Tween MoveYTo(Ref<Object> object, float y, float seconds);
    static Tween MoveZTo(Ref<Object> object, float z, float seconds);
    static Tween LocalMoveXTo(Ref<Object> object, float x, float seconds);
    static Tween LocalMoveYTo(Ref<Object> object, float y, float seconds);
    static Tween ScaleTo(Ref<Object> object, Vector3 scale, float seconds);
    static Tween ScaleTo(Ref<Object> object, float scale, float seconds);
    static Tween TurnTo(Ref<Object> object, Vector3 degrees, float seconds,
                        Turning turning = Turning::Short);
    static Tween LocalTurnTo(Ref<Object> object, Vector3 degrees, float seconds,
                             Turning turning = Turning::Short);
    static Tween ColourTo(Ref<Graphic> graphic, Colour colour, float seconds);
    // From where the object stands through all points; closed, it comes back to where it stood.
    static Tween Along(Ref<Object> object, std::vector<Vector3> points, float seconds,
                       PathType type = PathType::Linear, bool isClosed = false);
    // Anything else with a value: float, Vector2, Vector3 or Colour.
    template <class T>
    static Tween To(Ref<Object> owner, std::function<T()> get, std::function<void(T)> set, T to,
                    float seconds);
    static Tween Count(Ref<Object> owner, float from, float to, float seconds,
                       std::function<void(float)> set);

    Tween Ease(::Ease ease);    // OutQuad when it is not called
    Tween Ease(::Curve curve);  // over time 0 to 1
    Tween Delay(float seconds);
    Tween Loop(int times = -1, LoopType type = LoopType::Restart);  // -1: without end
    Tween RealTime(bool isReal = true);                             // moves in a paused game too
    // Moves and paths: the seconds given were units per second.
    Tween AtSpeed();
    Tween OnDone(std::function<void()> done);
    // Paths: called as the object sets out and at each point, with the place in the list of the
    // point that comes next.
    Tween OnPoint(std::function<void(int next)> reached);

    bool IsRunning() const;
    void Pause();
    void Resume();
    // Stopping a tween never calls OnDone.
    void Stop(bool jumpToEnd = false);
    static int StopAll(const Object& object, bool jumpToEnd = false);  // how many there were

  private:
    friend class TweenRunner;
    struct Run;
    explicit Tween(std::shared_ptr<Run> run) : run(std::move(run)) {}
    static Tween Start(Ref<Object> owner, std::unique_ptr<TweenMotion> motion, float seconds);
    std::shared_ptr<Run> run;
};

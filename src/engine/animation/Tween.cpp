/*
 * Changes values over time: a Tween is a handle to a shared Run, which holds the timing, the
 * callbacks and a TweenMotion that does the actual writing. Start puts the Run into the runner's
 * list, and the chained setters then alter it before its first step. Each frame TweenRunner steps
 * every Run, which turns the time into a round and an eased share and passes that to the motion.
 * The motion reads its starting value when the delay is over, not when the tween is made. Ending
 * merely marks a Run; the runner removes it after its loop.
 */
#include "engine/animation/Tween.h"

#include <utility>

#include "engine/Bind.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/World.h"
#include "engine/picture/Graphic.h"

BIND_ENUM(LoopType, Restart, Yoyo)
BIND_ENUM(Turning, Short, Full)

// What one kind of tween changes.
class TweenMotion {
  public:
    virtual ~TweenMotion() = default;
    virtual void Begin() = 0;            // reads where it starts
    virtual void Show(float share) = 0;  // 0 is the start, 1 the end; some eases go beyond
    virtual float Length() const { return 0; }
    virtual int PointsBehind(float /*share*/) const { return 0; }
};

// Owned jointly by the runner's list and all handles, so a tween goes on when its maker drops the
// handle, and a handle stays usable after the end.
struct Tween::Run {
    Ref<Object> owner;
    std::unique_ptr<TweenMotion> motion;
    float seconds = 0;  // of one round; the speed when isBySpeed
    float delay = 0;
    int rounds = 1;  // -1: without end
    LoopType loopType = LoopType::Restart;
    ::Ease ease = ::Ease::OutQuad;
    ::Curve curve;
    std::function<void()> done;
    std::function<void(int)> reached;
    bool isRealTime = false, isBySpeed = false;

    bool isPaused = false, hasBegun = false, isOver = false;
    double time = 0;  // since it began to move
    // The round shown last; a change of it starts the count of points anew.
    double round = 0;
    // Also the number that the next call of `reached` will get.
    int pointsReached = 0;

    void Begin();
    void Step(float passed);
    void Show(double atTime);
    void TellPoints(float share);
    void JumpToEnd();
    void End();
    template <class Callback>
    bool Guarded(Callback&& callback) const {
        // The text is made by a function, so the owner's path need not be put together on every
        // step.
        return Guard(callback, [&] { return "a tween of " + (owner ? owner->Path() : "nothing"); });
    }
};

namespace {
// Sums of frame times miss round numbers by a little.
constexpr double tolerance = 1e-4;

// Unlike Lerp they go beyond the ends, as some eases do.
template <class T>
T Between(T a, T b, float t) {
    return a + (b - a) * t;
}
Colour Between(Colour a, Colour b, float t) {
    return {Between(a.r, b.r, t), Between(a.g, b.g, t), Between(a.b, b.b, t), Between(a.a, b.a, t)};
}

float Far(float a, float b) {
    return std::abs(b - a);
}
float Far(Vector2 a, Vector2 b) {
    return (b - a).Length();
}
float Far(Vector3 a, Vector3 b) {
    return Distance(a, b);
}
float Far(Colour, Colour) {
    // Colours have no distance. With AtSpeed the duration therefore becomes 0, and the tween shows
    // its end in the first step.
    return 0;
}

template <class T>
class Change : public TweenMotion {
  public:
    Change(std::function<T()> get, std::function<void(T)> set, T to)
        : get(std::move(get)), set(std::move(set)), to(to) {}
    void Begin() override { from = get(); }
    // At the end the target itself is written, because from + (to - from) may miss it by rounding.
    void Show(float share) override { set(share == 1 ? to : Between(from, to, share)); }
    float Length() const override { return Far(from, to); }

  private:
    std::function<T()> get;
    std::function<void(T)> set;
    T from{}, to;
};

// Turns about one fixed axis by the smaller of the two possible angles. It has no Length of its
// own, so AtSpeed would make it end in the first step.
class ShortTurn : public TweenMotion {
  public:
    ShortTurn(Object& object, Quaternion to, bool isLocal)
        : object(object), to(to), isLocal(isLocal) {}
    void Begin() override {
        from = isLocal ? object.LocalRotation() : object.Rotation();
        // The turn that leads from the start to the target when applied on the left, as Show does.
        Quaternion way = to * from.Inverse();
        // Negating all four parts keeps the turn but brings the angle to 180 degrees or less: 270
        // one way, with w about -0.71, becomes 90 the other way.
        if (way.w < 0) way = {-way.x, -way.y, -way.z, -way.w};
        axis = {way.x, way.y, way.z};
        // The vector part is as long as the sine of half the angle and w is its cosine, hence the
        // factor 2.
        degrees = 2 * std::atan2(axis.Length(), way.w) / DegreesToRadians;
    }
    void Show(float share) override {
        const Quaternion turn =
            share == 1 ? to : Quaternion::AngleAxis(degrees * share, axis) * from;
        isLocal ? object.SetLocalRotation(turn) : object.SetRotation(turn);
    }

  private:
    Object& object;  // its tween ends with it
    Quaternion from, to;
    Vector3 axis;
    float degrees = 0;
    bool isLocal;
};

class PathMove : public TweenMotion {
  public:
    PathMove(Object& object, std::vector<Vector3> points, PathType type, bool isClosed)
        : object(object), points(std::move(points)), type(type), isClosed(isClosed) {}
    void Begin() override {
        std::vector<Vector3> all = points;
        // A first point under the object is reached at once; twice in the list it would bend the
        // curve.
        startsOnPoint = !points.empty() && Distance(points[0], object.Position()) < 1e-3f;
        // Otherwise the way begins where the object is now, so it does not jump to the first
        // point.
        if (!startsOnPoint) all.insert(all.begin(), object.Position());
        path = PointPath(all, type, isClosed);
    }
    void Show(float share) override { object.SetPosition(path.At(path.Length() * share)); }
    float Length() const override { return path.Length(); }
    int PointsBehind(float share) const override {
        // Makes the number told to `reached` the index of the point that comes next. From
        // elsewhere the start counts 1 and calls reached(0). From on top of point 0 the start
        // counts 2 and also calls reached(1), as point 0 is already behind.
        return path.PointsBehind(path.Length() * share) + startsOnPoint;
    }

  private:
    Object& object;
    std::vector<Vector3> points;
    PathType type;
    bool isClosed, startsOnPoint = false;
    PointPath path;
};

// The object outlives each call of these: a tween looks for it first.
template <class T>
Tween Set(const Ref<Object>& object, T (Transform::*get)() const, void (Transform::*set)(T), T to,
          float seconds) {
    Object* const target = &*object;
    return Tween::To<T>(
        object, [target, get] { return (target->*get)(); },
        [target, set](T value) { (target->*set)(value); }, to, seconds);
}

// Tweens one number: the start is picked out of the whole vector, but just this axis is passed to
// the setter, so the tween holds no old values of the other two.
Tween SetAxis(const Ref<Object>& object, Vector3 (Transform::*get)() const, float Vector3::*axis,
              void (Transform::*set)(float), float to, float seconds) {
    Object* const target = &*object;
    return Tween::To<float>(
        object, [target, get, axis] { return (target->*get)().*axis; },
        [target, set](float value) { (target->*set)(value); }, to, seconds);
}
}  // namespace

// All tweens under way, in the order in which they were made.
class TweenRunner {
  public:
    using Run = Tween::Run;
    static inline std::vector<std::shared_ptr<Run>> runs;

    static void Step() {
        // Tweens that a callback starts wait for the next frame.
        const size_t count = runs.size();
        for (size_t i = 0; i < count; ++i) {
            // A copy, not a reference: a callback may start a tween, and the growing list would
            // then move its entries in memory.
            const std::shared_ptr<Run> run = runs[i];
            // Must come before the step, since the motions hold plain references or pointers to
            // the object.
            if (!run->owner) run->End();
            if (run->isOver || run->isPaused) continue;
            const float passed = run->isRealTime ? Clock::unscaledDeltaTime : Clock::deltaTime;
            // A step that fails ends its tween, so it does not fail again in each later frame.
            if (!run->Guarded([&] { run->Step(passed); })) run->End();
        }
        // Removal waits until here so that the indexes in the loop above, and those in StopAll,
        // stay valid while callbacks run.
        std::erase_if(runs, [](const std::shared_ptr<Run>& run) {
            if (run->isOver) run->reached = nullptr;  // it may hold a handle to its own tween
            return run->isOver;
        });
    }
    // Initialising this constant hands Step to the world for the tweens' turn; nothing in this
    // code calls it directly.
    static inline const bool isInFrame = World::At(World::Turn::Tweens, Step);
};

void Tween::Run::Begin() {
    hasBegun = true;
    motion->Begin();
    // The speed becomes a duration: a length of 12 at speed 4 takes 3 seconds. The length is known
    // only after the motion has read its start. A speed of 0 gives 0 seconds, which ends the tween
    // at once.
    if (isBySpeed) seconds = seconds > 0 ? motion->Length() / seconds : 0;
}

void Tween::Run::Step(float passed) {
    if (delay > 0) {
        delay -= passed;
        if (delay > tolerance) return;
        // Time beyond the delay counts for the movement: with 0.1 left and 0.16 passed, it starts
        // with 0.06. A rest within the tolerance would come out negative and is raised to 0.
        passed = std::max(-delay, 0.f);
        delay = 0;
    }
    const bool isFirst = !hasBegun;
    if (isFirst) Begin();
    time += passed;
    // No duration means the end even for an endless tween, and keeps Show from dividing by zero.
    // Otherwise 3 rounds of 2 seconds end at 6, less the tolerance.
    const bool isLast =
        seconds <= 0 || (rounds >= 0 && time >= static_cast<double>(seconds) * rounds - tolerance);
    if (isLast) {
        // The end is shown by itself instead of through Show, where a time of exactly 6 would
        // already be the start of the next round.
        JumpToEnd();
        if (isOver) return;  // a point's callback stopped it
        // Taken out before End clears it, and called after End, so that the callback finds this
        // tween no longer running.
        const std::function<void()> callback = std::move(done);
        End();
        if (callback) callback();
    } else if (passed > 0 || isFirst) {
        Show(time);
    }
}

void Tween::Run::Show(double atTime) {
    // With rounds of 2 seconds, 3.5 gives round 1 and a share of 0.75; Yoyo runs odd rounds
    // backwards and makes that 0.25.
    const double lastRound = std::exchange(round, std::floor(atTime / seconds));
    if (round != lastRound) pointsReached = 0;
    auto share = static_cast<float>(atTime / seconds - round);
    if (loopType == LoopType::Yoyo && std::fmod(round, 2) == 1) share = 1 - share;
    const float eased = curve.IsEmpty() ? Eased(ease, share) : curve.At(share);
    motion->Show(eased);
    // Points are judged by the eased share, because that is where the object really is.
    TellPoints(eased);
}

void Tween::Run::TellPoints(float share) {
    if (!reached) return;
    // One long step may pass several points, and each is told in turn. The check of isOver lets a
    // callback stop the tween between two of them.
    for (const int behind = motion->PointsBehind(share); pointsReached < behind && !isOver;)
        reached(pointsReached++);
}

void Tween::Run::JumpToEnd() {
    // A tween may be ended during its delay; without this its path or start would not have been
    // read yet.
    if (!hasBegun) Begin();
    // There and back an even number of times finishes at the start. Endless tweens have -1 rounds
    // and are sent to the far end.
    const bool endsAtStart = loopType == LoopType::Yoyo && rounds > 0 && rounds % 2 == 0;
    const float end = endsAtStart ? 0 : 1;
    motion->Show(curve.IsEmpty() ? end : curve.At(end));
    TellPoints(end);
}

// Lets go of the callback, which may hold a handle to this very tween.
void Tween::Run::End() {
    // `reached` is left alone, because it may be the very function that is stopping the tween; the
    // runner clears it later.
    isOver = true;
    done = nullptr;
}

Tween Tween::Start(Ref<Object> owner, std::unique_ptr<TweenMotion> motion, float seconds) {
    auto run = std::make_shared<Run>();
    run->owner = owner;
    run->motion = std::move(motion);
    run->seconds = seconds;
    // The first step comes with the runner's next turn, which leaves the caller time to chain its
    // settings.
    TweenRunner::runs.push_back(run);
    return Tween(run);
}

template <class T>
Tween Tween::To(Ref<Object> owner, std::function<T()> get, std::function<void(T)> set, T to,
                float seconds) {
    return Start(owner, std::make_unique<Change<T>>(std::move(get), std::move(set), to), seconds);
}
// The template is defined here, so other files can use just the types listed. A further type needs
// its own line and a matching Far.
template Tween Tween::To<float>(Ref<Object>, std::function<float()>, std::function<void(float)>,
                                float, float);
template Tween Tween::To<Vector2>(Ref<Object>, std::function<Vector2()>,
                                  std::function<void(Vector2)>, Vector2, float);
template Tween Tween::To<Vector3>(Ref<Object>, std::function<Vector3()>,
                                  std::function<void(Vector3)>, Vector3, float);
template Tween Tween::To<Colour>(Ref<Object>, std::function<Colour()>, std::function<void(Colour)>,
                                 Colour, float);

Tween Tween::Count(Ref<Object> owner, float from, float to, float seconds,
                   std::function<void(float)> set) {
    // The getter returns the fixed number instead of reading a value, so the count starts at
    // `from` whatever was shown before.
    return To<float>(
        owner, [from] { return from; }, std::move(set), to, seconds);
}

Tween Tween::MoveTo(Ref<Object> object, Vector3 place, float seconds) {
    return Set(object, &Transform::Position, &Transform::SetPosition, place, seconds);
}
Tween Tween::LocalMoveTo(Ref<Object> object, Vector3 place, float seconds) {
    return Set(object, &Transform::LocalPosition, &Transform::SetLocalPosition, place, seconds);
}
Tween Tween::MoveXTo(Ref<Object> object, float x, float seconds) {
    return SetAxis(object, &Transform::Position, &Vector3::x, &Transform::SetX, x, seconds);
}
Tween Tween::MoveYTo(Ref<Object> object, float y, float seconds) {
    return SetAxis(object, &Transform::Position, &Vector3::y, &Transform::SetY, y, seconds);
}
Tween Tween::MoveZTo(Ref<Object> object, float z, float seconds) {
    return SetAxis(object, &Transform::Position, &Vector3::z, &Transform::SetZ, z, seconds);
}
Tween Tween::LocalMoveXTo(Ref<Object> object, float x, float seconds) {
    return SetAxis(object, &Transform::LocalPosition, &Vector3::x, &Transform::SetLocalX, x,
                   seconds);
}
Tween Tween::LocalMoveYTo(Ref<Object> object, float y, float seconds) {
    return SetAxis(object, &Transform::LocalPosition, &Vector3::y, &Transform::SetLocalY, y,
                   seconds);
}
Tween Tween::ScaleTo(Ref<Object> object, Vector3 scale, float seconds) {
    return Set(object, &Transform::LocalScale, &Transform::SetLocalScale, scale, seconds);
}
Tween Tween::ScaleTo(Ref<Object> object, float scale, float seconds) {
    return ScaleTo(object, Vector3::one * scale, seconds);
}

Tween Tween::TurnTo(Ref<Object> object, Vector3 degrees, float seconds, Turning turning) {
    // Full changes the angles as plain numbers, so from 0 to 270 goes all the way round, where
    // Short goes back by 90.
    if (turning == Turning::Full)
        return Set(object, &Transform::EulerAngles, &Transform::SetEulerAngles, degrees, seconds);
    // The object is dereferenced right here, so it must exist when the tween is made.
    return Start(object, std::make_unique<ShortTurn>(*object, Quaternion::Euler(degrees), false),
                 seconds);
}
Tween Tween::LocalTurnTo(Ref<Object> object, Vector3 degrees, float seconds, Turning turning) {
    if (turning == Turning::Full)
        return Set(object, &Transform::LocalEulerAngles, &Transform::SetLocalEulerAngles, degrees,
                   seconds);
    return Start(object, std::make_unique<ShortTurn>(*object, Quaternion::Euler(degrees), true),
                 seconds);
}

Tween Tween::ColourTo(Ref<Graphic> graphic, Colour colour, float seconds) {
    return To<Colour>(
        graphic->object, [graphic] { return graphic->colour; },
        [graphic](Colour value) { graphic->colour = value; }, colour, seconds);
}

Tween Tween::Along(Ref<Object> object, std::vector<Vector3> points, float seconds, PathType type,
                   bool isClosed) {
    // The seconds are for the whole path. With AtSpeed they are units per second, as the path
    // knows its length.
    return Start(object, std::make_unique<PathMove>(*object, std::move(points), type, isClosed),
                 seconds);
}

Tween Tween::Ease(::Ease ease) {
    run->ease = ease;
    // The returned copy shares the same Run, so the calls can be chained and all copies control
    // one tween.
    return *this;
}
Tween Tween::Ease(::Curve curve) {
    // A curve that is not empty wins over the named ease, in whichever order the two are set.
    run->curve = std::move(curve);
    return *this;
}
Tween Tween::Delay(float seconds) {
    run->delay = seconds;
    return *this;
}
Tween Tween::Loop(int times, LoopType type) {
    run->rounds = times;
    run->loopType = type;
    return *this;
}
Tween Tween::RealTime(bool isReal) {
    run->isRealTime = isReal;
    return *this;
}
Tween Tween::AtSpeed() {
    // Takes effect when the tween begins; after that, `seconds` already holds a duration and
    // setting this changes nothing.
    run->isBySpeed = true;
    return *this;
}
Tween Tween::OnDone(std::function<void()> done) {
    run->done = std::move(done);
    return *this;
}
Tween Tween::OnPoint(std::function<void(int next)> reached) {
    run->reached = std::move(reached);
    return *this;
}

bool Tween::IsRunning() const {
    // A tween whose owner is gone counts as ended at once, even before the runner has marked it.
    return run && !run->isOver && run->owner;
}
void Tween::Pause() {
    // Step skips the whole Run, so a delay stands still too.
    if (run) run->isPaused = true;
}
void Tween::Resume() {
    if (run) run->isPaused = false;
}

void Tween::Stop(bool jumpToEnd) {
    if (!IsRunning()) return;
    // Keeps the Run alive to the end of this call, even if a callback or setter drops the handle
    // it was called on.
    const std::shared_ptr<Run> stopped = run;
    // Ending first means that the jump tells no points and the done callback is gone: the value
    // reaches its end silently.
    stopped->End();
    if (jumpToEnd) stopped->Guarded([&] { stopped->JumpToEnd(); });
}

int Tween::StopAll(const Object& object, bool jumpToEnd) {
    int stopped = 0;
    // The count is fixed beforehand, so tweens that a setter starts during a jump to the end are
    // not stopped as well.
    const size_t count = TweenRunner::runs.size();
    for (size_t i = 0; i < count; ++i) {
        Tween tween(TweenRunner::runs[i]);
        if (tween.run->owner != &object || !tween.IsRunning()) continue;
        tween.Stop(jumpToEnd);
        ++stopped;
    }
    return stopped;
}

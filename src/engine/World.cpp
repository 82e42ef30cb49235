/*
 * Keeps the root objects and drives the frame: Frame() begins the clock, runs the components'
 * steps and the engine parts turn by turn, and destroys what was doomed at the end. Doom() and
 * DoomAfter() only note objects for that moment, while EndScene() and the destructor destroy at
 * once. All state lies in variables of the file, which outlive a World, so the destructor has to
 * leave the lists of objects empty for the next one. Parts added to a turn stay for later worlds.
 */
#include "engine/World.h"

#include <algorithm>
#include <array>

#include "engine/AtWorldsEnd.h"
#include "engine/Clock.h"
#include "engine/Component.h"
#include "engine/DelayedCalls.h"
#include "engine/Graveyard.h"
#include "engine/Input.h"
#include "engine/Scenes.h"
#include "engine/Sequencer.h"
#include "engine/StepList.h"

namespace {
// Plain pointers in the order of arrival. An object must leave through RemoveRoot() before its
// memory goes.
std::vector<Object*> roots;
std::vector<Ref<Object>> doomed;
struct Deadline {
    Ref<Object> object;
    double due;
};
std::vector<Deadline> deadlines;
bool isQuitting = false, isProgramPaused = false, hasProgramFocus = false, hasWorld = false;

using Parts =
    std::array<std::vector<std::function<void()>>, static_cast<size_t>(World::Turn::Count)>;
// Made at the first call, because static constants in other files add their parts before main(),
// in an order across files that is not fixed. A plain global might not exist yet by then.
Parts& TheParts() {
    static Parts parts;
    return parts;
}

std::vector<std::function<void()>>& PartsAtEnd() {
    static std::vector<std::function<void()>> parts;
    return parts;
}

void Run(const std::vector<std::function<void()>>& parts) {
    for (const auto& part : parts) Guard(part, [] { return std::string("a part of the engine"); });
}
void RunParts(World::Turn turn) {
    Run(TheParts()[static_cast<size_t>(turn)]);
}

// Deadlines come first, so that an object their Destroy() dooms still goes in this frame.
void DestroyDoomed() {
    for (const Deadline& each : deadlines)
        if (each.object && Clock::HasCome(each.due)) each.object->Destroy();
    std::erase_if(deadlines,
                  [](const Deadline& each) { return !each.object || Clock::HasCome(each.due); });
    // Counted by index with the size read anew each round, because last steps may doom more
    // objects and make the vector move. Those are handled in the same pass. A null entry went
    // earlier, perhaps with its parent.
    for (size_t i = 0; i < doomed.size(); ++i)
        if (doomed[i]) doomed[i]->DestroyNow();
    doomed.clear();
}

// Looks at an object before its children, depth first. Without hiddenToo, an inactive object ends
// the search of its whole branch.
Ref<Object> Find(Object& below, bool hiddenToo, const std::function<bool(Object&)>& fits) {
    if (!hiddenToo && !below.IsActive()) return nullptr;
    if (fits(below)) return below;
    for (const Ref<Object>& child : below.Children())
        if (Ref<Object> found = Find(*child, hiddenToo, fits)) return found;
    return nullptr;
}

Ref<Object> Find(bool hiddenToo, const std::function<bool(Object&)>& fits) {
    for (Object* root : roots)
        if (Ref<Object> found = Find(*root, hiddenToo, fits)) return found;
    return nullptr;
}

Ref<Object> FindShown(const std::function<bool(Object&)>& fits) {
    return Find(false, fits);
}

// Collects first and tells afterwards, because a step may create, hide or destroy others. Each is
// checked again just before its turn; those that arrive meanwhile are not told.
void TellAll(void (*tell)(Component&, bool), bool value, const char* name) {
    std::vector<Ref<Component>> all;
    for (const Object* root : roots)
        for (const Ref<Component>& component : root->GetAllInChildren<Component>())
            all.push_back(component);
    for (const Ref<Component>& component : all) {
        if (!component || !component->IsActive()) continue;
        const ClassInfo& info = component->Class();
        Guard([&] { tell(*component, value); }, [&] { return info.name + ", " + name; });
    }
}
}  // namespace

World::World() {
    if (hasWorld) throw Error("there is one world at a time");
    hasWorld = true;
    isQuitting = isProgramPaused = hasProgramFocus = false;
}

// The scene goes first, then the kept objects from the back. The loop ends only because
// DestroyNow() takes each object off the roots.
World::~World() {
    EndScene();
    while (!roots.empty()) roots.back()->DestroyNow();
    Scenes::GiveUpLoads();
    // Last steps may have doomed things or set deadlines; these must not reach the next world.
    doomed.clear();
    deadlines.clear();
    Sequencer::Step();  // frees the sequences of all that is gone
    Run(PartsAtEnd());
    Graveyard::Clear();
    hasWorld = false;
}

bool World::At(Turn turn, std::function<void()> part) {
    TheParts()[static_cast<size_t>(turn)].push_back(std::move(part));
    return true;
}

bool AtWorldsEnd(std::function<void()> part) {
    PartsAtEnd().push_back(std::move(part));
    return true;
}

void World::Frame(float seconds) {
    Clock::Begin(seconds);
    for (StepList& list : StepList::lists) list.BeginFrame();
    RunParts(Turn::Input);
    // The flag is set before the call, so it holds even when the step throws.
    StepList::lists[StepList::FirstFrame].RunOnce(
        [](Component& each) {
            each.hadFirstFrame = true;
            each.OnFirstFrame();
        },
        "OnFirstFrame");
    RunParts(Turn::FirstFrame);
    // When no time passes, as with a deltaTime of 0, the physics steps are left out. OnFrame,
    // OnLateFrame and the engine parts still run.
    if (Clock::deltaTime > 0)
        StepList::lists[StepList::Physics].Run([](Component& each) { each.OnPhysicsStep(); },
                                               "OnPhysicsStep");
    RunParts(Turn::Physics);
    StepList::lists[StepList::Frame].Run([](Component& each) { each.OnFrame(); }, "OnFrame");
    RunParts(Turn::Frame);
    // Sequences, delayed calls, tweens and animators come before the late steps, so OnLateFrame
    // sees what they did in this frame.
    Sequencer::Step();
    DelayedCalls::Step();
    RunParts(Turn::Sequences);
    RunParts(Turn::Tweens);
    RunParts(Turn::Animators);
    StepList::lists[StepList::Late].Run([](Component& each) { each.OnLateFrame(); }, "OnLateFrame");
    RunParts(Turn::Late);
    RunParts(Turn::Draw);
    Sequencer::StepEndOfFrame();
    RunParts(Turn::EndOfFrame);
    // An object doomed in OnFrame therefore still takes part in Late, Draw and EndOfFrame.
    DestroyDoomed();
    RunParts(Turn::Destruction);
    Graveyard::Clear();
}

void World::Enter(const std::vector<Object*>& newcomers) {
    for (Object* object : newcomers) {
        AddRoot(*object);
        object->SetInWorld(true);
    }
    Object::Enter(newcomers.data(), newcomers.size());
}

// One by one, because their last steps may bring others.
void World::EndScene() {
    const auto isOfScene = [](const Object* root) { return !root->IsKept(); };
    while (true) {
        // Searches from the start each time, since destroying a root changes the vector and makes
        // old iterators useless.
        const auto root = std::find_if(roots.begin(), roots.end(), isOfScene);
        if (root == roots.end()) return;
        (*root)->DestroyNow();
    }
}

std::vector<Ref<Object>> World::Roots() {
    return {roots.begin(), roots.end()};
}

// Gives the number of roots when the object is not among them.
int World::PlaceOfRoot(const Object& root) {
    return static_cast<int>(std::find(roots.begin(), roots.end(), &root) - roots.begin());
}

Ref<Object> World::Find(const std::string& name) {
    return FindShown([&](const Object& object) { return object.name == name; });
}

Ref<Object> World::FindPath(const std::string& pathEnd) {
    const auto isThere = [&](const Object& object) { return object.IsAt(pathEnd); };
    const Ref<Object> shown = FindShown(isThere);
    // The leading colons pick the helper above, not World::Find. Hidden objects are searched only
    // when no shown one fits.
    return shown ? shown : ::Find(true, isThere);
}

std::vector<Ref<Object>> World::FindAllWithTag(const std::string& tag) {
    std::vector<Ref<Object>> found;
    // The test says no to every object, which keeps the search going through all shown ones.
    FindShown([&](Object& object) {
        if (object.tag == tag) found.push_back(object);
        return false;
    });
    return found;
}

void World::SetProgramPaused(bool isPaused) {
    // Told only on a change. The new value is stored before the components hear of it, so one that
    // asks gets the new answer.
    if (std::exchange(isProgramPaused, isPaused) == isPaused) return;
    TellAll([](Component& each, bool value) { each.OnProgramPause(value); }, isPaused,
            "OnProgramPause");
}

bool World::IsProgramPaused() {
    return isProgramPaused;
}

void World::SetProgramFocus(bool hasFocus) {
    if (std::exchange(hasProgramFocus, hasFocus) == hasFocus) return;
    TellAll([](Component& each, bool value) { each.OnProgramFocus(value); }, hasFocus,
            "OnProgramFocus");
}

// Focus goes off and on again because SetProgramFocus() ignores a value that is already set.
// Without focus there is nothing to take away.
void World::Wake() {
    Input::ReleaseAll();
    if (!hasProgramFocus) return;
    SetProgramFocus(false);
    SetProgramFocus(true);
}

void World::Quit() {
    // The flag stands before anyone is told, so a Quit() from within OnProgramQuit does nothing.
    if (isQuitting) return;
    isQuitting = true;
    TellAll([](Component& each, bool) { each.OnProgramQuit(); }, true, "OnProgramQuit");
}

bool World::IsQuitting() {
    return isQuitting;
}

void World::AddRoot(Object& object) {
    roots.push_back(&object);
}
void World::RemoveRoot(Object& object) {
    std::erase(roots, &object);
}
void World::Doom(Object& object) {
    doomed.push_back(object);
}
// Due in game time: at 12.5 with 3 seconds, the object goes at the end of the first frame that
// reaches 15.5. Several calls for one object each count, and the earliest wins.
void World::DoomAfter(Object& object, float seconds) {
    deadlines.push_back({object, Clock::time + seconds});
}

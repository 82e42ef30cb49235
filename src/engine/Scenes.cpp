/*
 * Takes queued loads one at a time through a fixed number of frames and swaps the scene in the
 * last one. Load only queues a State and hands out a pointer to it; Step counts its frames, has
 * Read fetch the objects and later has Change put them into the world. SceneLoad and waiting
 * sequences look at that same State, whose address holds because a deque does not move its
 * elements when it grows at the end.
 */
#include "engine/Scenes.h"

#include <deque>
#include <vector>

#include "engine/DataFile.h"
#include "engine/Log.h"
#include "engine/World.h"

struct SceneLoad::State {
    std::string name;
    int frames = 0;
    bool isDone = false, isFailed = false;
    std::vector<Object*> objects;
};

namespace {
// Every load takes as long as the next, so that scripts always find the game in the same frame.
constexpr int framesOfLoad = 5;

// States are kept for good: a sequence may wait for one whose SceneLoad is gone.
std::deque<SceneLoad::State> loads;
size_t nextLoad = 0;
std::string current;

std::vector<std::function<void()>>& Resets() {
    static std::vector<std::function<void()>> resets;
    return resets;
}
}  // namespace

float SceneLoad::Progress() const {
    if (!state || state->isDone) return 1;
    return static_cast<float>(state->frames) / framesOfLoad;
}
bool SceneLoad::IsDone() const {
    return !state || state->isDone;
}
bool SceneLoad::IsFailed() const {
    return state && state->isFailed;
}

Wait SceneLoad::Done() const {
    // For a SceneLoad that was never started: it is done already, so the first test ends the wait.
    static State none{"", 0, true, false, {}};
    return {Wait::Kind::Condition, 0, [](void* load) { return static_cast<State*>(load)->isDone; },
            state ? state : &none};
}

SceneLoad Scenes::Load(const std::string& name) {
    loads.push_back({name, 0, false, false, {}});
    return SceneLoad(&loads.back());
}

std::string Scenes::Current() {
    return current;
}

void Scenes::OnChange(std::function<void()> reset) {
    Resets().push_back(std::move(reset));
}

void Scenes::Step() {
    if (nextLoad >= loads.size()) return;
    SceneLoad::State& load = loads[nextLoad];
    ++load.frames;
    // Frame 1 only counts, 2 reads, 3 and 4 wait with a progress of 0.6 and 0.8, and 5 changes the
    // scene.
    if (load.frames == 2) Read(load);
    if (load.frames < framesOfLoad) return;
    ++nextLoad;
    if (!load.isFailed) Change(load);
    // Last, so that nobody who waits goes on before the new objects have entered.
    load.isDone = true;
}

void Scenes::Read(SceneLoad::State& load) {
    DataFile file("Scenes/" + load.name + ".xml");
    load.isFailed = !file.IsReadable();
    if (!load.isFailed) load.objects = file.Objects();
}

void Scenes::Change(SceneLoad::State& load) {
    World::EndScene();
    current = load.name;
    for (const auto& reset : Resets())
        Guard(reset, [] { return std::string("the reset between scenes"); });
    std::vector<Object*> newcomers;
    for (Object* object : load.objects) {
        // A single object that lived through the change wins over the copy from the new file.
        if (object->isSingle && IsAlive(object->name))
            object->DestroyNow();
        else
            newcomers.push_back(object);
    }
    load.objects.clear();
    World::Enter(newcomers);
}

void Scenes::GiveUpLoads() {
    for (; nextLoad < loads.size(); ++nextLoad) {
        SceneLoad::State& load = loads[nextLoad];
        for (Object* object : load.objects) object->DestroyNow();
        load.objects.clear();
        // Both marks, so that waiting sequences go on and can see that no scene came.
        load.isDone = load.isFailed = true;
    }
}

bool Scenes::IsAlive(const std::string& name) {
    for (const Ref<Object>& root : World::Roots())
        if (root->name == name) return true;
    return false;
}

static const bool isInFrame = World::At(World::Turn::Destruction, [] { Scenes::Step(); });

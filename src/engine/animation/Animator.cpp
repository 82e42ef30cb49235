/*
 * Plays a graph of states on an object, each layer being in one state at a time. StepAll() gives
 * every shown animator its turn: TakeTurn() moves the layers on, then poses the puppet, then calls
 * clip events and update steps. Setters and Play() only leave wishes that the next turn reads.
 * Steps and events may run any code, even code that resets the animator, so resets is counted up
 * whenever the layers are dropped; whoever calls out compares it and stops when it has changed.
 */
#include "engine/animation/Animator.h"

#include <utility>

#include "engine/Bind.h"
#include "engine/Clock.h"
#include "engine/World.h"
#include "engine/picture/Layer.h"

BIND(Animator, Component) {
    FIELDS(graph, speed, realTime);
}

namespace {
std::vector<Animator*> shown;  // in the order of their turns; holes are null until the next frame
const bool isInFrame = World::At(World::Turn::Animators, Animator::StepAll);

// Sums of frame times miss round numbers by a hair; a clip must end in the frame that completes it.
double Tidy(double time) {
    return std::round(time * 1e7) / 1e7;
}
}  // namespace

void Animator::StepAll() {
    // Holes are closed only here, and the places are numbered again before any turn runs, so
    // turnPlace is right whenever OnHide() uses it.
    std::erase(shown, nullptr);
    const size_t count = shown.size();  // who comes later waits for the next frame
    for (size_t i = 0; i < count; ++i) shown[i]->turnPlace = static_cast<int>(i);
    // By index, because a turn may show another animator and make the vector move. An animator
    // hidden during the loop has become null and is passed over.
    for (size_t i = 0; i < count; ++i)
        if (Animator* const animator = shown[i])
            Guard([&] { animator->TakeTurn(); },
                  [&] { return "the animator of " + animator->object.Path(); });
}

void Animator::OnShow() {
    turnPlace = static_cast<int>(shown.size());
    shown.push_back(this);
    Follow();
}

void Animator::OnHide() {
    // Leaves a hole, as erasing would shift the places of all that follow, perhaps in the middle
    // of StepAll().
    shown[static_cast<size_t>(turnPlace)] = nullptr;
    Follow();
    LeaveDropped();
    // What the leave steps asked for is not for the next life.
    if (!object.IsActive()) Reset();
}

// Catches up with a new life of the object or another graph. It runs before parameters are read or
// written, so that a value set right after a spawn is not wiped by a reset at the next turn.
void Animator::Follow() {
    if (life != object.SpawnNumber()) {
        life = object.SpawnNumber();
        Reset();
    }
    if (used != graph.Get()) TakeGraph();
}

void Animator::Reset() {
    DropVisits();
    isFresh = true;
    if (used && used->keepParameters)
        parameters.AskForAll();
    else
        parameters.Reset();
}

void Animator::TakeGraph() {
    // Must come before used and behaviours change: the visits are described from the old graph.
    DropVisits();
    used = graph.Get();
    behaviours.clear();
    layers.clear();
    puppet.Hold(object, used ? used->clips.Get() : nullptr);
    if (!used) return;
    parameters = AnimatorParameters(used->parameters, parameters);
    behaviours.resize(used->states.size());
    layers.resize(used->layers.size());
    clipTimes.assign(layers.size(), 0);
}

// Leave steps wait for the animator's turn, or for the figure to be hidden.
void Animator::DropVisits() {
    ++resets;
    for (size_t i = 0; i < layers.size(); ++i) {
        if (layers[i].state >= 0) dropped.push_back(VisitOf(i));
        layers[i] = {};
    }
}

void Animator::LeaveDropped() {
    // The list is emptied before the steps run, so a visit dropped by one of them lands in a fresh
    // list and waits for the next call.
    for (const Visit& visit : std::exchange(dropped, {})) Run(&StateBehaviour::OnLeave, visit);
}

void Animator::SetFloat(const std::string& name, float value) {
    Follow();
    parameters.Write(name, value);
}
void Animator::SetInteger(const std::string& name, int value) {
    SetFloat(name, static_cast<float>(value));
}
void Animator::SetBool(const std::string& name, bool value) {
    SetFloat(name, value);
}
void Animator::SetTrigger(const std::string& name) {
    Follow();
    parameters.SetTrigger(name);
}
void Animator::ResetTrigger(const std::string& name) {
    SetFloat(name, 0);
}
float Animator::GetFloat(const std::string& name) {
    Follow();
    return parameters.Read(name);
}
int Animator::GetInteger(const std::string& name) {
    // Cuts off the fraction: 2.9 gives 2.
    return static_cast<int>(GetFloat(name));
}
bool Animator::GetBool(const std::string& name) {
    return GetFloat(name) != 0;
}

// Only notes the state for its layer; Advance() enters it at the next turn. A second call for the
// same layer before then replaces the first.
void Animator::Play(const std::string& name) {
    Follow();
    const int state = used ? used->FindState(name) : -1;
    if (state < 0) {
        Log::Warning("the animator of " + object.Path() + " has no state \"" + name + "\"");
        return;
    }
    layers[static_cast<size_t>(used->states[state].layer)].played = state;
    // What was asked for earlier would otherwise lead away again at once.
    parameters.AskForNone();
}

StateInfo Animator::State(int layer) {
    Follow();
    // Whoever waits for the end of a move goes on when its file is missing.
    if (!graph) return {"", 0, 1};
    if (layer < 0 || layer >= static_cast<int>(layers.size())) return {};
    const auto place = static_cast<size_t>(layer);
    const Layer& now = layers[place];
    // A state asked for by Play() but not yet entered comes before the current one and is shown at
    // time 0, so State() right after Play() already speaks of the new state.
    if (now.played < 0 && now.state >= 0) return Describe(now.state, now.clip, now.time);
    const int next = now.played >= 0 ? now.played : used->firstStates[place];
    return next < 0 ? StateInfo{} : Describe(next, ChooseClip(used->states[next]), 0);
}

// The length is in seconds at the state's speed: a clip of 2 s at speed 0.5 lasts 4 s, and a
// missing clip counts as 1 s. Time is in clip lengths, so 1 is the end.
StateInfo Animator::Describe(int number, const AnimationClip* clip, double time) const {
    const AnimatorGraph::State& state = used->states[number];
    const float length = clip ? clip->length : 1;
    return {state.name, state.speed > 0 ? length / state.speed : length, static_cast<float>(time)};
}

void Animator::TakeTurn() {
    Follow();
    const uint32_t before = resets;
    LeaveDropped();
    if (!used || before != resets) return;
    const float passed = (realTime ? Clock::unscaledDeltaTime : ::Layer::PassedFor(object)) * speed;
    // Taken once for the whole turn, so all layers see the same set of fresh wishes.
    const uint64_t asked = parameters.TakeAsked();
    for (size_t i = 0; i < layers.size(); ++i)
        if (!Advance(i, asked, passed)) return;
    for (size_t i = 0; i < layers.size(); ++i) clipTimes[i] = PlaceInClip(layers[i]);
    puppet.Move(clipTimes, passed);
    // Cleared only after all layers have entered their first states, so that none of them blends
    // in from an old pose.
    isFresh = false;
    for (size_t i = 0; i < layers.size(); ++i)
        if (!Update(i)) return;
}

// Returns false when a step has reset the animator; the caller must then leave the layers alone. A
// layer without a first state has nothing to do and returns true.
bool Animator::Advance(size_t place, uint64_t asked, float passed) {
    Layer& layer = layers[place];
    const int first = layer.played >= 0 ? layer.played : used->firstStates[place];
    const bool isStarting = layer.played >= 0 || layer.state < 0;
    if (isStarting && (first < 0 || !Enter(place, first))) return first < 0;
    const int next = FindNext(place, asked);
    if (next >= 0) return Enter(place, next);
    const AnimatorGraph::State& state = used->states[layer.state];
    // A variant may change in mid-state. Only the clip is exchanged; the time stays, so the new
    // one goes on from the same share of its length.
    if (!state.variants.empty() && ChooseClip(state) != layer.clip) {
        layer.clip = ChooseClip(state);
        puppet.Play(place, layer.clip, used->blend);
    }
    // A state entered in this turn stays at 0 for this frame, so that its first pose is seen.
    if (isStarting) return true;
    layer.lastTime = layer.time;
    const double length = layer.clip ? layer.clip->length : 1;
    // With 0.02 s passed, speed 1 and a clip of 0.5 s, the time grows by 0.04, so the clip ends
    // after 25 turns.
    layer.time = Tidy(layer.time + static_cast<double>(passed) * state.speed / length);
    return true;
}

// States that a fresh wish leads to come before the ways out of the current state, and within each
// list the first that holds wins. Triggers are used up only by the condition that is taken.
int Animator::FindNext(size_t place, uint64_t asked) {
    const Layer& layer = layers[place];
    if (asked) {
        for (const int number : used->layers[place]) {
            const AnimatorCondition& condition = used->states[number].condition;
            if (!(condition.Parameters() & asked) || !condition.Holds(parameters, false)) continue;
            // The state wished for is already running: it is not restarted, and no later state of
            // the layer is tried, though the ways below still are.
            if (number == layer.state) break;
            parameters.UseTriggers(condition.Parameters());
            return number;
        }
    }
    for (const AnimatorGraph::Way& way : used->states[layer.state].ways) {
        if (way.target < 0 || !way.condition.Holds(parameters, layer.time >= 1)) continue;
        parameters.UseTriggers(way.condition.Parameters());
        return way.target;
    }
    return -1;
}

bool Animator::Enter(size_t place, int next) {
    Layer& layer = layers[place];
    if (layer.state >= 0) {
        const Visit old = VisitOf(place);
        // With the state set to -1 a reset during the leave step does not queue this visit again,
        // and with played set State() already names the next one.
        layer.state = -1;
        layer.played = next;
        // After a reset the layers may have been rebuilt, so the reference to this one must not be
        // used any more.
        if (!Run(&StateBehaviour::OnLeave, old)) return false;
        next = layer.played;  // the leave step may have played another one
    }
    layer = {};
    layer.state = next;
    layer.lastTime = -1e-9;  // so that events at 0 are met
    layer.clip = ChooseClip(used->states[next]);
    puppet.Play(place, layer.clip, isFresh ? 0 : used->blend);
    return Run(&StateBehaviour::OnEnter, VisitOf(place));
}

bool Animator::Update(size_t place) {
    const uint32_t before = resets;
    if (layers[place].state < 0) return true;
    if (layers[place].clip) CallEvents(layers[place]);
    if (before != resets) return false;
    if (used->states[layers[place].state].behaviours.empty()) return true;
    return Run(&StateBehaviour::OnUpdate, VisitOf(place));
}

// Leave steps run for all behaviours even after a reset; enter and update steps stop there. The
// result is false when a reset happened.
bool Animator::Run(Step step, const Visit& visit) {
    const uint32_t before = resets;
    for (const std::unique_ptr<StateBehaviour>& behaviour : *visit.behaviours) {
        behaviour->animator = this;
        behaviour->clip = visit.info;
        Guard([&] { (behaviour.get()->*step)(); },
              [&] { return "state " + std::string(visit.info.name) + " of " + object.Path(); });
        // Whoever entered a state also leaves it.
        if (before != resets && step != &StateBehaviour::OnLeave) return false;
    }
    return before == resets;
}

// Needs a layer that is in a state. Behaviours are made at the first visit and kept for later
// ones, so their fields last until another graph is taken.
Animator::Visit Animator::VisitOf(size_t place) {
    const Layer& layer = layers[place];
    std::shared_ptr<Behaviours>& own = behaviours[static_cast<size_t>(layer.state)];
    if (!own) {
        own = std::make_shared<Behaviours>();
        for (const Prototype<StateBehaviour>& pattern : used->states[layer.state].behaviours)
            own->emplace_back(pattern.Make());
    }
    return {Describe(layer.state, layer.clip, layer.time), own};
}

// The first variant whose condition holds wins, then the state's own motion.
const AnimationClip* Animator::ChooseClip(const AnimatorGraph::State& state) const {
    for (const AnimatorGraph::Variant& variant : state.variants)
        if (variant.condition.Holds(parameters, false)) return variant.motion;
    return state.motion;
}

// At time 2.25 a looped clip stands at 0.25, any other at its end, 1.
float Animator::PlaceInClip(const Layer& layer) const {
    if (!layer.clip) return 0;
    const bool isLooped = layer.clip->loop || used->states[layer.state].loop;
    return static_cast<float>(isLooped ? layer.time - std::floor(layer.time)
                                       : std::min(layer.time, 1.0));
}

void Animator::CallEvents(const Layer& layer) {
    const uint32_t before = resets;
    const bool isLooped = layer.clip->loop || used->states[layer.state].loop;
    const double from = layer.lastTime, to = layer.time;
    for (const AnimationClip::Event& event : layer.clip->events) {
        // The start is left out and the end counts, so no event is met twice in a row. In a loop
        // from 0.85 to 1.05, an event at 0.9 is met: floor(0.15) is 0, floor(-0.05) is -1.
        const bool isMet = isLooped ? std::floor(to - event.at) > std::floor(from - event.at)
                                    : from < event.at && event.at <= to;
        if (isMet) Call(event);
        if (before != resets) return;
    }
}

// Clips serve many figures: one that does not know the call has no use for it.
void Animator::Call(const AnimationClip::Event& event) {
    // Goes from the animator's object up through its parents. Only the first component whose class
    // has the method gets the call.
    for (Ref<Object> owner = object; owner; owner = owner->Parent()) {
        for (Component* component : owner->Components()) {
            if (!component->Class().FindMethod(event.call)) continue;
            Guard([&] { component->Class().Call(component, event.call, event.value); },
                  [&] { return "clip event " + event.call + " of " + object.Path(); });
            return;
        }
    }
}

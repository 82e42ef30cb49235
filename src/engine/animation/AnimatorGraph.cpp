/*
 * Turns the states as read into ones that can be played: names become state numbers and clip
 * pointers, conditions are parsed against one shared list of parameter names, and states are
 * sorted into layers. OnLoaded must merge the base before it calls Prepare, which keeps numbers
 * that hold only for the finished list. A fault in one state does not stop the others; all are
 * thrown together at the end.
 */
#include "engine/animation/AnimatorGraph.h"

#include <utility>

#include "engine/Bind.h"
#include "engine/DidYouMean.h"
#include "engine/Log.h"

BIND(StateBehaviour, Thing) {}

BIND_RECORD(AnimatorGraph::Way) {
    FIELDS(to, when);
}
BIND_RECORD(AnimatorGraph::Variant) {
    FIELDS(when, clip);
}
BIND_RECORD(AnimatorGraph::State) {
    FIELDS(name, on, clip, next, speed, loop, layer);
    FIELD_AS("go", ways);
    FIELD_AS("variant", variants);
    FIELD(behaviours);
}
BIND(AnimatorGraph, Resource) {
    FIELDS(base, clips);
    FIELD_AS("state", states);
    FIELDS(blend, keepParameters);
}

int AnimatorGraph::FindState(const std::string& name) const {
    for (int i = 0; i < states.Count(); ++i)
        if (states[i].name == name) return i;
    return -1;
}

int AnimatorGraph::NeedState(const std::string& name) const {
    const int state = FindState(name);
    if (state < 0)
        throw Error("there is no state \"" + name + "\"" + DidYouMeanOneOf(name, states));
    return state;
}

const AnimationClip* AnimatorGraph::FindClip(const std::string& name) const {
    if (name.empty()) return nullptr;
    const AnimationClip* const clip = clips ? clips->Find(name) : nullptr;
    if (clip) return clip;
    throw Error("there is no clip \"" + name + "\"" +
                (clips ? DidYouMeanOneOf(name, clips->clips) : ""));
}

// The base's order stands, with its states replaced by those of the same name.
void AnimatorGraph::TakeOver(const AnimatorGraph& former) {
    if (!clips) clips = former.clips;
    List<State> own = std::exchange(states, former.states);
    for (State& state : own) {
        // A state of the same name is replaced whole, not field by field: base Idle, Walk with own
        // Walk, Run gives Idle, own Walk, Run.
        const int known = FindState(state.name);
        if (known >= 0)
            states[known] = std::move(state);
        else
            states.Add(std::move(state));
    }
}

void AnimatorGraph::OnLoaded() {
    if (base) TakeOver(*base);
    if (states.IsEmpty()) throw Error("the graph has no states");
    std::string faults;
    for (State& state : states) {
        try {
            Prepare(state);
        } catch (const std::exception& error) {
            faults += "; state " + state.name + ": " + error.what();
        }
    }
    // Equal word counts keep the order of the list; "3 AttackI=1" with two words goes before "3"
    // with one.
    for (std::vector<int>& layer : layers)
        std::stable_sort(layer.begin(), layer.end(), [&](int a, int b) {
            return states[a].condition.WordCount() > states[b].condition.WordCount();
        });
    if (!faults.empty()) throw Error(faults.substr(2));
}

void AnimatorGraph::Prepare(State& state) {
    const int number = static_cast<int>(&state - states.data());
    state.layer = std::clamp(state.layer, 0, 7);
    const auto layer = static_cast<size_t>(state.layer);
    // A first state in layer 2 also creates layers 0 and 1, whose first state stays -1 until one
    // comes.
    while (layers.size() <= layer) {
        layers.emplace_back();
        firstStates.push_back(-1);
    }
    if (firstStates[layer] < 0) firstStates[layer] = number;
    // A condition copied from the base numbers the parameters in the base's order, so it is parsed
    // anew.
    state.condition = {};
    if (!state.on.empty()) {
        state.condition = AnimatorCondition(state.on, parameters);
        if (state.condition.AsksForEnd()) throw Error("only <go> can wait for the clip's end");
        layers[layer].push_back(number);
    }
    // Goes behind the state's other ways, so those are tried first. Clearing it keeps a graph that
    // copies this state from adding the way twice.
    if (!state.next.empty()) {
        state.ways.Add({state.next, "end", {}, -1});
        state.next.clear();
    }
    for (Way& way : state.ways) {
        way.target = NeedState(way.to);
        way.condition = AnimatorCondition(way.when, parameters);
    }
    for (Variant& variant : state.variants) {
        variant.motion = FindClip(variant.clip);
        variant.condition = AnimatorCondition(variant.when, parameters);
    }
    state.motion = nullptr;  // the base's would stay when there is no such clip
    state.motion = FindClip(state.clip);
}

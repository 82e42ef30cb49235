// Plays a figure's clips and runs its behaviours. Game code asks for a state by writing a number:
//
//     animator->SetInteger("StateI", Walk);
//     if (animator->State().IsName("Walk")) ...
//
// and the graph (AnimatorGraph.h) decides what follows. All of it happens in the animators' turn of
// the frame, after objects' frame steps, sequences and tweens. Hiding the figure leaves its state
// and resets it; switching the animator off only holds it still.
#pragma once

#include "engine/Component.h"
#include "engine/animation/AnimatorGraph.h"
#include "engine/animation/Puppet.h"

class Animator : public Component {
  public:
    // May be exchanged at any time: parameters that both graphs have are kept and asked for anew.
    Ref<AnimatorGraph> graph;
    float speed = 1;
    bool realTime = false;  // also moves in a paused game

    // A parameter that the graph lacks is ignored, and reads as 0.
    void SetInteger(const std::string& name, int value);
    void SetFloat(const std::string& name, float value);
    void SetBool(const std::string& name, bool value);
    void SetTrigger(const std::string& name);  // stays set until a transition uses it
    void ResetTrigger(const std::string& name);
    int GetInteger(const std::string& name);
    float GetFloat(const std::string& name);
    bool GetBool(const std::string& name);

    // Starts a state from its beginning, whatever the parameters say.
    void Play(const std::string& state);
    // What plays; in the frame of a Play already the new state.
    StateInfo State(int layer = 0);

    void OnCreate() override { Follow(); }
    void OnShow() override;
    void OnHide() override;
    // Lets all shown animators take their turn.
    static void StepAll();

  private:
    struct Layer {
        int state = -1;                 // -1: none entered since the figure was shown
        int played = -1;                // asked for by name
        double time = 0, lastTime = 0;  // normalized
        const AnimationClip* clip = nullptr;
    };
    using Behaviours = std::vector<std::unique_ptr<StateBehaviour>>;
    using Step = void (StateBehaviour::*)();
    struct Visit {
        StateInfo info;
        std::shared_ptr<Behaviours> behaviours;
    };

    // Notices that the figure was hidden or has got another graph.
    void Follow();
    void TakeGraph();
    void Reset();
    void DropVisits();
    void LeaveDropped();

    void TakeTurn();
    // These return false once a callback has hidden the figure or exchanged its graph.
    bool Advance(size_t place, uint64_t asked, float passed);
    bool Enter(size_t place, int state);
    bool Update(size_t place);
    bool Run(Step step, const Visit& visit);

    int FindNext(size_t place, uint64_t asked);
    const AnimationClip* ChooseClip(const AnimatorGraph::State& state) const;
    float PlaceInClip(const Layer& layer) const;
    void CallEvents(const Layer& layer);
    void Call(const AnimationClip::Event& event);
    StateInfo Describe(int number, const AnimationClip* clip, double time) const;
    Visit VisitOf(size_t place);

    AnimatorGraph* used = nullptr;  // what all below belongs to
    AnimatorParameters parameters;
    std::vector<Layer> layers;
    std::vector<std::shared_ptr<Behaviours>> behaviours;  // by state, made at the first visit
    std::vector<Visit> dropped;                           // still await their leave step
    Puppet puppet;
    std::vector<float> clipTimes;
    uint32_t life = 0;    // the object's spawn number
    uint32_t resets = 0;  // tells whoever runs callbacks that all has changed
    int turnPlace = -1;   // among the shown animators
    bool isFresh = true;  // its first pose after being shown comes without a blend
};

// The states that a figure can be in, read from data/Animators/. Game code writes numbers, the
// graph answers with states, clips and behaviours:
//
//     <AnimatorGraph clips="Clips/Biped">
//       <state name="Idle" on="1" clip="idle"><EnemyIdleNormal/></state>
//       <state name="Walk" on="2" clip="walk">
//         <EnemyWalkNormal/>
//         <variant when="Foward>0.7" clip="run"/>
//       </state>
//       <state name="Attack0" on="3" clip="attack0"><EnemyAttackNormal/></state>
//       <state name="Attack1" on="3 AttackI=1" clip="attack1"><EnemyAttackNormal/></state>
//       <state name="Land" on="16" clip="up" speed="2" next="Idle">
//         <go to="Dizzy" when="end IsHurt"/>
//       </state>
//     </AnimatorGraph>
//
// A graph with a base, such as <AnimatorGraph base="Animators/Wolf">, has all states of that one
// but for those that it names itself.
//
// A condition is a list of words that must all hold:
//     3            the number "StateI" is 3
//     AttackI=0    a number; Foward>0.1 a fraction above a limit
//     IsAngry      a flag or trigger is set
//     end          the clip has played once; for `go` alone
//     !IsAngry     the opposite of any of these
//
// The figure begins in the first state. `on` leads to a state from every other one as soon as a
// parameter that it names is written; where several fit, the one with the most words wins. `go` and
// `next` lead on from their own state as soon as they hold, the first that does.
#pragma once

#include "engine/Resources.h"
#include "engine/Value.h"
#include "engine/animation/AnimatorParameters.h"
#include "engine/animation/ClipSet.h"
#include "engine/animation/StateBehaviour.h"

class AnimatorGraph : public Resource {
  public:
    struct Way {
        std::string to, when;
        AnimatorCondition condition;
        int target = -1;
    };
    // Another clip for the same state, as long as its condition holds.
    struct Variant {
        std::string when, clip;
        AnimatorCondition condition;
        const AnimationClip* motion = nullptr;
    };
    struct State {
        std::string name;
        std::string on;
        std::string clip;
        std::string next;  // the state that follows at the clip's end
        float speed = 1;
        bool loop = false;  // also repeats a clip that ends by itself
        int layer = 0;      // 1 for states that play beside those of layer 0
        List<Way> ways;
        List<Variant> variants;
        List<Prototype<StateBehaviour>> behaviours;

        AnimatorCondition condition;
        const AnimationClip* motion = nullptr;  // null: the figure stands as in its template
    };

    Ref<AnimatorGraph> base;
    Ref<ClipSet> clips;  // the base's when it names none
    List<State> states;
    float blend = 0.1f;           // seconds in which the parts go over to a new clip
    bool keepParameters = false;  // hiding the figure does not reset them

    // Ready to be played.
    std::vector<std::string> parameters;
    std::vector<std::vector<int>> layers;  // their states; those with the longest conditions first
    std::vector<int> firstStates;          // of each layer

    int FindState(const std::string& name) const;  // -1 when there is none

    void OnLoaded() override;

  private:
    void TakeOver(const AnimatorGraph& former);
    void Prepare(State& state);
    const AnimationClip* FindClip(const std::string& name) const;
    int NeedState(const std::string& name) const;
};

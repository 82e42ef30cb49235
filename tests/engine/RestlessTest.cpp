// Whatever game code does in whichever step, no component misses a step or gets one out of order.
#include "engine/TestWorld.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

namespace {
// Every choice is drawn from here, so seeding it again with the number of a failed round repeats
// that round.
Random chance{1};
std::vector<Ref<Object>> objects;
// The first counts how many deeds are running inside one another, the second how many Restless
// exist. Both are global because deeds reach components from everywhere.
int depth = 0, alive = 0;

void ActAtRandom();

// Checks in each step that the steps it relies on have come, then does something random from
// within that step.
class Restless : public Component {
  public:
    bool isCreated = false, isShown = false, hadFirstFrame = false, isDestroyed = false;

    Restless() { ++alive; }
    ~Restless() override {
        --alive;
        // Whoever was created must also have been told of its end, and whoever never was must not
        // be.
        EXPECT_EQ(isCreated, isDestroyed);
    }

    // The exchange sets the flag before Take acts. A deed may bring about further steps of this
    // same component, and those must already find it created.
    void OnCreate() override { Take("create", !std::exchange(isCreated, true)); }
    void OnShow() override { Take("show", isCreated && !std::exchange(isShown, true)); }
    void OnHide() override { Take("hide", std::exchange(isShown, false)); }
    void OnFirstFrame() override { Take("first", isShown && !std::exchange(hadFirstFrame, true)); }
    void OnPhysicsStep() override { Take("physics", isShown && hadFirstFrame); }
    void OnFrame() override { Take("frame", isShown && hadFirstFrame); }
    void OnLateFrame() override { Take("late", isShown && hadFirstFrame); }
    // Being shown is an error here: OnHide has to come first, also when the object is destroyed at
    // once.
    void OnDestroy() override {
        Take("destroy", isCreated && !isShown && !std::exchange(isDestroyed, true));
    }
    void OnTriggerEnter(Object&) override { ActAtRandom(); }
    void OnTriggerStay(Object&) override { ActAtRandom(); }
    void OnContactEnter(Object&) override { ActAtRandom(); }
    void Ring() { ActAtRandom(); }

    Sequence Wander() {
        while (true) {
            ActAtRandom();
            co_await NextFrame();
            // A sequence may not go on while its object is hidden or after its component's end.
            // Being switched off alone is not asked about.
            EXPECT_TRUE(object.IsActive() && !isDestroyed);
            ActAtRandom();
            co_await EndOfFrame();
            EXPECT_TRUE(object.IsActive() && !isDestroyed);
        }
    }

  private:
    void Take(const char* step, bool isRight) {
        EXPECT_TRUE(isRight) << step;
        // Comes last, since the deed may destroy this very component; nothing of it is touched
        // afterwards.
        ActAtRandom();
    }
};
BIND(Restless, Component) {
    // Makes the method known by name, as the deed with CallLater needs it.
    CALL(Ring);
}

// Entering and leaving must alternate, and an update is right only between them.
class Whim : public StateBehaviour {
  public:
    bool isIn = false;
    void OnEnter() override { Take(!std::exchange(isIn, true)); }
    void OnUpdate() override { Take(isIn); }
    void OnLeave() override { Take(std::exchange(isIn, false)); }
    static void Take(bool isRight) {
        EXPECT_TRUE(isRight) << "state";
        ActAtRandom();
    }
};
BIND(Whim, StateBehaviour) {}

// Three states that any number leads to.
Ref<AnimatorGraph> Whims() {
    static AnimatorGraph graph;
    // One graph serves all animators through all rounds, so it is filled on the first call only.
    if (!graph.states.IsEmpty()) return graph;
    for (const char* const number : {"0", "1", "2"}) {
        AnimatorGraph::State& state = graph.states.emplace_back();
        state.name = state.on = number;
        state.behaviours.emplace_back().Hold(ClassInfo::Of<Whim>());
    }
    graph.OnLoaded();
    return graph;
}

void Turn(Object& object, const std::function<void(Restless&)>& deed) {
    if (const Ref<Restless> restless = object.Get<Restless>()) deed(*restless);
}

using Deed = void (*)(Object& object, const Ref<Object>& other);
// One entry is drawn at random with even chances, so Show, standing twice, comes twice as often as
// Hide. The object may be the one whose step is just running.
constexpr Deed deeds[] = {
    [](Object& object, const Ref<Object>&) { object.Hide(); },
    [](Object& object, const Ref<Object>&) { object.Show(); },
    [](Object& object, const Ref<Object>&) { object.Show(); },
    [](Object& object, const Ref<Object>&) { object.Destroy(); },
    [](Object& object, const Ref<Object>&) { object.DestroyNow(); },
    [](Object& object, const Ref<Object>& other) {
        // A parent from below the object itself would close the tree into a ring.
        if (!other || !other->IsBelow(object)) object.SetParent(other);
    },
    [](Object& object, const Ref<Object>&) { object.SetSiblingPlace(0); },
    [](Object& object, const Ref<Object>& other) {
        // A copy brings its children along, so without a bound the number could multiply from
        // frame to frame.
        if (objects.size() < 100) objects.push_back(Object::Copy(object, other));
    },
    [](Object& object, const Ref<Object>&) { object.Add<Restless>(); },
    [](Object& object, const Ref<Object>&) {
        if (const Ref<Body> body = object.Add<Body>()) body->useGravity = false;
    },
    [](Object& object, const Ref<Object>&) {
        const Ref<Animator> known = object.Get<Animator>();
        const Ref<Animator> animator = known ? known : object.Add<Animator>();
        if (!animator) return;
        animator->graph = chance.Below(0, 5) ? Whims() : nullptr;
        // Gives 0 to 3, and no state answers to 3.
        animator->SetInteger("StateI", chance.Below(0, 4));
        if (animator->graph && chance.Below(0, 2)) animator->Play("1");
    },
    [](Object& object, const Ref<Object>&) {
        Tween::MoveZTo(object, 3, 0.1f).OnDone(ActAtRandom);
        if (chance.Below(0, 2)) Tween::StopAll(object, true);
    },
    [](Object& object, const Ref<Object>&) {
        const Ref<BoxCollider> box = object.Add<BoxCollider>();
        if (!box) return;
        box->size = Vector3::one * 9;
        box->isTrigger = chance.Below(0, 2);
    },
    [](Object& object, const Ref<Object>&) {
        const auto all = object.GetAll<Component>();
        if (!all.empty()) all[chance.Below(0, all.size())]->Remove();
    },
    [](Object& object, const Ref<Object>&) { object.SetZ(chance.Between(-3, 3)); },
    [](Object& object, const Ref<Object>&) { object.layer = chance.Below(0, 6); },
    [](Object& object, const Ref<Object>&) { Turn(object, [](Restless& it) { it.Remove(); }); },
    [](Object& object, const Ref<Object>&) {
        Turn(object, [](Restless& it) { it.SetOn(!it.IsOn()); });
    },
    [](Object& object, const Ref<Object>&) {
        Turn(object, [](Restless& it) {
            // Wander expects an active object after its first wait, so it is not begun on one that
            // is hidden.
            if (it.isShown && it.object.IsActive()) it.Run(it.Wander());
        });
    },
    [](Object& object, const Ref<Object>&) {
        Turn(object, [](Restless& it) { it.CallLater("Ring", 0.04f); });
    },
};

Ref<Object> AnyObject() {
    // Returned as a Ref of its own, since a deed may add to the list and move its entries. The Ref
    // can be null if the object has gone since the last clearing.
    return objects[static_cast<size_t>(chance.Below(0, static_cast<int>(objects.size())))];
}

void ActAtRandom() {
    // Three of four calls do nothing, and at most four deeds are nested. Without the bound, deeds
    // that cause steps that cause deeds might not end.
    if (depth == 4 || chance.Below(0, 4) > 0) return;
    ++depth;
    const Ref<Object> object = AnyObject(), other = AnyObject();
    if (object) deeds[chance.Below(0, std::size(deeds))](*object, other);
    --depth;
}
}  // namespace

TEST(LifeCycleAtRandom, StepsKeepTheirOrderWhateverHappensInThem) {
    for (uint64_t seed = 1; seed <= 300 && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        chance.Seed(seed);
        {
            // Lives in a block of its own: its end destroys what is left, and only then can the
            // count of living components be 0.
            TestWorld world;
            for (int i = 0; i < 40; ++i) {
                // Drops what was destroyed, which includes everything from the round before, and
                // then fills up to 15, so AnyObject has something to choose from.
                std::erase_if(objects, [](const Ref<Object>& each) { return !each; });
                while (objects.size() < 15) objects.push_back(world.Add("Object"));
                for (int k = 0; k < 3; ++k)
                    if (const Ref<Object> object = AnyObject()) object->Add<Restless>();
                world.Frames();
            }
            EXPECT_EQ(world.errors, std::vector<std::string>{});
        }
        EXPECT_EQ(alive, 0);
    }
}

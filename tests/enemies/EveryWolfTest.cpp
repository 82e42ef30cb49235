// What holds for each kind of land enemy. All templates take part, so the next new kind does too.
#include "combat/FightWorld.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"

using State = Enemy::StateEnum;

namespace {
// Some templates are only there for others to build on.
std::vector<std::string> AllKinds() {
    const FightWorld world;
    std::vector<std::string> kinds;
    for (const std::string& path : Resources::Below("Enemy")) {
        // Cutting at the last dot turns a file's path into the template's name; a path without a
        // dot stays whole.
        const std::string name = path.substr(0, path.rfind('.'));
        const Ref<Object> model = Resources::Template(name);
        if (model->Get<Enemy>() && model->FindPath("Model/Figure")) kinds.push_back(name);
    }
    return kinds;
}

// One enemy comes at a hero who stands still, and whom nothing wears down.
class Duel {
  public:
    explicit Duel(const std::string& kind) : kind(kind) {}

    // Begins one life of the enemy. It may be called again on the same Duel for a further life in
    // the same world; story and last are cleared so that nothing of the former life gets into the
    // new record.
    void Start(float distance = 50) {
        world.hero->object.SetZ(0);
        wolf = world.Call(kind, distance);
        story.clear();
        last = State::Non;
    }
    // True when it has hurt the hero.
    bool Frame() {
        constexpr int hp = 1000;
        // The state is noted before the step and the damage after it, and only changes of state
        // are written down. The hero is set back to 1000 each time, so if 988 are left, "-12 " is
        // added, and losses do not add up over the frames.
        if (last != wolf->curStateType) story += std::to_string(int(wolf->curStateType)) + " ";
        last = wolf->curStateType;
        world.hero->curHp = hp;
        world.Frames();
        const int lost = hp - world.hero->curHp;
        if (lost > 0) story += "-" + std::to_string(lost) + " ";
        return lost > 0;
    }
    // The hero shoots at it, or drives away from it.
    void Steer(bool isFleeing) {
        Player& hero = *world.hero;
        const bool isRight = wolf->object.Position().z > hero.object.Position().z;
        hero.SetControlAttack(!isFleeing);
        // With the wolf on the right, a fleeing hero gets (true, false) and moves left. A shooting
        // one gets (false, true) and stands if he already looks right; he moves only as long as he
        // has to turn.
        hero.SetControlMove(isFleeing || isRight != hero.IsLookRight(), isRight != isFleeing);
    }
    // Hits of all kinds, bubbles and whirlwinds, most of all in the frames between two states.
    void Bully(Random chance) {
        constexpr HurtType hurts[]{HurtType::Stun,     HurtType::Forzen, HurtType::SlowDown,
                                   HurtType::FlyAway,  HurtType::Burn,   HurtType::Down,
                                   HurtType::HardHurt, HurtType::Red,    HurtType::Immobilize};
        constexpr int bubble = 9, whirlwind = 10;
        int caughtFor = 0;  // frames
        for (int i = 0; i < 600; ++i) {
            // last was stored by the previous Frame before its step, so this is true when the
            // state has changed since. Then about 11 in 20 draws pick some harm, otherwise only 11
            // in 400.
            const bool isBetween = wolf->curStateType != last;
            const int what = chance.Below(0, isBetween ? 20 : 400);
            if (what < bubble)
                FightWorld::Hit(*wolf, 1, hurts[what], chance.Fraction());
            else if (what == bubble)
                wolf->CreateBubble();
            else if (what == whirlwind && !caughtFor && wolf->GetIsCanBeAdsorption(nullptr))
                caughtFor = 50;
            // Refilled every frame, so the many hits of 1 cannot add up to a death.
            wolf->curHp = wolf->maxHp;
            Frame();
            if (caughtFor && --caughtFor == 0) wolf->SetOverAdsorption();
        }
        // A whirlwind that began shortly before the end is still running here. It is ended so that
        // the caller does not get an enemy that is still caught.
        if (caughtFor) wolf->SetOverAdsorption();
    }
    // Its strength, and which of its parts are shown, how large.
    std::string Condition() const {
        const Enemy& its = *wolf;
        std::string all;
        // The height is rounded to whole units, so that tiny differences in movement do not make
        // two conditions unequal.
        for (const float each : {float(its.curHp), float(its.BeInvincible), its.MoveSpeed,
                                 its.myAnimator->speed, float(its.myRigidbody->useGravity),
                                 float(its.isStandBy), std::round(its.object.Position().y)})
            all += std::to_string(each) + " ";
        AddParts(wolf->object, all);
        return all;
    }

    FightWorld world;
    Ref<Enemy> wolf;
    std::string story;  // its states, and what it took from the hero

  private:
    static void AddParts(const Object& object, std::string& all) {
        // Shown or hidden is each part's own switch, so parts below a hidden one are still listed
        // by theirs. Sizes are kept to a tenth: a scale of 1 on all axes has length 1.73 and gives
        // 17.
        all += "\n" + object.name + (object.IsActiveSelf() ? " " : " hidden ") +
               std::to_string(std::lround(object.LocalScale().Length() * 10));
        for (const Ref<Object>& child : object.Children()) AddParts(*child, all);
    }
    std::string kind;
    State last = State::Non;
};
}  // namespace

TEST(EveryWolf, AnnouncesItsBlows) {
    constexpr double leastWarning = 0.4;
    for (const std::string& kind : AllKinds())
        for (const float distance : {50.f, 16.f}) {
            SCOPED_TRACE(kind + " from " + std::to_string(distance));
            Duel duel(kind);
            duel.Start(distance);
            double sign = Clock::time;  // since when it has done more than stand and walk
            bool wasCalm = false;
            int blows = 0;
            for (int i = 0; i < 900; ++i) {
                // A shield breaks, and a mouse begins to count.
                if (i == 700) FightWorld::Hit(*duel.wolf, 5000);
                const State state = duel.wolf->curStateType;
                const bool isCalm = state == State::Idle || state == State::Walk;
                // Only the step from calm to not calm starts the count, so a blow at the end of
                // several attack states is measured from the first of them.
                if (wasCalm && !isCalm) sign = Clock::time;
                wasCalm = isCalm;
                if (!duel.Frame()) continue;
                ++blows;
                EXPECT_GE(Clock::time - sign, leastWarning) << duel.story;
            }
            // Without a blow, the check of the warning time above would never have run.
            EXPECT_GT(blows, 0);
        }
}

TEST(EveryWolf, SparesWhoeverReacts) {
    constexpr double reaction = 0.25, longestThreat = 3;  // seconds
    for (const std::string& kind : AllKinds()) {
        SCOPED_TRACE(kind);
        int blows[2]{};  // that hit who only shoots, and who also leaves what he sees coming
        for (const bool reacts : {false, true}) {
            Duel duel(kind);
            duel.Start();
            double sign = 0;
            for (int i = 0; i < 1000; ++i) {
                const State state = duel.wolf->curStateType;
                const bool isCalm = state == State::Idle || state == State::Walk;
                if (!isCalm && sign == 0) sign = Clock::time;
                // A short calm between two states does not end the threat: the hero keeps away
                // until calm is seen more than 3 seconds after the sign.
                if (isCalm && Clock::time - sign > longestThreat) sign = 0;
                duel.Steer(reacts && sign > 0 && Clock::time - sign > reaction);
                duel.wolf->curHp = duel.wolf->maxHp;
                blows[reacts] += duel.Frame();
            }
        }
        // At most two thirds of the blows may still land: 9 on the one who only shoots allow 6 on
        // the one who reacts.
        EXPECT_LE(3 * blows[true], 2 * blows[false]);
    }
}

TEST(EveryWolf, CanBeHurtAfterAWhirlwindMetItAsItCameIn) {
    for (const std::string& kind : AllKinds()) {
        SCOPED_TRACE(kind);
        Duel duel(kind);
        duel.Start();
        // Asked before the first frame has run. A true answer is taken as being caught, and
        // SetOverAdsorption below lets the enemy go a second later.
        if (!duel.wolf->GetIsCanBeAdsorption(nullptr)) continue;
        duel.world.Seconds(1);
        duel.wolf->SetOverAdsorption();
        duel.world.Seconds(2);
        EXPECT_FALSE(duel.wolf->BeInvincible);
    }
}

TEST(EveryWolf, FightsOnWhateverBefellIt) {
    for (const std::string& kind : AllKinds())
        for (uint64_t seed = 0; seed < 3; ++seed) {
            SCOPED_TRACE(kind + " " + std::to_string(seed));
            Duel duel(kind);
            duel.Start();
            // The seed is in the trace above, so a failing run can be repeated with the same
            // draws.
            duel.Bully(Random(seed));
            if (!duel.wolf->object.IsActive()) continue;  // a mouse has burst
            bool hasStruck = false;
            for (int i = 0; i < 1000 && !hasStruck; ++i) {
                if (i == 700) FightWorld::Hit(*duel.wolf, 5000);
                hasStruck = duel.Frame();
            }
            EXPECT_TRUE(hasStruck) << duel.story;
        }
}

TEST(EveryWolf, FightsAsInItsFirstLife) {
    constexpr int lives = 20, lookAt = 8;  // frames
    for (const std::string& kind : AllKinds()) {
        SCOPED_TRACE(kind);
        Duel duel(kind);
        std::string firstStory, firstCondition;
        for (int life = 0; life < lives; ++life) {
            SCOPED_TRACE(life);
            duel.Start();
            // Each one ends at another moment, and in another way.
            const int frames = life == 0 ? 600 : life * 30;
            // The first life runs for up to 600 frames and the others for 30 to 570, so each later
            // story can be a beginning of the first one. Even the shortest limit lies beyond the
            // look at frame 8.
            for (int i = 0; i < frames && duel.wolf->object.IsActive(); ++i) {
                if (i == lookAt && life == 0) firstCondition = duel.Condition();
                if (i == lookAt) {
                    EXPECT_EQ(duel.Condition(), firstCondition);
                }
                duel.Frame();
            }
            if (life == 0) firstStory = duel.story;
            EXPECT_TRUE(firstStory.starts_with(duel.story)) << duel.story << "\n" << firstStory;
            constexpr HurtType hurts[]{HurtType::Stun,     HurtType::Forzen,    HurtType::SlowDown,
                                       HurtType::FlyAway,  HurtType::Burn,      HurtType::Down,
                                       HurtType::HardHurt, HurtType::Immobilize};
            const bool isFlung = life % 3 == 0;
            // 3 and 8 share no factor, so no two of the 20 lives pair the same kind of hurt with
            // the same one of the three endings.
            duel.wolf->SetReceiveAttack(isFlung ? 5000 : 1, Vector3::zero, false, hurts[life % 8],
                                        3, isFlung);
            if (life % 3 == 1) duel.wolf->CreateBubble();
            duel.world.Frames(life);
            duel.wolf->object.Hide();
            duel.world.Seconds(2);  // until its last shot is gone
        }
    }
}

/*
 * Records the states a station's mechanic goes through and whether the hero is still held in each.
 * The flag on EndLessModeMgr must fall when Idle1 begins, while the animation plays on.
 */
#include "world/Station.h"

#include <gtest/gtest.h>

#include "engine/animation/Animator.h"
#include "world/EndLessModeMgr.h"
#include "world/LevelWorld.h"

TEST(StationTest, ItFreesTheHeroAndThenPlaysAsLongAsItStands) {
    LevelWorld world;
    EndLessModeMgr& run = *world.Add<EndLessModeMgr>()->Get<EndLessModeMgr>();
    const Ref<Object> place = Object::Copy(Resources::Template("Endless/Station"));
    place->Show();
    const Ref<Animator> mechanic = place->GetInChildren<Animator>();
    run.SetIsStationAni(true);
    place->Get<Station>()->SetComeIn();
    std::string seen, last;
    for (int i = 0; i < 1500; ++i) {
        world.Frames();
        for (const char* state : {"ComeIn", "Transform", "Idle1", "Idle2", "Show", "Welcome"}) {
            // A state is written down only when it differs from the last one, so its length in
            // frames doesn't matter.
            if (!mechanic->State().IsName(state) || last == state) continue;
            last = state;
            seen += last + (run.GetIsStationAni() ? " waiting " : " ");
        }
    }
    const std::string round =
        "ComeIn waiting Transform waiting Idle1 Idle2 Show Idle2 Welcome Idle2 Idle1 ";
    // Only the beginning is compared, as the station may have started another round by then.
    EXPECT_EQ(seen.substr(0, round.size()), round);
}

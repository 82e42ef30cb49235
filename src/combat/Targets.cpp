/*
 * Picks a target by going once through one of Data's lists and keeping the closest fighter that is
 * alive, vulnerable, in view and passes the condition given by the caller. Distance is measured
 * along z alone, so height and sideways offset don't count. The result is null when none fits.
 */
#include "combat/Targets.h"

#include "core/Data.h"
#include "world/ChapterMgr.h"

namespace {
// The earlier one of two at the same distance is taken.
template <class Condition>
Ref<Biont> Nearest(const LiveList<Biont>& bionts, const Object& from, float reach,
                   Condition mayBe) {
    Ref<Biont> nearest;
    for (const Ref<Biont>& biont : bionts) {
        const float way = std::abs(biont->object.Position().z - from.Position().z);
        if (way >= reach || biont->isDead || biont->BeInvincible || !biont->GetBeInCamera() ||
            !mayBe(*biont))
            continue;
        nearest = biont;
        // The reach shrinks to the best distance so far: with a reach of 10 and fighters at 8, 5
        // and 5, the first 5 wins. One exactly at the reach is refused.
        reach = way;
    }
    return nearest;
}
}  // namespace

Ref<Biont> Targets::NearestInSky(const Object& from, float reach) {
    return Nearest(Data::self->curSkyEnemyBionts, from, reach,
                   [](const Biont& enemy) { return enemy.isAwake(); });
}

Ref<Biont> Targets::NearestOnGround(const Object& from, float reach) {
    return Nearest(Data::self->curGroundEnemyBionts, from, reach, [](Biont& enemy) {
        // A zero shoot position counts as nothing to aim at.
        return enemy.isAwake() && enemy.GetShootTarPos() != Vector3::zero;
    });
}

Ref<Biont> Targets::NearestCage(const Object& from, float reach) {
    const Ref<ChapterMgr> chapters = ChapterMgr::self;
    if (!chapters || chapters->CurChapterType() != ChapterTargetType::SmashCage) return nullptr;
    return Nearest(Data::self->curCages, from, reach, [](const Biont&) { return true; });
}

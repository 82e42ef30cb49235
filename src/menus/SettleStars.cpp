/*
 * Lets the stars of a win land one after the other. showStars hides them all and starts one Land
 * for each star earned; these run side by side, so a star may land before the burst of the one
 * before it.
 */
#include "menus/SettleStars.h"

#include "core/SoundEffectMgr.h"
#include "engine/animation/Animator.h"

BIND(SettleStars, Component) {
    FIELDS(starsTF, particle_stars, backBGAni, starsDelayNextTM, starsParticleAppearDelayTM,
           backBGAniDelayTM);
}

void SettleStars::showStars(int nums) {
    for (const List<Ref<Object>>* parts : {&starsTF, &particle_stars})
        for (const Ref<Object>& part : *parts) part->Hide();
    float delay = 0.1f;
    // With 0.2 seconds between them, stars land at 0.1, 0.3 and 0.5. A number above the sockets is
    // cut down.
    for (int star = 0; star < std::min(nums, starsTF.Count()); ++star) {
        Run(Land(star, delay));
        delay += starsDelayNextTM;
    }
}

Sequence SettleStars::Land(int star, float delay) {
    co_await RealSeconds(delay);
    const List<Ref<AudioClip>>& sounds = SoundEffectMgr::self->E_Settle_Star;
    if (star < sounds.Count()) SoundEffectMgr::self->SetPlayEffectAC(sounds[star]);
    starsTF[star]->Show();
    co_await RealSeconds(starsParticleAppearDelayTM);
    particle_stars[star]->Show();
    co_await RealSeconds(backBGAniDelayTM);
    if (backBGAni) backBGAni->Play("cg_jiesuan_2");
}

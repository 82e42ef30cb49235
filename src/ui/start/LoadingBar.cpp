/*
 * Turns DisplayProgress into a fill, a percentage and the spark's place. MeasureBar must run
 * before updateParticleLoad, which needs the measured ends.
 */
#include "ui/start/LoadingBar.h"

#include "engine/screens/Image.h"
#include "engine/screens/Text.h"

BIND(LoadingBar, Component) {
    FIELDS(progaressIma, ProgressText, particle_load, particle_end, progressparticle, btnBack,
           ShowAniAgain);
    FIELDS(DisplayProgress, loadState);
}

void LoadingBar::MeasureBar() {
    initPoint = particle_load->Position();
    disPoint = particle_end->Position() - initPoint;
}

void LoadingBar::ShowProgress() {
    progaressIma->fillAmount = DisplayProgress;
    ProgressText->text = std::to_string(static_cast<int>(DisplayProgress * 100)) + "%";
}

void LoadingBar::updateParticleLoad() {
    // With ends at x 100 and 500, a fill of 0.25 puts the spark at 200.
    progressparticle->SetX(initPoint.x + disPoint.x * progaressIma->fillAmount);
}

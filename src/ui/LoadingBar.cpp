/*
 * Shows a loading progress as a filled bar, a percentage and a particle at the bar's end.
 * MeasureBar has to run before updateParticleLoad, which builds on the start and span stored
 * there.
 */
#include "ui/LoadingBar.h"

#include "engine/screens/Image.h"
#include "engine/screens/Text.h"

BIND(LoadingBar, Component) {
    FIELD(progaressIma);
    FIELD(ProgressText);
    FIELD(particle_load);
    FIELD(particle_end);
    FIELD(progressparticle);
    FIELD(btnBack);
    FIELD(ShowAniAgain);
    FIELD(DisplayProgress);
    FIELD(loadState);
}

void LoadingBar::MeasureBar() {
    initPoint = particle_load->Position();
    disPoint = particle_end->Position() - initPoint;
}

void LoadingBar::ShowProgress() {
    progaressIma->fillAmount = DisplayProgress;
    // The cast cuts off the fraction: 0.999 shows 99%.
    ProgressText->text = std::to_string(static_cast<int>(DisplayProgress * 100)) + "%";
}

void LoadingBar::updateParticleLoad() {
    progressparticle->SetX(initPoint.x + disPoint.x * progaressIma->fillAmount);
}

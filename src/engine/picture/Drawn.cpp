/*
 * Keeps the shown ones in a list without gaps: the last takes the place of one that hides, so the
 * order changes.
 */
#include "engine/picture/Drawn.h"

namespace {
std::vector<Drawn*> shown;
}  // namespace

void Drawn::OnShow() {
    number = shown.size();
    shown.push_back(this);
}

void Drawn::OnHide() {
    shown[number] = shown.back();
    shown[number]->number = number;
    shown.pop_back();
}

const std::vector<Drawn*>& Drawn::All() {
    return shown;
}

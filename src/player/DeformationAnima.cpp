/*
 * Switches between forms by hiding them all before showing the one asked for.
 */
#include "player/DeformationAnima.h"

BIND(DeformationAnima, Component) {
    FIELD(formAniObjs);
    CALL(SetDeformationAnima);
}

void DeformationAnima::SetDeformationAnima(int index) {
    if (index < 0 || index >= formAniObjs.Count()) return;
    for (const Ref<Object>& form : formAniObjs) form->Hide();
    formAniObjs[index]->Show();
}

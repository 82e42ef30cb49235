/*
 * Watches the vehicle's Transform clip and fires the steps of objAniList as their times pass, then
 * hides its own object. aniIndex marks the next step, and OnShow sets it back to 0 so that the
 * list can play again.
 */
#include "player/CarTransformRobotAni.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "engine/animation/Tween.h"

BIND_RECORD(CarTransformRobotAni::TransformAni) {
    FIELDS(objTF, aniTime, initScale, endScale, aniScaleTM, beScaleEndDispose);
    FIELDS(beCreatObj, initPosTF, createParentTF, isChangeRotate);
}
BIND(CarTransformRobotAni, Component) {
    FIELDS(objAniList, aniIndex);
}

void CarTransformRobotAni::UpdateLogic() {
    const StateInfo& clip = biont->curAnimatorStateInfo;
    if (aniIndex >= objAniList.Count() || !clip.IsName("Transform")) return;
    const TransformAni& step = objAniList[aniIndex];
    // With steps due at 0.2 and 0.25 and the clip at 0.3, the first fires now and the second on
    // the next call.
    if (clip.normalizedTime >= step.aniTime) {
        Fire(step);
        ++aniIndex;
    }
    if (aniIndex >= objAniList.Count()) object.Hide();
}

void CarTransformRobotAni::Fire(const TransformAni& step) const {
    for (const Ref<Object>& piece : step.objTF) {
        if (step.beCreatObj) {
            const Quaternion turn = step.isChangeRotate ? biont->object.Rotation() : Quaternion{};
            const Ref<Object> copy = Data::self->objectPool->SetSpawn(
                piece, step.initPosTF->Position(), turn, step.createParentTF);
            copy->SetLocalPosition(Vector3::zero);
            copy->SetLocalEulerAngles(Vector3::zero);
            continue;
        }
        // Sized before it is shown, or it could appear at the size that an earlier run left.
        piece->SetLocalScale(step.initScale);
        piece->Show();
        // Without a duration there is no tween, so beScaleEndDispose has no effect either.
        if (step.aniScaleTM <= 0) continue;
        const Tween change =
            Tween::ScaleTo(piece, step.endScale, step.aniScaleTM).Ease(Ease::OutBack);
        if (step.beScaleEndDispose) Tween(change).OnDone([piece] { piece->Hide(); });
    }
}

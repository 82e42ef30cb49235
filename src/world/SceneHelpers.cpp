/*
 * Gives scene objects small behaviours of their own: one copies another object's local position,
 * one combines meshes after a delay, and one picks a skin by the sign of a scale.
 */
#include "world/SceneHelpers.h"

#include "core/Tool.h"
#include "engine/picture/Materials.h"
#include "world/CombineMeshes.h"

BIND(DontDestroyObj, Component) {}
BIND(FollowByBody, Component) {
    FIELD(BodyTF);
}
BIND(StaticCombine, Component) {}
BIND(ChangeTexture, Component) {
    FIELDS(parentTF, thisSkin, texture1, texture2, initLocalScaleX);
}

void FollowByBody::OnFrame() {
    const Vector3 place = BodyTF->LocalPosition();
    if (object.LocalPosition() != place) object.SetLocalPosition(place);
}

void StaticCombine::OnFirstFrame() {
    constexpr float seconds = 3;
    Tool::SetCoroutine(
        *this, [this] { Add<CombineMeshes>()->Combine(); }, seconds);
}

void ChangeTexture::OnFrame() {
    if (!parentTF) return;
    const float scale = parentTF->LocalScale().x;
    // Both comparisons are exact. With initLocalScaleX 1, a scale of 1 wears texture2 and -1 wears
    // texture1, while 0.5 leaves the skin as it is.
    if (scale == initLocalScaleX) thisSkin->skins[0] = texture2;
    if (scale == -initLocalScaleX) thisSkin->skins[0] = texture1;
}

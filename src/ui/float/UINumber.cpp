/*
 * Pops a number up at a point in the world and lets it drift. OnShow remembers that point, starts
 * the drift of hurtNum and schedules the hiding; each late frame projects the point again, so the
 * number keeps its place when the camera moves.
 */
#include "ui/float/UINumber.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Image.h"
#include "player/Player.h"

BIND(UINumber, Component) {
    FIELDS(NumImage, color, hurtNum, showTime, deadTime, Xmove, Ymove);
}

void UINumber::OnCreate() {
    // Saved once, because every later showing finds hurtNum where the last drift left it.
    inithurtNumLocalV3 = hurtNum->LocalPosition();
}

void UINumber::SetImaNum(int num) {
    SpriterNumberMgr::SetImageNumber(num, NumImage, color, false, false);
}

void UINumber::OnShow() {
    // The pool has put it at the place of the hit, in the world.
    TFWorldPosition = object.Position();
    const Ref<Player> hero = Data::self->CurPlayer;
    const Quaternion turn = hero ? hero->object.Rotation() : Quaternion{};
    // The drift is mirrored when the player is turned about y: an Xmove of 30 becomes -30.
    const float distanceX = turn.y == 0 ? Xmove : -Xmove;
    hurtNum->SetLocalPosition(inithurtNumLocalV3);
    Tween::LocalMoveTo(hurtNum, inithurtNumLocalV3 + Vector3{distanceX, Ymove, 0}, showTime)
        .Ease(Ease::OutCubic);
    Tool::SetCoroutine(
        *this,
        [this] {
            Tween::StopAll(*hurtNum);
            object.Hide();
        },
        showTime + deadTime);
    OnLateFrame();
}

void UINumber::OnLateFrame() {
    object.SetPosition(Tool::GetUICameraPos(TFWorldPosition));
}

/*
 * Switches the view to the plane stage: the stage's own camera and background come on, CameraMgr's
 * camera and the hero on foot go off, and the sky music starts.
 */
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/picture/Camera.h"
#include "player/Player.h"
#include "world/CameraMgr.h"
#include "world/EndLessModeMgr.h"
#include "world/FlyShootModel.h"

BIND(FlyShootModel, Component) {
    FIELDS(thisCamera, targetPos, brackGround, accelerateEffect);
}
BIND(EndLessModeMgr, Component) {
    FIELD(curEnemyLevel);
}

Ref<FlyShootModel> FlyShootModel::self;

// Data::self and SoundEffectMgr::self must exist by now; the cameras' owners and the hero may be
// missing.
void FlyShootModel::SetChangeFlyBackGround() {
    if (thisCamera) thisCamera->object.Show();
    if (CameraMgr::self) CameraMgr::self->thisCamera->object.Hide();
    SetActive(brackGround, true);
    if (Data::self->CurPlayer) Data::self->CurPlayer->object.Hide();
    SoundEffectMgr::self->SetPlayBgAC(SoundEffectMgr::self->m_BG_Sky);
}

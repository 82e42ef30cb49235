/*
 * Answers the hero's entry into a trigger, either with an offer of another role on trial or with
 * the attack lesson; beTryRole picks the branch. isCollider lets the first entry through and stops
 * later ones until OnShow clears it. While Data::isDirectStart is set, entries are ignored and
 * don't use up that one chance.
 */
#include "ui/teach/Teach.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "engine/screens/Button.h"
#include "player/Player.h"
#include "ui/hud/GamePanel.h"
#include "ui/teach/PanelTeach.h"
#include "ui/teach/PanelTryUseRole.h"

BIND(Teach, Component) {
    FIELDS(beTryRole, teachEnum, tryRoleItem, bePushTryPanel, tryEffect, tryEffect2, delayTime,
           isCollider);
}

void Teach::OnShow() {
    isCollider = false;
    const bool isRobot = tryRoleItem == ItemEnum::Car6_ZhanShen;
    // The robot car isn't offered to somebody who owns it and already drives the car that turns
    // into it.
    if (beTryRole && isRobot && GameDataSave::BeHas(tryRoleItem) &&
        Data::self->curCarI == carThatTurnsIntoRobot)
        object.Hide();
}

void Teach::OnTriggerEnter(Object& other) {
    if (isCollider || Data::self->isDirectStart || !Player::IsHero(other)) return;
    isCollider = true;
    beTryRole ? OfferRole() : TeachAttack();
    SetActive(tryEffect2, false);
}

void Teach::OfferRole() {
    const Role role = ItemID::GetRole(ItemID::GetItemID(tryRoleItem));
    if (role.roleType == RoleType::T_Sheep) return object.Hide();
    if (bePushTryPanel && !GameDataSave::BeHas(tryRoleItem))
        PanelTryUseRole::OpenPanel(role.roleType, role.roleI, false);
    // The effect starts anew even when no panel opened, for instance because the item is already
    // owned.
    if (tryEffect) Run(ShowEffectAgain());
}

Sequence Teach::ShowEffectAgain() {
    co_await Seconds(delayTime);
    tryEffect->Hide();
    tryEffect->Show();
}

void Teach::TeachAttack() {
    if (teachEnum != TeachEnum::Teach_Attack || Data::self->selectChapterI != 0) return;
    // The move lesson is ended first, a second before the attack panel may open.
    if (PanelTeach::self) PanelTeach::self->SetEndTeach(TeachEnum::Teach_Move);
    Run(TeachAttackSoon());
}

Sequence Teach::TeachAttackSoon() {
    co_await Seconds(1);
    // Asked after the wait, because the level may have been lost or the game panel closed during
    // that second.
    if (GamePanel::bePanelActive() && !Data::self->isGameOver)
        PanelTeach::OpenPanel(TeachEnum::Teach_Attack, GamePanel::self->attackBtn->Get<Button>(),
                              Data::self->selectChapterI);
}

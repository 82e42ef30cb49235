/*
 * Shows the consent screen unless an agreement is stored, opens the two documents through the
 * phone's native class, and ends either in BtnOK, which records the agreement and then asks the
 * server, or in BtnExit, which quits the game.
 */
#include "menus/PanelUserPrivacy.h"

#include "core/SoundEffectMgr.h"
#include "platform/Consent.h"
#include "platform/LogPageManager.h"
#include "platform/NativeClasses.h"
#include "platform/USDKManager.h"
#include "platform/USDKUtils.h"

BIND(PanelUserPrivacy, PanelBase) {
    FIELD(BeUserServerPrivacy);
    CALL(bePanelActive);
    CALL(SetBePopPanelUserServerPrivacy);
    CALL(BtnUserServer);
    CALL(BtnUserPrivacy);
    CALL(BtnOK);
    CALL(BtnExit);
}

namespace {
void PlayBack() {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
}
}  // namespace

void UserAgent::UserJumpAPI::jumpUserServerPage() {
    // The native method is found by its name as text, so the C++ build won't notice when it is
    // renamed.
    NativeClass::Find(native::sdk).Call("jumpUserServerPage");
}
void UserAgent::UserJumpAPI::jumpUserprivacyPage() {
    NativeClass::Find(native::sdk).Call("jumpUserprivacyPage");
}

// True means that the panel is not needed, which is the reverse of what the name suggests.
bool PanelUserPrivacy::BePopPanelUserServerPrivacy() {
    return Consent::IsStored();
}
void PanelUserPrivacy::SetBePopPanelUserServerPrivacy(bool hasAgreed) {
    Consent::Set(hasAgreed);
}

bool PanelUserPrivacy::OpenPanel() {
    // A panel that can't be fetched gives false as well.
    if (BePopPanelUserServerPrivacy() || !Fetch(panelName, 1)) return false;
    self->object.Show();
    return true;
}

void PanelUserPrivacy::BtnUserServer() {
    PlayClick();
    UserAgent::UserJumpAPI::jumpUserServerPage();
}
void PanelUserPrivacy::BtnUserPrivacy() {
    PlayClick();
    UserAgent::UserJumpAPI::jumpUserprivacyPage();
}

void PanelUserPrivacy::BtnOK() {
    PlayClick();
    BeUserServerPrivacy = true;
    SetBePopPanelUserServerPrivacy(true);
    USDKUtils::UCommon::getPacksData(nullptr);  // the server wasn't asked before
    object.Hide();
}

void PanelUserPrivacy::BtnExit() {
    PlayBack();
    // Flushed first, since the next call ends the game.
    LogPageManager::Instance()->Flush();
    USDKManager::ExitGame();
}

#include "menus/PanelMainMenu.h"

#include "menus/ChapterLoop.h"
#include "menus/PanelUserPrivacy.h"
#include "platform/StepLoggerManager.h"
#include "platform/TarvikManager.h"

void PanelMainMenu::OpenPanel() {
    StepLoggerManager::SendStep(4);
    TarvikManager::GetInstance().initPusePaymentData();
    PanelUserPrivacy::BeUserServerPrivacy = PanelUserPrivacy::BePopPanelUserServerPrivacy();
    ChapterLoop::self->Begin();
}

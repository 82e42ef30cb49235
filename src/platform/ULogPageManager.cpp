/*
 * Keeps the ids of the open pages in the order of their showing, told by a component on the
 * screen, so that hiding the top one brings back the one before: show 3 and 5, hide 5, and 3 is on
 * top again.
 */
#include "platform/ULogPageManager.h"

#include "engine/AtWorldsEnd.h"
#include "platform/LogPageManager.h"

BIND(ULogPage, Component) {
    FIELDS(pageId, CN_Name);
}

static ULogPageManager manager;
[[maybe_unused]] static const bool isForgotten = AtWorldsEnd([] { manager = {}; });

ULogPageManager& ULogPageManager::Instance() {
    return manager;
}

void ULogPageManager::Add(int pageId) {
    pages.Add(pageId);
    _curTopPage = pageId;
}

void ULogPageManager::Remove(int pageId) {
    pages.Remove(pageId);
    _curTopPage = pages.IsEmpty() ? 0 : pages.back();
}

void ULogPage::OnShow() {
    // An id of 0 or less would be mistaken for the 0 and -1 that stand for no page.
    if (pageId <= 0) return Log::Error(object.name + " 的界面ID设置为非正数，请检查预制体脚本设置");
    ULogPageManager::Instance().Add(pageId);
    LogPageManager::Instance()->Add(pageId);
}

void ULogPage::OnHide() {
    if (pageId <= 0) return;
    ULogPageManager::Instance().Remove(pageId);
    if (const Ref<LogPageManager> counter = LogPageManager::Known()) counter->Remove(pageId);
}

/*
 * Keeps two records of pages: pages holds those now open, the last one being on top, and caching
 * counts how often each was added. Add changes both, Remove only the first, so closing a page does
 * not lower its count. The counts go out on pause, on quitting or through Flush.
 */
#include "platform/LogPageManager.h"

#include "platform/Consent.h"
#include "platform/NativeClasses.h"

BIND(LogPageManager, Component) {
    CALL(Add);
    CALL(Remove);
}

// Relies on OnCreate to set _instance when the component is added.
Ref<LogPageManager> LogPageManager::Instance() {
    if (!_instance) _instance = World::FindFirst<LogPageManager>();
    if (!_instance) Object::Make("LogPageManager")->Add<LogPageManager>();
    return _instance;
}

void LogPageManager::OnCreate() {
    _instance = *this;
    object.KeepAcrossScenes();
}

void LogPageManager::OnProgramPause(bool isPaused) {
    if (isPaused) SendPageShownLog();
}

void LogPageManager::Add(int pageId) {
    const auto known = std::find_if(caching.begin(), caching.end(),
                                    [=](const Shown& each) { return each.pageId == pageId; });
    if (known == caching.end())
        caching.push_back({pageId, 1});
    else
        ++known->times;
    pages.Add(pageId);
    SetTopPage(pageId);
}

// With no page left the top page is 0, unlike the -1 before the first one.
void LogPageManager::Remove(int pageId) {
    pages.Remove(pageId);
    SetTopPage(pages.IsEmpty() ? 0 : pages.back());
}

void LogPageManager::SetTopPage(int pageId) {
    _curTopPage = pageId;
    NativeClass::Find(native::store).Call("setMapid", pageId);
}

// Adding pages 3, 5 and 3 gives "3_2,5_1". The counts are cleared even if the log class isn't
// found.
void LogPageManager::SendPageShownLog() {
    if (!NativeSide::hasNetwork || !Consent::IsGiven() || caching.empty()) return;
    std::string shown;
    for (const Shown& each : caching)
        shown += (shown.empty() ? "" : ",") + std::to_string(each.pageId) + "_" +
                 std::to_string(each.times);
    const std::string json = R"({"logid":10,"data":")" + shown + R"("})";
    if (const NativeClass log = NativeClass::Find(native::log)) {
        Log::Info("界面展示日志:" + json);
        log.Call("sendPageLogT", 10, json, "");
    }
    caching.clear();
}

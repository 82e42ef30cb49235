/*
 * Starts a store's native service when its object is created, and switches objects on or off by
 * channel. Each store's class hands its Java class name to ChannelStarter, which finds that class
 * and then calls the virtual Start.
 */
#include "platform/ChannelScenes.h"

#include "platform/NativeClasses.h"
#include "platform/TarvikManager.h"

BIND(SanLiuLing, Component) {
    CALL(SetLandScape);
}
BIND(AnZhi, Component) {
    CALL(Login);
}
BIND(BaiduInit, Component) {
    CALL(Pause);
}
BIND(SDKInit, Component) {}
BIND(ShowByJudgeChannels, Component) {
    FIELDS(beChannelYYS, beChannelQD, showObjList);
}

SanLiuLing::SanLiuLing() : ChannelStarter(native::qihoo, "360 Initialize") {}
AnZhi::AnZhi() : ChannelStarter(native::anzhi, "anzhi Initialize") {}
BaiduInit::BaiduInit() : ChannelStarter(native::baidu, "Baiduint Initialize") {}

void ChannelStarter::OnCreate() {
    // Elsewhere the class is not looked up and Start does not run.
    if (!NativeSide::CanBeCalled()) return;
    Log::Info(greeting);
    mJavaClass = NativeClass::Find(className);
    Start();
}

void ShowByJudgeChannels::OnShow() {
    const bool isOfCarrier = TarvikManager::GetInstance().JudgeChannel();
    for (const Ref<Object>& each : showObjList)
        if (each) each->SetActive(isOfCarrier ? beChannelYYS : beChannelQD);
}

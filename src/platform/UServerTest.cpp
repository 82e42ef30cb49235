/*
 * Posts requests to the server straight from the editor and passes the reply text to a callback.
 * UServerTest stores itself in OnCreate, and only in the editor, so on a phone Instance gives an
 * empty reference and requests end unsent. UCheckLUG is just a marker that outlives its scene.
 */
#include "platform/UServerTest.h"

#include "platform/ServerAddress.h"
#include "platform/USDKLinker.h"
#include "platform/USDKUtils.h"

BIND_ENUM(SDKType, 安卓, 国内IOS, 海外IOS, GP)
BIND(UServerTest, Component) {
    FIELD(mSDKType);
}
BIND(UCheckLUG, Component) {}

Ref<UServerTest> UServerTest::Instance() {
    if (!_instance && NativeSide::isEditor)
        Log::Info("你可以在场景中挂载UServerTest脚本，用来在PC上测试服务器的一些访问请求,手机无效");
    return _instance;
}

void UServerTest::OnCreate() {
    if (!NativeSide::isEditor) return;
    _instance = *this;
    object.KeepAcrossScenes();
}

void UServerTest::getFromServer_(const std::string& url, const Http::Fields& datas,
                                 Callback callback) {
    if (!NativeSide::isEditor || !callback) return;
    const std::string address = ServerAddress::Of(url, static_cast<int>(mSDKType)),
                      uid = USDKUtils::UUser::UID();
    Log::Info("url=" + address);
    Http::Fields form{{"channel_id", USDKUtils::UChannelID::Current()},
                      {"app_id", std::to_string(USDKLinker::Instance()->appId)},
                      {"guid", uid},
                      {"uid", uid},
                      {"versionCode", std::to_string(USDKLinker::versionCode)},
                      {"unlock", "1"}};
    // The caller's fields go last and replace none of the same name.
    form.insert(form.end(), datas.begin(), datas.end());
    Http::Post(address, form,
               [callback](const HttpReply& reply) { callback(reply.IsOk() ? reply.body : ""); });
}

// Before the first frame instance is still empty, so the world is searched.
Ref<UCheckLUG> UCheckLUG::getInstance() {
    return instance ? instance : World::FindFirst<UCheckLUG>();
}
void UCheckLUG::OnFirstFrame() {
    Log::Info("UCheckLUG");
    object.KeepAcrossScenes();
    instance = *this;
}

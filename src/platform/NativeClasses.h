// The classes of the phone's native side that this folder calls.
#pragma once

namespace native {
inline constexpr const char* sdk = "com.trvk.gamecenter.sdk.offline.api.SdkAPI";
inline constexpr const char* log = "com.trvk.gamecenter.sdk.offline.api.LogAPI";
inline constexpr const char* account = "doz.azode.do.revu.account.GPSDK";
inline constexpr const char* store = "com.trvk.PaymentSdkV2.PaymentZelmo";
inline constexpr const char *qihoo = "com.trvk.sdk360.api.SDK360API",
                            *baidu = "com.trvk.baidusdk.api.BaiDuSDKAPI",
                            *anzhi = "com.trvk.anzhisdk.AnZhiSDK",
                            *letv = "com.trvk.leshisdk.api.LeShiSDKAPI",
                            *momo = "com.trvk.momosdk.api.MomoSdkApi";
// The program's own screen on the phone, which some calls want.
inline constexpr const char* activity = "activity";
}  // namespace native

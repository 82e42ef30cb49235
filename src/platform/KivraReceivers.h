// Who hears the native side for the second set of services.
#pragma once

#include "engine/Component.h"
#include "platform/UTools_StringCallback.h"

class SDKCallback;

// On the object "JavaCallback11".
class SDKCallbackInf : public Component {
  public:
    void onMailCountChanged(std::string count);
    void giveUserReward(std::string data);
    void reduceUserItems(std::string data);
    void commonMethod(std::string data);
    void onGotPackListData(std::string data);
    void onGotCDKey(std::string data);
    void jumpPage(std::string data);
    void UseUIMode(std::string mode);

    void OnCreate() override { object.KeepAcrossScenes(); }

    SDKCallback* callback = nullptr;  // without one nobody is told
};

// Shares its object with the bridge (UTarvik.h), which comes first: here arrives what the bridge
// has no method for. Rewards and spends that it is told directly go on to SDKCallbackInf.
class SDKLinkUI : public Component {
  public:
    static Ref<SDKLinkUI> Instance() { return World::FindFirst<SDKLinkUI>(); }

    void giveUserReward(const std::string& data);
    void AddItem(const std::string& data) { giveUserReward(data); }
    void reduceUserItems(const std::string& data);
    void getNeverReadMailNum();
    void OnUploadRankScoreResultReceiver(std::string data);
    void OnGetRankDataResultReceiver(std::string data);
    void RefuseStoragePermission(std::string msg);

    void OnCreate() override;

    std::function<void(const std::string&)> uploadRankCB, getRanksDataCB;
};

// For one answer: whether something was shared.
class OnShareResult : public Component {
  public:
    void OnResult(std::string text);
    void OnCreate() override { object.KeepAcrossScenes(); }

    std::function<void(bool)> callback;
};

// For one answer in words.
class OnStringResult : public UTools_StringCallback {
  public:
    void OnCreate() override { object.KeepAcrossScenes(); }
};

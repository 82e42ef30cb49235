// Brings the downloadable content up to date and loads assets out of it. A loading screen starts
// DownAsset and shows how far it is; the game stays playable with the old set until the new one is
// whole. The files lie on the server of the setting "serverAddress", in a folder named by the app's
// number; without a server nothing is asked.
#pragma once

#include <functional>

#include "engine/Component.h"
#include "engine/Http.h"
#include "engine/Resources.h"
#include "framework/BundleFolder.h"

enum class ABPath { 编辑, 测试, 线上 };  // from data/ itself, or from a server

struct ABConfig {
    std::string version;  // of the content that this build of the game asks for
    ABPath pathType = ABPath::编辑;
};

// Finds assets while there are no packages of them yet. One stands on the manager's object where
// the settings say so.
class IAssetBundleEditorLoad : public Component {
  public:
    virtual std::string Find(const std::string& path) const = 0;  // in data/; "" for none
};

// Where the path itself says.
class ABEditorLoad : public IAssetBundleEditorLoad {
  public:
    std::string Find(const std::string& path) const override;
};

class UAssetBundleManager : public Component {
  public:
    static Ref<UAssetBundleManager> mInstance;

    // Once for each run, with whether it went well.
    static void SetCompleteCallback(std::function<void(bool)> callback);
    static void SetProgressCallback(std::function<void(int percent, const std::string&)> callback);
    // Asked before a large download, which then waits for NetTipDown.
    static void SetNetworkTipCallback(std::function<void()> callback);
    // Begins an update. While one waits for an answer to the network tip, this is the answer.
    static void DownAsset(bool down);
    void NetTipDown(bool down);
    int GetProgress() const;

    // By a path in which one folder is a package: "ui/$common/icons/button". None when it can't be
    // had as it should be; it is never downloaded here.
    template <class T>
    static Ref<T> GetAsset(const std::string& path) {
        const std::string found = mInstance ? mInstance->LoadBundles(path) : "";
        if (found.empty()) return nullptr;
        if constexpr (std::is_same_v<T, Object>)
            return Resources::Template(found);
        else
            return Resources::Load<T>(found);
    }
    static void Unload();  // assets that are in use stay

    void OnCreate() override;
    void OnFrame() override;

    bool isComplete = true, isError = false;
    ABConfig config;

  private:
    using Take = bool (UAssetBundleManager::*)(const std::string& download);
    Sequence DownTime();
    Sequence DownItem();
    Sequence Fetch(std::string name, Take take);
    void Ask(const std::string& address, const Http::Done& done);
    static void LogFault(const std::string& name, const HttpReply& reply);
    std::string FindServer() const;  // a folder; "" when there is none
    bool TakeVersion(const std::string& download);
    bool TakeList(const std::string& download);
    bool TakeItem(const std::string& download);
    void CompleteCallback();
    void ReadConfig();
    void WriteConfig() const;
    BundleFolder Folder() const;
    std::string LoadBundles(const std::string& path);
    bool LoadBundle(const ABInfoVO& entry);

    std::function<void()> mNetworkTipCallback;
    std::function<void(bool)> mCompleteCallback;
    std::function<void(int, const std::string&)> mProgressCallback;

    Ref<IAssetBundleEditorLoad> editorLoad;
    std::string serverPath;
    uint64_t onlineVersion = 0;
    ABInfoData LocalInfoData, onlineInfoData;
    List<int> loadList;          // still to be downloaded
    List<std::string> unpacked;  // loaded bundles
    int loadCurr = 0, loadTotal = 0;
    float share = 0;  // of the last request's answer that has come
    std::string loadLabel;
    bool isAsking = false;  // waits for an answer to the network tip
};

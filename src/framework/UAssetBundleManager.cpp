/*
 * Runs an update as a chain: DownAsset finds the server, DownTime fetches the online version and
 * list, DownItem fetches the missing packages, and CompleteCallback ends the run. Each download
 * goes through Fetch, which repeats it until a Take method accepts the content. isComplete tells
 * whether a run is going on, and isError carries a failure from step to step. Apart from that,
 * LoadBundles finds assets in the installed set, which LocalInfoData describes. OnCreate must come
 * before the static calls that use mInstance.
 */
#include "framework/UAssetBundleManager.h"

#include <cstring>
#include <filesystem>
#include <nlohmann/json.hpp>

#include "core/Texts.h"
#include "engine/AddedFolders.h"
#include "engine/Files.h"
#include "engine/JsonExtension.h"
#include "engine/Numbers.h"
#include "engine/Settings.h"
#include "framework/UPathConfig.h"
#include "platform/NativeSide.h"
#include "platform/ServerAddress.h"
#include "platform/USDKLinker.h"

BIND(ABEditorLoad, Component) {}
BIND(UAssetBundleManager, Component) {
    CALL(DownAsset);
    CALL(NetTipDown);
}

Ref<UAssetBundleManager> UAssetBundleManager::mInstance;

namespace {
constexpr const char *INFO_NAME = "info", *TIME_NAME = "time";
constexpr int ERROR_COUNT_MAX = 8;    // further tries of a step
constexpr uint64_t NET_TIP_SIZE = 2;  // megabytes
constexpr int mostFoldersTried = 10;
// 268435456 bytes, the limit given to Http::Get for one answer.
constexpr size_t mostBytes = 256 << 20;
constexpr const char *onDisk = "file://", *configPath = "AssetBundle/config.txt";

constexpr const char* LOAD_LABEL_TIME = "正在连接服务器";
constexpr const char* LOAD_LABEL_INFO = "正在比较资源列表";
constexpr const char* LOAD_LABEL_ITEM = "正在下载";
constexpr const char* LOAD_ERROR_NO_NET = "没有网络";
constexpr const char* LOAD_ERROR_WWW_ERROR = "下载出错";
}  // namespace

// "ui/a.png" is looked up as "ui/a.xml" and returned as "ui/a", without an ending.
std::string ABEditorLoad::Find(const std::string& path) const {
    const std::string place = std::filesystem::path(path).replace_extension().string();
    return Resources::Has(place + ".xml") ? place : "";
}

// Like the other two setters it needs mInstance, so it can be called only after OnCreate; a later
// callback replaces the earlier one.
void UAssetBundleManager::SetCompleteCallback(std::function<void(bool)> callback) {
    mInstance->mCompleteCallback = std::move(callback);
}
void UAssetBundleManager::SetProgressCallback(
    std::function<void(int, const std::string&)> callback) {
    mInstance->mProgressCallback = std::move(callback);
}
void UAssetBundleManager::SetNetworkTipCallback(std::function<void()> callback) {
    mInstance->mNetworkTipCallback = std::move(callback);
}

void UAssetBundleManager::OnCreate() {
    mInstance = *this;
    object.KeepAcrossScenes();
    // Has to come before Folder is used, because the folder's name contains config.version, and
    // before the check of pathType.
    ReadConfig();
    editorLoad = Get<IAssetBundleEditorLoad>();
    if (config.pathType == ABPath::编辑 && !editorLoad)
        Log::Error("ABManager 上需要添加 ABEditorLoad");
    LocalInfoData = Folder().Open();
}

void UAssetBundleManager::ReadConfig() {
    const DateTime today = Clock::ToLocal(Clock::UtcSeconds());
    // Today's date stands in until the file names a version. Month and day take two digits each,
    // so the fifth of March ends in 0305.
    config.version = std::to_string(today.year) + TwoDigits(today.month) + TwoDigits(today.day);
    if (!Resources::Has(configPath)) {
        Log::Error(std::string("找不到版本文件！") + configPath);
        if (NativeSide::isEditor) WriteConfig();
        return;
    }
    // Holds when the file exists but gives no usable type. Without a file the type stays at its
    // default, 编辑.
    config.pathType = ABPath::测试;
    // With exceptions turned off, broken JSON gives a discarded value, which fails the check for
    // an object below.
    const auto settings = nlohmann::json::parse(Resources::Text(configPath), nullptr, false);
    if (!settings.is_object()) return;
    if (settings.contains("version")) config.version = JsonExtension::TextOf(settings["version"]);
    int type = 0;
    if (settings.contains("pathType") &&
        ParseNumber(JsonExtension::TextOf(settings["pathType"]), type))
        config.pathType = static_cast<ABPath>(type);
}

// For whoever makes the game to go on from.
void UAssetBundleManager::WriteConfig() const {
    const std::string type = std::to_string(static_cast<int>(config.pathType));
    Files::Write(UPathConfig::PATH_DIR_LOCAL() + "/" + configPath,
                 JsonExtension::Write({{"version", config.version}, {"pathType", type}}));
}

// Made anew on each call, so it follows config.version; each version has its own prefix and so its
// own set of files.
BundleFolder UAssetBundleManager::Folder() const {
    return BundleFolder(Settings::Folder() + "/" + config.version + "_");
}

void UAssetBundleManager::DownAsset(bool down) {
    UAssetBundleManager& manager = *mInstance;
    // During a run the call can only be an answer to the network tip. When it begins a run
    // instead, the value of down is not used.
    if (!manager.isComplete) return manager.NetTipDown(down);
    manager.isError = false;
    if (manager.config.pathType == ABPath::编辑) return manager.CompleteCallback();
    manager.serverPath = manager.FindServer();
    if (manager.serverPath.empty()) {
        manager.isError = true;
        manager.loadLabel = LOAD_ERROR_NO_NET;
        return manager.CompleteCallback();
    }
    manager.isComplete = false;
    manager.Run(manager.DownTime());
}

// While packages are being made they lie beside the program.
std::string UAssetBundleManager::FindServer() const {
    // The prefix makes Ask read from the disk, so the rest of the update runs the same way as with
    // a server.
    if (NativeSide::isEditor && config.pathType == ABPath::测试)
        return onDisk + std::filesystem::current_path().string() + "/Bundle/Release/" +
               config.version + "/";
    if (!NativeSide::hasNetwork) return "";
    const Ref<USDKLinker> linker = USDKLinker::Instance();
    const std::string folder = ServerAddress::Of(std::to_string(linker ? linker->appId : 0));
    return folder.empty() ? "" : folder + "/";
}

void UAssetBundleManager::NetTipDown(bool down) {
    // Clears the question as it reads it, so a second answer, or one that nobody asked for, does
    // nothing. A refusal ends the run as a failure.
    if (!std::exchange(isAsking, false)) return;
    if (down) {
        Run(DownItem());
    } else {
        isError = true;
        CompleteCallback();
    }
}

void UAssetBundleManager::CompleteCallback() {
    // Set before the call, so that the callback may begin a new run at once. The callback is
    // copied first, so replacing it from inside does not destroy the function that is running.
    isComplete = true;
    if (const auto callback = mCompleteCallback) callback(!isError);
}

void UAssetBundleManager::Ask(const std::string& address, const Http::Done& done) {
    share = 0;
    // Holds a Ref and checks it, since an answer may still be coming in when the manager is gone.
    const auto progress = [self = Ref<UAssetBundleManager>(*this)](float come) {
        if (self) self->share = come;
    };
    if (!address.starts_with(onDisk)) return Http::Get(address, done, mostBytes, progress);
    // Read at once, so done is called before Ask returns. A missing file keeps the status 200 and
    // is told apart by its error text.
    const std::optional<std::string> file = Files::Read(address.substr(std::strlen(onDisk)));
    done({200, file.value_or(""), file ? "" : "there is no such file"});
}

// Asks for a file until its content can be taken, or too many tries have failed.
Sequence UAssetBundleManager::Fetch(std::string name, Take take) {
    const std::string address = serverPath + config.version + "_" + name;
    // Counts from 8 down to 0, so there are nine tries in all before the run fails.
    for (int errorCount = ERROR_COUNT_MAX; errorCount >= 0; --errorCount) {
        Log::Info(address);
        // Shared with the callback, so that a late answer still has a place to be written to.
        const auto answer = std::make_shared<std::optional<HttpReply>>();
        Ask(address, [answer](const HttpReply& reply) { *answer = reply; });
        const auto hasCome = [answer] { return answer->has_value(); };
        co_await Until(hasCome);
        const HttpReply& reply = **answer;
        // Stays false if the take breaks off inside Guard, which then counts as a refusal and
        // leads to the next try.
        bool isTaken = false;
        if (reply.IsOk())
            Guard([&] { isTaken = (this->*take)(reply.body); }, [&] { return address; });
        if (isTaken) co_return;
        LogFault(name, reply);
    }
    isError = true;
    loadLabel = LOAD_ERROR_WWW_ERROR;
}

void UAssetBundleManager::LogFault(const std::string& name, const HttpReply& reply) {
    const std::string error = reply.error + " " + std::to_string(reply.status);
    // A reply that is OK gets here only when its content was refused, hence the CRC text;
    // otherwise the download itself failed.
    if (name == TIME_NAME)
        Log::Info((reply.IsOk() ? "DownTime CRC Error:" : "DownTime bytes Error:") + error);
    else
        Log::Info(reply.IsOk() ? "CRC Error:" + name : "DownItem Error:" + name + " " + error);
}

bool UAssetBundleManager::TakeVersion(const std::string& download) {
    const std::optional<std::string> text = BundleFolder::VerifyBytes(download);
    // Cleared first, so that no number from an earlier run is left. Acceptance depends on
    // VerifyBytes alone, not on the text being a number.
    onlineVersion = 0;
    if (text) ParseNumber(*text, onlineVersion);
    return text.has_value();
}

bool UAssetBundleManager::TakeList(const std::string& download) {
    const std::optional<ABInfoData> list = Folder().KeepNextList(download);
    if (list) onlineInfoData = *list;
    return list.has_value();
}

bool UAssetBundleManager::TakeItem(const std::string& download) {
    // Relies on the package being fetched still standing last in loadList, so DownItem may remove
    // it only after Fetch has returned.
    return Folder().KeepNext(onlineInfoData.infoList[loadList.Last()], download);
}

Sequence UAssetBundleManager::DownTime() {
    loadCurr = 0;
    loadTotal = 1;
    loadLabel = LOAD_LABEL_TIME;
    co_await Fetch(TIME_NAME, &UAssetBundleManager::TakeVersion);
    if (isError) {
        CompleteCallback();
        co_return;
    }
    Log::Info("资源版本: online:" + std::to_string(onlineVersion) +
              " local:" + std::to_string(LocalInfoData.version));
    const bool isNewer = onlineVersion > LocalInfoData.version;
    // A version that is not newer still goes on to the list when the local set is not whole, so
    // that damaged or missing packages are fetched again.
    if (!isNewer && Folder().IsWhole(LocalInfoData)) {
        CompleteCallback();
        co_return;
    }

    loadCurr = isNewer ? 50 : 30;
    loadLabel = LOAD_LABEL_INFO;
    co_await Fetch(INFO_NAME, &UAssetBundleManager::TakeList);
    if (isError) {
        CompleteCallback();
        co_return;
    }
    loadCurr = 80;
    co_await NextFrame();
    loadList = Folder().FindMissing(onlineInfoData);
    loadCurr = 100;
    uint64_t size = 0;
    for (const int id : loadList) size += onlineInfoData.infoList[id].size;
    Log::Info("Down Size :" + std::to_string(size) + " " + std::to_string(NET_TIP_SIZE));
    // Must be set before the callback runs, as that may call NetTipDown at once, which ignores
    // answers while isAsking is false. Without a callback the download starts unasked. After
    // asking, this sequence ends and NetTipDown starts DownItem.
    isAsking = size >= NET_TIP_SIZE && mNetworkTipCallback;
    if (isAsking)
        mNetworkTipCallback();
    else
        co_await DownItem();
}

Sequence UAssetBundleManager::DownItem() {
    loadTotal = loadList.Count();
    loadCurr = 0;
    while (!loadList.IsEmpty() && !isError) {
        // With four packages in total and four left, 4 + 1 - 4 gives "1/4".
        loadLabel = LOAD_LABEL_ITEM + std::to_string(loadTotal + 1 - loadList.Count()) + "/" +
                    std::to_string(loadTotal);
        co_await Fetch(onlineInfoData.infoList[loadList.Last()].name,
                       &UAssetBundleManager::TakeItem);
        if (isError) break;
        loadCurr += 100;
        // The finished package is now counted in loadCurr; keeping its share as well would count
        // it twice.
        share = 0;
        loadList.pop_back();
    }
    if (!isError) {
        // LoadBundle skips names that it has already unpacked, so the old ones are dropped before
        // the files change and are later read from the new set. This also runs when no package was
        // missing, since the list itself may be new.
        Unload();
        const auto replace = [this] { Folder().Replace(onlineInfoData); };
        isError = !Guard(replace, [] { return std::string("the new packages"); });
        // Read again even when the replacement failed, so that it describes what the folder holds
        // now.
        LocalInfoData = Folder().Open();
    }
    CompleteCallback();
}

int UAssetBundleManager::GetProgress() const {
    if (loadTotal < 1 || loadCurr < 1) return 0;
    // Each package counts 100: with four packages, two done and half of the third come, (200 + 50)
    // / 4 gives 62.
    return std::min((loadCurr + static_cast<int>(share * 100)) / loadTotal, 100);
}

void UAssetBundleManager::OnFrame() {
    // Silent once the run is over; the end is told by the complete callback, not by a last
    // progress of 100.
    if (!isComplete && mProgressCallback) mProgressCallback(GetProgress(), loadLabel);
}

// Where the asset lies once the packages that it needs are loaded; "" when they can't be.
std::string UAssetBundleManager::LoadBundles(const std::string& path) {
    if (config.pathType == ABPath::编辑) return editorLoad ? editorLoad->Find(path) : "";
    List<std::string> folders = Split(path, '/');
    const std::string file = folders.Last(), asset = LowerCase(file.substr(0, file.rfind('.')));
    // Walks from the file upwards to the nearest folder that starts with "$":
    // "ui/$common/icons/Button.png" passes "Button.png" and "icons", and then gives
    // "$common/button" if the entry bears that name. Folders between the package and the file are
    // dropped, so file names must be unique within a package. The file's own name counts as one of
    // the tries.
    for (int tried = 0; tried < mostFoldersTried && !folders.IsEmpty(); ++tried) {
        const std::string name = folders.Last();
        folders.pop_back();
        Log::Info("GetAssetSelf Loop:" + name);
        if (!name.starts_with('$')) continue;
        const ABInfoVO* const entry = LocalInfoData.TryGetValue(name);
        if (!entry) return "";
        for (const int id : LocalInfoData.WithDependencies(*entry))
            if (!LoadBundle(LocalInfoData.infoList[id])) return "";
        return entry->name + "/" + asset;
    }
    return "";
}

// A package is a JSON object: the texts of its files by name.
bool UAssetBundleManager::LoadBundle(const ABInfoVO& entry) {
    if (unpacked.Contains(entry.name)) return true;
    const std::optional<std::string> content = Folder().Content(entry);
    const auto files = JsonExtension::Parse(content.value_or(""));
    // The name is not noted as unpacked, so the next request tries again.
    if (files.is_null()) return false;
    std::map<std::string, std::string> texts;
    for (const auto& [name, text] : files.items())
        texts[LowerCase(name)] = JsonExtension::TextOf(text);
    AddedFolders::Add(entry.name, std::move(texts));
    unpacked.Add(entry.name);
    return true;
}

void UAssetBundleManager::Unload() {
    for (const std::string& name : mInstance->unpacked) AddedFolders::Remove(name);
    mInstance->unpacked.Clear();
}

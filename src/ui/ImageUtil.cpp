/*
 * Collects the names of all pictures that the atlases list and answers questions about them. The
 * lookups call LoadAll first, which does its work only until names have been found. LoadAllAync
 * does the same work one file a frame, and both fill the same lists.
 */
#include "ui/ImageUtil.h"

#include "engine/Clock.h"
#include "engine/Resources.h"
#include "engine/screens/Image.h"

BIND(AtlasMap, Component) {
    FIELDS(mAtalsName, spriteList);
}

namespace {
constexpr const char* folder = "UI/Atals";
List<Ref<AtlasMap>> atlases;
List<std::string> names;  // of all, each once, in the order in which they came
bool hasLoaded = false;   // all of them

std::vector<std::string> FilesToLoad() {
    if (hasLoaded) return {};
    // A load may begin while another is halfway, and would list its atlases twice. The names can
    // stay, since Add takes each only once.
    atlases.Clear();
    const std::vector<std::string> files = Resources::Below(folder);
    if (files.empty()) Log::Error("没有找到图片资源");
    return files;
}
void Finish(double start) {
    // Without a single name this stays false, and the next lookup tries again.
    hasLoaded = !names.IsEmpty();
    Log::Info("加载图片资源，使用了 " + std::to_string(Clock::RealTime() - start) + "s");
}
}  // namespace

void ImageUtil::Add(const std::string& file) {
    // Templates go by their path without the ending: "UI/Atals/a.xml" becomes "UI/Atals/a".
    const std::string path = file.substr(0, file.rfind('.'));
    const Ref<Object> atlas = Resources::Template(path);
    if (!atlas || !atlas->Get<AtlasMap>()) return;
    atlases.Add(atlas->Get<AtlasMap>());
    for (const std::string& name : atlases.back()->spriteList)
        if (!name.empty() && !names.Contains(name)) names.Add(name);
}

void ImageUtil::LoadAll() {
    const double start = Clock::RealTime();
    const std::vector<std::string> files = FilesToLoad();
    for (const std::string& file : files) Add(file);
    if (!files.empty()) Finish(start);
}

Sequence ImageUtil::LoadAllAync() {
    const double start = Clock::RealTime();
    const std::vector<std::string> files = FilesToLoad();
    for (const std::string& file : files) {
        co_await NextFrame();
        // A lookup during the wait has loaded everything through LoadAll; going on would add the
        // remaining atlases a second time.
        if (hasLoaded) co_return;  // somebody could not wait
        Add(file);
    }
    co_await NextFrame();
    if (!files.empty()) Finish(start);
}

std::string ImageUtil::GetSprite(const std::string& imageName) {
    LoadAll();
    return names.Contains(imageName) ? imageName : "";
}

const List<std::string>* ImageUtil::GetSpritesAt(const std::string& folderName) {
    LoadAll();
    for (const Ref<AtlasMap>& atlas : atlases)
        if (atlas->mAtalsName == folderName) return &atlas->spriteList;
    return nullptr;
}

List<std::string> ImageUtil::GetSpriteWithPrefix(const std::string& prefix) {
    LoadAll();
    List<std::string> found;
    for (const std::string& name : names)
        if (name.starts_with(prefix)) found.Add(name);
    return found;
}

void ImageUtil::SetSprite(const Ref<Image>& image, const std::string& spriteName) {
    if (HasImage(spriteName))
        image->picture = spriteName;
    else
        Log::Error("没有找到:" + spriteName + "的图片资源,尝试更新图片资源或者检查是否资源丢失");
}

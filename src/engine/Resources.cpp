/*
 * Finds the data folder, turns its files into templates, resources, records and plain text, and
 * keeps the first two for later calls. Template and Load look in their map first, read on a miss
 * and store the outcome, even a null, so a missing file is looked for once. Text and Has prefer
 * the files that AddedFolders holds in memory to those on disk. Remove and SetFolder both take
 * entries out of the maps, but the one lets the old objects live on and the other destroys them.
 */
#include "engine/Resources.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <sstream>

#include "engine/AddedFolders.h"
#include "engine/Bind.h"
#include "engine/DataFile.h"
#include "engine/DataPlace.h"
#include "engine/Graveyard.h"

namespace fs = std::filesystem;

BIND(Resource, Thing) {}

namespace {
std::string chosenFolder;

// Where the game is started from, or above the program itself. Many folders have a "data", and
// only the game's has scenes.
std::string FindFolder() {
    std::error_code ignored;
    std::vector<fs::path> starts{fs::current_path(ignored)};
    const fs::path program = fs::read_symlink("/proc/self/exe", ignored);
    // For a program at /opt/game/bin/app this adds /opt/game/bin, /opt/game and /opt, to be tried
    // in that order after the working folder. The root has no relative path and so ends the loop,
    // as does the empty path of a failed read_symlink.
    for (fs::path each = program.parent_path(); each.has_relative_path(); each = each.parent_path())
        starts.push_back(each);
    for (const fs::path& start : starts)
        if (fs::is_directory(start / "data/Scenes", ignored)) return (start / "data").string();
    return "data";
}

std::map<std::string, Object*>& Templates() {
    static auto& templates = *new std::map<std::string, Object*>;
    return templates;
}

// What other systems and editors leave beside the data is none of it.
bool IsLeftBehind(const std::string& file) {
    return file.starts_with('.') || file.ends_with('~');
}

using ResourceKey = std::pair<std::string, const ClassInfo*>;
// The class is part of the key, so one path asked for as two classes gives two resources.
std::map<ResourceKey, Resource*>& Loaded() {
    static auto& loaded = *new std::map<ResourceKey, Resource*>;
    return loaded;
}

std::map<std::string, std::map<std::string, std::string>> addedFolders;

// Null when it does not come from an added folder.
const std::string* FindAdded(const std::string& path) {
    // For "Extra/Maps/one.json" the folder is "Extra" and the file "Maps/one.json"; a path without
    // a slash never matches.
    const size_t end = std::min(path.find('/'), path.size());
    const auto folder = addedFolders.find(path.substr(0, end));
    if (folder == addedFolders.end() || end == path.size()) return nullptr;
    const auto file = folder->second.find(path.substr(end + 1));
    return file == folder->second.end() ? nullptr : &file->second;
}

// Lives while a file is read: one that names itself would never end.
class Reading {
  public:
    explicit Reading(const std::string& path) : path(path) {
        // When this throws, no Reading was made, so no destructor runs and the outer reader's
        // entry stays.
        if (!UnderWay().insert(path).second) throw Error(path + " contains itself");
    }
    ~Reading() { UnderWay().erase(path); }
    Reading(const Reading&) = delete;
    Reading& operator=(const Reading&) = delete;

  private:
    static std::set<std::string>& UnderWay() {
        static std::set<std::string> paths;
        return paths;
    }
    const std::string path;
};

// Its readers go on with defaults, and would not say what is wrong.
void ReportFaultOfJson(const std::string& path, const std::string& text) {
    if (nlohmann::json::accept(text)) return;
    try {
        const auto whole = nlohmann::json::parse(text);
    } catch (const nlohmann::json::parse_error& error) {
        const auto fault =
            text.begin() + static_cast<std::ptrdiff_t>(std::min(error.byte, text.size()));
        const std::string what = error.what();
        Log::Error("data/" + path + ":" +
                   std::to_string(1 + std::count(text.begin(), fault, '\n')) +
                   what.substr(std::min(what.find(": "), what.size())));
    }
}

Object* LoadTemplate(const std::string& path) {
    const Reading reading(path);
    DataFile file(path + ".xml");
    const std::vector<Object*> objects =
        file.IsReadable() ? file.Objects() : std::vector<Object*>{};
    return objects.size() == 1 ? objects[0] : nullptr;
}
}  // namespace

const std::string& DataPlace() {
    if (chosenFolder.empty()) chosenFolder = FindFolder();
    return chosenFolder;
}

Ref<Object> Resources::Template(const std::string& path) {
    const auto known = Templates().find(path);
    if (known != Templates().end()) return known->second;
    Object* const loaded = LoadTemplate(path);
    // "Enemies/Bat" gives "Bat". Without a slash rfind gives npos, and adding one wraps to 0,
    // which takes the whole path.
    if (loaded && loaded->name.empty()) loaded->name = path.substr(path.rfind('/') + 1);
    return Templates()[path] = loaded;
}

Ref<Resource> Resources::Load(const std::string& path, const ClassInfo& info) {
    const ResourceKey key{path, &info};
    const auto known = Loaded().find(key);
    if (known != Loaded().end()) return known->second;
    const Reading reading(path);
    Resource* resource = nullptr;
    DataFile file(path + ".xml");
    if (file.IsReadable()) {
        resource = static_cast<Resource*>(info.make());
        resource->path = path;
        file.ReadInto(resource, info);
        // OnLoaded can rely on the fields and the path. Its Error ends at Guard, so the resource
        // is kept and returned all the same.
        Guard([&] { resource->OnLoaded(); }, [&] { return "data/" + path + ".xml"; });
    }
    return Loaded()[key] = resource;
}

Ref<Resource> Resources::Make(const std::string& place, const ClassInfo& info,
                              const std::function<void(Resource&)>& fill) {
    // A reference into a std::map outlives later insertions, so fill may itself call Make or Load.
    // The entry is set before fill runs, so a call for the same place from within gets this one,
    // not yet complete.
    Resource*& made = Loaded()[{place, &info}];
    if (made) return made;
    made = static_cast<Resource*>(info.make());
    made->path = place;
    fill(*made);
    return made;
}

bool Resources::Read(const std::string& path, void* record, const ClassInfo& info) {
    DataFile file(path + ".xml");
    if (!file.IsReadable()) return false;
    file.ReadInto(record, info);
    return file.IsFaultless();
}

std::string Resources::Text(const std::string& path) {
    if (const std::string* const added = FindAdded(path)) return *added;
    std::ifstream file(fs::path(DataPlace()) / path, std::ios::binary);
    if (!file) {
        Log::Error("data/" + path + (Has(path) ? " can't be read" : " is missing"));
        return "";
    }
    std::ostringstream text;
    text << file.rdbuf();
    if (path.ends_with(".json")) ReportFaultOfJson(path, text.str());
    return text.str();
}

// Paths count from the data folder, not from the one asked for: Below("Scenes") gives
// "Scenes/one.xml", which Text accepts as it is.
std::vector<std::string> Resources::Below(const std::string& folder) {
    std::vector<std::string> files;
    const fs::path start = fs::path(DataPlace()) / folder;
    if (!fs::is_directory(start)) return files;
    for (const fs::directory_entry& entry :
         fs::recursive_directory_iterator(start, fs::directory_options::skip_permission_denied))
        if (entry.is_regular_file() && !IsLeftBehind(entry.path().filename()))
            files.push_back(fs::relative(entry.path(), DataPlace()).generic_string());
    // Directories are walked in no set order.
    std::sort(files.begin(), files.end());
    return files;
}

bool Resources::Has(const std::string& path) {
    if (FindAdded(path)) return true;
    std::error_code ignored;
    return fs::is_regular_file(fs::path(DataPlace()) / path, ignored);
}

void AddedFolders::Add(const std::string& folder, std::map<std::string, std::string> files) {
    // What was made of a former folder of this name must leave the maps too, or Load would still
    // give it out.
    Remove(folder);
    addedFolders[folder] = std::move(files);
}

void AddedFolders::Remove(const std::string& folder) {
    addedFolders.erase(folder);
    // The slash keeps "Extras/one" in place when "Extra" goes.
    const std::string start = folder + "/";
    DataFile::ForgetFaults(start);
    // Whatever was made of them goes on using them.
    static std::vector<Thing*>& stillUsed = *new std::vector<Thing*>;
    std::erase_if(Templates(), [&](const auto& each) {
        const bool isGone = each.first.starts_with(start);
        if (isGone) stillUsed.push_back(each.second);
        return isGone;
    });
    std::erase_if(Loaded(), [&](const auto& each) {
        const bool isGone = each.first.first.starts_with(start);
        if (isGone) stillUsed.push_back(each.second);
        return isGone;
    });
}

void Resources::SetFolder(const std::string& folder) {
    chosenFolder = folder;
    // What was read elsewhere may mean something else here.
    for (const auto& [path, object] : Templates())
        if (object) object->DestroyNow();
    // Deleting ends in ~Thing, which makes Refs kept elsewhere read as none. The nulls of missing
    // files do no harm here.
    for (const auto& [key, resource] : Loaded()) delete resource;
    // Until the maps are empty they hold pointers to what is gone, so nothing may be loaded in
    // between.
    Templates().clear();
    Loaded().clear();
    DataFile::ForgetFaults("");
    Graveyard::Clear();  // called between frames, and none may follow
}

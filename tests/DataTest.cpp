// The files under data/ themselves: all of them are sound, and a damaged one does no harm.
#include <fstream>
#include <nlohmann/json.hpp>
#include <pugixml.hpp>
#include <random>

#include "core/ReadXml.h"
#include "engine/DataFile.h"
#include "engine/DataFolder.h"
#include "engine/TestWorld.h"
#include "platform/TarvikManager.h"
#include "ui/UIPathMgr.h"
#include "world/DoRecord.h"

namespace {
// Loads a file as the game does, by what its outermost element says.
void Load(const std::string& path) {
    // For people, and plain texts.
    if (path.ends_with(".md") || path.ends_with(".txt") || path.ends_with(".chg")) return;
    // The name is the path without its ending, as in Core/Props for Core/Props.xml.
    const std::string text = Resources::Text(path), name = path.substr(0, path.rfind('.'));
    // Only the syntax is checked here; nothing is built from the JSON.
    if (path.ends_with(".json")) {
        EXPECT_TRUE(nlohmann::json::accept(text)) << path;
        return;
    }
    pugi::xml_document document;
    document.load_string(text.c_str());
    // The order of the cases matters: the AllDatas folder goes before the element's name, and only
    // what is neither a resource, the props nor a scene is loaded as a template.
    const std::string kind = document.document_element().name();
    const ClassInfo* const info = ClassInfo::Find(kind);
    if (path.starts_with("AllDatas/")) {
        const Ref<Object> tables = Object::Make("Tables");  // they read them all
        tables->Add<ReadXml>();
        tables->Add<UIPathMgr>();
        TarvikManager::GetInstance().ReadXml();
    } else if (info && info->IsA(ClassInfo::Of<Resource>())) {
        Resources::Load(name, *info);
    } else if (path == "Core/Props.xml") {
        DoRecordConfig::getInstance();
    } else if (path.starts_with("Scenes/")) {
        DataFile file(path);
        // An unreadable scene ends here, before its objects are asked for.
        if (!file.IsReadable()) return;
        for (Object* const object : file.Objects()) object->DestroyNow();
    } else {
        Resources::Template(name);
    }
}
}  // namespace

TEST(GameData, EveryFileIsSound) {
    const TestWorld world;
    // Load returns no result; problems gather in world.errors, and each of them becomes a failure
    // of its own below.
    for (const std::string& path : Resources::Below("")) Load(path);
    for (const std::string& error : world.errors) ADD_FAILURE() << error;
}

// The pool tells apart by name what it lends, wherever its file lies.
TEST(GameData, NoTwoTemplatesOfFightsShareAName) {
    const TestWorld world;
    std::map<std::string, std::string> paths;
    for (const std::string& file : Resources::Below("")) {
        if (!file.ends_with(".xml")) continue;
        pugi::xml_document document;
        document.load_string(Resources::Text(file).c_str());
        // Those two only lend their parts.
        for (const pugi::xpath_node& found :
             document.select_nodes("//text() | //@*[name()!='template' and name()!='figure']")) {
            // A match is either an attribute or a text node, and its value is taken as a possible
            // path.
            const std::string path =
                found.attribute() ? found.attribute().value() : found.node().value();
            const bool isOfFights = path.starts_with("Shots/") || path.starts_with("Effects/") ||
                                    path.starts_with("Enemy/") || path.starts_with("Bosses/");
            if (!isOfFights || !Resources::Has(path + ".xml")) continue;
            // emplace keeps the first path stored under a name and returns it. If Shots/A and
            // Enemy/B both had the name Bolt, the second would get Shots/A back and fail, while
            // the same path met twice passes.
            EXPECT_EQ(paths.emplace(Resources::Template(path)->name, path).first->second, path);
        }
    }
}

TEST(GameData, DamagedFilesAreNamedAndDoNoHarm) {
    // The sound texts are read before the folder is switched, as each round starts from them.
    const std::vector<std::string> paths = Resources::Below("");
    std::map<std::string, std::string> files;
    for (const std::string& path : paths)
        if (path.ends_with(".xml")) files[path] = Resources::Text(path);
    DataFolder folder;
    for (const auto& [path, text] : files) folder.Write(path, text);
    TestWorld world;
    // A fixed seed gives the same files and places in each run, so a failing round can be
    // repeated.
    std::mt19937 chance(1);
    for (int round = 0; round < 400; ++round) {
        const auto& [path, text] = *std::next(files.begin(), chance() % files.size());
        std::string damaged = text;
        // Needs a file that isn't empty, since the remainder by a size of 0 is undefined.
        const size_t place = chance() % damaged.size();
        // Odd rounds cut the text off at place. Even rounds overwrite up to five characters at
        // offsets 0, 7, 28, 63 and 112 from it, wrapping round at the end.
        const bool isCutOff = round % 2;
        if (isCutOff)
            damaged.resize(place);
        else
            for (size_t i = 0; i < 5; ++i)
                damaged[(place + i * i * 7) % damaged.size()] = "<>/=\"' 0-9.\0\xff"[chance() % 14];
        folder.Write(path, damaged);
        Resources::SetFolder(folder.Path(""));
        world.errors.clear();
        Load(path);
        world.Frames();
        // True if the cut lost more than blanks and the last '>'. In "<a></a>" that bracket is at
        // 6: a cut at 5 counts, one at 6 doesn't.
        const bool isEndMissing =
            isCutOff && text.find_first_not_of(" \n", place) < text.rfind('>');
        if (isEndMissing) {
            // An error is demanded only after such a cut, because an overwritten file may still be
            // valid. The first error must name the file.
            ASSERT_FALSE(world.errors.empty()) << path << " ends at " << place;
            const std::string name = path.substr(0, path.rfind('.'));
            EXPECT_NE(world.errors[0].find(name), std::string::npos) << world.errors[0];
        }
        // Put back, so that just one file is damaged in any round.
        folder.Write(path, text);
    }
}

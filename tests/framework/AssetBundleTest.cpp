// Downloaded packages: whatever a server sends, or stops sending, there is a whole set to play
// with.
#include <filesystem>
#include <fstream>

#include "core/GameWorld.h"
#include "engine/DataFolder.h"
#include "engine/Files.h"
#include "engine/WebServer.h"
#include "framework/LZMA.h"
#include "framework/UAssetBundleManager.h"
#include "platform/Consent.h"
#include "platform/NativeSide.h"

namespace {
using Pages = std::map<std::string, std::string>;

// The cast matters where char is signed: byte 0xFF has to add 255, not -1.
uint64_t SumOf(const std::string& bytes) {
    uint64_t sum = 0;
    for (const char each : bytes) sum += static_cast<unsigned char>(each);
    return sum;
}
// Flips every bit, so a second call gives the text back.
std::string TurnedOver(std::string bytes) {
    for (char& each : bytes) each = static_cast<char>(~each);
    return bytes;
}
// The turned content, then the sum of the turned bytes in eight bytes, lowest first. "x" is 0x78
// and turns into 0x87, so its frame is 0x87, 0x87 and seven zeros.
std::string Frame(const std::string& content) {
    std::string framed = TurnedOver(content);
    const uint64_t sum = SumOf(framed);
    for (int i = 0; i < 8; ++i) framed += static_cast<char>(sum >> 8 * i);
    return framed;
}

constexpr const char* names[] = {"$a", "$b", "$c_pictures_of_all_the_menus"};

// A JSON object of file names and their contents, turned over. The object's name carries the word
// by which Read later tells one set from another.
std::string Package(const std::string& word) {
    return TurnedOver(R"({"Word.xml": "<object name=\")" + word + R"(\"/>"})");
}
// The version, then a row for each package with the sum of its bytes before packing. It is framed
// twice, inside and outside the compression, so a damaged list can be noticed at either step. The
// rows in more come ahead of the usual ones.
std::string ListFile(int version, const std::string& word, const std::string& more = "") {
    std::string list = std::to_string(version) + "\n" + more;
    for (const std::string name : names)
        list += "1," + std::to_string(SumOf(Package(name + word))) + "," + name + ",0;1;2\n";
    return Frame(LZMA::Compress(Frame(list)));
}
// All that a server holds for one version: the version alone, the list, and a page for each
// package. Packages have only the outer frame, since the list already holds the sum of what is
// inside.
Pages Set(int version, const std::string& word) {
    Pages pages{{"/0/1_time", Frame(std::to_string(version))},
                {"/0/1_info", ListFile(version, word)}};
    for (const std::string name : names)
        pages["/0/1_" + name] = Frame(LZMA::Compress(Package(name + word)));
    return pages;
}

class Downloads {
  public:
    Downloads() { Start(); }
    // Closes the game and opens it again.
    void Start() {
        // The old manager must go first, so that the new one knows only what lies on the disk.
        if (UAssetBundleManager::mInstance) UAssetBundleManager::mInstance->object.DestroyNow();
        Settings::SetText("serverAddress", server.Url());
        Consent::Set(true);
        world.Add<UAssetBundleManager>("Packages");
    }
    // Runs one update to its end and tells whether it was good. The bound of 5000 frames turns an
    // update that never answers into a failure instead of a hanging test.
    bool Update() {
        std::optional<bool> result;
        UAssetBundleManager::SetCompleteCallback([&](bool isGood) { result = isGood; });
        UAssetBundleManager::DownAsset(true);
        for (int frame = 0; frame < 5000 && !result; ++frame) world.Frames();
        EXPECT_TRUE(result) << "it must end";
        return result.value_or(false);
    }
    // What the packages hold, now and after a new start.
    std::string Words() {
        // Read once from the running manager and once from a new one, so a set that is only in
        // memory or only half on the disk is noticed.
        const std::string words = Read();
        Start();
        EXPECT_EQ(Read(), words);
        return words;
    }

    GameWorld world;
    WebServer server;

  private:
    // Two letters and the last one of each name: "$c_pictures_of_all_the_menus1" becomes "$c1". A
    // package that gives nothing becomes "-", so "---" means no set at all.
    static std::string Read() {
        std::string words;
        for (const std::string name : names) {
            const Ref<Object> asset =
                UAssetBundleManager::GetAsset<Object>("ui/" + name + "/icons/word.png");
            words += asset ? asset->name.substr(0, 2) + asset->name.back() : "-";
        }
        return words;
    }
};

// In an LZMA head one byte of settings and four of dictionary size come first, then eight bytes of
// unpacked length, lowest first. Only these are replaced, and the frame is made afterwards, so its
// sum fits and the false length is all that is wrong.
std::string WithLength(const std::string& content, uint64_t length) {
    std::string packed = LZMA::Compress(content);
    for (size_t i = 0; i < 8; ++i) packed[5 + i] = static_cast<char>(length >> 8 * i);
    return Frame(packed);
}
}  // namespace

TEST(AssetBundle, UpdatesFromNothingAndFromAnOlderSet) {
    Downloads player;
    EXPECT_EQ(player.Words(), "---");
    EXPECT_FALSE(player.Update());
    player.server.pages = Set(1, "1");
    EXPECT_TRUE(player.Update());
    EXPECT_EQ(player.Words(), "$a1$b1$c1");
    // With the same version on the server one request is enough; neither the list nor a package is
    // fetched again.
    const size_t asked = player.server.Asked().size();
    EXPECT_TRUE(player.Update());
    EXPECT_EQ(player.server.Asked().size(), asked + 1) << "nothing is new";
    player.server.pages = Set(2, "2");
    for (const bool isWanted : {false, true}) {
        // The callback stands for the player's answer to the question about the network. A no ends
        // the update as failed and leaves the old set in use.
        UAssetBundleManager::SetNetworkTipCallback(
            [=] { UAssetBundleManager::DownAsset(isWanted); });
        EXPECT_EQ(player.Update(), isWanted);
        EXPECT_EQ(player.Words(), isWanted ? "$a2$b2$c2" : "$a1$b1$c1");
    }

    // One bad file makes the whole set unusable, and the next update repairs it although the
    // server's version is the same.
    std::ofstream(Settings::Folder() + "/1_$b") << "damaged on disk";
    player.Start();
    EXPECT_EQ(player.Words(), "---") << "all of them need it";
    EXPECT_TRUE(player.Update());
    EXPECT_EQ(player.Words(), "$a2$b2$c2");
    Settings::SetText("serverAddress", "");
    EXPECT_FALSE(player.Update());
}

TEST(AssetBundle, ComesFromTheDiskWhileItIsBeingMade) {
    Downloads player;
    const std::filesystem::path start = std::filesystem::current_path(),
                                project = Settings::Folder() + "/project";
    // Cuts "/0/" off the page, so "/0/1_time" becomes the file 1_time in the project's folder.
    for (const auto& [page, content] : Set(1, "1"))
        Files::Write((project / "Bundle/Release/1" / page.substr(3)).string(), content);
    NativeSide::isEditor = true;
    UAssetBundleManager::mInstance->config.pathType = ABPath::测试;
    // The packages are looked for below the current folder. That folder and isEditor belong to the
    // whole process, so both are put back before the set is read again.
    std::filesystem::current_path(project);
    EXPECT_TRUE(player.Update());
    std::filesystem::current_path(start);
    NativeSide::isEditor = false;
    EXPECT_EQ(player.Words(), "$a1$b1$c1");
    EXPECT_TRUE(player.server.Asked().empty());
}

TEST(AssetBundle, StandsInDataBeforeThereArePackages) {
    DataFolder data;
    data.Write("ui/$common/Button.xml", "<object/>");
    const TestWorld world;
    NativeSide::isEditor = true;
    // The second round finds the config in place already and must come to the same result as the
    // first.
    for (const bool isFirst : {true, false}) {
        const Ref<Object> holder = Object::Make("Packages");
        holder->Add<ABEditorLoad>();
        EXPECT_EQ(holder->Add<UAssetBundleManager>()->config.pathType, ABPath::编辑);
        EXPECT_EQ(Resources::Has("AssetBundle/config.txt"), true) << isFirst;
        holder->DestroyNow();
    }
    NativeSide::isEditor = false;
    const Ref<Object> holder = Object::Make("Packages");
    holder->Add<ABEditorLoad>();
    holder->Add<UAssetBundleManager>();
    // Asked for as a picture, found as the .xml of the same name; a name without such a file gives
    // nothing.
    EXPECT_TRUE(UAssetBundleManager::GetAsset<Object>("ui/$common/Button.png"));
    EXPECT_FALSE(UAssetBundleManager::GetAsset<Object>("ui/$common/Window.png"));
}

TEST(AssetBundle, KeepsTheGoodSetUntilTheNextIsWhole) {
    // Makes a change to one page into a change to all pages. It keeps copies, because page and how
    // are gone when the case is run.
    const auto change = [](const std::string& page, const std::function<void(std::string&)>& how) {
        return [=](Pages& pages) { how(pages[page]); };
    };
    // One flipped bit in the middle, so the length stays right and only a sum can notice it.
    const auto damage = [](std::string& page) { page[page.size() / 2] ^= 4; };
    const auto shorten = [](std::string& page) { page.resize(page.size() / 2); };
    const auto put = [](const std::string& content) {
        return [=](std::string& page) { page = content; };
    };
    const std::string package = Package("$b2");
    const Pages old = Set(1, "1"), next = Set(2, "2");
    // Packages are fetched from the last row to the first, so without "$c" an update breaks off at
    // once, and without "$a" only at the end. The line ends are 5 MiB that pack very small. "$A"
    // differs from "$a" only in its case and counts as the same name.
    const std::vector<std::pair<std::string, std::function<void(Pages&)>>> cases{
        {"no list", [](Pages& pages) { pages.erase("/0/1_info"); }},
        {"damaged list", change("/0/1_info", damage)},
        {"cut list", change("/0/1_info", shorten)},
        {"list without its inner sum", change("/0/1_info", put(Frame(LZMA::Compress("2\nabc"))))},
        {"list of line ends alone",
         change("/0/1_info", put(Frame(LZMA::Compress(Frame("2" + std::string(5 << 20, '\n'))))))},
        {"two of one name", change("/0/1_info", put(ListFile(2, "2", "1,555,$A,\n")))},
        {"broken off at the first",
         [](Pages& pages) { pages.erase(pages.lower_bound("/0/1_$c")); }},
        {"broken off at the second", [](Pages& pages) { pages.erase("/0/1_$b"); }},
        {"broken off at the last", [](Pages& pages) { pages.erase("/0/1_$a"); }},
        {"damaged package", change("/0/1_$b", damage)},
        {"another package", change("/0/1_$b", put(Frame(LZMA::Compress(Package("$b3")))))},
        {"endless length", change("/0/1_$b", put(WithLength(package, uint64_t{1} << 40)))},
        {"short length", change("/0/1_$b", put(WithLength(package, 3)))},
    };
    for (const auto& [name, spoil] : cases) {
        SCOPED_TRACE(name);
        Downloads player;
        player.server.pages = old;
        ASSERT_TRUE(player.Update());
        player.server.pages = next;
        // Spoils the server's own copy, so next stays whole for the second update.
        spoil(player.server.pages);
        EXPECT_FALSE(player.Update());
        EXPECT_EQ(player.Words(), "$a1$b1$c1");

        const size_t asked = player.server.Asked().size();
        // Where the list was good and "$c" came through, the second update must keep that package
        // and not ask for it again.
        const bool hadFirst = name != "broken off at the first" && name.find("list") == name.npos &&
                              name != "two of one name";
        player.server.pages = next;
        EXPECT_TRUE(player.Update());
        EXPECT_EQ(player.Words(), "$a2$b2$c2");
        for (size_t i = asked; hadFirst && i < player.server.Asked().size(); ++i)
            EXPECT_EQ(player.server.Asked()[i].find("$c"), std::string::npos) << "taken up again";
    }
}

TEST(AssetBundle, EndsWhenThePlaceOfAPackageIsTaken) {
    Downloads player;
    const std::string inTheWay = Settings::Folder() + "/1_$a";
    // A folder with something in it can't be replaced by a file, so saving this package has to
    // fail, and the update must end all the same.
    std::filesystem::create_directories(inTheWay + "/folder");
    player.server.pages = Set(1, "1");
    EXPECT_FALSE(player.Update());
    player.Start();
    std::filesystem::remove_all(inTheWay);
    EXPECT_TRUE(player.Update());
    EXPECT_EQ(player.Words(), "$a1$b1$c1");
}

TEST(AssetBundle, NamesStayInTheirFolder) {
    Downloads player;
    player.server.pages = Set(1, "1");
    const std::string evil = Package("evil"), sum = std::to_string(SumOf(evil));
    std::string lines;
    // The sums are right and the pages exist, so nothing but the name can be the reason to leave
    // these rows out.
    for (const std::string name : {"$/../../evil", "../evil", "$..evil", "info", "$\\evil"}) {
        lines += "1," + sum + "," + name + ",\n";
        player.server.pages["/0/1_" + name] = Frame(LZMA::Compress(evil));
    }
    // Must follow the loop, because the row named "info" has just overwritten this page.
    player.server.pages["/0/1_info"] = ListFile(1, "1", lines);
    EXPECT_TRUE(player.Update());
    EXPECT_EQ(player.Words(), "$a1$b1$c1");
    for (const std::string& asked : player.server.Asked())
        EXPECT_EQ(asked.find("evil"), std::string::npos) << asked;
}

TEST(AssetBundle, UnpacksNoMoreThanAllowed) {
    // As other packers write it: head, length, and no mark at the end.
    EXPECT_EQ(LZMA::Compress("abc").substr(0, 13), std::string("]\0\0\x80\0\3\0\0\0\0\0\0\0", 13));
    EXPECT_EQ(LZMA::Compress("abc").size(), 13u + 8);
    const std::string packed = LZMA::Compress(std::string(1 << 20, 'x'));
    EXPECT_EQ(LZMA::Decompress(packed, 1 << 20), std::string(1 << 20, 'x'));
    // One byte over the limit gives nothing at all, not a shortened text.
    EXPECT_FALSE(LZMA::Decompress(packed, (1 << 20) - 1));
    // Nothing, a part of the head, all but its last byte, the head alone, and half of the data.
    for (const size_t size : {size_t{0}, size_t{4}, size_t{12}, size_t{13}, packed.size() / 2})
        EXPECT_FALSE(LZMA::Decompress(packed.substr(0, size), 1 << 20)) << size;
    // Takes nine bytes from index 1, which leaves out both x. The result is the usual check value
    // of CRC-32 for "123456789".
    EXPECT_EQ(LZMA::GetCRC("x123456789x", 1, 9), 0xCBF43926u);
    // The sum of no content is 0 and would fit, but a frame without content is refused.
    EXPECT_FALSE(BundleFolder::VerifyBytes(std::string(8, '\0')));
    EXPECT_EQ(BundleFolder::VerifyBytes(Frame("x")), "x");
}

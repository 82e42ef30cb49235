/*
 * Tests the settings store on real files in a temporary folder: values that come back, grouped
 * writes, damaged files and a process killed while saving. Reopen sets the folder again, so that
 * what is read afterwards comes from the disk and not from memory. SaveAllAs gives several keys
 * the same number, so a mixture of two saves would show as values that disagree. The last two
 * tests fork children, which share the folder with the parent.
 */
#include "engine/Settings.h"

#include <signal.h>
#include <sys/wait.h>

#include <filesystem>
#include <fstream>
#include <random>
#include <sstream>
#include <thread>

#include "engine/Files.h"
#include "engine/TestWorld.h"

namespace fs = std::filesystem;

namespace {
class SettingsFile : public testing::Test {
  public:
    SettingsFile()
        : folder(fs::temp_directory_path() / ("convoy-store-" + std::to_string(getpid()))) {
        // The process id in the name keeps test programs that run side by side apart. An id can
        // come round again, so leftovers are removed first.
        fs::remove_all(folder);
        Reopen();
    }
    ~SettingsFile() override { fs::remove_all(folder); }

    // As after the program was closed.
    void Reopen() const { Settings::SetFolder(folder); }
    fs::path File() const { return folder / "settings.txt"; }
    // Reads bytes as they are, so that files can be compared exactly. A missing file gives an
    // empty text.
    static std::string Read(const fs::path& file) {
        std::ostringstream text;
        text << std::ifstream(file, std::ios::binary).rdbuf();
        return text.str();
    }

    fs::path folder;
    // Members are made before the constructor's body runs, so an error logged by the first Reopen
    // is already caught here.
    TestWorld world;
};

void SaveAllAs(int number) {
    for (const char* const key : {"gold", "diamonds", "stamina"}) Settings::SetInt(key, number);
    // The length of the name follows the number, 12 letters for 12 and none for 50, so the size of
    // the file changes from save to save.
    Settings::SetText("name", std::string(static_cast<size_t>(number % 50), 'x'));
    Settings::Save();
}
}  // namespace

TEST_F(SettingsFile, EveryValueComesBack) {
    const std::string text = "铁甲\n\"tank\" \\n \t";
    // The same text serves as key and as value, so line breaks, quotes, backslashes, tabs and
    // letters beyond ASCII must survive in both places.
    Settings::SetText(text, text);
    Settings::SetText("empty", "");
    Settings::SetInt("least", std::numeric_limits<int>::min());
    // 1e-40f is smaller than any normal float, so it comes back only if such tiny values are
    // neither rounded to zero nor refused. The comparison below is exact.
    const std::vector<float> fractions{0.1f, 3, -1e30f, 1e-40f,
                                       std::numeric_limits<float>::infinity()};
    for (size_t i = 0; i < fractions.size(); ++i)
        Settings::SetFloat("fraction " + std::to_string(i), fractions[i]);
    Settings::SetInt("gone", 1);
    Settings::Remove("gone");
    Settings::Save();
    Settings::SetInt("least", 5);  // never saved
    Reopen();
    EXPECT_EQ(Settings::GetText(text), text);
    // A saved empty text counts as present, so the default is not used.
    EXPECT_EQ(Settings::GetText("empty", "missing"), "");
    EXPECT_EQ(Settings::GetInt("least"), std::numeric_limits<int>::min());
    for (size_t i = 0; i < fractions.size(); ++i)
        EXPECT_EQ(Settings::GetFloat("fraction " + std::to_string(i)), fractions[i]);
    EXPECT_FALSE(Settings::Has("gone"));
    EXPECT_EQ(Settings::GetInt("empty", 7), 7) << "a text is no number";
}

TEST_F(SettingsFile, GroupIsWrittenOnceAtItsEnd) {
    SaveAllAs(1);
    const std::string before = Read(File());
    {
        const Settings::Group outer;
        {
            const Settings::Group inner;
            SaveAllAs(2);
        }
        SaveAllAs(3);
        // Two saves and the end of the inner group have passed, and the file is still the old one:
        // writing waits for the outermost group.
        EXPECT_EQ(Read(File()), before);
    }
    Reopen();
    EXPECT_EQ(Settings::GetInt("gold"), 3);
}

TEST_F(SettingsFile, DamagedFileIsSetAsideAndNamed) {
    SaveAllAs(12);
    const std::string whole = Read(File());
    // The sum stands after the last space. A file cut off exactly there looks like an older one
    // without a sum and is accepted, so this length is left out of the damaged ones and tried at
    // the end.
    const size_t sum = whole.rfind(' ');
    std::vector<std::string> damaged{"", std::string(5000, '\0'), "{\"gold\": 1}", whole + whole};
    // Tries the cut-off beginnings of the file, but stops before the one that lacks just the last
    // character.
    for (size_t length = 1; length + 1 < whole.size(); ++length)
        if (length != sum) damaged.push_back(whole.substr(0, length));
    for (const std::string& text : damaged) {
        // A fresh folder for each text: an earlier save can't supply "gold", and the file set
        // aside gets the number 1 again.
        fs::remove_all(folder);
        fs::create_directories(folder);
        std::ofstream(File(), std::ios::binary) << text;
        Reopen();
        world.errors.clear();
        EXPECT_FALSE(Settings::Has("gold")) << text;
        ASSERT_EQ(world.errors.size(), 1u) << text;
        EXPECT_NE(world.errors[0].find("settings.txt.damaged1"), std::string::npos);
        // Saving after the damage must leave the file that was set aside as it was.
        SaveAllAs(1);
        EXPECT_EQ(Read(folder / "settings.txt.damaged1"), text);
    }
    std::ofstream(File(), std::ios::binary) << whole.substr(0, sum) << '\n';
    Reopen();
    EXPECT_EQ(Settings::GetInt("gold"), 12) << "older files have no sum";
}

TEST_F(SettingsFile, AnyFlippedBitIsNoticedAndCostsOneSave) {
    SaveAllAs(11);
    // The second save leaves the first in settings.before.txt, so 12 is in the main file and 11 is
    // the one to fall back on.
    SaveAllAs(12);
    const fs::path before = folder / "settings.before.txt";
    const std::string last = Read(File()), first = Read(before);
    for (size_t bit = 0; bit < last.size() * 8; ++bit) {
        std::string text = last;
        // The shift binds tighter than the xor. Bit 13, for example, is in byte 1 and flips the
        // mask 1 << 5, which is 32.
        text[bit / 8] = static_cast<char>(text[bit / 8] ^ 1 << bit % 8);
        fs::remove_all(folder);
        fs::create_directories(folder);
        std::ofstream(File(), std::ios::binary) << text;
        std::ofstream(before, std::ios::binary) << first;
        Reopen();
        ASSERT_EQ(Settings::GetInt("gold"), 11) << text;
        ASSERT_EQ(Settings::GetText("name").size(), 11u) << text;
        ASSERT_EQ(Read(folder / "settings.txt.damaged1"), text);
    }
    fs::rename(File(), before);  // as a kill in the middle of that leaves it
    Reopen();
    EXPECT_EQ(Settings::GetInt("gold"), 11);
}

// A crash while saving leaves the last finished save or the one in progress, whole.
TEST_F(SettingsFile, KilledAtAnyMomentLosesNoFinishedSave) {
    std::mt19937 chance(1);
    for (int kill = 0; kill < 500; ++kill) {
        // The child reports each finished save through this pipe, so the parent knows what must
        // not be lost.
        int finished[2];
        ASSERT_EQ(pipe(finished), 0);
        const int first = Settings::GetInt("gold") + 1;
        const pid_t child = fork();
        if (child == 0) {
            // The loop has no end but the kill or a failed write, so the child can't run on into
            // the parent's test code.
            for (int number = first;; ++number) {
                SaveAllAs(number);
                if (write(finished[1], &number, sizeof number) != sizeof number) _exit(1);
            }
        }
        // While the parent held this end open, the reading loop below would wait forever instead
        // of meeting the end of the pipe.
        close(finished[1]);
        int last = first - 1;
        // Nine times out of ten the child gets at least one save done first. In the tenth the kill
        // may hit its very first save, and `last` stays at the number found before.
        if (kill % 10) {
            ASSERT_EQ(read(finished[0], &last, sizeof last), static_cast<ssize_t>(sizeof last));
        }
        std::this_thread::sleep_for(std::chrono::microseconds(chance() % 3000));
        ::kill(child, SIGKILL);
        // Waits until the child is really gone, so that nothing writes to the folder while it is
        // read.
        waitpid(child, nullptr, 0);
        // Takes the reports still in the pipe, so that `last` is the newest save the child told
        // of.
        while (read(finished[0], &last, sizeof last) == sizeof last) {
        }
        close(finished[0]);
        Reopen();
        const int found = Settings::GetInt("gold");
        // One more than reported is right too: the kill can fall between the end of a save and its
        // report.
        ASSERT_TRUE(found == last || found == last + 1) << "saved " << last << ", found " << found;
        ASSERT_EQ(Settings::GetInt("stamina"), found);
        ASSERT_EQ(Settings::GetText("name").size(), static_cast<size_t>(found % 50));
    }
    EXPECT_GT(Settings::GetInt("gold"), 500);
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST_F(SettingsFile, BelongToOneProgramAtATime) {
    const auto canAnotherStart = [this] {
        const pid_t other = fork();
        // _exit skips the destructors. With a normal return the child would run the fixture's own
        // and delete the folder under the parent.
        if (other == 0) _exit(FolderClaim(folder).IsHeld() ? 1 : 0);
        int status = 0;
        waitpid(other, &status, 0);
        return WEXITSTATUS(status) == 1;
    };
    EXPECT_TRUE(canAnotherStart());
    {
        // The claim lasts as long as this object, so another process can have the folder again
        // after the block.
        const FolderClaim own(folder);
        EXPECT_TRUE(own.IsHeld());
        EXPECT_FALSE(canAnotherStart());
    }
    EXPECT_TRUE(canAnotherStart());
}

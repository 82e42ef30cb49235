/*
 * Keeps ints, floats and texts by key in one map in memory and writes them to a text file as a
 * whole. Getters and setters reach the map through Read, which loads the file once and, if that
 * fails, turns to the copy of the file before it. Setters change only the map; Save writes it, or
 * leaves the writing to the end of the last living Group. All of this shares the one store, and
 * nothing locks it, so calls from several threads must not overlap.
 */
#include "engine/Settings.h"

#include <lzma.h>

#include <charconv>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <sstream>
#include <variant>

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Numbers.h"

namespace fs = std::filesystem;

namespace {
using Value = std::variant<int, float, std::string>;

constexpr const char* firstLine = "convoy settings 1";

struct Store {
    std::map<std::string, Value> values;
    fs::path folder;
    bool isRead = false;
    int groups = 0;
    bool isSaveDue = false;

    fs::path File() const { return folder / "settings.txt"; }
    fs::path FileBefore() const { return folder / "settings.before.txt"; }
};
Store store;

// An empty variable counts as unset. With HOME=/home/a alone this gives
// /home/a/.local/share/convoy; with neither it is a path relative to the working folder.
fs::path DataFolder() {
    const char* const chosen = std::getenv("XDG_DATA_HOME");
    if (chosen && *chosen) return fs::path(chosen) / "convoy";
    const char* const home = std::getenv("HOME");
    return fs::path(home && *home ? home : ".") / ".local/share/convoy";
}

// Keys and texts stand in one line each.
std::string Quote(const std::string& text) {
    std::string quoted = "\"";
    for (const char each : text) {
        if (each == '\n')
            quoted += "\\n";
        else if (each == '"' || each == '\\')
            quoted += std::string("\\") + each;
        else
            quoted += each;
    }
    return quoted + '"';
}

// Leaves the stream just behind the closing quotation mark, where ReadLine goes on.
std::string Unquote(std::istream& line) {
    if (line.get() != '"') throw Error("a quotation mark is missing");
    std::string text;
    for (int each = line.get(); each != '"'; each = line.get()) {
        if (each == '\\') {
            // The character after a backslash skips the loop's test, so an escaped quotation mark
            // does not end the text.
            each = line.get();
            if (each == 'n') each = '\n';
        }
        // Tested after the escape, so that a line ending in a backslash is caught too.
        if (each == std::istream::traits_type::eof()) throw Error("a text does not end");
        text += static_cast<char>(each);
    }
    return text;
}

std::string Write(const Value& value) {
    if (const auto* const text = std::get_if<std::string>(&value)) return Quote(*text);
    if (const auto* const whole = std::get_if<int>(&value)) return std::to_string(*whole);
    char text[64];
    // Gives the shortest digits that read back as the same float. 2 becomes "2" and then "2.0",
    // while "1e+20", "inf" and "nan" already hold one of the marks.
    const auto end = std::to_chars(text, text + sizeof text, std::get<float>(value)).ptr;
    const std::string number(text, end);
    // A fraction keeps its kind, also when it is whole.
    return number.find_first_of(".en") == std::string::npos ? number + ".0" : number;
}

void ReadLine(const std::string& text) {
    std::istringstream line(text);
    const std::string key = Unquote(line);
    if (line.get() != ' ') throw Error("a value is missing");
    if (line.peek() == '"') {
        store.values[key] = Unquote(line);
        return;
    }
    std::string number;
    line >> number;
    // The same marks as in Write choose the kind: 3 is an int, 3.0 a float.
    if (number.find_first_of(".en") == std::string::npos)
        store.values[key] = NeedNumber<int>(number);
    else
        store.values[key] = NeedNumber<float>(number);
}

// The last line tells how many came before it, and their sum: a file that was cut off or damaged is
// noticed.
std::string Count(size_t values) {
    return "end " + std::to_string(values);
}
std::string SumOf(const std::string& lines) {
    const auto* const bytes = reinterpret_cast<const uint8_t*>(lines.data());
    return ' ' + std::to_string(lzma_crc32(bytes, lines.size(), 0));
}

// Fills the store as it goes, so a throw can leave some values behind; ReadFile clears them.
void ReadLines(const std::string& text) {
    std::istringstream lines(text);
    std::string line;
    if (!std::getline(lines, line) || line != firstLine) throw Error("its first line is not known");
    size_t count = 0;
    for (; std::getline(lines, line) && line.starts_with('"'); ++count) ReadLine(line);
    // After two values the last line must be "end 2" and the CRC-32 of all text before that line.
    // Nothing may follow it.
    const std::string end = Count(count);
    // Older files have no sum.
    if (lines.peek() != EOF ||
        (line != end && line != end + SumOf(text.substr(0, text.rfind(line)))))
        throw Error("it is not whole");
}

// The search starts at the file itself, which exists, and goes on to the first free name:
// .damaged1, then .damaged2. Earlier damaged files stay.
void SetAside(const fs::path& file, const std::string& why) {
    fs::path aside = file;
    for (int number = 1; fs::exists(aside); ++number)
        aside = file.string() + ".damaged" + std::to_string(number);
    // If even setting it aside fails, no later save can replace the file either.
    std::error_code problem;
    fs::rename(file, aside, problem);
    Log::Error("the settings can't be read, " + why + "; they are kept as " +
               (problem ? file : aside).string());
}

// False when there is none, or one that can't be read.
bool ReadFile() {
    std::error_code ignored;
    if (!fs::exists(store.File(), ignored)) return false;
    try {
        // Without a value from the file the text is empty, which ReadLines refuses at its first
        // line.
        ReadLines(Files::Read(store.File()).value_or(""));
        return true;
    } catch (const std::exception& error) {
        store.values.clear();
        SetAside(store.File(), error.what());
        return false;
    }
}

Store& Read() {
    if (store.isRead) return store;
    // Set before reading, so a file that fails is not tried again at each look.
    store.isRead = true;
    store.folder = Settings::Folder();
    if (ReadFile()) return store;
    // Also in place of a missing one: the program may have been killed just before this line.
    std::error_code problem;
    fs::rename(store.FileBefore(), store.File(), problem);
    if (!problem) ReadFile();
    return store;
}

// On disks without links. On a full one the place belongs to the next save.
void CopyFileBefore() {
    constexpr uintmax_t roomForBoth = 1 << 20;
    std::error_code ignored;
    // If the free space can't be found out, available is the largest number there is, and the copy
    // is tried.
    if (fs::space(store.folder, ignored).available > roomForBoth)
        fs::copy_file(store.File(), store.FileBefore(), ignored);
}

// The file before this one is kept: it takes the place of one that gets damaged.
void KeepFileBefore() {
    std::error_code ignored;
    if (!fs::exists(store.File(), ignored)) return;
    // A link can't be made over an existing name, so the old copy goes first.
    fs::remove(store.FileBefore(), ignored);
    std::error_code problem;
    // Both names now share one content. The copy stays old only if Files::Write puts a new file in
    // place instead of writing into this one.
    fs::create_hard_link(store.File(), store.FileBefore(), problem);
    if (problem) CopyFileBefore();
}

// The sum covers the first line and the values but not the "end" line, just as ReadLines checks
// it.
void WriteStore() {
    std::string text = std::string(firstLine) + '\n';
    for (const auto& [key, value] : store.values) text += Quote(key) + ' ' + Write(value) + '\n';
    KeepFileBefore();
    Files::Write(store.File(), text + Count(store.values.size()) + SumOf(text) + '\n');
}

template <class T>
T Get(const std::string& key, const T& missing) {
    const auto& values = Read().values;
    const auto found = values.find(key);
    if (found == values.end()) return missing;
    // A value of another kind counts as missing: GetInt on a stored 0.5 returns the default,
    // though Has says true.
    const T* const value = std::get_if<T>(&found->second);
    return value ? *value : missing;
}
}  // namespace

int Settings::GetInt(const std::string& key, int missing) {
    return Get(key, missing);
}
float Settings::GetFloat(const std::string& key, float missing) {
    return Get(key, missing);
}
std::string Settings::GetText(const std::string& key, const std::string& missing) {
    return Get(key, missing);
}
bool Settings::Has(const std::string& key) {
    return Read().values.contains(key);
}

void Settings::SetInt(const std::string& key, int value) {
    Read().values[key] = value;
}
void Settings::SetFloat(const std::string& key, float value) {
    Read().values[key] = value;
}
void Settings::SetText(const std::string& key, const std::string& value) {
    Read().values[key] = value;
}
void Settings::Remove(const std::string& key) {
    Read().values.erase(key);
}

void Settings::Save() {
    // Without this, a Save before the first look would write an empty map over the file.
    Read();
    store.isSaveDue = true;
    if (store.groups > 0) return;
    // After a failed write the save stays due, and the next Save or the end of a Group tries
    // again.
    if (Guard(WriteStore, [] { return std::string("the settings"); })) store.isSaveDue = false;
}

bool Settings::IsSaved() {
    // A save that waits for a group has not failed, so it counts as saved.
    return !store.isSaveDue || store.groups > 0;
}

Settings::Group::Group() {
    ++store.groups;
}

Settings::Group::~Group() {
    // With two groups alive the first to end only counts down to 1. The count must be 0 before
    // Save, or Save would wait again.
    if (--store.groups == 0 && store.isSaveDue) Save();
}

std::string Settings::Folder() {
    if (store.folder.empty()) store.folder = DataFolder();
    return store.folder.string();
}

void Settings::SetFolder(const std::string& folder) {
    // The group count is carried over, because groups still alive will count it down later.
    // Unsaved changes are dropped.
    store = {{}, folder, false, store.groups, false};
}

void Settings::Reload() {
    SetFolder(store.folder.string());
}

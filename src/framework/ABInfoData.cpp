/*
 * Reads a list whose first line is the version and whose other lines give size, sum, name and
 * needed ids, parted by commas. Parse hands these lines to Add, which takes the id from the place
 * in the list and enters the name in the index as well. Names are kept and looked up in lower
 * case.
 */
#include "framework/ABInfoData.h"

#include "core/Texts.h"
#include "engine/Numbers.h"

namespace {
constexpr size_t shortestLine = 8;

// Names become those of files in the player's data folder: none may lead out of it or take the
// place of another file there.
bool IsPackageName(const std::string& name) {
    // The length 3 is given because the zero byte would otherwise end the text.
    return name.starts_with('$') && name.find("..") == std::string::npos &&
           name.find_first_of(std::string("/\\\0", 3)) == std::string::npos;
}
}  // namespace

std::optional<ABInfoData> ABInfoData::Parse(const std::string& text) {
    List<std::string> lines = Split(text, '\n');
    std::erase(lines, "");
    ABInfoData data;
    if (lines.IsEmpty() || !ParseNumber(lines[0], data.version)) return std::nullopt;
    for (int i = 1; i < lines.Count(); ++i)
        if (lines[i].size() >= shortestLine && !data.Add(lines[i])) return std::nullopt;
    return data;
}

bool ABInfoData::Add(const std::string& line) {
    const List<std::string> fields = Split(line, ',');
    ABInfoVO entry;
    if (fields.Count() < 4 || !ParseNumber(fields[0], entry.size) ||
        !ParseNumber(fields[1], entry.crc))
        return false;
    entry.id = infoList.Count();
    entry.name = LowerCase(fields[2]);
    if (!IsPackageName(entry.name)) {
        Log::Error("a package can't be named " + entry.name);
        return true;
    }
    for (const std::string& id : Split(fields[3], ';'))
        if (!id.empty() && !ParseNumber(id, entry.dep.emplace_back())) return false;
    // A name that is already there makes emplace fail, and with it the whole list.
    if (!infoDic.emplace(entry.name, entry.id).second) return false;
    infoList.Add(std::move(entry));
    return true;
}

const ABInfoVO* ABInfoData::TryGetValue(const std::string& name) const {
    const auto found = infoDic.find(LowerCase(name));
    return found == infoDic.end() ? nullptr : &infoList[found->second];
}

List<int> ABInfoData::WithDependencies(const ABInfoVO& entry) const {
    List<int> ids{entry.id};
    // The list grows while it is walked, so the needs of needs are followed too. Contains ends
    // circles: if 0 needs 1 and 1 needs 0, the result is 0 and 1.
    for (int i = 0; i < ids.Count(); ++i)
        for (const int id : infoList[ids[i]].dep)
            if (id >= 0 && id < infoList.Count() && !ids.Contains(id)) ids.Add(id);
    return ids;
}

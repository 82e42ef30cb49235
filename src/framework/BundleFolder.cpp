/*
 * Brings packages from a download to disk and from there to their reader. A download is checked by
 * the sum in its frame, unpacked and saved under its next name, and Replace later renames it into
 * use. Packages stay turned over on disk until Content reads them, and the list stays in its frame
 * until ReadList does.
 */
#include "framework/BundleFolder.h"

#include <filesystem>

#include "engine/Files.h"
#include "framework/LZMA.h"

namespace fs = std::filesystem;

namespace {
constexpr const char* listName = "info";
constexpr size_t sumSize = 8, mostBytes = 256 << 20;
constexpr size_t mostListBytes = 4 << 20;  // taken apart, a list needs far more memory

uint64_t SumOf(const std::string& bytes) {
    uint64_t sum = 0;
    for (const char each : bytes) sum += static_cast<unsigned char>(each);
    return sum;
}

void TurnOver(std::string& bytes) {
    for (char& each : bytes) each = static_cast<char>(~each);
}

std::optional<std::string> Unpack(const std::string& download, size_t most) {
    const std::optional<std::string> packed = BundleFolder::VerifyBytes(download);
    return packed ? LZMA::Decompress(*packed, most) : std::nullopt;
}

void Save(const std::string& path, const std::string& file) {
    Log::Info("SAVE:" + path);
    Files::Write(path, file);
}

bool Fits(const std::optional<std::string>& file, const ABInfoVO& entry) {
    // Only the low 32 bits of the sum count, as the list has no room for more.
    return file && static_cast<uint32_t>(SumOf(*file)) == entry.crc;
}
}  // namespace

std::optional<std::string> BundleFolder::VerifyBytes(std::string framed) {
    // At least one byte must stand before the sum.
    if (framed.size() <= sumSize) return std::nullopt;
    uint64_t sum = 0;
    // The sum has its lowest byte first, so it is read from the end backwards: a tail of 2C 01 and
    // six zeros is 300.
    for (size_t i = 0; i < sumSize; ++i)
        sum = sum << 8 | static_cast<unsigned char>(framed[framed.size() - 1 - i]);
    framed.resize(framed.size() - sumSize);
    // The sum belongs to the bytes as they came, so it is compared before they are turned over.
    if (SumOf(framed) != sum) return std::nullopt;
    TurnOver(framed);
    return framed;
}

std::optional<ABInfoData> BundleFolder::ReadList(const std::string& path) {
    const std::optional<std::string> file = Files::Read(path);
    const std::optional<std::string> text = file ? VerifyBytes(*file) : std::nullopt;
    return text ? ABInfoData::Parse(*text) : std::nullopt;
}

ABInfoData BundleFolder::Open() const {
    const std::optional<ABInfoData> next = ReadList(Next(listName));
    if (next && FindMissing(*next).IsEmpty())
        Guard([&] { Replace(*next); }, [] { return std::string("the new packages"); });
    // Read only after the move, so that it is the new list if there was one. Without a readable
    // list the result is an empty one of version 0.
    return ReadList(InUse(listName)).value_or(ABInfoData{});
}

std::optional<ABInfoData> BundleFolder::KeepNextList(const std::string& download) const {
    const std::optional<std::string> file = Unpack(download, mostListBytes);
    const std::optional<std::string> text = file ? VerifyBytes(*file) : std::nullopt;
    const std::optional<ABInfoData> list = text ? ABInfoData::Parse(*text) : std::nullopt;
    // The file is saved with its frame, since ReadList checks it again; the text inside only
    // serves to parse it.
    if (list) Save(Next(listName), *file);
    return list;
}

bool BundleFolder::KeepNext(const ABInfoVO& entry, const std::string& download) const {
    const std::optional<std::string> file = Unpack(download, mostBytes);
    if (!Fits(file, entry)) return false;
    Save(Next(entry.name), *file);
    return true;
}

List<int> BundleFolder::FindMissing(const ABInfoData& next) const {
    List<int> missing;
    for (const ABInfoVO& entry : next.infoList) {
        // A package that did not change is found here by its sum and is not downloaded again. A
        // next file beside it has to go, or Replace would put it over the good one.
        if (Fits(Files::Read(InUse(entry.name)), entry))
            fs::remove(Next(entry.name));  // of an update that was given up
        else if (!Fits(Files::Read(Next(entry.name)), entry))
            missing.Add(entry.id);
    }
    return missing;
}

void BundleFolder::Replace(const ABInfoData& next) const {
    // The list moves last. If the game ends between two renames, the next list is still there,
    // FindMissing accepts the packages that were already moved, and Open can finish the rest.
    for (const ABInfoVO& entry : next.infoList)
        if (fs::exists(Next(entry.name))) fs::rename(Next(entry.name), InUse(entry.name));
    fs::rename(Next(listName), InUse(listName));
}

bool BundleFolder::IsWhole(const ABInfoData& data) const {
    // Reads each package from disk until one does not fit; an empty list counts as whole.
    return std::all_of(data.infoList.begin(), data.infoList.end(), [&](const ABInfoVO& entry) {
        return Fits(Files::Read(InUse(entry.name)), entry);
    });
}

std::optional<std::string> BundleFolder::Content(const ABInfoVO& entry) const {
    std::optional<std::string> file = Files::Read(InUse(entry.name));
    // The sum in the list is that of the turned over bytes, so the check comes first.
    if (!Fits(file, entry)) return std::nullopt;
    TurnOver(*file);
    return file;
}

#include "engine/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/Log.h"

namespace fs = std::filesystem;

namespace {
void Sync(const fs::path& path, int flags) {
    const int file = open(path.c_str(), flags);
    const bool isSafe = file >= 0 && fsync(file) == 0;
    if (file >= 0) close(file);
    if (!isSafe) throw Error(path.filename().string() + " can't be written to disk");
}
}  // namespace

std::optional<std::string> Files::Read(const std::string& path) {
    std::error_code ignored;
    if (!fs::is_regular_file(path, ignored)) return std::nullopt;
    std::ifstream file(path, std::ios::binary);
    if (!file) return std::nullopt;
    std::ostringstream content;
    if (file.peek() != EOF) content << file.rdbuf();
    return std::move(content).str();
}

void Files::Write(const std::string& path, const std::string& content) {
    const fs::path folder = fs::absolute(path).parent_path();
    if (fs::create_directories(folder)) Sync(folder.parent_path(), O_RDONLY | O_DIRECTORY);
    const std::string beside = path + ".new";
    {
        std::ofstream file(beside, std::ios::binary | std::ios::trunc);
        file << content;
        if (!file.flush())
            throw Error("the disk takes no more of " + fs::path(path).filename().string());
    }
    Sync(beside, O_RDONLY);
    fs::rename(beside, path);
    Sync(folder, O_RDONLY | O_DIRECTORY);
}

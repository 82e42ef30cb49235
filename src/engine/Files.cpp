#include "engine/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/Log.h"

namespace fs = std::filesystem;

namespace {
void Sync(const fs::path& path, int flags) {
    const int file = open(path.c_str(), flags);
    // Some disks, such as shared folders, know no such order for a folder.
    const bool isSafe = file >= 0 && (fsync(file) == 0 || errno == EINVAL);
    if (file >= 0) close(file);
    if (!isSafe) throw Error(path.filename().string() + " can't be written to disk");
}

void MakeFolder(const fs::path& folder) {
    if (fs::create_directories(folder)) Sync(folder.parent_path(), O_RDONLY | O_DIRECTORY);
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
    MakeFolder(folder);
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

// What can't be locked is free: no rights to a folder are no second program. Others that this one
// starts, such as a browser, don't keep the lock.
FolderClaim::FolderClaim(const std::string& folder) {
    Guard([&] { MakeFolder(fs::absolute(folder)); }, [&] { return folder; });
    lock = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    isHeld = lock < 0 || flock(lock, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

FolderClaim::~FolderClaim() {
    if (lock >= 0) close(lock);
}

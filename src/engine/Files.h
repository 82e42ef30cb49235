// Whole files outside data/: what the game saves for itself and what it has downloaded.
#pragma once

#include <optional>
#include <string>

class Files {
  public:
    static std::optional<std::string> Read(const std::string& path);  // none when it can't be read
    // Writes it beside the old one, which it replaces once it is whole and on disk: a crash leaves
    // the one or the other. Makes the folder when needed; throws when the disk refuses.
    static void Write(const std::string& path, const std::string& content);
};

// Keeps a folder for its holder, so that no two programs write over each other's progress.
class FolderClaim {
  public:
    explicit FolderClaim(const std::string& folder);
    FolderClaim(const FolderClaim&) = delete;
    FolderClaim& operator=(const FolderClaim&) = delete;
    ~FolderClaim();

    bool IsHeld() const { return isHeld; }  // false when somebody else has it

  private:
    int lock = -1;
    bool isHeld = true;
};

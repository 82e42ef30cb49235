// A data folder of its own for one test, gone afterwards.
#pragma once

#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "Common.h"

// Makes a temporary folder named after the process id and points Resources at it while the object
// lives. The destructor takes Resources off the folder before deleting it with all its contents.
// Two of these alive in one process would share one folder.
class DataFolder {
  public:
    DataFolder() {
        folder =
            std::filesystem::temp_directory_path() / ("convoy-data-" + std::to_string(::getpid()));
        std::filesystem::create_directories(folder);
        Resources::SetFolder(folder);
    }
    ~DataFolder() {
        Resources::SetFolder("");
        std::filesystem::remove_all(folder);
    }
    void Write(const std::string& path, const std::string& text) {
        std::filesystem::create_directories((folder / path).parent_path());
        std::ofstream(folder / path) << text;
    }
    std::string Path(const std::string& path) const { return folder / path; }

  private:
    std::filesystem::path folder;
};

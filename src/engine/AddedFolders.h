// Folders of data/ whose files come from elsewhere, such as a downloaded package. Resources finds
// them as it finds its own.
#pragma once

#include <map>
#include <string>

class AddedFolders {
  public:
    // In place of what was there; by the path in it, with endings.
    static void Add(const std::string& folder, std::map<std::string, std::string> files);
    // What was loaded from it lives on where it is in use.
    static void Remove(const std::string& folder);
};

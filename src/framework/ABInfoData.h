// The list of the packages that belong to one version of the downloaded content.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "engine/List.h"

struct ABInfoVO {
    int id = 0;  // its place in the list
    std::string name;
    uint32_t crc = 0;   // the sum of the kept file's bytes
    uint32_t size = 0;  // in megabytes, rounded up
    List<int> dep;      // the ids of those that it needs
};

class ABInfoData {
  public:
    // None when a line can't be read or two packages have one name.
    static std::optional<ABInfoData> Parse(const std::string& text);

    const ABInfoVO* TryGetValue(const std::string& name) const;  // null when it is not listed
    // Its id and those of all that it needs, each once.
    List<int> WithDependencies(const ABInfoVO& entry) const;

    uint64_t version = 0;
    List<ABInfoVO> infoList;

  private:
    bool Add(const std::string& line);
    std::map<std::string, int> infoDic;  // ids by name
};

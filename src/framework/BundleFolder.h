// The downloaded packages on disk: the set in use, and beside it the parts of the next one, which
// takes the old one's place only when all of it is there. So there is a whole set at any moment,
// also when the game ends in the middle of an update.
#pragma once

#include "framework/ABInfoData.h"

class BundleFolder {
  public:
    explicit BundleFolder(std::string prefix) : prefix(std::move(prefix)) {}

    // The set in use. Finishes an update that was broken off after its last download.
    ABInfoData Open() const;
    // Unpacks what came from the server and keeps it for the next set; none or false when any of
    // its sums does not fit.
    std::optional<ABInfoData> KeepNextList(const std::string& download) const;
    bool KeepNext(const ABInfoVO& entry, const std::string& download) const;
    List<int> FindMissing(const ABInfoData& next) const;  // what is still to be downloaded
    void Replace(const ABInfoData& next) const;

    bool IsWhole(const ABInfoData& data) const;
    std::optional<std::string> Content(const ABInfoVO& entry) const;  // none when damaged

    // What lies in a frame of every byte turned over and their sum at the end; none when that does
    // not fit.
    static std::optional<std::string> VerifyBytes(std::string framed);

  private:
    std::string InUse(const std::string& name) const { return prefix + name; }
    std::string Next(const std::string& name) const { return prefix + "next_" + name; }
    static std::optional<ABInfoData> ReadList(const std::string& path);

    std::string prefix;  // of all its files
};

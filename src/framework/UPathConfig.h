// Where the framework's services keep what they write, and the numbers that they share.
#pragma once

#include <string>

enum class UConfigType { NONE, XML, PREFAB, TEXT, IMAGE };

class UPathConfig {
  public:
    static std::string PATH_DIR_LOCAL();  // what the game brings along; players' games only read it
    static std::string PATH_DIR_EXTERN();  // the player's data folder
    static std::string PATH_DIR_TEMP() { return PATH_DIR_EXTERN() + "/temp/"; }
    static std::string getDirPath(UConfigType type);
};

struct UConstants {
    static constexpr int COIN_ID = 2, DIAMOND_ID = 1;
    static constexpr const char* PKG_PATH = "com.trvk.";  // of the phone's native classes
};

struct UTools_Version {
    static constexpr int version = 18;
    static constexpr const char* channel = "CN";
};

/*
 * Joins the game's data place and the player's settings folder with fixed subfolder names to give
 * paths as texts.
 */
#include "framework/UPathConfig.h"

#include "engine/DataPlace.h"
#include "engine/Settings.h"

std::string UPathConfig::PATH_DIR_LOCAL() {
    return DataPlace();
}
std::string UPathConfig::PATH_DIR_EXTERN() {
    return Settings::Folder();
}

std::string UPathConfig::getDirPath(UConfigType type) {
    switch (type) {
        case UConfigType::XML:
            return PATH_DIR_EXTERN() + "/XML/";
        case UConfigType::PREFAB:
            return PATH_DIR_EXTERN() + "/PREFAB/";
        case UConfigType::TEXT:
            return PATH_DIR_EXTERN() + "/TEXT/";
        case UConfigType::IMAGE:
            return PATH_DIR_EXTERN() + "/IMG/";
        // NONE ends here too. Each result ends in "/", so a file name can follow directly.
        default:
            return PATH_DIR_EXTERN() + "/";
    }
}

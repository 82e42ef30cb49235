// How the game saves its progress: as the plain settings do, but every key is joined with the id of
// the device, and keys and values are scrambled. Each save is on disk when the call returns.
#pragma once

#include <string>

class UPlayerUtils {
  public:
    static void Save(const std::string& key, int value);
    static void Save(const std::string& key, float value);
    static void Save(const std::string& key, const std::string& value);
    // A stored text that is no number reads as 0, not as the default.
    static int GetInt(const std::string& key, int defaultValue);
    static float GetFloat(const std::string& key, float defaultValue);
    static std::string GetString(const std::string& key, const std::string& defaultValue);
    static bool HasKey(const std::string& key);
    static void DeleteKey(const std::string& key);

    // A random one, fixed at the first run of the game.
    static std::string imei();
};

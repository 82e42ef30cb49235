// What the game remembers between runs: whole numbers, fractions and texts by key, in a text file
// of the player's data folder. When Save returns, all is on disk; a crash at any moment leaves the
// old state or the new one.
#pragma once

#include <string>

class Settings {
  public:
    static int GetInt(const std::string& key, int missing = 0);
    static float GetFloat(const std::string& key, float missing = 0);
    static std::string GetText(const std::string& key, const std::string& missing = "");
    static bool Has(const std::string& key);

    // Kept in memory until the next Save.
    static void SetInt(const std::string& key, int value);
    static void SetFloat(const std::string& key, float value);
    static void SetText(const std::string& key, const std::string& value);
    static void Remove(const std::string& key);
    static void Save();
    static bool IsSaved();  // false from a save that failed to the next good one

    // Saves made while one lives are written once, when the last of them ends.
    class Group {
      public:
        Group();
        ~Group();
        Group(const Group&) = delete;
        Group& operator=(const Group&) = delete;
    };

    static std::string Folder();  // where they lie, and what else the game writes for the player
    // Another place than the player's data folder; what is in memory is forgotten.
    static void SetFolder(const std::string& folder);
    // Forgets what is in memory: the next look reads the file, as after a start of the program.
    static void Reload();
};

// Single settings of the phone's modules: each is on disk as soon as it is set.
#pragma once

#include "engine/Settings.h"

class DataHelper {
  public:
    static int GetInt(const std::string& key, int defaultValue = 0) {
        return Settings::GetInt(key, defaultValue);
    }
    static void SetInt(const std::string& key, int value) {
        Settings::SetInt(key, value);
        Settings::Save();
    }
    static std::string GetString(const std::string& key, const std::string& defaultValue = "") {
        return Settings::GetText(key, defaultValue);
    }
    static void SetString(const std::string& key, const std::string& value) {
        Settings::SetText(key, value);
        Settings::Save();
    }
};

// Saves what a scene's code wants to keep: counts and levels of items in the player's scrambled
// progress, plain values in the settings, and whole bound records in files of their own.
#pragma once

#include <string>
#include <type_traits>

#include "engine/ClassInfo.h"
#include "engine/Settings.h"

class UStoreUtils {
  public:
    static void SetItemCount(int itemId, int count);
    static void AddItemCount(int itemId, int addNum);
    static int GetItemCount(int itemId);
    static void SetItemLevel(int itemId, int level);
    static void AddItemLevel(int itemId, int addLevel);
    static int GetItemLevel(int itemId);

    static void SaveData(const std::string& saveName, int value);
    static void SaveData(const std::string& saveName, float value);
    static void SaveData(const std::string& saveName, const std::string& value);
    template <class T>
    static T ReadData(const std::string& readName) {
        if constexpr (std::is_same_v<T, int>)
            return Settings::GetInt(readName);
        else if constexpr (std::is_same_v<T, float>)
            return Settings::GetFloat(readName);
        else
            return Settings::GetText(readName);
    }

    // All bound fields but references.
    template <class T>
    static void SaveDataS(const std::string& saveName, const T& record) {
        SaveRecord(saveName, &record, ClassInfo::Of<T>());
    }
    // What is missing or damaged keeps its default.
    template <class T>
    static T ReadDataS(const std::string& readName) {
        T record;
        ReadRecord(readName, &record, ClassInfo::Of<T>());
        return record;
    }

  private:
    static void SaveRecord(const std::string& name, const void* record, const ClassInfo& info);
    static void ReadRecord(const std::string& name, void* record, const ClassInfo& info);
};

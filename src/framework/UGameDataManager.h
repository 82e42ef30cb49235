// Numbered values in memory that tell who listens when they change. Numbers from 1000 on belong to
// one game and are gone when the next one starts.
#pragma once

#include <map>
#include <set>
#include <string>

#include "core/UGameEventDispatcher.h"
#include "engine/List.h"

struct UGameDataItem {
    int iVal = 0;
    float fVal = 0;
    std::string sVal;
    List<UGameDataItem> list;  // its values by index

    void Reset();
    template <class T>
    T& Value() {
        if constexpr (std::is_same_v<T, int>)
            return iVal;
        else if constexpr (std::is_same_v<T, float>)
            return fVal;
        else
            return sVal;
    }
};

class UGameDataManager {
  public:
    // Whole numbers, fractions and texts are kept side by side.
    template <class T>
    static void setVal(int dataId, const T& value) {
        GetData(dataId, true)->template Value<T>() = value;
        CheckEvent(dataId);
    }
    template <class T>
    static void addVal(int dataId, const T& value) {
        GetData(dataId, true)->template Value<T>() += value;
        CheckEvent(dataId);
    }
    // One of the values by index, and the whole value too.
    template <class T>
    static void setVal(int type, int index, const T& num) {
        if (index >= 0) At(type, index).template Value<T>() = num;
        setVal(type, num);
    }
    template <class T>
    static void addVal(int type, int index, const T& num) {
        if (index >= 0) At(type, index).template Value<T>() += num;
        addVal(type, num);
    }

    // -1 for what was never set.
    static int getVali(int dataId) { return Get<int>(dataId, -1); }
    static float getValf(int dataId) { return Get<float>(dataId, -1); }
    static std::string getValstr(int dataId) { return Get<std::string>(dataId, ""); }
    // 0 for an index that was never set; below 0 the whole value.
    static int getVali(int type, int index);
    static float getValf(int type, int index);

    // Null when it is missing and is not to be added.
    static UGameDataItem* GetData(int dataId, bool autoAdd);

    using OnEvent = UGameEventDispatcher::OnEvent;
    static void addListener(int dataId, const OnEvent& evt);  // it hears of the others' numbers too
    static void removeListener(int dataId, const OnEvent& evt);
    static void PrintMsgWhenDataChanged(int dataId) { printWhenChanged.insert(dataId); }
    static void OnStartGame() { Items_Gaming.clear(); }

  private:
    template <class T>
    static T Get(int dataId, T missing) {
        UGameDataItem* const item = GetData(dataId, false);
        return item ? item->Value<T>() : missing;
    }
    static UGameDataItem* Find(int type, int index);
    static UGameDataItem& At(int type, int index);
    static void CheckEvent(int dataId);

    static inline std::map<int, UGameDataItem> Items_Full, Items_Gaming;
    static inline std::set<int> listenerDataChanged, printWhenChanged;
};

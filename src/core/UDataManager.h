// The table files of "CFG", read once when first asked for. A file is a JSON list of rows and is
// named like the class of its rows.
#pragma once

#include "core/UDataBase.h"
#include "core/UTools.h"

class UDataManager : public framework::Singleton<UDataManager> {
  public:
    using Table = List<Ref<UDataBase>>;

    // None when there is no such row.
    template <class T>
    static Ref<T> GetValueById(int id) {
        return dynamic_cast<T*>(FindRow(TableFor(ClassInfo::Of<T>()), id).Get());
    }
    static Ref<UDataBase> GetValueById(int id);
    // The rows whose column reads exactly so; all of them without a column.
    template <class T>
    static List<Ref<T>> Find(const std::string& fieldName, const std::string& value) {
        List<Ref<T>> found;
        for (const Ref<UDataBase>& row : TableNamed(ClassInfo::Of<T>().name))
            if (fieldName.empty() || row->CheckProperty(fieldName, value))
                found.Add(static_cast<T*>(row.Get()));
        return found;
    }

    static void Initialize();
    // A text with a fault throws, and leaves no table.
    static void ParseConfig(const std::string& tableName, const std::string& text);

  private:
    static const Table& TableFor(const ClassInfo& rowClass);
    static const Table& TableNamed(const std::string& tableName);
    static Ref<UDataBase> FindRow(const Table& table, int id);
};

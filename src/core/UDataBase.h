// One row of a table file. Columns fill the bound fields of the same name.
#pragma once

#include <map>
#include <string>

#include "engine/ClassInfo.h"
#include "engine/List.h"

class UDataBase : public Thing {
  public:
    static constexpr char ID[] = "id", NAME[] = "name";  // columns of every kind

    // Keeps every column as text too, and reads the columns that are lists of numbers.
    virtual void InitValues();
    bool CheckProperty(const std::string& propertyName, const std::string& value) const;
    void AddValue(const std::string& key, const std::string& value) { Values[key] = value; }
    static List<int> ParseToIntArray(const std::string& data);  // 0 for what is no number

    int id = 0;
    std::string name;
    std::string dataType;

  private:
    std::map<std::string, std::string> Values;
};

// Turns the text of one table file, a JSON list, into rows of the class that the file is named
// after.
#pragma once

#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <vector>

#include "core/UDataBase.h"

class IUDataParser {
  public:
    using Row = std::unique_ptr<UDataBase>;

    virtual ~IUDataParser() = default;
    virtual std::vector<Row>& Data() = 0;
    // Reads the whole text; one with a fault throws.
    virtual IUDataParser& Init(const ClassInfo& t, std::string data) = 0;
    virtual Row Parse(const nlohmann::json& values) = 0;
    virtual void Add(Row item) = 0;

  protected:
    void LoadConfig();
    static void SetFieldValue(const ClassInfo::Field& field, UDataBase& owner,
                              const std::string& value);

    std::string data;
    const ClassInfo* type = nullptr;
};

class UDataParser : public IUDataParser {
  public:
    std::vector<Row>& Data() override { return datas; }
    IUDataParser& Init(const ClassInfo& t, std::string data) override;
    Row Parse(const nlohmann::json& values) override;
    void Add(Row item) override { datas.push_back(std::move(item)); }

  private:
    // False when the class has no such column.
    static bool SetFieldValue(const std::string& fieldName, UDataBase& item,
                              const std::string& value);

    std::vector<Row> datas;
};

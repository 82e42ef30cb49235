#include "core/UDataParser.h"

#include <nlohmann/json.hpp>

namespace {
std::string TextOf(const nlohmann::json& value) {
    if (value.is_string()) return value.get<std::string>();
    if (value.is_null() || value.is_structured()) throw Error("a cell holds no value");
    return value.dump();
}
}  // namespace

void IUDataParser::LoadConfig() {
    if (data.empty()) return;
    const nlohmann::json table = nlohmann::json::parse(data);
    if (!table.is_array()) throw Error("the table is no list");
    for (const nlohmann::json& cells : table) Add(Parse(cells));
}

void IUDataParser::SetFieldValue(const ClassInfo::Field& field, UDataBase& owner,
                                 const std::string& value) {
    if (field.type->type != typeid(bool)) {
        values::ReadInWorld(field.In(&owner), value, *field.type);
        return;
    }
    // Flags are written as numbers, and only 1 is true.
    int number = 0;
    values::ReadInWorld(&number, value, values::TypeOf<int>());
    *static_cast<bool*>(field.In(&owner)) = number == 1;
}

IUDataParser& UDataParser::Init(const ClassInfo& t, std::string text) {
    type = &t;
    data = std::move(text);
    LoadConfig();
    return *this;
}

IUDataParser::Row UDataParser::Parse(const nlohmann::json& cells) {
    if (!cells.is_object()) throw Error("a row is no group of cells");
    Row row(dynamic_cast<UDataBase*>(type->make()));
    for (const auto& [key, cell] : cells.items()) {
        const std::string text = TextOf(cell);
        if (SetFieldValue("_s_" + key, *row, text)) continue;
        // "10&2": a stat and its growth per level.
        const size_t split = std::min(text.find('&'), text.size());
        SetFieldValue(key, *row, text.substr(0, split));
        if (split == text.size()) continue;
        const std::string growth = text.substr(split + 1);
        SetFieldValue(key + "Inc", *row, growth.substr(0, growth.find('&')));
    }
    row->InitValues();
    return row;
}

bool UDataParser::SetFieldValue(const std::string& fieldName, UDataBase& item,
                                const std::string& value) {
    const ClassInfo::Field* const field = ClassInfo::FindType(typeid(item))->FindField(fieldName);
    if (field) IUDataParser::SetFieldValue(*field, item, value);
    return field != nullptr;
}

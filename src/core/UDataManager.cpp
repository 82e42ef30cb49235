#include "core/UDataManager.h"

#include <nlohmann/json.hpp>

namespace {
using Row = std::unique_ptr<UDataBase>;

struct Store {
    std::map<std::string, std::vector<Row>> rows;
    std::map<std::string, UDataManager::Table> Datas;
    bool HasIntialized = false;
};
Store& TheStore() {
    static Store store;
    return store;
}

// Filled by whoever touches a table first.
Store& FilledStore() {
    if (!TheStore().HasIntialized) UDataManager::Initialize();
    return TheStore();
}

std::string TextOf(const nlohmann::json& value) {
    if (value.is_string()) return value.get<std::string>();
    if (value.is_null() || value.is_structured()) throw Error("a cell holds no value");
    return value.dump();
}

void SetMember(UDataBase& row, const std::string& name, const std::string& text) {
    const ClassInfo::Field* const field = ClassInfo::FindType(typeid(row))->FindField(name);
    if (!field) return;
    if (field->type->type != typeid(bool)) {
        values::ReadInWorld(field->In(&row), text, *field->type);
        return;
    }
    // Flags are written as numbers, and only 1 is true.
    int number = 0;
    values::ReadInWorld(&number, text, values::TypeOf<int>());
    *static_cast<bool*>(field->In(&row)) = number == 1;
}

void SetCell(UDataBase& row, const std::string& key, const std::string& text) {
    if (ClassInfo::FindType(typeid(row))->FindField("_s_" + key)) {
        SetMember(row, "_s_" + key, text);
        return;
    }
    // "10&2": a stat and its growth per level.
    const size_t split = std::min(text.find('&'), text.size());
    SetMember(row, key, text.substr(0, split));
    if (split == text.size()) return;
    const std::string growth = text.substr(split + 1);
    SetMember(row, key + "Inc", growth.substr(0, growth.find('&')));
}

Row ParseRow(const ClassInfo& rowClass, const nlohmann::json& cells) {
    if (!cells.is_object()) throw Error("a row is no group of cells");
    Row row(dynamic_cast<UDataBase*>(rowClass.make()));
    for (const auto& [key, value] : cells.items()) SetCell(*row, key, TextOf(value));
    row->InitValues();
    return row;
}
}  // namespace

void UDataManager::Initialize() {
    if (TheStore().HasIntialized) {
        Log::Error("已经初始化过数据了");
        return;
    }
    TheStore().HasIntialized = true;
    for (const std::string& path : Resources::Below("CFG")) {
        const std::string file = path.substr(path.rfind('/') + 1),
                          name = file.substr(0, file.rfind('.'));
        if (name == "UDatapayConfig") continue;
        try {
            ParseConfig(name, Resources::Text(path));
        } catch (const std::exception& error) {
            Log::Error("解析配置文件 " + name + "出错 => " + error.what());
            const auto* const known = dynamic_cast<const Error*>(&error);
            Log::Error("解析配置文件 " + name + "出错 => " + (known ? known->Stack() : ""));
        }
    }
}

void UDataManager::ParseConfig(const std::string& tableName, const std::string& text) {
    const ClassInfo* const rowClass = ClassInfo::Find(tableName);
    if (!rowClass || !rowClass->IsA(ClassInfo::Of<UDataBase>())) return;
    std::vector<Row> rows;
    if (!text.empty()) {
        const nlohmann::json table = nlohmann::json::parse(text);
        if (!table.is_array()) throw Error("the table is no list");
        for (const nlohmann::json& cells : table) rows.push_back(ParseRow(*rowClass, cells));
    }
    Table table;
    for (const Row& row : rows) table.Add(row.get());
    TheStore().Datas[tableName] = table;
    TheStore().rows[tableName] = std::move(rows);
}

const UDataManager::Table& UDataManager::TableNamed(const std::string& tableName) {
    static const Table none;
    const auto& tables = FilledStore().Datas;
    const auto found = tables.find(tableName);
    return found == tables.end() ? none : found->second;
}

// The table of this class; without one, the first whose rows are of a class derived from it.
const UDataManager::Table& UDataManager::TableFor(const ClassInfo& rowClass) {
    const auto& tables = FilledStore().Datas;
    if (!tables.contains(rowClass.name))
        for (const auto& [name, table] : tables)
            if (!table.IsEmpty() && ClassInfo::Find(name)->IsA(rowClass)) return table;
    return TableNamed(rowClass.name);
}

Ref<UDataBase> UDataManager::FindRow(const Table& table, int id) {
    for (const Ref<UDataBase>& row : table)
        if (row->id == id) return row;
    return nullptr;
}

Ref<UDataBase> UDataManager::GetValueById(int id) {
    for (const auto& [name, table] : FilledStore().Datas)
        if (const Ref<UDataBase> row = FindRow(table, id)) return row;
    return nullptr;
}

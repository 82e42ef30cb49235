#include "core/UDataManager.h"

#include <set>

#include "core/UDataParser.h"

namespace {
using Row = IUDataParser::Row;

struct Store {
    std::map<std::string, std::vector<Row>> rows;
    std::map<std::string, UDataManager::Table> Datas;
    // Which table serves a class that has none of its own name.
    std::map<const ClassInfo*, std::string> Types_Cache;
    std::set<std::string> missed;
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
    UDataParser parser;
    std::vector<Row> rows = std::move(parser.Init(*rowClass, text).Data());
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
    Store& store = FilledStore();
    if (store.Datas.contains(rowClass.name)) return TableNamed(rowClass.name);
    std::string& served = store.Types_Cache[&rowClass];
    if (served.empty())
        for (const auto& [name, table] : store.Datas)
            if (served.empty() && !table.IsEmpty() && ClassInfo::Find(name)->IsA(rowClass))
                served = name;
    if (served.empty() && store.missed.insert(rowClass.name).second)
        Log::Error("data/CFG/" + rowClass.name + ".json is missing or damaged");
    return TableNamed(served);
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

/*
 * Item counts and levels go to UPlayerUtils under keys built from the item's number, while plain
 * values go to Settings and are saved at once. Records take a longer way: ToJson and FromJson walk
 * the bound fields by their run-time type, calling themselves for nested records and lists, and
 * the text lies in a file of its own in the settings folder. Both directions must agree on keys,
 * file names and the form of each kind, or what was saved before is no longer found.
 */
#include "framework/UStoreUtils.h"

#include <nlohmann/json.hpp>

#include "core/UPlayerUtils.h"
#include "engine/Files.h"
#include "engine/Value.h"

using nlohmann::json;

namespace {
// Part of the saved progress: item 7 gives "count_7", and another prefix would lose the counts
// already kept.
std::string CountKey(int itemId) {
    return "count_" + std::to_string(itemId);
}
std::string LevelKey(int itemId) {
    return "level_" + std::to_string(itemId);
}
std::string FileOf(const std::string& name) {
    return Settings::Folder() + "/" + name + ".bin";
}

// Declared ahead, since the versions for records and for values call each other.
json ToJson(const void* value, const ValueType& type);

json ToJson(const void* record, const ClassInfo& info) {
    json fields = json::object();
    for (const ClassInfo::Field& field : info.Fields())
        fields[field.name] = ToJson(field.In(const_cast<void*>(record)), *field.type);
    return fields;
}

// Lists start as a JSON null, which the first push_back turns into an array. An empty list
// therefore stays null, as does a kind that is not handled here.
json ToJson(const void* value, const ValueType& type) {
    if (type.kind == ValueType::Kind::Plain) return type.write(value, type);
    if (type.kind == ValueType::Kind::Record) return ToJson(value, type.Record());
    json list;
    if (type.kind == ValueType::Kind::List)
        for (size_t i = 0; i < type.count(value); ++i)
            list.push_back(ToJson(type.at(const_cast<void*>(value), i), *type.element()));
    return list;
}

void FromJson(void* value, const ValueType& type, const json& from);

// A field whose name is not in the file is left alone, so one that was added after the save keeps
// its default.
void FromJson(void* record, const ClassInfo& info, const json& from) {
    for (const ClassInfo::Field& field : info.Fields())
        if (from.contains(field.name)) FromJson(field.In(record), *field.type, from[field.name]);
}

void FromJson(void* value, const ValueType& type, const json& from) {
    if (type.kind == ValueType::Kind::Plain) return type.read(value, from.get<std::string>(), type);
    if (type.kind == ValueType::Kind::Record) return FromJson(value, type.Record(), from);
    if (type.kind != ValueType::Kind::List) return;
    // Emptied first, or the defaults would stay in front of the elements read. A null runs the
    // loop zero times and leaves the list empty.
    type.clear(value);
    for (const json& each : from) FromJson(type.add(value), *type.element(), each);
}
}  // namespace

void UStoreUtils::SetItemCount(int itemId, int count) {
    UPlayerUtils::Save(CountKey(itemId), count);
}
int UStoreUtils::GetItemCount(int itemId) {
    return UPlayerUtils::GetInt(CountKey(itemId), 0);
}
// An item never saved counts from 0, and a negative addNum takes away.
void UStoreUtils::AddItemCount(int itemId, int addNum) {
    SetItemCount(itemId, GetItemCount(itemId) + addNum);
}
void UStoreUtils::SetItemLevel(int itemId, int level) {
    UPlayerUtils::Save(LevelKey(itemId), level);
}
int UStoreUtils::GetItemLevel(int itemId) {
    return UPlayerUtils::GetInt(LevelKey(itemId), 0);
}
void UStoreUtils::AddItemLevel(int itemId, int addLevel) {
    SetItemLevel(itemId, GetItemLevel(itemId) + addLevel);
}

void UStoreUtils::SaveData(const std::string& saveName, int value) {
    Settings::SetInt(saveName, value);
    Settings::Save();
}
void UStoreUtils::SaveData(const std::string& saveName, float value) {
    Settings::SetFloat(saveName, value);
    Settings::Save();
}
void UStoreUtils::SaveData(const std::string& saveName, const std::string& value) {
    Settings::SetText(saveName, value);
    Settings::Save();
}

// The class name goes into the settings under the record's own name, so a plain value must not
// share that name.
void UStoreUtils::SaveRecord(const std::string& name, const void* record, const ClassInfo& info) {
    Files::Write(FileOf(name), ToJson(record, info).dump());
    SaveData(name, info.name);
}

void UStoreUtils::ReadRecord(const std::string& name, void* record, const ClassInfo& info) {
    // Without a file the record stays as the caller made it. Text that does not parse throws
    // before a field is touched, but a value of the wrong type throws midway, with the earlier
    // fields already filled.
    const std::optional<std::string> file = Files::Read(FileOf(name));
    if (!file) return;
    Guard([&] { FromJson(record, info, json::parse(*file)); }, [&] { return FileOf(name); });
}

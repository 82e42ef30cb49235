#include "platform/RewardEntry.h"

#include <nlohmann/json.hpp>

#include "ads/JsonExtension.h"
#include "core/Texts.h"
#include "engine/Numbers.h"

std::optional<RewardEntry> RewardEntry::Read(const std::string& text) {
    const List<std::string> parts = Split(text, '_');
    if (parts.Count() < 3) return std::nullopt;
    RewardEntry entry;
    ParseNumber(parts[0], entry.type);
    ParseNumber(parts[1], entry.itemId);
    ParseNumber(parts[2], entry.count);
    return entry;
}

std::vector<RewardEntry> RewardEntry::ReadAll(const nlohmann::json& reply) {
    std::vector<RewardEntry> entries;
    const nlohmann::json* const list = JsonExtension::optArray(reply, "data");
    if (!list) return entries;
    for (const nlohmann::json& each : *list)
        if (const auto entry = Read(JsonExtension::TextOf(each))) entries.push_back(*entry);
    return entries;
}

#include "core/UPlayerUtils.h"

#include <charconv>
#include <random>

#include "core/MD5Code.h"
#include "engine/Numbers.h"
#include "engine/Settings.h"

namespace {
// Says which installation this is, and nothing of the device or its owner.
std::string NewId() {
    std::random_device chance;
    return std::to_string(chance()) + std::to_string(chance());
}

std::string StoreKey(const std::string& key) {
    return MD5Code::Encode(key + UPlayerUtils::imei());
}

template <class Number>
std::string Write(Number value) {
    char text[64];
    return {text, std::to_chars(text, text + sizeof text, value).ptr};
}

template <class Number>
Number Parse(const std::string& text) {
    Number number{};
    ParseNumber(text, number);
    return number;
}
}  // namespace

std::string UPlayerUtils::imei() {
    const std::string known = Settings::GetText("imei");
    if (!known.empty()) return known;
    const std::string id = NewId();
    Settings::SetText("imei", id);
    Settings::Save();
    return id;
}

void UPlayerUtils::Save(const std::string& key, const std::string& value) {
    Settings::SetText(StoreKey(key), MD5Code::Encode(value));
    Settings::Save();
}
void UPlayerUtils::Save(const std::string& key, int value) {
    Save(key, Write(value));
}
void UPlayerUtils::Save(const std::string& key, float value) {
    Save(key, Write(value));
}

std::string UPlayerUtils::GetString(const std::string& key, const std::string& defaultValue) {
    return MD5Code::Decode(Settings::GetText(StoreKey(key), MD5Code::Encode(defaultValue)));
}
int UPlayerUtils::GetInt(const std::string& key, int defaultValue) {
    return Parse<int>(GetString(key, Write(defaultValue)));
}
float UPlayerUtils::GetFloat(const std::string& key, float defaultValue) {
    return Parse<float>(GetString(key, Write(defaultValue)));
}

bool UPlayerUtils::HasKey(const std::string& key) {
    return Settings::Has(StoreKey(key));
}
void UPlayerUtils::DeleteKey(const std::string& key) {
    Settings::Remove(StoreKey(key));
}

/*
 * Turns a language number or code into a file of "key=text" lines and serves its texts from one
 * map. The first access through Current loads the language of the environment, unless SetLanguage
 * has chosen one before. Each SetLanguage replaces the whole set, so changes by AddString and
 * RemoveString last only until then. Labels with a ULanguageItem fetch their text by key when
 * asked to update.
 */
#include "framework/ULanguageManager.h"

#include <cstdlib>
#include <iterator>

#include "core/Texts.h"
#include "engine/screens/Text.h"

BIND(ULanguageItem, Component) {
    FIELDS(key, component);
    CALL(UpdateText);
}

namespace {
constexpr int simplified = 40, traditional = 41, unknown = 42;
// The position is the language's number, so entries must keep their order.
constexpr const char* codes[] = {"af", "ar", "eu", "be", "bg",      "ca",     "zh_Hans", "cs", "da",
                                 "nl", "en", "et", "fo", "fu",      "fr",     "de",      "el", "he",
                                 "hu", "is", "id", "it", "ja",      "ko",     "lv",      "lt", "nn",
                                 "pl", "pt", "ro", "ru", "sr",      "sk",     "sl",      "es", "sv",
                                 "th", "tr", "uk", "vi", "zh_Hans", "zh_Hant"};
static_assert(std::size(codes) == unknown);

// As the environment writes languages whose files have another code.
const std::map<std::string, std::string> otherNames{{"fi", "fu"}, {"nb", "nn"}, {"no", "nn"}};
}  // namespace

std::string ULanguageUtil::SystemLanguageToCode(int systemLanguage) {
    return systemLanguage >= 0 && systemLanguage < unknown ? codes[systemLanguage]
                                                           : codes[simplified];
}

int ULanguageUtil::SystemLanguage() {
    std::string wanted;
    for (const char* const name : {"LANG", "LC_MESSAGES", "LC_ALL"})  // the last one counts most
        if (const char* const value = std::getenv(name); value && *value) wanted = value;
    // These two must be tested before the general "zh", which would take them as simplified.
    if (wanted.starts_with("zh_TW") || wanted.starts_with("zh_HK")) return traditional;
    if (wanted.starts_with("zh")) return simplified;
    // "de_DE.UTF-8" is cut to "de", which stands at 15. A code that isn't in the table, or an
    // empty one, yields the end position 42, which equals unknown.
    std::string code = wanted.substr(0, wanted.find_first_of("_.@"));
    if (const auto other = otherNames.find(code); other != otherNames.end()) code = other->second;
    return static_cast<int>(std::find(std::begin(codes), std::end(codes), code) -
                            std::begin(codes));
}

ULanguageManager::Language& ULanguageManager::Current() {
    if (!current) SetLanguage(ULanguageUtil::SystemLanguage());
    return *current;
}

void ULanguageManager::SetLanguage(int systemLanguage) {
    SetLanguage(ULanguageUtil::SystemLanguageToCode(systemLanguage));
}

void ULanguageManager::SetLanguage(const std::string& langCode) {
    current = Load(langCode);
}

ULanguageManager::Language ULanguageManager::Load(const std::string& code) {
    Language language{code, "", {}};
    const std::string path = "Language/" + code + ".txt";
    if (Resources::Has(path)) language.data = Resources::Text(path);
    // The language is still returned without texts, so each later lookup logs its key and gives
    // "".
    if (language.data.empty()) Log::Error("Resources/Language/" + code + "配置文件加载失败！");
    std::string lines = language.data;
    // Works on a copy, since GetText returns the data unchanged. "\r\n" becomes two breaks, and an
    // empty line between them has no '=' to be read.
    std::ranges::replace(lines, '\r', '\n');  // older systems end them so
    for (const std::string& line : Split(lines, '\n')) {
        // Only the first '=' separates: "a=b=c" gives the key "a" and the text "b=c".
        const size_t end = line.find('=');
        if (end == std::string::npos) continue;
        std::string text = line.substr(end + 1);
        for (size_t at; (at = text.find("/n")) != std::string::npos;) text.replace(at, 2, "\n");
        const std::string key = Trimmed(line.substr(0, end));
        // emplace doesn't overwrite, so the first of two equal keys wins and the second is logged.
        if (!language.lanDic.emplace(key, Trimmed(text)).second) Log::Error("字段重复:" + key);
    }
    return language;
}

bool ULanguageManager::HasString(const std::string& key) {
    const bool isKnown = GetAll().contains(key);
    if (!isKnown) Log::Error("语言包中不包含字段:" + key);
    return isKnown;
}

std::string ULanguageManager::GetString(const std::string& key) {
    return HasString(key) ? GetAll().at(key) : "";
}

void ULanguageManager::AddString(const std::string& key, const std::string& value) {
    Current().lanDic[key] = value;
}

void ULanguageManager::RemoveString(const std::string& key) {
    if (!Current().lanDic.erase(key)) Log::Error("移除字段失败:" + key);
}

void ULanguageItem::SetValue() {
    if (!component) component = GetInChildren<Text>(true);
    // Without a key the label keeps the text it already has.
    if (component && !key.empty()) component->text = ULanguageManager::GetString(key);
}

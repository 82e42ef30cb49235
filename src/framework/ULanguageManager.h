// The framework's texts in the player's language: data/Language/zh_Hans.txt holds a line "key=text"
// for each, with "/n" for a line break. The game's own screens carry their texts themselves.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/Component.h"

class Text;

class ULanguageUtil {
  public:
    // The systems' numbers of languages, from 0 for Afrikaans to 41 for traditional Chinese, and 42
    // for none that is known. What has no code of its own is read as simplified Chinese.
    static std::string SystemLanguageToCode(int systemLanguage);
    static int SystemLanguage();  // the player's, by the environment
};

class ULanguageManager {
  public:
    using Texts = std::map<std::string, std::string>;

    static void SetLanguage(int systemLanguage);
    static void SetLanguage(const std::string& langCode);
    static std::string GetLang() { return Current().languageCode; }

    // What is missing is empty, and an error in the log.
    static std::string GetString(const std::string& key);
    static bool HasString(const std::string& key);
    static void AddString(const std::string& key, const std::string& value);
    static void RemoveString(const std::string& key);
    static const Texts& GetAll() { return Current().lanDic; }
    static int GetCount() { return static_cast<int>(GetAll().size()); }
    static std::string GetText() { return Current().data; }  // the file as it stands

  private:
    struct Language {
        std::string languageCode, data;
        Texts lanDic;
    };
    static Language Load(const std::string& code);
    static Language& Current();  // the player's own before another one was set
    static inline std::optional<Language> current;
};

// Writes the text of its key into a label.
class ULanguageItem : public Component {
  public:
    void SetValue();
    void UpdateText() { SetValue(); }
    void OnFirstFrame() override { SetValue(); }

    std::string key;
    Ref<Text> component;  // the first one below its object when it names none
};

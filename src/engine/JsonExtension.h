// Reads what servers and the phone's native side send, as JSON. Whatever is missing or of another
// kind than expected gives the default.
#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

class JsonExtension {
  public:
    using Json = nlohmann::json;
    // An object, or null when the text is none.
    static Json Parse(const std::string& text);
    static Json ParseList(const std::string& text);  // the same for a list

    static int optInt(const Json& dict, const std::string& key, int def);  // texts count too
    static std::string optString(const Json& dict, const std::string& key,
                                 const std::string& def = "");  // other values as their JSON text
    static const Json* optJson(const Json& dict, const std::string& key);  // an object
    static const Json* optArray(const Json& dict, const std::string& key);

    static std::string TextOf(const Json& value);
    // A whole number with blanks around it and a plus before it, as people write them.
    static bool ReadInt(const std::string& text, int& number);
    static std::string Write(const Json& value);  // also of texts that are broken
};

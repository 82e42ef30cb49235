// Values that a server sent along, by name and as texts. What is missing or can't be read gives the
// default.
#pragma once

#include <map>
#include <string>

class ServerParams {
  public:
    std::map<std::string, std::string> values;

    bool GetB(const std::string& key, bool def) const;  // a number above 0
    int GetI(const std::string& key, int def) const;
    float GetF(const std::string& key, float def) const;
    std::string GetS(const std::string& key, const std::string& def) const;

  private:
    template <class Number>
    Number Get(const std::string& key, Number def) const;
};

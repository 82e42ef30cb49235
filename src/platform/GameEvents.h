// The game's events for statistics that count new players: first visits of pages, the tutorial,
// levels, and what is earned and spent.
#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

class GameEvents {
  public:
    // Each once in the life of an installation.
    static void sendEnterMainPage() { SendOnce("FirstLoginScreen"); }
    static void sendEnterLevelPage() { SendOnce("FirstLoginLevel"); }
    static void sendEnterRolePage() { SendOnce("FirstLoginRole"); }
    static bool isTagSend(const std::string& tag);
    static void setTagSend(const std::string& tag);

    static void sendStartTutorial() { Send("StartTutorial"); }
    static void sendEndTutorial();
    static void sendGameStart(int level) { SendOfLevel("zLevelStart", level); }
    static void sendGameResult(int level, bool result);

    static void sendLevelUp(const std::string& character, int64_t level);
    static void sendSpendVirtualCurrency(const std::string& itemName,
                                         const std::string& virtualCurrencyName, double value);
    static void sendEarnVirtualCurrency(const std::string& virtualCurrencyName, double value);

  private:
    static void Send(const std::string& name);
    static void SendOnce(const std::string& name);
    static void SendOfLevel(const std::string& name, int level);
    static void SendJson(const std::string& name, const nlohmann::json& values);
};

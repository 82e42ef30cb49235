/*
 * Hands the game's events to KivraSDK. Plain names go out through two event calls and a test
 * toast, and one-time names pass a stored mark first. Events of a level carry its number, while
 * those with several values are written as JSON and go only to the stream.
 */
#include "platform/GameEvents.h"

#include <nlohmann/json.hpp>

#include "ads/DataHelper.h"
#include "engine/JsonExtension.h"
#include "platform/KivraSDK.h"

bool GameEvents::isTagSend(const std::string& tag) {
    // The mark is stored under the event's own name, so a renamed event counts as not yet sent.
    return DataHelper::GetInt("tag_" + tag) == 1;
}
void GameEvents::setTagSend(const std::string& tag) {
    DataHelper::SetInt("tag_" + tag, 1);
}

void GameEvents::Send(const std::string& name) {
    KivraSDK::SendStreamEvent(name, "", false);
    KivraSDK::sendFBEvent(name);
    KivraSDK::showTestToast(name);
}

void GameEvents::SendOnce(const std::string& name) {
    if (isTagSend(name)) return;
    // Marked before it is sent, so a name goes out at most once even if the sending fails.
    setTagSend(name);
    Send(name);
}

void GameEvents::SendOfLevel(const std::string& name, int level) {
    constexpr int lastWithItsOwnEvent = 99;
    const std::string number = std::to_string(level);
    KivraSDK::SendStreamEvent(name, "lv_" + number, false);
    // The stream gets the level as a parameter, the other call as part of the name: level 12 gives
    // "lv_12" there and a name ending in "_12" here. From level 100 on this call is left out, so
    // the set of names stops growing.
    if (level <= lastWithItsOwnEvent) KivraSDK::sendFBEvent(name + "_" + number);
    KivraSDK::showTestToast(name + " " + number);
}

void GameEvents::SendJson(const std::string& name, const nlohmann::json& values) {
    KivraSDK::SendStreamEventJson(name, JsonExtension::Write(values), false);
}

void GameEvents::sendEndTutorial() {
    Send("EndTutorial");
    KivraSDK::sendCompletedTutorialEvent();
}

void GameEvents::sendGameResult(int level, bool result) {
    if (result) KivraSDK::sendCompleLevelEvent(level);
    SendOfLevel(result ? "zLevelSuccess" : "zLevelFail", level);
}

void GameEvents::sendLevelUp(const std::string& character, int64_t level) {
    // A list of pairs that begin with strings becomes a JSON object, with "character" and "level"
    // as its keys.
    SendJson("level_up", {{"character", character}, {"level", level}});
    KivraSDK::showTestToast("level_up");
}
void GameEvents::sendSpendVirtualCurrency(const std::string& itemName,
                                          const std::string& virtualCurrencyName, double value) {
    SendJson("spend_virtual_currency", {{"item_name", itemName},
                                        {"value", value},
                                        {"virtual_currency_name", virtualCurrencyName}});
    KivraSDK::showTestToast("spend_virtual_currency");
}
void GameEvents::sendEarnVirtualCurrency(const std::string& virtualCurrencyName, double value) {
    SendJson("earn_virtual_currency",
             {{"value", value}, {"virtual_currency_name", virtualCurrencyName}});
}

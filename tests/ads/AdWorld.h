// A game whose ad server sends this document, with ads that answer as the test says.
#pragma once

#include "ads/ADManager.h"
#include "ads/Handler.h"
#include "ads/InternalHelper.h"
#include "ads/LAdsAPI.h"
#include "ads/LoadEvents.h"
#include "ads/LoaderManager.h"
#include "ads/LocalAds.h"
#include "ads/LogHelper.h"
#include "ads/PushDataManager.h"
#include "core/GameWorld.h"

// The switches it sets are static and shared by the whole process, so only one may live at a time.
class AdWorld : public GameWorld {
  public:
    using Answer = LocalAds::Answer;

    // The answers and the document must be set before InitSDK. The listener is added after it and
    // before the frames in which the first loads are asked for.
    explicit AdWorld(const std::string& document, Answer loads = Answer::Good) {
        LogHelper::openLog = true;
        LocalAds::loads = loads;
        LocalAds::plays = Answer::None;
        // Stored as the saved copy of the settings, so no server is needed.
        Settings::SetText("ad_config_cache_pre", document);
        Settings::Save();
        LAdsAPI::InitSDK();
        LoaderManager::LoadAdEvent = {
            [this](AdType, const AdUnit& unit) { asked += unit->mAdUnitID + " "; }};
        Frames(3);
    }
    ~AdWorld() {
        // The listener holds this world's address and must not outlive it.
        LoaderManager::LoadAdEvent = {};
        LocalAds::loads = LocalAds::plays = Answer::ByChance;
    }

    // What was asked for since the last call.
    std::string Asked() { return std::exchange(asked, ""); }
    // Names in the pool's order, each followed by a blank, as in "a b ".
    std::string Pool(AdType type) {
        std::string units;
        const AdUnits pool = PushDataManager::copyAds()[type];
        for (const AdUnit& unit : pool) units += unit->mAdUnitID + " ";
        return units;
    }
    // Searches errors as well as plain lines, so a false means that the text is in neither.
    bool HasLogged(const std::string& text) {
        const auto holds = [&text](const std::string& line) {
            return line.find(text) != std::string::npos;
        };
        return std::any_of(lines.begin(), lines.end(), holds) ||
               std::any_of(errors.begin(), errors.end(), holds);
    }
    // Calls the handler by its name through the class record, so a test can pass any method as
    // text.
    static void Tell(const std::string& method, const std::string& event) {
        World::Find("__dynamic_event__")
            ->Get<LoadEvents>()
            ->Class()
            .Call(World::Find("__dynamic_event__")->Get<LoadEvents>().Get(), method, event);
    }

  private:
    std::string asked;
};

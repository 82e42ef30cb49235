// How an ad ended, as all screens hear it, and the game's cards that advertise other games.
#pragma once

#include <functional>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

#include "engine/Component.h"

enum class PushType { AD = 0, Video = 1, KivraWall = 3 };  // between screens, with a reward, a wall

enum class AdPlayResultCode {
    成功 = 0,  // watched to its end
    VIP跳过 = 1,
    CD = 2,
    上限 = 3,
    其他广告播放中 = 4,
    无数据 = 5,
    跳过 = 6,
    未知 = 7
};

// The last one is what is left of a cool-down, in seconds.
using AdResultCallback = std::function<void(bool, PushType, AdPlayResultCode, int)>;

struct GameShowData {
    int id = 0;
    std::string title, icon, description, downloadUrl, img, banner, packageName;
    bool isHorizontal = false;
    std::string logoFilePath;
    std::function<void(int)> clickEvt;  // takes the position

    // Throws an Error when there is no number to know it by.
    static GameShowData Parse(const nlohmann::json& json);
    static GameShowData Parse(const std::string& data);
    static std::string TryGetForDic(const nlohmann::json& dic, const std::string& key,
                                    const std::string& def);
};

// Lies on an object that the phone tells by name how its ad ended. All take the ad's type as a
// number; behind a "_" may follow seconds or a value.
class U3DAdResultCallback : public Component {
  public:
    std::function<void(bool, PushType, AdPlayResultCode, float)> OnResultEvt;

    void OnSuccess(std::string type);
    void OnVIPSkip(std::string type);
    void OnFail(std::string type);
    void OnSkip(std::string type);
    void OnNoData(std::string type);
    void OnPlaying(std::string type);
    void OnLimit(std::string type);
    void OnCD(std::string data);
    void OnKivraWallReward(std::string data);
    std::string toString();
    void OnCreate() override { object.KeepAcrossScenes(); }

  private:
    void Report(const std::string& name, const std::string& data, bool isSuccess,
                AdPlayResultCode code, bool hasValue = false);
};

// What in a scene drives the weather: a chance at the level's start, a place that the hero passes,
// or a wave of an enemy room.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "world/WeatherMgr.h"

class Animator;
class EnemyCreat;

// A thing that moves otherwise in each weather, such as a parasol that closes in the rain.
class DynamicObject : public Component {
  public:
    void SetState(weatherType type);

    weatherType curType = weatherType::Null;
};

struct weatherRateData {
    weatherType type = weatherType::Null;
    float rate = 0;  // from 0 to 1
};

// Draws the weather when the hero comes.
class SingleWeather : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    List<weatherRateData> data;
    int num = 0;  // weather objects, 100 apart
    Vector3 creatPos;
    Ref<Object> dynamicObjectParent;
    bool isCreated = false;

  private:
    const weatherRateData* Draw() const;
    void SetDynamicObjects(weatherType type) const;
};

// Gives way to other weather when the hero comes.
class ShowWeather : public Component {
  public:
    void OnTriggerEnter(Object& other) override;

    Ref<Object> hideWeather, showWeather;
    bool isTrigger = false;
};

enum class FogTriggerType { 进入 = 0, 退出 = 1 };  // fog comes, fog goes

// Changes fog, weather and sky once, when the hero comes or when the room on the same object
// reaches a wave. Hidden, it takes all of it back.
class FogTrigger : public Component {
  public:
    void SetFogChange(FogTriggerType change);

    void OnShow() override { isTrigger = false; }
    void OnFrame() override;
    void OnHide() override;
    void OnTriggerEnter(Object& other) override;

    FogTriggerType type = FogTriggerType::进入;
    bool isTrigger = false;
    int waveNum = 0;            // of the room; the first is 1 and has come before the fight begins
    bool isUseWaveNum = false;  // the hero's coming alone changes nothing

    bool isUseFog = true;
    float delayTime = 0, changeTime = 1;
    Colour changeColor;

    bool isUseWeather = true;
    weatherType _weatherType = weatherType::Null;
    bool isBig = false;
    int num = 0;
    Vector3 pos;
    float weatherDelay = 0;
    bool isBossCamera = false;  // leaves the weather alone

    bool isChangeSky = false;
    Colour skyColor;
    float skyChangeTime = 1, skyDelayTime = 0;

  private:
    void Fire();
};

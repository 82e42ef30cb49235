// The weather of a level: snow, rain or leaves along the road, the snow that stays lying on ground,
// roofs and trees, fog, and a tinted sky. One lives for the whole game; triggers in the scenes
// drive it (WeatherTriggers.h), and every level begins under a clear sky.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Material;
class WeatherSound;

enum class weatherType { Null = 0, Snow = 1, Rain = 2, Leaf = 3 };

// A part of the picture where a flurry of leaves blows by now and then, while leaves fall.
struct LeafEffet {
    float leafEffectInterval = 10;                             // seconds from one to the next
    float leafEffectExitTime = 2;                              // how long it is there
    float leafEffectPosY = 0;                                  // of the picture's height
    float leafEffectPosZMin = 0.3f, leafEffectPosZMax = 0.7f;  // of its width
    float leafEffectTime = 0;                                  // since the last one
    Ref<Object> leafEffectObj;
};

class WeatherMgr : public Component {
  public:
    static Ref<WeatherMgr> Instance;

    static void Init();  // for a new level
    // A row of weather objects from "Weather/", 100 apart, from the start of the level on, or from
    // the camera when the hero has left that behind.
    void SetWeather(weatherType type, int num, Vector3 pos, bool isBig);
    void HideAllWeather();  // what is in the air still falls
    // Each takes the place of a change that is under way. Times in seconds.
    void ChangeFog(float delay, float change, Colour colour);
    void BackFog(float delay, float change);
    void ChangeSky(float delay, float change, Colour colour);
    void BackSky(float change);

    void OnCreate() override;
    void OnFrame() override;
    void OnDestroy() override;

    List<Ref<Object>> weatherPool;  // of this level; hidden ones are used again
    Vector3 weatherFixPos;
    weatherType curType = weatherType::Null;
    bool isWeather = false;
    bool isFog = false, isSky = false;  // changed, and not on the way back

    float fogStart = 116;  // units from the camera: behind the road, where nobody fights

    List<Ref<Material>> materialTextureList;  // on which snow stays
    Curve snowComeCurve, snowExitCurve;       // how much of it, by seconds
    bool isExitSnow = false;

    List<LeafEffet> leafEffectListData;
    float leafEfecetDeviation = 10;  // no flurry so near to the hero
    Ref<Object> leafEffect;

  private:
    void Reset();
    void CheckSound();
    void SetSnowCover(float cover);
    void StepSnow();
    void StepLeaves(LeafEffet& leaves);
    Vector3 PlaceForLeaves(const LeafEffet& leaves) const;
    Sequence FadeFog(float delay, float change, Colour colour, float start);
    Sequence FadeSky(float delay, float change, Colour tint);

    Running fogFade, skyFade;
    Colour usualFog;  // of this level
    float usualFogStart = 0;
    bool isFogKnown = false;
    float snowTime = 0, snowCover = 0;
};

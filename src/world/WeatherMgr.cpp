/*
 * Runs a level's weather as separate strands: falling objects, snow cover, leaf flurries, fog and
 * sky tint. SetWeather arranges the falling objects from a pool and sets curType, by which OnFrame
 * lets snow grow or leaves blow, while the sound follows what is still falling. Fog and sky fade
 * in coroutines that write to Light::now, one of each at a time. Snow cover is written into
 * materials, which keep it, so Reset clears it at a scene change, on creation and at the end.
 */
#include "world/WeatherMgr.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/Scenes.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Light.h"
#include "engine/picture/Material.h"
#include "player/Player.h"
#include "world/CameraMgr.h"
#include "world/Downfall.h"
#include "world/StartPoint.h"
#include "world/WeatherSound.h"

BIND_ENUM(weatherType, Null, Snow, Rain, Leaf)
BIND_RECORD(LeafEffet) {
    FIELDS(leafEffectInterval, leafEffectExitTime, leafEffectPosY, leafEffectPosZMin,
           leafEffectPosZMax);
}
BIND(WeatherMgr, Component) {
    FIELDS(materialTextureList, snowComeCurve, snowExitCurve);
    FIELDS(fogStart, leafEffectListData, leafEfecetDeviation, leafEffect);
    FIELDS(curType, isWeather, isFog, isSky, isExitSnow);
    CALL(HideAllWeather);
}

namespace {
constexpr float distanceOfObjects = 100;

// The old scene's triggers change the weather once more as they end.
const bool isReset = (Scenes::OnChange(WeatherMgr::Init), true);

// The names stand in the enum's order, as its value is the index: Rain with isBig gives
// "Weather/Rain_big".
std::string TemplateOf(weatherType type, bool isBig) {
    const char* const names[] = {"", "Snow", "Rain", "Leaf"};
    return std::string("Weather/") + names[static_cast<int>(type)] + (isBig ? "_big" : "");
}

// With the start at 0 and a TheCameraZArea of 50, a hero at 30 gets weather from 0 on, one at 300
// from the camera on. Without a start point the hero's own place serves.
float StartOfWeather() {
    const Ref<Player> hero = Data::self->CurPlayer;
    const Ref<StartPoint> start = Data::self->curStartPoint;
    const float heroZ = hero ? hero->object.Position().z : 0;
    const float startZ = start ? start->object.Position().z : heroZ;
    const Ref<CameraMgr> camera = CameraMgr::self;
    const bool isFar = camera && heroZ - startZ > camera->TheCameraZArea;
    return isFar ? camera->object.Position().z : startZ;
}
}  // namespace

Ref<WeatherMgr> WeatherMgr::Instance;

void WeatherMgr::Init() {
    if (Instance) Instance->Reset();
}

void WeatherMgr::OnCreate() {
    Instance = *this;
    object.KeepAcrossScenes();
    Reset();
}

void WeatherMgr::OnDestroy() {
    Reset();
    Light::now.skyTint = {};
}

void WeatherMgr::Reset() {
    // A fade that ran on would write the old level's colours into the new one.
    fogFade.Stop();
    skyFade.Stop();
    weatherPool.Clear();  // they go with their scene
    curType = weatherType::Null;
    isWeather = isExitSnow = isFog = isSky = isFogKnown = false;
    SetSnowCover(0);
}

void WeatherMgr::OnFrame() {
    CheckSound();
    // Leaves need the hero's place. Once he is gone the weather stays off until the next
    // SetWeather, though snow may still melt.
    isWeather = isWeather && Data::self->CurPlayer;
    if (isExitSnow || (isWeather && curType == weatherType::Snow)) StepSnow();
    if (isWeather && curType == weatherType::Leaf)
        for (LeafEffet& leaves : leafEffectListData) StepLeaves(leaves);
}

void WeatherMgr::SetWeather(weatherType type, int num, Vector3 pos, bool isBig) {
    if (type == weatherType::Null) return HideAllWeather();
    const Ref<Object> kind = Resources::Template(TemplateOf(type, isBig));
    if (!kind) return;
    weatherFixPos = {0, 0, StartOfWeather()};
    int placed = 0;
    const auto place = [&](Object& one) {
        const Vector3 along{0, 0, distanceOfObjects * static_cast<float>(placed++)};
        one.SetPosition(weatherFixPos + along + pos);
        one.Show();
        one.Get<Downfall>()->Begin();
    };
    // Objects of the right kind move into the new row, up to num; the others end. With num 3 and
    // two that match, these go 0 and 100 along from the start, and a copy is made for 200.
    for (const Ref<Object>& one : weatherPool) {
        if (one->name == kind->name && placed < num)
            place(*one);
        else
            one->Get<Downfall>()->End();
    }
    while (placed < num) {
        const Ref<Object> one = Object::Copy(kind);
        // The pool is searched by name, so a copy must carry its template's.
        one->name = kind->name;
        weatherPool.Add(one);
        place(*one);
    }
    isExitSnow = type != weatherType::Snow && snowCover > 0;
    // Compared before curType changes: the same weather set again lets snow go on along its curve.
    if (type != curType) snowTime = 0;
    isWeather = true;
    curType = type;
}

void WeatherMgr::HideAllWeather() {
    for (const Ref<Object>& one : weatherPool)
        if (one) one->Get<Downfall>()->End();  // at a scene's end some are gone
    // A second call finds curType Null and doesn't start the melting over.
    if (curType == weatherType::Snow) {
        isExitSnow = true;
        snowTime = 0;
    }
    curType = weatherType::Null;
    isWeather = false;
}

// Asks the objects and not curType, so the sound can outlast HideAllWeather. If several fall, the
// last in the pool is heard.
void WeatherMgr::CheckSound() {
    Ref<AudioClip> heard;
    for (const Ref<Object>& one : weatherPool)
        if (const Ref<Downfall> fall = one->Get<Downfall>(); fall->IsFalling()) heard = fall->sound;
    if (const Ref<WeatherSound> sound = Get<WeatherSound>()) sound->Play(heard);
}

// Snow that melts or falls again goes on from what lies there.
void WeatherMgr::StepSnow() {
    snowTime += Clock::deltaTime;
    // With 0.6 lying and the curve at 0.2, the cover stays at 0.6 until the curve passes it.
    // Melting works the other way round, and ends once snowExitCurve brings the cover to 0.
    if (!isExitSnow) return SetSnowCover(std::max(snowCover, snowComeCurve.At(snowTime)));
    SetSnowCover(std::min(snowCover, snowExitCurve.At(snowTime)));
    isExitSnow = snowCover > 0;
}

void WeatherMgr::SetSnowCover(float cover) {
    snowCover = cover;
    for (const Ref<Material>& material : materialTextureList)
        if (material) material->snow = cover;
}

void WeatherMgr::StepLeaves(LeafEffet& leaves) {
    leaves.leafEffectTime += Clock::deltaTime;
    // Time runs from one start to the next: with 10 and 2 seconds, the first flurry comes after
    // 10, later ones after 12, when the last has been hidden.
    const float shown = leaves.leafEffectObj ? leaves.leafEffectExitTime : 0;
    if (leaves.leafEffectTime <= leaves.leafEffectInterval + shown || !Camera::Main()) return;
    leaves.leafEffectTime = 0;
    if (!leaves.leafEffectObj) leaves.leafEffectObj = Object::Copy(leafEffect);
    const Ref<Object> flurry = leaves.leafEffectObj;
    flurry->SetPosition(PlaceForLeaves(leaves));
    flurry->Show();
    Tool::SetCoroutine(
        *this, [flurry] { SetActive(flurry, false); }, leaves.leafEffectExitTime);
}

Vector3 WeatherMgr::PlaceForLeaves(const LeafEffet& leaves) const {
    const Ref<Camera> camera = Camera::Main();
    const float heroZ = Data::self->CurPlayer->object.Position().z;
    Vector3 place;
    // Bounded, since the whole range may lie too near to the hero; the last draw then stands.
    for (int draws = 0; draws < 100; ++draws) {
        const float across =
            Random::effects.Between(leaves.leafEffectPosZMin, leaves.leafEffectPosZMax);
        place = camera->ScreenToWorld({across * Camera::screen.x,
                                       leaves.leafEffectPosY * Camera::screen.y,
                                       camera->object.Position().x});
        if (std::abs(place.z - heroZ) >= leafEfecetDeviation) break;
    }
    return place;
}

void WeatherMgr::ChangeFog(float delay, float change, Colour colour) {
    if (!Data::self->CurPlayer) return;
    // Noted at a level's first change; a later one would take the changed fog for the usual.
    if (!isFogKnown) {
        usualFog = Light::now.fog;
        usualFogStart = Light::now.fogStart;
    }
    isFogKnown = isFog = true;
    fogFade.Stop();
    fogFade = Run(FadeFog(delay, change, colour, fogStart));
}

void WeatherMgr::BackFog(float delay, float change) {
    if (!Data::self->CurPlayer || !isFog) return;
    isFog = false;
    fogFade.Stop();
    fogFade = Run(FadeFog(delay, change, usualFog, usualFogStart));
}

Sequence WeatherMgr::FadeFog(float delay, float change, Colour colour, float start) {
    co_await Seconds(delay);
    // Read after the delay, so the fade starts from what is seen then.
    const Colour oldColour = Light::now.fog;
    const float oldStart = Light::now.fogStart;
    for (float passed = 0; passed < change; passed += Clock::deltaTime) {
        Light::now.fog = Lerp(oldColour, colour, passed / change);
        Light::now.fogStart = Lerp(oldStart, start, passed / change);
        co_await NextFrame();
    }
    // The loop stops short of the goal, and with change 0 it doesn't run at all, so the end values
    // are set outright.
    Light::now.fog = colour;
    Light::now.fogStart = start;
}

void WeatherMgr::ChangeSky(float delay, float change, Colour colour) {
    if (!Data::self->CurPlayer) return;
    isSky = true;
    skyFade.Stop();
    skyFade = Run(FadeSky(delay, change, colour));
}

void WeatherMgr::BackSky(float change) {
    if (!Data::self->CurPlayer) return;
    isSky = false;
    skyFade.Stop();
    // The default colour means no tint, as in OnDestroy.
    skyFade = Run(FadeSky(0, change, {}));
}

Sequence WeatherMgr::FadeSky(float delay, float change, Colour tint) {
    co_await Seconds(delay);
    const Colour old = Light::now.skyTint;
    for (float passed = 0; passed < change; passed += Clock::deltaTime) {
        Light::now.skyTint = Lerp(old, tint, passed / change);
        co_await NextFrame();
    }
    Light::now.skyTint = tint;
}

/*
 * Turns the hero's arrival, his touch or a wave of a room into calls on the one WeatherMgr.
 * SingleWeather and FogTrigger wait until Data has a current player, act once behind a flag that
 * OnShow clears, and take their changes back in OnHide. ShowWeather only swaps two scene objects
 * and hides its own. Calls to the manager are left out while its Instance is null.
 */
#include "world/WeatherTriggers.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "enemies/rooms/EnemyCreat.h"
#include "engine/animation/Animator.h"
#include "player/Player.h"

BIND(DynamicObject, Component) {
    FIELD(curType);
}
BIND_RECORD(weatherRateData) {
    FIELDS(type, rate);
}
BIND(SingleWeather, Component) {
    FIELDS(data, num, creatPos, dynamicObjectParent);
}
BIND(ShowWeather, Component) {
    FIELDS(hideWeather, showWeather);
}
BIND_ENUM(FogTriggerType, 进入, 退出)
BIND(FogTrigger, Component) {
    FIELDS(type, isUseWaveNum, waveNum);
    FIELDS(isUseFog, delayTime, changeTime, changeColor);
    FIELDS(isUseWeather, _weatherType, isBig, num, pos, weatherDelay, isBossCamera);
    FIELDS(isChangeSky, skyColor, skyChangeTime, skyDelayTime);
}

void DynamicObject::SetState(weatherType type) {
    if (type == curType) return;
    curType = type;
    Get<Animator>()->SetInteger("StateI", static_cast<int>(type));
}

void SingleWeather::OnShow() {
    isCreated = false;
}

void SingleWeather::OnFrame() {
    if (isCreated || !Data::self->CurPlayer) return;
    // Set before the draw, so a draw that yields nothing counts too and isn't repeated in the next
    // frame.
    isCreated = true;
    const weatherRateData* const drawn = Draw();
    if (!drawn || !WeatherMgr::Instance) return;
    WeatherMgr::Instance->SetWeather(drawn->type, num, creatPos, false);
    SetDynamicObjects(drawn->type);
}

void SingleWeather::OnHide() {
    if (WeatherMgr::Instance) WeatherMgr::Instance->HideAllWeather();
    SetDynamicObjects(weatherType::Null);
}

// Each entry has its chance in a draw of its own, above the share of the one before it.
const weatherRateData* SingleWeather::Draw() const {
    // With rates 0.3 and 0.5, a first number below 0.3 picks entry 0. Otherwise a new number is
    // drawn, and one above 0.3 and below 0.8 picks entry 1. The lower bound is the rate of the
    // previous entry alone, not a sum, so the order of the entries matters.
    for (int i = 0; i < data.Count(); ++i) {
        const float drawn = Random::effects.Fraction();
        const float low = i > 0 ? data[i - 1].rate : 0;
        if ((i == 0 || drawn > low) && drawn < low + data[i].rate) return &data[i];
    }
    return nullptr;
}

void SingleWeather::SetDynamicObjects(weatherType type) const {
    if (!dynamicObjectParent) return;
    for (const Ref<DynamicObject>& each : dynamicObjectParent->GetAllInChildren<DynamicObject>())
        each->SetState(type);
}

void ShowWeather::OnTriggerEnter(Object& other) {
    if (isTrigger || !Player::IsHero(other)) return;
    isTrigger = true;
    SetActive(hideWeather, false);
    SetActive(showWeather, true);
    object.Hide();
}

void FogTrigger::SetFogChange(FogTriggerType change) {
    const Ref<WeatherMgr> weather = WeatherMgr::Instance;
    if (!isUseFog || !weather) return;
    if (change == FogTriggerType::退出)
        weather->BackFog(0, changeTime);
    else
        weather->ChangeFog(delayTime, changeTime, changeColor);
}

void FogTrigger::OnFrame() {
    if (isTrigger || !Data::self->CurPlayer) return;
    const Ref<EnemyCreat> room = Get<EnemyCreat>();
    // CurWaveI counts from 0 and waveNum from 1: a waveNum of 3 fires while CurWaveI is 2.
    // isUseWaveNum isn't asked here; it only shuts out the hero's touch.
    if (room && room->CurWaveI + 1 == waveNum) Fire();
}

void FogTrigger::OnTriggerEnter(Object& other) {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!isTrigger && !isUseWaveNum && hero && &hero->object == &other) Fire();
}

void FogTrigger::Fire() {
    isTrigger = true;
    SetFogChange(type);
    const Ref<WeatherMgr> weather = WeatherMgr::Instance;
    if (!weather) return;
    // The manager is captured now, but the type, number and place are read from the fields when
    // the call runs.
    if (isUseWeather && !isBossCamera)
        Tool::SetCoroutine(
            *this, [this, weather] { weather->SetWeather(_weatherType, num, pos, isBig); },
            weatherDelay);
    if (isChangeSky) weather->ChangeSky(skyDelayTime, skyChangeTime, skyColor);
}

void FogTrigger::OnHide() {
    const Ref<WeatherMgr> weather = WeatherMgr::Instance;
    if (!weather) return;
    // Doesn't ask isTrigger, so hiding clears the weather whether or not Fire has run.
    weather->HideAllWeather();
    if (isUseFog) weather->BackFog(0, changeTime);
    if (isChangeSky) weather->BackSky(skyChangeTime);
}

/*
 * Sends each sound to one of four outputs: music, one-shot effects, the speaking voice and a loop.
 * The clip lists by role are built from the role sheets on creation; IsVoice searches them later,
 * so that a voice handed in as an effect goes to the voice source, where it replaces the one
 * before. The stored switch is applied on the first frame. Volume changes are passed on to all
 * four outputs and to SoundSpecialEffectMgr.
 */
#include "core/SoundEffectMgr.h"

#include "core/Music.h"
#include "core/RoleSheet.h"
#include "core/SoundSpecialEffectMgr.h"
#include "core/UPlayerUtils.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"

BIND_RECORD(SoundEffectMgr::PlayerI_Audio) {
    FIELD(playerI_Audio);
}
BIND(SoundEffectMgr, Component) {
    FIELDS(music, bgAS, effectAS);
    FIELDS(speakAS, loopaudio);
    FIELDS(M_BG_Menu, M_BG_Try, m_BG_Sky, M_BG_SkyBoss, E_Btn_Back, E_Btn_Click, E_Btn_Start,
           E_Open_ReadPacket, E_logo, E_UpLV_Down, E_UpLV_Ani, E_UI_Tank, E_UI_TankCar, E_UI_Plane,
           E_UI_PlaneAir);
    FIELDS(E_UI_CarI_PlayerI, E_Settle_Star, E_Pass_Level, E_EndlessSuccess, E_Settle_Fail,
           E_Settle_Success, E_Login_Get, E_Luckey_Get, E_LotteryGet, E_TreasureOpen, E_Role1_5,
           E_TargetApp);
    FIELDS(E_SkyBossWarn, E_Tank6DuoJiao, E_FlySkillCome, E_TransformCar, E_TransformRobot,
           E_T5_Try, E_T5_Hand, E_T5_Foot, E_Score, E_Repair, E_BuyChange, E_PropTip, E_Refusal,
           E_UI_RabbitFirstComeInAC);
    FIELD(platMoveAC);
    CALL(beAllSoundPlay);
    CALL(SetAllSoundPlay);
    CALL(SetAllSoundStop);
    CALL(IsLoopPlaying);
}

Ref<SoundEffectMgr> SoundEffectMgr::self;

namespace {
constexpr const char* switchKey = "SoundManager.beAllSoundPlay";

void PlayFromStart(const Ref<AudioSource>& source, const Ref<AudioClip>& clip) {
    source->clip = clip;
    source->Play();
}
}  // namespace

void SoundEffectMgr::OnCreate() {
    self = *this;
    object.KeepAcrossScenes();
    E_UI_Tank = RoleSheet::Column(RoleType::T_Sheep, &RoleSheet::voice);
    E_UI_TankCar = RoleSheet::Column(RoleType::T_Sheep, &RoleSheet::entrance);
    E_UI_Plane = RoleSheet::Column(RoleType::T_Car, &RoleSheet::voice);
    E_UI_PlaneAir = RoleSheet::Column(RoleType::T_Car, &RoleSheet::entrance);
    const auto calls = RoleSheet::Column(RoleType::T_Sheep, &RoleSheet::calls);
    // Needs E_UI_Plane for the number of rows and E_UI_Tank for their content, so both must be
    // filled before. A driver without calls of his own keeps his ordinary voice in each row.
    E_UI_CarI_PlayerI.assign(E_UI_Plane.size(), {E_UI_Tank});
    // Calls are dealt out in turn: with 3 of them, vehicles 0 to 4 get calls 0, 1, 2, 0, 1.
    // Skipping empty lists also keeps the remainder from dividing by zero.
    for (int car = 0; car < E_UI_CarI_PlayerI.Count(); ++car)
        for (int driver = 0; driver < calls.Count(); ++driver)
            if (const auto& own = calls[driver]; !own.IsEmpty())
                E_UI_CarI_PlayerI[car].playerI_Audio[driver] = own[car % own.Count()];
}

// Both branches store again the value just read, and set the volumes to match it.
void SoundEffectMgr::OnFirstFrame() {
    if (beAllSoundPlay())
        SetAllSoundPlay();
    else
        SetAllSoundStop();
}

// With the switch off the volumes stay as they are, so regaining the focus does not unmute a
// silenced game. beFocus is kept in either case, because SoundSpecialEffectMgr reads it while its
// sounds run.
void SoundEffectMgr::OnProgramFocus(bool hasFocus) {
    beFocus = hasFocus;
    if (beAllSoundPlay()) SetAllSoundVolume(hasFocus ? 1 : 0);
}

// Only the start of a pause acts here; OnProgramFocus(true) is what raises the volume again.
void SoundEffectMgr::OnProgramPause(bool isPaused) {
    if (isPaused && beAllSoundPlay()) SetAllSoundVolume(0);
}

// On is the fallback when nothing is stored, and a stored value other than 1 means off.
bool SoundEffectMgr::beAllSoundPlay() {
    return UPlayerUtils::GetInt(switchKey, 1) == 1;
}
void SoundEffectMgr::SetBeAllSoundPlay(bool isOn) {
    UPlayerUtils::Save(switchKey, isOn ? 1 : 0);
}

void SoundEffectMgr::SetAllSoundPlay() {
    SetBeAllSoundPlay(true);
    SetAllSoundVolume(1);
}

void SoundEffectMgr::SetAllSoundStop() {
    SetBeAllSoundPlay(false);
    SetAllSoundVolume(0);
}

void SoundEffectMgr::SetAllSoundVolume(int volume) {
    const auto level = static_cast<float>(volume);
    SetBgAudioVolume(level);
    SetEffectAudioVolume(level);
    SetSpeakAudioVolume(level);
    if (SoundSpecialEffectMgr::instance)
        SoundSpecialEffectMgr::instance->SetSpecialEffectAudioVolume(level);
}

void SoundEffectMgr::SetBgAudioVolume(float volume) {
    music->SetVolume(volume);
}
void SoundEffectMgr::SetEffectAudioVolume(float volume) {
    effectAS->volume = volume;
}
void SoundEffectMgr::SetSpeakAudioVolume(float volume) {
    loopaudio->volume = speakAS->volume = volume;
}

// The rows by vehicle are searched too, since a driver's own calls are put only there. Entrance
// clips are not looked up, so they play as effects unless they also stand in one of these lists.
bool SoundEffectMgr::IsVoice(const Ref<AudioClip>& audioClip) const {
    if (E_UI_Tank.Contains(audioClip) || E_UI_Plane.Contains(audioClip)) return true;
    return std::any_of(
        E_UI_CarI_PlayerI.begin(), E_UI_CarI_PlayerI.end(),
        [&](const PlayerI_Audio& row) { return row.playerI_Audio.Contains(audioClip); });
}

// The field is read only after self is checked, so a caller may ask before the component exists.
void SoundEffectMgr::Play(Ref<AudioClip> SoundEffectMgr::*effect) {
    if (self) self->SetPlayEffectAC((*self).*effect);
}

void SoundEffectMgr::SetPlayEffectAC(const Ref<AudioClip>& audioClip) {
    SetPlayEffectAC(audioClip, 1);
}

// The volume given counts for effects only; a voice plays at the level of its own source.
void SoundEffectMgr::SetPlayEffectAC(const Ref<AudioClip>& audioClip, float volume) {
    if (!audioClip) return;
    if (IsVoice(audioClip))
        SetPlaySpeakAC(audioClip);
    else if (effectAS)
        effectAS->PlayOnce(audioClip, volume);
}

void SoundEffectMgr::PlayOneOf(const List<Ref<AudioClip>>& clips) {
    if (!clips.IsEmpty()) SetPlayEffectAC(clips[Random::game.Below(0, clips.Count())]);
}

void SoundEffectMgr::SetPlaySpeakAC(const Ref<AudioClip>& audioClip) {
    PlayFromStart(speakAS, audioClip);
}
void SoundEffectMgr::SetStopSpeakAC() {
    speakAS->Stop();
}

void SoundEffectMgr::SetPlayloopAC(const Ref<AudioClip>& audioClip) {
    PlayFromStart(loopaudio, audioClip);
}

// Works on the clip that the loop source already holds, which the other overload sets.
void SoundEffectMgr::SetPlayloopAC(bool isPlay) {
    if (isPlay)
        loopaudio->Play();
    else
        loopaudio->Stop();
}

void SoundEffectMgr::SetLoopAudioStop() {
    loopaudio->Stop();
}
bool SoundEffectMgr::IsLoopPlaying() const {
    return loopaudio->IsPlaying();
}
Ref<AudioClip> SoundEffectMgr::LoopClip() const {
    return loopaudio->clip;
}

void SoundEffectMgr::SetPlayBgAC(const Ref<AudioClip>& audioClip) {
    music->Play(audioClip);
}

// All ordinary sounds of the game: music, effects, voices and one loop, each on a source of its
// own, under the stored sound switch. Callers play named clips by field. Sounds that several
// objects want at once belong to SoundSpecialEffectMgr.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class AudioClip;
class AudioSource;
class Music;

class SoundEffectMgr : public Component {
  public:
    struct PlayerI_Audio {
        List<Ref<AudioClip>> playerI_Audio;  // by driver
    };

    static Ref<SoundEffectMgr> self;
    static inline bool beFocus = true;

    // One of the named effects below; nothing before there are sounds.
    static void Play(Ref<AudioClip> SoundEffectMgr::*effect);
    void SetPlayBgAC(const Ref<AudioClip>& audioClip);      // goes on when it plays already
    void SetPlayEffectAC(const Ref<AudioClip>& audioClip);  // a voice goes to the voices
    void SetPlayEffectAC(const Ref<AudioClip>& audioClip, float volume);
    void PlayOneOf(const List<Ref<AudioClip>>& clips);     // an effect, by chance
    void SetPlaySpeakAC(const Ref<AudioClip>& audioClip);  // cuts the voice that speaks
    void SetStopSpeakAC();
    void SetPlayloopAC(const Ref<AudioClip>& audioClip);
    void SetPlayloopAC(bool isPlay);
    void SetLoopAudioStop();
    bool IsLoopPlaying() const;
    Ref<AudioClip> LoopClip() const;

    static bool beAllSoundPlay();  // the stored switch
    static void SetBeAllSoundPlay(bool isOn);
    void SetAllSoundPlay();
    void SetAllSoundStop();
    void SetAllSoundVolume(int volume);  // without storing it, as around a video
    void SetBgAudioVolume(float volume);
    void SetEffectAudioVolume(float volume);
    void SetSpeakAudioVolume(float volume);  // of the loop too

    void OnCreate() override;
    void OnFirstFrame() override;
    void OnProgramFocus(bool hasFocus) override;
    void OnProgramPause(bool isPaused) override;

    Ref<Music> music;
    Ref<AudioSource> bgAS, effectAS, speakAS, loopaudio;
    // Guards for two sounds that must not overlap.
    bool isPlayingXiChenQiEnter = false, isPlayingRabbitSpeAttackSound = false;

    Ref<AudioClip> M_BG_Menu, M_BG_Try, m_BG_Sky, M_BG_SkyBoss;
    Ref<AudioClip> E_Btn_Back, E_Btn_Click, E_Btn_Start;
    Ref<AudioClip> E_Open_ReadPacket, E_logo, E_UpLV_Down, E_UpLV_Ani;
    // From the roles' files.
    List<Ref<AudioClip>> E_UI_Tank, E_UI_TankCar;    // by driver
    List<Ref<AudioClip>> E_UI_Plane, E_UI_PlaneAir;  // by vehicle
    List<PlayerI_Audio> E_UI_CarI_PlayerI;           // by vehicle, then driver
    List<Ref<AudioClip>> E_Settle_Star, E_Pass_Level, E_EndlessSuccess;
    Ref<AudioClip> E_Settle_Fail, E_Settle_Success;
    Ref<AudioClip> E_Login_Get, E_Luckey_Get, E_LotteryGet, E_TreasureOpen;
    Ref<AudioClip> E_Role1_5, E_TargetApp, E_SkyBossWarn, E_Tank6DuoJiao, E_FlySkillCome;
    Ref<AudioClip> E_TransformCar, E_TransformRobot;
    Ref<AudioClip> E_T5_Try, E_T5_Hand, E_T5_Foot;
    Ref<AudioClip> E_Score, E_Repair, E_BuyChange, E_PropTip, E_Refusal, E_UI_RabbitFirstComeInAC;
    Ref<AudioClip> platMoveAC;

  private:
    bool IsVoice(const Ref<AudioClip>& audioClip) const;
};

// Sounds that several objects want at the same time and that must not pile up: footsteps of a kind
// of enemy, a whirlwind. Each clip plays once, as long as somebody wants it.
#pragma once

#include <map>

#include "engine/Component.h"
#include "engine/List.h"

class AudioClip;
class AudioSource;

enum class AudioClipScene { ALL = 0, UI = 1, Game = 2 };  // where a sound belongs

class SoundSpecialEffectMgr : public Component {
  public:
    struct SpeicalEffectAC_Con {
        int playCount = 0;  // how many still want it
        std::string acName;
        AudioClipScene acScene = AudioClipScene::ALL;
        Ref<AudioSource> audioSour;
    };

    static Ref<SoundSpecialEffectMgr> instance;

    void SetPlaySpecialEffectAC(const Ref<AudioClip>& audioClip, bool beLoop, AudioClipScene scene);
    void SetCloseSpecialEffectAC(const Ref<AudioClip>& audioClip);  // one wants it no more
    void SetCloseAllAC(AudioClipScene scene);
    void SetSpecialEffectAudioVolume(float volume);
    void StopAC(const std::string& acName);
    void StopAC(const List<std::string>& names);  // from the last to the first

    void OnCreate() override;
    void OnFrame() override;

    // The template of all sources, with the volume for new sounds.
    Ref<AudioSource> specialEffectAS;
    List<Ref<AudioSource>> specialEffectASLst;  // idle
    std::map<std::string, SpeicalEffectAC_Con> specialEffASDic;

  private:
    Ref<AudioSource> MakeSource();
    Ref<AudioSource> TakeSource();
};

// One user's part in such a sound: it closes only what it has opened.
class HeldSound {
  public:
    void Hold(const Ref<AudioClip>& clip, bool isWanted);  // each frame, or when it changes

  private:
    Ref<AudioClip> held;
};

// Plays sounds by the names that a table gives them, in groups such as music and voices. The game's
// own sounds are SoundEffectMgr's.
#pragma once

#include <map>
#include <memory>

#include "core/UTools.h"
#include "framework/UDataSound.h"
#include "framework/USoundGroup.h"

class USoundManager : public framework::Singleton<USoundManager> {
  public:
    static inline bool IsLog = true;
    // Sounds that it refuses do not exist.
    static void SetAllowPropHandler(std::function<bool(const UDataSoundProp&)> filter);
    static void LoadConfig();
    // Loads what is marked for it: everywhere, or in one scene.
    static void LoadScene();
    static void LoadScene(const std::string& sceneName);
    // Silences it and lets it go. Without a name the rows are forgotten too.
    static void UnLoadScene();
    static void UnLoadScene(const std::string& sceneName);

    // What is in no table does nothing, in all that follows.
    static void Play(const std::string& propName, const USoundStart& start = {});
    static void PlayRandom(const List<std::string>& propNames);
    static void FadeIn(const std::string& propName, float time,
                       const std::function<void()>& completeCallback = nullptr);
    static void FadeOut(const std::string& propName, float time,
                        const std::function<void()>& completeCallback = nullptr);
    static void Stop(const std::string& propName);
    static bool IsPlaying(const std::string& propName);

    // Without a name: all groups.
    static void PauseAll(const std::string& groupName);
    static void ResumeAll(const std::string& groupName);
    static void SetVolume(const std::string& groupName, float volume);
    static float GetVolume(const std::string& groupName);
    static void StopGroup(const std::string& groupName);
    static List<std::string> GetPropNames(const std::string& groupName);  // what it plays

    static USoundGroup* GetGroup(const std::string& groupName);
    static Ref<UDataSoundProp> GetPropVO(const std::string& propName);
    static Ref<AudioSource> GetAudioSource(const std::string& propName);  // that plays it
    static Ref<AudioClip> GetAudioClip(const std::string& propName);  // none before it was loaded
    static void LoadSound(const std::string& propName);
    static void LoadSoundAsync(const std::string& propName);  // one of them in each frame
    static void ClearSound(const std::string& propName);
    static void Forget();  // all of it, with the world

  private:
    static void Step();
    template <class Action>
    static void ForGroups(const std::string& groupName, const Action& action);
    template <class Action>
    static void WithSound(const std::string& propName, const Action& action);

    static inline std::function<bool(const UDataSoundProp&)> allowPropHandler;
    static inline std::map<std::string, std::unique_ptr<USoundGroup>> groupDic;
    static inline std::map<std::string, Ref<UDataSoundProp>> propVODic;
    static inline List<Ref<UDataSoundProp>> pending;  // to be loaded
};

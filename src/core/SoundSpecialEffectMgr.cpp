/*
 * Lets all who want the same clip share one source, found by the clip's name, and counts them in
 * playCount. While a sound runs, its entry in specialEffASDic holds the source; StopAC moves the
 * source to the idle list, where TakeSource finds it for the next sound. OnFrame clears away
 * one-shot sounds that have ended and mutes loops while they should not be heard. HeldSound turns
 * a wish repeated each frame into one opening and one closing.
 */
#include "core/SoundSpecialEffectMgr.h"

#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"

BIND(SoundSpecialEffectMgr, Component) {
    FIELD(specialEffectAS);
}

Ref<SoundSpecialEffectMgr> SoundSpecialEffectMgr::instance;

void SoundSpecialEffectMgr::OnCreate() {
    instance = *this;
    // A stock of idle sources; when it runs out, TakeSource makes another, which joins the stock
    // once its sound stops.
    for (int i = 0; i < 5; ++i) specialEffectASLst.Add(MakeSource());
}

Ref<AudioSource> SoundSpecialEffectMgr::MakeSource() {
    return Object::Copy(specialEffectAS->object, object)->Get<AudioSource>();
}

Ref<AudioSource> SoundSpecialEffectMgr::TakeSource() {
    if (specialEffectASLst.IsEmpty()) return MakeSource();
    const Ref<AudioSource> source = specialEffectASLst.Last();
    specialEffectASLst.pop_back();
    return source;
}

void SoundSpecialEffectMgr::SetPlaySpecialEffectAC(const Ref<AudioClip>& audioClip, bool beLoop,
                                                   AudioClipScene scene) {
    if (!audioClip) return;
    const std::string name = audioClip->Name();
    const auto known = specialEffASDic.find(name);
    if (known != specialEffASDic.end()) {
        // Another request for a running loop adds one who must close it. For a one-shot that still
        // runs it neither restarts the sound nor counts.
        if (known->second.audioSour->loop == beLoop) {
            if (beLoop) ++known->second.playCount;
            return;
        }
        // The clip changes between loop and one-shot: the old entry goes with its whole count, and
        // the new one starts at 1.
        StopAC(name);
    }
    const Ref<AudioSource> source = TakeSource();
    source->loop = beLoop;
    source->clip = audioClip;
    // Whatever a loop that was muted left behind.
    source->volume = specialEffectAS->volume;
    source->Play();
    specialEffASDic[name] = {1, name, scene, source};
}

void SoundSpecialEffectMgr::SetCloseSpecialEffectAC(const Ref<AudioClip>& audioClip) {
    if (!audioClip) return;
    const auto known = specialEffASDic.find(audioClip->Name());
    // A count of 2 falls to 1 and the sound goes on; a count of 1 falls to 0 and the sound stops.
    if (known != specialEffASDic.end() && --known->second.playCount <= 0) StopAC(audioClip->Name());
}

void SoundSpecialEffectMgr::SetCloseAllAC(AudioClipScene scene) {
    // Names are gathered first, because StopAC erases from the map that is walked here. Sounds
    // marked ALL end with each scene, while closing ALL itself ends only those so marked.
    List<std::string> names;
    for (const auto& [name, entry] : specialEffASDic)
        if (entry.acScene == AudioClipScene::ALL || entry.acScene == scene) names.Add(name);
    StopAC(names);
}

void SoundSpecialEffectMgr::SetSpecialEffectAudioVolume(float volume) {
    specialEffectAS->volume = volume;
    for (auto& [name, entry] : specialEffASDic) entry.audioSour->volume = volume;
}

void SoundSpecialEffectMgr::StopAC(const std::string& acName) {
    const auto known = specialEffASDic.find(acName);
    if (known == specialEffASDic.end()) return;
    known->second.audioSour->Stop();
    // The source must be put back before the erase, which destroys the entry that refers to it.
    specialEffectASLst.Add(known->second.audioSour);
    specialEffASDic.erase(known);
}

void SoundSpecialEffectMgr::StopAC(const List<std::string>& names) {
    for (int i = names.Count() - 1; i >= 0; --i) StopAC(names[i]);
}

void SoundSpecialEffectMgr::OnFrame() {
    if (specialEffASDic.empty()) return;
    const bool isSoundOn = SoundEffectMgr::beAllSoundPlay();
    // A loop is only silenced while game time stands still or the focus is away. It keeps running,
    // so it need not be started again.
    const bool isHeard = Clock::deltaTime != 0 && SoundEffectMgr::beFocus;
    List<std::string> ended;
    for (auto& [name, entry] : specialEffASDic) {
        AudioSource& source = *entry.audioSour;
        // A one-shot never counts above 1, so the first frame that finds it silent brings it to 0.
        if (!source.loop && !source.IsPlaying()) --entry.playCount;
        if (entry.playCount <= 0)
            ended.Add(name);
        else if (source.loop && isSoundOn)
            source.volume = isHeard ? 1.f : 0.f;
    }
    StopAC(ended);
}

// Acts only when the wish differs from what is held. Closing goes by held, so the sound that was
// opened is given back even if clip is another by then.
void HeldSound::Hold(const Ref<AudioClip>& clip, bool isWanted) {
    const Ref<SoundSpecialEffectMgr> sounds = SoundSpecialEffectMgr::instance;
    if (!sounds || !clip || isWanted == static_cast<bool>(held)) return;
    if (isWanted)
        sounds->SetPlaySpecialEffectAC(clip, true, AudioClipScene::Game);
    else
        sounds->SetCloseSpecialEffectAC(held);
    held = isWanted ? clip : nullptr;
}

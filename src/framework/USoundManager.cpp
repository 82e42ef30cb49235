/*
 * Links the names in the sound tables to groups of channels. LoadConfig builds a USoundGroup for
 * each group row and a dictionary of sounds; both LoadScene calls run it first, and names can't be
 * resolved before that. Calls that play or stop a sound go through WithSound, which does nothing
 * when the sound or its group is unknown. Step drives the channels of all groups and loads waiting
 * clips. Groups, sounds and the waiting list are shared static state, which Forget empties.
 */
#include "framework/USoundManager.h"

#include "core/UDataManager.h"
#include "engine/AtWorldsEnd.h"

BIND(UDataSoundGroup, UDataBase) {
    FIELDS(count, path, info);
}
BIND(UDataSoundProp, UDataBase) {
    FIELDS(group, scene, sndName);
    FIELDS(loop, preload, priority, volume, minDistance, maxDistance);
}

// The clip is loaded at the first request and kept in the row. A failed load isn't remembered, so
// each request tries again. LoadConfig must have put the path together before.
Ref<AudioClip> UDataSoundProp::GetAudioClip() {
    if (!mClip) mClip = Resources::Load<AudioClip>(path);
    if (!mClip && USoundManager::IsLog) Log::Error("找不到声音: " + path);
    return mClip;
}

[[maybe_unused]] static const bool isForgotten = AtWorldsEnd(USoundManager::Forget);

// The channels hung on objects of the world that is gone.
void USoundManager::Forget() {
    // Clearing the dictionary need not destroy the rows, so their clips are let go while they can
    // still be reached.
    for (const auto& [name, sound] : propVODic)
        if (sound) sound->mClip = nullptr;
    groupDic.clear();
    propVODic.clear();
    pending.Clear();
}

// The filter is asked only while LoadConfig fills the dictionary, so it has to be set before;
// sounds already in there stay.
void USoundManager::SetAllowPropHandler(std::function<bool(const UDataSoundProp&)> filter) {
    allowPropHandler = std::move(filter);
}

// The two halves are guarded separately: after UnLoadScene() has emptied the sounds, the next call
// reads them anew but keeps the groups, their channels and the registered Step.
void USoundManager::LoadConfig() {
    if (groupDic.empty()) {
        for (const Ref<UDataSoundGroup>& row : UDataManager::Find<UDataSoundGroup>("", ""))
            groupDic[row->name] =
                std::make_unique<USoundGroup>(Object::Make(row->name, Trans()), row->count);
        UTools::AddUpdate(Step);
    }
    if (!propVODic.empty()) return;
    for (const Ref<UDataSoundProp>& row : UDataManager::Find<UDataSoundProp>("", "")) {
        const auto groups = UDataManager::Find<UDataSoundGroup>("name", row->group);
        // The parts are joined as they are: "ui/" and "click" give "ui/click", so the group's path
        // must bring its own separator. Without a group row the sound's name alone is the path.
        row->path = (groups.IsEmpty() ? "" : groups[0]->path) + row->sndName;
        if (allowPropHandler && !allowPropHandler(*row)) continue;
        // The first row of a name stays; a later one is only reported.
        if (!propVODic.emplace(row->name, row).second && IsLog)
            Log::Error("声音文件配置存在多个： " + row->name);
    }
}

void USoundManager::Step() {
    for (const auto& [name, group] : groupDic)
        for (USoundChannel& channel : group->GetChannels()) channel.Step();
    // One clip is loaded in each step, which spreads the cost of a long list.
    if (pending.IsEmpty()) return;
    const Ref<UDataSoundProp> next = pending.First();
    pending.RemoveAt(0);
    next->GetAudioClip();
}

void USoundManager::LoadScene() {
    LoadConfig();
    for (const auto& [name, sound] : propVODic)
        if (sound->preload) sound->GetAudioClip();
}

// The dictionary is still filled with the sounds of all scenes; only the preloading is limited to
// this one.
void USoundManager::LoadScene(const std::string& sceneName) {
    LoadConfig();
    for (const auto& [name, sound] : propVODic)
        if (sound->preload && sound->scene == sceneName) sound->GetAudioClip();
}

void USoundManager::UnLoadScene() {
    // ClearSound finds its sounds through propVODic, so the dictionary can be cleared only
    // afterwards.
    for (const auto& [name, sound] : propVODic) ClearSound(name);
    propVODic.clear();
}

// The entries stay in the dictionary, so these sounds can be played again and then reload their
// clips.
void USoundManager::UnLoadScene(const std::string& sceneName) {
    for (const auto& [name, sound] : propVODic)
        if (sound->scene == sceneName) ClearSound(name);
}

// groupDic owns the group, so the pointer is good only until Forget.
USoundGroup* USoundManager::GetGroup(const std::string& groupName) {
    const auto found = groupDic.find(groupName);
    return found == groupDic.end() ? nullptr : found->second.get();
}

Ref<UDataSoundProp> USoundManager::GetPropVO(const std::string& propName) {
    const auto found = propVODic.find(propName);
    return found == propVODic.end() ? nullptr : found->second;
}

template <class Action>
void USoundManager::WithSound(const std::string& propName, const Action& action) {
    const Ref<UDataSoundProp> sound = GetPropVO(propName);
    USoundGroup* const group = sound ? GetGroup(sound->group) : nullptr;
    if (group) action(*group, sound);
}

void USoundManager::Play(const std::string& propName, const USoundStart& start) {
    WithSound(propName, [&](auto& group, auto& sound) { group.Play(sound, start); });
}

void USoundManager::PlayRandom(const List<std::string>& propNames) {
    // An empty list has no index to draw.
    if (!propNames.IsEmpty()) Play(propNames[Random::effects.Below(0, propNames.Count())]);
}

void USoundManager::FadeIn(const std::string& propName, float time,
                           const std::function<void()>& completeCallback) {
    WithSound(propName,
              [&](auto& group, auto& sound) { group.FadeIn(sound, time, completeCallback); });
}

void USoundManager::FadeOut(const std::string& propName, float time,
                            const std::function<void()>& completeCallback) {
    WithSound(propName,
              [&](auto& group, auto& sound) { group.FadeOut(sound, time, completeCallback); });
}

void USoundManager::Stop(const std::string& propName) {
    WithSound(propName, [](auto& group, auto& sound) { group.Stop(sound); });
}

// True for paused and fading sounds too, since a channel keeps its sound until Stop.
bool USoundManager::IsPlaying(const std::string& propName) {
    return bool(GetAudioSource(propName));
}

Ref<AudioSource> USoundManager::GetAudioSource(const std::string& propName) {
    Ref<AudioSource> source;
    WithSound(propName, [&](auto& group, auto& sound) {
        if (const USoundChannel* const channel = group.GetChannel(sound))
            source = channel->Source();
    });
    return source;
}

// The same sound may be on several channels and Stop ends one at a time, hence the loop. A sound
// left in pending would get its clip back in a later Step.
void USoundManager::ClearSound(const std::string& propName) {
    WithSound(propName, [](auto& group, auto& sound) {
        while (group.GetChannel(sound)) group.Stop(sound);
        sound->mClip = nullptr;
        pending.Remove(sound);
    });
}

// Loads nothing: null until playing or loading the sound has brought its clip.
Ref<AudioClip> USoundManager::GetAudioClip(const std::string& propName) {
    const Ref<UDataSoundProp> sound = GetPropVO(propName);
    return sound ? sound->mClip : nullptr;
}

void USoundManager::LoadSound(const std::string& propName) {
    if (const Ref<UDataSoundProp> sound = GetPropVO(propName)) sound->GetAudioClip();
}

// Sounds that have a clip or wait already are passed over. The others load in the order of the
// calls, so the third in line comes with the third Step.
void USoundManager::LoadSoundAsync(const std::string& propName) {
    const Ref<UDataSoundProp> sound = GetPropVO(propName);
    if (sound && !sound->mClip && !pending.Contains(sound)) pending.Add(sound);
}

// An empty name stands for all groups. This serves pausing, resuming and setting the volume;
// GetVolume and StopGroup look up one exact name instead.
template <class Action>
void USoundManager::ForGroups(const std::string& groupName, const Action& action) {
    for (const auto& [name, group] : groupDic)
        if (groupName.empty() || name == groupName) action(*group);
}

void USoundManager::PauseAll(const std::string& groupName) {
    ForGroups(groupName, [](USoundGroup& group) { group.PauseAll(); });
}
void USoundManager::ResumeAll(const std::string& groupName) {
    ForGroups(groupName, [](USoundGroup& group) { group.ResumeAll(); });
}
void USoundManager::SetVolume(const std::string& groupName, float volume) {
    ForGroups(groupName, [&](USoundGroup& group) { group.SetVolume(volume); });
}

// An unknown group gives 0, the same as a silent one.
float USoundManager::GetVolume(const std::string& groupName) {
    const USoundGroup* const group = GetGroup(groupName);
    return group ? group->Volume() : 0;
}

void USoundManager::StopGroup(const std::string& groupName) {
    if (USoundGroup* const group = GetGroup(groupName)) group->StopAll();
}

// A sound on two channels is named twice, and paused or fading sounds are included.
List<std::string> USoundManager::GetPropNames(const std::string& groupName) {
    List<std::string> names;
    if (USoundGroup* const group = GetGroup(groupName))
        for (const USoundChannel& channel : group->GetChannels())
            if (const Ref<UDataSoundProp> sound = channel.PlayingSoundProp())
                names.Add(sound->name);
    return names;
}

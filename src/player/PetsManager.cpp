/*
 * Lowers the pets' moods with real time and raises them by feeding. Loading takes off what the
 * time since lastSaveTime has cost and then sets SubMood to repeat.
 */
#include "player/PetsManager.h"

#include <limits>

#include "engine/Clock.h"

BIND_RECORD(PetsManager::SavePet) {
    FIELDS(Mood, Physical, MaxPhysical, damage, defend, TodayAddMoodByClick);
}
BIND(PetsManager, Component) {
    FIELDS(pets, SubMinute, MaxMoodAddByClick);
    CALL(SubMood);
}

namespace {
constexpr int bestMood = 100;
constexpr int tap = 0;
}  // namespace

Ref<PetsManager> PetsManager::Instance;

void PetsManager::OnCreate() {
    Instance = *this;
    object.KeepAcrossScenes();
    LoadPetsData();
}

void PetsManager::LoadPetsData() {
    const int period = SubMinute * 60;
    const int64_t now = Clock::UtcSeconds(), gone = now - lastSaveTime;
    // With 20 minutes a point, 3 hours cost 10800 / 1200 = 9. A clock set back costs nothing, and
    // the default lastSaveTime costs the full 100.
    const int64_t loss = gone > std::numeric_limits<int>::max()
                             ? bestMood
                             : std::clamp<int64_t>(gone / period, 0, bestMood);
    for (SavePet& pet : pets) pet.Mood = std::clamp(pet.Mood - static_cast<int>(loss), 0, bestMood);
    const DateTime date = Clock::ToLocal(now);
    const int secondOfDay = (date.hour * 60 + date.minute) * 60 + date.second;
    // Loading again would otherwise leave two repeating calls.
    CancelCalls("SubMood");
    CallRepeating("SubMood", static_cast<float>(secondOfDay % period), static_cast<float>(period));
}

void PetsManager::SubMood() {
    for (SavePet& pet : pets) pet.Mood = std::clamp(pet.Mood - 1, 0, bestMood);
}

void PetsManager::FeedPet(int id, int type, int num) {
    // The id is an index and must lie within pets.
    SavePet& pet = pets[id];
    // Only taps count towards the limit.
    if (type == tap) {
        if (pet.TodayAddMoodByClick >= MaxMoodAddByClick) return;
        pet.TodayAddMoodByClick += num;
    }
    pet.Mood += num;
}

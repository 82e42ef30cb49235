// The moods of the pets: they fall as real time goes by, and rise when the player taps or feeds
// one. Runs in any scene that carries it.
#pragma once

#include <cstdint>

#include "core/GameProperty.h"
#include "engine/Component.h"
#include "engine/List.h"

class PetsManager : public Component {
  public:
    struct SavePet {
        int Mood = 0, Physical = 0, MaxPhysical = 0, damage = 0, defend = 0;
        int TodayAddMoodByClick = 0;
    };

    static Ref<PetsManager> Instance;

    void LoadPetsData();    // what the moods have lost since the last save
    void SavePetsData() {}  // moods last as long as the program
    void SubMood();
    void FeedPet(int id, int type, int num);  // type 0 is a tap, of which a day counts only some
    GameProperty GetPetProperty() const { return {}; }

    void OnCreate() override;

    List<SavePet> pets;
    int64_t lastSaveTime = -62135596800;  // the first day of all: nothing has been saved
    int SubMinute = 20;                   // for one point of mood
    int MaxMoodAddByClick = 0;
};

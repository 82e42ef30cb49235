// The ears of the player. The program opens the sound device before it loads its first scene and
// closes it when it ends:
//
//     Audio::Open();
//     ... the frames of the game ...
//     Audio::Close();
//
// Without a device, as in tests and scripts, the game runs just the same and no sound is made.
#pragma once

#include "engine/Maths.h"
#include "engine/Ref.h"

class AudioClip;
class Object;
struct PlayingSound;

class Audio {
  public:
    static bool Open();  // false, and a line in the log, when there is no device
    static void Close();

    static inline float volume = 1;      // over all
    static inline Ref<Object> listener;  // the main camera while there is none

    // For AudioSource. None without a device; starts the making of the clip's sound when needed.
    static std::shared_ptr<PlayingSound> Start(AudioClip& clip, float offset, bool loops,
                                               Vector2 ears);
    // How loud the left and the right ear hear a sound from there.
    static Vector2 Ears(Vector3 from, float nearDistance, float farDistance);
};

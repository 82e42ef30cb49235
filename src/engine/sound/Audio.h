// The sound device and the player's ears. The program holds one while the game is heard. Without
// it, as in tests and scripts, the game runs just the same and no sound is made.
#pragma once

#include "engine/Maths.h"
#include "engine/Ref.h"

class AudioClip;
class Object;
struct PlayingSound;

class Audio {
  public:
    // A device that is missing is a line in the log. Unheard, the mix waits for Mix().
    enum class Kind { Heard, Unheard };
    explicit Audio(Kind kind = Kind::Heard);
    ~Audio();
    Audio(const Audio&) = delete;
    Audio& operator=(const Audio&) = delete;

    // Goes on with another device when this one has gone, as a headset may.
    static void KeepHeard();

    static inline float volume = 1;      // over all
    static inline Ref<Object> listener;  // the main camera while there is none

    // For AudioSource. None without a device; starts the making of the clip's sound when needed.
    static std::shared_ptr<PlayingSound> Start(AudioClip& clip, float offset, bool loops,
                                               Vector2 ears);
    static void Mix(float* samples, int count);  // what an unheard one plays next; see Mixer
    // How loud the left and the right ear hear a sound from there.
    static Vector2 Ears(Vector3 from, float nearDistance, float farDistance);
};

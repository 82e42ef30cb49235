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
    Audio();  // a line in the log when there is no device
    ~Audio();
    Audio(const Audio&) = delete;
    Audio& operator=(const Audio&) = delete;

    static inline float volume = 1;      // over all
    static inline Ref<Object> listener;  // the main camera while there is none

    // For AudioSource. None without a device; starts the making of the clip's sound when needed.
    static std::shared_ptr<PlayingSound> Start(AudioClip& clip, float offset, bool loops,
                                               Vector2 ears);
    // How loud the left and the right ear hear a sound from there.
    static Vector2 Ears(Vector3 from, float nearDistance, float farDistance);
};

// A sound by name, described in a text file of data/ as layers of plain waves, as notes for real
// instruments, or both. Its length is known at once; the sound itself is made on another thread
// when it is first heard. data/Sounds/README.md shows how the texts are written.
#pragma once

#include "engine/List.h"
#include "engine/Resources.h"

class Recording;
struct Score;
struct SoundLayer;
struct TuneSection;
struct TuneVoice;

class AudioClip : public Resource {
  public:
    AudioClip();
    ~AudioClip() override;

    std::string Name() const { return path.substr(path.rfind('/') + 1); }

    float length = 0;    // seconds; follows from the text where it gives none
    float volume = 1;    // against the other clips
    float variety = 0;   // how far the pitch of a single play may stray, 0.05 being 5 %
    bool loops = false;  // its layers are made so that the end runs on into the start
    List<SoundLayer> layer;

    float tempo = 100;  // beats a minute
    int beats = 4;      // in a bar
    std::string order;  // the sections as they are played: "A A B A"
    List<TuneVoice> voice;
    List<TuneSection> section;

    void OnLoaded() override;

    // The notes of a tune; none when its text is at fault, so that it stays silent.
    const std::shared_ptr<const Score>& Notes() const { return notes; }

  private:
    friend class Audio;
    std::shared_ptr<const Score> notes;
    std::shared_ptr<Recording> recording;  // none before it was heard
};

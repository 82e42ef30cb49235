/*
 * Renders a score into blocks of samples with FluidSynth. The constructor gives each voice a
 * channel of its own number and turns each note into a start and an end event, sorted by time.
 * AddTo() then walks the events once, in order, and cuts each block where one falls due; nextEvent
 * and played carry the position from call to call, so blocks must be asked for in sequence.
 */
#include "engine/sound/Orchestra.h"

#include <fluidsynth.h>

#include "engine/sound/Instruments.h"

namespace {
constexpr const char* soundFont = "/usr/share/sounds/sf2/TimGM6mb.sf2";
constexpr int volumeControl = 7, sideControl = 10, reverbControl = 91;
}  // namespace

struct Orchestra::Synthesizer {
    fluid_settings_t* settings = new_fluid_settings();
    fluid_synth_t* synth = nullptr;
    int font = 0;

    Synthesizer(int voices, int rate) {
        fluid_set_log_function(FLUID_WARN, nullptr, nullptr);
        fluid_settings_setnum(settings, "synth.sample-rate", rate);
        // FluidSynth counts channels in sixteens: 3 voices get 16 and 16 voices get 32, so there
        // is one for each voice.
        fluid_settings_setint(settings, "synth.midi-channels", (voices / 16 + 1) * 16);
        // Loads just the samples of the programs chosen in Seat(), not the whole font.
        fluid_settings_setint(settings, "synth.dynamic-sample-loading", 1);
        fluid_settings_setint(settings, "synth.chorus.active", 0);
        fluid_settings_setnum(settings, "synth.reverb.room-size", 0.5);
        fluid_settings_setnum(settings, "synth.reverb.damp", 0.4);
        fluid_settings_setnum(settings, "synth.reverb.level", 0.5);
        fluid_settings_setnum(settings, "synth.gain", 0.6);
        synth = new_fluid_synth(settings);
        font = fluid_synth_sfload(synth, soundFont, 1);
    }
    ~Synthesizer() {
        // The synthesizer uses its settings and has to go before them.
        delete_fluid_synth(synth);
        delete_fluid_settings(settings);
    }
};

bool Orchestra::HasInstruments() {
    return fluid_is_soundfont(soundFont);
}

Orchestra::Orchestra(const Score& score, int rate)
    : synthesizer(std::make_unique<Synthesizer>(score.voices.Count(), rate)), rate(rate) {
    for (int i = 0; i < score.voices.Count(); ++i) Seat(i, score.voices[i]);
    for (const Score::Note& note : score.notes) {
        // At least 1, because 0 marks the end of a note. A loudness of 0.8 becomes 102.
        const int loudness = std::clamp(static_cast<int>(std::lround(note.loudness * 127)), 1, 127);
        events.push_back({note.at, note.voice, note.key, loudness});
        // A little early, so that a repeated note is struck anew.
        events.push_back({note.at + note.length - 0.01, note.voice, note.key, 0});
    }
    std::stable_sort(events.begin(), events.end(),
                     [](const Event& a, const Event& b) { return a.at < b.at; });
}

Orchestra::~Orchestra() = default;

void Orchestra::Seat(int place, const TuneVoice& voice) {
    const Instrument& instrument = Instrument::Find(voice.instrument);
    fluid_synth_t* const synth = synthesizer->synth;
    const bool isDrum = instrument.drumKey > 0;
    fluid_synth_set_channel_type(synth, place, isDrum ? CHANNEL_TYPE_DRUM : CHANNEL_TYPE_MELODIC);
    // Sound fonts keep their drum kits in bank 128.
    fluid_synth_program_select(synth, place, synthesizer->font, isDrum ? 128 : 0,
                               instrument.program);
    // The loudness goes with the square of this control.
    const float volume = std::sqrt(std::clamp(voice.volume, 0.f, 1.f));
    // A volume of 0.25 has the root 0.5 and is sent as 64, which squared is again about a quarter.
    fluid_synth_cc(synth, place, volumeControl, static_cast<int>(std::lround(volume * 127)));
    // From -1 to 1 the side gives 1 to 127, with 64 in the middle.
    fluid_synth_cc(synth, place, sideControl,
                   static_cast<int>(std::lround(63.5f + voice.side * 63)));
    fluid_synth_cc(synth, place, reverbControl, 50);
}

void Orchestra::AddTo(float* left, float* right, int count) {
    // The synthesizer overwrites what it is given, so its output goes here first and is added at
    // the end.
    std::vector<float> newLeft(static_cast<size_t>(count)), newRight(newLeft.size());
    fluid_synth_t* const synth = synthesizer->synth;
    int done = 0;
    while (done < count) {
        int until = count;
        for (; nextEvent < events.size(); ++nextEvent) {
            const Event& event = events[nextEvent];
            // Counted from the start of this block: at a rate of 44100 an event at 0.5 seconds is
            // sample 22050, and with 20000 played it is due at 2050.
            const auto due = static_cast<int64_t>(event.at * rate) - played;
            if (due > done) {
                // An event at or past the end of the block stays unsent and is met again by the
                // next call.
                until = static_cast<int>(std::min<int64_t>(due, count));
                break;
            }
            if (event.loudness > 0)
                fluid_synth_noteon(synth, event.voice, event.key, event.loudness);
            else
                fluid_synth_noteoff(synth, event.voice, event.key);
        }
        fluid_synth_write_float(synth, until - done, newLeft.data(), done, 1, newRight.data(), done,
                                1);
        done = until;
    }
    played += count;
    for (size_t i = 0; i < newLeft.size(); ++i) {
        left[i] += newLeft[i];
        right[i] += newRight[i];
    }
}

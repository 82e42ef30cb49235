// The notes of a tune, read from a text that a person can mend. Bars stand between "|", and the
// notes of a bar share its time evenly:
//
//     chords="C | Am | F | G"
//     notes="1 . 5 8 | e f g -"     degrees of the bar's chord, or notes by name
//
// "." rests, "-" holds the last note, "1+3+5" sounds together, "e6" names an octave, "e!" is
// louder.
#pragma once

#include <vector>

#include "engine/List.h"

class AudioClip;

struct TuneVoice {
    std::string name;
    std::string instrument;
    std::string from = "c4";  // its notes lie in the octave from here up
    float volume = 1;
    float side = 0;  // -1 is left, 1 is right
};

struct TuneLine {
    std::string voice;
    std::string notes;  // begins again until the section ends
    float volume = 1;
};

struct TuneSection {
    std::string name;
    std::string chords;  // as many bars as the section has
    List<TuneLine> line;
};

struct Score {
    struct Note {
        double at, length;  // seconds
        int voice, key;     // place in the voices; middle c is 60
        float loudness;
    };
    List<TuneVoice> voices;
    std::vector<Note> notes;
    double length = 0;  // seconds

    // Throws an Error that names the text at fault.
    static Score Read(const AudioClip& clip);
};

/*
 * Looks up an instrument by the name a tune gives it, in a fixed table that is searched from the
 * top. Score uses the lookup to check names, Orchestra to choose the sound.
 */
#include "engine/sound/Instruments.h"

#include "engine/Log.h"

namespace {
// An entry with two values keeps drumKey at 0 and is seated as a melodic instrument; a third value
// above 0 makes it a drum. Programs count from 0, as the synthesizer wants them.
constexpr Instrument instruments[] = {
    {"piano", 0},          {"celesta", 8},        {"glockenspiel", 9},   {"music box", 10},
    {"vibraphone", 11},    {"marimba", 12},       {"xylophone", 13},     {"accordion", 21},
    {"guitar", 24},        {"steel guitar", 25},  {"soft guitar", 26},   {"muted guitar", 28},
    {"double bass", 32},   {"finger bass", 33},   {"tremolo", 44},       {"plucked strings", 45},
    {"harp", 46},          {"timpani", 47},       {"strings", 48},       {"slow strings", 49},
    {"choir", 52},         {"trumpet", 56},       {"trombone", 57},      {"tuba", 58},
    {"muted trumpet", 59}, {"french horn", 60},   {"brass", 61},         {"oboe", 68},
    {"bassoon", 70},       {"clarinet", 71},      {"piccolo", 72},       {"flute", 73},
    {"recorder", 74},      {"pan flute", 75},     {"whistle", 78},       {"ocarina", 79},
    {"kalimba", 108},      {"taiko", 116},

    {"kick", 0, 36},       {"side stick", 0, 37}, {"snare", 0, 38},      {"clap", 0, 39},
    {"low tom", 0, 45},    {"high tom", 0, 48},   {"closed hat", 0, 42}, {"open hat", 0, 46},
    {"crash", 0, 49},      {"tambourine", 0, 54}, {"cowbell", 0, 56},    {"high bongo", 0, 60},
    {"low bongo", 0, 61},  {"conga", 0, 63},      {"cabasa", 0, 69},     {"maracas", 0, 70},
    {"guiro", 0, 73},      {"claves", 0, 75},     {"high block", 0, 76}, {"low block", 0, 77},
    {"triangle", 0, 81},   {"shaker", 0, 82},
};
}

// The name must match exactly, capitals included. The reference points into the table and so stays
// valid.
const Instrument& Instrument::Find(const std::string& name) {
    for (const Instrument& each : instruments)
        if (name == each.name) return each;
    throw Error("there is no instrument \"" + name + "\"");
}

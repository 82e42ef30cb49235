/*
 * Turns the text of a tune into notes with times in seconds. Reader goes through the sections in
 * playing order; the chords set how many bars a section has, and each line is repeated over them,
 * word by word, as notes, holds or rests. Places are counted in bars until AddNotes() and Hold()
 * turn them into seconds. While a section is read, score.length is its start, so it may grow only
 * after all its lines are in. A fault in the text ends the reading with an Error.
 */
#include "engine/sound/Score.h"

#include <sstream>

#include "engine/Bind.h"
#include "engine/Log.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Instruments.h"

BIND_RECORD(TuneVoice) {
    FIELDS(name, instrument, from, volume, side);
}
BIND_RECORD(TuneLine) {
    FIELDS(voice, notes, volume);
}
BIND_RECORD(TuneSection) {
    FIELDS(name, chords, line);
}

namespace {
// An empty part in the middle counts, one after a last separator does not: "1||2" gives three
// parts, "1|2|" two.
std::vector<std::string> Split(const std::string& text, char at) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, at);) parts.push_back(part);
    return parts;
}

std::vector<std::string> Words(const std::string& text) {
    std::vector<std::string> words;
    std::istringstream stream(text);
    for (std::string word; stream >> word;) words.push_back(word);
    return words;
}

// What a text says, bar for bar; every word knows its place in its bar.
struct Word {
    std::string text;
    double bar, length;  // both in bars
};
// The words of a bar share it evenly: "1 3 | 5" puts words at 0, 0.5 and 1, with lengths of 0.5,
// 0.5 and 1, and a count of 2.
struct Bars {
    std::vector<Word> words;
    int count = 0;

    explicit Bars(const std::string& text) {
        for (const std::string& bar : Split(text, '|')) {
            const std::vector<std::string> inBar = Words(bar);
            // An empty bar has no words to share it but still counts as a bar.
            const double share = 1.0 / static_cast<double>(std::max<size_t>(inBar.size(), 1));
            for (size_t i = 0; i < inBar.size(); ++i)
                words.push_back({inBar[i], count + static_cast<double>(i) * share, share});
            ++count;
        }
    }
};

[[noreturn]] void Refuse(const std::string& text, const char* wanted) {
    throw Error("\"" + text + "\" is no " + wanted);
}

// "f#" and "bb" as steps above c; `place` moves behind them.
int ReadStep(const std::string& text, size_t& place, const char* wanted) {
    static constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};  // from a to g
    // Setting this bit makes a capital small, so "F#" reads as "f#". The blank stands for the end
    // of the text and is refused below.
    const char letter = place < text.size() ? static_cast<char>(text[place] | 0x20) : ' ';
    if (letter < 'a' || letter > 'g') Refuse(text, wanted);
    int step = steps[letter - 'a'];
    ++place;
    if (place < text.size() && text[place] == '#')
        ++step, ++place;
    else if (place < text.size() && text[place] == 'b')
        --step, ++place;
    // May be -1 for "cb" or 12 for "b#", which lets "cb4" land one key below "c4".
    return step;
}

// The first key at or above `from` that has this step: step 7 from 48 gives 55. The remainder of a
// negative number is negative, hence the second 12: step 0 from 50 gives 60.
int LowestFrom(int step, int from) {
    return from + ((step - from) % 12 + 12) % 12;
}

int ReadNote(const std::string& text, int from) {
    size_t place = 0;
    const int step = ReadStep(text, place, "note");
    if (place == text.size()) return LowestFrom(step, from);
    if (place + 1 != text.size() || text[place] < '0' || text[place] > '8') Refuse(text, "note");
    // Octave 4 begins at key 60, so "c4" is 60 and "a4" is 69.
    return step + 12 * (text[place] - '0' + 1);
}

struct Chord {
    int root;
    std::array<int, 7> degrees;  // steps above the root

    explicit Chord(const std::string& text) {
        struct Kind {
            const char* ending;
            std::array<int, 7> degrees;
        };
        // Each kind holds a whole scale, so a melody can use degrees between the chord's own
        // notes. The ending must match to its last letter, which keeps "m7" from being taken for
        // "m".
        static constexpr Kind kinds[] = {
            {"", {0, 2, 4, 5, 7, 9, 11}},     {"m", {0, 2, 3, 5, 7, 8, 10}},
            {"7", {0, 2, 4, 5, 7, 9, 10}},    {"m7", {0, 2, 3, 5, 7, 9, 10}},
            {"maj7", {0, 2, 4, 5, 7, 9, 11}}, {"sus4", {0, 2, 5, 5, 7, 9, 10}},
            {"dim", {0, 2, 3, 5, 6, 8, 9}},
        };
        size_t place = 0;
        root = ReadStep(text, place, "chord");
        for (const Kind& kind : kinds)
            if (text.substr(place) == kind.ending) {
                degrees = kind.degrees;
                return;
            }
        Refuse(text, "chord");
    }

    // The key of a degree of the scale: 1 is the root, 8 an octave above it.
    int Key(int degree, int from) const {
        // For "am" from key 48 the root is 57. Degree 3 adds 3 and gives 60; degree 10 is the same
        // step an octave up, 72. Degrees below 1 must be kept out by the caller.
        const int octave = (degree - 1) / 7, step = (degree - 1) % 7;
        return LowestFrom(root, from) + 12 * octave + degrees[static_cast<size_t>(step)];
    }
};

class Reader {
  public:
    // Four beats at a tempo of 100 make a bar of 2.4 seconds. The lower limit keeps a tempo of 0
    // from dividing by zero.
    explicit Reader(const AudioClip& clip)
        : clip(clip), barLength(60.0 * clip.beats / std::max(clip.tempo, 1.f)) {}

    Score Read() {
        score.voices = clip.voice;
        // Looked up just for the Error, so that an unknown name fails here and not later, when the
        // orchestra is seated.
        for (const TuneVoice& voice : clip.voice) Instrument::Find(voice.instrument);
        for (const std::string& name : Words(clip.order)) AddSection(Find(clip.section, name));
        // Notes were added line after line and so are not yet in order of time.
        std::stable_sort(score.notes.begin(), score.notes.end(),
                         [](const Score::Note& a, const Score::Note& b) { return a.at < b.at; });
        return std::move(score);
    }

  private:
    // Gives the element itself and not a copy, since AddLine() works out a voice's number from its
    // address.
    template <class T>
    static const T& Find(const List<T>& list, const std::string& name) {
        for (const T& each : list)
            if (each.name == name) return each;
        throw Error("the tune has no \"" + name + "\"");
    }

    void AddSection(const TuneSection& section) {
        const Bars chords(section.chords);
        for (const TuneLine& line : section.line) AddLine(line, chords);
        score.length += chords.count * barLength;
    }

    // A line of two bars under four bars of chords plays twice; one of three bars plays once and
    // then its first bar again.
    void AddLine(const TuneLine& line, const Bars& chords) {
        const TuneVoice& voice = Find(clip.voice, line.voice);
        const int number = static_cast<int>(&voice - clip.voice.data());
        const Bars bars(line.notes);
        // A line without bars would never move `first` on, and the loop would not end.
        if (bars.words.empty()) return;
        // A hold may lengthen only notes that this line has added.
        const size_t before = score.notes.size();
        for (int first = 0; first < chords.count; first += bars.count)
            for (const Word& word : bars.words) {
                const double bar = first + word.bar;
                // Words are in order of time, so all later ones lie past the section too.
                if (bar >= chords.count) return;
                if (word.text == ".") continue;
                if (word.text == "-")
                    Hold(before, bar, word.length);
                else
                    AddNotes(word, bar, ChordAt(chords, bar), voice, number, line.volume);
            }
    }

    static Chord ChordAt(const Bars& chords, double bar) {
        // The chord wanted is the one before the first that begins later. In "c | | g" the empty
        // bar thus keeps c. The small margin lets a note that begins with a chord find it in spite
        // of rounding.
        const auto after = std::find_if(chords.words.begin(), chords.words.end(),
                                        [&](const Word& each) { return each.bar > bar + 1e-6; });
        if (after == chords.words.begin()) throw Error("a bar has no chord");
        return Chord((after - 1)->text);
    }

    // Lengthens what sounds up to this moment.
    void Hold(size_t since, double bar, double length) {
        // Notes are found by their end: after "1+3" a "-" lengthens both, and a second "-" finds
        // the new end. After a rest nothing ends here and nothing is held.
        const double at = score.length + bar * barLength;
        for (size_t i = since; i < score.notes.size(); ++i)
            if (std::abs(score.notes[i].at + score.notes[i].length - at) < 1e-4)
                score.notes[i].length += length * barLength;
    }

    void AddNotes(const Word& word, double bar, const Chord& chord, const TuneVoice& voice,
                  int number, float volume) {
        const bool isLoud = word.text.back() == '!';
        const int from = ReadNote(voice.from, 0);
        // On the first beat, at volume 1, a "!" gives 0.8 times 1.25, which is exactly full
        // loudness.
        const float loudness = volume * Stress(bar) * (isLoud ? 1.25f : 1);
        for (const std::string& note : Split(word.text.substr(0, word.text.size() - isLoud), '+'))
            score.notes.push_back({score.length + bar * barLength, word.length * barLength, number,
                                   KeyOf(note, chord, from), loudness});
    }

    static int KeyOf(const std::string& note, const Chord& chord, int from) {
        if (note == "x") return from;  // for drums
        int degree = 0;
        const auto [end, fault] = std::from_chars(note.data(), note.data() + note.size(), degree);
        // What does not start with a number is read as a note name, such as "f#" or "c4".
        if (fault != std::errc()) return ReadNote(note, from);
        // Degrees reach over three octaves. Anything left behind the number, as in "5a", is
        // refused.
        if (end != note.data() + note.size() || degree < 1 || degree > 21) Refuse(note, "note");
        return chord.Key(degree, from);
    }

    // Players lean on the beats, most of all on the first.
    float Stress(double bar) const {
        // With four beats, bar 1.25 is beat 1 and gets 0.74, while bar 1.125 is half a beat in and
        // gets 0.67. The margin counts a bar just short of 2 as 2.
        const double beat = (bar - std::floor(bar + 1e-6)) * clip.beats;
        if (beat < 1e-4) return 0.8f;
        return std::abs(beat - std::round(beat)) < 1e-4 ? 0.74f : 0.67f;
    }

    const AudioClip& clip;
    const double barLength;
    Score score;
};
}  // namespace

// The reader serves one tune, because Read() moves the finished score out of it.
Score Score::Read(const AudioClip& clip) {
    return Reader(clip).Read();
}

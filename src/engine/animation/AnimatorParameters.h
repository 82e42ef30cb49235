// The numbers, flags and triggers through which game code asks an animator for states, and the
// conditions under which the animator's graph answers (see AnimatorGraph.h for how they are
// written).
#pragma once

#include <cstdint>
#include <string>
#include <vector>

class AnimatorParameters {
  public:
    AnimatorParameters() = default;
    // Takes over the values of those names that both have, as if they were written now.
    AnimatorParameters(const std::vector<std::string>& names, const AnimatorParameters& former);

    // Names that the graph lacks are ignored, and read as 0.
    void Write(const std::string& name, float value);
    void SetTrigger(const std::string& name);
    float Read(const std::string& name) const;
    float operator[](int place) const { return values[static_cast<size_t>(place)]; }
    void Reset();

    // Parameters as bits: those written since the last call, and all triggers that are set.
    uint64_t TakeAsked();
    void AskForAll() { written = ~uint64_t{0}; }
    void AskForNone() { written = 0; }
    void UseTriggers(uint64_t used);

  private:
    int PlaceOf(const std::string& name) const;

    std::vector<std::string> names;
    std::vector<float> values;
    uint64_t written = 0, triggers = 0;
};

class AnimatorCondition {
  public:
    AnimatorCondition() = default;
    // Adds the parameters that it asks for to the names.
    AnimatorCondition(const std::string& text, std::vector<std::string>& names);

    bool Holds(const AnimatorParameters& parameters, bool isAtEnd) const;
    bool AsksForEnd() const;
    uint64_t Parameters() const { return bits; }
    size_t WordCount() const { return words.size(); }

  private:
    struct Word {
        int parameter = -1;  // -1: the clip's end
        char test = 0;       // '=', '>', or 0 for "is set"
        float number = 0;
        bool isOpposite = false;
    };
    std::vector<Word> words;
    uint64_t bits = 0;
};

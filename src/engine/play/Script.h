// Plays the real game from a text file, one step a line, through its real input, and checks what
// happens. Clocks move 0.02 s a frame from a fixed start, so that the same script always sees the
// same game. README.md lists the steps.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/Maths.h"

class Script {
  public:
    // 0 when every expectation held; otherwise a message says where and what was found.
    static int Play(const std::string& file);

  private:
    explicit Script(std::string file) : file(std::move(file)) {}
    struct Step {
        int line = 0;
        std::string text;
        std::vector<std::string> words;  // without the first; quotation marks hold words together
    };
    using Action = void (Script::*)(const Step&);
    struct Verb {
        const char* name;
        Action action;
    };
    static const Verb verbs[];

    int Run();
    std::vector<Step> Read() const;
    void Do(const Step& step);

    void Seed(const Step& step);
    void UseStore(const Step& step);
    void LoadScene(const Step& step);
    void Wait(const Step& step);
    void Until(const Step& step);
    void Press(const Step& step);
    void Hold(const Step& step);
    void Release(const Step& step);
    void Tap(const Step& step);
    void Drag(const Step& step);
    void MoveFinger(const Step& step);
    void Expect(const Step& step);
    void Set(const Step& step);
    void Call(const Step& step);
    void ExpectLog(const Step& step);
    void Shot(const Step& step);

    void Frames(int count);
    void After(int frames, std::function<void()> action);
    void SlideFinger(int id, Vector2 from, Vector2 to, int frames);
    // Why a condition does not hold; nothing when it does.
    std::optional<std::string> FailureOf(const std::vector<std::string>& condition) const;

    struct Planned {
        uint64_t frame;
        std::function<void()> action;
    };
    std::string file;
    std::vector<Planned> planned;
    std::vector<std::string> logged, errors;
};

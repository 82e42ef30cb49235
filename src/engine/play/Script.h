// Plays the real game from a text file, one step a line, through its real input, and checks what
// happens. Clocks move 0.02 s a frame from a fixed start, so that the same script always sees the
// same game. tests/play/README.md lists the steps.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/Maths.h"
#include "engine/play/Filming.h"
#include "engine/play/ScriptWords.h"

class FolderClaim;

class Script {
  public:
    // 0 when every expectation held; otherwise a message says where, and what was found instead.
    // Progress starts with these settings alone.
    static int Play(const std::string& file, const std::map<std::string, int>& settings = {});
    // Plays these steps in the game that runs already. Throws an Error when one fails.
    static void PlayPart(const std::string& file);

    // Whoever can play in the script's place: `drive NAME` calls its steering before each frame.
    using Steering = std::function<void()>;
    static bool AddDriver(const std::string& name, std::function<Steering(int seed)> begin);

  private:
    using Words = ScriptWords;
    struct Verb {
        const char* name;
        void (Script::*action)(const Words&);
        size_t fewestWords, mostWords;
    };
    struct Step {
        std::string file;
        int line;
        std::string playedBy;  // the lines that play this file, for messages
        const Verb* verb;
        Words words;          // behind the verb; quotation marks hold words together
        size_t otherEnd = 0;  // of steps that are repeated or may be left out: the `end`, or back
    };
    // What is being repeated.
    struct Repeated {
        size_t start = 0;  // its first line
        Words until;
        uint64_t lastsUntil = 0, roundBegan = 0;  // frames
    };
    static const Verb verbs[];

    static const Verb& FindVerb(const std::string& name);

    explicit Script(std::string file, const std::map<std::string, int>& settings = {});
    ~Script();
    int Run();
    void Read(std::string path);
    void FindEnds();
    void RunSteps();
    void RunProgram();
    void GoTo(const Step& step);
    void CheckErrors() const;

    void Seed(const Words& words);
    void UseStore(const Words& words);
    void LoadScene(const Words& words);
    void Restart(const Words& words);
    void Kill(const Words& words);
    void Sleep(const Words& words);
    void Wait(const Words& words);
    void Until(const Words& words);
    void Repeat(const Words& words);
    void If(const Words& words);
    void End(const Words& words);
    void Press(const Words& words);
    void Hold(const Words& words);
    void Release(const Words& words);
    void Tap(const Words& words);
    void Drag(const Words& words);
    void MoveFinger(const Words& words);
    void Mash(const Words& words);
    void Drive(const Words& words);
    void Note(const Words& words);
    void Expect(const Words& words);
    void Set(const Words& words);
    void Call(const Words& words);
    void ExpectLog(const Words& words);
    void Shot(const Words& words);
    void Film(const Words& words);
    void Record(const Words& words);
    void SetScreen(const Words& words);

    void Frames(int count);
    bool LeaveRepeated();
    void After(int frames, std::function<void()> action);
    void SlideFinger(int id, Vector2 to, int frames);

    struct Planned {
        uint64_t frame;
        std::function<void()> action;
    };
    struct LoggedError {
        int line;
        std::string text;
    };
    std::string file;
    std::map<std::string, int> settings;
    int line = 0;  // of the step that runs
    std::string playedBy;
    std::vector<Step> steps;
    size_t next = 0;  // the step that follows
    std::unique_ptr<FolderClaim> store;
    bool isRestarting = false, isKilled = false;
    std::vector<Repeated> repeated;  // the innermost last
    uint64_t mashesUntil = 0;        // a frame; 0 while nobody does
    Steering steering;
    std::vector<Planned> planned;
    std::map<int, uint64_t> slidesUntil;  // by finger: the frame in which its motion ends
    std::vector<std::string> logged;      // since the last `log`
    std::vector<LoggedError> errors;      // that no `log` named
    Filming filming;
};

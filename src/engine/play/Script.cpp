/*
 * Reads a script into steps and plays them on the real game. Run calls Read, which takes in played
 * files as well, then FindEnds, which pairs each `repeat` or `if` with its `end`, then RunSteps,
 * which starts the program again as often as the script wants. Steps let frames go by through
 * Frames, where planned input, steering and filming get their turn. While a step runs, `next`
 * already points behind it, so jumps count from `next - 1`. `file`, `line` and `playedBy` say
 * where an error belongs.
 */
#include "engine/play/Script.h"

#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <iomanip>
#include <iostream>
#include <sstream>

#include "engine/DidYouMean.h"
#include "engine/Files.h"
#include "engine/Input.h"
#include "engine/Settings.h"
#include "engine/picture/Camera.h"
#include "engine/play/Condition.h"
#include "engine/play/FieldPath.h"
#include "engine/play/Program.h"
#include "engine/play/RandomPlayer.h"
#include "engine/screens/Screens.h"

namespace {
constexpr int64_t startOfTime = 1'767'225'600;  // the first of January 2026, 0:00 UTC
constexpr size_t anyNumber = 1000;

// The time that may stand behind the points of a motion; without it one frame is enough.
int FramesOfMotion(const ScriptWords& words) {
    // The time is the fifth word of both `drag` and `finger`. With 0 frames SlideFinger would feed
    // no motion at all.
    return words.size() > 4 ? std::max(FramesOf(words[4]), 1) : 1;
}

// Scripts count from the upper left corner.
Vector2 Point(const std::string& x, const std::string& y) {
    // On a screen 720 high, a script's y of 100 becomes 620.
    return {static_cast<float>(NumberIn(x)), Camera::screen.y - static_cast<float>(NumberIn(y))};
}

// What lies where such a step begins, as a comment behind it.
std::string Touched(const ScriptWords& step) {
    // The step's own name is still in front here, so a point needs three words; a `wait` or
    // `press` has two and gets no comment.
    const Ref<Object> object =
        step.size() > 2 ? Screens::ObjectAt(Point(step[1], step[2])) : nullptr;
    return object ? "  # " + object->Path() : "";
}

// Progress that starts empty and is gone with the program.
class OwnStore {
  public:
    explicit OwnStore(const std::map<std::string, int>& settings)
        : folder(std::filesystem::temp_directory_path() /
                 ("convoy-play-" + std::to_string(::getpid()))) {
        // An earlier program may have had the same process number and left its folder behind.
        std::filesystem::remove_all(folder);
        Settings::SetFolder(folder);
        for (const auto& [key, value] : settings) Settings::SetInt(key, value);
        // RunProgram reloads the settings before it starts the game, so these have to be in the
        // file by then.
        if (!settings.empty()) Settings::Save();
    }
    ~OwnStore() {
        // With an error code remove_all reports instead of throwing, which a destructor must not
        // do.
        std::error_code ignored;
        std::filesystem::remove_all(folder, ignored);
    }

  private:
    std::filesystem::path folder;
};

// They make themselves known before the program begins.
std::map<std::string, std::function<Script::Steering(int)>>& Drivers() {
    static std::map<std::string, std::function<Script::Steering(int)>> drivers;
    return drivers;
}
}  // namespace

// Name, function, and the fewest and most words behind the name. Read checks the counts, so a
// function may use its fewest words without asking; what is optional it has to ask for.
const Script::Verb Script::verbs[] = {
    {"seed", &Script::Seed, 1, 1},           {"store", &Script::UseStore, 0, 1},
    {"scene", &Script::LoadScene, 1, 1},     {"restart", &Script::Restart, 0, 1},
    {"kill", &Script::Kill, 0, 0},           {"wait", &Script::Wait, 1, 1},
    {"until", &Script::Until, 2, anyNumber}, {"repeat", &Script::Repeat, 2, anyNumber},
    {"if", &Script::If, 1, anyNumber},       {"end", &Script::End, 0, 0},
    {"press", &Script::Press, 1, 1},         {"hold", &Script::Hold, 1, 2},
    {"release", &Script::Release, 1, 1},     {"tap", &Script::Tap, 1, 2},
    {"drag", &Script::Drag, 4, 5},           {"finger", &Script::MoveFinger, 2, 5},
    {"mash", &Script::Mash, 1, 2},           {"drive", &Script::Drive, 0, 2},
    {"note", &Script::Note, 2, 2},           {"expect", &Script::Expect, 1, anyNumber},
    {"set", &Script::Set, 2, anyNumber},     {"call", &Script::Call, 1, anyNumber},
    {"log", &Script::ExpectLog, 1, 1},       {"shot", &Script::Shot, 1, 1},
    {"film", &Script::Film, 0, 2},           {"record", &Script::Record, 0, 1},
    {"screen", &Script::SetScreen, 2, 2},    {"sleep", &Script::Sleep, 1, 1}};

const Script::Verb& Script::FindVerb(const std::string& name) {
    const auto verb = std::find_if(std::begin(verbs), std::end(verbs),
                                   [&](const Verb& each) { return name == each.name; });
    if (verb == std::end(verbs))
        throw Error("\"" + name + "\" is no step" + DidYouMeanOneOf(name, verbs));
    return *verb;
}

Script::Script(std::string file, const std::map<std::string, int>& settings)
    : file(std::move(file)), settings(settings) {}
Script::~Script() = default;

int Script::Play(const std::string& file, const std::map<std::string, int>& settings) {
    return Script(file, settings).Run();
}

// A name that is taken keeps its first driver, and the answer is false.
bool Script::AddDriver(const std::string& name, std::function<Steering(int)> begin) {
    return Drivers().emplace(name, std::move(begin)).second;
}

// Plays the steps in the world that is already up: no start of the program, no folder for
// settings, no watch on the log. What a step throws goes on to the caller.
void Script::PlayPart(const std::string& file) {
    Script part(file);
    part.Read(file);
    part.FindEnds();
    while (part.next < part.steps.size()) {
        const Step& step = part.steps[part.next++];
        (part.*step.verb->action)(step.words);
    }
}

int Script::Run() {
    // The subscriber holds `this`, so it has to be gone before the script is.
    const int subscription =
        Log::Subscribe([this](const std::string& text, const std::string&, Log::Kind kind) {
            logged.push_back(text);
            // Keeps the line of the step that ran when the error came, as the script goes on until
            // CheckErrors looks.
            if (kind == Log::Kind::Error) errors.push_back({line, text});
        });
    int result = 0;
    try {
        Read(file);
        FindEnds();
        RunSteps();
        // Steps that all went well are not enough: an error in the log fails the script, too.
        CheckErrors();
    } catch (const std::exception& error) {
        std::cout.flush();
        std::cerr << file << ":" << line << playedBy << ": " << error.what() << "\n";
        // Most often it is the cause.
        if (!errors.empty() && !std::string_view(error.what()).ends_with(errors[0].text))
            std::cerr << "The first error in the log: " << errors[0].text << "\n";
        result = 1;
    }
    Log::Unsubscribe(subscription);
    return result;
}

// The path is a copy, because Run passes the member `file`, which changes while played files are
// read.
void Script::Read(std::string path) {
    std::ifstream source(path);
    if (!source) throw Error("there is no script " + path);
    const std::string player = playedBy;
    std::string text;
    for (int number = 1; std::getline(source, text); ++number) {
        // Set anew for each line, since a file played in between leaves its own name and line
        // here.
        file = path;
        line = number;
        Words words;
        std::istringstream rest(text);
        // A # ends the line only where a word would begin, so "a#b" stays one word. Quotes hold
        // words with blanks together.
        while (rest >> std::ws && !rest.eof() && rest.peek() != '#')
            rest >> std::quoted(words.emplace_back());
        if (words.empty()) continue;
        // No step of its own: the steps of the other file take its place, found from the folder of
        // the file that plays it.
        if (words[0] == "play" && words.size() == 2) {
            playedBy = " (" + path + ":" + std::to_string(line) + ")" + player;
            Read((std::filesystem::path(path).parent_path() / words[1]).string());
            playedBy = player;
            continue;
        }
        const Verb& verb = FindVerb(words[0]);
        words.erase(words.begin());
        if (words.size() < verb.fewestWords || words.size() > verb.mostWords)
            throw Error(std::string("a word too few or too many for ") + verb.name);
        steps.push_back({path, line, playedBy, &verb, words});
    }
}

// A part without an end would be passed over with all that follows it.
void Script::FindEnds() {
    // The last one opened is the first to end: with `repeat`, `if`, `end`, `end` at 0 to 3, the
    // pairs are 1 with 2 and 0 with 3. Both sides learn of each other, as `if` jumps forward and
    // `end` back.
    std::vector<size_t> open;
    for (size_t i = 0; i < steps.size(); ++i) {
        const auto action = steps[i].verb->action;
        if (action == &Script::Repeat || action == &Script::If) open.push_back(i);
        if (action != &Script::End) continue;
        // So that an error names this line and not the last one read.
        GoTo(steps[i]);
        if (open.empty()) throw Error("there is nothing to end");
        steps[i].otherEnd = open.back();
        steps[open.back()].otherEnd = i;
        open.pop_back();
    }
    if (open.empty()) return;
    GoTo(steps[open.back()]);
    throw Error("this has no end");
}

void Script::RunSteps() {
    // Lives through all restarts, so that a program started again finds what the one before it
    // saved.
    const OwnStore ownStore(settings);
    // The same time and the same seed at the start let a script go the same way each time.
    Clock::SetByFrames(startOfTime);
    Random::game.Seed(1);
    while (next < steps.size()) RunProgram();
}

// Plays the steps until the script ends or restarts the program.
void Script::RunProgram() {
    Settings::Reload();
    const World world;
    bool isStarted = false;
    isRestarting = isKilled = false;
    while (next < steps.size() && !isRestarting) {
        const Step& step = steps[next++];
        GoTo(step);
        const auto action = step.verb->action;
        // These have to be in place before the game's first frame, so they don't start it; the
        // first other step does.
        const bool isPreparing =
            action == &Script::Seed || action == &Script::UseStore || action == &Script::Record;
        // A script that begins with a scene wants that alone.
        if (!isStarted && !isPreparing && action != &Script::LoadScene) Program::Start();
        isStarted = isStarted || !isPreparing;
        (this->*action)(step.words);
    }
    const std::string file = Settings::Folder() + "/settings.txt";
    // Program::End saves the settings, which a killed program had no time for. So the file is kept
    // as it was and put back afterwards.
    const std::optional<std::string> saved = isKilled ? Files::Read(file) : std::nullopt;
    Program::End();
    if (saved) Files::Write(file, *saved);
}

void Script::GoTo(const Step& step) {
    file = step.file;
    line = step.line;
    playedBy = step.playedBy;
}

void Script::CheckErrors() const {
    if (errors.empty()) return;
    // Ends with the text of the error, by which Run knows not to print it a second time.
    throw Error("an error was logged in line " + std::to_string(errors[0].line) +
                " that no `log` step names: " + errors[0].text);
}

void Script::Frames(int count) {
    for (; count > 0; --count) {
        std::vector<Planned> due;
        // What is due leaves the list before it runs, so an action that planned another would not
        // change the list while it is walked.
        std::erase_if(planned, [&due](const Planned& each) {
            const bool isDue = each.frame <= Clock::frameCount;
            if (isDue) due.push_back(each);
            return isDue;
        });
        for (const Planned& each : due) each.action();
        // Planned input and steering come before the frame that has to see them, the picture of it
        // after.
        if (steering) steering();
        World::Frame();
        filming.AddFrame();
    }
}

// With 0 the action comes before the very next frame.
void Script::After(int frames, std::function<void()> action) {
    planned.push_back({Clock::frameCount + static_cast<uint64_t>(frames), std::move(action)});
}

void Script::Seed(const Words& words) {
    Random::game.Seed(static_cast<uint64_t>(std::abs(NumberIn(words[0]))));
}

void Script::UseStore(const Words& words) {
    if (words.empty()) {
        // Alone, the step takes back the settings that the script was given.
        for (const auto& [key, value] : settings) Settings::Remove(key);
        return;
    }
    store = nullptr;  // a script may name the same folder again
    store = std::make_unique<FolderClaim>(words[0]);
    if (!store->IsHeld()) throw Error("another program plays with " + words[0]);
    Settings::SetFolder(words[0]);
}

// The next step finds the program started again, with nothing but what it had saved.
void Script::Restart(const Words& words) {
    const double closedFor = words.empty() ? 0 : NumberIn(words[0]);
    // The clock jumps ahead by the seconds that the program stayed closed: after `restart 3600`
    // the game finds itself an hour later.
    Clock::SetByFrames(Clock::UtcSeconds() + std::lround(closedFor));
    isRestarting = true;
}

// As when the phone needs its memory: there is no time to save.
void Script::Kill(const Words&) {
    // RunProgram sees both: it ends this round, and undoes what ending the program saves.
    isRestarting = isKilled = true;
}

void Script::Sleep(const Words& words) {
    // Time jumps without a frame in between. Wake then tells the game, as it is told after a real
    // sleep of the machine.
    Clock::SetByFrames(Clock::UtcSeconds() + std::lround(SecondsOf(words[0])));
    World::Wake();
}

void Script::LoadScene(const Words& words) {
    const SceneLoad load = Scenes::Load(words[0]);
    while (!load.IsDone()) Frames(1);
    if (load.IsFailed()) throw Error("there is no scene " + words[0]);
}

void Script::Wait(const Words& words) {
    Frames(FramesOf(words[0]));
}

void Script::Until(const Words& words) {
    const std::string& limit = words.back();
    // The last word is the limit, those before it are the condition.
    Condition condition(Words(words.begin(), words.end() - 1));
    // Asks before the first frame, so what holds already costs no time, and once more after the
    // last: a limit of 2 frames gives 3 checks.
    for (int left = FramesOf(limit); !condition.CheckPatiently(); --left) {
        // When a `repeat` around this is through, the waiting is pointless; `next` stands behind
        // its end by now.
        if (LeaveRepeated()) return;
        if (left <= 0) throw Error(condition.Failure(" within " + limit + " s"));
        Frames(1);
    }
}

void Script::Repeat(const Words& words) {
    const size_t start = next - 1;
    const std::string& limit = words.back();
    // Each round comes by here again from its `end`. Only the first adds an entry, so the limit
    // counts from there and not from the latest round.
    if (repeated.empty() || repeated.back().start != start)
        repeated.push_back({start, Words(words.begin(), words.end() - 1),
                            Clock::frameCount + static_cast<uint64_t>(FramesOf(limit))});
    if (LeaveRepeated()) return;
    Repeated& now = repeated.back();
    now.roundBegan = Clock::frameCount;
    if (now.roundBegan < now.lastsUntil) return;
    // LeaveRepeated has just found that it doesn't hold; this check is there to give Failure
    // something to tell.
    Condition condition(now.until);
    condition.CheckPatiently();
    throw Error(condition.Failure(" within " + limit + " s"));
}

// Behind the outermost that is through. False when all go on. What a part of its own does is done
// to its end.
bool Script::LeaveRepeated() {
    const auto isThrough = [this](const Repeated& each) {
        const Step &start = steps[each.start], &now = steps[next - 1];
        // A step from a played file differs in `file` or `playedBy`, so a `repeat` around the part
        // waits until the part is done.
        return start.file == now.file && start.playedBy == now.playedBy &&
               Condition(each.until).CheckPatiently();
    };
    const auto through = std::find_if(repeated.begin(), repeated.end(), isThrough);
    if (through == repeated.end()) return false;
    // With a `repeat` at 4 and its `end` at 9, the script goes on at 10. The entries of inner ones
    // go as well, or a later `end` would find the wrong one at the back.
    next = steps[through->start].otherEnd + 1;
    repeated.erase(through, repeated.end());
    return true;
}

void Script::If(const Words& words) {
    // A field that can't be reached counts as not holding, and the part is passed over.
    if (!Condition(words).CheckPatiently()) next = steps[next - 1].otherEnd + 1;
}

void Script::End(const Words&) {
    // The end of an `if` does nothing. That of a `repeat` goes back to the `repeat` itself, which
    // asks its condition and its limit again.
    const size_t start = steps[next - 1].otherEnd;
    if (steps[start].verb->action == &Script::If) return;
    // The last entry is the one that ends here, since inner ones were taken off when they were
    // left.
    if (Clock::frameCount == repeated.back().roundBegan)
        Frames(1);  // or it would never come to its limit
    next = start;
}

void Script::Press(const Words& words) {
    Input::FeedKey(words[0], true);
    // One frame with the key down and one with it up, so that the game sees both.
    Frames(1);
    Input::FeedKey(words[0], false);
    Frames(1);
}

void Script::Hold(const Words& words) {
    const std::string& key = words[0];
    Input::FeedKey(key, true);
    // The action runs frames later and so keeps its own copy of the key. Without a time the key
    // stays down until another step lets it go.
    if (words.size() > 1) After(FramesOf(words[1]), [key] { Input::FeedKey(key, false); });
}

void Script::Release(const Words& words) {
    Input::FeedKey(words[0], false);
}

void Script::Tap(const Words& words) {
    // Two words are a point, taken as it is; one is the name of a button, which has to be in
    // reach.
    const std::optional<Vector2> point =
        words.size() > 1 ? Point(words[0], words[1]) : Screens::FindButton(words[0]);
    if (!point)
        throw Error("no button " + words[0] + " can be tapped" + Condition::ButtonsInReach());
    Input::FeedFinger(0, *point, true);
    Frames(2);
    Input::FeedFinger(0, *point, false);
    Frames(1);
}

// Only plans the motion; it happens while frames go by. It begins where the finger is, or at the
// goal if it isn't down. From x 100 to 200 in 4 frames it feeds 125, 150, 175 and 200.
void Script::SlideFinger(int id, Vector2 to, int frames) {
    const Input::Finger* const finger = Input::FindFinger(id);
    const Vector2 from = finger ? finger->point : to;
    for (int i = 1; i <= frames; ++i) {
        const float share = static_cast<float>(i) / static_cast<float>(frames);
        After(i - 1, [=] { Input::FeedFinger(id, from + (to - from) * share, true); });
    }
    // Until this frame MoveFinger holds back what else the finger is to do.
    slidesUntil[id] = Clock::frameCount + static_cast<uint64_t>(frames);
}

void Script::Drag(const Words& words) {
    const Vector2 from = Point(words[0], words[1]), to = Point(words[2], words[3]);
    const int frames = FramesOfMotion(words);
    Input::FeedFinger(0, from, true);
    // The game sees the finger at its start for a frame before it moves.
    Frames(1);
    SlideFinger(0, to, frames);
    Frames(frames);
    Input::FeedFinger(0, to, false);
    Frames(1);
}

// Several fingers may slide at once. What else a finger does waits until its own motion is over.
void Script::MoveFinger(const Words& words) {
    const int id = static_cast<int>(NumberIn(words[0]));
    const std::string& way = words[1];
    while (slidesUntil[id] > Clock::frameCount) Frames(1);
    if (way == "up") {
        // Lifts the finger where it is. One that isn't down costs a frame and does nothing else.
        if (const Input::Finger* const finger = Input::FindFinger(id))
            Input::FeedFinger(id, finger->point, false);
        return Frames(1);
    }
    if (words.size() < 4 || (way != "down" && way != "move"))
        throw Error("a finger goes \"down X Y\", \"move X Y TIME\" or \"up\"");
    const Vector2 point = Point(words[2], words[3]);
    // Returns without a frame, so that a step for another finger can begin at the same moment.
    if (way == "move") return SlideFinger(id, point, FramesOfMotion(words));
    Input::FeedFinger(id, point, true);
    Frames(1);
}

// Whoever leaves the game that way starts it again. The log has the steps, so that what they found
// can be played once more by hand.
void Script::Mash(const Words& words) {
    // 0 means that none is under way. After a restart the same step comes by here again and keeps
    // its first limit.
    if (mashesUntil == 0)
        mashesUntil = Clock::frameCount + static_cast<uint64_t>(FramesOf(words[0]));
    RandomPlayer player(FramesOf(words.size() > 1 ? words[1] : "30"));
    while (Clock::frameCount < mashesUntil) {
        const Words step = player.NextStep();
        // Logged before it is played, so that a step that throws is in the log, too.
        Log::Info(Join(step, 0) + Touched(step));
        (this->*FindVerb(step[0]).action)(Words(step.begin() + 1, step.end()));
        // An error stops the mashing at the step that caused it, and not only at the end of the
        // script.
        CheckErrors();
        if (!World::IsQuitting()) continue;
        isRestarting = true;
        // Points at this step again, so that the restarted program goes on mashing.
        --next;
        return;
    }
    mashesUntil = 0;
}

// A name, and a number that decides by what chance this one errs; alone: the script drives again.
void Script::Drive(const Words& words) {
    steering = nullptr;
    // Keys or fingers that the last driver held would otherwise stay down.
    Input::ReleaseAll();
    if (words.empty()) return;
    const auto driver = Drivers().find(words[0]);
    if (driver == Drivers().end()) throw Error("nobody drives by the name of " + words[0]);
    steering = driver->second(words.size() > 1 ? static_cast<int>(NumberIn(words[1])) : 1);
}

void Script::Note(const Words& words) {
    Condition::Note(words[0], words[1]);
}

void Script::Expect(const Words& words) {
    Condition condition(words);
    // Asks once, without waiting, and unlike `until` and `if` lets the error through when the
    // field doesn't exist.
    if (!condition.Check()) throw Error(condition.Failure());
}

void Script::Set(const Words& words) {
    // The words behind the path are joined, so a value with blanks needs no quotes.
    FieldPath(words[0]).Write(Join(words, 1));
}

void Script::Call(const Words& words) {
    FieldPath::Call(words[0], Join(words, 1));
}

void Script::ExpectLog(const Words& words) {
    const auto isWanted = [&](const std::string& text) {
        return text.find(words[0]) != std::string::npos;
    };
    // Any message since the last `log` step will do, not just the latest.
    if (std::none_of(logged.begin(), logged.end(), isWanted))
        throw Error(
            "expected \"" + words[0] + "\" in the log, found " +
            (logged.empty() ? "nothing new there" : "\"" + logged.back() + "\" at its end"));
    // The next `log` step sees only what comes after this one. Errors that hold the wanted text
    // are forgiven; others stay and fail the script in CheckErrors.
    logged.clear();
    std::erase_if(errors, [&](const LoggedError& error) { return isWanted(error.text); });
}

void Script::Shot(const Words& words) {
    filming.Shoot(words[0]);
}

void Script::Film(const Words& words) {
    // A folder without a number films each frame; no words at all end the film.
    const int every = words.size() > 1 ? static_cast<int>(NumberIn(words[1])) : 1;
    filming.Film(words.empty() ? "" : words[0], words.empty() ? 0 : every);
}

void Script::Record(const Words& words) {
    filming.Record(words.empty() ? "" : words[0]);
}

// The picture's size; fingers and screens follow it as on a phone of that shape.
void Script::SetScreen(const Words& words) {
    const Vector2 size{static_cast<float>(NumberIn(words[0])),
                       static_cast<float>(NumberIn(words[1]))};
    if (size.x < 1 || size.y < 1) throw Error("no picture is " + words[0] + " x " + words[1]);
    // Point turns y over by this height, so later points count from the corner of the new size.
    Camera::screen = size;
}

#include "engine/play/Script.h"

#include <filesystem>
#include <fstream>
#include <iomanip>
#include <iostream>
#include <sstream>

#include "engine/Input.h"
#include "engine/Settings.h"
#include "engine/Text.h"
#include "engine/picture/Camera.h"
#include "engine/play/FieldPath.h"
#include "engine/play/Program.h"

namespace {
constexpr int64_t startOfTime = 1'767'225'600;  // the first of January 2026, 0:00 UTC
constexpr int framesOfTap = 2;

float Number(const std::string& text) {
    float number = 0;
    const auto read = std::from_chars(text.data(), text.data() + text.size(), number);
    if (read.ec != std::errc() || read.ptr != text.data() + text.size())
        throw Error("\"" + text + "\" is no number");
    return number;
}

// "2.5" seconds or "10f" frames.
int FramesOf(const std::string& text) {
    if (text.ends_with('f')) return static_cast<int>(Number(text.substr(0, text.size() - 1)));
    return static_cast<int>(std::lround(Number(text) / Clock::step));
}

bool IsNumber(const std::string& text) {
    float ignored = 0;
    const auto read = std::from_chars(text.data(), text.data() + text.size(), ignored);
    return read.ec == std::errc() && read.ptr == text.data() + text.size();
}

// Scripts count from the upper left corner.
Vector2 Point(const std::string& x, const std::string& y) {
    return {Number(x), Camera::screen.y - Number(y)};
}

int Compare(const std::string& found, const std::string& wanted) {
    if (!IsNumber(found) || !IsNumber(wanted)) return found.compare(wanted);
    const float difference = Number(found) - Number(wanted);
    return difference < 0 ? -1 : difference > 0 ? 1 : 0;
}

bool Holds(int comparison, const std::string& test) {
    if (test == "==") return comparison == 0;
    if (test == "!=") return comparison != 0;
    if (test == "<") return comparison < 0;
    if (test == "<=") return comparison <= 0;
    if (test == ">") return comparison > 0;
    if (test == ">=") return comparison >= 0;
    throw Error("\"" + test + "\" compares nothing");
}

const std::string& Word(const std::vector<std::string>& words, size_t place) {
    if (place >= words.size()) throw Error("a word is missing");
    return words[place];
}

// A store that is gone with the program.
class OwnStore {
  public:
    OwnStore() : folder(std::filesystem::temp_directory_path() / ("convoy-play-" + std::to_string(::getpid()))) {
        std::filesystem::remove_all(folder);
        Settings::SetFolder(folder);
    }
    ~OwnStore() {
        std::error_code ignored;
        std::filesystem::remove_all(folder, ignored);
    }

  private:
    std::filesystem::path folder;
};
}  // namespace

const Script::Verb Script::verbs[] = {
    {"seed", &Script::Seed},       {"store", &Script::UseStore},   {"scene", &Script::LoadScene},
    {"wait", &Script::Wait},       {"until", &Script::Until},      {"press", &Script::Press},
    {"hold", &Script::Hold},       {"release", &Script::Release},  {"tap", &Script::Tap},
    {"drag", &Script::Drag},       {"finger", &Script::MoveFinger}, {"expect", &Script::Expect},
    {"set", &Script::Set},         {"call", &Script::Call},        {"log", &Script::ExpectLog},
    {"shot", &Script::Shot}};

int Script::Play(const std::string& file) { return Script(file).Run(); }

std::vector<Script::Step> Script::Read() const {
    std::ifstream source(file);
    if (!source) throw Error("there is no script " + file);
    std::vector<Step> steps;
    std::string line;
    for (int number = 1; std::getline(source, line); ++number) {
        Step step{number, line, {}};
        std::istringstream words(line);
        for (std::string word; words >> std::ws && words.peek() != '#' && !words.eof();) {
            if (words.peek() == '"')
                words >> std::quoted(word);
            else
                words >> word;
            step.words.push_back(word);
        }
        if (!step.words.empty()) steps.push_back(step);
    }
    return steps;
}

int Script::Run() {
    const OwnStore store;
    Clock::SetByFrames(startOfTime);
    Random::game.Seed(1);
    const int subscription = Log::Subscribe([this](const std::string& text, const std::string&, Log::Kind kind) {
        logged.push_back(text);
        if (kind == Log::Kind::Error) errors.push_back(text);
    });
    const World world;
    int result = 0;
    int line = 0;
    try {
        const std::vector<Step> steps = Read();
        bool isStarted = false;
        for (const Step& step : steps) {
            line = step.line;
            const bool isPreparing = step.words[0] == "seed" || step.words[0] == "store";
            if (!isStarted && !isPreparing) {
                isStarted = true;
                // A script that begins with a scene wants that alone.
                if (step.words[0] != "scene") Program::LoadFirstScene();
            }
            Do(step);
        }
        if (!errors.empty()) throw Error("an error was logged that no `log` step expects: " + errors[0]);
    } catch (const std::exception& error) {
        std::cerr << file << ":" << line << ": " << error.what() << "\n";
        result = 1;
    }
    Log::Unsubscribe(subscription);
    return result;
}

void Script::Do(const Step& step) {
    for (const Verb& verb : verbs) {
        if (step.words[0] != verb.name) continue;
        Step arguments = step;
        arguments.words.erase(arguments.words.begin());
        (this->*verb.action)(arguments);
        return;
    }
    throw Error("\"" + step.words[0] + "\" is no step");
}

void Script::Frames(int count) {
    for (; count > 0; --count) {
        for (size_t i = 0; i < planned.size(); ++i)
            if (planned[i].frame <= Clock::frameCount) std::exchange(planned[i].action, [] {})();
        std::erase_if(planned, [](const Planned& each) { return each.frame <= Clock::frameCount; });
        World::Frame();
    }
}

void Script::After(int frames, std::function<void()> action) {
    planned.push_back({Clock::frameCount + static_cast<uint64_t>(frames), std::move(action)});
}

void Script::Seed(const Step& step) {
    Random::game.Seed(static_cast<uint64_t>(Number(Word(step.words, 0))));
}

void Script::UseStore(const Step& step) { Settings::SetFolder(Word(step.words, 0)); }

void Script::LoadScene(const Step& step) {
    const SceneLoad load = Scenes::Load(Word(step.words, 0));
    while (!load.IsDone()) Frames(1);
    if (load.IsFailed()) throw Error("there is no scene " + step.words[0]);
}

void Script::Wait(const Step& step) { Frames(FramesOf(Word(step.words, 0))); }

void Script::Until(const Step& step) {
    std::vector<std::string> condition = step.words;
    const std::string limit = Word(step.words, step.words.size() - 1);
    condition.pop_back();
    for (int left = FramesOf(limit); FailureOf(condition); --left) {
        if (left <= 0) throw Error("after " + limit + " s still " + *FailureOf(condition));
        Frames(1);
    }
}

void Script::Press(const Step& step) {
    const std::string& key = Word(step.words, 0);
    Input::FeedKey(key, true);
    Frames(1);
    Input::FeedKey(key, false);
    Frames(1);
}

void Script::Hold(const Step& step) {
    const std::string key = Word(step.words, 0);
    Input::FeedKey(key, true);
    if (step.words.size() > 1) After(FramesOf(step.words[1]), [key] { Input::FeedKey(key, false); });
}

void Script::Release(const Step& step) { Input::FeedKey(Word(step.words, 0), false); }

void Script::Tap(const Step& step) {
    Vector2 point;
    if (step.words.size() == 2) {
        point = Point(step.words[0], step.words[1]);
    } else {
        const std::string& name = Word(step.words, 0);
        const std::optional<Vector2> button = Program::FindButton(name);
        if (!button) throw Error("no button " + name + " can be tapped");
        point = *button;
    }
    Input::FeedFinger(0, point, true);
    Frames(framesOfTap);
    Input::FeedFinger(0, point, false);
    Frames(1);
}

void Script::SlideFinger(int id, Vector2 from, Vector2 to, int frames) {
    for (int i = 1; i <= frames; ++i) {
        const float share = static_cast<float>(i) / static_cast<float>(frames);
        After(i, [=] { Input::FeedFinger(id, from + (to - from) * share, true); });
    }
}

void Script::Drag(const Step& step) {
    const Vector2 from = Point(Word(step.words, 0), Word(step.words, 1));
    const Vector2 to = Point(Word(step.words, 2), Word(step.words, 3));
    const int frames = step.words.size() > 4 ? std::max(FramesOf(step.words[4]), 1) : 1;
    Input::FeedFinger(0, from, true);
    SlideFinger(0, from, to, frames);
    Frames(frames + 2);
    Input::FeedFinger(0, to, false);
    Frames(1);
}

void Script::MoveFinger(const Step& step) {
    const int id = static_cast<int>(Number(Word(step.words, 0)));
    const std::string& way = Word(step.words, 1);
    const auto known = std::find_if(Input::Fingers().begin(), Input::Fingers().end(),
                                    [id](const Input::Finger& finger) { return finger.id == id; });
    const Vector2 last = known == Input::Fingers().end() ? Vector2{} : known->point;
    if (way == "up") {
        Input::FeedFinger(id, last, false);
    } else if (way == "down") {
        Input::FeedFinger(id, Point(Word(step.words, 2), Word(step.words, 3)), true);
    } else if (way == "move") {
        const int frames = step.words.size() > 4 ? std::max(FramesOf(step.words[4]), 1) : 1;
        SlideFinger(id, last, Point(Word(step.words, 2), Word(step.words, 3)), frames);
        return;
    } else {
        throw Error("a finger goes down, up or moves, not \"" + way + "\"");
    }
    Frames(1);
}

std::optional<std::string> Script::FailureOf(const std::vector<std::string>& condition) const {
    const std::string& path = Word(condition, 0);
    const std::string found = FieldPath(path).Read();
    const bool isShort = condition.size() < 3;
    const std::string test = isShort ? "==" : condition[1], wanted = isShort ? "true" : condition[2];
    if (Holds(Compare(found, wanted), test)) return std::nullopt;
    return path + " is " + found + ", not " + (test == "==" ? "" : test + " ") + wanted;
}

void Script::Expect(const Step& step) {
    if (const std::optional<std::string> failure = FailureOf(step.words)) throw Error(*failure);
}

void Script::Set(const Step& step) {
    std::string value;
    for (size_t i = 1; i < step.words.size(); ++i) value += (i > 1 ? " " : "") + step.words[i];
    FieldPath(Word(step.words, 0)).Write(value);
}

void Script::Call(const Step& step) {
    FieldPath::Call(Word(step.words, 0), step.words.size() > 1 ? step.words[1] : "");
}

void Script::ExpectLog(const Step& step) {
    const std::string& wanted = Word(step.words, 0);
    const auto isWanted = [&](const std::string& line) { return line.find(wanted) != std::string::npos; };
    if (std::none_of(logged.begin(), logged.end(), isWanted))
        throw Error("\"" + wanted + "\" was not logged");
    logged.clear();
    std::erase_if(errors, isWanted);
}

void Script::Shot(const Step& step) { Program::SavePicture(Word(step.words, 0)); }

// An empty world for one test: `TestWorld world;`. Clocks move with the frames only, chance has a
// fixed seed, and what is logged can be read.
#pragma once

#include <gtest/gtest.h>

#include "Common.h"
#include "engine/Input.h"

class TestWorld {
  public:
    TestWorld() {
        Clock::SetByFrames(1'700'000'000);
        Clock::timeScale = 1;
        Input::ReleaseAll();
        Random::game.Seed(1);
        subscription =
            Log::Subscribe([this](const std::string& text, const std::string&, Log::Kind kind) {
                (kind == Log::Kind::Error ? errors : lines).push_back(text);
            });
    }
    ~TestWorld() { Log::Unsubscribe(subscription); }

    // A shown object that carries these components.
    template <class... Components>
    Ref<Object> Add(const std::string& name = "Object", Ref<Object> parent = nullptr) {
        Ref<Object> object = Object::Make(name, parent);
        (object->Add<Components>(), ...);
        return object;
    }
    void Frames(int count = 1) {
        while (count-- > 0) World::Frame();
    }
    void End() { world.reset(); }
    void Seconds(float seconds) { Frames(static_cast<int>(std::lround(seconds / Clock::step))); }

    std::vector<std::string> lines, errors;

  private:
    std::optional<World> world{std::in_place};
    int subscription;
};

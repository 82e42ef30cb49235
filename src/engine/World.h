// The running game: all objects, the loaded scene, and the order of a frame. There is one at a
// time.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Object.h"

class World {
  public:
    World();
    // Runs the disable and destroy steps of all that is left: what survives scenes goes last, the
    // youngest first.
    ~World();

    // One step of the game, 0.02 s of real time. Engine parts take their turn with At().
    static void Frame(float seconds = 0.02f);

    // The turns of a frame, in order. Objects' own steps run in FirstFrame, Physics, Frame and
    // Late.
    enum class Turn {
        Input,
        FirstFrame,
        Physics,
        Frame,
        Sequences,
        Tweens,
        Animators,
        Late,
        Draw,
        EndOfFrame,
        Destruction,
        Count
    };
    // Adds a part of the engine to a turn, after the objects' own steps of that turn. Returns true,
    // so that a static constant can hold it.
    static bool At(Turn turn, std::function<void()> part);

    // The first object that lies there (see Object::IsAt), shown ones before hidden ones.
    static Ref<Object> FindPath(const std::string& pathEnd);
    // Objects that are shown; null when there is none.
    static Ref<Object> Find(const std::string& name);
    static std::vector<Ref<Object>> FindAllWithTag(const std::string& tag);
    template <class T>
    static Ref<T> FindFirst() {
        for (const Ref<Object>& root : Roots())
            if (Ref<T> found = root->GetInChildren<T>()) return found;
        return nullptr;
    }
    static std::vector<Ref<Object>> Roots();  // hidden ones too
    static int PlaceOfRoot(const Object& root);

    // Puts loaded objects into the world: all of them are created before the first one is shown.
    static void Enter(const std::vector<Object*>& newcomers);
    // Destroys all that does not survive scenes.
    static void EndScene();

    // Put away by the player: no steps until it returns.
    static void SetProgramPaused(bool isPaused);
    static bool IsProgramPaused();
    static void SetProgramFocus(bool hasFocus);
    // The machine has slept, maybe for hours. To the game it is as if the player had looked away
    // for a moment: whoever opens the lid again finds his fight paused.
    static void Wake();
    static void Quit();  // the program ends after this frame
    static bool IsQuitting();

  private:
    friend class Object;
    static void AddRoot(Object& object);
    static void RemoveRoot(Object& object);
    static void Doom(Object& object);
    static void DoomAfter(Object& object, float seconds);
};

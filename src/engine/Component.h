// The base of everything that an object can do. A class of the game derives from it, overrides the
// steps that it needs, and names its fields for data files with BIND (engine/Bind.h). An error in a
// step is logged and ends that step alone.
#pragma once

#include <string>

#include "engine/ClassInfo.h"
#include "engine/Log.h"
#include "engine/Object.h"
#include "engine/Sequence.h"

class Component : public Thing {
  public:
    // The object that carries it, for life: valid from the constructor on.
    Object& object;

    Component();
    ~Component() override;

    // Once in a life, when the object is first active; parents come before children, and the whole
    // tree is created before its first OnShow.
    virtual void OnCreate() {}
    virtual void OnShow() {}
    virtual void OnHide() {}
    // Once in a life, before its first physics and frame step, never inside the call that shows it.
    virtual void OnFirstFrame() {}
    virtual void OnPhysicsStep() {}
    virtual void OnFrame() {}
    virtual void OnLateFrame() {}  // after all frame steps, tweens and animators
    virtual void OnDestroy() {}    // only when it was created

    // A trigger is involved on either side; `other` is the other collider's own object.
    virtual void OnTriggerEnter(Object& /*other*/) {}
    virtual void OnTriggerStay(Object& /*other*/) {}
    virtual void OnTriggerExit(Object& /*other*/) {}
    virtual void OnContactEnter(Object& /*other*/) {}  // solid against solid
    virtual void OnContactStay(Object& /*other*/) {}

    virtual void OnProgramPause(bool /*isPaused*/) {}
    virtual void OnProgramFocus(bool /*hasFocus*/) {}
    virtual void OnProgramQuit() {}

    // The component's own switch, beside its object's: off stops all steps but OnCreate and the
    // contacts.
    bool IsOn() const { return isOn; }
    void SetOn(bool on);
    bool IsActive() const { return isOn && !isRemoved && object.IsActive(); }
    void Remove();  // from its object, at once

    // Runs a sequence up to its first wait now, and on in later frames until the object is hidden.
    Running Run(Sequence sequence);

    // Calls a bound method by name after some game time, also while the object is hidden.
    void CallLater(const std::string& method, float seconds);
    void CallRepeating(const std::string& method, float firstAfter, float every);
    void CancelCalls(const std::string& method = "");  // all of them without a name

    template <class T>
    Ref<T> Add() const {
        return object.Add<T>();
    }
    template <class T>
    Ref<T> Get() const {
        return object.Get<T>();
    }
    template <class T>
    Ref<T> GetInParents() const {
        return object.GetInParents<T>();
    }
    template <class T>
    Ref<T> GetInChildren(bool hiddenToo = false) const {
        return object.GetInChildren<T>(hiddenToo);
    }

    const ClassInfo& Class() const { return *info; }
    uint32_t SpawnNumber() const { return object.SpawnNumber(); }

  private:
    friend class Object;
    friend class World;
    friend class Sequencer;
    friend class DelayedCalls;
    friend class StepList;
    friend class ObjectCopier;
    template <class Callback>
    void Guarded(Callback&& callback, const char* step) const {
        Guard(callback, [&] { return DescribeStep(step); });
    }
    std::string DescribeStep(const char* step) const;
    void Create();
    void SetShown(bool shown);
    void End();

    const ClassInfo* info = nullptr;
    bool isOn = true;
    bool isCreated = false, isShown = false, hadFirstFrame = false, isRemoved = false;
    int sequenceCount = 0;
    int stepPlaces[4] = {-1, -1, -1, -1};  // in StepList's lists
};

// Casts a component to a class or interface; the answer is looked up once for each pair of classes.
template <class T>
T* As(Component* component) {
    if constexpr (std::is_same_v<T, Component>) {
        return component;
    } else {
        static const char tag = 0;
        const CastTable::Entry* known = component->Class().casts.Find(&tag);
        if (!known) {
            T* const found = dynamic_cast<T*>(component);
            const auto distance =
                found ? reinterpret_cast<char*>(found) - reinterpret_cast<char*>(component) : 0;
            known = component->Class().casts.Add({&tag, found != nullptr, distance});
        }
        return known->fits
                   ? reinterpret_cast<T*>(reinterpret_cast<char*>(component) + known->distance)
                   : nullptr;
    }
}

template <class T>
Ref<T> Object::Add() {
    return static_cast<T*>(AddByClass(ClassInfo::Of<T>()).Get());
}

template <class T>
Ref<T> Object::Get() const {
    for (Component* component : components)
        if (T* const found = As<T>(component)) return found;
    return nullptr;
}

template <class T>
std::vector<Ref<T>> Object::GetAll() const {
    std::vector<Ref<T>> found;
    for (Component* component : components)
        if (T* const fitting = As<T>(component)) found.push_back(fitting);
    return found;
}

template <class T>
Ref<T> Object::GetInParents() const {
    for (const Object* each = this; each; each = each->Parent().Get())
        if (Ref<T> found = each->Get<T>()) return found;
    return nullptr;
}

template <class T>
Ref<T> Object::GetInChildren(bool hiddenToo) const {
    if (!hiddenToo && !isActive) return nullptr;
    if (Ref<T> found = Get<T>()) return found;
    for (const Object* child : children)
        if (Ref<T> found = child->GetInChildren<T>(hiddenToo)) return found;
    return nullptr;
}

template <class T>
std::vector<Ref<T>> Object::GetAllInChildren(bool hiddenToo) const {
    std::vector<Ref<T>> found;
    if (!hiddenToo && !isActive) return found;
    found = GetAll<T>();
    for (const Object* child : children)
        for (Ref<T> below : child->GetAllInChildren<T>(hiddenToo)) found.push_back(below);
    return found;
}

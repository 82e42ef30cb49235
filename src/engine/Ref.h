// How the game points at objects, components and resources. A Ref reads as none once its thing is
// destroyed, and using one that is none throws instead of crashing. Live also forgets a thing that
// has been hidden since, so that an enemy that comes back from the pool is not taken for the old
// one.
#pragma once

#include <concepts>
#include <cstdint>
#include <typeinfo>

// Whatever a Ref can point to.
class Thing {
  public:
    Thing();
    virtual ~Thing();
    Thing(const Thing&) = delete;
    Thing& operator=(const Thing&) = delete;

    // From now on every Ref to this reads as none; the memory may live on for a while.
    void Forget();
    bool IsForgotten() const;

  private:
    template <class T>
    friend class Ref;
    uint32_t slot, generation;
};

namespace refs {
extern uint32_t* generations;  // by slot
[[noreturn]] void ThrowNone(const std::type_info& wanted);
}  // namespace refs

template <class T>
class Ref {
  public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* to) : thing(to) {
        if (!to) return;
        slot = static_cast<const Thing*>(to)->slot;
        generation = static_cast<const Thing*>(to)->generation;
    }
    Ref(T& to) : Ref(&to) {}
    template <class U>
    requires(std::convertible_to<U*, T*> && !std::same_as<U, T>) Ref(const Ref<U>& other)
        : thing(other.thing), slot(other.slot), generation(other.generation) {}

    // The thing, or null when it is none.
    T* Get() const { return thing && refs::generations[slot] == generation ? thing : nullptr; }
    T* operator->() const {
        T* const live = Get();
        if (!live) refs::ThrowNone(typeid(T));
        return live;
    }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return Get() != nullptr; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

  private:
    template <class U>
    friend class Ref;
    T* thing = nullptr;
    uint32_t slot = 0, generation = 0;
};

// For targets and lists of fighters: none as soon as the thing was hidden, also when the pool has
// shown it again since. Works for objects and components.
template <class T>
class Live {
  public:
    Live() = default;
    Live(std::nullptr_t) {}
    Live(T* to) : ref(to), spawn(to ? to->SpawnNumber() : 0) {}
    Live(T& to) : Live(&to) {}
    Live(const Ref<T>& to) : Live(to.Get()) {}
    template <class U>
    requires(std::convertible_to<U*, T*> && !std::same_as<U, T>) Live(const Ref<U>& to)
        : Live(to.Get()) {}
    template <class U>
    requires(std::convertible_to<U*, T*> && !std::same_as<U, T>) Live(const Live<U>& to)
        : Live(to.Get()) {}

    T* Get() const {
        T* const thing = ref.Get();
        return thing && thing->SpawnNumber() == spawn ? thing : nullptr;
    }
    T* operator->() const {
        T* const live = Get();
        if (!live) refs::ThrowNone(typeid(T));
        return live;
    }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return Get() != nullptr; }
    operator Ref<T>() const { return Get(); }

    friend bool operator==(const Live& a, const Live& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Live& a, std::nullptr_t) { return !a.Get(); }
    friend bool operator==(const Live& a, const T* b) { return a.Get() == b; }

  private:
    Ref<T> ref;
    uint32_t spawn = 0;
};

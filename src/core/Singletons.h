// Bases that give a class one shared instance. The game's own managers do without: they keep
// themselves in a static field when their object is created.
#pragma once

#include <memory>
#include <mutex>

#include "engine/Component.h"
#include "engine/World.h"

// A component of the loaded scenes; never makes one.
template <class T>
class USingletonMono : public Component {
  public:
    static Ref<T> Instance() {
        if (!instance) instance = World::FindFirst<T>();
        return instance;
    }

  private:
    static inline Ref<T> instance;
};

// A component that is made when it is missing, and lives until the program ends.
template <class T>
class Singleton : public Component {
  public:
    static Ref<T> Instance() {
        if (applicationIsQuitting) return nullptr;
        const std::lock_guard lock(_lock);
        if (!_instance) _instance = World::FindFirst<T>();
        if (!_instance) {
            const Ref<Object> holder = Object::Make("(singleton) " + ClassInfo::Of<T>().name);
            holder->KeepAcrossScenes();
            _instance = holder->template Add<T>();
        }
        return _instance;
    }
    // By request: the next Instance makes a new one.
    static void DestorySingleton() {
        const std::lock_guard lock(_lock);
        if (!_instance) return;
        ClearMode = true;
        _instance->object.Destroy();
        _instance = nullptr;
    }
    void OnDestroy() override {
        if (!ClearMode) applicationIsQuitting = true;
        ClearMode = false;
    }

  private:
    static inline Ref<T> _instance;
    static inline std::recursive_mutex _lock;  // it may ask for itself while it is made
    static inline bool applicationIsQuitting = false, ClearMode = false;
};

template <class T>
class TSingleton {
  public:
    static T& GetSingleton() {
        if (!instance) instance = std::make_unique<T>();
        return *instance;
    }
    static void RleaseSingleton() { instance.reset(); }

  private:
    static inline std::unique_ptr<T> instance;
};

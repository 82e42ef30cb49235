// The base of components of which there is one, made when it is first asked for.
#pragma once

#include "engine/Component.h"
#include "engine/World.h"

template <class T>
class QuesselInstanceMono : public Component {
  public:
    static Ref<T> Instance() {
        if (!m_instance) m_instance = World::FindFirst<T>();
        if (!m_instance) Object::Make(ClassInfo::Of<T>().name)->template Add<T>();
        return m_instance;
    }
    static bool HasInstance() { return bool(m_instance); }
    static void DontDestroy() { Instance()->object.KeepAcrossScenes(); }

    // The first one is it; others only live beside it.
    void OnCreate() override {
        if (m_instance) return;
        m_instance = static_cast<T*>(this);
        OnInstance();
    }

  protected:
    virtual void OnInstance() {}

  private:
    static inline Ref<T> m_instance;
};

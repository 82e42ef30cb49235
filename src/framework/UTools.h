// The root object of the framework's services, which hang below it by name.
#pragma once

#include <typeinfo>

#include "engine/Component.h"

class UTools : public Component {
  public:
    // The child named like the class; made when there is none.
    template <class T>
    static Ref<Object> CreateTransform() {
        return CreateTransform(typeid(T));
    }

  private:
    static Ref<Object> CreateTransform(const std::type_info& type);
};

namespace framework {
// The base of services that are plain classes with a place in the scene.
template <class T>
class Singleton {
  public:
    static Ref<Object> Trans() {
        if (!mTrans) mTrans = UTools::CreateTransform<T>();
        return mTrans;
    }

  private:
    static inline Ref<Object> mTrans;
};
}  // namespace framework

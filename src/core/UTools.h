// The root object of the framework's services, which hang below it by name, and their turn in each
// frame.
#pragma once

#include <functional>
#include <map>
#include <typeinfo>

#include "engine/Component.h"

class UTools : public Component {
  public:
    using OnManagerUpdate = std::function<void()>;

    // Called once a frame, in the order in which they were added. The number takes one off again.
    static int AddUpdate(OnManagerUpdate update);
    static void RemoveUpdate(int number) { UpdateList.erase(number); }
    static inline std::map<int, OnManagerUpdate> UpdateList;

    static void CheckTransform();  // makes the root object when there is none
    static inline Ref<Object> trans;
    // The child that is named like the class; made when there is none.
    template <class T>
    static Ref<Object> CreateTransform() {
        return CreateTransform(typeid(T));
    }

    void OnCreate() override;
    void OnFrame() override;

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

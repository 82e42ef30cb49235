// Names the fields of a class once, for data files, copies, scripts and messages. In the .cpp file:
//
//     BIND(Jeep, Vehicle) {
//         FIELD(WalkSpeed);              // <Jeep WalkSpeed="30"/>
//         FIELDS(wheels, wheelRadius);   // several that belong together
//         CALL(FireVolley);              // a button, clip event or script may call it
//     }
//     BIND_RECORD(Jeep::Wheel) { FIELD(radius); }
//     BIND_ENUM(GearType, Low, High)
//
// Kinds of fields: int, float, double, bool, std::string, vectors, Quaternion (in degrees), Colour,
// Curve, bound enums and records, Ref and Live to objects, components and resources, Prototype, and
// List or std::array of any of these.
#pragma once

#include <array>
#include <bit>
#include <type_traits>

#include "engine/ClassInfo.h"
#include "engine/Value.h"

#define BIND(Class, Base) BIND_AS(#Class, Class, Base)
// With a name of its own in data files.
#define BIND_AS(name, Class, Base) \
    BIND_BODY(Class,               \
              (binding::Register<Class>(name, &typeid(Base), BIND_JOIN(bindClass, __LINE__))))
#define BIND_RECORD(Class) \
    BIND_BODY(Class, (binding::Register<Class>(#Class, nullptr, BIND_JOIN(bindClass, __LINE__))))
#define BIND_BODY(Class, registration)                                              \
    static void BIND_JOIN(bindFields, __LINE__)(binding::Fields<Class> & fields);   \
    static void BIND_JOIN(bindClass, __LINE__)(ClassBinder & binder) {              \
        binding::Fields<Class> fields{binder};                                      \
        BIND_JOIN(bindFields, __LINE__)(fields);                                    \
    }                                                                               \
    [[maybe_unused]] static const bool BIND_JOIN(isBound, __LINE__) = registration; \
    static void BIND_JOIN(bindFields, __LINE__)([[maybe_unused]] binding::Fields<Class> & fields)

#define FIELD(field) fields.Add(#field, &std::decay_t<decltype(fields)>::Self::field)
#define FIELDS(...) BIND_EACH(FIELD, __VA_ARGS__)
#define FIELD_AS(name, field) fields.Add(name, &std::decay_t<decltype(fields)>::Self::field)
// A method that takes nothing or one value of a bound kind. What it answers is for scripts.
#define CALL(method) fields.template AddCall<&std::decay_t<decltype(fields)>::Self::method>(#method)

#define BIND_ENUM(Enum, ...)                                                                   \
    [[maybe_unused]] static const bool BIND_JOIN(isEnumBound, __LINE__) = [] {                 \
        using enum Enum;                                                                       \
        static constexpr Enum members[] = {__VA_ARGS__};                                       \
        long long numbers[std::size(members)];                                                 \
        for (size_t i = 0; i < std::size(members); ++i)                                        \
            numbers[i] = static_cast<long long>(members[i]);                                   \
        return binding::RegisterEnum(typeid(Enum), #__VA_ARGS__, numbers, std::size(members)); \
    }();

// Calls `what` for each of the words behind it, up to 64 of them.
#define BIND_EACH(what, ...) BIND_AGAIN(BIND_NEXT(what, __VA_ARGS__))
#define BIND_NEXT(what, first, ...) \
    what(first) __VA_OPT__(; BIND_NEXT_LATER BIND_PARENTHESES(what, __VA_ARGS__))
#define BIND_NEXT_LATER() BIND_NEXT
#define BIND_PARENTHESES ()
#define BIND_AGAIN(...) BIND_AGAIN2(BIND_AGAIN2(BIND_AGAIN2(BIND_AGAIN2(__VA_ARGS__))))
#define BIND_AGAIN2(...) BIND_AGAIN3(BIND_AGAIN3(BIND_AGAIN3(BIND_AGAIN3(__VA_ARGS__))))
#define BIND_AGAIN3(...) BIND_AGAIN4(BIND_AGAIN4(BIND_AGAIN4(BIND_AGAIN4(__VA_ARGS__))))
#define BIND_AGAIN4(...) __VA_ARGS__

#define BIND_JOIN(a, b) BIND_JOIN2(a, b)
#define BIND_JOIN2(a, b) a##b

class ClassBinder {
  public:
    explicit ClassBinder(const ClassInfo& info) : info(info) {}
    void Add(const char* name, std::ptrdiff_t offset, bool isStatic, const ValueType& type);
    void AddCall(const char* name, bool isStatic, const ValueType* argument,
                 std::string (*call)(void*, void*));
    static ClassInfo& Register(const char* name, const std::type_info& type,
                               const std::type_info* base, void (*bind)(ClassBinder&));

  private:
    const ClassInfo& info;
};

namespace binding {
bool RegisterEnum(const std::type_info& type, const char* names, const long long* numbers,
                  size_t count);
// The enumerator's name, or its number when it has none.
std::string EnumName(std::type_index type, long long number);

template <class Class>
struct Fields {
    using Self = Class;
    ClassBinder& binder;

    template <class T, class Owner>
    void Add(const char* name, T Owner::*field) {
        T Class::*const own = field;
        // A pointer to a data member is the member's distance from the start of its class.
        binder.Add(name, std::bit_cast<std::ptrdiff_t>(own), false, values::TypeOf<T>());
    }
    template <class T>
    requires(!std::is_function_v<T>) void Add(const char* name, T* staticField) {
        binder.Add(name, reinterpret_cast<std::ptrdiff_t>(staticField), true, values::TypeOf<T>());
    }

    template <auto method>
    void AddCall(const char* name) {
        AddCallOf<method>(name, method);
    }

  private:
    template <auto method, class Result, class Owner>
    void AddCallOf(const char* name, Result (Owner::*)()) {
        AddPlain<method>(name);
    }
    template <auto method, class Result, class Owner>
    void AddCallOf(const char* name, Result (Owner::*)() const) {
        AddPlain<method>(name);
    }
    template <auto method, class Result, class Owner, class T>
    void AddCallOf(const char* name, Result (Owner::*)(T)) {
        AddWithArgument<method, std::decay_t<T>>(name);
    }
    template <auto method, class Result, class Owner, class T>
    void AddCallOf(const char* name, Result (Owner::*)(T) const) {
        AddWithArgument<method, std::decay_t<T>>(name);
    }
    template <auto method, class Result>
    void AddCallOf(const char* name, Result (*)()) {
        binder.AddCall(name, true, nullptr, [](void*, void*) { return values::AnswerOf(method); });
    }
    template <auto method, class Result, class T>
    void AddCallOf(const char* name, Result (*)(T)) {
        binder.AddCall(name, true, &values::TypeOf<std::decay_t<T>>(), [](void*, void* argument) {
            return values::AnswerOf(method, *static_cast<std::decay_t<T>*>(argument));
        });
    }

    template <auto method>
    void AddPlain(const char* name) {
        binder.AddCall(name, false, nullptr, [](void* self, void*) {
            return values::AnswerOf(method, static_cast<Class*>(self));
        });
    }
    template <auto method, class T>
    void AddWithArgument(const char* name) {
        binder.AddCall(name, false, &values::TypeOf<T>(), [](void* self, void* argument) {
            return values::AnswerOf(method, static_cast<Class*>(self), *static_cast<T*>(argument));
        });
    }
};

// Whether Class or a base of it replaces a step of Component.
template <class Class>
ClassInfo::Steps StepsOf();

template <class Class>
bool Register(const char* name, const std::type_info* base, void (*bind)(ClassBinder&)) {
    ClassInfo& info = ClassBinder::Register(name, typeid(Class), base, bind);
    if constexpr (std::is_base_of_v<Thing, Class>) {
        if constexpr (!std::is_abstract_v<Class> && std::is_default_constructible_v<Class>)
            info.make = []() -> Thing* { return new Class; };
        info.steps = StepsOf<Class>();
    }
    return true;
}
}  // namespace binding

#include "engine/ValueTypes.h"

// The ValueType of each kind of field; part of Bind.h.
#pragma once

#include "engine/Component.h"

namespace binding {
// Works out which steps a class has itself. The type of &Class::OnFrame names the class that
// declares the function, so it stays void (Component::*)() until the class or a base between them
// declares its own. A class that is no Component gets empty Steps.
template <class Class>
ClassInfo::Steps StepsOf() {
    if constexpr (std::is_base_of_v<Component, Class>) {
        // A step that nobody overrode is still a member of Component itself.
        constexpr auto isOwn = [](auto step) {
            return !std::is_same_v<decltype(step), void (Component::*)()>;
        };
        constexpr auto isOwnContact = [](auto step) {
            return !std::is_same_v<decltype(step), void (Component::*)(Object&)>;
        };
        constexpr bool hasStays =
            isOwnContact(&Class::OnTriggerStay) || isOwnContact(&Class::OnContactStay);
        unsigned own = 0;
        // Own is 0 unless the class offers a static OwnSteps template; the requires test lets a
        // class do without one.
        if constexpr (requires { Class::template OwnSteps<Class>(); })
            own = Class::template OwnSteps<Class>();
        return {isOwn(&Class::OnPhysicsStep),
                isOwn(&Class::OnFrame),
                isOwn(&Class::OnLateFrame),
                hasStays || isOwnContact(&Class::OnTriggerEnter) ||
                    isOwnContact(&Class::OnTriggerExit) || isOwnContact(&Class::OnContactEnter),
                hasStays,
                own};
    } else {
        return {};
    }
}
}  // namespace binding

namespace values {
// Left empty on purpose: without a Type inside, the Reference concept fails for whatever is
// neither a Ref nor a Live.
template <class T>
struct PointedTo {};
template <class T>
struct PointedTo<Ref<T>> {
    using Type = T;
};
template <class T>
struct PointedTo<Live<T>> {
    using Type = T;
};
template <class T>
concept Reference = requires {
    typename PointedTo<T>::Type;
};
template <class T>
concept PrototypeValue = std::is_base_of_v<AnyPrototype, T>;

template <class T>
struct ElementOf {};
template <class T>
struct ElementOf<List<T>> {
    using Type = T;
};
template <class T, size_t count>
struct ElementOf<std::array<T, count>> {
    using Type = T;
};
template <class T>
concept ListValue = requires {
    typename ElementOf<T>::Type;
};

template <class T>
concept PlainValue = std::is_same_v<T, int> || std::is_same_v<T, float> ||
    std::is_same_v<T, double> || std::is_same_v<T, bool> || std::is_same_v<T, std::string> ||
    std::is_same_v<T, Vector2> || std::is_same_v<T, Vector3> || std::is_same_v<T, Vector4> ||
    std::is_same_v<T, Quaternion> || std::is_same_v<T, Colour> || std::is_same_v<T, Curve>;

const ValueType& PlainType(const std::type_info& type);
const ValueType& EnumType(const std::type_info& type, size_t size);
std::string NameOfThing(const Thing* thing);
Thing* CopyOf(const Thing* original, const CopiedThings& copies);

// Make and free belong together: a void pointer has forgotten its type, so a value from make must
// go back to free of the same ValueType, which deletes it as a T.
template <class T>
void SetMaking(ValueType& type) {
    type.size = sizeof(T);
    type.make = []() -> void* { return new T(); };
    type.free = [](void* value) { delete static_cast<T*>(value); };
}

template <class R>
ValueType ReferenceType() {
    using T = typename PointedTo<R>::Type;
    ValueType type(typeid(T));
    type.kind = ValueType::Kind::Reference;
    type.name = "reference";
    SetMaking<R>(type);
    type.write = [](const void* value, const ValueType&) {
        return NameOfThing(static_cast<const R*>(value)->Get());
    };
    // Tries the thing itself first, then a fitting component of an object, or the object of a
    // component when T is Object. When nothing fits, or the thing is null, the reference is set to
    // null and does not keep its old target.
    type.assign = [](void* reference, Thing* thing) {
        T* found = dynamic_cast<T*>(thing);
        if constexpr (!std::is_same_v<T, Object>)
            if (auto* object = dynamic_cast<Object*>(thing); object && !found)
                found = object->Get<T>().Get();
        if constexpr (std::is_same_v<T, Object>)
            if (auto* component = dynamic_cast<Component*>(thing)) found = &component->object;
        *static_cast<R*>(reference) = found;
        return found != nullptr;
    };
    // A reference into the copied tree moves to the copy, one to anything else keeps its target.
    // With a figure copied along with its sword, the new figure points to the new sword, but still
    // to the same target outside. The cast relies on a copy having the class of its original.
    type.copy = [](void* to, const void* from, const CopiedThings& copies) {
        T* const original = static_cast<const R*>(from)->Get();
        Thing* const copy = CopyOf(original, copies);
        *static_cast<R*>(to) = copy ? static_cast<T*>(copy) : original;
    };
    return type;
}

template <class L>
ValueType ListType() {
    using T = typename ElementOf<L>::Type;
    ValueType type(typeid(L));
    type.kind = ValueType::Kind::List;
    type.name = "list";
    SetMaking<L>(type);
    // Asked for through a function, so that building the type of a list does not build that of its
    // elements as well.
    type.element = [] { return &TypeOf<T>(); };
    type.count = [](const void* list) { return static_cast<const L*>(list)->size(); };
    // No range check here: place must be below count().
    type.at = [](void* list, size_t place) -> void* {
        return static_cast<L*>(list)->data() + place;
    };
    // A std::array cannot grow or shrink, so add and clear stay null for it; test them before
    // calling.
    if constexpr (std::is_same_v<L, List<T>>) {
        type.add = [](void* list) -> void* { return &static_cast<L*>(list)->emplace_back(); };
        type.clear = [](void* list) { static_cast<L*>(list)->clear(); };
    }
    type.copy = [](void* to, const void* from, const CopiedThings& copies) {
        const L& source = *static_cast<const L*>(from);
        L& target = *static_cast<L*>(to);
        // Surplus elements of the target go and lacking ones are added. An array already has the
        // right size.
        if constexpr (std::is_same_v<L, List<T>>) target.resize(source.size());
        // Each element goes through its own copy function, because references inside have to
        // follow the copied things; a plain assignment would leave them at the originals.
        for (size_t i = 0; i < source.size(); ++i)
            TypeOf<T>().copy(target.data() + i, source.data() + i, copies);
    };
    return type;
}

template <class P>
ValueType PrototypeType() {
    ValueType type(typeid(P));
    type.kind = ValueType::Kind::Prototype;
    type.name = "class element";
    SetMaking<P>(type);
    type.copy = [](void* to, const void* from, const CopiedThings&) {
        *static_cast<P*>(to) = *static_cast<const P*>(from);
    };
    // The class can only be checked once a thing of it exists, so it is held first. When the cast
    // to the wanted base fails, an empty prototype is assigned, and what was held before the call
    // does not come back.
    type.hold = [](void* prototype, const ClassInfo& info) {
        auto& held = *static_cast<P*>(prototype);
        held.Hold(info);
        if (held.IsFitting()) return true;
        held = {};
        return false;
    };
    type.held = [](void* prototype) -> void* { return static_cast<P*>(prototype)->Held(); };
    return type;
}

template <class T>
ValueType RecordType() {
    ValueType type(typeid(T));
    type.kind = ValueType::Kind::Record;
    type.name = "record";
    SetMaking<T>(type);
    type.copy = [](void* to, const void* from, const CopiedThings& copies) {
        CopyFields(ClassInfo::Of<T>(), to, from, copies);
    };
    return type;
}

// Picks the first kind that fits, so the order counts, and any type that fits none is taken for a
// record. A List<Ref<Object>> gives a List whose element() gives a Reference. Each type is set up
// once, at its first use, and keeps its address, so pointers to it may be stored.
template <class T>
const ValueType& TypeOf() {
    if constexpr (PlainValue<T>) {
        static const ValueType& type = PlainType(typeid(T));
        return type;
    } else if constexpr (std::is_enum_v<T>) {
        static const ValueType& type = EnumType(typeid(T), sizeof(T));
        return type;
    } else if constexpr (Reference<T>) {
        static const ValueType type = ReferenceType<T>();
        return type;
    } else if constexpr (ListValue<T>) {
        static_assert(!std::is_same_v<T, List<bool>>, "a list of flags is a List<int>");
        static const ValueType type = ListType<T>();
        return type;
    } else if constexpr (PrototypeValue<T>) {
        static const ValueType type = PrototypeType<T>();
        return type;
    } else {
        static const ValueType type = RecordType<T>();
        return type;
    }
}

// Only for types whose ValueType has a read function: the reference, list, prototype and record
// types built above leave it null.
template <class T>
T Parse(std::string_view text) {
    T value{};
    const ValueType& type = TypeOf<T>();
    type.read(&value, text, type);
    return value;
}

// The decay makes a function that returns const std::string& count as plain too. Any other answer,
// or none, is dropped and gives an empty text, but the function is still called.
template <class Function, class... Arguments>
std::string AnswerOf(const Function& function, Arguments&&... arguments) {
    using Answer = std::decay_t<std::invoke_result_t<Function, Arguments...>>;
    if constexpr (PlainValue<Answer> || std::is_enum_v<Answer>) {
        const Answer answer = std::invoke(function, std::forward<Arguments>(arguments)...);
        return Write(&answer, TypeOf<Answer>());
    } else {
        std::invoke(function, std::forward<Arguments>(arguments)...);
        return "";
    }
}
}  // namespace values

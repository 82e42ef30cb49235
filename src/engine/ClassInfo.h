// What the engine knows of a class by name: how to make one, which steps it overrides, its fields
// and the methods that data and scripts may call. Filled by BIND in the class's .cpp file.
#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

class Thing;
struct ValueType;

// Remembers how a class casts to others, see As() in Component.h.
class CastTable {
  public:
    struct Entry {
        const void* tag;
        bool fits;
        std::ptrdiff_t distance;
    };
    const Entry* Find(const void* tag) const {
        for (const Entry& entry : entries)
            if (entry.tag == tag) return &entry;
        return nullptr;
    }
    const Entry* Add(Entry entry) { return &entries.emplace_back(entry); }

  private:
    std::vector<Entry> entries;
};

struct ClassInfo {
    struct Field {
        std::string name;
        std::ptrdiff_t offset;  // of a static field: its address
        bool isStatic;
        const ValueType* type;
        void* In(void* owner) const {
            return isStatic ? reinterpret_cast<void*>(offset) : static_cast<char*>(owner) + offset;
        }
    };
    struct Method {
        std::string name;
        bool isStatic;                                     // it needs no owner
        const ValueType* argument;                         // null when it takes none
        std::string (*call)(void* owner, void* argument);  // the answer, in text
    };
    // The steps that a class overrides: the others cost it nothing.
    struct Steps {
        bool physics, frame, lateFrame;
        bool contacts, contactStays;  // any of the contact steps; those that run while it lasts
        unsigned own;                 // bits of a base that has more steps, such as PointerHandler
    };

    std::string name;
    std::type_index type;
    Steps steps{};
    Thing* (*make)() = nullptr;  // null for abstract classes and records
    mutable CastTable casts;

    // With those of the base classes, theirs first.
    const std::vector<Field>& Fields() const;
    const Field* FindField(std::string_view fieldName) const;
    const Method* FindMethod(std::string_view methodName) const;
    bool IsA(const ClassInfo& other) const;
    // Calls a method with an argument in text, and gives its answer in text. Throws when the class
    // has none of this name, or when it needs an owner and has none.
    std::string Call(void* owner, std::string_view methodName,
                     std::string_view argument = "") const;

    template <class T>
    static const ClassInfo& Of() {
        static const ClassInfo& info = Of(typeid(T));
        return info;
    }
    static const ClassInfo& Of(const std::type_info& type);  // throws for a class without BIND
    static const ClassInfo* FindType(std::type_index type);  // null without BIND
    static const ClassInfo* Find(std::string_view className);
    static std::vector<const ClassInfo*> All();

    ClassInfo(std::string name, std::type_index type) : name(std::move(name)), type(type) {}

  private:
    friend class ClassBinder;
    void Complete() const;

    const std::type_info* base = nullptr;
    void (*bind)(class ClassBinder&) = nullptr;
    mutable const ClassInfo* baseInfo = nullptr;
    mutable std::vector<Field> fields;
    mutable std::vector<Method> methods;
    mutable bool isComplete = false;
};

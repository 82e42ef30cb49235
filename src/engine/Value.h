// How values of bound fields are read from text, written as text and copied. Bind.h finds the
// right ValueType for a field by itself; only code that walks fields needs this header.
#pragma once

#include <cstddef>
#include <functional>
#include <string>
#include <string_view>
#include <typeindex>
#include <unordered_map>

#include "engine/List.h"
#include "engine/Maths.h"
#include "engine/Ref.h"

class Component;
class Object;
struct ClassInfo;

// Where things of a copied tree went: references to them follow.
using CopiedThings = std::unordered_map<const Thing*, Thing*>;

// Finds what a reference in a data file or script names.
class ReferenceReader {
  public:
    virtual ~ReferenceReader() = default;
    // Sets the reference now or once the whole file is read; throws when nothing fits.
    virtual void Refer(void* field, const ValueType& type, std::string_view text) = 0;
};

struct ValueType {
    enum class Kind { Plain, Reference, Record, List, Prototype };

    Kind kind = Kind::Plain;
    std::string name;      // for messages: "whole number"
    std::type_index type;  // of the value; of what it points to for a reference
    size_t size = 0;

    // Throws an Error when the text does not fit. Plain kinds only.
    void (*read)(void* value, std::string_view text, const ValueType&) = nullptr;
    std::string (*write)(const void* value, const ValueType&) = nullptr;
    void (*copy)(void* to, const void* from, const CopiedThings&) = nullptr;
    // Makes and frees a value of this type, to hold the argument of a call.
    void* (*make)() = nullptr;
    void (*free)(void* value) = nullptr;

    // References: takes the thing, or a component of it that fits; false when neither does.
    bool (*assign)(void* reference, Thing* thing) = nullptr;
    // Lists.
    const ValueType* (*element)() = nullptr;
    size_t (*count)(const void* list) = nullptr;
    void* (*at)(void* list, size_t place) = nullptr;
    void* (*add)(void* list) = nullptr;
    void (*clear)(void* list) = nullptr;
    // Prototypes: holds an object of a class that data names.
    bool (*hold)(void* prototype, const ClassInfo& info) = nullptr;
    void* (*held)(void* prototype) = nullptr;

    explicit ValueType(std::type_index type) : type(type) {}
    const ClassInfo& Record() const;  // the fields of a record
};

// An object of a class named in data, kept as a pattern from which others are made: the behaviours
// of an animator's states. Fields are copied, run-time state is not.
class AnyPrototype {
  public:
    AnyPrototype() = default;
    AnyPrototype(const AnyPrototype& other);
    AnyPrototype& operator=(const AnyPrototype& other);
    ~AnyPrototype();
    const ClassInfo* Class() const { return info; }
    void Hold(const ClassInfo& newInfo);
    Thing* Held() const { return thing; }

  protected:
    Thing* MakeThing() const;

  private:
    const ClassInfo* info = nullptr;
    Thing* thing = nullptr;
};

template <class T>
class Prototype : public AnyPrototype {
  public:
    T* Make() const { return static_cast<T*>(MakeThing()); }  // the caller owns it
    bool IsFitting() const { return dynamic_cast<T*>(Held()) != nullptr; }
};

// A value that changes over time, such as the pitch of a sound. Straight between its points.
class Curve {
  public:
    struct Point {
        float time = 0, value = 0;
        bool operator==(const Point&) const = default;
    };
    Curve() = default;
    Curve(std::initializer_list<Point> points) : points(points) {}
    float At(float time) const;  // held at the ends; 0 without points
    bool IsEmpty() const { return points.empty(); }
    std::vector<Point> points;
};

namespace values {
template <class T>
const ValueType& TypeOf();
// A value of a plain kind. Throws an Error when the text is none.
template <class T>
T Parse(std::string_view text);
// For scripts and calls: references name shown objects of the world, or resources.
void ReadInWorld(void* value, std::string_view text, const ValueType& type);
// Reads a value, or a list of values that stand in one text with spaces between them.
void Read(void* value, std::string_view text, const ValueType& type, ReferenceReader& references);
std::string Write(const void* value, const ValueType& type);  // for messages and scripts
// All bound fields of an object or record of this class, its bases' too.
void CopyFields(const ClassInfo& info, void* to, const void* from, const CopiedThings& copies);
// Calls, and writes the answer when it is a plain one.
template <class Function, class... Arguments>
std::string AnswerOf(const Function& function, Arguments&&... arguments);
}  // namespace values

/*
 * Turns texts into typed values and back. A ValueType carries the functions for one type, and
 * values::Read and values::Write choose by it: plain types and enums use their own reader,
 * references go to a ReferenceReader, and lists are taken entry by entry. PlainType builds its
 * table once; EnumType makes an entry when first asked, from names that RegisterEnum must have
 * stored before. CopyFields copies an object field by field through the same types, and
 * AnyPrototype uses it to make new things from the one it holds.
 */
#include "engine/Value.h"

#include <charconv>
#include <cstring>
#include <map>

#include "engine/Bind.h"
#include "engine/DidYouMean.h"
#include "engine/Numbers.h"

namespace {
// The result points into the given text and lives no longer than that. Text of nothing but space
// gives an empty view.
std::string_view Trim(std::string_view text) {
    constexpr std::string_view space = " \t\r\n";
    const size_t first = text.find_first_not_of(space);
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(space) - first + 1);
}

// A word ends at white space or at one comma. "1, 2" gives two words, and "1,,2" gives three with
// an empty one between; a comma at the very end adds none.
std::vector<std::string_view> Words(std::string_view text) {
    std::vector<std::string_view> words;
    for (text = Trim(text); !text.empty(); text = Trim(text)) {
        const size_t end = std::min(text.find_first_of(" \t\r\n,"), text.size());
        words.push_back(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return words;
}

[[noreturn]] void Refuse(std::string_view text, const ValueType& type) {
    throw Error("\"" + std::string(text) + "\" is no " + type.name);
}

template <class Number>
Number NumberIn(std::string_view text, const ValueType& type) {
    text = Trim(text);
    // "+5" is read as 5; the plus is gone before ParseNumber sees the text.
    if (text.starts_with('+')) text.remove_prefix(1);
    Number number{};
    if (!ParseNumber(text, number)) Refuse(text, type);
    return number;
}

template <class Number>
void ReadNumber(void* value, std::string_view text, const ValueType& type) {
    *static_cast<Number*>(value) = NumberIn<Number>(text, type);
}

template <class Number>
std::string WriteNumber(const void* value, const ValueType&) {
    // Without a precision to_chars writes the shortest form that reads back as the same number,
    // and 64 characters hold that for int, float and double.
    char text[64];
    const auto [end, error] =
        std::to_chars(text, text + sizeof text, *static_cast<const Number*>(value));
    return {text, end};
}

void ReadFlag(void* value, std::string_view text, const ValueType& type) {
    text = Trim(text);
    // Other spellings, such as "True", are refused rather than taken as false.
    if (text != "true" && text != "false" && text != "1" && text != "0") Refuse(text, type);
    *static_cast<bool*>(value) = text == "true" || text == "1";
}

// One number stands for all parts, so that scale="2" works.
void ReadNumbers(float* numbers, size_t count, std::string_view text, const ValueType& type) {
    const std::vector<std::string_view> words = Words(text);
    // For three parts "2" gives 2, 2, 2, while "1 2" is refused. Parts are written as they are
    // read, so an error in a later word leaves the earlier ones changed.
    if (words.size() != count && words.size() != 1) Refuse(text, type);
    for (size_t i = 0; i < count; ++i)
        numbers[i] = NumberIn<float>(words.size() == 1 ? words[0] : words[i], type);
}

std::string WriteNumbers(const float* numbers, size_t count) {
    std::string text;
    for (size_t i = 0; i < count; ++i)
        text += (i ? " " : "") + WriteNumber<float>(numbers + i, values::TypeOf<float>());
    return text;
}

template <class Vector>
void ReadVector(void* value, std::string_view text, const ValueType& type) {
    // Treats the vector as bare floats in a row and takes their count from its size, so Vector
    // must hold nothing else.
    ReadNumbers(static_cast<float*>(value), sizeof(Vector) / sizeof(float), text, type);
}

template <class Vector>
std::string WriteVector(const void* value, const ValueType&) {
    return WriteNumbers(static_cast<const float*>(value), sizeof(Vector) / sizeof(float));
}

void ReadTurn(void* value, std::string_view text, const ValueType& type) {
    Vector3 degrees;
    ReadNumbers(&degrees.x, 3, text, type);
    *static_cast<Quaternion*>(value) = Quaternion::Euler(degrees);
}

std::string WriteTurn(const void* value, const ValueType&) {
    // The angles are worked out from the quaternion, so a turn may come back in other numbers than
    // those it was read from.
    const Vector3 degrees = static_cast<const Quaternion*>(value)->EulerAngles();
    return WriteNumbers(&degrees.x, 3);
}

// "#f25c3a", "#f25c3a80" with alpha, or three or four numbers that may lie above 1.
void ReadColour(void* value, std::string_view text, const ValueType& type) {
    text = Trim(text);
    // Alpha stays 1 when the text gives only three parts.
    float parts[4] = {1, 1, 1, 1};
    if (text.starts_with('#') && (text.size() == 7 || text.size() == 9)) {
        // Half the length, rounded down, is the number of parts: 7 characters give 3, and 9 give
        // 4. "f2" is 242 and becomes about 0.95.
        for (size_t i = 0; i < text.size() / 2; ++i) {
            int part = 0;
            const char* const digits = text.data() + 1 + i * 2;
            if (std::from_chars(digits, digits + 2, part, 16).ptr != digits + 2) Refuse(text, type);
            parts[i] = static_cast<float>(part) / 255;
        }
    } else {
        // Counted here because ReadNumbers would spread a single number over all parts. "#abc"
        // also comes this way and is refused as one word.
        const size_t count = Words(text).size();
        if (count != 3 && count != 4) Refuse(text, type);
        ReadNumbers(parts, count, text, type);
    }
    *static_cast<Colour*>(value) = {parts[0], parts[1], parts[2], parts[3]};
}

// "0:1 0.5:2": times and values.
void ReadCurve(void* value, std::string_view text, const ValueType& type) {
    // Filled apart and moved over at the end, so a refused text leaves the old curve as it was.
    // Points keep the order of the text, and Curve::At needs rising times.
    Curve curve;
    for (std::string_view word : Words(text)) {
        const size_t colon = word.find(':');
        if (colon == std::string_view::npos) Refuse(text, type);
        curve.points.push_back({NumberIn<float>(word.substr(0, colon), type),
                                NumberIn<float>(word.substr(colon + 1), type)});
    }
    *static_cast<Curve*>(value) = std::move(curve);
}

std::string WriteCurve(const void* value, const ValueType&) {
    std::string text;
    for (const Curve::Point& point : static_cast<const Curve*>(value)->points)
        text += (text.empty() ? "" : " ") + WriteNumbers(&point.time, 1) + ":" +
                WriteNumbers(&point.value, 1);
    return text;
}

// The given read and write must treat their pointer as a T, since void* lets no compiler check it.
template <class T>
ValueType Plain(const char* name, void (*read)(void*, std::string_view, const ValueType&),
                std::string (*write)(const void*, const ValueType&)) {
    ValueType type(typeid(T));
    type.name = name;
    type.read = read;
    type.write = write;
    type.copy = [](void* to, const void* from, const CopiedThings&) {
        *static_cast<T*>(to) = *static_cast<const T*>(from);
    };
    values::SetMaking<T>(type);
    return type;
}

// Two lists side by side: names[i] belongs to numbers[i].
struct EnumNames {
    std::vector<std::string> names;
    std::vector<long long> numbers;
};
std::unordered_map<std::type_index, EnumNames>& Enums() {
    // Made at the first call, so that enums can be registered while other files' statics are still
    // being set up.
    static std::unordered_map<std::type_index, EnumNames> enums;
    return enums;
}

long long EnumNumber(const void* value, const ValueType& type) {
    long long number = 0;
    // Fills the low bytes of number, which needs a little-endian machine, as does the copy back in
    // ReadEnum.
    std::memcpy(&number, value, type.size);
    // For an enum of one byte, 56 bits are unused: a stored 0xFF is shifted up and down again and
    // comes out as -1.
    const size_t unused = 64 - type.size * 8;
    return number << unused >> unused;  // with its sign
}

template <size_t size>
void CopyBytes(void* to, const void* from, const CopiedThings&) {
    std::memcpy(to, from, size);
}

void ReadEnum(void* value, std::string_view text, const ValueType& type) {
    text = Trim(text);
    const EnumNames& known = Enums()[type.type];
    long long number = 0;
    // Names come first. A number is taken only if it is registered, so sums of flags without a
    // name of their own are refused.
    const auto found = std::find(known.names.begin(), known.names.end(), text);
    if (found != known.names.end()) {
        number = known.numbers[static_cast<size_t>(found - known.names.begin())];
    } else {
        if (!ParseNumber(text, number) ||
            !std::count(known.numbers.begin(), known.numbers.end(), number))
            throw Error("\"" + std::string(text) + "\" is no " + type.name +
                        DidYouMean(text, known.names));
    }
    std::memcpy(value, &number, type.size);
}

class WorldReferences : public ReferenceReader {
  public:
    void Refer(void* field, const ValueType& type, std::string_view text) override {
        const std::string path(Trim(text));
        // The same word that NameOfThing writes for null, so an empty reference survives writing
        // and reading.
        if (path.empty() || path == "none") {
            type.assign(field, nullptr);
            return;
        }
        const ClassInfo* const wanted = ClassInfo::FindType(type.type);
        // Fields for resources load by path. For others an object in the world goes before a
        // template of the same path.
        Thing* thing = nullptr;
        if (wanted && wanted->IsA(ClassInfo::Of<Resource>()))
            thing = Resources::Load(path, *wanted).Get();
        else if (Ref<Object> shown = World::FindPath(path))
            thing = shown.Get();
        else
            thing = Resources::Template(path).Get();
        // The path alone decided what was found, so assign has the last word on whether it fits
        // the field.
        if (!type.assign(field, thing)) throw Error("nothing fits \"" + path + "\"");
    }
};
}  // namespace

namespace values {
const ValueType& PlainType(const std::type_info& type) {
    static const std::unordered_map<std::type_index, ValueType> types = [] {
        std::unordered_map<std::type_index, ValueType> all;
        const auto add = [&](const ValueType& each) { all.emplace(each.type, each); };
        add(Plain<int>("whole number", ReadNumber<int>, WriteNumber<int>));
        add(Plain<float>("number", ReadNumber<float>, WriteNumber<float>));
        add(Plain<double>("number", ReadNumber<double>, WriteNumber<double>));
        add(Plain<bool>("flag (true or false)", ReadFlag,
                        [](const void* value, const ValueType&) -> std::string {
                            return *static_cast<const bool*>(value) ? "true" : "false";
                        }));
        add(Plain<std::string>(
            "text",
            [](void* value, std::string_view text, const ValueType&) {
                *static_cast<std::string*>(value) = text;
            },
            [](const void* value, const ValueType&) {
                return *static_cast<const std::string*>(value);
            }));
        add(Plain<Vector2>("pair of numbers", ReadVector<Vector2>, WriteVector<Vector2>));
        add(Plain<Vector3>("triple of numbers", ReadVector<Vector3>, WriteVector<Vector3>));
        add(Plain<Vector4>("group of four numbers", ReadVector<Vector4>, WriteVector<Vector4>));
        add(Plain<Quaternion>("turn in degrees", ReadTurn, WriteTurn));
        add(Plain<Colour>("colour", ReadColour, WriteVector<Colour>));
        add(Plain<Curve>("curve", ReadCurve, WriteCurve));
        return all;
    }();
    // Throws std::out_of_range for a type that is not in the table.
    return types.at(type);
}

const ValueType& EnumType(const std::type_info& type, size_t size) {
    // Entries of a map keep their place when others are added, so references handed out earlier
    // stay valid.
    static std::map<std::type_index, ValueType> types;
    const auto found = types.find(type);
    if (found != types.end()) return found->second;
    ValueType made(type);
    made.name = "name out of";
    // Of 14 names the first 12 are shown, then "...". The text is made once, so names registered
    // later do not appear in it.
    constexpr size_t mostShown = 12;
    const std::vector<std::string>& names = Enums()[type].names;
    for (size_t i = 0; i < std::min(names.size(), mostShown); ++i) made.name += " " + names[i];
    if (names.size() > mostShown) made.name += " ...";
    made.size = size;
    made.read = ReadEnum;
    // A copy function is not told the type, so the size has to be built into it. Sizes other than
    // 1, 2 and 4 copy 8 bytes.
    made.copy = size == 1   ? CopyBytes<1>
                : size == 2 ? CopyBytes<2>
                : size == 4 ? CopyBytes<4>
                            : CopyBytes<8>;
    made.write = [](const void* value, const ValueType& self) {
        return binding::EnumName(self.type, EnumNumber(value, self));
    };
    // A long long has room for an enum of any size up to 8 bytes. The free below must delete the
    // same type that is made here.
    made.make = []() -> void* { return new long long(0); };
    made.free = [](void* value) { delete static_cast<long long*>(value); };
    return types.emplace(type, made).first->second;
}

// Both pointers must be objects of the class that info describes. Static fields are left out, as
// they belong to the class and not to one object.
void CopyFields(const ClassInfo& info, void* to, const void* from, const CopiedThings& copies) {
    for (const ClassInfo::Field& field : info.Fields())
        if (!field.isStatic)
            field.type->copy(field.In(to), field.In(const_cast<void*>(from)), copies);
}

// Null means that the original was not copied along.
Thing* CopyOf(const Thing* original, const CopiedThings& copies) {
    const auto found = copies.find(original);
    return found == copies.end() ? nullptr : found->second;
}

// A component is named by its object's path, a colon and its class. The order of the casts matters
// only if a thing could be of several of these kinds.
std::string NameOfThing(const Thing* thing) {
    if (!thing) return "none";
    if (const auto* object = dynamic_cast<const Object*>(thing)) return object->Path();
    if (const auto* component = dynamic_cast<const Component*>(thing))
        return component->object.Path() + ":" + component->Class().name;
    if (const auto* resource = dynamic_cast<const Resource*>(thing)) return resource->path;
    return "something";
}

void Read(void* value, std::string_view text, const ValueType& type, ReferenceReader& references) {
    switch (type.kind) {
        case ValueType::Kind::Plain:
            return type.read(value, text, type);
        case ValueType::Kind::Reference:
            return references.Refer(value, type, text);
        case ValueType::Kind::List: {
            const std::vector<std::string_view> words = Words(text);
            // A list that can grow is emptied first, so an entry refused later leaves it with only
            // part of the new ones. One without add has a fixed length and needs just as many
            // words.
            if (type.clear) type.clear(value);
            if (!type.add && words.size() != type.count(value))
                throw Error("needs " + std::to_string(type.count(value)) + " entries");
            // Each word is one entry, so an entry that needs several words, such as three
            // different numbers, can't be given this way.
            for (size_t i = 0; i < words.size(); ++i)
                Read(type.add ? type.add(value) : type.at(value, i), words[i], *type.element(),
                     references);
            return;
        }
        case ValueType::Kind::Record:
        case ValueType::Kind::Prototype:
            throw Error("a " + type.name + " needs an element of its own");
    }
}

void ReadInWorld(void* value, std::string_view text, const ValueType& type) {
    WorldReferences references;
    Read(value, text, type, references);
}

std::string Write(const void* value, const ValueType& type) {
    // A type's own writer goes first. Otherwise lists join their entries with spaces, and a record
    // with fields a and b gives "a=1 b=2".
    if (type.write) return type.write(value, type);
    std::string text;
    const auto append = [&](const std::string& part) { text += (text.empty() ? "" : " ") + part; };
    // The functions that reach entries and fields take a plain pointer; here they serve only for
    // reading.
    void* const owner = const_cast<void*>(value);
    if (type.kind == ValueType::Kind::List)
        for (size_t i = 0; i < type.count(value); ++i)
            append(Write(type.at(owner, i), *type.element()));
    if (type.kind == ValueType::Kind::Record)
        for (const ClassInfo::Field& field : type.Record().Fields())
            append(field.name + "=" + Write(field.In(owner), *field.type));
    return text;
}
}  // namespace values

bool binding::RegisterEnum(const std::type_info& type, const char* names, const long long* numbers,
                           size_t count) {
    // To be called once for each type: a second call would add to the names but replace the
    // numbers, and the pairs would no longer match. The names must stand in the order of the
    // numbers, as many as count says.
    EnumNames& known = Enums()[type];
    for (std::string_view name : Words(names)) known.names.emplace_back(name);
    known.numbers.assign(numbers, numbers + count);
    return true;
}

std::string binding::EnumName(std::type_index type, long long number) {
    const EnumNames& known = Enums()[type];
    // Where two names share a number, the first one registered is given. A number without a name
    // is written as digits.
    for (size_t i = 0; i < known.numbers.size(); ++i)
        if (known.numbers[i] == number) return known.names[i];
    return std::to_string(number);
}

// Throws instead of returning null, so callers such as Write can use the result at once.
const ClassInfo& ValueType::Record() const {
    const ClassInfo* const info = ClassInfo::FindType(type);
    if (!info) throw Error(std::string(type.name()) + " has no BIND_RECORD");
    return *info;
}

float Curve::At(float time) const {
    if (points.empty()) return 0;
    // Looks for the first point that lies later, so the one before it is at or before the time and
    // the division below is never by zero. Of two points at the same time the second counts from
    // that time on, which makes a jump.
    const auto after = std::find_if(points.begin(), points.end(),
                                    [&](const Point& point) { return point.time > time; });
    // Outside its points the curve holds the value of the nearest end.
    if (after == points.begin()) return points.front().value;
    if (after == points.end()) return points.back().value;
    // With points 0:1 and 0.5:2, the time 0.25 gives 1 + 1 * 0.25 / 0.5 = 1.5.
    const Point& before = *(after - 1);
    return before.value +
           (after->value - before.value) * (time - before.time) / (after->time - before.time);
}

// The assignment deletes what is held before, so thing must already be null from its own
// initialiser.
AnyPrototype::AnyPrototype(const AnyPrototype& other) {
    *this = other;
}

AnyPrototype& AnyPrototype::operator=(const AnyPrototype& other) {
    // Without this test, assigning to itself would delete the thing that is about to be copied.
    if (this == &other) return *this;
    delete thing;
    info = other.info;
    // Each prototype owns a thing of its own, so both destructors can delete theirs.
    thing = other.MakeThing();
    return *this;
}

AnyPrototype::~AnyPrototype() {
    delete thing;
}

void AnyPrototype::Hold(const ClassInfo& newInfo) {
    // Tested before the delete, so a class that can't be made leaves the old prototype in place.
    if (!newInfo.make) throw Error(newInfo.name + " can't be made");
    delete thing;
    // Only the address is kept, so the class info must outlive this prototype.
    info = &newInfo;
    thing = newInfo.make();
}

// The caller owns the new thing, and gets null when nothing is held. The empty map says that no
// other things were copied along, so CopyOf finds none in it.
Thing* AnyPrototype::MakeThing() const {
    if (!info) return nullptr;
    Thing* const made = info->make();
    values::CopyFields(*info, made, thing, {});
    return made;
}

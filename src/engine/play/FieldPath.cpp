/*
 * Walks a text such as `Data.chapterStars[2]` into the memory of the running game. The part before
 * the first step picks a component or a class; from there each step moves `value` and `type` on
 * together, and one that fails throws with the name it stumbled over. Where a method of the owner
 * answers instead of a field, `type` stays null and only the text of the answer is kept; Read and
 * Write go by that. `value` is a bare pointer that owns nothing, so a path is for use at once.
 */
#include "engine/play/FieldPath.h"

#include "engine/DidYouMean.h"
#include "engine/Numbers.h"

namespace {
struct Owner {
    void* owner = nullptr;  // null: only static fields are there
    const ClassInfo* info = nullptr;
};

const ClassInfo& FindClass(const std::string& name) {
    const ClassInfo* const info = ClassInfo::Find(name);
    if (!info) throw Error("there is no class " + name + DidYouMeanClass(name));
    return *info;
}

// The first fitting component in the object's own order wins.
Component* FindOn(const Object& object, const ClassInfo& info) {
    for (Component* component : object.Components())
        if (component->Class().IsA(info)) return component;
    return nullptr;
}

// Depth first, an object before its children. An empty `pathEnd` fits each object. Unless hidden
// ones count, an inactive object cuts off its whole branch.
Component* FindBelow(const Object& object, const std::string& pathEnd, const ClassInfo& info,
                     bool hiddenToo) {
    if (!hiddenToo && !object.IsActive()) return nullptr;
    const bool isThere = pathEnd.empty() || object.IsAt(pathEnd);
    Component* found = isThere ? FindOn(object, info) : nullptr;
    for (int i = 0; !found && i < object.ChildCount(); ++i)
        found = FindBelow(*object.Child(i), pathEnd, info, hiddenToo);
    return found;
}

// Where the path ends so, or anywhere. Shown ones come first: the hidden may belong to a pool,
// whose shelf for them goes by the same name.
Component* Find(const std::string& pathEnd, const ClassInfo& info) {
    for (const bool hiddenToo : {false, true})
        for (const Ref<Object>& root : World::Roots())
            if (Component* const found = FindBelow(*root, pathEnd, info, hiddenToo)) return found;
    return nullptr;
}

// "Data" or "Jeep/Body:Vehicle".
Owner FindOwner(const std::string& text) {
    const size_t colon = text.rfind(':');
    const bool isAnywhere = colon == std::string::npos;
    const std::string path = isAnywhere ? "" : text.substr(0, colon);
    const ClassInfo& info = FindClass(isAnywhere ? text : text.substr(colon + 1));
    Component* const found = Find(path, info);
    // A class alone may go without a component, as its static fields need none. Whoever names an
    // object means that one, so here its absence is an error.
    if (!found && !isAnywhere)
        throw Error(World::FindPath(path) ? path + " has no " + info.name
                                          : "there is no object " + path);
    // The component's own class, not the one asked for: so fields that only a derived class has
    // are found, too.
    return {found, found ? &found->Class() : &info};
}

// Object names may hold points, so the class ends at the first one behind the colon.
size_t EndOfOwner(const std::string& text) {
    const size_t colon = text.find(':');
    // In "Jeep 1.5/Body:Vehicle.curHp" the search begins at the colon and so passes over the point
    // in 1.5.
    const size_t point = text.find('.', colon == std::string::npos ? 0 : colon);
    if (point == std::string::npos) throw Error("\"" + text + "\" names no field");
    return point;
}
}  // namespace

FieldPath::FieldPath(const std::string& text) {
    if (text.ends_with(')')) {
        // "Ledger.Count(Coin)" gives the target "Ledger.Count" and the argument "Coin". Without an
        // opening bracket the last character stands in for it, which keeps both cuts inside the
        // text and leaves the argument empty.
        const size_t bracket = std::min(text.rfind('('), text.size() - 1);
        answer = Call(text.substr(0, bracket), text.substr(bracket + 1, text.size() - bracket - 2));
        return;
    }
    const size_t point = EndOfOwner(text);
    const Owner first = FindOwner(text.substr(0, point));
    size_t next = EnterField(text, point, first.owner, *first.info);
    // A method that answered has used up the text, so the loop never meets a null `type`.
    while (next < text.size()) {
        if (text[next] == '[') {
            next = EnterEntry(text, next);
            continue;
        }
        if (type->kind != ValueType::Kind::Record)
            throw Error("\"" + text.substr(0, next) + "\" has no fields");
        next = EnterField(text, next, value, type->Record());
    }
}

size_t FieldPath::EnterField(const std::string& text, size_t point, void* owner,
                             const ClassInfo& info) {
    // In "Data.chapterStars[2]" the point is at 4 and the bracket at 17, so the name has 17 - 4 -
    // 1 = 12 letters, and the walk goes on at 17.
    const size_t end = std::min(text.find_first_of(".[", point + 1), text.size());
    const std::string name = text.substr(point + 1, end - point - 1);
    const ClassInfo::Field* const field = info.FindField(name);
    // A field goes before a method of the same name. A method may only stand last, since its
    // answer is text with nothing to step into.
    if (!field && end == text.size() && info.FindMethod(name)) {
        answer = info.Call(owner, name);
        return end;
    }
    if (!field)
        throw Error(info.name + " has no field " + name + DidYouMeanOneOf(name, info.Fields()));
    if (!field->isStatic && !owner) throw Error("there is no " + info.name);
    value = field->In(owner);
    type = field->type;
    return end;
}

size_t FieldPath::EnterEntry(const std::string& text, size_t bracket) {
    const std::string list = "\"" + text.substr(0, bracket) + "\"";
    const size_t end = std::min(text.find(']', bracket), text.size());
    int place = 0;
    if (type->kind != ValueType::Kind::List ||
        !ParseNumber(text.substr(bracket + 1, end - bracket - 1), place))
        throw Error(list + " is no list");
    const size_t count = type->count(value);
    // Places count from 0: a list of 3 takes 0 to 2. Beyond this line the place is known to exist.
    if (place < 0 || static_cast<size_t>(place) >= count)
        throw Error(list + " has " + std::to_string(count) + " entries");
    value = type->at(value, static_cast<size_t>(place));
    type = type->element();
    return end + 1;
}

std::string FieldPath::Read() const {
    return type ? values::Write(value, *type) : answer;
}
// Const for the path alone: what `value` points to is the game's, and changes.
void FieldPath::Write(const std::string& text) const {
    if (!type) throw Error("an answer can't be changed");
    values::ReadInWorld(value, text, *type);
}

std::string FieldPath::Call(const std::string& target, const std::string& argument) {
    const size_t end = EndOfOwner(target);
    const Owner owner = FindOwner(target.substr(0, end));
    return owner.info->Call(owner.owner, target.substr(end + 1), argument);
}

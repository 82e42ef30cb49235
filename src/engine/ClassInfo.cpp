/*
 * Keeps the registry of bound classes and answers questions about them by type or by name. BIND
 * calls Register while the program starts, which stores the name, the base's type and the bind
 * function but no fields yet. The first question about fields, methods or bases makes Complete run
 * that function, which fills the lists through ClassBinder. Call builds on this: it finds a
 * method, turns the text into a value of the argument's type and runs the method with it.
 */
#include "engine/ClassInfo.h"

#include <cstring>
#include <map>
#include <memory>
#include <unordered_map>

#include "engine/Bind.h"
#include "engine/DidYouMean.h"

namespace {
// byType owns the entries; byName only points to them.
struct Classes {
    std::unordered_map<std::type_index, std::unique_ptr<ClassInfo>> byType;
    std::map<std::string, const ClassInfo*, std::less<>> byName;
};
// Built at the first call, because the BIND constants of other .cpp files register during static
// initialisation, whose order between files is not fixed.
Classes& TheClasses() {
    static Classes classes;
    return classes;
}

// An argument of a call, freed at its end.
class Argument {
  public:
    Argument(const ValueType& type, std::string_view text) : type(type), value(type.make()) {
        try {
            values::ReadInWorld(value, text, type);
        } catch (...) {
            // The destructor does not run when the constructor throws, so the value has to be
            // freed here.
            type.free(value);
            throw;
        }
    }
    ~Argument() { type.free(value); }
    void* Value() const { return value; }

  private:
    const ValueType& type;
    void* value;
};
}  // namespace

ClassInfo& ClassBinder::Register(const char* name, const std::type_info& type,
                                 const std::type_info* base, void (*bind)(ClassBinder&)) {
    Classes& classes = TheClasses();
    std::unique_ptr<ClassInfo>& info = classes.byType[type];
    info = std::make_unique<ClassInfo>(name, type);
    info->base = base;
    info->bind = bind;
    // Records too, for the sake of their static fields; a component's name wins.
    if (base || !classes.byName.contains(name)) classes.byName[name] = info.get();
    return *info;
}

void ClassBinder::Add(const char* name, std::ptrdiff_t offset, bool isStatic,
                      const ValueType& type) {
    info.fields.push_back({name, offset, isStatic, &type});
}

void ClassBinder::AddCall(const char* name, bool isStatic, const ValueType* argument,
                          std::string (*call)(void*, void*)) {
    info.methods.push_back({name, isStatic, argument, call});
}

// Fields are gathered when first asked for: most runs never touch most classes.
void ClassInfo::Complete() const {
    if (isComplete) return;
    // Set before the work, so that a question about this class from within bind returns at once
    // instead of starting over.
    isComplete = true;
    const auto found = base ? TheClasses().byType.find(*base) : TheClasses().byType.end();
    if (found != TheClasses().byType.end()) {
        baseInfo = found->second.get();
        // Fields() completes the base first; only then is its methods list filled, which the next
        // line reads directly.
        fields = baseInfo->Fields();
        methods = baseInfo->methods;
    }
    ClassBinder binder(*this);
    bind(binder);
}

const std::vector<ClassInfo::Field>& ClassInfo::Fields() const {
    Complete();
    return fields;
}

// Searches from the end, so that a class can give a field of its base another meaning.
const ClassInfo::Field* ClassInfo::FindField(std::string_view fieldName) const {
    Complete();
    for (size_t i = fields.size(); i-- > 0;)
        if (fields[i].name == fieldName) return &fields[i];
    return nullptr;
}

const ClassInfo::Method* ClassInfo::FindMethod(std::string_view methodName) const {
    Complete();
    // From the end, so that a class's own method wins over one of the same name from its base.
    for (size_t i = methods.size(); i-- > 0;)
        if (methods[i].name == methodName) return &methods[i];
    return nullptr;
}

bool ClassInfo::IsA(const ClassInfo& other) const {
    const ClassInfo* each = this;
    while (each && each != &other) {
        // baseInfo is null until Complete has run, so this must come before the step up.
        each->Complete();
        each = each->baseInfo;
    }
    return each != nullptr;
}

std::string ClassInfo::Call(void* owner, std::string_view methodName,
                            std::string_view argument) const {
    const Method* const method = FindMethod(methodName);
    if (!method)
        throw Error(name + " has no call " + std::string(methodName) +
                    DidYouMeanOneOf(methodName, methods));
    if (!owner && !method->isStatic) throw Error("there is no " + name);
    // Text given to a method that takes no argument is ignored.
    if (!method->argument) return method->call(owner, nullptr);
    const Argument value(*method->argument, argument);
    return method->call(owner, value.Value());
}

const ClassInfo& ClassInfo::Of(const std::type_info& type) {
    const ClassInfo* const found = FindType(type);
    if (!found) throw Error(std::string(type.name()) + " has no BIND");
    return *found;
}

const ClassInfo* ClassInfo::FindType(std::type_index type) {
    const auto found = TheClasses().byType.find(type);
    return found == TheClasses().byType.end() ? nullptr : found->second.get();
}

const ClassInfo* ClassInfo::Find(std::string_view className) {
    const auto found = TheClasses().byName.find(className);
    return found == TheClasses().byName.end() ? nullptr : found->second;
}

// Sorted by name, as byName is. A record that lost its name to a component is not among them.
std::vector<const ClassInfo*> ClassInfo::All() {
    std::vector<const ClassInfo*> all;
    for (const auto& [name, info] : TheClasses().byName) all.push_back(info);
    return all;
}

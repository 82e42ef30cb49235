/*
 * Turns one XML text into objects, or fills a resource or record that the caller owns. The
 * constructor loads and parses the text and works the defaults into it; Objects or ReadInto then
 * walks the elements. Objects goes twice: it first builds the tree of objects and queues each
 * component with its element, then reads the queued fields. Faulty steps throw, and Try turns that
 * into a logged fault with a line, so that the elements beside it are still read. The methods
 * share currentOffset for those lines, and roots and isScene for finding what references name.
 */
#include "engine/DataFile.h"

#include <iterator>
#include <pugixml.hpp>
#include <sstream>

#include "engine/Bind.h"
#include "engine/DidYouMean.h"
#include "engine/Layers.h"
#include "engine/ObjectCopier.h"

// The source stays beside the document because offsets become line numbers by counting its
// newlines. The queued nodes are mere handles into the document, so they have to be read before it
// goes.
struct DataFile::Text {
    std::string source;
    pugi::xml_document document;
    // Fields are read once all objects stand, so that references find what they name.
    std::vector<std::pair<Ref<Component>, pugi::xml_node>> unreadComponents;
};

namespace {
constexpr const char* unusable = " can't be used, see the errors before this one";
// Has to hold each name that ReadObjectAttributes reads, and also template, path and remove, which
// other methods read. A name left out here would be reported as unknown although it still took
// effect.
const std::vector<std::string> objectAttributes{"name",     "layer", "tag",    "at",
                                                "turn",     "scale", "active", "single",
                                                "template", "path",  "remove"};

// Adds the depth to a place of two numbers, which do for what stands on a screen.
std::string WithDepth(const std::string& place) {
    // "3 4" has two words and becomes "3 4 0". One word or three pass unchanged, so that
    // values::Read judges them.
    std::istringstream words(place);
    const auto count = std::distance(std::istream_iterator<std::string>(words), {});
    return count == 2 ? place + " 0" : place;
}

std::string Quoted(std::string_view text) {
    return "\"" + std::string(text) + "\"";
}

bool IsTrue(const pugi::xml_attribute& attribute) {
    return attribute && values::Parse<bool>(attribute.value());
}

// Goes depth first, each part before its own children: Body gives "Body", and its child Seat then
// starts from "Body/" and gives "Body/Seat".
void AddParts(std::vector<std::string>& paths, const Object& object, const std::string& start) {
    for (const Ref<Object>& child : object.Children()) {
        paths.push_back(start + child->name);
        AddParts(paths, *child, paths.back() + "/");
    }
}

std::vector<std::string> PartsOf(const Object& object) {
    std::vector<std::string> paths;
    AddParts(paths, object, "");
    return paths;
}

// Its elements may name classes, as an animator's states name their behaviours.
bool HoldsClasses(const ClassInfo& info) {
    return std::any_of(info.Fields().begin(), info.Fields().end(),
                       [](const ClassInfo::Field& field) {
                           const bool isList = field.type->kind == ValueType::Kind::List;
                           return (isList ? field.type->element() : field.type)->kind ==
                                  ValueType::Kind::Prototype;
                       });
}

// What references of a file may name in it.
std::vector<std::string> NamesIn(const std::vector<Object*>& roots, bool isScene) {
    // Gives names in the form that FindInFile takes: in a scene a path begins with the root's
    // name, otherwise it begins below the only root.
    std::vector<std::string> paths;
    for (const Object* const root : roots) {
        if (isScene) paths.push_back(root->name);
        AddParts(paths, *root, isScene ? root->name + "/" : "");
    }
    return paths;
}

// The author meant another file of data/, or one of these names.
std::string NotCalled(const std::string& wanted, std::vector<std::string> names) {
    for (const std::string& file : Resources::Below(""))
        if (file.ends_with(".xml")) names.push_back(file.substr(0, file.size() - 4));
    return "nothing is called " + Quoted(wanted) + DidYouMean(wanted, names);
}

// What a reference names is missing or damaged, which is no fault of the file that it stands in.
class DeadReference : public Error {
  public:
    using Error::Error;
};

// Shared by all readers and kept after they are gone, so FaultIn can answer for a file whose
// reader no longer exists.
std::map<std::string, std::string>& FirstFaults() {
    static std::map<std::string, std::string> faults;
    return faults;
}

// Data may add layers, but hardly one whose name is nearly another's.
int LayerNumber(const std::string& name) {
    // Relies on layers being numbered from 0 without gaps, since the first empty name ends the
    // search. An exact match returns at once, so only an unknown name is compared for likeness.
    std::vector<std::string> known;
    for (int i = 0; !Layers::Name(i).empty(); ++i) {
        if (Layers::Name(i) == name) return i;
        known.push_back(Layers::Name(i));
    }
    const std::string meant = DidYouMean(name, known);
    if (!meant.empty()) throw Error("there is no layer " + Quoted(name) + meant);
    return Layers::Number(name);
}

// Throws instead of returning null, so callers may use the part without a test.
Ref<Object> NeedPart(const Object& object, const std::string& path) {
    if (const Ref<Object> part = object.FindPath(path)) return part;
    throw Error(Quoted(object.name) + " has no part " + Quoted(path) +
                DidYouMean(path, PartsOf(object)));
}

// Gives all elements of the default's name what they don't say themselves, and counts them.
int FillIn(const pugi::xml_node& parent, const pugi::xml_node& preset) {
    // Goes through all levels below the parent but leaves out <defaults> itself, or the presets
    // would count as their own users. What an element says wins: a preset with size 2 and mass 1
    // turns an element with size 3 into size 3, mass 1. The count includes elements that needed
    // nothing. Of two presets with the same name and attribute, the earlier one wins, as the later
    // finds the attribute there.
    int count = 0;
    for (pugi::xml_node node : parent.children()) {
        if (node == preset.parent()) continue;
        count += FillIn(node, preset);
        if (std::string_view(node.name()) != preset.name()) continue;
        ++count;
        for (const pugi::xml_attribute& attribute : preset.attributes())
            if (!node.attribute(attribute.name())) node.append_copy(attribute);
    }
    return count;
}

// The first one of exactly this class.
Component* FindOwn(const Object& object, const ClassInfo& info) {
    // Compares the ClassInfo itself, so a component of a derived class is passed over.
    for (Component* component : object.Components())
        if (&component->Class() == &info) return component;
    return nullptr;
}
}  // namespace

// A kind with a class of its own takes the place, and all fields, of its template's base class.
static Component* TakeOver(Object& owner, const ClassInfo& info) {
    // Adds the heir, copies the fields that the former's class knows, then copies each component
    // at or below the owner onto itself with the map from former to heir, so that references to
    // the former lead to the heir. The former is removed only after that. The loop has to end with
    // the first match, because adding and removing change the components it walks through.
    for (Component* const former : owner.Components()) {
        if (!info.IsA(former->Class())) continue;
        Component* const heir = owner.AddByClass(info).Get();
        const CopiedThings heirs{{former, heir}};
        values::CopyFields(former->Class(), heir, former, heirs);
        for (const Ref<Component>& each : owner.GetAllInChildren<Component>(true))
            values::CopyFields(each->Class(), each.Get(), each.Get(), heirs);
        former->Remove();
        return heir;
    }
    return nullptr;
}

DataFile::DataFile(const std::string& filePath) : path(filePath), text(std::make_unique<Text>()) {
    // Without a text there is no line to name, so this fault carries the path alone. The document
    // stays empty and IsReadable tells so.
    if (!Resources::Has(path)) {
        Report("data/" + path + " is missing");
        return;
    }
    text->source = Resources::Text(path);
    const pugi::xml_parse_result result =
        text->document.load_buffer(text->source.data(), text->source.size());
    if (result) {
        // Done here, before anyone can ask for objects or fields, so that both ways of reading see
        // the filled elements.
        TakeDefaults();
    } else {
        Report(static_cast<size_t>(result.offset), result.description());
        // A failed parse can leave the elements before the fault in the document. Emptying it
        // keeps half a file from being read as a whole one.
        text->document.reset();
    }
}

DataFile::~DataFile() = default;

// Tells only that there is a root element. Faults in fields or names leave the file readable;
// IsFaultless answers for those.
bool DataFile::IsReadable() const {
    return bool(text->document.document_element());
}

int DataFile::LineAt(size_t offset) const {
    const auto end =
        text->source.begin() + static_cast<std::ptrdiff_t>(std::min(offset, text->source.size()));
    return static_cast<int>(1 + std::count(text->source.begin(), end, '\n'));
}

std::string DataFile::PlaceAt(size_t offset) const {
    return "data/" + path + ":" + std::to_string(LineAt(offset)) + ": ";
}

void DataFile::Report(size_t offset, const std::string& what) {
    Report(PlaceAt(offset) + what);
}

void DataFile::Report(const std::string& fault) {
    // The count belongs to this reader, while the map belongs to the path: emplace leaves an entry
    // that is already there, so later faults are logged and counted but don't replace the first.
    ++faults;
    FirstFaults().emplace(path, fault);
    Log::Error(fault);
}

std::string DataFile::FaultIn(const std::string& path) {
    const auto fault = FirstFaults().find(path);
    return fault == FirstFaults().end() ? "" : fault->second;
}

void DataFile::ForgetFaults(const std::string& folder) {
    std::erase_if(FirstFaults(), [&](const auto& each) { return each.first.starts_with(folder); });
}

void DataFile::Try(const Node& node, const std::function<void()>& step) {
    const size_t outer = currentOffset;
    currentOffset = static_cast<size_t>(std::max<std::ptrdiff_t>(node.offset_debug(), 0));
    try {
        step();
    } catch (const DeadReference& error) {
        // Counts and logs without Report, which would enter the fault in FirstFaults and blame
        // this file for what another one lacks.
        ++faults;
        Log::Error(PlaceAt(currentOffset) + error.what());
    } catch (const std::exception& error) {
        Report(currentOffset, error.what());
    }
    currentOffset = outer;
}

// Below <scene> each element is a root of its own; any other root element is itself the one
// object. An element whose MakeObject throws is left out of the result. Call it once per reader,
// because roots is never emptied. An unreadable file has a null root with an empty name, which
// MakeObject refuses, so the result is empty and one more fault is logged.
std::vector<Object*> DataFile::Objects() {
    const Node root = text->document.document_element();
    isScene = std::string_view(root.name()) == "scene";
    if (isScene) {
        for (const Node& node : root.children())
            if (node.type() == pugi::node_element)
                Try(node, [&] { roots.push_back(MakeObject(node)); });
    } else {
        Try(root, [&] { roots.push_back(MakeObject(root)); });
    }
    ReadAllFields();
    return roots;
}

// No roots exist on this way, so FindInFile finds nothing and references can only lead to other
// files.
void DataFile::ReadInto(void* owner, const ClassInfo& info) {
    const Node root = text->document.document_element();
    Try(root, [&] { ReadFields(owner, info, root); });
}

// The rest of the file then reads as if it were written out.
void DataFile::TakeDefaults() {
    Node root = text->document.document_element();
    const Node defaults = root.child("defaults");
    for (const Node& each : defaults.children()) {
        if (each.type() != pugi::node_element) continue;
        Try(each, [&] {
            if (each.first_child()) throw Error("a default has attributes only");
            // Zero means that no element below the root has this name, most likely a misspelt one.
            if (FillIn(root, each) == 0)
                throw Error("there is no <" + std::string(each.name()) + "> to fill in");
        });
    }
    // Has to go after the last preset is used, or the later reading would take <defaults> for a
    // component or a field.
    root.remove_child(defaults);
}

void DataFile::ReadAllFields() {
    // A component may be gone since it was queued, for instance because a later element removed
    // its part; its Ref is then empty and its fields are skipped. Reading fields never queues
    // anything here, so the loop is sound.
    for (const auto& [component, node] : text->unreadComponents)
        if (component) Try(node, [&] { ReadFields(component.Get(), component->Class(), node); });
    text->unreadComponents.clear();
}

Object* DataFile::MakeObject(const Node& node) {
    const std::string_view kind = node.name();
    if (kind == "use") return PlaceTemplate(node);
    if (kind != "object")
        throw Error("an <object> or <use> was expected, not <" + std::string(kind) + ">");
    // ReadObject catches the faults of its steps itself, so the object is returned even if an
    // attribute or a child is wrong.
    Object* const object = new Object;
    ReadObject(*object, node);
    return object;
}

Object* DataFile::PlaceTemplate(const Node& node) {
    const std::string name = node.attribute("template").value();
    // Asking for the file first tells a wrong name from a template that exists but failed to load.
    // Both throw before the copy is made, so such a <use> gives no object and its children aren't
    // read.
    if (!Resources::Has(name + ".xml")) throw Error(NotCalled(name, {}));
    const Ref<Object> original = Resources::Template(name);
    if (!original) throw Error(Quoted(name) + unusable);
    // The element's own attributes and children are laid over a copy, so the shared original keeps
    // its values for the next <use>.
    Object* const object = ObjectCopier::Copy(*original);
    ReadObject(*object, node);
    return object;
}

void DataFile::ReadObject(Object& object, const Node& node) {
    // The attributes have a Try of their own, so a fault among them doesn't keep the children from
    // being read.
    Try(node, [&] { ReadObjectAttributes(object, node); });
    for (const Node& child : node.children()) {
        if (child.type() != pugi::node_element) continue;
        Try(child, [&] {
            const std::string_view kind = child.name();
            if (kind == "object" || kind == "use")
                ReadChildObject(object, child);
            else
                ReadComponent(object, child);
        });
    }
}

void DataFile::ReadObjectAttributes(Object& object, const Node& node) {
    // Reported instead of thrown, so that each unknown name shows up and the known attributes are
    // still read.
    for (const pugi::xml_attribute& attribute : node.attributes())
        if (std::find(objectAttributes.begin(), objectAttributes.end(), attribute.name()) ==
            objectAttributes.end())
            Report(currentOffset, "an object has no " + Quoted(attribute.name()) +
                                      DidYouMean(attribute.name(), objectAttributes));
    // The type of the value passed in chooses how the text is parsed. Nothing is applied for a
    // missing attribute, so below <use> the template's value stays. A fault throws out of the
    // method: after a bad layer, the name and tag are set but place, turn, scale and the rest are
    // not read.
    const auto read = [&](const char* name, auto value, auto apply) {
        const pugi::xml_attribute attribute = node.attribute(name);
        if (!attribute) return;
        const std::string written = attribute.value();
        const bool isPlace = std::string_view(name) == "at";
        values::Read(&value, isPlace ? WithDepth(written) : written,
                     values::TypeOf<decltype(value)>(), *this);
        apply(value);
    };
    read("name", std::string(), [&](const std::string& name) { object.name = name; });
    read("tag", std::string(), [&](const std::string& tag) { object.tag = tag; });
    read("layer", std::string(),
         [&](const std::string& layer) { object.layer = LayerNumber(layer); });
    read("at", Vector3(), [&](Vector3 at) { object.SetLocalPosition(at); });
    read("turn", Quaternion(), [&](Quaternion turn) { object.SetLocalRotation(turn); });
    read("scale", Vector3(), [&](Vector3 scale) { object.SetLocalScale(scale); });
    read("active", true, [&](bool active) { object.isActiveSelf = active; });
    read("single", false, [&](bool single) { object.isSingle = single; });
}

// An <object> with a path changes a part that the template brought; one without adds a part.
void DataFile::ReadChildObject(Object& object, const Node& node) {
    const pugi::xml_attribute place = node.attribute("path");
    if (!place) {
        MakeObject(node)->Attach(&object, false);
        return;
    }
    const Ref<Object> part = NeedPart(object, place.value());
    // An empty path leads back to the object itself, and the element would then change or destroy
    // the very object that is being read.
    if (part == &object) throw Error("the path of a part is empty");
    if (IsTrue(node.attribute("remove")))
        part->DestroyNow();
    else
        ReadObject(*part, node);
}

// A second change would take the place of the first one, where the author wanted one more.
static void ExpectSingle(const pugi::xml_node& node) {
    // Only earlier elements are looked at, so the first one stands and the second is the fault. A
    // missing path reads as "", so two elements without a path count as the same place.
    const std::string_view place = node.attribute("path").value();
    for (pugi::xml_node other = node.previous_sibling(node.name()); other;
         other = other.previous_sibling(node.name()))
        if (other.attribute("path").value() == place)
            throw Error("a second <" + std::string(node.name()) +
                        "> changes the same one; more of them stand in an object of their own");
}

void DataFile::ReadComponent(Object& object, const Node& node) {
    const ClassInfo* const info = ClassInfo::Find(node.name());
    if (!info || !info->IsA(ClassInfo::Of<Component>()))
        throw Error("there is no component <" + std::string(node.name()) + ">" +
                    DidYouMeanClass(node.name()));
    Ref<Object> owner = object;
    // A class with a field called path keeps the attribute for that field; its component then
    // always belongs to the object itself.
    if (const pugi::xml_attribute place = node.attribute("path"); place && !info->FindField("path"))
        owner = NeedPart(object, place.value());
    // Below <use>, an element of a class that the template has changes the template's component.
    const bool isChange = std::string_view(node.parent().name()) == "use" ||
                          owner.Get() != &object || node.parent().attribute("path");
    // Outside a change nothing is looked for, so two equal elements in a plain <object> give two
    // components. In a change the exact class comes first, then a base class to take over, and a
    // new component is added only if both fail.
    Component* component = isChange ? FindOwn(*owner, *info) : nullptr;
    if (isChange && !component) component = TakeOver(*owner, *info);
    if (isChange && component) ExpectSingle(node);
    // Removing what isn't there does nothing, and it must return before a component is added.
    if (IsTrue(node.attribute("remove"))) {
        if (component) component->Remove();
        return;
    }
    if (!component) component = owner->AddByClass(*info).Get();
    // The component exists from here on, so references can find it, but its attributes and
    // children wait for ReadAllFields.
    text->unreadComponents.emplace_back(component, node);
}

void DataFile::ReadFields(void* owner, const ClassInfo& info, const Node& node) {
    const bool isComponent = info.IsA(ClassInfo::Of<Component>());
    // Records that are looked through later say where a fault lies.
    if (const ClassInfo::Field* const line = info.FindField("fileLine"))
        *static_cast<int*>(line->In(owner)) = LineAt(currentOffset);
    // Each attribute has its own Try, so one bad value doesn't hide the next. A field of that name
    // comes before the special meaning of "on". For components, path and remove are passed over
    // because ReadComponent has used them; elsewhere they are unknown fields.
    for (const pugi::xml_attribute& attribute : node.attributes()) {
        const std::string_view name = attribute.name();
        Try(node, [&] {
            const ClassInfo::Field* const field = info.FindField(name);
            if (field)
                values::Read(field->In(owner), attribute.value(), *field->type, *this);
            else if (isComponent && name == "on")
                static_cast<Component*>(owner)->SetOn(IsTrue(attribute));
            else if (!isComponent || (name != "path" && name != "remove"))
                throw Error(info.name + " has no field " + Quoted(name) +
                            DidYouMeanOneOf(name, info.Fields()));
        });
    }
    // Lives for one element only, so each element that changes a component starts its lists anew.
    std::vector<const void*> startedLists;
    for (const Node& child : node.children())
        if (child.type() == pugi::node_element)
            Try(child, [&] { ReadEntry(owner, info, child, startedLists); });
}

// A child element is a record, one entry of a list, or names the class of a prototype.
void DataFile::ReadEntry(void* owner, const ClassInfo& info, const Node& node,
                         std::vector<const void*>& startedLists) {
    // A field's name wins over a class of the same name; only then is the element tried as a
    // prototype.
    const ClassInfo::Field* const field = info.FindField(node.name());
    if (!field) {
        if (!ReadPrototype(owner, info, node, startedLists))
            throw Error(info.name + " has no field <" + std::string(node.name()) + ">" +
                        (HoldsClasses(info) ? DidYouMeanClass(node.name())
                                            : DidYouMeanOneOf(node.name(), info.Fields())));
        return;
    }
    void* const value = field->In(owner);
    const ValueType& type = *field->type;
    if (type.kind != ValueType::Kind::List) return ReadValue(value, type, node);
    ReadValue(NextEntry(value, type, startedLists), *type.element(), node);
}

// The first entry takes the place of what a template or the class itself had listed.
void* DataFile::NextEntry(void* list, const ValueType& type,
                          std::vector<const void*>& startedLists) {
    // The list's address stands in startedLists once per earlier entry, so the count is the index
    // of this one. A list without add has a fixed size: with three places, entries get 0, 1 and 2,
    // and the fourth throws because 3 >= 3.
    const auto place =
        static_cast<size_t>(std::count(startedLists.begin(), startedLists.end(), list));
    startedLists.push_back(list);
    if (place == 0 && type.clear) type.clear(list);
    if (!type.add && place >= type.count(list)) throw Error("one entry too many");
    return type.add ? type.add(list) : type.at(list, place);
}

void DataFile::ReadValue(void* value, const ValueType& type, const Node& node) {
    if (type.kind == ValueType::Kind::Record) return ReadFields(value, type.Record(), node);
    // An element for a reference with neither text nor value has no name to look up, so it
    // describes the resource itself.
    if (type.kind == ValueType::Kind::Reference && !node.text() && !node.attribute("value"))
        return MakeResource(value, type, node);
    // The value attribute goes before the element's text, and a list that has one is read from it
    // in a single piece.
    if (type.kind != ValueType::Kind::List || node.attribute("value"))
        return values::Read(
            value, node.attribute("value") ? node.attribute("value").value() : node.child_value(),
            type, *this);
    // A list of lists: its entries are the element's own children, whatever their name.
    for (const Node& child : node.children())
        if (child.type() == pugi::node_element)
            Try(child, [&] { ReadValue(type.add(value), *type.element(), child); });
}

// A resource that only one thing uses may stand where that thing names it.
void DataFile::MakeResource(void* field, const ValueType& type, const Node& node) {
    const ClassInfo* const info = ClassInfo::FindType(type.type);
    if (!info || !info->IsA(ClassInfo::Of<Resource>()))
        throw Error("<" + std::string(node.name()) + "> names nothing");
    // The offset tells apart even two resources in one line: an element at offset 120 of
    // cars/red.xml is named "cars/red.xml:120".
    const std::string place = path + ":" + std::to_string(node.offset_debug());
    const auto fill = [&](Resource& made) {
        // The fields have to be filled before OnLoaded, which may build on them.
        ReadFields(&made, *info, node);
        made.OnLoaded();
    };
    type.assign(field, Resources::Make(place, *info, fill).Get());
}

bool DataFile::ReadPrototype(void* owner, const ClassInfo& info, const Node& node,
                             std::vector<const void*>& startedLists) {
    const ClassInfo* const named = ClassInfo::Find(node.name());
    if (!named) return false;
    for (const ClassInfo::Field& field : info.Fields()) {
        const bool isList = field.type->kind == ValueType::Kind::List;
        const ValueType& type = isList ? *field.type->element() : *field.type;
        if (type.kind != ValueType::Kind::Prototype) continue;
        // Tries the class on a spare value first. A refusal thus leaves the real field alone, and
        // NextEntry, which may clear a list, is called only for a field that accepts. The first
        // such field in the order of the class wins.
        const std::unique_ptr<void, void (*)(void*)> trial(type.make(), type.free);
        if (!type.hold(trial.get(), *named)) continue;
        void* const place = field.In(owner);
        void* const value = isList ? NextEntry(place, *field.type, startedLists) : place;
        type.hold(value, *named);
        ReadFields(type.held(value), *named, node);
        return true;
    }
    return false;
}

// Reached through values::Read, which gets this reader for its references. Objects and components
// are sought in this file first and then as a template; resources only as files. An empty name
// clears the field.
void DataFile::Refer(void* field, const ValueType& type, std::string_view target) {
    const std::string wanted(target);
    if (wanted.empty()) {
        type.assign(field, nullptr);
        return;
    }
    const ClassInfo* const info = ClassInfo::FindType(type.type);
    const bool isResource = info && info->IsA(ClassInfo::Of<Resource>());
    Thing* thing = isResource ? nullptr : FindInFile(wanted);
    if (!thing && !Resources::Has(wanted + ".xml"))
        throw DeadReference(NotCalled(wanted, NamesIn(roots, isScene)));
    if (!thing && isResource) thing = Resources::Load(wanted, *info).Get();
    if (!thing && !isResource) thing = Resources::Template(wanted).Get();
    if (!thing) throw DeadReference(Quoted(wanted) + unusable);
    // The name was found but is of the wrong class, which is this file's own fault, hence a plain
    // Error and not a DeadReference.
    if (!type.assign(field, thing))
        throw Error(Quoted(wanted) + " has no " + (info ? info->name : "such class"));
}

// "Body/Seat", "Body/Turret:Gun", or "." for the file's root object.
Thing* DataFile::FindInFile(const std::string& wanted) const {
    // "Body/Turret:Gun" splits into the place "Body/Turret" and the class "Gun". Without a colon,
    // substr takes the whole text as the place.
    const size_t colon = wanted.rfind(':');
    const std::string place = wanted.substr(0, colon);
    Ref<Object> found;
    if (!isScene && !roots.empty()) {
        found = place == "." ? Ref<Object>(roots[0]) : roots[0]->FindPath(place);
    } else {
        // In a scene, "Car/Body" has its slash at 3, so the root Car is asked for "Body". For
        // "Car" alone the slash becomes the length, and the empty rest gives the root itself. If
        // several roots share the name, the search goes on until one has the part.
        const size_t slash = std::min(place.find('/'), place.size());
        for (Object* root : roots)
            if (!found && root->name == place.substr(0, slash))
                found = root->FindPath(slash < place.size() ? place.substr(slash + 1) : "");
    }
    if (!found || colon == std::string::npos) return found.Get();
    for (Component* component : found->Components())
        if (component->Class().name == wanted.substr(colon + 1)) return component;
    return nullptr;
}

/*
 * Keeps the tree of objects and decides when their components run their steps. Changes of switch,
 * parent or world end in UpdateActivity, which compares what should be active with what is and
 * calls Enter or Leave for the whole branch. Those mark all objects first and run steps
 * afterwards, over the shared list walk. Destruction hides the branch, then ends it through
 * Retire, then hands it to Graveyard.
 */
#include "engine/Object.h"

#include <algorithm>

#include "engine/Bind.h"
#include "engine/Graveyard.h"
#include "engine/ObjectCopier.h"
#include "engine/Sequencer.h"
#include "engine/World.h"

namespace {
constexpr std::string_view copyMark = "(Clone)";
// Set while a component is being constructed, so that BeingFitted can tell it its object.
Object* beingFitted = nullptr;
// Steps run over a list taken beforehand, because they may change the tree. One list serves nested
// calls, each on top of the last.
std::vector<Component*> walk;
}  // namespace

Object& Object::BeingFitted() {
    if (!beingFitted) throw Error("components are made by Object::Add");
    return *beingFitted;
}

Ref<Object> Object::Make(std::string name, Ref<Object> parent) {
    Object* const object = new Object;
    object->name = std::move(name);
    object->PutInWorld(parent);
    return object;
}

void Object::PutInWorld(Ref<Object> newParent) {
    if (newParent)
        Attach(newParent.Get(), false);
    else
        World::AddRoot(*this);
    // The place in the tree comes first, because UpdateActivity reads the parent and isInWorld.
    // Below a template the object stays inactive.
    SetInWorld(!newParent || newParent->isInWorld);
    UpdateActivity();
}

void Object::SetInWorld(bool inWorld) {
    isInWorld = inWorld;
    for (Object* child : children) child->SetInWorld(inWorld);
}

// The copier has filled the fields of the whole tree before PutInWorld can run a creation step.
// Copying a copy adds a second mark: "Jeep(Clone)(Clone)".
Ref<Object> Object::Copy(Ref<Object> original, Ref<Object> parent) {
    Object* const copy = ObjectCopier::Copy(*original);
    copy->name += copyMark;
    copy->PutInWorld(parent);
    return copy;
}

Ref<Object> Object::Copy(Ref<Object> original, Vector3 position, Quaternion rotation,
                         Ref<Object> parent) {
    Object* const copy = ObjectCopier::Copy(*original);
    copy->name += copyMark;
    // Parent and pose are set before PutInWorld, so that creation steps find the copy in its final
    // place.
    if (parent) copy->Attach(parent.Get(), false);
    copy->SetPose(position, rotation);
    copy->PutInWorld(parent);
    return copy;
}

Object::~Object() {
    for (Component* component : components) delete component;
    for (Object* child : children) delete child;
}

void Object::SetActive(bool active) {
    if (active == isActiveSelf) return;
    isActiveSelf = active;
    UpdateActivity();
}

void Object::UpdateActivity() {
    const Object* const above = static_cast<const Object*>(parent);
    const bool shouldBeActive =
        isActiveSelf && isInWorld && !isRetired && (!above || above->isActive);
    // Without a change nothing runs, so a switch flipped below a hidden parent is merely
    // remembered until that parent is shown.
    if (shouldBeActive == isActive) return;
    if (shouldBeActive) {
        Object* const self = this;
        Enter(&self, 1);
    } else {
        Leave();
    }
}

void Object::MarkActive() {
    if (!isActiveSelf || isRetired) return;
    isActive = true;
    walk.insert(walk.end(), components.begin(), components.end());
    for (Object* child : children) child->MarkActive();
}

// Steps may hide objects or add components, so isActive is asked again before each one, and end is
// fixed beforehand: a component added to an active object is created and shown by AddByClass
// itself. The list is read by index, because nested calls can make walk grow and move. Each call
// cuts it back to where it began.
void Object::Enter(Object* const* roots, size_t count) {
    const size_t begin = walk.size();
    for (size_t i = 0; i < count; ++i) roots[i]->MarkActive();
    const size_t end = walk.size();
    for (size_t i = begin; i < end; ++i)
        if (walk[i]->object.isActive) walk[i]->Create();
    for (size_t i = begin; i < end; ++i)
        if (walk[i]->object.isActive && walk[i]->isOn) walk[i]->SetShown(true);
    walk.resize(begin);
}

// Works only below an active parent. The branch counts as active while Create runs, and Hide then
// takes that back, which also raises spawnNumber by one.
void Object::Prepare() {
    if (isActive || !parent || !static_cast<const Object*>(parent)->isActive) return;
    const size_t begin = walk.size();
    isActiveSelf = true;
    MarkActive();
    const size_t end = walk.size();
    for (size_t i = begin; i < end; ++i)
        if (walk[i]->object.isActive) walk[i]->Create();
    walk.resize(begin);
    Hide();  // with what was added meanwhile, which is shown already
}

void Object::MarkHidden() {
    // Stops at branches that are hidden already, so spawnNumber counts only real changes from
    // shown to hidden.
    if (!isActive) return;
    isActive = false;
    ++spawnNumber;
    walk.insert(walk.end(), components.begin(), components.end());
    for (Object* child : children) child->MarkHidden();
}

void Object::Leave() {
    const size_t begin = walk.size();
    MarkHidden();
    const size_t end = walk.size();
    // All sequences of the branch stop before the first component hears that it is hidden. Objects
    // that a step shows again are skipped below.
    for (size_t i = begin; i < end; ++i) Sequencer::StopAllOf(*walk[i]);
    for (size_t i = begin; i < end; ++i)
        if (!walk[i]->object.isActive) walk[i]->SetShown(false);
    walk.resize(begin);
}

void Object::Destroy() {
    if (isDoomed) return;
    isDoomed = true;
    World::Doom(*this);
}

void Object::DestroyAfter(float seconds) {
    World::DoomAfter(*this, seconds);
}

void Object::DestroyNow() {
    if (isRetired) return;
    isRetired = true;  // from now on no step can show it again
    if (isActive) Leave();
    Retire();
    if (parent)
        Attach(nullptr, false);
    else
        World::RemoveRoot(*this);
    // The call may come from one of this object's own steps, with its components still in walk, so
    // it is handed over and not deleted here.
    Graveyard::Bury(this);
}

void Object::Retire() {
    isRetired = true;
    // A copy, because End may add or remove components.
    const std::vector<Component*> had = components;
    for (Component* component : had) component->End();
    // One by one, because these steps may destroy, bring or take away others.
    const auto isLeft = [](const Object* child) { return !child->isRetired; };
    while (true) {
        const auto child = std::find_if(children.begin(), children.end(), isLeft);
        if (child == children.end()) break;
        (*child)->Retire();
    }
    // Waits until everything below has ended, and runs over the present components, so that one
    // added by an ending step is forgotten too.
    for (Component* component : components) component->Forget();
    Forget();
}

Ref<Component> Object::AddByClass(const ClassInfo& info) {
    if (!info.make) throw Error(info.name + " can't be added to an object");
    // Kept and put back, because a constructor may itself add a component to another object.
    Object* const outer = beingFitted;
    beingFitted = this;
    auto* const component = dynamic_cast<Component*>(info.make());
    beingFitted = outer;
    if (!component) throw Error(info.name + " is no component");
    component->info = &info;
    components.push_back(component);
    if (isActive) {
        component->Create();
        // Asked again, because Create may have hidden the object.
        if (isActive && component->isOn) component->SetShown(true);
    }
    return component;
}

Ref<Object> Object::FindChild(const std::string& childName) const {
    for (Object* child : children)
        if (child->name == childName) return child;
    return nullptr;
}

Ref<Object> Object::FindPath(const std::string& path) const {
    Ref<Object> found = const_cast<Object*>(this);
    for (size_t start = 0; start < path.size() && found;) {
        // For "Body/Seat" this takes letters 0 to 4, then 5 to 9; a missing child ends the loop
        // with null.
        const size_t end = std::min(path.find('/', start), path.size());
        found = found->FindChild(path.substr(start, end - start));
        start = end + 1;
    }
    return found;
}

std::string Object::Path() const {
    return parent ? static_cast<const Object*>(parent)->Path() + "/" + name : name;
}

bool Object::IsAt(std::string_view pathEnd) const {
    const size_t slash = pathEnd.rfind('/');
    const bool isDeeper = slash != std::string_view::npos;
    const std::string_view wanted = isDeeper ? pathEnd.substr(slash + 1) : pathEnd;
    // "Jeep" fits "Jeep" and "Jeep(Clone)", but not "Jeep2".
    const bool isNamedSo =
        name.starts_with(wanted) && (name.size() == wanted.size() ||
                                     name.compare(wanted.size(), copyMark.size(), copyMark) == 0);
    if (!isNamedSo || !isDeeper) return isNamedSo;
    return parent && static_cast<const Object*>(parent)->IsAt(pathEnd.substr(0, slash));
}

void Object::SetParent(Ref<Object> newParent, bool keepWorldPose) {
    if (newParent && newParent->IsBelow(*this)) throw Error(Path() + " can't hang below itself");
    if (newParent.Get() == parent || isRetired) return;
    // Asks about the old parent; the same test after Attach asks about the new one.
    if (!parent) World::RemoveRoot(*this);
    Attach(newParent.Get(), keepWorldPose);
    if (!parent) World::AddRoot(*this);
    SetInWorld(!newParent || newParent->isInWorld);
    UpdateActivity();
}

void Object::SetAsLastSibling() {
    SetSiblingPlace(1 << 30);
}

// Does nothing for a root.
void Object::SetSiblingPlace(int place) {
    if (parent)
        static_cast<Object*>(parent)->MoveChild(*this, static_cast<size_t>(std::max(place, 0)));
}

void Object::KeepAcrossScenes() {
    // The mark goes to the root, so the whole tree around this object is kept, not just its own
    // branch.
    Root()->isKept = true;
}

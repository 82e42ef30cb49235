// One thing in the game's world: a name, a place, and components that make it a jeep, a wolf or a
// button. Showing, hiding and destroying run the steps of Component.h.
#pragma once

#include <string>
#include <vector>

#include "engine/Transform.h"

class Component;
class Object;
struct ClassInfo;

class Object final : public Transform {
  public:
    std::string name;
    std::string tag;
    int layer = 0;

    // A new, shown, empty object.
    static Ref<Object> Make(std::string name, Ref<Object> parent = nullptr);
    // A deep copy of a template or of any object; references inside it point into the copy. It is
    // named "Jeep(Clone)", and its creation steps run inside the call when the template is active.
    static Ref<Object> Copy(Ref<Object> original, Ref<Object> parent = nullptr);
    static Ref<Object> Copy(Ref<Object> original, Vector3 position, Quaternion rotation,
                            Ref<Object> parent = nullptr);

    bool IsActive() const { return isActive; }          // it and all its parents are shown
    bool IsActiveSelf() const { return isActiveSelf; }  // its own switch
    void SetActive(bool active);
    void Show() { SetActive(true); }
    void Hide() { SetActive(false); }
    // Runs the creation steps of a hidden one already, and shows nothing.
    void Prepare();
    // Counts how often it has been hidden: a pooled object comes back as somebody else.
    uint32_t SpawnNumber() const { return spawnNumber; }

    void Destroy();                    // at the end of the frame
    void DestroyAfter(float seconds);  // of game time
    void DestroyNow();

    template <class T>
    Ref<T> Add();
    // The first component of this class, or of one derived from it.
    template <class T>
    Ref<T> Get() const;
    template <class T>
    std::vector<Ref<T>> GetAll() const;
    template <class T>
    Ref<T> GetInParents() const;  // itself first
    template <class T>
    Ref<T> GetInChildren(bool hiddenToo = false) const;  // itself first, then depth first
    template <class T>
    std::vector<Ref<T>> GetAllInChildren(bool hiddenToo = false) const;
    const std::vector<Component*>& Components() const { return components; }

    Ref<Object> FindChild(const std::string& childName) const;  // direct ones, hidden too
    Ref<Object> FindPath(const std::string& path) const;        // "Body/Seat"; "" is itself
    std::string Path() const;                                   // "Jeep/Body/Seat", for messages
    // Whether its path ends so: "Seat", "Body/Seat". A copy also goes by its template's name.
    bool IsAt(std::string_view pathEnd) const;

    void SetParent(Ref<Object> newParent, bool keepWorldPose = true);
    void SetAsLastSibling();
    void SetSiblingPlace(int place);

    // Survives scene loads, with all below it.
    void KeepAcrossScenes();
    bool IsKept() const { return isKept; }

    Ref<Component> AddByClass(const ClassInfo& info);

  private:
    friend class World;
    friend class Component;
    friend class ObjectCopier;
    friend class DataFile;
    friend class Scenes;

    Object() = default;
    ~Object() override;
    // The object that the component being made belongs to.
    static Object& BeingFitted();
    void PutInWorld(Ref<Object> newParent);
    void SetInWorld(bool inWorld);
    void UpdateActivity();
    // All of them are created before the first one is shown.
    static void Enter(Object* const* roots, size_t count);
    void MarkActive();
    void Leave();
    void MarkHidden();
    void Retire();

    std::vector<Component*> components;
    uint32_t spawnNumber = 0;
    bool isActiveSelf = true, isActive = false;
    bool isInWorld = false;  // templates are not
    bool isKept = false, isRetired = false, isDoomed = false;
    bool isSingle = false;  // dropped when a scene brings it while one of this name lives
};

// For parts that a template may lack.
inline void SetActive(const Ref<Object>& part, bool active) {
    if (part) part->SetActive(active);
}

// The look-ups' bodies stand in Component.h, which every class of the game includes.

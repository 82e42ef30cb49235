// Where an object stands, how it is turned and scaled, and its place in the tree of objects.
// Every Object is a Transform; game code says Ref<Object> for both.
#pragma once

#include <vector>

#include "engine/Maths.h"
#include "engine/Ref.h"

class Object;

class Transform : public Thing {
  public:
    Vector3 Position() const;  // in the world, as all that does not say Local
    Quaternion Rotation() const;
    Vector3 EulerAngles() const;
    Vector3 LocalPosition() const { return localPosition; }
    Quaternion LocalRotation() const { return localRotation; }
    Vector3 LocalEulerAngles() const { return localRotation.EulerAngles(); }
    Vector3 LocalScale() const { return localScale; }
    Vector3 Scale() const;  // all scales up to the root multiplied, signs kept

    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);
    void SetEulerAngles(Vector3 degrees) { SetRotation(Quaternion::Euler(degrees)); }
    void SetPose(Vector3 position, Quaternion rotation);
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(const Quaternion& rotation);
    void SetLocalEulerAngles(Vector3 degrees) { SetLocalRotation(Quaternion::Euler(degrees)); }
    void SetLocalScale(Vector3 scale);

    void SetX(float x);
    void SetY(float y);
    void SetZ(float z);
    void SetLocalX(float x);
    void SetLocalY(float y);
    void SetLocalZ(float z);

    void MoveOwn(Vector3 way) { SetPosition(Position() + Rotation() * way); }  // along its own axes
    void Move(Vector3 way) { SetPosition(Position() + way); }
    void Rotate(Vector3 degrees);  // about its own axes
    void LookAt(Vector3 point, Vector3 up = Vector3::up);

    Vector3 Forward() const { return Rotation() * Vector3::forward; }
    Vector3 Up() const { return Rotation() * Vector3::up; }
    Vector3 Right() const { return Rotation() * Vector3::right; }
    Vector3 ToWorld(Vector3 localPoint) const { return World() * localPoint; }
    Vector3 ToLocal(Vector3 worldPoint) const { return World().Inverse() * worldPoint; }
    Vector3 DirectionToWorld(Vector3 local) const { return Rotation() * local; }
    Vector3 DirectionToLocal(Vector3 world) const { return Rotation().Inverse() * world; }
    const Matrix& World() const;

    Ref<Object> Parent() const;
    Ref<Object> Root() const;  // the topmost parent, or itself
    int ChildCount() const { return static_cast<int>(children.size()); }
    Ref<Object> Child(int place) const;  // throws for a place that it does not have
    int PlaceAmongSiblings() const;
    bool IsBelow(const Transform& other) const;  // also true for itself
    // A copy, so that children may come and go while it is walked.
    std::vector<Ref<Object>> Children() const;

    // Grows whenever the pose of this or of a parent changed: for those that keep a copy.
    uint32_t PoseChanges() const;
    // Told at the first change of the pose since it was last read, so that who stands still costs
    // physics nothing.
    class Watcher {
      public:
        virtual void OnMoved() = 0;

      protected:
        ~Watcher() = default;
    };
    Watcher* watcher = nullptr;

  protected:
    Transform() = default;
    void Attach(Transform* newParent, bool keepWorldPose);
    void MoveChild(Transform& child, size_t place);

    Transform* parent = nullptr;
    std::vector<Object*> children;

  private:
    void AttachInPlace(Transform* newParent);
    void Changed();

    Vector3 localPosition;
    Quaternion localRotation;
    Vector3 localScale = Vector3::one;
    mutable Matrix world;
    mutable Quaternion worldRotation;
    mutable bool isWorldStale = true;
    uint32_t poseChanges = 0;
};

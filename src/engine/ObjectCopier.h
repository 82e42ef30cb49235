// Makes deep copies of objects: bound fields are copied, run-time state is not, and references
// inside the copied tree point into the copy.
#pragma once

#include "engine/Object.h"
#include "engine/Value.h"

class ObjectCopier {
  public:
    // The copy has no parent and is not in the world yet.
    static Object* Copy(const Object& original);

  private:
    Object* CopyTree(const Object& original);
    void CopyFields(const Object& original, const Object& copy);
    CopiedThings copies;
};

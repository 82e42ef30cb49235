// Ways for a flyer to move while it follows no path: MovePathControl runs the one that it was
// given.
#pragma once

#include "combat/ObjectBase.h"

struct MovePathInformation {
    virtual ~MovePathInformation() = default;
    virtual void Update() {}  // one frame
    virtual bool BeCheckMoveEnd() { return false; }

    float moveSpeed = 30, moveASpeed = 0;  // units a second, and what it gains each second
    Ref<Object> targetParentTF;            // who moves
};

// Homes on somebody until it has passed him, and then flies straight on.
struct MoveTracker : MovePathInformation {
    explicit MoveTracker(const MovePathInformation& information)
        : MovePathInformation(information) {}
    void SetInit(Object& parentTF, Object& trackerTF);
    void Update() override;
    bool BeCheckMoveEnd() override;  // the target is dead

  private:
    bool HasPassed() const;

    Live<ObjectBase> tarckerObj;
    bool BeLeft = false;  // where the target was at first
    bool BeLostTracker = false;
};

// Places effects and projectiles of a skill each time it is shown: at its fighter or at the target.
#pragma once

#include "combat/Biont.h"

class ShowSkillEffect : public Component {
  public:
    enum class CreatPoint { Self = 0, Target = 1 };
    struct EffectNeedShow {
        bool isAlreadCreatWithBiont = false;  // effectTF already stands below the fighter
        Ref<Object> Obj;
        Ref<Object> effectTF;
    };
    struct Spawn {
        List<EffectNeedShow> EffectNeedShows;
        bool isOnGround = false;
        Vector3 addPointLocalV3;      // along the fighter's axes
        bool isChangeRotate = false;  // turned like the fighter
        CreatPoint startPoint = CreatPoint::Self;
    };

    void OnCreate() override;
    void OnShow() override;

    // Where a skill that goes to the target begins: for the hero behind its back at the edge of the
    // view, for all others at the hero.
    static Vector3 TargetPoint(const Biont& fighter);
    static Vector3 DroppedToGround(Vector3 point);

    List<Spawn> spawns;
    Ref<Biont> biont;

  protected:
    virtual void Aim(Object& placed) const;  // tells it whom it is meant for

  private:
    void Place(const Spawn& spawn);
};

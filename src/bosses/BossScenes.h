// Parts of a boss's template: the camera that films its arrival, a volley that scatters, and the
// choice between an attack on the pet and one on the ground.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "engine/Maths.h"

// While it films, the level's sky is away, and so are the bars of HP, which stand where the level's
// own eye sees their owners.
class BossCamera : public Component {
  public:
    void OnShow() override;
    void OnHide() override;

    List<Ref<Object>> normalQuad;
};

class BossGroundAttack : public Component {
  public:
    struct AttackArea {
        Ref<Object> BulletObj;
        float minAttackAngle = 0, maxAttackAngle = 0;  // degrees, downwards
        float nextAttackTm = 0;                        // seconds to the next shot
    };

    void OnShow() override;
    void OnFrame() override;

    List<AttackArea> GroundAttacks;
    Ref<Object> AttackPoint;
    float AttackPreTm = 0;  // seconds before the first shot

  private:
    float attackInterValTm = 0;
    int curAttackI = 0;
};

class BossSetSkyOrGroundAttack : public Component {
  public:
    void OnShow() override;
    void OnHide() override;

    List<Ref<Object>> SkyOrGroundAttack;  // while the pet lives, and without it
};

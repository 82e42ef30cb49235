// Places the effect objects of a hero's skill, at once or after a delay, each time it is shown.
#pragma once

#include "combat/Biont.h"

class PlayerShowSkillEffect : public Component {
  public:
    enum class CreatPoint { Self = 0, Target = 1 };
    struct Spawn {
        List<Ref<Object>> Objs;
        float delayTime = 0;
        bool isOnGround = false;
        Vector3 addPointLocalV3;  // along the fighter's axes; grows with the effect's scale
        bool isChangeRotate = false;
        CreatPoint startPoint = CreatPoint::Self;
        bool IsFollowBodyTF = false;
        Ref<Object> BodyTF;
        double curDelayTime = 0;
    };

    void SetSpawn(const Spawn& spawn);
    void SetCheckDelaySpawn();
    Vector3 getTargetPosition() const;

    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override { SetCheckDelaySpawn(); }

    List<Spawn> spawns;
    Ref<Biont> biont;
};

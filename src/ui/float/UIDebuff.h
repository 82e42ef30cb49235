// A short icon over a fighter: healed, burning, frozen, stunned, or a coin taken.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Biont;
class SpriteNumber;

class UIDebuff : public Component {
  public:
    enum class DebuffType {
        治疗 = 0,    // healed
        灼烧 = 1,    // burning
        吸血 = 2,    // drained
        金币 = 3,    // coin
        冰冻 = 4,    // frozen
        减速 = 5,    // slowed
        眩晕 = 6,    // stunned
        击飞 = 7,    // thrown into the air
        击倒 = 8,    // knocked down
        大金币 = 9,  // big coin
    };
    struct DebuffUiShow {
        DebuffType debuffType{};
        Ref<Object> debuffObj;
        Ref<SpriteNumber> debuffNum;
    };

    // Only small coins are held back, to one in delayIntervalTM seconds of real time.
    static void SetUIDebuff(Object& worldPosTF, DebuffType debuffType, int num,
                            float delayIntervalTM);
    static void SetUIDebuff(Object& worldPosTF, DebuffType debuffType, int num, Vector3 offset,
                            float delayIntervalTM);

    void OnHide() override;
    void OnLateFrame() override;

    List<DebuffUiShow> debuffUiList;

  private:
    void Set(Object& followed, DebuffType debuffType, int num, Vector3 offset);
    void Follow();

    Ref<Object> worldPosTF;
    Ref<Biont> worldBiont;
    Vector3 offestPosV3;
};

// A short icon over a fighter: healed, burning, frozen, stunned, or a coin taken.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Biont;
class SpriteNumber;

class UIDebuff : public Component {
  public:
    enum class DebuffType {
        治疗 = 0,
        灼烧 = 1,
        吸血 = 2,
        金币 = 3,
        冰冻 = 4,
        减速 = 5,
        眩晕 = 6,
        击飞 = 7,
        击倒 = 8,
        大金币 = 9,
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

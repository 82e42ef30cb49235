// The tuning files of "AllDatas", read once at the start: the hero, its weapons and its skills. The
// game takes the full mark of the anger gauge from them.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

struct PlayerConfigue {
    List<int> Hp, Damage;  // by level
    int MaxAngle = 0;      // the full anger gauge
    int AngleAddWithCombo = 0;
    float MinDistanceOfTank = 0;
};

struct WeaponConfigue {
    int weaponI = 0;
    std::string name;
    List<int> Damage;  // by level
    List<float> AttackSpeed;
};

struct PlayerSkillConfigue {
    int costAngle = 0;
    float skillCD = 0;
    int playerSkillType = 0;
    List<int> Damage;  // by level
    List<float> StunTm;
    List<int> ShieldTm, ShieldReceiveDamage;
};

class ReadXml : public Component {
  public:
    static Ref<ReadXml> self;
    static inline List<PlayerConfigue> All_Player_Datas;
    static inline List<WeaponConfigue> All_Weapon_Datas;
    static inline List<PlayerSkillConfigue> All_PlayerSkill_Datas;

    // The hero's row for a driver; those beyond the last row share it.
    static const PlayerConfigue* HeroRow(int driver);
    static void loadXML();  // stops at the first fault, and keeps what came before it
    void OnCreate() override;
};

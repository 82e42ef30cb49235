// A weapon that fires by itself as long as its object is shown, shot after shot or in bursts. Where
// its shots come from is up to each kind.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class AudioClip;

class BurstGun : public Component {
  public:
    enum class TiltType { Normal = 0, Special = 1 };
    struct BulletType {
        Ref<Object> BulletObj;
        Ref<Object> Point;        // its own muzzle, when all kinds fire at once
        float creatMutiple = 0;   // how often it is picked
        bool isCanTitle = false;  // shots at the edge lean outwards
        float titleAngle = 0;
        TiltType titleType = TiltType::Normal;
    };

    int getBulletType() const;  // by weight; what the weights leave over falls to the first

    void OnShow() override;
    void OnFrame() override;

    List<BulletType> Bullets;
    // Shots appear in a square around the muzzle, and lean in its outer band.
    float bulletCreatRadius = 0, bulletCreatTitleHeigh = 0;
    float delayTm = 0;               // before the first shot
    float CurFireCD = 0.05f;         // between shots
    bool IsSecondShootType = false;  // bursts
    int SecondShootNum = 0;
    float SecondShootIntervalTm = 0;
    Ref<AudioClip> AttackAudioClip;

  protected:
    virtual void Shoot() = 0;
    virtual bool IsHeard() const { return true; }

    struct Start {
        Vector3 place;
        float lean = 0;  // degrees, downwards
    };
    Start Scatter(const BulletType& kind, Vector3 muzzle) const;

  private:
    void TimeBurst();

    float CurSecondIntervalTm = 0, tempFireCd = 0;
    int CurSecondShootNum = 0;
};

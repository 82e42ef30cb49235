// A weapon that spawns shots as long as its object is shown: the hero's normal attack, and the base
// of his squad's. The hero's shots (Bullet0, BulletBoint) fly, hit and roll their damage.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class AudioClip;

class PlayerFire : public Component {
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

    void creatBullet(int num, const Object& oriPos);
    int getBulletType() const;  // by weight; what the weights leave over falls to the first
    void UpdateChangelAngle();

    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

    bool isMoreBulletCreat = false;  // all kinds at each shot, instead of one picked by weight
    List<BulletType> Bullets;
    Ref<Object> FirePoint, FireEffect;
    // Shots appear in a square around the muzzle, and lean in its outer band.
    float bulletCreatRadius = 0, bulletCreatTitleHeigh = 0;
    float delayTm = 0;               // before the first shot
    float CurFireCD = 0.05f;         // between shots
    bool IsSecondShootType = false;  // bursts
    int SecondShootNum = 0;
    float SecondShootIntervalTm = 0;
    Ref<AudioClip> AttackAudioClip;
    // A barrel that swings up and down while it fires.
    bool beChangeRotate = false;
    float minChangeAngle = 0, maxChangeAngle = 0, changeAngleSpeed = 0;
    float maxAngleX = 45;

  protected:
    virtual bool IsHeard() const { return true; }
    virtual bool IsAngleLimited() const { return beChangeRotate; }
    virtual void OnFired(Object& /*shot*/) {}

  private:
    void TimeBurst();
    void Fire();

    float CurSecondIntervalTm = 0, tempFireCd = 0, curChangeAngle = 0;
    int CurSecondShootNum = 0;
    bool beAngleAdd = false;
};

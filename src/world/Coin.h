// Coins that lie in a level or burst out of beaten enemies. One that rests flies to the hero as
// soon as he is near.
#pragma once

#include "world/IAttract.h"

class AudioClip;
class Body;
class BoxCollider;

// What all of them share: a body that can fly to the hero, and a place on the magnet's list.
class FlyingPickup : public IAttract {
  public:
    void StartAttract(bool start) override;
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

    float speed = 30;  // towards the hero
    bool IsCanCoinMove = false;

  protected:
    Ref<Body> thisRigidbody;
    Ref<BoxCollider> boxCollider;
};

class Coin : public FlyingPickup {
  public:
    enum class CoinEnum { GoldCoin = 0, SilverCoin = 1 };

    void CoinExplode();   // out of a beaten enemy
    void CoinDropDown();  // thrown out, and back to the ground

    void SetBeAttract() override;
    void OnShow() override;
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override { Touch(other); }
    void OnContactEnter(Object& other) override { Touch(other); }

    CoinEnum _coinEnum = CoinEnum::GoldCoin;
    Ref<AudioClip> coinAC;
    float ExplodeRadiusMin = 0, ExplodeRadiusMax = 0;
    float ExplodeHighMin = 0, ExplodeHighMax = 0;
    float MoveTm = 1;  // of the burst, and of the rest after it
    float attractDis = 5;
    bool beShowUIDebuff = false;   // an icon over the hero
    float delayIntervalTM = 0.5f;  // between two icons

  private:
    void Touch(Object& other);
    void ShowTaken(bool withIcon) const;
    void Rest(float flight);  // it begins when the coin has landed
    float LandingPlace(float farther) const;
    int Value() const { return _coinEnum == CoinEnum::SilverCoin ? 1 : 3; }

    float tempWaitTm = 0;
    bool stayForMove = false;
};

// A big one that is placed in the scene.
class SceneCoin : public FlyingPickup {
  public:
    void SetBeAttract() override;
    void OnShow() override;
    void OnTriggerEnter(Object& other) override;

    Ref<Object> deadEffect;
    Ref<AudioClip> deadAuido;

  private:
    bool isTrigger = false;  // taken
};

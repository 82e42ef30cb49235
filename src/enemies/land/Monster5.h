// The fox: it throws its ice cream at the hero, and laughs when it hits somebody.
#pragma once

#include "combat/Enemy.h"

class Monster5 : public Enemy {
  public:
    void SetLaugh();

    Ref<Object> iceCream;  // in its hand; the clips give it the next one
};

// Throws the ice cream when it is shown.
class SpawnIceCream : public Component {
  public:
    void OnShow() override;

    Ref<Object> iceCream;  // a bomfar
    Ref<Monster5> monsterFox;
};

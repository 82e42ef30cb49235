// An enemy room: closes its doors behind the hero and releases waves of enemies.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Biont;

enum class EnemyCreatType { Lock = 0, Freedom = 1 };

class EnemyCreat : public Component {
  public:
    void AddBiontCreated(Biont& biont);
    void RemoveBiontCreated(const Biont& biont);

    LiveList<Biont> biontCreated;  // all that it brought in and that is still in play
};

// What a player can see to be dangerous on the road: raised weapons, marks on the ground, and what
// is about to come down.
#pragma once

#include <vector>

class Enemy;
class NormalSkill;
class Object;

// A stretch of road that is about to be struck.
struct Stretch {
    float from = 0, to = 0;
    bool Has(float z, float width) const { return z + width > from && z - width < to; }
};

class Signs {
  public:
    static std::vector<Stretch> Read();
    // All but the fighters' own moves.
    static std::vector<Stretch> OfThings();

  private:
    void AddThings();
    void AddAround(float z, float reach);
    void AddEnemy(const Enemy& enemy);
    void AddBlows(const NormalSkill& attack, float clipTime);
    void AddZones(const Object& part);
    void AddShot(const Object& shot);

    std::vector<Stretch> found;
};

// What keeps the player from steering, or from the level's buttons. Whoever takes them has a hold
// of its own and releases it; the player has them back when no hold is left.
#pragma once

enum class Hold {
    Entrance,
    Conversation,
    View,  // the camera is on its way to a new one
    Look,  // the camera shows something else
    Grip,  // an enemy carries the hero
    Skill,
    SlowMotion,
    Boss,  // from its warning to the end of its entrance
    NewHero,
    Death,
    PetDeath,
    Win,
};

class Holds {
  public:
    void Take(Hold hold) { taken |= Bit(hold); }
    void Release(Hold hold) { taken &= ~Bit(hold); }
    void ReleaseAll() { taken = 0; }
    bool IsAny() const { return taken != 0; }

  private:
    static unsigned Bit(Hold hold) { return 1u << static_cast<unsigned>(hold); }
    unsigned taken = 0;
};

// Both at once. They belong to the hero's fight in this level, whichever body the hero has.
class Controls {
  public:
    void Take(Hold hold) {
        steering.Take(hold);
        buttons.Take(hold);
    }
    void Release(Hold hold) {
        steering.Release(hold);
        buttons.Release(hold);
    }
    void ReleaseAll() { *this = {}; }

    Holds steering;  // the hero's moves, shots and skills
    Holds buttons;   // the HUD, the keyboard and the back key
};

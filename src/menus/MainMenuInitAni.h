// The main menu's entrance: the game's name, and then the buttons from all sides. It plays once in
// a run of the game.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class DoUIAni;
class Group;

class MainMenuInitAni : public Component {
  public:
    Sequence ShowInitAni();

    Ref<Animator> logoAni;
    List<Ref<DoUIAni>> btnGroups;
    Ref<Group> touch;  // closed until all are there

  private:
    bool showInitAni = true;
};

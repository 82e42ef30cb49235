// Colours a fighter for a moment: red when it is hit, grey while it is frozen. Each sits on a child
// object of its own that is shown only as long as the colour lasts.
#pragma once

#include <optional>

#include "engine/Component.h"
#include "engine/List.h"

class TurnRed : public Component {
  public:
    void SetTurnRed(int p);   // flashes; p chooses the material
    void SetTurnInit(int p);  // back to the usual colour
    void OnCreate() override;
    void OnFrame() override;

    bool beRedMaterials = false;  // shows the objects instead of colouring them
    float ShowRedTime = 0;
    List<Ref<Object>> materialObj;

  private:
    std::optional<Colour> initColor;  // known once the figure has been looked at
    float showTime = 0;
    int colorPosition = 0;
};

class SetFrozen : public Component {
  public:
    void SetTurnFrozen(int p);
    void SetTurnInit(int p);

    List<Ref<Object>> materialObj;

  private:
    std::optional<Colour> initColor;
};

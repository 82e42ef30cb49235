// Makes a thing on a screen feel like a button: it shrinks at once when pressed, with a sound, and
// calls what its data names. Switched off, it answers to nothing.
#pragma once

#include "engine/List.h"
#include "engine/screens/Pointer.h"

class AudioClip;

class Button : public PointerHandler {
  public:
    // <click target=".:GamePanel" method="stopGame"/>
    struct Order {
        Ref<Component> target;
        std::string method, argument;
    };
    List<Order> click, down, up;
    static void Call(const List<Order>& orders);
    Ref<AudioClip> sound;

    // How large it is drawn, with all below it: 1 at rest.
    float Shrinking() const { return shrinking; }

    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnPointerClick(const Pointer& pointer) override;
    void OnFrame() override;
    void OnHide() override;

  private:
    bool isPressed = false;
    float shrinking = 1;
};

// A line that the player types into: a tap opens it for the keyboard, Return or a tap elsewhere
// closes it.
#pragma once

#include "engine/screens/Button.h"

class Text;

class TextField : public PointerHandler {
  public:
    std::string value;
    std::string hint;  // shown while there is nothing
    int mostLetters = 32;
    Ref<Text> text;  // shows it
    List<Button::Order> changed;

    // The one that takes what is typed: a phone's keyboard is up while there is one.
    static Ref<TextField> Typing();
    void Clear() { value.clear(); }

    void OnPointerClick(const Pointer& pointer) override;
    void OnFrame() override;
    void OnHide() override;

  private:
    bool TakeKeys();
    void Show() const;
};

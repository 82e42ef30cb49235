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

    void Clear() { value.clear(); }
    static bool IsTyping();  // into any of them

    void OnPointerClick(const Pointer& pointer) override;
    void OnFrame() override;
    void OnHide() override;

  private:
    bool TakeKeys();
    void Show() const;
};

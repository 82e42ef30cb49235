/*
 * Lets one field at a time take what is typed. A click puts the field into `typing`, which all
 * fields share, so the one before loses the keyboard without being told. In each frame only that
 * field takes keys, calls its orders after a change and looks for a reason to close. Show runs for
 * the others too, so a value that was set elsewhere appears as well.
 */
#include "engine/screens/TextField.h"

#include "engine/Input.h"
#include "engine/screens/Font.h"
#include "engine/screens/Screens.h"
#include "engine/screens/Text.h"

BIND(TextField, PointerHandler) {
    FIELDS(value, hint, mostLetters, text, changed);
    CALL(Clear);
}

namespace {
Ref<TextField> typing;  // the one that takes what is typed

int CountLetters(const std::string& text) {
    return static_cast<int>(Font::ToLetters(text).size());
}

void RemoveLastLetter(std::string& text) {
    // In UTF-8 the later bytes of a letter begin with the bits 10. They go first, then the leading
    // byte: for 金, two and then one.
    const auto isWithinLetter = [](char part) { return (part & 0xC0) == 0x80; };
    while (!text.empty() && isWithinLetter(text.back())) text.pop_back();
    if (!text.empty()) text.pop_back();
}

bool IsTouchedElsewhere(const Object& field) {
    const std::vector<Input::Finger>& fingers = Input::Fingers();
    return std::any_of(fingers.begin(), fingers.end(), [&](const Input::Finger& finger) {
        const Ref<Object> touched = finger.wentDown ? Screens::ObjectAt(finger.point) : nullptr;
        // A finger that goes down on nothing at all counts as elsewhere too.
        return finger.wentDown && !(touched && touched->IsBelow(field));
    });
}
}  // namespace

bool TextField::IsTyping() {
    return bool(typing);
}

void TextField::OnPointerClick(const Pointer&) {
    typing = this;
}

void TextField::OnFrame() {
    if (typing == this) {
        // Keys come before closing, so that letters typed in the same frame as Return still count.
        if (TakeKeys()) Button::Call(changed);
        if (Input::IsPressed("Return") || IsTouchedElsewhere(object)) typing = nullptr;
    }
    Show();
}

bool TextField::TakeKeys() {
    const std::string before = value;
    if (Input::IsPressed("Backspace")) RemoveLastLetter(value);
    value += Input::TypedText();
    std::erase_if(value, [](char letter) { return letter == '\n' || letter == '\r'; });
    // A long text may have been pasted: what can't fit in any case goes at once.
    constexpr size_t longestLetter = 4;  // bytes
    // With 32 letters this keeps 128 bytes. The loop below counts the whole text again for each
    // letter it removes, which would take long for a huge paste.
    value.resize(std::min(value.size(), longestLetter * static_cast<size_t>(mostLetters)));
    while (CountLetters(value) > mostLetters) RemoveLastLetter(value);
    // Compares the outcome, so a letter that was typed but didn't fit calls no orders.
    return value != before;
}

void TextField::Show() const {
    if (!text) return;
    const bool isTyping = typing == this;
    // Seen in the first half of every second.
    const bool isCursorSeen = isTyping && std::fmod(Clock::unscaledTime, 1) < 0.5;
    const bool isHint = value.empty() && !isTyping;
    text->text = (isHint ? hint : value) + (isCursorSeen ? "|" : "");
    text->colour.a = isHint ? 0.5f : 1;
}

void TextField::OnHide() {
    if (typing == this) typing = nullptr;
}

/*
 * Open looks for the page in the template's list, without showing the template, and gives its
 * words to Tell, which opens the screen and fills it.
 */
#include "platform/PhonePage.h"

#include "engine/screens/Text.h"

BIND_RECORD(PhonePage::Page) {
    FIELDS(name, title, text);
}
BIND(PhonePage, PhoneScreen) {
    FIELDS(title, text, pages);
    CALL(BtnClose);
}

void PhonePage::Open(const std::string& name) {
    const Ref<PhonePage> pattern = Resources::Template("UI/Phone/Page")->Get<PhonePage>();
    for (const Page& page : pattern->pages)
        if (page.name == name && !page.text.empty()) Tell(page.title, page.text);
}

// Can also show words that are in no list. If no screen opens, nothing happens.
void PhonePage::Tell(const std::string& title, const std::string& text) {
    const Ref<PhonePage> screen = PhoneScreen::Open<PhonePage>("Page");
    if (!screen) return;
    screen->title->text = title;
    screen->text->text = text;
}

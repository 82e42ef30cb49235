/*
 * Builds one map from picture name to look out of the lists in the book, and answers lookups by
 * name from it. When the book is loaded, the included sources run first, so that what they append
 * is indexed together with the file's own entries. The looks hold pointers into those lists and
 * views into `texts`, so both must stay unchanged once the map is built.
 */
#include "engine/screens/PictureBook.h"

#include "engine/DidYouMean.h"
#include "engine/screens/Font.h"

BIND_RECORD(PictureBook::Panel) {
    FIELDS(name, colour, edgeColour, edge, radius, shade, gloss, shadow);
}
BIND_RECORD(PictureBook::Sign) {
    FIELDS(name, text, colour, lower, edgeColour, edge, round);
}
BIND_RECORD(PictureBook::Figure) {
    FIELDS(name, figure, part, turn, size, colour);
}
BIND(PictureBook, Resource) {
    FIELDS(panel, sign, digits, figure);
}

// Built at the first call, so Include also works from initialisers of statics in other files,
// whatever their order.
static std::vector<std::function<void(PictureBook&)>>& Sources() {
    static std::vector<std::function<void(PictureBook&)>> sources;
    return sources;
}

void PictureBook::Include(std::function<void(PictureBook&)> source) {
    Sources().push_back(std::move(source));
}

void PictureBook::OnLoaded() {
    for (const auto& source : Sources()) source(*this);
    for (const Panel& each : panel) looks[each.name].panel = &each;
    const auto add = [this](const std::string& name, const Sign& look, const std::string& text) {
        // Replaces the whole look, a panel of the same name too, while a figure is added beside
        // what is there. The view stays valid as `texts` grows, because a std::list does not move
        // its elements.
        looks[name] = {nullptr, &look, texts.emplace_back(Font::ToLetters(text)), nullptr};
    };
    for (const Sign& each : sign) add(each.name, each, each.text);
    for (const Sign& each : digits)
        for (char digit = '0'; digit <= '9'; ++digit)
            add(each.name + digit, each, std::string(1, digit));
    for (const Figure& each : figure) looks[each.name].figure = &each;
}

bool PictureBook::Has(const std::string& name) {
    const Ref<PictureBook> book = Resources::Load<PictureBook>("UI/Pictures");
    if (!book) return false;
    const auto found = book->looks.find(name);
    return found != book->looks.end() &&
           (found->second.panel || found->second.sign || found->second.figure);
}

PictureBook::Look PictureBook::Find(const std::string& name) {
    const Ref<PictureBook> book = Resources::Load<PictureBook>("UI/Pictures");
    if (!book) return {};
    const auto found = book->looks.find(name);
    if (found != book->looks.end()) return found->second;
    std::vector<std::string> names;
    for (const auto& [known, look] : book->looks) names.push_back(known);
    Log::Error("data/UI/Pictures.xml has no picture \"" + name + "\"" + DidYouMean(name, names));
    // The lookup enters an empty look under the unknown name, so the next Find returns early
    // without a log line. Has still answers false, since its three pointers are null.
    return book->looks[name];  // reported once
}

// The looks of all pictures that screens show, by name: data/UI/Pictures.xml, and the figures that
// the game lists elsewhere.
#pragma once

#include <functional>
#include <list>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/List.h"
#include "engine/Resources.h"

class PictureBook : public Resource {
  public:
    // The dark line around panels, signs, figures and letters.
    static constexpr Colour ink{0.29f, 0.184f, 0.137f, 1};

    // A rounded rectangle of any size: window, button, badge, bar.
    struct Panel {
        std::string name;
        Colour colour, edgeColour = ink;
        float edge = 0, radius = 0;
        float shade = 0.2f;  // how much it darkens towards the bottom
        float gloss = 0;     // how much light lies on its upper part
        float shadow = 0;    // how far it throws one
    };
    // A letter or a word as a picture: a star, a tick, praise. Listed as digits it stands for ten
    // pictures, "HurtNum0" to "HurtNum9".
    struct Sign {
        std::string name, text;
        Colour colour, lower{0, 0, 0, 0};  // from the top to the bottom; one colour without `lower`
        Colour edgeColour = ink;
        float edge = 0.08f;  // as the next one, a share of its height
        float round = 0;     // makes it fatter and softens its corners
    };
    // A small view of a figure.
    struct Figure {
        std::string name, figure;  // the template
        std::string part;          // only this part of it, such as the head
        Vector3 turn;
        float size = 1;  // 1 fills the picture
        Colour colour;   // tints it
    };
    struct Look {
        const Panel* panel = nullptr;
        const Sign* sign = nullptr;
        std::u32string_view letters;  // of the sign
        const Figure* figure = nullptr;
    };

    // An empty look, and a line in the log at the first time, for a name that is not in the book.
    static Look Find(const std::string& name);
    static bool Has(const std::string& name);
    // Adds its own pictures whenever the book is read.
    static void Include(std::function<void(PictureBook&)> source);

    List<Panel> panel;
    List<Sign> sign, digits;
    List<Figure> figure;
    void OnLoaded() override;

  private:
    std::unordered_map<std::string, Look> looks;
    std::list<std::u32string> texts;  // of the signs
};

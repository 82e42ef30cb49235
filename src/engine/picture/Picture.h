// What the player sees: the world through its cameras, then the layers of the screens over it.
// Nothing happens here while no window is open.
#pragma once

#include <string>
#include <vector>

#include "engine/Maths.h"

class Camera;
class Drawn;
class Object;
struct View;

class Picture {
  public:
    // Draws into the window. Things stand at this share of their way from the last step to this
    // one, so that a display faster than the game's steps shows smooth motion.
    static void Draw(float share = 1);
    // For drivers without a graphics card: how many points wide and high the world is drawn, to be
    // stretched over the window. It never has more than the window itself.
    static void SetWorldSize(int width, int height);
    static void SetWorldDetail(float share);  // of that size, where there is too little time
    // Draws this moment as finely as it can, as large as Camera::screen, into a PNG file. Throws an
    // Error when the file can't be written.
    static void SavePng(const std::string& file);

    // A shape, particles or a trail as a screen shows it.
    struct Part {
        Drawn* drawn;
        Matrix place;  // of its object
        float alpha;
    };
    // For a Layer that is being drawn: parts of figures in front of all that was drawn before.
    static void DrawParts(const std::vector<Part>& parts, const Camera& camera);
    static float Share();  // see Draw
    // A figure as it stands, hidden parts left out; also a template that is not in the world. It is
    // drawn into what the driver draws into now, so high in pixels.
    static void DrawFigure(const Object& figure, const View& view, float height);

    static int DrawCalls();  // of the last picture's largest pass
};

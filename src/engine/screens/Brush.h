// Draws the quads of a screen with the graphics driver, all in one call.
#pragma once

#include "engine/picture/Gl.h"
#include "engine/screens/ScreenPainter.h"

class Brush {
  public:
    Brush();
    ~Brush();
    void Draw(const std::vector<ScreenPainter::Quad>& quads);

  private:
    void UpdateLetters();

    gl::Program program;
    gl::Buffer corners, records;
    gl::Layout layout;
    GLuint letters = 0;
    uint32_t letterChanges = 0;
};

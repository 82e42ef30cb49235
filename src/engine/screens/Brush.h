// Draws the quads of a screen with the graphics driver, in as few calls as their order allows.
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
    void DrawRun(const gl::Program& with, size_t from, size_t to) const;

    gl::Program program, grounds;
    gl::Buffer corners, records;
    gl::Layout layout;
    GLuint letters = 0;
    uint32_t letterChanges = 0;
};

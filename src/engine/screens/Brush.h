// Draws the quads of a screen with the graphics driver, in as few calls as their order allows.
#pragma once

#include <deque>

#include "engine/picture/Gl.h"
#include "engine/screens/ScreenPainter.h"

class Brush {
  public:
    Brush();
    ~Brush();
    void Draw(const std::vector<ScreenPainter::Quad>& quads);

  private:
    const gl::Program& ProgramFor(const ScreenPainter::Quad& quad) const;
    void UpdateLetters();
    void DrawRun(const gl::Program& with, size_t from, size_t to) const;

    // One for all quads. A driver without a graphics card runs every line of a program for every
    // point: there each kind of quad has its own, which takes more calls.
    std::deque<gl::Program> programs;
    gl::Buffer corners, records;
    gl::Layout layout;
    GLuint letters = 0;
    uint32_t letterChanges = 0;
};

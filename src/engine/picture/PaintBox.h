// Patterns that bodies are painted with, and the spots that particles are made of, drawn once into
// one texture: its layers are the patterns of Shape, from "tiles" on, then the spots of Batch.
#pragma once

#include "engine/picture/Gl.h"

class PaintBox {
  public:
    static constexpr float patternSize = 64;   // units until a pattern comes again
    static constexpr float brightest = 1.25f;  // what a full pixel of a pattern stands for
    static constexpr int patterns = 6, spots = 7;

    PaintBox();
    ~PaintBox() { glDeleteTextures(1, &texture); }
    PaintBox(const PaintBox&) = delete;
    PaintBox& operator=(const PaintBox&) = delete;

    void Use(GLenum unit) const;

  private:
    GLuint texture = 0;
};

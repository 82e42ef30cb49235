// Draws collected shapes with the graphics driver: one call for each mesh, and one more for all
// that can be seen through, which has to follow its order from far to near.
#pragma once

#include "engine/picture/Batch.h"
#include "engine/picture/Gl.h"

class Painter {
  public:
    // Three taps a side around each shadow's edge, or one.
    enum class Finish { Quick, Fine };
    Painter();

    // Puts the shadows of a batch into the map that the next Draw reads.
    void DrawShadows(const Batch& batch, const View& sun, Finish finish);
    void DrawSky(const View& view, Vector2 halfSizeAtOne);
    void Draw(const Batch& batch, const View& view, bool isInWorld);
    int DrawCalls() const { return drawCalls; }

  private:
    using Records = std::vector<Batch::Record>;
    void DrawRecords(const Records (&records)[Meshes::count]);
    void DrawSeeThrough(const Batch& batch);
    void SetLight(const View& view, bool isInWorld) const;

    gl::Program shapes, shadows, sky;
    gl::Buffer corners, indices{GL_ELEMENT_ARRAY_BUFFER}, records;
    gl::Buffer seeThroughCorners, seeThroughIndices{GL_ELEMENT_ARRAY_BUFFER};
    gl::Layout solid, seeThrough, empty;
    std::unique_ptr<gl::Target> shadowMap;
    std::array<float, 16> shadowClip{};
    bool isFine = false;
    int drawCalls = 0;
};

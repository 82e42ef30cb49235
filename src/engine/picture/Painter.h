// Draws collected shapes with the graphics driver: one call for each mesh, one for the few that are
// painted, and one for all that can be seen through, which must follow each other from far to near.
#pragma once

#include "engine/picture/Batch.h"
#include "engine/picture/Gl.h"

class Painter {
  public:
    // Fine shadows have soft edges, which a driver without a graphics card can't draw in time.
    enum class Finish { Quick, Fine };
    explicit Painter(Finish finish);

    void DrawWorld(const Batch& batch, const View& sun, bool hasSky);
    void DrawOnScreen(const Batch& batch);
    int DrawCalls() const { return mostCalls; }  // of the last world's larger pass

  private:
    using Records = std::vector<Batch::Record>;
    void DrawRecords(const Records (&records)[Meshes::count]);
    void DrawSingles(const std::vector<Batch::Single>& singles);
    void LayDepth(const std::vector<Batch::Single>& singles);
    void DrawShadows(const Batch& batch, const View& sun);
    void DrawSky(const View& view);
    void Draw(const Batch& batch, bool isInWorld, bool hasSky);
    void Begin(const gl::Program& program, const View& view, bool isInWorld) const;

    // Drivers without a graphics card run every line of a program for every point: who has no paint
    // does without its lines.
    gl::Program plain, painted, shadows, sky;
    gl::Buffer corners, indices{GL_ELEMENT_ARRAY_BUFFER}, records;
    gl::Buffer singleCorners, singleIndices{GL_ELEMENT_ARRAY_BUFFER};
    gl::Layout many, single, empty;
    gl::Target shadowMap;
    std::array<float, 16> shadowClip{};
    int drawCalls = 0, mostCalls = 0;
};

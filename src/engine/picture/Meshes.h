// The triangles of the simple bodies that everything is made of. Edges keep their roundness however
// a body is stretched: the shader moves each corner inwards by the same length in the world.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/Maths.h"

struct Meshes {
    // In the order of drawing: what mostly stands in front comes first, so that less is drawn only
    // to be covered. Balls and cylinders come in several sizes: what looks small in the picture
    // needs fewer triangles.
    enum Mesh {
        soft,
        box,
        smallSphere,
        sphere,
        smallCylinder,
        cylinder,
        ring,
        cone,
        bigSphere,
        bigCylinder,
        flat,  // a square that particles are painted on
        count
    };
    struct Corner {
        Vector3 at;  // within a cube of size 1
        float edge;  // 1: rounded as the shape wants it; -1: by half its height; 0: not at all
        Vector3 normal;
        Vector3 inset;  // from `at`, times the radius
    };
    struct Part {
        uint32_t firstIndex = 0, indexCount = 0;
        uint32_t firstCorner = 0, cornerCount = 0;
    };

    std::vector<Corner> corners;
    std::vector<uint32_t> indices;  // into all corners
    Part parts[count];

    static const Meshes& Get();

  private:
    Meshes();
    void Begin(Mesh mesh);
    void End(Mesh mesh);
    void AddGrid(int columns, int rows, uint32_t first);
    void AddBox(int steps);
    void AddSphere(int steps);
    void AddCylinder(int sides);
    void AddCone(int sides);
    void AddRing(int sides, int steps);
    void AddFlat();
};

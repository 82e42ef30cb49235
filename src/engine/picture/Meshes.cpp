/*
 * Builds the corners and indices of the basic shapes once, at the first call of Get, all in two
 * shared lists. Begin and End note which stretch of them belongs to a mesh, so a mesh has to be
 * finished before the next begins. The builders lay out rows of corners and leave the triangles to
 * AddGrid. Shapes fit into a cube of size one around the origin, and many corners also carry a way
 * along which they move when edges are rounded.
 */
#include "engine/picture/Meshes.h"

namespace {
// The three directions of each side of a cube: along its rows, its columns and outwards.
struct Side {
    Vector3 x, y, out;
};
// In each side the cross product of x and y points against `out`, which is the direction of rows
// that AddGrid needs; one changed sign would turn the triangles of that side round.
constexpr Side sides[] = {
    {{0, 0, 1}, {0, 1, 0}, {1, 0, 0}},  {{0, 0, -1}, {0, 1, 0}, {-1, 0, 0}},
    {{1, 0, 0}, {0, 0, 1}, {0, 1, 0}},  {{1, 0, 0}, {0, 0, -1}, {0, -1, 0}},
    {{-1, 0, 0}, {0, 1, 0}, {0, 0, 1}}, {{1, 0, 0}, {0, 1, 0}, {0, 0, -1}},
};

// Spreads corners by equal angles instead of equal distances: a share of 0.5 gives 0.41, which is
// 22.5 of the 45 degrees between a side's middle and its edge.
float Slope(float share) {
    return std::tan(share * Pi / 4);
}

// The place `count` falls on place 0 again, so a row of count + 1 corners closes the circle.
Vector3 OnCircle(int place, int count) {
    const float angle = 2 * Pi * static_cast<float>(place) / static_cast<float>(count);
    return {std::cos(angle), 0, -std::sin(angle)};
}
}  // namespace

const Meshes& Meshes::Get() {
    static const Meshes meshes;
    return meshes;
}

Meshes::Meshes() {
    const auto add = [this](Mesh mesh, const auto& build) {
        Begin(mesh);
        build();
        End(mesh);
    };
    add(soft, [this] { AddBox(2); });
    add(sphere, [this] { AddSphere(5); });
    add(bigSphere, [this] { AddSphere(10); });
    add(smallSphere, [this] { AddSphere(3); });
    add(cylinder, [this] { AddCylinder(24); });
    add(smallCylinder, [this] { AddCylinder(10); });
    add(bigCylinder, [this] { AddCylinder(80); });
    add(cone, [this] { AddCone(20); });
    add(ring, [this] { AddRing(24, 8); });
    add(box, [this] { AddBox(1); });
    add(flat, [this] { AddFlat(); });
}

void Meshes::Begin(Mesh mesh) {
    parts[mesh].firstIndex = static_cast<uint32_t>(indices.size());
    parts[mesh].firstCorner = static_cast<uint32_t>(corners.size());
}

void Meshes::End(Mesh mesh) {
    Part& part = parts[mesh];
    part.indexCount = static_cast<uint32_t>(indices.size()) - part.firstIndex;
    part.cornerCount = static_cast<uint32_t>(corners.size()) - part.firstCorner;
}

// Two triangles for each field of a grid of corners, whose rows run to the right and upwards when
// seen from inside.
void Meshes::AddGrid(int columns, int rows, uint32_t first) {
    const auto width = static_cast<uint32_t>(columns);
    for (uint32_t y = 0; y + 1 < static_cast<uint32_t>(rows); ++y)
        for (uint32_t x = 0; x + 1 < width; ++x) {
            // With three columns the first field has the corners 0, 1, 3 and 4 and gives the
            // triangles 0 3 1 and 1 3 4. Indices count from the start of the shared list, not from
            // the mesh's first corner.
            const uint32_t a = first + y * width + x, b = a + 1, c = a + width, d = c + 1;
            indices.insert(indices.end(), {a, c, b, b, c, d});
        }
}

// Each side's corners lie on the rounded edges around it; the flat middle is one field.
void Meshes::AddBox(int steps) {
    // Two steps make six corners a line, with shares of -1, -0.5, 0 and 0, 0.5, 1. The two zeros
    // lie at opposite ends of the side, and the flat field spans between them.
    const int half = steps + 1, line = 2 * half;
    for (const Side& side : sides) {
        const auto first = static_cast<uint32_t>(corners.size());
        const auto slope = [&](int place) {
            const int fromEdge = place < half ? place - steps : place - half;
            return Slope(static_cast<float>(fromEdge) / static_cast<float>(steps));
        };
        for (int y = 0; y < line; ++y)
            for (int x = 0; x < line; ++x) {
                const Vector3 corner =
                    side.x * (x < half ? -1.f : 1.f) + side.y * (y < half ? -1.f : 1.f) + side.out;
                const Vector3 normal =
                    (side.x * slope(x) + side.y * slope(y) + side.out).Normalized();
                // The last value leads from the sharp corner to the rounded surface, for a radius
                // of one. Half of it added to corner * 0.5 gives normal * 0.5, so a box rounded by
                // 0.5 is a sphere. Unrounded, the corners of each quarter fall together.
                corners.push_back({corner * 0.5f, 1, normal, normal - corner});
            }
        AddGrid(line, line, first);
    }
}

void Meshes::AddSphere(int steps) {
    for (const Side& side : sides) {
        const auto first = static_cast<uint32_t>(corners.size());
        const auto slope = [&](int place) {
            // Maps 0 to `steps` onto -1 to 1, so that neighbouring sides meet in the same points;
            // normalizing then bends the cube into a sphere.
            return Slope(2 * static_cast<float>(place) / static_cast<float>(steps) - 1);
        };
        for (int y = 0; y <= steps; ++y)
            for (int x = 0; x <= steps; ++x) {
                const Vector3 normal =
                    (side.x * slope(x) + side.y * slope(y) + side.out).Normalized();
                corners.push_back({normal * 0.5f, 0, normal, {}});
            }
        AddGrid(steps + 1, steps + 1, first);
    }
}

void Meshes::AddCylinder(int sidesAround) {
    const auto first = static_cast<uint32_t>(corners.size());
    // Middle of the cap, its edge, the wall, and the same below.
    for (int row = 0; row < 6; ++row) {
        const float up = row < 3 ? 1.f : -1.f;
        // Counts 0, 1, 2, 2, 1, 0, so the wall spans between the two middle rows.
        const int ring = row < 3 ? row : 5 - row;
        for (int i = 0; i <= sidesAround; ++i) {
            const Vector3 out = OnCircle(i, sidesAround);
            const Vector3 cap{0, up, 0}, rim = (out + cap) * 0.5f;
            if (ring == 0) corners.push_back({cap * 0.5f, 1, cap, {}});
            // This row and the next share their place but not their normal, which keeps the edge
            // sharp. Rounding moves one inwards and the other along the wall, and the strip
            // between them, without area until then, becomes the bevel.
            if (ring == 1) corners.push_back({rim, 1, cap, -out});
            if (ring == 2) corners.push_back({rim, 1, out, -cap});
        }
    }
    AddGrid(sidesAround + 1, 6, first);
}

void Meshes::AddCone(int sidesAround) {
    const auto first = static_cast<uint32_t>(corners.size());
    const Vector3 down{0, -1, 0};
    for (int row = 0; row < 4; ++row)
        for (int i = 0; i <= sidesAround; ++i) {
            const Vector3 out = OnCircle(i, sidesAround);
            // The cone is 1 high with a radius of 0.5, so its side falls by 1 for each 0.5
            // outwards; (1, 0.5) stands at right angles to that.
            const Vector3 slope = Vector3{out.x, 0.5f, out.z}.Normalized();
            const Vector3 rim = (out + down) * 0.5f;
            if (row == 0) corners.push_back({down * -0.5f, 1, slope, {}});
            // The way moves the rim up along the side, from (0.5, -0.5) straight towards the tip.
            if (row == 1) corners.push_back({rim, 1, slope, -down - out * 0.5f});
            if (row == 2) corners.push_back({rim, 1, down, -out});
            if (row == 3) corners.push_back({down * 0.5f, 1, down, {}});
        }
    AddGrid(sidesAround + 1, 4, first);
}

void Meshes::AddRing(int sidesAround, int steps) {
    const auto first = static_cast<uint32_t>(corners.size());
    for (int row = 0; row <= steps; ++row) {
        const float angle = 2 * Pi * static_cast<float>(row) / static_cast<float>(steps);
        for (int i = 0; i <= sidesAround; ++i) {
            const Vector3 out = OnCircle(i, sidesAround);
            const Vector3 normal = out * std::cos(angle) + Vector3::up * -std::sin(angle);
            // All rows start on one circle without thickness. Moved by 0.1 times the last value,
            // they form a tube of radius 0.1 around a circle of radius 0.4, so the outer edge
            // stays at 0.5.
            corners.push_back({out * 0.5f, -1, normal, normal - out});
        }
    }
    AddGrid(sidesAround + 1, steps + 1, first);
}

void Meshes::AddFlat() {
    const auto first = static_cast<uint32_t>(corners.size());
    // Rows run upwards and corners to the right, which makes the one field face along negative z,
    // as its normal says.
    for (const float y : {-0.5f, 0.5f})
        for (const float x : {-0.5f, 0.5f}) corners.push_back({{x, y, 0}, 0, {0, 0, -1}, {}});
    AddGrid(2, 2, first);
}

/*
 * Turns a shape's fields, and the material it wears, into one body and one look for the batch.
 */
#include "engine/picture/Shape.h"

#include "engine/picture/Batch.h"
#include "engine/picture/Materials.h"

BIND_ENUM(Shape::Mesh, box, soft, sphere, cylinder, cone, ring)
BIND_ENUM(Shape::Pattern, plain, tiles, stripes, planks, bricks, water, grass)
BIND_AS("shape", Shape, Graphic) {
    FIELDS(mesh, size, at, turn, material, skin, glow, pattern, offset, order, shadow);
}

namespace {
// A material of its own comes before a skin number. Without Materials to be found, or with a
// number outside their skins, the result is null and the shape keeps its own colour.
const Material* Worn(const Shape& shape) {
    if (shape.material) return shape.material.Get();
    if (shape.skin < 0) return nullptr;
    const Ref<Materials> figure = shape.GetInParents<Materials>();
    return figure && shape.skin < figure->skins.Count() ? figure->skins[shape.skin].Get() : nullptr;
}
}  // namespace

void Shape::AddTo(Batch& batch) const {
    Matrix body = place * Matrix::Pose(at, turn, size);
    // All meshes are their own mirror images.
    if (Dot(Cross(body.x, body.y), body.z) < 0) body.x = -body.x;
    Batch::Look look{colour, glow, static_cast<float>(pattern), offset, order, shadow};
    if (const Material* const worn = Worn(*this)) {
        look.colour = colour * worn->colour;
        look.glow += worn->glow;
        look.offset += worn->offset;
        // The whole part names the pattern and the fraction carries the snow. The factor keeps
        // full snow below the next pattern: stripes, 2, become 2.99, which the shader splits again
        // with floor.
        look.pattern += std::clamp(worn->snow, 0.f, 1.f) * 0.99f;
    }
    look.colour = Tinted(look.colour, tint);
    batch.Add(mesh, body, look);
}

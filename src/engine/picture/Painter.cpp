#include "engine/picture/Painter.h"

#include "engine/picture/Light.h"
#include "engine/picture/ShapeShader.h"

namespace {
constexpr int quickShadows = 1024, fineShadows = 2048;
constexpr std::initializer_list<int> cornerFloats{4, 3, 3}, recordFloats{4, 4, 4, 4, 4};

// See-through shapes are few and must keep their order whatever their mesh: each of their corners
// carries the whole record.
struct FullCorner {
    Meshes::Corner corner;
    Batch::Record record;
};

Colour Times(Colour a, Colour b) {
    return {a.r * b.r, a.g * b.g, a.b * b.b, 1};
}
}  // namespace

Painter::Painter()
    : shapes(shapeShader::vertex, shapeShader::fragment),
      shadows(shapeShader::vertex, shapeShader::shadowFragment),
      sky(shapeShader::skyVertex, shapeShader::skyFragment) {
    const Meshes& meshes = Meshes::Get();
    solid.Use();
    corners.Fill(meshes.corners.data(), meshes.corners.size() * sizeof(Meshes::Corner),
                 GL_STATIC_DRAW);
    indices.Fill(meshes.indices.data(), meshes.indices.size() * sizeof(uint32_t), GL_STATIC_DRAW);
    gl::Layout::Read(corners, 0, cornerFloats);
    seeThrough.Use();
    seeThroughIndices.Use();
    gl::Layout::Read(seeThroughCorners, 0, {4, 3, 3, 4, 4, 4, 4, 4});
}

void Painter::DrawRecords(const Records (&lists)[Meshes::count]) {
    size_t count = 0;
    for (const Records& list : lists) count += list.size();
    records.Use();
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(count * sizeof(Batch::Record)), nullptr,
                 GL_STREAM_DRAW);
    solid.Use();
    size_t start = 0;
    for (size_t mesh = 0; mesh < Meshes::count; ++mesh) {
        const Records& list = lists[mesh];
        if (list.empty()) continue;
        const size_t bytes = list.size() * sizeof(Batch::Record);
        records.Use();
        glBufferSubData(GL_ARRAY_BUFFER, static_cast<GLintptr>(start),
                        static_cast<GLsizeiptr>(bytes), list.data());
        gl::Layout::Read(records, 3, recordFloats, true, start);
        const Meshes::Part& part = Meshes::Get().parts[mesh];
        glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(part.indexCount),
                                GL_UNSIGNED_INT,
                                reinterpret_cast<const void*>(part.firstIndex * sizeof(uint32_t)),
                                static_cast<GLsizei>(list.size()));
        start += bytes;
        ++drawCalls;
    }
}

void Painter::DrawSeeThrough(const Batch& batch) {
    if (batch.seeThrough.empty()) return;
    const Meshes& meshes = Meshes::Get();
    std::vector<FullCorner> full;
    std::vector<uint32_t> order;
    for (const Batch::SeeThrough& each : batch.seeThrough) {
        const Meshes::Part& part = meshes.parts[each.mesh];
        const auto first = static_cast<uint32_t>(full.size());
        for (uint32_t i = 0; i < part.cornerCount; ++i)
            full.push_back({meshes.corners[part.firstCorner + i], each.record});
        for (uint32_t i = 0; i < part.indexCount; ++i)
            order.push_back(first + meshes.indices[part.firstIndex + i] - part.firstCorner);
    }
    seeThrough.Use();
    seeThroughCorners.Fill(full.data(), full.size() * sizeof(FullCorner));
    seeThroughIndices.Fill(order.data(), order.size() * sizeof(uint32_t));
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDepthMask(GL_FALSE);
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(order.size()), GL_UNSIGNED_INT, nullptr);
    glDepthMask(GL_TRUE);
    glDisable(GL_BLEND);
    ++drawCalls;
}

void Painter::DrawShadows(const Batch& batch, const View& sun, Finish finish) {
    const int size = finish == Finish::Fine ? fineShadows : quickShadows;
    if (!shadowMap || shadowMap->Width() != size)
        shadowMap = std::make_unique<gl::Target>(size, size, gl::Target::Kind::Depth);
    isFine = finish == Finish::Fine;
    shadowClip = sun.clip;
    const gl::Target::Use use(*shadowMap);
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glFrontFace(GL_CW);
    glClear(GL_DEPTH_BUFFER_BIT);
    shadows.Use();
    shadows.SetMatrix("clip", sun.clip.data());
    drawCalls = 0;
    DrawRecords(batch.shadows);
}

void Painter::DrawSky(const View& view, Vector2 half) {
    const Light& light = Light::now;
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    empty.Use();
    sky.Use();
    sky.Set("right", view.eye.x * half.x);
    sky.Set("up", view.eye.y * half.y);
    sky.Set("forward", view.eye.z);
    sky.Set("high", Times(light.skyHigh, light.skyTint));
    sky.Set("low", Times(light.skyLow, light.skyTint));
    glDrawArrays(GL_TRIANGLES, 0, 3);
    drawCalls = 1;
}

// Screens have a light of their own, which comes from the upper left however their camera stands.
void Painter::SetLight(const View& view, bool isInWorld) const {
    const Light own;
    const Light& light = isInWorld ? Light::now : own;
    const Vector3 screensSun = view.eye.x * -0.45f + view.eye.y * 0.85f - view.eye.z * 0.55f;
    shapes.Set("sunFrom", (isInWorld ? light.sunFrom : screensSun).Normalized());
    shapes.Set("eye", view.eye.at);
    shapes.Set("sun", light.sun);
    shapes.Set("above", Times(light.above, light.ambient));
    shapes.Set("below", Times(light.below, light.ambient));
    shapes.Set("fog", light.fog);
    shapes.Set("fogStart", isInWorld ? light.fogStart : 1e9f);
    shapes.Set("fogDistance", std::max(light.fogDistance, 1.f));
}

void Painter::Draw(const Batch& batch, const View& view, bool isInWorld) {
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    glEnable(GL_CULL_FACE);
    glFrontFace(GL_CW);
    shapes.Use();
    shapes.SetMatrix("clip", view.clip.data());
    // Beyond the map there is no shadow.
    static constexpr std::array<float, 16> nowhere{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 9, 9, 9, 1};
    const bool hasShadows = isInWorld && shadowMap;
    shapes.SetMatrix("shadowClip", hasShadows ? shadowClip.data() : nowhere.data());
    shapes.Set("shadowStep", isFine ? 1.f / fineShadows : 0.f);
    shapes.Set("shadows", 0);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, hasShadows ? shadowMap->Texture() : 0);
    SetLight(view, isInWorld);
    DrawRecords(batch.solid);
    DrawSeeThrough(batch);
}

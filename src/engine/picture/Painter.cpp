/*
 * Turns a sorted batch into draw calls. DrawWorld first renders the batch's shadow list into a
 * depth map as the sun sees it, then Draw renders the shapes themselves: solid ones as instances,
 * a call for each mesh, and the ordered ones copied corner by corner into one call for each list.
 * DrawShadows leaves the map and shadowClip behind for Draw and Begin, so it has to run first;
 * DrawOnScreen does without it, and Begin then points the lookup outside the map. Both passes
 * start drawCalls from 0.
 */
#include "engine/picture/Painter.h"

#include "engine/picture/Light.h"
#include "engine/picture/PaintBox.h"
#include "engine/picture/ShapeShader.h"

namespace {
// Floats of each vertex attribute in the order they lie in memory: 10 for a Meshes::Corner, 22 for
// a Batch::Record. A new field in either struct needs a change here and in the joined list of the
// constructor.
constexpr std::initializer_list<int> cornerFloats{4, 3, 3}, recordFloats{4, 4, 4, 4, 4, 2};

std::string Defines(Painter::Finish finish, const char* more = "") {
    return std::string(finish == Painter::Finish::Fine ? "#define FINE\n" : "") + more;
}

// Singles are few and keep their order whatever their mesh: each of their corners carries the whole
// record.
struct FullCorner {
    Meshes::Corner corner;
    Batch::Record record;
};
}  // namespace

Painter::Painter(Finish finish)
    : plain(shapeShader::vertex, shapeShader::fragment, Defines(finish)),
      painted(shapeShader::vertex, shapeShader::fragment, Defines(finish, "#define PAINTED\n")),
      shadows(shapeShader::vertex, shapeShader::shadowFragment),
      sky(shapeShader::skyVertex, shapeShader::skyFragment),
      shadowMap(finish == Finish::Fine ? 2048 : 1024, finish == Finish::Fine ? 2048 : 1024,
                gl::Target::Kind::Depth) {
    if (finish == Finish::Quick) {
        glBindTexture(GL_TEXTURE_2D, shadowMap.Texture());
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    }
    const Meshes& meshes = Meshes::Get();
    // The binding of an index buffer is kept by the vertex array in use, so each layout comes
    // before its indices.
    many.Use();
    corners.Fill(meshes.corners.data(), meshes.corners.size() * sizeof(Meshes::Corner),
                 GL_STATIC_DRAW);
    indices.Fill(meshes.indices.data(), meshes.indices.size() * sizeof(uint32_t), GL_STATIC_DRAW);
    gl::Layout::Read(corners, 0, cornerFloats);
    single.Use();
    singleIndices.Use();
    // The same attribute places as in `many`, 0 to 2 for the corner and 3 to 8 for the record, so
    // one program serves both.
    gl::Layout::Read(singleCorners, 0, {4, 3, 3, 4, 4, 4, 4, 4, 2});
}

void Painter::DrawRecords(const Records (&lists)[Meshes::count]) {
    size_t count = 0;
    for (const Records& list : lists) count += list.size();
    records.Use();
    // Fresh storage for all lists at once: the driver needn't wait for draws that still read the
    // old one.
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(count * sizeof(Batch::Record)), nullptr,
                 GL_STREAM_DRAW);
    many.Use();
    size_t start = 0;
    for (size_t mesh = 0; mesh < Meshes::count; ++mesh) {
        const Records& list = lists[mesh];
        if (list.empty()) continue;
        const size_t bytes = list.size() * sizeof(Batch::Record);
        records.Use();
        glBufferSubData(GL_ARRAY_BUFFER, static_cast<GLintptr>(start),
                        static_cast<GLsizeiptr>(bytes), list.data());
        // Instances count from 0 in each call, so the attributes are pointed anew at this list:
        // after lists of 3 and 2 records, `start` lies 5 records on.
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

// Triangles of one call are blended in the order of their indices, so the batch's sorting survives
// although meshes mix.
void Painter::DrawSingles(const std::vector<Batch::Single>& singles) {
    if (singles.empty()) return;
    const Meshes& meshes = Meshes::Get();
    std::vector<FullCorner> full;
    std::vector<uint32_t> order;
    for (const Batch::Single& each : singles) {
        const Meshes::Part& part = meshes.parts[each.mesh];
        const auto first = static_cast<uint32_t>(full.size());
        for (uint32_t i = 0; i < part.cornerCount; ++i)
            full.push_back({meshes.corners[part.firstCorner + i], each.record});
        // From the shared numbering to that of the copy: with firstCorner 100 and 40 corners
        // copied so far, index 103 becomes 43.
        for (uint32_t i = 0; i < part.indexCount; ++i)
            order.push_back(first + meshes.indices[part.firstIndex + i] - part.firstCorner);
    }
    single.Use();
    singleCorners.Fill(full.data(), full.size() * sizeof(FullCorner));
    singleIndices.Fill(order.data(), order.size() * sizeof(uint32_t));
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(order.size()), GL_UNSIGNED_INT, nullptr);
    ++drawCalls;
}

void Painter::DrawShadows(const Batch& batch, const View& sun) {
    shadowClip = sun.clip;
    const gl::Target::Use use(shadowMap);
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glFrontFace(GL_CW);
    glClear(GL_DEPTH_BUFFER_BIT);
    shadows.Use();
    shadows.SetMatrix("clip", sun.clip.data());
    drawCalls = 0;
    DrawRecords(batch.shadows);
}

// Fills what nothing stands in front of.
void Painter::DrawSky(const View& view) {
    const Light& light = Light::now;
    // No corner is read from a buffer, but the draw still wants a vertex array, hence the empty
    // layout.
    empty.Use();
    sky.Use();
    sky.Set("right", view.eye.x * view.halfAtOne.x);
    sky.Set("up", view.eye.y * view.halfAtOne.y);
    sky.Set("forward", view.eye.z);
    sky.Set("high", light.skyHigh * light.skyTint);
    sky.Set("low", light.skyLow * light.skyTint);
    glDrawArrays(GL_TRIANGLES, 0, 3);
    ++drawCalls;
}

void Painter::Begin(const gl::Program& program, const View& view, bool isInWorld) const {
    program.Use();
    program.SetMatrix("clip", view.clip.data());
    // Beyond the map there is no shadow.
    static constexpr std::array<float, 16> nowhere{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 9, 9, 9, 1};
    // The last four numbers of `nowhere` are its translation: each point lands at (9, 9, 9), far
    // outside the map, so screens don't pick up the world's shadows.
    program.SetMatrix("shadowClip", isInWorld ? shadowClip.data() : nowhere.data());
    program.Set("shadowStep", 1 / static_cast<float>(shadowMap.Width()));
    // These are texture units; they have to match what Draw binds.
    program.Set("shadows", 0);
    program.Set("paints", 1);
    program.Set("patternSize", PaintBox::patternSize);
    program.Set("brightest", PaintBox::brightest);
    // Screens have a light of their own, which comes from the upper left however their camera
    // stands.
    const Light own;
    const Light& light = isInWorld ? Light::now : own;
    // Along the camera's own axes: to its left, up, and back towards the eye.
    const Vector3 screensSun = view.eye.x * -0.45f + view.eye.y * 0.85f - view.eye.z * 0.55f;
    program.Set("sunFrom", (isInWorld ? light.sunFrom : screensSun).Normalized());
    program.Set("eye", view.eye.at);
    // What stands under a dark sky is darker, too, and the sun hides.
    const Colour dim = Lerp(Colour{}, light.skyTint, 0.5f);
    // The sun is multiplied by the sky's tint twice, while the rest goes only half the way to it:
    // a tint of 0.2 leaves 0.04 of the sun.
    program.Set("sun", light.sun * light.skyTint * light.skyTint);
    program.Set("above", light.above * light.ambient * dim);
    program.Set("below", light.below * light.ambient * dim);
    program.Set("fog", light.fog * dim);
    program.Set("fogStart", isInWorld ? light.fogStart : 1e9f);
    program.Set("fogDistance", std::max(light.fogDistance, 1.f));
}

// What fades as a whole still hides what is behind it.
void Painter::LayDepth(const std::vector<Batch::Single>& singles) {
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    DrawSingles(singles);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
}

void Painter::Draw(const Batch& batch, bool isInWorld, bool hasSky) {
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    glEnable(GL_CULL_FACE);
    glFrontFace(GL_CW);
    // Paints go to unit 1 and the shadow map to unit 0, which Use has left active.
    gl::The<PaintBox>().Use(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, shadowMap.Texture());
    drawCalls = 0;
    Begin(plain, batch.view, isInWorld);
    DrawRecords(batch.solid);
    Begin(painted, batch.view, isInWorld);
    DrawSingles(batch.painted);
    if (hasSky) DrawSky(batch.view);
    LayDepth(batch.fading);
    glEnable(GL_BLEND);
    // Colours have to arrive multiplied by their alpha. Alpha 0 then adds pure light: 0.5 over
    // 0.25 gives 0.75, while alpha 1 replaces what is behind.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    // From here on shapes are still tested against the depth but no longer change it.
    glDepthMask(GL_FALSE);
    DrawSingles(batch.fading);
    const bool hasPaint =
        std::any_of(batch.seeThrough.begin(), batch.seeThrough.end(),
                    [](const Batch::Single& each) { return each.record.pattern > 0; });
    // One call has one program, so a single painted shape decides for the whole list.
    Begin(hasPaint ? painted : plain, batch.view, isInWorld);
    DrawSingles(batch.seeThrough);
    // glClear obeys this mask as well: left off, the next pass couldn't clear its depth.
    glDepthMask(GL_TRUE);
    glDisable(GL_BLEND);
}

void Painter::DrawWorld(const Batch& batch, const View& sun, bool hasSky) {
    DrawShadows(batch, sun);
    mostCalls = drawCalls;
    // A later camera draws over the earlier picture without being hidden by its depths; the
    // colours stay.
    glClear(GL_DEPTH_BUFFER_BIT);
    Draw(batch, true, hasSky);
    mostCalls = std::max(mostCalls, drawCalls);
}

// Leaves mostCalls alone, so DrawCalls keeps speaking of the world.
void Painter::DrawOnScreen(const Batch& batch) {
    glClear(GL_DEPTH_BUFFER_BIT);
    Draw(batch, false, false);
}

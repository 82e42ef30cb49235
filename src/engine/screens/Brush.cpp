/*
 * Draws a screen's quads as instances of one square, with a record of 32 floats for each quad.
 * Draw uploads the records once, cuts the list into runs that share a program and bounds, and
 * spends one call on each run, in list order, so that later quads cover earlier ones. The shaders
 * turn a record into a panel, a letter or a figure, and cut it to a share of a full turn. The
 * letter texture is refilled only when Font counts a change.
 */
#include "engine/screens/Brush.h"

#include "engine/picture/Window.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/Font.h"
#include "engine/screens/Portraits.h"
#include "engine/screens/Scissors.h"

namespace {
// Stretches the square in design units, so that the fragment shader can measure distances in them.
// Only a panel that isn't plain gets a margin, as room for shadow and soft edge: a shadow of 10
// adds 17 on each side. The hand points up at share 0 and right at .25, where its y reaches 0; the
// narrowing stops before that, as it divides by it. A share of .125 ends at reach.y + 4 on the
// right. The place on the sheet follows from the narrowed point, so nothing shifts.
const char* const vertexShader = R"(
uniform vec2 halfScreen;       // in design units, as all here
layout(location = 0) in vec2 corner;
layout(location = 1) in vec4 axes;
layout(location = 2) in vec2 place;
layout(location = 3) in vec2 halfSize;
layout(location = 4) in vec4 sheet;
layout(location = 5) in vec4 panel;     // radius, edge, shade, gloss
layout(location = 6) in vec4 look;      // shadow, kind, share around, size of the letter
layout(location = 7) in vec4 colour;
layout(location = 8) in vec4 lower;
out vec2 point;
out vec2 onSheet;
flat out vec2 halfShape, hand;
flat out vec4 shape, kind, upperColour, lowerColour;
void main() {
    bool isPlain = panel == vec4(0.);  // and ends where its corners are
    float margin = look.y == 0. && !isPlain ? look.x * 1.6 + 1. : 0.;
    vec2 reach = halfSize + margin;
    point = corner * reach;
    halfShape = halfSize;
    hand = vec2(sin(look.z * 6.2831853), cos(look.z * 6.2831853));
    // Most of its square is empty around a narrow beam.
    if (look.z < .25)
        point = clamp(point, vec2(-4.), vec2(reach.y * hand.x / hand.y + 4., reach.y));
    onSheet = mix(sheet.xy, sheet.zw, point / halfSize * .5 + .5);
    shape = panel;
    kind = look;
    upperColour = colour;
    lowerColour = lower;
    gl_Position = vec4((place + axes.xy * point.x + axes.zw * point.y) / halfScreen, 0., 1.);
})";

// KIND comes from the constructor's define. One screen pixel in design units is `pixel`; edges
// fade across it. Outside, for a half size of 10 by 10 and radius 2, gives 3 at (13, 0). In a
// letter the sheet holds distances, with the outline at .502 and a reach of a sixth of the
// letter's size; the edge thickens it, but stops half a pixel short of the reach, or empty parts
// of the sheet would show. For the share, .75 makes the hand point left, and max keeps what is
// right of the middle or below it.
const char* const fragmentShader = R"(
uniform sampler2D letters;
uniform sampler2D figures;
in vec2 point;
in vec2 onSheet;
flat in vec2 halfShape, hand;
flat in vec4 shape, kind, upperColour, lowerColour;
out vec4 result;

// How far a point lies outside a rounded rectangle; negative inside.
float Outside(vec2 p, vec2 halfSize, float radius) {
    vec2 beyond = abs(p) - halfSize + radius;
    return min(max(beyond.x, beyond.y), 0.) + length(max(beyond, 0.)) - radius;
}
vec4 Over(vec4 above, vec4 below) { return above + below * (1. - above.a); }
vec4 Ink(vec4 colour, float cover) { return vec4(colour.rgb, 1.) * colour.a * cover; }

vec4 Panel(float pixel) {
    if (shape == vec4(0.)) return Ink(upperColour, 1.);  // curtains and grounds are large
    float radius = shape.x, edge = shape.y;
    float outside = Outside(point, halfShape, radius);
    float cover = clamp(.5 - outside / pixel, 0., 1.);
    vec4 colour = upperColour;
    float down = .5 - point.y / halfShape.y * .5;
    colour.rgb *= 1. - vec3(.75, 1., 1.25) * shape.z * smoothstep(.2, 1., down);  // stays warm
    if (shape.w > 0.) {
        // A band of light that keeps inside the edge.
        vec2 halfBand = vec2(halfShape.x - edge - 1.5, halfShape.y * .46 - edge * .5);
        float band = Outside(point - vec2(0., halfShape.y - edge - 1.5 - halfBand.y), halfBand,
                             max(min(radius - edge - 1.5, halfBand.y), 0.));
        float light = clamp(.5 - band / max(pixel, 1.2), 0., 1.);
        colour.rgb = mix(colour.rgb, vec3(1.), light * shape.w * (1. - 1.1 * down));
    }
    if (edge > 0.)
        colour = mix(colour, lowerColour, clamp(.5 + (outside + edge) / pixel, 0., 1.));
    vec4 panel = Ink(colour, cover);
    if (kind.x > 0.) {
        float far = Outside(point + vec2(0., kind.x * .55), halfShape, radius);
        float dark = 1. - smoothstep(-kind.x * .4, kind.x, far);
        panel = Over(panel, vec4(0., 0., 0., .34 * dark * dark * upperColour.a));
    }
    return panel;
}

vec4 Letter(float pixel) {
    float reach = kind.w / 6.;
    float edge = min(shape.y, reach - .5 * pixel);  // all that the sheet knows
    float inside = (texture(letters, onSheet).r - .502) * 2. * reach + edge;
    float down = .5 - point.y / halfShape.y * .5;
    return Ink(mix(upperColour, lowerColour, smoothstep(.3, .7, down)),
               clamp(.5 + inside / pixel, 0., 1.));
}

void main() {
    float pixel = length(vec4(dFdx(point), dFdy(point))) * .7071;
    if (KIND == 0.) result = Panel(pixel);
    else if (KIND == 1.) result = Letter(pixel);
    else result = texture(figures, onSheet) * vec4(upperColour.rgb, 1.) * upperColour.a;
    // Clockwise from the top: right of the line upwards and left of the hand that turns, or, beyond
    // half a turn, either of the two.
    float start = point.x, end = hand.x * point.y - hand.y * point.x;
    float within = kind.z < .5 ? min(start, end) : max(start, end);
    result *= kind.z < 1. ? clamp(within / pixel + .5, 0., 1.) : 1.;
})";
}  // namespace

// ProgramFor takes the kind as an index, so the three programs must be added in the order 0, 1, 2.
// The single one reads the kind from each quad instead.
Brush::Brush() {
    const auto add = [this](const char* kind) {
        programs.emplace_back(vertexShader, fragmentShader,
                              std::string("#define KIND ") + kind + "\n");
    };
    if (Window::IsSoftware())
        for (const char* const kind : {"0.", "1.", "2."}) add(kind);
    else
        add("kind.y");

    constexpr float square[] = {-1, -1, 1, -1, -1, 1, 1, 1};
    // Matches the attributes that DrawRun reads: 4+2+2+4+4+4+4+4+4 floats. A change to Quad must
    // be made there and in the vertex shader's locations too.
    static_assert(sizeof(ScreenPainter::Quad) == 32 * sizeof(float));
    layout.Use();
    corners.Fill(square, sizeof square, GL_STATIC_DRAW);
    gl::Layout::Read(corners, 0, {2});
    glGenTextures(1, &letters);
    glBindTexture(GL_TEXTURE_2D, letters);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_R8, Font::sheetSize, Font::sheetSize);
    // Blending between neighbouring points keeps the stored distances smooth when a letter is
    // drawn at another size.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
}

Brush::~Brush() {
    glDeleteTextures(1, &letters);
}

const gl::Program& Brush::ProgramFor(const ScreenPainter::Quad& quad) const {
    return programs[programs.size() == 1 ? 0 : static_cast<size_t>(quad.kind)];
}

void Brush::UpdateLetters() {
    glBindTexture(GL_TEXTURE_2D, letters);
    // The exchange stores the new count and returns the old one. The texture is bound before this
    // return because Draw needs it even when nothing changed.
    if (std::exchange(letterChanges, Font::SheetChanges()) == Font::SheetChanges()) return;
    // Rows of single bytes lie close together, while GL by default expects each to start at a
    // multiple of 4.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, Font::sheetSize, Font::sheetSize, GL_RED,
                    GL_UNSIGNED_BYTE, Font::Sheet().data());
}

void Brush::Draw(const std::vector<ScreenPainter::Quad>& quads) {
    if (quads.empty()) return;
    const GLuint figures = Portraits::Texture();
    // Figures belong to unit 1 and letters to unit 0, as DrawRun tells the samplers. Unit 0 must
    // be active again before UpdateLetters binds its texture.
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, figures);
    glActiveTexture(GL_TEXTURE0);
    UpdateLetters();
    // The order of the list alone decides what covers what, and axes that mirror a quad must not
    // make it vanish.
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    // The shader's colours are already multiplied by their alpha, so the source counts in full.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    layout.Use();
    records.Fill(quads.data(), quads.size() * sizeof(ScreenPainter::Quad));
    // Every run takes at least one quad, since the first matches itself. Kinds 0, 0, 1, 0 within
    // the same bounds make three runs with separate programs, but one with the shared program.
    for (size_t from = 0, to = 0; from < quads.size(); from = to) {
        const gl::Program& program = ProgramFor(quads[from]);
        const Area bounds = quads[from].bounds;
        while (to < quads.size() && &ProgramFor(quads[to]) == &program &&
               quads[to].bounds == bounds)
            ++to;
        const Scissors scissors(bounds);
        DrawRun(program, from, to);
    }
}

void Brush::DrawRun(const gl::Program& with, size_t from, size_t to) const {
    with.Use();
    with.Set("halfScreen", Canvas::Size() * 0.5f);
    with.Set("letters", 0);
    with.Set("figures", 1);
    // The draw call counts instances from 0, so the run's start goes into the offset: quad 3
    // begins at byte 384.
    gl::Layout::Read(records, 1, {4, 2, 2, 4, 4, 4, 4, 4, 4}, true,
                     from * sizeof(ScreenPainter::Quad));
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, static_cast<GLsizei>(to - from));
}

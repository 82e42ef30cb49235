/*
 * Holds the GLSL sources that place, light and shade the bodies, fill a shadow map and paint the
 * sky behind. The vertex stage takes each body's matrix, colour and look from its attributes and
 * hands normal, place and haze to the fragment stage, so the outputs of one and the inputs of the
 * other must match. PAINTED adds patterns, snow and spots and has to be set alike for both stages.
 * FINE softens the shadows' edges.
 */
#include "engine/picture/ShapeShader.h"

// The axes are read out of the matrix rows, and their lengths are the size. An inset is divided by
// the size because the matrix multiplies by it again, so a stretched box keeps even edges. For a
// size of 10, 2, 2 and a rounding of 0.1 the mean side of 4.67 gives a radius of 0.467, under the
// cap of half the least side, 1. A negative corner.w takes half the height instead. The cross
// products would turn normals inwards on a mirrored body; Shape::AddTo rights such bodies
// beforehand.
const char* const shapeShader::vertex = R"(
layout(location = 0) in vec4 corner;  // and the kind of its edge
layout(location = 1) in vec3 side;
layout(location = 2) in vec3 inset;
layout(location = 3) in vec4 rowX;
layout(location = 4) in vec4 rowY;
layout(location = 5) in vec4 rowZ;
layout(location = 6) in vec4 colour;
layout(location = 7) in vec4 look;  // glow, pattern, its offset
layout(location = 8) in float rounding;
uniform mat4 clip, shadowClip;
uniform vec3 eye;
uniform float fogStart, fogDistance;
out vec3 way;  // to the eye
out vec3 normal, shadowPlace;
out vec4 ownColour;
out float haze;
flat out float glow;
#ifdef PAINTED
out vec3 ownSide, ownPlace;  // in units of the world
flat out vec3 paint;         // pattern and its offset
flat out float top;          // in ownPlace
#endif

void main() {
    vec3 x = vec3(rowX.x, rowY.x, rowZ.x), y = vec3(rowX.y, rowY.y, rowZ.y),
         z = vec3(rowX.z, rowY.z, rowZ.z);
    vec3 size = max(vec3(length(x), length(y), length(z)), vec3(1e-5));
    float least = min(size.x, min(size.y, size.z));
    float radius = corner.w < 0.0 ? size.y * 0.5
                                  : min(least * 0.5, rounding * min(dot(size, vec3(0.3333)), 3.0 * least));
    vec4 at = vec4(corner.xyz + inset * radius / size, 1.0);
    vec3 place = vec3(dot(rowX, at), dot(rowY, at), dot(rowZ, at));
    way = eye - place;
    // Flattened balls keep their light: the inverse transpose turns their normals.
    vec3 n = corner.w != 0.0 ? side * size : side;
    normal = normalize(n.x * cross(y, z) + n.y * cross(z, x) + n.z * cross(x, y));
    haze = 1.0 - exp(-max(length(way) - fogStart, 0.0) / fogDistance);
    ownColour = colour;
    glow = look.x;
#ifdef PAINTED
    ownSide = side;
    ownPlace = look.y >= 16.0 ? at.xyz * 2.0 : at.xyz * size;
    paint = look.yzw;
    top = size.y * 0.5;
#endif
    shadowPlace = (shadowClip * vec4(place, 1.0)).xyz * 0.5 + 0.5;
    gl_Position = clip * vec4(place, 1.0);
#ifdef PAINTED
    // A glow shines over what stands before it, and the ground does not cut it in two.
    if (look.y == 16.0) gl_Position.z = -0.95 * gl_Position.w;
#endif
}
)";

// Places at or beyond the shadow map's border count as lit, and the gap keeps surfaces from
// shading themselves. Pattern 1 reads layer 0 of paints, and spots from 16 on read layer 6 and up,
// as alpha instead of brightness. Snow of 0.5 begins to lie where n.y * 0.99 passes 0.5 and is
// full at 0.8. Softened leaves light up to 0.85 alone and bends the rest towards 1: 1.0 becomes
// 0.925. Colour leaves multiplied by alpha; a glow from 1 to 2 takes the written alpha down to 0,
// so that blending for such colours adds light.
const char* const shapeShader::fragment = R"(
in vec3 way, normal, shadowPlace;
in vec4 ownColour;
in float haze;
flat in float glow;
uniform vec3 sunFrom;
uniform vec4 sun, above, below, fog;
uniform float shadowStep;  // between the taps of a soft edge
uniform sampler2DShadow shadows;
out vec4 result;

#ifdef PAINTED
precision highp sampler2DArray;
in vec3 ownSide, ownPlace;
flat in vec3 paint;
flat in float top;
uniform float fogStart, fogDistance;
uniform sampler2DArray paints;
uniform float patternSize, brightest;
#endif

float Sunlight() {
#ifdef FINE
    const float gap = 0.0012;
#else
    const float gap = 0.0024;
#endif
    vec3 at = shadowPlace - vec3(0.0, 0.0, gap);
#ifdef FINE
    float lit = 0.0;
    for (int x = -1; x <= 1; ++x)
        for (int y = -1; y <= 1; ++y)
            lit += texture(shadows, at + vec3(float(x), float(y), 0.0) * shadowStep);
    lit /= 9.0;
#else
    float lit = texture(shadows, at);
#endif
    vec3 off = abs(shadowPlace - 0.5);
    return max(lit, step(0.499, max(off.x, max(off.y, off.z))));
}

vec3 Softened(vec3 light) {
    vec3 over = max(light - 0.85, 0.0);
    return light - over + over * 0.15 / (over + 0.15);
}

void main() {
    vec3 base = ownColour.rgb, n = normalize(normal);
    float alpha = ownColour.a, hidden = haze, far = length(way);
#ifdef PAINTED
    hidden = 1.0 - exp(-max(far - fogStart, 0.0) / fogDistance);  // the ground has few corners
    float pattern = floor(paint.x), snow = paint.x - pattern;
    bool isSpot = pattern >= 16.0;
    vec3 facing = abs(ownSide);
    vec2 side = facing.y > 0.6 ? ownPlace.zx : facing.x > 0.6 ? ownPlace.zy : ownPlace.xy;
    vec2 on = isSpot ? ownPlace.xy * 0.5 + 0.5 : (side + paint.yz) / patternSize;
    float value = texture(paints, vec3(on, isSpot ? pattern - 10.0 : pattern - 1.0)).r;
    if (isSpot) alpha *= value;
    else if (pattern > 0.0) base *= value * brightest;
    if (snow > 0.0) {
        float lying = smoothstep(1.0 - snow, 1.3 - snow, n.y * 0.99);
        // It hangs over edges in tongues.
        float along = ownPlace.x + ownPlace.z;
        float tongue = snow * (1.5 + 0.6 * sin(along * 0.9) + 0.5 * sin(along * 0.37));
        lying = max(lying, step(top - ownPlace.y, tongue) * step(-0.1, n.y));
        // The first of it lies in patches that grow together.
        float warp = 2.0 * sin(ownPlace.x * 0.13 - ownPlace.z * 0.09) + 1.4 * sin(ownPlace.z * 0.21);
        float bare = 0.5 + 0.2 * sin(ownPlace.x * 0.31 + ownPlace.z * 0.17 + warp) +
                     0.17 * sin(ownPlace.z * 0.43 - ownPlace.x * 0.23 + warp) +
                     0.13 * sin(ownPlace.z * 0.11 + ownPlace.x * 0.57);
        lying *= smoothstep(bare, bare + 0.15, snow * 4.5);
        base = mix(base, vec3(0.82, 0.87, 0.94), lying);
    }
#endif
    float lit = smoothstep(-0.12, 0.55, dot(n, sunFrom)) * Sunlight();
    float up = n.y * 0.5 + 0.5, own = min(glow, 1.0);
    vec3 light = mix(below.rgb, above.rgb, up) + lit * sun.rgb;
    float edge = 1.0 - max(dot(n, way) / far, 0.0);
    vec3 shown = base * light + edge * edge * edge * 0.35 * up * vec3(1.0, 0.95, 0.8);
    // Light colours in full sun come close to white; half of the way they keep their hue.
    float most = max(max(shown.r, 0.001), max(shown.g, shown.b));
    shown = 0.5 * (Softened(shown) + shown * Softened(vec3(most)).x / most);
    shown = mix(shown, base, own);
    shown = mix(shown, fog.rgb, hidden);
    result = vec4(shown * alpha, alpha * (2.0 - max(glow, 1.0)));
}
)";

// Writes no colour: the depth that a shadow map needs comes from the vertex stage's position.
const char* const shapeShader::shadowFragment = R"(
void main() {}
)";

// Needs no attributes, just three vertices: the corners -1,-1 and -1,3 and 3,-1 make one triangle
// that covers the picture. The picture's edges lie at 1 and -1, so right and up must reach from
// its middle to its edge.
const char* const shapeShader::skyVertex = R"(
uniform vec3 right, up, forward;
out vec3 way;

void main() {
    vec2 at = vec2(gl_VertexID == 2 ? 3.0 : -1.0, gl_VertexID == 1 ? 3.0 : -1.0);
    way = forward + at.x * right + at.y * up;
    gl_Position = vec4(at, 1.0, 1.0);  // behind all else
}
)";

// The low colour holds up to the horizon and the high one from a rise of 0.2 on; 0.1 gives half of
// each.
const char* const shapeShader::skyFragment = R"(
in vec3 way;
uniform vec4 high, low;
out vec4 result;

void main() {
    float rise = clamp(normalize(way).y * 5.0, 0.0, 1.0);
    result = vec4(mix(low.rgb, high.rgb, rise), 1.0);
}
)";

/*
 * Ties the making, binding and deletion of OpenGL objects to C++ lifetimes. Sources pass through
 * Compile into a Program, a Buffer holds the floats that a Layout describes to it, and a Target
 * joins a frame with its stores, while Target::Use sends drawing there for a scope. All of it
 * works on the driver's current state, so a context has to be current, for the destructors too.
 * That is why EndWindow runs the registered ends before the context goes.
 */
#include "engine/picture/Gl.h"

namespace {
std::vector<std::function<void()>> ends;

// OpenGL ES says so in its version text; the desktop's own has other words for the same shaders.
const char* Head() {
    const std::string version = reinterpret_cast<const char*>(glGetString(GL_VERSION));
    return version.find("ES") != std::string::npos
               ? "#version 300 es\nprecision highp float;\nprecision highp sampler2DShadow;\n"
               : "#version 330 core\n";
}

void Compile(GLuint program, GLenum kind, const std::string& defines, const std::string& source) {
    const GLuint shader = glCreateShader(kind);
    // The version has to be the first thing in a shader, so the defines go between it and the
    // source. The three texts are joined without a break: `defines` has to bring its own line
    // ends.
    const char* const parts[] = {Head(), defines.c_str(), source.c_str()};
    glShaderSource(shader, 3, parts, nullptr);
    glCompileShader(shader);
    GLint isRight = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isRight);
    char text[2000] = "";
    if (!isRight) glGetShaderInfoLog(shader, sizeof text, nullptr, text);
    glAttachShader(program, shader);
    glDeleteShader(shader);  // as soon as the program is gone
    if (!isRight) throw Error(std::string("a shader does not compile: ") + text);
}
}  // namespace

namespace gl {
Program::Program(const std::string& vertexSource, const std::string& fragmentSource,
                 const std::string& defines)
    : number(glCreateProgram()) {
    Compile(number, GL_VERTEX_SHADER, defines, vertexSource);
    Compile(number, GL_FRAGMENT_SHADER, defines, fragmentSource);
    glLinkProgram(number);
    GLint isRight = 0;
    glGetProgramiv(number, GL_LINK_STATUS, &isRight);
    if (isRight) return;
    char text[2000] = "";
    glGetProgramInfoLog(number, sizeof text, nullptr, text);
    throw Error(std::string("shaders do not fit together: ") + text);
}

Program::~Program() {
    glDeleteProgram(number);
}

void Buffer::Fill(const void* data, size_t bytes, GLenum usage) const {
    Use();
    glBufferData(kind, static_cast<GLsizeiptr>(bytes), data, usage);
}

void Layout::Read(const Buffer& buffer, GLuint first, std::initializer_list<int> floats,
                  bool isPerInstance, size_t start) {
    // The layout remembers the buffer that is bound when an input is described, so it has to be
    // bound before the loop.
    buffer.Use();
    GLsizei record = 0;
    // Each input needs the length of the whole record, so that is summed up first: {3, 1, 3} makes
    // 28 bytes, with inputs at 0, 12 and 16.
    for (const int count : floats) record += count * static_cast<GLsizei>(sizeof(float));
    for (const int count : floats) {
        glEnableVertexAttribArray(first);
        glVertexAttribPointer(first, count, GL_FLOAT, GL_FALSE, record,
                              reinterpret_cast<const void*>(start));
        glVertexAttribDivisor(first, isPerInstance ? 1 : 0);
        start += static_cast<size_t>(count) * sizeof(float);
        ++first;
    }
}

Target::Target(int width, int height, Kind kind) : width(width), height(height) {
    glGenFramebuffers(1, &frame);
    // Binds the new frame for all that is attached below, and gives back the former one on every
    // way out, the early return and the throw included.
    const Use use(*this);
    const bool isDepth = kind == Kind::Depth;
    if (kind != Kind::Smooth) {
        glGenTextures(1, &texture);
        glBindTexture(GL_TEXTURE_2D, texture);
        glTexStorage2D(GL_TEXTURE_2D, 1, isDepth ? GL_DEPTH_COMPONENT24 : GL_RGBA8, width, height);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        glFramebufferTexture2D(GL_FRAMEBUFFER, isDepth ? GL_DEPTH_ATTACHMENT : GL_COLOR_ATTACHMENT0,
                               GL_TEXTURE_2D, texture, 0);
    }
    if (isDepth) {
        // A sampler2DShadow then yields the result of comparing a distance with the stored one,
        // not the distance itself.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
        const GLenum none = GL_NONE;
        glDrawBuffers(1, &none);
        return;
    }
    // Zero samples mean ordinary storage, so one function attaches the stores of both kinds.
    // Colours and depths need the same number of samples, or the frame is incomplete.
    const int samples = kind == Kind::Smooth ? 4 : 0;
    const auto attach = [&](GLuint& store, GLenum format, GLenum place) {
        glGenRenderbuffers(1, &store);
        glBindRenderbuffer(GL_RENDERBUFFER, store);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, store);
    };
    if (samples) attach(colours, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    attach(depths, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        throw Error("the graphics driver refuses a picture of " + std::to_string(width) + " x " +
                    std::to_string(height));
}

// The driver ignores the number 0, so stores that this kind never made need no check.
Target::~Target() {
    glDeleteFramebuffers(1, &frame);
    glDeleteTextures(1, &texture);
    glDeleteRenderbuffers(1, &colours);
    glDeleteRenderbuffers(1, &depths);
}

// Show copies into whatever is drawn into, so it is enough to make the other target current. A
// smooth one needs a target of its own size, as OpenGL does not scale while it merges samples.
void Target::CopyTo(const Target& other) const {
    const Use use(other);
    Show();
}

void Target::Show() const {
    GLint shown = 0, viewport[4];
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &shown);
    glGetIntegerv(GL_VIEWPORT, viewport);
    // The viewport's size stands for that of the destination, whose corner is taken to be at 0, 0.
    const GLint right = viewport[2], top = viewport[3];
    const GLenum filter = right == width && top == height ? GL_NEAREST : GL_LINEAR;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
    glBlitFramebuffer(0, 0, width, height, 0, 0, right, top, GL_COLOR_BUFFER_BIT, filter);
    // Reading returns to the frame that is drawn into, since Use binds one frame for both.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, static_cast<GLuint>(shown));
}

// Uses may nest, as each keeps the frame and viewport it found; they have to end in reverse order,
// as scopes do.
Target::Use::Use(const Target& target) {
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &before);
    glGetIntegerv(GL_VIEWPORT, viewport);
    glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
    glViewport(0, 0, target.width, target.height);
}

Target::Use::~Use() {
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(before));
    glViewport(viewport[0], viewport[1], viewport[2], viewport[3]);
}

void AtWindowsEnd(std::function<void()> end) {
    ends.push_back(std::move(end));
}

// What was made last may need what was made before it.
void EndWindow() {
    while (!ends.empty()) {
        // Taken out of the list before it runs, because an end may register another one, which the
        // loop then still reaches.
        const std::function<void()> end = std::move(ends.back());
        ends.pop_back();
        end();
    }
}
}  // namespace gl

// Small owners of what the graphics driver lends: programs, buffers, layouts, targets. For the
// parts of the engine that draw; game code has no use for it. All of it lives as long as the
// window.
#pragma once

#include <GLES3/gl3.h>

#include <functional>
#include <initializer_list>
#include <memory>
#include <string>

#include "engine/Maths.h"

namespace gl {
// One set of shaders serves phones and desktops: the sources begin after the version and precision.
class Program {
  public:
    Program(const std::string& vertexSource, const std::string& fragmentSource,
            const std::string& defines = "");
    ~Program();
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;

    void Use() const { glUseProgram(number); }
    // Of the program in use.
    void Set(const char* name, int value) const { glUniform1i(Place(name), value); }
    void Set(const char* name, float value) const { glUniform1f(Place(name), value); }
    void Set(const char* name, Vector2 v) const { glUniform2f(Place(name), v.x, v.y); }
    void Set(const char* name, Vector3 v) const { glUniform3f(Place(name), v.x, v.y, v.z); }
    void Set(const char* name, Colour c) const { glUniform4f(Place(name), c.r, c.g, c.b, c.a); }
    void SetMatrix(const char* name, const float* columns) const {
        glUniformMatrix4fv(Place(name), 1, GL_FALSE, columns);
    }

  private:
    GLint Place(const char* name) const { return glGetUniformLocation(number, name); }
    GLuint number = 0;
};

class Buffer {
  public:
    explicit Buffer(GLenum kind = GL_ARRAY_BUFFER) : kind(kind) { glGenBuffers(1, &number); }
    ~Buffer() { glDeleteBuffers(1, &number); }
    Buffer(const Buffer&) = delete;
    Buffer& operator=(const Buffer&) = delete;

    void Use() const { glBindBuffer(kind, number); }
    void Fill(const void* data, size_t bytes, GLenum usage = GL_STREAM_DRAW) const;

  private:
    GLenum kind;
    GLuint number = 0;
};

// How the floats of buffers become a shader's inputs.
class Layout {
  public:
    Layout() { glGenVertexArrays(1, &number); }
    ~Layout() { glDeleteVertexArrays(1, &number); }
    Layout(const Layout&) = delete;
    Layout& operator=(const Layout&) = delete;

    void Use() const { glBindVertexArray(number); }
    // Inputs from `first` on, with so many floats each, lie one after the other in each record of
    // the buffer; `start` is the first record's place in bytes. With `isPerInstance` a record
    // serves a whole instance. To be called while the layout is in use.
    static void Read(const Buffer& buffer, GLuint first, std::initializer_list<int> floats,
                     bool isPerInstance = false, size_t start = 0);

  private:
    GLuint number = 0;
};

// A picture of its own to draw into, with depth. A smooth one takes four samples a pixel.
class Target {
  public:
    enum class Kind { Plain, Smooth, Depth };
    Target(int width, int height, Kind kind = Kind::Plain);
    ~Target();
    Target(const Target&) = delete;
    Target& operator=(const Target&) = delete;

    // Colours of a plain one, distances of a depth one; a smooth one has to be copied first.
    GLuint Texture() const { return texture; }
    void CopyTo(const Target& other) const;
    void Show() const;  // copies it into what the driver draws into now
    int Width() const { return width; }
    int Height() const { return height; }

    // Draws into a target as long as it lives, then again into the one before.
    class Use {
      public:
        explicit Use(const Target& target);
        ~Use();
        Use(const Use&) = delete;
        Use& operator=(const Use&) = delete;

      private:
        GLint before = 0, viewport[4]{};
    };

  private:
    int width, height;
    GLuint frame = 0, texture = 0, colours = 0, depths = 0;
};

void AtWindowsEnd(std::function<void()> end);
void EndWindow();  // called by Window, before the driver takes all back

// The one T of the open window, made at first use.
template <class T>
T& The() {
    static std::unique_ptr<T> it;
    if (!it) {
        it = std::make_unique<T>();
        AtWindowsEnd([] { it.reset(); });
    }
    return *it;
}
}  // namespace gl

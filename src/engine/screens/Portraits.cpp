#include "engine/screens/Portraits.h"

#include "engine/picture/Gl.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Shape.h"
#include "engine/picture/View.h"

namespace {
constexpr int cellsInRow = 12, cellSize = 192;  // pixels
constexpr float edgeSize = 6;                   // in pixels of a cell

const char* const vertexShader = R"(
out vec2 onPicture;
void main() {
    onPicture = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.;
    gl_Position = vec4(onPicture * 2. - 1., 0., 1.);
})";

// An edge of ink around the figure, like that of all panels and buttons.
const char* const fragmentShader = R"(
uniform sampler2D picture;
uniform vec4 ink;
uniform float reach;
in vec2 onPicture;
out vec4 result;
void main() {
    float near = 0.;
    for (int i = 0; i < 24; ++i) {
        float turn = float(i) * .2617994;
        near = max(near, texture(picture, onPicture + vec2(cos(turn), sin(turn)) * reach).a);
    }
    vec4 figure = texture(picture, onPicture);
    result = figure + ink * near * (1. - figure.a);
})";

// In the order of their cells.
std::vector<const PictureBook::Figure*> wanted;

// A figure as the painter of its picture sees it, turned towards him.
class Model {
  public:
    explicit Model(const PictureBook::Figure& look) {
        const Quaternion turn = Quaternion::Euler(look.turn).Inverse();
        eye = Matrix::Pose(turn * Vector3{0, 0, -500}, turn, Vector3::one);
        const Ref<Object> figure = Resources::Template(look.figure);
        if (!figure) throw Error("there is no figure " + look.figure);
        part = figure->FindPath(look.part);
        if (!part) throw Error(look.figure + " has no part " + look.part);
        Measure(*part);
    }

    // A square around it.
    View Frame(float size) const {
        const Vector3 middle = (low + high) / 2, half = (high - low) / 2;
        constexpr float margin = 1 + 3 * edgeSize / cellSize;
        const float reach = std::max(half.x, half.y) * margin / size;
        const Vector3 corner{reach, reach, half.z + 1};
        return View::Box(eye, middle - corner, middle + corner);
    }

    Ref<Object> part;

  private:
    void Measure(const Object& object) {
        for (const Ref<Shape>& shape : object.GetAll<Shape>()) {
            const Matrix body =
                eye.Inverse() * object.World() * Matrix::Pose(shape->at, shape->turn, shape->size);
            const Vector3 half{Reach(shape->mesh, {body.x.x, body.y.x, body.z.x}),
                               Reach(shape->mesh, {body.x.y, body.y.y, body.z.y}),
                               Reach(shape->mesh, {body.x.z, body.y.z, body.z.z})};
            Include(body.at - half);
            Include(body.at + half);
        }
        for (const Ref<Object>& child : object.Children())
            if (child->IsActiveSelf()) Measure(*child);
    }
    void Include(Vector3 corner) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y), std::min(low.z, corner.z)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y), std::max(high.z, corner.z)};
    }
    // How far a body reaches in one direction, in which its axes have these lengths.
    static float Reach(Shape::Mesh mesh, Vector3 axes) {
        const float corner = std::abs(axes.x) + std::abs(axes.y) + std::abs(axes.z);
        switch (mesh) {
            case Shape::Mesh::sphere:
                return axes.Length() * 0.5f;
            case Shape::Mesh::box:
                return corner * 0.5f;
            case Shape::Mesh::soft:
                return corner * 0.3f + axes.Length() * 0.2f;
            default:
                return (std::abs(axes.y) + std::hypot(axes.x, axes.z)) * 0.5f;
        }
    }

    Matrix eye;
    Vector3 low = Vector3::one * 1e9f, high = Vector3::one * -1e9f;
};

class Studio {
  public:
    Studio() {
        glGenTextures(1, &sheet);
        glBindTexture(GL_TEXTURE_2D, sheet);
        constexpr int size = cellSize * cellsInRow;
        glTexStorage2D(GL_TEXTURE_2D, 4, GL_RGBA8, size, size);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    }
    ~Studio() { glDeleteTextures(1, &sheet); }
    Studio(const Studio&) = delete;
    Studio& operator=(const Studio&) = delete;

    unsigned Sheet() {
        if (drawn == wanted.size()) return sheet;
        for (; drawn < wanted.size(); ++drawn)
            Guard([&] { Draw(*wanted[drawn], static_cast<int>(drawn)); },
                  [&] { return "the picture " + wanted[drawn]->name; });
        glBindTexture(GL_TEXTURE_2D, sheet);
        glGenerateMipmap(GL_TEXTURE_2D);
        return sheet;
    }

  private:
    void Draw(const PictureBook::Figure& look, int cell) {
        const Model model(look);
        {
            const gl::Target::Use use(smooth);
            glClearColor(0, 0, 0, 0);
            glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
            Picture::DrawFigure(*model.part, model.Frame(look.size), cellSize);
        }
        smooth.CopyTo(plain);
        const gl::Target::Use use(edged);
        DrawEdged();
        glBindTexture(GL_TEXTURE_2D, sheet);
        glCopyTexSubImage2D(GL_TEXTURE_2D, 0, cell % cellsInRow * cellSize,
                            cell / cellsInRow * cellSize, 0, 0, cellSize, cellSize);
    }

    void DrawEdged() const {
        glDisable(GL_DEPTH_TEST);
        glDisable(GL_CULL_FACE);
        glDisable(GL_BLEND);
        layout.Use();
        edge.Use();
        edge.Set("picture", 0);
        edge.Set("ink", PictureBook::ink);
        edge.Set("reach", edgeSize / cellSize);
        glActiveTexture(GL_TEXTURE0);
        glBindTexture(GL_TEXTURE_2D, plain.Texture());
        glDrawArrays(GL_TRIANGLES, 0, 3);
    }

    GLuint sheet = 0;
    size_t drawn = 0;
    gl::Program edge{vertexShader, fragmentShader};
    gl::Layout layout;
    gl::Target smooth{cellSize, cellSize, gl::Target::Kind::Smooth};
    gl::Target plain{cellSize, cellSize}, edged{cellSize, cellSize};
};
}  // namespace

Bounds Portraits::Find(const PictureBook::Figure& figure) {
    auto place = std::find(wanted.begin(), wanted.end(), &figure);
    if (place == wanted.end()) place = wanted.insert(place, &figure);
    const int cell = static_cast<int>(place - wanted.begin());
    const Vector2 low{static_cast<float>(cell % cellsInRow), static_cast<float>(cell / cellsInRow)};
    return {low * (1.0f / cellsInRow), (low + Vector2{1, 1}) * (1.0f / cellsInRow)};
}

unsigned Portraits::Texture() {
    return gl::The<Studio>().Sheet();
}

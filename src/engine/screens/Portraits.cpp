#include "engine/screens/Portraits.h"

#include "engine/ObjectCopier.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Gl.h"
#include "engine/picture/Materials.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Shape.h"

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

// A copy of a figure that only stands there: whatever it does in the game is taken off.
class Model {
  public:
    explicit Model(const PictureBook::Figure& look) {
        const Ref<Object> original = Resources::Template(look.figure);
        if (!original) throw Error("the picture " + look.name + " has no figure " + look.figure);
        object = ObjectCopier::Copy(*original);
        Strip(*object);
        World::Enter({object.Get()});
        object->Show();
        object->SetPose({}, Quaternion::Euler(look.turn));
        shown = object->FindPath(look.part);
        if (!shown) throw Error(look.figure + " has no part " + look.part);
        for (const Ref<Drawn>& part : shown->GetAllInChildren<Drawn>())
            part->place = part->object.World();
    }
    ~Model() { object->DestroyNow(); }
    Model(const Model&) = delete;
    Model& operator=(const Model&) = delete;

    // The corners of a box around all of its shapes.
    std::pair<Vector3, Vector3> Corners() const {
        Vector3 low = Vector3::one * 1e9f, high = -low;
        for (const Ref<Shape>& shape : shown->GetAllInChildren<Shape>()) {
            const Matrix body = shape->place * Matrix::Pose(shape->at, shape->turn, shape->size);
            const Vector3 half{Reach(shape->mesh, {body.x.x, body.y.x, body.z.x}),
                               Reach(shape->mesh, {body.x.y, body.y.y, body.z.y}),
                               Reach(shape->mesh, {body.x.z, body.y.z, body.z.z})};
            low = {std::min(low.x, body.at.x - half.x), std::min(low.y, body.at.y - half.y),
                   std::min(low.z, body.at.z - half.z)};
            high = {std::max(high.x, body.at.x + half.x), std::max(high.y, body.at.y + half.y),
                    std::max(high.z, body.at.z + half.z)};
        }
        return {low, high};
    }

    Ref<Object> object, shown;

  private:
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

    static void Strip(Object& part) {
        const std::vector<Component*> components = part.Components();
        for (Component* component : components)
            if (!As<Drawn>(component) && !As<Materials>(component)) component->Remove();
        for (const Ref<Object>& child : part.Children()) Strip(*child);
    }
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
        const Vector2 screen = std::exchange(Camera::screen, {cellSize, cellSize});
        for (; drawn < wanted.size(); ++drawn)
            Guard([&] { Draw(*wanted[drawn], static_cast<int>(drawn)); },
                  [&] { return "the picture " + wanted[drawn]->name; });
        Camera::screen = screen;
        glBindTexture(GL_TEXTURE_2D, sheet);
        glGenerateMipmap(GL_TEXTURE_2D);
        return sheet;
    }

  private:
    void Draw(const PictureBook::Figure& look, int cell) {
        const Model model(look);
        const auto [low, high] = model.Corners();
        const Ref<Object> stand = Object::Make("Studio camera");
        const Ref<Camera> camera = stand->Add<Camera>();
        const Vector3 size = high - low;
        constexpr float margin = 1 + 3 * edgeSize / cellSize;
        camera->isOrthographic = true;
        camera->orthographicSize = std::max(size.x, size.y) / 2 * margin / look.size;
        stand->SetPosition((low + high) / 2 - Vector3::forward * (size.z + 10));
        {
            const gl::Target::Use use(smooth);
            glClearColor(0, 0, 0, 0);
            glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
            Picture::DrawBelow(*model.shown, *camera);
        }
        stand->DestroyNow();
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

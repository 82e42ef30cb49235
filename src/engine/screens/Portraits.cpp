/*
 * Keeps a sheet of 12 by 12 cells on which a figure takes a square block of 1 to 4 cells each way.
 * Find reserves the block and returns its portrait at once, without drawing; Texture later draws
 * the entries that are still undrawn and hands out the sheet. Collect starts a new turn around
 * such requests: blocks asked for in this turn are not displaced, and if room runs out, all
 * entries are dropped and the requests run again. The entries live apart from the GL objects, so a
 * new Gallery can draw them afresh.
 */
#include "engine/screens/Portraits.h"

#include "engine/picture/Gl.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Shape.h"
#include "engine/picture/View.h"

namespace {
constexpr int cellsInRow = 12, cellSize = 192;  // pixels
constexpr int largestSpan = 4;                  // cells that a picture may take each way
constexpr float unitsInCell = 130;              // of the screen, that one cell is fine enough for
constexpr float edgeSize = 6;                   // pixels

// One triangle without vertex data: the ids 0, 1 and 2 give the corners (-1,-1), (3,-1) and
// (-1,3), which cover the whole target, with `onPicture` from 0 to 1 on the visible part.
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

// A figure as the painter of its picture sees it, turned towards him.
class Model {
  public:
    explicit Model(const PictureBook::Figure& look) {
        // The eye is turned the opposite way instead of the figure, so the shared template stays
        // as it is.
        const Quaternion turn = Quaternion::Euler(look.turn).Inverse();
        eye = Matrix::Pose(turn * Vector3{0, 0, -500}, turn, Vector3::one);
        const Ref<Object> figure = Resources::Template(look.figure);
        if (!figure) throw Error("there is no figure " + look.figure);
        part = figure->FindPath(look.part);
        if (!part) throw Error(look.figure + " has no part " + look.part);
        Measure(*part);
    }

    // A square around it, this many pixels wide.
    View Frame(float pixels) const {
        const Vector3 middle = (low + high) / 2;
        const float reach = Reach(pixels);
        const Vector3 corner{reach, reach, (high.z - low.z) / 2 + 1};
        return View::Box(eye, middle - corner, middle + corner);
    }
    // The share of that square that it takes.
    Vector2 Shape(float pixels) const {
        // The margin for the edge is the same on both axes. At 192 pixels a figure with halves 89
        // and 40 has a reach of 89 / (1 - 14/192) = 96 and a margin of 7, so its shape is 1 by
        // 47/96, about 0.49.
        const float reach = Reach(pixels), margin = reach - LongerHalf();
        return {((high.x - low.x) / 2 + margin) / reach, ((high.y - low.y) / 2 + margin) / reach};
    }

    Ref<Object> part;

  private:
    float LongerHalf() const { return std::max(high.x - low.x, high.y - low.y) / 2; }
    // How far a figure reaches, with room for the edge.
    float Reach(float pixels) const { return LongerHalf() / (1 - 2 * (edgeSize + 1) / pixels); }

    // Grows the bounds, in the eye's space, by each shape of the object and then of its children;
    // children that are switched off are skipped with all below them.
    void Measure(const Object& object) {
        for (const Ref<::Shape>& shape : object.GetAll<::Shape>()) {
            const Matrix body =
                eye.Inverse() * object.World() * Matrix::Pose(shape->at, shape->turn, shape->size);
            // Each call takes one row of the matrix: what the body's three axes contribute to one
            // direction of the eye.
            const Vector3 half{Extent(shape->mesh, {body.x.x, body.y.x, body.z.x}),
                               Extent(shape->mesh, {body.x.y, body.y.y, body.z.y}),
                               Extent(shape->mesh, {body.x.z, body.y.z, body.z.z})};
            Include(body.at - half);
            Include(body.at + half);
        }
        for (const Ref<Object>& child : object.Children())
            if (child->IsActiveSelf()) Measure(*child);
    }
    void Include(Vector3 corner) {
        low = Min(low, corner);
        high = Max(high, corner);
    }
    // How far a body reaches in one direction, in which its axes have these lengths.
    static float Extent(::Shape::Mesh mesh, Vector3 axes) {
        // Half the width of a body of unit size under these axes. For axes (3, 4, 0) a sphere
        // gives 2.5, a box 3.5, a soft box 2.1 + 1 = 3.1, and the default, round about its y axis,
        // 3.5.
        const float corner = std::abs(axes.x) + std::abs(axes.y) + std::abs(axes.z);
        switch (mesh) {
            case ::Shape::Mesh::sphere:
                return axes.Length() * 0.5f;
            case ::Shape::Mesh::box:
                return corner * 0.5f;
            case ::Shape::Mesh::soft:
                return corner * 0.3f + axes.Length() * 0.2f;
            default:
                return (std::abs(axes.y) + std::hypot(axes.x, axes.z)) * 0.5f;
        }
    }

    Matrix eye;
    // Starts inside out, so the first corner included sets both.
    Vector3 low = Vector3::one * 1e9f, high = Vector3::one * -1e9f;
};

struct Cell {
    int left, below;
};

struct Entry {
    std::optional<Model> model;  // none when there is no such figure
    Cell at{0, 0};
    int span = 0;  // cells
    Portrait portrait;
    uint64_t asked = 0;  // in which turn for the last time
    bool isDrawn = false;
    float Pixels() const { return static_cast<float>(span * cellSize); }
};
using Key = std::pair<std::string, int>;  // name and span
std::map<Key, Entry> entries;
uint64_t turn = 0;  // one for each time that a screen is drawn
bool isFull = false;

// Squares collide only if they overlap on both axes; touching edges are free. An entry of span 0,
// left by a figure that failed, blocks nothing.
bool IsFree(int left, int below, int span) {
    return std::none_of(entries.begin(), entries.end(), [&](const auto& each) {
        const Entry& other = each.second;
        return left < other.at.left + other.span && other.at.left < left + span &&
               below < other.at.below + other.span && other.at.below < below + span;
    });
}

std::optional<Cell> FindRoom(int span) {
    for (int below = 0; below + span <= cellsInRow; ++below)
        for (int left = 0; left + span <= cellsInRow; ++left)
            if (IsFree(left, below, span)) return Cell{left, below};
    return std::nullopt;
}

// What has not been seen for longest goes first, and nothing that this turn has asked for.
std::optional<Cell> MakeRoom(int span) {
    while (true) {
        if (const std::optional<Cell> room = FindRoom(span)) return room;
        // Evicts one entry at a time until a connected block is free. If even the oldest was asked
        // for in this turn, so were all the others, and the search gives up.
        const auto oldest = std::min_element(entries.begin(), entries.end(),
                                             [](const auto& one, const auto& other) {
                                                 return one.second.asked < other.second.asked;
                                             });
        if (oldest == entries.end() || oldest->second.asked == turn) return std::nullopt;
        entries.erase(oldest);
    }
}

Portrait PortraitOf(const Entry& entry) {
    // Cuts the block down to the figure's shape around its middle. Span 2 at cell (4, 0) with
    // shape (1, 0.5) has middle (5, 1) and half (1, 0.5), so it runs from (4, 0.5) to (6, 1.5),
    // divided by 12.
    const Vector2 shape = entry.model->Shape(entry.Pixels());
    const float halfSpan = static_cast<float>(entry.span) / 2;
    const Vector2 middle = Vector2{static_cast<float>(entry.at.left) + halfSpan,
                                   static_cast<float>(entry.at.below) + halfSpan},
                  half = shape * halfSpan;
    return {{(middle - half) * (1.0f / cellsInRow), (middle + half) * (1.0f / cellsInRow)}, shape};
}

// What figures are drawn on before they come to the sheet. A new one takes longer than a figure.
struct Easel {
    explicit Easel(int size)
        : smooth(size, size, gl::Target::Kind::Smooth), plain(size, size), edged(size, size) {}
    // The figure is drawn on `smooth` and copied to `plain`, which the edge shader reads while it
    // writes `edged`: a texture must not be read while it is drawn on.
    gl::Target smooth, plain, edged;
};

// Keeps the sheet, and paints on it what was asked for since it was last shown.
class Gallery {
  public:
    Gallery() {
        glGenTextures(1, &sheet);
        glBindTexture(GL_TEXTURE_2D, sheet);
        constexpr int size = cellSize * cellsInRow;
        // Four levels, 2304 pixels wide down to 288, for portraits shown smaller than they were
        // drawn.
        glTexStorage2D(GL_TEXTURE_2D, 4, GL_RGBA8, size, size);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        for (auto& [key, entry] : entries)
            entry.isDrawn = false;  // on the sheet of a window before
    }
    ~Gallery() { glDeleteTextures(1, &sheet); }
    Gallery(const Gallery&) = delete;
    Gallery& operator=(const Gallery&) = delete;

    unsigned Sheet() {
        std::unique_ptr<Easel> easel;
        for (auto& [key, entry] : entries) {
            // Marked as drawn before the attempt, so a figure that fails is not tried again at
            // each call.
            if (std::exchange(entry.isDrawn, true) || !entry.model) continue;
            const int size = entry.span * cellSize;
            if (!easel || easel->plain.Width() != size) easel = std::make_unique<Easel>(size);
            Guard([&] { Draw(entry, *easel); }, [] { return std::string("a figure's picture"); });
        }
        // Without an easel nothing was drawn, and the mipmaps are still right.
        if (!easel) return sheet;
        glBindTexture(GL_TEXTURE_2D, sheet);
        glGenerateMipmap(GL_TEXTURE_2D);
        return sheet;
    }

  private:
    void Draw(const Entry& entry, const Easel& easel) const {
        {
            const gl::Target::Use use(easel.smooth);
            glClearColor(0, 0, 0, 0);
            glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
            Picture::DrawFigure(*entry.model->part, entry.model->Frame(entry.Pixels()),
                                entry.Pixels());
        }
        easel.smooth.CopyTo(easel.plain);
        const gl::Target::Use use(easel.edged);
        DrawEdged(easel.plain);
        glBindTexture(GL_TEXTURE_2D, sheet);
        // Copies the whole square, its transparent parts too, so nothing of an evicted picture
        // remains in these cells.
        glCopyTexSubImage2D(GL_TEXTURE_2D, 0, entry.at.left * cellSize, entry.at.below * cellSize,
                            0, 0, easel.edged.Width(), easel.edged.Height());
    }

    void DrawEdged(const gl::Target& plain) const {
        // The triangle must replace each pixel as the shader computes it, whatever state the
        // figure's drawing left behind.
        glDisable(GL_DEPTH_TEST);
        glDisable(GL_CULL_FACE);
        glDisable(GL_BLEND);
        layout.Use();
        edge.Use();
        edge.Set("picture", 0);
        edge.Set("ink", PictureBook::ink);
        // In texture coordinates: 6 / 192 = 0.03125 for one cell. The shader looks in 24
        // directions, 15 degrees apart, at this distance and lays ink behind the figure where one
        // of them meets it.
        edge.Set("reach", edgeSize / static_cast<float>(plain.Width()));
        glActiveTexture(GL_TEXTURE0);
        glBindTexture(GL_TEXTURE_2D, plain.Texture());
        glDrawArrays(GL_TRIANGLES, 0, 3);
    }

    GLuint sheet = 0;
    gl::Program edge{vertexShader, fragmentShader};
    gl::Layout layout;
};
}  // namespace

void Portraits::Collect(const std::function<void()>& ask) {
    ++turn;
    isFull = false;
    ask();
    if (!isFull) return;
    // Evictions can leave free cells too scattered for a large block; an empty sheet is packed
    // anew. `ask` must therefore be able to run twice and drop its first portraits, whose blocks
    // may now go to others.
    entries.clear();
    isFull = false;
    ask();
    static bool isReported = false;
    if (isFull && !std::exchange(isReported, true))
        Log::Error("one screen shows more figures than its sheet of pictures has room for");
}

Portrait Portraits::Find(const PictureBook::Figure& figure, float size) {
    // Size 300 needs 300 / 130 = 2.3 cells, so 3; sizes above 520 stay at 4, and size 0 still gets
    // 1.
    const int span = std::clamp(static_cast<int>(std::ceil(size / unitsInCell)), 1, largestSpan);
    // The same figure at another span has its own block. Its other fields are read only when the
    // entry is made.
    const Key key{figure.name, span};
    auto found = entries.find(key);
    if (found == entries.end()) {
        // Room is sought before the entry exists: a new one, with `asked` still 0, would itself
        // count as the oldest and be evicted.
        const std::optional<Cell> room = MakeRoom(span);
        if (!room) {
            isFull = true;
            return {};
        }
        found = entries.try_emplace(key).first;
        Entry& entry = found->second;
        Guard(
            [&] {
                // If this throws, the entry stays without model and with span 0. Later requests
                // then find it and get an empty portrait instead of trying again.
                entry.model.emplace(figure);
                entry.at = *room;
                entry.span = span;
                entry.portrait = PortraitOf(entry);
            },
            [&] { return "the picture " + figure.name; });
    }
    // Protects the entry from MakeRoom for the rest of this turn.
    found->second.asked = turn;
    return found->second.portrait;
}

unsigned Portraits::Texture() {
    return entries.empty() ? 0 : gl::The<Gallery>().Sheet();
}

// What a frame of a busy level costs to draw, beside the bare triangles of the same frame: the same
// meshes at the same places, without rounding, light, shadows, haze or paint.
#include "engine/picture/Picture.h"

#include <chrono>
#include <cstdio>

#include "Common.h"
#include "GameRun.h"
#include "engine/picture/Batch.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Gl.h"
#include "engine/picture/Window.h"
#include "shop/PanelGameShop.h"
#include "testdrive/LevelDriver.h"
#include "world/CombineMeshes.h"

namespace {
// Each Measure runs this many frames, so the best and the median come from 60 times. It has to be
// above zero, as Measure takes the first of them.
constexpr int rounds = 60;
std::FILE* table;

struct Cost {
    double best, median;  // milliseconds
};

// The clock is that of the wall, not of the thread, because a graphics card works while the thread
// waits for it.
Cost Measure(const std::function<void()>& draw) {
    std::vector<double> times;
    for (int i = 0; i < rounds; ++i) {
        // The game's own step runs before the clock starts: the scene moves on from round to
        // round, but only the drawing is timed.
        World::Frame();
        const auto start = std::chrono::steady_clock::now();
        draw();
        // OpenGL may merely queue what it is told. Without waiting here, the time would be that of
        // giving the orders, not of carrying them out.
        glFinish();
        const auto time = std::chrono::steady_clock::now() - start;
        times.push_back(std::chrono::duration<double, std::milli>(time).count());
    }
    std::sort(times.begin(), times.end());
    // Of 60 sorted times this takes the one at index 30, the upper of the two in the middle.
    return {times.front(), times[times.size() / 2]};
}

class BareTriangles {
  public:
    BareTriangles() {
        const Meshes& meshes = Meshes::Get();
        // OpenGL keeps the binding of the index buffer in the current vertex array, so the layout
        // is in use before the indices are filled.
        layout.Use();
        indices.Fill(meshes.indices.data(), meshes.indices.size() * sizeof(uint32_t));
        corners.Fill(meshes.corners.data(), meshes.corners.size() * sizeof(Meshes::Corner));
        // Three attributes from location 0 take up 0 to 2, which is why the records begin at 3.
        // The shader reads only the first.
        gl::Layout::Read(corners, 0, {4, 3, 3});
    }

    // Gathers, sorts and uploads everything anew at each call, so the bare time holds this work
    // too and not just the triangles.
    void Draw() {
        const Ref<Camera> camera = Camera::Main();
        const View view = View::Of(*camera, camera->object.World());
        Batch batch(view, nullptr, Camera::screen.y / 2);  // as coarse as a quick frame
        for (Drawn* const each : Drawn::All()) {
            each->place = each->object.World();
            each->AddTo(batch);
        }
        // The painted ones are kept singly, not by mesh. They join the list of their mesh before
        // the sorting, or their triangles would be missing from the bare frame.
        for (const Batch::Single& single : batch.painted)
            batch.solid[single.mesh].push_back(single.record);
        batch.Sort();
        glEnable(GL_DEPTH_TEST);
        glEnable(GL_CULL_FACE);
        // OpenGL takes counter-clockwise triangles for front faces unless told otherwise; with
        // culling on, the wrong sides would vanish.
        glFrontFace(GL_CW);
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
        program.Use();
        program.SetMatrix("clip", view.clip.data());
        layout.Use();
        // Begins anew with each frame, so that Compare prints the triangles of one frame and not
        // the sum of all rounds.
        triangles = 0;
        for (int mesh = 0; mesh < Meshes::count; ++mesh) DrawMesh(mesh, batch.solid[mesh]);
    }

    size_t triangles = 0;

  private:
    // Draws all records of one mesh with a single instanced call.
    void DrawMesh(int mesh, const std::vector<Batch::Record>& list) {
        if (list.empty()) return;
        const Meshes::Part& part = Meshes::Get().parts[mesh];
        // One buffer serves all meshes in turn: it is filled with this mesh's records, then read
        // as locations 3 to 8, one record for each instance.
        records.Fill(list.data(), list.size() * sizeof(Batch::Record));
        gl::Layout::Read(records, 3, {4, 4, 4, 4, 4, 2}, true);
        glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(part.indexCount),
                                GL_UNSIGNED_INT,
                                reinterpret_cast<const void*>(part.firstIndex * sizeof(uint32_t)),
                                static_cast<GLsizei>(list.size()));
        // A mesh of 36 indices with 10 records adds 12 * 10 = 120.
        triangles += part.indexCount / 3 * list.size();
    }

    // A record holds the upper three rows of a matrix. As the corner's last part is 1, the fourth
    // number of a row is the shift: rowX (1, 0, 0, 5) takes x = 2 to 7.
    gl::Program program{R"(
layout(location = 0) in vec4 corner;
layout(location = 3) in vec4 rowX;
layout(location = 4) in vec4 rowY;
layout(location = 5) in vec4 rowZ;
layout(location = 6) in vec4 colour;
uniform mat4 clip;
flat out vec4 own;

void main() {
    vec4 at = vec4(corner.xyz, 1.0);
    own = colour;
    gl_Position = clip * vec4(dot(rowX, at), dot(rowY, at), dot(rowZ, at), 1.0);
}
)",
                        R"(
flat in vec4 own;
out vec4 result;

void main() {
    result = own;
}
)"};
    gl::Buffer corners, records, indices{GL_ELEMENT_ARRAY_BUFFER};
    gl::Layout layout;
};

void Compare(const char* what) {
    const Cost frame = Measure([] { Picture::Draw(); });
    // Asked for before anything bare is drawn, so that it belongs to the whole frames just
    // measured.
    const int calls = Picture::DrawCalls();
    BareTriangles bare;
    const Cost least = Measure([&] { bare.Draw(); });
    std::fprintf(table, "%-34s %6zu  %9zu  %5d   %6.1f %7.1f   %6.1f %7.1f\n", what,
                 Drawn::All().size(), bare.triangles, calls, frame.best, frame.median, least.best,
                 least.median);
}

// A thousand bodies of all kinds, a tenth of them see-through.
void FillWorld() {
    const Ref<Object> eye = Object::Make("Camera");
    eye->tag = "MainCamera";
    eye->SetPose({109, 26, 0}, Quaternion::Euler({6, -90, 0}));
    eye->Add<Camera>();
    for (int i = 0; i < 1000; ++i) {
        const Ref<Object> object = Object::Make("Shape");
        // Ten layers in depth, ten rows, ten columns: number 345 lands at x = -24, y = 20, z = 5.
        object->SetPosition({static_cast<float>(i / 100 * -8), static_cast<float>(i / 10 % 10 * 5),
                             static_cast<float>(i % 10 * 9 - 40)});
        const Ref<Shape> shape = object->Add<Shape>();
        shape->mesh = static_cast<Shape::Mesh>(i % 6);
        shape->size = Vector3::one * 4;
        // Every tenth is half see-through. As i % 10 also chooses the column, these 100 all stand
        // in the one at z = -40.
        shape->colour = {0.9f, 0.6f, 0.3f, i % 10 ? 1 : 0.5f};
    }
}

void CombineWorld() {
    const Ref<Object> whole = Object::Make("Whole");
    // Only roots with a shape are moved, which leaves out the camera and the new parent itself.
    for (const Ref<Object>& each : World::Roots())
        if (each->Get<Shape>()) each->SetParent(whole);
    whole->Add<CombineMeshes>()->Combine();
}

// The cases build on each other: the combined shapes are those of the first line, and the snow
// falls on the level already loaded.
void CompareMadeUp() {
    const World world;
    Picture::SetWorldSize(960, 540);  // as the game has it
    Clock::SetByFrames(0);
    FillWorld();
    Compare("a thousand shapes");
    CombineWorld();
    Compare("the same, combined");
    Scenes::Load("LookLevel");
    for (int i = 0; i < 10; ++i) World::Frame();
    Compare("a level with its screen");
    for (const char* const name : {"Grass", "Leaves", "Roof", "Earth"})
        Resources::Load<Material>(std::string("Materials/") + name)->snow = 0.5f;
    Compare("the same under snow");
}

// From the program's real start, as a player meets them. Several eyes look at some of these
// screens, so there is no bare frame beside them.
void ShowReal(const char* what) {
    const Cost frame = Measure([] { Picture::Draw(); });
    std::fprintf(table, "%-34s %6zu  %9s  %5d   %6.1f %7.1f\n", what, Drawn::All().size(), "",
                 Picture::DrawCalls(), frame.best, frame.median);
}

// Both conditions must hold: a locked room with two enemies in it plays on. The driver steers
// before each frame, so that the frame sees his input.
void PlayUntilFight() {
    LevelDriver driver(LevelDriver::careful, 1);
    while (!ChapterMgr::IsInLockedRoom() || Data::self->curGroundEnemyBionts.Count() < 3) {
        driver.Steer();
        World::Frame();
    }
}

// One run goes through all screens, each step starting where the last one ended. The shop, for
// instance, has to be closed before the map can be used again.
void MeasureReal() {
    const GameRun run(1);
    GameRun::Tap("btnSkip");
    Script::PlayPart("tests/play/parts/driver-page.txt");
    ShowReal("the garage");
    GameRun::Tap("PanelSelectRole/btnBack");
    Script::PlayPart("tests/play/parts/map.txt");
    ShowReal("the chapter map");
    PanelGameShop::OpenPanel();
    for (int i = 0; i < 50; ++i) World::Frame();
    ShowReal("the shop over the map");
    GameRun::Tap("Shop/btnBack");
    Script::PlayPart("tests/play/parts/chosen.txt");
    Script::PlayPart("tests/play/parts/ready.txt");
    PlayUntilFight();
    ShowReal("the first chapter's first fight");
}
}  // namespace

int main() {
    table = OnlyTheTable();
    if (!table) return 1;
    Resources::SetFolder("data");
    // Buffers and shaders need the window's OpenGL context, so it is made before both measurements
    // and outlives them.
    const Window window(Window::Kind::Unseen);
    std::fprintf(table, "%.0f x %.0f pixels, drawn %s\n\n", Camera::screen.x, Camera::screen.y,
                 Window::IsSoftware() ? "without a graphics card" : "by a graphics card");
    std::fprintf(table, "%-34s %6s  %9s  %5s   %14s   %14s\n%67s%14s   %14s\n", "", "shapes",
                 "triangles", "calls", "whole frame, ms", "bare, ms", "", "best  median",
                 "best  median");
    CompareMadeUp();
    MeasureReal();
}

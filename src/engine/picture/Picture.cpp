/*
 * Puts each frame together from cameras and layers and hands it to a painter. Picture::Draw sets
 * the share and the quality that the rest reads; DrawAll then tints figures, draws the world once
 * for each camera and lays the layers over it. For the world, drawables get a place between two
 * steps and write themselves into a Batch, which is sorted and passed to the Painter. Fine
 * pictures go through a target with several samples; otherwise only the world takes a detour,
 * through a target of its own size. SavePng goes the fine way and reads the pixels back.
 */
#include "engine/picture/Picture.h"

#include <png.h>

#include "engine/Layers.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Layer.h"
#include "engine/picture/Light.h"
#include "engine/picture/Materials.h"
#include "engine/picture/Painter.h"
#include "engine/picture/Window.h"

namespace {
// At 1 the picture shows the state after that step; at less it lags behind.
float share = 1;  // of the last step
bool isFine = false;
// The largest count among the cameras since DrawAll began, not their sum.
int drawCalls = 0;

// Both can exist side by side: SavePng asks for the fine one even where frames are drawn by the
// quick one.
struct Painters {
    std::unique_ptr<Painter> quick, fine;
};

Painter& ThePainter() {
    Painters& painters = gl::The<Painters>();
    std::unique_ptr<Painter>& painter = isFine ? painters.fine : painters.quick;
    if (!painter)
        painter =
            std::make_unique<Painter>(isFine ? Painter::Finish::Fine : Painter::Finish::Quick);
    return *painter;
}

// Its initialisation registers the function for the Draw turn. The steps taken here are what
// way.At later finds places between, for drawables and cameras alike.
const bool isInFrame = World::At(World::Turn::Draw, [] {
    if (!Window::IsOpen()) return;
    for (Drawn* const each : Drawn::All()) each->way.TakeStep(each->object);
    for (const Ref<Camera>& camera : Camera::InOrder()) camera->way.TakeStep(camera->object);
});

void TintFigures() {
    // Tints of nested Materials build on each other, so each frame has to start from none.
    for (Drawn* const each : Drawn::All()) each->tint = {};
    for (const Materials* const materials : Materials::All()) {
        if (!materials->IsActive()) continue;
        const Colour tint = materials->Tint();
        if (tint == Colour{}) continue;
        for (Drawn* const each : Drawn::All())
            if (each->object.IsBelow(materials->object)) each->tint = Tinted(each->tint, tint);
    }
}

// How fine the shapes have to be: rounder than a picture without smooth edges can show is in vain.
float Fineness() {
    // A screen 1080 high counts as 540 without smooth edges.
    return isFine ? Camera::screen.y : Camera::screen.y / 2;
}

void Add(Drawn& drawn, Batch& batch) {
    // AddTo reads the place, so it has to be set first.
    drawn.place = drawn.way.At(drawn.object, share);
    drawn.AddTo(batch);
}

// The nearest layer above an object, among those given; null for the world's.
const Layer* LayerOf(const Object& object, const std::vector<Layer*>& layers) {
    if (layers.empty()) return nullptr;
    // Starts with the object itself and climbs, so of nested layers the innermost is found.
    for (const Object* each = &object; each; each = each->Parent().Get())
        for (const Layer* const layer : layers)
            if (&layer->object == each) return layer;
    return nullptr;
}

// Axes for the sun's view: along its light, and as far as possible like the camera's.
Matrix SunAxes(const View& view) {
    const Vector3 light = -Light::now.sunFrom.Normalized();
    Vector3 up = Cross(light, view.eye.x);
    // Light along the camera's x axis leaves almost no cross product to normalise; it can't run
    // along y as well.
    if (up.LengthSquared() < 1e-3f) up = Cross(light, view.eye.y);
    up = up.Normalized();
    return {Cross(up, light), up, light, {}};
}

// A box around all that the camera sees up to the distance of shadows, as the sun sees it.
View SunView(const Camera& camera, const View& view) {
    const Matrix sun = SunAxes(view), toSun = sun.Inverse();
    Vector3 low = Vector3::one * 1e9f, high = -low;
    // Eight corners bound the box: four at the near plane and four where shadows end.
    for (const float distance : {camera.nearPlane, Light::now.shadowDistance}) {
        const Vector2 half = camera.HalfSizeAt(distance);
        for (const float x : {-half.x, half.x})
            for (const float y : {-half.y, half.y}) {
                const Vector3 corner = toSun * (view.eye * Vector3{x, y, distance});
                low = Min(low, corner);
                high = Max(high, corner);
            }
    }
    low.z -= 200;  // what stands outside the picture may still throw its shadow into it
    // The map moves by whole points, so that the edges of shadows don't creep as the camera goes
    // by.
    const auto snap = [](float& from, float& to) {
        // A whole size keeps the points equally large while the box changes slightly. From 10.3 to
        // 73.9, 63.6 becomes 64 and a point 0.0625, so the box runs from 10.25 to 74.25. On the
        // fine map, 2048 wide, such a step is two points, still a whole number.
        const float size = std::ceil(to - from), point = size / 1024;
        from = std::floor(from / point) * point;
        to = from + size;
    };
    snap(low.x, high.x);
    snap(low.y, high.y);
    return View::Box(sun, low, high);
}

// The layers of objects that a camera shows, as a mask.
int LayersOf(const Camera& camera) {
    // A camera with a layer shows that alone. One without shows all but the layers that cameras
    // have named, those for screens included.
    if (!camera.layer.empty()) return Layers::Mask(camera.layer);
    int others = 0;
    for (const Ref<Camera>& each : Camera::InOrder())
        if (!each->layer.empty()) others |= Layers::Mask(each->layer);
    return ~others;
}

void DrawWorld(const Camera& camera, const std::vector<Layer*>& layers, bool isFirst) {
    const View view = View::Of(camera, camera.way.At(camera.object, share));
    const View sun = SunView(camera, view);
    Batch batch(view, &sun, Fineness());
    // With share 0.25 and steps of 0.02 seconds this is 0.015; particles go back along their way
    // by it.
    batch.behind = (1 - share) * Clock::deltaTime;
    const int shownLayers = LayersOf(camera);
    // The shift binds before the &, so this tests the bit of the object's layer. What lies below
    // one of the given screen layers isn't part of the world.
    for (Drawn* const each : Drawn::All())
        if (1 << each->object.layer & shownLayers && !LayerOf(each->object, layers))
            Add(*each, batch);
    batch.Sort();
    ThePainter().DrawWorld(batch, sun, isFirst);
    drawCalls = std::max(drawCalls, ThePainter().DrawCalls());
}

void AddFigure(const Object& part, Batch& batch) {
    for (const Ref<Drawn>& each : part.GetAll<Drawn>()) {
        // Takes the present place, not one between steps. Place and tint are overwritten; the next
        // frame sets them again in TintFigures and Add.
        each->place = part.World();
        each->tint = {};
        if (each->IsOn()) each->AddTo(batch);
    }
    // A child that is switched off hides its whole branch; the figure at the top isn't asked.
    for (const Ref<Object>& child : part.Children())
        if (child->IsActiveSelf()) AddFigure(*child, batch);
}

// Of those that show the same things only the last one, or all would be seen twice.
std::vector<Ref<Camera>> CamerasOfWorld() {
    std::vector<Ref<Camera>> cameras;
    for (const Ref<Camera>& camera : Camera::InOrder()) {
        if (camera->isForScreens) continue;
        // Erasing before adding keeps the last camera of each layer at its own turn: layers a, b,
        // a leave b, a.
        std::erase_if(cameras,
                      [&](const Ref<Camera>& each) { return each->layer == camera->layer; });
        cameras.push_back(camera);
    }
    return cameras;
}

// No limit until SetWorldSize is called: the screen is then the smaller number.
int worldWidth = std::numeric_limits<int>::max(), worldHeight = worldWidth;
float worldDetail = 1;

int WorldPoints(int most, float ofScreen) {
    // Limit 1280, screen 1920 and detail 0.5 give 640. The result is at least 1, since a target
    // needs some size.
    const float whole = std::min(static_cast<float>(most), ofScreen);
    return std::max(static_cast<int>(whole * worldDetail), 1);
}

// The world for drivers without a graphics card. Smaller than the window there is less to do, and
// stretched it loses the hard stairs that edges without several samples have.
class SmallPicture {
  public:
    const gl::Target& Target() {
        const int width = WorldPoints(worldWidth, Camera::screen.x),
                  height = WorldPoints(worldHeight, Camera::screen.y);
        if (!target || target->Width() != width || target->Height() != height)
            target = std::make_unique<gl::Target>(width, height);
        return *target;
    }

  private:
    std::unique_ptr<gl::Target> target;
};

void DrawWorlds(const std::vector<Ref<Camera>>& cameras, const std::vector<Layer*>& layers) {
    // Only the first camera paints the sky; that of a later one would cover what is already drawn.
    for (const Ref<Camera>& camera : cameras) DrawWorld(*camera, layers, camera == cameras[0]);
}

void DrawAll() {
    drawCalls = 0;
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    TintFigures();
    std::vector<Layer*> layers = Layer::InOrder();
    // Asks from the top down and stops at the first layer whose Prepare answers true, so those
    // beneath aren't even prepared.
    const auto ground =
        std::find_if(layers.rbegin(), layers.rend(), [](Layer* layer) { return layer->Prepare(); });
    if (ground != layers.rend()) {
        // The base of a reverse iterator lies one behind its element, hence the 1: if the third of
        // five is found, the first two go and three are drawn. The world is left out as well.
        layers.erase(layers.begin(), ground.base() - 1);
        return Layer::DrawAll(layers);
    }
    const std::vector<Ref<Camera>> cameras = CamerasOfWorld();
    if (isFine || cameras.empty()) {
        DrawWorlds(cameras, layers);
    } else {
        const gl::Target& small = gl::The<SmallPicture>().Target();
        {
            // The inner block ends the use of the target before it is shown.
            const gl::Target::Use use(small);
            DrawWorlds(cameras, layers);
        }
        small.Show();
    }
    Layer::DrawAll(layers);
}

// A picture with soft edges: four samples a pixel, put together.
class SmoothPicture {
  public:
    const gl::Target& Draw() {
        const int width = static_cast<int>(Camera::screen.x),
                  height = static_cast<int>(Camera::screen.y);
        // Both targets are made together, so checking one is enough.
        if (!whole || whole->Width() != width || whole->Height() != height) {
            samples = std::make_unique<gl::Target>(width, height, gl::Target::Kind::Smooth);
            whole = std::make_unique<gl::Target>(width, height);
        }
        {
            const gl::Target::Use use(*samples);
            DrawAll();
        }
        // Several samples a pixel have to be merged into a plain target before they can be read
        // back.
        samples->CopyTo(*whole);
        return *whole;
    }

  private:
    std::unique_ptr<gl::Target> samples, whole;
};
}  // namespace

void Picture::Draw(float stepShare) {
    if (!Window::IsOpen()) return;
    share = stepShare;
    // Decided anew for each frame, which also undoes what SavePng has set.
    isFine = !Window::IsSoftware();
    glViewport(0, 0, static_cast<GLsizei>(Camera::screen.x),
               static_cast<GLsizei>(Camera::screen.y));
    if (isFine)
        gl::The<SmoothPicture>().Draw().Show();
    else
        DrawAll();
}

// Matters only without fine quality; SmallPicture compares sizes on its next use and makes a new
// target if needed.
void Picture::SetWorldSize(int width, int height) {
    worldWidth = width;
    worldHeight = height;
}

void Picture::SetWorldDetail(float share) {
    // The parameter hides the file's own `share`, which stays as it is.
    worldDetail = share;
}

void Picture::SavePng(const std::string& file) {
    if (!Window::IsOpen()) throw Error("there is no window to draw " + file + " with");
    // Shows the state after the last step, in fine quality whatever the driver.
    share = 1;
    isFine = true;
    const gl::Target& whole = gl::The<SmoothPicture>().Draw();
    const int width = whole.Width(), height = whole.Height();
    std::vector<uint8_t> pixels(static_cast<size_t>(width) * static_cast<size_t>(height) * 4);
    {
        const gl::Target::Use use(whole);
        glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    }
    // Drawing leaves alphas of its own in the target, which would make parts of the saved picture
    // transparent.
    for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGBA;
    // GL's first row is the lowest; a negative row length tells libpng that the rows lie from
    // bottom to top.
    const int fromBelow = -width * 4;
    if (!png_image_write_to_file(&image, file.c_str(), 0, pixels.data(), fromBelow, nullptr))
        throw Error("can't write " + file + ": " + image.message);
}

float Picture::Share() {
    return share;
}

void Picture::DrawParts(const std::vector<Part>& parts, const Camera& camera) {
    const View view = View::Of(camera, camera.way.At(camera.object, share));
    Batch batch(view, nullptr, Fineness());
    batch.behind = (1 - share) * Clock::deltaTime;
    for (const Part& part : parts) {
        // Place and alpha belong to this part alone, so both are set before it adds itself.
        part.drawn->place = part.place;
        batch.alpha = part.alpha;
        part.drawn->AddTo(batch);
    }
    batch.Sort();
    ThePainter().DrawOnScreen(batch);
}

void Picture::DrawFigure(const Object& figure, const View& view, float height) {
    // Here the caller's height, not the screen's, decides how fine the shapes are.
    Batch batch(view, nullptr, height);
    AddFigure(figure, batch);
    batch.Sort();
    ThePainter().DrawOnScreen(batch);
}

int Picture::DrawCalls() {
    return drawCalls;
}

// What the engine's everyday work costs, beside a bare loop or library call that does the same.
#include <unistd.h>

#include <coroutine>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <pugixml.hpp>

#include "Common.h"
#include "Measure.h"
#include "engine/screens/Rect.h"
#include "engine/screens/ScreenPainter.h"
#include "engine/screens/Text.h"

namespace {
// Each hook does a single addition, so that nearly all of the measured time is the engine's way of
// getting there. A hide and a show in turn leave `shown` as it was.
class Part : public Component {
  public:
    int shown = 0, frames = 0;
    void OnShow() override { ++shown; }
    void OnHide() override { --shown; }
    void OnFrame() override { ++frames; }
};
// LoadTemplate writes `shown='0'` into its XML, so the field must stay bound by this name.
BIND(Part, Component) {
    FIELD(shown);
    FIELD(frames);
}

// Has no OnFrame: StepMany adds it as a component with nothing to step, and ResumeMany runs its
// sequence.
class Still : public Component {
  public:
    int frames = 0;
    // Does not end by itself: each resumption adds one and waits again, so every measured frame
    // has the same work.
    Sequence Count() {
        while (true) {
            ++frames;
            co_await NextFrame();
        }
    }
};
BIND(Still, Component) {}

// The least that the language needs for the same.
struct Bare {
    struct promise_type {
        Bare get_return_object() {
            return {std::coroutine_handle<promise_type>::from_promise(*this)};
        }
        // The body waits for the first resume(), so making a Bare runs none of it.
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() {}
    };
    // Bare has no destructor: whoever holds the handle must destroy it.
    std::coroutine_handle<promise_type> handle;
};
// The coroutine keeps the reference and not the number, so `frames` must outlive every handle.
Bare Count(int& frames) {
    while (true) {
        ++frames;
        co_await std::suspend_always{};
    }
}

// 30 us against 10 us gives a ratio of 3.00: the engine takes three times as long.
void Print(const char* what, double engine, double bare) {
    std::printf("%-44s %9.2f us %9.2f us %8.2f\n", what, engine, bare, engine / bare);
}

template <class Kind>
std::vector<Ref<Kind>> AddMany(int count) {
    const Ref<Object> crowd = Object::Make("Crowd");
    std::vector<Ref<Kind>> all;
    for (int i = 0; i < count; ++i)
        all.push_back(Object::Make("Each", crowd)->template Add<Kind>());
    return all;
}

void ShowAndHide() {
    const World world;
    const Ref<Object> object = Object::Make("Pooled");
    std::vector<Component*> parts;
    for (int i = 0; i < 10; ++i) parts.push_back(Object::Make("Part", object)->Add<Part>().Get());
    const double engine = Measure([&] {
        object->Hide();
        object->Show();
    });
    // The same virtual methods through plain pointers, without the walk from the object to its
    // parts.
    const double bare = Measure([&] {
        for (Component* const part : parts) part->OnHide();
        for (Component* const part : parts) part->OnShow();
    });
    Print("show and hide an object of 10 parts", engine, bare);
}

void StepMany() {
    const World world;
    // Must come before anything is added, for it is the bare value of the next row.
    const double empty = Measure([] { World::Frame(); });
    const auto still = AddMany<Still>(1000);
    Print("frame of 1,000 components without a step", Measure([] { World::Frame(); }), empty);
    // The 1,000 Stills remain in the world, so this frame carries them as well.
    const auto parts = AddMany<Part>(1000);
    const double engine = Measure([] { World::Frame(); });
    std::vector<Component*> bare;
    for (const Ref<Part>& part : parts) bare.push_back(part.Get());
    Print("frame of 1,000 components with one", engine, Measure([&] {
              for (Component* const part : bare) part->OnFrame();
          }));
}

void ResumeMany() {
    const World world;
    for (const Ref<Still>& still : AddMany<Still>(1000)) still->Run(still->Count());
    int frames = 0;
    std::vector<Bare> bare;
    for (int i = 0; i < 1000; ++i) bare.push_back(Count(frames));
    const double engine = Measure([] { World::Frame(); });
    Print("resume 1,000 sequences", engine, Measure([&] {
              for (const Bare& each : bare) each.handle.resume();
          }));
    // These loops have no end, so their memory is freed by hand, after the measurement that still
    // resumes them.
    for (const Bare& each : bare) each.handle.destroy();
}

void LoadTemplate() {
    const World world;
    // The process number keeps two runs at the same time out of each other's folder.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("convoy-bench-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    const std::string file = folder / "Figure.xml";
    {
        std::ofstream text(file);
        text << "<object name='Figure'>\n";
        // 99 parts and the figure around them make the 100 objects. The block around this closes
        // the stream, so that the file is complete before it is read.
        for (int i = 1; i < 100; ++i)
            text << "<object name='Part" << i << "' at='0 " << i
                 << " 0'><Part shown='0'/></object>\n";
        text << "</object>\n";
    }
    // SetFolder is timed along with the loading and counts towards the engine's figure.
    const double engine = Measure([&] {
        Resources::SetFolder(folder);
        Resources::Template("Figure");
    });
    const double bare = Measure([&] {
        pugi::xml_document document;
        document.load_file(file.c_str());
    });
    Print("load a template of 100 objects (bare: its XML)", engine, bare);
    const Ref<Object> figure = Resources::Template("Figure");
    // The frame after DestroyNow belongs to the measured work. The bare value is the XML time from
    // above, not measured again.
    Print("copy and destroy it (bare: its XML)", Measure([&] {
              Object::Copy(figure)->DestroyNow();
              World::Frame();
          }),
          bare);
    std::filesystem::remove_all(folder);
}

// As a screen does in every picture.
void PaintLongText() {
    const World world;
    const Ref<Object> label = Object::Make("Label");
    label->Add<Rect>()->size = {800, 4000};
    const Ref<Text> text = label->Add<Text>();
    // Four letters, 500 times: the 2,000 that the bare loop paints.
    for (int i = 0; i < 500; ++i) text->text += "字里行间";
    const double engine = Measure([&] {
        ScreenPainter painter;
        text->Paint(painter);
    });
    // One letter over and over at one place, with no text to lay out. Both sides make a new
    // painter in each round.
    Print("paint a text of 2,000 letters", engine, Measure([&] {
              ScreenPainter painter;
              for (int i = 0; i < 2000; ++i) painter.Letter(U'字', {}, 24, {}, {});
          }));
}
}  // namespace

int main() {
    std::printf("%-44s %12s %12s %8s\n", "", "engine", "bare", "ratio");
    ShowAndHide();
    StepMany();
    ResumeMany();
    LoadTemplate();
    PaintLongText();
}

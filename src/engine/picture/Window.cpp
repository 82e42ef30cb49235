/*
 * Opens the program's one window with its OpenGL context and joins it to the game. The constructor
 * gives SDL its hints, starts video, makes window and context, and then asks which renderer it
 * got; each step needs the one before. After that, Listen hands waiting events to Parts, which
 * passes them on to Input and World, and Show presents a picture and holds the pace. Whether a
 * window is open and whether it draws in software is kept for the whole program, so both can be
 * asked without a Window.
 */
#include "engine/picture/Window.h"

#include <SDL.h>
#include <malloc.h>

#include <chrono>
#include <thread>

#include "engine/Input.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Gl.h"

namespace {
bool isOpen = false, isSoftware = false;

// By its letter. A key without one, as on Russian keyboards and for digits on French ones, goes by
// its place.
std::string CharacterKey(const SDL_Keysym& key) {
    const bool isPlain =
        (key.sym >= SDLK_a && key.sym <= SDLK_z) || (key.sym >= SDLK_0 && key.sym <= SDLK_9);
    // SDL numbers these places A to Z, then 1 to 9, then 0, so the range holds just letters and
    // digits. The French key that types & without Shift is thus called 1.
    const bool hasPlace = key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_0;
    return !isPlain && hasPlace ? SDL_GetScancodeName(key.scancode) : SDL_GetKeyName(key.sym);
}

std::string KeyName(const SDL_Keysym& key) {
    switch (key.sym) {
        case SDLK_LSHIFT:
        case SDLK_RSHIFT:
            return "Shift";
        case SDLK_KP_ENTER:
            return "Return";
        case SDLK_AC_BACK:
            return "Escape";
        default:
            return CharacterKey(key);
    }
}

// To be called right after the failure: SDL keeps just its latest message, and another call may
// replace it.
Error SdlError(const std::string& what) {
    return Error(what + ": " + SDL_GetError());
}

// A driver without a graphics card takes several megabytes for each picture. Given back to the
// system after each and taken anew, they cost more time than the drawing itself.
void KeepMemoryBetweenPictures() {
#ifdef __GLIBC__
    // Blocks under 32 MB now come from the heap instead of mappings of their own, and up to 256 MB
    // of free heap stay with the program.
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    mallopt(M_TRIM_THRESHOLD, 256 << 20);
#endif
}
}  // namespace

struct Window::Parts {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    // An unseen window is not measured and keeps this size.
    Vector2 size{1280, 720};  // in the units of the mouse
    std::map<SDL_FingerID, int> fingers;
    int lastFinger = 0;  // the mouse
    std::chrono::steady_clock::time_point lastShown;

    // Either handle may still be null if opening failed halfway. The context goes before the
    // window it draws into, and video last.
    ~Parts() {
        if (context) SDL_GL_DeleteContext(context);
        if (window) SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }

    // SDL reads these attributes while it creates the window, so they come first. A failed try
    // removes its window and leaves null behind, ready for another try with a different profile.
    bool Make(int profile, int major, int minor, Uint32 flags) {
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, profile);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, major);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, minor);
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
        window = SDL_CreateWindow("Convoy", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, 1280,
                                  720, SDL_WINDOW_OPENGL | flags);
        if (window) context = SDL_GL_CreateContext(window);
        if (context) return true;
        if (window) SDL_DestroyWindow(window);
        window = nullptr;
        return false;
    }

    // The virtual screen is as large as the window.
    void Measure() {
        int width = 0, height = 0, pixelWidth = 0, pixelHeight = 0;
        SDL_GetWindowSize(window, &width, &height);
        SDL_GL_GetDrawableSize(window, &pixelWidth, &pixelHeight);
        // Keeps the last good size when there is nothing to measure, so that FeedMouse doesn't
        // divide by zero. Window units and pixels are taken apart because they differ on dense
        // displays.
        if (width <= 0 || height <= 0 || pixelWidth <= 0 || pixelHeight <= 0) return;
        size = {static_cast<float>(width), static_cast<float>(height)};
        Camera::screen = {static_cast<float>(pixelWidth), static_cast<float>(pixelHeight)};
    }

    // Some drivers don't make a program wait for the display.
    void KeepDisplaysRate() {
        using namespace std::chrono;
        SDL_DisplayMode mode{};
        SDL_GetCurrentDisplayMode(std::max(SDL_GetWindowDisplayIndex(window), 0), &mode);
        const int rate = mode.refresh_rate > 0 ? mode.refresh_rate : 60;
        // Nine tenths of a picture's time: at 60 a second this waits until 15 ms after the last
        // one. Where the swap has already waited 16.7 ms, that moment is past and nothing is lost;
        // elsewhere the rate stays near 67.
        std::this_thread::sleep_until(lastShown + duration_cast<nanoseconds>(900ms) / rate);
        lastShown = steady_clock::now();
    }

    void FeedMouse(int x, int y, bool isDown) const {
        FeedFinger(0, {static_cast<float>(x) / size.x, static_cast<float>(y) / size.y}, isDown);
    }

    // `share` counts from the upper left corner of the window, from 0 to 1.
    static void FeedFinger(int id, Vector2 share, bool isDown) {
        // The game counts pixels from the lower left corner, so y is turned over: a share of 0.25,
        // 0.25 on a screen of 1000 by 800 becomes 250, 600.
        Input::FeedFinger(id, Vector2{share.x, 1 - share.y} * Camera::screen, isDown);
    }

    // Each touch has a number of its own: the game hears of it later, maybe together with the next.
    void FeedTouch(const SDL_TouchFingerEvent& touch) {
        const bool isDown = touch.type != SDL_FINGERUP;
        // A known finger keeps its number and a new one gets the next: 1, then 2, even if the
        // first has been lifted by then. Number 0 stays with the mouse.
        const auto [finger, isNew] = fingers.try_emplace(touch.fingerId, lastFinger + 1);
        if (isNew) ++lastFinger;
        FeedFinger(finger->second, {touch.x, touch.y}, isDown);
        // Comes after the feeding, since erasing ends the use of `finger`.
        if (!isDown) fingers.erase(finger);
    }

    void TakeKey(const SDL_KeyboardEvent& key) const {
        const bool isDown = key.type == SDL_KEYDOWN;
        const std::string name = KeyName(key.keysym);
        // Ctrl+V feeds the clipboard's text in place of the key press; its release still goes on
        // as a key.
        const bool isPaste = isDown && name == "V" && (key.keysym.mod & KMOD_CTRL);
        if (!isPaste) return Input::FeedKey(name, isDown);
        char* const text = SDL_GetClipboardText();
        Input::FeedText(text);
        // SDL allocated this copy, so SDL has to free it.
        SDL_free(text);
    }

    void TakeWindowEvent(Uint8 event) {
        switch (event) {
            case SDL_WINDOWEVENT_SIZE_CHANGED:
                return Measure();
            case SDL_WINDOWEVENT_FOCUS_GAINED:
                return World::SetProgramFocus(true);
            case SDL_WINDOWEVENT_FOCUS_LOST:
                // Keys let go while another window has the focus aren't reported here and would
                // seem held down for good.
                Input::ReleaseAll();
                return World::SetProgramFocus(false);
            case SDL_WINDOWEVENT_MINIMIZED:
                return World::SetProgramPaused(true);
            case SDL_WINDOWEVENT_RESTORED:
                return World::SetProgramPaused(false);
            default:
                return;
        }
    }

    void Take(const SDL_Event& event) {
        switch (event.type) {
            case SDL_QUIT:
                return World::Quit();
            case SDL_WINDOWEVENT:
                return TakeWindowEvent(event.window.event);
            case SDL_KEYDOWN:
            case SDL_KEYUP:
                return TakeKey(event.key);
            case SDL_TEXTINPUT:
                return Input::FeedText(event.text.text);
            case SDL_MOUSEMOTION:
                // Moves without the button are fed as well, as a finger that isn't down.
                return FeedMouse(event.motion.x, event.motion.y,
                                 event.motion.state & SDL_BUTTON_LMASK);
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_LEFT)
                    FeedMouse(event.button.x, event.button.y, event.type == SDL_MOUSEBUTTONDOWN);
                return;
            case SDL_MOUSEWHEEL:
                return Input::FeedWheel(event.wheel.preciseY);
            case SDL_FINGERDOWN:
            case SDL_FINGERMOTION:
            case SDL_FINGERUP:
                return FeedTouch(event.tfinger);
            default:
                return;
        }
    }
};

Window::Window(Kind kind) : parts(std::make_unique<Parts>()) {
    if (isOpen) throw Error("there is one window at a time");
    const bool isUnseen = kind == Kind::Unseen;
    if (isUnseen) {
        // Has to be set before video starts. The override also beats a driver chosen in the
        // environment.
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
        // SDL would turn a signal to end into an event, and here nobody asks for events.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    }
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // a finger is no mouse
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO)) throw SdlError("no display");
    // Where it finds none, SDL draws for nobody. Only who asks for that may have it.
    const char* const wish = SDL_GetHint(SDL_HINT_VIDEODRIVER);
    if ((!wish || !*wish) && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen")
        throw Error("no display");
    const Uint32 flags =
        isUnseen ? SDL_WINDOW_HIDDEN : SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    // OpenGL ES 3.0 is tried first, then the core profile of desktop OpenGL 3.3.
    if (!parts->Make(SDL_GL_CONTEXT_PROFILE_ES, 3, 0, flags) &&
        !parts->Make(SDL_GL_CONTEXT_PROFILE_CORE, 3, 3, flags))
        throw SdlError("no graphics");
    if (!isUnseen) parts->Measure();
    // This and glGetString need a current context, which Make has left behind.
    SDL_GL_SetSwapInterval(1);
    const std::string driver = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    // These renderers work on the processor, without a graphics card.
    for (const char* const name : {"llvmpipe", "softpipe", "SwiftShader"})
        isSoftware = isSoftware || driver.find(name) != std::string::npos;
    if (isSoftware) KeepMemoryBetweenPictures();
    // Set last, so that a constructor that throws doesn't block the next attempt.
    isOpen = true;
}

Window::~Window() {
    // The context still exists here: `parts` is destroyed only after this body.
    gl::EndWindow();
    isOpen = false;
}

void Window::Listen() {
    for (SDL_Event event; SDL_PollEvent(&event);) parts->Take(event);
}

void Window::SetTyping(bool isTyping) {
    // Spares SDL a restart of its text input when nothing changes. SDL_TEXTINPUT events come only
    // while it is active.
    if (isTyping == bool(SDL_IsTextInputActive())) return;
    isTyping ? SDL_StartTextInput() : SDL_StopTextInput();
}

void Window::Show() {
    // The swap goes first, so that the time it waits for the display counts towards the pause
    // after it.
    SDL_GL_SwapWindow(parts->window);
    parts->KeepDisplaysRate();
}

bool Window::IsOpen() {
    return isOpen;
}

bool Window::IsSoftware() {
    return isSoftware;
}

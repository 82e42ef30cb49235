// A screen of the phone itself in front of the game, such as a video or the store's sheet. Until it
// is answered the game stands still, and the back key is its own.
#pragma once

#include "engine/Component.h"

class Group;

class PhoneScreen : public Component {
  public:
    // From data/UI/Phone/; none while another one is open.
    template <class T>
    static Ref<T> Open(const std::string& name) {
        const Ref<Object> screen = Open(name);
        return screen ? screen->Get<T>() : nullptr;
    }
    static bool IsOneOpen() { return static_cast<bool>(open); }
    static bool CanOpen();  // there is a game to stand before, and nothing else does

    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

    Ref<Object> window;  // grows and shrinks as it comes and goes
    Ref<Group> all;      // fades

  protected:
    virtual void OnBackKey() = 0;
    // With a short move; then it is gone, and `closed` runs. A second call counts for nothing.
    void Close(std::function<void()> closed);
    bool IsClosing() const { return isClosing; }

  private:
    static Ref<Object> Open(const std::string& name);
    void Fade(float from, float to, std::function<void()> done);

    static Ref<PhoneScreen> open;
    bool isClosing = false;
};

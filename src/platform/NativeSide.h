// The phone's native side, as the game reaches it: calls of named classes with texts and numbers go
// out, and answers come back in a later frame, each as one text for a method of a named object.
// Here the game brings a native side of its own. Each part of it lives with the module that asks,
// and registers the class for which it stands:
//
//     using Arguments = NativeSide::Arguments;
//     [[maybe_unused]] const bool isThere = NativeSide::Register(
//         "com.maker.Weather",
//         {{"getTown", [](const Arguments&) { return "Paris"; }},
//          {"askForRain", [](const Arguments& arguments) {       // (day, the answering method)
//               NativeSide::SendMessage("SDKLinkUI", arguments.Text(1), "rain", 0.5f);
//               return "";
//           }}});
//
// The game's half finds the class once, and calls it:
//
//     const NativeClass weather = NativeClass::Find("com.maker.Weather");
//     weather.Call("askForRain", 2, "OnGotRain");    // skipped where there is no native side
//
// The answering method is one that the component names with CALL(OnGotRain) in its BIND.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

class NativeSide {
  public:
    // What the program finds when it starts. Scripts set them, as `set NativeSide.isEditor true`,
    // and restart it. In the editor the game is being developed, and no phone is asked.
    static inline bool isAndroid = true, isEditor = false, isPresent = true, hasNetwork = true;
    static void WatchNetwork();  // from the start on; scripts say themselves
    static bool CanBeCalled() { return isAndroid && !isEditor && isPresent; }

    // What a call passes. One that is missing or no number is empty, or 0.
    class Arguments {
      public:
        explicit Arguments(std::vector<std::string> values) : values(std::move(values)) {}
        std::string Text(size_t place) const;
        int Int(size_t place) const;

      private:
        std::vector<std::string> values;
    };
    using Method = std::function<std::string(const Arguments&)>;
    using Methods = std::map<std::string, Method>;
    // Returns true, so that a static constant can hold it. A class may get its methods in parts.
    static bool Register(const std::string& className, Methods methods);

    // Calls a component's method with one text, in a later frame and after this much real time.
    // Messages with equal delays keep their order. What has not arrived when the world ends is
    // lost.
    static void SendMessage(const std::string& object, const std::string& method,
                            const std::string& text, float afterSeconds = 0);
};

// A class of the native side; empty where there is none, and then its calls do nothing.
class NativeClass {
  public:
    NativeClass() = default;
    static NativeClass Find(const std::string& name);
    explicit operator bool() const { return methods != nullptr; }

    // Throws when the class has no such method.
    template <class... Values>
    std::string Call(const std::string& method, const Values&... values) const {
        return CallWith(method, {ToText(values)...});
    }
    template <class... Values>
    int CallForInt(const std::string& method, const Values&... values) const {
        return NativeSide::Arguments({Call(method, values...)}).Int(0);
    }
    template <class... Values>
    bool CallForBool(const std::string& method, const Values&... values) const {
        return CallForInt(method, values...) != 0;
    }

    const std::string& Name() const { return name; }  // for the log

  private:
    std::string CallWith(const std::string& method, std::vector<std::string> values) const;
    static std::string ToText(const std::string& text) { return text; }
    static std::string ToText(const char* text) { return text; }
    static std::string ToText(float number);
    static std::string ToText(int number) { return std::to_string(number); }
    static std::string ToText(long number) { return std::to_string(number); }
    static std::string ToText(bool value) { return value ? "1" : "0"; }

    std::string name;
    const NativeSide::Methods* methods = nullptr;
};

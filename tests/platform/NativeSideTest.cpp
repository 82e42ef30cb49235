#include "platform/NativeSide.h"

#include "engine/TestWorld.h"

namespace {
class Listener : public Component {
  public:
    std::vector<std::string> heard;
    void OnWeather(std::string text) { heard.push_back(text); }
    void OnBroken() { throw Error("it broke"); }
};
// Makes the two methods callable by name, which is how messages find them.
BIND(Listener, Component) {
    CALL(OnWeather);
    CALL(OnBroken);
}

// Registers while the program starts, before any test; the bool exists to hold that call and is
// asserted in the first test.
const bool isThere = NativeSide::Register(
    "test.Weather",
    {{"getTown", [](const NativeSide::Arguments& a) { return "town " + a.Text(0) + a.Text(1); }},
     {"ask", [](const NativeSide::Arguments& a) {
          NativeSide::SendMessage("Ear", a.Text(0), "rain, \"5\" °", 0);
          NativeSide::SendMessage("Ear", a.Text(0), "later", 0.1f);
          // No object has this name, and the message must vanish without an error.
          NativeSide::SendMessage("Nobody", a.Text(0), "");
          NativeSide::SendMessage("Ear", "OnBroken", "");
          return std::string();
      }}});
}  // namespace

TEST(NativeSide, AnswersInLaterFramesToNamedObjects) {
    ASSERT_TRUE(isThere);
    TestWorld world;
    const Ref<Listener> ear = world.Add<Listener>("Ear")->Get<Listener>();
    const NativeClass weather = NativeClass::Find("test.Weather");
    // Arguments of other types become text: 7 turns into \"7\" and true into \"1\".
    EXPECT_EQ(weather.Call("getTown", 7, true), "town 71");
    weather.Call("ask", "OnWeather");
    EXPECT_TRUE(ear->heard.empty());
    world.Frames();
    EXPECT_EQ(ear->heard, std::vector<std::string>{"rain, \"5\" °"});
    // The single error is the one OnBroken throws; the message to Nobody adds none.
    EXPECT_EQ(world.errors.size(), 1u) << "a receiver that fails harms no other message";
    world.Seconds(0.1f);
    EXPECT_EQ(ear->heard.size(), 2u);
    // A class that exists refuses an unknown method, while a missing class answers with an empty
    // text.
    EXPECT_THROW(weather.Call("getSnow"), Error);
}

TEST(NativeSide, IsSilentWhereThereIsNone) {
    const TestWorld world;
    // Switches off one flag at a time, so each alone must be enough to hide the class.
    for (bool* const missing : {&NativeSide::isAndroid, &NativeSide::isPresent}) {
        *missing = false;
        const NativeClass weather = NativeClass::Find("test.Weather");
        EXPECT_FALSE(weather);
        EXPECT_EQ(weather.Call("getTown"), "");
        *missing = true;
    }
    NativeSide::isEditor = true;
    EXPECT_FALSE(NativeClass::Find("test.Weather"));
    NativeSide::isEditor = false;
}

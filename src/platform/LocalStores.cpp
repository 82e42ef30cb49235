// Stands in for the services that app stores bring along: logins that succeed, texts for the pages
// about the game, and the way out of it.
#include "platform/ExitSheet.h"
#include "platform/NativeClasses.h"
#include "platform/NativeSide.h"
#include "platform/UTarvik.h"

using Arguments = NativeSide::Arguments;

namespace {
// As a number or a yes or no, the empty text counts as 0: hasMoreGame and isSpecialUser thus say
// no.
std::string Nothing(const Arguments&) {
    return "";
}
// Reads the text when the game asks, not when the function is registered, which happens while
// static objects are still being set up.
NativeSide::Method Text(const char* path) {
    return [path](const Arguments&) { return Resources::Text(path); };
}
// The call itself returns nothing of use; the login's result arrives about 0.2 seconds later at
// the method named by answer, with status as its text.
NativeSide::Method LogIn(const char* answer, const char* status = "") {
    return [=](const Arguments&) {
        NativeSide::SendMessage(UTarvik::objectName, answer, status, 0.2f);
        return "";
    };
}

// A name must stay here even if its function does nothing, because a call to a missing one throws.
// LogPageManager, for one, calls setMapid whenever the top page changes.
[[maybe_unused]] const bool isThere =
    NativeSide::Register(native::store,
                         {{"getAboutText", Text("CFG/About.txt")},
                          {"getHelpText", Text("CFG/Help.txt")},
                          {"hasMoreGame", Nothing},
                          {"startMoreGame", Nothing},
                          {"isMusicOpen", [](const Arguments&) { return std::string("1"); }},
                          {"initOperator", Nothing},
                          {"setMobileNet", Nothing},
                          {"isSpecialUser", Nothing},
                          {"getMonthlyStatus", Nothing},
                          {"getCarrier", Nothing}}) &&
    NativeSide::Register(native::store, {{"setMapid", Nothing},
                                         {"exitGame",
                                          [](const Arguments&) {
                                              // The game learns nothing of the player's choice
                                              // from this call, which returns an empty text in any
                                              // case.
                                              ExitSheet::Ask();
                                              return "";
                                          }}}) &&
    NativeSide::Register(native::qihoo,
                         {{"init", Nothing}, {"isLandScapeLogin", LogIn("LoginQHSuccess")}}) &&
    NativeSide::Register(native::baidu, {{"init", Nothing}, {"gamePause", Nothing}}) &&
    NativeSide::Register(native::anzhi, {{"init", Nothing}, {"login", LogIn("LoginAZSuccess")}}) &&
    NativeSide::Register(native::letv, {{"leShiLogin", LogIn("LeShiLoginStatus", "1")},
                                        {"leShiSwitchUser", LogIn("LeShiLoginStatus", "1")}}) &&
    NativeSide::Register(native::momo, {{"momoLogin", Nothing}});
}  // namespace

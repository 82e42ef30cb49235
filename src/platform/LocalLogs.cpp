/*
 * Plays the log class of the native side: calls by name gather one log and send it. A setter
 * writes its value under its own name into the shared fields; a sending call has Send turn them
 * into a form, note them in LocalLogs::last and empty them for the next log. So the order of calls
 * is initLogT, the setters, then sendLog or sendLogT, while sendPageLogT brings its whole content
 * along and needs no setters.
 */
#include "platform/LocalLogs.h"

#include "engine/Http.h"
#include "platform/NativeClasses.h"
#include "platform/NativeSide.h"
#include "platform/ServerAddress.h"
#include "platform/UTarvik.h"

using Arguments = NativeSide::Arguments;

BIND_RECORD(LocalLogs) {
    FIELDS(sent, last);
}

namespace {
// Methods that set one field of the log; it is sent by the method's name.
constexpr const char* setters[] = {"setDeathScore",      "setDeathDistance",
                                   "setDeathRoadName",   "setDeathRevieveCount",
                                   "setDeathItemCosts",  "setDeathDiamondNum",
                                   "setDeathResult",     "setDeathItems",
                                   "setDeathGameStar",   "setDeathCoinCollection",
                                   "setDeathGameTime",   "setDeathPath",
                                   "setDeathHeroId",     "setConsumeItemId",
                                   "setConsumeDistance", "setConsumeMaxLevel",
                                   "setConsumeCardNum",  "setConsumeDiamondNum",
                                   "setConsumePath",     "setConsumeHeroId",
                                   "setPageType",        "setPageFrom",
                                   "setPageTo",          "setPageRemark",
                                   "setOutPutType",      "setOutPutItems",
                                   "setOutPutParam",     "setOutPutParam2"};

// Sorted by name, so the form and LocalLogs::last have the same order however the setters were
// called. A setter called twice leaves its second value.
std::map<std::string, std::string> fields;  // of the log that is open

// The form begins with the type, but last leaves it out: with setDeathScore at 20 and
// setDeathResult at 1 it reads "setDeathResult=1&setDeathScore=20".
void Send(int type) {
    Http::Fields form{{"type", std::to_string(type)}};
    LocalLogs::last.clear();
    for (const auto& [name, value] : fields) {
        form.emplace_back(name, value);
        LocalLogs::last += (LocalLogs::last.empty() ? "" : "&") + name + "=" + value;
    }
    fields.clear();
    // Counted before the network is looked at, so sent and last change even when nothing is
    // posted.
    ++LocalLogs::sent;
    const std::string address = ServerAddress::Of("/game/addLog");
    if (!address.empty() && NativeSide::hasNetwork) Http::Post(address, form, [](const auto&) {});
}

NativeSide::Methods MakeMethods() {
    NativeSide::Methods methods{{"initLogT",
                                 [](const Arguments&) {
                                     // Drops values that were set but not sent, which would
                                     // otherwise go out with the next log.
                                     fields.clear();
                                     return "";
                                 }},
                                {"sendLog",
                                 [](const Arguments& arguments) {
                                     Send(arguments.Int(0));
                                     return "";
                                 }},
                                {"sendLogT",
                                 [](const Arguments& arguments) {
                                     Send(arguments.Int(0));
                                     // The second argument names the method that gets the "1". It
                                     // does not wait for the server, and comes even when nothing
                                     // was posted.
                                     NativeSide::SendMessage(UTarvik::objectName, arguments.Text(1),
                                                             "1");
                                     return "";
                                 }},
                                {"sendPageLogT", [](const Arguments& arguments) {
                                     // The assignment replaces whatever the setters gathered, so a
                                     // page log carries only its type and its data.
                                     fields = {{"data", arguments.Text(1)}};
                                     Send(arguments.Int(0));
                                     return "";
                                 }}};
    // Each function keeps its own copy of the name, as the loop's variable is gone when the call
    // comes.
    for (const std::string name : setters)
        methods[name] = [name](const Arguments& arguments) {
            fields[name] = arguments.Text(0);
            return "";
        };
    return methods;
}
[[maybe_unused]] const bool isThere = NativeSide::Register(native::log, MakeMethods());
}  // namespace

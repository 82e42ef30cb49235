/*
 * Connects the game with functions registered under class names. Find looks a class up and
 * CallWith runs one of its methods directly, returning its text. Answers that come later pass
 * through SendMessage into the shared list of messages, from which DeliverMessages takes those
 * that are due in the Input turn of a frame and hands them to components.
 */
#include "platform/NativeSide.h"

#include <ifaddrs.h>
#include <net/if.h>

#include "engine/AtWorldsEnd.h"
#include "engine/Numbers.h"

BIND_RECORD(NativeSide) {
    FIELDS(isAndroid, isEditor, isPresent, hasNetwork);
}

namespace {
// A static inside a function is made at its first use. Other files register while their own
// statics are set up, in no fixed order between files, so a plain global might not exist yet.
std::map<std::string, NativeSide::Methods>& Classes() {
    static std::map<std::string, NativeSide::Methods> classes;
    return classes;
}

struct Message {
    std::string object, method, text;
    uint64_t sentIn;  // this frame
    double due;
};
std::vector<Message> messages;

// The first component of the object that knows the method takes it.
void Deliver(const Message& message) {
    // Looked up on arrival, not on sending, so the object may be made in between. If it is
    // missing, the message is dropped with a warning.
    const Ref<Object> object = World::Find(message.object);
    if (!object) {
        Log::Warning("there is no " + message.object + " for " + message.method);
        return;
    }
    for (Component* const component : object->Components()) {
        if (!component->Class().FindMethod(message.method)) continue;
        component->Class().Call(component, message.method, message.text);
        return;
    }
    Log::Warning(message.object + " has no " + message.method);
}

// First moves the due messages out, then delivers them: a receiver may call SendMessage, which
// would change the list while it is being walked. A message sent in frame 100 without delay goes
// out in frame 101 at the earliest.
void DeliverMessages() {
    std::vector<Message> due;
    std::erase_if(messages, [&](const Message& each) {
        const bool isDue =
            each.sentIn < Clock::frameCount && Clock::HasCome(each.due, Clock::unscaledTime);
        if (isDue) due.push_back(each);
        return isDue;
    });
    for (const Message& each : due)
        Guard([&] { Deliver(each); }, [&] { return each.object + ", " + each.method; });
}

bool FindNetwork() {
    ifaddrs* all = nullptr;
    // If the system can't tell, the last known state stays.
    if (getifaddrs(&all) != 0) return NativeSide::hasNetwork;
    bool isFound = false;
    for (const ifaddrs* each = all; each; each = each->ifa_next) {
        // An interface may have no address at all, so the pointer is tested first.
        const int family = each->ifa_addr ? each->ifa_addr->sa_family : AF_UNSPEC;
        isFound |= (family == AF_INET || family == AF_INET6) && !(each->ifa_flags & IFF_LOOPBACK) &&
                   (each->ifa_flags & IFF_RUNNING);
    }
    freeifaddrs(all);
    return isFound;
}

[[maybe_unused]] const bool isDelivering =
    World::At(World::Turn::Input, DeliverMessages) && AtWorldsEnd([] { messages.clear(); });
}  // namespace

void NativeSide::WatchNetwork() {
    hasNetwork = FindNetwork();
    // Uses unscaled time, so the look every 2 seconds doesn't depend on the game's time scale.
    World::At(World::Turn::Input, [looksAt = 0.]() mutable {
        constexpr double interval = 2;  // seconds
        if (!Clock::HasCome(looksAt, Clock::unscaledTime)) return;
        looksAt = Clock::unscaledTime + interval;
        hasNetwork = FindNetwork();
    });
}

std::string NativeSide::Arguments::Text(size_t place) const {
    return place < values.size() ? values[place] : "";
}
int NativeSide::Arguments::Int(size_t place) const {
    int number = 0;
    return ParseNumber(Text(place), number) ? number : 0;
}

bool NativeSide::Register(const std::string& className, Methods methods) {
    // merge keeps a method that is already there, so a later part can add names but not replace
    // them.
    Classes()[className].merge(methods);
    return true;
}

void NativeSide::SendMessage(const std::string& object, const std::string& method,
                             const std::string& text, float afterSeconds) {
    messages.push_back(
        {object, method, text, Clock::frameCount, Clock::unscaledTime + afterSeconds});
}

NativeClass NativeClass::Find(const std::string& name) {
    NativeClass found;
    found.name = name;
    const auto known = Classes().find(name);
    // The pointer stays good while more classes are registered, as a map doesn't move its entries.
    if (NativeSide::CanBeCalled() && known != Classes().end()) found.methods = &known->second;
    return found;
}

std::string NativeClass::CallWith(const std::string& method,
                                  std::vector<std::string> values) const {
    if (!methods) return "";
    const auto found = methods->find(method);
    if (found == methods->end()) throw Error(name + " has no method " + method);
    return found->second(NativeSide::Arguments(std::move(values)));
}

std::string NativeClass::ToText(float number) {
    return values::Write(&number, values::TypeOf<float>());
}

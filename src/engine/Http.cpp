/*
 * Runs web requests through one shared curl multi handle. Get and Post prepare a request, hand it
 * to the shared list and return. A step in the world's input turn then moves bytes, tells
 * progress, takes out what has finished and calls its callback. Bytes reach a request through
 * Receive, which curl calls while it is performing. When the world ends, requests still open are
 * dropped without a call.
 */
#include "engine/Http.h"

#include <curl/curl.h>

#include <chrono>
#include <list>

#include "engine/AtWorldsEnd.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/World.h"

namespace {
constexpr long connectSeconds = 5;
constexpr long silentSeconds = 30;  // a long answer may take its time while something comes
constexpr const char* protocols = "http,https";

// Owns its curl handle. The handle must leave the multi handle before the request is destroyed,
// which TakeFinished and GiveUp both see to.
struct Request {
    CURL* handle = curl_easy_init();
    Http::Done done;
    Http::Progress progress;
    size_t mostBytes = Http::usualMostBytes;
    HttpReply reply;
    bool isTooLong = false;

    Request() = default;
    Request(const Request&) = delete;
    ~Request() { curl_easy_cleanup(handle); }
};

// Requests keep their place: curl writes into them.
class Requests {
  public:
    Requests() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = curl_multi_init();
    }
    void Start(std::unique_ptr<Request> request) {
        // This only registers the handle; the transfer begins with the next curl_multi_perform, in
        // Step or KeepSending.
        curl_multi_add_handle(multi, request->handle);
        open.push_back(std::move(request));
    }
    void Step() {
        if (open.empty()) return;
        Work();
        // Comes before TakeFinished, so a request whose last bytes arrived in this step still
        // hears of them before its answer.
        for (const auto& request : open) TellProgress(*request);
        // These have already left `open`, so a callback may start new requests without disturbing
        // this walk.
        for (const auto& request : TakeFinished())
            Guard([&] { request->done(request->reply); },
                  [] { return std::string("an answer from the web"); });
    }
    // Moves bytes but calls no callbacks: finished requests stay in `open` until a Step collects
    // them. The result counts running transfers, not open requests.
    bool KeepSending() {
        int running = 0;
        if (!open.empty()) curl_multi_perform(multi, &running);
        return running > 0;
    }
    void GiveUp() {
        // Must come before the clear, which frees the handles.
        for (const auto& request : open) curl_multi_remove_handle(multi, request->handle);
        open.clear();
    }

  private:
    // Scripts outrun every server. While they expect an answer, their frames last as long as real
    // ones at most.
    void Work() {
        using namespace std::chrono;
        const auto end = steady_clock::now() + milliseconds(20);
        int running = 0;
        curl_multi_perform(multi, &running);
        const bool isScripted = Clock::RealTime() == Clock::unscaledTime;  // it moves by frames
        // Waits only while every open request is still running. With 3 open, the wait ends once
        // `running` falls to 2, and Step can hand over that answer in the same frame.
        while (isScripted && running == static_cast<int>(open.size())) {
            const auto left = duration_cast<milliseconds>(end - steady_clock::now()).count();
            if (left <= 0) return;
            // The poll returns early when something comes, so the time left is worked out anew
            // each round and all rounds together keep to the 20 ms.
            curl_multi_poll(multi, nullptr, 0, static_cast<int>(left), nullptr);
            curl_multi_perform(multi, &running);
        }
    }
    static void TellProgress(const Request& request) {
        curl_off_t length = 0;
        curl_easy_getinfo(request.handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
        // curl gives -1 for a length it doesn't know, and then there is no share to tell. With 50
        // of 200 bytes here, the share is 0.25.
        if (!request.progress || length <= 0) return;
        const auto come = static_cast<float>(request.reply.body.size());
        Guard([&] { request.progress(come / static_cast<float>(length)); },
              [] { return std::string("the progress of an answer from the web"); });
    }
    std::list<std::unique_ptr<Request>> TakeFinished() {
        std::list<std::unique_ptr<Request>> finished;
        int left = 0;
        while (const CURLMsg* const message = curl_multi_info_read(multi, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            const CURLcode result = message->data.result;  // gone with the handle
            // The search finds one, because a handle joins and leaves the multi handle together
            // with its request's place in `open`.
            const auto found = std::find_if(open.begin(), open.end(), [&](const auto& each) {
                return each->handle == message->easy_handle;
            });
            Complete(**found, result);
            curl_multi_remove_handle(multi, (*found)->handle);
            finished.splice(finished.end(), open, found);
        }
        return finished;
    }
    static void Complete(Request& request, CURLcode result) {
        long status = 0;
        curl_easy_getinfo(request.handle, CURLINFO_RESPONSE_CODE, &status);
        request.reply.status = static_cast<int>(status);
        // Asked first, because curl knows an answer that Receive cut off only as a failed write. A
        // 404 is no failure to curl: `error` stays empty and the status alone makes IsOk false.
        if (request.isTooLong)
            request.reply.error = "the answer is too long";
        else if (result != CURLE_OK)
            request.reply.error = curl_easy_strerror(result);
        if (!request.reply.IsOk()) TellWhy(request);
    }
    static void TellWhy(const Request& request) {
        const char* address = nullptr;
        curl_easy_getinfo(request.handle, CURLINFO_EFFECTIVE_URL, &address);
        const HttpReply& reply = request.reply;
        Log::Warning(
            std::string(address ? address : "") + ": " +
            (reply.error.empty() ? "status " + std::to_string(reply.status) : reply.error));
    }

    CURLM* multi;
    std::list<std::unique_ptr<Request>> open;
};

Requests& TheRequests() {
    static Requests requests;
    return requests;
}
[[maybe_unused]] const bool isStepped =
    World::At(World::Turn::Input, [] { TheRequests().Step(); }) &&
    AtWorldsEnd([] { TheRequests().GiveUp(); });

// curl's second argument is always 1, so `count` is the number of bytes. Returning less than
// `count` makes curl end the transfer. With a limit of 10 and 8 bytes held, 3 more would make 11,
// so none are added; 2 more would still fit.
size_t Receive(const char* bytes, size_t, size_t count, void* owner) {
    Request& request = *static_cast<Request*>(owner);
    request.isTooLong = request.reply.body.size() + count > request.mostBytes;
    if (request.isTooLong) return 0;
    request.reply.body.append(bytes, count);
    return count;
}

std::unique_ptr<Request> Prepare(const std::string& url, Http::Done done) {
    // Must come before the request is made, whose `handle` calls curl_easy_init as it is built.
    TheRequests();  // sets curl up
    auto request = std::make_unique<Request>();
    request->done = std::move(done);
    CURL* const handle = request->handle;
    curl_easy_setopt(handle, CURLOPT_URL, url.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, protocols);
    curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, connectSeconds);
    // With the next option, this ends a transfer that stays below 1 byte a second for 30 seconds;
    // the total time has no limit.
    curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 1L);  // byte a second
    curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, silentSeconds);
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    // Or the game would stand still until also the search for a server's name has ended.
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, Receive);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, request.get());
    return request;
}

std::string Encode(CURL* handle, const std::string& text) {
    char* const encoded = curl_easy_escape(handle, text.c_str(), static_cast<int>(text.size()));
    const std::string result = encoded ? encoded : "";
    curl_free(encoded);
    return result;
}
}  // namespace

void Http::Get(const std::string& url, Done done, size_t mostBytes, Progress progress) {
    auto request = Prepare(url, std::move(done));
    request->progress = std::move(progress);
    request->mostBytes = mostBytes;
    TheRequests().Start(std::move(request));
}

void Http::Post(const std::string& url, const Fields& form, Done done) {
    auto request = Prepare(url, std::move(done));
    std::string body;
    // The fields a = "1 2" and b = "x&y" become `a=1%202&b=x%26y`; without the escapes, the second
    // & would begin another field.
    for (const auto& [name, value] : form)
        body += (body.empty() ? "" : "&") + Encode(request->handle, name) + "=" +
                Encode(request->handle, value);
    // The size has to be set before the copy, or curl would measure the body up to its first zero
    // byte. The copy is needed because `body` is gone when the transfer runs.
    curl_easy_setopt(request->handle, CURLOPT_POSTFIELDSIZE, static_cast<long>(body.size()));
    curl_easy_setopt(request->handle, CURLOPT_COPYPOSTFIELDS, body.c_str());
    TheRequests().Start(std::move(request));
}

bool Http::KeepSending() {
    return TheRequests().KeepSending();
}

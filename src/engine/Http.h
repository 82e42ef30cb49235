// Asks web servers. The game never waits for them: an answer comes in a later frame, and what has
// not come when the world ends never does.
#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

struct HttpReply {
    int status = 0;
    std::string body;
    std::string error;  // why there is no whole answer
    bool IsOk() const { return error.empty() && status >= 200 && status < 300; }
};

class Http {
  public:
    using Done = std::function<void(const HttpReply& reply)>;
    using Progress = std::function<void(float share)>;  // of the answer that has come, from 0 to 1
    using Fields = std::vector<std::pair<std::string, std::string>>;
    static constexpr size_t usualMostBytes = 16 << 20;

    // Addresses begin with http:// or https://. An answer longer than this is an error. Progress is
    // told in each frame when the server says how long the answer will be.
    static void Get(const std::string& url, Done done, size_t mostBytes = usualMostBytes,
                    Progress progress = {});
    // Sends a form.
    static void Post(const std::string& url, const Fields& form, Done done);
    // Goes on sending while the program runs no frames; false when nothing is left.
    static bool KeepSending();
};

// A small web server on this machine for one test: `WebServer server; server.pages["/a"] =
// "hello";`. A page that it doesn't know is answered with 404. It keeps what it was asked.
#pragma once

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// One thread takes the connections one after another, while the test's thread fills pages
// beforehand and reads the requests through Asked.
class WebServer {
  public:
    static constexpr const char* silence = "(never)";  // the page that keeps everybody waiting
    std::map<std::string, std::string> pages;          // by path; fill it before the first request

    WebServer() : listener(socket(AF_INET, SOCK_STREAM, 0)) {
        // The port stays 0, so the system picks a free one; getsockname then tells which, for Url.
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        if (bind(listener, reinterpret_cast<sockaddr*>(&address), size) || listen(listener, 8))
            throw std::runtime_error("no port for the test's web server");
        getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
        port = ntohs(address.sin_port);
        // Comes last, because Serve needs the listener ready.
        thread = std::thread([this] { Serve(); });
    }
    ~WebServer() {
        // Makes the waiting accept fail, which ends Serve. The join must come before the rest, as
        // the thread uses both the listener and waiting.
        shutdown(listener, SHUT_RDWR);
        thread.join();
        close(listener);
        for (const int peer : waiting) close(peer);
    }
    std::string Url(const std::string& path = "") const {
        return "http://127.0.0.1:" + std::to_string(port) + path;
    }
    // "POST /path" and the body below it, in the order in which they came.
    std::vector<std::string> Asked() {
        const std::lock_guard guard(lock);
        return asked;
    }

  private:
    void Serve() {
        for (int peer; (peer = accept(listener, nullptr, nullptr)) >= 0; close(peer)) Answer(peer);
    }
    void Answer(int peer) {
        std::string request;
        char bytes[4096];
        // A request may arrive in pieces. A client that leaves before the end isn't noted in
        // asked.
        while (!IsWhole(request)) {
            const ssize_t count = recv(peer, bytes, sizeof bytes, 0);
            if (count <= 0) return;
            request.append(bytes, static_cast<size_t>(count));
        }
        const std::string first = request.substr(0, request.find(" HTTP/"));
        const auto page = pages.find(first.substr(first.find(' ') + 1));
        {
            const std::lock_guard guard(lock);
            asked.push_back(first + "\n" + request.substr(request.find("\r\n\r\n") + 4));
        }
        const std::string body = page == pages.end() ? "" : page->second;
        // Serve closes peer after this, but the copy keeps the connection open, so the client gets
        // neither an answer nor an end until the destructor runs.
        if (body == silence) return waiting.push_back(dup(peer));
        const std::string reply =
            std::string("HTTP/1.1 ") + (page == pages.end() ? "404 Not Found" : "200 OK") +
            "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" +
            body;
        for (size_t sent = 0; sent < reply.size();) {
            // send may take only a part, hence the loop. Without MSG_NOSIGNAL a client that has
            // gone would end the whole test program with a signal.
            const ssize_t count =
                send(peer, reply.data() + sent, reply.size() - sent, MSG_NOSIGNAL);
            if (count <= 0) return;
            sent += static_cast<size_t>(count);
        }
    }
    static bool IsWhole(const std::string& request) {
        const size_t end = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
        if (end == std::string::npos) return false;
        // Without a length the search gives npos, which is greater than end, so the blank line
        // completes the request. With end at 40 and a length of 5 it takes 40 + 4 + 5 = 49 bytes.
        return length > end || request.size() - end - 4 >= std::stoul(request.substr(length + 16));
    }

    int listener;
    int port = 0;
    std::mutex lock;
    std::vector<std::string> asked;
    std::vector<int> waiting;
    std::thread thread;
};

/*
 * Runs the HTTP calls against a small local server and checks answers, form encoding, refusals and
 * what becomes of open questions when the world ends. A callback stores the reply in an optional,
 * and WaitFor runs frames until it is filled, since replies are handed over only while frames run.
 */
#include "engine/Http.h"

#include "engine/TestWorld.h"
#include "engine/WebServer.h"

namespace {
// Waits for the answer as a script does, whose frames outrun the server.
HttpReply WaitFor(TestWorld& world, const std::optional<HttpReply>& reply) {
    // The reply is a reference to the optional that the callback fills, so the loop sees it
    // arrive. After 500 frames it gives up with status 0 and an error, and the test fails instead
    // of hanging.
    for (int frame = 0; frame < 500 && !reply; ++frame) world.Frames();
    return reply.value_or(HttpReply{0, "", "nothing came"});
}
HttpReply Get(TestWorld& world, const std::string& url, size_t mostBytes = Http::usualMostBytes) {
    std::optional<HttpReply> answer;
    Http::Get(
        url, [&](const HttpReply& reply) { answer = reply; }, mostBytes);
    EXPECT_FALSE(answer) << "it must come in a later frame";
    return WaitFor(world, answer);
}
}  // namespace

TEST(Http, BringsAnswersInALaterFrame) {
    WebServer server;
    // The length 3 is given because a plain literal would end at the zero byte. The body must keep
    // that byte and arrive whole, 100,003 bytes long.
    server.pages["/map"] = std::string("a\0b", 3) + std::string(100'000, 'c');
    TestWorld world;
    const HttpReply map = Get(world, server.Url("/map"));
    EXPECT_TRUE(map.IsOk()) << map.error;
    EXPECT_EQ(map.body, server.pages["/map"]);
    const HttpReply missing = Get(world, server.Url("/nowhere"));
    EXPECT_EQ(missing.status, 404);
    EXPECT_FALSE(missing.IsOk());
}

TEST(Http, SendsForms) {
    WebServer server;
    server.pages["/form"] = "thanks";
    TestWorld world;
    std::optional<HttpReply> answer;
    // The wolf sign is three bytes in UTF-8, hence %E7%8B%BC; the space becomes %20 and not a
    // plus, and an empty value keeps its key.
    Http::Post(server.Url("/form"), {{"name", "狼 & co"}, {"count", "3"}, {"none", ""}},
               [&](const HttpReply& reply) { answer = reply; });
    EXPECT_EQ(WaitFor(world, answer).body, "thanks");
    EXPECT_EQ(server.Asked(),
              std::vector<std::string>{"POST /form\nname=%E7%8B%BC%20%26%20co&count=3&none="});
}

TEST(Http, RefusesWhatItShouldNotRead) {
    WebServer server;
    server.pages["/long"] = std::string(2000, 'x');
    TestWorld world;
    const HttpReply tooLong = Get(world, server.Url("/long"), 1000);
    EXPECT_FALSE(tooLong.IsOk());
    EXPECT_LE(tooLong.body.size(), 1000u);
    for (const std::string url : {"file:///etc/hostname", "", "no address", "http://127.0.0.1:1/"})
        EXPECT_FALSE(Get(world, url).IsOk()) << url;
}

TEST(Http, ForgetsItsQuestionsWithTheWorld) {
    WebServer server;
    server.pages["/a"] = "late";
    bool hasCome = false;
    {
        const TestWorld world;
        // The world ends with this question still open. The flag lives outside the block because
        // the callback refers to it.
        Http::Get(server.Url("/a"), [&](const HttpReply&) { hasCome = true; });
    }
    TestWorld next;
    // Frames of the next world give a late answer the chance to come.
    next.Frames(20);
    EXPECT_FALSE(hasCome);
}

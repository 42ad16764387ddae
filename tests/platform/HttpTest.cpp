#include "platform/Http.h"
#include "platform/Routine.h"

#include "support/WebServer.h"

#include <gtest/gtest.h>

TEST(Http, SendsWhatItIsGivenAndAnswersInALaterFrame) {
    WebServer server("made");
    const auto answer = Http::Post(server.address + "make", R"({"name":"Ada"})", 5);
    EXPECT_FALSE(answer->done);
    Scheduler::RunUntilIdle();
    EXPECT_TRUE(answer->done);
    EXPECT_EQ(answer->status, 201);
    EXPECT_EQ(answer->body, "made");
    EXPECT_TRUE(server.asked.starts_with("POST /make "));
    EXPECT_TRUE(server.asked.ends_with(R"({"name":"Ada"})"));
    EXPECT_NE(server.asked.find("Content-Type: application/json\r\n"), std::string::npos);
}

TEST(Http, TellsWhyThereIsNoAnswer) {
    WebServer large(std::string(10'000, 'x'));
    const Http::Request requests[] = {
        {"GET", "http://example.com/"},
        {"GET", "file:///etc/passwd"},
        {"GET", "http://localhost.example.com/"},
        {"GET", "nonsense of many words"},
        {"GET", "http://127.0.0.1:1/"}, // nobody listens there
        {.method = "GET", .address = large.address, .answerLimit = 1000},
    };
    for (const Http::Request& request : requests) {
        const auto answer = Http::Send(request);
        EXPECT_FALSE(answer->done);
        Scheduler::RunUntilIdle();
        EXPECT_TRUE(answer->done);
        EXPECT_EQ(answer->status, 0) << request.address;
        EXPECT_EQ(answer->body, "");
        EXPECT_NE(answer->error, "") << request.address;
    }
}

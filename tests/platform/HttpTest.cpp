#include "platform/Http.h"
#include "platform/Routine.h"

#include <gtest/gtest.h>

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

namespace {

// Answers one request after the other with the same text, and keeps what it was asked.
class Server {
  public:
    explicit Server(std::string answer) : answer(std::move(answer)) {
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof place;
        bind(listening, reinterpret_cast<sockaddr*>(&place), size);
        listen(listening, 8);
        getsockname(listening, reinterpret_cast<sockaddr*>(&place), &size);
        address = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port)) + "/";
        thread = std::thread([this] { serve(); });
    }
    ~Server() {
        shutdown(listening, SHUT_RDWR);
        thread.join();
        close(listening);
    }

    std::string address;
    std::string asked; // read it when the answer is there

  private:
    void serve() {
        for (int caller; (caller = accept(listening, nullptr, nullptr)) >= 0; close(caller)) {
            asked.clear();
            char part[4096];
            while (asked.find("\r\n\r\n") == std::string::npos || !asked.ends_with("}")) {
                const auto size = recv(caller, part, sizeof part, 0);
                if (size <= 0) break;
                asked.append(part, static_cast<std::size_t>(size));
                if (asked.starts_with("GET")) break;
            }
            send(caller, answer.data(), answer.size(), MSG_NOSIGNAL);
        }
    }
    const std::string answer;
    const int listening = socket(AF_INET, SOCK_STREAM, 0);
    std::thread thread;
};

std::string reply(const std::string& body) {
    return "HTTP/1.1 201 Created\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size())
           + "\r\n\r\n" + body;
}

} // namespace

TEST(Http, SendsWhatItIsGivenAndAnswersInALaterFrame) {
    Server server(reply("made"));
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
    Server large(reply(std::string(10'000, 'x')));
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

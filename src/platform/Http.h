// Requests over the network. They run beside the game, and a routine waits for the answer:
//
//     const auto answer = Http::Get(address, 20);
//     co_await Until([&] { return answer->done; });
//     if (answer->ok()) show(answer->body);
//
// Addresses begin with https. Plain http is only for a server on this machine. Who vouches for servers is the
// system's matter, or that of the file that CURL_CA_BUNDLE names.
#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <vector>

namespace Http {

struct Request {
    std::string method; // "GET"
    std::string address;
    int timeoutSeconds = 30;
    std::string body = {};
    std::vector<std::string> headers = {}; // "Content-Type: image/png"
    std::size_t answerLimit = 64 << 20;    // bytes; a larger answer is none
};

struct Answer {
    bool done = false; // always in a later frame than the request
    int status = 0;    // as HTTP counts it; 0 when there is no answer
    std::string error; // why there is none
    std::string body;

    bool ok() const { return status >= 200 && status < 300; }
};

bool IsHttps(const std::string& address); // also as a phone's keyboard begins it: "Https://"

std::shared_ptr<const Answer> Send(Request request);
std::shared_ptr<const Answer> Get(const std::string& address, int timeoutSeconds); // follows redirections
std::shared_ptr<const Answer> Post(const std::string& address, const std::string& json, int timeoutSeconds);
std::shared_ptr<const Answer> Put(const std::string& address, const std::string& bytes, int timeoutSeconds);

} // namespace Http

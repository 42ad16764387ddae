// A small server on this machine. It answers one request after the other with the same text, and keeps what
// it was asked.
#pragma once

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <string>
#include <thread>

class WebServer {
  public:
    explicit WebServer(const std::string& body, std::chrono::milliseconds delay = {})
        : delay(delay), answer("HTTP/1.1 201 Created\r\nConnection: close\r\nContent-Length: "
                               + std::to_string(body.size()) + "\r\n\r\n" + body) {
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
    ~WebServer() {
        shutdown(listening, SHUT_RDWR);
        thread.join();
        close(listening);
    }

    std::string address;
    std::string asked; // read it when the answer is there
    std::atomic<int> requests = 0;

  private:
    void serve() {
        for (int caller; (caller = accept(listening, nullptr, nullptr)) >= 0; close(caller)) {
            ++requests;
            asked.clear();
            char part[4096];
            while (asked.find("\r\n\r\n") == std::string::npos || !asked.ends_with("}")) {
                const auto size = recv(caller, part, sizeof part, 0);
                if (size <= 0) break;
                asked.append(part, static_cast<std::size_t>(size));
                if (asked.starts_with("GET")) break;
            }
            std::this_thread::sleep_for(delay);
            send(caller, answer.data(), answer.size(), MSG_NOSIGNAL);
        }
    }
    const std::chrono::milliseconds delay;
    const std::string answer;
    const int listening = socket(AF_INET, SOCK_STREAM, 0);
    std::thread thread;
};

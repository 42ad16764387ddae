// A port of this machine. Whoever calls is served on a thread of its own, one after the other.
#pragma once

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <string>
#include <thread>

class Listener {
  public:
    explicit Listener(std::function<void(int caller)> serve) {
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof place;
        bind(listening, reinterpret_cast<sockaddr*>(&place), size);
        listen(listening, 8);
        getsockname(listening, reinterpret_cast<sockaddr*>(&place), &size);
        host = "127.0.0.1:" + std::to_string(ntohs(place.sin_port));
        thread = std::thread([this, serve = std::move(serve)] {
            for (int caller; (caller = accept(listening, nullptr, nullptr)) >= 0; close(caller))
                serve(caller);
        });
    }
    ~Listener() {
        shutdown(listening, SHUT_RDWR);
        thread.join();
        close(listening);
    }

    std::string host;

    // Everything that the caller sends with one request; `receive` is called as recv is.
    template <class Receive>
    static std::string Hear(Receive receive) {
        std::string asked;
        char part[4096];
        while (asked.find("\r\n\r\n") == std::string::npos || !asked.ends_with("}")) {
            const auto size = receive(part, sizeof part);
            if (size <= 0) break;
            asked.append(part, static_cast<std::size_t>(size));
            if (asked.starts_with("GET")) break;
        }
        return asked;
    }
    static std::string Answer(int status, const std::string& body) {
        return "HTTP/1.1 " + std::to_string(status) + " As asked\r\nConnection: close\r\nContent-Length: "
               + std::to_string(body.size()) + "\r\n\r\n" + body;
    }

  private:
    const int listening = socket(AF_INET, SOCK_STREAM, 0);
    std::thread thread;
};

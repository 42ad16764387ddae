// A small server on this machine. It answers one request after the other with the same text, and keeps what
// it was asked.
#pragma once

#include "support/Listener.h"

#include <atomic>
#include <chrono>

class WebServer {
  public:
    explicit WebServer(const std::string& body, std::chrono::milliseconds delay = {})
        : listener([this, delay, answer = Listener::Answer(201, body)](int caller) {
              ++requests;
              asked = Listener::Hear([caller](char* part, int size) { return recv(caller, part, size, 0); });
              std::this_thread::sleep_for(delay);
              send(caller, answer.data(), answer.size(), MSG_NOSIGNAL);
          }) {}

    std::string asked; // read it when the answer is there
    std::atomic<int> requests = 0;

  private:
    Listener listener; // last: it serves until it is gone

  public:
    const std::string address = "http://" + listener.host + "/";
};

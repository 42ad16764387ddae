// Requests over the network. They run beside the game; ask from frame to frame whether the answer is there.
#pragma once

#include <atomic>
#include <memory>
#include <string>

namespace Http {

class Answer {
  public:
    bool done() const { return isDone; }
    // Once it is done:
    bool delivered() const { return status > 0; } // else there was no connection, or not in time
    int status = 0;                               // as HTTP counts it
    std::string body;

  private:
    friend struct Transfer;
    std::atomic<bool> isDone = false;
};

// Only https and http addresses; certificates are checked.
std::shared_ptr<const Answer> Post(const std::string& address, const std::string& json, int timeoutSeconds);
std::shared_ptr<const Answer> Get(const std::string& address, int timeoutSeconds);

} // namespace Http

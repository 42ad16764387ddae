// The game's server on this machine, over https. Its certificate is made for it alone: whoever doesn't trust
// the file that holds it gets no answer.
#pragma once

#include "support/Listener.h"

#include <filesystem>
#include <memory>

class SecureServer {
  public:
    // What it answers to an operation, as Listener::Answer makes it; an empty text: it hangs up.
    using Answer = std::function<std::string(const std::string& operation, const std::string& request)>;

    explicit SecureServer(Answer answer);
    ~SecureServer();
    void Certify(const std::filesystem::path& file) const;

  private:
    struct Identity;
    void serve(int caller) const;

    const Answer answer;
    const std::unique_ptr<const Identity> identity;
    Listener listener; // last: it serves until it is gone

  public:
    const std::string host = listener.host;
};

// The games service of a phone. It knows the person by name and can vouch for him, so that his account finds
// him again on his next phone. A desktop has none.
#pragma once

#include <functional>
#include <optional>
#include <string>

struct GamesPlayer {
    std::string id;
    std::string name;
};

class GamesService {
  public:
    struct Answer {
        std::optional<GamesPlayer> player;
        bool cancelled = false; // by the person; else it has failed
    };
    virtual ~GamesService() = default;
    // It always answers, on the main thread: until then the person waits.
    virtual void authenticate(std::function<void(const Answer&)> whenAnswered) = 0;
    virtual void signOut() = 0;
};

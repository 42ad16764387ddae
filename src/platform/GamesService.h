// The games service of a device. It knows the person by name and can vouch for him, and keeps which account
// is his: so it finds him again on his next device.
#pragma once

#include <functional>
#include <optional>
#include <string>

struct GamesPlayer {
    std::string id;
    std::string name;
    std::string account{}, secret{}; // that he has linked; empty for none
};

class GamesService {
  public:
    struct Answer {
        std::optional<GamesPlayer> player;
        bool cancelled = false; // by the person; else it has failed
    };
    virtual ~GamesService() = default;
    // It always answers, on the main thread: until then the person waits. At the start of the game he isn't
    // asked who he is.
    virtual void authenticate(bool mayAsk, std::function<void(const Answer&)> whenAnswered) = 0;
    virtual void keepAccount(const GamesPlayer& player) = 0; // by his id
    virtual void signOut() = 0;
};

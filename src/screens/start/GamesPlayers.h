// A desktop has no games service: the players who have named themselves on it take its place. They are kept
// beside the accounts, and so reach every device that shares these.
#pragma once

#include "platform/GamesService.h"

#include <string>

class GamesPlayers : public GamesService {
  public:
    static void Offer(); // from now on people can sign in
    // To another folder of accounts (online/LocalServer.h). False when nobody can write there.
    static bool MoveTo(const std::string& folder);

    void authenticate(bool mayAsk, std::function<void(const Answer&)> whenAnswered) override;
    void keepAccount(const GamesPlayer& player) override;
    void signOut() override;
};

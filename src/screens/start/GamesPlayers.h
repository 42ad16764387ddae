// A desktop has no games service: the players who have named themselves on it take its place.
#pragma once

#include "platform/GamesService.h"

class GamesPlayers : public GamesService {
  public:
    static void Offer(); // from now on people can sign in

    void authenticate(bool mayAsk, std::function<void(const Answer&)> whenAnswered) override;
    void keepAccount(const GamesPlayer& player) override;
    void signOut() override;
};

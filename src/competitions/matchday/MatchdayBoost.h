// Before the user's match three of his starters can be made stronger, each for a video or for boosts of the
// account. It lasts for that match.
#pragma once

#include "platform/Fields.h"

#include <array>

struct MatchdayBoost {
    static constexpr int Price = 2; // boosts a player

    struct Option {
        int PlayerID = 0;
        int NewRating = 0; // on the scale that is shown
        bool IsUnlocked = false;
        FIELDS(PlayerID, NewRating, IsUnlocked)
    };
    bool IsOffered = false;
    std::array<Option, 3> Options;
    int Amount = 5; // percent
    FIELDS(IsOffered, Options, Amount)

    void Offer(); // not when fewer than three of the eleven can play

    // Of a player in the match in hand, with his boost if he has one
    static int GetDisplayRating(int playerID);
    static int GetMatchRating(int playerID);
};

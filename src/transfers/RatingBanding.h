// A squad counted by rating band and line. The market compares today's count with the one at the start of the
// career to find out whom a club has lost and must replace.
#pragma once

#include "core/Numbers.h"
#include "platform/Fields.h"

#include <array>
#include <string_view>

struct RatingBanding {
    byte numKeepers = 0;
    byte numDefenders = 0;
    byte numMidfielders = 0;
    byte numForwards = 0;
    int averageAge = 0; // the sum of the ages
    FIELDS(numKeepers, numDefenders, numMidfielders, numForwards, averageAge)

    void addPlayer(int playerId);
    void removePlayer(int playerId);
    int numberAllPosition() const { return numKeepers + numDefenders + numMidfielders + numForwards; }
};

class RatingBandingGroup {
  public:
    static constexpr int NUM_RATING_BANDINGS = 6;
    std::array<RatingBanding, NUM_RATING_BANDINGS> bands; // the weakest first
    FIELDS(bands)

    void addPlayer(int playerId);
    void removePlayer(int playerId);
    // What this squad lacks against the original one; a surplus covers what is missing in weaker bands.
    RatingBandingGroup Differences(const RatingBandingGroup& original) const;

    static short getPlayerRatingBandingId(int rating);
    static int MinAverageRating(int playerId); // of a club that may be offered the player
};

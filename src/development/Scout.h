// How a scout judges players: by what they will be some months ahead, within his errors, and by what the
// user's club has.
#pragma once

#include "development/Scouting.h"

#include <utility>
#include <vector>

// What he tells of a player in a word each
struct ScoutDescriptions {
    int rating = 0; // CONST_SCOUT_REPORT_..., 0 for nothing to say
    int potential = 0;

    static ScoutDescriptions Decode(int prediction);
    int Encode() const;
    bool operator==(const ScoutDescriptions&) const = default;
};

class Scout {
  public:
    // The ratings that he compares with
    struct Bands {
        int startingMinRating = 0, startingMaxRating = 0;
        int squadMinRating = 0, squadMaxRating = 0;
        int youthMaxRating = 0;
        static Bands OfUsersClub();
    };

    int id = 0;
    int ratingForesightMonths = 0;
    int ratingMarginOfError = 0;
    int potentialMarginOfError = 0;
    Bands bands;

    static Scout OnAssignment(int id, bool paid); // whoever is paid for takes a closer look
    static Scout Coach();                         // measures the whole squad by one scale

    // The same player is always judged alike by the same scout.
    ScoutSearchPlayer AnalysePlayer(int playerID, const std::vector<int>& preferredAttributes = {}) const;
    void Process(ScoutSearch& search) const; // fills in its report
    std::vector<ScoutSearchPlayer> FindPlayers(const ScoutSearch& search) const;

    static int GetMaxPotentialEstimate(int rating, int positions, int age);
    static int GetPlayerRatingRelativeStrength(int estimate, int minimum, int maximum); // -1, or 1 to 5
    static bool PlayerHasRequiredAttributes(int playerID, const std::vector<int>& attributes);
    static std::vector<int> GetStrongPoints(int positions); // attributes that players there have; 0 for any
    // As his ratings are shown. The truth lies somewhere in the range, seldom in its middle.
    static std::pair<int, int> RangeAround(int playerID, int value, int width);
    static void SetPotentialRange(ScoutSearchPlayer& player, int potential);
    static void SetRatingRange(ScoutSearchPlayer& player, int rating);

  private:
    int Recommend(int rating, int potential, int age) const; // CONST_SCOUT_...
    ScoutSearchPlayer Judge(int rating, int potential, int age) const;
};

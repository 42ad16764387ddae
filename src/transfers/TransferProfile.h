// What the transfer market knows about a club's squad: its shape now and at the start of the career, the
// lines that need players, and the players it would lend.
#pragma once

#include "platform/Fields.h"
#include "transfers/RatingBanding.h"

#include <vector>

struct TransferProfileData {
    short averageAge = 0; // the sum of the ages until CalculateAverageAge
    short numPlayers = 0;
    RatingBandingGroup ratingBandings;
    FIELDS(averageAge, numPlayers, ratingBandings)

    void addPlayer(int playerId);
    void removePlayer(int playerId);
    void CalculateAverageAge();
    void checkGoalkeepers(); // a spare goalkeeper of the best band counts for the band below
};

struct SquadProfilePosition {
    short numTopPlayers = 0;
    bool playersRequired = false; // stays set once it is
    short topPlayersRatingAverage = 0;
    FIELDS(numTopPlayers, playersRequired, topPlayersRatingAverage)

    void Add(int playerRating);
    void CalcAverage();
};

class SquadProfile {
  public:
    static constexpr int NUMBER_OF_TOP_PLAYERS = 18;

    SquadProfilePosition Keepers;
    SquadProfilePosition Defenders;
    SquadProfilePosition Midfielders;
    SquadProfilePosition Forwards;
    short topPlayersRatingAverage = 0;
    FIELDS(Keepers, Defenders, Midfielders, Forwards, topPlayersRatingAverage)

    void RefreshClubTopPlayers(short clubid);
    void Update(); // marks the lines that are weaker than the squad
};

struct LoanProfile {
    static constexpr int TOP_PLAYERS_FOR_TOP_CLUB_LOAN_CANDIDATES = 30; // no rival borrows them
    std::vector<int> loanCandidates;                                    // player ids, the best first
    FIELDS(loanCandidates)

    void Refresh(short clubId);
};

class TransferProfile {
  public:
    SquadProfile squadProfile;
    TransferProfileData originalProfile;
    TransferProfileData activeProfile;
    LoanProfile loanProfile;
    short originalForeigners = -1; // when the career began; -1: nobody has counted them
    FIELDS(squadProfile, originalProfile, activeProfile, loanProfile, originalForeigners)

    static constexpr int SmallSquad = 22; // players: with no more a club sells nobody, and takes whom it gets
    static constexpr int FullSquad = 34;  // has no place for a beginner
    // Clubs keep to the share of own nationals that their supporters are used to.
    static bool HasPlaceForForeigner(short clubid);
    static constexpr int WeakKeeper = 6;     // so far below his side he loses matches: it needs another one
    static int BestGoalkeeper(short clubid); // his rating, 0 without one
    static bool IsIndispensableGoalkeeper(int playerID); // of a computer club, which keeps him

    void Update(short clubid, bool setOriginalRatings); // adds the squad to what the active profile holds
    void PlayerJoinedClub(int playerID, short clubID, bool refreshClub);
    void PlayerLeftClub(int playerID, short clubID, bool refreshClub);
    void removePlayer(int playerid) { activeProfile.removePlayer(playerid); }
    void RefreshClubTopPlayers(short clubId);
    void AdjustForReputation(int reputation);
};

// A league in its running season: clubs, table, form and what was expected.
#pragma once

#include "core/DateTime.h"
#include "core/Numbers.h"
#include "game/FixtureRef.h"
#include "platform/Fields.h"
#include "world/Club.h"
#include "world/LeagueFinances.h"

#include <array>
#include <string>
#include <vector>

enum class WeekNumType { Weekend, Midweek };

class ChosenLeague {
  public:
    static constexpr int MaxClubs = 24;

    short LeagueDataID = 0;
    std::array<short, MaxClubs> ClubID{};  // a club keeps its place here all season: its club index
    std::array<byte, MaxClubs> ClubIX{};   // the table: club indexes, the leader first
    std::array<byte, MaxClubs> GamesPld{}; // these: by club index
    std::array<byte, MaxClubs> GamesWon{};
    std::array<byte, MaxClubs> GamesDrawn{};
    std::array<short, MaxClubs> GoalsFor{};
    std::array<short, MaxClubs> GoalsAgainst{};
    std::array<std::string, MaxClubs> Form;     // a letter for each game: W, D or L
    std::vector<ClubRating> PredictedStandings; // the best first
    FIELDS(LeagueDataID, ClubID, ClubIX, GamesPld, GamesWon, GamesDrawn, GoalsFor, GoalsAgainst, Form,
           PredictedStandings)

    int AssocID() const;
    int Division() const; // 1 is the top division
    int NumClubs() const;
    int NumMatches() const; // of each club in a season
    int Points(int clubIndex) const { return 3 * GamesWon[clubIndex] + GamesDrawn[clubIndex]; }
    int GoalDifference(int clubIndex) const { return GoalsFor[clubIndex] - GoalsAgainst[clubIndex]; }
    int GamesLost(int clubIndex) const {
        return GamesPld[clubIndex] - GamesWon[clubIndex] - GamesDrawn[clubIndex];
    }

    // Builds the season of a league with all its matches.
    static void Init(int leagueID, DateTime startdate, bool useInitialClubIDs, const std::string& seasonID);
    void GeneratePredictedLeagueStandings();

    int GetClubAtPos(int pos) const;               // from 0; -1 beyond the table
    int GetLeaguePositionOfClub(int clubID) const; // from 1; -1 for none
    int GetClubIDIndex(int clubID) const;          // -1 for none
    int GetNumGamesPlayed(int clubID) const;
    const std::string& GetClubForm(int clubID) const;
    int GetPointsFromLast6Games(int clubID) const; // of the whole season's form
    static int GetPointsFromForm(const std::string& form);
    int GetPredictedLeaguePosition(int clubID) const; // from 1; 0 for none
    static short GetCurrentTopClub(int leagueID);
    static int GetNumTeams(int leagueId); // 20 for an unknown league
    static std::vector<short> GetPromotionPlayoffTeams(int leagueId);
    static std::vector<short> GetRelegationPlayoffTeams(int leagueId);
    static short GetPromotionPlayoffAggWinner(FixtureRef fixture);
    static short GetRelegationPlayoffAggLoser(FixtureRef fixture);
    static std::vector<std::pair<short, int>> GetClubsByValue(int leagueID); // club id, squad value
    static LeagueFinances GetClubsByProfits(int leagueID);
    std::vector<int> BuildAllPlayersList() const; // of the leading club first
};

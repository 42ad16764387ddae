// The user's scouts, what they were asked to find, and whom they have seen.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <array>
#include <string>
#include <vector>

enum class ScoutAssignmentTypes { Player, Club, Country, League, OwnPlayer };

// One player in a report.
struct ScoutSearchPlayer {
    int playerid = 0;
    int recommendation = 0; // CONST_SCOUT_...
    bool recommendationAttributes = false;
    int prediction = 0; // descriptions of his rating (low byte) and potential (next byte)
    int rating = 0;     // his true rating when the scout looks ahead
    bool deleted = false;
    int lowerPotential = 0;
    int higherPotential = 0;
    int lowerRating = 0;
    int higherRating = 0;
    FIELDS(playerid, recommendation, recommendationAttributes, prediction, rating, deleted, lowerPotential,
           higherPotential, lowerRating, higherRating)
};

// An assignment, and once it is done its report.
struct ScoutSearch {
    std::string searchid;
    int staffid = 0; // the scout
    DateTime datestart;
    DateTime dateend = DateTime::max(); // the maximum date while he is out
    ScoutAssignmentTypes type = ScoutAssignmentTypes::Player;
    std::array<int, 2> id{};       // the player; of an own player also the scouting level
    int positions = 0;             // mask, 0 for any
    std::array<int, 2> age{};      // 0, 0 for any
    std::array<double, 2> value{}; // 0, 0 for any
    int contractLength = 0;        // a row of the contract table, 0 for any
    int transferStatus = -1;
    int league = 0;
    int club = 0;
    int nationality = 0;
    std::vector<int> countries; // association ids, empty for the default ones
    std::vector<ScoutSearchPlayer> results;
    bool viewed = false;
    FIELDS(searchid, staffid, datestart, dateend, type, id, positions, age, value, contractLength,
           transferStatus, league, club, nationality, countries, results, viewed)
};

// What a screen asks a scout to find.
struct ScoutingOptions {
    std::vector<int> positions;
    std::array<int, 2> age{};
    std::array<double, 2> value{};
    int contractLength = 0;
    int transferStatus = 0;
    int league = 0;
    std::vector<int> country; // association ids
    int club = 0;
    int nationality = 0;
};

struct ScoutedAttributesPlayer {
    DateTime date;
    float attributeEffect = 0; // the share of hidden attributes that is known, 0 to 1
    FIELDS(date, attributeEffect)
};

// What the coaches think of a player.
struct CoachReport {
    DateTime datestart;
    DateTime dateend = DateTime::max();
    float CoachingFacilityRating = 0;
    std::string currentAbility;
    int currentRating = 0;
    std::string potentialAbility;
    std::array<int, 2> potentialRatingRange{};
    std::string keyPosition;
    std::string secondPosition;
    std::vector<int> similarPlayerIDs;
    bool reportBoostActivated = false;
    FIELDS(datestart, dateend, CoachingFacilityRating, currentAbility, currentRating, potentialAbility,
           potentialRatingRange, keyPosition, secondPosition, similarPlayerIDs, reportBoostActivated)
};

class Scouting {
  public:
    std::vector<int> Scouts;                                 // their ids
    std::vector<ScoutSearch> ScoutingSearch;                 // in the order of their start
    Dictionary<int, ScoutedAttributesPlayer> PlayersScouted; // by player id
    Dictionary<int, CoachReport> CoachReports;               // by player id
    FIELDS(Scouts, ScoutingSearch, PlayersScouted, CoachReports)

    void DeleteCoachReports(); // those older than six months

    // How good a player of the user's club may become, as far as the club can tell. Kept until the scouting
    // facility knows better.
    const ScoutSearchPlayer& GetOwnPlayerPotential(int playerID);

    // The club has no scouts yet.
    void Init() {}                                 // of a new career
    bool Process() { return false; }               // once a day; true when a report has come in
    int GetAvailableScoutId() const { return -1; } // -1 for none
    bool CreateScoutCountryReport(int /*scoutId*/, const ScoutingOptions&) { return false; }
    bool ProcessUncompleteScoutReports(const std::string& /*searchId*/) { return false; }
};

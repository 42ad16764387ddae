// The user's scouts, what they were asked to find, and whom they have seen.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/RGYBCode.h"
#include "platform/Fields.h"

#include <array>
#include <functional>
#include <string>
#include <vector>

enum class ScoutAssignmentTypes { Player, Club, Country, League, OwnPlayer }; // saves keep the numbers

enum class TransferStatusScoutTypes { ANY, NOT_LISTED, LOAN_LISTED, TRANSFER_LISTED, FREE_AGENT };

// One player in a report.
struct ScoutSearchPlayer {
    int playerid = 0;
    int recommendation = 0; // CONST_SCOUT_...
    bool recommendationAttributes = false;
    int prediction = 0; // descriptions of his rating (low byte) and potential (next byte)
    int rating = 0;     // his true rating when the scout looks ahead
    bool deleted = false;
    int lowerPotential = 0; // these: as they are shown
    int higherPotential = 0;
    int lowerRating = 0;
    int higherRating = 0;
    FIELDS(playerid, recommendation, recommendationAttributes, prediction, rating, deleted, lowerPotential,
           higherPotential, lowerRating, higherRating)
};

// What a scout is asked to find; zeros and empty lists stand for any.
struct ScoutingOptions {
    static constexpr int TopAge = 35; // this or more, as the next
    static constexpr double TopValue = 100'000'000;

    std::vector<int> positions;
    std::array<int, 2> age{};
    std::array<double, 2> value{};
    int contractLength = 0; // a Constants::SearchEnquiry
    TransferStatusScoutTypes transferStatus{};
    int league = 0;
    std::vector<int> country; // association ids; empty for those around the user's club
    int club = 0;
    int nationality = 0;
    std::vector<int> scoutfor;   // CONST_SCOUT_FOR_...
    std::vector<int> attributes; // in which he must be better than in most
    FIELDS(positions, age, value, contractLength, transferStatus, league, country, club, nationality,
           scoutfor, attributes)

    bool operator==(const ScoutingOptions&) const = default;
    int PositionMask() const;  // 0 for any
    bool IsForKeepers() const; // and for nobody else: theirs are other attributes
};

// An assignment, and once it is done its report.
struct ScoutSearch {
    std::string searchid;
    int staffid = 0; // the scout
    DateTime datestart;
    DateTime dateend = DateTime::max(); // the maximum date while he is out
    ScoutAssignmentTypes type = ScoutAssignmentTypes::Player;
    std::array<int, 2> id{}; // the player; of an own player also the scouting level
    ScoutingOptions options;
    std::vector<ScoutSearchPlayer> results;
    FIELDS(searchid, staffid, datestart, dateend, type, id, options, results)

    bool IsRunning() const { return dateend == DateTime::max() && type != ScoutAssignmentTypes::OwnPlayer; }
    bool IsReport() const { return dateend != DateTime::max(); }
};

struct ScoutedAttributesPlayer {
    DateTime date;             // of the report that showed him
    float attributeEffect = 0; // the share of hidden attributes that is known, 0 to 1
    FIELDS(date, attributeEffect)
};

// What the coaches think of a player.
struct CoachReport {
    DateTime datestart;
    DateTime dateend = DateTime::max();
    float CoachingFacilityRating = 0;
    std::string currentAbility; // these: text keys
    std::string potentialAbility;
    int currentRating = 0;
    std::array<int, 2> potentialRatingRange{};
    std::vector<int> similarPlayerIDs;
    std::vector<std::string> lastWords; // of the report that this one renews
    FIELDS(datestart, dateend, CoachingFacilityRating, currentAbility, currentRating, potentialAbility,
           potentialRatingRange, similarPlayerIDs, lastWords)
};

class Scouting {
  public:
    std::vector<int> Scouts;                                 // their ids
    std::vector<ScoutSearch> ScoutingSearch;                 // in the order of their start
    Dictionary<int, ScoutedAttributesPlayer> PlayersScouted; // by player id
    Dictionary<int, CoachReport> CoachReports;               // by player id; CoachReports.h makes them
    ScoutingOptions LastSearch;                              // that the manager himself has asked for
    FIELDS(Scouts, ScoutingSearch, PlayersScouted, CoachReports, LastSearch)

    // What the scouting network gives, by its level
    static int GetNoOfScouts(int level);
    static int GetScoutReportReturnTime(int level); // days
    static int GetResultsAmount(int level);         // players in a report
    static int GetNationsSelectable(int level);
    static int GetPositionsSelectable(int level);
    static int GetScoutPotentialRange(); // these: how wide an estimate is, today
    static int GetScoutRatingRange();
    static RGYBCompatibility GetChemistry(int playerID);   // how well he fits in,
    static RGYBCompatibility JudgeChemistry(int playerID); // and how well the network thinks he would

    // The scouts
    void Init();                                // as many as the club may have
    void ResetScouts();                         // after the facilities were reset: two, without any report
    int GetAvailableScoutId() const;            // -1 for none
    int GetBusyScoutAmount() const;             // who are out
    ScoutSearch* GetCurrentSearch(int scoutId); // null when he is free
    const ScoutSearch* GetCurrentSearch(int scoutId) const;

    // Assignments. A scout who is out takes none.
    bool CreateScoutCountryReport(int scoutId, const ScoutingOptions& options);
    bool CreateScoutLeagueReport(int scoutId, const ScoutingOptions& options);
    bool CreateScoutClubReport(int scoutId, const ScoutingOptions& options);
    bool CreateScoutPlayerReport(int playerID);         // by the first who is free; says why not
    std::vector<int> GetAvailableSearchNations() const; // the continents where they may look for players
    const ScoutSearch* IsPlayerBeingScouted(int playerID) const; // null for no
    void CallBackFrom(int playerID);                             // the club sees him every day now
    DateTime GetReturnDate(const ScoutSearch& search) const;

    // A report at once for credits, or a week earlier for a video
    int GetFinishCost(const ScoutSearch& search) const;
    void BuyFinishReport(const std::string& searchId, int credits, std::function<void()> whenDone);
    void EarnWeek(const std::string& searchId, std::function<void()> whenDone);

    bool Process(); // once a day; true when a report has come in
    // Those that are due, or the named one before its time. True when there was any.
    bool ProcessUncompleteScoutReports(const std::string& searchId = {});
    void TellOfEmptyReports() const; // those of this hour; on the main thread

    // Reports
    ScoutSearch* GetScoutSearchById(const std::string& searchId);
    bool FindsAnybody(const ScoutSearch& search) const;                  // if it ended now
    ScoutSearchPlayer* FindPlayerReportWithinScoutReports(int playerID); // the latest; null for none
    void DeleteCoachReports();                                           // those older than six months

    // How good a player of the user's club may become, as far as the club can tell. Kept until the scouting
    // facility knows better.
    const ScoutSearchPlayer& GetOwnPlayerPotential(int playerID);

  private:
    bool StartSearch(int scoutId, ScoutAssignmentTypes type, const ScoutingOptions& options);
    ScoutSearch& AddSearch(int scoutId, ScoutAssignmentTypes type);
    void DeleteOldReports();
};

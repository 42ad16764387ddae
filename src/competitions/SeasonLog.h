// How the seasons ended: who went up, who went down, who won the cups.
#pragma once

#include "core/Dictionary.h"
#include "platform/Fields.h"

#include <array>
#include <string>
#include <vector>

// One league of a season.
struct PromotionLog {
    std::array<short, 8> PromotedClubs{}; // of a top division: the first eight; 0 is an empty place
    std::array<short, 4> RelegatedClubs{};
    std::vector<short> AllLeaguePositions; // in the order of the final table
    FIELDS(PromotedClubs, RelegatedClubs, AllLeaguePositions)
};

// One association's season.
struct SeasonLog {
    std::string SeasonID;
    std::vector<PromotionLog> Leagues; // by division, the top one first
    std::vector<short> CupWinners;
    Dictionary<int, short> CupRunnersUp; // cup data id -> club id
    FIELDS(SeasonID, Leagues, CupWinners, CupRunnersUp)

    SeasonLog() = default;
    SeasonLog(int associationID, std::string seasonID);

    int GetDivision(short clubID) const;   // in which it played, from 1; 0 for none
    int GetFinalPlace(short clubID) const; // there, likewise
};

// Every season id of the career, numbered in the order of its making.
class SeasonIDStringManager {
  public:
    std::vector<std::string> seasonIdIndex;
    FIELDS(seasonIdIndex)

    void AddEntry(const std::string& seasonId);
    int FindID(const std::string& seasonId) const;
    const std::string& FindStr(int index) const { return seasonIdIndex.at(index); }
};

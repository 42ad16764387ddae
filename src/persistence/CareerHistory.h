// The past of a career, in rows that are added and never changed. The recent ones are part of the career; the
// others lie in the database of its slot (SQLiteService.h), which forgets what retired players did on the
// pitch.
#pragma once

#include "club/AwardType.h"
#include "core/Dictionary.h"
#include "platform/Fields.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "transfers/Transfer.h"
#include "world/Accounts.h"

#include <array>
#include <atomic>
#include <memory>
#include <string>
#include <tuple>
#include <vector>

// What a player did for a club in one competition of a season that has ended.
struct CareerItemRec {
    int Id = 0;
    int PlayerId = 0;
    short ClubId = 0;
    std::string SeasonId;
    int CompetitionType = 0;
    int CompetitionId = 0;
    StatContainer Stats;

    template <class Visitor>
    void fields(Visitor& visit) {
        visit("Id", Id), visit("PlayerId", PlayerId), visit("ClubId", ClubId), visit("SeasonId", SeasonId);
        visit("CompetitionType", CompetitionType), visit("CompetitionId", CompetitionId);
        constexpr std::array counters = {"Goal",       "Assist",      "App",       "SubApp",
                                         "Yellows",    "Reds",        "TotalPerf", "MotM",
                                         "MinsPlayed", "CleanSheets", "OwnGoals",  "NotAvail"};
        for (std::size_t i = 0; i < counters.size(); ++i) visit(counters[i], Stats.Stats[i]);
    }
};

struct PlayerAwardRec {
    int Id = 0;
    AwardType awardType{};
    std::string SeasonId;
    int Month = 0;           // the month that was judged, 1 to 12; for awards of a year the last one
    int CompetitionType = 0; // CONST_COMPETITION_TYPE_..., 0 for none
    int CompetitionId = 0;
    int PlayerId = 0;
    short ClubId = 0; // his club when he got it

    FIELDS(Id, awardType, SeasonId, Month, CompetitionType, CompetitionId, PlayerId, ClubId)
};

// The best eleven of a month or a season: keeper, defenders, midfielders and forwards, each from left to
// right.
struct BestTeamAwardRec {
    int Id = 0;
    std::string SeasonId;
    int MonthId = 0; // 1 to 12; 0 for the whole season
    int CompetitionType = 0;
    int CompetitionId = 0;
    std::array<int, 11> PlayerId{};
    std::array<short, 11> ClubId{};
    std::array<float, 11> playerAvg{}; // match ratings

    FIELDS(Id, SeasonId, MonthId, CompetitionType, CompetitionId, PlayerId, ClubId, playerAvg)
};

// The names as they were then.
struct TransferHistoryRec : Transfer {
    int Id = 0;
    short AssocIDOld = 0, AssocIDNew = 0;
    int LeagueIDOld = 0, LeagueIDNew = 0;
    std::string ClubNameOld, ClubNameNew, PlayerName;
    int PlayerAge = 0;

    template <class Visitor>
    void fields(Visitor& visit) {
        visit("Id", Id);
        Transfer::fields(visit);
        visit("AssocIDOld", AssocIDOld), visit("AssocIDNew", AssocIDNew);
        visit("LeagueIDOld", LeagueIDOld), visit("LeagueIDNew", LeagueIDNew);
        visit("ClubNameOld", ClubNameOld), visit("ClubNameNew", ClubNameNew);
        visit("PlayerName", PlayerName), visit("PlayerAge", PlayerAge);
    }
};

// Who has ended his career, for the lists that go on naming him.
struct RetiredPlayerRec {
    int Id = 0;
    int PlayerId = 0;
    std::string SeasonId; // in which he left the world
    std::string Forename, Surname, PhotoFileName;
    short CountryDataID = 0;
    int Position = 0, PreferredPosition = 0;
    byte Description = 0;
    DateTime DateOfBirth;
    ::Foot Foot{};
    byte Height = 0, Weight = 0;
    byte StartRating = 0, Potential = 0, GeneratedPotential = 0;
    byte RGYBCode = 0;
    byte HairColour = 0, HairStyle = 0, SkinColour = 0, FacialHair = 0;
    byte AttributesRankVotes = 0;
    std::string AttributesRank;
    int PlayerDataID = 0;
    DateTime RespawnDate;

    FIELDS(Id, PlayerId, SeasonId, Forename, Surname, PhotoFileName, CountryDataID, Position,
           PreferredPosition, Description, DateOfBirth, Foot, Height, Weight, StartRating STORED_AS(Rating),
           Potential, GeneratedPotential, RGYBCode, HairColour, HairStyle, SkinColour, FacialHair,
           AttributesRankVotes, AttributesRank, PlayerDataID, RespawnDate)
};

// The first rows lie in the database of the slot, with the keys from 1 to `stored`; the recent ones are here.
template <class Row>
struct HistoryTable {
    int stored = 0;
    std::vector<Row> recent;
    FIELDS(stored, recent)
};

struct HistoryTables {
    std::tuple<HistoryTable<CareerItemRec>, HistoryTable<PlayerAwardRec>, HistoryTable<BestTeamAwardRec>,
               HistoryTable<TransferHistoryRec>, HistoryTable<RetiredPlayerRec>>
        all;

    template <class Row>
    HistoryTable<Row>& Of() {
        return std::get<HistoryTable<Row>>(all);
    }
    template <class Work>
    void ForEach(Work work) {
        std::apply([&](auto&... tables) { (work(tables), ...); }, all);
    }
    template <class Visitor>
    void fields(Visitor& visit) {
        ForEach([&]<class Row>(HistoryTable<Row>& table) { visit(records::typeName<Row>(), table); });
    }
};

// What a save hands to the database.
struct HistorySave {
    int slot = -1;
    std::string career;
    HistoryTables tables;
    std::atomic<bool> isStored = false;
};

struct CareerHistory {
    int slot = -1;      // whose database it is
    std::string career; // the id of its saves (SaveMetadata.h): another one's past isn't taken for its own
    HistoryTables tables;
    Accounts::EndedSeason lastAccounts;    // until another season is closed
    std::shared_ptr<HistorySave> lastSave; // its rows leave the career once they are stored
    Dictionary<int, PlayerData>
        formerPlayers; // those whom somebody has asked about since the career was opened

    template <class Visitor>
    void fields(Visitor& visit) {
        visit("slot", slot), visit("tables", tables), visit("lastAccounts", lastAccounts);
    }
};

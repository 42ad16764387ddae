// The past of a career, in rows that are added and never changed. The recent ones are part of the career; the
// others lie in the database of its slot (SQLiteService.h).
#pragma once

#include "club/AwardType.h"
#include "platform/Fields.h"
#include "players/PlayerCareerStats.h"
#include "transfers/Transfer.h"

#include <array>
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

struct TransferHistoryRec : Transfer {
    int Id = 0;

    template <class Visitor>
    void fields(Visitor& visit) {
        visit("Id", Id);
        Transfer::fields(visit);
    }
};

struct CareerHistory {
    std::tuple<std::vector<CareerItemRec>, std::vector<PlayerAwardRec>, std::vector<BestTeamAwardRec>,
               std::vector<TransferHistoryRec>>
        recent;
    int slot = -1;      // whose database holds the older rows
    int storedRows = 0; // the last key there that belongs to this career

    template <class Row>
    void Add(Row row) {
        std::get<std::vector<Row>>(recent).push_back(std::move(row));
    }

    template <class Visitor>
    void fields(Visitor& visit) {
        visit("slot", slot), visit("storedRows", storedRows);
        const auto visitTable = [&]<class Row>(std::vector<Row>& rows) {
            visit(records::typeName<Row>(), rows);
        };
        std::apply([&](auto&... rows) { (visitTable(rows), ...); }, recent);
    }
};

// The database that comes with the game: transfer rules, calendars and stadium building. Read, never changed.
#pragma once

#include "core/Numbers.h"
#include "platform/Database.h"

#include <array>
#include <string>

// A league's partners on the transfer market; 0 is none.
struct LeagueDataRec {
    static constexpr const char* table = "LeagueDataRec";
    int Id = 0;
    short leagueId = 0;
    std::string name;
    byte transferTier = 0;
    std::array<byte, 18> partners{}; // three levels of six leagues
};

struct ClubDataRec {
    static constexpr const char* table = "ClubDataRec";
    int Id = 0;
    short clubId = 0;
    short clubDataId = 0;
    std::string name;
    byte transferTier = 0;
    std::array<short, 6> rivals{};
};

struct TransferWindowRec {
    static constexpr const char* table = "TransferWindowRec";
    int Id = 0;
    int AssociationId = 0;
    std::string Name;
    int StartDay = 0, StartMonth = 0;
    int EndDay = 0, EndMonth = 0;
};

struct TransferTierRec {
    static constexpr const char* table = "TransferTierRec";
    int Id = 0; // the tier; 1 is the strongest
    int MinimumSkill = 0, MaximumSkill = 0;
    int MaximumSquadSize = 0;
    int GoalkeeperCount = 0, DefenderCount = 0, MidfielderCount = 0, AttackerCount = 0;
    int Under23Count = 0, Over30Count = 0;
    int MinimumPotential = 0, MaximumPotential = 0;
    int MaxU23Value = 0, MaxU30Value = 0, MaxO29Value = 0;
    int MinSquadValue = 0;
};

// Season weeks of a league's rounds; the list ends at the first 0.
struct LeagueScheduleRec {
    static constexpr const char* table = "LeagueScheduleRec";
    int Id = 0;
    short leagueId = 0;
    bool isMidweek = false;
    std::array<byte, 43> weeks{};
};

// One round of a domestic cup.
struct CupScheduleRec {
    static constexpr const char* table = "CupScheduleRec";
    int Id = 0;
    short cupdataid = 0;
    int numteams = 0; // byes included
    int weeknum = 0, weeknum2 = 0;
    int legs = 0; // 0 means one
    int roundnumber = 0;
    int byenumteams = 0;
    int midweek = 0;
    std::string roundname; // a text key
    int newTeams = 0;      // clubs that enter in this round
    bool extratime = false;
    bool continental = false; // the new clubs are those who play on the continent
};

// One round of a continental competition.
struct ContinentalCompScheduleRec {
    static constexpr const char* table = "ContinentalCompScheduleRec";
    static constexpr int NoWeek = -2;
    int Id = 0;
    short compId = 0;
    std::string compStage; // "qualifiers", "groupstage" or "knockout"
    int numTeams = 0;
    int groupSize = 0;
    int legs = 0;
    std::array<int, 8> weekNums{}; // NoWeek where there is none
    int midWeek = 0;
    int day = 0; // of the week, Sunday 0
    std::string roundName;
    int numNewTeams = 0;
};

struct ContinentalCompEntrantDataRec {
    static constexpr const char* table = "ContinentalCompEntrantDataRec";
    int Id = 0;
    short competitionId = 0;
    short clubId = 0;
    short compStage = 0;
};

struct SuperCupEntrantDataRec : ContinentalCompEntrantDataRec {
    static constexpr const char* table = "SuperCupEntrantDataRec";
};

// A stadium in eight pieces, clockwise; odd places are corners.
struct StadiumBuildingRec {
    static constexpr const char* table = "StadiumBuildingRec";
    int Id = 0;
    short clubId = 0; // the club's data id
    std::array<byte, 8> stands{};
    std::array<byte, 8> roofs{};
};

struct StadiumBuildTimesRec {
    static constexpr const char* table = "StadiumBuildTimesRec";
    int Id = 0;
    short level = 0;
    int cornerDays = 0, goalDays = 0, standDays = 0;
};

struct StadiumPieceCapacitiesRec {
    static constexpr const char* table = "StadiumPieceCapacitiesRec";
    int Id = 0;
    short pieceId = 0; // the level
    int cornerAmount = 0, goalAmount = 0, standAmount = 0;
};

// Columns "prefix1", "prefix2" ...
template <class Visitor, class List>
void numbered(Visitor& v, const std::string& prefix, List& list, int digits = 1, int from = 1) {
    for (auto& value : list) {
        std::string number = std::to_string(from++);
        if (static_cast<int>(number.size()) < digits) number = "0" + number;
        v((prefix + number).c_str(), value);
    }
}

template <class V>
void fields(V& v, LeagueDataRec& r) {
    v("Id", r.Id), v("leagueId", r.leagueId), v("name", r.name), v("transferTier", r.transferTier);
    for (int i = 0; i < 18; ++i) {
        v(("level" + std::to_string(i / 6 + 1) + "LeagueId" + std::to_string(i % 6 + 1)).c_str(),
          r.partners[i]);
    }
}
template <class V>
void fields(V& v, ClubDataRec& r) {
    v("Id", r.Id), v("clubId", r.clubId), v("clubDataId", r.clubDataId), v("name", r.name);
    v("transferTier", r.transferTier);
    numbered(v, "rivalclubId", r.rivals);
}
template <class V>
void fields(V& v, TransferWindowRec& r) {
    v("Id", r.Id), v("AssociationId", r.AssociationId), v("Name", r.Name);
    v("StartDay", r.StartDay), v("StartMonth", r.StartMonth), v("EndDay", r.EndDay),
        v("EndMonth", r.EndMonth);
}
template <class V>
void fields(V& v, TransferTierRec& r) {
    v("Id", r.Id), v("MinimumSkill", r.MinimumSkill), v("MaximumSkill", r.MaximumSkill);
    v("MaximumSquadSize", r.MaximumSquadSize), v("GoalkeeperCount", r.GoalkeeperCount);
    v("DefenderCount", r.DefenderCount), v("MidfielderCount", r.MidfielderCount);
    v("AttackerCount", r.AttackerCount), v("Under23Count", r.Under23Count), v("Over30Count", r.Over30Count);
    v("MinimumPotential", r.MinimumPotential), v("MaximumPotential", r.MaximumPotential);
    v("MaxU23Value", r.MaxU23Value), v("MaxU30Value", r.MaxU30Value), v("MaxO29Value", r.MaxO29Value);
    v("MinSquadValue", r.MinSquadValue);
}
template <class V>
void fields(V& v, LeagueScheduleRec& r) {
    v("Id", r.Id), v("leagueId", r.leagueId), v("isMidweek", r.isMidweek);
    numbered(v, "week", r.weeks, 2);
}
template <class V>
void fields(V& v, CupScheduleRec& r) {
    v("Id", r.Id), v("cupdataid", r.cupdataid), v("numteams", r.numteams), v("weeknum", r.weeknum);
    v("weeknum2", r.weeknum2), v("legs", r.legs), v("roundnumber", r.roundnumber);
    v("byenumteams", r.byenumteams), v("midweek", r.midweek), v("roundname", r.roundname);
    v("newTeams", r.newTeams), v("extratime", r.extratime), v("continental", r.continental);
}
template <class V>
void fields(V& v, ContinentalCompScheduleRec& r) {
    v("Id", r.Id), v("compId", r.compId), v("compStage", r.compStage), v("numTeams", r.numTeams);
    v("groupSize", r.groupSize), v("legs", r.legs);
    numbered(v, "weekNum", r.weekNums);
    v("midWeek", r.midWeek), v("day", r.day), v("roundName", r.roundName), v("numNewTeams", r.numNewTeams);
}
template <class V>
void fields(V& v, ContinentalCompEntrantDataRec& r) {
    v("Id", r.Id), v("competitionId", r.competitionId), v("clubId", r.clubId), v("compStage", r.compStage);
}
template <class V>
void fields(V& v, StadiumBuildingRec& r) {
    v("Id", r.Id), v("clubId", r.clubId);
    numbered(v, "stand", r.stands);
    numbered(v, "roof", r.roofs);
}
template <class V>
void fields(V& v, StadiumBuildTimesRec& r) {
    v("Id", r.Id), v("level", r.level), v("cornerDays", r.cornerDays), v("goalDays", r.goalDays);
    v("standDays", r.standDays);
}
template <class V>
void fields(V& v, StadiumPieceCapacitiesRec& r) {
    v("Id", r.Id), v("pieceId", r.pieceId), v("cornerAmount", r.cornerAmount), v("goalAmount", r.goalAmount);
    v("standAmount", r.standAmount);
}

namespace StaticDatabase {
// Copies the packaged file into the data folder and opens it. Throws when that fails.
void Start();
Database& Get(); // starts it when nobody has
} // namespace StaticDatabase

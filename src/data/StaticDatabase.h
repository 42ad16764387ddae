// The database that comes with the game: transfer rules, calendars and stadium building. Read, never changed.
#pragma once

#include "core/Numbers.h"
#include "platform/Database.h"

#include <array>
#include <string>

// A league's partners on the transfer market; 0 is none.
struct LeagueDataRec {
    int Id = 0;
    short leagueId = 0;
    std::string name;
    byte transferTier = 0;
    std::array<byte, 6> level1LeagueId{}, level2LeagueId{}, level3LeagueId{}; // from close to distant
    FIELDS(Id, leagueId, name, transferTier, level1LeagueId, level2LeagueId, level3LeagueId)
};

struct ClubDataRec {
    int Id = 0;
    short clubId = 0;
    short clubDataId = 0;
    std::string name;
    byte transferTier = 0;
    std::array<short, 6> rivalclubId{};
    FIELDS(Id, clubId, clubDataId, name, transferTier, rivalclubId)
};

struct TransferWindowRec {
    int Id = 0;
    int AssociationId = 0;
    std::string Name;
    int StartDay = 0, StartMonth = 0;
    int EndDay = 0, EndMonth = 0;
    FIELDS(Id, AssociationId, Name, StartDay, StartMonth, EndDay, EndMonth)
};

struct TransferTierRec {
    int Id = 0; // the tier; 1 is the strongest
    int MinimumSkill = 0, MaximumSkill = 0;
    int MaximumSquadSize = 0;
    int GoalkeeperCount = 0, DefenderCount = 0, MidfielderCount = 0, AttackerCount = 0;
    int Under23Count = 0, Over30Count = 0;
    int MinimumPotential = 0, MaximumPotential = 0;
    int MaxU23Value = 0, MaxU30Value = 0, MaxO29Value = 0;
    int MinSquadValue = 0;
    FIELDS(Id, MinimumSkill, MaximumSkill, MaximumSquadSize, GoalkeeperCount, DefenderCount, MidfielderCount,
           AttackerCount, Under23Count, Over30Count, MinimumPotential, MaximumPotential, MaxU23Value,
           MaxU30Value, MaxO29Value, MinSquadValue)
};

// Season weeks of a league's rounds; the list ends at the first 0.
struct LeagueScheduleRec {
    int Id = 0;
    short leagueId = 0;
    bool isMidweek = false;
    std::array<byte, 43> week{};
    FIELDS(Id, leagueId, isMidweek, week)
};

// One round of a domestic cup.
struct CupScheduleRec {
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
    FIELDS(Id, cupdataid, numteams, weeknum, weeknum2, legs, roundnumber, byenumteams, midweek, roundname,
           newTeams, extratime, continental)
};

// One round of a continental competition.
struct ContinentalCompScheduleRec {
    static constexpr int NoWeek = -2;
    int Id = 0;
    short compId = 0;
    std::string compStage; // "qualifiers", "groupstage" or "knockout"
    int numTeams = 0;
    int groupSize = 0;
    int legs = 0;
    std::array<int, 8> weekNum{}; // NoWeek where there is none
    int midWeek = 0;
    int day = 0; // of the week, Sunday 0
    std::string roundName;
    int numNewTeams = 0;
    FIELDS(Id, compId, compStage, numTeams, groupSize, legs, weekNum, midWeek, day, roundName, numNewTeams)
};

struct ContinentalCompEntrantDataRec {
    int Id = 0;
    short competitionId = 0;
    short clubId = 0;
    short compStage = 0;
    FIELDS(Id, competitionId, clubId, compStage)
};

struct SuperCupEntrantDataRec : ContinentalCompEntrantDataRec {};

// A stadium in eight pieces, clockwise; odd places are corners.
struct StadiumBuildingRec {
    int Id = 0;
    short clubId = 0; // the club's data id
    std::array<byte, 8> stand{};
    std::array<byte, 8> roof{};
    FIELDS(Id, clubId, stand, roof)
};

struct StadiumBuildTimesRec {
    int Id = 0;
    short level = 0;
    int cornerDays = 0, goalDays = 0, standDays = 0;
    FIELDS(Id, level, cornerDays, goalDays, standDays)
};

struct StadiumPieceCapacitiesRec {
    int Id = 0;
    short pieceId = 0; // the level
    int cornerAmount = 0, goalAmount = 0, standAmount = 0;
    FIELDS(Id, pieceId, cornerAmount, goalAmount, standAmount)
};

namespace StaticDatabase {
// Copies the packaged file into the data folder and opens it. Throws when that fails.
void Start();
Database& Get(); // starts it when nobody has
} // namespace StaticDatabase

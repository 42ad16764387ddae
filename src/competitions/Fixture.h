// One match: who plays whom, when and where, and after it what happened. Index 0 is the home side, 1 the away
// side.
#pragma once

#include "core/DateTime.h"
#include "core/Numbers.h"
#include "game/FixtureRef.h"
#include "platform/Fields.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

struct GameEvent {
    int playerid = 0;
    int time = 0; // minute
    FIELDS(playerid, time)
};
struct Goal : GameEvent {
    int type =
        0; // CONST_GOALTYPE_...; an own goal names the player who scored it and counts for the other club
    MORE_FIELDS(GameEvent, type)
};
struct Assist : GameEvent {
    int type = 0; // CONST_ASSISTTYPE_...
    MORE_FIELDS(GameEvent, type)
};
struct Injury : GameEvent {
    int length = 0; // days
    int type = 0;   // an id of InjuriesData
    MORE_FIELDS(GameEvent, length, type)
};
struct Sub {
    int playeronid = 0;
    int playeroffid = 0;
    int time = 0;
    FIELDS(playeronid, playeroffid, time)
};

struct FixturePlayer {
    int playerId = 0;      // 0 is an empty place
    short timeStarted = 0; // 0 for a starter; -1 for a substitute who stayed on the bench
    short timeFinished = 0;
    byte performance = 0; // match rating, 0 to 10
    FIELDS(playerId, timeStarted, timeFinished, performance)

    int TimePlayed() const { return timeFinished - timeStarted; }
};

// One side of a match that is being played or was played.
struct FixtureClub {
    short clubId = 0;
    short managerId = 0;
    byte possession = 0; // percent
    byte shotsongoal = 0;
    byte shotsontarget = 0;
    byte corners = 0;
    byte formationId = 0;
    std::array<FixturePlayer, 18> playerData; // 11 starters in line-up order, 7 substitutes
    FIELDS(clubId, managerId, possession, shotsongoal, shotsontarget, corners, formationId, playerData)

    bool Contains(int playerId) const { return TeamPosition(playerId) >= 0; }
    int TeamPosition(int playerId) const; // -1 for none
    float GetPlayerShareOfMatch(int playerId) const;
};

struct Fixture {
    std::array<short, 2> clubId{}; // 0: not yet known
    DateTime Time;
    bool isPlayed = false;
    int dateoffset = 0; // round of the league, from 1
    int countryid = 0;
    int competitiontype = 0; // CONST_COMPETITION_TYPE_...
    int competitionid = 0;
    bool finalCompetitionFixture = false;
    // Goals of the first leg when this is the second: [0] of the club that was at home then and is away now;
    // -1: none
    std::array<std::int8_t, 2> leg1Score = {-1, -1};
    std::array<byte, 2> score{};
    std::array<std::int8_t, 2> penalty = {-1, -1}; // shoot-out, -1 for none
    std::vector<FixtureClub> fixtureClubs;         // two from the start of the match, else empty
    int stadiumid = 0;
    int attendance = 0;
    std::vector<Goal> goal;
    std::vector<Assist> assist;
    std::vector<GameEvent> yellow;
    std::vector<GameEvent> red;
    std::vector<Injury> injury;
    std::vector<Sub> sub;
    int manofmatch = 0; // player id
    FIELDS(clubId, fixtureClubs, Time, isPlayed, dateoffset, countryid, competitiontype, competitionid,
           finalCompetitionFixture, leg1Score, score, penalty, stadiumid, attendance, goal, assist, yellow,
           red, injury, sub, manofmatch)

    short homeClubId() const { return clubId[0]; }
    short awayClubId() const { return clubId[1]; }
    int homeScore() const { return score[0]; }
    int awayScore() const { return score[1]; }
    int homeActualScore() const { return score[0] + (penalty[0] > 0 ? penalty[0] : 0); } // with the shoot-out
    int awayActualScore() const { return score[1] + (penalty[1] > 0 ? penalty[1] : 0); }
    bool IsForClub(int club) const { return club == clubId[0] || club == clubId[1]; }

    void setClubIds(short home, short away); // and the stadium
    void InitPreMatch();                     // makes room for the details
    void setPenalties(int home, int away);
    void setleg1Score(int home, int away);
    void UpdateClubStats(int side, byte possession, byte shots, byte shotsOnTarget, byte corners);
    int addGoal(int playerId, int minute, int type); // its place in the list
    void addAssist(int playerId, int minute, int type);
    void addInjury(int playerId, int minute, int length, int type);
    void addSub(int playerOffId, int playerOnId, int minute);
    void addYellow(int playerId, int minute);
    void addRed(int playerId, int minute);

    int goalsForPlayer(int playerId) const;
    int countYellowForPlayer(int playerId) const;
    bool WasPlayerSentOff(int playerId) const;
    int MinsForPlayer(int playerId) const;
    int PerformanceForPlayer(int playerId) const;
    float GetPlayerShareOfMatch(int playerId) const; // 0, 0.5 or 1
    bool IsBigMatch() const;

    // Around every match, quick or full
    static void PreFixture(FixtureRef fixture, DateTime fixturetime);
    static void PostMatch(FixtureRef fixture, DateTime fixturetime);

    // The same two clubs at the same time
    friend bool operator==(const Fixture& a, const Fixture& b) {
        return a.Time == b.Time && a.clubId == b.clubId;
    }
};

// One round of a cup, a group or a league.
struct Turn {
    DateTime Date;
    std::vector<FixtureRef> Fixtures;
    FIELDS(Date, Fixtures)

    int NumFixtures() const { return static_cast<int>(Fixtures.size()); }
};

struct NextFixtureInfo {
    int leaguedataid = 0;
    DateTime date;
    FixtureRef fixture;
};

struct FirstFixtureDetails {
    DateTime Date;
    short Opponent = 0;
    std::string Venue; // "home" or "away"
    int CompetitionID = -1;
    int CompetitionType = -1;
    FIELDS(Date, Opponent, Venue, CompetitionID, CompetitionType)
};

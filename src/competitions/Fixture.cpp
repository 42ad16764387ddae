#include "competitions/Fixture.h"

#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/matchday/MatchReportData.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "world/Club.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

using namespace Constants;

// --- One side

int FixtureClub::TeamPosition(int playerId) const {
    const auto slot = std::ranges::find(playerData, playerId, &FixturePlayer::playerId);
    return slot == playerData.end() ? -1 : static_cast<int>(slot - playerData.begin());
}

float FixtureClub::GetPlayerShareOfMatch(int playerId) const {
    const int slot = TeamPosition(playerId);
    const int minutes = slot < 0 ? 0 : playerData[slot].TimePlayed();
    return minutes > 45 ? 1 : minutes > 15 ? 0.5f : 0;
}

// --- Setting up and recording

void Fixture::setClubIds(short home, short away) {
    clubId = {home, away};
    stadiumid = Club::GetStadiumDataID(home);
    Game::instance->g_season->Schedule.UpdateUnplayedFixtureDateForManagedClub(*this);
}

void Fixture::InitPreMatch() {
    fixtureClubs.assign(2, {});
    for (int side : {0, 1}) fixtureClubs[side].clubId = clubId[side];
    goal.clear();
    assist.clear();
    yellow.clear();
    red.clear();
    injury.clear();
    sub.clear();
}

void Fixture::setPenalties(int home, int away) {
    penalty = {static_cast<std::int8_t>(home), static_cast<std::int8_t>(away)};
}
void Fixture::setleg1Score(int home, int away) {
    leg1Score = {static_cast<std::int8_t>(home), static_cast<std::int8_t>(away)};
}

void Fixture::UpdateClubStats(int side, byte possession, byte shots, byte shotsOnTarget, byte corners) {
    FixtureClub& club = fixtureClubs.at(side);
    club.possession = possession;
    club.shotsongoal = shots;
    club.shotsontarget = shotsOnTarget;
    club.corners = corners;
}

int Fixture::addGoal(int playerId, int minute, int type) {
    goal.push_back({{playerId, minute}, type});
    return static_cast<int>(goal.size()) - 1;
}
void Fixture::addAssist(int playerId, int minute, int type) {
    assist.push_back({{playerId, minute}, type});
}
void Fixture::addInjury(int playerId, int minute, int length, int type) {
    injury.push_back({{playerId, minute}, length, type});
}
void Fixture::addSub(int playerOffId, int playerOnId, int minute) {
    sub.push_back({.playeronid = playerOnId, .playeroffid = playerOffId, .time = minute});
}
void Fixture::addYellow(int playerId, int minute) {
    yellow.push_back({playerId, minute});
}

void Fixture::addRed(int playerId, int minute) {
    // After two yellow cards he goes with the second of them.
    if (countYellowForPlayer(playerId) == 2) {
        const auto inOrder = [](int time) { return std::pair(time % StoppageMinute, time); };
        for (const GameEvent& card : yellow) {
            if (card.playerid == playerId) minute = std::ranges::max(minute, card.time, {}, inOrder);
        }
    }
    red.push_back({playerId, minute});
}

// --- Questions

int Fixture::goalsForPlayer(int playerId) const {
    return static_cast<int>(std::ranges::count(goal, playerId, &Goal::playerid));
}
int Fixture::countYellowForPlayer(int playerId) const {
    return static_cast<int>(std::ranges::count(yellow, playerId, &GameEvent::playerid));
}
bool Fixture::WasPlayerSentOff(int playerId) const {
    return std::ranges::count(red, playerId, &GameEvent::playerid) > 0;
}

int Fixture::MinsForPlayer(int playerId) const {
    for (const FixtureClub& club : fixtureClubs) {
        if (const int slot = club.TeamPosition(playerId); slot >= 0)
            return club.playerData[slot].TimePlayed();
    }
    return 0;
}

int Fixture::PerformanceForPlayer(int playerId) const {
    for (const FixtureClub& club : fixtureClubs) {
        if (const int slot = club.TeamPosition(playerId); slot >= 0) return club.playerData[slot].performance;
    }
    return 0;
}

float Fixture::GetPlayerShareOfMatch(int playerId) const {
    for (const FixtureClub& club : fixtureClubs) {
        if (club.Contains(playerId)) return club.GetPlayerShareOfMatch(playerId);
    }
    return 0;
}

bool Fixture::IsBigMatch() const {
    constexpr int FewClubsLeft = 8;
    Game& game = *Game::instance;
    if (Club::AreRivals(clubId[0], clubId[1])) return true;
    if (competitiontype == CONST_COMPETITION_TYPE_LEAGUE) {
        const ChosenLeague* league = game.g_season->GetLeague(competitionid);
        if (!league) return false;
        const int home = league->GetClubIDIndex(clubId[0]), away = league->GetClubIDIndex(clubId[1]);
        if (home < 0 || away < 0) return false;
        return std::max(league->GamesPld[home], league->GamesPld[away]) > 14
               && std::abs(league->Points(home) - league->Points(away)) < 6;
    }
    if (competitiontype == CONST_COMPETITION_TYPE_CONTINENTAL) {
        const ContinentalComp* competition = game.g_continentalCompetitions.find(competitionid);
        return competition && competition->Status == ContinentalCompStatus::CupStage
               && competition->cup.InCup.size() <= FewClubsLeft;
    }
    if (competitiontype == CONST_COMPETITION_TYPE_CUP) {
        const Cup* cup = game.g_season->GetCupFromID(competitionid);
        return cup && cup->InCup.size() <= FewClubsLeft;
    }
    return false;
}

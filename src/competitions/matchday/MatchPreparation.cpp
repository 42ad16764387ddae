// Before a match: squads are completed, sides picked, and spectators come.
#include "competitions/Fixture.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/Matchday.h"
#include "core/Calendar.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "platform/Log.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "tactics/Team.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/StadiumData.h"

#include <algorithm>

using namespace Constants;

namespace {

// How a side goes into a match: how much it rotates, and what it plays for.
struct Approach {
    int strength = 1;
    int aim = 1;
};

std::array<Approach, 2> ApproachesTo(const Fixture& match) {
    constexpr int FarBetter = 60; // in the sum of eleven ratings
    switch (match.competitiontype) {
    case CONST_COMPETITION_TYPE_FRIENDLY:
        return {{{2, 0}, {2, 0}}};
    case CONST_COMPETITION_TYPE_CONTINENTAL:
        return {{{0, 1}, {0, 1}}};
    default:
        break;
    }
    const int home = Team::GetStrength(match.homeClubId()), away = Team::GetStrength(match.awayClubId());
    if (home + FarBetter < away) return {{{1, 0}, {2, 1}}};
    if (away + FarBetter < home) return {{{2, 1}, {1, 0}}};
    return {};
}

void PickTeams(const Fixture& match) {
    Game& game = *Game::instance;
    const bool nobodyWatches = !match.IsForClub(Game::GetCurrentUserClubID());
    const std::array<Approach, 2> approaches = ApproachesTo(match);
    const int difference =
        Club::GetAverageRating(match.homeClubId()) - Club::GetAverageRating(match.awayClubId());
    for (int side : {0, 1}) {
        Team::LoadTeam(game.matchInHand->g_tm[side], side, match.clubId[side], nobodyWatches,
                       approaches[side].strength, approaches[side].aim, match.competitiontype,
                       match.competitionid, side == 0 ? difference : -difference);
    }
}

struct Crowd {
    int spectators = 0;
    int seats = 0;
};

Crowd FriendlyCrowd(const Fixture& match) {
    const int home = Club::GetAverageRating(match.homeClubId()),
              away = Club::GetAverageRating(match.awayClubId());
    const int full = Economy::CalcMatchAttendance(match.homeClubId(), match.awayClubId());
    const int seats = StadiumData::GetSize(match.stadiumid);
    if (home >= 90 && away >= 90) return {full, seats};
    if (away >= 90) return {full / 3 * 2, seats};
    return {home + 5 < away ? full / 2 : full / 4, seats};
}

Crowd ExpectedCrowd(Fixture& match) {
    const int homeGround = Club::GetStadiumDataID(match.homeClubId());
    switch (match.competitiontype) {
    case CONST_COMPETITION_TYPE_LEAGUE:
    case CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF:
    case CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF: {
        match.stadiumid = homeGround;
        int spectators = Economy::CalcMatchAttendance(match.homeClubId(), match.awayClubId());
        if (match.competitiontype != CONST_COMPETITION_TYPE_LEAGUE) spectators += spectators / 8;
        return {spectators, StadiumData::GetSize(homeGround)};
    }
    case CONST_COMPETITION_TYPE_CUP: {
        const int seats = StadiumData::GetSize(match.stadiumid);
        if (match.stadiumid == homeGround)
            return {Economy::CalcMatchAttendance(match.homeClubId(), match.awayClubId()), seats};
        return {toInt(seats * Game::instance->Random.GetRand(0.99, 1.0)), seats};
    }
    case CONST_COMPETITION_TYPE_CONTINENTAL: {
        const int visitors = Club::GetAttendance(match.awayClubId());
        int spectators = toInt(Club::GetAttendance(match.homeClubId()) * 1.4);
        if (spectators < visitors) spectators += visitors / 4;
        return {spectators, StadiumData::GetSize(match.stadiumid)};
    }
    case CONST_COMPETITION_TYPE_FRIENDLY:
        match.stadiumid = homeGround;
        return FriendlyCrowd(match);
    default:
        Debug::LogError("Unhandled competition type in calc attendance");
        return {};
    }
}

int Attendance(Fixture& match) {
    constexpr int Fewest = 500;
    RNG& random = Game::instance->Random;
    Crowd crowd = ExpectedCrowd(match);
    if (match.stadiumid == Club::GetStadiumDataID(Game::GetCurrentUserClubID()))
        crowd.seats -= Game::instance->g_BuildingSeats; // closed while somebody builds
    int spectators = crowd.spectators + 750;
    spectators -= random.GetRand() % 1501;
    if (spectators >= crowd.seats) spectators = crowd.seats - random.GetRand() % 51;
    return spectators < Fewest ? random.GetRand(Fewest, 600) : spectators;
}

void PrepareMatch(Fixture& match, DateTime fixturetime) {
    Game& game = *Game::instance;
    const std::int64_t when = Helpers::GetEpochSecondsLong(fixturetime);
    const SeededDraw draw(game.Random,
                          ShortSeed((game.Seed + when + match.clubId[0] + match.clubId[1]) * 1234));
    PickTeams(match);
    match.attendance = Attendance(match);

    const short user = Game::GetCurrentUserClubID();
    if (user == 0 || !match.IsForClub(user)) return;
    for (int id :
         game.matchInHand->g_tm[match.clubId[0] == user].lineup) { // the user's opponents need shirts
        if (id != 0 && Player::GetSquadNo(id) == 0) Player::Get(id).SquadNo = Player::SetSquadNo(id);
    }
}

} // namespace

void Fixture::PreFixture(FixtureRef fixture, DateTime fixturetime) {
    for (short club : fixture->clubId) Club::SquadHealthCheck(club, fixture, true);
    PrepareMatch(*fixture, fixturetime);
}

void Matchday::Foresee(FixtureRef match, DateTime kickOff) {
    for (short club : match->clubId) Club::SquadHealthCheck(club, match);
    PrepareMatch(*match, kickOff);
}

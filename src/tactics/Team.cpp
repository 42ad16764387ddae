#include "tactics/Team.h"

#include "core/MatchConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/Tactics.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

using namespace Constants;

namespace {

// From this difference in average rating on, a side attacks a weaker opponent or defends against a stronger
// one.
constexpr int MuchStronger = 6;
constexpr int MuchWeaker = -5;

void LoadComputerSide(Team& tm, int tmix, bool quickload, int strength, int compType, int compID,
                      int oppTeamRatingDiff) {
    tm.formationid = Team::FormationAgainst(tm.clubid, oppTeamRatingDiff);
    Team::PickTeam(tm, tm.formationid, strength, compType, compID);
    Team::PickTactics(tm, tmix, quickload, oppTeamRatingDiff);
    if (quickload) return;
    tm.playerRoles = Team::PickRoles(tm.formationid, tm.lineup);
    for (int slot = 0; slot < CONST_NUM_OUTFIELD_PLYS; ++slot) {
        const int player = tm.lineup[slot];
        tm.shirtnum[slot] = static_cast<byte>(slot + 1);
        tm.fitness[slot] = player ? Player::GetFitness(player) : 0;
        tm.morale[slot] = player ? Player::GetMorale(player) : 0;
    }
}

void LoadUserSide(Team& tm, bool quickload) {
    const cTactics& tactics = Game::CurrentManagedClub().currentTactics;
    static_cast<cInstructions&>(tm) = tactics.inst;
    tm.lineup = tactics.lineUp;
    std::ranges::transform(tm.lineup, tm.plyrating.begin(),
                           [](int player) { return player ? Player::GetRatingQuick(player) : byte{0}; });
    if (quickload) return;
    for (int slot = 0; slot < CONST_NUM_OUTFIELD_PLYS; ++slot) {
        const PlayerStatusInfo* status = tm.lineup[slot] ? Player::GetStatus(tm.lineup[slot]) : nullptr;
        tm.shirtnum[slot] = status ? status->shirtNum : 0;
        tm.fitness[slot] = status ? status->fitness : 0;
        tm.morale[slot] = status ? status->morale : 0;
    }
}

} // namespace

byte Team::PickFormation(short clubid) {
    const Club* club = Game::instance->g_ClubData.find(clubid);
    return club ? club->TeamFormation : 0;
}

byte Team::GetCounterFormation(byte formationID, bool attacking) {
    struct Counter {
        byte from;
        byte to;
    };
    static constexpr Counter attack[] = {{0, 19}, {15, 19}, {20, 19}, {4, 16}, {6, 23}};
    static constexpr Counter defence[] = {{4, 6}, {16, 6}, {23, 6}, {27, 6}, {19, 0}};
    constexpr byte attackByDefault = 1, defenceByDefault = 2; // 4-3-3 and 4-5-1
    for (const auto& [from, to] : attacking ? attack : defence) {
        if (from == formationID) return to;
    }
    return attacking ? attackByDefault : defenceByDefault;
}

byte Team::FormationAgainst(short clubid, int strongerBy) {
    const byte usual = PickFormation(clubid);
    if (strongerBy >= MuchStronger) return GetCounterFormation(usual, true);
    return strongerBy <= MuchWeaker ? GetCounterFormation(usual, false) : usual;
}

int Team::GetStrength(short clubid) {
    const PlayerSquad* squad = Club::GetPlayers(clubid);
    int sum = 0;
    if (!squad) return sum;
    const int last = squad->Count() - 1;
    for (int place = last; place > std::max(0, last - CONST_NUM_OUTFIELD_PLYS); --place)
        sum += Player::Get(squad->Item(place)).CacheRating;
    return sum;
}

void Team::LoadTeam(Team& tm, int tmix, short clubid, bool quickload, int strength, int aim,
                    int fixtureCompType, int fixtureCompID, int oppTeamRatingDiff) {
    tm.clubid = clubid;
    tm.aim = aim;
    if (clubid == Game::GetCurrentUserClubID() && !Game::instance->debugAutoPickTeam)
        return LoadUserSide(tm, quickload);
    LoadComputerSide(tm, tmix, quickload, strength, fixtureCompType, fixtureCompID, oppTeamRatingDiff);
}

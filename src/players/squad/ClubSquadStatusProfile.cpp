#include "players/squad/ClubSquadStatusProfile.h"

#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/Team.h"
#include "world/Club.h"

#include <algorithm>
#include <span>

using enum ePlayerSquadStatus;

namespace {

constexpr int SmallestSquad = 22;
constexpr int LargestSquad = 25;
constexpr int GoalKeepersNeeded = 3;

bool IsYoung(int playerID) {
    return Player::GetAge(playerID) <= PlayerData::YouthPlayerMaxAge;
}

} // namespace

ClubSquadStatusProfile::ClubSquadStatusProfile(short clubID) {
    const PlayerSquad* squad = Club::GetPlayers(clubID);
    if (!squad) return;
    const std::vector<int> best(squad->players.rbegin(), squad->players.rend());
    std::size_t next = 0; // the best player who isn't settled yet

    while (next < best.size() && Qualifies(best[next], KeyPlayers)) Add(best[next++], KeyPlayer);

    if (Team::CanSetBestTeamIgnoringAvailabililty(clubID)) {
        Team strongest;
        Team::SetBestTeamIgnoreAvailability(strongest, clubID);
        const std::span starters(strongest.lineup.data(), 11);
        for (std::size_t i = next; i < best.size(); ++i) {
            if (std::ranges::find(starters, best[i]) == starters.end()) continue;
            if (!Qualifies(best[i], FirstTeamPlayers)) break;
            Add(best[i], FirstTeam);
        }
        if (GoalKeeperCount == 0) Add(starters[0], FirstTeam);
        for (int starter : starters) {
            if (!Has(starter)) AddRotation(starter);
        }
    } else {
        while (next < best.size() && Qualifies(best[next], FirstTeamPlayers)) Add(best[next++], FirstTeam);
    }

    for (; next < best.size(); ++next) {
        if (Has(best[next])) continue;
        if (!Qualifies(best[next], RotationPlayers)) break;
        AddRotation(best[next]);
    }
    for (; next < best.size(); ++next) {
        if (Has(best[next])) continue;
        const bool equal = Player::GetRatingQuick(best[next]) == LastAddedPlayerRating;
        if (SquadCount >= SmallestSquad && !(SquadCount < LargestSquad && equal)) break;
        const bool prospect = IsYoung(best[next]) && YoungsterStatus(best[next]) == HotProspect;
        Add(best[next], prospect ? HotProspect : Backup);
    }
    for (; next < best.size(); ++next) {
        const int player = best[next];
        if (Has(player)) continue;
        const bool spareKeeper = Player::Get(player).IsGoalKeeper() && GoalKeeperCount < GoalKeepersNeeded;
        Add(player, IsYoung(player) ? YoungsterStatus(player) : spareKeeper ? Backup : NotNeeded);
    }
}

ePlayerSquadStatus ClubSquadStatusProfile::ForNewPlayer(int playerID) const {
    const int rating = Player::GetRatingQuick(playerID);
    if (rating >= KeyPlayers.MinRating) return KeyPlayer;
    if (rating >= FirstTeamPlayers.MinRating) return FirstTeam;
    if (rating >= RotationPlayers.MinRating) return Rotation;
    return IsYoung(playerID) ? YoungsterStatus(playerID) : Backup;
}

void ClubSquadStatusProfile::Add(int playerID, ePlayerSquadStatus status) {
    const int rating = Player::GetRatingQuick(playerID);
    PlayerSquadStatus[playerID] = status;
    Places* places = status == KeyPlayer   ? &KeyPlayers
                     : status == FirstTeam ? &FirstTeamPlayers
                     : status == Rotation  ? &RotationPlayers
                                           : nullptr;
    if (places) {
        ++places->Count;
        places->MinRating = std::min(places->MinRating, rating);
    }
    GoalKeeperCount += Player::Get(playerID).IsGoalKeeper();
    ++SquadCount;
    LastAddedPlayerRating = rating;
}

bool ClubSquadStatusProfile::Qualifies(int playerID, const Places& places) const {
    if (places.Count < places.minimum) return true;
    return Player::GetRatingQuick(playerID) == places.MinRating
           && (places.Count < places.maximum || SquadCount < places.squadLimit);
}

ePlayerSquadStatus ClubSquadStatusProfile::YoungsterStatus(int playerID) const {
    return Player::Get(playerID).Potential >= FirstTeamPlayers.MinRating ? HotProspect : Youngster;
}

void ClubSquadStatusProfile::AddRotation(int playerID) {
    Add(playerID, Player::Get(playerID).IsGoalKeeper() ? Backup : Rotation);
}

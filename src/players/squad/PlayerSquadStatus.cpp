#include "players/squad/PlayerSquadStatus.h"

#include "core/Translation.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/mood/PlayerConcernsScheduler.h"
#include "players/squad/ClubSquadStatusProfile.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <array>

namespace {

using enum ePlayerSquadStatus;

struct StatusRow {
    ePlayerSquadStatus status;
    int rank; // 5 is the best
    const char* text;
};

constexpr std::array<StatusRow, 8> rows = {{{KeyPlayer, 5, "key-player"},
                                            {FirstTeam, 4, "first-team-player"},
                                            {Rotation, 3, "rotation-player"},
                                            {Backup, 2, "backup-player"},
                                            {HotProspect, 1, "hot-prospect"},
                                            {Youngster, 1, "youngster"},
                                            {NotNeeded, 0, "not-needed"},
                                            {None, 0, "not-needed"}}};

const StatusRow& RowOf(ePlayerSquadStatus status) {
    for (const StatusRow& row : rows) {
        if (row.status == status) return row;
    }
    return rows.back();
}

} // namespace

std::string PlayerSquadStatus::GetStatusString(ePlayerSquadStatus status) {
    return Translation::GetText(RowOf(status).text);
}

const char* PlayerSquadStatus::RoleText(const PlayerData& player) {
    switch (player.SquadStatus) {
    case ePlayerSquadStatus::KeyPlayer:
        return "tranreport-star-player";
    case ePlayerSquadStatus::FirstTeam:
        return "tranreport-firstteam-player";
    case ePlayerSquadStatus::Rotation:
    case ePlayerSquadStatus::Backup:
        return player.IsGoalKeeper() ? "tranreport-backup-keeper" : "tranreport-squad-player";
    case ePlayerSquadStatus::HotProspect:
        return "tranreport-prospect-player";
    case ePlayerSquadStatus::Youngster:
        return "tranreport-youngster-player";
    default:
        return "tranreport-fringe-player";
    }
}

int PlayerSquadStatus::Compare(ePlayerSquadStatus status1, ePlayerSquadStatus status2) {
    return RowOf(status1).rank - RowOf(status2).rank;
}

ePlayerSquadStatus PlayerSquadStatus::GetNextWorstSquadStatus(ePlayerSquadStatus status) {
    for (const StatusRow& row : rows) {
        if (row.rank == RowOf(status).rank - 1) return row.status;
    }
    return status;
}

std::vector<ePlayerSquadStatus> PlayerSquadStatus::GetAvailableSquadStatuses(const PlayerData& player,
                                                                             Mode mode) {
    std::vector<ePlayerSquadStatus> offered = {KeyPlayer, FirstTeam, Rotation, Backup};
    if (mode != Mode::LoanBid && player.Age() <= PlayerData::YouthPlayerMaxAge)
        offered.insert(offered.end(), {HotProspect, Youngster});
    if (mode == Mode::OwnPlayer && !player.IsTransferBanned()) offered.push_back(NotNeeded);
    return offered;
}

// --- The whole world

namespace {

template <class Action>
void ForEveryLeagueClub(Action act) {
    for (const LeagueData* league : LeagueData::GetAllPlayableAndUnplayableLeagueData()) {
        for (short club : league->ClubIDs) act(club);
    }
}

} // namespace

void SquadStatusManager::InitNewGame() {
    ForEveryLeagueClub([](short club) {
        SetSquadStatusesForClubPlayers(club);
        Club::populateTransferList(club);
    });
}

void SquadStatusManager::SetSquadStatusesForClubPlayers(short clubID) {
    for (const auto& [player, status] : ClubSquadStatusProfile(clubID).PlayerSquadStatus)
        Player::SetSquadStatus(player, status);
}

void SquadStatusManager::SetExpectedSquadStatusesForManagedClub() {
    for (const auto& [player, status] :
         ClubSquadStatusProfile(Game::GetCurrentUserClubID()).PlayerSquadStatus) {
        PlayerStatusInfo* info = Player::GetStatus(player);
        if (info && !Player::IsTransferBanned(player)) info->ExpectedSquadStatus = status;
    }
}

void SquadStatusManager::RefreshClub(short clubID) {
    if (clubID == 0) return;
    if (clubID == Game::GetCurrentUserClubID()) {
        SetExpectedSquadStatusesForManagedClub();
    } else {
        SetSquadStatusesForClubPlayers(clubID);
        Club::populateTransferList(clubID);
    }
    Game::instance->playerConcernsScheduler->AddToPriorityQueue(ConcernType::SquadStatus, clubID);
}

void SquadStatusManager::RefreshAllClubs() {
    ForEveryLeagueClub(RefreshClub);
}

void SquadStatusManager::RefreshAfterTransfer(short clubTo, short clubFrom) {
    RefreshClub(clubTo);
    RefreshClub(clubFrom);
}

ePlayerSquadStatus SquadStatusManager::GetExpectedSquadStatusWithinClubForNewPlayer(short clubID,
                                                                                    int playerID) {
    return ClubSquadStatusProfile(clubID).ForNewPlayer(playerID);
}

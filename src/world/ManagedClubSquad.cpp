// The players of the user's club: who comes, who stands in for whom, and what the staff notice.
#include "core/PlayerConstants.h"
#include "development/Scouting.h"
#include "development/Training.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/PlayerList.h"
#include "players/contracts/CareerEnd.h"
#include "players/newcomers/PlayerRespawn.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/TacticsController.h"
#include "tactics/Team.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

using namespace Constants;

namespace {

constexpr int UsersLeague = -1;

std::vector<int> SquadWhere(auto test) {
    std::vector<int> players = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    std::erase_if(players, [&](int id) { return !test(id); });
    return players;
}

// Whoever is only lent to the club, or has agreed to join another one, is no worry for next year.
bool IsLeaving(int playerID) {
    return Player::Get(playerID).OwnerClubId() != Game::GetCurrentUserClubID()
           || Transfers::GetInstance().StageOf(playerID) == Transfers::Stage::Sold;
}

// On the bench anybody can sit; in the eleven a keeper follows a keeper only.
bool CanTakeOver(int successorID, int playerID, bool isStarter) {
    return successorID != 0
           && (!isStarter || Player::Get(successorID).IsGoalKeeper() == Player::Get(playerID).IsGoalKeeper());
}

} // namespace

void ManagedClub::AddPlayer(int playerID, bool isTransfer) {
    ManagedClub* club = Game::GetCurrentUserClub();
    if (!club) return;
    Game& game = *Game::instance;
    if (!club->PlayerStatus.contains(playerID)) // who was lent has left his record here
        PlayerStatusInfo::Init(club->PlayerStatus, playerID, 0, isTransfer);
    if (isTransfer) Player::SetFirstTeam(playerID);
    Player::RemoveFromShortList(playerID);
    Training::AddTrainingPlayer(playerID);
    game.transferInstance->bidManager.EndBids(playerID);
    Messages::DeleteQuestionsAbout(playerID);
    game.g_scouting->CallBackFrom(playerID);
    std::erase(game.g_youthManager->CurrentIntakePlayers, playerID);
}

void ManagedClub::RemovePlayer(int playerID, bool isLent) {
    ManagedClub* club = Game::GetCurrentUserClub();
    if (!club) return;
    Game& game = *Game::instance;
    game.transferInstance->bidManager.EndBids(playerID);
    game.transferInstance->transferListManager.RemoveFromLists(playerID);
    Messages::DeleteQuestionsAbout(playerID);
    club->SwapDepartingPlayerFromLineup(playerID, true, 0);
    if (PlayerStatusInfo* status = isLent ? club->PlayerStatus.find(playerID) : nullptr) {
        status->firstTeam = false;
        status->NumberBeforeLoan = Player::GetSquadNo(playerID);
        status->Concerns.PlayerPromises.RequestList.clear();
        return;
    }
    club->PlayerStatus.remove(playerID);
    game.g_scouting->CoachReports.remove(playerID);
    std::erase(game.g_youthManager->YouthPlayers, playerID);
}

// He has rested as he would have at home, where nobody gets fit while he is injured. For the matches that
// were promised to him, his days away don't count.
void ManagedClub::WelcomeBack(int playerID, int daysAway) {
    PlayerStatusInfo& status = *Player::GetStatus(playerID);
    if (!Player::IsInjured(playerID))
        status.fitness = static_cast<byte>(PlayerList::GetFitnessAfterRest(playerID, daysAway));
    for (PlayerPromise& promise : status.Concerns.PlayerPromises.PromiseList) {
        if (promise.Kind == PromiseKind::GameTime)
            promise.DeadlineDate = promise.DeadlineDate.addDays(daysAway);
    }
    Player::SetFirstTeam(playerID);
    if (std::erase(*Club::GetAvailableSquadNo(Game::GetCurrentUserClubID()), status.NumberBeforeLoan) > 0)
        Player::Get(playerID).SquadNo = status.NumberBeforeLoan;
}

void ManagedClub::SwapDepartingPlayerFromLineup(int playerID, bool createMsg, int successorID) {
    std::array<int, 18>& lineUp = currentTactics.lineUp;
    const auto slot = std::ranges::find(lineUp, playerID);
    if (slot == lineUp.end()) return;
    const std::array<int, 18> before = lineUp;
    constexpr int eleven = CONST_NUM_OUTFIELD_PLYS;
    const bool isStarter = slot - lineUp.begin() < eleven;
    int replacement = CanTakeOver(successorID, playerID, isStarter)
                          ? successorID
                          : Team::PickBestReplacementPlayer(playerID);
    if (replacement == 0) {
        replacement = PlayerRespawn::giveRespawnToManagedClub(ClubID, Player::GetPosition(playerID));
    } else if (createMsg) {
        MessageManager::TransferCausedLineupChange(playerID);
    }
    *slot = replacement;
    if (replacement != 0) {
        Player::SetFirstTeam(replacement);
        Team::replaceSubstitutePlayer(replacement, playerID);
    }
    // Whoever stands in for a captain isn't one yet.
    TacticsController::HandOverDuties(currentTactics.inst, std::span(before).first(eleven),
                                      std::span(lineUp).first(eleven));
}

// --- Warnings

bool ManagedClub::CreatePlayerContractWarnings() {
    const DateTime end = Player::GetNextContractExpiryDate(UsersLeague);
    std::vector<int> ending = PlayerSquad::AllPlayers(Game::GetCurrentUserClubID());
    std::erase_if(ending, [&](int id) {
        return Player::GetContractExpiryDate(id).date() != end.date() || IsLeaving(id)
               || CareerEnd::StopsOn(id, end); // he ends his career instead
    });
    if (!ending.empty()) MessageManager::ContractExpiry(ending);
    return false;
}

void ManagedClub::SendPlayerRetirementWarningMessages(bool toNewManager) {
    const DateTime nextSeason = Player::GetNextContractExpiryDate(UsersLeague);
    // Whoever plays his last season now has said so in time, unless nobody was here to hear it.
    const DateTime endOfLast = toNewManager ? nextSeason : CareerEnd::AnnouncedUntil();
    std::vector<int> retiring = PlayerSquad::AllPlayers(Game::GetCurrentUserClubID());
    std::erase_if(retiring, [&](int id) {
        return (endOfLast > nextSeason && CareerEnd::StopsOn(id, nextSeason)) || IsLeaving(id)
               || !CareerEnd::StopsOn(id, endOfLast);
    });
    if (!retiring.empty()) MessageManager::PlayerRetiringSoon(retiring);
}

// Of lines with too few who can play; once, until the line has been complete again.
void ManagedClub::WarnOfShortages() {
    struct Line {
        int positions;
        int fewest;
        bool ManagedClub::*isWarned;
    };
    static constexpr Line lines[] = {
        {PLAYER_POS_GK, Club::MIN_NUM_GOALKEEPERS, &ManagedClub::ScoutKeepersWarned},
        {PLAYER_POS_ANY_DEF, Club::MIN_NUM_DEFENDERS, &ManagedClub::ScoutDefendersWarned},
        {PLAYER_POS_ANY_MID, Club::MIN_NUM_MIDFIELDERS, &ManagedClub::ScoutMidfieldersWarned},
        {PLAYER_POS_F, Club::MIN_NUM_FORWARDS, &ManagedClub::ScoutForwardsWarned}};
    if (ClubID == 0) return;
    for (int line = 0; line < std::ssize(lines); ++line) {
        const auto& [positions, fewest, isWarned] = lines[line];
        const auto fit = SquadWhere(
            [&](int id) { return (Player::GetPosition(id) & positions) != 0 && !Player::IsInjured(id); });
        const bool isShort = std::ssize(fit) < fewest;
        if (isShort && !(this->*isWarned)) MessageManager::PlayerShortage(line);
        this->*isWarned = isShort;
    }
}

void ManagedClub::ScoutsWarned(int playerID, bool warned) {
    const int position = Player::GetPosition(playerID);
    if (position & PLAYER_POS_GK) ScoutKeepersWarned = warned;
    if (position & PLAYER_POS_ANY_DEF) ScoutDefendersWarned = warned;
    if (position & PLAYER_POS_ANY_MID) ScoutMidfieldersWarned = warned;
    if (position & PLAYER_POS_F) ScoutForwardsWarned = warned;
}

void ManagedClub::CheckPositionWarningFlags(int positionMask) {
    if (positionMask & PLAYER_POS_GK) ScoutKeepersWarned = false;
    if (positionMask & PLAYER_POS_ANY_DEF) ScoutDefendersWarned = false;
    if (positionMask & PLAYER_POS_ANY_MID) ScoutMidfieldersWarned = false;
    if (positionMask & PLAYER_POS_F) ScoutForwardsWarned = false;
}

// --- Who stands out

std::vector<int> ManagedClub::GetUnderPerformingPlayer() {
    std::vector<std::pair<float, int>> weak;
    for (int id : Game::CurrentManagedClub().currentTactics.lineUp) {
        const StatContainer season = PlayerCareerStats::GetCurrentSeasonStats(id);
        const float performance = season.GetAveragePerformance(0);
        const bool listed = std::ranges::count(weak, id, &std::pair<float, int>::second) > 0;
        if (performance < 8 && season.GetStat(StatType::App) > 2 && !listed)
            weak.emplace_back(performance, id);
    }
    std::ranges::stable_sort(weak, {}, &std::pair<float, int>::first);
    std::vector<int> players;
    for (const auto& [performance, id] : weak) {
        if (players.size() < 4) players.push_back(id);
    }
    return players;
}

int ManagedClub::GetKeyPlayer() {
    const std::array<int, 18>& lineUp = Game::CurrentManagedClub().currentTactics.lineUp;
    int best = 0;
    for (int slot = 0; slot < 11; ++slot) {
        const int id = lineUp[slot];
        if (id > 0 && (best == 0 || Player::GetRatingQuick(id) > Player::GetRatingQuick(best))) best = id;
    }
    return best;
}

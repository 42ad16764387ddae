// A player's place in his squad: his shirt number, the first team, the line-up, and how he leaves it.
#include "competitions/matchday/MatchInHand.h"
#include "core/MatchConstants.h"
#include "core/Money.h"
#include "core/PlayerConstants.h"
#include "core/Translation.h"
#include "development/Training.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "inbox/MessageManager.h"
#include "online/AnalyticsLogger.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/Team.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>

using namespace Constants;

namespace {

constexpr int KeepersShirt = 13; // the number of a second goalkeeper

struct Shirts {
    int positions;
    byte first, second; // 0 for none
};

// The classic numbers of a player's own position.
constexpr Shirts preferred[] = {
    {PLAYER_POS_GK, 1, 0},   {PLAYER_POS_DL | PLAYER_POS_DML, 3, 0},
    {PLAYER_POS_DC, 4, 5},   {PLAYER_POS_DR | PLAYER_POS_DMR, 2, 0},
    {PLAYER_POS_DMC, 6, 0},  {PLAYER_POS_ML | PLAYER_POS_AML, 11, 0},
    {PLAYER_POS_MC, 6, 8},   {PLAYER_POS_MR | PLAYER_POS_AMR, 7, 0},
    {PLAYER_POS_AMC, 8, 10}, {PLAYER_POS_FC, 9, 0},
};

// What is left for whoever can play there.
constexpr Shirts possible[] = {
    {PLAYER_POS_DL | PLAYER_POS_DML, 2, 0},
    {PLAYER_POS_DR | PLAYER_POS_DMR, 3, 0},
    {PLAYER_POS_DC, 4, 5},
    {PLAYER_POS_DMC | PLAYER_POS_MC, 6, 0},
    {PLAYER_POS_MR | PLAYER_POS_AMR, 7, 0},
    {PLAYER_POS_MC | PLAYER_POS_AMC, 8, 0},
    {PLAYER_POS_FC, 9, 0},
    {PLAYER_POS_AMC, 10, 0},
    {PLAYER_POS_ML | PLAYER_POS_AML, 11, 0},
};

byte ClassicShirt(const PlayerData& player, const std::vector<byte>& free) {
    const auto choose = [&](const Shirts& row) -> byte {
        for (byte number : {row.first, row.second}) {
            if (number != 0 && std::ranges::count(free, number)) return number;
        }
        return 0;
    };
    const int position = player.GetPosition(true);
    for (const Shirts& row : preferred) {
        const bool single = (position & (position - 1)) == 0;
        if (single && (row.positions & position)) {
            if (const byte number = choose(row)) return number;
        }
    }
    for (const Shirts& row : possible) {
        if (row.positions & player.Position) {
            if (const byte number = choose(row)) return number;
        }
    }
    return 0;
}

byte ChooseShirt(const PlayerData& player, int rank, std::vector<byte>& free) {
    if (rank < 15) {
        if (const byte number = ClassicShirt(player, free)) return number;
    }
    std::ranges::sort(free);
    const int above = rank < 30 ? 11 : 29;
    for (byte number : free) {
        if (number == KeepersShirt ? rank >= 15 && player.GetPosition(true) == PLAYER_POS_GK : number > above)
            return number;
    }
    return 0;
}

std::array<int, 18>& LineUp() {
    return Game::CurrentManagedClub().currentTactics.lineUp;
}

void Toast(std::string_view key) {
    UI::ShowToast(Translation::GetText(key));
}
void Toast(std::string_view key, int numPlayers) {
    UI::ShowToast(Translation::GetText(key, {{"Num Players", std::to_string(numPlayers)}}));
}

} // namespace

byte Player::SetSquadNo(int playerID, std::vector<byte>* availableNo) {
    const PlayerData& player = Get(playerID);
    if (player.ClubId == 0) return 0;
    std::vector<byte>* free = availableNo ? availableNo : Club::GetAvailableSquadNo(player.ClubId);
    if (!free) return 0;
    const byte number = ChooseShirt(player, GetRatingInClub(playerID), *free);
    if (!availableNo) std::erase(*free, number);
    return number;
}

// --- The user's first team

bool Player::SetFirstTeam(int playerID) {
    PlayerStatusInfo* status = GetStatus(playerID);
    if (!status || !Club::CheckMaxFirstTeam(GetClubID(playerID))) return false;
    return status->firstTeam = true;
}

bool Player::SetReserveTeam(int playerID, int replacementID) {
    const short club = GetClubID(playerID);
    PlayerStatusInfo* status = GetStatus(playerID);
    if (club != Game::GetCurrentUserClubID() || !status) return false;
    if (!Club::CheckMinFirstTeam(club)) {
        Toast("first-team-min", CONST_MIN_NUM_FIRST_TEAM_PLAYERS);
        return false;
    }
    if (std::ranges::count(LineUp(), playerID) && Get(playerID).IsGoalKeeper()) {
        if (replacementID < 1 || !Get(replacementID).IsGoalKeeper()) {
            Toast("unable-to-move-player");
            return false;
        }
        GetStatus(replacementID)->firstTeam = true;
    }
    status->firstTeam = false;
    return true;
}

void Player::MoveToFirstTeamNewPlayer(int playerID) {
    if (GetFirstTeam(playerID)) {
        Toast("sent-to-firstteam");
    } else if (SetFirstTeam(playerID)) {
        Toast("sent-to-firstteam");
        ModalController::CloseAllModals();
    } else {
        Toast("first-team-max", CONST_NUM_FIRST_TEAM_PLAYERS);
        ModalController::ShowSquadModal(GetClubID(playerID), playerID);
    }
}

bool Player::MoveToReserveTeamNewPlayer(int playerID, bool showToast, int replacementID) {
    if (!GetFirstTeam(playerID)) {
        Toast("sent-to-reserveteam");
        return true;
    }
    if (!SetReserveTeam(playerID, replacementID)) return false;
    if (showToast) Toast("sent-to-reserveteam");
    if (replacementID != 0) SetFirstTeam(replacementID);
    if (std::ranges::count(LineUp(), playerID))
        Game::CurrentManagedClub().SwapDepartingPlayerFromLineup(playerID, false, replacementID);
    ModalController::CloseAllModals();
    return true;
}

void Player::RemoveInvalidPlayersFromLineup(int playerID, bool createMsg) {
    const auto slot = std::ranges::find(LineUp(), playerID);
    if (slot == LineUp().end()) return;
    *slot = 0;
    if (createMsg) MessageManager::TransferCausedLineupChange(playerID);
    const short club = Game::GetCurrentUserClubID();
    const bool keeper = Get(playerID).Position & PLAYER_POS_GK;
    int best = 0; // the squad is kept in order, the best last
    for (int candidate : Club::GetPlayers(club)->players) {
        const bool suits = candidate != playerID && bool(Get(candidate).Position & PLAYER_POS_GK) == keeper;
        if (suits && !std::ranges::count(LineUp(), candidate)) best = candidate;
    }
    *slot = best;
    if (best != 0) return;
    Team& team = Game::instance->matchInHand->g_tm[0];
    team.clubid = club;
    Team::PickTeam(team, Game::CurrentManagedClub().currentTactics.inst.formationid, 0);
    Team::PickTactics(team, 0, false, 0);
}

// --- Leaving

double Player::GetReleaseCompensationAmount(int playerID) {
    const int days = (Get(playerID).ContractExpiryDate - Game::instance->CurrentDate).days();
    return std::ceil(days / 7.0) * GetWages(playerID) * 0.5;
}

void Player::ReleasePlayer(int playerID) {
    const PlayerSquad& squad = *Club::GetPlayers(Game::GetCurrentUserClubID());
    if (Get(playerID).IsLoanedToClub() || squad.Count() <= CONST_MIN_SQUADSIZE
        || !Transfers::GetInstance().CanReleasePlayer(playerID))
        return Toast("chairman-blocks-release");

    const std::string surname = GetSurname(playerID);
    const bool fromAcademy = YouthAcademy::IsPlayerInYouthAcademy(playerID);
    const double compensation = GetReleaseCompensationAmount(playerID);
    std::string text = Translation::GetText("msg-player-release-text",
                                            {{"Player Name", surname}, {"player full name", surname}})
                       + "\n\n";
    if (!fromAcademy) {
        const std::string amount = Helpers::GetLongValueText(compensation);
        text += Translation::GetText("transfer-release-are-you-sure-compo", {{"Amount", amount}});
    }
    const bool affordable = fromAcademy || Game::CurrentManagedClub().Balance >= compensation;
    ModalController::ShowConfirmModal(Translation::GetText("msg-player-release-title"), text, [=] {
        affordable ? ReleasePlayerConfirmed(playerID) : Toast("not-enough-transfer-funds");
    });
    AnalyticsLogger::LogEvent("playerSold_released");
}

void Player::ReleasePlayerConfirmed(int playerID) {
    ManagedClub& club = Game::CurrentManagedClub();
    const std::string farewell =
        Translation::GetText("msg-player-released-title", {{"Player Name", GetSurname(playerID)},
                                                           {"Club Name", Club::GetName(club.ClubID)}});
    const int compensation =
        YouthAcademy::IsPlayerInYouthAcademy(playerID) ? 0 : toInt(GetReleaseCompensationAmount(playerID));
    if (!Transfers::GetInstance().CanReleasePlayer(playerID)) return Toast("chairman-blocks-release");

    Transfers::GetInstance().ReleasePlayer(playerID);
    club.currentBalanceSheet().TransfersOut += compensation;
    club.Balance -= compensation;
    PlayerData& player = Get(playerID);
    Club::SetSquadNoAvailablity(club.ClubID, player.SquadNo, true);
    player.SquadNo = 0;
    UI::ShowToast(farewell);
    ModalController::CloseAllModals();
    UI::UpdateTopBar();
    UI::RefreshScreen();
    AnalyticsLogger::LogEvent("playersold_released");
}

void Player::Retire(int playerID) {
    Game& game = *Game::instance;
    PlayerData& player = Get(playerID);
    const bool neverSigned = player.Status == ePlayerStatus::RESPAWNED;
    player.Status = ePlayerStatus::RETIRED;
    if (neverSigned) {
        game.transferInstance->unattachedPlayerManager.RemovePlayer(playerID);
    } else if (const short club = player.ClubId; club != 0) {
        const bool ours = club == Game::GetCurrentUserClubID();
        if (ours) {
            MessageManager::PlayerRetired(playerID, club);
            Club::GetPlayers(club)->PlayerRetired(playerID, club);
        }
        PlayerSquad::RemovePlayer(club, playerID);
        if (auto* unhappy = game.g_clubdata_playerswantingbigclubtransfer.find(club))
            std::erase(*unhappy, playerID);
        game.g_trainingDrillManager->TrainingPlayer.remove(playerID);
        Club::SetSquadNoAvailablity(club, player.SquadNo, true);
        player.SquadNo = 0;
        Club::RetirePlayer(playerID, club, true);
        player.ClubId = 0;
        if (ours) ManagedClub::RemovePlayer(playerID, false);
    } else {
        std::erase(Club::GetPlayers(0)->players, playerID); // the clubless of the world data
    }
    PlayerCareerStats::Retire(playerID);
    RemoveFromShortList(playerID);
}

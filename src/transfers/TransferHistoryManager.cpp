#include "transfers/TransferHistoryManager.h"

#include "career/Game.h"
#include "competitions/Season.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "transfers/LoanManager.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"

#include <algorithm>
#include <ranges>

namespace {

template <class Test>
std::vector<Transfer> Filter(std::vector<Transfer> moves, Test test) {
    std::erase_if(moves, [&](const Transfer& move) { return !test(move); });
    return moves;
}

// A season's moves begin with the month in which it starts.
DateTime StartOfSeason(short club) {
    const int association = Club::GetAssociationID(club);
    const DateTime start =
        Association::GetSeasonStartDate(association, Association::GetCurrentSeasonID(association));
    return DateTime(start.year(), start.month(), 1);
}

// Stars, talents, and whoever comes to the user's country.
bool IsTalkOfTheWorld(const Transfer& move) {
    constexpr int starRating = 90, talentPotential = 92, oldestTalent = 25;
    const int id = move.PlayersIn;
    const PlayerData* player = Player::Find(id);
    return player && move.Date != DateTime::min() && move.IsPaidTransfer()
           && (Player::GetRating(id) > starRating
               || Club::GetAssociationID(move.ClubIDNew) == Game::GetCurrentUserClubAssociation()
               || (player->Potential > talentPotential && player->Age() <= oldestTalent));
}

} // namespace

Transfer& TransferHistoryManager::AddTransfer(int playerID, short clubIdTo, short clubIdFrom, int amount,
                                              DateTime date) {
    Game& game = *Game::instance;
    PlayerData& player = Player::Get(playerID);
    const bool beforeCareer = date == DateTime::min();
    Transfer& move =
        transferHistory.emplace_back(Transfer{.ClubIDOld = clubIdFrom,
                                              .ClubIDNew = clubIdTo,
                                              .PlayersIn = playerID,
                                              .Amount = amount,
                                              .SeasonId = beforeCareer ? "" : Season::GetCurrentSeasonID(),
                                              .Date = date});
    if (amount == TransferBid::LOAN_RETURN_AMOUNT) {
        player.LastTransferDate = DateTime::min();
        return move;
    }
    player.LastTransferDate = date;
    if (amount == TransferBid::LOAN_AMOUNT) {
        game.g_clubdata_lastloandate[clubIdFrom] = date;
        player.LoanParentClubId = clubIdFrom;
        if (!beforeCareer) LoanManager::SetupLoanReturnTransfer(move);
        return move;
    }
    if (Club* from = game.g_ClubData.find(clubIdFrom)) from->LastTransferOutDate = date;
    Club* to = game.g_ClubData.find(clubIdTo);
    if (to && amount != TransferBid::RESPAWN_AMOUNT) to->LastTransferInDate = date;
    return move;
}

void TransferHistoryManager::PersistTransferHistory() {
    const DateTime now = Game::instance->CurrentDate, recent = now.addMonths(-1);
    const auto past = std::ranges::stable_partition(
        transferHistory, [&](const Transfer& move) { return move.Date >= recent || move.LoanEndDate > now; });
    for (const Transfer& move : past) {
        if (move.Amount != TransferBid::LOAN_RETURN_AMOUNT) SQLiteService::AddTransfer(move);
    }
    transferHistory.erase(past.begin(), past.end());
}

void TransferHistoryManager::RemoveDuplicateClubForPlayerEntries(int playerId, short clubId) {
    const auto entry = std::ranges::find_if(transferHistory, [&](const Transfer& move) {
        return move.PlayersIn == playerId && move.ClubIDNew == clubId;
    });
    if (entry != transferHistory.end()) transferHistory.erase(entry);
}

// --- Questions

std::vector<Transfer> TransferHistoryManager::History() const {
    std::vector<Transfer> moves = SQLiteService::GetTransfers();
    moves.insert(moves.end(), transferHistory.begin(), transferHistory.end());
    return moves;
}

std::vector<Transfer> TransferHistoryManager::SeasonHistory() const {
    const std::string season = Season::GetCurrentSeasonID();
    std::vector<Transfer> moves = SQLiteService::GetSeasonTransfers(season);
    moves.insert(moves.end(), transferHistory.begin(), transferHistory.end());
    return Filter(std::move(moves),
                  [&](const Transfer& move) { return move.SeasonId == season && move.Amount >= 0; });
}

std::vector<Transfer> TransferHistoryManager::HistoryForPlayer(int playerID) const {
    std::vector<Transfer> moves = SQLiteService::GetTransfers(playerID);
    std::ranges::copy_if(transferHistory, std::back_inserter(moves),
                         [&](const Transfer& move) { return move.PlayersIn == playerID; });
    return Filter(std::move(moves), [](const Transfer& move) { return move.IsPaidTransfer(); });
}

std::vector<Transfer> TransferHistoryManager::getClubTransfersCompleted(short clubID,
                                                                        bool currentSeason) const {
    const DateTime since = currentSeason ? StartOfSeason(clubID) : DateTime::min();
    return Filter(History(), [&](const Transfer& move) {
        return (move.ClubIDOld == clubID || move.ClubIDNew == clubID) && move.Date >= since
               && move.Amount != TransferBid::RETIRED_AMOUNT && !Player::IsRetired(move.PlayersIn);
    });
}

std::vector<Transfer> TransferHistoryManager::LoanedOutByClub(int clubID) const {
    return Filter(transferHistory, [&](const Transfer& move) {
        return move.ClubIDOld == clubID && move.LoanEndDate > Game::instance->CurrentDate;
    });
}

std::vector<Transfer> TransferHistoryManager::Top5RecentTransfers() const {
    constexpr std::size_t most = 5;
    const DateTime lastWeek = Game::instance->CurrentDate.addDays(-7);
    const bool windowIsOpen = Transfers::GetInstance().transferWindowHandler.insideTransferWindow(
        static_cast<short>(Game::GetCurrentUserClubAssociation()));
    const auto rating = [](const Transfer& move) { return Player::GetRating(move.PlayersIn); };
    std::vector<Transfer> top;
    for (const Transfer& move : std::views::reverse(transferHistory)) {
        if (move.Date < lastWeek && (!windowIsOpen || top.size() == most)) break;
        const bool isListed = std::ranges::count(top, move.PlayersIn, &Transfer::PlayersIn) > 0;
        if (isListed || !IsTalkOfTheWorld(move)) continue;
        if (top.size() < most) {
            top.push_back(move);
            continue;
        }
        const auto weakest = std::ranges::min_element(top, {}, rating);
        if (rating(move) > rating(*weakest)) *weakest = move;
    }
    return top;
}

Transfer* TransferHistoryManager::GetRunningLoan(int playerID) {
    for (Transfer& move : transferHistory) {
        if (move.PlayersIn == playerID && move.LoanEndDate > Game::instance->CurrentDate) return &move;
    }
    return nullptr;
}
const Transfer* TransferHistoryManager::GetRunningLoan(int playerID) const {
    return const_cast<TransferHistoryManager*>(this)->GetRunningLoan(playerID);
}

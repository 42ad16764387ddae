#include "transfers/LoanManager.h"

#include "career/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <ranges>

namespace {

// The Saturday morning after which a league's loans are over.
DateTime ReturnDate(int year, int month) {
    const DateTime first(year, month, 1, 9);
    return first.addDays((static_cast<int>(DayOfWeek::Saturday) - static_cast<int>(first.dayOfWeek())) % 7);
}

// When the player's loan ends; the maximum date when he isn't on loan.
DateTime LoanEnd(int player) {
    for (const Transfer& move : Transfers::GetInstance().historyManager.transferHistory) {
        if (move.PlayersIn == player && move.LoanEndDate > Game::instance->CurrentDate)
            return move.LoanEndDate;
    }
    return DateTime::max();
}

} // namespace

bool LoanManager::HasMadeLoanBid(int playerID, short clubID) const {
    return std::ranges::any_of(loanBids, [&](const LoanBid& bid) {
        return bid.playerid == playerID && bid.clubidfrom == clubID
               && bid.processed == eBidStatus::UNPROCESSED;
    });
}

int LoanManager::getUnprocessedLoanBidCountForPlayer(int playerId) const {
    return static_cast<int>(std::ranges::count_if(
        loanBids, [&](const LoanBid& bid) { return bid.playerid == playerId && bid.IsOpen(); }));
}

int LoanManager::GetLoanPlayerParentClubID(int playerid) const {
    for (const Transfer& move :
         std::views::reverse(Transfers::GetInstance().historyManager.transferHistory)) {
        if (move.PlayersIn == playerid && move.Amount == TransferBid::LOAN_AMOUNT) return move.ClubIDOld;
    }
    return -1;
}

void LoanManager::SetupPreGameLoans() {
    for (Transfer& loan : Transfers::GetInstance().historyManager.transferHistory) {
        if (loan.LoanEndDate != DateTime::min()) continue;
        SetupLoanReturnTransfer(loan);
        PlayerSquad::AddLoanedOutPlayer(loan.ClubIDOld, loan.PlayersIn);
    }
}

void LoanManager::SetupLoanReturnTransfer(Transfer& loan) {
    const DateTime now = Game::instance->CurrentDate;
    const int endOfSeason = LeagueData::GetLeagueData(Club::GetLeagueDataId(loan.ClubIDNew)).SeasonOneEnd;
    loan.LoanEndDate = ReturnDate(now.year(), endOfSeason);
    const bool existedBeforeCareer = loan.Date == DateTime::min();
    if (loan.LoanEndDate.date() < now || existedBeforeCareer) {
        loan.LoanEndDate = ReturnDate(now.year() + 1, endOfSeason);
    }
    Transfers::GetInstance().pendingTransfers.Add({.clubIdOld = loan.ClubIDNew,
                                                   .clubIdNew = loan.ClubIDOld,
                                                   .amount = TransferBid::LOAN_RETURN_AMOUNT,
                                                   .playerId = loan.PlayersIn,
                                                   .date = loan.LoanEndDate});
}

void LoanManager::loanedOutForClubContractRenewals(const PlayerContractHelper& helper) {
    constexpr int oneYear = 366; // days
    constexpr int oldest = 39;
    constexpr int oddsToLeaveItToTheEnd = 500;
    Game& game = *Game::instance;
    for (const Transfer& move : Transfers::GetInstance().historyManager.transferHistory) {
        PlayerData* player = Player::Find(move.PlayersIn);
        if (!player) continue;
        const DateTime expiry = player->ContractExpiryDate;
        if ((expiry - game.CurrentDate).days() > oneYear || player->Age() > oldest) continue;
        const bool renewsAnyway = game.Random.GetRand() % oddsToLeaveItToTheEnd != 0;
        if (!renewsAnyway && expiry > LoanEnd(move.PlayersIn) && helper.isPlayableLeague) continue;
        const float years = player->GenerateNewContractLengthForUnmanagedClub(2);
        const int wage = player->GenerateNewContractWageForUnmanagedClub(helper, years);
        player->CreateNewContract(wage, expiry.addYears(toInt(years) - 1));
    }
}

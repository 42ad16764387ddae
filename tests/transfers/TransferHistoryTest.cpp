#include "support/SmallWorld.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"

namespace {

class TransferHistoryTest : public SmallWorld {};

} // namespace

TEST_F(TransferHistoryTest, LeavesOldMovesToTheCareersHistory) {
    const DateTime now = Game::instance->CurrentDate, old = now.addMonths(-3);
    TransferHistoryManager& history = Transfers::GetInstance().historyManager;
    history.transferHistory = {
        {.ClubIDNew = Own, .PlayersIn = 7, .Amount = 500'000, .Date = old},
        {.ClubIDOld = Own,
         .PlayersIn = 8,
         .Amount = TransferBid::LOAN_AMOUNT,
         .Date = old,
         .LoanEndDate = now.addDays(9)},
        {.ClubIDNew = Own, .PlayersIn = 7, .Amount = TransferBid::LOAN_RETURN_AMOUNT, .Date = old},
        {.ClubIDOld = Own, .ClubIDNew = Opponent, .PlayersIn = 7, .Amount = 900'000, .Date = now.addDays(-2)},
    };
    history.PersistTransferHistory();
    ASSERT_EQ(history.transferHistory.size(), 2U);
    EXPECT_EQ(history.LoanedOutByClub(Own).size(), 1U);

    const std::vector<Transfer> moves = history.HistoryForPlayer(7);
    ASSERT_EQ(moves.size(), 2U);
    EXPECT_EQ(moves[0].Amount, 500'000);
    EXPECT_EQ(moves[1].ClubIDNew, Opponent);
}

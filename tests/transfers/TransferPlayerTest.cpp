#include "transfers/TransferPlayer.h"

#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/PlayerList.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/BidTalks.h"
#include "transfers/LoanEnd.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferTransactionsManager.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <gtest/gtest.h>

namespace {

constexpr short Seller = 1;
constexpr short Buyer = 2;
constexpr int Midfielder = 7;
const DateTime Today(2021, 1, 15, 9);
const DateTime Expiry(2024, 6, 30);

class Moves : public testing::Test {
  protected:
    void SetUp() override {
        Game::instance = std::make_unique<Game>();
        Game& game = *Game::instance;
        game.StartDate = Game::GameStartDate;
        game.CurrentDate = Today;
        LeagueData& league = game.g_LeagueData[5];
        league.LeagueID = 5;
        league.SeasonOneStart = 7;
        league.SeasonOneEnd = 5;
        league.ClubIDs = {Seller, Buyer};
        for (short club : league.ClubIDs) {
            game.g_ClubData[club].LeagueID = 5;
            game.g_ClubData[club].AvailableSquadNo = {8, 31};
            for (int i = 0; i < 30; ++i) AddPlayer(100 * club + i, club);
        }
        AddPlayer(Midfielder, Seller);
    }
    void TearDown() override { Game::instance.reset(); }

    static void AddPlayer(int id, short club) {
        PlayerData& player = Game::instance->g_PlayerData[id];
        player.PlayerId = id;
        player.Position = Constants::PLAYER_POS_MC;
        player.StartRating = player.CacheRating = 80;
        player.DateOfBirth = DateTime(1995, 1, 1);
        player.ClubId = club;
        Game::instance->g_ClubPlayer[club].players.push_back(id);
    }

    static std::optional<Transfer> Move(short from, short to, int value) {
        return TransferPlayer::transferPlayer(Midfielder, from, to, value, 5000, Expiry,
                                              ePlayerSquadStatus::None, false);
    }
    static const PlayerSquad& Squad(short club) { return Game::instance->g_ClubPlayer.at(club); }
    static const PlayerData& player() { return Player::Get(Midfielder); }
};

TEST_F(Moves, ASaleChangesClubContractAndBooks) {
    ASSERT_TRUE(Move(Seller, Buyer, 1'000'000));
    EXPECT_EQ(player().ClubId, Buyer);
    EXPECT_EQ(player().ContractWage, 5000);
    EXPECT_EQ(player().ContractExpiryDate, Expiry);
    EXPECT_EQ(player().PreviousClubs, std::vector<short>{Seller});
    EXPECT_EQ(Squad(Seller).IndexOf(Midfielder), -1);
    EXPECT_GE(Squad(Buyer).IndexOf(Midfielder), 0);
    const Club& buyer = Game::instance->g_ClubData.at(Buyer);
    EXPECT_EQ(buyer.LastTransferInDate, Today);
    EXPECT_EQ(buyer.transferTransactionsManager->TotalTransactions.TransactionsIn.Items[2].Amount, 1'000'000);
    const Club& seller = Game::instance->g_ClubData.at(Seller);
    EXPECT_EQ(seller.transferTransactionsManager->TotalTransactions.TransactionsOut.Items[2].Amount,
              1'000'000);
    EXPECT_EQ(player().SquadNo, 8);
}

TEST_F(Moves, ALoanEndsWithTheSeasonAndLeavesTheContractAlone) {
    const DateTime foretold = GetLoanEnd(Buyer, BidTalks::GetArrival(Midfielder, Buyer));
    const std::optional<Transfer> loan = Move(Seller, Buyer, TransferBid::LOAN_AMOUNT);
    ASSERT_TRUE(loan);
    EXPECT_EQ(loan->LoanEndDate, DateTime(2021, 6, 26, 9)); // the last Saturday before July
    EXPECT_EQ(foretold, loan->LoanEndDate);
    EXPECT_EQ(GetLoanEnd(Buyer, DateTime(2021, 7, 1)), DateTime(2022, 6, 25, 9));
    EXPECT_EQ(player().ContractWage, 0);
    EXPECT_EQ(Squad(Seller).loanedoutplayers, std::vector<int>{Midfielder});
    EXPECT_FALSE(Move(Buyer, Seller, 1'000'000)); // nobody buys him meanwhile

    Game::instance->CurrentDate = loan->LoanEndDate;
    Transfers::GetInstance().pendingTransfers.Process(loan->LoanEndDate);
    EXPECT_EQ(player().ClubId, Seller);
    EXPECT_FALSE(player().IsLoanedToClub());
    EXPECT_FALSE(player().PendingTransferExists);
    EXPECT_TRUE(Squad(Seller).loanedoutplayers.empty());
}

TEST_F(Moves, ALoanEndsWithTheContract) {
    ASSERT_TRUE(Move(Seller, Buyer, TransferBid::LOAN_AMOUNT));
    const TransferHistoryManager& history = Transfers::GetInstance().historyManager;
    EXPECT_EQ(history.LoanedOutByClub(Seller).size(), 1u);
    ASSERT_TRUE(Move(Buyer, 0, TransferBid::FREE_AGENT_AMOUNT));
    EXPECT_TRUE(history.LoanedOutByClub(Seller).empty());
}

TEST_F(Moves, AClubGivesAwayNobodyWhoHasLeftIt) {
    ASSERT_TRUE(Move(Seller, Buyer, 1'000'000));
    for (const int amount :
         {2'000'000, 0, int{TransferBid::LOAN_AMOUNT}, int{TransferBid::LOAN_RETURN_AMOUNT},
          int{TransferBid::RESPAWN_AMOUNT}, int{TransferBid::FREE_AGENT_AMOUNT}}) {
        EXPECT_FALSE(Move(Seller, 0, amount)) << amount;
    }
    EXPECT_EQ(player().ClubId, Buyer);
    // Nor does it while another one waits for him.
    ASSERT_TRUE(Transfers::GetInstance().createPendingTransfer(Midfielder, Buyer, Seller, 1'000'000,
                                                               DateTime(2021, 7, 1), {}));
    EXPECT_FALSE(Move(Buyer, 0, TransferBid::FREE_AGENT_AMOUNT));
    EXPECT_EQ(Transfers::GetInstance().historyManager.transferHistory.size(), 1u);
}

TEST_F(Moves, AContractWhoseEndAnOldCareerMissedEndsWithThisSeason) {
    PlayerData& record = Player::Get(Midfielder);
    record.ContractExpiryDate = DateTime(2020, 7, 1);
    PlayerList::PostLoad();
    EXPECT_EQ(record.ContractExpiryDate, DateTime(2021, 7, 1));
}

TEST_F(Moves, AReleasedPlayerWaitsForAClub) {
    ASSERT_TRUE(Move(Seller, 0, TransferBid::FREE_AGENT_AMOUNT));
    const auto& freeAgents =
        Transfers::GetInstance().unattachedPlayerManager.freeAgentManager.allFreeAgentsList;
    EXPECT_TRUE(freeAgents.contains(Midfielder));
    ASSERT_TRUE(Move(0, Buyer, 250'000));
    EXPECT_FALSE(freeAgents.contains(Midfielder));
    EXPECT_EQ(Transfers::GetInstance().historyManager.transferHistory.back().Amount, 250'000);
}

} // namespace

TEST_F(Moves, TheMarketCountsWhatHappensInALeague) {
    TransfersDebug& activity = Transfers::GetInstance().transfersDebug;
    activity.LoanBidMade(Midfielder, Buyer);
    Move(Seller, Buyer, 500'000);
    Move(Buyer, 0, TransferBid::FREE_AGENT_AMOUNT);
    activity.LoanBidMade(Midfielder, Buyer); // nobody has to be asked
    const WeeklyActivity& league = activity.activityList.at(5);
    EXPECT_EQ(league.Transfers.TransfersFrom, 1);
    EXPECT_EQ(league.Transfers.TransfersTo, 1);
    EXPECT_EQ(league.Loans.BidsFrom, 2);
    EXPECT_EQ(league.Loans.BidsTo, 1);
}

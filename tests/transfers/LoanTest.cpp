#include "support/BegunCareer.h"

#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/PlayerSquadStatus.h"
#include "transfers/Market.h"
#include "transfers/TransferPlayer.h"

namespace {

class LoanTest : public BegunCareer {
  protected:
    LoanTest() : BegunCareer("ENG") {}
};

} // namespace

TEST_F(LoanTest, ClubsKnowWhomTheyHadLentWhenTheCareerBegan) {
    int lent = 0;
    for (const auto& [club, squad] : TheGame().g_ClubPlayer) {
        for (int player : squad.loanedoutplayers) {
            EXPECT_EQ(Player::GetClubIDLoanParent(player), club);
            ++lent;
        }
    }
    EXPECT_GT(lent, 0);
}

TEST_F(LoanTest, AKeyPlayerComesBackAsHeWent) {
    const short user = Game::GetCurrentUserClubID();
    const int player = Club::GetTopPlayers(user, 1).front();
    Player::SetSquadStatus(player, ePlayerSquadStatus::KeyPlayer);
    Player::GetTeamCohesion(player).SetStartingCohesion(player);
    const int chemistry = Player::GetTeamCohesion(player).Total();
    const auto loan =
        TransferPlayer::transferPlayer(player, user, driver::StrongestClub("ESP"), TransferBid::LOAN_AMOUNT,
                                       0, DateTime::min(), ePlayerSquadStatus::None, true);
    TheGame().CurrentDate = loan->LoanEndDate;
    Market().pendingTransfers.Process(TheGame().CurrentDate);
    EXPECT_EQ(Player::GetClubID(player), user);
    EXPECT_EQ(Player::GetTeamCohesion(player).Total(), chemistry);
    EXPECT_FALSE(Player::IsOnLoanList(player));
}

TEST_F(LoanTest, WhoThinksAboutNewTermsDoesSoAwayAndBackHome) {
    const short user = Game::GetCurrentUserClubID();
    const int player = Club::GetTopPlayers(user, 1).front();
    const DateTime expiry = TheGame().CurrentDate.addYears(5);
    Market().confirmContractOffer(player, ePlayerSquadStatus::KeyPlayer, 1'000'000, 0, 5, expiry);
    TransferPlayer::transferPlayer(player, user, driver::StrongestClub("ESP"), TransferBid::LOAN_AMOUNT, 0,
                                   DateTime::min(), ePlayerSquadStatus::None, true);
    EXPECT_TRUE(Market().bidManager.HasUnprocessedBidFromClub(player, user));
    ASSERT_TRUE(LoanManager::RecallPlayerFromLoan(player));
    Market().bidManager.processContractOffers();
    EXPECT_EQ(Player::Get(player).ContractExpiryDate, expiry);
}

TEST_F(LoanTest, NobodyComesHomeToAPlaceBelowHisOwn) {
    const short user = Game::GetCurrentUserClubID();
    const std::vector<int> squad = Club::GetPlayers(user)->players;
    for (int player : squad) {
        Player::Get(player).Potential = Player::GetRatingQuick(player); // too little for a prospect
        TransferPlayer::transferPlayer(player, user, driver::StrongestClub("ESP"), TransferBid::LOAN_AMOUNT,
                                       0, DateTime::min(), ePlayerSquadStatus::None, true);
        ASSERT_TRUE(LoanManager::RecallPlayerFromLoan(player));
        EXPECT_GE(PlayerSquadStatus::Compare(Player::GetSquadStatus(player),
                                             Player::GetStatus(player)->ExpectedSquadStatus),
                  0)
            << Player::GetName(player);
    }
}

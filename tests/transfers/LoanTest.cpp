#include "support/BegunCareer.h"

#include "core/Translation.h"
#include "persistence/Archive.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/InjuredPlayers.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/PlayerSquadStatus.h"
#include "transfers/Market.h"
#include "transfers/PlayerSearch.h"
#include "transfers/TransferOffer.h"
#include "transfers/TransferPlayer.h"
#include "world/Association.h"

namespace {

class LoanTest : public BegunCareer {
  protected:
    LoanTest() : BegunCareer("ENG") {}

    static void Lend(int player, short borrower) {
        ASSERT_TRUE(TransferPlayer::transferPlayer(player, Player::GetClubID(player), borrower,
                                                   TransferBid::LOAN_AMOUNT, 0, DateTime::min(),
                                                   ePlayerSquadStatus::None, true));
    }
};

Dictionary<std::string, std::string> ValuesOf(const auto& record) {
    Dictionary<std::string, std::string> values;
    archive::VisitEach(record, [&](std::string_view name, const auto& value) {
        values[std::string(name)] = archive::Write(value);
    });
    return values;
}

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

// Whom the club had lent before the manager came has no record here.
TEST_F(LoanTest, AStarOfASmallClubIsNoneAtHome) {
    const short user = Game::GetCurrentUserClubID();
    const int player = Club::GetPlayers(user)->players.front(); // the weakest
    Player::Get(player).RGYBCode = Club::GetRGYBCode(user);
    Lend(player, driver::StrongestClub("ESP"));
    Game::CurrentManagedClub().PlayerStatus.remove(player);
    Player::SetSquadStatus(player, ePlayerSquadStatus::KeyPlayer);
    ASSERT_TRUE(LoanManager::RecallPlayerFromLoan(player));
    EXPECT_LT(Player::GetTeamCohesion(player).Total(), 80);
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

// Lending a player and calling him back is no way round a ban on his sale, an injury, a mood or a promise.
TEST_F(LoanTest, WhoIsCalledBackAtOnceIsAsHeWas) {
    const int id = Club::GetTopPlayers(Game::GetCurrentUserClubID(), 1).front();
    const DateTime now = TheGame().CurrentDate;
    PlayerData& player = Player::Get(id);
    player.LastTransferDate = now.addDays(-30);
    player.SquadStatus = ePlayerSquadStatus::KeyPlayer;
    player.SquadNo = Player::SetSquadNo(id);
    player.Concerns.ContractWage.UpdateConcern(id, 3);
    PlayerStatusInfo& status = *Player::GetStatus(id);
    status.fitness = 50;
    status.morale = 2;
    status.ExpectedSquadStatus = ePlayerSquadStatus::KeyPlayer;
    status.NumberBeforeLoan = player.SquadNo;
    status.Cohesion.SetTransferCohesion(id);
    status.Concerns.PlayerGameTime.UpdateConcern(id, 3);
    status.Concerns.PlayerPromises.Broken.IncreaseConcern(id);
    status.Concerns.PlayerPromises.PromiseList = {
        {.Kind = PromiseKind::GameTime, .DeadlineDate = now.addDays(9), .ExpiryDate = DateTime::max()}};
    TheGame().g_injuredPlayers->AddPlayerInjury(id, now, now.addDays(270), 1);

    const auto before = ValuesOf(player), recordBefore = ValuesOf(status);
    Lend(id, driver::StrongestClub("ESP"));
    ASSERT_TRUE(LoanManager::RecallPlayerFromLoan(id));
    EXPECT_TRUE(player.IsInjured());
    EXPECT_TRUE(player.IsTransferBanned());
    for (const auto& [name, value] : ValuesOf(player)) {
        const bool remembers = name == "PreviousClubs" || name == "LastTransferBeforeLoan";
        EXPECT_TRUE(remembers || value == before.at(name)) << name;
    }
    for (const auto& [name, value] : ValuesOf(*Player::GetStatus(id)))
        EXPECT_EQ(value, recordBefore.at(name)) << name;

    Lend(id, driver::StrongestClub("ESP"));
    TheGame().CurrentDate = now.addDays(20);
    ASSERT_TRUE(LoanManager::RecallPlayerFromLoan(id));
    EXPECT_EQ(Player::GetStatus(id)->fitness, 50);
}

TEST_F(LoanTest, WhoPlaysElsewhereIsNotSadAboutOurBench) {
    const short user = Game::GetCurrentUserClubID();
    const int player = Club::GetTopPlayers(user, 1).front();
    Player::GetStatus(player)->Concerns.PlayerGameTime.UpdateConcern(player, 3);
    const int sad = Player::GetMorale(player);
    Lend(player, Association::GetTopDivisionClubs(Club::GetAssociationID(user)).back());
    EXPECT_GT(Player::GetMorale(player), sad);
    ASSERT_TRUE(LoanManager::RecallPlayerFromLoan(player));
    EXPECT_EQ(Player::GetMorale(player), sad);
}

TEST_F(LoanTest, AnInjuryStaysWithTheClubForWhichHePlayed) {
    const short user = Game::GetCurrentUserClubID(), borrower = driver::StrongestClub("ESP");
    const int player = Club::GetTopPlayers(user, 1).front();
    DateTime& now = TheGame().CurrentDate;
    const DateTime before = now;
    now = now.addDays(10);
    Lend(player, borrower);
    const DateTime away = now.addDays(1);
    now = now.addDays(40);
    ASSERT_TRUE(LoanManager::RecallPlayerFromLoan(player));
    const DateTime back = now;
    now = now.addMonths(3);
    Market().historyManager.PersistTransferHistory();
    EXPECT_EQ(Market().historyManager.GetClubOn(player, before), user);
    EXPECT_EQ(Market().historyManager.GetClubOn(player, away), borrower);
    EXPECT_EQ(Market().historyManager.GetClubOn(player, back), user);
}

// The list promises only who comes: help for a small club, but no stars and nobody's first team.
TEST(LoanMarket, ASmallClubBorrowsWhomItCanUse) {
    driver::LoadWorld();
    const int england = Club::GetAssociationID(driver::StrongestClub("ENG"));
    constexpr int fourth = 3;
    const auto& clubs = Game::instance->g_ClubData;
    const auto small = std::ranges::find_if(clubs, [&](const auto& club) {
        return club.second.AssociationID == england && Club::GetDivision(club.first) == fourth;
    });
    const short user = small->first;
    driver::StartHomeCareer(user, 1);
    constexpr int bench = 18;
    const int own = Player::GetRatingQuick(Club::GetTopPlayers(user, bench).back());
    const int side = Club::GetAverageRating(user);
    int useful = 0;
    for (int id : TransferListManager::loanListByValue()) {
        EXPECT_FALSE(Player::GetFirstTeam(id));
        EXPECT_LE(Player::GetRatingQuick(id), side + 5);
        if (Player::GetRatingQuick(id) > own) useful = id;
    }
    ASSERT_NE(useful, 0);
    PlayerSearch search{.interestedOnly = true, .TransferSearchStatus = eTransferSearchStatus::LoanListed};
    search.maxContractMonths = 999;
    std::vector<int> found = search.Search(), listed = TransferListManager::loanListByValue();
    std::ranges::sort(found);
    std::ranges::sort(listed);
    EXPECT_EQ(found, listed);
    const std::string name = Player::GetShortName(useful);
    EXPECT_EQ(TransferOffer::DescribeLoanAnswer(useful, name),
              Translation::GetText("tranreport-keen", {{"Player Name", name}}));
    ASSERT_TRUE(TransferOffer::SubmitLoanBid(useful, 0, 6, TransferOffer::GetLoanTerms(useful)));
    Market().bidManager.loanManager.processLoanBids();
    EXPECT_EQ(Player::GetClubID(useful), user);
    Game::instance.reset();
}

TEST_F(LoanTest, ClubsAskForGrownMenToo) {
    Market().transferListManager.loanList = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    for (int id : Market().transferListManager.loanList)
        Player::Get(id).GeneratedPotential = Player::Get(id).CacheRating; // nothing left to learn
    Market().bidManager.loanManager.bidForUnmanagedClubListedPlayers();
    EXPECT_FALSE(Market().bidManager.loanManager.loanBids.empty());
}

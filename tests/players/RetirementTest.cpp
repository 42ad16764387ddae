#include "players/PlayerList.h"
#include "players/newcomers/PlayerRespawn.h"

#include "core/PlayerConstants.h"
#include "inbox/Message.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/contracts/CareerEnd.h"
#include "players/mood/ConcernChecks.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "transfers/ContractTalks.h"
#include "transfers/TransferPlayer.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <set>
#include <tuple>

namespace {

constexpr int Clubless = 2;

class Retirement : public BegunCareer {
  protected:
    Retirement() : BegunCareer("ENG") {}

    static std::vector<int> NamedInTheLetter() {
        ManagedClub::SendPlayerRetirementWarningMessages();
        return NamedLast();
    }
    static std::vector<int> NamedLast() {
        std::vector<int> named;
        for (const PlayerMessage& player : Game::CurrentManagedClub().messages.back().Players)
            named.push_back(player.PlayerId);
        return named;
    }
};

// A beginner whom nobody took begins anew; a free agent looks for a club until he is 33.
TEST_F(Retirement, OnlyOldFreeAgentsStop) {
    const std::vector<int> clubless = Association::GetAllPlayerList(Clubless);
    ASSERT_GT(clubless.size(), 2u);
    const int beginner = clubless[0], veteran = clubless[1];
    for (int id : clubless) Player::Get(id).DateOfBirth = TheGame().CurrentDate.addYears(-32);
    Player::Get(beginner).DateOfBirth = TheGame().CurrentDate.addYears(-19);
    Player::Get(beginner).Status = ePlayerStatus::RESPAWNED;
    Player::Get(veteran).DateOfBirth = TheGame().CurrentDate.addYears(-33);
    const int seed = TheGame().Random.GetSeed();

    EXPECT_EQ(PlayerList::RetireAssoc(Clubless), std::vector{veteran});
    EXPECT_EQ(TheGame().Random.GetSeed(), seed);
    EXPECT_EQ(Player::GetAge(beginner), 16);
    for (int id : clubless) EXPECT_EQ(Player::IsRetired(id), id == veteran) << id;
}

// Whether his contract goes on or not, a player is in the letter before his last season.
TEST_F(Retirement, TheManagerIsToldWhoWillStop) {
    const std::vector<int>& squad = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    const DateTime nextSeason = Player::GetNextContractExpiryDate(-1);
    const int old = squad[0], lastYear = squad[1], young = squad[2];
    for (int id : squad) {
        Player::Get(id).DateOfBirth = nextSeason.addYears(-31);
        Player::Get(id).ContractExpiryDate = nextSeason.addYears(2);
    }
    for (int id : {old, lastYear}) Player::Get(id).DateOfBirth = nextSeason.addYears(-45);
    for (int id : {lastYear, young}) Player::Get(id).ContractExpiryDate = nextSeason;

    Player::GetStatus(young)->retirementWarned = true; // by a rule that was wrong about him
    Transfers::GetInstance().InitProfileLists();
    for (int id : {old, lastYear, young}) EXPECT_EQ(Player::IsRetiring(id), id == lastYear) << id;

    EXPECT_EQ(NamedInTheLetter(), (std::vector{old, lastYear}));

    TheGame().CurrentDate = nextSeason;
    PlayerList::RetireAssoc(Game::GetCurrentUserClubAssociation());
    for (int id : {old, lastYear, young}) EXPECT_EQ(Player::IsRetired(id), id != young) << id;
}

TEST_F(Retirement, BetweenTwoSeasonsTheLetterIsAboutTheComingOne) {
    const std::vector<int>& squad = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    const DateTime nextSeason = Player::GetNextContractExpiryDate(-1);
    for (int id : squad) Player::Get(id).DateOfBirth = nextSeason.addYears(-25);
    const int stopsNow = squad[0], stopsInAYear = squad[1];
    for (const auto& [id, years] : {std::pair{stopsNow, 0}, {stopsInAYear, 1}})
        Player::Get(id).DateOfBirth = nextSeason.addYears(years - Player::Get(id).RetirementAge());
    ASSERT_TRUE(TransferPlayer::transferPlayer(stopsNow, Game::GetCurrentUserClubID(),
                                               driver::StrongestClub("ESP"), TransferBid::LOAN_AMOUNT, 0,
                                               DateTime::min(), ePlayerSquadStatus::None, false));

    EXPECT_EQ(NamedInTheLetter(), std::vector{stopsNow}); // he comes back for the farewell
    TheGame().CurrentDate = nextSeason.addMonths(-1);
    EXPECT_EQ(NamedInTheLetter(), std::vector{stopsInAYear});
    EXPECT_EQ(ContractTalks::GetDemands(stopsInAYear).mostYears, 2); // and signs for no longer
    EXPECT_GT(ContractTalks::GetDemands(squad[2]).mostYears, 2);
    ManagedClub::SendPlayerRetirementWarningMessages(true); // whoever comes only now hasn't heard of him
    EXPECT_EQ(NamedLast(), std::vector{stopsNow});
}

TEST_F(Retirement, AMoveEachSummerPutsTheEndOffOnlyOnce) {
    PlayerData& player = Player::Get(Club::GetPlayers(Game::GetCurrentUserClubID())->players.front());
    const DateTime summer = Player::GetNextContractExpiryDate(-1);
    player.LastTransferDate = summer.addMonths(-6);
    for (const auto& [yearsOver, stops] : {std::pair{0, false}, {1, false}, {2, true}}) {
        player.DateOfBirth = summer.addYears(-player.RetirementAge() - yearsOver);
        EXPECT_EQ(CareerEnd::StopsOn(player.PlayerId, summer), stops) << yearsOver;
    }
}

TEST_F(Retirement, NobodyWorriesAboutWhoLeavesAnyway) {
    std::vector<int> squad = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    const DateTime nextSeason = Player::GetNextContractExpiryDate(-1);
    for (int id : squad) {
        Player::Get(id).DateOfBirth = nextSeason.addYears(-45);
        Player::Get(id).ContractExpiryDate = nextSeason;
    }
    const int sold = squad[0], borrowed = squad[1], toBeLent = squad[2];
    for (const auto& [id, amount] : {std::pair{sold, 5000},
                                     {borrowed, TransferBid::LOAN_RETURN_AMOUNT},
                                     {toBeLent, TransferBid::LOAN_AMOUNT}}) {
        Transfers::GetInstance().pendingTransfers.Add({.clubIdOld = Game::GetCurrentUserClubID(),
                                                       .amount = amount,
                                                       .playerId = id,
                                                       .date = nextSeason});
    }
    Player::Get(borrowed).LoanParentClubId = 1;
    squad.erase(squad.begin(), squad.begin() + 2);

    EXPECT_EQ(NamedInTheLetter(), squad);
    squad.erase(squad.begin()); // he ends his career instead
    for (int id : squad) Player::Get(id).DateOfBirth = nextSeason.addYears(-25);
    TransferPlayer::transferPlayer(squad[0], Game::GetCurrentUserClubID(), driver::StrongestClub("ESP"),
                                   TransferBid::LOAN_AMOUNT, 0, DateTime::min(), ePlayerSquadStatus::None,
                                   false);
    std::ranges::rotate(squad, squad.begin() + 1); // he comes back in time, and is named last
    ManagedClub::CreatePlayerContractWarnings();
    EXPECT_EQ(NamedLast(), squad);
}

TEST_F(Retirement, NobodyAsksForAPlayerInHisLastSeason) {
    Transfers& market = Transfers::GetInstance();
    const auto countBids = [&](int age) {
        market.bidManager.transferBids.clear();
        for (int id : Club::GetPlayers(Game::GetCurrentUserClubID())->players) {
            Player::Get(id).DateOfBirth = TheGame().CurrentDate.addYears(-age);
            Player::Get(id).LastTransferDate = DateTime::min();
        }
        for (int day = 0; day < 500; ++day) {
            market.bidManager.bidsForManagedPlayersThisTurn = 0;
            market.transferListManager.processManagedClubTransferListedPlayers();
        }
        return market.bidManager.transferBids.size();
    };
    EXPECT_GT(countBids(25), 0u);
    EXPECT_EQ(countBids(45), 0u);
}

TEST_F(Retirement, TheLastSeasonIsTooLateForABiggerClub) {
    const short club = Association::GetClubList(Game::GetCurrentUserClubAssociation()).back();
    const std::vector<int>& squad = Club::GetPlayers(club)->players;
    const int old = squad[0], young = squad[1];
    for (int id : {old, young}) {
        PlayerData& star = Player::Get(id);
        star.CacheRating = star.StartRating = star.Potential = 95;
        star.DateOfBirth = TheGame().CurrentDate.addYears(id == old ? -45 : -25);
    }
    ConcernChecks::RunForClub(ConcernType::ClubStatus, club);
    EXPECT_NE(Player::Get(old).GetTransferWantedReason(), ePlayerWantsTransferReason::BIGGER_CLUB);
    EXPECT_EQ(Player::Get(young).GetTransferWantedReason(), ePlayerWantsTransferReason::BIGGER_CLUB);
}

TEST_F(Retirement, WhoStopsInSummerAsksNeitherToLeaveNorForALongerContract) {
    const std::vector<int>& squad = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    for (const int age : {45, 25}) {
        PlayerData& player = Player::Get(squad[age == 25]);
        player.DateOfBirth = TheGame().CurrentDate.addYears(-age);
        player.LastTransferDate = DateTime::min();
        player.ContractExpiryDate = Player::GetNextContractExpiryDate(-1);
        for (PlayerConcern* worry : {&player.Concerns.ClubStatus, &player.Concerns.ContractWage,
                                     &Player::GetStatus(player.PlayerId)->Concerns.PlayerGameTime}) {
            player.Concerns.ClubStatus.Concern = 0; // who wants to leave asks for no contract
            worry->Concern = worry == &player.Concerns.ClubStatus ? 2 : 3;
            EXPECT_EQ(PlayerPromise::CreateRequest(player.PlayerId, *worry).has_value(), age == 25);
        }
    }
}

TEST_F(Retirement, EveryVeteranHasAYoungSuccessor) {
    const std::vector<int> retired = PlayerList::RetireAssoc(Game::GetCurrentUserClubAssociation());
    const int first = TheGame().g_PlayerData_NextPlayerID;
    const Game before = TheGame();
    PlayerRespawn::Respawn(retired);
    ASSERT_GE(TheGame().g_PlayerData_NextPlayerID, first + static_cast<int>(retired.size()));
    std::vector<std::string> names;
    for (std::size_t i = 0; i < retired.size(); ++i) {
        const PlayerData& old = Player::Get(retired[i]);
        const PlayerData& young = Player::Get(first + static_cast<int>(i));
        EXPECT_EQ(young.Position, old.Position);
        EXPECT_EQ(young.Potential, old.Potential);
        EXPECT_GE(young.Age(), 16);
        EXPECT_LE(young.Age(), 21);
        EXPECT_LE(young.StartRating, young.Potential);
        names.push_back(Player::GetName(young.PlayerId, true));
    }

    TheGame() = before;
    PlayerRespawn::Respawn(retired);
    for (std::size_t i = 0; i < names.size(); ++i)
        EXPECT_EQ(Player::GetName(first + static_cast<int>(i), true), names[i]) << "the same career repeats";
}

TEST_F(Retirement, GreatTalentsAppearInEverySummer) {
    std::vector<std::size_t> talents;
    for (int summer = 0; summer < 4; ++summer) {
        const std::vector<int> stars = PlayerRespawn::StarsAtTheirPeak();
        PlayerRespawn::Respawn(stars);
        talents.push_back(stars.size());
    }
    EXPECT_GT(talents.back(), 0u);
    EXPECT_LT(talents.front(), talents[1] + talents[2] + talents[3]);
}

TEST_F(Retirement, AClubWithoutAKeeperGetsOne) {
    const short club = driver::StrongestClub("GER");
    const int next = TheGame().g_PlayerData_NextPlayerID;
    ASSERT_TRUE(PlayerRespawn::RespawnPlayerForClub(club, Constants::PLAYER_POS_GK));
    const PlayerData& keeper = Player::Get(next);
    EXPECT_TRUE(keeper.IsGoalKeeper());
    EXPECT_EQ(keeper.ClubId, club);
    EXPECT_EQ(keeper.SquadStatus, ePlayerSquadStatus::Youngster);
    EXPECT_EQ(keeper.Age(), PlayerRespawn::INSTANT_RESPAWN_AGE);
    EXPECT_GT(keeper.ContractExpiryDate, TheGame().CurrentDate);
    EXPECT_GE(Club::GetPlayers(club)->IndexOf(next), 0);
}

TEST_F(Retirement, EveryClubTakesInSomebodyYoungWithANameOfHisOwn) {
    constexpr int July = 7;
    const int next = TheGame().g_PlayerData_NextPlayerID;
    TheGame().ProcessMonthsRetirementsAndRespawns(July);
    for (short club : Association::GetClubList(Game::GetCurrentUserClubAssociation())) {
        const auto isNew = [&](int id) { return id >= next; };
        EXPECT_EQ(std::ranges::any_of(Club::GetPlayers(club)->players, isNew),
                  club != Game::GetCurrentUserClubID())
            << Club::GetName(club);
    }
    std::set<std::tuple<std::string, std::string, int>> names;
    for (const auto& [id, player] : TheGame().g_PlayerData)
        EXPECT_TRUE(names.emplace(player.Forename, player.Surname, player.CountryDataID).second) << id;
}

} // namespace

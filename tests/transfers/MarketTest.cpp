#include "support/BegunCareer.h"

#include "career/WholeCareer.h"
#include "club/ManagedClubProfile.h"
#include "core/Translation.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "persistence/Archive.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/PlayerList.h"
#include "players/mood/ConcernChecks.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/PlayerSquadStatus.h"
#include "screens/transfers/PlayerDeals.h"
#include "transfers/BidTalks.h"
#include "transfers/ContractTalks.h"
#include "transfers/LoanManager.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferOffer.h"
#include "transfers/TransferPlayer.h"
#include "transfers/TransferProfile.h"
#include "transfers/Transfers.h"
#include "transfers/UsersAnswer.h"
#include "ui/Stage.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <ranges>
#include <set>

using enum eBidStatus;

namespace {

// In the first summer of a career, while the window is open.
class MarketTest : public BegunCareer {
  protected:
    const short user = Game::GetCurrentUserClubID();

    MarketTest() : BegunCareer("ENG") {
        Market().Process();
        TheGame().CurrentDate = DateTime(2020, 7, 20, 9);
        Market().transferWindowHandler.updateTransferWindows();
        Club().Balance = 1e9;
        // What a career draws decides nothing here: nobody has just come, leaves soon, or is old.
        for (int id : ::Club::GetPlayers(user)->players) {
            PlayerData& player = Player::Get(id);
            player.LastTransferDate = DateTime(2018, 7, 1);
            player.ContractExpiryDate = DateTime(2022, 7, 1);
            player.DateOfBirth = std::max(player.DateOfBirth, DateTime(1992, 1, 1));
        }
    }

    static Transfers& Market() { return Transfers::GetInstance(); }
    static TransferBidManager& Bids() { return Market().bidManager; }
    static ManagedClub& Club() { return Game::CurrentManagedClub(); }

    template <class Test>
    static int Find(Test wanted) {
        for (const auto& [id, player] : TheGame().g_PlayerData) {
            if (!player.GetRetired() && wanted(id, player)) return id;
        }
        return 0;
    }
    // Whom OtherClub() may buy from, none of them with anybody on its transfer list
    std::vector<short> OthersWithoutLists() const {
        std::vector<short> sellers;
        for (auto& [id, club] : TheGame().g_ClubData) {
            club.transferlist.clear();
            if (id != user && id != OtherClub()) sellers.push_back(id);
        }
        return sellers;
    }
    static RatingBandingGroup NeedsAnybody() {
        RatingBandingGroup needs;
        for (RatingBanding& band : needs.bands)
            band.numKeepers = band.numDefenders = band.numMidfielders = band.numForwards = 9;
        return needs;
    }
    // Somebody else's player who would come, and whose club sells him, but not for less than it lets on, as
    // in his last year.
    int FindForSale() const {
        return Find([&](int id, const PlayerData& player) {
            return player.ClubId != 0 && player.ClubId != user && player.GetYearsRemainingOnContract() > 1
                   && Market().isPlayerAvailable(id, player.ClubId)
                   && player.RetirementAge() - player.Age() > 3 && Player::canGoToUser(id);
        });
    }
    int OwnPlayer() const { return ::Club::GetPlayers(user)->Item(5); }
    short OtherClub() const { // the second best of the league
        return LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 2).at(1);
    }
    TransferBid& ReceiveBid(int player, double amount) const {
        EXPECT_TRUE(Bids().placeTransferBid(OtherClub(), player, amount));
        return *Bids().GetTransferBid(OtherClub(), player);
    }

    static void NextDay(int days = 1) {
        TheGame().CurrentDate = TheGame().CurrentDate.addDays(days);
        Bids().process(false);
    }

    static void LetTheGreatClubsBid(int days) {
        std::vector<short> clubs;
        for (const auto& [id, club] : TheGame().g_ClubData) clubs.push_back(id);
        for (int day = 0; day < days; ++day) {
            TheGame().CurrentDate = TheGame().CurrentDate.addDays(2);
            Market().bigPlayers.Process(clubs);
        }
    }

    // The hours of a day at which contracts end and the market opens
    static void LiveADay() {
        DateTime& now = TheGame().CurrentDate;
        now = now.date().addDays(1).addHours(7);
        if (now.day() == 1) PlayerList::ProcessFreeAgents();
        now = now.addHours(2);
        Market().Process();
    }
};

} // namespace

TEST_F(MarketTest, TheUserBuysAPlayerStepByStep) {
    const int player = FindForSale();
    ASSERT_NE(player, 0);
    const int fee = toInt(Player::GetValue(player) * 1.5);
    ASSERT_TRUE(TransferOffer::SubmitTransferBid(player, fee));
    NextDay();
    ASSERT_EQ(Bids().GetTransferBid(user, player)->processed, ACCEPTED);

    const ContractTalks::Demands demands = ContractTalks::GetDemands(player);
    ASSERT_TRUE(ContractTalks::Confirm(player, demands.wage, demands.years, demands.squadStatus));
    const double before = Club().Balance;
    NextDay();
    EXPECT_EQ(Player::GetClubID(player), user);
    EXPECT_EQ(Player::GetWages(player), demands.wage);
    EXPECT_EQ(Player::GetContractExpiryDate(player), demands.expiry);
    EXPECT_EQ(before - Club().Balance, fee + demands.signingOnFee + demands.agentFee);
    EXPECT_EQ(TheGame().ManagedClubProfile->RecordSigning.PlayerID, player) << "he is the first";
}

TEST_F(MarketTest, WhoComesNearHearsThePriceAndGetsHimForIt) {
    const int player = FindForSale();
    const float asked = BidTalks::getRequiredTransferBidAmount(player, user, Player::GetValue(player), true);
    const auto newestLetter = [] { // without the number of its wording
        const std::string text = Messages::GetNewestMessage()->Wording.Lines.at(0);
        return text.substr(0, text.find('/'));
    };
    ASSERT_TRUE(TransferOffer::SubmitTransferBid(player, toInt(asked * 0.6)));
    EXPECT_EQ(newestLetter(), "mail-transfer-bid-sent-text-1");
    NextDay();
    EXPECT_EQ(TransferOffer::GetNamedPrice(player), 0); // too far away
    ASSERT_TRUE(TransferOffer::SubmitTransferBid(player, toInt(asked * 0.95)));
    EXPECT_EQ(newestLetter(), "mail-transfer-bid-sent-text-2"); // "a better offer"
    NextDay();
    const int price = TransferOffer::GetNamedPrice(player);
    ASSERT_GT(price, asked * 0.95);
    ASSERT_TRUE(TransferOffer::SubmitTransferBid(player, price));
    NextDay();
    EXPECT_EQ(Bids().UnprocessedBid(player, user)->processed, ACCEPTED);
}

TEST_F(MarketTest, ClubsWantPlayersOfTheirOwnLevel) {
    for (const int rating : {72, 78, 84, 90}) {
        int players = 0, wanted = 0;
        double level = 0; // of the clubs that want them
        for (const auto& [id, player] : TheGame().g_PlayerData) {
            const bool isInHisPrime = player.Age() >= 23 && player.Age() < 30 && player.ClubId != 0;
            if (player.GetRatingQuick() != rating || !isInHisPrime || player.IsTransferBanned()) continue;
            const auto clubs = Player::getInterestedUnmanagedClubsForPlayer(id, player.ClubId, {});
            ++players;
            wanted += !clubs.empty();
            for (const short club : clubs) level += 1.0 * ::Club::GetAverageRating(club) / clubs.size();
        }
        EXPECT_GT(10 * wanted, players) << rating;
        EXPECT_NEAR(level / wanted, rating, 4) << rating;
    }
}

// So the leagues in which greater ones buy keep their level.
TEST_F(MarketTest, AClubThatHasBecomeWeakerHoldsWhoWantsToLeave) {
    const RatingBandingGroup anybody = NeedsAnybody();
    const std::vector<short> sellers = OthersWithoutLists();
    EXPECT_FALSE(Market().getPlayersForClub(OtherClub(), sellers, &anybody, 100).empty());
    for (short id : sellers) TheGame().g_ClubData.at(id).OrigAverageRating = ::Club::GetAverageRating(id) + 1;
    EXPECT_EQ(Market().getPlayersForClub(OtherClub(), sellers, &anybody, 100), std::vector<int>{});
}

TEST_F(MarketTest, NoSmallClubTakesTheStarsOfOneThatMustSave) {
    constexpr int poor = 55, small = 65;
    const RatingBandingGroup anybody = NeedsAnybody();
    const std::vector<short> sellers = OthersWithoutLists();
    for (auto& [id, club] : TheGame().g_ClubData) club.OrigAverageRating = id == OtherClub() ? small : poor;
    const std::vector<int> wanted = Market().getPlayersForClub(OtherClub(), sellers, &anybody, 100);
    ASSERT_FALSE(wanted.empty());
    for (const int player : wanted) EXPECT_LT(Player::GetRatingQuick(player), small + 10);
}

TEST_F(MarketTest, NoClubStakesAllItHasOnASingleMan) {
    constexpr int poor = 55, proud = 90;
    const short buyer = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 20).back();
    const RatingBandingGroup anybody = NeedsAnybody();
    const std::vector<short> sellers = OthersWithoutLists();
    for (auto& [id, club] : TheGame().g_ClubData) club.OrigAverageRating = id == buyer ? proud : poor;
    const std::vector<int> wanted = Market().getPlayersForClub(buyer, sellers, &anybody, 100);
    ASSERT_FALSE(wanted.empty());
    for (const int player : wanted) EXPECT_LT(Player::GetValue(player), ::Club::GetSquadValue(buyer) / 3);
}

// Of some hundred big players, two are bid for in a day.
TEST_F(MarketTest, TheGreatClubsComeFirstForWhoHasOutgrownHisClub) {
    const int star = Find([&](int id, const PlayerData& player) {
        return player.ClubId != 0 && player.Age() == 25 && Player::IsSuitableBigPlayer(id);
    });
    ASSERT_NE(star, 0);
    for (int id : ::Club::GetPlayers(Player::GetClubID(star))->players) {
        if (id != star) Player::Get(id).CacheRating = 80;
    }
    LetTheGreatClubsBid(5);
    EXPECT_TRUE(Bids().HasUnprocessedBid(star));
}

TEST_F(MarketTest, NoGreatClubBidsForAGoalkeeperWhoWouldOnlySit) {
    std::vector<int>& stars = Market().bigPlayers.PlayersList;
    std::erase_if(stars, [](int id) { return !Player::Get(id).IsGoalKeeper(); });
    const auto isWanted = [](int id) { return Bids().HasUnprocessedBid(id); };
    for (auto& [id, player] : TheGame().g_PlayerData) {
        if (player.IsGoalKeeper() && !std::ranges::count(stars, id)) player.CacheRating = 99;
    }
    Bids().transferBids.clear();
    LetTheGreatClubsBid(10);
    EXPECT_TRUE(std::ranges::none_of(stars, isWanted));
    for (auto& [id, player] : TheGame().g_PlayerData) {
        const bool standsInForStar = std::ranges::count(stars, player.ClubId, Player::GetClubID) > 0;
        if (player.IsGoalKeeper() && !standsInForStar) player.CacheRating = 80;
    }
    LetTheGreatClubsBid(10);
    EXPECT_TRUE(std::ranges::any_of(stars, isWanted));
}

TEST_F(MarketTest, AClubWhoseGoalkeepersHaveBecomeWeakTakesOneWhoSitsOnABench) {
    const std::vector<short> sellers = OthersWithoutLists();
    TheGame().g_clubdata_playerswantingbigclubtransfer.clear();
    const auto wanted = [&] { return Market().getPlayersForClub(OtherClub(), sellers, nullptr, 1); };
    EXPECT_EQ(wanted(), std::vector<int>{});
    for (int id : ::Club::GetPlayers(OtherClub())->players) {
        if (Player::Get(id).IsGoalKeeper()) Player::Get(id).CacheRating = 70;
    }
    std::vector<int> keeper; // not everybody gets on with every club
    for (int day = 0; day < 20 && keeper.empty(); ++day) keeper = wanted();
    ASSERT_EQ(keeper.size(), 1);
    EXPECT_TRUE(Player::Get(keeper[0]).IsGoalKeeper());
    EXPECT_GT(Player::GetRatingQuick(keeper[0]), 80);
}

TEST_F(MarketTest, NoClubSellsItsOnlyGoodGoalkeeper) {
    const short seller = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 4).at(3);
    const auto rateKeepers = [](short club, int rating) {
        for (int id : ::Club::GetPlayers(club)->players) {
            if (Player::Get(id).IsGoalKeeper()) Player::Get(id).CacheRating = static_cast<byte>(rating);
        }
    };
    const int side = ::Club::GetAverageRating(seller);
    const int keeper = Find([&](int, const PlayerData& player) {
        return player.ClubId == seller && player.IsGoalKeeper() && player.Age() < 30;
    });
    ASSERT_NE(keeper, 0);
    Bids().transferBids.clear();
    TheGame().g_ClubData.at(seller).transferlist = {keeper};
    rateKeepers(OtherClub(), 70);
    const auto isWanted = [&](int secondKeeper) {
        rateKeepers(seller, secondKeeper);
        Player::Get(keeper).CacheRating = static_cast<byte>(side);
        for (int day = 0; day < 20; ++day) {
            if (std::ranges::count(Market().getPlayersForClub(OtherClub(), {seller}, nullptr, 9), keeper))
                return true;
        }
        return false;
    };
    EXPECT_FALSE(isWanted(70));
    EXPECT_TRUE(isWanted(side - 3));
    for (int id : ::Club::GetPlayers(seller)->players) Player::Get(id).CacheRating -= 4;
    EXPECT_TRUE(isWanted(70)); // by a greater club, which has nobody
}

TEST_F(MarketTest, NobodyHoldsAGoalkeeperWhoHasNoClub) {
    const int keeper = Find([](int, const PlayerData& player) { return player.IsGoalKeeper(); });
    for (int id : ::Club::GetPlayers(0)->players) {
        if (Player::Get(id).IsGoalKeeper()) Player::Get(id).CacheRating = PlayerData::MinRating;
    }
    Player::Get(keeper).ClubId = 0;
    Player::Get(keeper).CacheRating = ::Club::GetAverageRating(0);
    ::Club::GetPlayers(0)->players.push_back(keeper);
    EXPECT_FALSE(TransferProfile::IsIndispensableGoalkeeper(keeper));
}

TEST_F(MarketTest, AClubThatTakesNoPartInTheMarketFindsAGoalkeeperAllTheSame) {
    short resting = 0;
    for (const auto& [id, club] : TheGame().g_ClubData) {
        if (!Market().ActiveClubList.at(id) && ::Club::GetDivision(id) == 0 && club.OrigAverageRating > 80
            && TheGame().g_CountryData.at(club.AssociationID).isTransferWindowOpen) {
            resting = id;
        }
    }
    ASSERT_NE(resting, 0);
    for (int id : ::Club::GetPlayers(resting)->players) {
        if (Player::Get(id).IsGoalKeeper()) Player::Get(id).CacheRating = 65;
    }
    for (int day = 0; day < 14; ++day) LiveADay();
    EXPECT_GT(TransferProfile::BestGoalkeeper(resting), 75);
}

TEST_F(MarketTest, AClubNamesThePriceThatIsExpectedAndTakesIt) {
    int asked = 0;
    for (const auto& [id, player] : TheGame().g_PlayerData) {
        if (player.ClubId == 0 || player.ClubId == user || player.GetRatingQuick() < 80
            || !Player::canGoToUser(id)) {
            continue;
        }
        const TransferOffer::Fee expected = TransferOffer::GetExpectedFee(id);
        if (!TransferOffer::SubmitTransferBid(id, toInt(expected.least))) continue;
        NextDay();
        const int price = TransferOffer::GetNamedPrice(id);
        if (price == 0) continue;
        EXPECT_GE(price, expected.least);
        EXPECT_LE(price, expected.most);
        ASSERT_TRUE(TransferOffer::SubmitTransferBid(id, price));
        NextDay();
        EXPECT_EQ(TransferOffer::GetNamedPrice(id), 0) << "it asks for more";
        if (++asked == 25) break;
    }
    EXPECT_EQ(asked, 25);
}

TEST_F(MarketTest, NoSumSpoilsTheMarket) {
    const int player = FindForSale();
    for (int amount : {0, -1, -1'000'000, 2'000'000'000}) {
        EXPECT_FALSE(TransferOffer::SubmitTransferBid(player, amount)) << amount;
        EXPECT_FALSE(Bids().HasUnprocessedBid(player)) << amount;
    }
    for (int wage : {0, -500}) EXPECT_FALSE(ContractTalks::Confirm(OwnPlayer(), wage, 3, {})) << wage;
}

TEST_F(MarketTest, AnOfferWaitsForTwoWeeks) {
    const TransferBid& bid = ReceiveBid(OwnPlayer(), 5e6);
    const DateTime deadline = bid.date.addDays(14);
    TheGame().CurrentDate = deadline.addSeconds(-1);
    Bids().process(false);
    EXPECT_EQ(bid.processed, UNPROCESSED);
    TheGame().CurrentDate = deadline;
    Bids().process(false);
    EXPECT_EQ(bid.processed, CLUB_REJECTED_DEADLINE_PASSED);
}

TEST_F(MarketTest, TheClockStopsForANewLetterAlsoWhenAnOldOneGoes) {
    const int wanted = FindForSale();
    Player::Get(OwnPlayer()).ContractExpiryDate = TheGame().CurrentDate.addYears(4);
    ASSERT_TRUE(Bids().loanManager.placeLoanBid(OtherClub(), OwnPlayer(), 0, 3, {}));
    TheGame().CurrentDate = TheGame().CurrentDate.addDays(15); // its letter goes today
    ASSERT_TRUE(Market().createPendingTransfer(wanted, Player::GetClubID(wanted), user, 1'000'000,
                                               TheGame().CurrentDate, BidTalks::DrawTerms(wanted, user)));
    const std::size_t letters = Club().messages.size();
    EXPECT_TRUE(Market().Process());
    EXPECT_EQ(Club().messages.size(), letters);
}

TEST_F(MarketTest, TheUserSellsOnTheLastDay) {
    const int player = OwnPlayer();
    ReceiveBid(player, 5e6);
    const double before = Club().Balance;
    UsersAnswer::Accept(OtherClub(), player);
    TheGame().CurrentDate =
        Market().transferWindowHandler.getCurrentTransferWindowEndDate(Club().AssociationID);
    Bids().process(true);
    EXPECT_EQ(Player::GetClubID(player), OtherClub());
    EXPECT_EQ(Club().Balance - before, 5e6);
}

// What comes until midnight can be answered until midnight.
TEST_F(MarketTest, OffersEndWithTheLastDay) {
    const DateTime lastDay =
        Market().transferWindowHandler.getCurrentTransferWindowEndDate(Club().AssociationID).date();
    TheGame().CurrentDate = lastDay.addDays(-3).addHours(9);
    const int player = OwnPlayer();
    const TransferBid& bid = ReceiveBid(player, 5e6);
    const int talent = *std::ranges::find_if(::Club::GetPlayers(user)->players, [&](int id) {
        return id != player && Bids().loanManager.placeLoanBid(OtherClub(), id, 0, 3, {});
    });
    for (int hour : {9, 12, 20, 23}) {
        TheGame().CurrentDate = lastDay.addHours(hour);
        Market().Process();
        EXPECT_EQ(bid.processed, UNPROCESSED) << hour;
        EXPECT_TRUE(UsersAnswer::GetOpenLoanBid(talent)) << hour;
    }
    LiveADay();
    EXPECT_EQ(bid.processed, CLUB_REJECTED_DEADLINE_PASSED);
    EXPECT_FALSE(UsersAnswer::GetOpenLoanBid(talent));
}

// Two clubs bid; one is to pay more, the other may have him.
TEST_F(MarketTest, NobodyIsSoldTwice) {
    const int player = OwnPlayer();
    const auto clubs = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 4);
    const short buyer = OtherClub(), rival = clubs.at(2), borrower = clubs.at(3);
    ReceiveBid(player, 5e6);
    ASSERT_TRUE(Bids().placeTransferBid(rival, player, 4e6));
    ASSERT_TRUE(Bids().loanManager.placeLoanBid(borrower, player, 0, 3, {}));
    const double before = Club().Balance;
    ASSERT_TRUE(UsersAnswer::CounterOffer(rival, player, 4'200'000));
    UsersAnswer::Accept(buyer, player);
    for (int day = 0; day < 5; ++day) {
        NextDay();
        EXPECT_TRUE(UsersAnswer::GetOpenBids(player).empty());
        UsersAnswer::Accept(rival, player);
        UsersAnswer::AcceptLoan(borrower, player);
    }
    EXPECT_EQ(Player::GetClubID(player), buyer);
    EXPECT_EQ(::Club::GetPlayers(rival)->IndexOf(player), -1);
    EXPECT_EQ(Club().Balance - before, 5e6);
}

// The second tap of a double tap is for the dialog that has gone.
TEST_F(MarketTest, EveryBidIsAnsweredInADialogOfItsOwn) {
    const int player = OwnPlayer();
    ReceiveBid(player, 5e6);
    const short rival = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 3).at(2);
    ASSERT_TRUE(Bids().placeTransferBid(rival, player, 4e6));
    UI::SetupUI();
    ModalController::ShowBidAnswer(player);
    const ui::Handle first = ui::stage()["Modals/BidAnswer"].handle();
    ASSERT_TRUE(ui::stage()["Modals/BidAnswer/Reject"].click());
    EXPECT_FALSE(first);
    EXPECT_EQ(UsersAnswer::GetOpenBids(player).size(), 1u);
    EXPECT_EQ(ui::stage()["Modals"].count(), 1);
}

// A letter leads to the offer that it tells of.
TEST_F(MarketTest, TheClubThatIsNamedIsAnswered) {
    const int player = OwnPlayer();
    const short borrower = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 3).at(2);
    ASSERT_TRUE(Bids().loanManager.placeLoanBid(borrower, player, 0, 3, {}));
    ReceiveBid(player, 5e6);
    UI::SetupUI();
    ModalController::ShowBidAnswer(player, {}, OtherClub());
    ASSERT_TRUE(ui::stage()["Modals/BidAnswer/Reject"].click());
    EXPECT_TRUE(UsersAnswer::GetOpenBids(player).empty());
    EXPECT_TRUE(UsersAnswer::GetOpenLoanBid(player, borrower));

    ASSERT_TRUE(Bids().loanManager.placeLoanBid(OtherClub(), player, 0, 3, {}));
    ModalController::CloseAllModals();
    ModalController::ShowBidAnswer(player, {}, OtherClub());
    ASSERT_TRUE(ui::stage()["Modals/BidAnswer/Reject"].click());
    EXPECT_TRUE(UsersAnswer::GetOpenLoanBid(player, borrower));
    EXPECT_FALSE(UsersAnswer::GetOpenLoanBid(player, OtherClub()));
}

// Neither a window that is shut nor the end of his contract swallows a deal; his years begin when he arrives.
TEST_F(MarketTest, WhatIsAgreedOnTheEveOfADateHappens) {
    enum Deal { Buys, Sells, Lends };
    struct Case {
        Deal deal;
        DateTime day, arrival;
    };
    const DateTime opening(2021, 7, 1, 9);
    const Case cases[] = {
        {Buys, {2021, 5, 20, 14}, opening},         {Sells, {2021, 5, 20, 14}, opening},
        {Buys, {2021, 6, 28, 14}, opening},         {Buys, {2021, 6, 30, 14}, opening},
        {Sells, {2021, 6, 30, 14}, opening},        {Buys, {2021, 7, 1, 14}, {2021, 7, 2, 9}},
        {Buys, {2021, 8, 31, 14}, {2021, 9, 1, 9}}, {Sells, {2021, 8, 31, 14}, {2021, 9, 1, 9}},
        {Lends, {2021, 8, 31, 14}, {2021, 9, 1, 9}}};
    const int wanted = FindForSale(), own = OwnPlayer();
    Player::Get(wanted).DateOfBirth = DateTime(1995, 1, 1); // a year older, he might want another place
    const Game before = TheGame();
    for (const auto& [deal, day, arrival] : cases) {
        SCOPED_TRACE(deal);
        SCOPED_TRACE(day.month());
        *Game::instance = before;
        TheGame().CurrentDate = day.addDays(-5);
        Market().transferWindowHandler.updateTransferWindows();
        const int player = deal == Buys ? wanted : own, fee = deal == Lends ? 0 : 5'000'000;
        const short to = deal == Buys ? user : OtherClub();
        Player::Get(player).ContractExpiryDate = DateTime(day < opening ? 2021 : 2023, 7, 1);
        if (deal == Lends) {
            ASSERT_TRUE(Bids().loanManager.placeLoanBid(to, player, 0, 3, {}));
        } else {
            ASSERT_TRUE(Bids().placeTransferBid(to, player, fee));
        }
        TheGame().CurrentDate = day;
        double balance = Club().Balance;
        if (deal == Buys) {
            Bids().GetTransferBid(user, player)->processed = ACCEPTED;
            const ContractTalks::Demands demands = ContractTalks::GetDemands(player, 1);
            ASSERT_TRUE(ContractTalks::Confirm(player, demands.wage, demands.years, demands.squadStatus));
            balance -= fee + demands.signingOnFee + demands.agentFee;
        } else {
            deal == Sells ? UsersAnswer::Accept(to, player) : UsersAnswer::AcceptLoan(to, player);
            balance += fee;
        }
        while (Player::GetClubID(player) != to && TheGame().CurrentDate < arrival.addDays(3)) LiveADay();
        EXPECT_EQ(Player::GetClubID(player), to);
        EXPECT_EQ(TheGame().CurrentDate, arrival);
        EXPECT_EQ(Club().Balance, balance);
        EXPECT_GT((Player::GetContractExpiryDate(player) - arrival).days(), 300);
        for (const ScheduledMessage& letter : TheGame().g_scheduledMessages) {
            if (letter.id != MessageID::Incoming_Pending_Transfer_Reminder) continue;
            EXPECT_GT(letter.date, day); // a week before he comes, or never
        }
    }
}

// In Australia the market shuts on 31 July and opens again on 15 December.
TEST_F(MarketTest, WhoIsLentOrSoldWaitsForTheMarketOfHisNewClubHoweverLong) {
    const short borrower = driver::StrongestClub("AUS");
    const int player = OwnPlayer(), sold = ::Club::GetPlayers(user)->Item(6);
    for (int id : {player, sold}) Player::Get(id).ContractExpiryDate = DateTime(2023, 7, 1);
    ASSERT_TRUE(Bids().loanManager.placeLoanBid(borrower, player, 0, 3, {}));
    ASSERT_TRUE(Bids().placeTransferBid(borrower, sold, 5e6));
    TheGame().CurrentDate = DateTime(2020, 8, 2, 14);
    Market().transferWindowHandler.updateTransferWindows();
    UsersAnswer::AcceptLoan(borrower, player);
    UsersAnswer::Accept(borrower, sold);
    while (TheGame().CurrentDate < DateTime(2020, 12, 14)) {
        LiveADay();
        for (int id : {player, sold}) ASSERT_EQ(Player::GetClubID(id), user);
    }
    LiveADay();
    for (int id : {player, sold}) EXPECT_EQ(Player::GetClubID(id), borrower);
}

// His contract ends, the money for him is gone, and he should go home from a loan.
TEST_F(MarketTest, APlayerWithoutAFutureOnTheDayOfHisMoveIsFree) {
    const int player = ::Club::GetPlayers(OtherClub())->players.front();
    const short borrower = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 4).at(3);
    ASSERT_TRUE(TransferPlayer::transferPlayer(player, OtherClub(), borrower, TransferBid::LOAN_AMOUNT, 0,
                                               DateTime::min(), ePlayerSquadStatus::None, false));
    const DateTime today = TheGame().CurrentDate;
    std::vector<PendingTransfer>& moves = Market().pendingTransfers.list;
    std::erase_if(moves, [&](const PendingTransfer& move) { return move.playerId != player; });
    ASSERT_EQ(moves.size(), 1u);
    moves[0].date = today;
    moves.push_back(
        {.clubIdOld = OtherClub(), .clubIdNew = user, .amount = 1'000, .playerId = player, .date = today});
    Player::Get(player).ContractExpiryDate = today;
    Club().Balance = 0;
    Market().pendingTransfers.Process(today);
    EXPECT_EQ(Player::GetClubID(player), 0);
    EXPECT_EQ(moves.size(), 0u);
}

TEST_F(MarketTest, TheMarketAndItsEndAreAnnouncedForTheRightDay) {
    const TransferWindowHandler& windows = Market().transferWindowHandler;
    const auto announced = [&](DateTime date, void (TransferWindowHandler::*tell)() const) {
        std::vector<int> daysBefore;
        for (int days = 9; days >= 0; --days) {
            const std::size_t letters = Club().messages.size();
            TheGame().CurrentDate = date.addDays(-days).addHours(9);
            Market().transferWindowHandler.updateTransferWindows();
            (windows.*tell)();
            if (Club().messages.size() > letters) daysBefore.push_back(days);
        }
        return daysBefore;
    };
    const DateTime end = windows.getCurrentTransferWindowEndDate(Club().AssociationID).date();
    EXPECT_EQ(announced(end, &TransferWindowHandler::CheckIfWindowClosingSoon), (std::vector{7, 3, 1}));
    EXPECT_EQ(announced(DateTime(2021, 1, 1), &TransferWindowHandler::CheckIfWindowOpeningSoon),
              (std::vector{7, 1}));
}

TEST_F(MarketTest, StarsAreNotKeenOnASmallSide) {
    constexpr int farAbove = 12;
    const short small = LeagueData::GetTopRatedClubsForLeague(29, 24).back(); // of the second division
    const int level = ::Club::GetAverageRating(small);
    int stars = 0;
    for (const auto& [id, player] : TheGame().g_PlayerData) {
        if (player.ClubId == 0 || player.ClubId == user || player.GetRatingQuick() <= level + farAbove)
            continue;
        ++stars;
        EXPECT_LT(Player::ratingForClub(id, small), Transfers::PLAYER_TALK_TO_CLUB_REQUIRED_SCORE) << id;
    }
    EXPECT_GT(stars, 100);
}

// Else whoever collects the world's talents for next to nothing sells them a year later for a fortune.
TEST_F(MarketTest, BeginnersJoinAClubOfTheirClassThatHasAPlaceForThem) {
    constexpr int fullSquad = 34;
    const int level = ::Club::GetAverageRating(user);
    int offers = 0;
    for (auto& [id, player] : TheGame().g_PlayerData) {
        if (player.ClubId != 0 || player.GetRetired() || player.Age() > 21) continue;
        player.Status = ePlayerStatus::RESPAWNED;
        player.Potential = static_cast<byte>(level + 5);
        EXPECT_LT(Player::ratingForClub(id, user), Transfers::PLAYER_TALK_TO_CLUB_REQUIRED_SCORE);
        player.Potential = static_cast<byte>(level + 4);
        EXPECT_GE(Player::ratingForClub(id, user), Transfers::PLAYER_TALK_TO_CLUB_REQUIRED_SCORE);
        const bool hasPlace = ::Club::GetNumPlayers(user) + offers < fullSquad;
        EXPECT_EQ(ContractTalks::CanOfferNewContract(id), hasPlace); // else nobody makes up an offer
        const ContractTalks::Demands demands = ContractTalks::GetDemands(id);
        offers += ContractTalks::Confirm(id, demands.wage, demands.years, demands.squadStatus);
    }
    EXPECT_EQ(::Club::GetNumPlayers(user) + offers, fullSquad);
}

TEST_F(MarketTest, WhoIsForSaleMayStepDown) {
    const int star = ::Club::GetPlayers(user)->players.back();
    const short smaller =
        ::Club::GetAverageRating(OtherClub()) < ::Club::GetAverageRating(user)
            ? OtherClub()
            : LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 9).back();
    Market().transferListManager.AddToTransferList(star);
    ASSERT_TRUE(Bids().placeTransferBid(smaller, star, 1e8));
    const std::string says = UsersAnswer::GetStance(*Bids().GetTransferBid(smaller, star)).text;
    EXPECT_EQ(says.find("breakthrough"), std::string::npos) << says;
    EXPECT_EQ(says.find("doesn't want to join"), std::string::npos) << says;
}

// Who wants to stay would leave the manager nothing but to refuse.
TEST_F(MarketTest, OnlyWhoWouldGoIsAskedFor) {
    PlayerData& veteran = Player::Get(OwnPlayer()); // would stop here, and play on elsewhere
    veteran.DateOfBirth = DateTime(2021, 6, 1).addYears(-veteran.RetirementAge());
    int offers = 0, stay = 0;
    for (const int id : std::vector(::Club::GetPlayers(user)->players)) {
        Player::Get(id).ContractExpiryDate = DateTime(2025, 7, 1); // one in five keeps to it
        Player::AddToTransferList(id);
        const bool goes = UsersAnswer::WouldTalkTo(OtherClub(), id);
        EXPECT_LE(goes, UsersAnswer::WouldTalkTo(user, id)) << id << ", asked whether he would go at all";
        const bool isAsked = Bids().tryBidForPlayer(id, OtherClub());
        EXPECT_LE(isAsked, goes) << id;
        offers += isAsked;
        if (goes) continue;
        ++stay;
        const int morale = Player::GetStatus(id)->morale;
        ReceiveBid(id, 1e6); // one that was made before he changed his mind
        UsersAnswer::Reject(OtherClub(), id);
        EXPECT_EQ(Player::GetStatus(id)->morale, morale) << "he is glad of it";
    }
    EXPECT_GT(offers, 5);
    EXPECT_GT(stay, 1);
}

// Otherwise he would be sold on at once for a multiple of what he has cost.
TEST_F(MarketTest, NobodyBidsForAPlayerWhoHasJustCome) {
    const int newcomer = OwnPlayer();
    const int other = *std::ranges::find_if(::Club::GetPlayers(user)->players, [&](int id) {
        return id != newcomer && UsersAnswer::WouldTalkTo(user, id);
    });
    Player::Get(newcomer).LastTransferDate = TheGame().CurrentDate;
    for (const int id : {newcomer, other}) Player::AddToTransferList(id);
    for (int day = 0; day < 200; ++day)
        Market().transferListManager.processManagedClubTransferListedPlayers();
    EXPECT_TRUE(Bids().HasUnprocessedBid(other));
    EXPECT_FALSE(Bids().HasUnprocessedBid(newcomer));
}

// What is agreed in spring happens in summer, when he has ended his career, or has no contract any more.
TEST_F(MarketTest, NobodyIsSoldForTheTimeAfterHisLastSeason) {
    const int veteran = OwnPlayer(), young = ::Club::GetPlayers(user)->Item(6),
              leaves = ::Club::GetPlayers(user)->Item(8);
    for (int id : {young, leaves}) Player::Get(id).DateOfBirth = TheGame().CurrentDate.addYears(-25);
    Player::Get(veteran).DateOfBirth = DateTime(2021, 6, 1).addYears(-Player::Get(veteran).RetirementAge());
    for (int id : {veteran, young}) {
        Player::Get(id).LastTransferDate = DateTime::min();
        Player::Get(id).ContractExpiryDate = DateTime(2023, 7, 1);
    }
    for (int id : {veteran, young, leaves}) {
        Player::AddToTransferList(id);
        Player::GetStatus(id)->ForSaleAsAsked = true; // he has no second thoughts
    }
    for (const DateTime day : {DateTime(2020, 7, 20, 9), DateTime(2021, 3, 1, 9)}) {
        TheGame().CurrentDate = day;
        Market().transferWindowHandler.updateTransferWindows();
        for (int id : {veteran, young}) {
            const bool plays = id == young || day.year() == 2020;
            const TransferBid bid{.clubIdFrom = OtherClub(), .clubIdTo = user, .playerId = id};
            EXPECT_EQ(UsersAnswer::GetStance(bid).willing, plays)
                << day.year() << UsersAnswer::GetStance(bid).text;
            Bids().transferBids.clear();
            EXPECT_EQ(Bids().tryBidForPlayer(id, OtherClub()), plays) << day.year();
        }
        Player::Get(leaves).LastTransferDate = DateTime::min();
        Player::Get(leaves).ContractExpiryDate = DateTime(2021, 7, 1);
        EXPECT_EQ(Bids().tryBidForPlayer(leaves, OtherClub()), day.year() == 2020);
    }
}

TEST_F(MarketTest, ABuyerPaysAFifthMoreAtMost) {
    const int player = OwnPlayer();
    TransferBid& bid = ReceiveBid(player, 5e6);
    EXPECT_FALSE(UsersAnswer::CounterOffer(OtherClub(), player, 5'000'000)); // no more than is offered
    ASSERT_TRUE(UsersAnswer::CounterOffer(OtherClub(), player, 6'000'001));
    NextDay();
    EXPECT_TRUE(bid.processed == CLUB_REJECTED_NEGOTIATION_UNACCEPTABLE
                || bid.processed == CLUB_REJECTED_NO_MORE_NEGOTIATIONS);

    int raised = 0;
    for (int seed = 1; seed <= 20; ++seed) {
        TheGame().Random.SetSeed(seed * 7919 + 3);
        bid = {.clubIdFrom = OtherClub(), .clubIdTo = user, .playerId = player, .amount = 5'000'000};
        UsersAnswer::CounterOffer(OtherClub(), player, 5'500'000);
        BidTalks::Process(bid, false);
        if (bid.processed != UNPROCESSED) continue;
        ++raised;
        EXPECT_GT(bid.amount, 5'000'000);
        EXPECT_LE(bid.amount, 5'500'000);
        EXPECT_EQ(bid.previousOffer, 5'000'000);
        EXPECT_EQ(bid.date, TheGame().CurrentDate); // it waits for two weeks as the first one did
    }
    EXPECT_GT(raised, 5);
}

// However many others bid for him, the one who is asked for more can pay it.
TEST_F(MarketTest, ACounterOfferIsAnsweredAlsoWithThreeOffers) {
    const auto clubs = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 4);
    int raised = 0;
    for (int place = 0; place < 12; ++place) {
        const int player = ::Club::GetPlayers(user)->Item(place);
        for (short club : clubs | std::views::drop(1))
            ASSERT_TRUE(Bids().placeTransferBid(club, player, 5e6));
        EXPECT_FALSE(Bids().canMakeBidForPlayer(player));
        ASSERT_TRUE(UsersAnswer::CounterOffer(clubs.at(1), player, 5'250'000));
        NextDay();
        raised += Bids().GetTransferBid(clubs.at(1), player)->amount > 5'000'000;
    }
    EXPECT_GT(raised, 3);
}

// He only waits for better terms, and others don't wait for him.
TEST_F(MarketTest, WhoHasRefusedTheTermsIsFreeForOthers) {
    const int own = OwnPlayer();
    const int agent = Find([](int id, const PlayerData& player) {
        return player.ClubId == 0 && ContractTalks::CanOfferNewContract(id)
               && ContractTalks::GetDemands(id).wage > 100;
    });
    ASSERT_NE(agent, 0);
    for (int player : {own, agent}) {
        const ContractTalks::Demands demands = ContractTalks::GetDemands(player);
        ASSERT_TRUE(ContractTalks::Confirm(player, demands.wage * 2 / 3, demands.years, demands.squadStatus));
        EXPECT_TRUE(Bids().HasUnprocessedBid(player));
        NextDay();
        ASSERT_EQ(Bids().GetTransferBid(user, player)->processed, PLAYER_REJECTED_CONTRACT);
        EXPECT_FALSE(Bids().HasUnprocessedBid(player));
        EXPECT_FALSE(Market().isPlayerOnInProgressList(player));
        EXPECT_TRUE(Bids().HasUnprocessedBidFromClub(player, user)) << "he would listen to better ones";
    }
    const auto clubs = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 4);
    for (short club : clubs | std::views::drop(1)) EXPECT_TRUE(Bids().placeTransferBid(club, own, 5e6));
}

TEST_F(MarketTest, AnOfferOnTheLastDayOfAContractIsAnswered) {
    TheGame().CurrentDate = DateTime(2021, 6, 30, 9);
    std::vector<int> squad = ::Club::GetPlayers(user)->players;
    std::erase_if(squad, [](int id) { return !ContractTalks::CanOfferNewContract(id); });
    ASSERT_GT(squad.size(), 3u);
    const int signs = squad[0], refuses = squad[1], isForgotten = squad[2];
    for (int id : {signs, refuses, isForgotten}) Player::Get(id).ContractExpiryDate = DateTime(2021, 7, 1);
    for (int id : {signs, refuses}) {
        const ContractTalks::Demands demands = ContractTalks::GetDemands(id);
        const int wage = id == signs ? demands.wage : demands.wage * 2 / 3;
        ASSERT_TRUE(ContractTalks::Confirm(id, wage, demands.years, demands.squadStatus));
    }
    ReceiveBid(isForgotten, 1'000'000);
    LiveADay();
    EXPECT_EQ(Player::GetClubID(signs), user);
    EXPECT_GT(Player::GetContractExpiryDate(signs), TheGame().CurrentDate);
    for (int id : {refuses, isForgotten}) EXPECT_NE(Player::GetClubID(id), user);
    EXPECT_FALSE(Market().isPlayerOnInProgressList(isForgotten)); // whoever wants him can have him
}

TEST_F(MarketTest, WhoIsSoldSignsNothingMoreHere) {
    const int player = OwnPlayer();
    const ContractTalks::Demands demands = ContractTalks::GetDemands(player);
    ASSERT_TRUE(ContractTalks::Confirm(player, demands.wage, demands.years, demands.squadStatus));
    ReceiveBid(player, 5'000'000);
    UsersAnswer::Accept(OtherClub(), player);
    EXPECT_FALSE(ContractTalks::Confirm(player, demands.wage, demands.years, demands.squadStatus));
    const double before = Game::CurrentManagedClub().Balance;
    NextDay();
    EXPECT_EQ(Player::GetClubID(player), OtherClub());
    EXPECT_EQ(Game::CurrentManagedClub().Balance, before + 5'000'000) << "and gets no fee for it";
}

TEST_F(MarketTest, HisOwnPlayerAsksForWhatHeIsWorth) {
    const int player = ::Club::GetPlayers(user)->Item(20);
    ASSERT_TRUE(ContractTalks::CanOfferNewContract(player));
    const ContractTalks::Demands demands = ContractTalks::GetDemands(player, Player::MaxContractLength);
    ASSERT_GT(demands.wage, 1000);
    std::vector<PlayerPromise>& promises = Player::GetPromiseManager(player)->PromiseList;
    promises = {{.Kind = PromiseKind::TransferRequest, .ExpiryDate = DateTime::max()}};
    ASSERT_TRUE(ContractTalks::Confirm(player, demands.wage * 2 / 3, demands.years, demands.squadStatus));
    NextDay();
    const TransferBid& talks = *Bids().UnprocessedBid(player, user);
    EXPECT_EQ(talks.processed, PLAYER_REJECTED_CONTRACT);
    const int asked = talks.contract->demandedWages;
    EXPECT_LE(asked, demands.wage);
    Player::Get(player).CacheRating += 2; // by now he would ask for more
    EXPECT_EQ(ContractTalks::GetDemands(player).wage, asked) << "as his letter says";
    EXPECT_EQ(promises.size(), 1u);
    Player::AddToTransferList(player);

    ASSERT_TRUE(ContractTalks::Confirm(player, asked, demands.years, demands.squadStatus));
    const ContractTalks::Demands fees = ContractTalks::GetDemands(player);
    const double before = Club().Balance;
    NextDay();
    EXPECT_EQ(before - Club().Balance, fees.signingOnFee + fees.agentFee);
    EXPECT_EQ(Player::GetContractExpiryDate(player), demands.expiry);
    EXPECT_EQ(Player::GetWages(player), asked);
    EXPECT_TRUE(promises.empty()) << "he no longer waits to leave";
    EXPECT_FALSE(Player::IsOnTransferList(player));

    // Who is insulted doesn't talk again until the game is left.
    const int proud = ::Club::GetPlayers(user)->Item(19);
    ContractTalks::Confirm(proud, ContractTalks::GetDemands(proud).wage / 3, 5, {});
    NextDay();
    EXPECT_FALSE(ContractTalks::CanOfferNewContract(proud));
    TransferBidManager loaded;
    archive::Read(loaded, archive::Write(Bids()));
    EXPECT_EQ(loaded.transferBids.size(), Bids().transferBids.size());
    EXPECT_TRUE(loaded.transferBlackList.empty());
}

TEST_F(MarketTest, WhoSignsAgainForgetsThatHeWasForSale) {
    NextDay();
    const int player = ::Club::GetPlayers(user)->Item(20);
    Player::SetSquadStatus(player, ePlayerSquadStatus::KeyPlayer);
    Player::AddToTransferList(player);
    ConcernChecks::RunForClub(ConcernType::SquadStatus, user);
    const PlayerConcern& place = Player::GetStatus(player)->Concerns.ContractSquadStatusExtra;
    ASSERT_TRUE(place.IsConcerned());
    const ContractTalks::Demands demands = ContractTalks::GetDemands(player);
    ASSERT_TRUE(ContractTalks::Confirm(player, demands.wage, demands.years, demands.squadStatus));
    NextDay();
    EXPECT_FALSE(Player::IsOnTransferList(player));
    EXPECT_FALSE(place.IsConcerned());
}

// While he waits for better terms, another club may be quicker.
TEST_F(MarketTest, TheUserHearsThatAPlayerHasGoneElsewhere) {
    const int player = FindForSale();
    ASSERT_TRUE(TransferOffer::SubmitTransferBid(player, toInt(Player::GetValue(player) * 1.5)));
    NextDay();
    const ContractTalks::Demands demands = ContractTalks::GetDemands(player);
    ASSERT_TRUE(ContractTalks::Confirm(player, demands.wage * 2 / 3, demands.years, demands.squadStatus));
    NextDay();
    ASSERT_EQ(Bids().GetTransferBid(user, player)->processed, PLAYER_REJECTED_CONTRACT);
    const short rival = OtherClub() == Player::GetClubID(player) ? short{1} : OtherClub();
    ASSERT_TRUE(Bids().placeTransferBid(rival, player, 5e6));
    Bids().GetTransferBid(rival, player)->processed = ACCEPTED_TRANSFER_NOW;
    NextDay();
    ASSERT_EQ(Player::GetClubID(player), rival);
    EXPECT_FALSE(Bids().HasUnprocessedBidFromClub(player, user));
    const Message* letter = Messages::GetNewestMessage();
    EXPECT_EQ(letter->TemplateID, MessageID::Transfer_Contract_Rejected);
    ASSERT_TRUE(letter->Player.Contract);
    EXPECT_EQ(letter->Player.Contract->PreferredClub, rival);
}

// Who would rather leave asks for half as much again, and takes it.
TEST_F(MarketTest, NobodyIsWarnedOfAPlayerWhoIsHappyWithTheTerms) {
    const int player = OwnPlayer();
    Player::GetStatus(player)->Concerns.PlayerGameTime.Concern = 3;
    ASSERT_FALSE(ContractTalks::GetDemands(player).willing);
    UI::SetupUI();
    ModalController::ShowContractTalks(player);
    ui::Element& dialog = ui::stage()["Modals/ContractTalks"];
    EXPECT_FALSE(dialog["Warning"].shown());
    dialog["Pad/Slider"].slide(0);
    EXPECT_TRUE(dialog["Warning"].shown());
}

// He has said yes when his club did; since then the manager has sold the stars to whom he looked up.
TEST_F(MarketTest, WhoseClubHasAgreedTalks) {
    const int player = FindForSale();
    ASSERT_TRUE(TransferOffer::SubmitTransferBid(player, toInt(Player::GetValue(player) * 1.5)));
    NextDay();
    ASSERT_EQ(Bids().GetTransferBid(user, player)->processed, ACCEPTED);
    for (int id : ::Club::GetPlayers(user)->players)
        Player::Get(id).StartRating = Player::Get(id).Potential = 60;
    TheGame().g_ClubData.at(user).transferTier = 9;
    ASSERT_LE(Player::ratingForClub(player, user), LoanManager::ACCEPT_LOAN_BID_SCORE);
    UI::SetupUI();
    ModalController::ShowContractTalks(player);
    EXPECT_TRUE(ModalController::IsModalDisplayed());
}

TEST_F(MarketTest, WhoSignsAfterAllHasTurnedNobodyDown) {
    const auto offer = [](int player, double balanceLater) {
        const ContractTalks::Demands demands = ContractTalks::GetDemands(player);
        ASSERT_TRUE(ContractTalks::Confirm(player, demands.wage, demands.years, demands.squadStatus));
        Club().Balance = balanceLater;
        NextDay();
        Club().Balance = 1e9;
    };
    const int waiting = ::Club::GetPlayers(user)->Item(5), signedLater = ::Club::GetPlayers(user)->Item(6);
    for (int player : {waiting, signedLater}) offer(player, 0);
    offer(signedLater, 1e9);
    ASSERT_EQ(Bids().GetTransferBid(user, signedLater)->processed, ACCEPTED_FINALISED);
    NextDay(22);
    std::vector<int> disappointed;
    for (const Message& letter : Club().messages) {
        if (letter.TemplateID == MessageID::Transfer_Contract_Rejected)
            disappointed.push_back(letter.Player.PlayerId);
    }
    EXPECT_EQ(disappointed, std::vector{waiting});
}

TEST_F(MarketTest, OthersBidAgainstTheUserWhileTheyCanBuy) {
    for (const auto& [day, bidAgainstHim] :
         {std::pair(DateTime(2020, 7, 20, 9), true), std::pair(DateTime(2020, 11, 10, 9), false)}) {
        TheGame().CurrentDate = day;
        Market().transferWindowHandler.updateTransferWindows();
        Bids().transferBids.clear();
        for (const auto& [id, player] : TheGame().g_PlayerData) {
            if (player.ClubId != 0 && player.ClubId != user && player.GetRatingQuick() >= 90)
                Bids().placeTransferBid(user, id, 2 * Player::GetValue(id));
        }
        const std::size_t own = Bids().transferBids.size();
        NextDay();
        EXPECT_EQ(Bids().transferBids.size() > own, bidAgainstHim);
    }
}

TEST_F(MarketTest, WhoOffersMostGetsHim) {
    const std::vector<short> sellers = OthersWithoutLists(); // else they take the first who pays enough
    const int player = Find([&](int id, const PlayerData& player) {
        return std::ranges::count(sellers, player.ClubId) && player.GetYearsRemainingOnContract() > 1
               && player.RetirementAge() - player.Age() > 3 && !BidTalks::IsIndispensable(id)
               && Player::canGoToUser(id);
    });
    const short seller = Player::GetClubID(player), rival = OtherClub();
    const double fee = 1.6 * Player::GetValue(player);
    const Game before = TheGame();
    for (const double rivalsFee : {0.9 * fee, 1.1 * fee}) {
        const bool isUsersBetter = fee > rivalsFee;
        *Game::instance = before;
        ASSERT_TRUE(Bids().placeTransferBid(user, player, fee));
        ASSERT_TRUE(Bids().placeTransferBid(rival, player, rivalsFee));
        for (int day = 0; day < 7; ++day) NextDay();
        const TransferBid* usersBid = Bids().GetTransferBid(user, player);
        EXPECT_EQ(usersBid && usersBid->processed == ACCEPTED, isUsersBetter) << rivalsFee;
        EXPECT_EQ(Player::GetClubID(player), isUsersBetter ? seller : rival) << rivalsFee;
    }
}

TEST_F(MarketTest, HeSignsWhereHeEarnsMostAndTheManagerReadsWhere) {
    const int player = FindForSale();
    const auto clubs = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 3);
    const short rival = clubs[1] == Player::GetClubID(player) ? clubs[2] : clubs[1];
    const Game before = TheGame();
    for (const int rivalPays : {1, 9}) { // times what he asks for
        *Game::instance = before;
        for (const short club : {user, rival}) {
            ASSERT_TRUE(Bids().placeTransferBid(club, player, 5e6));
            Bids().GetTransferBid(club, player)->processed = ACCEPTED;
        }
        const ContractTalks::Demands demands = ContractTalks::GetDemands(player);
        ASSERT_TRUE(ContractTalks::Confirm(player, 2 * demands.wage, demands.years, demands.squadStatus));
        ContractInfo terms = BidTalks::DrawTerms(player, rival);
        terms.wagesPerWeek = rivalPays * demands.wage;
        Bids().GetTransferBid(rival, player)->contract = terms;
        NextDay();
        EXPECT_EQ(Player::GetClubID(player), rivalPays == 1 ? user : rival);
    }
    const Message& letter = *Messages::GetNewestMessage();
    EXPECT_TRUE(letter.Player.Contract && letter.Player.Contract->PreferredClub == rival) << letter.Text;
}

// Whoever plays for another club today, but for those who had none
static std::vector<Transfer> TradesOfToday() {
    std::vector<Transfer> trades = Transfers::GetInstance().historyManager.transferHistory;
    std::erase_if(trades, [](const Transfer& move) {
        return move.Date != Game::instance->CurrentDate || move.ClubIDOld == 0 || move.ClubIDNew == 0
               || move.Amount == TransferBid::LOAN_RETURN_AMOUNT;
    });
    return trades;
}

TEST_F(MarketTest, ClubsBuyInSummerAndWinterAndNobodyIsSoldOnAtOnce) {
    std::set<int> sold;
    const auto countTrades = [&](DateTime from, int days) {
        int trades = 0;
        TheGame().CurrentDate = from;
        Market().transferWindowHandler.updateTransferWindows();
        for (int day = 0; day < days; ++day) {
            LiveADay();
            for (const Transfer& move : TradesOfToday()) {
                ++trades;
                const int player = move.PlayersIn, buyer = ::Club::GetAssociationID(move.ClubIDNew);
                EXPECT_TRUE(TheGame().g_CountryData.at(buyer).isTransferWindowOpen) << buyer;
                if (move.Amount == TransferBid::LOAN_AMOUNT) continue;
                EXPECT_TRUE(sold.insert(player).second) << "he had only just come";
                const auto isNews = [=](const Message& news) {
                    return news.TemplateID == MessageID::Unmanaged_Transfer_Completed
                           && news.Player.PlayerId == player;
                };
                EXPECT_EQ(std::ranges::any_of(Club().newsMessages, isNews),
                          Player::GetRatingQuick(player) >= Transfers::UNMANAGED_BID_RATING_THRESHOLD);
            }
        }
        return trades;
    };
    EXPECT_GT(countTrades(DateTime(2020, 7, 20), 20), 50);
    for (int id : sold) // however much their new clubs would like to sell them
        TheGame().g_ClubData.at(Player::GetClubID(id)).transferlist.push_back(id);
    EXPECT_GT(countTrades(DateTime(2020, 8, 10), 20), 50);
    EXPECT_EQ(countTrades(DateTime(2020, 11, 2), 25), 0);
    EXPECT_GT(countTrades(DateTime(2021, 1, 2), 25), 50);
}

TEST_F(MarketTest, AMoveOutsideTheWindowWaitsForIt) {
    const int player = FindForSale();
    const short seller = Player::GetClubID(player);
    const ContractInfo terms = BidTalks::DrawTerms(player, user);
    const DateTime opening(2021, 1, 1);
    for (const auto& [balance, arrives] : {std::pair(1'000'000, false), std::pair(1'000'001, true)}) {
        Club().Balance = balance;
        ASSERT_TRUE(Market().createPendingTransfer(player, seller, user, 1'000'000, opening, terms));
        EXPECT_FALSE(Bids().placeTransferBid(OtherClub(), player, 1e6)); // he is on his way
        Market().pendingTransfers.Process(opening);
        EXPECT_EQ(Player::GetClubID(player) == user, arrives);
        EXPECT_FALSE(Player::Get(player).PendingTransferExists);
    }
    // The terms are those of a club without a user, and name none.
    EXPECT_NE(Player::Get(player).SquadStatus, ePlayerSquadStatus::None);
}

TEST_F(MarketTest, WhoWaitsForHisDayHasHisPlaceInTheSquad) {
    const int player = FindForSale();
    PlayerSquad& squad = TheGame().g_ClubPlayer.at(user);
    squad.players.resize(Constants::CONST_SQUAD_CAP - squad.loanedoutplayers.size(), OwnPlayer());
    EXPECT_FALSE(Market().clubSquadCapReached(user));
    ASSERT_TRUE(Market().createPendingTransfer(player, Player::GetClubID(player), user, 1'000'000,
                                               DateTime(2021, 1, 1), BidTalks::DrawTerms(player, user)));
    EXPECT_TRUE(Market().clubSquadCapReached(user));
}

TEST_F(MarketTest, TheMoneyOfASalePaysForWhoArrivesOnTheSameDay) {
    const int player = FindForSale(), sold = OwnPlayer();
    const DateTime opening(2021, 1, 1);
    Club().Balance = 1'000'000;
    const auto agree = [&](int id, short from, short to) {
        return Market().createPendingTransfer(id, from, to, 1'000'000, opening, BidTalks::DrawTerms(id, to));
    };
    ASSERT_TRUE(agree(sold, user, OtherClub()) && agree(player, Player::GetClubID(player), user));
    Club().Balance = 500'000; // he has spent some of it meanwhile
    Market().pendingTransfers.Process(opening);
    EXPECT_EQ(Player::GetClubID(sold), OtherClub());
    EXPECT_EQ(Player::GetClubID(player), user);
}

TEST_F(MarketTest, NobodyIsRemindedOfAPlayerWhoHasComeEarlier) {
    const int player = FindForSale();
    const DateTime opening(2021, 1, 1);
    const short seller = Player::GetClubID(player);
    ASSERT_TRUE(Market().createPendingTransfer(player, seller, user, 1'000'000, opening,
                                               BidTalks::DrawTerms(player, user)));
    Market().pendingTransfers.removePendingTransfer(player); // as for credits
    TheGame().CurrentDate = opening;
    TheGame().sendScheduledMessages();
    const auto aboutHim = [=](const Message& any) { return any.Player.PlayerId == player; };
    EXPECT_EQ(std::ranges::count_if(Club().messages, aboutHim), 1); // that he will come
}

TEST_F(MarketTest, TheUserEndsLoansAlsoAfterASave) {
    const int lent = OwnPlayer(), borrowed = FindForSale();
    const short owner = Player::GetClubID(borrowed);
    const auto lend = [](int player, short from, short to) {
        ASSERT_TRUE(TransferPlayer::transferPlayer(player, from, to, TransferBid::LOAN_AMOUNT, 0,
                                                   DateTime::min(), ePlayerSquadStatus::None, true));
    };
    lend(lent, user, OtherClub());
    lend(borrowed, owner, user);
    const std::string saved = archive::Write(TheGame());
    Game::instance = std::make_unique<Game>();
    archive::Read(TheGame(), saved);

    TheGame().CurrentDate = TheGame().CurrentDate.addDays(60);
    Market().historyManager.PersistTransferHistory();
    EXPECT_FALSE(LoanManager::TerminatePlayerLoan(lent)); // that one is called back
    ASSERT_TRUE(LoanManager::RecallPlayerFromLoan(lent));
    ASSERT_TRUE(LoanManager::TerminatePlayerLoan(borrowed));
    EXPECT_EQ(Player::GetClubID(lent), user);
    EXPECT_NE(Player::GetSquadStatus(lent), ePlayerSquadStatus::None); // who else would need him?
    EXPECT_EQ(Player::GetClubID(borrowed), owner);
    for (int player : {lent, borrowed}) {
        EXPECT_FALSE(Player::Get(player).IsLoanedToClub());
        EXPECT_FALSE(Player::Get(player).PendingTransferExists);
    }
}

TEST_F(MarketTest, OneLetterTellsWhoIsBackAndUnansweredRequestsEndQuietly) {
    const int player = OwnPlayer();
    Player::Get(player).ContractExpiryDate = TheGame().CurrentDate.addYears(4);
    const auto letters = [&](MessageID id) {
        return std::ranges::count_if(Club().messages, [=](const Message& letter) {
            return letter.Player.PlayerId == player && (id == MessageID{} || letter.TemplateID == id);
        });
    };
    ASSERT_TRUE(Bids().loanManager.placeLoanBid(OtherClub(), player, 0, 3, {}));
    EXPECT_EQ(letters(MessageID::Loan_Bid_Recieved), 1);
    NextDay(15);
    EXPECT_FALSE(Bids().loanManager.UnprocessedLoanBid(player));
    EXPECT_EQ(letters({}), 0);

    const auto loan = TransferPlayer::transferPlayer(player, user, OtherClub(), TransferBid::LOAN_AMOUNT, 0,
                                                     DateTime::min(), ePlayerSquadStatus::None, true);
    ASSERT_TRUE(loan);
    TheGame().CurrentDate = loan->LoanEndDate;
    Market().pendingTransfers.Process(loan->LoanEndDate);
    EXPECT_EQ(Player::GetClubID(player), user);
    EXPECT_EQ(letters(MessageID::Player_Recalled_From_Loan), 1);
}

TEST_F(MarketTest, AClubLendsAndBorrowsTheSamePlayerTwice) {
    const int lent = OwnPlayer(), borrowed = FindForSale();
    const short owner = Player::GetClubID(borrowed);
    Player::Get(lent).ContractExpiryDate = TheGame().CurrentDate.addYears(3);
    for (int time = 0; time < 2; ++time) {
        ASSERT_TRUE(Bids().loanManager.placeLoanBid(OtherClub(), lent, 0, 3, {}));
        UsersAnswer::AcceptLoan(OtherClub(), lent);
        NextDay();
        ASSERT_EQ(Player::GetClubID(lent), OtherClub());
        ASSERT_TRUE(UsersAnswer::RecallFromLoan(lent));
    }
    ASSERT_TRUE(TransferPlayer::transferPlayer(borrowed, owner, user, TransferBid::LOAN_AMOUNT, 0,
                                               DateTime::min(), ePlayerSquadStatus::None, true));
    Bids().loanManager.loanBids.push_back({.clubidfrom = user,
                                           .clubidto = owner,
                                           .playerid = borrowed,
                                           .date = TheGame().CurrentDate,
                                           .processed = ACCEPTED_FINALISED});
    ASSERT_TRUE(UsersAnswer::TerminateLoan(borrowed));
    ASSERT_TRUE(Bids().loanManager.placeLoanBid(user, borrowed, 0, 3, {}));
    TransferOffer::WithdrawLoanBid(borrowed);
    EXPECT_FALSE(Bids().loanManager.HasMadeLoanBid(borrowed, user)); // he has thought better of it
}

TEST_F(MarketTest, WhoEndsHisCareerBeforeHeSignsSaysSo) {
    const int player = FindForSale();
    ASSERT_TRUE(TransferOffer::SubmitTransferBid(player, toInt(Player::GetValue(player) * 1.5)));
    NextDay();
    ASSERT_EQ(Bids().GetTransferBid(user, player)->processed, ACCEPTED);
    Player::Retire(player);
    NextDay();
    EXPECT_FALSE(Bids().GetTransferBid(user, player));
    EXPECT_EQ(Club().messages.back().TemplateID, MessageID::Transfer_Bid_Accepted_Player_Rejected);
}

TEST_F(MarketTest, WhoIsInTheLastYearOfHisContractIsNotLent) {
    const int player = TransferListManager::loanListByValue().front();
    Player::Get(player).ContractExpiryDate = TheGame().CurrentDate.addDays(1000);
    EXPECT_EQ(LoanManager::FindObstacle(user, player), nullptr);
    EXPECT_TRUE(Player::IsOnLoanList(player));
    Player::Get(player).ContractExpiryDate = TheGame().CurrentDate.addDays(300);
    EXPECT_FALSE(Player::IsOnLoanList(player)); // as no page may promise him
    EXPECT_STREQ(LoanManager::FindObstacle(user, player), "loan-last-year");
    EXPECT_FALSE(Bids().loanManager.placeLoanBid(user, player, 0, 3, {}));
}

TEST_F(MarketTest, AClubAsksOnlyOnceToBorrowAPlayer) {
    Market().transferListManager.loanList = ::Club::GetPlayers(user)->players;
    LoanManager& loans = Bids().loanManager;
    for (int week = 0; week < 2; ++week) {
        Bids().bidsForManagedPlayersThisTurn = 0;
        for (const short club : LeagueData::GetLeagueData(::Club::GetLeagueDataId(user)).ClubIDs)
            loans.MakeLoanBidsForClub(club, {});
        TheGame().CurrentDate = TheGame().CurrentDate.addDays(8);
    }
    std::set<std::pair<short, int>> asked;
    for (const LoanBid& bid : loans.loanBids) EXPECT_TRUE(asked.emplace(bid.clubidfrom, bid.playerid).second);
    EXPECT_FALSE(asked.empty());

    loans.loanBids.clear();
    TheGame().g_ClubData.at(user).profile->loanProfile.loanCandidates =
        std::exchange(Market().transferListManager.loanList, {}); // he keeps them all
    for (const short club : LeagueData::GetLeagueData(::Club::GetLeagueDataId(user)).ClubIDs)
        loans.MakeLoanBidsForClub(club, {});
    EXPECT_TRUE(loans.loanBids.empty());
}

TEST_F(MarketTest, NobodyWritesToAManagerAboutHisOldClub) {
    const int wanted = FindForSale(), sold = OwnPlayer(), lent = ::Club::GetPlayers(user)->Item(2);
    ASSERT_TRUE(TransferOffer::SubmitTransferBid(wanted, toInt(Player::GetValue(wanted) * 1.5)));
    ReceiveBid(sold, 5e6);
    ASSERT_TRUE(Bids().loanManager.placeLoanBid(OtherClub(), lent, 0, 3, {}));
    NextDay();
    ASSERT_EQ(Bids().GetTransferBid(user, wanted)->processed, ACCEPTED); // he waits for terms
    TheGame().TakeJobOffer(OtherClub());
    const std::size_t messages = Club().messages.size();
    NextDay(25);
    EXPECT_EQ(Club().messages.size(), messages);
}

TEST_F(MarketTest, APlayerWhoHasGrownLeavesNoGapInTheCount) {
    TransferProfileData squad;
    PlayerData& player = Player::Get(OwnPlayer());
    player.StartRating = player.CacheRating = 79;
    squad.addPlayer(player.PlayerId);
    player.StartRating = player.CacheRating = 91;
    squad.removePlayer(player.PlayerId);
    for (const RatingBanding& band : squad.ratingBandings.bands) EXPECT_EQ(band.numberAllPosition(), 0);
}

TEST_F(MarketTest, ADayDependsOnCareerAndDateAlone) {
    const auto trade = [] {
        const int seed = TheGame().Random.GetSeed();
        for (int day = 0; day < 7; ++day) {
            Market().Process();
            TheGame().CurrentDate = TheGame().CurrentDate.addDays(1);
        }
        EXPECT_EQ(TheGame().Random.GetSeed(), seed);
        return archive::Write(Market());
    };
    const Game before = TheGame();
    const std::string first = trade();
    EXPECT_GT(Market().historyManager.transferHistory.size(), 20u);
    *Game::instance = before;
    TheGame().Random.SetSeed(4711);
    EXPECT_EQ(trade(), first);
}

TEST_F(MarketTest, AStarWithoutAContractSoonHasAClubAgainAndWhoWatchesHimHearsOfIt) {
    const int star = Find([&](int, const PlayerData& player) {
        return player.ClubId != 0 && player.ClubId != user && player.GetRatingQuick() == 88
               && player.Age() < 28 && !player.IsLoanedToClub();
    });
    ASSERT_NE(star, 0);
    TransferPlayer::transferPlayer(star, Player::GetClubID(star), 0, TransferBid::FREE_AGENT_AMOUNT, 0, {},
                                   ePlayerSquadStatus::None, true);
    EXPECT_FALSE(Player::IsTransferBanned(star));
    Player::AddToShortList(star);
    for (int day = 0; day < 120 && Player::GetClubID(star) == 0; ++day) {
        TheGame().CurrentDate = TheGame().CurrentDate.addDays(1);
        Market().unattachedPlayerManager.FindClubs();
    }
    EXPECT_NE(Player::GetClubID(star), 0);
    EXPECT_EQ(std::ranges::count(Club().messages, MessageID::Transfer_Shortlist_Bid_Completed,
                                 &Message::TemplateID),
              1);
}

// Half a year of deals, in this order
TEST_F(MarketTest, TheManagerReadsWhoeverComesAndGoes) {
    const std::vector<int> squad = ::Club::GetPlayers(user)->players; // the weakest first
    for (int id : squad) Player::Get(id).ContractExpiryDate = DateTime(2023, 7, 1);
    const auto ends = [&](const char* deal, int player, short club, const auto& lastStep) {
        const int firstNew = Club().MessageCounter;
        lastStep();
        EXPECT_EQ(Player::GetClubID(player), club) << deal;
        EXPECT_TRUE(std::ranges::any_of(Club().messages, [&](const Message& letter) {
            return letter.MessageID >= firstNew && letter.Player.PlayerId == player;
        })) << deal;
    };
    const auto nextDay = [] { NextDay(); };
    const auto sign = [](int player) {
        const ContractTalks::Demands demands = ContractTalks::GetDemands(player);
        EXPECT_TRUE(ContractTalks::Confirm(player, demands.wage, demands.years, demands.squadStatus));
    };
    const auto borrow = [](int player) {
        EXPECT_TRUE(TransferOffer::SubmitLoanBid(player, 0, 3, TransferOffer::GetLoanTerms(player)));
    };

    const short small = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 20).back();
    const int bought = FindForSale(), borrowed = TransferListManager::loanListByValue().front(),
              star = ::Club::GetTopPlayers(small, 1).front();
    ASSERT_TRUE(TransferOffer::SubmitTransferBid(bought, toInt(1.5 * Player::GetValue(bought))));
    ends("his club agrees", bought, Player::GetClubID(bought), nextDay);
    sign(bought);
    ends("bought", bought, user, nextDay);
    Player::Get(star).ContractExpiryDate = DateTime(2023, 7, 1);
    borrow(borrowed);
    ends("borrowed", borrowed, user, nextDay);
    borrow(star);
    ends("not lent", star, small, nextDay);

    const int lent = squad[1], sold = squad[2], soldLater = squad[3], leaves = squad[4];
    ASSERT_TRUE(Bids().loanManager.placeLoanBid(OtherClub(), lent, 0, 3, {}));
    UsersAnswer::AcceptLoan(OtherClub(), lent);
    ends("lent", lent, OtherClub(), nextDay);
    ends("back again", lent, user, [=] { UsersAnswer::RecallFromLoan(lent); });
    for (int id : {sold, soldLater}) {
        ReceiveBid(id, 5e6);
        if (id == soldLater) {
            TheGame().CurrentDate = DateTime(2020, 9, 2, 9);
            Market().transferWindowHandler.updateTransferWindows();
        }
        UsersAnswer::Accept(OtherClub(), id);
        ends("sold", id, id == sold ? OtherClub() : user, nextDay);
    }
    const int agent = Find([](int id, const PlayerData& player) {
        return player.ClubId == 0 && ContractTalks::CanOfferNewContract(id);
    });
    sign(agent);
    ends("signed without a club", agent, user, nextDay);
    const int free = *std::ranges::find_if(squad.begin() + 5, squad.end(),
                                           [](int id) { return Market().CanReleasePlayer(id); });
    ends("released", free, 0, [=] { Player::ReleasePlayerConfirmed(free); });
    Player::Get(leaves).ContractExpiryDate = TheGame().CurrentDate.date();
    ends("without a contract", leaves, 0, PlayerList::ProcessFreeAgents);
}

TEST_F(MarketTest, ToLetAManGoCostsLessThanToKeepHimAndAnotherClubTakesHim) {
    const int player = *std::ranges::find_if(::Club::GetPlayers(user)->players,
                                             [](int id) { return Market().CanReleasePlayer(id); });
    const DateTime now = TheGame().CurrentDate;
    Player::Get(player).DateOfBirth = now.addYears(-26);
    Player::Get(player).ContractExpiryDate = now.addYears(2);
    const double before = Club().Balance, wages = 104.0 * Player::GetWages(player);
    Player::ReleasePlayerConfirmed(player);
    EXPECT_LT(Club().Balance, before);
    EXPECT_GT(Club().Balance, before - wages);
    EXPECT_EQ(Player::Get(player).PreviousClubs.back(), user);
    Player::Get(player).CacheRating = static_cast<byte>(::Club::GetAmbition(user));

    // But nobody comes to the user without being asked.
    const Game free = TheGame();
    const auto findClub = [=] {
        for (int day = 0; day < 200 && Player::GetClubID(player) == 0; ++day) {
            TheGame().CurrentDate = TheGame().CurrentDate.addDays(1);
            Market().unattachedPlayerManager.FindClubs();
        }
        return Player::GetClubID(player);
    };
    EXPECT_NE(findClub(), 0);
    TheGame() = free;
    for (auto& [id, club] : TheGame().g_ClubData) {
        if (id != user) club.LeagueID = 0;
    }
    EXPECT_EQ(findClub(), 0);
}

TEST_F(MarketTest, TheMoreIsOfferedTheGladderHeLooks) {
    using enum ContractTalks::Reaction;
    const int player = OwnPlayer();
    const ContractTalks::Demands demands = ContractTalks::GetDemands(player);
    std::vector<ContractTalks::Reaction> faces;
    for (int percent = 30; percent <= 110; ++percent) {
        const int wage = toInt(0.01 * percent * demands.wage);
        const auto face = ContractTalks::GetReaction(player, wage, demands.years, demands.squadStatus);
        if (faces.empty() || faces.back() != face) faces.push_back(face);
    }
    EXPECT_EQ(faces, (std::vector{Insulted, Unhappy, Close, Happy}));
}

TEST_F(MarketTest, TheKeyPointsTellHisCharacterAndHowLongHeIsBound) {
    const int id = OwnPlayer();
    PlayerData& player = Player::Get(id);
    player.HiddenAttributes.Loyalty = player.HiddenAttributes.Ambition = 10;
    player.HiddenAttributes.HandlingPressure = 1;
    std::vector<std::string> expected;
    for (const char* trait : {"high-loyalty", "low-pressure", "high-ambition"})
        expected.push_back(Translation::GetText(trait, {{"Player Name", "Lie"}}));
    EXPECT_EQ(TransferOffer::DescribeCharacter(id, "Lie"), expected);
    std::set<std::string> told;
    for (int year : {2021, 2022, 2023}) {
        player.ContractExpiryDate = DateTime(year, 7, 1);
        told.insert(TransferOffer::DescribeContract(id).at(0));
    }
    EXPECT_EQ(told.size(), 3u);
}

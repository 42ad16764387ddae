// The lists of the transfer market.
#include "core/Money.h"
#include "core/PlayerConstants.h"
#include "core/ScreenIds.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/PlayerSquadStatus.h"
#include "support/BegunCareer.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferPlayer.h"
#include "transfers/TransferSearch.h"
#include "transfers/Transfers.h"
#include "ui/DoubleTap.h"
#include "ui/Stage.h"
#include "world/ClubList.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <functional>

namespace {

class TransferListsTest : public BegunCareer {
  protected:
    TransferListsTest() : BegunCareer("ENG") {
        TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
        UI::SetupUI();
        UI::ClearScreens();
        UI::ChangeScreen(Constants::TRANSFER_SCREEN);
    }

    static ui::Element& Screen() { return ui::stage()["Screens/Transfers/TransferLists"]; }
    const short user = Game::GetCurrentUserClubID();
    const short other = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 2).at(1);
};

TEST_F(TransferListsTest, WhoIsNoLongerWatchedLeavesTheShortlist) {
    const int star = ::Club::GetPlayers(other)->players.back();
    Player::AddToShortList(star);
    Screen()["Tabs"].choose(2);
    ui::Element& rows = Screen()["Watched/Rows"];
    ASSERT_EQ(rows.count(), 1);
    bool isTapOver = false; // a second one would be for whoever has moved up
    ui::onTakenAway([&] { isTapOver = true; });
    ASSERT_TRUE(rows.child(0)["Remove"].click());
    ui::onTakenAway({});
    EXPECT_TRUE(isTapOver);
    EXPECT_FALSE(Player::IsOnShortList(star));
    EXPECT_EQ(rows.count(), 0);
    EXPECT_TRUE(Screen()["Nothing"].shown());
}

TEST_F(TransferListsTest, WhoIsWatchedStaysOnTheShortlistUntilHeJoins) {
    const int star = ::Club::GetPlayers(other)->players.back();
    const short rival = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 3).at(2);
    Player::AddToShortList(star);
    const auto move = [&](short from, short to) {
        return TransferPlayer::transferPlayer(star, from, to, 1'000'000, 5000, DateTime(2023, 7, 1),
                                              ePlayerSquadStatus::None, false);
    };
    ASSERT_TRUE(move(other, rival));
    EXPECT_TRUE(Player::IsOnShortList(star));
    ASSERT_TRUE(move(rival, user));
    EXPECT_FALSE(Player::IsOnShortList(star));
}

TEST_F(TransferListsTest, WhoIsSignedForTheNextWindowIsOnThePageOfOffers) {
    const int star = ::Club::GetPlayers(other)->players.back();
    Game::CurrentManagedClub().Balance = 1e9;
    ASSERT_TRUE(Transfers::GetInstance().createPendingTransfer(star, other, user, 1'000'000,
                                                               DateTime(2021, 1, 1), {}));
    UI::ChangeScreen(Constants::CLUB_TRANSFERS_SCREEN);
    ui::Element& rows = ui::stage()["Screens/Transfers/ClubTransfers/Offers/Rows"];
    ASSERT_EQ(rows.count(), 1);
    EXPECT_EQ(rows.child(0)["Name"].text(), Player::GetShortName(star));
}

TEST_F(TransferListsTest, TheClubWhoseRequestIsTappedIsAnswered) {
    const short rival = LeagueData::GetTopRatedClubsForLeague(::Club::GetLeagueDataId(user), 3).at(2);
    const int player = ::Club::GetPlayers(user)->players.front();
    for (const short club : {rival, other}) {
        Transfers::GetInstance().bidManager.loanManager.loanBids.push_back(
            {.clubidfrom = club, .clubidto = user, .playerid = player});
    }
    UI::ChangeScreen(Constants::CLUB_TRANSFERS_SCREEN);
    ASSERT_TRUE(ui::stage()["Screens/Transfers/ClubTransfers/Offers/Rows/1"].click());
    EXPECT_EQ(ui::stage()["Modals/BidAnswer/Bids/0/Name"].text(), ::Club::GetName(other));
}

TEST_F(TransferListsTest, OneLineDoesNotFillTheListOfFreeAgents) {
    Screen()["Tabs"].choose(3);
    const ui::Element& rows = Screen()["Players/Rows"];
    EXPECT_EQ(rows.count(), 100);
    for (auto& [id, player] : TheGame().g_PlayerData) {
        if (player.ClubId == 0) player.Position = Constants::PLAYER_POS_GK;
    }
    UI::RefreshScreen();
    EXPECT_EQ(rows.count(), 15);
}

TEST_F(TransferListsTest, AStarWhoIsFreeStandsFirstHoweverMuchHeIsWorth) {
    const int star = Player::MostValuableFirst(TheGame().g_PlayerData.keys()).front();
    TransferPlayer::transferPlayer(star, Player::GetClubID(star), 0, TransferBid::FREE_AGENT_AMOUNT, 0, {},
                                   ePlayerSquadStatus::None, false);
    ASSERT_GT(Player::GetValue(star), 100e6);
    Screen()["Tabs"].choose(3);
    EXPECT_EQ(Screen()["Players/Rows/0/Name"].text(), Player::GetShortName(star));
}

TEST_F(TransferListsTest, ANameIsLookedForAmongEverybody) {
    UI::ChangeScreen(Constants::TRANSFER_PLAYER_SEARCH_SCREEN);
    ui::Element& search = ui::stage()["Screens/Transfers/PlayerSearch"];
    ASSERT_TRUE(search["Interested"].selected());
    const int status = search["Status"].chosen();
    search["Name"].type("rovers");
    EXPECT_FALSE(search["Interested"].selected());
    EXPECT_EQ(search["Status"].chosen(), 0);
    const int clubs = search["Clubs/Rows"].count();
    search["Name"].type("rovers "); // as a phone's keyboard completes it
    EXPECT_GT(clubs, 0);
    EXPECT_EQ(search["Clubs/Rows"].count(), clubs);
    search["Name"].type("");
    EXPECT_TRUE(search["Interested"].selected());
    EXPECT_EQ(search["Status"].chosen(), status);
}

TEST_F(TransferListsTest, WhatIsAskedForHoldsAfterALookAtFreeAgentsAndAName) {
    UI::ChangeScreen(Constants::TRANSFER_PLAYER_SEARCH_SCREEN);
    ui::Element& search = ui::stage()["Screens/Transfers/PlayerSearch"];
    ui::Element &limit = search["Criteria/MaxValue"], &country = search["Criteria/Country"];
    limit.choose(3);
    country.choose(2);
    search["Status"].choose(3);
    EXPECT_EQ(limit.chosen(), 0);
    EXPECT_FALSE(country.enabled());
    EXPECT_GT(search["Players/Rows"].count(), 0);
    search["Status"].choose(1);
    EXPECT_EQ(limit.chosen(), 3);
    EXPECT_EQ(country.chosen(), 2);
    search["Criteria/Position"].choose(2);
    const std::string position = search["Criteria/Position"].text();
    search["Name"].type("rovers");
    search["Criteria/Position"].choose(2); // which showed none
    EXPECT_EQ(search["Name"].input(), "");
    EXPECT_EQ(search["Criteria/Position"].text(), position);
    EXPECT_EQ(search["Status"].chosen(), 1);
    EXPECT_EQ(limit.chosen(), 3);
    EXPECT_TRUE(search["Interested"].selected());
}

TEST_F(TransferListsTest, ClubsThatAreFoundStandAsTheirHeadingsSay) {
    UI::ChangeScreen(Constants::TRANSFER_PLAYER_SEARCH_SCREEN, std::string("union")); // more than are shown
    ui::Element& clubs = ui::stage()["Screens/Transfers/PlayerSearch/Clubs"];
    const auto first = [&clubs] { return clubs["Rows/0/Name"].text(); };
    const auto stars = [&clubs](int row) { return clubs["Rows"].child(row)["Stars"].value(); };
    const int last = clubs["Rows"].count() - 1;
    EXPECT_EQ(last, 29);
    EXPECT_GT(stars(0), stars(last));
    const std::string strongest = first();
    const auto rating = [](short id) { return ::Club::GetTopFifteenTeamRating(id, 15); };
    EXPECT_EQ(strongest, ::Club::GetName(std::ranges::max(ClubList::FindByName("union"), {}, rating)));
    clubs["Heads/Rating"].click();
    EXPECT_LT(stars(0), stars(last));
    clubs["Heads/Rating"].click();
    EXPECT_EQ(first(), strongest);
}

TEST_F(TransferListsTest, ThePagesOfTheWorldsMovesFollowOneOrder) {
    const std::vector<int> players = ::Club::GetPlayers(other)->players;
    for (int i = 0; i < 40; ++i) { // the dearest ones first
        TheGame().CurrentDate = TheGame().CurrentDate.addHours(1);
        const int id = players[i % 20];
        const short from = Player::GetClubID(id);
        TransferPlayer::transferPlayer(id, from, from == other ? user : other, 1e6 * (40 - i), 900,
                                       DateTime(2023, 7, 1), ePlayerSquadStatus::None, true);
    }
    UI::ChangeScreen(Constants::TRANSFERS_WORLD_SCREEN);
    ui::Element& screen = ui::stage()["Screens/Transfers/WorldTransfers"];
    const auto first = [&] { return screen["Moves/Rows/0/Amount"].text(); };
    screen["Page"].choose(1);
    screen["Moves/Heads/Amount"].click();
    EXPECT_EQ(screen["Page"].chosen(), 0);
    EXPECT_EQ(first(), Helpers::GetValueText(40e6));
    screen["Page"].choose(1);
    EXPECT_EQ(first(), Helpers::GetValueText(10e6));
}

TEST_F(TransferListsTest, TheSearchOpensOnMenWhoWouldHelpAndCanBePaid) {
    UI::ChangeScreen(Constants::TRANSFER_PLAYER_SEARCH_SCREEN);
    ui::Element& search = ui::stage()["Screens/Transfers/PlayerSearch"];
    ui::Element& rows = search["Players/Rows"];
    std::vector<int> own;
    for (const int id : ::Club::GetPlayers(user)->players) own.push_back(Player::GetDisplayRating(id));
    std::ranges::sort(own, std::greater());
    const auto rating = [](ui::Element& row) {
        return std::stoi(row["Rating/HexagonOuter/Hexagon/Number"].text());
    };
    ASSERT_EQ(rows.count(), 100);
    EXPECT_GT(rating(rows.child(9)), own[10]); // ten of them would play
    EXPECT_GT(search["Criteria/MaxValue"].chosen(), 0);
    search["Status"].choose(2); // who can be borrowed
    EXPECT_EQ(search["Criteria/MaxValue"].chosen(), 0);
}

// Else somebody else lies under the finger.
TEST_F(TransferListsTest, AListThatIsRefreshedKeepsTheOrderThatWasChosen) {
    const auto& watched = ::Club::GetPlayers(other)->players;
    for (int i = 0; i < 8; ++i) Player::AddToShortList(watched[i]);
    const auto expectStays = [](ui::Element& table, const char* heading) {
        const auto names = [&] {
            std::vector<std::string> texts;
            for (int i = 0; i < table["Rows"].count(); ++i)
                texts.push_back(table["Rows"].child(i)["Name"].text());
            return texts;
        };
        const auto before = names();
        ASSERT_TRUE(table["Heads"][heading].click());
        const auto chosen = names();
        EXPECT_NE(chosen, before);
        UI::RefreshScreen();
        EXPECT_EQ(names(), chosen);
    };
    UI::ChangeScreen(Constants::CLUB_TRANSFERS_SCREEN);
    ui::Element& club = ui::stage()["Screens/Transfers/ClubTransfers"];
    club["Tabs"].choose(1);
    expectStays(club["Players"], "Name");
    for (int i = 0; i < 4; ++i)
        TransferPlayer::transferPlayer(watched.front(), other, user, 1e5 * i, 900, DateTime(2023, 7, 1),
                                       ePlayerSquadStatus::None, true);
    club["Tabs"].choose(2);
    expectStays(club["Moves"], "Amount");
    UI::ChangeScreen(Constants::TRANSFERS_WORLD_SCREEN);
    expectStays(ui::stage()["Screens/Transfers/WorldTransfers/Moves"], "Amount");
    UI::ChangeScreen(Constants::CLUB_SEARCH_SCREEN);
    ui::Element& search = ui::stage()["Screens/Search/ClubSearch"];
    search["Name"].type("rovers");
    expectStays(search["Clubs"], "Name");
    UI::ChangeScreen(Constants::TRANSFER_PLAYER_SEARCH_SCREEN);
    ui::Element& players = ui::stage()["Screens/Transfers/PlayerSearch/Players"];
    players["Heads/Name"].click();
    expectStays(players, "Pos"); // equal ones by name
}

TEST_F(TransferListsTest, WhoeverComesBackFindsWhatHeLastLookedFor) {
    UI::ChangeScreen(Constants::TRANSFER_PLAYER_SEARCH_SCREEN, std::string("rovers"));
    ui::Element& search = ui::stage()["Screens/Transfers/PlayerSearch"];
    ui::Element& name = search["Name"];
    ASSERT_EQ(name.input(), "rovers");
    name.type("albion");
    search["Players/Heads/Age"].click();
    UI::ChangeScreen(Constants::TACTICS_SCREEN);
    UI::ChangeScreen(Constants::TRANSFER_PLAYER_SEARCH_SCREEN, std::string("united"));
    EXPECT_EQ(name.input(), "united");
    UI::BackButton();
    UI::BackButton();
    EXPECT_EQ(name.input(), "albion");
    EXPECT_TRUE(search["Players/Heads/Age"].selected());
}

TEST_F(TransferListsTest, FeesInTheNewsFollowTheCurrency) {
    const Currency before = Helpers::GetCurrency();
    TransferPlayer::transferPlayer(::Club::GetPlayers(other)->players.front(), other, user, 100'000, 900,
                                   DateTime(2023, 6, 30), ePlayerSquadStatus::None, true);
    for (const Currency currency : {Currency::Pound, Currency::Euro}) {
        Helpers::SetCurrency(currency);
        UI::ChangeScreen(Constants::WORLD_NEWS_SCREEN);
        ui::Element& news = ui::stage()["Screens/Home/WorldNews"];
        news["Tabs"].choose(2);
        EXPECT_EQ(news["Transfers/Rows/0/Fee"].text(), Helpers::GetValueText(100'000));
    }
    Helpers::SetCurrency(before);
}

TEST_F(TransferListsTest, ASeasonsMovesNameEverybodyOnce) {
    TheGame().CurrentDate = DateTime(2020, 7, 2, 9); // the market is open, the first match two weeks away
    const int player = ::Club::GetPlayers(other)->players.front(),
              own = ::Club::GetPlayers(user)->players.front();
    const auto move = [](int id, short from, short to, int value) {
        TransferPlayer::transferPlayer(id, from, to, value, 900, DateTime(2023, 6, 30),
                                       ePlayerSquadStatus::None, true);
    };
    move(player, other, user, 100'000);
    move(player, user, other, 200'000);
    move(own, user, other, TransferBid::LOAN_AMOUNT);
    move(own, other, user, TransferBid::LOAN_RETURN_AMOUNT);
    Transfers::GetInstance().historyManager.transferHistory.push_back( // last season's loan, filed at its end
        {.PlayersIn = own, .Amount = TransferBid::LOAN_AMOUNT, .Date = DateTime(2020, 2, 1, 9)});
    const std::vector<Transfer> season = TransferSearch::MovesOfSeason();
    ASSERT_EQ(std::ranges::count(season, player, &Transfer::PlayersIn), 1);
    EXPECT_EQ(std::ranges::find(season, player, &Transfer::PlayersIn)->Amount, 200'000);
    EXPECT_EQ(std::ranges::find(season, own, &Transfer::PlayersIn)->Amount, TransferBid::LOAN_AMOUNT);
}

} // namespace

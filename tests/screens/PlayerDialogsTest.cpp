// What can be done for a player, as a person sees it in the dialogs.
#include "club/Awards.h"
#include "competitions/Season.h"
#include "core/CompetitionConstants.h"
#include "core/PlayerConstants.h"
#include "core/Translation.h"
#include "development/CoachReports.h"
#include "development/Scouting.h"
#include "game/ModalController.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/InjuredPlayers.h"
#include "players/condition/PlayerBoosts.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/SquadTable.h"
#include "support/BegunCareer.h"
#include "support/OwnAccount.h"
#include "ui/Stage.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <set>

namespace {

class PlayerDialogs : public BegunCareer {
  protected:
    PlayerDialogs() : BegunCareer("ENG") { SignIn(R"({"Boosts": 2})"); }

    static ui::Element& Modals() { return ui::stage()["Modals"]; }
    const int player = Game::CurrentManagedClub().currentTactics.lineUp[4];
    PlayerStatusInfo& status = *Player::GetStatus(player);
};

TEST_F(PlayerDialogs, ABoostIsChosenPaidAndSeen) {
    status.fitness = 75;
    ModalController::ShowPlayerProfileModal(player);
    ui::Element& fitness = Modals()["PlayerProfile/Condition/Fitness"];
    ASSERT_TRUE(fitness["Boost"].click());
    ui::Element& dialog = Modals()["BoostPlayer"];
    ui::Element& amount = dialog["Amount"];
    EXPECT_EQ(amount.options().size(), 3);
    EXPECT_FALSE(dialog["Video"].shown()); // there are none here
    amount.choose(2);
    EXPECT_EQ(dialog["After"].text(), "100%");
    EXPECT_FALSE(dialog["Confirm"].enabled()); // he has two
    amount.choose(1);
    EXPECT_EQ(dialog["After"].text(), "95%");
    ASSERT_TRUE(dialog["Confirm"].click());
    Scheduler::RunUntilIdle();
    EXPECT_EQ(fitness.text(), "95%");
    EXPECT_EQ(Modals().count(), 1);
}

TEST_F(PlayerDialogs, ABoostDoesWhatItPromises) {
    SignIn(R"({"Boosts": 3})");
    Game& game = TheGame();
    const DateTime today = game.CurrentDate;
    game.GetNextFixture(Game::GetCurrentUserClubID())->fixture->competitiontype =
        Constants::CONST_COMPETITION_TYPE_LEAGUE; // in friendlies nobody is banned
    game.g_association.at(Game::GetCurrentUserClubAssociation()).MatchBan[player] = 3;
    game.g_injuredPlayers->AddPlayerInjury(player, today, today.addDays(20), 100);
    status.Cohesion = {};
    for (const BoostType boost : {BoostType::Chemistry, BoostType::Suspension, BoostType::Injury}) {
        ModalController::ShowBoostConfirmModal(player, boost, [] {});
        const std::string promised = Modals()["BoostPlayer/After"].text();
        ASSERT_TRUE(Modals()["BoostPlayer/Confirm"].click());
        Scheduler::RunUntilIdle();
        ModalController::ShowBoostConfirmModal(player, boost, [] {});
        EXPECT_EQ(Modals()["BoostPlayer/Before"].text(), promised);
        ModalController::CloseAllModals();
    }
}

TEST_F(PlayerDialogs, OnlyOurOwnPlayersAreHelped) {
    status.fitness = 100;
    ModalController::ShowPlayerProfileModal(player);
    EXPECT_FALSE(Modals()["PlayerProfile/Condition/Fitness/Boost"].shown());
    ModalController::CloseAllModals();
    const short opponent = driver::StrongestClub("ESP");
    ModalController::ShowPlayerProfileModal(Club::GetPlayers(opponent)->players.front());
    for (const char* panel : {"Fitness", "Morale", "Suspensions", "Chemistry"})
        EXPECT_FALSE(Modals()["PlayerProfile/Condition"][panel]["Boost"].shown()) << panel;
}

TEST_F(PlayerDialogs, AWorryIsToldOnce) {
    Player::Get(player).SquadStatus = ePlayerSquadStatus::NotNeeded;
    Player::ResetConcerns(player);
    Player::Get(player).Concerns.ContractSquadStatus.Concern = 1;
    status.Concerns.ContractSquadStatusExtra.Concern = 1;
    status.Concerns.ContractSquadStatusExtra.ConcernReason = ConcernReasonType::SquadStatusNotNeeded;
    ModalController::ShowPlayerProfileModal(player);
    EXPECT_EQ(Modals()["PlayerProfile/Condition/Morale/Concerns"].count(), 1);
}

TEST_F(PlayerDialogs, ACoachTellsWhereAPlayerPlaysAndWhoElseDoes) {
    Game& game = *Game::instance;
    const int rival = Game::CurrentManagedClub().currentTactics.lineUp[6];
    Player::Get(player).PreferredPosition = Constants::PLAYER_POS_DL;
    Player::Get(player).Position = Constants::PLAYER_POS_DL | Constants::PLAYER_POS_DC;
    ASSERT_TRUE(CoachReports::Request(player));
    CoachReport& report = game.g_scouting->CoachReports.at(player);
    report.dateend = game.CurrentDate;
    report.similarPlayerIDs = {rival, player, player};
    ModalController::ShowPlayerProfileModal(player);
    Modals()["PlayerProfile/Tabs"].choose(4);
    ui::Element& sentences = Modals()["PlayerProfile/Pages/PlayerReport/Full/Sentences"];
    const int last = sentences.count() - 1;
    EXPECT_TRUE(sentences.child(last - 1).text().ends_with("DL (DC)")) << sentences.child(last - 1).text();
    EXPECT_TRUE(sentences.child(last).text().ends_with(Player::GetShortName(rival) + ", "
                                                       + Player::GetShortName(player)))
        << sentences.child(last).text();

    ASSERT_TRUE(Modals()["PlayerProfile/Pages/PlayerReport/Full/Again"].click());
    EXPECT_TRUE(Modals()["PlayerProfile/Pages/PlayerReport/Full"].shown()) << "until the new one is ready";
    EXPECT_EQ(sentences.count(), last + 1);
}

// The report by which he was bought is older than what his club sees every day.
TEST_F(PlayerDialogs, HisPotentialIsTheSameOnEachPage) {
    Game& game = *Game::instance;
    const auto& squad = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    const auto talent = std::ranges::find(squad, PlayerRatingState::INCREASING, Player::GetRatingState);
    ASSERT_NE(talent, squad.end());
    game.g_scouting->ScoutingSearch.push_back(
        {.dateend = game.CurrentDate,
         .results = {{.playerid = *talent, .lowerPotential = 97, .higherPotential = 99}}});
    game.g_scouting->PlayersScouted[*talent].date = game.CurrentDate;
    ModalController::ShowPlayerProfileModal(*talent);
    std::set<std::string> lowest;
    for (const auto& [tab, range] :
         {std::pair{1, "PlayerAttributes/Future/Range"}, {4, "PlayerReport/Full/Development/Range"}}) {
        Modals()["PlayerProfile/Tabs"].choose(tab);
        ui::Element& shown = Modals()["PlayerProfile/Pages"][range];
        EXPECT_TRUE(shown.shown()) << range;
        lowest.insert(shown["Lower/HexagonOuter/Hexagon/Number"].text());
    }
    EXPECT_EQ(lowest.size(), 1);
}

TEST_F(PlayerDialogs, ASeasonWithoutMatchesHasItsPlaceInThePast) {
    Game& game = *Game::instance;
    SQLiteService::AddAward(player, AwardType::Zava50);
    game.g_season->SeasonID = Season::GetNextSeasonID(game.g_season->SeasonID);
    game.g_injuredPlayers->AddPlayerInjury(player, game.CurrentDate.addDays(-20),
                                           game.CurrentDate.addDays(-5), 100);
    ModalController::ShowPlayerProfileModal(player);
    ui::Element& seasons = Modals()["PlayerProfile/Seasons/Rows"];
    ASSERT_EQ(seasons.count(), 2);
    EXPECT_EQ(seasons.child(1)["Events"].text(), Awards::GetAwardName(AwardType::Zava50));

    Modals()["PlayerProfile/Tabs"].choose(3);
    ui::Element& history = Modals()["PlayerProfile/Pages/PlayerHistory"];
    EXPECT_EQ(history["Season"].options().size(), 2);
    history["Tabs"].choose(3); // absences
    ASSERT_EQ(history["Events"].count(), 1);
    EXPECT_EQ(history["Events/0/Where"].text(), Club::GetName(Game::GetCurrentUserClubID()));
}

TEST_F(PlayerDialogs, TheManagerDecidesWhereHisPlayerStands) {
    ModalController::ShowPlayerProfileModal(player);
    Modals()["PlayerProfile/Tabs"].choose(2);
    ui::Element& standing = Modals()["PlayerProfile/Pages/PlayerContract/SquadStatus"];
    standing.choose(3);
    EXPECT_EQ(Player::GetSquadStatus(player), ePlayerSquadStatus::Backup);
    EXPECT_EQ(standing.chosen(), 3);

    const std::vector<int>& squad = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    const int reserve = *std::ranges::find_if(squad, [](int id) { return !Player::GetFirstTeam(id); });
    ModalController::CloseAllModals();
    ModalController::ShowPlayerProfileModal(reserve);
    ASSERT_TRUE(Modals()["PlayerProfile/Actions"].click());
    ui::Element& deals = Modals()["PlayerDeals/Deals"];
    for (int i = 0; i < deals.count(); ++i) {
        if (deals.child(i)["Deal"].text() != Translation::GetText("move-to-first")) continue;
        deals.child(i)["Deal"].click();
        break;
    }
    ASSERT_TRUE(Modals()["SquadPlace/Players/24/Select"].click()); // the team is full: somebody makes room
    EXPECT_TRUE(Player::GetFirstTeam(reserve));
    EXPECT_EQ(Modals().count(), 0);
}

TEST_F(PlayerDialogs, WhoWaitsTakesThePlaceOfWhoeverMakesRoom) {
    const short club = Game::GetCurrentUserClubID();
    const std::vector<int> firstTeam = SquadTable::GetPlayers(club, SquadTab::FirstTeam);
    const std::vector<int> reserves = SquadTable::GetPlayers(club, SquadTab::ReserveTeam);
    const auto isKeeper = [](int id) { return Player::Get(id).IsGoalKeeper(); };
    const int waiting = *std::ranges::find_if_not(reserves, isKeeper);
    Game before = TheGame();
    const auto& lineUp = Game::CurrentManagedClub().currentTactics.lineUp;
    const auto makeRoom = [&](int place) {
        TheGame() = before;
        ModalController::ShowSquadModal(club, waiting);
        Modals()["SquadPlace/Players"].child(place)["Select"].click();
    };
    for (int place = 0; place < std::ssize(firstTeam); ++place) {
        const int leaves = firstTeam[place];
        std::array<int, 18> expected = before.managedClub[0].currentTactics.lineUp;
        const bool mustStay = isKeeper(leaves) && std::ranges::count(expected, leaves);
        if (!mustStay) std::ranges::replace(expected, leaves, waiting);
        makeRoom(place);
        EXPECT_EQ(Player::GetFirstTeam(waiting), !mustStay) << place;
        EXPECT_EQ(Player::GetFirstTeam(leaves), mustStay) << place;
        EXPECT_EQ(lineUp, expected) << place;
    }

    before.g_PlayerData.at(waiting).Position = Constants::PLAYER_POS_GK;
    const auto starter = std::ranges::find(firstTeam, before.managedClub[0].currentTactics.lineUp[5]);
    makeRoom(static_cast<int>(starter - firstTeam.begin()));
    EXPECT_TRUE(Player::GetFirstTeam(waiting));
    EXPECT_FALSE(Player::GetFirstTeam(*starter));
    EXPECT_EQ(std::ranges::count_if(std::span(lineUp).first(11), isKeeper), 1)
        << "he doesn't play in the field";
}

TEST_F(PlayerDialogs, OtherClubsPlayersKeepTheirSecretsUntilTheyAreScouted) {
    const auto hidden = [](int id) {
        ModalController::CloseAllModals();
        ModalController::ShowPlayerProfileModal(id);
        Modals()["PlayerProfile/Tabs"].choose(1);
        ui::Element& technical = Modals()["PlayerProfile/Pages/PlayerAttributes/Technical"];
        int count = 0;
        for (int i = 0; i < technical.count(); ++i) count += technical.child(i)["Value"].text() == "??";
        return count;
    };
    EXPECT_EQ(hidden(player), 0);
    const int other = Club::GetPlayers(driver::StrongestClub("ESP"))->players.front();
    EXPECT_GT(hidden(other), 0);
    TheGame().g_scouting->PlayersScouted[other];
    EXPECT_EQ(hidden(other), 0);
}

TEST_F(PlayerDialogs, NoScoutIsSentToAnOwnPlayerOnLoan) {
    Player::Get(player).LoanParentClubId = Game::CurrentManagedClubId();
    Player::Get(player).ClubId = driver::StrongestClub("ESP");
    ModalController::ShowPlayerProfileModal(player);
    Modals()["PlayerProfile/Tabs"].choose(4);
    EXPECT_EQ(Modals()["PlayerProfile/Pages/PlayerReport/Way/Title"].text(),
              Translation::GetText("coach-report-title"));
}

TEST_F(PlayerDialogs, WhoeverWaitsForAReportReadsHowLongAndWhatItCostsAtOnce) {
    const int other = Club::GetPlayers(driver::StrongestClub("ESP"))->players.front();
    ASSERT_TRUE(TheGame().g_scouting->CreateScoutPlayerReport(other));
    const DateTime start = TheGame().CurrentDate;
    const std::tuple<int, const char*, const char*> cases[] = {{0, "14 days", "Finish (100)"},
                                                               {7 * 24, "7 days", "Finish (50)"},
                                                               {13 * 24 + 20, "1 day", "Finish (50)"}};
    for (const auto& [hours, wait, finish] : cases) {
        TheGame().CurrentDate = start.addHours(hours);
        ModalController::CloseAllModals();
        ModalController::ShowPlayerProfileModal(other);
        Modals()["PlayerProfile/Tabs"].choose(4);
        ui::Element& way = Modals()["PlayerProfile/Pages/PlayerReport/Way"];
        EXPECT_EQ(way["Text"].text(), wait);
        EXPECT_EQ(way["Button"].text(), finish);
    }
}

TEST_F(PlayerDialogs, WhatAScoutFindsOutIsKnownOnEveryPage) {
    SignIn(R"({"Credits": 100})");
    const int other = Club::GetPlayers(driver::StrongestClub("ESP"))->players.front();
    ASSERT_TRUE(TheGame().g_scouting->CreateScoutPlayerReport(other));
    ModalController::ShowPlayerProfileModal(other);
    const auto firstAttribute = [] {
        Modals()["PlayerProfile/Tabs"].choose(1);
        return Modals()["PlayerProfile/Pages/PlayerAttributes/Technical/0/Value"].text();
    };
    EXPECT_EQ(firstAttribute(), "??");
    Modals()["PlayerProfile/Tabs"].choose(4);
    ASSERT_TRUE(Modals()["PlayerProfile/Pages/PlayerReport/Way/Button"].click());
    ASSERT_TRUE(Modals()["Confirm/ConfirmBtn"].click());
    Scheduler::RunUntilIdle();
    EXPECT_TRUE(Modals()["PlayerProfile/Pages/PlayerReport/Full"].shown());
    EXPECT_NE(firstAttribute(), "??");

    ModalController::CloseAllModals();
    TheGame().g_scouting->PlayersScouted[player]; // before he signed for us
    ModalController::ShowPlayerProfileModal(player);
    Modals()["PlayerProfile/Tabs"].choose(4);
    EXPECT_TRUE(Modals()["PlayerProfile/Pages/PlayerReport/Full"].shown());
    ui::Element& coach = Modals()["PlayerProfile/Pages/PlayerReport/Full/Again"];
    ASSERT_TRUE(coach.click());
    EXPECT_EQ(coach.text(), "Coach report in progress: 30 days");
}

TEST_F(PlayerDialogs, APlayerRestsForAsLongAsHeIsTold) {
    const DateTime today = TheGame().CurrentDate;
    ModalController::ShowPlayerRestModal(player);
    ui::Element& first = Modals()["PlayerRest"];
    first["Less"].click();
    EXPECT_EQ(first["Days"].text(), "x1");
    first["More"].click();
    first["More"].click();
    first["Confirm"].click();
    EXPECT_EQ(Player::GetRestReturnDate(player), today.addDays(3));

    ModalController::ShowPlayerRestModal(player);
    EXPECT_EQ(Modals()["PlayerRest/Days"].text(), "x3");
    Modals()["PlayerRest/Return"].click();
    EXPECT_FALSE(Player::IsResting(player));

    TheGame().g_injuredPlayers->AddPlayerInjury(player, today, today.addDays(9), 100);
    ModalController::ShowPlayerRestModal(player);
    EXPECT_FALSE(Modals()["PlayerRest/Confirm"].click());
}

} // namespace

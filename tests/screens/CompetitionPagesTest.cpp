// The pages of cups and continental competitions: which stage they show.
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "game/UI.h"
#include "players/Player.h"
#include "screens/clubs/ClubLineup.h"
#include "support/BegunCareer.h"
#include "ui/Stage.h"
#include "world/Association.h"
#include "world/Club.h"

using namespace Constants;

namespace {

class CompetitionPages : public BegunCareer {
  protected:
    CompetitionPages() : BegunCareer("ENG") {
        TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
        UI::SetupUI();
        UI::ClearScreens();
    }
    static Cup& OwnCup() { return *Association::GetAllCups(Game::GetCurrentUserClubAssociation()).front(); }
    static ui::Element& Open(int screenID, const char* path, int competition = -1) {
        competition < 0 ? UI::ChangeScreen(screenID) : UI::ChangeScreen(screenID, competition);
        return ui::stage()["Screens"][path];
    }
    static void Play(Turn& turn) {
        for (FixtureRef match : turn.Fixtures) match->isPlayed = true;
    }
};

} // namespace

TEST_F(CompetitionPages, ACupsResultsEndWithTheRoundThatIsKnown) {
    const auto rounds = [] {
        return Open(DOMESTICCUP_RESULTS_SCREEN, "DomesticCups/DomesticCupResults/Round").options().size();
    };
    Cup& cup = OwnCup();
    ASSERT_GT(cup.Turns.size(), 1);
    EXPECT_EQ(rounds(), 1); // to be played
    Play(cup.Turns[0]);
    const FixtureRef moved = cup.Turns[0].Fixtures.back();
    moved->isPlayed = false;
    moved->Time = moved->Time.addDays(3);
    EXPECT_EQ(rounds(), 1);
    const ui::Element& rows = Open(DOMESTICCUP_RESULTS_SCREEN, "DomesticCups/DomesticCupResults/Content");
    EXPECT_EQ(rows.count(), cup.Turns[0].NumFixtures() + 2); // below their days
    moved->isPlayed = true;
    cup.DrawIsDue = true;
    EXPECT_EQ(rounds(), 1);
    ui::Element& page = Open(DOMESTICCUP_SCHEDULE_SCREEN, "DomesticCups/DomesticCupSchedule/Content");
    EXPECT_TRUE(page["DrawDue"].shown());
    EXPECT_EQ(page["Ties"].count(), 0);
    cup.DrawIsDue = false;
    EXPECT_EQ(rounds(), 2);
}

TEST_F(CompetitionPages, ACupThatIsOverNamesItsWinner) {
    Cup& cup = OwnCup();
    ui::Element& winner =
        Open(DOMESTICCUP_SCHEDULE_SCREEN, "DomesticCups/DomesticCupSchedule/Content/Winner");
    EXPECT_FALSE(winner.shown());
    for (Turn& turn : cup.Turns) Play(turn);
    cup.InCup = {Game::GetCurrentUserClubID()};
    UI::RefreshScreen();
    EXPECT_TRUE(winner.shown());
    EXPECT_EQ(winner["Name"].text(), Club::GetName(Game::GetCurrentUserClubID()));
    EXPECT_EQ(ui::stage()["Screens/DomesticCups/DomesticCupSchedule/Content/Ties/0/Score"].text(), "0 - 0");
}

TEST_F(CompetitionPages, AContinentalCompetitionShowsItsStage) {
    ContinentalComp& competition = TheGame().g_continentalCompetitions.at(UefaChampionsLeague);
    const auto page = [] {
        return &Open(CONTINENTALCUP_TABLE_SCREEN, "Continental/ContinentalTable/Content",
                     UefaChampionsLeague);
    };
    competition.Status = ContinentalCompStatus::Qualifiers;
    EXPECT_TRUE((*page())["Qualified"].shown());

    const short own = Game::GetCurrentUserClubID();
    competition.groups = {{.numclubs = 2,
                           .clubid = {5, own},
                           .clubix = {1, 0},
                           .gamespld = {3, 3},
                           .gameswon = {0, 2},
                           .gamesdrawn = {1, 1},
                           .goalsfor = {3, 9},
                           .goalsagainst = {5, 1}}};
    competition.Status = ContinentalCompStatus::GroupStageComplete;
    ui::Element& rows = (*page())["Groups/0/Rows"];
    EXPECT_TRUE(rows.child(0).selected());
    EXPECT_EQ(rows.child(0)["Points"].text(), "7");
    EXPECT_EQ(rows.child(1)["Lost"].text(), "2");
    EXPECT_EQ(rows.child(1)["Difference"].text(), "-2");

    competition.Status = ContinentalCompStatus::AwaitingCupDraw;
    EXPECT_TRUE((*page())["Soon"].shown());
}

TEST_F(CompetitionPages, TheDrawOfTheGroupsNamesEveryClub) {
    const short own = Game::GetCurrentUserClubID();
    ContinentalComp& competition = TheGame().g_continentalCompetitions.at(UefaChampionsLeague);
    competition.Status = ContinentalCompStatus::GroupStage;
    competition.groups = {{.numclubs = 2, .clubid = {5, own}, .clubix = {1, 0}},
                          {.numclubs = 2, .clubid = {7, 9}, .clubix = {0, 1}}};
    UI::ChangeScreen(CUP_DRAW_SCREEN, CupDrawScreenStackOpts{.competitionID = UefaChampionsLeague});
    ui::Element& draw = ui::stage()["Screens/CupDraw/Groups"];
    std::vector<std::string> drawn;
    while (draw["Next"].click() && draw["Next"].shown()) drawn.push_back(draw["Picked/Name"].text());
    EXPECT_EQ(drawn, (std::vector{Club::GetName(own), Club::GetName(5), Club::GetName(7), Club::GetName(9)}));
}

TEST_F(CompetitionPages, TheWayBackLeadsToWhatWasChosenThere) {
    constexpr std::pair<int, const char*> pages[] = {
        {LEAGUE_TABLE_SCREEN, "League/LeagueTable/Competition"},
        {LEAGUE_SCHEDULE_SCREEN, "League/LeagueSchedule/Round"},
        {DOMESTICCUP_SCHEDULE_SCREEN, "DomesticCups/DomesticCupSchedule/Competition"},
        {CONTINENTALCUP_TABLE_SCREEN, "Continental/ContinentalTable/Competition"},
        {WORLD_SCREEN, "Search/WorldClubs/League"}};
    for (const auto& [id, path] : pages) {
        ui::Element& filter = Open(id, path);
        filter.choose(1);
        UI::ChangeScreen(SQUAD_LIST_SCREEN);
        Open(id, path);
        filter.choose(0);
        UI::BackButton();
        UI::BackButton();
        EXPECT_EQ(UI::g_currentscreen, id);
        EXPECT_EQ(filter.chosen(), 1) << path;
    }
}

TEST_F(CompetitionPages, NobodyIsExpectedInAMatchFromWhichHeIsBanned) {
    const short club = Game::GetCurrentUserClubID();
    Fixture& next = *TheGame().GetNextFixture(club)->fixture;
    next.competitiontype = CONST_COMPETITION_TYPE_CONTINENTAL;
    next.competitionid = UefaChampionsLeague;
    const int star = GetFirstTeamOf(club).front();
    const auto isExpected = [&] {
        ui::Element page;
        DrawClubLineup(page, club);
        ui::Element& players = page["Lineup/Players"];
        for (int i = 0; i < players.count(); ++i)
            if (players.child(i)["Name"].text() == Player::GetSurname(star, true)) return true;
        return false;
    };
    EXPECT_TRUE(isExpected());
    TheGame().g_continentalCompetitions.at(UefaChampionsLeague).matchban[star] = 1;
    EXPECT_FALSE(isExpected());
}

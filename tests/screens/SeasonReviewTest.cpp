#include "club/ManagedClubProfile.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "game/UI.h"
#include "support/BegunCareer.h"
#include "ui/Stage.h"
#include "ui/parts/BoardPanels.h"
#include "ui/parts/FixtureRows.h"
#include "world/LeagueData.h"

namespace {

class SeasonReview : public BegunCareer {
  protected:
    SeasonReview() : BegunCareer("ENG") {
        TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
        UI::SetupUI();
        UI::ClearScreens();
    }

    const short club = Game::GetCurrentUserClubID();
    SeasonLog& ended = Season::CreateOrGetSeasonLog(TheGame().ManagedCountry, TheGame().g_season->SeasonID);

    static ui::Element& Review() { // a year later
        TheGame().CurrentDate = TheGame().CurrentDate.addYears(1);
        UI::ChangeScreen(Constants::END_OF_SEASON_SCREEN);
        return ui::stage()["Screens/EndOfSeason"];
    }
    static std::vector<std::string> Moments() {
        ui::Element& moments = Review()["Panels/SeasonStats/Moments"];
        std::vector<std::string> texts;
        for (int i = 0; i < moments.count(); ++i) texts.push_back(moments.child(i).text());
        return texts;
    }
};

} // namespace

TEST_F(SeasonReview, RemembersATitle) {
    TheGame().ManagedClubProfile->AddLeagueTrophy(Club::GetLeagueDataId(club));
    ended.Leagues[0].PromotedClubs[0] = club; // the first of a top division go nowhere
    EXPECT_EQ(Moments(), std::vector<std::string>{"Champions: English League 1"});
}

TEST_F(SeasonReview, RemembersADescent) {
    ended.Leagues[0].RelegatedClubs[2] = club;
    EXPECT_EQ(Moments(), std::vector<std::string>{"Relegated to the English League 2"});
}

TEST_F(SeasonReview, ShowsTheBestOfTheLeagueThatTheClubPlayedIn) {
    ended.Leagues[0].AllLeaguePositions = {club};
    Club& own = TheGame().g_ClubData.at(club);
    own.LeagueID = LeagueData::GetLeague(2, TheGame().ManagedCountry, false)->LeagueID; // it has gone down
    ui::Element& review = Review();
    review["Tabs"].choose(static_cast<int>(review["Tabs"].options().size()) - 1);
    EXPECT_EQ(review["Panels/TeamOfTheSeason/Competition"].chosen(), 0);
}

TEST_F(SeasonReview, TellsOfTheSeasonThatHasJustEnded) {
    const auto open = [](const ScreenOptions& season) {
        UI::ChangeScreen(Constants::END_OF_SEASON_SCREEN, season);
        ui::Element& screen = ui::stage()["Screens/EndOfSeason"];
        return std::pair(screen["Season"].text(), screen["Tabs"].options().size());
    };
    const std::string season = TheGame().g_season->SeasonID;
    TheGame().g_season->CountriesBetweenSeasons = {TheGame().ManagedCountry};
    EXPECT_EQ(open({}), std::pair(season, std::size_t{5}));
    ui::stage()["Screens/EndOfSeason/Tabs"].choose(4);
    ui::Element& league = ui::stage()["Screens/EndOfSeason/Panels/TeamOfTheSeason/Competition"];
    league.choose(1);
    UI::RefreshScreen(); // he has bidden for one of them
    EXPECT_EQ(league.chosen(), 1);
    UI::ChangeScreen(Constants::INBOX_SCREEN);
    EXPECT_EQ(open("2018/2019"), std::pair(std::string("2018/2019"), std::size_t{3})); // an old letter
    EXPECT_TRUE(ui::stage()["Screens/EndOfSeason/Panels/SeasonStats"].shown());
    ui::stage()["Screens/EndOfSeason/Continue"].click(); // back to his letters; no day has passed
    EXPECT_EQ(UI::g_currentscreen, Constants::INBOX_SCREEN);
}

TEST_F(SeasonReview, SaysWhenTheBoardJudgesAGoal) {
    using enum ClubObjectiveSubType;
    const auto deadlineOf = [](ClubObjectiveSubType goal) {
        TheGame().ManagedClubProfile->ObjectivesList = {{.Length = ClubObjectiveLength::Long,
                                                         .SubType = goal,
                                                         .StartSeasonID = 2020,
                                                         .EndSeasonID = 2023}};
        ui::Element panels;
        Helpers::SetBoardPanels(panels, false);
        return panels["Objectives/0/Goals/0/Deadline"].text();
    };
    for (const auto goal : {PromotedLong, PlayOffsLong, FinishTopPercent})
        EXPECT_EQ(deadlineOf(goal), "2021");
    EXPECT_EQ(deadlineOf(WinLeagueLong), "2023");
}

TEST_F(SeasonReview, SaysWhatTheBoardWantsOfWhoHasComeTooLateForGoals) {
    TheGame().ManagedClubProfile->ObjectivesList.clear();
    TheGame().ManagedClubProfile->SeasonObjective = OverallObjective::TopHalfTable;
    ui::Element panels;
    Helpers::SetBoardPanels(panels, false);
    EXPECT_EQ(panels["Objectives/0/Goals/0/Title"].text(), "Top half"); // as his first letter says

    TheGame().ManagedClubProfile->GetCurrentSeasonHistory().GamesPlayed = 3;
    ended.Leagues[0].AllLeaguePositions.assign(11, short{0});
    TheGame().CurrentDate = TheGame().CurrentDate.addYears(1);
    for (const int verdict : {1, -1}) { // 12th, 13th
        ended.Leagues[0].AllLeaguePositions.back() = 0;
        ended.Leagues[0].AllLeaguePositions.push_back(club);
        Helpers::SetBoardPanels(panels, true);
        EXPECT_EQ(panels["Objectives/0/Goals/0/Thumb"].value(), verdict);
    }
    TheGame().ManagedClubProfile->GetCurrentSeasonHistory().GamesPlayed = 0; // he came after the last match
    Helpers::SetBoardPanels(panels, true);
    EXPECT_EQ(panels["Objectives"].count(), 0);
}

TEST_F(SeasonReview, AFinalHasAWinner) {
    Fixture match;
    match.clubId = {7, 9};
    match.competitiontype = Constants::CONST_COMPETITION_TYPE_CUP;
    match.finalCompetitionFixture = true;
    match.score = {1, 1};
    match.penalty = {3, 4};
    EXPECT_EQ(Helpers::GetTrophyWinner(match), 0); // not yet
    match.isPlayed = true;
    EXPECT_EQ(Helpers::GetTrophyWinner(match), 9);
    match.penalty = {-1, -1};
    match.leg1Score = {0, 2}; // of the away side, then of the home side
    EXPECT_EQ(Helpers::GetTrophyWinner(match), 7);
    match.score = {1, 0};
    match.leg1Score = {2, 1}; // each has two, and the home side one of them away
    EXPECT_EQ(Helpers::GetTrophyWinner(match), 7);
}

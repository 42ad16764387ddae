#include "club/ManagedClubProfile.h"
#include "competitions/Season.h"
#include "game/ModalController.h"
#include "game/TasklistManager.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/squad/PlayerSquad.h"
#include "screens/manager/TrophyCabinet.h"
#include "support/BegunCareer.h"
#include "ui/Stage.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"

namespace {
class AwardDialogs : public BegunCareer {
  protected:
    const std::vector<int> players = Club::GetPlayers(Game::GetCurrentUserClubID())->players;

    AwardDialogs() : BegunCareer("ENG") { ModalController::CloseAllModals(); }

    static ui::Element& Dialog(const std::string& path) { return ui::stage()["Modals"][path]; }
};
} // namespace

TEST_F(AwardDialogs, TheWinnerIsASecretUntilTheTap) {
    ModalController::ShowAwardNominationsModal(AwardType::LeaguePlayerYear,
                                               {players[4], players[7], players[1]});
    EXPECT_EQ(Dialog("AwardNominations/Nominees").count(), 3);
    EXPECT_FALSE(Dialog("AwardNominations/Winner").visible());
    EXPECT_TRUE(Dialog("AwardNominations/Reveal").click());
    EXPECT_EQ(Dialog("AwardNominations/Winner/Name").text(), Player::GetName(players[4], true));
    EXPECT_TRUE(Dialog("AwardNominations/Winner").visible());
    EXPECT_FALSE(Dialog("AwardNominations/Nominees").visible());
}

TEST_F(AwardDialogs, TheFiftyBestAreThoseOfLastSeasonUntilTheNextList) {
    const std::vector<int> all = Association::GetPlayerList(TheGame().ManagedCountry);
    for (int i = 0; i < 60; ++i) SQLiteService::AddAward(all[i], AwardType::Zava50);
    TheGame().CurrentDate = TheGame().CurrentDate.addYears(1);
    TheGame().g_taskListManager->CreateTask(TaskType::Zava50); // its headline may be long gone
    TheGame().g_taskListManager->Open(TaskType::Zava50);
    EXPECT_EQ(Dialog("Top50/Players").count(), 50);
    EXPECT_EQ(Dialog("Top50/Players/49/Name").text(), Player::GetName(all[49], true));
}

TEST_F(AwardDialogs, ATeamOpensOnlyWhenItWasChosen) {
    const int league = Club::GetLeagueDataId(Game::GetCurrentUserClubID());
    const std::string season = Season::GetCurrentSeasonID();
    ModalController::ShowTeamOfMonth(9, league, season);
    ModalController::ShowTeamOfYear(league);
    EXPECT_FALSE(ModalController::IsModalDisplayed());

    BestTeamAwardRec team{.MonthId = 9, .CompetitionType = 2, .CompetitionId = league};
    std::copy_n(players.begin(), team.PlayerId.size(), team.PlayerId.begin());
    SQLiteService::AddBestTeam(team);
    ModalController::ShowTeamOfMonth(9, league, season);
    EXPECT_EQ(Dialog("BestTeam/Team/10/Name").text(), Player::GetName(players[10]));
    EXPECT_TRUE(Dialog("BestTeam/Title").text().ends_with(" - September"));
}

TEST_F(AwardDialogs, EverySeasonPutsItsTrophyOnTheShelf) {
    ManagedClubProfile& profile = *TheGame().ManagedClubProfile;
    const int league = Club::GetLeagueDataId(profile.CurrentClubID);
    ui::Element cabinet;
    DrawTrophyCabinet(cabinet);
    EXPECT_TRUE(cabinet["None"].shown());

    profile.AddLeagueTrophy(league);
    profile.AddLeagueTrophy(league);
    DrawTrophyCabinet(cabinet);
    EXPECT_FALSE(cabinet["None"].shown());
    EXPECT_EQ(cabinet["Seasons"].count(), 2);
    EXPECT_TRUE(cabinet["Shelves/1"].click());
    EXPECT_EQ(Dialog("TrophyInfo/TimesWon").text(), "2");
    EXPECT_EQ(Dialog("TrophyInfo/Title").text(), LeagueData::GetName(league));
}

#include "competitions/Season.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "platform/Files.h"
#include "profile/UserManagerProfileController.h"
#include "screens/training/TrainingActions.h"
#include "support/BegunCareer.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

using namespace Constants;

namespace {
class Frame : public BegunCareer {
  protected:
    Frame() : BegunCareer("ENG") {
        SignIn(R"({"Boosts": 5, "numSupportMsgs": 3})");
        TheGame().DEBUG_TOOLS_PROCESSING = false;
        UI::SetupUI();
        UI::ClearScreens();
        UI::DrawInGameUI();
    }
    ~Frame() override {
        Scheduler::RunUntilIdle();
        UI::HideInGameUI();
    }
    static ui::Element& bar(const char* path) { return ui::stage()["TopBar"][path]; }
    static ui::Element& menu(const char* path) { return ui::stage()["SideBar"][path]; }
    static ui::Element& section(const std::string& title) {
        ui::Element& sections = menu("Sections");
        int place = 0;
        while (sections.child(place)["Title"].text() != title) ++place;
        return sections.child(place);
    }

  private:
    const EmptyDevice device;
};
} // namespace

TEST_F(Frame, TellsHowFarTheManagerHasCome) {
    struct {
        int level, experience;
        const char* text;
        double share;
    } const cases[] = {{1, 20, "20/50", 0.4}, {11, 125, "125/250", 0.5}, {50, 9999, "Max", 1}};
    for (const auto& [level, experience, text, share] : cases) {
        SignIn(fmt::format(R"({{"ManagerLevel": {}, "UserManagerProfile": {{"ManagerXP": {}}}}})", level,
                           experience));
        UI::UpdateTopBar();
        EXPECT_EQ(bar("ClubPoints/progbar").text(), text);
        EXPECT_DOUBLE_EQ(bar("ClubPoints/progbar").value(), share);
    }
}

TEST_F(Frame, AManagerWhoWinsRisesALevel) {
    using namespace UserManagerProfileController;
    SignIn(R"({"Credits": 100, "Boosts": 5, "UserManagerProfile": {"ManagerXP": 5}})");
    for (const char* left : {"30/50", "55/50"}) {
        AddManagerXPAfterMatch(ManagerPointAwardType::WonMatch);
        UI::UpdateTopBar();
        EXPECT_EQ(bar("ClubPoints/progbar").text(), left);
        EXPECT_FALSE(ModalController::IsModalDisplayed());
        SaveAfterMatch();
        Scheduler::RunUntilIdle();
    }
    EXPECT_EQ(ui::stage()["Modals/LevelUp/Level"].text(), "2");
    ui::stage()["Modals/LevelUp/Continue"].click();
    Scheduler::RunUntilIdle();
    EXPECT_EQ(bar("ClubPoints/progbar").text(), "5/50");
    EXPECT_EQ(bar("ClubPoints/ManagerPointsIcon/Left/Amount").text(), "100");
    EXPECT_EQ(bar("CurrencyBar/Credits/Left/Amount").text(), "110");
    EXPECT_EQ(bar("CurrencyBar/Morale/Left/Amount").text(), "6");
    SaveAfterMatch();
    Scheduler::RunUntilIdle();
    EXPECT_FALSE(ModalController::IsModalDisplayed());
}

TEST_F(Frame, CountsWhatIsEarnedWhenItArrives) {
    const ui::Element& boosts = bar("CurrencyBar/Morale/Left/Amount");
    CustomerDataController::SetCurUserBoostAmount(25);
    UI::DrawBoostsFlying();
    UI::UpdateTopBar();
    EXPECT_EQ(boosts.text(), "5");
    Scheduler::RunUntilIdle();
    EXPECT_EQ(boosts.text(), "25");
}

TEST_F(Frame, NoPageOpensByItselfWhileTheCareerWorks) {
    UI::ChangeScreen(TRAINING_DRILLS_SCREEN, TrainingRunStackOpts{});
    LoadingPanel::Show();
    Scheduler::RunUntilIdle();
    EXPECT_EQ(UI::g_currentscreen, TRAINING_DRILLS_SCREEN);
    LoadingPanel::Hide();
    Scheduler::RunUntilIdle();
    EXPECT_EQ(UI::g_currentscreen, TRAINING_REPORTS_SCREEN);
}

TEST_F(Frame, FitsItselfToTheScreen) {
    for (const int page : {TRAINING_UPGRADES_SCREEN, TRAINING_DRILLS_SCREEN, TRAINING_REPORTS_SCREEN}) {
        UI::ChangeScreen(page);
        EXPECT_TRUE(bar("ContinueBtn").visible());
        EXPECT_TRUE(bar("SideMenuButton").visible());
        EXPECT_TRUE(bar("Grounds").visible());
        EXPECT_FALSE(bar("CurrencyBar/Cash").visible());
    }
    UI::ChangeScreen(CUP_DRAW_SCREEN);
    EXPECT_FALSE(ui::stage()["TopBar"].shown());
    UI::ChangeScreen(SQUAD_LIST_SCREEN);
    EXPECT_FALSE(bar("Grounds").visible());
    EXPECT_TRUE(bar("CurrencyBar/Cash").visible());
    EXPECT_EQ(bar("SideMenuButton").picture(), "icons/squad");
}

TEST_F(Frame, TheSideMenuLeadsToTheSections) {
    ui::Element& sections = menu("Sections");
    for (int i = 0; i < sections.count(); ++i) {
        const std::string icon = sections.child(i).picture();
        EXPECT_TRUE(Files::FindResource("pictures/" + icon + ".svg")) << icon;
    }
    bar("SideMenuButton").click();
    EXPECT_TRUE(section("Home").selected());
    EXPECT_EQ(menu("settingsBtn/Unread").text(), "3");
    menu("Beside").click();
    EXPECT_FALSE(ui::stage()["SideBar"].shown());

    bar("SideMenuButton").click();
    section("Manager").click();
    EXPECT_EQ(UI::g_currentscreen, MANAGER_SCREEN);
    EXPECT_FALSE(ui::stage()["SideBar"].shown());
    bar("SideMenuButton").click();
    section("Manager").click(); // where he is: it only closes
    UI::BackButton();
    EXPECT_EQ(UI::g_currentscreen, CLUB_OVERVIEW_SCREEN);
}

TEST_F(Frame, WhatIsTypedInTheMenuIsLookedFor) {
    bar("SideMenuButton").click();
    menu("searchBtn/searchtext").type("Uni");
    ASSERT_TRUE(menu("searchBtn/searchbtn").click());
    EXPECT_EQ(UI::g_currentscreen, TRANSFER_PLAYER_SEARCH_SCREEN);
    ui::Element& search = ui::stage()["Screens/Transfers/PlayerSearch"];
    EXPECT_EQ(search["Name"].input(), "Uni");
    EXPECT_GT(search["Players/Rows"].count(), 0);
    EXPECT_GT(search["Clubs/Rows"].count(), 0);
}

TEST_F(Frame, TheLeagueOfTheMenuIsTheUsersOwn) {
    const int own = Club::GetLeagueDataId(Game::GetCurrentUserClubID());
    UI::ChangeScreen(LEAGUE_SCHEDULE_SCREEN, own + 1);
    const ui::Element& shown = ui::stage()["Screens/League/LeagueSchedule/Competition"];
    EXPECT_EQ(shown.options().at(shown.chosen()), LeagueData::GetName(own + 1));
    bar("SideMenuButton").click();
    section("League").click();
    EXPECT_EQ(UI::g_currentscreen, LEAGUE_TABLE_SCREEN);
    EXPECT_EQ(shown.options().at(shown.chosen()), LeagueData::GetName(own));

    UI::ChangeScreen(LEAGUE_TABLE_SCREEN, own + 1); // also from the same page
    bar("SideMenuButton").click();
    section("League").click();
    EXPECT_EQ(shown.options().at(shown.chosen()), LeagueData::GetName(own));
}

TEST_F(Frame, AnotherClubIsLookedAtFromWhereOneIs) {
    const short own = Game::GetCurrentUserClubID();
    const auto& league = *Game::instance->g_season->GetLeague(Club::GetLeagueDataId(own));
    const short other = league.ClubID[league.ClubID[0] == own];
    UI::ChangeScreen(LEAGUE_TABLE_SCREEN);
    UI::DrawClubScreen(other);
    EXPECT_EQ(ui::stage()["Modals/ClubProfile/Title"].text(), Club::GetName(other));
    EXPECT_EQ(ui::stage()["Modals/ClubProfile/Panels/ClubLineup/Lineup/Players"].count(), 11);
    EXPECT_EQ(UI::g_currentscreen, LEAGUE_TABLE_SCREEN);
    UI::DrawClubScreen(own);
    EXPECT_FALSE(ModalController::IsModalDisplayed());
    EXPECT_EQ(UI::g_currentscreen, SQUAD_LIST_SCREEN);
}

TEST_F(Frame, APressOfContinueThatFailsLeavesNothingInTheWay) {
    const auto clubs = std::exchange(TheGame().g_ClubData, {});
    UI::ContinueButtonClick();
    Scheduler::RunUntilIdle();
    TheGame().g_ClubData = clubs;
    EXPECT_FALSE(LoadingPanel::Showing());
    EXPECT_TRUE(bar("ContinueBtn").enabled());
}

TEST_F(Frame, OnlyAnAnswerThatTakesLongIsAnnounced) {
    const ui::Element& panel = ui::stage()["LoadSpinner/Panel"];
    UI::ShowGenericLoading();
    Scheduler::RunFrame(0.1);
    EXPECT_FALSE(panel.visible());
    Scheduler::RunFrame(0.3);
    Scheduler::RunFrame(0.1);
    EXPECT_TRUE(panel.visible());
    UI::HideGenericLoading();
}

TEST_F(Frame, AnAnswerOfTheServerDoesntTakeAwayThePanelOfContinue) {
    UI::ShowGenericLoading();
    UI::ContinueButtonClick();
    UI::HideGenericLoading();
    EXPECT_TRUE(LoadingPanel::Showing());
}

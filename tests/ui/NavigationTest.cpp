#include "game/Game.h"
#include "game/UI.h"
#include "ui/DoubleTap.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/Stage.h"

#include <gtest/gtest.h>

#include <map>

using namespace Constants;

namespace {
// Shows what it was last opened for.
class Page : public Screen {
  public:
    using Screen::Screen;
    void Draw(const ScreenOptions& options) override {
        screen["Drawn"].text(++drawn);
        if (const int* opened = options.get<int>()) screen["For"].text(*opened);
    }
    void Leave() override { screen["Left"].text(++left); }

  private:
    int drawn = 0, left = 0;
};

class Navigation : public testing::Test {
  protected:
    void SetUp() override {
        replace(SQUAD_REPORTS_SCREEN, "test/Reports");
        replace(SQUAD_LIST_SCREEN, "test/List");
        replace(SQUAD_STATS_SCREEN, "test/Stats");
        replace(CLUB_LIST_SCREEEN, "test/Clubs");
        replace(CUP_DRAW_SCREEN, "test/Draw");
        replace(CLUB_OVERVIEW_SCREEN, "test/Overview");
        UI::SetupUI();
        UI::ClearScreens();
        UI::ClearStack();
        ModalController::CloseAllModals();
    }
    void TearDown() override {
        ModalController::CloseAllModals();
        UI::ClearScreens();
        for (const auto& [id, kind] : replaced) SetScreenKind(id, kind);
    }
    void replace(int id, const char* look) {
        replaced.emplace(id, *FindScreenKind(id));
        SetScreenKind(id,
                      {look, [](ui::Element& screen, int id) { return std::make_unique<Page>(screen, id); }});
    }
    static ui::Element& shown(const char* path) { return ui::stage()["Screens"][path]; }

  private:
    std::map<int, ScreenKind> replaced; // the game's own
};
} // namespace

TEST_F(Navigation, ShowsOneScreenOrGroupAtATime) {
    UI::ChangeScreen(CLUB_LIST_SCREEEN, 5);
    EXPECT_EQ(shown("Clubs/For").text(), "5");
    UI::ChangeScreen(SQUAD_LIST_SCREEN);
    EXPECT_FALSE(shown("Clubs").shown());
    EXPECT_TRUE(shown("Squad").shown());
    EXPECT_EQ(shown("Squad").chosen(), 1);
    EXPECT_EQ(shown("Squad/Stats/Drawn").text(), "1"); // ready for a swipe
}

TEST_F(Navigation, ASwipeDrawsThePagesBesideItAnewAsItBegins) {
    UI::ChangeScreen(SQUAD_LIST_SCREEN);
    shown("Squad").press();
    EXPECT_EQ(shown("Squad/Stats/Drawn").text(), "2");
    EXPECT_EQ(shown("Squad/List/Drawn").text(), "1");
}

TEST_F(Navigation, WhoHasSeenMatchesPassInTheLoadingPanelLeavesHisPage) {
    UI::ChangeScreen(CLUB_LIST_SCREEEN);
    UI::g_currentscreen = MATCHDAY_RESULTS_SCREEN;
    UI::ChangeScreen(SQUAD_LIST_SCREEN);
    EXPECT_EQ(shown("Clubs/Left").text(), "1");
}

TEST_F(Navigation, NoScreenTakesTheNumberOfAnother) {
    EXPECT_THROW(ScreenIs<Page>(CLUB_LIST_SCREEEN, "test/Others"), std::logic_error);
    UI::ChangeScreen(CLUB_LIST_SCREEEN);
    EXPECT_TRUE(shown("Clubs").shown());
}

TEST_F(Navigation, WhatOpensEndsADoubleTapBeforeItIsDrawn) {
    int ended = 0;
    ui::onTakenAway([&ended] { ++ended; });
    ModalController::DisplayModal("test/Question", "");
    EXPECT_EQ(ended, 1);
    UI::ShowGenericLoading();
    EXPECT_EQ(ended, 2);
    UI::HideGenericLoading();
    ui::onTakenAway({});
}

TEST_F(Navigation, ASwipeIsAChangeOfScreen) {
    UI::ChangeScreen(SQUAD_LIST_SCREEN);
    shown("Squad").choose(2);
    EXPECT_EQ(UI::g_currentscreen, SQUAD_STATS_SCREEN);
    UI::BackButton();
    EXPECT_EQ(UI::g_currentscreen, SQUAD_LIST_SCREEN);
    EXPECT_EQ(shown("Squad").chosen(), 1);
}

TEST_F(Navigation, AChallengeHasItsOwnPageInPlaceOfTheBoards) {
    replace(MANAGER_SCREEN, "test/Profile");
    replace(MANAGER_STATS_SCREEN, "test/Stats");
    replace(BOARD_SCREEN, "test/Board");
    replace(CHALLENGE_SCREEN, "test/Challenge");
    for (const bool isChallenge : {true, false}) {
        Game::ChallengeMode = isChallenge;
        UI::ClearScreens();
        for (const int asked : {BOARD_SCREEN, CHALLENGE_SCREEN}) {
            UI::ChangeScreen(asked);
            EXPECT_EQ(UI::g_currentscreen, isChallenge ? CHALLENGE_SCREEN : BOARD_SCREEN);
            EXPECT_EQ(shown(isChallenge ? "Manager/Challenge/Drawn" : "Manager/Board/Drawn").text(),
                      asked == BOARD_SCREEN ? "1" : "2");
        }
    }
}

TEST_F(Navigation, NobodyGoesBackToADraw) {
    UI::ChangeScreen(CLUB_OVERVIEW_SCREEN);
    UI::ChangeScreen(CUP_DRAW_SCREEN);
    UI::ChangeScreen(CLUB_LIST_SCREEEN);
    UI::BackButton();
    EXPECT_EQ(UI::g_currentscreen, CLUB_OVERVIEW_SCREEN);
}

TEST_F(Navigation, BackOpensTheScreenBeforeWithItsOptions) {
    UI::ChangeScreen(SQUAD_LIST_SCREEN);
    UI::ChangeScreen(CLUB_OVERVIEW_SCREEN); // home: no way back from here
    UI::ChangeScreen(CLUB_LIST_SCREEEN, 5);
    UI::ChangeScreen(CLUB_LIST_SCREEEN, 6);
    UI::ChangeScreen(SQUAD_LIST_SCREEN);
    UI::ChangeScreen(SQUAD_LIST_SCREEN);
    ModalController::DisplayModal("test/Question", "Sure?");
    UI::BackButton();
    EXPECT_FALSE(ModalController::IsModalDisplayed());
    EXPECT_EQ(UI::g_currentscreen, SQUAD_LIST_SCREEN);
    UI::BackButton();
    EXPECT_EQ(shown("Clubs/For").text(), "6");
    UI::BackButton();
    EXPECT_EQ(shown("Clubs/For").text(), "5");
    UI::BackButton();
    EXPECT_EQ(UI::g_currentscreen, CLUB_OVERVIEW_SCREEN);
    UI::BackButton();
    EXPECT_EQ(UI::g_currentscreen, CLUB_OVERVIEW_SCREEN);
    EXPECT_TRUE(ModalController::IsModalDisplayed()); // leave the career?
}

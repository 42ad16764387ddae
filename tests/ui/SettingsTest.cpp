#include "core/CompetitionConstants.h"
#include "core/Money.h"
#include "core/ScreenIds.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "online/CustomerDataController.h"
#include "online/SignIn.h"
#include "platform/GamesService.h"
#include "players/PlayerCareerStats.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "support/OwnDevice.h"
#include "ui/ModalStack.h"
#include "ui/Stage.h"

using Translation::GetText;

namespace {

class Settings : public BegunCareer, GamesService {
  protected:
    Settings() : BegunCareer("ENG") {
        Files::Write(Files::DataFolder() / "account.json",
                     R"({"UserManagerProfile": {"ManagerName": "Ada"}})");
        CustomerDataController::GetCustomerData([] {});
        Scheduler::RunUntilIdle();
        UI::SetupUI();
    }
    ~Settings() override {
        ModalController::CloseAllModals();
        SignIn::Use(nullptr);
        Helpers::SetCurrency(Currency::Pound);
    }
    static void leaveCareer() { Game::instance = std::make_unique<Game>(); }

    static ui::Element& open() {
        ModalController::CloseAllModals();
        ModalController::ShowSettingsModal();
        return settings("");
    }
    static ui::Element& settings(const std::string& path) { return ui::stage()["Modals/Settings"][path]; }
    static int dialogs() { return ui::stage()["Modals"].count(); }

    void takeToAPhone() { SignIn::Use(this); }
    // Its games service knows everybody.
    void authenticate(bool /*mayAsk*/, std::function<void(const Answer&)> whenAnswered) override {
        whenAnswered({GamesPlayer{"Ada", "Ada"}});
    }
    void keepAccount(const GamesPlayer& /*player*/) override {}
    void signOut() override {}

  private:
    const EmptyDevice device;
};

TEST_F(Settings, WhatWouldChangeACareerIsChosenOutsideOfIt) {
    constexpr const char* inMenu[] = {"GameSettings/Language", "GameSettings/DataPack"};
    constexpr const char* inCareer[] = {"GameSettings/InMenu", "Save"};
    open();
    for (const char* row : inMenu) EXPECT_FALSE(settings(row).shown()) << row;
    for (const char* row : inCareer) EXPECT_TRUE(settings(row).shown()) << row;
    leaveCareer();
    open();
    for (const char* row : inMenu) EXPECT_TRUE(settings(row).shown()) << row;
    for (const char* row : inCareer) EXPECT_FALSE(settings(row).shown()) << row;
}

TEST_F(Settings, ExitFromACareerAsksFirst) {
    open()["Exit"].click();
    EXPECT_EQ(ui::stage()["Modals/Confirm/ModalText"].text(), GetText("save-before-quit"));
    UI::BackButton();
    EXPECT_TRUE(Game::GetCurrentUserClub());
}

TEST_F(Settings, SwitchesTellWhatTheyStore) {
    struct {
        const char* preference;
        int on;
        const char* off;
    } const switches[] = {{"Music", 1, "off"}, {"SFX", 0, "off"}, {"IMAGES", 0, "data-saving"}};
    Preferences::Set("Music", 2); // anything but a 1 is off
    open();
    EXPECT_EQ(settings("GameSettings/Music/Button").text(), GetText("off"));
    Preferences::Set("Music", 1);
    open();
    for (const auto& [preference, on, off] : switches) {
        ui::Element& button = settings("GameSettings")[preference]["Button"];
        EXPECT_EQ(button.text(), GetText("on")) << preference;
        button.toggle();
        EXPECT_EQ(button.text(), GetText(off)) << preference;
        EXPECT_EQ(Preferences::GetInt(preference), 1 - on) << preference;
        button.toggle();
        EXPECT_EQ(Preferences::GetInt(preference), on) << preference;
    }
}

TEST_F(Settings, AnotherCurrencyIsShownAtOnce) {
    MessageManager::ChairmanInvests(Game::GetCurrentUserClubID(), 2'000'000);
    const Message& letter = Game::CurrentManagedClub().messages.back();
    ASSERT_NE(letter.Text.find("£2M"), std::string::npos) << letter.Text;
    TheGame().DEBUG_TOOLS_PROCESSING = false; // screens open
    UI::ChangeScreen(Constants::CLUB_OVERVIEW_SCREEN);
    open()["GameSettings/Currency/Button"].click();
    ui::stage()["Modals/Currency/Currencies/1"].click();
    EXPECT_NE(letter.Text.find("€"), std::string::npos) << letter.Text;
    EXPECT_EQ(dialogs(), 1);
    EXPECT_EQ(settings("GameSettings/Currency/Button").text(), "€");
    EXPECT_EQ(UI::g_currentscreen, Constants::CLUB_OVERVIEW_SCREEN);
    EXPECT_TRUE(ui::stage()["TopBar/CurrencyBar/Cash/Left/Amount"].text().starts_with("€"));
    ui::stage()["Screens/Home"].press(); // a swipe begins
    const std::string& beside = ui::stage()["Screens/Home/Inbox/Rows/0/Text"].text();
    EXPECT_NE(beside.find("€"), std::string::npos) << beside;
}

TEST_F(Settings, ThePageBehindThemFollowsTheSwitchForPictures) {
    using namespace Constants;
    TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
    const short club = Game::GetCurrentUserClubID();
    PlayerCareerStats::AddToStats(Club::GetPlayers(club)->players.front(), 1, club, 1,
                                  CONST_COMPETITION_TYPE_LEAGUE, StatType::Goal);
    UI::ClearScreens();
    UI::ChangeScreen(WORLD_NEWS_SCREEN);
    ui::stage()["Screens/Home/WorldNews/Tabs"].choose(1);
    for (const auto& [page, crest] :
         {std::pair(WORLD_NEWS_SCREEN, "Home/WorldNews/Stats/Goals/Rows/0/Logo"),
          std::pair(TACTICS_SQUAD_SCREEN, "Tactics/NextOpponent/Panels/ClubLineup/KeyPlayer/Badge")}) {
        UI::ChangeScreen(page);
        for (const char* picture : {"noimagefoundclub", "clubs/"}) {
            open()["GameSettings/IMAGES/Button"].toggle();
            EXPECT_TRUE(ui::stage()["Screens"][crest].picture().starts_with(picture)) << crest;
        }
    }
}

TEST_F(Settings, ANameIsTakenOrTheDialogStays) {
    struct {
        const char* typed;
        const char* name;
        int dialogsLeft;
    } const cases[] = {{"", "Ada", 2},
                       {"Al", "Ada", 2},
                       {" \u00A0\u3000 ", "Ada", 2},
                       {"A name of more than twenty", "Ada", 2},
                       {"Ada", "Ada", 1},
                       {"Al\U0001F600\U0001F1E9?", "Ada", 2}, // what can't be typed doesn't count
                       {"Zoë", "Zoë", 0}};
    for (const auto& [typed, name, left] : cases) {
        open()["GameSettings/ChangeName/Button"].click();
        ui::stage()["Modals/ChangeName/NameInputField"].type(typed);
        ui::stage()["Modals/ChangeName/Confirm"].click();
        Scheduler::RunUntilIdle();
        EXPECT_EQ(dialogs(), left) << typed;
        EXPECT_EQ(CustomerDataController::GetManagerName(), name) << typed;
    }
}

TEST_F(Settings, TheGamesServiceOffersWhatIsLeftToDo) {
    const auto offers = [] {
        std::string rows;
        open();
        for (const char* row : {"SignIn", "SignOut", "Link", "Unlink"})
            if (settings("Connectivity")[row].shown()) rows += std::string(row) + " ";
        return rows;
    };
    takeToAPhone();
    EXPECT_EQ(offers(), "SignIn Link ");
    settings("Headers").choose(2);
    settings("Connectivity/SignIn/Button").click(); // nobody knows him yet: he chooses
    EXPECT_TRUE(ui::stage()["Modals/Login/LinkBtn"].visible());
    EXPECT_EQ(dialogs(), 1);
    SignIn::Begin([] {});
    EXPECT_EQ(offers(), "SignOut Unlink ");
    settings("Headers").choose(2);
    settings("Connectivity/SignOut/Button").click();
    EXPECT_EQ(dialogs(), 0);
    EXPECT_EQ(offers(), "SignIn Unlink ");
}

TEST_F(Settings, AReportNeedsWords) {
    open();
    ModalController::ShowFeedbackModal();
    ui::stage()["Modals/Report/CancelBtn"].click();
    EXPECT_EQ(dialogs(), 1);
    ModalController::ShowFeedbackModal();
    ui::Element& report = ui::stage()["Modals/Report"];
    for (const char* tooLittle : {"", "abcd", "      "}) {
        report["ErrorDescription"].type(tooLittle);
        report["ConfirmBtn"].click();
        EXPECT_EQ(dialogs(), 2) << tooLittle;
    }
    report["ErrorDescription"].type("abcde");
    report["ConfirmBtn"].click();
    Scheduler::RunUntilIdle();
    EXPECT_EQ(dialogs(), 0);
    EXPECT_NE(Files::Read(Files::DataFolder() / "support/feedback.json").value().find("abcde"),
              std::string::npos);
}

} // namespace

TEST(Dialogs, CloseFromTheTopUnlessTheServerIsAsked) {
    using namespace ModalController;
    const auto open = [](const char* name) -> ui::Element& { return DisplayModal(name, name); };
    const auto count = [] { return ui::stage()["Modals"].count(); };
    open("test/First");
    open("test/Second")["Beside"].click();
    EXPECT_EQ(count(), 1);
    open("test/Third");
    WaitForServer(10);
    UI::BackButton();
    ui::stage()["Modals/Third/Close"].click();
    EXPECT_EQ(count(), 2);
    Scheduler::RunFrame(10.1); // no answer came
    UI::BackButton();
    EXPECT_EQ(count(), 1);
    WaitForServer(10);
    CloseAllModals();
    ServerAnswered();
    EXPECT_EQ(count(), 0);
}

TEST(Dialogs, TheKeyBackLeavesAnErrorButNotWhatMustBeAnswered) {
    using namespace ModalController;
    ShowAutomatedErrorModal([](const std::string&) { FAIL(); }, [] { FAIL(); });
    UI::BackButton();
    EXPECT_FALSE(IsModalDisplayed());

    int answers = 0;
    ShowOnlyConfirmModal("", "", "Exit", [&] { ++answers; });
    UI::BackButton();
    ui::stage()["Modals/Confirm/Beside"].click();
    EXPECT_TRUE(IsModalDisplayed());
    ui::stage()["Modals/Confirm/ConfirmBtn"].click();
    EXPECT_EQ(answers, 1);
    CloseAllModals();
}

#include "club/ManagedClubProfile.h"
#include "competitions/Fixture.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/UserMatch.h"
#include "core/CompetitionConstants.h"
#include "core/Translation.h"
#include "driver/Career.h"
#include "engine/timeline/engineStates.h"
#include "game/ModalController.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "online/DataPackController.h"
#include "online/ServerSettings.h"
#include "persistence/SQLiteService.h"
#include "persistence/SaveGame.h"
#include "persistence/SaveStages.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/KeptFile.h"
#include "players/squad/PlayerSquad.h"
#include "profile/ManagerTraits.h"
#include "profile/UserManagerProfileController.h"
#include "profile/UsersChallenge.h"
#include "screens/matchday/live/MatchOnStage.h"
#include "screens/start/ApplicationEventHandler.h"
#include "shop/PublisherShop.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"
#include "ui/parts/SaveSlots.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <fmt/format.h>

namespace {
// A person in the main menu, with a device of his own.
class Careers : public OwnDevice {
  protected:
    static constexpr int Slots = 10;

    Careers() {
        driver::LoadWorld();
        UI::SetupUI();
        CustomerDataController::GetCustomerData([] {});
        Scheduler::RunUntilIdle();
        UI::ClearScreens();
        UI::ChangeScreen(Constants::SPLASH_SCREEN);
    }
    ~Careers() override {
        Scheduler::RunUntilIdle(); // a press of Continue may still be at work
        ModalController::CloseAllModals();
        Game::ChallengeMode = false;
        Game::instance.reset();
    }

    static void start(short club) {
        Game::instance->ChosenCountries = {Club::GetAssociationID(club)};
        const int slot = SaveSlots::FirstFree(SaveKind::Career);
        ModalController::ChooseSaveSlot(SaveKind::Career, [club] { Start(StartUp::StartCareer(club, 5)); });
        if (slot >= 0) click(("Modals/SaveLoad/SaveSlots/" + std::to_string(slot) + "/BtnSave").c_str());
    }
    static void click(const char* path) {
        EXPECT_TRUE(ui::stage()[path].click()) << path;
        Scheduler::RunUntilIdle();
    }
    static void leave(const char* button) {
        ModalController::ConfirmBackToMainMenu();
        click(button);
        EXPECT_EQ(UI::g_currentscreen, Constants::SPLASH_SCREEN);
    }
    // The phone has ended the program meanwhile.
    static void comeAgain() {
        ApplicationEventHandler::OnPutAway();
        StartUp::ExitGame();
        Scheduler::RunUntilIdle();
        click("Screens/MainMenu/continuePanel/continueBtn");
        ApplicationEventHandler::OnResume();
    }
    static ui::Element& menu() { return ui::stage()["Screens/MainMenu"]; }
};
} // namespace

TEST_F(Careers, TheLastOneIsOnePressAway) {
    EXPECT_TRUE(menu()["NewGameNoSave"].visible());
    start(12);
    driver::Continue();
    const DateTime saved = Game::instance->CurrentDate;
    leave("Modals/Confirm/ConfirmBtn");
    EXPECT_FALSE(menu()["NewGameNoSave"].visible());
    EXPECT_EQ(menu()["continuePanel/Name"].text(), Club::GetName(12));

    click("Screens/MainMenu/continuePanel/continueBtn");
    EXPECT_EQ(UI::g_currentscreen, Constants::CLUB_OVERVIEW_SCREEN);
    EXPECT_EQ(Game::GetCurrentUserClubID(), 12);
    EXPECT_EQ(Game::instance->CurrentDate, saved);

    driver::Continue();
    leave("Modals/Confirm/CancelBtn"); // without saving
    click("Screens/MainMenu/continuePanel/continueBtn");
    EXPECT_EQ(Game::instance->CurrentDate, saved);
}

TEST_F(Careers, OneThatCannotBeginLeadsBackToTheMenu) {
    constexpr short nobody = 32'000;
    Start(StartUp::StartCareer(nobody, 5));
    Scheduler::RunUntilIdle();
    EXPECT_EQ(UI::g_currentscreen, Constants::SPLASH_SCREEN);
    EXPECT_FALSE(ui::stage()["LoadSpinner"].shown());
    EXPECT_EQ(ui::stage()["Modals"].count(), 1);
    click("Modals/Notification/Close");
    start(12);
    EXPECT_EQ(UI::g_currentscreen, Constants::CLUB_OVERVIEW_SCREEN);
}

TEST_F(Careers, HaveTheNamesThatHeHasChosenInGermanToo) {
    const short club = driver::StrongestClub("GER");
    std::filesystem::create_directories(Files::DataFolder() / "NamePacks");
    Files::Write(Files::DataFolder() / "NamePacks/Own.json",
                 fmt::format(R"({{"ClubData": [{{"ID": {}, "Name": "Elm Street"}}]}})",
                             Game::instance->g_ClubData.at(club).ClubDataID));
    Start(DataPackController::ChangeNamePack({.DataPackID = 7, .DataPackURL = "local:Own.json"},
                                             [](bool success) { EXPECT_TRUE(success); }));
    Scheduler::RunUntilIdle();
    Translation::UseLanguage("de_DE");
    click("Screens/MainMenu/NewGameNoSave");
    Translation::UseLanguage("en_EN");
    EXPECT_EQ(Club::GetName(club), "Elm Street");
    DataPackController::ApplyDefaultDataPack();
}

TEST_F(Careers, BeginWithOtherNamesWhereTheChosenOnesCannotBeHad) {
    CustomerDataController::GetUserManagerProfile()["DataPackHolder"] = {{"DataPackId", 7},
                                                                         {"DataPackUrl", "local:Gone.json"}};
    click("Screens/MainMenu/NewGameNoSave");
    EXPECT_EQ(UI::g_currentscreen, Constants::SPLASH_SCREEN);
    click("Modals/DataPack/RandomPack");
    EXPECT_EQ(UI::g_currentscreen, Constants::COUNTRY_PICKER_SCREEN);
}

TEST_F(Careers, AChallengeIsToldAfterWhateverElseIsSaid) {
    start(12);
    Game::ChallengeMode = true;
    Game::instance->UsersChallenge->CurrentChallenge.emplace().OptionalChallenge.resize(1);
    UI::ChangeScreen(Constants::SQUAD_LIST_SCREEN);
    UI::ChangeScreen(Constants::CLUB_OVERVIEW_SCREEN);
    ModalController::ShowLevelUpModal(2);
    Scheduler::RunUntilIdle();
    EXPECT_EQ(ui::stage()["Modals"].count(), 1);
    ModalController::CloseModal();
    Scheduler::RunUntilIdle();
    EXPECT_TRUE(ui::stage()["Modals"].find("Challenge"));
}

TEST_F(Careers, AFinishedChallengeCanBeSeenAgain) {
    start(12);
    Game::ChallengeMode = true;
    MainChallenge& challenge = Game::instance->UsersChallenge->CurrentChallenge.emplace();
    challenge.OptionalChallenge.resize(1);
    challenge.Completed = true;
    SaveGame::SaveData(SaveGame::ChallengeSaveSlots[2], false, true);
    leave("Modals/Confirm/CancelBtn");
    EXPECT_FALSE(Game::ChallengeMode);

    click("Screens/MainMenu/continuePanel/continueBtn");
    EXPECT_EQ(UI::g_currentscreen, Constants::CHALLENGE_END_SCREEN);
    EXPECT_TRUE(Game::ChallengeMode);
    EXPECT_TRUE(Game::instance->UsersChallenge->CurrentChallenge->Completed);
}

TEST_F(Careers, ClosingTheWindowInThePressOfContinueSavesWhatWasPlayed) {
    start(12);
    const DateTime before = Game::instance->CurrentDate;
    Scheduler::UseWorkerThread(true);
    UI::ContinueButtonClick();
    while (Game::instance->CurrentDate.hour() != 9) Scheduler::RunFrame(1); // the worker is at the markets
    StartUp::End();
    Scheduler::UseWorkerThread(false);
    const DateTime played = Game::instance->CurrentDate;
    EXPECT_GT(played, before);
    StartUp::ExitGame();
    Scheduler::RunUntilIdle();
    click("Screens/MainMenu/continuePanel/continueBtn");
    EXPECT_EQ(Game::instance->CurrentDate, played);
}

TEST_F(Careers, ClosingTheWindowInAMatchKeepsAResultButNeverMakesOneUp) {
    start(12);
    MatchOnStage::Offer();
    const FixtureRef match = Game::instance->GetNextFixture(12)->fixture;
    while (UI::g_currentscreen != Constants::MATCH_PREVIEW_SCREEEN) driver::Continue();
    Scheduler::RunUntilIdle(); // the buttons rest for a moment
    ASSERT_TRUE(ui::stage()["Screens/MatchPreview/Play"].click());
    while (!MatchOnStage::RunTo(engineStates::HALF_END_DEPART_END, 0)) Scheduler::RunFrame(0.1);
    StartUp::ExitGame(); // the match would end in another career
    Scheduler::RunFrame(0.1);
    EXPECT_EQ(Game::GetCurrentUserClubID(), 12);
    StartUp::End();
    EXPECT_FALSE(match->isPlayed);
    EXPECT_EQ(Game::instance->matchInHand->g_matchday_flowpos,
              Constants::CONST_MATCHDAY_FLOW_POS_MATCHDAY_TYPE_SELECTA); // where the career goes on

    EXPECT_TRUE(MatchOnStage::RunTo(engineStates::SECOND_HALF_END, 0));
    StartUp::End();
    EXPECT_TRUE(match->isPlayed);
    UserMatch::stage = {};
}

// It ends whoever it likes there, without a word.
TEST_F(Careers, WhatWasPlayedIsSafeWhenAPhonePutsTheProgramAway) {
    start(12);
    const DateTime before = Game::instance->CurrentDate;
    Scheduler::UseWorkerThread(true);
    UI::ContinueButtonClick();
    while (Game::instance->CurrentDate.hour() != 9) Scheduler::RunFrame(1); // the worker is at the markets
    ApplicationEventHandler::OnPutAway();
    Scheduler::UseWorkerThread(false);
    const DateTime played = Game::instance->CurrentDate;
    EXPECT_GT(played, before);
    StartUp::ExitGame(); // without saving
    Scheduler::RunUntilIdle();
    click("Screens/MainMenu/continuePanel/continueBtn");
    EXPECT_EQ(Game::instance->CurrentDate, played);
    ApplicationEventHandler::OnResume();
}

TEST_F(Careers, WhatHeHasWonOnAnotherDeviceStaysWhenHeIsBackOnThisOne) {
    UserManagerProfileController::SetNewUserProfile("Ada", ManagerType::SuitManager, true);
    start(12);
    const auto file = Files::DataFolder() / "account.json";
    ApplicationEventHandler::OnPutAway();
    auto account = KeptFile::Read(file);
    account["UserManagerProfile"]["SilverTrophies"] = 2;
    account["UserManagerProfile"]["ManagerXP"] = 50;
    KeptFile::Write(file, account);
    CustomerDataController::GetUserManagerProfile()["ManagerXP"] = 25; // which couldn't be saved
    ApplicationEventHandler::OnResume();
    Scheduler::RunFrame(3600);
    Scheduler::RunUntilIdle();
    CustomerDataController::SaveUserManagerProfile(); // as after each match
    Scheduler::RunUntilIdle();
    EXPECT_EQ(KeptFile::Read(file)["UserManagerProfile"]["SilverTrophies"], 2);
    EXPECT_EQ(KeptFile::Read(file)["UserManagerProfile"]["ManagerXP"], 75);
}

TEST_F(Careers, AMatchCountsAlsoWhenThePowerFailsAtItsReport) {
    start(12);
    while (UI::g_currentscreen != Constants::MATCH_REPORT_SCREEEN) driver::Continue();
    StartUp::ExitGame(); // without saving
    Scheduler::RunUntilIdle();
    click("Screens/MainMenu/continuePanel/continueBtn");
    EXPECT_TRUE(Game::instance->matchInHand->g_matchday_nextfix->isPlayed);
}

TEST_F(Careers, ATrophyThatTheAccountHasIsInTheCareerTooWhenThePowerFails) {
    start(12);
    Game::instance->ManagedClubProfile->AddLeagueTrophy(1);
    driver::Continue();
    StartUp::ExitGame(); // without saving
    Scheduler::RunUntilIdle();
    click("Screens/MainMenu/continuePanel/continueBtn");
    EXPECT_EQ(Game::instance->ManagedClubProfile->GetTotalTrophiesEarned(12), 1);
}

TEST_F(Careers, ClubsThatAskForTheManagerWaitForHisAnswer) {
    start(12);
    const auto clubsOn = [](const char* list) {
        std::vector<std::string> clubs;
        ui::Element& rows = ui::stage()[list];
        for (int i = 0; i < rows.count(); ++i) clubs.push_back(rows.child(i)["Club"].text());
        return clubs;
    };
    constexpr int jobs = 1;
    ModalController::showJobOffersModal();
    const std::vector<std::string> clubs = clubsOn("Modals/JobOffers/Offers");
    ASSERT_EQ(clubs.size(), 3);
    click("Modals/JobOffers/Beside"); // meant for Continue
    comeAgain();
    EXPECT_FALSE(ModalController::IsModalDisplayed());
    Game::instance->CurrentDate = Game::instance->CurrentDate.addDays(20);
    UI::ChangeScreen(Constants::BOARD_SCREEN, jobs);
    EXPECT_EQ(clubsOn("Screens/Manager/Board/Jobs/Rows"), clubs);
    Game::instance->CurrentDate = Game::instance->CurrentDate.addDays(1);
    UI::ChangeScreen(Constants::BOARD_SCREEN, jobs);
    EXPECT_TRUE(clubsOn("Screens/Manager/Board/Jobs/Rows").empty());
    Game::instance->CurrentDate = Game::instance->CurrentDate.addDays(-1);
    UI::ChangeScreen(Constants::BOARD_SCREEN, jobs);
    EXPECT_EQ(ui::stage()["Screens/Manager/Board/Jobs/Rows/2/Apply"].text(),
              Translation::GetText("msg-accept"));
    click("Screens/Manager/Board/Jobs/Rows/2/Apply");
    click("Modals/Confirm/ConfirmBtn");
    EXPECT_EQ(Club::GetName(Game::GetCurrentUserClubID()), clubs[2]);

    Game::CurrentManagedClub().sacked = true;
    comeAgain();
    EXPECT_EQ(clubsOn("Modals/JobOffers/Offers").size(), 3);
}

TEST_F(Careers, ASackedManagerOnlyLooksAroundUntilHeHasAnotherClub) {
    start(12);
    Game::instance->ManagedClubProfile->GetCurrentSeasonHistory().GamesPlayed = 10; // his account knows of it
    Game::CurrentManagedClub().sacked = true;
    ModalController::ShowSackedModal();
    const auto isAsked = [] { return ui::stage().find("Modals/JobOffers") != nullptr; };
    const DateTime today = Game::instance->CurrentDate;
    const std::function<void()> waysBack[] = {UI::BackButton, UI::ContinueButtonClick,
                                              [] { UI::ChangeScreen(Constants::CLUB_OVERVIEW_SCREEN); }};
    for (const auto& goBack : waysBack) {
        click("Modals/JobOffers/Offers/0/Info");
        EXPECT_FALSE(ui::stage()["Modals/ClubProfile/Panels/ClubOverview/TakeOver"].shown());
        click("Modals/ClubProfile/Panels/ClubOverview/League");
        EXPECT_FALSE(isAsked());
        EXPECT_EQ(UI::g_currentscreen, Constants::LEAGUE_TABLE_SCREEN);
        EXPECT_FALSE(ui::stage()["Screens"].enabled());
        goBack();
        Scheduler::RunUntilIdle();
        ASSERT_TRUE(isAsked());
    }
    EXPECT_EQ(Game::instance->CurrentDate, today);
    ModalController::ShowPlayerProfileModal(Club::GetPlayers(13)->players.front());
    EXPECT_FALSE(ui::stage()["Modals/PlayerProfile/Actions"].shown());
    ModalController::CloseModal();
    click("Modals/JobOffers/Offers/0/ApplyBtn");
    click("Modals/Confirm/ConfirmBtn");
    EXPECT_FALSE(isAsked());
    EXPECT_TRUE(ui::stage()["Screens"].enabled());
    const auto file = KeptFile::Read(Files::DataFolder() / "account.json");
    const json::Value& jobs = file["UserManagerProfile"]["CareerHistory"].front()["CareerEntries"];
    EXPECT_EQ(jobs[0]["EndDate"].get<std::string>().substr(0, 4), std::to_string(today.year()));
}

TEST_F(Careers, ALevelThatTheLastMatchBroughtComesOnceWhenHeIsBack) {
    start(12);
    const int level = CustomerDataController::GetManagerLevel();
    CustomerDataController::GetUserManagerProfile()["ManagerXP"] =
        UserManagerProfileController::GetNextLevelXP();
    for (int time = 0; time < 2; ++time) {
        comeAgain();
        EXPECT_EQ(CustomerDataController::GetManagerLevel(), level + 1);
    }
}

TEST_F(Careers, TheWindowStaysOpenWhenTheDiskIsFull) {
    int quits = 0;
    ui::onQuit([&quits] { ++quits; });
    start(12);
    driver::Continue();
    const auto fillDisk = [] {
        std::filesystem::create_symlink("/dev/full", Files::DataFolder() / "KXD_save_TEMP.new");
    };
    fillDisk();
    EXPECT_FALSE(StartUp::End());
    click("Modals/Confirm/ConfirmBtn"); // there is room again
    EXPECT_TRUE(StartUp::End());
    EXPECT_EQ(SaveGame::GetSaveGameSlotMetadata().at(0).GameDate, Game::instance->CurrentDate);

    fillDisk();
    EXPECT_FALSE(StartUp::End());
    click("Modals/Confirm/CancelBtn"); // he can do without
    EXPECT_TRUE(StartUp::End());
    EXPECT_EQ(quits, 2);
    ui::onQuit({});
}

TEST_F(Careers, ANewOneAsksBeforeItReplacesAnother) {
    start(12);
    for (int slot = 1; slot < Slots; ++slot) SaveGame::SaveData(slot, false, true);
    StartUp::ExitGame();
    Scheduler::RunUntilIdle();

    start(13);
    EXPECT_FALSE(Game::GetCurrentUserClub()); // waits for a slot
    ui::Element& slots = ui::stage()["Modals/SaveLoad/SaveSlots"];
    ASSERT_EQ(slots.count(), Slots);
    click("Modals/SaveLoad/SaveSlots/3/BtnSave");
    EXPECT_FALSE(Game::GetCurrentUserClub()); // and for a yes
    click("Modals/Confirm/ConfirmBtn");
    EXPECT_EQ(SaveGame::GetSaveGameSlotMetadata().at(3).ClubID, 13);
    EXPECT_EQ(SaveGame::GetSaveGameSlotMetadata().at(4).ClubID, 12);
}

TEST_F(Careers, MembershipThatIsBoughtMeanwhileBringsItsSlots) {
    ModalController::ChooseSaveSlot(SaveKind::Career, [] {});
    click("Modals/SaveLoad/VIPPanel");
    click("Modals/VipOffer/Offers/1/Buy");
    click("Modals/Confirm/ConfirmBtn");
    click("Modals/SaveLoad/Clock");
    EXPECT_EQ(ui::stage()["Modals/SaveLoad/SaveSlots"].count(), Slots + 5);
    EXPECT_FALSE(ui::stage()["Modals/SaveLoad/VIPPanel"].shown());
}

TEST_F(Careers, WhoOwnsNoSlotKeepsOneCareer) {
    CustomerDataController::UpdateCustomerData(
        {{"userdata", {{"SaveSlots", 0}}}, {"metadata", {{"ServerTime", 1'800'000'000'000}}}});
    const auto begin = [](short club) {
        Game::instance->ChosenCountries = {Club::GetAssociationID(club)};
        ModalController::ChooseSaveSlot(SaveKind::Career, [club] { Start(StartUp::StartCareer(club, 5)); });
        Scheduler::RunUntilIdle();
    };
    begin(12);
    EXPECT_EQ(Game::GetCurrentUserClubID(), 12);
    leave("Modals/Confirm/ConfirmBtn");

    begin(13);
    EXPECT_FALSE(Game::GetCurrentUserClub()); // would take the place of the first
    click("Modals/SaveLoad/SaveSlots/0/BtnSave");
    click("Modals/Confirm/ConfirmBtn");
    EXPECT_EQ(SaveGame::GetSaveGameSlotMetadata().at(0).ClubID, 13);
}

TEST_F(Careers, ADamagedOneIsToldAndHarmsNoOther) {
    start(12);
    leave("Modals/Confirm/ConfirmBtn");
    const std::string summary = SaveFile::Read(SaveStages::FileOf(0), "metadata");
    SaveFile::Write(SaveStages::FileOf(1),
                    std::array<SaveFile::Entry, 2>{{{"metadata", summary}, {"game", "?"}}});
    Files::Write(SaveStages::FileOf(2), "no save at all");

    click("Screens/MainMenu/careerModeBtn");
    EXPECT_EQ(ui::stage()["Modals/SaveLoad/SaveSlots"].count(), 3);
    EXPECT_FALSE(ui::stage()["Modals/SaveLoad/SaveSlots/2/BtnLoad"].click());
    click("Modals/SaveLoad/SaveSlots/1/BtnLoad");
    EXPECT_TRUE(ui::stage()["Modals/Notification"].visible());
    EXPECT_EQ(UI::g_currentscreen, Constants::SPLASH_SCREEN);

    ModalController::CloseAllModals();
    click("Screens/MainMenu/careerModeBtn");
    click("Modals/SaveLoad/SaveSlots/0/BtnLoad");
    EXPECT_EQ(Game::GetCurrentUserClubID(), 12);
}

TEST_F(Careers, ALostTicketPriceIsMended) {
    start(12);
    const int price = std::exchange(Game::CurrentManagedClub().TicketPrice, 1);
    leave("Modals/Confirm/ConfirmBtn");
    click("Screens/MainMenu/continuePanel/continueBtn");
    EXPECT_EQ(Game::CurrentManagedClub().TicketPrice, price);
}

TEST_F(Careers, TheServerMayCloseThem) {
    start(12);
    leave("Modals/Confirm/ConfirmBtn");
    ServerSettings::Read({{"Settings", {{"GameAccess", 3}}}});
    click("Screens/MainMenu/continuePanel/continueBtn");
    EXPECT_FALSE(Game::GetCurrentUserClub());
    click("Screens/MainMenu/careerModeBtn");
    click("Modals/SaveLoad/NewGame");
    EXPECT_EQ(UI::g_currentscreen, Constants::SPLASH_SCREEN);
    ServerSettings::Read({{"Settings", {{"GameAccess", 0}}}});
}

TEST_F(Careers, OneIsKeptWhenSomebodyElseTakesThePhone) {
    start(12);
    driver::Continue();
    const DateTime played = Game::instance->CurrentDate;
    PublisherShop::LoginResult(R"({"result": "1", "userinfo": {"channeluserid": "a"}})");
    PublisherShop::LoginResult(R"({"result": "0", "userinfo": {"channeluserid": "b"}})");
    EXPECT_LT(SaveGame::GetSaveGameSlotMetadata().at(0).GameDate, played);
    PublisherShop::LoginResult(R"({"result": "1", "userinfo": {"channeluserid": "b"}})");
    Scheduler::RunUntilIdle();
    EXPECT_EQ(SaveGame::GetSaveGameSlotMetadata().at(0).GameDate, played);
}

TEST_F(Careers, AMissingDatabaseCostsOnlyThePast) {
    start(12);
    SQLiteService::AddTransfer({});
    leave("Modals/Confirm/ConfirmBtn");
    SQLiteService::DeleteDB(0);
    click("Screens/MainMenu/continuePanel/continueBtn");
    EXPECT_EQ(Game::GetCurrentUserClubID(), 12);
    EXPECT_TRUE(ui::stage()["Modals/Notification"].visible());
}

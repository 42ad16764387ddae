// Whoever builds at the grounds pays, waits and gets what their pages say.
#include "club/ClubObjectives.h"
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/ManagedClubProfile.h"
#include "club/Stadium.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/TasklistManager.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "matchview/Facilities3D.h"
#include "persistence/SaveGame.h"
#include "screens/shop/SponsorAdverts.h"
#include "shop/AdsController.h"
#include "support/BegunCareer.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"
#include "world/StadiumData.h"

using namespace Constants;

namespace {

struct Site {
    int screen;
    const char* page;
};
constexpr Site Sites[] = {{STADIUM_SCREEN, "Stadium"},
                          {TRAINING_UPGRADES_SCREEN, "Training/FacilityUpgrade"},
                          {YOUTH_UPGRADES_SCREEN, "Youth/FacilityUpgrade"},
                          {SCOUT_UPGRADES_SCREEN, "Scouting/FacilityUpgrade"},
                          {CLUBZONE_UPGRADE_SCREEN, "ClubZone/FacilityUpgrade"}};

class BuildingSites : public BegunCareer {
  protected:
    BuildingSites() : BegunCareer("ENG") {
        UI::SetupUI();
        UI::ClearScreens();
        SignIn(R"({"Credits": 5000})");
        SponsorAdverts::Offer();
        TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
        SaveGame::currentSlot = 3;
        TheGame().g_StadiumPieces->at(0).pieceLevel = 0;
        Own().Balance = 1e9;
        SaveGame::SaveDataReturnResult();
    }
    ~BuildingSites() override {
        AdsController::Use(nullptr);
        ModalController::CloseAllModals();
        UI::ClearScreens();
        matchview::Facilities3D::instance.reset();
        SaveGame::currentSlot = -1;
    }

    static ManagedClub& Own() { return Game::CurrentManagedClub(); }
    static DateTime& Now() { return TheGame().CurrentDate; }
    static int Seats() { return StadiumData::GetSize(Club::GetStadiumDataID(Own().ClubID)); }
    static ui::Element& Visit(const Site& site) {
        UI::ChangeScreen(site.screen);
        return ui::stage()["Screens"][site.page];
    }
    // He is asked first, and told how many weeks it takes, or how many credits.
    static int Agree(ui::Element& button, const char* unit) {
        EXPECT_TRUE(button.click()) << button.path();
        const std::string question = ui::stage()["Modals/Confirm/ModalText"].text();
        const std::size_t end = question.find(unit);
        ui::stage()["Modals/Confirm/ConfirmBtn"].click();
        Scheduler::RunUntilIdle();
        return end == std::string::npos ? 0 : std::stoi(question.substr(question.rfind(' ', end - 1)));
    }
    // The phone ends the program, and he opens his career again.
    static void ComeBack() {
        UI::ClearScreens();
        Start(SaveGame::LoadData(3));
        Scheduler::RunUntilIdle();
        LoadingPanel::Hide();
    }

    const EmptyDevice device;
};

TEST_F(BuildingSites, OpenAsPromisedAndAWeekEarlierForAVideo) {
    using enum ClubObjectiveSubType;
    const int seats = Seats();
    DateTime ready; // of the last one, after a video
    TheGame().ManagedClubProfile->ObjectivesList = {
        {.SubType = UpgradeStadiumCapacity, .EndSeasonID = 2021, .AmountNeeded = seats + 1.0},
        {.SubType = ClubZoneUpgrade, .EndSeasonID = 2021, .AmountNeeded = 1},
        {.SubType = FacilityUpgradeShort, .EndSeasonID = 2021, .AmountNeeded = 3}};
    for (const Site& site : Sites) {
        const std::string price = Visit(site)["Build/Price"].text();
        const double had = Own().Balance;
        EXPECT_FALSE(Visit(site)["Finish"].shown()) << site.page;
        const DateTime opening = Now().addDays(7 * Agree(Visit(site)["Build"], " weeks"));
        EXPECT_EQ(Helpers::GetValueTextPrecise(had - Own().Balance), price) << site.page;
        ready = opening.addDays(-7);
        for (const DateTime promised : {opening, ready}) {
            ComeBack(); // whatever he has done is saved
            ui::Element& works = Visit(site)["Finish"];
            const std::string day = Helpers::GetCurrentDateString(promised);
            EXPECT_NE(works["Time"].text().find(day), std::string::npos) << site.page << works["Time"].text();
            if (promised == opening) works["Video"].click();
            Scheduler::RunUntilIdle();
        }
        Scheduler::RunFrame(5 * 60); // until there is another video
    }

    const int credits = Agree(Visit(Sites[0])["Finish/Credits"], " credits");
    EXPECT_GT(credits, 0);
    EXPECT_EQ(CustomerDataController::GetUserCurCreditAmount(), 5000 - credits);
    EXPECT_GT(Seats(), seats);
    Now() = ready.addDays(-5);
    Visit(Sites[4])["Finish/Video"].click();
    Scheduler::RunUntilIdle();
    EXPECT_FALSE(Visit(Sites[4])["Finish"].shown()) << "it is open, and he hasn't pressed Continue";
    Now() = ready;
    Facilities::ProcessUpgrades();
    for (const auto& [facility, level] : TheGame().FacilityManager->FacilityLevels)
        EXPECT_EQ(level, 1) << facility;
    for (const ClubObjectivesData& asked : TheGame().ManagedClubProfile->ObjectivesList)
        EXPECT_TRUE(asked.Completed) << asked.GetTitle();
    EXPECT_EQ(TheGame().g_taskListManager->Count(TaskType::FacilityUpgradeComplete), 4);
    EXPECT_EQ(
        std::ranges::count(Own().messages, MessageID::Stadium_Expansion_Completion, &Message::TemplateID), 1);
}

} // namespace

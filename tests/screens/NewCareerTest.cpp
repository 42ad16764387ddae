// From the continents to the club of a new career.
#include "club/ManagedClubProfile.h"
#include "club/SeasonJudge.h"
#include "driver/Career.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

namespace {

class NewCareer : public OwnDevice {
  protected:
    NewCareer() {
        AnalyticsLogger::Begin();
        driver::LoadWorld();
        UI::SetupUI();
        UI::ClearScreens();
        UI::ChangeScreen(Constants::COUNTRY_PICKER_SCREEN);
    }
    ~NewCareer() override {
        ModalController::CloseAllModals();
        Game::instance.reset();
    }

    static void Click(const std::string& path) { EXPECT_TRUE(ui::stage()[path].click()) << path; }
    static std::vector<std::string> Countries() {
        std::vector<std::string> codes;
        for (const int id : Game::instance->ChosenCountries) codes.push_back(CountryData::GetCode(id));
        return codes;
    }
    static int Told(const std::string& event) {
        const std::string log = Files::Read(Files::DataFolder() / "events.log").value_or("");
        int count = 0;
        for (std::size_t at = 0; (at = log.find('"' + event + '"', at)) != std::string::npos; ++at) ++count;
        return count;
    }
};

using Codes = std::vector<std::string>;

} // namespace

TEST_F(NewCareer, PlaysTheCountriesThatWereChosen) {
    Click("Screens/CountryPicker/Asia/SelectBtn");
    EXPECT_EQ(Countries(), (Codes{"CHN", "JPN", "KOR", "AUS"}));
    EXPECT_EQ(Told("startChooseLeagues"), 2);

    Click("Screens/ClubPicker/LeagueSettings");
    Click("Modals/LeaguePicker/Countries/0"); // left out, and back again: behind the others
    Click("Modals/LeaguePicker/Countries/0");
    Click("Modals/LeaguePicker/Confirm");
    EXPECT_EQ(Countries(), (Codes{"JPN", "KOR", "AUS", "CHN"}));
    const int japan = Game::instance->ChosenCountries[0];
    EXPECT_EQ(ui::stage()["Screens/ClubPicker/Club/League"].text(),
              LeagueData::GetName(Association::GetTopDivision(japan)->LeagueID));

    Click("Screens/ClubPicker/Countries/2"); // stays chosen when nothing is changed
    const std::string club = ui::stage()["Screens/ClubPicker/Club/Name"].text();
    Click("Screens/ClubPicker/LeagueSettings");
    Click("Modals/LeaguePicker/Close");
    EXPECT_EQ(ui::stage()["Screens/ClubPicker/Club/Name"].text(), club);

    Click("Screens/ClubPicker/LeagueSettings");
    Click("Modals/LeaguePicker/Deselect");
    Click("Modals/LeaguePicker/Close");
    EXPECT_TRUE(ModalController::IsModalDisplayed()); // nothing to play
    Click("Modals/LeaguePicker/SelectAll");
    Click("Modals/LeaguePicker/Close");
    EXPECT_FALSE(ModalController::IsModalDisplayed());
    EXPECT_EQ(Countries(), (Codes{"CHN", "JPN", "KOR", "AUS"}));
}

// What is said about a club before the career is what its board asks on the first day.
TEST_F(NewCareer, TheBoardAsksWhatThePickerPromised) {
    Click("Screens/CountryPicker/Europe/SelectBtn");
    const int country = Game::instance->ChosenCountries[0];
    std::vector<std::pair<short, std::string>> promises;
    for (const int box : {0, 3, 6, 9, 12, 15}) {
        Click("Screens/ClubPicker/Clubs/" + std::to_string(box));
        const std::string name = ui::stage()["Screens/ClubPicker/Club/Name"].text();
        for (const short club : Association::GetTopDivision(country)->ClubIDs) {
            if (Club::GetName(club) == name)
                promises.emplace_back(club, ui::stage()["Screens/ClubPicker/Expected/Value"].text());
        }
    }
    ASSERT_EQ(promises.size(), 6);
    for (const auto& [club, promise] : promises) {
        driver::LoadWorld();
        driver::StartHomeCareer(club, 1);
        EXPECT_EQ(SeasonJudge::GetAimText(Game::instance->ManagedClubProfile->SeasonObjective,
                                          Club::GetLeagueDataId(club)),
                  promise)
            << Club::GetName(club);
    }
}

TEST_F(NewCareer, AContinentWithoutLeaguesIsNotEntered) {
    Game::instance->g_LeagueData.clear();
    Click("Screens/CountryPicker/Asia/SelectBtn");
    EXPECT_EQ(UI::g_currentscreen, Constants::COUNTRY_PICKER_SCREEN);
    EXPECT_EQ(Told("startChooseLeagues"), 1);
}

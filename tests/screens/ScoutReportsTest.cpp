#include "development/Scouting.h"
#include "game/UI.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "ui/Stage.h"

#include <set>

namespace {

class ScoutReports : public BegunCareer {
  protected:
    ScoutReports() : BegunCareer("ENG") {
        TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
        UI::SetupUI();
        UI::ClearScreens();
    }
    static std::vector<std::string> Values() {
        UI::ChangeScreen(Constants::SCOUT_REPORTS_SCREEN);
        return ui::stage()["Screens/Scouting/ScoutReports/Filters"].child(3)["List"].options();
    }
};

} // namespace

TEST_F(ScoutReports, OfferNoValueTwice) {
    std::vector<ScoutSearch>& reports = TheGame().g_scouting->ScoutingSearch;
    reports.clear();
    EXPECT_EQ(Values().size(), 1); // any
    reports.push_back({.searchid = "1", .dateend = TheGame().CurrentDate.addDays(-1)});
    const short own = Game::GetCurrentUserClubID();
    const auto& clubs = TheGame().GetNextFixture(own)->fixture->clubId;
    for (const int player : Club::GetPlayers(clubs[clubs[0] == own])->players) {
        reports[0].results = {{.playerid = player}};
        const std::vector<std::string> values = Values();
        EXPECT_EQ(std::set(values.begin(), values.end()).size(), values.size()) << values.back();
    }
}

#include "club/Facilities.h"
#include "club/FacilityTrees.h"
#include "core/FacilitiesConstants.h"
#include "game/UI.h"
#include "matchview/Facilities3D.h"
#include "screens/facilities/BenefitText.h"
#include "support/BegunCareer.h"

#include <set>

using namespace Constants;
using matchview::Facilities3D;

namespace {

class FacilityPages : public BegunCareer {
  protected:
    FacilityPages() : BegunCareer("ENG") {
        TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
        UI::SetupUI();
        UI::ClearScreens();
    }
    ~FacilityPages() override {
        UI::ClearScreens();
        Facilities3D::instance.reset();
    }
    static bool IsNight(int screen, int hour) {
        TheGame().CurrentDate = DateTime(2020, 8, 6, hour);
        UI::ChangeScreen(screen);
        return Facilities3D::instance->look().light.night;
    }
};

} // namespace

TEST_F(FacilityPages, ShowTheGroundsInTheLightOfTheirHour) {
    EXPECT_TRUE(IsNight(FACILITIES_OVERVIEW_SCREEN, 20));
    EXPECT_FALSE(IsNight(YOUTH_UPGRADES_SCREEN, 14));
    EXPECT_TRUE(IsNight(CLUBZONE_UPGRADE_SCREEN, 20));
    EXPECT_FALSE(IsNight(FACILITIES_OVERVIEW_SCREEN, 14));
}

TEST_F(FacilityPages, PromiseMoreOfEverythingButWaitingAndInjuries) {
    using namespace FacilitiesConstants;
    const std::set<int> lessIsBetter = {YOUTH_INTAKE_FREQ, SCOUTING_REPORT_RETURN_TIME,
                                        TRAINING_INJURY_PRONE};
    for (const auto& [facility, tree] : CONST_FACILITY_TECH_TREES) {
        for (const FacilityLevel& level : tree.Levels) {
            for (const int upgrade : level.Benefits.keys()) {
                const std::string promise =
                    GetIncreaseText(static_cast<Facilities::Upgrade>(upgrade), level.Level);
                const char sign = lessIsBetter.contains(upgrade) ? '-' : '+';
                EXPECT_EQ(std::ranges::count(promise, sign), 1) << upgrade << ": " << promise;
            }
        }
    }
}

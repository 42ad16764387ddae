#include "game/UI.h"
#include "matchview/Facilities3D.h"
#include "support/BegunCareer.h"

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

#include "competitions/leagues/LeaguePlayers.h"

#include "support/BegunCareer.h"
#include "world/CountryData.h"

namespace {
class LeaguePlayers : public BegunCareer {
  protected:
    LeaguePlayers() : BegunCareer("ENG") {}
};
} // namespace

TEST_F(LeaguePlayers, GreatNationsStandForEurope) {
    const auto idOf = [](const char* code) { return CountryData::GetCountryIDFromCode(code); };
    TheGame().ChosenCountries = {idOf("ENG"), idOf("SCO"), idOf("ROM")};
    const std::vector<int> english = Helpers::GetPlayersListForManagedLeague();
    EXPECT_GT(english.size(), 20 * 20);
    EXPECT_EQ(Helpers::GetPlayersListForTopLoadedDivisions(), english);
    EXPECT_GE(Helpers::GetPlayersListForTopLoadedLeagueDivisions().size(), english.size());
    EXPECT_TRUE(Helpers::GetPlayersListForTopLoadedLeagueDivisions(TheGame().ChosenCountries).empty());
}

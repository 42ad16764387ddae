#include "tools/GameDataCheck.h"

#include "platform/Files.h"
#include "support/SmallWorld.h"
#include "world/LeagueData.h"
#include "world/StadiumData.h"

#include <filesystem>

namespace {

class GameDataCheckTest : public SmallWorld {
  protected:
    GameDataCheckTest() {
        std::filesystem::create_directories(folder);
        LeagueData& league = Game::instance->g_LeagueData[28]; // of 20 clubs
        league.LeagueID = 28;
        league.Division = 1;
        league.Name = "First";
        league.ClubIDs = {Own};
    }
    const std::filesystem::path folder = Files::DataFolder() / "DataChecks";
    const GameDataCheck check{folder};
};

TEST_F(GameDataCheckTest, FindsWhatIsMissing) {
    EXPECT_FALSE(check.RunStadiumDataChecks().passed);
    EXPECT_FALSE(check.RunCompetitionFormatChecks().passed);
    EXPECT_FALSE(check.RunCompetitionHistoryChecks().passed);
    EXPECT_FALSE(check.RunSquadChecks().passed);
    EXPECT_EQ(Files::Read(folder / "competitiondata.csv"),
              "Year,Comp Type,Comp ID,Comp Name,Country\n2018,League,28,First,Unknown\n");

    LeagueData& league = Game::instance->g_LeagueData[28];
    league.Honours[2018] = Own;
    Game::instance->g_StadiumData[0].Size = 5000;
    AddSquad(Own);
    EXPECT_TRUE(check.RunStadiumDataChecks().passed);
    EXPECT_TRUE(check.RunCompetitionHistoryChecks().passed);
    EXPECT_TRUE(check.RunSquadChecks().passed) << check.RunSquadChecks().text;
}

} // namespace

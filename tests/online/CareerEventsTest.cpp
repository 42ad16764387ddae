#include "online/CareerEvents.h"

#include "competitions/Fixture.h"
#include "support/BegunCareer.h"
#include "world/Club.h"

namespace {
class Events : public BegunCareer {
  protected:
    Events() : BegunCareer("ENG") {}
};
} // namespace

TEST_F(Events, TellWhereTheCareerStands) {
    const std::string club = std::to_string(Club::GetClubDataID(Game::GetCurrentUserClubID()));
    const auto about =
        CareerEvents::About({"clubName", "currentLeague", "startingLeague", "gameMode"}, {{"ticket", "12"}});
    EXPECT_EQ(about.keys(), (std::vector<std::string>{"ticket", "clubName", "currentLeague", "startingLeague",
                                                      "gameMode"}));
    EXPECT_EQ(about.at("clubName"), "clubName_" + club);
    EXPECT_EQ(about.at("currentLeague"), "leagueName_ENGDiv1");
    EXPECT_EQ(about.at("startingLeague"), "startingLeague_ENGDiv1");
    EXPECT_EQ(about.at("gameMode"), "gameMode_Normal");

    Game::instance.reset(); // something is bought in the main menu
    EXPECT_TRUE(CareerEvents::About({"clubName", "startingLeague"}).empty());
}

#include "online/CareerEvents.h"

#include "competitions/Fixture.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "support/OwnDevice.h"
#include "transfers/TransferBid.h"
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

TEST_F(Events, CallNobodySoldWhoLeavesForNoClub) {
    const EmptyDevice device;
    AnalyticsLogger::Begin();
    const short club = Game::GetCurrentUserClubID();
    const int player = Club::GetPlayers(club)->players.front();
    const auto isTold = [] { return Files::Read(Files::DataFolder() / "events.log").has_value(); };
    CareerEvents::TrackPlayerTransfer(player, 0, club, TransferBid::FREE_AGENT_AMOUNT);
    EXPECT_FALSE(isTold());
    CareerEvents::TrackPlayerTransfer(player, club == 1 ? 2 : 1, club, 1'000'000);
    EXPECT_TRUE(isTold());
}

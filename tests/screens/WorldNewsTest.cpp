// The headlines of the world news.
#include "club/AwardType.h"
#include "core/ScreenIds.h"
#include "game/UI.h"
#include "inbox/MessageManager.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "transfers/TransferBid.h"
#include "ui/ImageController.h"
#include "ui/Stage.h"

namespace {

class WorldNewsTest : public BegunCareer {
  protected:
    WorldNewsTest() : BegunCareer("ENG") {
        TheGame().DEBUG_TOOLS_PROCESSING = false; // somebody looks
        UI::SetupUI();
        UI::ClearScreens();
    }
};

TEST_F(WorldNewsTest, AHeadlineShowsWhomItIsAbout) {
    using ImageController::Club;
    const FixtureRef final = TheGame().GetNextFixture(Game::GetCurrentUserClubID())->fixture;
    const short home = final->homeClubId(), away = final->awayClubId();
    const int league = ::Club::GetLeagueDataId(home), player = ::Club::GetPlayers(away)->players.back();
    MessageManager::NotInCWCSemiFinal(final);
    MessageManager::PlayerAward(AwardType::LeaguePlayerYear, {player}, static_cast<short>(league));
    MessageManager::CompsWonLeague(away, league);
    MessageManager::UnmanagedTransferCompleted({.clubIdFrom = home, .clubIdTo = away, .playerId = player});
    UI::ChangeScreen(Constants::WORLD_NEWS_SCREEN);
    ui::Element& news = ui::stage()["Screens/Home/WorldNews/News"];
    const std::pair<std::string, std::string> crests[] = {
        {Club(away), Club(home)}, {Club(away), ""}, {Club(away), ""}, {Club(home), Club(away)}};
    for (int i = 0; i < std::ssize(crests); ++i) {
        ui::Element& headline = news.child(i);
        EXPECT_EQ(std::pair(headline["From"].picture(), headline["To"].picture()), crests[i])
            << headline["Title"].text();
    }
    EXPECT_EQ(news["1/Picture"].picture(), ImageController::League(league));
}

} // namespace

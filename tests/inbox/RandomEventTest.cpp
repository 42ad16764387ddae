#include "inbox/RandomEvent.h"

#include "competitions/Fixture.h"
#include "core/CompetitionConstants.h"
#include "development/TrainingManager.h"
#include "game/TasklistManager.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "players/condition/InjuredPlayers.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "world/ManagedClub.h"

#include <set>

namespace {

class RandomEvents : public BegunCareer {
  protected:
    RandomEvents() : BegunCareer("ENG") {}

    static int WarningsInAYear(double balance) {
        Game::CurrentManagedClub().Balance = balance;
        for (int day = 0; day < 365; ++day) {
            RandomEvent::MEDIA_QUESTION_SENT_TODAY = false; // Continue is pressed
            RandomEvent::OnEveryDay();
        }
        return TheGame().g_taskListManager->Count(TaskType::LowFinances);
    }
};

} // namespace

TEST_F(RandomEvents, AClubInDebtIsWarnedOnceUntilHeLooks) {
    const int chance = TheGame().Random.GetSeed();
    EXPECT_EQ(WarningsInAYear(1e12), 0);
    const int afterRichYear = TheGame().Random.GetSeed();
    TheGame().Random.SetSeed(chance);
    EXPECT_EQ(WarningsInAYear(-1e6), 1);
    EXPECT_EQ(TheGame().Random.GetSeed(), afterRichYear); // what money does to the inbox changes no match
}

TEST_F(RandomEvents, OneCountsForEachPressOfContinue) {
    const FixtureRef match = TheGame().GetNextFixture(Game::GetCurrentUserClubID())->fixture;
    RandomEvent::MEDIA_QUESTION_SENT_TODAY = true;
    const int chance = TheGame().Random.GetSeed();
    EXPECT_TRUE(RandomEvent::OnMatchDay(match));
    EXPECT_EQ(TheGame().Random.GetSeed(), chance);
    RandomEvent::MEDIA_QUESTION_SENT_TODAY = false;
}

// He writes again when his last letter has been cleared away.
TEST_F(RandomEvents, ACoachKnowsMoreThanOneWordOfPraise) {
    Game& game = TheGame();
    for (int player : PlayerSquad::AllPlayers(Game::GetCurrentUserClubID()))
        game.g_trainingManager->ImprovedPlayers[player] = DateTime::max();
    std::vector<Message>& inbox = Game::CurrentManagedClub().messages;
    inbox.clear();
    std::set<MessageID> kinds;
    for (int day = 0; day < 2 * 365; ++day) {
        game.CurrentDate = game.CurrentDate.addDays(1);
        RandomEvent::MEDIA_QUESTION_SENT_TODAY = false;
        RandomEvent::OnEveryDay();
        if (inbox.empty()) continue;
        kinds.insert(inbox.back().TemplateID);
        if ((game.CurrentDate - inbox.back().Date).days() > 30) inbox.clear();
    }
    EXPECT_GE(kinds.size(), 4u); // of six
}

TEST_F(RandomEvents, ThePapersWriteAboutPlayersWhoCanPlay) {
    const short user = Game::GetCurrentUserClubID();
    const FixtureRef match = TheGame().GetNextFixture(user)->fixture;
    match->competitiontype = Constants::CONST_COMPETITION_TYPE_LEAGUE;
    const short opponent = match->homeClubId() == user ? match->awayClubId() : match->homeClubId();
    TheGame().g_ClubData[user].Rivals = {opponent};
    const auto writesAboutKeyPlayer = [&] {
        for (int evening = 0; evening < 300; ++evening) {
            RandomEvent::MEDIA_QUESTION_SENT_TODAY = false;
            const bool writes = RandomEvent::OnMatchDay(match);
            if (writes && Messages::GetNewestMessage()->TemplateID == MessageID::Randev_BigGame_3_RivalsC)
                return true;
        }
        return false;
    };
    EXPECT_TRUE(writesAboutKeyPlayer());
    const DateTime now = TheGame().CurrentDate;
    TheGame().g_injuredPlayers->AddPlayerInjury(ManagedClub::GetKeyPlayer(), now, now.addDays(9), 100);
    EXPECT_FALSE(writesAboutKeyPlayer());
    RandomEvent::MEDIA_QUESTION_SENT_TODAY = false;
}

#include "inbox/RandomEvent.h"

#include "competitions/Fixture.h"
#include "game/TasklistManager.h"
#include "support/BegunCareer.h"
#include "world/ManagedClub.h"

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

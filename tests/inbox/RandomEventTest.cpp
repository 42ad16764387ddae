#include "inbox/RandomEvent.h"

#include "career/TasklistManager.h"
#include "support/BegunCareer.h"
#include "world/ManagedClub.h"

namespace {

class RandomEvents : public BegunCareer {
  protected:
    RandomEvents() : BegunCareer("ENG") {}

    static int WarningsInAYear(double balance) {
        Game::CurrentManagedClub().Balance = balance;
        for (int day = 0; day < 365; ++day)
            RandomEvent::SendMediaQuestion(RandomEvent::QuestionType::LowBalance);
        return TheGame().g_taskListManager->Count(TaskType::LowFinances);
    }
};

} // namespace

TEST_F(RandomEvents, AClubInDebtIsWarnedOnceUntilHeLooks) {
    const int chance = TheGame().Random.GetSeed();
    EXPECT_EQ(WarningsInAYear(1e12), 0);
    EXPECT_EQ(TheGame().Random.GetSeed(), chance); // a rich club's career goes on as if nobody had asked
    EXPECT_EQ(WarningsInAYear(-1e6), 1);
}

#include "profile/ManagerHistory.h"

#include "club/ManagedClubProfile.h"
#include "game/Game.h"
#include "persistence/SaveGame.h"
#include "support/OwnAccount.h"

#include <gtest/gtest.h>

namespace {

const Trophy Cup = {.TrophyID = "ENG - 3", .TimesWon = 4, .SeasonsWon = {"2017"}, .CompID = 3};

class ManagersPast : public testing::Test {
  protected:
    ManagersPast() {
        SignIn(R"({"UserManagerProfile": {"ManagerName": "Ada"}})");
        Game::instance = std::make_unique<Game>();
    }
    ~ManagersPast() override {
        Scheduler::RunUntilIdle();
        Game::instance.reset();
    }
};

TEST_F(ManagersPast, CountsATrophyForEachSeasonAndClub) {
    ManagerHistory::AddTrophy(1, Cup, "2020/21");
    ManagerHistory::AddTrophy(1, Cup, "2021/22");
    ManagerHistory::AddTrophy(2, Cup, "2022/23");
    const auto trophies = ManagerHistory::AllTrophies();
    ASSERT_EQ(trophies.size(), 2u);
    EXPECT_EQ(trophies[0].Won.TimesWon, 2);
    EXPECT_EQ(trophies[0].Won.SeasonsWon, (std::vector<std::string>{"2020/21", "2021/22"}));
    EXPECT_EQ(trophies[1].ClubID, 2);
}

TEST_F(ManagersPast, KeepsATrophyWhenTheAccountArrivesAnew) {
    ManagerHistory::AddTrophy(1, Cup, "2020/21");
    Scheduler::RunUntilIdle();
    CustomerDataController::GetCustomerData([] {});
    Scheduler::RunUntilIdle();
    EXPECT_EQ(ManagerHistory::AllTrophies().size(), 1u);
}

TEST_F(ManagersPast, CountsMedals) {
    for (const auto result : {ChallengeTrophy::Gold, ChallengeTrophy::Gold, ChallengeTrophy::None})
        ManagerHistory::AddChallengeCompleted(result);
    EXPECT_EQ(ManagerHistory::CountChallenges(ChallengeTrophy::Gold), 2);
    EXPECT_EQ(ManagerHistory::CountChallenges(ChallengeTrophy::Bronze), 0);
}

} // namespace

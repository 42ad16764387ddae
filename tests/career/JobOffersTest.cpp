#include "driver/Career.h"
#include "ui/ModalController.h"
#include "ui/Stage.h"
#include "ui/UI.h"

#include <gtest/gtest.h>

namespace {
class JobOffers : public testing::Test {
  protected:
    void SetUp() override {
        driver::LoadWorld();
        UI::SetupUI();
        driver::StartCareer(driver::StrongestClub("ENG"), 5);
    }
    void TearDown() override { ModalController::CloseAllModals(); }

    static std::vector<std::string> offered() {
        ui::Element& offers = ui::stage()["Modals/JobOffers/Offers"];
        std::vector<std::string> clubs;
        for (int i = 0; i < offers.count(); ++i) clubs.push_back(offers.child(i)["Club"].text());
        return clubs;
    }
};
} // namespace

TEST_F(JobOffers, TheSackedManagerFindsTheSameClubsAgainAndTakesOne) {
    const short old = Game::GetCurrentUserClubID();
    ModalController::ShowSackedModal();
    const std::vector<std::string> first = offered();
    ASSERT_EQ(first.size(), 3);
    EXPECT_EQ(std::ranges::count(first, Club::GetName(old)), 0);

    ui::press(ui::Key::Back); // nobody can stay where he was sacked
    ASSERT_TRUE(ModalController::IsModalDisplayed());
    ModalController::CloseAllModals();
    Game::instance->Random.GetRand();
    ModalController::ShowSackedModal();
    EXPECT_EQ(offered(), first);

    Game::CurrentManagedClub().sacked = true;
    ui::stage()["Modals/JobOffers/Offers/1/ApplyBtn"].click();
    ui::stage()["Modals/Confirm/ConfirmBtn"].click();
    EXPECT_EQ(Club::GetName(Game::GetCurrentUserClubID()), first[1]);
    EXPECT_FALSE(Game::CurrentManagedClub().sacked);
    EXPECT_FALSE(ModalController::IsModalDisplayed());
}

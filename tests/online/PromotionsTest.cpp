#include "online/Promotions.h"

#include "game/ModalController.h"
#include "online/ServerSettings.h"
#include "persistence/SaveGame.h"
#include "platform/Json.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"

namespace {

class PromotionsTest : public OwnDevice {
  protected:
    PromotionsTest() { SignIn("{}"); }
    ~PromotionsTest() override {
        ModalController::CloseAllModals();
        ServerSettings::Read({{"Settings", json::Value::object()}});
    }

    static void Offer(int when) {
        const std::string body = "Play {this} now: {" + std::string(100'000, 'x') + "}!";
        ServerSettings::Read({{"Settings",
                               {{"PromoAdValue", when},
                                {"PromoAdData",
                                 {{{"PromoId", 7}, {"GameName", "Dugout"}, {"UsageWeight", 0}},
                                  {{"PromoId", 8},
                                   {"GameName", "Rovers"},
                                   {"UsageWeight", 3},
                                   {"Limit", 1},
                                   {"TitleTextId", "#GameName#"},
                                   {"BodyText", body}}}}}}});
    }
};

TEST_F(PromotionsTest, SayTheNameOfTheGame) {
    Offer(2);
    const Promotion& rovers = ServerSettings::Get().PromoAdData[1];
    EXPECT_EQ(rovers.Title(), "Rovers");
    EXPECT_EQ(rovers.Body(), "Play Rovers now: Rovers!");
}

TEST_F(PromotionsTest, SpareWhoeverHasSavedNothingYet) {
    Offer(2);
    EXPECT_FALSE(Promotions::Due(true));
}

TEST_F(PromotionsTest, CanBeRefusedAfterTheirLimitButStillForced) {
    Offer(2);
    const Promotion rovers = ServerSettings::Get().PromoAdData[1];
    EXPECT_TRUE(Promotions::Show(8));
    EXPECT_FALSE(Promotions::CanRefuse(rovers)) << "seen once";
    EXPECT_TRUE(Promotions::Show(8));
    EXPECT_TRUE(Promotions::CanRefuse(rovers));
    Promotions::Refuse(8);
    EXPECT_TRUE(Promotions::Show(8));
    EXPECT_FALSE(Promotions::Show(9));
}

} // namespace

#include "shop/AdsController.h"

#include "online/CustomerDataController.h"
#include "platform/AdNetwork.h"
#include "platform/Preferences.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"

#include <fmt/format.h>

namespace {

// Shows adverts at once; how they end is up to the test.
class Network : public AdNetwork {
  public:
    void load(Advert) override {}
    bool isReady(Advert) const override { return ready; }
    void show(Advert, const AdvertViewer&, std::function<void(AdvertEnd)> whenOver) override {
        whenOver(end);
    }

    bool ready = true;
    AdvertEnd end = AdvertEnd::Rewarded;
};

class Adverts : public OwnDevice {
  protected:
    Adverts() {
        SignIn("{}");
        Preferences::Set("sessions", 2);
        AdsController::Use(&network);
    }
    ~Adverts() override { AdsController::Use(nullptr); }

    // Plays matches and tells before which an advert came: "x-x-".
    static std::string Play(int matches) {
        std::string seen;
        for (int i = 0; i < matches; ++i) {
            const bool shown = AdsController::ShowInterstitialIfDue();
            seen += shown ? 'x' : '-';
            EXPECT_FALSE(shown && AdsController::ShowInterstitialIfDue()); // the next press starts the match
            AdsController::CountPlayedMatch();
        }
        Scheduler::RunUntilIdle();
        return seen;
    }
    static int Watch() {
        int rewards = 0;
        AdsController::ShowRewardVideo([&rewards] { ++rewards; });
        EXPECT_EQ(rewards, 0); // in a frame of the game, not of the network
        Scheduler::RunUntilIdle();
        return rewards;
    }
    static std::string Bought(int daysAgo, double price) {
        const auto when = CustomerDataController::ServerTime().addDays(-daysAgo) - DateTime(1970, 1, 1);
        return fmt::format(R"({{"PurchaseTotal": {1}, "PurchasedShopItems":
                              [{{"PurchasedItemID": "kxd_credits_1", "PurchaseDate": {0}, "RealWorldValue": {1}}}]}})",
                           when.ticks / 10'000, price);
    }

    Network network;
};

TEST_F(Adverts, ComeBeforeEverySecondMatchAndRestAfterAVideo) {
    EXPECT_EQ(Play(5), "x-x-x");
    EXPECT_EQ(Watch(), 1);
    EXPECT_EQ(Play(6), "----x-");
}

TEST_F(Adverts, NeverComeOnTheFirstDay) {
    Preferences::Set("sessions", 1);
    EXPECT_EQ(Play(3), "---");
}

TEST_F(Adverts, SpareThosePlayersWhoPay) {
    const struct {
        std::string account;
        const char* seen;
    } accounts[] = {
        {R"({"VIP": true})", "--"}, {Bought(6, 5), "--"},   {Bought(6, 4.99), "x-"}, {Bought(8, 5), "x-"},
        {Bought(13, 15), "--"},     {Bought(29, 25), "--"}, {Bought(31, 25), "x-"},
    };
    for (const auto& row : accounts) {
        SignIn(row.account);
        AdsController::Use(&network);
        EXPECT_EQ(Play(2), row.seen) << row.account;
    }
}

TEST_F(Adverts, RewardOnlyWhoHasWatchedToTheEnd) {
    EXPECT_EQ(Watch(), 1);
    for (const AdvertEnd end : {AdvertEnd::Closed, AdvertEnd::Failed}) {
        network.end = end;
        EXPECT_EQ(Watch(), 0);
    }
    EXPECT_EQ(Preferences::GetInt("rewardadswatched"), 1);
}

TEST_F(Adverts, HoldNobodyUpWhenThereAreNone) {
    network.ready = false;
    EXPECT_EQ(Watch(), 0);
    EXPECT_EQ(Play(2), "--");
    network.ready = true; // it is still due
    EXPECT_EQ(Play(2), "x-");

    AdsController::Use(nullptr); // a desktop
    EXPECT_FALSE(AdsController::IsRewardVideoAvailable());
    EXPECT_EQ(Watch(), 0);
    EXPECT_EQ(Play(2), "--");
}

} // namespace

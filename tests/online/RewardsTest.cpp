// What the account service gives away, and whether it listens.
#include "core/UnixTime.h"
#include "game/ModalController.h"
#include "online/CustomerData.h"
#include "online/CustomerDataController.h"
#include "online/DailyLogin.h"
#include "online/LocalSupport.h"
#include "online/ReviewController.h"
#include "online/ServerRequest.h"
#include "online/SupportDesk.h"
#include "platform/Preferences.h"
#include "profile/ChallengeController.h"
#include "support/OwnAccount.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"

#include <gtest/gtest.h>

using CustomerDataController::GetUserData;

namespace {
using Rewards = OwnDevice;

bool claimReward(const char* code) {
    bool isGiven = false;
    ServerRequest::Post("GiveIngameReward", {{"rewardcode", code}}, [&](const ServerRequest::Json& reply) {
        isGiven = ServerRequest::Succeeded(reply);
        if (isGiven) CustomerDataController::UpdateCustomerData(reply);
    });
    Scheduler::RunUntilIdle();
    return isGiven;
}
} // namespace

TEST_F(Rewards, ComeOnceADayToThoseWhoPlay) {
    SignIn("{}");
    EXPECT_FALSE(DailyLogin::IsDue());
    Preferences::Set("gamesplayed", 1);
    EXPECT_TRUE(DailyLogin::IsDue());
    for (const bool isFirst : {true, false}) {
        bool isRewarded = false, isDue = true;
        DailyLogin::Claim([&](bool given) {
            isRewarded = given;
            isDue = DailyLogin::IsDue();
        });
        Scheduler::RunUntilIdle(); // minutes that may lead into the next day
        EXPECT_EQ(isRewarded, isFirst);
        EXPECT_EQ(GetUserData().ClaimedDays, 1);
        EXPECT_EQ(GetUserData().Boosts, 6);
        EXPECT_FALSE(isFirst && isDue);
    }
}

TEST_F(Rewards, OfAMonthAreThoseOfTheCalendar) {
    Preferences::Set("gamesplayed", 1);
    for (const int day : {1, 2, 3, 6, 10, 15, 20, 25, 26}) {
        const std::vector<std::int64_t> earlier(day - 1, ToUnixTime(DateTime::utcNow()));
        SignIn(R"({"Credits": 0, "Boosts": 0, "ClaimedDates": )" + nlohmann::json(earlier).dump() + "}");
        const auto promised =
            CustomerDataController::GetMetaData().DailyLoginRewards.get(std::to_string(day));
        DailyLogin::Claim([](bool) {});
        Scheduler::RunUntilIdle();
        EXPECT_EQ(GetUserData().ClaimedDays, day);
        EXPECT_EQ(GetUserData().Credits, promised.Credits) << day;
        EXPECT_EQ(GetUserData().Boosts, promised.Boosts) << day;
        EXPECT_EQ(GetUserData().ManagerPoints, promised.ManagerPoints) << day;
    }
}

TEST_F(Rewards, AClockThatWasAheadLocksNothingAway) {
    const auto opens = [](const char* operation, const char* product) {
        bool isOpen = false;
        ServerRequest::Post(operation, {{"productid", product}}, [&](const ServerRequest::Json& reply) {
            isOpen = ServerRequest::Succeeded(reply);
        });
        Scheduler::RunUntilIdle();
        return isOpen;
    };
    const std::string later = std::to_string(ToUnixTime(DateTime::utcNow().addYears(9)));
    const std::string dates = "\"FreePackDate\": " + later + ", \"NextAvailableDailyLoginReward\": " + later;
    SignIn("{" + dates + R"(, "UserManagerProfile": {"SpecialOfferExpiryTime": )" + later
           + R"(, "NewsFeedLastViewed": )" + later + "}}");
    EXPECT_TRUE(opens("GiveFreePack", ""));
    EXPECT_FALSE(opens("GiveFreePack", "")) << "it has to be waited for as ever";
    EXPECT_TRUE(opens("ClaimDailyLoginReward", ""));
    EXPECT_FALSE(opens("ClaimDailyLoginReward", ""));
    CustomerDataController::GetUserManagerProfile()["SpecialOfferType"] = "the last one";
    CustomerDataController::SpecialofferSetLogic();
    EXPECT_NE(CustomerDataController::GetSpecialOfferType(), "the last one");
    const auto& newsViewed = CustomerDataController::GetUserManagerProfile().at("NewsFeedLastViewed");
    EXPECT_LE(newsViewed, ToUnixTime(DateTime::utcNow())) << "what comes from now on is new";
}

TEST_F(Rewards, TheGameComesOutOnEverybodysFirstDay) {
    for (const int days : {4, 2}) {
        const std::int64_t begun = ToUnixTime(DateTime::utcNow().addDays(-days));
        SignIn(R"({"Credits": 0, "RegistrationDate": )" + std::to_string(begun) + "}");
        EXPECT_EQ(DailyLogin::IsReleaseRewardDue(), days < 3);
        DailyLogin::ClaimReleaseReward();
        Scheduler::RunUntilIdle();
        EXPECT_EQ(GetUserData().Credits, days < 3 ? 250 : 0);
        EXPECT_FALSE(DailyLogin::IsReleaseRewardDue());
    }
}

TEST_F(Rewards, OfAChallengeAreGivenOnce) {
    SignIn(R"({"Credits": 100})");
    EXPECT_FALSE(claimReward("everything"));
    const ChallengeReward* promised = ChallengeController::GetReward("challenge-101-gold");
    ASSERT_TRUE(promised && promised->Credits > 0);
    const int withPrize = 100 + promised->Credits;
    EXPECT_TRUE(claimReward("challenge-101-gold"));
    EXPECT_EQ(GetUserData().Credits, withPrize);
    EXPECT_FALSE(claimReward("challenge-101-gold"));
    EXPECT_EQ(GetUserData().Credits, withPrize);
}

TEST_F(Rewards, WhoeverReportsAFaultGetsAnAnswer) {
    SignIn("{}");
    const auto load = [] {
        TicketData loaded;
        SupportDesk::LoadTicket([&](const TicketData* ticket) { loaded = *ticket; });
        Scheduler::RunUntilIdle();
        return loaded;
    };
    EXPECT_FALSE(load().Exists());
    SupportDesk::SubmitBug("The ball is square", [](bool isReceived) { EXPECT_TRUE(isReceived); });
    Scheduler::RunUntilIdle();
    SupportDesk::SendReply(load(), "Now it's round", [](bool isReceived) { EXPECT_TRUE(isReceived); });
    Scheduler::RunUntilIdle();
    const TicketData ticket = load();
    ASSERT_EQ(ticket.Comments.size(), 3u);
    EXPECT_EQ(ticket.Comments[0].Comment, "The ball is square");
    EXPECT_FALSE(ticket.Comments[1].UserComment);
    EXPECT_EQ(ticket.Comments[2].Comment, "Now it's round");
}

TEST_F(Rewards, QuestionsComeAfterEnoughMatchesOnly) {
    struct Case {
        int sessions, matches;
        bool likesIt, won;
        std::string dialog;
    };
    const Case cases[] = {{1, 7, false, true, ""}, {1, 8, false, false, "Enjoyment"},
                          {2, 5, false, true, ""}, {2, 6, false, true, "Enjoyment"},
                          {2, 5, true, false, ""}, {2, 5, true, true, "RateApp"}};
    SignIn("{}");
    ModalController::CloseAllModals(); // the server may have had news
    for (const Case& each : cases) {
        Preferences::Set("sessions", each.sessions);
        Preferences::Set("TotalMatchPlayedReview", each.matches);
        CustomerDataController::GetUserManagerProfile()["ReviewFlag"] = each.likesIt ? "true" : "false";
        ReviewController::CanShowReviewOrEnjoymentPrompt(each.won);
        const ui::Element* dialog = ui::stage()["Modals"].count() ? &ui::stage()["Modals"].child(0) : nullptr;
        EXPECT_EQ(dialog ? dialog->name() : "", each.dialog) << each.matches;
        EXPECT_EQ(Preferences::GetInt("TotalMatchPlayedReview"), dialog ? 0 : each.matches);
        ModalController::CloseAllModals();
    }
    ReviewController::SetHasReviewed();
    Preferences::Set("TotalMatchPlayedReview", 50);
    ReviewController::CanShowReviewOrEnjoymentPrompt(true);
    EXPECT_FALSE(ModalController::IsModalDisplayed());
}

#include "game/ModalController.h"
#include "online/CustomerDataController.h"
#include "online/NewsFeedController.h"
#include "platform/Routine.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"

#include <nlohmann/json.hpp>

using namespace NewsFeedController;

namespace {

class NewsFeed : public OwnDevice {
  protected:
    NewsFeed() {
        CustomerDataController::GetCustomerData([] {});
        Scheduler::RunUntilIdle();
    }
    ~NewsFeed() override { ModalController::CloseAllModals(); }

    static ui::Element& openDialog() {
        ModalController::showNewsFeedModal();
        Scheduler::RunUntilIdle();
        return ui::stage()["Modals/NewsFeed"];
    }
};

TEST_F(NewsFeed, ShowsTheLatestThreeAndMoreWhenAsked) {
    ui::Element& dialog = openDialog();
    EXPECT_EQ(dialog["Articles"].count(), 3);
    EXPECT_EQ(dialog["Articles/0/Title"].text(), "Whose cup is it?");
    EXPECT_TRUE(dialog["LoadMore"].click());
    EXPECT_EQ(dialog["Articles"].count(), 6);
    EXPECT_FALSE(dialog["LoadMore"].shown());
}

TEST_F(NewsFeed, CountsWhatHasComeSinceThePersonLastLooked) {
    GetNewsFeedData([](bool) {});
    Scheduler::RunUntilIdle();
    EXPECT_EQ(CountNew(), 6);
    openDialog();
    EXPECT_EQ(CountNew(), 0);
    CustomerDataController::GetUserManagerProfile()["NewsFeedLastViewed"] = NewsFeedData()[2].Date;
    EXPECT_EQ(CountNew(), 2);
}

TEST_F(NewsFeed, OrdersArticlesOfAllKindsByTheirDay) {
    using Json = nlohmann::ordered_json;
    const Json video = {{"Date", 1'600'000'000'000}, {"BoxType", 1},        {"Title", "Goal"},
                        {"Category", "Watch it"},    {"ImageURL", "1.png"}, {"LinkURL", "2.html"}};
    Json text = video;
    text.update({{"Date", 1'700'000'000}, {"BoxType", 4}, {"Title", "Later"}});
    Read({video, text});
    ASSERT_EQ(NewsFeedData().size(), 2U);
    EXPECT_EQ(NewsFeedData()[0].Title, "Later");
    EXPECT_EQ(NewsFeedData()[0].Published().year(), 2023);
}

TEST_F(NewsFeed, LeavesOutWhatCannotBeShown) {
    using Json = nlohmann::ordered_json;
    const Json good = {{"Date", 1'600'000'000'000},     {"BoxType", 1},
                       {"Title", "<b>Goal</b>"},        {"Category", "Watch it"},
                       {"ImageURL", "https://x/1.png"}, {"LinkURL", "file:///etc/passwd"}};
    const Json faults = {{"Date", 0}, {"BoxType", 0}, {"Title", "  "}, {"LinkURL", ""}};
    Json newsdata = {good, "nonsense", nullptr, Json::array()};
    for (const auto& [key, bad] : faults.items()) {
        newsdata.push_back(good);
        newsdata.back()[key] = bad;
    }
    newsdata.push_back(good);
    newsdata.back()["Date"] = std::numeric_limits<std::int64_t>::max();
    Read(newsdata);
    ASSERT_EQ(NewsFeedData().size(), 1U);
}

} // namespace

#include "transfers/TransferWindowHandler.h"

#include "data/StaticDatabase.h"
#include "driver/Career.h"
#include "game/Game.h"
#include "inbox/Message.h"
#include "world/Association.h"
#include "world/CountryData.h"

#include <gtest/gtest.h>

namespace {

constexpr short Home = 64;
TransferWindowRec Window(int startDay, int startMonth, int endDay, int endMonth) {
    return {0, Home, "", startDay, startMonth, endDay, endMonth};
}
const TransferWindowRec Summer = Window(10, 6, 1, 9);
const TransferWindowRec Winter = Window(1, 1, 31, 1);

class TransferWindows : public testing::Test {
  protected:
    void SetUp() override {
        Game::instance = std::make_unique<Game>();
        for (int id = 1; id <= Home; ++id) Game::instance->g_CountryData[id].Popular = id == Home;
    }
    void TearDown() override { Game::instance.reset(); }

    static TransferWindowHandler On(DateTime date, const std::vector<TransferWindowRec>& windows) {
        Game::instance->CurrentDate = date;
        TransferWindowHandler handler;
        handler.Initialise(windows);
        handler.getAssocsOutsideTransferWindow();
        return handler;
    }
};

TEST_F(TransferWindows, KnowTheEndOfTheOpenWindowAndTheStartsBeforeAndAfterToday) {
    const TransferWindowRec overNewYear = Window(1, 12, 31, 1);
    const TransferWindowRec toLeapDay = Window(1, 12, 29, 2);
    const TransferWindowRec inOneMonth = Window(10, 1, 20, 1);
    const struct {
        DateTime today;
        std::vector<TransferWindowRec> windows;
        DateTime end, last, next;
    } cases[] = {
        {{2020, 7, 1}, {Summer, Winter}, {2020, 9, 1, 23, 59}, {2020, 6, 10}, {2021, 1, 1}},
        {{2020, 6, 9}, {Summer, Winter}, {}, {2020, 1, 1}, {2020, 6, 10}},
        {{2020, 9, 2}, {Summer, Winter}, {}, {2020, 6, 10}, {2021, 1, 1}},
        {{2020, 12, 15}, {overNewYear}, {2021, 1, 31, 23, 59}, {2020, 12, 1}, {2021, 12, 1}},
        {{2021, 1, 15}, {overNewYear}, {2021, 1, 31, 23, 59}, {2020, 12, 1}, {2021, 12, 1}},
        {{2021, 2, 15}, {overNewYear}, {}, {2020, 12, 1}, {2021, 12, 1}},
        {{2020, 12, 15}, {toLeapDay}, {2021, 2, 28, 23, 59}, {2020, 12, 1}, {2021, 12, 1}},
        {{2021, 1, 25},
         {inOneMonth},
         {2021, 1, 20, 23, 59},
         {2021, 1, 10},
         {2022, 1, 10}}, // counts the whole month
        {{2021, 1, 25}, {}, {}, {}, {}},
    };
    for (const auto& [today, windows, end, last, next] : cases) {
        const TransferWindowHandler handler = On(today, windows);
        SCOPED_TRACE(testing::Message() << today.year() << '-' << today.month() << '-' << today.day());
        EXPECT_EQ(handler.getCurrentTransferWindowEndDate(Home), end);
        EXPECT_EQ(handler.GetLastOpening(Home, today), last);
        EXPECT_EQ(handler.getNextTransferWindowDate(Home), next);
        EXPECT_EQ(handler.insideTransferWindow(Home), end != DateTime::min());
        EXPECT_EQ(handler.IsAssociationsOutsideOfTransferWindow(Home), end == DateTime::min());
    }
}

TEST_F(TransferWindows, OpenTheMarketADayAfterTheWindow) {
    TransferWindowHandler handler = On(DateTime(2020, 6, 9, 9), {Summer, Winter});
    const auto marketIsOpenOn = [&](DateTime day) {
        Game::instance->CurrentDate = day;
        handler.getAssocsOutsideTransferWindow();
        return Game::instance->g_CountryData.at(Home).isTransferWindowOpen;
    };
    EXPECT_TRUE(handler.isFirstDayOfTransferWindow(Home, DateTime(2020, 6, 10, 9)));
    EXPECT_FALSE(marketIsOpenOn(DateTime(2020, 6, 10, 9)));
    EXPECT_TRUE(marketIsOpenOn(DateTime(2020, 6, 11, 9)));
    EXPECT_TRUE(handler.isLastDayOfTransferWindow(Home, DateTime(2020, 9, 1, 20)));
    EXPECT_EQ(handler.DaysToEndOfWindow(Home), 82);
}

TEST_F(TransferWindows, TellTheWindowsOfAYearApart) {
    const TransferWindowHandler inWinter = On(DateTime(2021, 1, 5), {Summer, Winter});
    EXPECT_EQ(inWinter.getTransferWindowId(Home), 2);
    EXPECT_EQ(inWinter.GetMidSeasonTransferWindowDate(Home), DateTime(2021, 1, 1));
    EXPECT_EQ(On(DateTime(2020, 7, 5), {Summer, Winter}).getTransferWindowId(Home), 1);
    EXPECT_EQ(On(DateTime(2020, 7, 5), {Summer}).GetMidSeasonTransferWindowDate(Home), DateTime::min());
}

TEST_F(TransferWindows, OpenInEveryCountryBeforeTheSeasonAndInItsMiddle) {
    driver::LoadWorld();
    const auto windows = StaticDatabase::Get().All<TransferWindowRec>();
    for (const TransferWindowRec& window : windows) {
        const short country = static_cast<short>(window.AssociationId);
        if (!Association::GetTopDivision(country)) continue;
        const DateTime season = Association::GetSeasonStartDate(country, "2021");
        const TransferWindowHandler handler = On(season, windows);
        const int middle = handler.GetMidSeasonTransferWindowDate(country).month();
        const int monthsPlayed = (middle + 12 - season.month()) % 12;
        EXPECT_TRUE(handler.insideTransferWindow(country)) << window.Name;
        EXPECT_EQ(handler.getTransferWindowId(country), 1) << window.Name;
        EXPECT_TRUE(monthsPlayed >= 3 && monthsPlayed <= 6) << window.Name;
    }
}

} // namespace

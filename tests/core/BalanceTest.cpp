#include "core/Balance.h"

#include "core/FacilitiesConfig.h"
#include "core/FinanceConfig.h"
#include "core/TrainingConfig.h"
#include "platform/Files.h"

#include <gtest/gtest.h>

using namespace FinanceConfig;

namespace {

class BalanceOverride : public testing::Test {
  protected:
    void TearDown() override {
        Balance::Override("FinanceConfig", "[1.4e12, 60e6, 50e6, 160e6, 38e6, 60, 40]");
        ASSERT_EQ(SponsorshipBaseValue, 60e6);
    }
};

TEST_F(BalanceOverride, GoesByPosition) {
    EXPECT_TRUE(Balance::Override(
        "FinanceConfig", R"({"z": 1e12, "a": 5e7, "b": "4e7", "c": 1.5e8, "d": 3e7, "x": 50, "y": 50})"));
    EXPECT_EQ(TicketPriceBaseValue, 1e12);
    EXPECT_EQ(SponsorshipBaseValue, 5e7);
    EXPECT_EQ(TVMoneyBaseValue, 4e7);
    EXPECT_EQ(HospitalitySplit, 50);
}

TEST_F(BalanceOverride, GoesByNameWhereItKnowsOne) {
    EXPECT_TRUE(Balance::Override("FinanceConfig", R"({"MerchSplit": 50, "TVMoneyBaseValue": 4e7})"));
    EXPECT_EQ(MerchSplit, 50);
    EXPECT_EQ(TVMoneyBaseValue, 4e7);
    EXPECT_EQ(TicketPriceBaseValue, 1.4e12);
    EXPECT_FALSE(Balance::Override("FinanceConfig", R"({"MerchSplitt": 40, "TVMoneyBaseValue": 5e7})"));
    EXPECT_EQ(TVMoneyBaseValue, 5e7);
    EXPECT_EQ(MerchSplit, 50);
}

TEST_F(BalanceOverride, TheExampleFits) {
    EXPECT_TRUE(
        Balance::Override("FinanceConfig", Files::ReadResource("DataConfig/FinanceConfig.example.json")));
}

TEST_F(BalanceOverride, SetsWhatItCan) {
    EXPECT_FALSE(Balance::Override("FinanceConfig", R"(["much", 5e7, 4e7, 1.5e8, 3e7, 50.5, 45, 1])"));
    EXPECT_EQ(TicketPriceBaseValue, 1.4e12);
    EXPECT_EQ(SponsorshipBaseValue, 5e7);
    EXPECT_EQ(MerchSplit, 60);
    EXPECT_EQ(HospitalitySplit, 45);
    EXPECT_FALSE(Balance::Override("FinanceConfig", "no list"));
}

// With any of these the clubs would earn nothing, or all there is.
TEST_F(BalanceOverride, RefusesWhatNoCareerSurvives) {
    for (const char* values :
         {R"({"TVMoneyBaseValue": "nan"})", R"({"TVMoneyBaseValue": "inf"})", R"({"TVMoneyBaseValue": -1})",
          R"({"MerchSplit": 1000000000})", R"({"TicketPriceBaseValue": 0})"})
        EXPECT_FALSE(Balance::Override("FinanceConfig", values)) << values;
    EXPECT_EQ(TVMoneyBaseValue, 50e6);
    EXPECT_EQ(MerchSplit, 60);
    EXPECT_EQ(TicketPriceBaseValue, 1.4e12);
}

// Files that designers have written count on these places.
TEST(Balance, ValuesKeepTheirPlaces) {
    const struct {
        const char* table;
        std::size_t size, place;
        const char* value;
    } cases[] = {{"TrainingConfig", 27, 20, "SessionLimit"},
                 {"FinanceConfig", 7, 4, "LeagueBaseValue"},
                 {"FacilitiesConfig", 81, 17, "TRAINING_DRILL_LEVEL_BENEFIT_5"},
                 {"FacilitiesConfig", 81, 81, "SCOUTING_PLAYER_CREDITS_AMOUNTS"}};
    for (const auto& [table, size, place, value] : cases) {
        ASSERT_EQ(Balance::Values(table).size(), size) << table;
        EXPECT_EQ(Balance::Values(table)[place - 1].Name, value);
    }
}

} // namespace

#include "matchview/FixtureKitHelper.h"

#include "competitions/Fixture.h"
#include "core/Translation.h"
#include "support/SmallWorld.h"

namespace {

constexpr Colour Black{0, 0, 0}, White{1, 1, 1}, Red{1, 0, 0};

FixtureKitHelper Away(const char* firstKit, const char* secondKit) {
    FixtureKitHelper kits;
    kits.SetFixtureKits("FF0000", "FFFFFF", firstKit, "123456", secondKit, "654321");
    return kits;
}

} // namespace

TEST(FixtureKitHelper, MeasuresDifferencesAsTheEyeDoes) {
    EXPECT_NEAR(FixtureKitHelper::ColorDelta(Black, White), 100, 0.05);
    EXPECT_NEAR(FixtureKitHelper::ColorDelta(Red, White), 114.56, 0.05);
    EXPECT_NEAR(FixtureKitHelper::ColorDelta(Red, HexToColour("B80000")), 27.27, 0.05);
    for (int channel = 0; channel < 256; ++channel) { // bytes survive the way through floats
        const Colour grey = HexToColour(std::string("0000") + "0123456789ABCDEF"[channel / 16]
                                        + "0123456789ABCDEF"[channel % 16]);
        EXPECT_EQ(static_cast<int>(grey.blue * 255.0f), channel);
    }
}

TEST(FixtureKitHelper, VisitorsChangeWhereItMakesAClearDifference) {
    EXPECT_EQ(Away("FF0000", "FFFFFF").awayColour1, White);
    EXPECT_EQ(Away("FF0000", "FFFFFF").awayColour2, HexToColour("654321"));
    EXPECT_FALSE(Away("FF0000", "FFFFFF").isAwayUsingHomeKit);
    EXPECT_EQ(Away("FF0000", "B80000").awayColour1, Red); // 27 is not enough
    EXPECT_TRUE(Away("FF0000", "B80000").isAwayUsingHomeKit);
    EXPECT_EQ(Away("00FF00", "00FF00").awayColour1, Black); // two kits of one colour: plain shirts
}

TEST(FixtureKitHelper, KeepersStandOutFromBothSides) {
    constexpr Colour yellow{1, 0.9f, 0}, sky{0.4f, 0.7f, 1}, red{0.9f, 0.1f, 0.2f};
    EXPECT_EQ(FixtureKitHelper::GetHomeKeeperColor(sky, red), (Colour{0.725f, 1, 0}));
    EXPECT_EQ(FixtureKitHelper::GetHomeKeeperColor(yellow, red), (Colour{0, 0.725f, 1}));
    EXPECT_EQ(FixtureKitHelper::GetAwayKeeperColor({0, 0.9f, 0.6f}, yellow), (Colour{0.776f, 0, 1}));
}

TEST(FixtureKitHelper, DressesEverybodyOnThePitch) {
    using enum PitchPlayerType;
    FixtureKitHelper kits = Away("FFFFFF", "000000");
    kits.SetKitStyle(ClubKitStyle::Hoops, ClubKitStyle::Stripes, ClubKitStyle::Block);
    EXPECT_EQ(kits.GetKitPattern(HOME_PLAYER), ClubKitStyle::Hoops);
    EXPECT_EQ(kits.GetKitPattern(AWAY_PLAYER), ClubKitStyle::Stripes); // they play in their first kit
    EXPECT_EQ(kits.GetKitPattern(AWAY_GOALKEEPER), ClubKitStyle::Block);
    EXPECT_EQ(kits.GetColourUsingPlayerType(AWAY_PLAYER)[4], Black); // numbers on white
    EXPECT_EQ(kits.GetColourUsingPlayerType(HOME_PLAYER)[4], White);
    EXPECT_EQ(kits.GetColourUsingPlayerType(AWAY_GOALKEEPER_2)[0], (Colour{1, 0.776f, 0}));
    EXPECT_EQ(kits.GetColourUsingPlayerType(LINESMAN), kits.GetColourUsingPlayerType(REFEREE));
    EXPECT_EQ(FixtureKitHelper::GetBlackOrWhite(HexToColour("D9D9D9")), Black);
    EXPECT_EQ(FixtureKitHelper::GetBlackOrWhite(HexToColour("D8D8D8")), White);
}

TEST(FixtureKitHelper, TheRefereeIsNoKeeper) {
    FixtureKitHelper kits;
    kits.SetFixtureKits("FFFFFF", "FFFFFF", "731A33", "731A33", "731A33", "FFFFFF", true); // claret
    EXPECT_EQ(kits.awayKeeper, (Colour{0.776f, 0, 1}));
    const Colour referee = kits.GetColourUsingPlayerType(PitchPlayerType::REFEREE)[0];
    EXPECT_EQ(referee, (Colour{0, 1, 0.95f})); // magenta would differ most from the shirts of both sides
}

using ClubKits = SmallWorld;

TEST_F(ClubKits, GermanEditionKnowsTheDetailsOfSomeClubs) {
    auto& clubs = Game::instance->g_ClubData;
    clubs.at(Own).HomeColour1 = "FF0000";
    clubs.at(Opponent).HomeColour1 = clubs.at(Opponent).AwayColour1 = "FFFFFF";
    clubs.at(Own).ClubDataID = 393;
    clubs.at(Opponent).ClubDataID = 399;
    const FixtureKitHelper kits({.clubId = {Own, Opponent}});
    const auto socks = [&](PitchPlayerType type) { return kits.GetColourUsingPlayerType(type)[3]; };
    EXPECT_EQ(socks(PitchPlayerType::HOME_PLAYER), kits.homeColour1);
    const std::string before = Translation::Language();
    Translation::UseLanguage("de_DE");
    EXPECT_EQ(socks(PitchPlayerType::HOME_PLAYER), Black);
    EXPECT_EQ(socks(PitchPlayerType::AWAY_PLAYER), (Colour{1, 235 / 255.0f, 4 / 255.0f}));
    clubs.at(Own).ClubDataID = 400; // white sleeves, on its own pages too
    const auto atHome = FixtureKitHelper::AtHome(clubs.at(Own));
    EXPECT_EQ(atHome.Style(0), ClubKitStyle::Sleeves);
    EXPECT_EQ(atHome.Pattern(0), White);
    Translation::UseLanguage(before);
}

TEST_F(ClubKits, RedVisitorsOfASideInClaretChange) {
    auto& clubs = Game::instance->g_ClubData;
    clubs.at(Own).HomeColour1 = clubs.at(Own).HomeColour2 = "7A1530";
    clubs.at(Opponent).HomeColour1 = "C8102E";
    clubs.at(Opponent).AwayColour1 = "14284B";
    EXPECT_EQ(FixtureKitHelper({.clubId = {Own, Opponent}}).awayColour1, HexToColour("14284B"));
}

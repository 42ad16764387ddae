#include "club/StadiumPiece.h"
#include "core/CountryLists.h"
#include "matchview/GoalNet.h"
#include "matchview/MatchTimeOfDay.h"
#include "matchview/StadiumCrowd.h"
#include "matchview/StadiumGenerator.h"
#include "matchview/StadiumModel.h"
#include "matchview/Traffic.h"
#include "support/SmallWorld.h"

using namespace matchview;

TEST(Weather, FollowsTheCountryAndItsSeason) {
    const DateTime january(2021, 1, 16, 15), evening(2021, 1, 16, 20);
    std::mt19937 dice(1);
    int snow = 0, rain = 0;
    for (int i = 0; i < 300; ++i) {
        MatchTimeOfDay german, brazilian;
        german.RandomiseTimeOfDay(MatchTimeOfDay::GetCountrySeasonalTimes("GER", 51), january, 51, dice);
        snow += german.snows();
        rain += german.weather == Weather::HeavyRain;
        EXPECT_NE(german.weather, Weather::LightRain);
        brazilian.RandomiseTimeOfDay(MatchTimeOfDay::GetCountrySeasonalTimes("BRA", -10), evening, -10, dice);
        EXPECT_EQ(brazilian.weather, Weather::Sunny);
        EXPECT_GT(german.winter(), brazilian.winter()); // bare trees and green ones
        EXPECT_TRUE(brazilian.useFloodLights);
        EXPECT_FALSE(brazilian.shadowsOn);
    }
    EXPECT_EQ(snow + rain, 300);
    EXPECT_NEAR(snow, 240, 35);
    EXPECT_FALSE(MatchTimeOfDay::IsNightMatch(DateTime(2021, 1, 16, 19, 59)));
    EXPECT_TRUE(MatchTimeOfDay::IsNightMatch(evening));
}

TEST(Weather, UnknownCountriesGoByLatitude) {
    const auto january = [](float latitude) {
        return MatchTimeOfDay::GetCountrySeasonalTimes("???", latitude)[0];
    };
    EXPECT_EQ(january(56), 1);
    EXPECT_EQ(january(55), 3);
    EXPECT_EQ(january(30), 4);
    EXPECT_EQ(january(0), 4);
    EXPECT_EQ(january(-30), 5);
    EXPECT_EQ(MatchTimeOfDay::GetCountrySeasonalTimes("???", -55)[11], 5);
    EXPECT_EQ(MatchTimeOfDay::GetCountrySeasonalTimes("???", -56)[5], 1);
}

TEST(Weather, IsKnownOfEveryCountryThatCanBePlayed) {
    for (const std::string_view country : Constants::g_countrydata_playable_list)
        EXPECT_EQ(MatchTimeOfDay::GetCountrySeasonalTimes(country, 60),
                  MatchTimeOfDay::GetCountrySeasonalTimes(country, -60))
            << country << " goes by latitude";
}

TEST(Crowd, StandsUpBeforeAGoalAndNotAfterIt) {
    StadiumCrowd crowd;
    MatchMoment moment;
    const auto homeAfter = [&](float x, int inPlay, int scored) {
        moment.ball = {x, 0, 0};
        moment.sideInPlay = inPlay;
        moment.scoringSide = scored;
        crowd.update(moment);
        return crowd.mood(StadiumCrowd::HOME).action;
    };
    EXPECT_EQ(homeAfter(30, 1, -1), StadiumCrowd::SITTING); // the others have the ball
    EXPECT_EQ(homeAfter(30, 0, -1), StadiumCrowd::STANDING);
    EXPECT_EQ(homeAfter(14, 0, -1), StadiumCrowd::STANDING); // between the two distances nothing changes
    EXPECT_EQ(homeAfter(52, 0, 0), StadiumCrowd::CHEERING);
    EXPECT_EQ(homeAfter(0, 1, -1), StadiumCrowd::SITTING);
    EXPECT_EQ(homeAfter(-52, 1, 1), StadiumCrowd::DISAPPOINTED);
    moment.swappedEnds = true;
    homeAfter(0, 0, -1);
    EXPECT_EQ(homeAfter(-30, 0, -1), StadiumCrowd::STANDING);
}

TEST(Crowd, FillsTheStadiumByItsAttendance) {
    StadiumCrowd crowd;
    crowd.SetCrowdCapacity(20000, 12000);
    EXPECT_FLOAT_EQ(crowd.Capacity(), 0.6f);
    crowd.SetCrowdCapacity(20000, 25000);
    EXPECT_EQ(crowd.Capacity(), 1);
}

TEST(GoalNet, GivesWhereItStopsTheBallAndComesToRest) {
    const auto shoot = [](GoalNet& net, Vec3 ball, float stops) { // 25 m/s at the right goal
        for (int frame = 0; frame < 30; ++frame) {
            ball.x = std::min(ball.x + 25 / 60.0f, stops);
            net.update(ball, 1 / 60.0f);
        }
    };
    GoalNet net;
    shoot(net, {44, 2.7f, 1}, 90);
    EXPECT_EQ(length(net.push()), 0) << "over the bar";
    shoot(net, {44, 1, 3.55f}, 53.9f);
    EXPECT_GT(net.push().x, 0.15f);
    EXPECT_NEAR(net.place().x, 53.7f, 0.5f);
    for (int frame = 0; frame < 240; ++frame) net.update({53.9f, 1, 3.55f}, 1 / 60.0f);
    EXPECT_LT(length(net.push()), 0.02f);
}

TEST(Stadium, SeatsWearAColourThatCanBeSeen) {
    using StadiumGenerator::SeatColour;
    EXPECT_EQ(SeatColour("FFFFFF", "CC2030"), HexToColour("CC2030"));
    EXPECT_EQ(SeatColour("0000FF", "FFFFFF"), (Colour{0.25f, 0.25f, 1}));
    EXPECT_EQ(SeatColour("C04040", "FFFFFF"), HexToColour("C04040"));
}

TEST(Stadium, ShowsWhatStandsThereWhileItIsRebuilt) {
    StadiumPiece corner(1, 2);
    corner.underConstruction = true;
    EXPECT_EQ(StadiumGenerator::GeneratePiece(corner, 7), (StadiumLayout::Piece{0, false, true}));
    StadiumPiece stand(4, 5);
    stand.roofType = 1;
    EXPECT_EQ(StadiumGenerator::GeneratePiece(stand), (StadiumLayout::Piece{5, true, false}));
    EXPECT_EQ(StadiumGenerator::GeneratePiece(stand, 8).level, 8);
    EXPECT_EQ(StadiumGenerator::GeneratePiece(StadiumPiece(3, 1)).level, 0); // corners have no level 1
    EXPECT_EQ(StadiumGenerator::DugoutStyle(2), 0);
    EXPECT_EQ(StadiumGenerator::DugoutStyle(9), 1);
}

// The match is filmed through the main stand's roof, so that stand has to be the one behind the camera.
TEST(Stadium, MainStandIsBehindTheCameraAndPiecesGoRoundClockwise) {
    EXPECT_GT(StadiumModel::anchor(0).z, HalfWidth);
    EXPECT_EQ(StadiumModel::nameOf(0, 4), "StandLevel4T");
    EXPECT_EQ(StadiumModel::nameOf(0, 1), "StandLevel1");
    EXPECT_EQ(StadiumModel::nameOf(2, 3), "EndLevel3");
    EXPECT_EQ(StadiumModel::nameOf(5, 3), "CornerLevel3");
    for (int piece = 0; piece < 8;
         piece += 2) { // from above: each stand lies a quarter to the right of the one before
        const Vec3 one = StadiumModel::anchor(piece), next = StadiumModel::anchor((piece + 2) % 8);
        EXPECT_LT(cross(one, next).y, 0);
        EXPECT_GT(dot(turned({0, 0, 1}, StadiumModel::turn(piece)), one), 0); // it faces the pitch
    }
}

TEST(Traffic, SendsThreeCarsALaneAndThenWaitsForTheFirst) {
    Traffic traffic;
    const auto after = [&](int seconds) {
        for (int i = 0; i < seconds * 10; ++i) traffic.update(0.1f);
        return traffic.cars().size();
    };
    EXPECT_EQ(after(2), 4u);
    EXPECT_EQ(after(11), 8u);
    EXPECT_EQ(after(11), 12u);
    EXPECT_EQ(after(25), 12u);
    EXPECT_GT(after(300), 0u); // the first has arrived, and others follow
}

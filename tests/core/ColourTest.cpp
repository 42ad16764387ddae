#include "core/PositionText.h"
#include "core/RatingColours.h"

#include <gtest/gtest.h>

namespace {

constexpr float Grey = 170 / 255.0f;

void ExpectColour(Colour colour, Colour expected, std::string_view of) {
    EXPECT_FLOAT_EQ(colour.red, expected.red) << of;
    EXPECT_FLOAT_EQ(colour.green, expected.green) << of;
    EXPECT_FLOAT_EQ(colour.blue, expected.blue) << of;
    EXPECT_FLOAT_EQ(colour.alpha, expected.alpha) << of;
}

TEST(Colour, IsReadFromHexadecimalDigits) {
    const struct {
        const char* hex;
        Colour colour;
    } cases[] = {{"FF0000", {1, 0, 0, 1}},
                 {"00EAFFff", {0, 234 / 255.0f, 1, 1}},
                 {"FFFFFF80", {1, 1, 1, 128 / 255.0f}},
                 {"FFFFF", {1, 1, Grey, 1}},
                 {"FFFFFFF", {1, 1, 1, 1}},
                 {"", {Grey, Grey, Grey, 1}},
                 {"zz0000", {Grey, 0, 0, 1}}};
    for (const auto& [hex, colour] : cases) ExpectColour(HexToColour(hex), colour, hex);
}

struct Band {
    float value;
    const char* hex;
};

TEST(RatingColours, ChangeAtTheirLimits) {
    for (const auto& [rating, hex] : {Band{40, "921000"},
                                      {40.5, "7D2000"},
                                      {55, "D7702C"},
                                      {65, "8DD226"},
                                      {75, "26D241"},
                                      {85, "048704"},
                                      {90, "048704"},
                                      {90.5, "FFFFFF"},
                                      {100, "FFFFFF"},
                                      {101, "3C3C3C"}}) {
        EXPECT_EQ(Helpers::GetColourForPlayerRating(rating), HexToColour(hex)) << rating;
    }
    for (const auto& [share, hex] :
         {Band{0.39f, "9C0003"}, {0.4f, "9C6100"}, {0.7f, "9C6100"}, {0.71f, "009C01"}}) {
        EXPECT_EQ(Helpers::GetProgressBarFillColour(share), HexToColour(hex)) << share;
    }
    for (const float mark : {4.0f, 6.0f, 8.0f})
        EXPECT_NE(Helpers::getColourForText(mark), Helpers::getColourForText(mark + 0.1f)) << mark;
}

TEST(RatingColours, TextStandsOutOnAClubsColour) {
    const Colour black{0, 0, 0, 1}, white{1, 1, 1, 1};
    EXPECT_EQ(Helpers::GetTeamTextColour({1, 1, 0, 1}), black);
    EXPECT_EQ(Helpers::GetTeamTextColour({1, 0, 0, 1}), black); // 5.3 to 1; white has 4
    EXPECT_EQ(Helpers::GetTeamTextColour({0, 0, 1, 1}), white);
    EXPECT_EQ(Helpers::GetColourForTextPlayerRating(70), black); // on lime
    EXPECT_EQ(Helpers::GetColourForTextPlayerRating(40), white);
}

TEST(PositionText, ColoursTheLineOfAPosition) {
    for (const auto& [position, hex] : {Band{1, "008524"},
                                        {4, "FF4F00"},
                                        {32, "FF4F00"},
                                        {256, "0056C6"},
                                        {16384, "9D0061"},
                                        {0, "FFFFFF"}}) {
        EXPECT_EQ(Helpers::GetPositionColour(static_cast<int>(position)), HexToColour(hex)) << position;
    }
}

} // namespace

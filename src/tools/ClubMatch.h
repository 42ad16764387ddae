// What the match engine would be told if two clubs met today. The career stays as it is.
#pragma once

#include <memory>

struct SeFixtureInfoData;

// The user's club comes with the line-up that he has chosen, any other one with its computer's.
std::shared_ptr<const SeFixtureInfoData> PrepareClubMatch(short homeClub, short awayClub);

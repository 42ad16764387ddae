// What the match engine would be told if two clubs met today, and where they would play. The career stays as
// it is.
#pragma once

#include "competitions/Fixture.h"
#include "matchview/MatchScene.h"

#include <memory>

struct MatchStudy;
struct SeFixtureInfoData;

struct ClubMatch {
    std::shared_ptr<const SeFixtureInfoData> input;
    Fixture fixture;
    matchview::MatchScene::Place place;
};

// The user's club comes with the line-up that he has chosen, any other one with its computer's.
ClubMatch PrepareClubMatch(short homeClub, short awayClub);
// A study is played while others use the career: it takes along what a match asks of it.
void TakeFromCareer(MatchStudy& study);

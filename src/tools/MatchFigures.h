// What football looked like in a match, in numbers; those of many matches add up.
#pragma once

#include "engine/timeline/SeFixtureInfo.h"

#include <array>

class MatchRecorder;

struct MatchFigures {
    enum Count {
        GOALS,
        SHOTS,
        ON_TARGET,
        BLOCKED,
        YELLOWS,
        REDS,
        INJURIES,
        OWN_GOALS,
        PENALTIES,
        PENALTY_GOALS,
        CORNERS,
        THROWS,
        CATCHES,
        SAVES,
        POSTS,
        INTERCEPTIONS,
        FOULS,
        OFFSIDES,
        SHOOTOUT_GOALS,
        PASSES,
        COMPLETED,
        ON_BALL, // seconds, twice in the other half
        COUNTS
    };

    int played = 0;
    int broken = 0; // ended with an error
    std::array<std::array<double, COUNTS>, 2> sides{};
    std::array<std::array<double, 11>, 2> form{}; // ratings at the end, by team position
    std::array<double, 2> goalsAtEnd{};           // of the pitch: at negative x, at positive x
    double homeWins = 0;
    double draws = 0;
    double inPlay = 0; // seconds
    double deadBall = 0;
    double states = 0;
    double milliseconds = 0; // processor time
    double longestState = 0; // seconds, the longest of all
    int longestStateCode = 0;
    int fewestMen = 11;
    int outsideWalls = 0; // how often somebody was seen there

    MatchFigures& operator+=(const MatchFigures& other);
    double perMatch(Count count) const { return (sides[HOME][count] + sides[AWAY][count]) / played; }
};

// Plays a whole match without a picture. Test players bring skills that count from 0 to 1. An error is told,
// and counts as a broken match.
MatchFigures PlayMeasured(const SeFixtureInfoData& fixture, bool testPlayers,
                          MatchRecorder* recorder = nullptr);

// A match between two equal good sides, without a picture. A test plays it on, or puts ball and players where
// it needs them.
#pragma once

#include "engine/timeline/HeadlessHost.h"
#include "engine/timeline/cMatch.h"

#include <gtest/gtest.h>

inline SeFixtureInfoData equalSides(int seed, int skill = 2) {
    SeFixtureInfoData fixture = SeFixtureInfoData::Default();
    fixture.seed = seed;
    for (SeFixtureInfoTeamData& team : fixture.teams) {
        for (int number = 1; number < std::ssize(team.players); ++number) {
            SePlayerInfo& player = *team.players[number];
            const bool isKeeper = player.pos != 0;
            const SePlayerInfo& from = testAttributes(skill, isKeeper ? 1 : 2 + (number - 2) % 10);
            for (const PlayerSkill& each : ATTRIBUTE_NAMES) player.*each.value = from.*each.value;
            player.height = from.height;
            player.foot = from.foot;
        }
    }
    return fixture;
}

struct TestHost : HeadlessHost {
    explicit TestHost(int seed) : HeadlessHost(seed) { switches.testPlayers = true; }
    // Nobody is sent off or hurt, which would undo the changes that are planned.
    void playFairly() { switches.forceFouls = {1 + cFoulResult::NO_FOUL, 1 + cFoulResult::NO_FOUL}; }
};

struct TestMatch {
    TestHost host;
    cMatch match;

    explicit TestMatch(int seed = 1) : TestMatch(equalSides(seed)) {}
    explicit TestMatch(const SeFixtureInfoData& fixture) : host(fixture.seed), match(fixture, host) {}

    // Until that second of engine time has been seen; the line-up takes the first 46
    void playTo(float time) {
        while (host.picture.time < time && !match.finished) host.Advance(match, 0.5f);
    }

    cPlayer& player(Side side, int teamPos) { return match.team(side).teamPos.at(teamPos); }
    void place(cPlayer& player, const v3d& pos, const v3d& vel = {}) {
        player.newRun.chopEnd(0);
        player.newRun.teleport(pos, vel, 0);
        player.run = cRun(pos, vel);
        player.startPosition = pos;
        player.startVelocity = vel;
        player.playerMoved(false);
    }
    // Everybody else out of the way
    void clearPitch() {
        for (const Side side : bothSides) {
            for (const auto& [position, player] : match.team(side).teamPos)
                place(*player, {static_cast<float>(position), side == HOME ? -38.0f : 38.0f, 0});
        }
    }
    void giveBall(cPlayer& player) {
        match.ball.setPlayer(nullptr);
        match.ball.move(v3d::flattenZ(player.getPosition(0)));
        match.teamInPlay = player.team.homeAway;
        match.playerOnBall = player.playerNum;
        match.playerWithBall = &player;
        match.engineState = engineStates::PLAYER_IN_CONTROL;
    }
};

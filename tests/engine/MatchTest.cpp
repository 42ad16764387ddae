// Whole matches: from the line-up to the last whistle, and back again.
#include "TestMatch.h"

#include "engine/decisions/Receivers.h"
#include "engine/shape/TacticInfo.h"
#include "engine/timeline/AfterPlay.h"

#include <set>

namespace {

struct Moment {
    int stateCount;
    float time;
    EngineState state;
    Side side;
    int onBall;
    int seed;

    bool operator==(const Moment&) const = default;
};

std::vector<Moment> momentsFrom(const cMatch& match, float time) {
    std::vector<Moment> moments;
    for (int i = 0; i < match.historyLength(); ++i) {
        const cState& state = match.stateAt(i);
        if (state.time < time) continue;
        moments.push_back({state.stateCount, state.time, state.now.engineState, state.now.teamInPlay,
                           state.now.playerOnBall, state.seed});
    }
    return moments;
}

struct PlayedMatch : TestMatch { // to its end, and remembered from its beginning
    explicit PlayedMatch(int seed = 1, bool isShootout = false) : TestMatch(seed) {
        host.switches.keepsAll = true;
        host.switches.startShootout = isShootout;
        host.Play(match);
    }
};

// Whole matches, played once for all who look at them
std::array<PlayedMatch, 4>& playedMatches() {
    static std::array matches{PlayedMatch(1), PlayedMatch(2), PlayedMatch(3), PlayedMatch(4)};
    return matches;
}

void advance(TestMatch& test, float until, float step) {
    while (test.host.picture.time < until) test.host.Advance(test.match, step);
}

} // namespace

TEST(Match, BeginsWithItsLineUp) {
    TestMatch test(7);
    const cMatch& match = test.match;
    EXPECT_EQ(match.historyLength(), 1);
    EXPECT_EQ(match.engineState, engineStates::MATCH_FIRST_STATE);
    EXPECT_EQ(match.teams[HOME]->goalDirection, -match.teams[AWAY]->goalDirection);
    for (const Side side : bothSides) EXPECT_EQ(match.teams[side]->players.size(), 11);
}

TEST(Match, IsTheSameHoweverFastItIsShown) {
    TestMatch quick(5), slow(5), other(6);
    for (int part = 1; part <= 5; ++part) { // side by side
        advance(quick, 60.0f * part, 2);
        advance(slow, 60.0f * part, 0.125f);
        advance(other, 60.0f * part, 0.5f);
    }
    const auto moments = momentsFrom(quick.match, 290);
    ASSERT_GE(moments.size(), 5u);
    const auto same = momentsFrom(slow.match, 290);
    EXPECT_TRUE(std::equal(moments.begin(), moments.begin() + 5, same.begin()));
    EXPECT_NE(moments, momentsFrom(other.match, 290));
}

// Whatever stops play, the right side goes on from the right place, and the figures count it for whom it
// belongs to.
TEST(Match, FollowsTheLawsOfTheGame) {
    using enum engineStates::Code;
    constexpr std::array restarts{KICK_OFF, THROW_IN, GOAL_KICK, CORNER, FREE_KICK, PENALTY};
    constexpr float goalLine = cSoccerEngine::pitchHalfLength, touchline = cSoccerEngine::pitchHalfWidth;
    struct Restart {
        EngineState kind;
        Side side;
        v3d place;
        float room = 1; // metres
    };
    std::set<int> seen;
    for (PlayedMatch& played : playedMatches()) {
        cMatch& match = played.match;
        std::optional<Restart> due;
        std::array<cTeamStats, 2> counted;
        Side began = NO_SIDE;
        for (int i = 0; i < match.historyLength(); ++i) {
            const cState& state = match.stateAt(i);
            const EngineState now = state.now.engineState;
            const Side inPlay = state.now.teamInPlay, last = state.prev.teamInPlay; // on the ball
            const v3d ball = match.ball.getPositionAbs(state.time);
            const auto attacksHere = [&](Side side) {
                return ball.x * static_cast<float>(state.teams[side].goalDirection) > 0;
            };
            if (due && std::ranges::count(restarts, now) > 0) {
                EXPECT_EQ(now, due->kind) << state.time;
                EXPECT_EQ(inPlay, due->side) << state.time;
                EXPECT_LT(v3d::distXY(ball, due->place), due->room) << state.time;
                counted[inPlay].corner += now == CORNER;
                seen.insert(now);
                due.reset();
            }
            if (now == KICK_OFF && began == NO_SIDE) began = inPlay;
            counted[inPlay].shot += state.action == actions::SHOOT;
            counted[otherTeam(inPlay)].yc += now == YELLOW_CARD || now == SECOND_YELLOW_CARD;
            if (state.action == actions::FOUL) {
                const cPlayer& tackler = *state.now.engineStateInfo.get(key::checkFoul).tackler;
                const v3d place = state.next.engineStateInfo.get(key::foulPos);
                const Side fouled = otherTeam(tackler.team.homeAway);
                const int end = state.teams[fouled].goalDirection;
                due = {FREE_KICK, fouled, place};
                if (cSoccerEngine::inPenaltyArea(place, end))
                    due = {PENALTY, fouled, cPlaces::penaltySpot[end > 0]};
                ++counted[tackler.team.homeAway].fouls;
            } else if (state.action == actions::OFFSIDE) {
                due = {FREE_KICK, otherTeam(inPlay), ball, 3};
                ++counted[inPlay].offsides;
            } else if (now == GOAL) {
                const Side scored = attacksHere(HOME) ? HOME : AWAY;
                due = {KICK_OFF, otherTeam(scored), {}};
                ++counted[scored].score;
            } else if (now == OUT_OF_PLAY && std::abs(ball.y) - touchline > std::abs(ball.x) - goalLine) {
                due = {THROW_IN, otherTeam(last), ball};
            } else if (now == OUT_OF_PLAY) {
                const v3d flag{std::copysign(goalLine, ball.x), std::copysign(touchline, ball.y), 0};
                due = {CORNER, otherTeam(last), flag, 2};
                if (attacksHere(last)) due = {GOAL_KICK, otherTeam(last), {flag.x, 0, 0}, 12};
            } else if (now == HALF_END_DEPART) {
                due = {KICK_OFF, otherTeam(began), {}};
            }
        }
        for (const Side side : bothSides) {
            const cTeamStats &own = counted[side], &told = match.matchStats.teams[side];
            EXPECT_EQ(own.score, told.score);
            EXPECT_EQ(own.shot, told.shot);
            EXPECT_EQ(own.corner, told.corner);
            EXPECT_EQ(own.fouls, told.fouls);
            EXPECT_EQ(own.offsides, told.offsides);
            EXPECT_EQ(own.yc, told.yc);
        }
        EXPECT_NE(match.team(HOME).goalDirection, match.stateAt(0).teams[HOME].goalDirection) << "ends";
    }
    EXPECT_GE(seen.size(), restarts.size() - 1); // there may be no penalty
}

TEST(Match, ShowsNobodyStopDeadAwayFromTheBall) {
    TestMatch test;
    cPlayer& player = test.player(HOME, 9);
    test.place(player, {0, 0, 0}, {6, 0, 0});
    player.newRun.stop = test.match.simTime + 2;
    player.newRun.addSection(5, {12, 0, 0}, {}); // a state ends, and his run with it
    test.match.ball.move({40, 0, 0});
    EXPECT_NEAR(player.seenVelocity(1).x, 6, 0.01f);
    EXPECT_NEAR(player.seenVelocity(2).x, 3, 0.5f);
    EXPECT_NEAR(player.seenPosition(2).x, 11, 0.1f);
    test.match.ball.move({12, 0, 0});
    EXPECT_EQ(player.seenPosition(2).x, 12) << "where he plays it";
}

TEST(Match, TheBoardsStopPeopleAlsoWhileACardIsShown) {
    TestMatch test;
    test.playTo(60);
    cPlayer& player = test.player(HOME, 9);
    player.run = cRun({54, 20, 0}, {6, 0, 0});
    player.run.stop = 1; // seconds
    test.match.engineState = engineStates::CARD_DECISION;
    player.runToNewRun(test.match.simTime, test.match.simTime + 1);
    EXPECT_NEAR(player.newRun.position(0.9f).x, 55.7f, 0.1f);
}

TEST(Match, AKeeperHoldsTheBallUntilHeKicksOrThrowsIt) {
    int held = 0;
    for (PlayedMatch& test : playedMatches()) {
        for (int i = 0; i + 1 < test.match.historyLength(); ++i) {
            const cState& state = test.match.stateAt(i);
            const int kind = state.now.engineState;
            if (kind != engineStates::KEEPER_KICK_PAUSE && kind != engineStates::KEEPER_KICK_RUN_UP) continue;
            const float middle = (state.time + test.match.stateAt(i + 1).time) / 2;
            EXPECT_NE(test.match.ball.getPlayerAbs(middle), nullptr) << kind << " at " << state.time;
            ++held;
        }
    }
    EXPECT_GT(held, 10);
}

TEST(Match, PlaysTheSameFutureAgainWhenNothingChanged) {
    using enum engineStates::Code;
    for (const EngineState restart : {THROW_IN, GOAL_KICK, FREE_KICK, CORNER}) {
        TestMatch test;
        float now = 0;
        std::vector<Moment> before;
        const auto isAhead = [&] {
            return before.size() > 5 && std::ranges::find(before, restart, &Moment::state) != before.end();
        };
        while (!isAhead()) {
            test.playTo(test.host.picture.time + 1);
            ASSERT_FALSE(test.match.finished);
            now = test.match.nextStateTime;
            before = momentsFrom(test.match, now);
        }
        test.match.rollback = true;
        test.host.Advance(test.match, 0);
        EXPECT_EQ(momentsFrom(test.match, now), before) << engineStates::GetConstantName(restart);
    }
}

TEST(Match, ChangesWaitForADeadBall) {
    TestMatch test(3);
    test.host.playFairly();
    test.playTo(100);
    cTactics wanted = test.match.getTeamTactics(HOME);
    std::swap(wanted.lineUp[8], wanted.lineUp[13]);
    const cSquad::cChanges answer = test.match.setTeamTactics(wanted, HOME);
    EXPECT_TRUE(answer.success);
    EXPECT_EQ(answer.instResult.reason, "no-changes");
    EXPECT_TRUE(test.match.squad(HOME).hasPendingInstructions());
    test.playTo(500);
    EXPECT_FALSE(test.match.squad(HOME).hasPendingInstructions());
    EXPECT_EQ(test.match.team(HOME).players.find(9), nullptr);
    EXPECT_EQ(test.player(HOME, 9).playerNum, 14);
    ASSERT_EQ(test.match.matchStats.teams[HOME].sub.size(), 1u);
    EXPECT_EQ(test.match.matchStats.teams[HOME].sub[0].playerOn, 14);
}

TEST(Match, AChangeInTheBreakBelongsToTheNextHalfAndCostsNoTimeOfIt) {
    TestMatch test;
    cMatch& match = test.match;
    test.host.switches.batch = true;
    while (match.engineState != engineStates::HALF_END_DEPART_END) test.host.Advance(match, 0.5f);
    cTactics wanted = match.getTeamTactics(HOME);
    std::swap(wanted.lineUp[8], wanted.lineUp[13]);
    match.setTeamTactics(wanted, HOME);
    match.forceSub = match.rollback = true; // as whoever is asked for his changes
    while (match.matchStats.teams[HOME].sub.empty()) test.host.Advance(match, 0.5f);
    EXPECT_EQ(match.matchStats.teams[HOME].sub[0].time.minute, 46);
    EXPECT_EQ(match.referee.getStoppageMinutes(match.time + 10, cMatch::SecondHalf), 0);
}

TEST(Match, ChangesAreMadeInStoppageTimeToo) {
    constexpr int throwIns = 2;
    for (const int seed : {3, 4}) {
        TestMatch test(seed);
        test.host.switches.batch = true;
        test.host.playFairly();
        const auto playToClock = [&](float minute) {
            while (test.match.simTimeToMatchTime(test.host.picture.time) < 60 * minute)
                test.host.Advance(test.match, 0.5f);
        };
        playToClock(88);
        test.match.referee.recordStoppage(test.match.time, 240, cMatch::SecondHalf);
        playToClock(90.1f);
        cTactics wanted = test.match.getTeamTactics(HOME);
        std::swap(wanted.lineUp[8], wanted.lineUp[13]);
        test.match.setTeamTactics(wanted, HOME);
        test.host.switches.spotKick = throwIns; // whoever has the ball puts it out
        while (!test.match.finished) test.host.Advance(test.match, 0.5f);
        const auto& changes = test.match.matchStats.teams[HOME].sub;
        ASSERT_EQ(changes.size(), 1u) << seed;
        EXPECT_EQ(changes[0].time.minute, 90);
        EXPECT_GE(changes[0].time.added, 1);
    }
}

TEST(Match, KeepersFindTheFlankThatTheyAreTold) {
    using enum engineStates::Code;
    constexpr int left = 3;
    int found = 0;
    for (const int seed : {1, 2}) {
        SeFixtureInfoData fixture = equalSides(seed);
        for (SeFixtureInfoTeamData& team : fixture.teams) team.inst.attackingstyle = left;
        TestMatch test(fixture);
        for (float time = 60; !test.match.finished; time += 20) {
            test.playTo(time);
            for (int i = 0; i < test.match.historyLength(); ++i) {
                const cState& state = test.match.stateAt(i);
                const Info& info = state.now.engineStateInfo;
                const int kind = state.now.engineState;
                if ((kind != GOAL_KICK_RUN_UP && kind != KEEPER_KICK_RUN_UP) || !info.has(key::targetPos))
                    continue;
                const v3d target = info.get(key::targetPos);
                if (target.y == 0) continue; // short
                EXPECT_LT(target.y * static_cast<float>(state.teams[state.now.teamInPlay].goalDirection), 0);
                ++found;
            }
        }
    }
    EXPECT_GT(found, 20);
}

TEST(Match, EveryBallInTheGoalCountsAtOnceWhoeverKeepsIt) {
    using enum engineStates::Code;
    constexpr int secondKeeper = 16; // slot
    int goals = 0;
    for (int seed = 1; goals < 5 && seed <= 10; ++seed) {
        SeFixtureInfoData fixture = equalSides(seed);
        for (SeFixtureInfoTeamData& team : fixture.teams)
            team.players[1]->shotStopping = team.players[secondKeeper + 1]->shotStopping = 0;
        TestMatch test(fixture);
        test.host.switches.keepsAll = true;
        test.host.playFairly();
        test.playTo(60);
        cTactics wanted = test.match.getTeamTactics(HOME);
        std::swap(wanted.lineUp[0], wanted.lineUp[secondKeeper]);
        test.match.setTeamTactics(wanted, HOME);
        test.host.Play(test.match);
        EXPECT_EQ(test.match.team(HOME).getKeeperNum(), secondKeeper + 1);
        for (int i = 1; i + 1 < test.match.historyLength(); ++i) {
            if (test.match.stateAt(i).next.engineState != GOAL) continue;
            EXPECT_EQ(test.match.stateAt(i + 1).now.engineState, GOAL) << seed;
            ++goals;
        }
    }
    EXPECT_GE(goals, 5);
}

TEST(Match, APenaltyInOffThePostIsOne) {
    TestMatch test;
    test.playTo(60);
    test.clearPitch();
    cMatch& match = test.match;
    const auto end = static_cast<float>(match.team(HOME).goalDirection);
    test.giveBall(test.player(HOME, 9));
    match.prevTeamInPlay = HOME;
    match.prevPlayerOnBall = match.playerOnBall;
    match.ball.move({51.9f * end, 3.5f, 0.5f});
    match.engineStateInfo = {{key::pVel, {5 * end, -2, 0}}, {key::shotInfo, goalTypes::PENALTY}};
    const cPlayResult result = match.processHittingPost();
    ASSERT_EQ(result.engineState, engineStates::GOAL);
    EXPECT_EQ(result.engineStateInfo.get(key::shotInfo, goalTypes::OPEN_PLAY), goalTypes::PENALTY);
}

TEST(Match, TheRefereeIsNearWhenHeDecidesOnACard) {
    TestMatch test(3);
    cMatch& match = test.match;
    int decisions = 0;
    while (!match.finished) {
        test.host.Advance(match, 0.5f);
        if (match.engineState != engineStates::CARD_DECISION) continue;
        EXPECT_LT(v3d::distXY(match.referee.getPosition(0), match.engineStateInfo.get(key::foulPos)), 7);
        ++decisions;
    }
    EXPECT_GT(decisions, 0);
}

TEST(Match, WhoeverWinsTheBallIsThere) {
    struct Watched : cMatch {
        using cMatch::cMatch;
        float farthest = 0; // metres
        void generateState() override {
            cMatch::generateState();
            if (engineState != engineStates::INTERCEPT) return;
            const cPlayer* winner = player({playerOnBall, teamInPlay});
            farthest = std::max(farthest, v3d::distXY(winner->startPosition, ball.startPosition));
        }
    };
    constexpr int seed = 101;
    TestHost host(seed);
    host.InFastMode = false;
    Watched match(equalSides(seed), host);
    host.Play(match);
    EXPECT_LT(match.farthest, 2);
}

TEST(Match, EveryOffsideHasAFlag) {
    int offsides = 0;
    for (int seed = 1; offsides == 0 && seed <= 10; ++seed) {
        TestMatch test(seed);
        while (!test.match.finished) {
            test.host.Advance(test.match, 0.1f);
            if (test.match.engineStateInfo.get(key::type) != "offside") continue;
            EXPECT_TRUE(
                std::ranges::count(test.match.linesmen, linesmanStates::OFFSIDE, &cLinesman::lineState));
            ++offsides;
        }
    }
    EXPECT_GT(offsides, 0);
}

TEST(Match, KeepersRunWhereTheyKickTheBall) {
    constexpr float after = 0.05f, half = 0.5f; // a moment later; the cosine of 60 degrees
    std::array<int, 2> kicks{}, aside{};        // by direction
    for (PlayedMatch& test : playedMatches()) {
        cMatch& match = test.match;
        for (int i = 1; i < match.historyLength(); ++i) {
            const cState& state = match.stateAt(i);
            if (state.prev.engineState != engineStates::KEEPER_KICK_RUN_UP_RELEASE) continue;
            const float at = state.time - match.simTime;
            const cPlayer& keeper = *match.player({state.now.playerOnBall, state.now.teamInPlay});
            const v3d run = v3d::flattenZ(keeper.newRun.velocity(at));
            const v3d ball = v3d::flattenZ(match.ball.getVelocity(at + after));
            ++kicks[ball.x > 0];
            aside[ball.x > 0] += v3d::dot(v3d::normalize(run), v3d::normalize(ball)) < half;
        }
    }
    for (const int way : {0, 1}) EXPECT_LT(aside[way] * 2, kicks[way]);
}

TEST(Match, WhoIsOrderedOnWhileOthersOrdersAreGivenIsSeenToComeOn) {
    TestMatch test(3);
    test.host.playFairly();
    test.host.switches.batch = true;
    cMatch& match = test.match;
    test.playTo(100);
    cTactics orders = match.getTeamTactics(AWAY);
    orders.inst.mentality = orders.inst.mentality == 1 ? 2 : 1;
    match.setTeamTactics(orders, AWAY);
    while (match.stateAt(match.historyLength() - 1).now.engineState != engineStates::TACTICS_PREPARE)
        test.host.Advance(match, 0.1f);
    cTactics change = match.getTeamTactics(AWAY);
    std::swap(change.lineUp[8], change.lineUp[13]);
    match.setTeamTactics(change, AWAY);
    test.playTo(test.host.picture.time + 600);
    EXPECT_EQ(match.squad(AWAY).numSubsMade, 1);
    EXPECT_EQ(match.matchStats.teams[AWAY].sub.size(), 1u);
}

TEST(Match, WhoIsReplacedLeavesTheBallBehind) {
    constexpr int striker = 9, substitute = 13; // slots
    TestMatch test;
    test.playTo(60);
    cMatch& match = test.match;
    match.ball.setPlayer(&match.team(HOME).cached(striker + 1));
    match.ball.move({});
    match.engineState = engineStates::KICK_OFF_PREPARE;
    cTactics wanted = match.getTeamTactics(HOME);
    std::swap(wanted.lineUp[striker], wanted.lineUp[substitute]);
    match.setTeamTactics(wanted, HOME);
    match.triggerInstructionState();
    ASSERT_EQ(match.engineState, engineStates::TACTICS_PREPARE);
    EXPECT_FALSE(match.ball.getPlayer(0));
}

TEST(Match, WhoeverHelpsTheManOnTheBallMakesEveryKindOfRun) {
    using enum eAttackingDecisions;
    const cMatch& match = playedMatches()[0].match;
    std::set<eAttackingDecisions> made;
    for (int i = 0; i < match.historyLength(); ++i) {
        for (const cTeamState& side : match.stateAt(i).teams) {
            for (const cPlayerState& player : side.players) {
                if (player.decision.set == eDecisionSet::ATTACKING)
                    made.insert(static_cast<eAttackingDecisions>(player.decision.best));
            }
        }
    }
    for (const auto run : {FORWARD_RUN_PEEL_AWAY, FORWARD_RUN_BETWEEN_LINES, FORWARD_RUN_MIDFIELD,
                           RUN_INTO_BOX, SHOW_FOR_PASS, SUPPORT_PLAYER_ON_BALL})
        EXPECT_TRUE(made.contains(run)) << static_cast<int>(run);
}

TEST(Match, SomeGoalKicksGoToADefenderNearby) {
    int found = 0; // about one a match
    for (const PlayedMatch& test : playedMatches()) {
        const cMatch& match = test.match;
        for (int i = 0; i < match.historyLength(); ++i) {
            const cState& state = match.stateAt(i);
            const v3d way =
                match.ball.getPositionAbs(state.nextStateTime) - match.ball.getPositionAbs(state.time);
            found += state.now.engineState == engineStates::GOAL_KICK && way.length() < 25
                     && state.now.engineStateInfo.get(key::kickType) == eGoalKickType::SHORT;
        }
    }
    EXPECT_GT(found, 0);
}

TEST(Match, WhoPlaysADeadBallLooksThereAndDoesNotRunOnThroughHisKick) {
    using enum engineStates::Code;
    constexpr float swings = 0.45f, walk = 2; // seconds of a leg, m/s
    constexpr std::array kicks{CORNER, FREE_KICK, GOAL_KICK, PENALTY, SHOOTOUT_PENALTY};
    std::set<int> seen;
    PlayedMatch shootout(1, true);
    std::vector<cMatch*> matches{&shootout.match};
    for (PlayedMatch& test : playedMatches()) matches.push_back(&test.match);
    for (cMatch* match : matches) {
        for (int i = 0; i < match->historyLength(); ++i) {
            const cState& state = match->stateAt(i);
            const EngineState kick = state.now.engineState;
            if (std::ranges::count(kicks, kick) == 0) continue;
            seen.insert(kick);
            const cPlayer& taker = match->team(state.now.teamInPlay).cached(state.now.playerOnBall);
            const float since = state.time - match->simTime;
            if (state.nextStateTime > state.time + swings) { // else he may already run to rejoice
                EXPECT_LT(taker.newRun.velocity(since + swings).length(), walk) << state.time;
            }
            if (kick != FREE_KICK || !state.isPass) continue;
            const auto& mates = state.teams[state.now.teamInPlay].players;
            const auto he = std::ranges::find(mates, taker.playerNum, &cPlayerState::playerNum);
            const v3d front = cRot::angleToVector(he->personState.rot.angle(0));
            EXPECT_GE(v3d::dot(front, taker.newRun.velocity(since)), 0) << state.time;
        }
    }
    EXPECT_GE(seen.size(), kicks.size() - 1); // there may be no penalty
}

TEST(Match, WhoLaysTheBallDownStandsWhileHeBends) {
    using enum engineStates::Code;
    constexpr float bends = 0.4f, rises = 0.25f, steps = 0.4f; // seconds, seconds, metres
    int laid = 0, walked = 0;
    for (PlayedMatch& test : playedMatches()) {
        for (int i = 0; i < test.match.historyLength(); ++i) {
            const cState& state = test.match.stateAt(i);
            const bool lays =
                std::ranges::count(std::array{CORNER_RUN_DOWN, FREE_KICK_PREPARE, GOAL_KICK_RUN_DOWN},
                                   state.now.engineState)
                > 0;
            cPlayer* const holder = lays ? test.match.ball.getPlayerAbs(state.time - 0.01f) : nullptr;
            if (!holder) continue;
            const float at = state.time - test.match.simTime;
            for (const float moment : {at - bends, at + rises})
                walked += v3d::distXY(holder->newRun.position(moment), holder->newRun.position(at)) > steps;
            ++laid;
        }
    }
    EXPECT_GT(laid, 20);
    EXPECT_LT(walked * 20, laid); // but whoever finds it a step from where it belongs
}

TEST(Match, WhoeverBringsADeadBallBackHasFetchedIt) {
    using enum engineStates::Code;
    constexpr std::array returns{THROW_IN_PREPARE, GOAL_KICK_RETURN, FREE_KICK_BALL_RETURN,
                                 CORNER_MOVE_TO_FLAG};
    constexpr float moment = 0.01f; // seconds
    int found = 0;
    for (const PlayedMatch& test : playedMatches()) {
        const cMatch& match = test.match;
        for (int i = 1; i < match.historyLength(); ++i) {
            const cState& state = match.stateAt(i);
            if (std::ranges::find(returns, state.now.engineState) == returns.end()) continue;
            const v3d lay = match.ball.getPositionAbs(state.time - moment);
            EXPECT_LT(v3d::distXY(lay, match.ball.getPositionAbs(state.time + moment)), 2.5f) << state.time;
            ++found;
        }
    }
    EXPECT_GT(found, 100);
}

TEST(Match, TheComputersManagerLooksAtTheScoreByTheClock) {
    struct Host : TestHost {
        using TestHost::TestHost;
        std::vector<int> asked; // minutes
        bool ChangeTactics(Side, const TacticInfo&, TacticAction&, int minute, std::array<int, 2>) override {
            asked.push_back(minute);
            return false;
        }
        int GetBestSub(Side, const TacticInfo&, int) override { return -1; }
    } host(3);
    host.switches.shotsMiss = true; // a goal is a reason to look, too, a red card and an injury as well
    host.playFairly();
    cMatch match(equalSides(3), host);
    const Side computer = otherTeam(match.managedTeam);
    while (match.simTimeToMatchTime(host.picture.time) < 59.9f * 60) host.Advance(match, 0.5f);
    cTactics wanted = match.getTeamTactics(computer);
    std::swap(wanted.lineUp[8], wanted.lineUp[13]);
    match.setTeamTactics(wanted, computer); // it waits for a dead ball, and he looks after that
    host.Play(match);
    for (const int minute : {45, 60, 80}) {
        const auto isThen = [&](int asked) { return asked >= minute && asked < minute + 10; };
        EXPECT_TRUE(std::ranges::any_of(host.asked, isThen)) << minute;
    }
    const auto& [home, away] = match.matchStats.teams;
    EXPECT_EQ(host.asked.size(), 3u + home.score + away.score) << "there are own goals";
}

TEST(Match, TheComputersManagerKnowsOfAChangeThatIsBeingMade) {
    struct Host : TestHost {
        using TestHost::TestHost;
        TacticInfo told;
        bool ChangeTactics(Side, const TacticInfo& info, TacticAction&, int, std::array<int, 2>) override {
            told = info;
            return false;
        }
    } host(1);
    host.playFairly();
    cMatch match(equalSides(1), host);
    const Side computer = otherTeam(match.managedTeam);
    cTactics wanted = match.getTeamTactics(computer);
    std::swap(wanted.lineUp[8], wanted.lineUp[13]);
    match.setTeamTactics(wanted, computer);
    while (match.squad(computer).hasPendingInstructions()) host.Advance(match, 0.5f);
    match.team(computer).manageAITactics(match.engineState);
    EXPECT_EQ(host.told.plyix[8], 13);
    EXPECT_EQ(host.told.numsubsmade, 1);
}

TEST(Match, TheComputersManagerReplacesNobodyWhoWasSentOff) {
    constexpr int midfielder = 6; // slot
    TestHost host(1);
    cMatch match(equalSides(1), host);
    const Side computer = otherTeam(match.managedTeam);
    match.squad(computer).sendOff(midfielder, 60);
    match.matchStats.teams[computer].playerStats[midfielder + 1].fitness = 0; // he stays the most tired one
    host.Play(match);
    EXPECT_EQ(match.matchStats.teams[computer].sub.size(), 3u);
}

TEST(Match, ARoleIsSeenInTheShape) {
    using enum Tactics::PlayerRoles;
    TestMatch test;
    test.playTo(60);
    test.match.currentSetPiece = eFormationSetPiece::NONE;
    cTeam& side = test.match.team(HOME);
    const auto placeAs = [&](int position, Tactics::PlayerRoles role, bool attacking) {
        test.player(HOME, position).currentTacticalRole = role;
        return side.CompressFormation(side.formationMetres, attacking)[position - 1];
    };
    const struct {
        int position;
        Tactics::PlayerRoles higher, deeper;
        bool attacking;
    } cases[] = {{2, WING_BACK, FULL_BACK, true},
                 {4, STOPPER, GENERAL_DEF, false},
                 {6, BOX_TO_BOX, BALL_WINNING_MID, true},
                 {9, GENERAL_FORWARD, DEEP_LYING_FORWARD, true}};
    for (const auto& [position, higher, deeper, attacking] : cases)
        EXPECT_GT(placeAs(position, higher, attacking).x, placeAs(position, deeper, attacking).x + 2)
            << position;
    EXPECT_GT(std::abs(placeAs(7, WINGER, true).y), std::abs(placeAs(7, WIDE_MID, true).y) + 2);
}

TEST(Match, AHoldingMidfielderStandsBeforeTheCentreBacksOfACloseBlock) {
    TestMatch test;
    test.playTo(60);
    test.match.currentSetPiece = eFormationSetPiece::NONE;
    cPlayer& holder = test.player(HOME, 6);
    holder.currentTacticalPos = Tactics::TacticalPos::DM;
    holder.currentTacticalRole = Tactics::PlayerRoles::DEEP_LYING_PLAYMAKER;
    cTeam& side = test.match.team(HOME);
    side.formationReport.midfieldSqueeze = 1;
    side.formationReport.formationEdges.backline = 30;
    side.formationReport.formationEdges.frontline = 42;
    const FormationPoints places = side.CompressFormation(side.formationMetres, false);
    EXPECT_GT(places[5].x, places[3].x + 2);
}

TEST(Match, AttackersRunSomewhereElseAsTheCornerComes) {
    TestMatch test;
    test.clearPitch();
    cPlayer& striker = test.player(HOME, 9);
    test.place(striker, {30, 5, 0});
    const v3d seemed{40, 5, 0};
    cTeam::PointsByNumber places{{striker.playerNum, seemed}};
    cTeam& side = test.match.team(HOME);
    side.moveMulti(places, 0);
    side.moveMultiAppendHack(places, {2, 4}, {0.25f, 0.75f});
    side.moveMultiAppendHack(places, {0, 0}, {0.6f, 1});
    EXPECT_GT(v3d::distXY(striker.run.endPosition(), seemed), 1.5f);
}

TEST(Match, ACupTieFindsAWinner) {
    SeFixtureInfoData fixture = equalSides(2);
    fixture.extraTime = fixture.penalties = true;
    TestMatch test(fixture);
    int fewest = 11;
    while (!test.match.finished) {
        ASSERT_LT(test.host.picture.time, 12000);
        test.playTo(test.host.picture.time + 60);
        for (const Side side : bothSides)
            fewest = std::min<int>(fewest, test.match.squad(side).getPlayersOnPitch().size());
    }
    const auto& [home, away] = test.match.matchStats.teams;
    EXPECT_TRUE(home.score != away.score || home.shootout != away.shootout);
    EXPECT_GE(fewest, 7);
    EXPECT_GT(home.pass + away.pass, 500);
    EXPECT_GT(home.shot + away.shot, 5);
    EXPECT_GE(home.sub.size() + away.sub.size(), 1u); // the computer's bench
}

TEST(Match, KnowsWhoIsThroughAfterTwoLegs) {
    struct Case {
        std::array<int, 2> score;
        bool isLeg2;
        std::array<int, 2> leg1; // of its own home side, the visitors now
        Side winner;
        bool awayGoals;
    };
    for (const Case& tie :
         {Case{{1, 1}, false, {}, NO_SIDE, false}, Case{{2, 1}, false, {}, HOME, false},
          Case{{1, 0}, true, {1, 0}, NO_SIDE, false}, Case{{2, 1}, true, {1, 0}, AWAY, true},
          Case{{1, 0}, true, {2, 1}, HOME, true}, Case{{0, 1}, true, {0, 3}, HOME, false}}) {
        const auto result = cMatch::scoresTied(tie.score, tie.isLeg2, tie.leg1);
        EXPECT_EQ(result.winner, tie.winner) << tie.score[0] << ":" << tie.score[1];
        EXPECT_EQ(result.tied, tie.winner == NO_SIDE);
        EXPECT_EQ(result.awayGoals, tie.awayGoals);
    }
}

namespace {

// A shot at a keeper who stands in its way, drawn from the seed and seen from the shooter's side
EngineState shotOutcome(TestMatch& test, Side side, int seed) {
    cMatch& match = test.match;
    const auto direction = static_cast<float>(match.team(side).goalDirection);
    cRand rand(seed);
    rand.Next();
    const v3d ball{(52 - rand.minMax(8, 24)) * direction, rand.minMax(-12, 12) * direction, 0};
    const v3d goal{52 * direction, 0, 0};
    cPlayer& shooter = test.player(side, 10);
    cPlayer& keeper = test.player(otherTeam(side), 1);
    test.clearPitch();
    test.place(shooter, ball - v3d{0.3f * direction, 0, 0});
    test.place(keeper, goal + v3d::normScale(ball - goal, rand.minMax(0.5f, 4)));
    keeper.indyList = cMatchList<cIndySection>(match, {});
    test.giveBall(shooter);
    match.ball.move(ball);
    match.engineStateInfo = {{key::type, ""}};
    match.rand.setSeed(seed);
    return shooter.shoot({}).engineState;
}

// Metres from a pass over 20 of them to its receiver, on average; an opponent stands so far from the passer.
float strayed(TestMatch& test, float room) {
    constexpr int passes = 200;
    cPlayer& passer = test.player(HOME, 6);
    float sum = 0;
    for (int seed = 1; seed <= passes; ++seed) {
        test.clearPitch();
        test.place(passer, {0, 0, 0});
        test.place(test.player(HOME, 7), {0, 20, 0});
        test.place(test.player(AWAY, 6), {room, 0, 0});
        test.giveBall(passer);
        test.match.engineStateInfo = {{key::type, ""}};
        test.match.rand.setSeed(seed * 7919);
        passer.pass({{key::passPos, {0, 20, 0}}, {key::kickSpeed, {20, 33}}, {key::alongGround, true}});
        const v3d way = test.match.ball.getVelocity(0);
        sum += std::abs(way.x / way.y) * 20;
    }
    return sum / passes;
}

} // namespace

TEST(Shots, FareAlikeAtBothEnds) {
    TestMatch test(1);
    test.playTo(60);
    test.match.simTime = test.match.time;
    std::array<int, 2> goals{}, saves{};
    for (int seed = 1; seed <= 1000; ++seed) {
        for (const Side side : bothSides) {
            const EngineState outcome = shotOutcome(test, side, seed * 7919);
            goals[side] += outcome == engineStates::GOAL;
            saves[side] += outcome == engineStates::KEEPER_MAKING_SAVE;
        }
    }
    EXPECT_GT(goals[HOME], 20);
    EXPECT_GT(saves[HOME], 20);
    EXPECT_NEAR(goals[HOME], goals[AWAY], 4);
    EXPECT_NEAR(saves[HOME], saves[AWAY], 4);
}

TEST(Shots, AKeeperGoodAtOneOnOnesSavesMoreFromNearby) {
    TestMatch test(1);
    test.playTo(60);
    test.match.simTime = test.match.time;
    const auto savesWith = [&](float skill) {
        test.player(AWAY, 1).attributes.oneOnOnes = skill;
        int saves = 0;
        for (int seed = 1; seed <= 1000; ++seed)
            saves += shotOutcome(test, HOME, seed * 7919) == engineStates::KEEPER_MAKING_SAVE;
        return saves;
    };
    EXPECT_GT(savesWith(0.9f), savesWith(0.1f) + 10);
}

TEST(Skills, AreWorthHaving) {
    constexpr int tries = 1000;
    constexpr float poor = 0.1f, good = 0.9f;
    TestMatch test;
    test.playTo(60);
    test.match.simTime = test.match.time;
    cPlayer &striker = test.player(HOME, 10), &defender = test.player(AWAY, 4),
            &keeper = test.player(AWAY, 1);
    const auto countGoals = [&] {
        int count = 0;
        for (int seed = 1; seed <= tries; ++seed)
            count += shotOutcome(test, HOME, seed * 7919) == engineStates::GOAL;
        return count;
    };
    const auto countDuels = [&] { // that the defender wins
        int count = 0;
        for (int duel = 0; duel < tries; ++duel)
            count += defender.tackle(defender, striker, {}, 0).winner == &defender;
        return count;
    };
    const struct {
        const char* name;
        float& skill;
        std::function<int()> worth;
    } skills[] = {
        {"finishing", striker.attributes.finishing, countGoals},
        {"shot stopping", keeper.attributes.shotStopping, [&] { return -countGoals(); }},
        {"tackling", defender.attributes.tackling, countDuels},
        {"passing", test.player(HOME, 6).attributes.passing,
         [&] { return -static_cast<int>(100 * strayed(test, 1)); }},
        {"pace", striker.attributes.pace, [&] { return static_cast<int>(100 * striker.maxSpeed(false)); }}};
    for (const auto& [name, skill, worth] : skills) {
        const float usual = std::exchange(skill, poor);
        const int without = worth();
        skill = good;
        EXPECT_GT(worth(), without + std::abs(without) / 20) << name;
        skill = usual;
    }
}

TEST(Keepers, ComeSoonerForABallWhenTheyCommandTheirArea) {
    TestMatch test(1);
    test.playTo(60);
    test.match.simTime = test.match.time;
    const auto end = static_cast<float>(test.match.team(HOME).goalDirection);
    cPlayer &striker = test.player(HOME, 10), &keeper = test.player(AWAY, 1);
    const auto ballsWith = [&](float skill) { // that he has before the striker
        keeper.attributes.commandOfArea = skill;
        int balls = 0;
        for (float speed = 8; speed < 24; speed += 0.02f) {
            test.clearPitch();
            test.place(striker, {34 * end, 5, 0});
            test.place(keeper, {50 * end, 0, 0});
            test.match.ball.kickP3d({20 * end, 0, 0}, {speed * end, 0, 0}, false, false);
            const p3d& cross = test.match.ball.currentP3d;
            balls += striker.interceptFreeBallNew(cross, {.delivery = 0.5f}).teamInPlay == AWAY;
        }
        return balls;
    };
    EXPECT_GT(ballsWith(0.9f), ballsWith(0.1f));
}

TEST(Keepers, CarryNoBallIntoTheirGoalByCatchingIt) {
    TestMatch test(1);
    test.playTo(60);
    test.match.simTime = test.match.time;
    const auto end = static_cast<float>(-test.match.team(HOME).goalDirection);
    cPlayer& keeper = test.player(HOME, 1);
    test.place(keeper, {52.3f * end, 0, 0}); // he has stepped back behind his line
    const v3d reached{51.7f * end, 0.5f, 2.2f};
    test.match.ball.setPlayer(nullptr);
    test.match.ball.kickP3d(reached, {8 * end, 1, 0}, false, false);
    keeper.keeperCatchBall(0, true);
    EXPECT_LT(v3d::dist(test.match.ball.getPosition(0), reached), 0.01f);
}

TEST(Keepers, AreKeepersAlsoWhenTheyCameOn) {
    constexpr int secondKeeper = 16; // slot
    TestMatch test;
    test.host.playFairly();
    test.playTo(60);
    cMatch& match = test.match;
    cTactics wanted = match.getTeamTactics(HOME);
    std::swap(wanted.lineUp[0], wanted.lineUp[secondKeeper]);
    match.setTeamTactics(wanted, HOME);
    while (match.team(HOME).getKeeperNum() != secondKeeper + 1) test.host.Advance(match, 1);
    cPlayer& keeper = test.player(HOME, 1);
    test.giveBall(keeper); // he has parried it
    cDecisionResult decision;
    keeper.getKeeperActionScore(decision, 0);
    EXPECT_EQ(decision.state, eDecisionState::COMPLETED) << "he picks it up";

    match.simTime = match.time;
    const v3d exit{-40.0f * static_cast<float>(keeper.team.goalDirection), 39, 0};
    test.place(keeper, exit);
    match.engineState = engineStates::THROW_IN_RETRIEVE;
    match.engineStateInfo = {{key::pPos, exit}};
    match.team(HOME).runState();
    EXPECT_NE(match.nextEngineStateInfo.get(key::takerNum), keeper.playerNum) << "others throw in";
}

TEST(Keepers, TakeUpWhatAnOpponentPlaysButNoBackPass) {
    TestMatch test;
    cMatch& match = test.match;
    cPlayer& keeper = test.player(HOME, 1);
    const auto hasPassed = [&] {
        const cState& last = match.stateAt(match.historyLength() - 1);
        return last.isPass && last.now.teamInPlay == HOME && last.playerWithBall != &keeper;
    };
    while (!hasPassed()) test.host.Advance(match, 0.1f);
    test.giveBall(keeper); // he has run with it since
    cDecisionResult decision;
    keeper.getKeeperActionScore(decision, 0);
    EXPECT_NE(decision.state, eDecisionState::COMPLETED);
    match.teamInPlay = AWAY; // one of them has come between
    keeper.getKeeperActionScore(decision, 0);
    EXPECT_EQ(decision.state, eDecisionState::COMPLETED);
}

TEST(Keepers, ComeOutOntoTheWayToTheirGoal) {
    TestMatch test;
    test.playTo(60);
    test.clearPitch();
    cMatch& match = test.match;
    cPlayer& dribbler = test.player(HOME, 10);
    const auto direction = static_cast<float>(dribbler.team.goalDirection);
    const v3d goal{52 * direction, 0, 0}, from{43 * direction, 9, 0};
    test.place(dribbler, from);
    test.giveBall(dribbler);
    dribbler.stateEndPosition = from;
    match.action = actions::DRIBBLE;
    match.currentlyPlayerWithBall = true;
    match.team(AWAY).KeeperCharge(from);
    const v2d place = match.team(AWAY).formationReport.formationPositions[0];
    const v3d keeper = match.team(AWAY).pitchPos({place.x, place.y, 0});
    EXPECT_NEAR(v3d::dist(from, keeper) + v3d::dist(keeper, goal), v3d::dist(from, goal), 0.01f);
}

TEST(Shots, PenaltiesAreSavedMoreOftenByABetterKeeperAndNeverSafe) {
    TestMatch test(1);
    test.playTo(60);
    test.match.simTime = test.match.time;
    const auto direction = static_cast<float>(test.match.team(HOME).goalDirection);
    cPlayer &taker = test.player(HOME, 10), &keeper = test.player(AWAY, 1);
    constexpr int kicks = 4000;
    const auto shoot = [&](float skill, const Info& shot) {
        std::array<int, 2> count{}; // goals, saves
        for (int seed = 1; seed <= kicks; ++seed) {
            test.clearPitch();
            test.place(taker, {40.7f * direction, 0, 0});
            test.place(keeper, {51.5f * direction, 0, 0});
            keeper.indyList = cMatchList<cIndySection>(test.match, {});
            keeper.attributes.savingPenalties = skill;
            taker.attributes.penalties = 0.5f;
            test.giveBall(taker);
            test.match.ball.move({41 * direction, 0, 0});
            test.match.engineStateInfo = {{key::type, "pen"}};
            test.match.rand.setSeed(seed * 7919);
            const EngineState outcome = taker.shoot(shot).engineState;
            count[0] += outcome == engineStates::GOAL;
            count[1] += outcome == engineStates::KEEPER_MAKING_SAVE;
        }
        EXPECT_GT(count[0], kicks / 3);
        return count;
    };
    Info shot{{key::specialType, specialShotTypes::PEN}};
    const int poor = shoot(0.1f, shot)[1], good = shoot(0.7f, shot)[1];
    EXPECT_GT(poor, kicks / 50);
    EXPECT_GT(good, 1.3f * static_cast<float>(poor));
    shot.set(key::aimedAt, {52 * direction, 3.2f, 1}); // no keeper comes so far
    EXPECT_LT(shoot(0.7f, shot)[0], 0.9f * kicks);
}

TEST(Fouls, WhoIsBroughtDownRunsUntilHeIsReached) {
    TestMatch test;
    cPlayer &dribbler = test.player(HOME, 9), &slider = test.player(AWAY, 4);
    const cPlayResult slide = dribbler.losesToSlide({.t = 0.5f, .playerOnBall = slider.playerNum});
    EXPECT_FALSE(dribbler.isIndependent(0));
    test.match.engineStateInfo = slide.engineStateInfo; // when the slide has come to him
    slider.checkWhistle();
    EXPECT_TRUE(dribbler.isIndependent(0));
}

TEST(Fouls, HurtTiredPlayersMoreEasily) {
    TestMatch test;
    test.playTo(60);
    cPlayer &tackler = test.player(HOME, 5), &tackled = test.player(AWAY, 10);
    const auto injuries = [&](float fitness) {
        tackled.freshness = cPlayer::fitnessToFreshness(fitness);
        int count = 0;
        for (int foul = 0; foul < 4000; ++foul)
            count += tackler.checkForInjury({.playerHeight = 1.8f, .height = 0.1f, .danger = 30}, tackled)
                         .isInjured;
        return count;
    };
    const int fresh = injuries(95), tired = injuries(60);
    EXPECT_GT(fresh, 20);
    EXPECT_GT(tired, 1.5f * static_cast<float>(fresh));
}

TEST(Fouls, WhoFallsDoesNotStaggerFirst) {
    TestMatch test;
    cPlayer& player = test.player(HOME, 9);
    player.AddPlayerAnimation(PlayerAnimation::TACKLE_REACTION, test.match.time);
    player.fallOver();
    for (const cPlayerAnimation& each : player.animationList)
        EXPECT_NE(each.animationID, PlayerAnimation::TACKLE_REACTION);
}

TEST(Fouls, WhoIsOnHisFeetAgainIsFreeForTheFreeKick) {
    TestMatch test;
    test.playTo(60);
    cMatch& match = test.match;
    cPlayer& hurt = test.player(HOME, 8);
    test.giveBall(hurt);
    hurt.pause(20, indyTypes::INJURED);
    match.engineState = engineStates::INJURY_NO_WITHDRAWAL;
    match.engineStateInfo = {{key::playerNum, hurt.playerNum},
                             {key::foulPos, hurt.startPosition},
                             {key::foulEs, engineStates::FREE_KICK_PLAYER_SELECT}};
    match.team(HOME).runState();
    ASSERT_EQ(match.nextEngineState, engineStates::FREE_KICK_PLAYER_SELECT);
    EXPECT_FALSE(hurt.isIndependent(match.nextStateTime - match.time));
}

TEST(Fouls, NobodyStandsWhereTheHurtAreTreated) {
    TestMatch test;
    test.playTo(60);
    cMatch& match = test.match;
    cPlayer &hurt = test.player(HOME, 8), &tackler = test.player(AWAY, 5);
    test.giveBall(hurt);
    test.place(tackler, hurt.startPosition + v3d{0.5f, -0.5f, 0});
    match.engineState = engineStates::INJURY_ASSESS;
    match.engineStateInfo = {{key::playerNum, hurt.playerNum}, {key::foulPos, hurt.startPosition}};
    match.team(HOME).runState();
    const v3d stands = tackler.run.position(match.nextStateTime - match.time);
    EXPECT_GT(v3d::distXY(stands, hurt.startPosition), 3);
}

TEST(Fouls, HurtNobodyOfTheOtherSide) {
    TestMatch test;
    test.playTo(60);
    cMatch& match = test.match;
    cPlayer& hurt = test.player(HOME, 8);
    test.giveBall(hurt);
    const auto kind = std::ranges::find_if(cInjuries::data(), cInjuries::isMatchEnding);
    match.engineState = engineStates::INJURY_WITHDRAWAL;
    match.engineStateInfo = {{key::playerNum, hurt.playerNum},
                             {key::injID, kind->id},
                             {key::foulPos, hurt.startPosition},
                             {key::foulEs, engineStates::FREE_KICK_PLAYER_SELECT}};
    for (const Side side : bothSides) match.team(side).runState();
    EXPECT_TRUE(match.squad(HOME).isOffInjured(hurt.playerNum - 1));
    EXPECT_FALSE(match.squad(AWAY).isOffInjured(hurt.playerNum - 1));
}

TEST(Fouls, CostNoCardInAFriendlyHoweverHardTheTackling) {
    const auto cards = [](bool isFriendly) {
        SeFixtureInfoData fixture = equalSides(1);
        fixture.friendly = isFriendly;
        fixture.teams[HOME].inst.tacklingstyle = 3;
        TestMatch test(fixture);
        test.clearPitch(); // in a penalty area few are shown
        cPlayer &tackler = test.player(HOME, 5), &tackled = test.player(AWAY, 10);
        int count = 0;
        for (int tackle = 0; tackle < 1000; ++tackle)
            count += test.match.referee.checkForFoul(tackleTypes::CHOP, tackled, tackler, 0, 0).isFoul
                     > cFoulResult::WARNING;
        return count;
    };
    EXPECT_GT(cards(false), 0);
    EXPECT_EQ(cards(true), 0);
}

TEST(Fouls, WhoSeesRedIsMissingUntilTheEnd) {
    TestMatch test;
    const cTeamStats& stats = test.match.matchStats.teams[HOME];
    test.host.switches.forceFouls = {1 + cFoulResult::RED, 1 + cFoulResult::NO_FOUL}; // nor is anybody hurt
    while (stats.rc == 0) test.host.Advance(test.match, 0.5f);
    test.host.switches.forceFouls[HOME] = 1 + cFoulResult::NO_FOUL;
    test.host.Play(test.match);
    EXPECT_EQ(test.match.team(HOME).players.size(), 11u - stats.rcIDs.size());
    for (const int number : stats.rcIDs) EXPECT_EQ(test.match.team(HOME).players.find(number), nullptr);
}

TEST(Shots, EveryOrderLeavesTheForwardsSomeLuckFromAfar) {
    TestMatch test;
    test.playTo(60);
    test.clearPitch();
    cTeam& side = test.match.team(HOME);
    const auto direction = static_cast<float>(side.goalDirection);
    cPlayer& shooter = test.player(HOME, 9);
    test.place(shooter, {30 * direction, 0, 0});
    test.place(test.player(AWAY, 4), {36 * direction, 0, 0});
    test.giveBall(shooter);
    const auto shotsBy = [&](byte order) {
        side.inst.attforwards = order;
        test.match.rand.setSeed(1);
        int shots = 0;
        for (int i = 0; i < 2000; ++i) shots += shooter.checkShoot(0) >= 100000;
        return shots;
    };
    const int mixed = shotsBy(1), intoTheBox = shotsBy(2), onSight = shotsBy(3);
    EXPECT_GT(intoTheBox, 0);
    EXPECT_GT(mixed, intoTheBox);
    EXPECT_GT(onSight, mixed);
}

TEST(Shots, NoneGoesToTheClouds) {
    TestMatch test;
    test.playTo(60);
    cPlayer& striker = test.player(HOME, 10);
    test.giveBall(striker);
    struct {
        v3d way;
        float speed;
    } cases[] = {{{0.01f, 0, 0.6f}, 25}, {{51.6f, 0, 3.3f}, 14.9f}}; // from the line, and a header from afar
    for (const auto& [way, speed] : cases) {
        v3d target = test.match.ball.getPosition(0) + way;
        const p3d flight = striker.calcKick({.target = target, .speedRange = {speed, speed}});
        EXPECT_LE(flight.kickVelocity.z, speed);
    }
}

TEST(Shots, AreNotHeadedWithTheBackOfTheHead) {
    TestMatch test;
    cPlayer& player = test.player(HOME, 9);
    const auto ahead = static_cast<float>(player.team.goalDirection);
    test.place(player, {42 * ahead, 8, 0}, {-3 * ahead, 0, 0});
    test.match.ball.move({52 * ahead, 39, 0});
    player.rot = cRot::constRot(cRot::vectorToAngle({}, {-ahead, 0, 0}), 0, 1);
    EXPECT_EQ(player.controlHeader(10, 1).get(key::intent), subPlan::SHOOT);
    const v3d toGoal = cPlaces::goal[player.team.attackedEnd()] - player.getPosition(1);
    EXPECT_GT(v3d::dot(cRot::angleToVector(player.rot.angle(1)), toGoal), 0);
}

TEST(Shots, StayInTheNet) {
    TestMatch game;
    const std::pair<v3d, v3d> shots[] = {
        {{52, 0, 1}, {30, 2, 0}}, {{-52, 3, 2.2f}, {-32, 1, 2}}, {{52, -1, 0}, {7, 0, 0}}};
    for (const auto& [pos, vel] : shots) {
        flyIntoNet(game.match, pos, vel);
        for (float time = 0.1f; time < 15; time += 0.1f)
            ASSERT_GT(std::abs(game.match.ball.getPosition(time).x), 52)
                << vel.ToString() << " after " << time;
    }
}

TEST(Passes, StrayWhenAnOpponentIsNear) {
    TestMatch test(1);
    test.playTo(60);
    test.match.simTime = test.match.time;
    EXPECT_LT(strayed(test, 10), 1);
    EXPECT_GT(strayed(test, 1), 3 * strayed(test, 10));
}

TEST(Passes, SeveralPlaymakersShareWhatOneGets) {
    using enum Tactics::PlayerRoles;
    TestMatch test;
    for (const auto& [position, player] : test.match.team(HOME).teamPos)
        player->currentTacticalRole = GENERAL_MID;
    cPlayer &one = test.player(HOME, 6), &other = test.player(HOME, 7);
    one.currentTacticalRole = PLAYMAKER;
    const float alone = playmaking(one);
    EXPECT_GT(alone, 0);
    other.currentTacticalRole = ADV_PLAYMAKER;
    EXPECT_EQ(playmaking(one) + playmaking(other), alone);
}

TEST(Passes, ATargetManIsPreferredButNoReasonForMoreBallsIntoSpace) {
    TestMatch test;
    test.playTo(60);
    cTeam& team = test.match.team(HOME);
    const auto ahead = static_cast<float>(team.goalDirection);
    cPlayer &kicker = test.player(HOME, 8), &near = test.player(HOME, 9), &far = test.player(HOME, 10);
    test.clearPitch();
    test.place(test.player(AWAY, 1), {51 * ahead, 0, 0});
    test.place(test.player(AWAY, 2), {45 * ahead, 30, 0}); // nobody is offside
    test.place(kicker, {});
    test.place(near, {12 * ahead, 6, 0}, {2 * ahead, 0, 0});
    test.place(far, {16 * ahead, -6, 0}, {5 * ahead, 0, 0});
    test.giveBall(kicker);
    const auto choose = [&](Tactics::PlayerRoles role) {
        near.currentTacticalRole = role;
        far.currentTacticalRole = Tactics::PlayerRoles::GENERAL_FORWARD;
        test.match.rand.setSeed(1);
        return team.spaceBallScore(kicker, 0, 10, 0).back();
    };
    const cSpaceBallResult plain = choose(Tactics::PlayerRoles::GENERAL_FORWARD),
                           wanted = choose(Tactics::PlayerRoles::TARGET_MAN);
    EXPECT_EQ(plain.footTurn.receiver, &far);
    EXPECT_EQ(wanted.footTurn.receiver, &near);
    EXPECT_LE(wanted.score, plain.score);
}

// Who knows that he stands offside lets a ball run on to a team-mate; who is just beyond the line is caught.
TEST(Passes, LeaveOutWhoStandsClearlyOffside) {
    const auto playedPast = [](float beyond) { // a striker, metres behind the last defender
        TestMatch test(1);
        test.playTo(60);
        test.match.simTime = test.match.time;
        test.clearPitch();
        cPlayer &passer = test.player(HOME, 6), &striker = test.player(HOME, 10);
        const auto ahead = static_cast<float>(passer.team.goalDirection);
        test.place(passer, {5 * ahead, 0, 0});
        test.place(test.player(AWAY, 1), {51 * ahead, 0, 0});
        test.place(test.player(AWAY, 3), {20 * ahead, 30, 0});
        test.place(striker, {(20 + beyond) * ahead, 0, 0});
        test.place(test.player(HOME, 9), {19 * ahead, 4, 0});
        test.giveBall(passer);
        const v3d target{30 * ahead, 0, 0};
        const cPlayResult result =
            passer.pass({{key::passPos, target}, {key::kickSpeed, {20, 33}}, {key::alongGround, true}});
        return std::pair(result.playerOnBall == striker.playerNum,
                         result.engineStateInfo.get(key::type) == "offside");
    };
    EXPECT_EQ(playedPast(-1), std::pair(true, false));
    EXPECT_EQ(playedPast(3), std::pair(false, false));
}

TEST(Passes, GoIntoTheOtherGoalButNeverIntoTheOwn) {
    const auto passedTowards = [](float goal) { // 1 the other one, -1 his own; nobody stands in the way
        TestMatch test(1);
        test.playTo(60);
        test.match.simTime = test.match.time;
        test.clearPitch();
        cPlayer& passer = test.player(HOME, 6);
        const float towards = goal * static_cast<float>(passer.team.goalDirection);
        test.place(passer, {40 * towards, 0, 0});
        test.giveBall(passer);
        const v3d target{58 * towards, 0, 0};
        return passer.pass({{key::passPos, target}, {key::kickSpeed, {20, 33}}, {key::alongGround, true}})
            .engineState;
    };
    EXPECT_EQ(passedTowards(1), engineStates::GOAL);
    EXPECT_NE(passedTowards(-1), engineStates::GOAL);
}

TEST(Squad, RefusesWhatTheRulesForbid) {
    TestMatch test(1);
    cSquad& squad = test.match.squad(HOME);
    squad.sendOff(4, 10);
    squad.injure(5, 10, 0, 1); // no such injury: nothing happens
    EXPECT_FALSE(squad.giveYC(6, 20));
    EXPECT_TRUE(squad.giveYC(6, 30));
    squad.update(40);
    EXPECT_EQ(squad.getPlayersOnPitch().size(), 9u);
    const auto reasonFor = [&](int one, int other) {
        cTactics wanted = test.match.getTeamTactics(HOME, true);
        std::swap(wanted.lineUp[one], wanted.lineUp[other]);
        return squad.requestChanges(wanted, 40, false).swapResult.reason;
    };
    EXPECT_EQ(reasonFor(0, 3), "keeper-outfield");
    EXPECT_EQ(reasonFor(0, 12), "outfield-in-goal");
    EXPECT_EQ(reasonFor(4, 12), "sent-off-player-off-pitch");
    EXPECT_EQ(reasonFor(2, 2), "no-changes");
    EXPECT_EQ(reasonFor(2, 3), "");
    cTactics doubled = test.match.getTeamTactics(HOME, true);
    doubled.lineUp[3] = 2;
    EXPECT_EQ(squad.requestChanges(doubled, 40, false).swapResult.reason, "duplicate-pos");

    squad.invalidateFuture(30);
    squad.update(40);
    EXPECT_EQ(squad.getPlayersOnPitch().size(), 10u);
}

TEST(Squad, KnowsWhoMakesRoomForWhom) {
    TestMatch test(1);
    cSquad& squad = test.match.squad(HOME);
    cTactics wanted = test.match.getTeamTactics(HOME, true);
    std::swap(wanted.lineUp[3], wanted.lineUp[14]);
    std::swap(wanted.lineUp[8], wanted.lineUp[12]);
    std::swap(wanted.lineUp[14], wanted.lineUp[5]); // the newcomer plays elsewhere
    ASSERT_TRUE(squad.requestChanges(wanted, 40, false).success);
    const cSquad::Pairs subs = squad.testPendingInstructions().subs;
    EXPECT_EQ(subs.off, (std::vector{4, 9}));
    EXPECT_EQ(subs.on, (std::vector{15, 13}));
}

TEST(Figures, TellWhoHadTheBallInTheLastFiveMinutes) {
    TestMatch test(1);
    for (int second = 0; second < 900; ++second)
        test.match.matchStats.updatePossession(second % 300 < 60 ? AWAY : HOME, 1,
                                               static_cast<float>(second));
    EXPECT_NEAR(test.match.possessionShare(), 0.8f, 0.01f);
}

TEST(Figures, CountASecondYellowCardTwiceAndAnOwnGoalForTheOthers) {
    TestMatch test(1);
    cMatchStats& stats = test.match.matchStats;
    stats.registerCard(HOME, 4, false, 100);
    stats.registerCard(HOME, 4, false, 200);
    EXPECT_EQ(stats.teams[HOME].yc, 2);
    EXPECT_EQ(stats.teams[HOME].rc, 1);
    EXPECT_EQ(stats.teams[HOME].rcInfo[4], 200);

    stats.registerGoal(AWAY, {5, HOME}, goalTypes::OWN_GOAL, 300, {9, AWAY}, actions::SHOOT);
    stats.registerGoal(AWAY, {9, AWAY}, goalTypes::OPEN_PLAY, 400, {9, AWAY}, actions::SHOOT);
    EXPECT_EQ(stats.teams[AWAY].score, 2);
    EXPECT_EQ(stats.teams[HOME].playerStats[5].ownGoals, 1);
    EXPECT_EQ(stats.teams[AWAY].scorerInfo[9][0].assister, 0);
    EXPECT_EQ(stats.teams[AWAY].shotot, 1);
}

TEST(Figures, TellWhoHasScoredAndWhoHasRun) {
    std::vector<float> marks, scorers, began, sat; // the last two: the fitness of the eleven and of the bench
    for (const PlayedMatch& test : playedMatches()) {
        for (const cTeamStats& team : test.match.matchStats.teams) {
            for (int number = 1; number <= cSquad::totalPlayers; ++number) {
                const cPlayerStats& player = team.playerStats[number];
                (number <= cSquad::numStart ? began : sat).push_back(player.fitness);
                if (player.performance > 0) marks.push_back(player.performance);
                if (player.goalsScored > 0) scorers.push_back(player.performance);
            }
        }
    }
    const auto average = [](const std::vector<float>& values) {
        return std::accumulate(values.begin(), values.end(), 0.0f) / static_cast<float>(values.size());
    };
    EXPECT_NEAR(average(marks), 7, 0.7f);
    EXPECT_GT(average(scorers), average(marks));
    EXPECT_LT(average(began), average(sat) - 10);
}

TEST(Figures, MarkDownWhoIsSentOff) {
    TestMatch test(1);
    cMatchStats& stats = test.match.matchStats;
    stats.updatePerf(HOME, 4, 8);
    stats.registerCard(HOME, 4, true, 100);
    stats.updatePerf(HOME, 4, 8); // he is still on his way
    EXPECT_EQ(stats.teams[HOME].playerStats[4].performance, 6);
}

TEST(Match, WhomThePersonHasNamedTakesTheKick) {
    using enum engineStates::Code;
    constexpr int midfielder = 5, left = 6, right = 7; // squad numbers, one more than their places
    SeFixtureInfoData fixture = equalSides(1);
    fixture.friendly = true; // nobody is hurt
    fixture.teams[HOME].isAI = false;
    fixture.teams[HOME].inst.penaltytaker = midfielder - 1;
    fixture.teams[HOME].inst.cornertakerleft = left - 1;
    fixture.teams[HOME].inst.cornertakerright = right - 1;
    std::set<std::pair<int, int>> takers;
    for (const int kick : {PENALTY, CORNER}) {
        TestMatch test(fixture);
        test.host.switches.forcePenalty = kick == PENALTY;
        if (kick == PENALTY) test.host.switches.forceFouls[AWAY] = 1 + cFoulResult::FOUL;
        const std::size_t wanted = kick == CORNER ? 3 : 1;
        while (takers.size() < wanted && !test.match.finished) {
            test.host.switches.spotKick = kick == CORNER; // whoever has the ball gives one away
            test.host.Advance(test.match, 0.1f);
            if (test.match.engineState != kick || test.match.teamInPlay != HOME) continue;
            const float across = test.match.ball.getPosition(0).y;
            const bool isLeft = across * static_cast<float>(test.match.team(HOME).goalDirection) < 0;
            EXPECT_EQ(test.match.playerOnBall, kick == PENALTY ? midfielder : isLeft ? left : right);
            takers.emplace(kick, test.match.playerOnBall);
        }
    }
    EXPECT_EQ(takers.size(), 3u);
}

TEST(Match, AFreeKickIsShotAtWhatThePersonAims) {
    TestMatch test;
    test.clearPitch();
    cPlayer& taker = test.player(HOME, 9);
    const auto end = static_cast<float>(taker.team.goalDirection);
    test.place(taker, {30 * end, 5, 0});
    test.giveBall(taker);
    const v3d corner{52 * end, -3, 2};
    const auto result = taker.freeKick("freeKickDirect", {{key::aimedAt, corner}});
    ASSERT_TRUE(result);
    EXPECT_EQ(result->action, actions::SHOOT);
    EXPECT_EQ(test.match.engineStateInfo.at(key::aimPos), corner);
}

TEST(Match, AnAimedKickOfAShootoutIsTheOnlyOne) {
    using enum engineStates::Code;
    TestMatch test;
    cMatch& match = test.match;
    test.playTo(60);
    test.host.switches.startShootout = true;
    const auto playUntil = [&](const auto& isThere) {
        for (int step = 0; step < 2000 && !isThere(); ++step) test.host.Advance(match, 0.2f);
        return isThere();
    };
    ASSERT_TRUE(playUntil([&] { return match.canAimSetPiece() && match.engineState == SHOOTOUT_RUN_DOWN; }));
    match.aimSetPiece({52.0f * static_cast<float>(match.penaltyGoalDirection), 3, 2});
    ASSERT_TRUE(playUntil([&] { return match.engineState == SHOOTOUT_PENALTY; }));
    EXPECT_EQ(match.teamInPlay, match.managedTeam);
    EXPECT_TRUE(match.engineStateInfo.has(key::aimedAt));
    ASSERT_TRUE(playUntil([&] { return match.engineState == SHOOTOUT_IN_PLAY; }));
    EXPECT_FALSE(match.engineStateInfo.has(key::aimedAt));
}

TEST(Match, AKeeperWhoseSaveDecidesAShootoutGetsUpBeforeHeRuns) {
    int decided = 0;
    for (int seed = 1; decided < 3 && seed <= 200; ++seed) {
        SeFixtureInfoData fixture = equalSides(seed);
        fixture.penalties = true;
        TestMatch test(fixture);
        cMatch& match = test.match;
        test.host.switches.startShootout = true;
        while (match.nextEngineState != engineStates::SHOOTOUT_CELEBRATE) test.host.Advance(match, 0.1f);
        const Info& info = match.nextEngineStateInfo;
        cPlayer& happy = *match.player({info.get(key::celebrator), info.get(key::winners, HOME)});
        const bool hasJustDived =
            happy.getIndyType(0) == indyTypes::DIVING && happy.getIndyType(-1) != indyTypes::DIVING;
        if (!hasJustDived) continue; // off a post it takes longer, and he is up
        EXPECT_LT(v3d::distXY(happy.getPosition(0.5f), happy.getPosition(0.9f)), 1) << seed;
        ++decided;
    }
    EXPECT_GT(decided, 0);
}

TEST(Match, AShootoutEndsAsSoonAsItIsDecided) {
    constexpr int rounds = 5;
    for (int seed = 1; seed <= 50; ++seed) {
        PlayedMatch test(seed, true);
        std::array<int, 2> kicks{}, goals{};
        const auto isWonBy = [&](Side side) {
            const Side other = otherTeam(side);
            const int left = std::max({rounds - kicks[other], kicks[side] - kicks[other], 0});
            return goals[side] > goals[other] + left;
        };
        for (int i = 0; i < test.match.historyLength(); ++i) {
            const PlayState& now = test.match.stateAt(i).now;
            if (now.engineState == engineStates::SHOOTOUT_PENALTY) {
                EXPECT_FALSE(isWonBy(HOME) || isWonBy(AWAY)) << seed;
                EXPECT_LE(kicks[now.teamInPlay], kicks[otherTeam(now.teamInPlay)]) << "they take turns";
                ++kicks[now.teamInPlay];
            }
            goals[now.teamInPlay] += now.engineState == engineStates::SHOOTOUT_IN_PLAY
                                     && now.engineStateInfo.get(key::state) == engineStates::GOAL;
        }
        EXPECT_TRUE(isWonBy(HOME) || isWonBy(AWAY)) << seed;
        for (const Side side : bothSides)
            EXPECT_EQ(test.match.matchStats.teams[side].shootout, goals[side]) << seed;
    }
}

TEST(Match, AKickOfAShootoutCountsWhenItIsSeen) {
    for (int seed = 1; seed <= 5; ++seed) { // some are decided by a goal, others by a save
        TestMatch test(seed);
        cMatch& match = test.match;
        match.aheadTime = cMatch::AHEAD_TIME_QUICK_PLAY; // as when somebody watches a shoot-out
        test.playTo(60);
        test.host.switches.startShootout = true;
        const auto& [home, away] = match.matchStats.teams;
        for (int step = 0, counted = 0; step < 10000 && !match.finished; ++step) {
            test.host.Advance(match, 0.2f);
            if (const int goals = home.shootout + away.shootout; goals != counted) {
                EXPECT_EQ(match.engineState, engineStates::SHOOTOUT_IN_PLAY) << seed;
                counted = goals;
            }
            if (match.engineState != engineStates::SHOOTOUT_IN_PLAY) continue;
            const v3d before = match.ball.getPositionAbs(match.time - 0.01f);
            EXPECT_LT(v3d::dist(before, match.ball.getPositionAbs(match.time)), 1) << seed;
        }
        EXPECT_TRUE(match.finished);
        EXPECT_NE(home.shootout, away.shootout);
    }
}

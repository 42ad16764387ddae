#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/cGameutil.h"
#include "engine/decisions/Receivers.h"
#include "engine/decisions/Weighing.h"
#include "engine/team/Orders.h"

#include <algorithm>
#include <cmath>

namespace {

// Long balls: by length, by the way forwards, and by where he stands
constexpr float longBallDist[] = {0, -1, 15, -1, 20, 0, 25, 1, 30, 1.5f, 40, 1, 45, -1};
constexpr float longBallForward[] = {-50, -10, -10, -2, 0, 0, 10, 0, 30, 1, 50, 1, 55, -1};
constexpr float longBallAbsPos[] = {-53, 1, -25, 1, -20, 0, 53, 0};
// Balls into space: by what they gain, by length, and by the speed of the runner
constexpr float spaceBallGoalDiff[] = {-60, -30, -10, 0, 0, 0, 11, 10, 60, 10};
constexpr float spaceBallDiff[] = {-60, -10, 0, 0, 11, 10, 60, 10};
constexpr float spaceBallDist[] = {0, -1, 10, -1, 11, 1, 30, 1, 31, -1, 45, -1};
constexpr float spaceBallVel[] = {-20, -10, 0, -1, 10, 1, 20, 1};

constexpr v3d ATTACKED_GOAL{52, 0, 0}; // of a side that plays towards +x
constexpr float ROLE_BONUS = 20;

bool inBuildUp(const v3d& place) {
    return place.x > -37 && place.x < 32;
}

// Midfielders who are told to play through balls think of them more often than those who may do as they like.
float midfieldersOrder(const cPlayer& kicker) {
    constexpr int mixed = 1;
    return kicker.type == midfield && kicker.team.inst.attmidfielders == mixed ? 0.9f : 1;
}

} // namespace

std::optional<cLongBallResult> cTeam::longBallScore(cPlayer& kicker, specialShotTypes kickType,
                                                    float interceptTime, float interval) {
    constexpr float FLIGHT = 0.7f;
    const v3d from = kicker.getPosition(interval);
    const v3d own = pitchPos(from);
    if (v2d{52 - own.x, 0.66f * own.y}.length() < 17) return std::nullopt;
    const bool freeKick = kickType == specialShotTypes::FREE_KICK;
    const float base = 30 * cGameutil::scoreFromArray(own.x, longBallAbsPos);
    cLongBallResult best{.score = -100000};
    float length = 0;
    for (const auto& [position, mate] : teamPos) {
        if (mate == &kicker) continue;
        const v3d to = mate->getPosition(interval + FLIGHT);
        const v3d place = pitchPos(to);
        const v3d way = place - own;
        if ((std::abs(place.y) < 19 && place.x + 52 < 18) || (freeKick && way.x < 0)) continue;

        Weighing worth;
        const auto settle = [&](std::string_view against) {
            match.host.Weighed(kicker, eOnBallDecisions::LONG_BALL, {*mate, to, worth, against});
        };
        worth.add("Own place", base);
        worth.add("Length", 10 * cGameutil::scoreFromArray(way.length(), longBallDist), longBallDist);
        worth.add("Way forwards", 30 * cGameutil::scoreFromArray(way.x, longBallForward));
        if (inBuildUp(own)) worth.add("Flank", 70 * flankScore(*this, place.y, 0));
        worth.multiply("Passing style", PassingStyle::of(inst).longBalls);
        if (const float share = playmaking(*mate) + targeting(*mate)) worth.add("Role", ROLE_BONUS * share);
        worth.add(
            "Room around him",
            3
                * std::min(std::sqrt(otherTeam->GetNearestPlayerQuick(mate->startPosition, -1, true).dist),
                           15.0f));
        if (worth.score <= best.score) {
            settle("Another one is worth more");
            continue;
        }

        const float arc = 15 * meConst::DEG_TO_RAD;
        const cFootTurnRes turn =
            kicker.chooseFootAndTurn(from, to, {arc, arc}, interval, PlayerAnimation::PASS_LONG);
        if (!turn.turn.success || turn.turn.time >= interceptTime) {
            settle("No time to turn");
            continue;
        }
        const float kickTime = turn.turn.time + interval;
        const float offside = otherTeam->findOffsideLine(kickTime, kicker.getOffsideError());
        if (pitchPos(mate->getPosition(kickTime)).x > offside) {
            settle("Offside");
            continue;
        }
        settle("");
        best = {mate, worth.score, 0, turn};
        length = way.length();
    }
    if (!best.player) return std::nullopt;

    const float missing = freeKick
                              ? 4.9f - 2 * kicker.attributes.freekicks
                              : (4 - 2 * kicker.attributes.longPassing) * PassingStyle::of(inst).missesLong;
    best.errorRadius = match.host.switches.noLongballError ? 0 : length * missing * 0.1f;
    if (v3d::dist(own, ATTACKED_GOAL) < 25) best.score /= 2;
    if (kicker.currentTacticalRole == Tactics::PlayerRoles::STOPPER) best.score -= 10;
    best.score *= match.weights.longBall;
    return best;
}

namespace {

using Offsets = std::array<v3d, 4>; // from where the runner would take a pass

Offsets chooseOffsets(cRand& rand, float x) {
    constexpr v3d CLOSE[] = {{5, 0, 0}, {4, 6, 0}, {4, -6, 0}};
    constexpr v3d MID[] = {{10, 8, 0}, {10, -8, 0}, {10, 0, 0}};
    constexpr v3d FAR[] = {{15, 6, 0}, {15, -6, 0}, {15, 0, 0}};
    constexpr v3d BACK{-3, 0, 0};
    if (x > 32) return {CLOSE[0], CLOSE[1], CLOSE[2], BACK};
    if (x > 22) {
        const v3d aside = CLOSE[1 + rand.Next() % 2];
        const v3d mid = MID[rand.Next() % 3];
        return {CLOSE[0], aside, mid, BACK};
    }
    const v3d close = CLOSE[rand.Next() % 3];
    const v3d mid = MID[rand.Next() % 3];
    const v3d far = FAR[rand.Next() % 3];
    return {close, mid, far, BACK};
}

// In front of the box, near the middle, a ball behind the defence is worth most
float dangerFactor(const v3d& own, const v3d& target) {
    if (own.x <= 17.333332f) return 1;
    auto ramp = [](float value, float from, float to) {
        return std::max(cGameutil::GetScoreBetweenLimits(value, from, from, to), 0.0f);
    };
    const float deep = ramp(target.x, 17.333332f, 31.5f);
    const float tooDeep = ramp(target.x, 43.5f, 52);
    const float wide = ramp(std::abs(target.y), 13.15f, 24);
    return 0.6f * (1 + 0.6666f * deep * (1 - tooDeep) * (1 - wide));
}

// The search for one kicker: cheap scores first, a played-out kick only for what beats the best so far
struct SpaceBalls {
    cTeam& team;
    cPlayer& kicker;
    float interceptTime;
    float interval;
    cRange speed{};
    float threshold;        // what his best other option is worth
    float best = threshold; // the runner found so far
    std::vector<cSpaceBallResult> found{};

    v3d from = kicker.getPosition(interval);
    v3d own = team.pitchPos(from);
    float toGoal = v3d::dist(own, ATTACKED_GOAL);
    float lengthCounts = PassingStyle::of(team.inst).lengthIntoSpace;

    Weighing rate(cPlayer& runner, const v3d& target) const {
        const v3d way = target - own;
        const float targetToGoal = v3d::dist(target, ATTACKED_GOAL);
        Weighing worth;
        worth.add("Way forwards", 8 * cGameutil::scoreFromArray(way.x, spaceBallDiff));
        worth.add("Length", lengthCounts * cGameutil::scoreFromArray(way.length(), spaceBallDist));
        worth.add("His speed",
                  2 * cGameutil::scoreFromArray(team.pitchPos(runner.getVelocity(interval)).x, spaceBallVel));
        if (toGoal < 30 && targetToGoal > 12)
            worth.add("Towards goal", cGameutil::scoreFromArray(toGoal - targetToGoal, spaceBallGoalDiff));
        if (inBuildUp(own)) worth.add("Flank", 12.5f * flankScore(team, target.y, 0));
        if (const float share = playmaking(runner)) worth.add("Role", ROLE_BONUS * share);
        worth.multiply("Danger", dangerFactor(own, target));
        worth.multiply("Weight", team.match.weights.spaceBall);
        worth.multiply("Creativity", 1 + 0.1f * kicker.attributes.creativity);
        worth.multiply("Midfielders' order", midfieldersOrder(kicker));
        return worth;
    }

    void settle(const cPlayer& runner, const v3d& target, const Weighing& worth,
                std::string_view against) const {
        team.match.host.Weighed(kicker, eOnBallDecisions::SPACE_BALL,
                                {runner, team.pitchPos(target), worth, against});
    }

    void tryRunner(cPlayer& runner) {
        const v3d received = runner.receiveBallPos(from, speed.min, speed.max, interval);
        const v3d meets = (received + runner.startPosition) * 0.5f;
        const v3d place = team.pitchPos(meets);
        const Offsets offsets = chooseOffsets(team.match.rand, place.x);
        // A target man gets such a ball rather than others: no reason to play more of them.
        const float preference = ROLE_BONUS * team.match.weights.spaceBall * targeting(runner);
        std::vector<cPlayer*> contenders; // looked up when a kick is played out
        for (const v3d& offset : offsets) {
            const v3d target = clampToPitch(place + offset, 5);
            if (v3d::dist(target, own) > 70) continue;
            Weighing worth = rate(runner, target);
            const float score = worth.score;
            if (preference > 0) worth.add("Role", preference);
            if (score <= threshold || worth.score <= best) {
                settle(runner, target, worth, "Another option is worth more");
                continue;
            }
            if (contenders.empty()) {
                const v3d ahead = meets + v3d{7.0f * static_cast<float>(team.goalDirection), 0, 0};
                contenders = team.otherTeam->GetPlayersInCircle(ahead, 30, interval);
                contenders.push_back(&runner);
            }
            const std::string_view against = playOut(runner, team.pitchPos(target), score, contenders);
            if (against.empty()) best = worth.score;
            settle(runner, target, worth, against);
        }
    }

    bool isOnside(cPlayer& runner, float time) const {
        const float line = team.otherTeam->findOffsideLine(time, kicker.getOffsideError());
        return team.pitchPos(runner.getPosition(time)).x <= line;
    }

    bool goesAlongGround(float length) const {
        if (length < 22) return true;
        return length < 28 && team.match.rand.Float() >= (length - 22) / 6;
    }

    // Tells why he can't have it there; "" when he can.
    std::string_view playOut(cPlayer& runner, v3d target, float score, std::span<cPlayer* const> contenders) {
        cBall& ball = team.match.ball;
        const v3d start = ball.getPosition(interval);
        const Arc arc{25 * meConst::DEG_TO_RAD, 15 * meConst::DEG_TO_RAD};
        cFootTurnRes turn =
            kicker.chooseFootAndTurn(start, target, arc, interval, PlayerAnimation::PASS_LONG);
        const float kickTime = turn.turn.time + interval;
        if (!turn.turn.success || turn.turn.time >= interceptTime) return "No time to turn";
        if (!isOnside(runner, kickTime)) return "Offside";

        const float length = v3d::dist(target, from);
        const bool ground = goesAlongGround(length);
        const v3d kick = turn.turn.time < 0.01f ? start : v3d::flattenZ(turn.playerPos + turn.offsetFromBall);
        const p3d flight =
            ground ? kicker.calcKick({.target = target,
                                      .speedRange = speed,
                                      .friction = 0.1f,
                                      .airFriction = 0.1f,
                                      .stayFlat = true,
                                      .interval = kickTime,
                                      .startPos = kick})
                   : kicker.calcKickFromAngle(30 * meConst::DEG_TO_RAD, kick, target, {}, kickTime);
        const cInterceptPointGenResult first =
            kicker.interceptPointGen(flight, contenders, SEARCH_STEP, 0, {true, true}, PruneUp::NOBODY, false,
                                     interval, turn.turn.time);
        if (first.player0 != &runner || first.player1) return "An opponent is there first";
        turn.receiver = &runner;
        turn.receiverPos = kicker.getBestInterceptPoint(ball.posList, first.index0, first.index1, SEARCH_STEP,
                                                        turn.interceptTime);
        turn.interceptTime += turn.turn.time;
        const bool exact = team.match.host.switches.noSpaceballError;
        const float error = exact ? 0 : (0.5f - 0.3f * kicker.attributes.longPassing) * length * 0.1f;
        found.push_back({score, target, error, ground, turn, speed});
        return "";
    }
};

} // namespace

std::vector<cSpaceBallResult> cTeam::spaceBallScore(cPlayer& kicker, float threshold, float interceptTime,
                                                    float interval) {
    SpaceBalls search{*this, kicker, interceptTime, interval, cMatchSetup::kick.place, threshold};
    if (match.rand.Float() < 0.33f) search.speed = cMatchSetup::kick.pass;
    const float behind = pitchPos(kicker.startPosition).x - 25;
    for (const auto& [position, mate] : teamPos) {
        if (mate->isKeeper() || mate == &kicker || pitchPos(mate->startPosition).x < behind) continue;
        search.tryRunner(*mate);
    }
    return std::move(search.found);
}

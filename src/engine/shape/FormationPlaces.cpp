#include "core/Numbers.h"
#include "engine/cGameutil.h"
#include "engine/shape/FormationRuns.h"
#include "engine/shape/ShapeMath.h"
#include "engine/team/Orders.h"
#include "engine/timeline/cMatch.h"

#include <cmath>

using namespace shape;
using Tactics::PlayerRoles;
using Tactics::TacticalPos;

namespace {

constexpr float HALF_WIDTH = cSoccerEngine::pitchHalfWidth;
constexpr float SHORTEST = 0.1f;

float roundedPercent(float value) {
    return static_cast<float>(roundHalfEven(value));
}

// How much a place keeps of its distance from the ball, by that distance
constexpr std::array PULL{0.0f, 1.0f, 10.0f, 0.75f, 18.0f, 0.5f, 35.0f, 0.7f, 40.0f, 1.0f, 100.0f, 1.0f};

} // namespace

// --- The formation as numbers

void cTeam::formationGridToPercentage(std::span<const FormationPosData> cells) {
    constexpr float ownRows = 28; // the goal and what lies before the first row of defenders
    std::array<float, 11> depths{};
    for (std::size_t i = 0; i < depths.size(); ++i) {
        const float row = roundedPercent(100.0f / FormationData::GRID_NUM_ROWS * (cells[i].y + 0.5f));
        const float column = roundedPercent(100.0f / FormationData::GRID_NUM_COLS * (cells[i].x + 0.5f));
        depths[i] = std::max(row - ownRows, 0.0f);
        formation[i].y = 100 - column;
    }
    const auto [least, most] = std::ranges::minmax_element(depths);
    const float span = *most > *least ? *most - *least : 1;
    for (std::size_t i = 0; i < depths.size(); ++i) formation[i].x = roundedPercent(100 / span * depths[i]);
}

FormationPoints cTeam::formationToMetres(const FormationPoints& percent) {
    FormationPoints metres = percent;
    for (v2d& point : metres)
        point = {point.x * cSoccerEngine::pitchLength / 100, point.y * cSoccerEngine::pitchWidth / 100};
    return metres;
}

v3d cTeam::getFormationPos(int index, const FormationPoints& points) const {
    return pitchPos({points[index].x, points[index].y, 0});
}

// --- The shape between its edges, which follow the ball

cTeam::FormationEdges cTeam::getFormationEdges(const v3d& ball, Side teamInPlay, float bias) {
    constexpr std::array<float, 4> byWidth{8, 16, 8, 4};
    constexpr float area = cPitch::PENALTY_AREA_LENGTH;
    const cInstructions inst = match.getTeamTactics(match.teamInPlay).inst;
    const Mentality& mentality = Mentality::of(inst);
    const float depth = ball.x + HALF_LENGTH;
    const float advance = (depth - 3 - area) / (74 - area);
    const float share = advance < 0 ? 0 : std::pow(std::min(advance, 1.0f), 2.0f);
    const float fromX = advance < 0 ? 0.7f * depth : area + (HALF_LENGTH - area) * share;
    const bool defends = homeAway != teamInPlay && depth < 62;
    const float narrower = defends ? 25 * (1 - std::max((depth - 20) / HALF_LENGTH, 0.0f)) : 0;
    const float length = 50 - narrower;
    const float toX = fromX + length + share * (mentality.front + 44 - length);
    const float margin = byWidth[inst.width];
    const float shift = std::clamp(ball.y, -margin, margin);
    return {.fromX = fromX,
            .toX = toX,
            .fromY = shift + margin,
            .toY = shift + cSoccerEngine::pitchWidth - margin,
            .verticalBias = mentality.middle + 0.6f + bias};
}

FormationPoints cTeam::formationCompress(const FormationPoints& metres, const FormationEdges& edges) {
    FormationPoints points{};
    points[0] = {metres[0].x - HALF_LENGTH, metres[0].y - HALF_WIDTH};
    const float middle = edges.fromX + (edges.toX - edges.fromX) * edges.verticalBias;
    for (std::size_t i = 1; i < metres.size(); ++i) {
        const float t = metres[i].x / cSoccerEngine::pitchLength, back = 1 - t;
        points[i].x = back * back * edges.fromX + 2 * t * back * middle + t * t * edges.toX - HALF_LENGTH;
        points[i].y =
            edges.fromY + (edges.toY - edges.fromY) * metres[i].y / cSoccerEngine::pitchWidth - HALF_WIDTH;
    }
    return points;
}

FormationPoints cTeam::formationToPos(const v3d& ball, Side teamInPlay, float bias) {
    const Side inPlay = teamInPlay == NO_SIDE ? match.teamInPlay : teamInPlay;
    return formationCompress(formationMetres, getFormationEdges(ball, inPlay, bias));
}

FormationPoints cTeam::formationToOwnHalf(const FormationPoints& metres) {
    return formationCompress(metres, {.fromX = cPitch::PENALTY_AREA_LENGTH + 12,
                                      .toX = HALF_LENGTH,
                                      .fromY = 2,
                                      .toY = 77,
                                      .verticalBias = 0.9f});
}

// --- Everybody's place

bool cTeam::IsBallOnThisPlayersSide(const v2d& slot, const v3d& ball) const {
    const auto d = static_cast<float>(goalDirection);
    return slot.y * d < 0 ? ball.y * d < 0 : ball.y * d > 0;
}

namespace {

struct PlaceRules {
    cTeam& side;
    cPlayer& player;
    const v3d& ball;
    v3d place;

    void byPosition(const v2d& slot);
    void byRole();
    void pulled(float pullScale);
    void towardsBox();
};

void PlaceRules::byPosition(const v2d& slot) {
    constexpr float wideBall = 10;
    const TacticalPos position = player.GetTacticalPos();
    if (std::abs(ball.y) > wideBall && (position == TacticalPos::DLR || position == TacticalPos::MLR)) {
        const bool isNear = side.IsBallOnThisPlayersSide(slot, ball);
        if (side.isInPossession)
            place.x += isNear ? 30 : 15;
        else if (isNear)
            place.x -= 10;
    }
    if (side.isInPossession && (position == TacticalPos::DM || position == TacticalPos::DMLR)) place.x += 10;
}

void PlaceRules::byRole() {
    switch (player.GetPlayerRole(false)) {
    case PlayerRoles::DEEP_LYING_PLAYMAKER:
    case PlayerRoles::DEEP_LYING_FORWARD:
        place.x -= 5;
        break;
    case PlayerRoles::BOX_TO_BOX:
        place.x += side.isInPossession ? 10 : -10;
        break;
    case PlayerRoles::WIDE_MID:
        place.y += 5 * signOf(place.y);
        break;
    case PlayerRoles::SUPPORT_STRIKER:
    case PlayerRoles::FINISHER:
        place.x += 5;
        break;
    case PlayerRoles::WIDE_FORWARD:
        place.y += 7 * signOf(place.y);
        break;
    default:
        break;
    }
}

void PlaceRules::towardsBox() {
    const v3d offset = place - v3d{42, 0, 0};
    const float beyond = (offset.length() - 25) / 35;
    place += v3d::normScale(offset, -4 * std::exp(-beyond * beyond));
}

void PlaceRules::pulled(float pullScale) {
    if (ball.x < 0) place.y *= (place.x + 57) / HALF_LENGTH;
    const v3d offset = place - ball;
    const float distance = offset.length();
    const float kept = (cGameutil::scoreFromArray(distance, PULL) - 1) * pullScale + 1;
    place = ball + v3d::normScale(offset, distance * kept);
}

} // namespace

std::optional<v3d> cTeam::GetBallFormationPosition(cPlayer& player, const v3d& ball, const v2d& slot,
                                                   const cFormation::cFormationOptions& options,
                                                   std::optional<v3d> push) {
    constexpr float jiggle = 2.5f, touchline = 37;
    if (player.teamPos < 1 || player.teamPos > numStarting) return std::nullopt;
    isInPossession = match.teamInPlay == homeAway;
    player.formationPosChanged = true;
    v3d place{slot.x, slot.y, 0};
    if (player.isKeeper()) {
        place = cFormation::GetKeeperPlace(player, ball, player.getPosition(0));
    } else {
        PlaceRules rules{*this, player, ball, place};
        rules.byPosition(slot);
        rules.byRole();
        if (options.jiggleDist == 0 || v3d::dist(ball, rules.place) < options.jiggleDist) {
            const float x = match.rand.Float();
            const float y = match.rand.Float();
            rules.place += v3d{jiggle * (x - 0.5f), jiggle * (y - 0.5f), 0};
        }
        options.freeKick ? rules.towardsBox() : rules.pulled(options.pullScale);
        place = rules.place;
        place.x = std::max(place.x, offsideTrapLine);
        const TacticalPos position = player.GetTacticalPos();
        if (push && isInPossession && position != TacticalPos::DC && position != TacticalPos::DLR
            && !options.throwin) {
            const v3d away = place - *push;
            place += v3d::normScale(away, 25 * std::exp(-away.lengthSquared() / 32));
        }
    }
    place.x = std::max(std::min(place.x, lastOffsideLine), -HALF_LENGTH);
    place.y = std::clamp(place.y, -touchline, touchline);
    return place;
}

namespace {

// The ball as the side sees it: a back pass doesn't pull the shape back with it
v3d ballToFollow(const cTeam& side, v3d ball, Side teamInPlay) {
    constexpr float ownHalf = -15;
    const cMatch& match = side.match;
    const auto d = static_cast<float>(side.goalDirection);
    ball.z = 0;
    const float before = match.prevBallPos.x * d;
    if (teamInPlay == side.homeAway && match.nextTeamInPlay == side.homeAway && ball.x * d < before
        && before < ownHalf)
        ball.x = match.prevBallPos.x;
    return side.pitchPos(ball);
}

bool isIgnored(const cFormation::cFormationOptions& options, int teamPos) {
    return std::ranges::find(options.playersToIgnore, teamPos) != options.playersToIgnore.end();
}

float paceTo(float distance) {
    return std::clamp((distance - 15) / 50 * 4 + 4, 4.0f, 8.0f);
}

} // namespace

float cTeam::formationToBallPos(const v3d& ballPos, Side teamInPlay,
                                const cFormation::cFormationOptions& options) {
    constexpr float onside = 4, farFromBall = 25, slowsOver = 15, slowest = 2;
    const v3d ball = ballToFollow(*this, ballPos, teamInPlay);
    std::optional<v3d> push; // where the man on the ball will be
    if (match.teamInPlay == homeAway) {
        if (cPlayer* onBall = players.find(match.playerOnBall))
            push = ball + pitchPos(onBall->getVelocity(0));
    }
    const float line =
        options.destOffside
            ? otherTeam->findDestOffsideLine(otherTeam->formationToPos(-ball, NO_SIDE, 0), -ball)
            : otherTeam->findOffsideLine(0, 0);
    lastOffsideLine = line - onside;
    const FormationPoints slots = formationToPos(ball, teamInPlay, options.biasMod);
    float longest = SHORTEST;
    for (const auto& [position, player] : teamPos) {
        if (isIgnored(options, position)) continue;
        player->formationPosChanged = false;
        player->formationRunSpeed = options.speed;
        const auto place = GetBallFormationPosition(*player, ball, slots[position - 1], options, push);
        if (!place) continue;
        const v3d target = pitchPos(*place);
        player->lastFormationFromBallPos = target;
        const indyTypes busy = player->getIndyType(0);
        if ((player->hasRun() && busy == indyTypes::NONE) || busy == indyTypes::OCCUPIED) {
            player->makingIndependentRun = player->formationPosChanged = true;
            continue;
        }
        float speed = paceTo(v3d::distXY(player->getPosition(0), target));
        if (player->formationRunSpeed == 0) {
            speed = player->maxSpeed(true);
            const v3d way = ballPos - target;
            const float distance = std::hypot(way.x / 2, way.y);
            if (distance > farFromBall)
                speed = std::max(slowest, speed - (speed - slowest) * (distance - farFromBall) / slowsOver);
        }
        longest = std::max(longest, cFormation::StartFormationRun(*player, target, speed, options));
    }
    offsideTrapLine = -HALF_LENGTH;
    return longest;
}

namespace {

v3d keeperInGoalmouth(cPlayer& keeper, const v3d& ball, float& speed) {
    constexpr float steepAngle = 0.9599311f, post = cMatchSetup::dimensions.goal.y / 2, farthest = 11;
    const cTeam& side = keeper.team;
    const float depth = ball.x + HALF_LENGTH, width = std::abs(ball.y);
    if ((depth < 25 && width < 20) || side.match.afterGoalmouthDeadball == -side.goalDirection) {
        if (v3d::distXY(keeper.getPosition(0), cPlaces::goal[side.dirIndex]) < 7) speed = 5;
        const bool isSteep = 0.85f * std::atan2(width, depth) > steepAngle && width > post
                             && width < cPitch::PENALTY_AREA_HALF_WIDTH;
        if (isSteep) return {-52.5f, ball.y < 0 ? -post : post, 0};
        return v3d{-54, 0, 0} + v3d::normScale({depth + 4, ball.y, 0}, 1.5f);
    }
    const float out = depth / cSoccerEngine::pitchLength * cPitch::PENALTY_AREA_LENGTH;
    const bool isModern = keeper.GetPlayerRole(false) == PlayerRoles::MODERN_KEEPER;
    return {(isModern ? std::min(out, farthest) : std::min(1.05f * out, farthest + 5)) - HALF_LENGTH,
            ball.y / cSoccerEngine::pitchWidth * cMatchSetup::dimensions.goal.y, 0};
}

} // namespace

// While the ball of a corner or free kick is loose near the goal, everybody stays about where he is.
float cTeam::formationToCornerBallPos(const v3d& ballPos, Side teamInPlay,
                                      const cFormation::cFormationOptions& options) {
    constexpr float towardsGoal = 6, touchline = 37;
    const v3d ball = ballToFollow(*this, ballPos, teamInPlay);
    cRand& rand = match.rand;
    float longest = SHORTEST;
    for (const auto& [position, player] : teamPos) {
        if (position < 1 || position > numStarting || isIgnored(options, position)) continue;
        if (player->hasRun() || player->getIndyType(0) == indyTypes::OCCUPIED) continue;
        float speed = options.speed;
        v3d place;
        if (player->isKeeper()) {
            place = keeperInGoalmouth(*player, ball, speed);
        } else {
            place = v3d::flattenZ(pitchPos(player->startPosition));
            if (match.afterDirectFreekick) {
                const auto end = static_cast<float>(match.afterGoalmouthDeadball * goalDirection);
                place += v3d::normScale(v3d{HALF_LENGTH * end, 0, 0} - place, towardsGoal);
            }
            const float x = rand.Float();
            const float y = rand.Float();
            place += v3d{6 * x - 3, 4 * y - 2, 0};
        }
        place.x = std::clamp(place.x, -HALF_LENGTH, HALF_LENGTH);
        place.y = std::clamp(place.y, -touchline, touchline);
        const v3d target = pitchPos(place);
        speed = speed != 0 ? paceTo(v3d::distXY(player->getPosition(0), target)) : player->maxSpeed(true);
        longest = std::max(longest, cFormation::StartFormationRun(*player, target, speed, options));
    }
    offsideTrapLine = -HALF_LENGTH;
    return longest;
}

float cTeam::scaleFormations(const v3d& ball, Side teamInPlay, const cFormation::cFormationOptions& own,
                             const cFormation::cFormationOptions& others, float time) {
    time = std::max(time, formationToBallPos(ball, teamInPlay, own));
    time = std::max(time, otherTeam->formationToBallPos(ball, teamInPlay, others));
    match.adjustRunSpeeds(time);
    return time;
}

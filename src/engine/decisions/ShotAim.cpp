#include "engine/people/cPlayer.h"
#include "engine/pitch/Lines.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float WORST_ANGLE = 0.3490659f; // 20 degrees, to the side and upwards
constexpr float MAX_ELEVATION = 0.5235988f;

float held(float value) {
    return std::clamp(value, 0.0f, 1.0f);
}

float speedFrom(const cRange& range, float share) {
    return range.min + share * (range.max - range.min);
}

// The opponents between the ball and the goal
struct Crowd {
    std::vector<cPlayer*> players;
    float pressure; // 1: two of them are at the ball

    Crowd(cPlayer& shooter, const v3d& ball, int goalDirection, float interval) {
        const auto direction = static_cast<float>(goalDirection);
        int close = 0;
        for (const auto& [position, opponent] : shooter.team.otherTeam->teamPos) {
            const v3d at = opponent->getPosition(interval);
            const bool ahead = at.x * direction > ball.x * direction && at.x * direction < 52.5f;
            if (!ahead || at.y < std::min(ball.y, -POST) || at.y > std::max(ball.y, POST)) continue;
            players.push_back(opponent);
            if (v3d::dist(at, ball) < 1) ++close;
        }
        pressure = close >= 2 ? 1 : 0;
    }
};

// A third of the goal's height: low, middle or high
int chooseHeight(cRand& rand, float dist) {
    if (dist < 4) return 0;
    if (dist < 8) return rand.list({0, 1});
    return dist < 20 ? rand.list({0, 1, 2}) : rand.list({0, 2});
}

// Right in front of the goal he just pushes the ball over the line, inside the nearer post.
std::optional<float> tapInAim(const v3d& ball, const v3d& toGoal) {
    const float inside = POST - std::abs(ball.y);
    if (std::abs(toGoal.x) > aiDefines::maxDistTapIn || inside <= -aiDefines::outPostTapIn)
        return std::nullopt;
    if (inside >= aiDefines::inPostAimTapIn) return ball.y;
    return std::copysign(POST - aiDefines::inPostAimTapIn, ball.y);
}

float headerSpeed(cPlayer& player, const v3d& toGoal, float interval) {
    const cRange& head = cMatchSetup::kick.head;
    const float speed = head.max - (head.max - head.min) * player.match.rand.Float();
    const v3d ball = player.match.ball.getVelocity(interval);
    if (v3d::dot(ball, toGoal) <= 0) return speed;
    return std::min(speed + 0.4f * ball.length(), 25.0f); // the cross lends it pace
}

} // namespace

v3d cPlayer::getVecToGoal(float interval) {
    return cPlaces::goal[team.attackedEnd()] - match.ball.getPosition(interval);
}

shotTypes cPlayer::selectShotType(float interval) {
    const float ball = match.ball.getPosition(interval).z;
    if (ball <= aiDefines::maxHeightKick) return shotTypes::KICK;
    return ball <= aiDefines::maxHeightVolley ? shotTypes::VOLLEY : shotTypes::HEADER;
}

cPlayer::cShotAimRes cPlayer::getShotAim(int goalDirection, const v3d& toGoal, float distToGoal,
                                         shotTypes shotType, float interval) {
    cRand& rand = match.rand;
    const v3d ball = match.ball.getPosition(interval);
    const int end = goalDirection > 0;
    const Crowd crowd(*this, ball, goalDirection, interval);
    auto lane = [&](const v3d& to) {
        return team.otherTeam->getInterceptors(ball, to, crowd.players, 1, interval);
    };
    const cInterceptors centre = lane(cPlaces::goal[end]);
    const cInterceptors left = lane(end == 1 ? cPlaces::frontPost[end] : cPlaces::backPost[end]);
    const cInterceptors right = lane(end == 1 ? cPlaces::backPost[end] : cPlaces::frontPost[end]);
    const shotAimWidth side = selectShotSide(centre, left, right);

    cShotAimRes aim;
    aim.pressure = crowd.pressure;
    int height = 0;
    std::optional<float> across;
    if (shotType == shotTypes::HEADER) {
        aim.shotType = shotTypes::HEADER;
        height = rand.list({0, 1, 2});
        aim.speed = headerSpeed(*this, toGoal, interval);
    } else {
        height = chooseHeight(rand, distToGoal);
        const float power = rand.bellCurve(4) + 0.5f;
        across = tapInAim(ball, toGoal);
        const bool placed = across || distToGoal <= aiDefines::maxDistPlaced;
        aim.shotType = placed ? shotTypes::PLACED : shotTypes::DRIVE;
        aim.speed = speedFrom(placed ? cMatchSetup::kick.strike : cMatchSetup::kick.drive, power);
    }
    if (!across) {
        const float inside = POST - 0.5f - rand.Float();
        const float toTheRight = side == shotAimWidth::MIDDLE  ? 0
                                 : side == shotAimWidth::RIGHT ? inside
                                                               : -inside;
        across = toTheRight * static_cast<float>(goalDirection);
    }
    const float third = BAR / 3;
    aim.aimPos = {cPlaces::goal[end].x, *across, third * static_cast<float>(height) + third * rand.Float()};
    return aim;
}

// The lane that is free, or the one whose blocker comes latest
shotAimWidth cPlayer::selectShotSide(const cInterceptors& centre, const cInterceptors& left,
                                     const cInterceptors& right) {
    using enum shotAimWidth;
    const bool leftFree = left.interceptors.empty();
    const bool rightFree = right.interceptors.empty();
    if (centre.interceptors.empty()) return MIDDLE;
    if (leftFree && rightFree) return match.rand.list({LEFT, RIGHT});
    if (leftFree) return LEFT;
    if (rightFree) return RIGHT;
    auto beats = [&](float ratio, float other) { return ratio < other - 0.1f + 0.2f * match.rand.Float(); };
    const bool goesLeft = beats(left.bestRatio, centre.bestRatio);
    const float best = goesLeft ? left.bestRatio : centre.bestRatio;
    if (beats(right.bestRatio, best)) return RIGHT;
    return goesLeft ? LEFT : MIDDLE;
}

namespace {

// How much a shot goes astray: by the kind of shot and by the skills that it asks for
struct Accuracy {
    float worst;
    float best;
    float skill;

    float value() const { return 10 * (worst - (worst - best) * skill); }
};

Accuracy accuracyOf(cPlayer& shooter, float distToGoal, shotTypes shotType, specialShotTypes specialType) {
    const SePlayerInfo& skills = shooter.attributes;
    if (specialType == specialShotTypes::FREE_KICK) return {1.5f, 0.7f, skills.freekicks};
    if (specialType == specialShotTypes::PEN) return {0.15f, 0.05f, skills.penalties};
    if (shotType == shotTypes::HEADER) return {4.1f, 4, (skills.finishing + skills.aerialAbility) / 2};
    float sum = skills.finishing;
    float count = 1;
    auto asks = [&](float skill) {
        sum += skill;
        ++count;
    };
    if (distToGoal > 15) asks(skills.longshots);
    const v3d ball = shooter.match.ball.getPosition(0);
    cPlayer* nearest = shooter.team.otherTeam->getClosePlayer2(ball, 0, {}).player;
    if (nearest && v3d::dist(nearest->getPosition(0), ball) < 2) asks(skills.composure);
    return {4.1f, 4, sum / count};
}

} // namespace

cPlayer::cShotAimRes cPlayer::selectShotAim(int goalDirection, const v3d& toGoal, float distToGoal,
                                            shotTypes shotType, specialShotTypes specialType) {
    cRand& rand = match.rand;
    const auto direction = static_cast<float>(goalDirection);
    cShotAimRes aim = getShotAim(goalDirection, toGoal, distToGoal, shotType, 0);
    const bool header = aim.shotType == shotTypes::HEADER;

    const float time = match.time - match.prevStateTime + (inControl() ? 1 : 0);
    const float haste = 2 * (1 - std::min(time, 2.0f) / 2) + 2 * held(aim.pressure);
    const float mood = rand.Float();
    const float wild =
        header ? (haste + 2 * mood) * 0.04f : (haste + 5 * held((aim.speed - 15) / 25) + 3 * mood) * 0.01f;
    const float value = accuracyOf(*this, distToGoal, shotType, specialType).value();
    if (specialType == specialShotTypes::FREE_KICK) aim.speed *= 1.1f;
    if (specialType == specialShotTypes::PEN) aim.speed *= 1.2f;

    const float vertical = header ? aiDefines::maxHeadedShotErrV : aiDefines::maxShotErrV;
    const float shareH = rand.Float();
    const float shareV = rand.Float();
    const auto side = static_cast<float>(rand.Toss(0.5f));
    const float errorH = std::min(aiDefines::maxShotErrH * wild * value * shareH, WORST_ANGLE) * side;
    const float errorV = std::min(vertical * wild * value * shareV, WORST_ANGLE);

    const v3d ball = match.ball.getPosition(0);
    v3d way = v3d::rotateXY(aim.aimPos - ball, errorH);
    way = v3d::rotateXZ(way, errorV * direction); // upwards at both ends
    if (way.x * direction < 0.1f) way.x = 0.1f * direction;
    aim.pos = ball + way * ((aim.aimPos.x - ball.x) / way.x);
    aim.errorH = aiDefines::maxShotErrH * value;
    aim.errorV = vertical * value;
    return aim;
}

// Inside a post and below the bar, over the wall
cPlayer::cShotAimRes cPlayer::selectFreekickAim(int goalDirection) {
    cRand& rand = match.rand;
    const auto side = static_cast<float>(rand.Toss(0.5f));
    const float height = 1.5f + 0.94f * rand.Float();
    const float power = rand.bellCurve(4) + 0.5f;
    const float share = rand.Float();
    const v3d error = rand.randXY((1.4f + 1.6f * (1 - attributes.freekicks)) * share);

    cShotAimRes aim;
    aim.aimPos = {52.0f * static_cast<float>(goalDirection), 3.51f * side, height};
    aim.pos = aim.aimPos + v3d{0, error.x, error.y};
    aim.speed = speedFrom(cMatchSetup::kick.drive, power);
    aim.shotType = shotTypes::DRIVE;
    aim.errorH = error.x;
    aim.errorV = error.y;
    return aim;
}

float cPlayer::getShotAngle(float distToGoal, const v3d& toTarget) {
    if (distToGoal >= 15)
        return std::min((distToGoal - 15) / (45 - 2.5f * toTarget.z) * MAX_ELEVATION, MAX_ELEVATION);
    return std::clamp(std::atan2(toTarget.z, toTarget.getLengthXY()), 0.01f, 0.55f);
}

namespace {

// How wide the goal looks from there
float mouthAngle(const v3d& ball, const v3d& goal) {
    const float one = std::atan2(goal.x - ball.x, -POST - ball.y);
    const float other = std::atan2(goal.x - ball.x, POST - ball.y);
    return std::abs(one - other);
}

// A side that leads comfortably doesn't force it.
float leadFactor(int lead) {
    constexpr float FACTORS[] = {1, 1, 0.9f, 0.7f, 0.5f, 0.3f};
    return FACTORS[std::clamp(lead, 0, 5)];
}

// What the forwards are told about shots from afar
struct Range {
    float beyond; // metres past the first fifteen, from where nobody shoots any more
    float luck;   // how often somebody tries it though the way is blocked
};
constexpr std::array<Range, 4> ranges{{{15, 0.05f}, {15, 0.05f}, {8, 0.04f}, {20, 0.2f}}}; // orders from 1

// Now and then somebody tries his luck from afar when the way is blocked.
bool triesHisLuck(cPlayer& shooter) {
    const cTeam& team = shooter.team;
    const v3d place = team.pitchPos(shooter.startPosition);
    if (place.x < 25.5f || place.x > 37.5f || std::abs(place.y) > 22.15f) return false;
    const v3d goal = cPlaces::goal[team.attackedEnd()];
    const v3d ahead = shooter.startPosition + v3d::normScale(goal - shooter.startPosition, 5);
    if (team.otherTeam->CountPlayersInCircle(ahead, 5, 0) == 0) return false;
    const float luck = ranges[team.inst.attforwards].luck;
    return shooter.match.rand.Float() < (team.getGoalDifference() < 4 ? luck : std::min(luck, 0.05f));
}

} // namespace

float cPlayer::checkShoot(float interval) {
    const v3d ball = match.ball.getPosition(interval);
    const v3d goal = cPlaces::goal[team.attackedEnd()];
    const float dist = v3d::dist(ball, goal);
    const bool header = selectShotType(interval) == shotTypes::HEADER;
    if (header && dist > 15) return 0;

    float score = 20 * mouthAngle(ball, goal) * std::atan2(BAR, dist) * match.weights.shoot
                  * (1 - held((dist - 15) / ranges[team.inst.attforwards].beyond));
    if (dist < 12)
        score *= 4;
    else if (dist < 16)
        score *= std::max(1.0f, match.rand.Float() + 0.2f + 0.2f * attributes.flair);
    score *= leadFactor(team.getGoalDifference());
    return !header && triesHisLuck(*this) ? (score + 1) * 100000 : score;
}

#include "engine/Angles.h"
#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/cGameutil.h"
#include "engine/decisions/Receivers.h"
#include "engine/decisions/Weighing.h"
#include "engine/team/Orders.h"

#include <algorithm>
#include <cmath>

namespace {

// By distance
constexpr float backpassDist[] = {0, -1, 5, 0.4f, 10, 1, 25, 0.5f, 40, 0};
constexpr float backpassSpace[] = {0, 0, 3, 0.3f, 10, 1}; // the nearest opponent of the receiver
// What a metre forwards or backwards counts, by distance
constexpr float upfield[] = {0, 2, 0.25f, 1, 1, 1};
constexpr float downfield[] = {0, -2, 0.35f, 0, 0.8f, 0, 1, -1};

constexpr float GROUND_FRICTION = 0.32f; // of a pass that is played flat
constexpr float FLAT_AIR_FRICTION = 0.2f;
constexpr float LATE = 5100; // seconds: what counts then is the score
constexpr Arc PASS_ARC{PI / 4, PI / 12};

bool holdsTheLead(const cTeam& team) {
    const int lead = team.getGoalDifference();
    return lead > 4 || (lead > 1 && team.match.time > LATE);
}

float roomAround(const cPlayer& player) { // squared distance of the nearest opponent
    return player.team.otherTeam->GetNearestPlayerQuick(player.startPosition, -1, true).dist;
}

float spaceScore(const cPlayer& player) {
    return 1.5f * std::min(15.0f, std::sqrt(roomAround(player)));
}

// How a pass is struck is a matter of mood; `before` is what the last candidate got
PlayerAnimation kickAnimation(cRand& rand, PlayerAnimation before) {
    using enum PlayerAnimation;
    const float mood = rand.Float();
    if (mood < 0.1f) return PASS_CURL;
    if (mood < 0.2f) return PASS_CUT;
    if (mood < 0.3f) return PASS_SLICE;
    if (mood < 0.5f) return PASS_STRAIGHT;
    return mood < 0.8f ? PASS_SIDEFOOT : before;
}

// A pass that is tried out: he turns, kicks from where he then stands, and the receiver must be first
struct Pass {
    cPlayer& passer;
    cPlayer& receiver;
    cRange speedRange;
    float interval;
    PlayerAnimation animation = PlayerAnimation::PASS_SHORT;
    cFootTurnRes footTurn{};
    v3d target{};

    bool canTurn(const v3d& from, const v3d& to, float interceptTime) {
        footTurn = passer.chooseFootAndTurn(from, to, PASS_ARC, interval, animation);
        return footTurn.turn.success && footTurn.turn.time < interceptTime;
    }
    float kickTime() const { return interval + footTurn.turn.time; }
    v3d kickStart() const {
        if (footTurn.turn.time < AT_ONCE) return passer.match.ball.getPosition(interval);
        return footTurn.playerPos + footTurn.offsetFromBall;
    }
    // Also tells by how much the nearest opponent misses it
    bool arrives(float* spare = nullptr) {
        const p3d flight = passer.calcKick({.target = target,
                                            .speedRange = speedRange,
                                            .friction = GROUND_FRICTION,
                                            .airFriction = FLAT_AIR_FRICTION,
                                            .stayFlat = true,
                                            .interval = kickTime(),
                                            .startPos = kickStart()});
        std::array<cPlayer*, cTeam::numStarting + 2> around{&receiver};
        std::size_t count = 1;
        for (const auto& [position, opponent] : passer.team.otherTeam->teamPos) around[count++] = opponent;
        const cInterceptPointGenResult first =
            passer.interceptPointGen(flight, std::span(around).first(count), SEARCH_STEP, 0, {true, true},
                                     PruneUp::NOBODY, false, interval, footTurn.turn.time);
        if (first.player0 != &receiver || first.player1) return false;
        if (spare) *spare = first.minInterceptDist;
        footTurn.receiver = &receiver;
        footTurn.receiverPos = passer.getBestInterceptPoint(
            passer.match.ball.posList, first.index0, first.index1, SEARCH_STEP, footTurn.interceptTime);
        footTurn.interceptTime += footTurn.turn.time;
        return true;
    }
    Info options() const {
        const bool turns = footTurn.turn.time >= AT_ONCE;
        return {{key::intent, subPlan::PASS},
                {key::passPos, target},
                {key::kickSpeed, speedRange},
                {key::alongGround, true},
                {key::footTurn, footTurn},
                {key::animId, animation},
                {key::nextIntent, turns ? subPlan::TURN : subPlan::PASS}};
    }
};

// A side kicks off with a short one.
std::span<const float> lengths(const cPlayer& passer, specialShotTypes restart) {
    constexpr cInstructions kickOff{.passingstyleid = 1};
    return PassingStyle::of(restart == specialShotTypes::KICKOFF ? kickOff : passer.team.inst).lengths;
}

// Distance and progress
float wayScore(const cPlayer& passer, float dist, float progress, specialShotTypes restart, bool keepsLead) {
    const PassingStyle& style = PassingStyle::of(passer.team.inst);
    const float distance = cGameutil::scoreFromArray(dist, lengths(passer, restart)) * style.lengthCounts;
    if (restart == specialShotTypes::KICKOFF) return distance;
    if (keepsLead) progress = 0;
    if (style.countsEveryMetre) return distance + std::max(progress, 0.0f);
    if (progress > 0) return distance + progress * cGameutil::scoreFromArray(dist, upfield);
    return distance - progress * cGameutil::scoreFromArray(dist, downfield);
}

// Midfielders who are to run at the defence pass a bit less.
bool ratherRuns(cPlayer& passer, float x) {
    const cInstructions& inst = passer.team.inst;
    if (passer.type != midfield) return false;
    const bool asked =
        inst.attmidfielders == 3 || (inst.attforwards == 1 && passer.match.rand.Float() > 0.5f);
    return asked && x < 15;
}

} // namespace

void cPlayer::getBestPassScore(cDecisionResult& result, float& highScore, bool allowTurn,
                               specialShotTypes specialType, float interceptTime, float interval) {
    const v3d from = getPosition(interval);
    const float depth = team.pitchPos(from).x;
    const v3d ownGoal = cPlaces::goal[team.dirIndex];
    const bool keepsLead = depth > -25 && holdsTheLead(team);
    PlayerAnimation animation = PlayerAnimation::PASS_SHORT;
    std::optional<Pass> best;
    float bestScore = 0;
    for (cPlayer* mate : team.GetPlayersInCircle(from, 35, interval)) {
        if (mate == this) continue;
        const bool isAhead = team.pitchPos(mate->startPosition).x > team.pitchPos(startPosition).x;
        const bool hard = isAhead && match.rand.Float() < 0.5f;
        const cRange speed = hard ? cMatchSetup::kick.fastPass : cMatchSetup::kick.pass;
        const v3d to = mate->receiveBallPos(from, speed.min, speed.max, interval);
        const float progress = (team.pitchPos(to).x - depth) * 0.25f;
        Weighing worth;
        const auto settle = [&](std::string_view against) {
            match.host.Weighed(*this, eOnBallDecisions::PASS_FORWARDS, {*mate, to, worth, against});
        };
        if (passGoesThroughBox(ownGoal, from, to)) {
            settle("Through our own box");
            continue;
        }
        if (specialType == specialShotTypes::FREE_KICK && progress < 0) continue;

        worth.add("Way", wayScore(*this, v3d::dist(from, to), progress, specialType, keepsLead),
                  lengths(*this, specialType));
        if (depth > -37 && depth < 32)
            worth.add("Flank", 7 * flankScore(team, team.pitchPos(to).y, anywhereScore(team.pitchPos(to).y)));
        if (const float share = playmaking(*mate)) worth.add("Playmaker", 5 * share);
        if (mate->currentTacticalPos == Tactics::TacticalPos::DC) // less and less, when nothing comes of it
            worth.add("Builds up from the back", 2.5f * team.patience);
        if (ratherRuns(*this, depth)) worth.multiply("Rather runs", 0.8f);
        worth.add("Room around him", spaceScore(*mate));
        if (mate->isKeeper()) worth.multiply("Keeper", 0.5f);
        if (worth.score < bestScore) {
            settle("Another one is worth more");
            continue;
        }

        animation = kickAnimation(match.rand, animation);
        Pass pass{*this, *mate, speed, interval, animation};
        if (!pass.canTurn(from, to, interceptTime) || (pass.footTurn.turn.time > 0 && !allowTurn)) {
            settle("No time to turn");
            continue;
        }
        const float offside = team.otherTeam->findOffsideLine(pass.kickTime(), getOffsideError());
        if (team.pitchPos(mate->getPosition(pass.kickTime())).x > offside) {
            settle("Offside");
            continue;
        }
        pass.target = mate->receiveBallPos(pass.kickStart(), speed.min, speed.max, pass.kickTime());
        if (!pass.arrives()) {
            settle("An opponent is there first");
            continue;
        }
        settle("");
        best.emplace(pass);
        bestScore = worth.score;
    }
    if (!best) return;
    highScore = bestScore * match.weights.pass;
    result.SetAsCompleted(highScore, best->options());
}

namespace {

struct BackPass {
    cPlayer* mate;
    Weighing safety;
};

// How safe a ball back to him would be; also settles how hard it would be played
std::optional<Weighing> rateBackPass(cPlayer& passer, cPlayer& mate, const v3d& ball, float interval) {
    cRand& rand = passer.match.rand;
    const cTeam& team = passer.team;
    const bool isAhead = team.pitchPos(mate.startPosition).x > team.pitchPos(passer.startPosition).x;
    const bool hard = isAhead && rand.Float() < 0.5f;
    mate.tempPassType = hard ? cMatchSetup::kick.fastPass : cMatchSetup::kick.pass;
    const v3d to = mate.receiveBallPos(ball, mate.tempPassType.min, mate.tempPassType.max, interval);
    const bool safeWay = !cPlayer::passGoesThroughBox(cPlaces::goal[team.dirIndex], ball, to);
    const bool goesBack = team.pitchPos(ball).x > team.pitchPos(to).x - 3;
    if (!mate.isKeeper() && !(safeWay && goesBack)) return {};

    Weighing safety;
    safety.add("Way", cGameutil::scoreFromArray(v3d::dist(to, ball), backpassDist) + 0.1f * rand.Float());
    const float room = std::min(100.0f, roomAround(mate));
    if (const float space = cGameutil::scoreFromArraySqrd(room, backpassSpace))
        safety.multiply("Room around him", space);
    if (mate.currentTacticalPos == Tactics::TacticalPos::DC)
        safety.multiply("Builds up from the back", 1 + 0.2f * team.patience);
    if (!mate.isKeeper()) return safety;
    if (room < 15) return {};
    safety.multiply("Keeper", 0.75f);
    return safety;
}

// Leaders play back more often, who trails late doesn't, and nobody does it for ever.
float backPassMood(const cTeam& team) {
    const int lead = team.getGoalDifference();
    float mood = lead > 4 ? 500.0f : 0;
    if (team.match.time > LATE) mood += lead > 0 ? 200.0f : lead < 0 ? -1000.0f : 0;
    return mood - 125 * team.playedSafeCount - 150 * (1 - team.patience);
}

} // namespace

void cPlayer::getBackPassScore(cDecisionResult& result, float& highScore, float interceptTime,
                               float interval) {
    const v3d ball = match.ball.getPosition(interval);
    if (team.pitchPos(ball).x < -30) return;
    std::vector<BackPass> candidates;
    for (cPlayer* mate : team.GetPlayersInCircle(ball, 40, interval)) {
        if (mate == this) continue;
        if (const std::optional<Weighing> safety = rateBackPass(*this, *mate, ball, interval)) {
            candidates.push_back({mate, *safety});
        }
    }
    std::stable_sort(candidates.begin(), candidates.end(),
                     [](const BackPass& a, const BackPass& b) { return a.safety.score > b.safety.score; });

    PlayerAnimation animation = PlayerAnimation::PASS_SHORT;
    for (auto& [mate, worth] : candidates) {
        const auto settle = [&, &mate = mate, &worth = worth](std::string_view against) {
            match.host.Weighed(*this, eOnBallDecisions::PASS_BACKWARDS,
                               {*mate, mate->startPosition, worth, against});
        };
        worth.multiply("Weight", match.weights.backPass);
        worth.add("Mood", backPassMood(team));
        const float score = worth.score;
        highScore = std::max(highScore, score);
        const cRange speed = mate->tempPassType;
        animation = kickAnimation(match.rand, animation);
        Pass pass{*this, *mate, speed, interval, animation};
        if (!pass.canTurn(ball, mate->receiveBallPos(ball, speed.min, speed.max, interval), interceptTime)) {
            settle("No time to turn");
            continue;
        }
        pass.target = mate->getPosition(pass.kickTime());
        float spare = 0;
        if (!pass.arrives(&spare) || spare >= -3) {
            settle("An opponent is too near");
            continue;
        }
        settle("");
        pass.footTurn.receiverPos = pass.target;
        Info options = pass.options();
        options.set(key::backpass, true);
        result.SetAsCompleted(score + spaceScore(*mate), options);
        return;
    }
}

void cPlayer::getSpaceBallScore(cDecisionResult& result, float& highScore, float interceptTime,
                                float interval) {
    result.SetAsConsidered();
    for (const cSpaceBallResult& ball : team.spaceBallScore(*this, highScore, interceptTime, interval)) {
        const bool turns = ball.footTurn.turn.time >= AT_ONCE;
        Info options{{key::intent, subPlan::SPACE_BALL},
                     {key::passPos, ball.target},
                     {key::alongGround, ball.alongGround},
                     {key::speedRange, ball.speedRange},
                     {key::curl, getCrossCurl(ball.target, interval)},
                     {key::radius, ball.error},
                     {key::footTurn, ball.footTurn},
                     {key::nextIntent, turns ? subPlan::TURN : subPlan::SPACE_BALL}};
        if (v3d::dist(ball.target, getPosition(interval)) < 25) options.set(key::angle, -1);
        const float score =
            ball.score * confidence.get(0) * (1 + 1.05f * attributes.flair) + 125 * (1 - team.patience);
        result.SetAsCompleted(score, options);
        highScore = std::max(highScore, score);
    }
}

std::optional<cPlayer::cPlayerPos> cPlayer::getBestThrowScore() {
    const v3d from = getPosition(0);
    const cRange speed = cMatchSetup::kick.place;
    std::optional<cPlayerPos> best;
    float bestDist = 1000;
    for (cPlayer* mate : team.GetPlayersInCircle(from, 25, 0)) {
        if (mate == this || !cSoccerEngine::isOnPitch(mate->getPosition(0), 0)) continue;
        const v3d to = mate->receiveBallPos(from, speed.min, speed.max, 0);
        const float dist = v3d::dist(from, to);
        if (dist < 3 || dist >= bestDist) continue;
        const float elevation = std::clamp((dist - 15) / 40 * PI / 6, PI / 12, PI / 6);
        const p3d flight = calcKickFromAngle(elevation, from, to, {}, 0);
        const cInterceptPointGenSingleResult reach =
            mate->interceptPointGenSingle(flight, meConst::gTimeStep, 0, true, 0, 0);
        if (!reach.hit) continue;
        const cInterception cut =
            team.otherTeam->checkInterception({.posList = match.ball.posList,
                                               .idxList = reach.idxList,
                                               .first = static_cast<int>(reach.idxList.size()) - 1,
                                               .extraTime = 0.05f});
        if (cut.player) continue;
        best = {mate, to};
        bestDist = dist;
    }
    match.ball.setPlayer(this);
    return best;
}

std::vector<cPlayer*> cPlayer::getPlayersInRect(int goalDirection, const v3d& pos, float lowX, float highX,
                                                float lowY, float highY, float interval) {
    std::vector<cPlayer*> inside;
    for (const auto& [number, player] : team.players) {
        const v3d at = v3d::pitchPos(static_cast<float>(goalDirection), player->getPosition(interval)) - pos;
        if (at.x > lowX && at.x < highX && at.y > lowY && at.y < highY) inside.push_back(player);
    }
    return inside;
}

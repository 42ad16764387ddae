#include "engine/shape/cTeam.h"
#include "engine/team/Orders.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float SLIDE_AHEAD = 0.3f; // seconds of the dribbler's way that a slider reckons with

// What a slider can reach from where he runs
struct Slide {
    v3d way;
    float dist;
    float reach;

    Slide(cPlayer& slider, const v3d& target) : way(target - slider.getPosition(0)), dist(way.length()) {
        const float closing = v3d::dot(v3d::normalize(way), slider.getVelocity(0));
        reach = (5 * slider.attributes.tackling + std::clamp(closing + 5, 7.0f, 11.0f) + 2) * 0.7f;
    }
    static float speedOf(cPlayer& slider, const v3d& way) {
        const float closing = v3d::dot(v3d::normalize(way), slider.getVelocity(0));
        return (2 * slider.attributes.tackling + std::clamp(closing + 5, 7.0f, 11.0f)) * 0.7f;
    }
};

// How a plan fills the patience again; negative: it costs some
float patienceGain(const cTeam& team, const cPlan& plan) {
    switch (plan.intent) {
    case subPlan::DRIBBLE:
        return 0.01f;
    case subPlan::HOLD_BALL:
    case subPlan::STANDOFF:
        return -0.02f;
    case subPlan::SHOOT:
        return 0.5f;
    case subPlan::LONG_BALL:
    case subPlan::SPACE_BALL:
        return 0.1f;
    case subPlan::PASS:
        break;
    default:
        return 0;
    }
    if (!plan.actionInfo.has(key::passPos)) return 0;
    const v3d way = plan.actionInfo.at(key::passPos) - team.match.ball.startPosition;
    return std::clamp((team.pitchPos(way).x - 5) / 25, -1.0f, 0.3f) * 0.1f;
}

} // namespace

// The keeper comes out for a dribbler who has only him to beat.
void cTeam::KeeperCharge(const v3d& /*ball*/) {
    cPlayer* dribbler = match.playerWithBall;
    cPlayer* keeper = teamPos.find(1);
    if (match.action != actions::DRIBBLE || !match.currentlyPlayerWithBall || !dribbler || !keeper) return;
    float lastLine = 0;
    for (const auto& [position, player] : teamPos) {
        const Tactics::TacticalPos place = player->currentTacticalPos;
        const bool defends = place == Tactics::TacticalPos::DC || place == Tactics::TacticalPos::DLR;
        if (position > 1 && defends) lastLine = std::min(lastLine, pitchPos(player->startPosition).x);
    }
    const v3d toGoal = dribbler->getVecToGoal(0);
    const float depth = pitchPos(dribbler->startPosition).x;
    if (depth >= lastLine || depth >= -26 || toGoal.lengthSquared() >= 400) return;
    if (!dribbler->inShootingRange(match.ball.getPosition(0), toGoal)) return;

    const v3d target = pitchPos(v3d::distanceFrom(dribbler->stateEndPosition, 1, cPlaces::goal[dirIndex]));
    keeper->currentFormationData.formationAction = formationActions::KEEPER_CHARGE;
    keeper->formationPosition = target;
    formationReport.formationPositions[0] = {target.x, target.y};
    keeperCharging = 4;
}

void cTeam::botSlideTackle() {
    const MatchSwitches& switches = match.host.switches;
    if ((switches.noSlides || switches.weakComputer) && match.managedTeam != homeAway) return;
    const float mood = match.rand.Float();
    const bool opponentsRun = otherTeam->slideDribbleCount >= 1 && match.teamInPlay != homeAway
                              && match.prevTeamInPlay != homeAway && match.playerOnBall >= 2;
    cPlayer* dribbler = match.player({match.playerOnBall, match.teamInPlay});
    if (mood < 0.925f || !opponentsRun || !dribbler) return;

    const v3d target = dribbler->getPosition(SLIDE_AHEAD);
    cPlayer* best = nullptr;
    float bestValue = -1;
    for (const auto& [number, player] : players) {
        if (player->isKeeper() || player->isIndependent(0)) continue;
        const Slide slide(*player, target);
        const float value = Slide::speedOf(*player, slide.way) * SLIDE_AHEAD - slide.dist;
        if (slide.dist >= slide.reach || value <= bestValue) continue;
        best = player;
        bestValue = value;
    }
    if (best && match.rand.Float() < 0.5f * best->attributes.aggression + 0.1f) slidingTackleAction(*best);
}

void cTeam::slidingTackleAction(cPlayer& player) {
    cPlayer* dribbler = match.player({match.playerOnBall, match.teamInPlay});
    if (!dribbler) return;
    const Slide slide(player, dribbler->getPosition(SLIDE_AHEAD));
    const float length = std::min(slide.dist, slide.reach);
    const v3d target = clampToPitch(player.getPosition(0) + v3d::normScale(slide.way, length), 0);
    player.removeRun();
    player.move(target, 1, Slide::speedOf(player, slide.way), 0, 0, 5);
    player.run.slowToStop(30, 1);
    player.run.addSection(player.run.stop, player.run.endPosition(), {});
    player.run.stop += 0.4f; // on the ground
    player.setIndependent(indyTypes::SLIDING, 0, 0);

    cPlayerAnimation tackle;
    tackle.animationID = PlayerAnimation::SLIDE_TACKLE;
    tackle.time = match.time;
    tackle.contactPos = match.ball.getPosition(0);
    player.AddPlayerAnimation(tackle);
}

// With the ball a side grows impatient, the sooner when it is behind; bold play calms it.
void cTeam::UpdatePatience(const cPlan& plan, float interval) {
    const auto lead = static_cast<float>(getGoalDifference());
    float haste = 0;
    if (lead >= 1)
        haste = -(std::clamp(lead / 3 * 0.9f, 0.0f, 0.9f) + 0.1f);
    else if (lead < 0)
        haste = 0.2f + std::clamp(-lead / 3 * 0.2f, 0.0f, 0.2f);
    const float gain = patienceGain(*this, plan);
    float loss = -interval / ((8 - 2 * haste) * 60) + std::min(gain, 0.0f);
    float calm = std::max(gain, 0.0f);

    const cInstructions& orders = currentStateTactics.inst;
    loss *= Mentality::of(orders).impatience;
    const float tempo = orders.tempoid == 3 ? 0.05f : orders.tempoid == 1 ? -0.05f : 0;
    patience = std::clamp(patience + loss * (1 + tempo) + calm * (1 - tempo), 0.0f, 1.0f);
}

void cTeam::RegenPatience(float interval) {
    patience = std::clamp(patience + interval / 120, 0.0f, 1.0f);
}

// How much a side hurries with a dead ball; the score counts the more, the later it is.
float cTeam::getUrgency() {
    const int tempo = currentStateTactics.inst.tempoid;
    const float base = tempo == 1 ? 0.25f : tempo == 3 ? 0.75f : 0.5f;
    const float late = std::max(1.0f, match.time / (80 * 60));
    const int lead = getGoalDifference();
    return lead < 0 ? base + 0.25f * late : lead > 0 ? base - 0.15f * late : base;
}

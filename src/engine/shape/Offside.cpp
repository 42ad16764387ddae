/*
 * Works out the offside line of a side and applies it to passes, to runs and to the shape of both
 * teams. Depths are taken in the direction of play of the side concerned, with its own goal on the
 * negative side. LastTwo gathers the defenders that way and its line() turns the sign, so a line
 * asked from otherTeam can be compared directly with pitchPos of one's own players.
 */
#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>

namespace {

constexpr float JUDGEMENT = 1.2f; // metres beyond the line that may still be forgiven
constexpr float CLEARLY = 1;      // metres beyond it: he knows that himself

// The last two of a side, as it looks to its own goal; nobody stands for the halfway line
struct LastTwo {
    float last = 0;
    float second = 0;

    // Both start at 0, so players beyond halfway change nothing. Depths -40, -30 and -35 leave
    // last at -40 and second at -35; with the ball at -10 the line is 35, with the ball at -45 it
    // is 45.
    void add(float x) {
        if (x < last) {
            second = last;
            last = x;
        } else {
            second = std::min(second, x);
        }
    }
    float line(float ball) const { return -std::min(ball, second); }
};

} // namespace

float cTeam::findOffsideLine(float interval, float error) {
    LastTwo defenders;
    for (const auto& [position, player] : teamPos) defenders.add(pitchPos(player->getPosition(interval)).x);
    const float line = defenders.line(pitchPos(match.ball.getPosition(interval)).x);
    // Only a positive error draws a random number, so exact queries take none from match.rand.
    return error > 0 ? line + match.rand.Float() * error : line;
}

float cTeam::findDestOffsideLine(const FormationPoints& positions, const v3d& ball) {
    LastTwo defenders;
    for (const auto& [position, player] : teamPos) defenders.add(positions[position - 1].x);
    // The ball isn't turned here as in findOffsideLine, so it must come in the same direction of
    // play as the positions.
    return defenders.line(ball.x);
}

std::optional<cPlayResult> cTeam::checkOffsideNew(cPlayer& kicker, int receiverNum, Side receiverSide,
                                                  float time) {
    // A receiver of the other side stays null and ends the check.
    cPlayer* receiver = receiverSide == homeAway ? players.find(receiverNum) : nullptr;
    if (match.host.switches.noOffsides || match.host.switches.weakComputer || !receiver
        || receiver == &kicker)
        return std::nullopt;
    const float line = otherTeam->findOffsideLine(0, 0);
    const float forgiven = match.rand.Float() * JUDGEMENT;
    // Judged by where he stands now, not at the time of reception. With the line at 30 and a draw
    // of 0.5, 0.6 metres are forgiven: 30.5 passes, 30.7 is offside.
    if (pitchPos(receiver->getPosition(0)).x <= line + forgiven) return std::nullopt;

    const v3d place = clampToPitch(receiver->getPosition(time), 0.5f);
    const Info offside{{key::type, "offside"}, {key::t, match.time}, {key::foulPos, place}};
    return cPlayResult{time,       engineStates::PLAYER_IN_CONTROL, offside, homeAway, actions::NO_ACTION,
                       receiverNum};
}

std::vector<cPlayer*> cTeam::clearlyOffside() {
    const float line = otherTeam->findOffsideLine(0, 0);
    std::vector<cPlayer*> beyond;
    for (const auto& [position, player] : teamPos) {
        if (pitchPos(player->getPosition(0)).x > line + CLEARLY) beyond.push_back(player);
    }
    return beyond;
}

// The defenders step up behind an attacker near the ball.
void cTeam::offsideTrap() {
    constexpr float nearOwnGoal = -25, inHisFace = 3; // else he has time to play behind them
    const float ball = pitchPos(match.ball.getPosition(0)).x;
    if (!inst.playoffside || homeAway == match.nextTeamInPlay || ball >= 0) return;
    if (!pressuringPlayer
        || v3d::distXY(pressuringPlayer->startPosition, match.ball.getPosition(0)) > inHisFace)
        return;
    // The minus brings the line back into this side's own view. A second-last man at -20 with the
    // ball at -10 gives a trap at -18.5.
    const float trap = 1.5f - findOffsideLine(0, 0);
    // The last condition lets the trap move only upfield from where it was.
    if (trap < nearOwnGoal || ball <= trap + 3 || trap <= offsideTrapLine) return;
    const bool someoneBehind =
        std::any_of(teamPos.begin(), teamPos.end(), [&](const PlayerMap::Entry& entry) {
            const v3d at = entry.player->getPosition(0);
            // Looks for a team mate deeper than the trap and within 30 metres of the ball, 900
            // being the square.
            return pitchPos(at).x < trap && v3d::distSquared(at, match.ball.getPosition(0)) < 900;
        });
    if (someoneBehind) offsideTrapLine = trap;
}

// Who concentrates stays level with the last defender or the ball; the others err to both sides.
void cTeam::StayOnside(const v3d& ball) {
    LastTwo defenders;
    for (const auto& [position, player] : otherTeam->teamPos) {
        defenders.add(otherTeam->formationReport.formationPositions[position - 1].x);
    }
    const float line = std::max(pitchPos(ball).x, -defenders.second);
    for (const auto& [position, player] : teamPos) {
        const bool onBall = homeAway == match.teamInPlay && player->playerNum == match.playerOnBall;
        if (position < 2 || onBall || player->currentFormationData.IsSet() || player == targettedPassReciever)
            continue;
        const float mood = match.rand.Float() - 0.55f;
        // Full concentration leaves exactly the line. At 0.5, a draw of 0.8 allows 1.5 metres
        // beyond it and a draw of 0.3 holds him 1.5 short.
        const float limit = line + mood * 2 * (1 - player->attributes.concentration) * 6;
        float& x = formationReport.formationPositions[position - 1].x;
        // Only pulls back; a player already behind his limit keeps his place.
        x = std::min(x, limit);
    }
}

void cTeam::CalculateStartingOffsideLine() {
    // Opponents are seen from this side, so their deepest men have the greatest x. Depths 45, 30
    // and 38 give 45 and 38, and 38 counts unless the ball is further on.
    std::array<float, 2> highest{-1000, -1000};
    for (const auto& [position, player] : otherTeam->teamPos) {
        const float x = pitchPos(player->startPosition).x;
        if (x > highest[0])
            highest = {x, highest[0]};
        else
            highest[1] = std::max(highest[1], x);
    }
    oppStartingOffsideLine = std::max(pitchPos(match.ball.getPosition(0)).x, highest[1]);
}

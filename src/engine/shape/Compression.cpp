// The formation between its four edges: each line of it is stretched, narrowed and shifted by its own rules.
#include "engine/shape/ShapeMath.h"
#include "engine/team/Orders.h"
#include "engine/timeline/cMatch.h"

#include <cmath>

using namespace shape;
using enum Tactics::TacticalPos;
using Tactics::PlayerRoles;

namespace {

// Where a coach looks for a man of this role, beside the place that his formation gives him: metres
struct RolePlace {
    PlayerRoles role;
    float withBall; // forwards, when his side has the ball
    float without;  // and when it hasn't
    float outwards = 0;
};
constexpr std::array rolePlaces{
    RolePlace{PlayerRoles::STOPPER, 0, 4},
    RolePlace{PlayerRoles::WING_BACK, 8, 2},
    RolePlace{PlayerRoles::BALL_WINNING_MID, -4, -2},
    RolePlace{PlayerRoles::DEEP_LYING_PLAYMAKER, -5, -3},
    RolePlace{PlayerRoles::BOX_TO_BOX, 7, -2},
    RolePlace{PlayerRoles::ADV_PLAYMAKER, 4, 2},
    RolePlace{PlayerRoles::WINGER, 3, 0, 5},
    RolePlace{PlayerRoles::SUPPORT_STRIKER, 4, 3},
    RolePlace{PlayerRoles::DEEP_LYING_FORWARD, -8, -5},
    RolePlace{PlayerRoles::FINISHER, 3, 3},
    RolePlace{PlayerRoles::WIDE_FORWARD, 2, 2, 2},
};

struct Stretch {
    float depth = 1;
    float width = 1;
    float forward = 0; // metres
    float sideways = 0;
};

struct Compression {
    const cTeam& side;
    bool attacking;
    const cFormation::FormationReport& report = side.formationReport;
    bool isKeeperKick = side.match.currentSetPiece == eFormationSetPiece::KEEPER_KICK;

    Stretch of(const cPlayer& player, float ballFarAway, float flank) const;
    void squeeze(Stretch& s, const cPlayer& player, float ballFarAway) const;
    void push(Stretch& s, const cPlayer& player) const;
    void closeUp(Stretch& s, const cPlayer& player) const;
    void trackBack(Stretch& s, const cPlayer& player) const;
    void sway(Stretch& s, const cPlayer& player, float ballFarAway) const;
    void byRole(Stretch& s, const cPlayer& player, float flank) const;
    void overlap(Stretch& s, const cPlayer& player, float flank) const;
    static float noisy(const cPlayer& player, float value, int index) {
        return player.AddAttributeNoise(value, player.attributes.positioning, 0.2f, index, 0, 1);
    }
};

void Compression::squeeze(Stretch& s, const cPlayer& player, float ballFarAway) const {
    const auto position = player.currentTacticalPos;
    if (position == DC || position == DLR)
        s.width = isKeeperKick ? 1 : lerp(1, lerp(0.4f, 0.7f, ballFarAway), report.defensiveSqueeze);
    else if (isKeeperKick)
        s.width = 0.5f;
    if (position == DM || position == MC) s.depth = lerp(1, 0.8f, report.midfieldSqueeze);
    if (position == MLR || position == DMLR) s.depth *= lerp(1, 0.9f, report.midfieldSqueeze);
}

void Compression::push(Stretch& s, const cPlayer& player) const {
    struct Rule {
        Tactics::TacticalPos position;
        float impatience, most;
    };
    constexpr std::array midfield{Rule{DM, 0.2f, 1.08f},  Rule{DMLR, 0.2f, 1.08f}, Rule{MC, 0.4f, 1.18f},
                                  Rule{MLR, 0.4f, 1.18f}, Rule{AM, 0.6f, 1.1f},    Rule{AMLR, 0.6f, 1.1f}};
    constexpr std::array flanks{Rule{DLR, 1, 0}, Rule{DMLR, 0.6f, 0}, Rule{MLR, 0.3f, 0},
                                Rule{AMLR, 0.1f, 0}};
    const auto position = player.currentTacticalPos;
    if (const auto rule = std::ranges::find(midfield, position, &Rule::position); rule != midfield.end()) {
        const float urge =
            report.midfieldPush + (1 - report.midfieldPush) * rule->impatience * (1 - side.patience);
        s.depth *= lerp(1, rule->most, noisy(player, urge, 0));
    }
    if (const auto rule = std::ranges::find(flanks, position, &Rule::position); rule != flanks.end()) {
        const float most = 1 + (attacking ? 0.7f : 0.2f) * rule->impatience * player.wideAttackingInfluence;
        s.depth *= lerp(1, most, noisy(player, report.forwardPush, 1));
    }
}

// Attackers follow defenders who stand close together.
void Compression::closeUp(Stretch& s, const cPlayer& player) const {
    const float wide = player.wideAttackingInfluence;
    float narrowest = 0;
    switch (player.currentTacticalPos) {
    case MC:
        narrowest = 0.7f;
        break;
    case MLR:
        narrowest = lerp(0.6f, 0.8f, wide);
        break;
    case AM:
        narrowest = 0.6f;
        break;
    case AMLR:
        narrowest = lerp(0.55f, 0.8f, wide);
        break;
    case FC:
        narrowest = 0.5f;
        break;
    case FLR:
        narrowest = lerp(0.5f, 0.8f, wide);
        break;
    default:
        return;
    }
    s.width = lerp(1, narrowest, side.otherTeam->formationReport.defensiveSqueeze);
}

void Compression::trackBack(Stretch& s, const cPlayer& player) const {
    if (!cFormationConstants::POS_AM_AMLR_FLR.contains(player.currentTacticalPos)) return;
    const float deepest = Mentality::of(side.currentStateTactics.inst).trackBack;
    s.depth *= lerp(1, deepest, noisy(player, report.forwardsTrackback, 2));
    s.width *= lerp(1, 1.3f, noisy(player, report.forwardsTrackback, 3));
}

void Compression::sway(Stretch& s, const cPlayer& player, float ballFarAway) const {
    const float t = ballFarAway;
    switch (player.currentTacticalPos) {
    case MC:
    case MLR:
    case AM:
        s.sideways = (10 * t + 2) * report.midfieldSway;
        break;
    case AMLR:
        s.sideways = (2.5f * t + 0.5f) * report.midfieldSway;
        break;
    case DM:
        s.sideways = (9 * t + 1) * report.midfieldSway;
        break;
    default:
        break;
    }
}

void Compression::byRole(Stretch& s, const cPlayer& player, float flank) const {
    const auto place = std::ranges::find(rolePlaces, player.currentTacticalRole, &RolePlace::role);
    if (place == rolePlaces.end()) return;
    s.forward += attacking ? place->withBall : place->without;
    s.sideways += flank * place->outwards;
}

// The man at the back of a flank runs past the one who has the ball in front of him, who leaves him the line.
void Compression::overlap(Stretch& s, const cPlayer& player, float flank) const {
    constexpr int overlappingRuns = 2;
    constexpr float ownThird = -15, onTheFlank = 8, past = 20, outside = 6, inside = 5;
    if (!attacking || flank == 0 || side.currentStateTactics.inst.attwingers != overlappingRuns) return;
    const v3d ball = side.pitchPos(side.match.ball.startPosition);
    if (ball.x < ownThird || ball.y * flank < onTheFlank) return;
    const bool isBehind = player.currentTacticalPos == DLR || player.currentTacticalPos == DMLR;
    s.forward += isBehind ? past : 0;
    s.sideways += flank * (isBehind ? outside : -inside);
}

Stretch Compression::of(const cPlayer& player, float ballFarAway, float flank) const {
    Stretch s;
    squeeze(s, player, ballFarAway);
    push(s, player);
    closeUp(s, player);
    trackBack(s, player);
    const bool isKick = isKeeperKick || side.match.currentSetPiece == eFormationSetPiece::GOAL_KICK;
    if (attacking && isKick && cFormationConstants::POS_DLR_DMLR_MLR.contains(player.currentTacticalPos))
        s.forward = -5;
    sway(s, player, ballFarAway);
    if (side.match.currentSetPiece == eFormationSetPiece::NONE) {
        byRole(s, player, flank);
        overlap(s, player, flank);
    }
    return s;
}

} // namespace

FormationPoints cTeam::CompressFormation(const FormationPoints& metres, bool attacking) {
    constexpr float halfWidth = cSoccerEngine::pitchHalfWidth, halfLength = cSoccerEngine::pitchHalfLength;
    constexpr float screen = 7; // holding midfielders stand before the back line, not among it
    const cFormation::cFormationEdges& edges = formationReport.formationEdges;
    formationToX = edges.frontline;
    formationFromX = edges.backline;
    if (prevFormationToX == -1) prevFormationToX = formationToX;
    if (prevFormationFromX == -1) prevFormationFromX = formationFromX;

    const float scale = (edges.wideL - edges.wideR) / cSoccerEngine::pitchWidth;
    const float half = (edges.wideL - edges.wideR) / 2;
    const float ball = scale * match.ball.startPosition.y * static_cast<float>(goalDirection);
    const Compression compression{*this, attacking};
    FormationPoints points{};
    points[0] = {metres[0].x - halfLength, metres[0].y - halfWidth};
    for (int i = 1; i < numStarting; ++i) {
        const float slot = half * (formation[i].y - 50) / 100;
        const float farAway = clamp01((std::abs(ball) - (ball == 0 ? 1 : signOf(ball)) * slot) / half);
        const cPlayer* player = teamPos.find(i + 1);
        const float flank = formation[i].y > 75 ? 1.0f : formation[i].y < 25 ? -1.0f : 0;
        const Stretch s = player ? compression.of(*player, farAway, flank) : Stretch{};
        const float depth =
            edges.backline + (edges.frontline - edges.backline) * metres[i].x / cSoccerEngine::pitchLength;
        float place = s.forward + depth * s.depth;
        if (player && player->currentTacticalPos == DM) place = std::max(place, edges.backline + screen);
        points[i] = {place - halfLength,
                     s.sideways + s.width * (edges.wideR + scale * metres[i].y - halfWidth)};
    }
    return points;
}

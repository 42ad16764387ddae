// How deep, how high and how wide a side stands in open play. Lines glide: they never jump to where the ball
// would have them.
#include "engine/cGameutil.h"
#include "engine/shape/FormationZoneData.h"
#include "engine/shape/ShapeMath.h"
#include "engine/team/FormationParameters.h"
#include "engine/team/Orders.h"
#include "engine/timeline/cMatch.h"

#include <cmath>

using namespace shape;
using cFormation::FormationReport;
using cGameutil::GetScoreBetweenLimits;

namespace {

constexpr float HALF = cSoccerEngine::pitchHalfLength;
constexpr float AREA = cPitch::PENALTY_AREA_LENGTH;
constexpr float THIRD = cSoccerEngine::pitchThirdLength;
constexpr float NOT_SET = -1;

// The time until the next state scales nearly every glide below, so a long state moves the lines
// further than a short one.
float secondsOf(const cMatch& match) {
    return match.nextStateTime - match.time;
}
// Multiplying by goalDirection mirrors the pitch for the side that attacks the other way, so the
// result is metres from the side's own goal line for both. A ball at x = -20 with goalDirection -1
// lies at HALF + 20.
float depthOf(const cTeam& side, const v3d& ball) {
    return ball.x * static_cast<float>(side.goalDirection) + HALF;
}
// Moves the value in place by a share of what is left to the target. The clamp keeps it from
// overshooting in a long state. A second call in the same state moves it again.
void ease(float& value, float target, float share) {
    value = lerp(value, target, clamp01(share));
}

// Where a back line waits for a goal kick or the keeper's kick: short, mid, long
struct RestartLines {
    std::array<float, 3> goalKick;
    std::array<float, 3> keeperKick;
};

// Sets the back line outright, without a glide, and returns true so that the caller stops there;
// the rest of the report then keeps its earlier values. The kick type serves as the index, so it
// must be 0 to 2 during these two set pieces.
bool standsForRestart(cTeam& side, const RestartLines& lines) {
    const cMatch& match = side.match;
    const auto kind = static_cast<std::size_t>(match.nextEngineStateInfo.get(key::kickType));
    if (match.currentSetPiece == eFormationSetPiece::GOAL_KICK)
        side.formationReport.formationEdges.backline = lines.goalKick[kind];
    else if (match.currentSetPiece == eFormationSetPiece::KEEPER_KICK)
        side.formationReport.formationEdges.backline = lines.keeperKick[kind];
    else
        return false;
    return true;
}

} // namespace

// Copies the first numStarting players of teamPos into an array and tells each his index in it.
// The loops below go through this array, so it must be rebuilt after a change to teamPos before
// they run again.
void cTeam::CreateQuickTeamPos() {
    quickTeamLength = 0;
    for (const auto& [position, player] : teamPos) {
        if (quickTeamLength == numStarting) break;
        player->quickTeamPos = quickTeamLength;
        quickTeamPos[quickTeamLength++] = player;
    }
    teamSetupChanged = false;
}

// Counts each man's own clock down and draws new noise once it falls below zero. The next draw
// follows after 5 seconds plus 10 times a random number, so the men do not all change direction
// together.
void cTeam::UpdateOffsetSeeds() {
    constexpr float shortest = 5, longer = 10;
    for (int i = 0; i < quickTeamLength; ++i) {
        cPlayer& player = *quickTeamPos[i];
        player.noiseSeedUpdateTime -= secondsOf(match);
        if (player.noiseSeedUpdateTime >= 0) continue;
        for (float& value : player.formationNoiseValues) value = match.rand.Float();
        player.noiseSeedUpdateTime = shortest + longer * match.rand.Float();
    }
}

namespace {

// Takes the mean of startPosition, not of where the men are now. A group without players gives
// HALF, the middle of the pitch, which also avoids a division by zero.
float averageDepth(const cTeam& side, TacticalPosGroup group) {
    float sum = 0, count = 0;
    for (int i = 0; i < side.quickTeamLength; ++i) {
        const cPlayer& player = *side.quickTeamPos[i];
        if (!group.contains(player.currentTacticalPos)) continue;
        sum += player.startPosition.x * static_cast<float>(side.goalDirection);
        ++count;
    }
    return HALF + (count > 0 ? sum / count : 0);
}

} // namespace

// Fills in what still holds NOT_SET and leaves the rest alone. The back line methods glide from
// prevFormationFromX and measure against prevFormationToX, so both need real values before those
// methods run.
void cTeam::PopulateMissingFormationStateData() {
    if (prevFormationBallX == NOT_SET) prevFormationBallX = match.ball.getPosition(0).x;
    if (prevFormationToX == NOT_SET)
        prevFormationToX = formationToX = averageDepth(*this, cFormationConstants::POS_FC_FLR);
    if (prevFormationFromX == NOT_SET)
        prevFormationFromX = formationFromX = averageDepth(*this, cFormationConstants::POS_DC_DLR);
}

// --- Back lines

void cTeam::AttackingBackline(const v3d& ball) {
    // Stored before the early return, so the ball's place is kept at restarts too.
    formationBallX = ball.x;
    if (standsForRestart(*this, {{17, 30, 42}, {17, 25, 42}})) return;
    FormationReport& report = formationReport;
    const float depth = depthOf(*this, ball), from = prevFormationFromX, to = prevFormationToX;
    const float length = secondsOf(match);
    // Shows how far the ball is ahead of the old back line: 0 up to 5 m in front of it, 1 from 70
    // percent of the way to the front line. With lines at 30 and 70, a ball at 46.5 gives 11.5 /
    // 23 = 0.5. The lines must be more than about 7 m apart for the divisor to stay positive.
    const float relative = clamp01((depth - (from + 5)) / (to - (from + 5) - 0.3f * (to - from)));
    // Inside its own area the line aims for the ball's depth, but never below 5 m. Beyond it the
    // power makes the rise slow at first: halfway through the range gives about 0.41 * 33.5 = 13.6
    // m above AREA. Clamping first keeps a negative base out of pow, which would give NaN.
    const float target =
        depth < AREA ? std::max(depth, 5.0f) : AREA + 33.5f * std::pow(clamp01((depth - AREA) / HALF), 1.3f);
    const float rate = clamp01(length / (depth > THIRD ? 1.5f : 3));
    // Starts from the previous line and not from the value in the report, so a repeated call in
    // one state gives the same result. With the ball less than 5 m ahead of the line, relative is
    // 0 and the line stays put.
    report.formationEdges.backline = lerp(from, target, relative * rate);
    ease(report.defensiveSqueeze, 0, clamp01(length / 5) * std::max(0.5f, relative));
    report.defendersSprint = false;
    ease(report.midfieldSqueeze, 0, clamp01(length / 2) * std::max(0.3f, relative));
    const float sooner = Mentality::of(currentStateTactics.inst).widePush;
    // A positive widePush lowers both ends of the range, so wide players go earlier and are fully
    // forward earlier; a negative one raises the lower end alone. At 0, a front line on the
    // halfway line gives 26 / 103.5, about 0.25; at 10 it gives 36 / 103.5, about 0.35.
    const float low = -26 - sooner, high = 77.5f - std::max(sooner, 0.0f);
    report.forwardPush = clamp01((to - HALF - low) / (high - low));
    ease(report.forwardsTrackback, 0, length / 0.1f);
}

namespace {

// Counts the defenders and defensive midfielders who started the state more than 2 m nearer their
// own goal than the ball. DefendingBackline treats a count of 0 or 1 as an emergency.
int defendersGoalside(const cTeam& side, const v3d& ball) {
    constexpr float clearly = 2;
    const auto direction = static_cast<float>(side.goalDirection);
    int count = 0;
    for (int i = 0; i < side.quickTeamLength; ++i) {
        const cPlayer& player = *side.quickTeamPos[i];
        count += cFormationConstants::POS_DC_DLR_DM_DMLR.contains(player.currentTacticalPos)
                 && player.startPosition.x * direction + clearly < ball.x * direction;
    }
    return count;
}

// How far up the ball lets the line come, by the instruction for it
float backlineTarget(int instruction, float ballDepth, int goalside) {
    using namespace FormationParameters;
    // The line is deep when the ball is less than 5 m outside the area, or when it is short of 57
    // m and at most one man is goalside.
    const bool isDeep = ballDepth - 5 < AREA || (ballDepth < 57 && goalside <= 1);
    const float low = isDeep ? std::max(ballDepth - 5, 5.0f) : AREA;
    const float high = isDeep ? AREA : 50;
    const float start = instruction == 1   ? def_back_start_deep
                        : instruction == 3 ? def_back_start_high
                                           : def_back_start;
    const float scale = instruction == 1   ? def_back_scale_deep
                        : instruction == 3 ? def_back_scale_high
                                           : def_back_scale;
    // The line starts to rise when the ball is start metres beyond AREA and reaches high after
    // another THIRD - scale metres. A larger scale therefore brings it up sooner. The clamp comes
    // before pow to keep its base from going negative.
    return lerp(low, high, std::pow(clamp01((ballDepth - AREA - start) / (THIRD - scale)), def_back_pow));
}

} // namespace

void cTeam::DefendingBackline(const v3d& ball) {
    using namespace FormationParameters;
    formationBallX = ball.x;
    // The order is the reverse of the attacking one: the longer the opponents' kick, the deeper
    // the line waits.
    if (standsForRestart(*this, {{50, 43, 35}, {50, 40, 24}})) return;
    FormationReport& report = formationReport;
    // At a throw-in the ball counts as 5 m nearer the goal, which makes the side stand deeper.
    const float throwIn = match.currentSetPiece == eFormationSetPiece::THROW_IN ? 5 : 0;
    const float depth = depthOf(*this, ball) - throwIn, from = prevFormationFromX, to = prevFormationToX;
    const float relative = std::clamp((depth - (from + 5)) / (to - (from + 5)), 0.0f, 0.8f);
    const float behind = depth < from ? std::min((from - depth) / def_back_behind_dist, 1.0f) : 0;
    const int goalside = defendersGoalside(*this, ball);
    const float target = backlineTarget(currentStateTactics.inst.backline, depth, goalside);
    // This is a time in seconds, so a larger value means a slower line. Stepping up and dropping
    // back have their own constants. When dropping, a ball that has got behind the line blends in
    // def_back_behind_smooth, which applies in full from def_back_behind_dist metres.
    const float smooth = from < target ? def_back_smooth_base_push + relative * def_back_smooth_relative_push
                                       : lerp(def_back_smooth_base + relative * def_back_smooth_relative,
                                              def_back_behind_smooth, behind);
    float& backline = report.formationEdges.backline;
    // With smooth at 4, a state of one second covers a quarter of the way from the previous line
    // to the target.
    backline = lerp(from, target, clamp01(secondsOf(match) / smooth));
    report.defendersSprint = goalside <= 1;
    // With cover, the squeeze is full while the ball is within 10 m of the goal line, 0.5 at 32.5
    // m and gone at 55 m.
    report.defensiveSqueeze = goalside <= 1 ? 1 : 1 - clamp01((depth - 10) / 45);
    // Reads the back line and the squeeze set just above, so it must come after both. The first
    // half fades as the ball gets further ahead of the line.
    report.midfieldSqueeze = 0.5f * (1 - clamp01((depth - backline) / HALF)) + 0.5f * report.defensiveSqueeze;
    const float sooner = Mentality::of(currentStateTactics.inst).widePush;
    // Without widePush this stays 0 until the old front line passes halfway, and is 0.5 at 17.75 m
    // beyond it. A widePush of 5 makes that 22.75 / 30.5, about 0.75.
    report.forwardPush = clamp01((to - HALF + sooner) / (35.5f - std::max(sooner, 0.0f)));
    // Attackers start to drop when the ball enters their own half and have dropped fully once it
    // is 25.5 m inside.
    report.forwardsTrackback = clamp01((HALF - depth) / 25.5f);
}

// --- Front lines, at a distance from the ball or the last opponents

void cTeam::DefendingFrontline(const v3d& ball) {
    FormationReport& report = formationReport;
    const float depth = depthOf(*this, ball);
    const float score = GetScoreBetweenLimits(depth, 37, 26.5f, 72.5f);
    // The gap is 7 m at score 0, closes to 1 m at 1 and opens to 12 m at -1; a score of -0.5 gives
    // 9.5 m.
    frontLineDistance = score > 0 ? lerp(7, 1, score) : lerp(7, 12, std::abs(score));
    ease(report.midfieldPush, 0, secondsOf(match));
    // The opponents measure their line from their own goal, so it is turned round: on a pitch of
    // 104 m, their line at 40 is at 64 for this side. Their back line should be up to date before
    // this runs.
    const float theirBackline =
        cSoccerEngine::pitchLength - otherTeam->formationReport.formationEdges.backline;
    const cInstructions& orders = currentStateTactics.inst;
    const float waitsBack = Orders::of(orders, match.host.GetFormation(orders.formationid)).waitsBack;
    report.formationEdges.frontline = std::max(depth, theirBackline) - frontLineDistance - waitsBack;
}

void cTeam::AttackingFrontline(const v3d& ball) {
    FormationReport& report = formationReport;
    const bool isKick = match.currentSetPiece == eFormationSetPiece::KEEPER_KICK
                        || match.currentSetPiece == eFormationSetPiece::GOAL_KICK;
    const float usual = isKick ? 5 : 2, depth = depthOf(*this, ball);
    const float score = GetScoreBetweenLimits(depth, 42, AREA, 82.5f);
    // The gap shrinks to nothing at score 1 and grows by 3 m at -1, so from 2 to 5 m in play and
    // from 5 to 8 m at a keeper's or goal kick.
    frontLineDistance = score > 0 ? lerp(usual, 0, score) : usual + 3 * std::abs(score);
    const float theirBackline =
        cSoccerEngine::pitchLength - otherTeam->formationReport.formationEdges.backline;
    const float front = std::max(depth, theirBackline);
    ease(report.midfieldPush, GetScoreBetweenLimits(front, 62, 62, 89.5f), secondsOf(match) / 5);
    report.formationEdges.frontline = front - frontLineDistance;
}

// --- Width

namespace {

struct Width {
    float inset; // from both touchlines
    float sway;  // towards the ball's side, -1 to 1
};

// Set pieces are decided first, then attack, then the defensive orders. Long goal kicks and keeper
// kicks leave the switch and take the usual widths. The orders for width and back line are used as
// indexes and must be 0 to 3.
Width widthFor(const cTeam& side, const v3d& ball, bool attacking) {
    constexpr std::array<float, 4> narrower{5, 10, 5, 0};
    constexpr std::array<float, 4> closer{0, 7, 0, 0}; // by the back line: a deep one keeps together
    constexpr float closed = 23;                       // a block of 32 m
    const cMatch& match = side.match;
    const cInstructions& orders = side.currentStateTactics.inst;
    const float usual = narrower[orders.width];
    // Multiplied by goalDirection, the sign means the same flank for both sides. The sway is full
    // from 34 m off the middle; 17 m gives 0.5.
    const float sway = std::clamp(ball.y * static_cast<float>(side.goalDirection) / 34, -1.0f, 1.0f);
    const eGoalKickType kind = match.nextEngineStateInfo.get(key::kickType);
    switch (match.currentSetPiece) {
    case eFormationSetPiece::THROW_IN:
        return {19.5f, sway};
    case eFormationSetPiece::KEEPER_KICK:
        if (kind == eKeeperKickType::SHORT) return {5, 0};
        if (kind == eKeeperKickType::MID) return {12, 0};
        break;
    case eFormationSetPiece::GOAL_KICK:
        if (kind == eGoalKickType::SHORT) return {5, 0};
        break;
    default:
        break;
    }
    if (attacking) return {(usual + 9) / 2, sway};
    if (closesRanks(orders)) return {closed, sway};
    return {std::min(closed, usual + 8 + closer[orders.backline]), sway};
}

// Both edges get the same shift, so the block slides without changing its width. With inset 10,
// sway 1 and follows 0.5 they move 5 m, to 15 and pitchWidth - 5. A factor below 1 keeps the edge
// short of the touchline; at a throw-in it comes almost up to it.
void setEdges(cTeam& side, const Width& width, float follows) {
    const bool isThrow = side.match.currentSetPiece == eFormationSetPiece::THROW_IN;
    const float shift = (isThrow ? 0.99f : follows) * width.inset * width.sway;
    side.formationReport.formationEdges.wideR = width.inset + shift;
    side.formationReport.formationEdges.wideL = cSoccerEngine::pitchWidth - width.inset + shift;
}

} // namespace

void cTeam::AttackingWidth(const v3d& ball) {
    const Width width = widthFor(*this, ball, true);
    formationReport.midfieldSway = width.sway;
    setEdges(*this, width, 0.7f);
}

void cTeam::DefendingWidth(const v3d& ball) {
    ease(formationReport.midfieldSway, 0, secondsOf(match) / 2);
    setEdges(*this, widthFor(*this, ball, false), 0.5f);
}

// NO_SIDE stands for the side now in play. The places are written afresh from formationMetres, so
// this must run before UpdateFormationOffset, which adds its noise to them.
void cTeam::BuildDefaultFormation(Side teamInPlay) {
    const bool attacking = (teamInPlay == NO_SIDE ? match.teamInPlay : teamInPlay) == homeAway;
    formationReport.formationPositions = CompressFormation(formationMetres, attacking);
}

// --- Each man wanders a little around his place

void cTeam::UpdateFormationOffset(bool attacking) {
    constexpr std::array<float, 4> byCreativity{1.5f, 0.5f, 1.5f, 4.5f};
    const float length = secondsOf(match);
    for (int i = 0; i < quickTeamLength; ++i) {
        cPlayer& player = *quickTeamPos[i];
        const float skill = player.attributes.positioning;
        // Freedom sets the radius and depth flattens it along the pitch, both smaller for men
        // further back. A centre-back with creativity 3 in attack has 4.5 * 0.6 = 2.7, so a radius
        // from 13.5 m at skill 0 to 5.4 m at skill 1.
        float freedom = byCreativity[currentStateTactics.inst.creativity], depth = 1;
        if (cFormationConstants::POS_DC_DLR.contains(player.currentTacticalPos)) {
            freedom *= 0.6f;
            depth = 0.3f;
        } else if (cFormationConstants::POS_DM_DMLR.contains(player.currentTacticalPos)) {
            freedom *= 0.8f;
            depth = 0.6f;
        }
        const float radius = lerp((attacking ? 5 : 3) * freedom, (attacking ? 2 : 1) * freedom, skill);
        const float xSize = lerp(depth, (attacking ? 1 : 0.4f) * depth, skill);
        const v2d point = player.RandomPointInCircle(radius, xSize, 7, 8);
        const float share = attacking ? length : length / 2;
        // Glides from the previous state's noise, in attack twice as fast as in defence, so that a
        // newly drawn point does not make him jump.
        player.formationNoise = {lerp(player.prevFormationNoise.x, point.x, share),
                                 lerp(player.prevFormationNoise.y, point.y, share)};
        v2d& place = formationReport.formationPositions[player.teamPos - 1];
        place = place + player.formationNoise;
        // The origin is the centre spot, so these limits keep each place a metre inside the lines
        // of a pitch of 104 by 78 m.
        place = {std::clamp(place.x, -51.0f, 51.0f), std::clamp(place.y, -38.0f, 38.0f)};
    }
}

namespace {

// Ordered from back to front. The index serves as the line number below, so the order matters.
constexpr std::array flankLines{Tactics::TacticalPos::DLR, Tactics::TacticalPos::DMLR,
                                Tactics::TacticalPos::MLR, Tactics::TacticalPos::AMLR,
                                Tactics::TacticalPos::FLR};

} // namespace

// The foremost man of a flank goes forward most.
void cTeam::CalculateWidePlayerAttackingInfluences() {
    constexpr int lastColumn = FormationData::GRID_NUM_COLS - 1;
    const auto cells = match.host.GetFormation(currentStateTactics.inst.formationid);
    std::array<std::array<bool, flankLines.size()>, 2> marked{};
    std::array<int, 2> count{};
    std::array<int, 11> lines{};
    const auto flankOf = [&](const cPlayer& player) {
        const int column = cells[player.teamPos - 1].x;
        return column == 0 ? 0 : column == lastColumn ? 1 : -1;
    };
    int line = 0;
    for (int i = 0; i < quickTeamLength; ++i) {
        const cPlayer& player = *quickTeamPos[i];
        const int flank = flankOf(player);
        if (flank < 0) continue;
        const auto found = std::ranges::find(flankLines, player.currentTacticalPos);
        // A man in an outer column whose position is not in flankLines takes the line of the wide
        // man before him in the array, or 0 if there was none.
        if (found != flankLines.end()) line = static_cast<int>(found - flankLines.begin());
        lines[i] = line;
        marked[flank][line] = true;
        ++count[flank];
    }
    const float others = Mentality::of(currentStateTactics.inst).others;
    for (int i = 0; i < quickTeamLength; ++i) {
        cPlayer& player = *quickTeamPos[i];
        const int flank = flankOf(player);
        player.wideAttackingInfluence = 0;
        if (flank < 0) continue;
        const auto first = marked[flank].begin();
        // Counts the occupied lines from the back up to and including his own. A full-back, a wide
        // midfielder and a winger on one flank get 1/3, 2/3 and 1. The divisor cannot be 0, since
        // he was counted himself.
        const auto upToHim = std::count(first, first + lines[i] + 1, true);
        const float influence = static_cast<float>(upToHim) / static_cast<float>(count[flank]);
        // A negative others pulls those behind towards 0, a positive one towards 1: at -0.5, 2/3
        // becomes 1/3. A man already at 1 keeps it.
        player.wideAttackingInfluence =
            influence < 1 ? lerp(influence, others < 0 ? 0 : 1, std::abs(others)) : 1;
    }
}

void cTeam::CalculateFormationPositionLines() {
    using enum Tactics::TacticalPos;
    // Cleared first because the loop adds to it; otherwise repeated calls would pile up. DM and
    // DMLR count twice, in their own field and in defensiveMidfielders, and the keeper counts
    // nowhere.
    formationLines = {};
    for (int i = 0; i < quickTeamLength; ++i) {
        const auto position = quickTeamPos[i]->currentTacticalPos;
        formationLines.DMC += position == DM;
        formationLines.DMLR += position == DMLR;
        formationLines.defensiveMidfielders += position == DM || position == DMLR;
        formationLines.midfielders += position == MC || position == MLR;
        formationLines.attackingMidfielders += position == AM || position == AMLR;
        formationLines.forwards += position == FC || position == FLR;
        formationLines.defenders += position == DC || position == DLR;
    }
}

// The zone depends on the role and on who attacks, so it has to be set again when either changes.
void cTeam::CreateFormationZoneShapes(bool attacking) {
    for (const auto& [position, player] : teamPos) {
        player->formationZone =
            attacking ? FormationZoneData::GetAttackingRoleFormationZone(player->currentTacticalRole)
                      : FormationZoneData::GetDefendingRoleFormationZone(player->currentTacticalRole);
    }
}

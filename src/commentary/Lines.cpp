// Which line a state of play gets
#include "commentary/Line.h"
#include "commentary/cCommentary.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

namespace {

using Keys = std::vector<std::string>;

struct StateLine {
    EngineState state;
    std::string_view key;
    Weight weight = Weight::News;
};

// Where the state says it all; the line is about who has the ball.
constexpr StateLine stateLines[] = {
    {KICK_OFF, "comm-ko-a-1", Weight::Play},
    {THROW_IN, "comm-throw-a-1", Weight::SmallTalk},
    {GOAL_KICK, "comm-goalkick-a-1", Weight::SmallTalk},
    {CORNER, "comm-corner-a-1", Weight::Play},
    {MATCH_END, "comm-ft-a-1"},
    {MATCH_END_DEPART, "comm-ft-a-1"},
    {FIRST_HALF_END, "comm-ht-a-1"},
    {SECOND_HALF_END, "comm-ft-a-1"},
    {ET_FIRST_HALF_END, "comm-et-ht-a-1"},
    {ET_SECOND_HALF_END, "comm-et-ft-a-1"},
    {FREE_KICK_PREPARE, "comm-fkp-a-1", Weight::Play},
    {THROW_IN_PREPARE, "comm-throwp-a-1", Weight::SmallTalk},
    {GOAL_KICK_PREPARE, "comm-goalkickp-a-1", Weight::SmallTalk},
    {CORNER_PREPARE, "comm-cornerp-a-1", Weight::Play},
    {KEEPER_KICK_PAUSE, "comm-on-a-1", Weight::Play},
};

// About the player whom the state names, in the colours of a card or of his side
struct IncidentLine {
    EngineState state;
    Keys keys;
};
const IncidentLine incidentLines[] = {
    {YELLOW_CARD, {"foulc-4-0", "foulc-4-1", "foulc-4-2", "foulc-4-3"}},
    {RED_CARD, {"foulc-6-0", "foulc-6-1", "foulc-6-2", "foulc-6-3", "foulc-6-4", "foulc-6-5"}},
    {SECOND_YELLOW_CARD, {"foulc-5-0", "foulc-5-1", "foulc-5-2", "foulc-5-3"}},
    {CARD_DECISION, {"comm-carddecision-a-1"}},
    {NO_CARD, {"comm-cardwarning-a-1"}},
    {INJURY_ASSESS, {"comm-inj-assess"}},
    {INJURY_PHYSIO_RUN_ON, {"comm-inj-assess-physio"}},
    {INJURY_PHYSIO_ASSESS, {"comm-inj-assess-physio"}},
    {INJURY_NO_WITHDRAWAL, {"comm-inj-no-withdrawal"}},
    {INJURY_TEMP_WITHDRAWAL, {"comm-inj-no-withdrawal"}},
    {INJURY_WITHDRAWAL, {"comm-inj-withdrawal"}},
};

constexpr Colour black{0, 0, 0}, white{1, 1, 1}, yellow{1, 1, 0}, red{1, 0, 0};

bool isPlay(EngineState state) {
    return state <= INTERCEPT || state == SLIDING_TACKLE;
}

// The whistle has gone, or will when this state ends.
bool isInterruption(EngineState state) {
    return state == PENALTY_PREPARE || state == FREE_KICK_PLAYER_SELECT || state == CARD_DECISION
           || state == INJURY_ASSESS;
}

bool isBar(const Info& info) {
    return info.get(key::post, meConst::KEY_postsBar) == meConst::KEY_postsBar;
}

} // namespace

cCommentary::Line cCommentary::choose() {
    const EngineState state = match.engineState;
    if (state == GOAL) return sayGoal();
    if (isPlay(match.prevEngineState) && (state == PENALTY_PREPARE || state == FREE_KICK_PLAYER_SELECT))
        return sayOffside();
    if (isPlay(state) && state != KICK_OFF && isInterruption(match.nextEngineState)) return sayFoul();
    if (const auto line = std::ranges::find(stateLines, state, &StateLine::state);
        line != std::end(stateLines)) {
        Line said = saySimple(line->key);
        said.weight = line->weight;
        return said;
    }
    if (const auto line = std::ranges::find(incidentLines, state, &IncidentLine::state);
        line != std::end(incidentLines))
        return sayIncident(pick(line->keys));
    switch (state) {
    case HITTING_POST:
        return sayWoodwork();
    case PENALTY:
        return sayShot();
    case KEEPER_MAKING_SAVE:
        return saySave();
    case OUT_OF_PLAY:
        return sayOutOfPlay();
    case KICK_OFF_PREPARE:
        return sayKickOffPrepare();
    case PENALTY_PREPARE:
        return saySimple(
            pick({"comm-20-0", "comm-20-2", "comm-20-3", "comm-20-4", "comm-20-5", "comm-20-6"}));
    case INJURY_MEDICS_ASSESS:
        return saySimple("");
    case TACTICS_PREPARE:
    case SUB_START:
    case SUB_END:
    case INST_START:
        return sayChange();
    default:
        return state >= SHOOTOUT_PREPARE ? sayShootout() : sayAction();
    }
}

cCommentary::Line cCommentary::saySimple(std::string_view key) const {
    return {.key = std::string(key),
            .side = match.teamInPlay,
            .other = otherTeam(match.teamInPlay),
            .player1 = match.playerOnBall,
            .colours = teamColours[match.teamInPlay]};
}

// The bar shows whose goal it is; the scorer of an own goal belongs to the others.
cCommentary::Line cCommentary::sayGoal() {
    Line line = saySimple("");
    if (!match.engineStateInfo.has(key::players)) return line;
    const cPlayerID scorer = match.engineStateInfo.at(key::players)[0];
    const bool isOwnGoal = match.engineStateInfo.get(key::goalType) == goalTypes::OWN_GOAL;
    line.key = isOwnGoal ? "comm-g-own" : "comm-g-a-1";
    line.side = scorer.team;
    line.player1 = scorer.playerNum;
    line.colours = teamColours[isOwnGoal ? otherTeam(scorer.team) : scorer.team];
    line.flashing = true;
    return line;
}

// What was told when the foul happened isn't told again.
cCommentary::Line cCommentary::sayOffside() {
    Line line = saySimple("");
    if (match.engineStateInfo.get(key::type) != "offside") return line;
    line.key = pick({"mrbar-offside", "offsidec-1", "offsidec-4", "offsidec-6"});
    line.side = line.other;
    line.player1 = match.prevPlayerOnBall;
    return line;
}

// The line belongs to the side that was fouled; its first player is the one who did it.
cCommentary::Line cCommentary::sayFoul() {
    Line line = saySimple("");
    const cFoul foul = match.engineStateInfo.get(key::checkFoul);
    if (match.nextEngineStateInfo.get(key::type) == "offside" || !foul.tackledPlayer || !foul.tackler)
        return line;
    line.side = foul.tackledPlayer->team.homeAway;
    line.other = otherTeam(line.side);
    line.colours = teamColours[line.side];
    const int flags = getFoulFlags();
    line.flashing = flags & foulFlags::InArea;
    line.key = line.flashing ? "comm-20-1" : getComment(flags, CommentaryGroup::Foul);
    line.swapped = true;
    line.player1 = foul.tackler->playerNum;
    line.player2 = foul.tackledPlayer->playerNum;
    return line;
}

cCommentary::Line cCommentary::sayKickOffPrepare() const {
    constexpr std::string_view phases[] = {"comm-kop-a-1", "comm-kop-half", "comm-kop-et", "comm-kop-ethalf",
                                           "comm-kop-restart"};
    const int phase = match.engineStateInfo.get(key::phase, -1);
    Line line = saySimple(phase >= 0 && phase < std::ssize(phases) ? phases[phase] : "");
    line.weight = Weight::SmallTalk; // until they kick off
    return line;
}

cCommentary::Line cCommentary::sayIncident(std::string_view key) const {
    Line line = saySimple("");
    const Info& info = match.engineStateInfo;
    if (!info.has(key::team) || !info.has(key::playerNum)) return line;
    line.key = key;
    line.side = info.at(key::team);
    line.colours = teamColours[line.side];
    line.player1 = info.at(key::playerNum);
    if (match.engineState == YELLOW_CARD) line.colours = {yellow, black};
    if (match.engineState == RED_CARD || match.engineState == SECOND_YELLOW_CARD) line.colours = {red, white};
    return line;
}

// --- The ball at the goal, and over a line

// Nobody is praised for a ball that goes in all the same.
cCommentary::Line cCommentary::saySave() {
    if (match.nextEngineState == GOAL) return saySimple("");
    Line line = saySimple(getComment(getSaveFlags(), CommentaryGroup::Save));
    if (line.key.empty()) line.key = "comm-save-a-1";
    line.other = line.side; // the keeper's
    line.keeper = match.playerOnBall;
    line.player1 = match.prevPlayerOnBall;
    return line;
}

cCommentary::Line cCommentary::sayWoodwork() const {
    const std::string saved = match.prevEngineState == KEEPER_MAKING_SAVE ? "save" : "";
    return saySimple("comm-" + saved + (isBar(match.engineStateInfo) ? "bar-a-1" : "post-a-1"));
}

cCommentary::Line cCommentary::sayOutOfPlay() {
    if (match.prevEngineState == HITTING_POST)
        return saySimple(isBar(match.prevEngineStateInfo) ? "comm-barmiss-a-1" : "comm-postmiss-a-1");
    constexpr float ahead = 5, high = 1; // metres: whoever heads it out or clears it doesn't run with it
    const v3d touched = ballAt(match.prevStateTime - match.time);
    const bool isShot = match.prevAction == actions::SHOOT;
    const bool isRunOut = (match.prevAction == actions::DRIBBLE || match.prevAction == actions::CONTROL)
                          && touched.z < high && v3d::distXY(touched, ballAt(0)) < ahead;
    Line line = saySimple("");
    line.weight = isShot ? Weight::News : Weight::Play;
    if (isShot || isRunOut) {
        line.side = match.prevTeamInPlay;
        line.other = otherTeam(line.side);
        line.player1 = match.prevPlayerOnBall;
    }
    if (isShot) {
        line.keeper = match.teams[line.other]->getKeeperNum();
        line.key = getComment(getMissFlags(), CommentaryGroup::Miss);
        if (line.key.empty()) line.key = missKey("comm-wide-g-1");
    } else if (isRunOut) {
        line.key = lineKey("comm-runout-", "comm-runout-a-1");
    } else {
        line.key = missKey(lineKey("comm-wide-", "missc-LSP-8"));
    }
    return line;
}

// Which line it crossed: touchline, or goal line with a corner or a goal kick to follow
std::string cCommentary::lineKey(std::string_view stem, std::string_view otherwise) const {
    if (!match.engineStateInfo.has(key::boundaryInfo)) return std::string(otherwise);
    const cCollisionInfo::Boundary crossed = match.engineStateInfo.get(key::boundaryInfo);
    const bool isGoalKick = match.whoseGoal(crossed.side) == match.teamInPlay;
    return std::string(stem)
           + (crossed.line == cCollisionInfo::TOUCHLINE ? "t-1"
              : isGoalKick                              ? "g-1"
                                                        : "c-1");
}

std::string cCommentary::missKey(std::string_view wide) const {
    constexpr v2d goal{cMatchSetup::dimensions.goal.y, cMatchSetup::dimensions.goal.z};
    const bool isThrow = wide == "comm-wide-t-1"; // far from the goal: nobody speaks of the save any more
    const bool isSaved = match.prevEngineState == KEEPER_MAKING_SAVE && !isThrow;
    const v3d ball = ballAt(0);
    if (ball.z < goal.y) return isSaved ? "comm-saveside-a-1" : std::string(wide);
    const bool isBeside = std::abs(ball.y) > goal.x / 2 + 1;
    return std::string(isSaved ? "comm-save" : "comm-miss") + (isBeside ? "topside-a-1" : "top-a-1");
}

// --- Changes of a side

cCommentary::Line cCommentary::sayChange() {
    const Info& info = match.engineStateInfo;
    const EngineState state = match.engineState;
    Line line = saySimple("");
    line.side = line.other = info.get(key::team, match.teamInPlay);
    line.colours = teamColours[line.side];
    if (state != SUB_START && state != SUB_END) line.weight = Weight::Play;
    if (state == TACTICS_PREPARE) line.key = "comm-sub-intro-1";
    // Any order names the formation, also one that stays; after a mere substitution there is none.
    if (const int formation = info.get(key::instChanges, -1); state == INST_START && formation >= 0) {
        const int present = match.teams[line.side]->squad.currentInst.formationid;
        line.key = formation == present ? "comm-inst" : "comm-f";
    }
    if (state != SUB_START && state != SUB_END) return line;

    const std::vector<int> players = info.get(state == SUB_START ? key::playersOff : key::playersOn);
    if (players.empty()) {
        if (state == SUB_START && !info.get(key::swapsOn).empty()) line.key = "comm-swap";
        return line;
    }
    const int count = std::min(static_cast<int>(players.size()), 3);
    // Whoever is carried off hasn't "done his work".
    const bool isHurt = match.teams[line.side]->squad.isOffInjured(players[0] - 1);
    const int side = info.get(key::doneTeam) == HOME && !isHurt ? 2 : 1;
    line.key = fmt::format("comm-sub-{}-{}-{}", state == SUB_START ? "off" : "on", side, count);
    line.player1 = players[0];
    if (count > 1)
        line.player2 = players[1];
    else if (state == SUB_START) // who comes for him may be out of the picture
        line.player2 = info.get(key::playersOn).at(0);
    if (count > 2) line.player3 = players[2];
    return line;
}

// --- From the penalty spot, until one side has won

cCommentary::Line cCommentary::sayShootout() {
    const Info& info = match.engineStateInfo;
    Line line = saySimple("");
    switch (match.engineState) {
    case SHOOTOUT_RUN_DOWN:
        line.key = "comm-so-taker";
        line.player1 = info.get(key::takerNum, match.playerOnBall);
        break;
    case SHOOTOUT_PENALTY:
        return sayShot();
    case SHOOTOUT_IN_PLAY: {
        const EngineState outcome = info.get(key::state);
        const bool goesIn =
            match.nextEngineState == SHOOTOUT_IN_PLAY && match.nextEngineStateInfo.get(key::state) == GOAL;
        if (goesIn) break; // off the keeper or a post: what counts is told next
        const bool isStopped = match.prevEngineState == SHOOTOUT_IN_PLAY; // by whom has been told
        if (isStopped && outcome != GOAL) break;
        line.key = outcome == GOAL                 ? "comm-so-goal"
                   : outcome == KEEPER_MAKING_SAVE ? "comm-so-save"
                   : outcome == HITTING_POST       ? "comm-so-post"
                                                   : "comm-so-miss";
        line.player1 = info.get(key::takerNum, match.playerOnBall);
        line.keeper = match.teams[line.other]->getKeeperNum();
        if (outcome == KEEPER_MAKING_SAVE) line.colours = teamColours[line.other];
        break;
    }
    case SHOOTOUT_CELEBRATE:
        line.side = info.get(key::winners, match.teamInPlay);
        line.colours = teamColours[line.side];
        line.key = "comm-so-won";
        line.flashing = true;
        break;
    default:
        break;
    }
    return line;
}

// --- In play: what the man on the ball does

cCommentary::Line cCommentary::sayShot() {
    Line line = saySimple(getComment(getShotFlags(), CommentaryGroup::Shot));
    line.weight = Weight::Play;
    return line;
}

cCommentary::Line cCommentary::sayAction() {
    if (match.action == actions::SHOOT) return sayShot();
    const bool keepsBall = match.teamInPlay == match.prevTeamInPlay;
    const bool isPass = match.action == actions::PASS || match.action == actions::LONG_BALL;
    const bool isKeeper = match.playerOnBall == match.teams[match.teamInPlay]->getKeeperNum();
    Line line = isPass ? sayPass() : saySimple("");
    line.weight = Weight::SmallTalk;
    if (match.action == actions::DRIBBLE)
        line.key = match.prevEngineState == HITTING_POST ? "comm-col-a-1"
                   : isKeeper                            ? "comm-on-a-1"
                   : keepsBall                           ? runKey()
                                                         : "comm-int-a-1";
    return line;
}

// Where he runs with the ball says what may come of it.
std::string cCommentary::runKey() const {
    constexpr float nearGoal = 28, wide = 25, deep = -25, metresWon = 3;
    const auto direction = static_cast<float>(directionOf(match.teamInPlay));
    const v3d from = v3d::pitchPos(direction, ballAt(0)), to = v3d::pitchPos(direction, ballAtEnd());
    if (v3d::distXY(from, {cSoccerEngine::pitchHalfLength, 0, 0}) < nearGoal) return "comm-d-box";
    if (from.x < deep) return "comm-d-back";
    return std::abs(from.y) > wide && to.x - from.x > metresWon ? "comm-d-wing" : "comm-d-a-1";
}

// A ball that arrives names both men, the receiver first.
cCommentary::Line cCommentary::sayPass() {
    constexpr float steep = 2;
    Line line = saySimple("");
    const bool isHisAgain = match.nextPlayerOnBall == match.playerOnBall;
    if (match.nextTeamInPlay == match.teamInPlay && !isHisAgain) {
        line.key = getComment(getPassFlags(), CommentaryGroup::Pass);
        line.other = line.side;
        line.player1 = match.nextPlayerOnBall;
        line.player2 = match.playerOnBall;
    } else if (match.action == actions::PASS) {
        const v3d way = match.ball.getVelocity(match.time - match.simTime);
        const bool isForward = way.x * static_cast<float>(directionOf(match.teamInPlay)) > 0;
        const bool isSquare = way.x == 0 || std::abs(way.y / way.x) > steep;
        line.key = isSquare ? "comm-p-s-1" : isForward ? "comm-p-f-1" : "comm-p-b-1";
    }
    return line;
}

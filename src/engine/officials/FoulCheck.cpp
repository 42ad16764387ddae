// Whether a challenge was a foul, what it costs, and whether it hurt.
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

namespace {

int tacklingStyle(const cPlayer& tackler, int yellowCards) {
    const int style = std::min<int>(tackler.team.inst.tacklingstyle, 3);
    return yellowCards > 0 ? std::max(1, style - 2) : style;
}

float dangerOf(const cPlayer& tackler, float relativeSpeed, bool inTheAir, int yellowCards) {
    constexpr std::array<float, 4> byStyle{0, 19, 21, 22};
    const float skill = inTheAir ? tackler.attributes.aerialAbility : tackler.attributes.tackling;
    return 0.35f * relativeSpeed + 10 + 5 * (1 - skill) + byStyle[tacklingStyle(tackler, yellowCards)];
}

// A side that is told to go in hard gets fewer warnings before a card.
bool wearsOut(const cPlayer& tackler, int yellowCards) {
    constexpr std::array<float, 4> byStyle{0, 0, 0.1f, 0.25f};
    const float chance = byStyle[tacklingStyle(tackler, yellowCards)];
    return chance > 0 && tackler.match.rand.Float() < chance;
}

} // namespace

cFoulResult cReferee::checkForFoul(tackleTypes type, cPlayer& tackled, cPlayer& tackler, float time,
                                   int yellowCards) {
    constexpr float inTheAir = 1.2f;
    const auto& stats = match.matchStats.teams;
    const float relative = (tackler.getVelocity(time) - tackled.getVelocity(time)).length();
    cFoulResult result;
    result.dangerLevel = dangerOf(tackler, relative, match.ball.getPosition(time).z > inTheAir, yellowCards);
    float score = std::pow(match.rand.Float(), 100 / result.dangerLevel);
    if (cSoccerEngine::inPenaltyArea(tackler.getPosition(time), tackled.team.goalDirection))
        score = std::pow(score, 11.5f);
    if (type == tackleTypes::SLIDE) score = std::pow(score, 0.25f);

    const auto shown = static_cast<float>(std::min(6, stats[HOME].yc + stats[AWAY].yc));
    const std::array limits{0.84f, 0.92f, 0.981f + 0.005f * shown, 0.9997f};
    int verdict = static_cast<int>(std::ranges::find_if(limits, [&](float limit) { return limit > score; })
                                   - limits.begin());
    if (verdict == cFoulResult::WARNING && wearsOut(tackler, yellowCards)) verdict = cFoulResult::YELLOW;
    if (match.fixtureInfo.friendly && !match.host.switches.batch)
        verdict = std::min<int>(verdict, cFoulResult::WARNING);
    const int forced = match.host.switches.forceFouls[tackler.team.homeAway];
    if (forced > 0) verdict = std::min<int>(forced - 1, cFoulResult::RED);
    if (stats[tackler.team.homeAway].rc >= 2 && verdict > cFoulResult::WARNING) {
        verdict = cFoulResult::WARNING;
        result.dangerLevel = 0;
    }
    if (tackler.isKeeper()) verdict = std::min<int>(verdict, cFoulResult::FOUL);

    result.isFoul = static_cast<cFoulResult::Foul>(verdict);
    if (verdict == cFoulResult::WARNING) result.refState = refStates::WARNING;
    if (verdict == cFoulResult::YELLOW) {
        const bool isSecond = yellowCards > 0;
        result.cardState = isSecond ? SECOND_YELLOW_CARD : YELLOW_CARD;
        result.refState = isSecond ? refStates::SECOND_YELLOW_CARD : refStates::YELLOW_CARD;
        tackler.form.updateAddons(isSecond ? formAddonTypes::RED_CARD : formAddonTypes::YELLOW_CARD);
    }
    if (verdict == cFoulResult::RED) {
        result.cardState = RED_CARD;
        result.refState = refStates::RED_CARD;
        tackler.form.updateAddons(formAddonTypes::RED_CARD);
    }
    return result;
}

namespace {

// The fouled side's nearest man goes for the ball, which rolls on a little.
float fetchBall(cMatch& match, const cPlayer& fouled, int& retriever) {
    constexpr float slowed = 0.75f, lookAhead = 3;
    cBall& ball = match.ball;
    const v3d pos = ball.getPosition(0), velocity = ball.getVelocity(0) * slowed;
    ball.setPlayer(nullptr);
    ball.kickP3d(pos, velocity, false, true);
    const v3d rest = ball.getPosition(lookAhead);
    const std::array ignored{fouled.playerNum};
    retriever = fouled.team.getClosePlayer(rest, 0, ignored);
    cPlayer* player = fouled.team.players.find(retriever);
    return std::max(lookAhead, player ? player->move(rest, 1, cRun::jogSpeed, 0) : 0);
}

struct Verdict {
    EngineState state;
    Info info;
};

Verdict afterFoul(cMatch& match, const cFoul& foul, const cFoulResult& judged, const v3d& pos, float& time) {
    const cPlayer& tackled = *foul.tackledPlayer;
    const cPlayer& tackler = *foul.tackler;
    const EngineState restart = cSoccerEngine::inPenaltyArea(pos, tackled.team.goalDirection)
                                    ? PENALTY_PREPARE
                                    : FREE_KICK_PLAYER_SELECT;
    if (judged.refState == refStates::NONE)
        return {restart, {{key::type, "foul"}, {key::t, match.time}, {key::foulPos, pos}}};
    time = std::max(time, match.referee.runToFoul(pos));
    return {CARD_DECISION,
            {{key::type, "card"},
             {key::t, match.time},
             {key::foulPos, pos},
             {key::kickState, restart},
             {key::cardState, judged.cardState},
             {key::team, tackler.team.homeAway},
             {key::playerNum, tackler.playerNum},
             {key::fouledNum, tackled.playerNum},
             {key::refState, judged.refState}}};
}

void hurt(cPlayer& tackled, const cPlayer::InjuryCheck& injury, const v3d& pos, Verdict& next) {
    constexpr float onTheGround = 20;
    cMatch& match = tackled.match;
    const float loss = 0.05f + 0.05f * match.rand.Float();
    tackled.injuryFreshness(loss);
    next.info = {
        {key::type, "inj"},        {key::injID, injury.injID},         {key::injLen, injury.injLen},
        {key::foulPos, pos},       {key::team, tackled.team.homeAway}, {key::playerNum, tackled.playerNum},
        {key::foulEs, next.state}, {key::foulEsi, next.info}};
    next.state = INJURY_ASSESS;
    tackled.AddPlayerAnimation(PlayerAnimation::FOULED, match.time);
    tackled.pause(onTheGround, indyTypes::INJURED);
}

} // namespace

std::optional<cPlayResult> cPlayer::checkFoul(const cFoul& foul) {
    constexpr float reach = 2, contactHeight = 0.1f, protestsAfter = 0.5f, protests = 3.8f;
    if (!foul.tackler || !foul.tackledPlayer) return std::nullopt;
    cPlayer &tackler = *foul.tackler, &tackled = *foul.tackledPlayer;
    if (!tackler.team.players.find(tackler.playerNum) || !tackled.team.players.find(tackled.playerNum))
        return std::nullopt;
    v3d pos = v3d::flattenZ(tackler.getPosition(0));
    if (v3d::distXY(pos, tackled.getPosition(0)) > reach) return std::nullopt;
    if (match.host.switches.forcePenalty) pos = {-50 * static_cast<float>(tackler.team.goalDirection), 0, 0};
    const cFoulResult judged = match.referee.checkForFoul(foul.type, tackled, tackler, 0,
                                                          tackler.team.squad.getYCs(tackler.playerNum - 1));
    if (judged.isFoul == cFoulResult::NO_FOUL) return std::nullopt;

    int retriever = 0;
    float time = fetchBall(match, tackled, retriever);
    Verdict next = afterFoul(match, foul, judged, pos, time);
    const InjuryCheck injury = tackler.checkForInjury(
        {tackled.teamPos, tackled.height(), contactHeight, judged.dangerLevel}, tackled);
    if (injury.isInjured) {
        hurt(tackled, injury, pos, next);
    } else {
        tackled.fallOver();
    }
    formationsToPos(pos, tackled.team.homeAway, {.speed = 4});
    tackler.AddPlayerAnimation(tackler.GetTacklerAnim(), match.time + protestsAfter);
    tackler.pause(protests, indyTypes::FALLING);
    return cPlayResult{.t = time,
                       .engineState = next.state,
                       .engineStateInfo = next.info,
                       .teamInPlay = tackled.team.homeAway,
                       .action = actions::FOUL,
                       .playerOnBall = retriever};
}

namespace {

int severityOf(float blow) {
    // As many men are hurt, for as long, as in a match that is only calculated.
    constexpr std::array limits{0.1184f, 0.0858f, 0.0542f, 0.0289f, 0.0061f};
    int severity = 0;
    for (float limit : limits) {
        if (blow < 1 - std::pow(limit, 1.1f)) return severity;
        ++severity;
    }
    return severity;
}

std::vector<int> kindsFor(int severity, const cInjuryProps& props) {
    using namespace cInjuries;
    const bool isLow = props.height < props.playerHeight / 2;
    std::vector<int> kinds;
    for (const cInjuredPart& kind : data()) {
        const bool fits = kind.severity == severity && kind.cause != RUN && kind.direction != FRONT
                          && (kind.height <= HIGHLEG) == isLow;
        if (fits) kinds.push_back(kind.id);
    }
    return kinds;
}

// How much more easily than others he is hurt: tired legs are late. 1 for most in the middle of a match
float frailty(const cPlayer& player) {
    constexpr float neverHurt = 125, usual = 79; // fitness
    return (neverHurt - player.getFitness()) / (neverHurt - usual);
}

} // namespace

cPlayer::InjuryCheck cPlayer::checkForInjury(const cInjuryProps& props, cPlayer& tackled) {
    constexpr int mostAMatch = 2, mostInClub = 4;
    MatchHost& host = match.host;
    const float draw = match.rand.Float() / frailty(tackled);
    float blow = 1 - std::pow(draw, 1 - props.danger / 100);
    const bool isSafe = (match.fixtureInfo.friendly && !host.switches.batch)
                        || tackled.currentTacticalPos == Tactics::TacticalPos::GK;
    if (isSafe) blow = 0;
    if (host.switches.forceInjuries > 0) blow = static_cast<float>(host.switches.forceInjuries - 1);
    const int severity = severityOf(blow);
    const Side side = tackled.team.homeAway;
    if (severity == 0 || match.matchStats.teams[side].injIDs.size() >= mostAMatch
        || host.GetCurrentInjuryCount(tackled.team.teamInfo.clubDataID) > mostInClub || tackled.isKeeper()
        || props.height >= props.playerHeight)
        return {};
    const std::vector<int> kinds = kindsFor(severity, props);
    if (kinds.empty()) return {};
    const int id = match.rand.list(kinds);
    return {true, id, cInjuries::getDuration(*cInjuries::find(id), match.rand)};
}

// Who lost the ball may fall over without a foul, too.
std::optional<cPlayResult> cPlayer::checkWhistle() {
    constexpr float atOnce = 0.01f;
    const Info info = match.engineStateInfo;
    if (info.has(key::checkFoul)) {
        if (auto foul = checkFoul(info.at(key::checkFoul))) return foul;
    }
    if (cPlayer* fallen = info.get(key::fallOver); fallen && fallen->team.players.find(fallen->playerNum))
        fallen->fallOver();
    if (info.get(key::type) != "offside") return std::nullopt;
    return cPlayResult{.t = atOnce,
                       .engineState = FREE_KICK_PLAYER_SELECT,
                       .engineStateInfo = info,
                       .teamInPlay = team.otherTeam->homeAway,
                       .action = actions::OFFSIDE,
                       .playerOnBall = team.otherTeam->getKeeperNum()};
}

#include "matchview/live/MatchPeople.h"

#include "engine/timeline/cMatch.h"
#include "matchview/MatchMoment.h"
#include "matchview/figures/PlayerModelGenerator.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/MatchMoments.h"
#include "world/Sponsor.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

using matchview::FigureAction;
using matchview::FigureState;
using matchview::fromPitch;
using matchview::Vec3;
using enum engineStates::Code;

namespace {

constexpr float walks = 0.5f; // m/s

// Of those who come on, or go off, while his side changes
bool isAmong(const cPlayer& player, const Key<std::vector<int>>& those) {
    const Info& info = player.match.engineStateInfo;
    const std::vector<int> numbers = info.get(those);
    return info.get(key::team, NO_SIDE) == player.team.homeAway
           && std::ranges::count(numbers, player.playerNum) > 0;
}

// He lies until he gets up, however long ago he fell.
bool lasts(PlayerAnimation animation) {
    return animation == PlayerAnimation::FOULED || animation == PlayerAnimation::GET_UP
           || animation == PlayerAnimation::GET_UP_INJURED;
}

// A ball that rolls about an axis through its middle
matchview::Turn rolled(const matchview::Turn& ball, Vec3 axis, float radians) {
    const float c = std::cos(radians), s = std::sin(radians);
    const auto roll = [&](Vec3 v) {
        return v * c + matchview::cross(axis, v) * s + axis * (matchview::dot(axis, v) * (1 - c));
    };
    return matchview::straightened({roll(ball.x), roll(ball.y), roll(ball.z)});
}

// Two of his actions count: the last one, and the one that it fades over. What plays the ball stands where it
// touches it: a leg swings back for a kick before the push of the ball that precedes it has begun.
struct Actions {
    const cPlayerAnimation* current = nullptr;
    const cPlayerAnimation* previous = nullptr;
};

Actions actionsAt(const std::vector<cPlayerAnimation>& queue, float time) {
    Actions found;
    const auto follows = [](const cPlayerAnimation& animation, const cPlayerAnimation& other) {
        return BallTouches::touchTime(animation) >= BallTouches::touchTime(other);
    };
    for (const cPlayerAnimation& animation : queue) {
        const ClipData* clip = MatchHost::Clips().GetClipDataReference(animation.animationID);
        if (!clip || animation.time > time || IsStateAnimation(animation.animationID)) continue;
        if (clip->blend((time - animation.time) / clip->duration()) <= 0) continue;
        if (!found.current || follows(animation, *found.current))
            found = {&animation, found.current};
        else if (!found.previous || follows(animation, *found.previous))
            found.previous = &animation;
    }
    return found;
}

FigureAction actionOf(const cPlayerAnimation* animation, float time, float speed) {
    if (!animation) return {};
    const ClipData& clip = *MatchHost::Clips().GetClipDataReference(animation->animationID);
    const float share = (time - animation->time) / clip.duration();
    if (share < 0 || share > 1) return {};
    // Who runs fast blends in and out more quickly.
    const float power = std::clamp(0.5f * speed + 1, 1.0f, 6.0f);
    FigureAction action;
    action.clip = PlayerAnimationData::GetNameFromAnimationType(animation->animationID);
    action.time = share;
    action.weight = std::pow(clip.blend(share), power) * clip.maxLayerWeight;
    action.mirrored = animation->mirror;
    action.contactTime = std::max(clip.contactTime, 0.0f);
    // A throw-in has the ball over his head, wherever the match reckons it to be
    if (animation->contactPos && animation->animationID != PlayerAnimation::THROW_IN)
        action.ball = fromPitch(*animation->contactPos);
    return action;
}

} // namespace

int MatchPeople::rowOf(const cPlayer& player) {
    return (player.team.homeAway == HOME ? HomeSquad : AwaySquad) + player.playerNum - 1;
}

MatchPeople::MatchPeople(LiveMatch& live, matchview::PitchView& view, const FixtureKitHelper& kits)
    : live(live), view(view) {
    dress(kits);
}

void MatchPeople::dress(const FixtureKitHelper& kits) {
    using enum PitchPlayerType;
    view.markers.resize(NumRows);
    const auto add = [&](const matchview::FigureLook& look) {
        const int row = view.people.add(look);
        view.markers[row].colour = look.kit[0];
        view.markers[row].nameHeight = look.height + 0.35f;
    };
    const SeFixtureInfoData& fixture = live.match->fixtureInfo;
    view.maker = "kit/maker";
    for (const Side side : bothSides) {
        const int club = fixture.teams[side].clubDataID;
        view.badges[side] = fmt::format("clubs/{}", club);
        view.sponsors[side] = SponsorData::GetLogoFileName(club % 8 + 1);
        for (int number = 1; number <= cSquad::totalPlayers; ++number) {
            const SePlayerInfo player = fixture.teams[side].players[number].value_or(SePlayerInfo{});
            const bool isKeeper = number == 1 || (number > cSquad::numStart && player.pos == 1);
            add(matchview::GeneratePlayer(player,
                                          isKeeper ? (side == HOME ? HOME_GOALKEEPER : AWAY_GOALKEEPER)
                                                   : (side == HOME ? HOME_PLAYER : AWAY_PLAYER),
                                          kits));
            view.markers.at(view.people.size() - 1).name = player.surName;
            view.people.animator(view.people.size() - 1).SetBool(Animator::IsGoalkeeper, isKeeper);
        }
    }
    dressOfficials(kits);
    for (const Side side : bothSides) giveArmband(side); // the captains lead their sides out with it
}

void MatchPeople::Update() {
    cMatch& match = *live.match;
    match.simTime = match.time;
    touches.watch(match, live.time);
    for (const Side side : bothSides) {
        for (const auto& [number, player] : match.team(side).players) {
            player->livePosition = inTime(*player);
            player->livePosition += besideOthers(*player);
        }
    }
    match.playerCollision.update(live.liveTime);
    updateHolder();
    for (const Side side : bothSides) {
        for (const auto& player : match.team(side).playerCache) {
            const bool plays = match.team(side).players.find(player->playerNum) == player.get();
            plays && !hasLeft(*player) ? updatePlayer(*player) : waitBeside(*player);
        }
        giveArmband(side);
    }
    updateOfficials();
    updateBall();
    updateMarkers();
}

void MatchPeople::giveArmband(Side side) {
    cPlayer* captain = live.match->team(side).GetCaptain();
    if (captain == captains[side]) return;
    for (cPlayer* each : {captains[side], captain}) {
        if (!each) continue;
        matchview::FigureLook look = view.people.look(rowOf(*each));
        look.isCaptain = each == captain;
        view.people.dress(rowOf(*each), look);
    }
    captains[side] = captain;
}

// The match lets him walk on into the tunnel; in the picture he sits down beside it.
bool MatchPeople::hasLeft(const cPlayer& player) {
    constexpr float farLine = -40.5f; // metres: some steps beyond it
    const bool leaves = live.IsIn({SUB_START}) && isAmong(player, key::playersOff);
    bool& isOff = of(player).isOff;
    return isOff = leaves && (isOff || player.livePosition.y < farLine);
}

void MatchPeople::Linger() {
    constexpr float strolls = 1.3f, eases = 3; // m/s, 1 / s
    if (live.IsResting()) return;
    const float seconds = live.frameTime;
    for (int row = 0; row < view.people.size(); ++row) {
        if (!view.people.isShown(row)) continue;
        FigureState state = view.people.asked(row);
        const float pace = std::hypot(state.speed, state.strafe);
        const float slower = pace > strolls ? matchview::follow(pace, strolls, eases, seconds) / pace : 1;
        state.speed *= slower, state.strafe *= slower;
        state.position += state.velocity() * seconds;
        shown[row].aside = {}; // there he stays
        state.position += atMost(giveWay(row, state.position), walks * seconds);
        for (FigureAction* action : {&state.current, &state.previous})
            action->weight = matchview::follow(action->weight, 0, 2 * eases, seconds);
        state.touchIn = -1, state.ballBeside = {};
        view.people.animator(row).Update(seconds);
        view.people.pose(row, state, seconds);
        view.markers[row].at = matchview::flat(state.position);
    }
    holdCard();
    rollOn();
}

void MatchPeople::TimeJumped() {
    for (const Side side : bothSides) {
        for (const auto& player : live.match->team(side).playerCache) {
            for (cPlayerAnimation& animation : player->animationList) {
                if (animation.time > live.time || lasts(animation.animationID)) animation.played = false;
            }
            stopFeeling(*player);
            Animator& animator = animatorOf(*player);
            for (const auto flag :
                 {Animator::Fouled, Animator::Clapping, Animator::InWall, Animator::HoldBall})
                animator.SetBool(flag, false);
            animator.PlayMovement();
        }
    }
    for (int row = 0; row < NumRows; ++row) {
        view.people.forget(row), shown[row].at.reset();
        shown[row].nameTime = shown[row].nameAlpha = 0;
    }
    for (int row = Referee; row <= Physio; ++row)
        view.people.animator(row).PlayMovement(); // no card stays up
    holder = nullptr;
    missing = {};
    lastRefereeState = 0;
    fourthOfficial.reset();
}

// --- Players

void MatchPeople::updatePlayer(cPlayer& player) {
    FigureState state;
    for (const auto flag : {Animator::OnBench, Animator::WarmsUp}) animatorOf(player).SetBool(flag, false);
    wear(player, matchview::Outerwear::None);
    state.position = placeOf(player);
    act(player, state);
    react(player);
    lookAround(player, state);
    state.holdsBall = holder == &player;
    if (state.holdsBall) state.takenAt = view.ball.at;
    constexpr float alertWithin = 30; // metres of the ball
    state.isAlert = live.match->engineState < OUT_OF_PLAY
                    && v3d::distXY(player.livePosition, live.match->ball.currentPos) < alertWithin;
    state.guards = player.isKeeper() || player.team.homeAway != live.match->nextTeamInPlay;
    constexpr float rests = 4; // m/s between him and a ball that may lie against his body
    const v3d passes = live.match->ball.getVelocity(live.liveTime) - player.getVelocity(live.liveTime);
    const bool isDropped = live.match->engineState == KEEPER_KICK_RUN_UP_RELEASE; // for his kick
    if (!holder && !isDropped && passes.length() < rests) state.ballBeside = view.ball.at;
    const float front = frontOf(player, state); // which tells the state what his front is for
    pose(rowOf(player), state, player, front);
}

void MatchPeople::act(cPlayer& player, FigureState& state) {
    constexpr float longAgo = 3; // seconds: the picture has rushed past it
    for (cPlayerAnimation& animation : player.animationList) {
        if (!IsStateAnimation(animation.animationID) || animation.played || animation.time > live.time)
            continue;
        animation.played = true;
        if (live.time - animation.time < longAgo || lasts(animation.animationID)) carryOut(player, animation);
    }
    const std::vector<cPlayerAnimation> queue = touches.actionsOf(player);
    const Actions actions = actionsAt(queue, live.time);
    const float speed = player.getVelocity(live.liveTime).length();
    state.current = actionOf(actions.current, live.time, speed);
    state.previous = actionOf(actions.previous, live.time, speed);
    state.touchIn = touches.nextOf(player);
}

void MatchPeople::react(cPlayer& player) {
    const cMatch& match = *live.match;
    Shown& now = of(player);
    Animator& animator = animatorOf(player);
    constexpr float shotsFrom = 32; // metres
    const bool awaitsShot = player.isKeeper() && match.nextTeamInPlay != player.team.homeAway
                            && v3d::distXY(player.livePosition, match.ball.currentPos) < shotsFrom;
    animator.SetBool(Animator::ReadyToAct, player.standOff || awaitsShot);
    if (const Side happy = HappySide(live); happy != NO_SIDE) {
        const bool isBusy = player.isKeeper() && animator.IsTag(Animator::Uninterrupted);
        if (player.team.homeAway != happy && !now.isUpset && !isBusy) getUpset(player, true);
        if (player.team.homeAway == happy) rejoice(player);
    } else if (now.isCelebrating || now.isUpset) {
        stopFeeling(player);
    }
    clapAtChange(player);
    standInWall(player);
    passTime(player);
}

// Who comes on claps while he waits, who goes off on his way out.
void MatchPeople::clapAtChange(const cPlayer& player) {
    const float speed = player.newRun.velocity(live.liveTime).length();
    const bool isChange = live.IsIn({SUB_START}), high = isChange && isAmong(player, key::playersOff);
    const bool claps = high ? speed > 0.1f : isChange && isAmong(player, key::playersOn) && speed < walks;
    Animator& animator = animatorOf(player);
    animator.SetBool(Animator::Clapping, claps);
    animator.SetFloat(Animator::ClapVal, high ? 1 : 0);
}

void MatchPeople::standInWall(const cPlayer& player) {
    constexpr float still = 0.1f;
    const cMatch& match = *live.match;
    const std::vector<int> wall = match.engineStateInfo.get(key::wallPlayers);
    const bool isFreeKick = live.IsIn({FREE_KICK, FREE_KICK_RUN_UP, FREE_KICK_PREPARE, FREE_KICK_RUN_DOWN});
    const bool stands = isFreeKick && player.team.homeAway != match.teamInPlay
                        && player.newRun.velocity(live.liveTime).length() < still
                        && std::ranges::find(wall, player.playerNum) != wall.end();
    Animator& animator = animatorOf(player);
    if (stands && !animator.GetBool(Animator::InWall)) animator.SetTrigger(Animator::StandWall);
    animator.SetBool(Animator::InWall, stands);
}

// --- Where they look

MatchPeople::Look MatchPeople::lookOf(cPlayer& player) {
    const cMatch& match = *live.match;
    const Look atBall{view.ball.at};
    if (const Side side = player.team.homeAway; HappySide(live) == side) {
        const cPlayerID scorer = match.engineState == GOAL
                                     ? match.engineStateInfo.get(key::players)[0]
                                     : cPlayerID{match.nextEngineStateInfo.get(key::celebrator), side};
        const cPlayer* hero = live.match->player(scorer);
        if (!hero || scorer.team != side) return atBall; // an own goal is nobody's
        if (hero != &player) return {headOf(*hero), true};
        if (of(player).hasAnimatedLook) return atBall;
        constexpr float stands = 1.5f, rows = 4; // beyond the place where he celebrates, and how high up
        const v3d* const place = match.nextEngineStateInfo.find(key::celebPoint);
        return {place ? fromPitch(*place) * stands + Vec3{0, rows, 0} : Vec3{0, 9, -60}, true};
    }
    if (live.IsAtCard()) return {view.people.head(Referee)};
    const auto& task = player.currentFormationData;
    if (task.formationAction == formationActions::MARKING && task.formationActionTargetPlayer)
        return {headOf(*task.formationActionTargetPlayer)};
    return atBall;
}

void MatchPeople::lookAround(cPlayer& player, FigureState& state) {
    constexpr float nearBall = 1;
    const cMatch& match = *live.match;
    const Animator& animator = animatorOf(player);
    const Look look = lookOf(player);
    const bool isBusy = animator.IsTag(Animator::NoIK | Animator::Sliding) || holder == &player
                        || of(player).isUpset || animator.GetBool(Animator::Clapping);
    const bool isOnBall = match.teamInPlay == player.team.homeAway && match.playerOnBall == player.playerNum
                          && v3d::distXY(player.livePosition, match.ball.currentPos) < nearBall;
    const bool isCeremony =
        live.IsIn({KICK_OFF, KICK_OFF_PREPARE, KICK_OFF_DECISION, KICKOFF_RETURN, MATCH_FIRST_STATE,
                   KICKOFF_LINEUP_SHAKE, KICKOFF_LINEUP_TO_FORMATION, SENDING_OFF})
        || (match.engineState >= INJURY_ASSESS && match.engineState <= INJURY_TEMP_WITHDRAWAL);
    if (!isBusy && !isOnBall && (!isCeremony || look.isForced)) state.lookAt = look.at;
}

// While others play the ball he keeps his front to it, and turns away only for a way that lasts.
float MatchPeople::frontOf(cPlayer& player, FigureState& state) const {
    constexpr float before = 0.4f, after = 1; // seconds
    const bool rests = live.match->engineState >= OUT_OF_PLAY, isPOB = player.isPOB();
    const bool watches = !rests && live.match->engineState != GOAL && !isPOB && !player.isKeeper()
                         && state.touchIn < 0 && state.current.clip < 0;
    state.playsBall = !watches && (rests || isPOB || player.isNextPOB());
    if (!watches) return touches.frontOf(player, player.getRotation(live.liveTime));
    const v3d was = player.getPosition(live.liveTime - before),
              will = player.getPosition(live.liveTime + after);
    state.travels = v3d::distXY(was, will) / (before + after);
    return player.getRotationToFaceBall(live.liveTime, false);
}

// --- Bodies

void MatchPeople::pose(int row, FigureState state, cPerson& person, float angle) {
    const float seconds = live.frameTime * live.timeScale;
    const v3d velocity = person.seenVelocity(live.liveTime);
    const v3d ahead{std::sin(angle), -std::cos(angle), 0};
    state.facing = matchview::facingFromEngine(angle);
    state.speed = velocity.x * ahead.x + velocity.y * ahead.y;
    state.strafe = velocity.x * ahead.y - velocity.y * ahead.x;
    view.people.animator(row).Update(seconds);
    view.people.pose(row, state, seconds);
}

// --- The ball

void MatchPeople::updateHolder() {
    cPlayer* const now = live.match->ball.getPlayer(live.liveTime);
    if (now != holder) handedOver = live.time;
    holder = now;
    for (const Side side : bothSides) {
        for (const auto& [number, player] : live.match->team(side).players)
            animatorOf(*player).SetBool(
                Animator::HoldBall, player == holder && !animatorOf(*player).IsTag(Animator::Uninterrupted));
    }
}

void MatchPeople::updateBall() {
    constexpr float radius = 0.11f, joins = 0.25f, farthest = 1.5f; // metres, seconds, metres
    cMatch& match = *live.match;
    match.ball.currentPos = match.ball.getPosition(live.liveTime);
    const v3d seen = BallTouches::seenBall(match, live.time);
    Vec3 at = fromPitch(seen);
    at.y = std::max(at.y, radius);
    if (holder) at = view.people.ballInHands(rowOf(*holder)).value_or(at);
    // What hands don't reach the ball makes up for on its way
    if (handedOver == live.time) {
        missing = view.ball.at - at;
        if (matchview::length(missing) > farthest) missing = {};
    }
    const float left = 1 - std::clamp((live.time - handedOver) / joins, 0.0f, 1.0f);
    view.ball.at = at + missing * (left * left);
    if (holder) return;
    // It rolls in the direction in which it moves.
    const v3d velocity = match.ball.getVelocity(live.liveTime);
    ballGoes = fromPitch(velocity);
    const Vec3 way{velocity.x, 0, velocity.y};
    const float speed = matchview::length(way);
    if (speed < 0.05f) return;
    const Vec3 axis = matchview::cross({0, 1, 0}, way * (1 / speed));
    const float angle = speed / radius * live.frameTime * live.timeScale;
    view.ball.turn = rolled(view.ball.turn, axis, angle);
}

// A ball that nobody reckons with
void MatchPeople::rollOn() {
    constexpr float radius = 0.11f, gravity = 9.8f, bounces = 0.5f,
                    grass = 0.7f; // metres, m/s2, shares, 1 / s
    Vec3& at = view.ball.at;
    if (holder) {
        at = view.people.ballInHands(rowOf(*holder)).value_or(at);
        return;
    }
    ballGoes.y -= gravity * live.frameTime;
    at += ballGoes * live.frameTime;
    if (at.y > radius) return;
    at.y = radius;
    ballGoes = ballGoes * std::exp(-grass * live.frameTime);
    ballGoes.y = std::max(-ballGoes.y * bounces, 0.0f);
}

// --- Names

// Who comes on, goes off or takes another's place
bool MatchPeople::isInChange(const cPlayer& player) const {
    return live.IsIn({SUB_START, SUB_END, SWAP_START, SWAP_END})
           && (isAmong(player, key::playersOn) || isAmong(player, key::playersOff)
               || isAmong(player, key::swapsOff));
}

// They, or who has the ball next, and the opponent nearest to him
bool MatchPeople::isNamed(const cPlayer& player) const {
    if (isInChange(player)) return true;
    const cMatch& match = *live.match;
    const Side side = player.team.homeAway;
    const Info& info = match.engineStateInfo;
    if (IsFreeBall(match)) return false;
    if (match.engineState == GOAL) return side == match.teamInPlay && player.playerNum == match.playerOnBall;
    if (match.prevEngineState == GOAL) return false;
    if (match.engineState >= YELLOW_CARD && match.engineState <= SECOND_YELLOW_CARD)
        return side == info.get(key::team, NO_SIDE) && player.playerNum == info.get(key::playerNum);
    if (match.engineState >= MATCH_FIRST_STATE && match.engineState <= KICKOFF_LINEUP_TO_FORMATION)
        return false;
    if (side == match.nextTeamInPlay) return player.playerNum == match.nextPlayerOnBall;
    const cPlayer* onBall = live.match->player({match.nextPlayerOnBall, match.nextTeamInPlay});
    return onBall && player.team.getClosestPlayerLive(onBall->livePosition) == player.playerNum;
}

// It appears half a second after the play has come to him, and stays for two more.
void MatchPeople::fadeName(Shown& person, bool wanted) const {
    constexpr float delay = 0.5f, fade = 0.5f, stays = 2;
    if (wanted && !person.wasNamed && person.nameAlpha > 0) person.nameTime = delay + person.nameAlpha * fade;
    if (!wanted && person.wasNamed)
        person.nameTime = person.nameAlpha >= 1 ? stays + fade : person.nameAlpha * fade;
    person.wasNamed = wanted;
    if (wanted) {
        person.nameTime = std::min(person.nameTime + live.frameTime, delay + fade);
        person.nameAlpha = std::clamp((person.nameTime - delay) / fade, 0.0f, 1.0f);
    } else {
        person.nameTime = std::max(person.nameTime - live.frameTime, 0.0f);
        person.nameAlpha = std::min(person.nameTime / fade, 1.0f);
    }
}

// From above, as on a tactics board
bool MatchPeople::isSeenAsDisc() const {
    const MatchEvent event = live.match->currentEvent;
    return event == MatchEvent::NORMAL_2D || event == MatchEvent::FAST_FORWARD_2D;
}

void MatchPeople::updateMarkers() {
    cMatch& match = *live.match;
    for (matchview::PitchView::Marker& marker : view.markers) marker.shown = false;
    const bool isFilmedFromNear =
        !isSeenAsDisc()
        && (live.skipButtonShown || live.IsInReplay() || match.currentEvent == MatchEvent::GOAL_CELEBRATION
            || match.currentEvent == MatchEvent::GOAL_CELEBRATION_END);
    const bool isOver = live.matchOutroStarted && !isSeenAsDisc(); // from above nobody else is there
    if (live.IsRushing() || isOver || !live.ShowsPlayers()) return;
    for (const Side side : bothSides) {
        for (const auto& [number, player] : match.team(side).players) {
            fadeName(of(*player), isNamed(*player)); // also while nobody sees it
            if (of(*player).isOff || (isFilmedFromNear && !isInChange(*player))) continue;
            matchview::PitchView::Marker& marker = view.markers[rowOf(*player)];
            marker.at = matchview::flat(view.people.place(rowOf(*player)));
            marker.nameAlpha = live.debugShowPlayerNames ? of(*player).nameAlpha : 0;
            marker.shown = true;
            marker.plays = player->isPOB() || player->isNextPOB();
        }
    }
    for (matchview::PitchView::Marker& marker : view.markers) marker.isNamedBelow = isNamedBelow(marker);
}

// From above a name keeps off the disc of whoever is named next to him, mostly an opponent, and off the
// panels beside the pitch: it stays on the side away from him until he has come round.
bool MatchPeople::isNamedBelow(const matchview::PitchView::Marker& marker) const {
    constexpr float level = 0.8f, edge = 36; // metres
    if (std::abs(marker.at.z) > edge) return marker.at.z < 0;
    bool isBelow = marker.isNamedBelow;
    float nearest = 8;
    for (const matchview::PitchView::Marker& other : view.markers) {
        const Vec3 way = other.at - marker.at;
        const float far = matchview::length(way);
        const bool isNamed = other.shown && other.nameAlpha > 0;
        if (isNamed && std::abs(way.z) > level && far < nearest) nearest = far, isBelow = way.z < 0;
    }
    return isBelow;
}

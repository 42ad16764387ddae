// What the bench of a computer side does, when the picture shows a reason for it. Its dice are not the
// match's.
#include "engine/shape/TacticInfo.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

namespace {

int minuteOf(float seconds) {
    return static_cast<int>(std::floor(seconds / 60));
}

} // namespace

void cTeam::fillTacticObjectFromSETactics(TacticInfo& info, const cTactics& tactics) const {
    static_cast<cInstructions&>(info) = tactics.inst;
    for (int slot = 0; slot < totalPlayers; ++slot) {
        const int position = tactics.lineUp[slot];
        if (position < 0 || position >= totalPlayers) continue;
        info.plyix[position] = slot;
        info.fitness[position] = static_cast<int>(std::floor(squad.getFitness(slot + 1)));
    }
}

void cTeam::fillSETacticsFromTacticObject(cTactics& tactics, const TacticAction& orders) {
    tactics.inst = orders;
    for (int position = 0; position < totalPlayers; ++position)
        tactics.lineUp[orders.plyix[position]] = position;
}

namespace {

// Whoever takes a place plays it in his own style.
void giveRoles(cTactics& tactics, const TacticAction& orders, const cTeam& side) {
    MatchHost& host = side.match.host;
    const auto cells = host.GetFormation(orders.formationid);
    for (std::size_t position = 0; position < tactics.inst.playerRoles.size(); ++position) {
        const auto& player = side.teamInfo.players[orders.plyix[position] + 1];
        const auto offered = Tactics::AvailableRoles(Tactics::GetTacticalPosFromPosition(cells[position]));
        const auto style = static_cast<Tactics::PlayerRoles>(player ? host.GetDescription(player->id) : 0);
        const auto found = std::ranges::find(offered, style);
        tactics.inst.playerRoles[position] =
            found == offered.end() ? 0 : static_cast<int>(found - offered.begin());
    }
}

// How the side stands, and what has happened to it. The match is played ahead of the picture: a change that
// is being made there counts already.
TacticInfo situationOf(const cTeam& side) {
    const cSquad& squad = side.squad;
    const auto& stats = side.match.matchStats.teams;
    const cTeamStats &own = stats[side.homeAway], &others = stats[otherTeam(side.homeAway)];
    const auto& pending = squad.getPendingChanges();
    TacticInfo info;
    side.fillTacticObjectFromSETactics(info, pending ? *pending : squad.latestOrders());
    for (int slot = 0; slot < cSquad::totalPlayers; ++slot) {
        if (squad.isSubbedOff(slot)) info.subsmade[info.numsubsmade++] = slot;
    }
    for (const int num : own.injIDs) { // who plays on is no concern of his
        if (squad.isOffInjured(num - 1))
            info.injinfo[info.numinj++] = {num - 1, minuteOf(own.injInfo[num].back().time)};
    }
    for (const int num : own.rcIDs) info.redinfo[info.numreds++] = {num - 1, minuteOf(own.rcInfo[num])};
    info.numreds_opp = static_cast<int>(others.rcIDs.size());
    return info;
}

TacticAction asTheyPlay(const TacticInfo& info) {
    TacticAction orders;
    static_cast<cInstructions&>(orders) = info;
    orders.plyix = info.plyix;
    return orders;
}

void give(const TacticAction& orders, const cTeam& side) {
    cTactics request;
    cTeam::fillSETacticsFromTacticObject(request, orders);
    giveRoles(request, orders, side);
    side.match.setTeamTactics(request, side.homeAway);
}

} // namespace

void cTeam::manageAITactics(EngineState reason) {
    if (match.host.switches.batch) return;
    if (reason == RED_CARD || reason == SENDING_OFF || reason == SECOND_YELLOW_CARD
        || reason == INJURY_WITHDRAWAL)
        match.clearPendingTactics(homeAway);
    if (squad.hasPendingInstructions()) return;

    const TacticInfo info = situationOf(*this);
    if (info.numsubsmade >= cSquad::subsPermitted) return;
    TacticAction orders = asTheyPlay(info);
    const int minute = minuteOf(match.simTimeToMatchTime(match.simTime));
    const auto& stats = match.matchStats.teams;
    if (match.host.ChangeTactics(homeAway, info, orders, minute, {stats[HOME].score, stats[AWAY].score}))
        give(orders, *this);
}

namespace {

// Around minutes 60, 70 and 80
std::vector<float> drawWindows(MatchHost& host) {
    float first = host.GetRand(-5, 4);
    float second = host.GetRand(-5, 5);
    float third = host.GetRand(-4, 6);
    if (first > 2 && second < -3) second += 4;
    if (second > 3 && third < -2) third += 4;
    return {60 + first, 70 + second, 80 + third};
}

int changesWanted(int deficit, float draw) {
    if (deficit > 2) return draw < 0.7f ? 3 : 2;
    if (deficit == 2) return draw < 0.6f ? 2 : 1;
    return draw < 0.1f ? 2 : draw < 0.7f ? 1 : 0;
}

struct LateChange {
    int off = -1, on = -1; // positions
};

// The most tired midfielder or forward whose place somebody on the bench can play
LateChange chooseLateChange(const cTeam& side, const TacticInfo& info) {
    std::array positions{5, 6, 7, 8, 9, 10};
    std::ranges::stable_sort(positions, {}, [&](int position) { return info.fitness[position]; });
    const auto cells = side.match.host.GetFormation(info.formationid);
    for (const int off : positions) {
        if (side.squad.isSentOff(info.plyix[off])) continue;
        const int on = side.match.host.GetBestSub(side.homeAway, info, off);
        if (on < 0) continue;
        const cPlayer& substitute = side.cached(info.plyix[on] + 1);
        if (substitute.fitIn(cells[off]) != FormationData::Fit::Lost) return {off, on};
    }
    return {};
}

} // namespace

void cTeam::DoLateMatchSubs() {
    constexpr std::array looksAtTheScore{45, 60, 80}; // minutes
    const auto minute = static_cast<float>(minuteOf(match.simTimeToMatchTime(match.host.picture.time)));
    const bool waits = squad.hasPendingInstructions(); // then he looks when that change has been made
    if (!waits && reviews < looksAtTheScore.size()
        && minute >= static_cast<float>(looksAtTheScore[reviews])) {
        ++reviews;
        manageAITactics(match.engineState);
    }
    const auto& stats = match.matchStats.teams;
    const int made = static_cast<int>(stats[homeAway].sub.size());
    if (made >= cSquad::subsPermitted) return;
    if (randomIntervals.empty()) randomIntervals = drawWindows(match.host);
    const int deficit = std::max(0, stats[otherTeam->homeAway].score - stats[homeAway].score);
    const float draw = match.host.GetRand(0, 1);
    bool isDue = false;
    for (std::size_t i = 0; i < runOnce.size(); ++i) isDue |= runOnce[i] && minute >= randomIntervals[i];
    if (!isDue || std::min(changesWanted(deficit, draw), cSquad::subsPermitted - made) < 1) return;

    const TacticInfo info = situationOf(*this);
    const auto [off, on] = chooseLateChange(*this, info);
    if (off < 0) return;
    TacticAction orders = asTheyPlay(info);
    std::swap(orders.plyix[off], orders.plyix[on]);
    give(orders, *this);
    *std::ranges::find(runOnce, true) = false;
}

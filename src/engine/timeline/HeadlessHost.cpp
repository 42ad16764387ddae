#include "engine/timeline/HeadlessHost.h"

#include "core/PlayerConstants.h"
#include "engine/shape/TacticInfo.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>

void HeadlessHost::Play(cMatch& match, const std::function<void(cMatch&)>& watch) {
    constexpr float step = 0.5f;
    while (!match.finished) {
        Advance(match, step);
        if (watch) watch(match);
    }
}

// A person ends the break when the tactics are done; here it is over at once.
void HeadlessHost::Advance(cMatch& match, float seconds) {
    fixture = &match.fixtureInfo;
    picture.time = match.update(picture.time + seconds);
    if (match.matchRunning) return;
    match.matchRunning = match.halfTimeRun = true;
    match.tacticsChangeSuggested = {};
}

int HeadlessHost::GetBestSub(Side side, const TacticInfo& stands, int slotOff) {
    return fixture ? FirstFitting(fixture->teams[side], stands, slotOff) : -1;
}

int HeadlessHost::FirstFitting(const SeFixtureInfoTeamData& team, const TacticInfo& stands, int slotOff) {
    const auto& players = team.players;
    const auto positionsOf = [&](int slot) {
        const auto& player = players[stands.plyix[slot] + 1];
        return player ? player->pos : 0;
    };
    const int wanted = positionsOf(slotOff);
    int best = -1;
    for (int slot = cSquad::numStart; slot < cSquad::totalPlayers; ++slot) {
        const int index = stands.plyix[slot];
        const auto used = stands.subsmade.begin() + std::min<int>(stands.numsubsmade, stands.subsmade.size());
        const bool hasLeft = std::find(stands.subsmade.begin(), used, index) != used;
        const bool isKeeper = positionsOf(slot) == Constants::PLAYER_POS_GK;
        if (!players[index + 1] || hasLeft || isKeeper != (slotOff == 0)) continue;
        if (positionsOf(slot) & wanted) return slot;
        if (best == -1) best = slot;
    }
    return best;
}

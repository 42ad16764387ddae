#include "engine/shape/cSquad.h"

#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

bool happened(float moment, float now) {
    return moment != -1 && moment <= now;
}

} // namespace

cSquad::cSquad(cMatch& match, Side side, const SeFixtureInfoTeamData& teamInfo)
    : homeAway(side), isAI(teamInfo.isAI), currentInst(teamInfo.inst), match(match), teamInfo(teamInfo) {
    std::iota(currentLineUp.begin(), currentLineUp.end(), 0);
    timeline.push_back({.inst = currentInst, .lineUp = currentLineUp});
    for (int slot = 0; slot < totalPlayers; ++slot) {
        const auto& player = teamInfo.players[slot + 1];
        if (!player) continue;
        starting[slot].emplace();
        if (player->injType != 0) injure(slot, 0, player->injType, 1);
    }
}

void cSquad::update(float t) {
    time = t;
    if (const cTactics* entry = getPrevTimelineEntry(t)) {
        currentLineUp = entry->lineUp;
        currentInst = entry->inst;
    }
    numSubsMade = static_cast<int>(std::ranges::count_if(
        starting, [t](const auto& player) { return player && happened(player->subbedOnTime, t); }));
}

const cTactics* cSquad::getPrevTimelineEntry(float t) const {
    const auto later = std::ranges::find_if(timeline, [&](const cTactics& entry) { return entry.time > t; });
    return later == timeline.begin() ? nullptr : &*(later - 1);
}

void cSquad::invalidateFuture(float t) {
    for (auto& player : starting) {
        if (!player) continue;
        for (float* moment :
             {&player->sentOffTime, &player->offInjuredTime, &player->subbedOnTime, &player->subbedOffTime}) {
            if (*moment >= t) *moment = -1;
        }
        std::erase_if(player->ycTimes, [&](float moment) { return moment >= t; });
        std::erase_if(player->injuries, [&](const cInjuryData& injury) { return injury.t >= t; });
    }
    update(t);
    clearFutureTimeline(t);
}

bool cSquad::isAvailable(int slot) const {
    return playerExists(slot) && !isSentOff(slot) && !isOffInjured(slot);
}

bool cSquad::isSentOff(int slot) const {
    return starting[slot] && happened(starting[slot]->sentOffTime, time);
}

bool cSquad::isOffInjured(int slot) const {
    return starting[slot] && happened(starting[slot]->offInjuredTime, time);
}

std::vector<int> cSquad::getPlayersOnPitch() const {
    std::vector<int> slots;
    for (int slot = 0; slot < totalPlayers; ++slot) {
        if (isAvailable(slot) && currentLineUp[slot] < numStart) slots.push_back(slot);
    }
    return slots;
}

float cSquad::getFitness(int playerNum) {
    float& stored = match.matchStats.teams[homeAway].playerStats[playerNum].fitness;
    if (isAvailable(playerNum - 1) && currentLineUp[playerNum - 1] < numStart)
        stored = std::floor(match.team(homeAway).cached(playerNum).getFitness());
    return stored;
}

void cSquad::sendOff(int slot, float t) {
    if (starting[slot]) starting[slot]->sentOffTime = t;
}

bool cSquad::giveYC(int slot, float t) {
    if (!starting[slot]) return false;
    auto& cards = starting[slot]->ycTimes;
    cards.push_back(t);
    if (cards.size() != 2) return false;
    sendOff(slot, t);
    return true;
}

int cSquad::getYCs(int slot) const {
    if (!starting[slot]) return 0;
    const auto& cards = starting[slot]->ycTimes;
    return static_cast<int>(std::ranges::count_if(cards, [&](float moment) { return moment <= time; }));
}

void cSquad::injure(int slot, float t, int injuryId, int injLen) {
    const cInjuries::cInjuredPart* kind = cInjuries::find(injuryId);
    if (!kind || !starting[slot]) return;
    if (cInjuries::isMatchEnding(*kind)) starting[slot]->offInjuredTime = t;
    starting[slot]->injuries.push_back({t, injuryId, static_cast<float>(injLen)});
}

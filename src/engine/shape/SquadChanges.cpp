// Changes of a side: what is asked for, whether the rules allow it, and from when on it counts.
#include "engine/shape/cSquad.h"

#include "core/PlayerConstants.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <array>

namespace {

// A line-up gives each slot, counted from 0, its position. Player numbers are the slot plus 1.
constexpr int IN_GOAL = 0;
constexpr std::string_view NO_CHANGES = "no-changes";

bool isBench(int position) {
    return position >= cSquad::numStart;
}

// The duties and orders of a side; `plyrinst` and the rest of the record count too.
int changedFormation(const cInstructions& current, const cInstructions& requested) {
    // -1 stands for no change. The whole records are compared, so new orders within the same
    // formation count as a change too.
    return current == requested ? -1 : requested.formationid;
}

} // namespace

// Tests both parts before touching anything: one refusal leaves the pending changes as they were.
// A legal request is only stored unless force applies it at t. A request without changes succeeds
// but isn't stored.
cSquad::cChanges cSquad::requestChanges(const cTactics& changes, float t, bool force) {
    cChanges result{.swapResult = testSwaps(changes.lineUp), .instResult = testInst(changes.inst)};
    result.hasChanges = result.swapResult.reason != NO_CHANGES || result.instResult.reason != NO_CHANGES;
    if (result.hasChanges && result.swapResult.success && result.instResult.success) {
        // Copied first, because changes could refer to pendingChanges, which is overwritten next.
        const cTactics requested = changes;
        pendingChanges = requested;
        if (force) {
            result.swapResult = doSwaps(requested.lineUp, t);
            result.instResult = doInst(requested.inst, t);
            match.team(homeAway).teamSetupChanged = true;
        }
    }
    result.success = result.swapResult.success && result.instResult.success;
    return result;
}

cSquad::cPendingRes cSquad::testPendingInstructions() {
    if (!pendingChanges) return {.success = true};
    // Tested anew, since substitutions, dismissals or time may have made a once legal request
    // impossible.
    cPendingRes result{.swapResult = testSwaps(pendingChanges->lineUp),
                       .instResult = testInst(pendingChanges->inst)};
    if (result.swapResult.success) {
        result.subs = getSubsFromSwapData(currentLineUp, pendingChanges->lineUp);
        result.swaps = getOnPitchSwaps(currentLineUp, pendingChanges->lineUp);
        // Turns the line-up round, from the slot's position to the position's slot.
        for (int slot = 0; slot < totalPlayers; ++slot) result.lineUp[pendingChanges->lineUp[slot]] = slot;
    }
    result.instChanges = changedFormation(currentInst, pendingChanges->inst);
    result.success = result.swapResult.success && result.instResult.success;
    return result;
}

cSquad::cChanges cSquad::doPendingInstructions(float t) {
    if (!pendingChanges) return {.success = true};
    const cChanges result = requestChanges(cTactics(*pendingChanges), t, true);
    // A refused request stays pending and can be tried again.
    if (result.success) clearPendingChanges();
    return result;
}

// Both parts of one request share an entry.
cTactics& cSquad::createTimelineData(float t) {
    const cTactics* before = getPrevTimelineEntry(t);
    const auto place = timeline.begin() + (before ? before - timeline.data() : 0);
    // An entry at exactly t is reused. Otherwise the previous one is copied and placed behind it,
    // so what isn't changed carries over: with entries at 0 and 300, a change at 120 goes between
    // them.
    if (before && before->time == t) return *place;
    cTactics entry = *place;
    entry.time = t;
    return *timeline.insert(place + 1, entry);
}

void cSquad::clearFutureTimeline(float t) {
    // At 0 the erasure would take the starting entry as well.
    if (t == 0) return;
    std::erase_if(timeline, [&](const cTactics& entry) { return entry.time >= t; });
}

cSquad::cTestRes cSquad::testSwaps(const LineUp& lineUp) const {
    int subs = numSubsMade;
    std::array<bool, totalPlayers> isTaken{};
    for (int slot = 0; slot < totalPlayers; ++slot) {
        if (!playerExists(slot)) continue;
        const int position = lineUp[slot];
        // The range is checked first, because exchange uses the position as an index.
        if (position < 0 || position >= totalPlayers || std::exchange(isTaken[position], true))
            return {false, "duplicate-pos"};
        const std::string_view refusal = refusalOf(slot, position);
        if (!refusal.empty()) return {false, refusal};
        // Only a move from the bench to the pitch uses up a substitution. With 2 made and 3
        // permitted, two more bring the count to 4 and are refused.
        subs += isBench(currentLineUp[slot]) && !isBench(position);
    }
    if (lineUp == currentLineUp) return {true, NO_CHANGES};
    if (subs > subsPermitted) return {false, "used-subs"};
    if (std::ranges::find(isTaken, false) != isTaken.end()) return {false, "missing-pos"};
    return {true, ""};
}

std::string_view cSquad::refusalOf(int slot, int position) const {
    const bool isKeeper = teamInfo.players[slot + 1]->pos == Constants::PLAYER_POS_GK;
    if (isKeeper && position != IN_GOAL && !isBench(position)) return "keeper-outfield";
    if (!isKeeper && position == IN_GOAL) return "outfield-in-goal";
    // He must keep a place on the pitch in the line-up, so that nobody from the bench can fill it.
    if (isSentOff(slot) && isBench(position)) return "sent-off-player-off-pitch";
    const float subbedOff = starting[slot]->subbedOffTime;
    // -1 means he was never taken off; a time still to come doesn't bar him yet.
    if (subbedOff != -1 && subbedOff <= time && !isBench(position)) return "subbed-off-player-on-pitch";
    // Injury only stops him from coming on; one who is on the pitch may stay there.
    if (isBench(currentLineUp[slot]) && !isBench(position) && isOffInjured(slot))
        return "injured-player-on-pitch";
    return {};
}

cSquad::cTestRes cSquad::testInst(const cInstructions& inst) const {
    // Orders are never refused; the reason only tells whether they differ.
    return {true, changedFormation(currentInst, inst) == -1 ? NO_CHANGES : ""};
}

// Each player who goes off with the one for whom he makes room, also where others change places between them.
cSquad::Pairs cSquad::getSubsFromSwapData(const LineUp& current, const LineUp& requested) const {
    // Finds who takes over the present position of a slot. If slot 3 goes off, slot 5 moves into
    // his place and slot 12 comes on for slot 5, the chain 3, 5, 12 pairs player 4 with 13. It
    // ends only if each position is filled once, so testSwaps must have passed.
    const auto successorOf = [&](int slot) {
        return static_cast<int>(std::ranges::find(requested, current[slot]) - requested.begin());
    };
    Pairs subs;
    for (int slot = 0; slot < totalPlayers; ++slot) {
        if (isBench(current[slot]) || !isBench(requested[slot])) continue;
        int on = successorOf(slot);
        while (!isBench(current[on])) on = successorOf(on);
        subs.off.push_back(slot + 1);
        subs.on.push_back(on + 1);
    }
    return subs;
}

cSquad::Pairs cSquad::getOnPitchSwaps(const LineUp& current, const LineUp& requested) const {
    Pairs swaps;
    for (int slot = 0; slot < totalPlayers; ++slot) {
        const int to = requested[slot];
        if (current[slot] == to || isBench(current[slot]) || isBench(to)) continue;
        // The present holder of the new place is the partner. When slots 2 and 3 change places,
        // both directions are listed: 3 with 4 and 4 with 3.
        const auto holder = std::ranges::find(current, to);
        swaps.off.push_back(slot + 1);
        swaps.on.push_back(static_cast<int>(holder - current.begin()) + 1);
    }
    return swaps;
}

cSquad::cTestRes cSquad::doSwaps(const LineUp& lineUp, float t) {
    const cTestRes result = testSwaps(lineUp);
    if (!result.success) return result;
    const Pairs subs = getSubsFromSwapData(currentLineUp, lineUp);
    // The pairs hold player numbers, hence the step back to slots.
    for (const int number : subs.on) starting[number - 1]->subbedOnTime = t;
    for (const int number : subs.off) starting[number - 1]->subbedOffTime = t;
    numSubsMade += static_cast<int>(subs.on.size());
    createTimelineData(t).lineUp = lineUp;
    return result;
}

cSquad::cTestRes cSquad::doInst(const cInstructions& inst, float t) {
    const cTestRes result = testInst(inst);
    // Written even if the orders are the same. After doSwaps with the same t, this finds the entry
    // made there.
    createTimelineData(t).inst = inst;
    return result;
}

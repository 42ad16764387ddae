/*
 * Records what a match is given from outside and feeds it to a second match. A noted picture holds
 * its time, the rollback flag and an index into the wishes, so unchanged settings are stored once
 * and shared. Playing goes through the pictures in order: skill changes that are due come first,
 * then the wishes, then the update to that time.
 */
#include "engine/timeline/MatchTape.h"

#include "engine/timeline/cMatch.h"

void SkillChange::apply(cMatch& match) const {
    if (cPlayer* man = match.player({number, side})) man->attributes.*skill->value = value * skill->most;
}

void MatchTape::note(const cMatch& match, float time) {
    const MatchHost& host = match.host;
    Wishes now{.switches = host.switches,
               .highlightMode = host.picture.highlightMode,
               .quickMatchReplaysEnabled = host.picture.quickMatchReplaysEnabled,
               .InFastMode = host.InFastMode,
               .aheadTime = match.aheadTime,
               .forceSub = match.forceSub};
    for (const Side side : bothSides) {
        if (const auto& changes = match.squads[side]->getPendingChanges())
            now.changes[side] = {changes->inst, changes->lineUp};
    }
    if (const v3d* target = match.nextEngineStateInfo.find(key::aimedAt)) now.aimedAt = *target;
    if (wishes.empty() || wishes.back() != now) wishes.push_back(std::move(now));
    const Picture picture{time, static_cast<int>(wishes.size()) - 1, match.rollback};
    // The places stored in skills count only the pictures kept here, not those dropped as equal to
    // the last.
    if (pictures.empty() || pictures.back() != picture) pictures.push_back(picture); // else it is paused
}

void MatchTape::Wishes::tell(MatchHost& host) const {
    const bool keepsAll = host.switches.keepsAll; // that is up to whoever plays it again
    host.switches = switches;
    host.switches.keepsAll = keepsAll;
    host.picture.highlightMode = highlightMode;
    host.picture.quickMatchReplaysEnabled = quickMatchReplaysEnabled;
    host.InFastMode = InFastMode;
}

void MatchTape::prepare(MatchHost& host) const {
    if (!wishes.empty()) wishes.front().tell(host);
}

void MatchTape::play(cMatch& match, const std::function<void(cMatch&)>& watch) const {
    auto change = skills.begin();
    for (const Picture& picture : pictures) {
        const auto number = static_cast<std::size_t>(&picture - pictures.data());
        // A change noted after three pictures carries the number 3, so it takes effect just before
        // the fourth, pictures[3], is played.
        for (; change != skills.end() && change->first <= number; ++change) change->second.apply(match);
        const Wishes& now = wishes[picture.wishes];
        now.tell(match.host);
        match.aheadTime = now.aheadTime;
        match.forceSub = now.forceSub;
        for (const Side side : bothSides) {
            // Without this, orders from an earlier picture would stay pending for a side that has
            // none in this one.
            match.clearPendingTactics(side);
            if (const auto& changes = now.changes[side])
                match.squad(side).setPendingChanges({.inst = changes->inst, .lineUp = changes->lineUp});
        }
        if (picture.rollback && now.aimedAt && match.canAimSetPiece()) match.aimSetPiece(*now.aimedAt);
        match.rollback = picture.rollback;
        // processEndOfHalf stays in this state until the flag is set, so the next period would not
        // begin.
        if (match.engineState == engineStates::HALF_END_DEPART_END) match.halfTimeRun = true;
        match.host.picture.time = match.update(picture.time);
        watch(match);
    }
}

// The last fitting change wins, as they lie in the order they were noted. Empty if none was
// reached by that time.
std::optional<float> MatchTape::skillAt(float time, Side side, int number, const PlayerSkill& skill) const {
    std::optional<float> value;
    for (const auto& [picture, change] : skills) {
        const bool isIt = change.side == side && change.number == number && change.skill == &skill;
        if (isIt && picture < pictures.size() && pictures[picture].time <= time) value = change.value;
    }
    return value;
}

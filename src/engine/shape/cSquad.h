// One side over the time of a match: who stood where with which instructions from when on, who was booked,
// hurt, sent off or replaced, and the one request for changes that waits for a dead ball. It answers for the
// moment of its last update; whatever lies behind a rollback is forgotten.
//
// Three countings meet here. A slot is a player's place in the squad, 0 to 17; his squad number is one more.
// A line-up gives each slot a position: 0 in goal, 1 to 10 on the pitch, 11 to 17 on the bench. (cTeam counts
// team positions from 1.)
#pragma once

#include "engine/cMatchSetup.h"
#include "engine/team/cTactics.h"
#include "engine/timeline/SeFixtureInfo.h"
#include "engine/timeline/Side.h"

#include <array>
#include <optional>
#include <string_view>
#include <vector>

class cMatch;

struct cInjuryData {
    float t = 0;
    int inj = 0; // a key of cInjuries
    float injLen = 0;
};

// Match times; -1 for never
struct cSquadPlayer {
    float sentOffTime = -1;
    float offInjuredTime = -1;
    float subbedOnTime = -1;
    float subbedOffTime = -1;
    std::vector<float> ycTimes;
    std::vector<cInjuryData> injuries;
};

class cSquad {
  public:
    static constexpr int numStart = cMatchSetup::NUM_STARTING_PLAYERS;
    static constexpr int totalPlayers = numStart + cMatchSetup::NUM_SUB_PLAYERS;
    static constexpr int subsPermitted = cMatchSetup::NUM_SUBS_PERMITTED;
    using LineUp = std::array<int, 18>; // cTactics::lineUp, here with a position for each slot

    struct cTestRes {
        bool success = true;
        std::string_view
            reason; // "" accepted, "no-changes", "duplicate-pos", "keeper-outfield", "used-subs" ...
    };
    struct cChanges {
        bool success = false;
        cTestRes swapResult;
        cTestRes instResult;
        bool hasChanges = false;
    };
    struct Pairs { // squad numbers: who goes, and who comes in his place
        std::vector<int> off;
        std::vector<int> on;
    };
    struct cPendingRes {
        bool success = false;
        cTestRes swapResult;
        cTestRes instResult;
        Pairs subs;
        Pairs swaps;
        std::array<int, 18> lineUp{}; // the other way round: the slot for each position
        int instChanges = -1;         // the new formation; negative for none

        // The order of the bench alone concerns nobody on the pitch.
        bool concernsPlay() const { return !subs.off.empty() || !swaps.off.empty() || instChanges >= 0; }
    };

    const Side homeAway;
    const bool isAI;
    LineUp currentLineUp{};
    cInstructions currentInst;
    int numSubsMade = 0;

    cSquad(cMatch& match, Side side, const SeFixtureInfoTeamData& teamInfo);

    // cSquad.cpp
    void update(float t);
    const cTactics* getPrevTimelineEntry(float t) const; // in force at that time; null before the first
    const cTactics& latestOrders() const { return timeline.back(); } // they may count only later
    void invalidateFuture(float t);                                  // forgets whatever happened from then on
    bool playerExists(int slot) const { return starting[slot].has_value(); }
    bool isAvailable(int slot) const;
    bool isSentOff(int slot) const;
    bool isOffInjured(int slot) const;
    bool isSubbedOff(int slot) const { return starting[slot] && starting[slot]->subbedOffTime != -1; }
    std::vector<int> getPlayersOnPitch() const; // slots
    float getFitness(int playerNum);
    void sendOff(int slot, float t);
    bool giveYC(int slot, float t); // true when it was the second one
    int getYCs(int slot) const;     // how many so far
    void injure(int slot, float t, int injuryId, int injLen);

    // SquadChanges.cpp
    cChanges requestChanges(const cTactics& changes, float t,
                            bool force); // waits until a dead ball, unless forced
    cPendingRes testPendingInstructions();
    cChanges doPendingInstructions(float t);
    bool hasPendingInstructions() const { return pendingChanges.has_value(); }
    const std::optional<cTactics>& getPendingChanges() const { return pendingChanges; }
    void clearPendingChanges() { pendingChanges.reset(); }
    void setPendingChanges(const cTactics& changes) { pendingChanges = changes; }

  private:
    cMatch& match;
    const SeFixtureInfoTeamData& teamInfo;
    std::array<std::optional<cSquadPlayer>, 18> starting; // by slot; nothing for an empty one
    std::vector<cTactics> timeline;                       // by time, the first at 0
    std::optional<cTactics> pendingChanges;
    float time = 0;

    cTactics& createTimelineData(float t); // what counts from then on
    void clearFutureTimeline(float t);
    cTestRes testSwaps(const LineUp& lineUp) const;
    std::string_view refusalOf(int slot, int position) const;
    cTestRes testInst(const cInstructions& inst) const;
    Pairs getSubsFromSwapData(const LineUp& current, const LineUp& requested) const;
    Pairs getOnPitchSwaps(const LineUp& current, const LineUp& requested) const;
    cTestRes doSwaps(const LineUp& lineUp, float t);
    cTestRes doInst(const cInstructions& inst, float t);
};

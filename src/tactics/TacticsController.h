// The side that the user puts together on the tactics screens. Between matches that is his club's own
// line-up, and every change counts at once. During his match it is a copy, which the match takes over when he
// confirms.
//
// The screens name a player by his place: 0 to 10 a slot of the formation, 11 to 17 the bench, and between
// matches from 18 on the best first-team players who are left out. Roles belong to the slot. Captain and
// takers keep their duties while they stay in the eleven; whoever comes in for them takes them over.
#pragma once

#include "core/Dictionary.h"
#include "engine/team/cTactics.h"
#include "tactics/Tactics.h"

#include <array>
#include <span>
#include <vector>

struct Team;

class TacticsController {
  public:
    static inline bool IsMatchTactics = false; // the user's match is being played

    static TacticsController& GetInstance();

    cTactics& GetTacticsReference();                 // what is being edited
    int GetPlayer(int place);                        // 0 for nobody
    std::string WhyNotSwap(int dragged, int target); // in the person's language; empty when they may
    bool SwapPlayers(int dragged, int target);       // false when they may not: a toast says why
    void SetFormationID(int formationID);            // everybody goes where it puts his slot
    void RecogniseFormation(int formationID);        // they stand in it already: everybody stays there
    // The role that was chosen for the slot goes along. Where it isn't offered it waits, and he plays in his
    // own way.
    void SetCell(int slot, FormationPosData cell);
    int GetTotalTeamCohesion();

    std::span<const Tactics::PlayerRoles> GetPlayerRoles(int slot);
    Tactics::PlayerRoles GetPlayerRole(int slot);
    void SetNewRole(int slot); // the next that the slot offers

    // --- Between matches
    void InitMainSceneTactics(); // finds out who is left out
    // Picks the best side for the next match in the club's formation; no screen is needed. Leaves the
    // career's generator seeded with the day of the year.
    static void AutoPickTeam();
    // Who stays in the eleven keeps his duties; those of the others go to whoever does them best.
    static void HandOverDuties(cInstructions& side, std::span<const int> before, std::span<const int> now);

    // --- During the match
    struct MatchMarks {
        int YellowCardCount = 0;
        bool SentOff = false;
        bool Injured = false;
        bool SubbedOff = false;
        int Fitness = 100;
        float Performance = -1; // his match rating; -1 for none yet
    };
    Dictionary<int, MatchMarks> Marks; // by player id

    void InitMatchTactics(const Team& side);   // as it was loaded for the match
    bool IsModified() const;                   // the match doesn't play like this yet
    std::array<int, 18> GetMatchSlots() const; // the line-up as the match has it: squad index -> slot
    // The match plays like this now, its line-up by squad index. A change that waits is still edited.
    void ConfirmedTactics(const cTactics& played, bool isChangeWaiting);
    void ModifyTactics(const cTactics& tactics);
    void CancelTactics() { ModifyTactics(MatchTactics); } // back to what it plays with
    bool IsGoingOff(int playerID) const;                  // with the change that is being edited
    bool IsComingOn(int playerID) const;
    void KeepOn(int playerID); // who was to go off, in place of one who was to come on
    void ArrangeEleven();      // the same players, each where the formation has a place for him

  private:
    int* FindPlace(int place);
    int CountSubs() const;

    std::vector<int> squadPlayers; // who is left out
    std::array<int, 18> squad{};   // player ids by squad index
    cTactics MatchTactics;
    cTactics ModifiedMatchTactics;
};

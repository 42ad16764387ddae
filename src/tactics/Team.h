// One side of a match: who plays where, and with which instructions. The computer's manager is here too: he
// picks the players, gives the instructions and changes both while the match runs.
#pragma once

#include "core/MatchConstants.h"
#include "core/Numbers.h"
#include "engine/team/cTactics.h"
#include "platform/Fields.h"

#include <array>

struct Team : cInstructions {
    short clubid = 0;
    int aim = 1; // 0 a draw will do, 1 play to win, 2 must win
    std::array<int, 18>
        lineup{}; // player ids: 11 starters in formation order, 7 substitutes; 0 is an empty slot
    std::array<byte, 18> plyrating{};
    std::array<byte, 18> shirtnum{}; // these three: starters only
    std::array<byte, 18> fitness{};
    std::array<byte, 18> morale{};
    MORE_FIELDS(cInstructions, clubid, aim, lineup, plyrating, shirtnum, fitness, morale)

    cTactics ToTactics() const { return {.inst = *this, .lineUp = lineup}; } // as the user's club keeps it

    static byte PickFormation(short clubid);
    static byte GetCounterFormation(byte formationID, bool attacking);
    static byte FormationAgainst(short clubid, int strongerBy); // in average rating than the opponent
    static int GetStrength(short clubid);                       // the sum of the eleven best ratings

    // Fills a side for a fixture. Strength is the rotation: 0 the strongest side, 3 the weakest. A quick load
    // leaves out what only the match screens and the match engine read.
    static void LoadTeam(Team& tm, int tmix, short clubid, bool quickload, int strength, int aim,
                         int fixtureCompType, int fixtureCompID, int oppTeamRatingDiff);

    // Chooses eleven and a bench. Leaves the career's generator seeded with the day of the year.
    static void PickTeam(Team& tm, int formationid, int strength, int compType = -1, int compID = -1,
                         bool justFirstTeam = false, bool ignoreAvailability = false);
    static bool CanSetBestTeamIgnoringAvailabililty(short clubID);
    static void SetBestTeamIgnoreAvailability(Team& tm, short clubID);

    // Repairs the user's line-up; 0 for none
    static int PickBestReplacementPlayer(int playerID);
    static void replaceSubstitutePlayer(int playerID, int leavingID = 0);
    static int ReplaceDuplicate(int playerID, int leavingID);

    // How the computer plays. The difference is its average rating minus the opponent's.
    static void PickTactics(Team& tm, int tmix, bool quickload, int oppTeamRatingDiff);
    static std::array<int, 11> PickRoles(int formationID,
                                         const std::array<int, 18>& lineup); // by their styles

    // In the user's match: from what Game::g_tacticinfo says about the side to Game::g_tacticaction.
    static int ChangeTactics(int time, int homescore, int awayscore, int tmix); // TacticChange flags
    static int GetBestSub(int tmix, int plyoff_plyix);                          // a bench slot, -1 for none
    static bool IsFitToPlay(int plyix);                                         // whoever stands in the slot
};

// One side of the match in hand: who plays where, and how.
#pragma once

#include "core/Numbers.h"
#include "engine/team/cTactics.h"

#include <array>

struct Team {
    short clubid = 0;
    int aim = 1; // 0 a draw will do, 1 play to win, 2 must win
    std::array<int, 18>
        lineup{}; // player ids: 11 starters in formation order, 7 substitutes; 0 is an empty slot
    std::array<byte, 18> plyrating{};
    std::array<byte, 18> shirtnum{}; // these three: starters only
    std::array<byte, 18> fitness{};
    std::array<byte, 18> morale{};
    byte formationid = 0;
    byte tacklingstyle = 1;
    byte mentality = 3;
    byte passingstyleid = 2;
    byte attackingstyle = 1;
    byte tempoid = 2;
    byte pressingid = 2;
    bool counterattack = false;
    bool menbehindball = false;
    bool tightmarking = false;
    bool playoffside = false;
    bool useplaymaker = false;
    bool usetargetman = false;
    byte captain = 0; // these: slots of the line-up
    byte penaltytaker = 0;
    byte deadballtakerleft = 0, deadballtakerright = 0;
    byte cornertakerleft = 0, cornertakerright = 0;
    byte playmaker = 0;
    byte targetman = 0;
    byte width = 2;
    byte backline = 2;
    byte creativity = 2;
    byte attforwards = 3;
    byte attmidfielders = 3;
    byte attwingers = 3;
    std::array<int, 11> plyrinst{};
    std::array<int, 11> playerRoles{};

    cTactics ToTactics() const; // as the user's club keeps it

    static byte PickFormation(short clubid);
    static byte GetCounterFormation(byte formationID, bool attacking);
    static int GetStrength(short clubid);
    static bool IsFitToPlay(int plyix);

    // Fills a side for a fixture. Strength is the rotation: 0 the strongest side, 3 the weakest.
    static void LoadTeam(Team& tm, int tmix, short clubid, bool quickload, int strength, int aim,
                         int fixtureCompType, int fixtureCompID, int oppTeamRatingDiff);

    // Chooses eleven and a bench
    static void PickTeam(Team& tm, int formationid, int strength, int compType = -1, int compID = -1,
                         bool justFirstTeam = false, bool ignoreAvailability = false);
    static bool CanSetBestTeamIgnoringAvailabililty(short clubID);
    static void SetBestTeamIgnoreAvailability(Team& tm, short clubID);

    // Repairs the user's line-up; 0 for none
    static int PickBestReplacementPlayer(int playerID);
    static void replaceSubstitutePlayer(int playerID);
    static int ReplaceDuplicate(int playerID);

    // How the computer plays
    static void PickTactics(Team& tm, int tmix, bool quickload, int oppTeamRatingDiff);
};

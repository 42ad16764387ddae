// A cup in its running season. Continental competitions use the same record for their knock-out rounds.
#pragma once

#include "competitions/Fixture.h"
#include "competitions/cups/CupData.h"
#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "platform/Fields.h"

#include <array>
#include <string>
#include <vector>

// A club that has not entered yet.
struct CupTeamsInfo {
    byte ContinentalQualified = 0;
    byte Division = 0;  // 99 for a club outside the leagues that are played
    byte LeaguePos = 0; // likewise
    short ClubId = 0;
    FIELDS(ContinentalQualified, Division, LeaguePos, ClubId)
};

// One round's rules.
struct CupRound {
    byte NumTeams = 0;    // byes included
    byte LeagueTeams = 0; // clubs that enter in this round
    byte ContinentalTeams = 0;
    byte Byes = 0;
    byte Legs = 1;
    bool ExtraTime = true;
    bool Midweek = false;
    std::vector<int> WeekNums; // one for each leg; empty where the dates follow a rule
    int Number = 0;            // in the round's name: "3rd Round"
    std::string Name;          // a text key; without number and key the round gets the usual name
    FIELDS(NumTeams, LeagueTeams, ContinentalTeams, Byes, Legs, ExtraTime, Midweek, WeekNums, Number, Name)
};

class Cup {
  public:
    int AssocID = 0;
    int CupDataID = 0;
    byte CurrentRound = 0;  // the round drawn last, from 0
    byte CurrentTurnIx = 0; // the turn that is being played
    bool DrawIsDue = false;
    std::vector<short> InCup; // clubs still in, with those who have a bye; the last one has won
    std::vector<Turn> Turns;  // one for each leg of every round; matches without clubs wait for their draw
    DateTime HideCurrentRoundUntil;
    int CupOrderIndex = 0;
    int CupRating = 0;
    std::string Name;
    std::string LogoFilename;
    std::vector<CupRound> Rounds;
    std::vector<CupTeamsInfo> TeamsLeftToJoin; // the first one enters next
    FIELDS(AssocID, CupDataID, CurrentRound, CurrentTurnIx, DrawIsDue, InCup, Turns, HideCurrentRoundUntil,
           CupOrderIndex, CupRating, Name, LogoFilename, Rounds, TeamsLeftToJoin)

    int NumRounds() const { return static_cast<int>(Rounds.size()); }

    // Setting up a season's cup
    static void Initialise(int cupDataID, int assocID, const std::string& seasonID, CupTypeID cupType);
    static DateTime GetRoundDate(int roundNum, const Cup& cup, int legNum); // legs count from 1
    static DateTime GetMainCupFirstRoundDate(int associd, int numRounds);
    static DateTime GetMainCupNextRoundDate(DateTime previousRound);
    static int GetStadiumID(int cupDataId, short homeClubId, short awayClubId);
    static int GetCupFinalStadiumID(int cupDataID); // 0 for none
    // The same, but never the ground of one of the two.
    static int GetNeutralStadiumID(int cupDataID, const std::array<short, 2>& clubs);

    // Draws and results
    static void AnnounceFirstRounds(); // which are drawn with the season's cups
    static void DrawNextRoundIfDue();
    void ValidateAndCorrectIsDrawDue();      // two clubs without a final need one
    static DateTime DrawNextRound(Cup& cup); // the minimum date: nothing was drawn
    static void PostFixture(FixtureRef fix, DateTime fixturetime);
    bool AreAllMatchesInCurrentTurnPlayed() const;
    bool IsRoundSecondLeg(int turnIx) const; // the last turn of its round
    int GetRoundNumFromTurnIx(int turnIx) const;
    int GetTurnIxFromCupFixture(const Fixture& fixture) const;
    bool IsRoundMultiLegged(int roundNum) const;
    bool DoesRoundHaveExtraTime(int roundNum) const;
    int GetNextTurnIx() const;                      // -1 for none
    int GetLastPlayedTurnIx() const;                // -1 for none
    std::string GetRoundName(int round = -1) const; // -1 is the current one
    int GetFirstRoundOf(short clubID) const;        // of a club that has no match in the current one
    static bool IsClubInCup(int cupId, short clubId);
};

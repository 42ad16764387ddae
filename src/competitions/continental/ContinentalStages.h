// What the files of the continental competitions share: who enters, how rounds are drawn, the club world cup.
#pragma once

#include "competitions/continental/ContinentalComp.h"

#include <string>
#include <vector>

namespace ContinentalStages {
// Entrants
short GetClubFromLeaguePosition(std::string_view country, int position); // 0 beyond the table
short GetBackupClub();                                                   // of a European group; -1 for none
std::vector<short> WhoComeFromGroupsOfOthers(int competitionID);         // they came third there
std::string PreviousSeason(const std::string& seasonID);                 // empty in the career's first

// Rounds
FixtureRef AddMatch(const ContinentalComp& competition, Turn& turn, short home, short away);
void ChooseVenue(const std::vector<int>& venues, Fixture& final); // neither club's own ground
void MakeRoomInLeagues(const Turn& turn);                         // moves league matches that are too close
// Each pair of the pool meets twice; a club that is left over waits.
void AddTwoLegs(const ContinentalComp& competition, Cup& stage, const std::vector<short>& pool,
                DateTime firstLegs, DateTime secondLegs);
DateTime RoundDate(const ContinentalRound& round, int leg); // legs count from 0
void CreateGroups(ContinentalComp& competition, const std::string& seasonID);
void CreateKnockoutCup(ContinentalComp& competition, const std::string& seasonID); // without groups before it

// The club world cup
void CreateClubWorldCup(ContinentalComp& competition, const std::string& seasonID);
void PostWorldSemiStage(ContinentalComp& competition, FixtureRef fixture);
void TellAboutWorldCupFinal(FixtureRef final, bool userPlayed, bool userWon, int prize);
} // namespace ContinentalStages

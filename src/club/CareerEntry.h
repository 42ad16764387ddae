// A manager's time at one club, season by season.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "platform/Fields.h"

#include <string>

struct SeasonHistory {
    std::string SeasonID;
    byte Wins = 0;
    byte Loses = 0;
    byte Draws = 0;
    byte GamesPlayed = 0;
    float WinPercentage = 0;
    float DrawPercentage = 0;
    float LosePercentage = 0;
    int TrophiesWon = 0;
    FIELDS(SeasonID, Wins, Loses, Draws, GamesPlayed, WinPercentage, DrawPercentage, LosePercentage,
           TrophiesWon)
};

struct CareerEntry {
    short ClubID = 0;
    DateTime StartDate;
    DateTime EndDate; // the minimum or the maximum date while he is still there
    Dictionary<std::string, SeasonHistory> seasonHistory; // by season id
    FIELDS(ClubID, StartDate, EndDate, seasonHistory)
};

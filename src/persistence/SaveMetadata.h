// What a list of saves shows of a career, without reading it.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

struct SaveMetadata {
    std::string Name;      // of the managed club
    std::string ClubBadge; // its logo file, empty for none
    DateTime GameDate;
    DateTime SaveDate;        // by the clock on the wall, as the person reads it
    std::string BuildVersion; // of the game in which the career was begun
    std::string SaveUID;
    int Balance = 0;
    short LeaguePosition = 0; // 0 outside a league, and before its first match
    short ClubID = 0;
    short ClubDataID = 0;
    int DataPackID = 0;
    std::string Language = "en_EN"; // in which its leagues, cups and stadiums are named
    int Currency = 0;               // of its letters; 0: not known
    std::string ChallengeID;        // empty outside challenges
    std::string ChallengeTitle;     // text key
    bool CompletedChallenge = false;
    DateTime SavedAt;                    // in universal time: clocks on the wall differ from place to place
    std::vector<std::int64_t> Purchases; // that are in this save, by their numbers

    FIELDS(Name, ClubBadge, GameDate, SaveDate, BuildVersion, SaveUID, Balance, LeaguePosition, ClubID,
           ClubDataID, DataPackID, Language, Currency, ChallengeID, ChallengeTitle, CompletedChallenge,
           SavedAt, Purchases)
};

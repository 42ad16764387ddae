// A trophy in the cabinet of a club that the user has managed.
#pragma once

#include "core/CompetitionConstants.h"
#include "platform/Fields.h"

#include <string>
#include <vector>

struct Trophy {
    enum class TrophyType { League, Cup, Continental };

    std::string TrophyID; // also the name of its picture
    std::string TrophyImagePath;
    int TimesWon = 0;
    std::vector<std::string> SeasonsWon; // season ids
    TrophyType Type = TrophyType::League;
    int CompID = 0;
    FIELDS(TrophyID, TrophyImagePath, TimesWon, SeasonsWon, Type, CompID)

    int CompetitionType() const { return Constants::CONST_COMPETITION_TYPE_LEAGUE + static_cast<int>(Type); }
};

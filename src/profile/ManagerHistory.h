// What the manager has achieved in all his careers. It is kept with his account, so it outlives them.
#pragma once

#include "club/CareerEntry.h"
#include "club/Trophy.h"

#include <string>
#include <vector>

enum class ChallengeTrophy { None, Bronze, Silver, Gold };

namespace ManagerHistory {

// The running career's present club. A career counts from its tenth match or its first trophy.
void UpdateCareerEntry();
void AddTrophy(short clubID, const Trophy& trophy,
               const std::string& season); // a trophy just won; saves the profile
void AddChallengeCompleted(ChallengeTrophy result);

struct Season {
    short ClubID = 0;
    SeasonHistory Results;
};
std::vector<Season> AllSeasons(); // the oldest career first

struct ClubTrophy {
    short ClubID = 0;
    Trophy Won;
};
std::vector<ClubTrophy> AllTrophies();
int CountChallenges(ChallengeTrophy result);
} // namespace ManagerHistory

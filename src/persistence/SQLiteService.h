// The career's own database: what a career remembers beyond its running season. This one keeps nothing.
#pragma once

#include "club/AwardType.h"
#include "core/DateTime.h"
#include "players/PlayerCareerStats.h"

#include <string>
#include <vector>

struct AwardsContainer {
    int playerid = 0;
    short clubid = 0;
};

namespace SQLiteService {
inline void BeginTransaction() {}
inline void EndTransaction() {}
inline void RemoveAllSingleSeasonData() {} // matches of the season that has ended

// Players who were made or changed, written at the next save
inline void PlayerStaticAdd(int /*playerID*/) {}
inline void PlayerStaticUpdate(int /*playerID*/) {}
inline void AddRetired(int /*playerID*/) {}

// What a player did for a club in one competition of the season that has ended
inline void AddCareerItem(int /*playerID*/, short /*clubID*/, const CompStatsInfo&, const StatContainer&) {}

// Awards of players; a competition id of -1 stands for any
inline void AddSeasonAward(int /*playerID*/, AwardType, int /*competitionType*/, int /*competitionID*/) {}
inline void AddMonthAward(int /*playerID*/, AwardType, int /*competitionType*/, int /*competitionID*/) {}
inline std::vector<AwardsContainer> GetSeasonAward(AwardType, const std::string& /*seasonID*/,
                                                   int /*competitionID*/ = -1) {
    return {};
}
} // namespace SQLiteService

#include "screens/squad/PlayerPast.h"

#include "club/Awards.h"
#include "competitions/Season.h"
#include "game/Game.h"
#include "transfers/Transfers.h"

#include <map>

std::vector<PlayerSeason> GetSeasonsOf(int playerID) {
    std::map<std::string, PlayerSeason> seasons;
    seasons[Game::instance->g_season->SeasonID];
    for (const auto& [id, stats] : PlayerCareerStats::GetAllStatsForPlayer(playerID).SeasonStats)
        seasons[id].stats = stats;
    for (const PlayerAwardRec& award : Awards::GetPlayerAwards(playerID))
        if (!Awards::GetAwardName(award.awardType).empty()) seasons[award.SeasonId].awards.push_back(award);
    for (const Transfer& move : Transfers::GetInstance().historyManager.HistoryForPlayer(playerID))
        seasons[move.SeasonId].moves.push_back(move);
    std::vector<PlayerSeason> inOrder;
    for (auto& [id, season] : seasons) {
        season.id = id;
        inOrder.push_back(std::move(season));
    }
    return inOrder;
}

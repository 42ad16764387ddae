// The best elevens of a month and of a season.
#include "club/AwardWinners.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "inbox/MessageManager.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "world/Club.h"

using namespace Constants;

namespace {

// Who fits into several groups belongs to the first. The places are those of BestTeamAwardRec.
struct Group {
    int positions;
    int firstPlace;
    int numPlaces;
};
constexpr Group Groups[] = {{PLAYER_POS_GK, 0, 1},    {DefenceRightMask, 4, 1},  {PLAYER_POS_DC, 2, 2},
                            {DefenceLeftMask, 1, 1},  {MidfieldRightMask, 8, 1}, {MidfieldCentreMask, 6, 2},
                            {MidfieldLeftMask, 5, 1}, {ForwardCentreMask, 9, 2}};
constexpr int NoPlace = -1;

int FreePlace(const BestTeamAwardRec& team, const Group& group) {
    for (int place = group.firstPlace; place < group.firstPlace + group.numPlaces; ++place) {
        if (team.PlayerId[place] == 0) return place;
    }
    return NoPlace;
}

// Where he plays best, else wherever he can play.
int PlaceFor(const BestTeamAwardRec& team, int playerID) {
    const int preferred = Player::GetPosition(playerID, true), possible = Player::GetPosition(playerID);
    const auto own =
        std::ranges::find_if(Groups, [&](const Group& group) { return group.positions & preferred; });
    int place = own == std::end(Groups) ? NoPlace : FreePlace(team, *own);
    for (const Group& group : Groups) {
        if (place == NoPlace && (group.positions & possible)) place = FreePlace(team, group);
    }
    return place;
}

void Give(AwardType award, std::optional<BestTeamAwardRec> team, int month, int competitionType,
          int competitionID) {
    if (!team) return;
    team->MonthId = month;
    team->CompetitionType = competitionType;
    team->CompetitionId = competitionID;
    SQLiteService::AddBestTeam(*team);
    for (int player : team->PlayerId) SQLiteService::AddAward(player, award, competitionType, competitionID);

    const short user = Game::GetCurrentUserClubID();
    if (competitionType == CONST_COMPETITION_TYPE_LEAGUE && competitionID != Club::GetLeagueDataId(user))
        return;
    const auto own = static_cast<int>(std::ranges::count(team->ClubId, user));
    MessageManager::TeamAward(award, own, competitionType, competitionID);
    if (award == AwardType::LeagueTeamMonth)
        Game::instance->g_taskListManager->CreateTask(TaskType::TeamMonthAward);
}

} // namespace

std::optional<BestTeamAwardRec> Awards::BestTeam(const std::vector<int>& players, int appearances,
                                                 const std::function<StatContainer(int playerID)>& statsOf) {
    const std::vector<RankedPlayer> candidates = Rank(players, [&](int player) -> std::optional<float> {
        const StatContainer stats = statsOf(player);
        if (stats.TotalApps() < appearances) return {};
        return stats.GetAveragePerformance(0);
    });
    BestTeamAwardRec team;
    std::size_t placed = 0;
    for (const auto& [player, average] : candidates) {
        const int place = PlaceFor(team, player);
        if (place == NoPlace) continue;
        team.PlayerId[place] = player;
        team.ClubId[place] = Player::GetClubID(player);
        team.playerAvg[place] = average;
        if (++placed == team.PlayerId.size()) return team;
    }
    return {};
}

void Awards::LeagueTeamOfTheMonth(const ChosenLeague& league) {
    const int id = league.LeagueDataID;
    const int lastMonth = Game::instance->CurrentDate.addMonths(-1).month();
    Give(AwardType::LeagueTeamMonth,
         BestTeam(league.BuildAllPlayersList(), 3,
                  [id](int player) { return PlayerCareerStats::GetLastMonthStatsInLeague(player, id); }),
         lastMonth, CONST_COMPETITION_TYPE_LEAGUE, id);
}

void Awards::LeagueTeamOfTheYear(const ChosenLeague& league) {
    const int id = league.LeagueDataID;
    const int appearances = static_cast<int>(0.66 * league.GamesPld[0]);
    Give(AwardType::LeagueTeamYear,
         BestTeam(league.BuildAllPlayersList(), appearances,
                  [id](int player) { return PlayerCareerStats::GetCurrentStatsInLeague(player, id); }),
         0, CONST_COMPETITION_TYPE_LEAGUE, id);
}

void Awards::ContinentalTeamOfTheYear(const ContinentalComp& competition) {
    const int id = competition.competitionid;
    Give(AwardType::ContiTeamYear,
         BestTeam(competition.BuildAllPlayersList(), 8,
                  [id](int player) { return PlayerCareerStats::GetCurrentContinentalStats(player, id); }),
         0, CONST_COMPETITION_TYPE_CONTINENTAL, id);
}

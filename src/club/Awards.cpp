#include "club/Awards.h"

#include "career/Game.h"
#include "core/CompetitionConstants.h"
#include "core/Translation.h"
#include "players/Player.h"

#include <algorithm>
#include <array>
#include <functional>

// Nobody gives awards yet.
void Awards::Process() {}
void Awards::CalculateLeagueYearlyAwards(int) {}
void Awards::CalculateContiYearlyAwards() {}

static int LeagueStarts(int playerID, const std::string& seasonID) {
    const PlayerCareerStats* stats = Game::instance->g_playerCareerStats.find(playerID);
    const SeasonStatsContainer* season = stats ? stats->SeasonStats.find(seasonID) : nullptr;
    int starts = 0;
    if (!season) return starts;
    for (const auto& [competition, played] : season->AllCompStats) {
        if (competition.compType == Constants::CONST_COMPETITION_TYPE_LEAGUE)
            starts += played.GetAllCompStats().GetStat(StatType::App);
    }
    return starts;
}

int Awards::ClubsBestPlayerOfTheYear() {
    constexpr int EnoughStarts = 10;
    std::vector<int> players = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    std::ranges::stable_sort(players, std::greater(), [](int player) { return Player::GetRating(player); });
    const std::string season = Season::GetPreviousSeasonID(Season::GetCurrentSeasonID());
    const auto regular = std::ranges::find_if(
        players, [&](int player) { return LeagueStarts(player, season) >= EnoughStarts; });
    return regular != players.end() ? *regular : players.at(0);
}

std::string Awards::GetAwardName(AwardType award) {
    constexpr std::array Keys = {"award-potm",
                                 "award-potm",
                                 "award-totm",
                                 "award-poty",
                                 "award-poty",
                                 "award-ypoty",
                                 "award-goldboot",
                                 "award-goldglove",
                                 "award-playmaker",
                                 "award-toty",
                                 "award-toty",
                                 "award-poty",
                                 "world-goalkeeper-year",
                                 "",
                                 "",
                                 "zava50",
                                 "best-u19"};
    const std::string key = Keys.at(static_cast<std::size_t>(award));
    if (key.empty()) return "";
    std::string name = Translation::GetText(key);
    std::erase_if(name, [](char letter) { return letter == '{' || letter == '}'; }); // marks of a sponsor
    return name;
}

#include "tools/CareerTests.h"

#include "competitions/CompetitionText.h"
#include "competitions/Season.h"
#include "core/DateText.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/newcomers/PlayerRespawn.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <climits>
#include <functional>

namespace {

constexpr const char* RatingBands[PlayerRespawnProfile::NumRatingBands] = {"[60-69]", "[70-79]", "[80-84]",
                                                                           "[85-89]", "[90-94]", "[95-99]"};

std::string dateAndTime(DateTime date) {
    return Helpers::FormatNumericDate(date) + " " + Helpers::FormatTimeOnly(date);
}

// A test names its offenders; without any it has passed.
Finding judge(const std::string& name, const std::string& failure,
              const std::function<std::string()>& offenders) {
    const std::string prefix = name + "() : ";
    try {
        const std::string found = offenders();
        if (found.empty()) return {true, prefix + "<color=lime>PASS</color>"};
        return {false, prefix + "<color=red>FAIL</color> - " + failure + found};
    } catch (const std::exception& error) {
        return {false, prefix + "EXCEPTION: " + error.what()};
    }
}

template <class Describe>
std::string everyActivePlayer(Describe describe) {
    std::string all;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (!player.GetRetired()) all += describe(id, player);
    }
    return all;
}

template <class Test>
Finding countFixtures(const std::string& name, const char* failure, Test test) {
    int count = 0;
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        count += static_cast<int>(
            std::ranges::count_if(set.Fixtures, [&](FixtureRef match) { return test(set, *match); }));
    }
    const std::string prefix = name + "() : ";
    if (count == 0) return {true, prefix};
    return {false, fmt::format("{}FAIL - {}{}", prefix, count, failure)};
}

// Weeks that a league needs, by the length of its season.
struct Weeks {
    const char* name;
    int fewest = INT_MAX, most = 0;
};

} // namespace

Finding CareerTests::TEST_PlayerAges(int maximumAge) {
    return judge("TEST_PlayerAges", "invalid player ages (retirement failed) : ", [=] {
        return everyActivePlayer([=](int id, const PlayerData& player) {
            if (player.Age() <= maximumAge) return std::string();
            return fmt::format("{{ {}[{}] = {} }}, ", Player::GetName(id), id, player.Age());
        });
    });
}

Finding CareerTests::TEST_PlayerPotential() {
    return judge("TEST_PlayerPotential", "invalid player potential/s : ", [] {
        return everyActivePlayer([](int id, const PlayerData& player) {
            if (player.Potential >= 60 && player.Potential <= 99) return std::string();
            return fmt::format("{{ {}[{}({})] = {} }}, ", Player::GetName(id), id, player.PlayerDataID,
                               player.Potential);
        });
    });
}

Finding CareerTests::TEST_PlayerRespawnDistribution(double allowedShortfall) {
    const char* failure = "respawned players have not been transfered to a club : ";
    return judge("TEST_PlayerRespawnDistribution", failure, [=] {
        // On a copy: the career's own table says who is to be made next month.
        const PlayerRespawnProfile& lastMonth = *Game::instance->g_player_respawnprofile;
        const bool isRenewed = lastMonth.lastupdate.addDays(31) >= Game::instance->CurrentDate;
        PlayerRespawnProfile profile = lastMonth;
        profile.FillRespawnProfile(false);
        profile.FillSummaryForRequiredRespawns();
        std::string all;
        for (int band = 0; band < PlayerRespawnProfile::NumRatingBands; ++band) {
            for (int age = 0; age < 2; ++age) {
                const int start = profile.origsummary[band][age], now = profile.currsummary[band][age];
                const bool isToBeFilled = profile.diffsummary[band][age] > 0;
                const bool isNew = isRenewed && lastMonth.diffsummary[band][age] <= 0; // since then
                if (isToBeFilled && !isNew && now / static_cast<double>(start) < 1 - allowedShortfall)
                    all += fmt::format("{}[{}] needs: {} ", RatingBands[band], age, start - now);
            }
        }
        return all;
    });
}

Finding CareerTests::TEST_FixtureTimesValid() {
    return countFixtures("TEST_FixtureTimesValid", " invalid fixture times",
                         [](const FixtureSet&, const Fixture& match) { return match.Time.hour() == 0; });
}

Finding CareerTests::TEST_IllegalUnplayedGames() {
    return countFixtures("TEST_IllegalUnplayedGames", " unplayed fixtures before the current date",
                         [now = Game::instance->CurrentDate](const FixtureSet& set, const Fixture& match) {
                             return set.Date < now && !match.isPlayed;
                         });
}

Finding CareerTests::TEST_SeasonFixtureList(int associationID) {
    const Game& game = *Game::instance;
    const auto seasons = Association::GetAllSeasonIDsForDate(associationID, game.CurrentDate);
    if (seasons.empty()) return {false, CountryData::GetName(associationID) + " - no season"};
    const std::string next = Season::GetNextSeasonID(seasons.back());
    const DateTime start = Association::GetSeasonStartDate(associationID, next);
    const DateTime last = game.g_season->Schedule.GetLastMatchDateForCountry(associationID);
    const bool valid =
        last.year() < start.year() || (last.year() == start.year() && last.month() < start.month());
    return {valid, fmt::format("{} - SEASON {} - currentSeason = {} - nextSeason = {} - nextSeasonStartDate "
                               "= {} - lastFixtureOfSeason = {}",
                               CountryData::GetName(associationID), valid ? "OK" : "NOT OK!!",
                               Association::GetCurrentSeasonID(associationID), next, dateAndTime(start),
                               dateAndTime(last))};
}

std::vector<Finding> CareerTests::RunAll() {
    std::vector<Finding> findings = {
        TEST_PlayerAges(OLDEST_PLAYER), TEST_PlayerRespawnDistribution(ALLOWED_SHORTFALL),
        TEST_PlayerPotential(), TEST_FixtureTimesValid(), TEST_IllegalUnplayedGames()};
    for (int association : Game::instance->ChosenCountries)
        findings.push_back(TEST_SeasonFixtureList(association));
    return findings;
}

std::string CareerTests::LeagueSurvey() {
    std::array<Weeks, 3> lengths = {{{"short"}, {"medium"}, {"long"}}};
    std::string text;
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        const int length = league.NumTeams <= 17 ? 0 : league.NumTeams <= 20 ? 1 : 2;
        const int turns = (league.NumTeams - 1) * league.NumRounds + 3;
        const int withBreak = turns + league.SeasonOneBreakLength;
        const int level = withBreak <= 40 ? 1 : withBreak <= 46 ? 2 : 3;
        lengths[length].fewest = std::min(lengths[length].fewest, withBreak);
        lengths[length].most = std::max(lengths[length].most, withBreak);
        text +=
            fmt::format("{} division = {} - numTeams = {} - numRounds = {} - numTurns = {} - newNumTurns "
                        "= {} - SeasonOneBreakLength = {} - current midweekStart = {} - current "
                        "newMidWeekStartLevel = {}\n",
                        CountryData::GetName(league.AssociationID), league.Division, league.NumTeams,
                        league.NumRounds, turns, withBreak, league.SeasonOneBreakLength, length + 1, level);
    }
    for (const Weeks& weeks : lengths) {
        text += weeks.most == 0 ? fmt::format("{} season: no league\n", weeks.name)
                                : fmt::format("{} season: minNumTurns = {} maxNumTurns = {}\n", weeks.name,
                                              weeks.fewest, weeks.most);
    }
    return text;
}

std::string CareerTests::ScheduleFigures() {
    const Schedule& schedule = Game::instance->g_season->Schedule;
    std::size_t all = 0;
    std::ptrdiff_t unplayed = 0;
    for (const FixtureSet& set : schedule.schedule) {
        all += set.Fixtures.size();
        unplayed += std::ranges::count_if(set.Fixtures, [](FixtureRef match) { return !match->isPlayed; });
    }
    return fmt::format("{} matches in the season, {} to be played, the next on {}", all, unplayed,
                       dateAndTime(schedule.UnplayedScheduleDate));
}

std::string CareerTests::NewPlayers(int firstPlayerID) {
    std::string text;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (id < firstPlayerID || player.Status != ePlayerStatus::RESPAWNED) continue;
        text += fmt::format("{}: {} {} ({}) {} ({})\n", id, dateAndTime(player.RespawnDate),
                            Player::GetName(id), player.PlayerDataID,
                            CountryData::GetName(player.CountryDataID), player.CountryDataID);
    }
    return text;
}

#include "club/Awards.h"

#include "club/AwardWinners.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/Calendar.h"
#include "core/InOrder.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "persistence/SQLiteService.h"
#include "players/PlayerCareerStats.h"
#include "world/Association.h"

#include <array>
#include <utility>

namespace {

void CalculateMonthlyAwards() {
    Awards::ClubPlayerOfTheMonth();
    for (const ChosenLeague& league : Game::instance->g_season->Leagues) {
        Awards::LeaguePlayerOfMonth(league);
        Awards::LeagueTeamOfTheMonth(league);
    }
    PlayerCareerStats::ResetLatestMonthObject();
}

void CalculateLeagueYearlyAwards(int associationID) {
    if (associationID == Game::GetCurrentUserClubAssociation()) Awards::ClubPlayerOfYear();
    for (const ChosenLeague* league : Association::GetAllLeagues(associationID)) {
        Awards::LeaguePlayersOfYear(*league);
        Awards::LeagueTeamOfTheYear(*league);
        Awards::LeagueLeaders(*league);
    }
}

void Announce(AwardType award, AwardType runnerUp, const std::string& season) {
    std::vector<int> nominees;
    for (AwardType type : {award, runnerUp}) {
        for (const PlayerAwardRec& given : SQLiteService::GetSeasonAward(type, season))
            nominees.push_back(given.PlayerId);
    }
    if (!nominees.empty()) MessageManager::PlayerAward(award, nominees);
}

// They were chosen in June, of a season that only runs on where it is a calendar year.
void AnnounceWorldPlayerofYearAwards() {
    const std::string current = Season::GetCurrentSeasonID();
    if (Season::IsFirstSeason(current)) return;
    const std::string season = Association::IsSingleYearSeason(Game::GetCurrentUserClubAssociation())
                                   ? current
                                   : Season::GetPreviousSeasonID(current);
    Announce(AwardType::WorldPlayerYear, AwardType::WorldPlayerYearRunnerUp, season);
    Announce(AwardType::WorldGKYear, AwardType::WorldGKYearRunnerUp, season);
}

} // namespace

bool Awards::AreDue(DateTime lastPass) {
    const Game& game = *Game::instance;
    return lastPass < game.CurrentDate.date() || !game.g_season->CountriesAwaitingAwards.empty();
}

void Awards::Process(DateTime lastPass) {
    for (int association : std::exchange(Game::instance->g_season->CountriesAwaitingAwards, {}))
        CalculateLeagueYearlyAwards(association);

    const DateTime today = Game::instance->CurrentDate.date();
    if (lastPass >= today) return;
    const auto isDay = [&](int day, int month) { return today.day() == day && today.month() == month; };
    if (today.day() == 1) CalculateMonthlyAwards();
    if (isDay(30, 12)) Zava50();
    if (isDay(28, 3)) ZaDoBestU19();
    if (isDay(30, 6)) {
        WorldPlayerOfTheYear();
        WorldGoalKeeperOfTheYear();
    }
    if (today == Helpers::GetNthDayOfMonth(3, DayOfWeek::Monday, 9, today.year()))
        AnnounceWorldPlayerofYearAwards();
}

// Only the first competition of the career has one.
void Awards::CalculateContiYearlyAwards() {
    ContinentalTeamOfTheYear(Game::instance->g_continentalCompetitions.entry(0).second);
}

// Who is the best in the world is settled in June, but his profile keeps it to itself until the autumn.
std::vector<PlayerAwardRec> Awards::GetPlayerAwards(int playerID) {
    std::vector<PlayerAwardRec> awards = SQLiteService::GetPlayerAwards(playerID);
    std::erase_if(awards, [](const PlayerAwardRec& given) {
        const AwardType award = given.awardType;
        const DateTime told =
            Helpers::GetNthDayOfMonth(3, DayOfWeek::Monday, 10, Season::GetEndYear(given.SeasonId));
        return award == AwardType::WorldPlayerYearRunnerUp || award == AwardType::WorldGKYearRunnerUp
               || (Game::instance->CurrentDate < told
                   && (award == AwardType::WorldPlayerYear || award == AwardType::WorldGKYear));
    });
    return awards;
}

std::string Awards::GetAwardName(AwardType award) {
    struct Name {
        AwardType award;
        const char* key;
    };
    using enum AwardType;
    static constexpr Name names[] = {
        {ClubPlayerMonth, "award-potm"},
        {LeaguePlayerMonth, "award-potm"},
        {LeagueTeamMonth, "award-totm"},
        {ClubPlayerYear, "award-poty"},
        {LeaguePlayerYear, "award-poty"},
        {LeagueYoungPlayerYear, "award-ypoty"},
        {LeagueGoldenBoot, "award-goldboot"},
        {LeagueGoldenGlove, "award-goldglove"},
        {LeaguePlaymaker, "award-playmaker"},
        {LeagueTeamYear, "award-toty"},
        {ContiTeamYear, "award-toty"},
        {WorldPlayerYear, "award-poty"},
        {WorldGKYear, "world-goalkeeper-year"},
        {WorldPlayerYearRunnerUp, ""},
        {WorldGKYearRunnerUp, ""},
        {Zava50, "zava50"},
        {ZaDoU19, "best-u19"},
    };
    static_assert(InOrder(names, &Name::award));
    const std::string key = names[static_cast<std::size_t>(award)].key;
    if (key.empty()) return "";
    return UpperFirst(RemoveBrackets(Translation::GetText(key))); // some have words of a sentence
}

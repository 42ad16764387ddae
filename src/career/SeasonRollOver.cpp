// The first night of a month: old seasons are closed, new ones begin, players retire and others follow.
#include "club/ManagedClubProfile.h"
#include "competitions/FixtureTable.h"
#include "competitions/GameHealthCheck.h"
#include "competitions/PreSeason.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "competitions/leagues/LeagueTables.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "game/GameLoopController.h"
#include "online/CareerEvents.h"
#include "platform/Log.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerList.h"
#include "players/newcomers/ClubIntake.h"
#include "players/newcomers/Generator.h"
#include "players/newcomers/PlayerRespawn.h"
#include "profile/UsersChallenge.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

#include <algorithm>

using namespace Constants;

namespace {

void DropFixturesOfLastSeason(Game& game) {
    game.g_season->Schedule.RemoveAllFixtures();
    std::vector<FixtureRef> inUse = {game.matchInHand->g_matchday_nextfix};
    const auto keep = [&](const std::vector<Turn>& turns) {
        for (const Turn& turn : turns) inUse.insert(inUse.end(), turn.Fixtures.begin(), turn.Fixtures.end());
    };
    for (const Cup& cup : game.g_season->Cups) keep(cup.Turns);
    for (const auto& [id, competition] : game.g_continentalCompetitions) {
        keep(competition.cup.Turns);
        keep(competition.qualifiers.Turns);
        for (const CupGroup& group : competition.groups) keep(group.turns);
    }
    game.g_fixtures->KeepOnly(inUse);
}

// Of all clubs of an association, once the new season has put them into their divisions. Seeds that are small
// or follow each other begin alike: every champion, who draws first, would have a lean year.
void ReviewAmbitions(Game& game, int association, const SeasonLog& ended) {
    const int year = game.CurrentDate.year();
    const SeededDraw draw(game.Random, (game.Seed + association) * year * year);
    for (std::size_t division = 0; division < ended.Leagues.size(); ++division) {
        for (short club : ended.Leagues[division].AllLeaguePositions)
            Club::ReviewAmbition(club, static_cast<int>(division) - Club::GetDivision(club));
    }
}

void StartNextSeason(Game& game, int association, DateTime lastHourOfOldSeason) {
    const std::vector<std::string> seasons =
        Association::GetAllSeasonIDsForDate(association, lastHourOfOldSeason);
    if (seasons.empty()) return;
    const std::string& ended = seasons.back();
    if (!Season::SeasonLogExists(association, ended)) {
        Debug::LogError(fmt::format("Season {} of association {} ended without a log", ended, association));
    }
    Season::ProcessSeasonLog(association, Season::CreateOrGetSeasonLog(association, ended));

    const std::string next = Season::GetNextSeasonID(ended);
    GameHealthCheck::state.SeasonCreatedSuccessfully = false;
    Season::NewSeason(next, association, Association::GetSeasonStartDate(association, next), false);
    ReviewAmbitions(game, association, Season::CreateOrGetSeasonLog(association, ended));
    GameHealthCheck::state.SeasonCreatedSuccessfully = GameHealthCheck::CheckLeaguesInSeason(*game.g_season);
}

// The season that a popular country of the continent plays a month from now, empty without one.
std::string ComingSeasonOnContinent(const Game& game, int continent, DateTime date) {
    for (const auto& [id, country] : game.g_CountryData) {
        if (!country.Popular || country.Continent != continent) continue;
        const std::vector<std::string> seasons = Association::GetAllSeasonIDsForDate(id, date.addMonths(1));
        if (!seasons.empty()) return seasons.back();
    }
    return {};
}

} // namespace

void Game::BringSeasonsUpToDate() {
    const int currentMonth = CurrentDate.month();
    const DateTime lastHourOfOldSeason = CurrentDate.date().addDays(1 - CurrentDate.day()).addHours(-1);

    std::vector<int> starting;
    for (int association : ChosenCountries) {
        const LeagueData* topDivision = Association::GetTopDivision(association);
        if (topDivision && topDivision->SeasonOneStart == currentMonth) starting.push_back(association);
    }
    const bool isUsersSeason = std::ranges::count(starting, GetCurrentUserClubAssociation()) > 0;
    if (!starting.empty()) {
        DropFixturesOfLastSeason(*this);
        Season::ProcessContinentalSeasonLog();
        for (int association : starting) StartNextSeason(*this, association, lastHourOfOldSeason);
        if (isUsersSeason) {
            CareerEvents::TrackSeasonComplete();
            ++NumSeasonsPlayedThisSave;
            UsersChallenge->CheckWhenSeasonBegins();
        }
        PlayerCareerStats::PersistSeasonStats();
        PreSeason::GenerateFriendlies();
    }
    transferInstance->historyManager.PersistTransferHistory();
    Helpers::calculateTableEntries();
    ProcessMonthsRetirementsAndRespawns(currentMonth);
    if (isUsersSeason) PlayerList::ForgetRetiredPlayers();
    const bool newContinentalSeason = ReInitialiseContinentalCompetitions(lastHourOfOldSeason, currentMonth);
    ReInitialiseCups(starting);
    if (isUsersSeason) PreSeason::AnnounceFixtures();

    if (!newContinentalSeason) return;
    if (ChallengeMode) {
        UsersChallenge->CheckTrophyChallenge();
    } else {
        ManagedClubProfile->CheckAllObjectives();
    }
    if (DEBUG_TOOLS_PROCESSING) {
        ManagedClubProfile->InitNewSeason();
    } else {
        GameLoopController::Instance.PauseGameLoopEndOfSeason();
    }
}

bool Game::ReInitialiseContinentalCompetitions(DateTime currentdate, int currentMonth) {
    const int usersContinent = CountryData::GetContinent(GetCurrentUserClubAssociation());
    bool usersContinentStarts = false;
    bool allAreReset = false;
    for (auto& [id, competition] : g_continentalCompetitions) {
        const bool european = id == UefaChampionsLeague || id == UefaEuropaLeague;
        const int monthsAhead = european ? 2 : 1;
        if (id == ClubWorldCup || id == CopaSudamerica) continue; // made in the course of others
        if (competition.startmonth != currentMonth + monthsAhead) continue;

        const int continent = competition.continents.front();
        const std::string season = ComingSeasonOnContinent(*this, continent, currentdate);
        if (season.empty() || season == competition.SeasonID) continue;
        if (!allAreReset) {
            for (auto& [other, each] : g_continentalCompetitions) each.Reset();
            allAreReset = true;
        }
        competition.CreateCompetition(season);
        if (std::ranges::count(competition.continents, usersContinent)) usersContinentStarts = true;
    }
    return usersContinentStarts;
}

void Game::ReInitialiseCups(const std::vector<int>& assocsToInitialise) {
    if (!assocsToInitialise.empty()) {
        std::erase_if(g_season->Cups, [](const Cup& cup) {
            return (cup.CupOrderIndex == 2 || cup.CupOrderIndex == 3) && cup.InCup.size() == 1;
        });
    }
    for (int association : assocsToInitialise) {
        if (association == CONST_FRIENDLY_ASSOCIATION_CODE || association == CONST_NO_ASSOCIATION_CODE)
            continue;
        const std::string country = CountryData::GetCode(association);
        for (const auto& [id, cup] : g_CupData) {
            if (cup.CountryCode == country) Cup::Initialise(id, association, g_season->SeasonID, cup.SubType);
        }
    }
}

void Game::ProcessMonthsRetirementsAndRespawns(int currentMonth) {
    constexpr int June = 6, July = 7;
    const int firstNewPlayer = g_PlayerData_NextPlayerID;
    g_player_respawnprofile->FillRespawnProfile(false);

    std::vector<int> retiring;
    for (const LeagueData* league : LeagueData::GetAllPlayableAndUnplayableLeagueData()) {
        if (league->Division == 1 && league->SeasonOneStart == currentMonth)
            retiring.push_back(league->AssociationID);
    }
    if (currentMonth == June) retiring.push_back(CONST_NO_ASSOCIATION_CODE);

    std::vector<int> toFollow;
    for (int association : retiring) {
        const std::vector<int> retired = PlayerList::RetireAssoc(association);
        toFollow.insert(toFollow.end(), retired.begin(), retired.end());
    }
    if (currentMonth == July) {
        const std::vector<int> stars = PlayerRespawn::StarsAtTheirPeak();
        toFollow.insert(toFollow.end(), stars.begin(), stars.end());
    }
    PlayerRespawn::Respawn(toFollow);
    ClubIntake::Process(retiring);
    Generator::KeepNamesApart(firstNewPlayer);
}

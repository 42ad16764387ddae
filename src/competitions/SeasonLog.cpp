#include "competitions/SeasonLog.h"

#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/leagues/ChosenLeague.h"
#include "game/Game.h"
#include "online/CareerEvents.h"
#include "platform/Log.h"
#include "profile/Achievements.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <fmt/format.h>

#include <algorithm>

SeasonLog::SeasonLog(int associationID, std::string seasonID) : SeasonID(std::move(seasonID)) {
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        if (league.AssociationID == associationID) Leagues.emplace_back();
    }
}

int SeasonLog::GetDivision(short clubID) const {
    const auto league = std::ranges::find_if(Leagues, [clubID](const PromotionLog& each) {
        return std::ranges::count(each.AllLeaguePositions, clubID) > 0;
    });
    return league == Leagues.end() ? 0 : static_cast<int>(league - Leagues.begin()) + 1;
}

int SeasonLog::GetFinalPlace(short clubID) const {
    const int division = GetDivision(clubID);
    if (division == 0) return 0;
    const std::vector<short>& table = Leagues[division - 1].AllLeaguePositions;
    return static_cast<int>(std::ranges::find(table, clubID) - table.begin()) + 1;
}

const SeasonLog* Season::FindSeasonLog(int associd, const std::string& seasonid) {
    const std::vector<SeasonLog>* logs = Game::instance->g_association_seasonlog.find(associd);
    if (!logs) return nullptr;
    const auto log = std::ranges::find(*logs, seasonid, &SeasonLog::SeasonID);
    return log == logs->end() ? nullptr : &*log;
}

SeasonLog& Season::CreateOrGetSeasonLog(int associd, const std::string& seasonid) {
    if (const SeasonLog* log = FindSeasonLog(associd, seasonid)) return const_cast<SeasonLog&>(*log);
    return Game::instance->g_association_seasonlog[associd].emplace_back(associd, seasonid);
}

// --- Checking and repairing a log

namespace {

bool AreCupsValid(int association, const SeasonLog& log) {
    const auto isClub = [](short club) { return club != 0; };
    const auto winners = std::ranges::count_if(log.CupWinners, isClub);
    const auto runnersUp =
        std::ranges::count_if(log.CupRunnersUp, [&](const auto& entry) { return entry.second != 0; });
    return winners == static_cast<std::ptrdiff_t>(Association::GetAllCups(association).size())
           && winners == runnersUp;
}

bool AreLeaguesValid(const SeasonLog& log) {
    return std::ranges::all_of(log.Leagues, [](const PromotionLog& league) {
        return !league.AllLeaguePositions.empty() && league.PromotedClubs[0] != 0;
    });
}

// Nobody knows who won: the best of the league are named.
void FixCups(int association, SeasonLog& log, const ChosenLeague& top) {
    log.CupWinners.clear();
    for (const Cup* cup : Association::GetAllCups(association)) {
        log.CupWinners.push_back(static_cast<short>(top.GetClubAtPos(0)));
        log.CupRunnersUp[cup->CupDataID] = static_cast<short>(top.GetClubAtPos(1));
    }
}

void FixLeague(PromotionLog& log, const ChosenLeague& league) {
    const auto at = [&](int place) { return static_cast<short>(league.GetClubAtPos(place)); };
    if (log.AllLeaguePositions.empty()) {
        for (int place = 0; place < league.NumClubs(); ++place) log.AllLeaguePositions.push_back(at(place));
    }
    if (log.PromotedClubs[0] != 0) return;
    const LeagueData& data = LeagueData::GetLeagueData(league.LeagueDataID);
    const int promoted = data.Division == 1 ? 8 : data.NumPromoted;
    for (int place = 0; place < promoted; ++place) log.PromotedClubs[place] = at(place);
    for (int place = 0; place < data.NumRelegated; ++place)
        log.RelegatedClubs[place] = at(league.NumClubs() - 1 - place);
}

// --- Going up and down

void Replace(ChosenLeague& league, short leaving, short joining) {
    const auto club = std::find(league.ClubID.begin(), league.ClubID.begin() + league.NumClubs(), leaving);
    if (club != league.ClubID.begin() + league.NumClubs()) *club = joining;
    Game::instance->g_ClubData.at(joining).LeagueID = league.LeagueDataID;
}

void Swap(ChosenLeague& upper, ChosenLeague& lower, short relegated, short promoted) {
    if (relegated == 0 && promoted == 0) return;
    if (relegated == 0 || promoted == 0) {
        Debug::LogError(
            fmt::format("ProcessSeasonLog() - promoted/relegated club was set without a valid club to swap "
                        "with. Problem with end of season code / wiki data? Promoted club: {} Relegated "
                        "club: {}",
                        promoted, relegated));
        return;
    }
    Replace(lower, promoted, relegated);
    Replace(upper, relegated, promoted);

    Game& game = *Game::instance;
    const short user = Game::GetCurrentUserClubID();
    if (user != relegated && user != promoted) return;
    ++(user == relegated ? game.NumTimesRelegatedThisSave : game.NumTimesPromotedThisSave);
    CareerEvents::TrackUsersLeague(user == relegated ? "relegated" : "promoted");
    if (user == promoted) Achievements::SetAchievementCompletedLocally(Achievement::Promotion);
}

} // namespace

bool Season::IsSeasonLogValid(int countryID, const SeasonLog& log) {
    return AreCupsValid(countryID, log) && AreLeaguesValid(log);
}

void Season::FixBrokenSeasonLog(int countryID, SeasonLog& log) {
    const std::vector<ChosenLeague*> leagues = Association::GetAllLeagues(countryID);
    if (leagues.empty()) return;
    if (!AreCupsValid(countryID, log)) FixCups(countryID, log, *leagues.front());
    if (AreLeaguesValid(log)) return;
    for (std::size_t division = 0; division < std::min(leagues.size(), log.Leagues.size()); ++division)
        FixLeague(log.Leagues[division], *leagues[division]);
}

void Season::ProcessSeasonLog(int countryID, SeasonLog& log) {
    if (!IsSeasonLogValid(countryID, log)) {
        Debug::LogError(fmt::format("ProcessSeasonLog() SeasonLog is invalid for country {}. Autofix was run",
                                    countryID));
        FixBrokenSeasonLog(countryID, log);
    }
    const std::vector<ChosenLeague*> leagues = Association::GetAllLeagues(countryID);
    for (std::size_t lower = leagues.size() - 1; !leagues.empty() && lower > 0; --lower) {
        const PromotionLog &below = log.Leagues.at(lower), &above = log.Leagues.at(lower - 1);
        for (std::size_t place = 0; place < above.RelegatedClubs.size(); ++place)
            Swap(*leagues[lower - 1], *leagues[lower], above.RelegatedClubs[place],
                 below.PromotedClubs[place]);
    }
    for (const ChosenLeague* league : leagues) {
        LeagueData& data = LeagueData::GetLeagueData(league->LeagueDataID);
        data.ClubIDs.assign(league->ClubID.begin(), league->ClubID.begin() + league->NumClubs());
    }
}

// --- Continental winners

void Season::ProcessContinentalSeasonLog() {
    Game& game = *Game::instance;
    const std::string ended = GetPreviousSeasonID(GetCurrentSeasonID());
    std::vector<Dictionary<std::string, short>>& logs = game.g_continental_seasonlog;
    const std::vector<ChosenLeague*> leagues =
        Association::GetAllLeagues(Game::GetCurrentUserClubAssociation());
    const auto hasWon = [&](short club) {
        return std::ranges::any_of(logs, [&](const auto& winners) { return winners.get(ended) == club; });
    };
    for (const auto& [id, competition] : game.g_continentalCompetitions) {
        if (static_cast<int>(logs.size()) <= id) logs.resize(id + 1);
        if (logs[id].get(ended) != 0) continue;
        Debug::LogWarning("No winner of competition " + std::to_string(id) + " in " + ended
                          + ": the best club that " + "hasn't won another one takes the title");
        for (int place = 0; !leagues.empty() && place < leagues.front()->NumClubs(); ++place) {
            const short club = static_cast<short>(leagues.front()->GetClubAtPos(place));
            if (hasWon(club)) continue;
            logs[id][ended] = club;
            break;
        }
    }
}

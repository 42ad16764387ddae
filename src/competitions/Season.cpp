#include "competitions/Season.h"

#include "competitions/Fixture.h"
#include "competitions/cups/Cup.h"
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/leagues/LeagueTables.h"
#include "core/Calendar.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/PlayerList.h"
#include "players/condition/InjuredPlayers.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>

using namespace Constants;

namespace {

constexpr std::size_t YearDigits = 4;

std::string MoveYears(const std::string& seasonid, int years) {
    const std::string first = std::to_string(Season::GetStartYear(seasonid) + years);
    return seasonid.size() == YearDigits ? first
                                         : first + "/" + std::to_string(Season::GetEndYear(seasonid) + years);
}

} // namespace

// --- Season ids: "2021", or "2021/2022"

int Season::GetStartYear(const std::string& seasonid) {
    return std::stoi(seasonid.substr(0, YearDigits));
}
int Season::GetEndYear(const std::string& seasonid) {
    return std::stoi(seasonid.substr(seasonid.size() - YearDigits));
}
std::string Season::GetNextSeasonID(const std::string& seasonid) {
    return MoveYears(seasonid, 1);
}
std::string Season::GetPreviousSeasonID(const std::string& seasonid) {
    return MoveYears(seasonid, -1);
}
std::string Season::GetCurrentSeasonID() {
    return Association::GetCurrentSeasonID(Game::GetCurrentUserClubAssociation());
}

bool Season::IsBetweenSeasons() {
    return std::ranges::count(Game::instance->g_season->CountriesBetweenSeasons,
                              Game::GetCurrentUserClubAssociation())
           > 0;
}

bool Season::IsFirstSeason(const std::string& seasonId, int assocId) {
    const int association = assocId == -1 ? Game::GetCurrentUserClubAssociation() : assocId;
    return (seasonId.empty() ? Game::instance->g_season->SeasonID : seasonId)
           == Association::GetFirstSeasonDetails(association).SeasonID;
}

bool Season::IsFirstDayOfNewSeason() {
    const LeagueData* top = Association::GetTopDivision(Game::GetCurrentUserClubAssociation());
    const DateTime today = Game::instance->CurrentDate;
    return top && today.day() == 1 && today.month() == top->SeasonOneStart;
}

void Season::CreateSeasonID(const std::string& seasonId) {
    SeasonID = seasonId;
    seasonIdStringManager.AddEntry(seasonId);
}

void SeasonIDStringManager::AddEntry(const std::string& seasonId) {
    if (!std::ranges::count(seasonIdIndex, seasonId)) seasonIdIndex.push_back(seasonId);
}
int SeasonIDStringManager::FindID(const std::string& seasonId) const {
    return static_cast<int>(std::ranges::find(seasonIdIndex, seasonId) - seasonIdIndex.begin());
}

// --- What the season holds

ChosenLeague* Season::GetLeague(int leagueID) {
    const auto league = std::ranges::find(Leagues, leagueID, &ChosenLeague::LeagueDataID);
    return league == Leagues.end() ? nullptr : &*league;
}
Cup* Season::GetCupFromID(int compid) {
    const auto cup = std::ranges::find(Cups, compid, &Cup::CupDataID);
    return cup == Cups.end() ? nullptr : &*cup;
}

bool Season::HasRemainingFixturesThisSeason() {
    const std::vector<FixtureSet>& schedule = Game::instance->g_season->Schedule.schedule;
    return !schedule.empty() && std::ranges::any_of(schedule.back().Fixtures, [](FixtureRef fixture) {
        return !fixture->isPlayed;
    });
}

std::optional<FirstFixtureDetails> Season::GetFirstFixtureDetails(short clubID) {
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        for (FixtureRef fixture : set.Fixtures) {
            if (fixture->competitiontype != CONST_COMPETITION_TYPE_LEAGUE || !fixture->IsForClub(clubID))
                continue;
            const bool home = fixture->homeClubId() == clubID;
            return FirstFixtureDetails{.Date = set.Date,
                                       .Opponent = fixture->clubId[home],
                                       .Venue = home ? "home" : "away",
                                       .CompetitionID = fixture->competitionid,
                                       .CompetitionType = fixture->competitiontype};
        }
    }
    return {};
}

// --- A new season

void Season::NewSeasonProcess() {
    PlayerHiddenAttributes::ProcessAnnual();
    PlayerList::RefreshPlayerCachedRatings();
    PlayerSquad::Refresh();
    Game::instance->g_injuredPlayers->ClearSeasonHistory();
}

void Season::NewSeason(const std::string& seasonID, int assocID, DateTime startDate, bool useInitialClubIDs) {
    Game& game = *Game::instance;
    Season& season = *game.g_season;
    const std::int64_t when = Helpers::GetEpochSecondsLong(startDate);
    const SeededDraw draw(game.Random, ShortSeed(game.Seed + when + assocID));
    season.CreateSeasonID(seasonID);
    std::erase(season.CountriesBetweenSeasons, assocID);
    std::erase(season.CountriesLeaguesComplete, assocID);
    season.Schedule.RemoveFixturesForCountry(assocID);
    Association& association = game.g_association[assocID];
    association.MatchBan.clear();
    association.MatchBanHistory.clear();
    game.g_injuredPlayers->RecoverAll(assocID);
    for (int league : game.g_LeagueData.keys()) {
        if (game.g_LeagueData.at(league).AssociationID == assocID)
            ChosenLeague::Init(league, startDate, useInitialClubIDs, seasonID);
    }
    processNewSeasonManagedClub(assocID);
}

void Season::processNewSeasonManagedClub(int assocID) {
    ManagedClub* club = Game::GetCurrentUserClub();
    if (!club || club->ClubID == 0 || club->AssociationID != assocID) return;
    if (const std::optional<FirstFixtureDetails> first = GetFirstFixtureDetails(club->ClubID)) {
        if (first->Date <= club->LatestFirstFixtureDate) return; // this season has begun already
        club->NewSeason();
        club->LatestFirstFixtureDate = first->Date;
    }
    club->DomesticCupPrizeMoney.clear();
    club->ContinentalCupPrizeMoney.clear();
    const std::vector<Transfer> loans = Transfers::GetInstance().historyManager.LoanedOutByClub(club->ClubID);
    if (!loans.empty()) MessageManager::LoanedOutPlayers(loans);
}

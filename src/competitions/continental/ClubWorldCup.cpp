// The best clubs of four continents: two semi-finals and a final in December.
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/continental/ContinentalStages.h"
#include "competitions/cups/Cup.h"
#include "core/Calendar.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/Economy.h"
#include "world/LeagueData.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <array>

using namespace Constants;

namespace {

constexpr int DaysBetweenSemiAndFinal = 2;

Game& TheGame() {
    return *Game::instance;
}

// --- Champions of continents that nobody plays in this career

struct TopClubs {
    int leagueID;
    int count;
};
const Dictionary<int, std::vector<TopClubs>>& LeaguesOfCompetition() {
    static const Dictionary<int, std::vector<TopClubs>> leagues = {
        {UefaChampionsLeague, {{28, 4}, {89, 2}, {51, 2}, {36, 2}, {39, 2}, {74, 2}, {78, 2}}},
        {AfcChampionsLeague, {{18, 2}, {55, 2}, {58, 2}, {5, 2}}},
        {CopaLibertadores, {{14, 4}, {2, 4}, {17, 2}, {19, 2}, {99, 2}}},
        {NorthCentralAmerican, {{98, 4}, {62, 4}}}};
    return leagues;
}

// The strongest clubs of the leagues behind each competition. Rated once a season, since the transfer market
// asks for every club.
const Dictionary<int, std::vector<short>>& LikelyClubs(ContinentalComp& worldCup) {
    if (!worldCup.likelyClubs.empty()) return worldCup.likelyClubs;
    for (const auto& [id, leagues] : LeaguesOfCompetition()) {
        std::vector<short>& clubs = worldCup.likelyClubs[id];
        for (const auto& [league, count] : leagues) {
            const std::vector<short> top = LeagueData::GetTopRatedClubsForLeague(league, count);
            clubs.insert(clubs.end(), top.begin(), top.end());
        }
    }
    return worldCup.likelyClubs;
}

// --- The field and its dates

std::vector<short> Field(const ContinentalComp& competition, const std::string& seasonID) {
    std::vector<short> field;
    const std::string previous = ContinentalStages::PreviousSeason(seasonID);
    if (previous.empty()) {
        for (int continent : {CONST_CONTINENT_EUROPE, CONST_CONTINENT_NORTH_AMERICA, CONST_CONTINENT_ASIA,
                              CONST_CONTINENT_SOUTH_AMERICA}) {
            for (short club : competition.clubs) {
                if (Club::GetContinentID(club) == continent) field.push_back(club);
            }
        }
    } else {
        for (int winnerOf : {UefaChampionsLeague, NorthCentralAmerican, CopaLibertadores, AfcChampionsLeague})
            field.push_back(ContinentalComp::GetWinnerFromSeason(winnerOf, previous));
    }
    return field;
}

DateTime SemiFinalDate() {
    const Game& game = TheGame();
    const int continent = CountryData::GetContinent(Game::GetCurrentUserClubAssociation());
    int week = 0;
    if (continent == CONST_CONTINENT_EUROPE) week = 18;
    if (continent == CONST_CONTINENT_SOUTH_AMERICA || continent == CONST_CONTINENT_NORTH_AMERICA) week = 44;
    if (continent == CONST_CONTINENT_ASIA || continent == CONST_CONTINENT_AUSTRALIA) week = 36;
    const DateTime start = Association::GetSeasonStartDate(game.ManagedCountry, game.g_season->SeasonID);
    return Helpers::GetDateFromWeekNum(start, week, true, DayOfWeek::Thursday);
}

FixtureRef MatchOfUser(const Turn& turn) {
    const short user = Game::GetCurrentUserClubID();
    const auto match =
        std::ranges::find_if(turn.Fixtures, [&](FixtureRef each) { return each->IsForClub(user); });
    return match == turn.Fixtures.end() ? FixtureRef() : *match;
}

// --- What the manager hears

void TellAboutDraw(const Turn& semiFinals, const std::vector<short>& field) {
    const DateTime final = semiFinals.Date.addDays(DaysBetweenSemiAndFinal);
    if (const FixtureRef match = MatchOfUser(semiFinals)) {
        const short opponent = match->clubId[match->homeClubId() == Game::GetCurrentUserClubID()];
        MessageManager::CWCDraw(semiFinals.Date, final, opponent);
    } else {
        MessageManager::NotInCWCDraw(field, semiFinals.Date, final);
    }
}

void TellAboutSemiFinals(const ContinentalComp& competition) {
    const FixtureRef semiFinal = MatchOfUser(competition.cup.Turns[0]);
    const FixtureRef final = competition.cup.Turns[1].Fixtures.front();
    if (!semiFinal) {
        MessageManager::NotInCWCSemiFinal(final);
    } else if (std::ranges::count(competition.cup.InCup, Game::GetCurrentUserClubID())) {
        MessageManager::CWCSemiFinalWon(semiFinal, final);
    } else {
        const int prize = Economy::AwardPrizeMoneyForContinentalCompetition(
            ClubWorldCup, semiFinal->Time, Economy::GetContCupPrizeMoneyIndex(ClubWorldCup, "SEMI_FINAL"));
        MessageManager::CWCSemiFinalLost(semiFinal, final, prize);
    }
}

} // namespace

void ContinentalStages::CreateClubWorldCup(ContinentalComp& competition, const std::string& seasonID) {
    constexpr int September = 9;
    if (TheGame().CurrentDate.month() < September) return;
    const std::vector<short> field = Field(competition, seasonID);
    if (field.size() < 4 || std::ranges::count(field, 0)) return;

    competition.Status = ContinentalCompStatus::WorldSemiStage;
    Cup& cup = competition.cup;
    cup.Rounds.resize(2);
    cup.InCup = field;
    Turn semiFinals{SemiFinalDate(), {}};
    const std::array venues = {StadiumData::ClubWorldCupStadiumOne, StadiumData::ClubWorldCupStadiumTwo};
    for (std::size_t i = 0; i < venues.size(); ++i) {
        const FixtureRef match = AddMatch(competition, semiFinals, field[2 * i], field[2 * i + 1]);
        match->stadiumid = venues[i];
        match->countryid = ContinentalComp::HostCountryID;
    }
    MakeRoomInLeagues(semiFinals);
    cup.Turns = {semiFinals};
    TellAboutDraw(semiFinals, field);
}

// The first winner waits for the second one.
void ContinentalStages::PostWorldSemiStage(ContinentalComp& competition, FixtureRef fixture) {
    Cup& cup = competition.cup;
    const bool homeWins = fixture->homeActualScore() >= fixture->awayActualScore();
    const short winner = fixture->clubId[homeWins ? 0 : 1];
    std::erase(cup.InCup, fixture->clubId[homeWins ? 1 : 0]);
    if (cup.InCup.size() > 2) return;

    const short first = cup.InCup[0] == winner ? cup.InCup[1] : cup.InCup[0];
    Turn final{cup.Turns.front().Date.addDays(DaysBetweenSemiAndFinal), {}};
    const FixtureRef match = AddMatch(competition, final, first, winner);
    match->finalCompetitionFixture = true;
    match->stadiumid = StadiumData::ClubWorldCupStadiumOne;
    match->countryid = ContinentalComp::HostCountryID;
    MakeRoomInLeagues(final);
    cup.Turns.push_back(std::move(final));
    competition.Status = ContinentalCompStatus::CupStage;
    TellAboutSemiFinals(competition);
}

void ContinentalStages::TellAboutWorldCupFinal(FixtureRef final, bool userPlayed, bool userWon, int prize) {
    if (!userPlayed) {
        MessageManager::NotInCWCFinal(final);
    } else if (userWon) {
        MessageManager::CWCFinalWon(final, prize);
    } else {
        MessageManager::CWCFinalLost(final, prize);
    }
}

// Without a winner on record one of the likely clubs; 0 for a competition that sends nobody.
short ContinentalComp::GetWinnerFromSeason(int competitionID, const std::string& seasonID) {
    const short* winner = TheGame().g_continental_seasonlog.at(competitionID).find(seasonID);
    if (winner) return *winner;
    ContinentalComp* worldCup = TheGame().g_continentalCompetitions.find(ClubWorldCup);
    const std::vector<short> clubs =
        worldCup ? LikelyClubs(*worldCup).get(competitionID) : std::vector<short>();
    if (clubs.empty()) return 0;
    return clubs[TheGame().Random.GetRand(0, static_cast<int>(clubs.size()) - 1)];
}

bool ContinentalComp::IsClubLikelyInvolvedInClubWorldCup(short clubID) {
    ContinentalComp* worldCup = TheGame().g_continentalCompetitions.find(ClubWorldCup);
    return worldCup
           && (std::ranges::count(worldCup->cup.InCup, clubID)
               || std::ranges::any_of(LikelyClubs(*worldCup), [&](const auto& entry) {
                      return std::ranges::count(entry.second, clubID);
                  }));
}

void ContinentalComp::TriggerScheduleMessageStartDecember(int month) {
    constexpr int December = 12;
    const ContinentalComp* competition = TheGame().g_continentalCompetitions.find(ClubWorldCup);
    if (month != December || !competition || competition->cup.Turns.empty()) return;
    const DateTime semiFinal = competition->cup.Turns.front().Date;
    const DateTime final = semiFinal.addDays(DaysBetweenSemiAndFinal);
    if (std::ranges::count(competition->cup.InCup, Game::GetCurrentUserClubID())) {
        MessageManager::CWCSchedule(semiFinal, final);
    } else {
        MessageManager::NotInCWCSchedule(semiFinal, final);
    }
}

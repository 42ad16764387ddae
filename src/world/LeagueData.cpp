/*
 * Builds the world's leagues from rows of the world data and answers questions about them by
 * league id. The game keeps playable and unplayable leagues in two dictionaries, and the lookups
 * differ in whether they fall back on the second, so the choice of lookup decides what an
 * unplayable league yields. Once leagues, clubs and countries are in place, PostStaticLoad fills
 * the transfer partners and tells the clubs their leagues. Ratings are worked out from the clubs
 * on demand, while InitLeagueFinances sets the dates on which UpdateLeagueFinances later renews
 * the profits.
 */
#include "world/LeagueData.h"

#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "data/StaticDatabase.h"
#include "data/WorldColumns.h"
#include "data/WorldRow.h"
#include "game/Game.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/ClubList.h"
#include "world/CountryData.h"
#include "world/LeagueFinances.h"

#include <algorithm>
#include <cmath>

using namespace Constants;

namespace {

struct Months {
    byte start;
    byte end;
};

// All countries of a continent that play in its competitions share its year.
Months SeasonOfContinent(int continent) {
    switch (continent) {
    case CONST_CONTINENT_SOUTH_AMERICA:
    case CONST_CONTINENT_NORTH_AMERICA:
        return {1, 11};
    case CONST_CONTINENT_ASIA:
    case CONST_CONTINENT_AUSTRALIA:
        return {3, 10};
    default:
        return {7, 6};
    }
}

// The season months depend on this, so the continental competitions must be in the game before a
// LeagueData is built from a row.
bool PlaysOnTheContinent(int associationID) {
    for (const auto& [id, competition] : Game::instance->g_continentalCompetitions) {
        if (std::ranges::count(competition.associations, associationID, &ContinentalCompAssocInfo::associd))
            return true;
    }
    return false;
}

// The world data counts 48 weeks a year.
byte WeekOfYear(int week) {
    // Scales by 52/48 and rounds up: week 24 gives 26, week 25 gives 27.08 and so 28, week 48
    // gives 52. The cap keeps larger input within the year.
    return static_cast<byte>(std::min(52.0f, std::ceil(static_cast<float>(week) / 48.0f * 52.0f)));
}

template <class Leagues>
LeagueData* FindDivision(Leagues& leagues, int division, int associationID) {
    // The first match in the dictionary's order wins. The result points into the dictionary, so a
    // change made through it changes the game's own league.
    for (auto& [id, league] : leagues) {
        if (league.Division == division && league.AssociationID == associationID) return &league;
    }
    return nullptr;
}

// Null when neither dictionary has the id; the callers turn that into their own answer, such as
// UNKNOWN, -1 or 0.
LeagueData* FindAny(int leagueID) {
    LeagueData* playable = Game::instance->g_LeagueData.find(leagueID);
    return playable ? playable : Game::instance->g_UnplayableLeagueData.find(leagueID);
}

} // namespace

// Takes the row's values first and corrects them afterwards, so the later steps win: the table of
// end months replaces the month of the row, and the continent's months replace both.
LeagueData::LeagueData(const WorldRow& row, std::vector<short> clubIDs, const std::vector<short>& honours)
    : ClubIDs(std::move(clubIDs)) {
    using Column = WorldColumns::League;
    // Narrows to a byte, so a column has to stay within 0 to 255 to arrive unchanged.
    const auto number = [&](int column) { return static_cast<byte>(row.number(column)); };
    LeagueID = static_cast<short>(row.number(Column::Id));
    AssociationID = static_cast<short>(row.number(Column::Country));
    Division = number(Column::Division);
    Name = "League " + row.text(Column::Division);
    NumPromoted = number(Column::Promoted);
    NumRelegated = number(Column::Relegated);
    NumRounds = number(Column::Meetings);
    NumPlayoffRelegated = number(Column::PlayoffRelegated);
    NumPlayoffPromoted = number(Column::Playoff);
    NumTeams = number(Column::Clubs);
    SeasonOneStart = number(Column::FirstMonth);
    // FinalMonth takes precedence; 0 there means that LastMonth holds the end.
    SeasonOneEnd = number(Column::FinalMonth) != 0 ? number(Column::FinalMonth) : number(Column::LastMonth);
    SeasonOneBreak = row.number(Column::BreakWeek) != 0 ? WeekOfYear(row.number(Column::BreakWeek)) : 0;
    SeasonOneBreakLength = number(Column::BreakWeeks);

    // A season within one calendar year has no champion yet for the year in which the career
    // starts; one that runs across the new year has. With a start in 2020, months 3 to 10 admit
    // honours up to 2019, months 7 to 6 up to 2020.
    const bool endsInItsYear = SeasonOneStart < SeasonOneEnd;
    const int lastYear = Game::GameStartDate.year() - (endsInItsYear ? 1 : 0);
    // The list alternates champion and year. One of odd length can't be paired up and counts as
    // empty; the loop then starts at -2 and doesn't run.
    const int pairs = honours.size() % 2 == 0 ? static_cast<int>(honours.size()) / 2 : 0;
    // Runs from the last pair to the first, because Honours has to end with the latest season. If
    // a year occurs twice, the pair nearer the end of the list stays.
    for (int i = 2 * (pairs - 1); i >= 0; i -= 2) {
        const short year = honours[i + 1];
        if (year <= lastYear && !Honours.contains(year)) Honours[year] = honours[i];
    }

    // A start month of 0 becomes December, and a number of meetings outside 2 to 4 becomes 2.
    if (SeasonOneStart == 0) SeasonOneStart = 12;
    if (NumRounds < 2 || NumRounds > 4) NumRounds = 2;
    // End months for single associations, by id; the others keep the month found above.
    static const Dictionary<int, byte> endOfSeason = {{13, 11}, {232, 11}, {32, 1},
                                                      {41, 9},  {68, 6},   {107, 6}};
    SeasonOneEnd = endOfSeason.get(AssociationID, SeasonOneEnd);
    // Has to follow the corrections above: a country in the continental competitions keeps the
    // continent's year, whatever its row or the table says.
    if (PlaysOnTheContinent(AssociationID)) {
        const Months season = SeasonOfContinent(CountryData::GetContinent(AssociationID));
        SeasonOneStart = season.start;
        SeasonOneEnd = season.end;
    }
    if (LeagueID == 3 || LeagueID == 40) NumPromoted = 2;
}

void LeagueData::LoadNamePack(const std::string& name, const std::string& photoFile) {
    Name = name;
    PhotoFilename = photoFile;
}

bool LeagueData::IsLeagueLicensed(int leagueID) {
    return leagueID == 39 || leagueID == 40;
}

// Within one association any playable league is a partner, this one included. Abroad, the other
// league must be the top division of its association and stand in the partner list, so with an
// empty list no foreign league passes.
bool LeagueData::IsLeagueValidTransferPartner(int otherLeagueId) const {
    const LeagueData* other = GetLeague(otherLeagueId);
    if (!other) return false;
    if (other->AssociationID == AssociationID) return true;
    if (Association::GetTopDivision(other->AssociationID) != other) return false;
    return std::ranges::count(internationalTransferLeaguePartners, otherLeagueId) > 0;
}

std::string LeagueData::GetName(int leagueID) {
    const LeagueData* league = FindAny(leagueID);
    return league ? league->Name : "UNKNOWN";
}

std::string LeagueData::GetLogoFilename(int leagueID) {
    const LeagueData* league = FindAny(leagueID);
    return league ? league->PhotoFilename : "UNKNOWN";
}

LeagueData& LeagueData::GetLeagueData(int leagueID) {
    LeagueData* playable = GetLeague(leagueID);
    return playable ? *playable : Game::instance->g_UnplayableLeagueData.at(leagueID);
}

LeagueData* LeagueData::GetLeague(int leagueID) {
    return Game::instance->g_LeagueData.find(leagueID);
}

LeagueData* LeagueData::GetLeague(int division, int associationID, bool includeUnplayable) {
    LeagueData* league = FindDivision(Game::instance->g_LeagueData, division, associationID);
    if (league || !includeUnplayable) return league;
    return FindDivision(Game::instance->g_UnplayableLeagueData, division, associationID);
}

short LeagueData::GetDivision(int leagueID) {
    const LeagueData* league = GetLeague(leagueID);
    return league ? league->Division : short{-1};
}

int LeagueData::GetAssocID(int leagueID) {
    const LeagueData* league = FindAny(leagueID);
    return league ? league->AssociationID : -1;
}

std::vector<LeagueData*> LeagueData::GetAllPlayableAndUnplayableLeagueData() {
    std::vector<LeagueData*> leagues;
    for (auto& [id, league] : Game::instance->g_LeagueData) leagues.push_back(&league);
    for (auto& [id, league] : Game::instance->g_UnplayableLeagueData) leagues.push_back(&league);
    return leagues;
}

// Relies on the order in which the constructor enters the honours. An unplayable league gives 0
// too, as only playable ones are searched.
short LeagueData::GetLastWinnerClubID(int leagueID) {
    const LeagueData* league = GetLeague(leagueID);
    return league && !league->Honours.empty() ? league->Honours.last().second : short{0};
}

std::string LeagueData::GetLastWinnerClubName(int leagueID) {
    return Club::GetName(GetLastWinnerClubID(leagueID));
}

std::vector<short> LeagueData::GetTopRatedClubsForLeague(int leagueID, int count) {
    const LeagueData* league = GetLeague(leagueID);
    if (!league) return {};
    std::vector<std::pair<int, short>> rated;
    for (short club : league->ClubIDs) rated.emplace_back(Club::GetAverageRating(club), club);
    // Pairs compare by rating first and by club id second, so clubs of equal rating still come in
    // a fixed order, the higher id first.
    std::ranges::sort(rated, std::greater());
    std::vector<short> clubs;
    for (const auto& [rating, club] : rated) clubs.push_back(club);
    if (static_cast<int>(clubs.size()) > count) clubs.resize(count);
    return clubs;
}

// The mean is cut, not rounded: ratings of 70, 71 and 71 give 70.67 and so 70. An empty league
// returns early, which avoids a division by zero.
int LeagueData::GetRating(int leagueID) {
    const LeagueData* league = FindAny(leagueID);
    if (!league || league->ClubIDs.empty()) return 0;
    float sum = 0;
    for (short club : league->ClubIDs) sum += Club::GetAverageRating(club);
    return static_cast<int>(sum / static_cast<float>(league->ClubIDs.size()));
}

// Needs the id of a playable league, since the result of GetLeague is dereferenced at once.
void LeagueData::Init(int leagueID) {
    GetLeague(leagueID)->OrigAverageRating = static_cast<byte>(GetRating(leagueID));
}

int LeagueData::GetRatingOrig(int leagueID) {
    return Game::instance->g_LeagueData.at(leagueID).OrigAverageRating;
}

int LeagueData::GetRatingQuick(int leagueID) {
    LeagueData* league = FindAny(leagueID);
    if (!league) return 0;
    const DateTime today = Game::instance->CurrentDate.date();
    // The stored rating is valid only for RatingDay, so a change in the clubs during the day shows
    // up here on the next one.
    if (league->RatingDay != today) {
        league->RatingOfDay = GetRating(leagueID);
        league->RatingDay = today;
    }
    return league->RatingOfDay;
}

void LeagueList::PostStaticLoad() {
    LoadStaticSQLiteData();
    for (const LeagueData* league : LeagueData::GetAllPlayableAndUnplayableLeagueData()) {
        // Unplayable leagues are linked as well, so their clubs must be in g_ClubData too.
        for (short club : league->ClubIDs) Game::instance->g_ClubData.at(club).InitLeagueData(*league);
    }
}

void LeagueList::LoadStaticSQLiteData() {
    Game& game = *Game::instance;
    // The lists are emptied first because this also runs on a loaded career, where the partners
    // would otherwise be entered a second time.
    for (auto& [id, league] : game.g_LeagueData) league.internationalTransferLeaguePartners.clear();
    for (auto& [id, country] : game.g_CountryData) country.internationalTransferAssociationPartners.clear();
    for (const LeagueDataRec& row : StaticDatabase::Get().All<LeagueDataRec>()) {
        LeagueData& league = game.g_LeagueData.at(row.leagueId);
        league.TransferTier = row.transferTier;
        CountryData& country = game.g_CountryData.at(league.AssociationID);
        // The three levels merge into one list, level 1 first; which level a partner came from is
        // not kept.
        for (const auto& level : {row.level1LeagueId, row.level2LeagueId, row.level3LeagueId}) {
            for (short partner : level) {
                const LeagueData* other = LeagueData::GetLeague(partner);
                if (partner == 0 || !other) continue;
                league.internationalTransferLeaguePartners.push_back(partner);
                // One entry for each partner league, so an association can stand in the country's
                // list more than once.
                country.internationalTransferAssociationPartners.push_back(other->AssociationID);
            }
        }
    }
}

int LeagueList::GetLeaguePosition(int clubID) {
    for (const ChosenLeague& league : Game::instance->g_season->Leagues) {
        if (const int position = league.GetLeaguePositionOfClub(clubID); position > 0) return position;
    }
    return 0;
}

void LeagueList::RecalcFanbaseSize() {
    for (short club : ClubList::BuildSelectedCountriesClubList()) Club::RecalcFanbaseSize(club);
}

// Stores the profits at once and staggers the later renewals: the first league is due today, the
// second in 3 days, the third in 6. That spares UpdateLeagueFinances from renewing them all on one
// day. A country outside the career is ignored.
void ChosenCountriesManager::InitLeagueFinances(int associationID) {
    constexpr int daysBetweenLeagues = 3;
    Game& game = *Game::instance;
    if (!std::ranges::count(game.ChosenCountries, associationID)) return;
    int place = 0;
    for (int league : game.getLeagueIDsForAssoc(associationID)) {
        game.g_LeagueFinances.remove(league);
        game.g_LeagueFinanceSchedule.remove(league);
        game.g_LeagueFinances[league] = ChosenLeague::GetClubsByProfits(league);
        game.g_LeagueFinanceSchedule[league] = game.CurrentDate.addDays(daysBetweenLeagues * place++);
    }
}

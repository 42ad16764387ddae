// Who plays in a continental competition this season, and how its season begins.
#include "competitions/GameHealthCheck.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/continental/ContinentalStages.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "core/CountryLists.h"
#include "game/Game.h"
#include "platform/Log.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>

using namespace Constants;

namespace {

// Title holders of the season before the career, where the world data don't name one.
constexpr short HolderOfChampionsLeague = 198, HolderOfEuropaLeague = 186;
constexpr short HolderOfLibertadores = 628, HolderOfSudamerica = 462;

Game& TheGame() {
    return *Game::instance;
}

// --- Standings of last season

bool HasPlayed(int association) {
    return std::ranges::count(TheGame().ChosenCountries, association)
           && !Season::IsFirstSeason(TheGame().g_season->SeasonID, association);
}

const SeasonLog& LastSeason(int association) {
    return Season::CreateOrGetSeasonLog(association,
                                        Season::GetPreviousSeasonID(TheGame().g_season->SeasonID));
}

// The final table of the top division; where none was played, its clubs by strength.
std::vector<short> Standing(int association) {
    if (HasPlayed(association)) {
        const std::vector<short>& table = LastSeason(association).Leagues.at(0).AllLeaguePositions;
        if (!table.empty()) return table;
    }
    const LeagueData* league = LeagueData::GetLeague(1, association, !HasPlayed(association));
    std::vector<std::pair<int, short>> rated;
    if (league) {
        for (short club : league->ClubIDs) rated.emplace_back(Club::GetAverageRating(club), club);
    }
    std::ranges::sort(rated, std::greater());
    std::vector<short> clubs;
    for (const auto& [rating, club] : rated) clubs.push_back(club);
    return clubs;
}

short AtPosition(int association, int position) {
    const std::vector<short> clubs = Standing(association);
    return position >= 1 && position <= static_cast<int>(clubs.size()) ? clubs[position - 1] : short{0};
}

// --- Who is free

bool IsClubAlreadyIncluded(short club) {
    for (const auto& [id, competition] : TheGame().g_continentalCompetitions) {
        const auto holds = [&](const std::vector<short>& clubs) { return std::ranges::count(clubs, club); };
        if (competition.Status == ContinentalCompStatus::GroupStage) return holds(competition.clubs);
        if (competition.Status == ContinentalCompStatus::CupStage) return holds(competition.cup.InCup);
        if (holds(competition.clubs) || holds(competition.playoffAutoQualifyClubs)
            || holds(competition.qualifiers.InCup))
            return true;
    }
    return false;
}

// The first free club from a place of the list on; -1 for none.
short GetNextBestClub(const std::vector<short>& clubs, int start) {
    for (int place = start; place < static_cast<int>(clubs.size()); ++place) {
        if (!IsClubAlreadyIncluded(clubs[place])) return clubs[place];
    }
    return -1;
}

// Position -1 is the country's first cup, -2 its second.
short GetCupWinnerClub(int association, int position) {
    if (HasPlayed(association)) {
        const std::vector<short>& winners = LastSeason(association).CupWinners;
        const std::size_t cup = position == -1 ? 0 : 1;
        if (cup < winners.size()) return winners[cup];
    }
    return GetNextBestClub(Standing(association), 0);
}

short Nominated(int association, int position) {
    return position < 0 ? GetCupWinnerClub(association, position) : AtPosition(association, position);
}

// The nominated club, or the best free one below its place.
short GetNextBestLeagueClub(int association, int position) {
    if (std::ranges::count(TheGame().ChosenCountries, association)) {
        const short club = Nominated(association, position);
        if (club > 0 && !IsClubAlreadyIncluded(club)) return club;
    }
    return GetNextBestClub(Standing(association), std::max(position, 0));
}

// Clubs join the competition's list one by one, so that nobody is chosen twice.
template <class Choose>
void Fill(std::vector<short>& clubs, const EntryTable& table, Choose choose) {
    clubs.clear();
    for (const auto& [position, countries] : table) {
        for (std::string_view country : countries) {
            const short club = choose(CountryData::GetCountryIDFromCode(country), position);
            if (club > 0) clubs.push_back(club);
        }
    }
}

short Holder(int competitionID, const std::string& seasonID, short otherwise) {
    return TheGame()
        .g_continental_seasonlog.at(competitionID)
        .get(Season::GetPreviousSeasonID(seasonID), otherwise);
}

// --- One competition's season

class NewField {
  public:
    NewField(ContinentalComp& competition, const std::string& seasonID)
        : competition(competition), clubs(competition.clubs), seasonID(seasonID),
          isFirstSeason(Season::IsFirstSeason(seasonID)) {}

    void CreateChampionsLeague() {
        competition.Status = ContinentalCompStatus::Qualifiers;
        if (!isFirstSeason) Fill(clubs, CONST_CL_AUTO_QUALIFY, AtPosition);
        AddTitleHolders();
        if (!isFirstSeason) {
            const auto free = [](int association, int position) {
                const short club = AtPosition(association, position);
                return IsClubAlreadyIncluded(club) ? ContinentalStages::GetBackupClub() : club;
            };
            Fill(competition.qualifiers.InCup, CONST_CL_QUALIFIER_NATIONS, free);
            Fill(competition.playoffAutoQualifyClubs, CONST_CL_AUTO_PLAYOFF, free);
        }
        StartQualifiers();
    }

    void CreateEuropaLeague() {
        competition.Status = ContinentalCompStatus::Qualifiers;
        const ContinentalRound& groupStage = competition.groupStageConfig.at(0);
        competition.numclubs = groupStage.NumTeams;
        competition.numgroups = groupStage.NumTeams / CONST_MAX_CLUBS_PER_CUPGROUP;
        if (!isFirstSeason) {
            const auto direct = [](int association, int position) {
                const short club = Nominated(association, position);
                return IsClubAlreadyIncluded(club) ? GetNextBestClub(Standing(association), 0) : club;
            };
            Fill(clubs, CONST_EL_AUTO_QUALIFY, direct);
            Fill(competition.playoffAutoQualifyClubs, CONST_EL_AUTO_PLAYOFF, GetNextBestLeagueClub);
            Fill(competition.qualifiers.InCup, CONST_EL_QUALIFIER_NATIONS, GetNextBestLeagueClub);
        }
        StartQualifiers();
    }

    void CreateLibertadores() {
        if (!isFirstSeason) {
            const short holder = Holder(CopaLibertadores, seasonID, HolderOfLibertadores);
            const short other = Holder(CopaSudamerica, seasonID, HolderOfSudamerica);
            clubs = {holder};
            if (other != holder) clubs.push_back(other);
            // Who wins both leaves a place to the first other country.
            bool placeIsFree = other == holder;
            for (const auto& [country, places] : CONST_COPA_LIB_GROUPS) {
                const int association = CountryData::GetCountryIDFromCode(country);
                const bool extra = placeIsFree && association != Club::GetAssociationID(holder);
                if (extra) placeIsFree = false;
                AddFromLeague(association, 0, places + extra, {});
            }
        }
        competition.numgroups = 8;
        StartGroups();
    }

    void CreateFromPlaces(const PlacesTable& table) {
        if (!isFirstSeason) {
            clubs.clear();
            for (const auto& [country, places] : table)
                AddFromLeague(CountryData::GetCountryIDFromCode(country), 0, places, {});
            const auto& honours = competition.Honours;
            const auto latest = std::ranges::max_element(honours, {}, [](const auto& h) { return h.first; });
            if (latest != honours.end() && !std::ranges::count(clubs, latest->second) && !clubs.empty())
                clubs.back() = latest->second;
        }
        competition.numgroups = 4;
        StartGroups();
    }

    // The next best behind those who play for the Libertadores, and the third of its groups.
    void CreateSudamericana() {
        const ContinentalComp& libertadores = TheGame().g_continentalCompetitions.at(CopaLibertadores);
        if (!isFirstSeason) {
            clubs.clear();
            for (const auto& [country, places] : CONST_COPA_SUB_GROUPS) {
                AddFromLeague(CountryData::GetCountryIDFromCode(country),
                              CONST_COPA_LIB_GROUPS.at(country) - 1, places, libertadores.clubs);
            }
        }
        const std::vector<short> others = ContinentalStages::WhoComeFromGroupsOfOthers(CopaSudamerica);
        clubs.insert(clubs.end(), others.begin(), others.end());
        if (GameHealthCheck::RunContinetalKnockoutChecks(competition))
            ContinentalStages::CreateKnockoutCup(competition, seasonID);
    }

    void CreateEuropeanSuperCup() {
        Game& game = TheGame();
        competition.Status = ContinentalCompStatus::CupStage;
        if (!ContinentalStages::PreviousSeason(seasonID).empty()) {
            clubs = {Holder(UefaChampionsLeague, seasonID, HolderOfChampionsLeague),
                     Holder(UefaEuropaLeague, seasonID, HolderOfEuropaLeague)};
        }
        if (clubs.size() < 2) return;
        const int association = Game::GetCurrentUserClubAssociation();
        DateTime date = game.g_season->Schedule.GetFirstLeagueMatchDateForCountry(association).date();
        do date = date.addDays(1);
        while (date.dayOfWeek() != DayOfWeek::Wednesday);

        competition.cup.Rounds.resize(1);
        competition.cup.InCup = {clubs[0], clubs[1]};
        Turn turn{date.addHours(20), {}};
        const FixtureRef match = ContinentalStages::AddMatch(competition, turn, clubs[0], clubs[1]);
        match->finalCompetitionFixture = true;
        ContinentalStages::ChooseVenue(game.g_continentalCompetitions.at(UefaChampionsLeague).stadiums,
                                       *match);
        competition.cup.Turns = {turn};
    }

  private:
    ContinentalComp& competition;
    std::vector<short>& clubs;
    const std::string& seasonID;
    bool isFirstSeason;

    void AddFromLeague(int association, int start, int places, const std::vector<short>& others) {
        const std::vector<short> table = Standing(association);
        for (int place = start; place + 1 < static_cast<int>(table.size()) && places > 0; ++place) {
            if (std::ranges::count(clubs, table[place]) || std::ranges::count(others, table[place])) continue;
            clubs.push_back(table[place]);
            --places;
        }
    }

    // Last season's winners defend their titles here. The places that they don't need go to others.
    void AddTitleHolders() {
        const std::array holders = {Holder(UefaChampionsLeague, seasonID, HolderOfChampionsLeague),
                                    Holder(UefaEuropaLeague, seasonID, HolderOfEuropaLeague)};
        const auto qualified =
            std::ranges::count_if(holders, [&](short holder) { return std::ranges::count(clubs, holder); });
        competition.WinnerQualifyStatus = qualified == 2   ? ContinentalWinnersQualifyStatus::Both
                                          : qualified == 1 ? ContinentalWinnersQualifyStatus::One
                                                           : ContinentalWinnersQualifyStatus::None;
        if (isFirstSeason) return;
        for (short holder : holders) {
            if (!std::ranges::count(clubs, holder)) clubs.push_back(holder);
        }
        const std::array replacements = {ContinentalStages::GetClubFromLeaguePosition("FRA", 3),
                                         ContinentalStages::GetClubFromLeaguePosition("AUT", 1),
                                         ContinentalStages::GetBackupClub()};
        auto places = qualified;
        for (short club : replacements) {
            if (places == 0) break;
            if (club <= 0 || std::ranges::count(clubs, club)) continue;
            clubs.push_back(club);
            --places;
        }
    }

    void StartQualifiers() {
        Cup& qualifiers = competition.qualifiers;
        const ContinentalRound& round = competition.qualifiersConfig.at(0);
        qualifiers.Rounds.resize(competition.qualifiersConfig.size());
        qualifiers.CurrentRound = 0;
        qualifiers.Turns.clear();
        Shuffle(qualifiers.InCup, TheGame().Random);
        ContinentalStages::AddTwoLegs(competition, qualifiers, qualifiers.InCup,
                                      ContinentalStages::RoundDate(round, 0),
                                      ContinentalStages::RoundDate(round, 1));
    }

    void StartGroups() {
        competition.numclubs = static_cast<int>(clubs.size());
        ContinentalStages::CreateGroups(competition, seasonID);
    }
};

} // namespace

short ContinentalStages::GetClubFromLeaguePosition(std::string_view country, int position) {
    return AtPosition(CountryData::GetCountryIDFromCode(country), position);
}

short ContinentalStages::GetBackupClub() {
    const int continent = CountryData::GetContinent(TheGame().ManagedCountry);
    if (continent != CONST_CONTINENT_EUROPE) {
        Debug::LogError("ContinentalComp::GetBackupClub() unsupported continent: "
                        + std::to_string(continent));
        return -1;
    }
    constexpr int LastPlace = 9;
    for (int position = 1; position <= LastPlace; ++position) {
        const short club = GetClubFromLeaguePosition("ROM", position);
        if (club > 0 && !IsClubAlreadyIncluded(club)) return club;
    }
    Debug::LogError("ContinentalComp::GetBackupClub() could not find a club");
    return -1;
}

std::vector<short> ContinentalStages::WhoComeFromGroupsOfOthers(int competitionID) {
    std::vector<short> clubs;
    for (const auto& [id, competition] : TheGame().g_continentalCompetitions) {
        if (ContinentalComp::WhereThirdGoOn(id) != competitionID) continue;
        for (const CupGroup& group : competition.groups) clubs.push_back(group.clubid[group.clubix.at(2)]);
    }
    return clubs;
}

std::string ContinentalStages::PreviousSeason(const std::string& seasonID) {
    return Season::IsFirstSeason(seasonID) ? "" : Season::GetPreviousSeasonID(seasonID);
}

void ContinentalComp::CreateCompetition(const std::string& seasonID) {
    NewField field(*this, seasonID);
    switch (competitionid) {
    case UefaChampionsLeague:
        field.CreateChampionsLeague();
        break;
    case UefaEuropaLeague:
        field.CreateEuropaLeague();
        break;
    case CopaLibertadores:
        field.CreateLibertadores();
        break;
    case AfcChampionsLeague:
        field.CreateFromPlaces(CONST_ASIAN_CHAMP_GROUPS);
        break;
    case CopaSudamerica:
        field.CreateSudamericana();
        break;
    case UefaSuperCup:
        field.CreateEuropeanSuperCup();
        break;
    case NorthCentralAmerican:
        field.CreateFromPlaces(CONST_NORTH_AMERICAN_CHAMP_GROUPS);
        break;
    case ClubWorldCup:
        ContinentalStages::CreateClubWorldCup(*this, seasonID);
        break;
    default:
        break;
    }
    SeasonID = seasonID;
}

/*
 * Checks the text of a world against the rules of the game and gives back what is wrong, row by
 * row. checkWorldText() parses the text into a WorldFile, and WorldInspector goes through its
 * sections, first within the rows and then across them, as with clubs that must play in one
 * league. Each inspection fills its own local sets and counts while it walks, and judges
 * afterwards whether something is missing. Lists in the game's code, such as transfer tiers and
 * playable countries, are compared with the data, so a change to one may need a change to the
 * other.
 */
#include "ColourDistance.h"
#include "WorldFile.h"

#include "core/CompetitionConstants.h"
#include "core/CountryLists.h"
#include "core/DateTime.h"
#include "core/Numbers.h"
#include "transfers/TransferLeagueData.h"

#include <algorithm>
#include <stdexcept>

namespace worldgen {
namespace {

// The year in which ages are reckoned, and the latest one for honours and the founding of clubs.
constexpr int FirstSummer = 2020;

template <class List, class Value>
bool has(const List& list, const Value& value) {
    return std::ranges::find(list, value) != std::end(list);
}

bool isBetween(int value, int from, int to) {
    return from <= value && value <= to;
}

// Exactly six digits, small or capital letters, without a sign before them: "FF00aa" passes,
// "#FF00aa" doesn't.
bool isColour(const std::string& text) {
    return text.size() == 6 && text.find_first_not_of("0123456789ABCDEFabcdef") == std::string::npos;
}

// The age on 1 July of the first summer. Somebody born on 1 July 2000 is 20, somebody born a day
// later is 19. The seconds are negative for those born before 1970, as older managers are.
int ageInFirstSummer(int secondsSince1970) {
    const DateTime born = DateTime(1970, 1, 1).addSeconds(secondsSince1970);
    const bool hadBirthday = born.month() < 7 || (born.month() == 7 && born.day() == 1);
    return FirstSummer - born.year() - (hadBirthday ? 0 : 1);
}

// Where code and data meet: the game places these countries by their ids.
const std::map<std::string, int> knownCountries = {
    {"ARG", 13},  {"AUS", 16},  {"AUT", 17},  {"BEL", 20},  {"BRA", 32},  {"CHI", 41},  {"CHN", 42},
    {"COL", 48},  {"CRO", 53},  {"CZE", 56},  {"DEN", 57},  {"ENG", 64},  {"ESP", 68},  {"FRA", 74},
    {"GER", 81},  {"GRE", 87},  {"ITA", 107}, {"JPN", 111}, {"KOR", 118}, {"MEX", 138}, {"NED", 160},
    {"NOR", 168}, {"POL", 181}, {"POR", 182}, {"QAT", 186}, {"RUS", 190}, {"SCG", 192}, {"SCO", 193},
    {"SUI", 208}, {"SWE", 211}, {"TUR", 225}, {"UKR", 231}, {"URU", 232}, {"USA", 233}};

// Holds the world by reference, so the world must outlive it. The inspections share nothing but
// the world and the list of problems; their order decides only the order of the messages.
class WorldInspector : public Inspector {
  public:
    explicit WorldInspector(const WorldFile& world) : world(world) {}

    void inspect() {
        inspectCountries();
        inspectLeagues();
        inspectClubs();
        inspectStadiums();
        inspectPlayers();
        inspectSquads();
        inspectRivals();
        inspectManagers();
        inspectContinentalCups();
        inspectContinentalPlaces();
        inspectCups();
    }

  private:
    const WorldFile& world;

    // Calls the check with the first row of each group. It gets a pointer, so that with a group of
    // five it can reach the rows behind it as row[1] and row[2]. This relies on sections that
    // consist of whole groups.
    template <class Check>
    void forEach(Section section, Check check, std::size_t group = 1) {
        const std::vector<WorldRow>& rows = world.sections[section];
        for (std::size_t row = 0; row < rows.size(); row += group) {
            at(section, row);
            check(&rows[row]);
        }
    }

    void inspectCountries() {
        // The countries before this id have to count up like the others, but are spared the
        // remaining rules.
        constexpr int firstRealCountry = 4;
        int next = 1;
        std::set<std::string> codes;
        forEach(Countries, [&](const WorldRow* row) {
            using Column = WorldColumns::Country;
            // Ids must match the place of the row, because expectNationality() finds a country at
            // its id minus 1. After a gap, the rows behind it are reported as well, since `next`
            // counts rows.
            expect(row->number(Column::Id) == next++, "ids must count up from 1 without a gap");
            if (row->number(Column::Id) < firstRealCountry) return;
            expect(codes.insert(row->text(Column::Code)).second && row->text(Column::Code).size() == 3,
                   "a code must be three letters that no other country has");
            expect(isBetween(row->number(Column::Continent), 1, 6), "the continent must be 1 to 6");
            expect(isBetween(row->number(Column::Economy), 1, 5), "the economy must be 1 to 5");
            for (int field : {Column::Latitude, Column::Longitude}) {
                const std::size_t point = row->text(field).find('.');
                // The difference counts the point itself: in "52.12345678" the point is at 2 of 11
                // characters, which gives 9 and so eight decimals. Without a point there is
                // nothing to count.
                expect(point == std::string::npos || row->text(field).size() - point <= 9,
                       "coordinates must have at most eight decimals");
            }
            expect(isColour(row->text(Column::Colour)), "a colour must be six hexadecimal digits");
        });
        at("countries");
        for (std::string_view code : Constants::g_countrydata_playable_list) {
            // countryOf() answers 0 for a code that it doesn't know.
            expect(world.countryOf(std::string(code)) != 0, std::string(code) + " must exist");
        }
        for (const auto& [code, id] : knownCountries) {
            expect(world.countryOf(code) == id, code + " must have the id " + std::to_string(id));
        }
    }

    // People come from real countries whose nationality has a text.
    void expectNationality(int country) {
        // Tested before the country's row is read, so an id that no country has isn't used as an
        // index.
        const bool exists = country > 3 && world.codeOfCountry.contains(country);
        expect(exists, "the nationality must be a real country");
        if (exists) {
            expect(nationalitiesWithText.contains(
                       world.sections[Countries][country - 1].text(WorldColumns::Country::Nationality)),
                   "the nationality must have a text");
        }
    }

    // Expects club and year by turns, the newest first, with at least one pair.
    void expectHonours(const WorldRow& row) {
        const std::vector<int> honours = numbersOf(row);
        expect(honours.size() >= 2 && honours.size() % 2 == 0, "honours must be pairs of club and year");
        std::set<int> years;
        // Stops before an incomplete pair, so a row of odd length is reported above without
        // reading past its end.
        for (std::size_t i = 0; i + 1 < honours.size(); i += 2) {
            expect(world.clubs.contains(honours[i]), "a champion must exist");
            expect(isBetween(honours[i + 1], 1900, FirstSummer), "honours must be older than the career");
            expect(years.insert(honours[i + 1]).second, "a year must have one champion");
            // honours[i - 1] is the year of the pair before. In 5, 2019, 7, 2018 the check at i =
            // 2 compares 2018 with 2019.
            expect(i == 0 || honours[i + 1] < honours[i - 1], "the newest honours must come first");
        }
    }

    // Champions of a lower division
    void expectPromotions(const std::vector<int>& clubs, const std::vector<int>& honours) {
        // The champion moves up, so the club at the front of the honours can't be in this division
        // now. For the same reason the loop below wants neighbouring champions to differ.
        expect(honours.empty() || !has(clubs, honours.front()), "the last champion must have gone up");
        for (std::size_t i = 2; i < honours.size(); i += 2)
            expect(honours[i] != honours[i - 2], "nobody can win a lower division twice running");
    }

    // New careers can be played in every country that has a league.
    void expectCareers(int country) {
        using namespace Constants;
        const auto found = world.codeOfCountry.find(country);
        // An unknown country is reported by inspectLeagues() already, and there is no code to look
        // for.
        if (found == world.codeOfCountry.end()) return;
        const std::string& code = found->second;
        expect(has(g_countrydata_playable_list, code), code + " must be in g_countrydata_playable_list");
        expect(has(eu_countries_only, code) || has(american_countries_only, code)
                   || has(asia_countries_only, code),
               code + " must be among the countries that a new career can choose from, in CountryLists.h");
    }

    // The sizes of a league for which the check accepts a calendar. Meeting twice goes with any
    // even number from 8 to 24; 20 clubs may meet twice but not three times.
    static bool canBePaired(int teams, int meetings) {
        switch (meetings) {
        case 2:
            return isBetween(teams, 8, 24) && teams % 2 == 0;
        case 3:
            return teams == 10 || teams == 12 || teams == 14;
        case 4:
            return teams == 8 || teams == 10;
        default:
            return false;
        }
    }

    // The league one division lower in the same country, or nullptr under the lowest one.
    const WorldRow* divisionBelow(const WorldRow& league) const {
        const std::vector<WorldRow>& rows = world.sections[Leagues];
        for (std::size_t i = 0; i < rows.size(); i += 5) {
            using Column = WorldColumns::League;
            if (rows[i].number(Column::Country) == league.number(Column::Country)
                && rows[i].number(Column::Division) == league.number(Column::Division) + 1)
                return &rows[i];
        }
        return nullptr;
    }

    void inspectLeagues() {
        // The sets outlast a single row on purpose: `ids` and `clubs` are carried on into the
        // unplayable leagues, so that duplicates between both kinds are found.
        std::set<int> ids, clubs, topDivisions, entrants;
        const std::vector<WorldRow>& competitions = world.sections[ContinentalCompetitions];
        for (std::size_t i = 0; i < competitions.size(); i += 2) {
            // From FirstCountry on the row holds pairs that begin with a country, hence the step
            // of two.
            for (int field = WorldColumns::ContinentalCompetition::FirstCountry;
                 field + 1 < competitions[i].count(); field += 2)
                entrants.insert(competitions[i].number(field));
        }
        // A club is put into the set even if it doesn't exist, so that a second mention is
        // reported, too.
        const auto expectClubs = [&](const WorldRow& clubRow) {
            for (int club : numbersOf(clubRow)) {
                expect(world.clubs.contains(club), "club " + std::to_string(club) + " must exist");
                expect(clubs.insert(club).second,
                       "club " + std::to_string(club) + " must play in one league");
            }
        };
        forEach(
            Leagues,
            [&](const WorldRow* row) {
                using Column = WorldColumns::League;
                using TransferLeagueData::LEAGUE_TRANSFER_TIERS;
                const int id = row->number(Column::Id), teams = row->number(Column::Clubs);
                expect(ids.insert(id).second, "a league id must stand once");
                const std::string league = "league " + std::to_string(id);
                // The tiers are looked up by a byte. Without this limit, league 300 would be taken
                // for 44 in the next check.
                expect(id < 256, league + " must have a number below 256");
                expect(LEAGUE_TRANSFER_TIERS.contains(static_cast<byte>(id)),
                       league + " must have a tier in LEAGUE_TRANSFER_TIERS");
                expect(world.codeOfCountry.contains(row->number(Column::Country)), "the country must exist");
                expectCareers(row->number(Column::Country));
                if (row->number(Column::Division) == 1) topDivisions.insert(row->number(Column::Country));
                expect(teams == row[1].count(), "the number of teams must be that of the clubs");
                expect(canBePaired(teams, row->number(Column::Meetings)),
                       "there must be a calendar for teams and meetings");
                expect(has(std::vector{0, 4}, row->number(Column::Playoff)),
                       "four clubs or none must play for promotion");
                // Clubs can play to stay up only where some go down. With nobody relegated the tie
                // is 0, and the list allows nothing else.
                const int tie = row->number(Column::Relegated) > 0 ? 2 : 0;
                expect(has(std::vector{0, tie}, row->number(Column::PlayoffRelegated)),
                       "two clubs or none must play to stay up");
                expect(isBetween(row->number(Column::BreakWeek), 0, 48)
                           && isBetween(row->number(Column::BreakWeeks), 0, 8),
                       "the break must begin in week 0 to 48 and last 8 weeks at most");
                expect(entrants.contains(row->number(Column::Country)),
                       league + "'s country must play on its continent, by continental.tsv");
                // Both numbers describe the same exchange, seen from above and from below. If
                // three come up from the second division, three must go down from the first; the
                // lowest division relegates nobody.
                const WorldRow* below = divisionBelow(*row);
                expect(row->number(Column::Relegated) == (below ? below->number(Column::Promoted) : 0)
                           && row->number(Column::Relegated) <= 4,
                       "as many clubs must go down as come up, four at most");
                expectClubs(row[1]);
                expectHonours(row[2]);
                // A champion of the top division can win again, so this rule is for the lower
                // ones.
                if (row->number(Column::Division) > 1) expectPromotions(numbersOf(row[1]), numbersOf(row[2]));
            },
            5);
        at("leagues");
        // Each id was looked up in the tiers above, so equal counts mean that none is left over.
        // This has to stand before the next loop, which adds the unplayable leagues to the ids.
        expect(static_cast<int>(ids.size()) == TransferLeagueData::LEAGUE_TRANSFER_TIERS.size(),
               "every league of the transfer market must exist");
        for (const WorldFile::League& league : world.leagues) {
            // A country that has a second division in play but no first would leave its promoted
            // clubs nowhere to go.
            expect(!league.playable || topDivisions.contains(league.country),
                   "country " + std::to_string(league.country) + " must have a top division");
        }
        forEach(
            UnplayableLeagues,
            [&](const WorldRow* row) {
                using Column = WorldColumns::League;
                // Here the clubs are in the first row and the league's numbers in the second,
                // unlike in the playable leagues.
                expect(ids.insert(row[1].number(Column::Id)).second, "a league id must stand once");
                expect(row[1].number(Column::Clubs) == row[0].count() && row[0].count() <= 24,
                       "the number of teams must be that of the clubs, 24 at most");
                expectClubs(row[0]);
            },
            2);
        at("clubs");
        // Compares sizes only. That is enough because unknown clubs and clubs in two leagues have
        // been reported on their own.
        expect(clubs.size() == world.clubs.size(), "every club must play in a league");
    }

    // The mean rating of the eleven best players of a club, rounded; 0 for a club without a squad.
    // Ratings that add up to 886 give 80.55 and so 81.
    int bestEleven(int club) const {
        std::vector<int> ratings;
        const auto squad = world.squads.find(club);
        if (squad == world.squads.end()) return 0;
        for (const WorldRow* player : squad->second)
            ratings.push_back(player->number(WorldColumns::Player::Rating));
        std::ranges::sort(ratings, std::greater());
        // Cuts off the rest of the squad. With fewer than eleven players it fills up with zeros,
        // which pulls the average down.
        ratings.resize(11);
        double sum = 0;
        for (int rating : ratings) sum += rating;
        return static_cast<int>(roundHalfEven(sum / 11));
    }

    void inspectClubs() {
        std::set<int> ids, dataIds, stadiums;
        constexpr int marketPlaces = 1500;
        using Column = WorldColumns::Club;
        // A column and the highest value that it may have; the lowest is 0 for all of them.
        constexpr int highestTactics[][2] = {{Column::Tackling, 2}, {Column::Mentality, 4},
                                             {Column::Passing, 3},  {Column::Attacking, 4},
                                             {Column::Tempo, 2},    {Column::Pressing, 2}};
        forEach(Clubs, [&](const WorldRow* row) {
            using Column = WorldColumns::Club;
            const int id = row->number(Column::Id);
            expect(isBetween(id, 1, marketPlaces - 1) && ids.insert(id).second,
                   "an id must be 1 to 1499 and stand once");
            expect(dataIds.insert(row->number(Column::DataId)).second, "a data id must stand once");
            expect(world.codeOfCountry.contains(row->number(Column::Country)), "the country must exist");
            expect(world.stadiums.contains(row->number(Column::Stadium))
                       && stadiums.insert(row->number(Column::Stadium)).second,
                   "a club must have a stadium of its own");
            expect(isBetween(row->number(Column::Founded), 1850, FirstSummer),
                   "the year of founding must be possible");
            expect(isBetween(row->number(Column::Reputation), 1, 20), "the reputation must be 1 to 20");
            expect(row->number(Column::Fans) > 0, "a club must have fans");
            // Goes from column to column, so the colours must stay next to each other, with
            // HomeColour first and AwayTrim last.
            for (int field = Column::HomeColour; field <= Column::AwayTrim; ++field)
                expect(isColour(row->text(field)), "a colour must be six hexadecimal digits");
            expect(isBetween(row->number(Column::Formation), 0, 27)
                       && !has(std::vector{5, 7, 18, 21, 25}, row->number(Column::Formation)),
                   "the formation must be one that is still played");
            for (const auto& [field, highest] : highestTactics)
                expect(isBetween(row->number(field), 0, highest), "tactics must be ones that the game knows");
            // The rating is stored in the text although it follows from the squad. Whoever changes
            // a player's rating or moves him may have to change this column, too.
            expect(row->number(Column::AverageRating) == bestEleven(id),
                   "the average rating must be that of the best eleven");
        });
        at("clubs");
        // Ids that have to be there whatever else changes in the list of clubs.
        for (int id : {198, 186, 628, 462})
            expect(ids.contains(id), "club " + std::to_string(id) + " must exist");
        using namespace TransferLeagueData;
        // Both tables of the market have data ids as keys, so they are compared with those and not
        // with the ids of the clubs.
        for (const auto& [id, tier] : CLUB_TRANSFER_TIERS)
            expect(dataIds.contains(id), "data id " + std::to_string(id) + " must exist");
        for (const auto& [id, rivals] : CLUB_RIVALS)
            expect(dataIds.contains(id), "data id " + std::to_string(id) + " must exist");
        for (const WorldFile::League& league : world.leagues) inspectKits(league);
    }

    // The visitors can always change into something that the hosts don't wear.
    void inspectKits(const WorldFile::League& league) {
        // The smallest colour distance at which two shirts count as different.
        constexpr double visible = 90;
        at("league " + std::to_string(league.id));
        for (int host : league.clubs) {
            // Each pair is met twice, with either club as the host, because only the host's home
            // shirt counts. A guest at distance 40 in his home shirt and 120 in the away one
            // passes.
            for (int guest : league.clubs) {
                if (host == guest || !world.clubs.contains(host) || !world.clubs.contains(guest)) continue;
                const std::string shirt = world.clubs.at(host)->text(WorldColumns::Club::HomeColour);
                const WorldRow& other = *world.clubs.at(guest);
                // Colours that can't be read have been reported with the clubs, and a distance
                // couldn't be worked out from them.
                if (!isColour(shirt) || !isColour(other.text(WorldColumns::Club::HomeColour))
                    || !isColour(other.text(WorldColumns::Club::AwayColour)))
                    continue;
                expect(colourDistance(shirt, other.text(WorldColumns::Club::HomeColour)) >= visible
                           || colourDistance(shirt, other.text(WorldColumns::Club::AwayColour)) >= visible,
                       "clubs " + std::to_string(host) + " and " + std::to_string(guest)
                           + " must not look alike");
            }
        }
    }

    void inspectStadiums() {
        std::set<int> ids;
        forEach(Stadiums, [&](const WorldRow* row) {
            using Column = WorldColumns::Stadium;
            // 32767 is the highest number that a signed value of 16 bits can hold.
            expect(isBetween(row->number(Column::Id), 1, 32767) && ids.insert(row->number(Column::Id)).second,
                   "an id must be 1 to 32767 and stand once");
            expect(row->number(Column::Id) == row->number(Column::DataId), "id and data id must be the same");
            expect(isBetween(row->number(Column::Seats), 1500, 90000), "a stadium must hold 1,500 to 90,000");
        });
    }

    void inspectPlayers() {
        // Runs along with the rows, so the ids of players must follow their order in the text.
        int next = 1;
        std::set<int> dataIds;
        const std::set<int> styles = {0,  1,  10, 11, 12, 13, 14, 20, 21, 22,
                                      23, 24, 25, 27, 28, 40, 41, 42, 43, 44};
        constexpr int lastSummer = 1561939200; // 1 July 2019
        forEach(Players, [&](const WorldRow* row) {
            using Column = WorldColumns::Player;
            const int position = row->number(Column::Position),
                      preferred = row->number(Column::PreferredPosition);
            expect(row->number(Column::Id) == next++, "ids must count up from 1 without a gap");
            expect(dataIds.insert(row->number(Column::DataId)).second, "a data id must stand once");
            // A position is a set of bits, and bit 0 is the goalkeeper. An odd number other than 1
            // would be a goalkeeper who plays elsewhere, too: 1 and 6 pass, 3 doesn't, and neither
            // does 0.
            expect(position > 0 && position < 65536 && (position % 2 == 0 || position == 1),
                   "a goalkeeper must play nowhere else");
            // Any bit that the player doesn't have in his positions is left over here. With
            // positions 6, a preference of 4 leaves 0, while 8 leaves 8 and fails.
            expect((preferred & ~position) == 0, "the preferred position must be one that he plays");
            expectNationality(row->number(Column::Country));
            expect(isBetween(row->number(Column::Rating), 60, 99), "the rating must be 60 to 99");
            // The rating is the lower end, so nobody starts with less potential than he already
            // shows.
            expect(isBetween(row->number(Column::Potential), row->number(Column::Rating), 99),
                   "the potential must be the rating to 99");
            expect(isBetween(ageInFirstSummer(row->number(Column::Born)), 16, 38),
                   "the age must be 16 to 38");
            expect(isBetween(row->number(Column::Foot), 0, 2), "the foot must be 0 to 2");
            expect(isBetween(row->number(Column::Height), 155, 210)
                       && isBetween(row->number(Column::Weight), 50, 110),
                   "height and weight must be possible");
            expect(isBetween(row->number(Column::Declining), -1, 0), "the decline must be -1 or 0");
            expect(styles.contains(row->number(Column::Style)),
                   "the style must be one that attributes are known for");
            // Both are seconds since 1970. A transfer exactly at that moment is too late.
            expect(row->number(Column::LastTransfer) < lastSummer, "the last transfer must be a year old");
            expect(isBetween(row->number(Column::Shirt), 0, 99), "the shirt must be 0 to 99");
            expect(isBetween(row->number(Column::Loyalty), 1, 10), "the loyalty must be 1 to 10");
        });
        constexpr int numAttributes = 29;
        forEach(AttributeRanks, [&](const WorldRow* row) {
            using Column = WorldColumns::AttributeRank;
            expect(world.players.contains(row->number(Column::Player)), "the player must exist");
            const std::string ranks = row->text(Column::Ranks);
            // 29 ranks have 28 commas between them. A row without votes may have any text there.
            expect(row->number(Column::Votes) == 0 || std::ranges::count(ranks, ',') == numAttributes - 1,
                   "there must be a rank for each attribute");
        });
    }

    void inspectSquads() {
        std::set<int> registered;
        // For each club, the shirts that are taken, by its own players as well as by those on
        // loan.
        std::map<int, std::set<int>> shirts;
        forEach(Registrations, [&](const WorldRow* row) {
            using Column = WorldColumns::Registration;
            // The loan club may be left out of the row, which means the same as 0. A club of 0 is
            // accepted, too, and belongs to a player without one.
            const int id = row->number(Column::Player), club = row->number(Column::Club),
                      loan = row->count() > 2 ? row->number(Column::LoanClub) : 0;
            const auto player = world.players.find(id);
            expect(player != world.players.end() && registered.insert(id).second,
                   "a player must exist and stand once");
            expect(club == 0 || world.clubs.contains(club), "the club must exist");
            expect(loan == 0 || (loan != club && world.clubs.contains(loan)),
                   "the loan club must be another club");
            // What follows reads the player's row, which an unknown player doesn't have.
            if (player == world.players.end()) return;
            // A player on loan takes his number at both clubs, so it must be free in the one that
            // lent him as well. A 0 stands for no club and is passed over.
            for (int home : {club, loan}) {
                if (home)
                    expect(shirts[home].insert(player->second->number(WorldColumns::Player::Shirt)).second,
                           "a shirt must have one owner");
            }
        });
        at("registrations");
        // Only players who exist got into the set, each one once, so equal sizes mean that nobody
        // is missing.
        expect(registered.size() == world.players.size(), "every player must stand here");

        // The bits of the positions that belong to a line, and how many players must have at least
        // one of them.
        struct Line {
            int mask;
            int fewest;
        };
        for (const auto& [id, row] : world.clubs) {
            at("club " + std::to_string(id));
            const auto squad = world.squads.find(id);
            const std::size_t size = squad == world.squads.end() ? 0 : squad->second.size();
            expect(isBetween(static_cast<int>(size), 22, 34), "a squad must have 22 to 34 players");
            // As many as the game itself fills a squad up to
            for (const Line& line : {Line{1, 2}, Line{14, 5}, Line{8176, 5}, Line{57344, 4}}) {
                // The four masks cover bit 0, bits 1 to 3, bits 4 to 12 and bits 13 to 15, without
                // overlap. One player may count for several lines: position 18 is 16 + 2 and fits
                // the second and the third.
                const auto plays = [&](const WorldRow* player) {
                    return (player->number(WorldColumns::Player::Position) & line.mask) != 0;
                };
                // For a club without a squad the iterator is at the end and mustn't be followed;
                // the size of 0 prevents that.
                const auto count = size ? std::ranges::count_if(squad->second, plays) : 0;
                expect(count >= line.fewest, "a squad must have players for every line");
            }
        }
    }

    void inspectRivals() {
        std::set<std::pair<int, int>> pairs;
        forEach(Rivals, [&](const WorldRow* row) {
            using Column = WorldColumns::Rivals;
            const int one = row->number(Column::One), other = row->number(Column::Other);
            expect(one != other && world.clubs.contains(one) && world.clubs.contains(other),
                   "rivals must be two clubs that exist");
            // minmax() puts the smaller id first, so 7 and 3 are found to be the same pair as 3
            // and 7.
            expect(pairs.insert(std::minmax(one, other)).second, "a pair must stand once");
        });
    }

    void inspectManagers() {
        std::set<int> ids, dataIds, clubs;
        forEach(Managers, [&](const WorldRow* row) {
            using Column = WorldColumns::Manager;
            expect(row->number(Column::Id) > 0 && ids.insert(row->number(Column::Id)).second,
                   "an id must be above 0, which is the user, and stand once");
            expect(dataIds.insert(row->number(Column::DataId)).second, "a data id must stand once");
            expectNationality(row->number(Column::Country));
            expect(isBetween(ageInFirstSummer(row->number(Column::Born)), 30, 75),
                   "the age must be 30 to 75");
            const int club = row->number(Column::Club);
            // A 0 means that the manager has no club, which any number of them may have.
            expect(club == 0 || (world.clubs.contains(club) && clubs.insert(club).second),
                   "a club must exist and have one manager");
        });
        at("managers");
        // The set holds existing clubs only, so the sizes agree exactly when each club has its
        // manager.
        expect(clubs.size() == world.clubs.size(), "every club must have a manager");
        // Counts all managers against those with a club; the difference is the number who are
        // free.
        expect(ids.size() > clubs.size(), "some managers must look for a club");
    }

    // What the text must agree with for one competition.
    struct Competition {
        int clubs, groups;
        int entrants[3]; // by stage
    };

    void inspectContinentalCups() {
        // The place in this list is the id of the competition. The first one, id 0, must have 32
        // clubs in 8 groups, with 20, 2 and 26 entrants in stages 0, 1 and 2.
        constexpr Competition known[] = {{32, 8, {20, 2, 26}}, {48, 12, {38, 11, 17}}, {32, 8, {0, 0, 32}},
                                         {16, 4, {0, 0, 16}},  {32, 0, {0, 0, 24}},    {2, 0, {0, 0, 2}},
                                         {16, 4, {0, 0, 16}},  {4, 0, {0, 0, 4}}};
        constexpr int count = std::size(known);
        int next = 0;
        forEach(
            ContinentalCompetitions,
            [&](const WorldRow* row) {
                using Column = WorldColumns::ContinentalCompetition;
                const int id = row->number(Column::Id);
                expect(id == next++ && id < count, "ids must count up from 0 to 7");
                // There is nothing to compare an id beyond the list with, and reading there would
                // go past its end.
                if (id >= count) return;
                expect(row->number(Column::Clubs) == known[id].clubs
                           && row->number(Column::Groups) == known[id].groups,
                       "clubs and groups must be those of the calendar");
                expectHonours(row[1]);
            },
            2);

        std::map<std::pair<int, int>, int> entrants;
        std::set<std::pair<int, int>> clubs;
        std::vector<int> continents;
        forEach(ContinentalEntrants, [&](const WorldRow* row) {
            using Column = WorldColumns::ContinentalEntrant;
            constexpr int shield = 1, worldCup = 7;
            const int id = row->number(Column::Competition), club = row->number(Column::Club);
            expect(world.clubs.contains(club), "the club must exist");
            // Competitions 0 and 1 share a key, so a club that stands in one can't enter the other
            // as well. In the rest a club may appear once each.
            expect(clubs.insert({id == shield ? 0 : id, club}).second, "a club must enter once");
            ++entrants[{id, row->number(Column::Stage)}];
            if (id == worldCup && world.clubs.contains(club))
                continents.push_back(
                    world.continentOfCountry.at(world.clubs.at(club)->number(WorldColumns::Club::Country)));
        });
        at("continental entrants");
        for (int id = 0; id < count; ++id) {
            for (int stage = 0; stage < 3; ++stage) {
                // Stages without a row count as 0, which is what several competitions expect.
                // Entrants of an unknown competition or stage aren't looked at here.
                expect(entrants[{id, stage}] == known[id].entrants[stage],
                       "competition " + std::to_string(id) + " must have "
                           + std::to_string(known[id].entrants[stage]) + " entrants in stage "
                           + std::to_string(stage));
            }
        }
        // Sorted, so the order in the text doesn't matter. Four clubs from continents 3, 1, 4 and
        // 2 pass; two from the same continent don't, even if the number is right.
        std::ranges::sort(continents);
        expect(continents == std::vector{1, 2, 3, 4}, "the world cup must have a club from each continent");
        forEach(ContinentalStadiums, [&](const WorldRow* row) {
            using Column = WorldColumns::ContinentalStadium;
            expect(world.stadiums.contains(row->number(Column::Stadium)), "the stadium must exist");
        });
    }

    // The places of continental.tsv are worth something only to clubs that the game lets in.
    void inspectContinentalPlaces() {
        // Filled from the entrants first, then asked about each country that the competitions give
        // places to.
        std::set<std::pair<int, int>> entering; // competition and country
        forEach(ContinentalEntrants, [&](const WorldRow* row) {
            using Column = WorldColumns::ContinentalEntrant;
            const auto club = world.clubs.find(row->number(Column::Club));
            // A club that doesn't exist has been reported by inspectContinentalCups() and has no
            // country to note.
            if (club != world.clubs.end())
                entering.insert(
                    {row->number(Column::Competition), club->second->number(WorldColumns::Club::Country)});
        });
        forEach(
            ContinentalCompetitions,
            [&](const WorldRow* row) {
                using Column = WorldColumns::ContinentalCompetition;
                // Reads the country of each pair and skips the number beside it. The condition
                // keeps a country without its number from being read.
                for (int field = Column::FirstCountry; field + 1 < row->count(); field += 2) {
                    const int country = row->number(field);
                    expect(entering.contains({row->number(Column::Id), country}),
                           "country " + std::to_string(country)
                               + " must have clubs that enter, by the lists of CountryLists.h");
                }
            },
            2);
    }

    void inspectCups() {
        // The values are those of the Order column, so they can't be renumbered without changing
        // the text.
        enum Order { Main = 1, Second, Super };
        const std::set<int> taken = {0, 10, 28, 30, 34, 78, 94, 108, 168};
        // Counted before the cups are looked at, because a super cup is checked against its number
        // of clubs.
        std::map<int, int> entrantsOfCup;
        forEach(SuperCupEntrants, [&](const WorldRow* row) {
            using Column = WorldColumns::SuperCupEntrant;
            expect(world.clubs.contains(row->number(Column::Club)), "the club must exist");
            ++entrantsOfCup[row->number(Column::Cup)];
        });
        // Which cups exist, by id. The winners and the list of needed ids below are checked
        // against it, so the cups have to come before them.
        std::map<int, int> orders;
        std::map<std::string, int> ordersOfCountry;
        forEach(
            Cups,
            [&](const WorldRow* row) {
                using Column = WorldColumns::Cup;
                const int id = row->number(Column::Id), order = row->number(Column::Order);
                const std::string country = row->text(Column::Country);
                expect(!taken.contains(id), "the id must not be one of a continental competition");
                // Uruguay's cup is kept as cup 0.
                expect(orders.emplace(country == "URU" ? 0 : id, order).second, "an id must stand once");
                expect(world.countryOf(country) != 0, "the country must exist");
                // The comparison gives 1 for a super cup and 0 otherwise, which is just what the
                // type must be.
                expect(isBetween(order, Main, Super) && row->number(Column::Type) == (order == Super),
                       "a super cup must be third and of type 1, the others of type 0");
                // Starts from 0 and must grow from row to row of a country. Main, second, super
                // passes; a second cup before the main one, or the same order twice, doesn't.
                expect(order > ordersOfCountry[country], "a country's main cup must come first");
                ordersOfCountry[country] = order;
                expect(country != "URU" || order == Main, "Uruguay must have one cup");
                constexpr int spanish = 101;
                // A missing entry in the count gives 0, so a super cup without any entrants is
                // reported, too.
                if (order == Super)
                    expect(entrantsOfCup[id] == (id == spanish ? 4 : 2),
                           "a super cup must have two clubs, in Spain four");
                expectHonours(row[1]);
            },
            2);
        at("cups");
        // Ids that must exist, whatever other cups there are. They are tested after the loop, when
        // all cups have been noted.
        for (int id : {2, 3, 106, 23, 101, 5, 24, 20, 42, 11, 9})
            expect(orders.contains(id), "cup " + std::to_string(id) + " must exist");
        for (const char* country : {"ENG", "FRA", "SCO", "POR"})
            expect(ordersOfCountry[country] >= Second, std::string(country) + " must have a second cup");
        std::set<int> won;
        forEach(LastCupWinners, [&](const WorldRow* row) {
            using Column = WorldColumns::CupWinner;
            // A cup may be missing from this section; what is refused is an unknown cup or a
            // second winner.
            expect(orders.contains(row->number(Column::Cup)) && won.insert(row->number(Column::Cup)).second,
                   "the cup must exist and stand once");
            expect(world.clubs.contains(row->number(Column::Club)), "the club must exist");
        });
        forEach(CupVenues, [&](const WorldRow* row) {
            using Column = WorldColumns::CupVenue;
            expect(world.stadiums.contains(row->number(Column::Stadium)), "the stadium must exist");
            expect(ordersOfCountry.contains(row->text(Column::Country)), "the country must have a cup");
        });
    }
};

} // namespace

// Gives an empty list if all rules are kept. Text that can't be parsed yields one problem, the
// message of the exception, because there is no world to inspect then. Callers needn't catch the
// standard exceptions of a broken text.
Problems checkWorldText(std::string_view text) {
    try {
        const WorldFile world(text);
        WorldInspector inspector(world);
        inspector.inspect();
        return inspector.problems;
    } catch (const std::exception& error) { // its shape is broken
        return {error.what()};
    }
}

} // namespace worldgen

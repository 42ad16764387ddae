// What happened before the career begins: champions, cup winners, who plays on the continent, and feuds.
#include "Dice.h"
#include "Table.h"
#include "World.h"

#include "core/CompetitionConstants.h"
#include "core/CountryLists.h"
#include "transfers/TransferLeagueData.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <stdexcept>

namespace worldgen {
namespace {

constexpr int YearsOfHonours = 20;

// European seasons end in summer; elsewhere the last one ended before this year began.
int lastSeason(const World& world, int country) {
    return world.country(country).continent == Constants::CONST_CONTINENT_EUROPE ? FirstSummer
                                                                                 : FirstSummer - 1;
}

// Newest first. The stronger the favourite, the more often he won.
std::vector<Winner> winners(const World& world, Dice dice, const std::vector<int>& clubs, double certainty,
                            int newest) {
    std::vector<double> chances;
    for (int id : clubs) chances.push_back(std::exp((world.club(id).stature - 75) * certainty));
    std::vector<Winner> all;
    for (int year = newest; year > newest - YearsOfHonours; --year) {
        all.push_back({clubs.at(dice.weighted(chances)), year});
    }
    return all;
}

// Whoever won a lower division last plays above it now, and nobody won it twice running.
void sendUp(std::vector<Winner>& champions, Dice dice, const std::vector<int>& risen,
            const std::vector<int>& clubs) {
    champions.front().club = dice.pick(risen);
    for (std::size_t i = 1; i < champions.size(); ++i) {
        while (champions[i].club == champions[i - 1].club) champions[i].club = dice.pick(clubs);
    }
}

void crownChampions(World& world) {
    for (League& league : world.leagues) {
        if (!league.playable) continue;
        // A lower division's champions have moved on: half of them play one division higher today.
        std::vector<int> clubs = league.clubs, risen;
        for (const League& above : world.leagues) {
            if (above.country != league.country || above.division != league.division - 1) continue;
            risen.assign(above.clubs.end() - 8, above.clubs.end());
        }
        clubs.insert(clubs.begin(), risen.begin(), risen.end());
        const double certainty = league.division == 1 ? 0.55 : 0.05;
        league.honours =
            winners(world, Dice("champions", league.id), clubs, certainty, lastSeason(world, league.country));
        if (!risen.empty()) sendUp(league.honours, Dice("promoted", league.id), risen, clubs);
    }
}

int orderOf(const std::string& kind) {
    return kind == "main" ? 1 : kind == "second" ? 2 : 3;
}

// Each year the last champions meet the last winners of the main cup.
std::vector<Winner> superCupWinners(Dice dice, const std::vector<Winner>& champions,
                                    const std::vector<Winner>& cupWinners) {
    std::vector<Winner> all;
    for (std::size_t last = 1; last < champions.size(); ++last) {
        constexpr double favourites = 58;
        const Winner& winner = dice.percent(favourites) ? champions[last] : cupWinners.at(last);
        all.push_back({winner.club, champions[last - 1].year});
    }
    return all;
}

void playCups(World& world) {
    std::vector<Winner> lastMainCup;
    for (const Table::Row& row : Table(world.tables / "cups.tsv")) {
        Cup cup{.id = row.number("id"),
                .country = row.text("country"),
                .name = row.text("name"),
                .order = orderOf(row.text("kind"))};
        const League& top = world.topDivision(cup.country);
        if (cup.order == 3) {
            cup.honours = superCupWinners(Dice("cup", cup.id), top.honours, lastMainCup);
        } else {
            cup.honours = winners(world, Dice("cup", cup.id), top.clubs, 0.25, top.honours.front().year);
        }
        if (cup.order == 1) lastMainCup = cup.honours;
        if (cup.order == 3) {
            constexpr int spain = 101;
            const std::size_t entrants = cup.id == spain ? 4 : 2;
            cup.entrants = {top.honours.front().club, lastMainCup.front().club};
            cup.entrants.insert(cup.entrants.end(), top.clubs.begin(), top.clubs.end());
            std::set<int> seen;
            std::erase_if(cup.entrants, [&](int club) { return !seen.insert(club).second; });
            cup.entrants.resize(entrants);
        }
        world.cups.push_back(std::move(cup));
    }
}

// The best clubs of a top division, as the first season's tables count them.
class Qualification {
  public:
    explicit Qualification(const World& world) : world(world) {}

    // The club in a place of its league, or the next free one; -1 and -2 are cup winners.
    void enter(ContinentalCup& cup, std::string_view country, int place, int stage) {
        const std::vector<int> table = order(std::string(country));
        for (std::size_t i = std::max(place, 1) - 1; i < table.size(); ++i) {
            if (!taken.insert(table[i]).second) continue;
            cup.entrants.push_back({table[i], stage});
            return;
        }
        throw std::runtime_error("Too few clubs for the continent in " + std::string(country));
    }
    void enter(ContinentalCup& cup, const Constants::EntryTable& table, int stage) {
        for (const auto& [place, countries] : table) {
            for (std::string_view country : countries) enter(cup, country, place, stage);
        }
    }
    void enter(ContinentalCup& cup, const Constants::PlacesTable& places) {
        for (const auto& [country, count] : places) {
            for (int i = 0; i < count; ++i) enter(cup, country, 1, 2);
        }
    }
    void enterClub(ContinentalCup& cup, int club) {
        if (!taken.insert(club).second) throw std::runtime_error("The title holder has a place already");
        cup.entrants.push_back({club, 2});
    }
    bool isTaken(int club) const { return taken.contains(club); }

  private:
    const World& world;
    std::set<int> taken;

    std::vector<int> order(const std::string& country) const {
        std::vector<int> clubs = world.topDivision(country).clubs;
        std::ranges::stable_sort(clubs, [&](int one, int other) {
            return std::pair(world.club(one).averageRating, one)
                   > std::pair(world.club(other).averageRating, other);
        });
        return clubs;
    }
};

std::vector<int> clubsOf(const World& world, const ContinentalCup& cup, std::size_t fromEach) {
    std::vector<int> clubs;
    for (const auto& [country, places] : cup.places) {
        const std::vector<int>& all = world.topDivision(world.country(country).code).clubs;
        clubs.insert(clubs.end(), all.begin(), all.begin() + std::min(fromEach, all.size()));
    }
    return clubs;
}

std::vector<int> biggestStadiums(const World& world, const std::vector<int>& clubs, std::size_t count) {
    std::vector<int> sorted = clubs;
    std::ranges::stable_sort(sorted, std::greater(), [&](int id) { return world.club(id).seats; });
    std::vector<int> stadiums;
    std::set<int> countries;
    for (int id : sorted) {
        if (stadiums.size() == count) break;
        if (countries.insert(world.club(id).country).second) stadiums.push_back(world.club(id).stadium);
    }
    for (int id : sorted) {
        if (stadiums.size() == count) break;
        if (!std::ranges::count(stadiums, world.club(id).stadium)) stadiums.push_back(world.club(id).stadium);
    }
    return stadiums;
}

void readContinentalCups(World& world) {
    for (const Table::Row& row : Table(world.tables / "continental.tsv")) {
        ContinentalCup cup{.id = row.number("id"),
                           .name = row.text("name"),
                           .clubs = row.number("clubs"),
                           .groups = row.number("groups")};
        for (const std::string& places : row.words("countries")) {
            const std::vector<std::string> parts = split(places, ':');
            cup.places.emplace_back(world.country(parts.at(0)).id, std::stoi(parts.at(1)));
        }
        world.continental.push_back(std::move(cup));
    }
}

enum { Crown, Shield, SouthernCrown, AsianCrown, SouthernShield, SuperCup, NorthernCrown, WorldCup };

void playContinentalCups(World& world) {
    std::vector<ContinentalCup>& cups = world.continental;
    for (ContinentalCup& cup : cups) {
        if (cup.places.empty()) continue;
        const int newest = cup.id == Crown || cup.id == Shield ? FirstSummer : FirstSummer - 1;
        cup.honours = winners(world, Dice("continent", cup.id), clubsOf(world, cup, 6), 0.35, newest);
        constexpr int finals = 5;
        cup.stadiums = biggestStadiums(world, clubsOf(world, cup, 20), finals);
    }
    // The holders that the game falls back to
    constexpr int holders[] = {198, 186, 628, 462};
    cups[Crown].honours.front().club = holders[0];
    cups[Shield].honours.front().club = holders[1];
    cups[SouthernCrown].honours.front().club = holders[2];
    cups[SouthernShield].honours.front().club = holders[3];

    cups[SuperCup].honours =
        superCupWinners(Dice("continent", SuperCup), cups[Crown].honours, cups[Shield].honours);
    cups[WorldCup].honours =
        winners(world, Dice("continent", WorldCup), clubsOf(world, cups[Crown], 4), 0.4, FirstSummer - 1);
    for (int id : {SuperCup, WorldCup}) cups[id].stadiums = cups[Crown].stadiums;
    for (int id : {Crown, Shield}) cups[SuperCup].entrants.push_back({cups[id].honours.front().club, 2});
    for (int id : {Crown, NorthernCrown, AsianCrown, SouthernCrown}) {
        cups[WorldCup].entrants.push_back({cups[id].honours.front().club, 2});
    }

    using namespace Constants;
    Qualification europe(world);
    europe.enter(cups[Crown], CONST_CL_AUTO_QUALIFY, 2);
    for (int id : {Crown, Shield}) {
        const int holder = cups[id].honours.front().club;
        if (!europe.isTaken(holder)) europe.enterClub(cups[Crown], holder);
    }
    for (int place = 3; cups[Crown].entrants.size() < 26; ++place) europe.enter(cups[Crown], "FRA", place, 2);
    europe.enter(cups[Crown], CONST_CL_AUTO_PLAYOFF, 1);
    europe.enter(cups[Crown], CONST_CL_QUALIFIER_NATIONS, 0);
    europe.enter(cups[Shield], CONST_EL_AUTO_QUALIFY, 2);
    europe.enter(cups[Shield], CONST_EL_AUTO_PLAYOFF, 1);
    europe.enter(cups[Shield], CONST_EL_QUALIFIER_NATIONS, 0);

    Qualification south(world);
    south.enter(cups[SouthernCrown], CONST_COPA_LIB_GROUPS);
    constexpr std::size_t groupPlaces = 32;
    for (int id : {SouthernCrown, SouthernShield}) {
        const int holder = cups[id].honours.front().club;
        if (!south.isTaken(holder)) south.enterClub(cups[SouthernCrown], holder);
    }
    for (int place = 1; cups[SouthernCrown].entrants.size() < groupPlaces; ++place) {
        south.enter(cups[SouthernCrown], "BRA", place, 2);
    }
    south.enter(cups[SouthernShield], CONST_COPA_SUB_GROUPS);
    Qualification(world).enter(cups[AsianCrown], CONST_ASIAN_CHAMP_GROUPS);
    Qualification(world).enter(cups[NorthernCrown], CONST_NORTH_AMERICAN_CHAMP_GROUPS);

    for (ContinentalCup& cup : cups) { // pots are filled in this order
        std::ranges::stable_sort(cup.entrants, std::greater(),
                                 [&](const Entrant& entrant) { return world.club(entrant.club).stature; });
    }
}

double kilometres(const Club& one, const Club& other) {
    constexpr double degree = 111.2, radians = 3.14159265358979 / 180;
    const double north = (one.latitude - other.latitude) * degree;
    const double east = (one.longitude - other.longitude) * degree * std::cos(one.latitude * radians);
    return std::hypot(north, east);
}

// Old feuds that the game knows, and those of neighbours who often meet.
void quarrel(World& world) {
    std::set<std::pair<int, int>> pairs;
    std::map<int, int> feuds;
    const auto add = [&](int one, int other) {
        if (one == other || !pairs.insert(std::minmax(one, other)).second) return;
        world.rivals.emplace_back(one, other);
        ++feuds[one], ++feuds[other];
    };
    std::map<int, int> byDataId;
    for (const Club& club : world.clubs) byDataId[club.dataId] = club.id;
    for (const auto& [club, rivals] : TransferLeagueData::CLUB_RIVALS) {
        for (int rival : rivals) add(byDataId.at(club), byDataId.at(rival));
    }

    struct Derby {
        double tension;
        int one, other;
    };
    std::vector<Derby> derbies;
    constexpr double near = 90;
    for (std::size_t i = 0; i < world.clubs.size(); ++i) {
        for (std::size_t j = i + 1; j < world.clubs.size(); ++j) {
            const Club& one = world.clubs[i];
            const Club& other = world.clubs[j];
            if (one.country != other.country) break; // they stand side by side
            const double distance = kilometres(one, other);
            if (distance > near) continue;
            const double tension =
                (one.stature + other.stature) / 2 - std::abs(one.stature - other.stature) - distance / 5;
            derbies.push_back({tension, one.id, other.id});
        }
    }
    std::ranges::stable_sort(derbies, std::greater(), &Derby::tension);
    constexpr std::size_t enough = 380;
    constexpr int most = 3;
    for (const Derby& derby : derbies) {
        if (world.rivals.size() >= enough) break;
        if (feuds[derby.one] < most && feuds[derby.other] < most) add(derby.one, derby.other);
    }
}

} // namespace

void playHistory(World& world) {
    crownChampions(world);
    playCups(world);
    readContinentalCups(world);
    playContinentalCups(world);
    quarrel(world);
}

} // namespace worldgen

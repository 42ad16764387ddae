// The world as one text: sections, rows and fields, each ended by a character that no name holds.
#include "Output.h"

#include "core/CompetitionConstants.h"
#include "core/DateTime.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

namespace worldgen {
namespace {

// What the game doesn't read is "0".
class Row {
  public:
    explicit Row(int fields) : fields(fields, "0") {}

    template <class Value>
    Row& set(int field, const Value& value) {
        fields.at(field) = fmt::format("{}", value);
        return *this;
    }

    std::vector<std::string> fields;
};

class Text {
  public:
    std::string all;

    void beginSection() { ended = '\x01'; }
    void add(const Row& row) { addFields(row.fields); }
    template <class... Values>
    void add(const Values&... values) {
        addFields({fmt::format("{}", values)...});
    }
    void addNumbers(const std::vector<int>& numbers) {
        std::vector<std::string> fields;
        for (int number : numbers) fields.push_back(std::to_string(number));
        addFields(fields);
    }
    void addHonours(const std::vector<Winner>& winners) {
        std::vector<int> numbers;
        for (const Winner& winner : winners) {
            numbers.push_back(winner.club);
            numbers.push_back(winner.year);
        }
        addNumbers(numbers);
    }

  private:
    char ended = 0; // what the next row is parted from the last one with

    void addFields(const std::vector<std::string>& fields) {
        if (!all.empty()) all += ended;
        ended = '\x02';
        for (std::size_t i = 0; i < fields.size(); ++i) {
            if (i > 0) all += '\x03';
            all += fields[i];
        }
    }
};

Row countryRow(const Country& country) {
    return Row(22)
        .set(0, country.id)
        .set(1, country.name)
        .set(2, country.id) // its flag
        .set(3, country.nationality)
        .set(4, country.continent)
        .set(5, country.economy)
        .set(6, country.latitude)
        .set(7, country.longitude)
        .set(14, country.colour)
        .set(20, country.code);
}

void addCountries(const World& world, Text& text) {
    constexpr const char* nobodys = "666666";
    text.add(1); // friendlies
    text.add(countryRow(
        {.id = 2, .code = "N/C", .name = "No club", .latitude = "0", .longitude = "0", .colour = nobodys}));
    text.add(countryRow({.id = 3,
                         .code = "N/P",
                         .name = "New players",
                         .latitude = "0",
                         .longitude = "0",
                         .colour = nobodys}));
    for (const Country& country : world.countries) text.add(countryRow(country));
}

struct Months {
    int start, end;
};

Months seasonOf(int continent) {
    using namespace Constants;
    if (continent == CONST_CONTINENT_SOUTH_AMERICA || continent == CONST_CONTINENT_NORTH_AMERICA)
        return {1, 11};
    if (continent == CONST_CONTINENT_ASIA || continent == CONST_CONTINENT_AUSTRALIA) return {3, 10};
    return {7, 6};
}

Row leagueRow(const World& world, const League& league) {
    const Months season = seasonOf(world.country(league.country).continent);
    return Row(34)
        .set(0, league.id)
        .set(3, league.country)
        .set(4, league.division)
        .set(5, league.promoted)
        .set(6, league.relegated)
        .set(7, league.meetings)
        .set(9, league.playoff)
        .set(10, league.clubs.size())
        .set(11, season.start)
        .set(12, season.end)
        .set(13, league.breakWeek)
        .set(14, league.breakWeeks);
}

void addLeagues(const World& world, Text& text) {
    for (const League& league : world.leagues) {
        if (!league.playable) continue;
        text.add(leagueRow(world, league));
        text.addNumbers(league.clubs);
        text.addHonours(league.honours);
        text.add(0);
        text.add(0);
    }
}

void addUnplayableLeagues(const World& world, Text& text) {
    for (const League& league : world.leagues) {
        if (league.playable) continue;
        text.addNumbers(league.clubs);
        text.add(leagueRow(world, league));
    }
}

// Tactics of the first match, each counted from 0; later the club's own people choose.
struct Tactics {
    int tackling, mentality, passing, attacking, tempo, pressing;
};
constexpr Tactics styles[] = {{0, 2, 1, 0, 1, 1}, {0, 3, 0, 1, 2, 2}, {1, 1, 2, 4, 1, 0},
                              {0, 2, 0, 4, 0, 2}, {1, 2, 3, 1, 2, 1}, {0, 3, 1, 1, 1, 2}};

Row clubRow(const World& world, const Club& club) {
    const auto star = [&](std::size_t place) { return world.players.at(club.squad.at(place)).id; };
    const Tactics& style = styles[club.dataId % std::size(styles)];
    return Row(35)
        .set(0, club.id)
        .set(2, club.country)
        .set(3, club.stadium)
        .set(4, club.founded)
        .set(5, club.reputation)
        .set(7, club.fans)
        .set(8, club.home)
        .set(9, club.homeTrim)
        .set(10, club.away)
        .set(11, club.awayTrim)
        .set(12, club.kit)
        .set(13, club.awayKit)
        .set(14, "")
        .set(15, "")
        .set(18, club.dataId)
        .set(19, club.formation)
        .set(20, style.tackling)
        .set(21, style.mentality)
        .set(22, style.passing)
        .set(23, style.attacking)
        .set(24, style.tempo)
        .set(25, style.pressing)
        .set(26, star(1))
        .set(27, star(2))
        .set(28, club.coefficient)
        .set(30, club.averageRating)
        .set(31, star(0))
        .set(32, star(1))
        .set(33, star(2));
}

Row stadiumRow(const Club& club) {
    return Row(8).set(0, club.stadium).set(2, club.seats).set(6, club.country).set(7, club.stadium);
}

Row playerRow(const Player& player) {
    return Row(24)
        .set(0, player.id)
        .set(3, player.position)
        .set(4, player.preferred)
        .set(5, player.country)
        .set(6, player.rating)
        .set(7, player.born)
        .set(8, player.foot)
        .set(9, "")
        .set(10, player.height)
        .set(11, player.weight)
        .set(12, player.potential)
        .set(13, player.declining ? -1 : 0)
        .set(14, player.style)
        .set(16, player.dataId)
        .set(17, player.hair)
        .set(18, player.hairStyle)
        .set(19, player.skin)
        .set(20, player.beard)
        .set(21, player.lastTransfer)
        .set(22, player.shirt)
        .set(23, player.loyalty);
}

Row managerRow(const Manager& manager) {
    return Row(11)
        .set(0, manager.id)
        .set(3, manager.country)
        .set(4, manager.born)
        .set(5, manager.club)
        .set(7, manager.dataId)
        .set(8, manager.rating)
        .set(9, manager.formation);
}

void addContinentalCups(const World& world, Text& text) {
    constexpr int shield = 1;
    for (const ContinentalCup& cup : world.continental) {
        Row row(5 + 2 * static_cast<int>(cup.places.size()));
        row.set(0, cup.id).set(1, cup.name).set(2, cup.clubs).set(3, cup.groups);
        row.set(4, fmt::format("continental-{}", cup.id));
        int field = 5;
        for (const auto& [country, places] : cup.places) {
            // The game takes one off when it reads the shield's places, and one when it marks a table.
            row.set(field, country).set(field + 1, cup.id == shield ? places + 2 : places);
            field += 2;
        }
        text.add(row);
        text.addHonours(cup.honours);
    }
}

void addCups(const World& world, Text& text) {
    for (const Cup& cup : world.cups) {
        const bool isSuperCup = cup.order == 3;
        text.add(cup.country, cup.name, fmt::format("cup-{}", cup.id), cup.id, isSuperCup ? 1 : 0, cup.order);
        text.addHonours(cup.honours);
    }
}

// Finals are played in the two biggest stadiums of a country.
void addVenues(const World& world, Text& text) {
    for (const Cup& cup : world.cups) {
        if (cup.order != 1) continue;
        std::vector<const Club*> clubs;
        for (const Club& club : world.clubs) {
            if (world.country(club.country).code == cup.country) clubs.push_back(&club);
        }
        std::ranges::stable_sort(clubs, std::greater(), &Club::seats);
        for (int i = 0; i < 2; ++i) text.add(0, clubs[i]->stadium, cup.country);
    }
}

} // namespace

std::string worldText(const World& world) {
    Text text;
    addCountries(world, text);
    text.beginSection();
    addLeagues(world, text);
    text.beginSection();
    for (const Club& club : world.clubs) text.add(clubRow(world, club));
    text.beginSection();
    for (const Club& club : world.clubs) text.add(stadiumRow(club));
    text.beginSection();
    for (const Player& player : world.players) text.add(playerRow(player));
    text.beginSection();
    for (const Player& player : world.players) {
        if (player.loanClub) {
            text.add(player.id, player.club, player.loanClub);
        } else {
            text.add(player.id, player.club);
        }
    }
    text.beginSection();
    for (const auto& [one, other] : world.rivals) text.add(one, other);
    text.beginSection();
    for (const Manager& manager : world.managers) text.add(managerRow(manager));
    text.beginSection();
    text.add(1, 0, ""); // nobody has voted on attributes: the game works them out
    text.beginSection();
    addContinentalCups(world, text);
    text.beginSection();
    for (const ContinentalCup& cup : world.continental) {
        for (const Entrant& entrant : cup.entrants) text.add(cup.id, entrant.club, entrant.stage);
    }
    text.beginSection();
    for (const ContinentalCup& cup : world.continental) {
        for (int stadium : cup.stadiums) text.add(cup.id, stadium);
    }
    text.beginSection();
    for (const Cup& cup : world.cups) text.add(cup.idInGame(), cup.honours.front().club);
    text.beginSection();
    addCups(world, text);
    text.beginSection();
    addVenues(world, text);
    text.beginSection();
    text.add(0); // kick-off times are the game's own
    text.beginSection();
    for (const Cup& cup : world.cups) {
        for (int club : cup.entrants) text.add(cup.id, club);
    }
    text.beginSection();
    addUnplayableLeagues(world, text);
    return text.all;
}

} // namespace worldgen

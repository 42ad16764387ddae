// The world as one text: sections, rows and fields, each ended by a character that no name holds.
#include "Output.h"

#include "core/CompetitionConstants.h"
#include "core/DateTime.h"
#include "data/WorldColumns.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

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
    using Column = WorldColumns::Country;
    return Row(Column::Count)
        .set(Column::Id, country.id)
        .set(Column::Name, country.name)
        .set(Column::Flag, country.id) // its flag
        .set(Column::Nationality, country.nationality)
        .set(Column::Continent, country.continent)
        .set(Column::Economy, country.economy)
        .set(Column::Latitude, country.latitude)
        .set(Column::Longitude, country.longitude)
        .set(Column::Colour, country.colour)
        .set(Column::Code, country.code);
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
    using Column = WorldColumns::League;
    const Months season = seasonOf(world.country(league.country).continent);
    return Row(Column::Count)
        .set(Column::Id, league.id)
        .set(Column::Country, league.country)
        .set(Column::Division, league.division)
        .set(Column::Promoted, league.promoted)
        .set(Column::Relegated, league.relegated)
        .set(Column::Meetings, league.meetings)
        .set(Column::PlayoffRelegated, league.relegationPlayoff)
        .set(Column::Playoff, league.playoff)
        .set(Column::Clubs, league.clubs.size())
        .set(Column::FirstMonth, season.start)
        .set(Column::LastMonth, season.end)
        .set(Column::BreakWeek, league.breakWeek)
        .set(Column::BreakWeeks, league.breakWeeks);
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

// How a club plays, each counted from 0. The upper half of a league wants the ball, the lower half waits for
// it.
struct Tactics {
    int tackling, mentality, passing, attacking, tempo, pressing;
};
constexpr Tactics styles[] = {{0, 2, 0, 0, 1, 2}, {0, 3, 0, 1, 2, 2}, {0, 3, 1, 1, 1, 2},
                              {0, 2, 1, 0, 1, 1}, {1, 2, 2, 1, 1, 1}, {1, 1, 2, 0, 0, 1}};

Row clubRow(const World& world, const Club& club) {
    using Column = WorldColumns::Club;
    const auto star = [&](std::size_t place) { return world.players.at(club.squad.at(place)).id; };
    const Tactics& style = styles[club.style];
    return Row(Column::Count)
        .set(Column::Id, club.id)
        .set(Column::Country, club.country)
        .set(Column::Stadium, club.stadium)
        .set(Column::Founded, club.founded)
        .set(Column::Reputation, club.reputation)
        .set(Column::Fans, club.fans)
        .set(Column::HomeColour, club.home)
        .set(Column::HomeTrim, club.homeTrim)
        .set(Column::AwayColour, club.away)
        .set(Column::AwayTrim, club.awayTrim)
        .set(Column::Kit, club.kit)
        .set(Column::AwayKit, club.awayKit)
        .set(Column::KitDesign, "")
        .set(Column::AwayKitDesign, "")
        .set(Column::DataId, club.dataId)
        .set(Column::Formation, club.formation)
        .set(Column::Tackling, style.tackling)
        .set(Column::Mentality, style.mentality)
        .set(Column::Passing, style.passing)
        .set(Column::Attacking, style.attacking)
        .set(Column::Tempo, style.tempo)
        .set(Column::Pressing, style.pressing)
        .set(Column::Captain, star(1))
        .set(Column::ViceCaptain, star(2))
        .set(Column::Coefficient, club.coefficient)
        .set(Column::AverageRating, club.averageRating)
        .set(Column::BestPlayer, star(0))
        .set(Column::BestPlayer + 1, star(1))
        .set(Column::BestPlayer + 2, star(2));
}

Row stadiumRow(const Club& club) {
    using Column = WorldColumns::Stadium;
    return Row(Column::Count)
        .set(Column::Id, club.stadium)
        .set(Column::Seats, club.seats)
        .set(Column::Country, club.country)
        .set(Column::DataId, club.stadium);
}

Row playerRow(const Player& player) {
    using Column = WorldColumns::Player;
    return Row(Column::Count)
        .set(Column::Id, player.id)
        .set(Column::Position, player.position)
        .set(Column::PreferredPosition, player.preferred)
        .set(Column::Country, player.country)
        .set(Column::Rating, player.rating)
        .set(Column::Born, player.born)
        .set(Column::Foot, player.foot)
        .set(Column::Photo, "")
        .set(Column::Height, player.height)
        .set(Column::Weight, player.weight)
        .set(Column::Potential, player.potential)
        .set(Column::Declining, player.declining ? -1 : 0)
        .set(Column::Style, player.style)
        .set(Column::DataId, player.dataId)
        .set(Column::HairColour, player.hair)
        .set(Column::HairStyle, player.hairStyle)
        .set(Column::Skin, player.skin)
        .set(Column::Beard, player.beard)
        .set(Column::LastTransfer, player.lastTransfer)
        .set(Column::Shirt, player.shirt)
        .set(Column::Loyalty, player.loyalty);
}

// A place for each attribute; 0 for what he is no better at than others of his kind.
void addStrengths(const Player& player, Text& text) {
    constexpr int votes = 1, attributes = 29;
    std::vector<int> places(attributes, 0);
    for (std::size_t i = 0; i < player.strengths.size(); ++i) {
        places.at(player.strengths[i]) = static_cast<int>(i) + 1;
    }
    text.add(player.id, votes, fmt::format("{}", fmt::join(places, ",")));
}

Row managerRow(const Manager& manager) {
    using Column = WorldColumns::Manager;
    return Row(Column::Count)
        .set(Column::Id, manager.id)
        .set(Column::Country, manager.country)
        .set(Column::Born, manager.born)
        .set(Column::Club, manager.club)
        .set(Column::DataId, manager.dataId)
        .set(Column::Rating, manager.rating)
        .set(Column::Formation, manager.formation);
}

void addContinentalCups(const World& world, Text& text) {
    using Column = WorldColumns::ContinentalCompetition;
    constexpr int shield = 1;
    for (const ContinentalCup& cup : world.continental) {
        Row row(Column::FirstCountry + 2 * static_cast<int>(cup.places.size()));
        row.set(Column::Id, cup.id)
            .set(Column::Name, cup.name)
            .set(Column::Clubs, cup.clubs)
            .set(Column::Groups, cup.groups);
        row.set(Column::Logo, fmt::format("continental-{}", cup.id));
        int field = Column::FirstCountry;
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
    for (const Player& player : world.players) addStrengths(player, text);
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

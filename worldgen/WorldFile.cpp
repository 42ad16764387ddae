#include "WorldFile.h"

#include <algorithm>
#include <stdexcept>

namespace worldgen {
namespace {

struct Shape {
    int group = 1;                // rows that belong together
    int fewest = 0, most = 10000; // fields of a row
};

constexpr Shape Exactly(int fields) {
    return {.fewest = fields, .most = fields};
}

constexpr Shape shapeOf(int section) {
    switch (section) {
    case Leagues:
        return {.group = 5};
    case ContinentalCompetitions:
    case Cups:
    case UnplayableLeagues:
        return {.group = 2};
    case Clubs:
        return {.fewest = WorldColumns::Club::Count};
    case Stadiums:
        return Exactly(WorldColumns::Stadium::Count);
    case Players:
        return Exactly(WorldColumns::Player::Count);
    case Managers:
        return Exactly(WorldColumns::Manager::Count);
    case Registrations:
        return {.fewest = 2, .most = 3};
    case AttributeRanks:
    case ContinentalEntrants:
    case CupVenues:
        return Exactly(3);
    case Rivals:
    case ContinentalStadiums:
    case LastCupWinners:
    case SuperCupEntrants:
        return Exactly(2);
    default:
        return {};
    }
}

std::vector<WorldRow> readSection(std::string_view text, int section) {
    const Shape shape = shapeOf(section);
    const std::string name = sectionNames[section];
    std::vector<WorldRow> rows;
    for (std::string_view row : Split(text, '\x02')) {
        rows.emplace_back(row);
        const std::string place = name + ", row " + std::to_string(rows.size());
        if (row.empty()) throw std::runtime_error(place + ": a row must not be empty");
        if (rows.back().count() < shape.fewest || rows.back().count() > shape.most) {
            throw std::runtime_error(place + ": a row must have " + std::to_string(shape.fewest)
                                     + " fields, not " + std::to_string(rows.back().count()));
        }
    }
    if (rows.size() % shape.group != 0) {
        throw std::runtime_error(name + ", row " + std::to_string(rows.size()) + ": rows come in groups of "
                                 + std::to_string(shape.group));
    }
    return rows;
}

void expectFields(const WorldRow& row, int fields, const char* section, std::size_t place) {
    if (row.count() >= fields) return;
    throw std::runtime_error(std::string(section) + ", row " + std::to_string(place + 1)
                             + ": a row must have " + std::to_string(fields) + " fields, not "
                             + std::to_string(row.count()));
}

} // namespace

std::vector<int> numbersOf(const WorldRow& row) {
    std::vector<int> numbers;
    for (int field = 0; field < row.count(); ++field) numbers.push_back(row.number(field));
    return numbers;
}

WorldFile::WorldFile(std::string_view text) {
    const std::vector<std::string_view> parts = Split(text, '\x01');
    if (parts.size() != NumSections) {
        throw std::runtime_error("The text must have 18 sections, not " + std::to_string(parts.size()));
    }
    for (int section = 0; section < NumSections; ++section) {
        sections.push_back(readSection(parts[section], section));
    }

    constexpr int leagueFields = WorldColumns::League::Count, countryFields = WorldColumns::Country::Count,
                  cupFields = WorldColumns::Cup::Count,
                  competitionFields = WorldColumns::ContinentalCompetition::FirstCountry;
    for (std::size_t i = 0; i < sections[Countries].size(); ++i) {
        const WorldRow& row = sections[Countries][i];
        using Column = WorldColumns::Country;
        if (row.number(Column::Id) == 1) continue;
        expectFields(row, countryFields, "countries", i);
        codeOfCountry[row.number(Column::Id)] = row.text(Column::Code);
        continentOfCountry[row.number(Column::Id)] = row.number(Column::Continent);
    }
    const auto addLeague = [&](const WorldRow& row, const WorldRow& clubRow, bool playable) {
        using Column = WorldColumns::League;
        leagues.push_back({row.number(Column::Id), row.number(Column::Country), row.number(Column::Division),
                           playable, numbersOf(clubRow)});
    };
    for (std::size_t i = 0; i < sections[Leagues].size(); i += 5) {
        expectFields(sections[Leagues][i], leagueFields, "leagues", i);
        addLeague(sections[Leagues][i], sections[Leagues][i + 1], true);
    }
    for (std::size_t i = 0; i < sections[UnplayableLeagues].size(); i += 2) {
        expectFields(sections[UnplayableLeagues][i + 1], leagueFields, "unplayable leagues", i + 1);
        addLeague(sections[UnplayableLeagues][i + 1], sections[UnplayableLeagues][i], false);
    }
    for (std::size_t i = 0; i < sections[Cups].size(); i += 2) {
        expectFields(sections[Cups][i], cupFields, "cups", i);
    }
    for (std::size_t i = 0; i < sections[ContinentalCompetitions].size(); i += 2) {
        expectFields(sections[ContinentalCompetitions][i], competitionFields, "continental competitions", i);
    }
    for (const WorldRow& row : sections[Clubs]) {
        clubs[row.number(WorldColumns::Club::Id)] = &row;
        clubDataIds.insert(row.number(WorldColumns::Club::DataId));
    }
    for (const WorldRow& row : sections[Stadiums]) stadiums.insert(row.number(WorldColumns::Stadium::Id));
    for (const WorldRow& row : sections[Players]) {
        players[row.number(WorldColumns::Player::Id)] = &row;
        playerDataIds.insert(row.number(WorldColumns::Player::DataId));
    }
    for (const WorldRow& row : sections[Managers])
        managerDataIds.insert(row.number(WorldColumns::Manager::DataId));
    for (const WorldRow& row : sections[Registrations]) {
        const auto player = players.find(row.number(WorldColumns::Registration::Player));
        if (player != players.end())
            squads[row.number(WorldColumns::Registration::Club)].push_back(player->second);
    }
}

int WorldFile::countryOf(const std::string& code) const {
    const auto found = std::ranges::find(codeOfCountry, code, [](const auto& entry) { return entry.second; });
    return found == codeOfCountry.end() ? 0 : found->first;
}

} // namespace worldgen

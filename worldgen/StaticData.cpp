// The database that comes with the game, from its tables.
#include "Output.h"
#include "Table.h"

#include "core/CompetitionConstants.h"
#include "core/CountryLists.h"
#include "data/StaticDatabase.h"

#include <algorithm>
#include <numeric>

namespace worldgen {
namespace {

template <class List, class Values>
void copyInto(List& list, const Values& values) {
    std::copy(values.begin(), values.end(), list.begin());
}

void addLeagues(const World& world, Database& database) {
    for (const Table::Row& row : Table(world.tables / "transfer-partners.tsv")) {
        LeagueDataRec league{.leagueId = static_cast<short>(row.number("league")),
                             .name = "League " + row.text("league"),
                             .transferTier = static_cast<byte>(row.number("tier"))};
        copyInto(league.level1LeagueId, row.numbers("closest"));
        copyInto(league.level2LeagueId, row.numbers("close"));
        copyInto(league.level3LeagueId, row.numbers("distant"));
        database.Insert(league);
    }
}

// Winter and summer in Europe; elsewhere summer, and the weeks before a season. The year's first window has
// to be the one in mid-season, so the other begins before New Year.
void addWindows(const World& world, Database& database) {
    for (std::string_view code : Constants::g_countrydata_playable_list) {
        const Country& country = world.country(std::string(code));
        const auto add = [&](const char* name, int startDay, int startMonth, int endDay, int endMonth) {
            TransferWindowRec window{.AssociationId = country.id,
                                     .Name = country.code + " " + name,
                                     .StartDay = startDay,
                                     .StartMonth = startMonth,
                                     .EndDay = endDay,
                                     .EndMonth = endMonth};
            database.Insert(window);
        };
        using namespace Constants;
        switch (country.continent) {
        case CONST_CONTINENT_EUROPE:
        case CONST_CONTINENT_AFRICA:
            add("summer", 1, 7, 31, 8);
            add("winter", 1, 1, 31, 1);
            break;
        case CONST_CONTINENT_SOUTH_AMERICA:
        case CONST_CONTINENT_NORTH_AMERICA:
            add("new season", 1, 12, 31, 1);
            add("midseason", 1, 7, 31, 7);
            break;
        default:
            add("new season", 15, 12, 15, 4);
            add("midseason", 15, 6, 31, 7);
        }
    }
}

void addTiers(const World& world, Database& database) {
    for (const Table::Row& row : Table(world.tables / "transfer-tiers.tsv")) {
        TransferTierRec tier{.MinimumSkill = row.number("minSkill"),
                             .MaximumSkill = row.number("maxSkill"),
                             .MaximumSquadSize = 30,
                             .GoalkeeperCount = 3,
                             .DefenderCount = 9,
                             .MidfielderCount = 9,
                             .AttackerCount = 6,
                             .Under23Count = 7,
                             .Over30Count = 6,
                             .MinimumPotential = row.number("minPotential"),
                             .MaximumPotential = row.number("maxPotential"),
                             .MaxU23Value = row.number("under23"),
                             .MaxU30Value = row.number("under30"),
                             .MaxO29Value = row.number("over29"),
                             .MinSquadValue = row.number("squadValue")};
        database.Insert(tier);
    }
}

void addLeagueCalendar(const World& world, Database& database) {
    for (const Table::Row& row : Table(world.tables / "league-calendar.tsv")) {
        LeagueScheduleRec calendar{.leagueId = static_cast<short>(row.number("league")),
                                   .isMidweek = row.text("days") == "midweek"};
        copyInto(calendar.week, row.numbers("weeks"));
        database.Insert(calendar);
    }
}

void addCupRounds(const World& world, Database& database) {
    for (const Table::Row& row : Table(world.tables / "cup-rounds.tsv")) {
        const int secondLeg = row.number("secondLeg");
        CupScheduleRec round{.cupdataid = static_cast<short>(row.number("cup")),
                             .numteams = row.number("clubs"),
                             .weeknum = row.number("week"),
                             .weeknum2 = secondLeg,
                             .legs = secondLeg ? 2 : 0,
                             .roundnumber = row.number("round"),
                             .byenumteams = row.number("byes"),
                             .midweek = row.text("days") == "midweek",
                             .roundname = row.text("name"),
                             .newTeams = row.number("newClubs"),
                             .continental = row.text("from") == "continent"};
        database.Insert(round);
    }
}

void addContinentalRounds(const World& world, Database& database) {
    for (const Table::Row& row : Table(world.tables / "continental-rounds.tsv")) {
        ContinentalCompScheduleRec round{.compId = static_cast<short>(row.number("competition")),
                                         .compStage = row.text("stage"),
                                         .numTeams = row.number("clubs"),
                                         .groupSize = row.number("groupSize"),
                                         .legs = row.number("legs"),
                                         .midWeek = 1,
                                         .day = row.number("day"),
                                         .roundName = row.text("name"),
                                         .numNewTeams = row.number("newClubs")};
        round.weekNum.fill(ContinentalCompScheduleRec::NoWeek);
        copyInto(round.weekNum, row.numbers("weeks"));
        database.Insert(round);
    }
}

struct Stand {
    int corner = 0, goal = 0, side = 0;
    int seatsAt(int place) const { return place % 2 ? corner : place % 4 ? goal : side; }
};

std::vector<Stand> addStands(const World& world, Database& database) {
    std::vector<Stand> stands;
    for (const Table::Row& row : Table(world.tables / "stands.tsv")) {
        const auto level = static_cast<short>(row.number("level"));
        const Stand& stand =
            stands.emplace_back(Stand{row.number("corner"), row.number("goal"), row.number("side")});
        StadiumPieceCapacitiesRec seats{.pieceId = level,
                                        .cornerAmount = stand.corner,
                                        .goalAmount = stand.goal,
                                        .standAmount = stand.side};
        database.Insert(seats);
        const int days = row.number("days");
        StadiumBuildTimesRec times{.level = level, .cornerDays = days, .goalDays = days, .standDays = days};
        database.Insert(times);
    }
    return stands;
}

// Grows a ground stand by stand, sides first and corners last, until it holds the club's seats.
StadiumBuildingRec build(const Club& club, const std::vector<Stand>& stands) {
    StadiumBuildingRec ground{.clubId = static_cast<short>(club.dataId)};
    int seats = 0;
    for (std::size_t level = 1; level < stands.size(); ++level) {
        for (int place : {0, 4, 2, 6, 1, 3, 5, 7}) {
            const bool isCorner = place % 2;
            if (isCorner && level == 1) continue; // there are none
            const std::size_t before = isCorner && level == 2 ? 0 : level - 1;
            const int more = stands[level].seatsAt(place) - stands[before].seatsAt(place);
            if (seats + more / 2 > club.seats || ground.stand[place] != before) continue;
            ground.stand[place] = static_cast<byte>(level);
            seats += more;
        }
    }
    for (int place = 0; place < 8; ++place) {
        const int needed = place == 0 ? 1 : place % 4 == 0 ? 2 : 3;
        ground.roof[place] = ground.stand[place] >= needed;
    }
    return ground;
}

} // namespace

void writeStaticDatabase(const World& world, const std::filesystem::path& file) {
    std::filesystem::remove(file);
    Database database(file);
    database.Begin();
    database.CreateTable<ClubDataRec>();
    database.CreateTable<LeagueDataRec>();
    database.CreateTable<LeagueScheduleRec>();
    database.CreateTable<ContinentalCompEntrantDataRec>();
    database.CreateTable<ContinentalCompScheduleRec>();
    database.CreateTable<CupScheduleRec>();
    database.CreateTable<StadiumBuildingRec>();
    database.CreateTable<StadiumBuildTimesRec>();
    database.CreateTable<StadiumPieceCapacitiesRec>();
    database.CreateTable<SuperCupEntrantDataRec>();
    database.CreateTable<TransferWindowRec>();
    database.CreateTable<TransferTierRec>();

    addLeagues(world, database);
    addWindows(world, database);
    addTiers(world, database);
    addLeagueCalendar(world, database);
    addCupRounds(world, database);
    addContinentalRounds(world, database);
    const std::vector<Stand> stands = addStands(world, database);
    for (const Club& club : world.clubs) {
        StadiumBuildingRec ground = build(club, stands);
        database.Insert(ground);
    }
    database.Commit();
}

} // namespace worldgen

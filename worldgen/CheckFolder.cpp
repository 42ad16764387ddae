/*
 * Checks a whole world folder in steps: first the world text, then the static database against
 * that text, then the names. DatabaseInspector walks through the tables, compares their ids with
 * the WorldFile and collects a problem for each rule that is broken. checkFolder() stops after the
 * text if that has problems, since the later steps look up its clubs, leagues and countries. A
 * broken rule becomes a problem in the list, whereas a file that can't be read is thrown as an
 * exception.
 */
#include "WorldFile.h"

#include "core/CountryLists.h"
#include "core/DateTime.h"
#include "data/StaticDatabase.h"
#include "platform/Files.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace worldgen {
namespace {

// at() sets the place that the following expect() calls are reported under, so it has to be called
// before them. Both references must outlive the inspector.
class DatabaseInspector : public Inspector {
  public:
    DatabaseInspector(Database& database, const WorldFile& world) : database(database), world(world) {}

    void inspect() {
        inspectPartners();
        inspectWindows();
        inspectTiers();
        inspectLeagueCalendars();
        inspectCups();
        inspectContinentalRounds();
        inspectStadiums();
        for (std::size_t tables :
             {database.All<ClubDataRec>().size(), database.All<ContinentalCompEntrantDataRec>().size(),
              database.All<SuperCupEntrantDataRec>().size()}) {
            static_cast<void>(tables); // they may be empty, but reading them throws when they are missing
        }
    }

  private:
    Database& database;
    const WorldFile& world;

    // Runs a check on each row of a table, under the name of its type and the row's Id. At the end
    // the place is set back to the table, so that what is expected afterwards isn't blamed on the
    // last row.
    template <class Row, class Check>
    std::vector<Row> forEach(Check check) {
        const std::string name(records::typeName<Row>());
        const std::vector<Row> rows = database.All<Row>();
        for (const Row& row : rows) {
            at(name + ", row " + std::to_string(row.Id));
            check(row);
        }
        at(name);
        return rows;
    }

    // Finds a playable league by its id, or gives nullptr. The pointer leads into the world's own
    // rows.
    const WorldRow* league(int id) const {
        const std::vector<WorldRow>& rows = world.sections[Leagues];
        // Each league takes five rows in this section, and the first of them holds its id and
        // numbers. A step other than 5 would read clubs or honours as a league.
        for (std::size_t i = 0; i < rows.size(); i += 5) {
            if (rows[i].number(WorldColumns::League::Id) == id) return &rows[i];
        }
        return nullptr;
    }

    void inspectPartners() {
        std::set<int> leagues;
        forEach<LeagueDataRec>([&](const LeagueDataRec& row) {
            expect(league(row.leagueId), "the league must be a playable one");
            // insert() tells whether the id was new, so one call both notes the league and finds a
            // duplicate.
            expect(leagues.insert(row.leagueId).second, "a league must stand once");
            expect(row.transferTier >= 1 && row.transferTier <= 14, "the tier must be 1 to 14");
        });
        for (const WorldFile::League& one : world.leagues) {
            // Only playable leagues of the top division need partners; a second division may go
            // without.
            expect(!one.playable || one.division > 1 || leagues.contains(one.id),
                   "league " + std::to_string(one.id) + " must have partners in transfer-partners.tsv");
        }
    }

    void inspectWindows() {
        std::map<int, int> windows;
        forEach<TransferWindowRec>([&](const TransferWindowRec& row) {
            // A year without a leap day, so that 29 February is refused: it doesn't exist in every
            // year.
            constexpr int commonYear = 2019;
            const auto exists = [&](int day, int month) {
                // The month is tested first, so daysInMonth() is asked about months 1 to 12 only.
                return month >= 1 && month <= 12 && day >= 1
                       && day <= DateTime::daysInMonth(commonYear, month);
            };
            expect(exists(row.StartDay, row.StartMonth) && exists(row.EndDay, row.EndMonth),
                   "a window must begin and end on a day of every year");
            ++windows[row.AssociationId];
        });
        for (std::string_view code : Constants::g_countrydata_playable_list) {
            // A country without any window is missing from the map, and the brackets give 0 for
            // it, which fails like any other number but two.
            expect(windows[world.countryOf(std::string(code))] == 2,
                   std::string(code) + " must have two windows");
        }
    }

    // Compares each tier with the row before it, so the rows must come from the highest tier to
    // the lowest. The squad value has to fall with each step, while the lowest potential may stay
    // the same.
    void inspectTiers() {
        const TransferTierRec* above = nullptr;
        const std::vector<TransferTierRec> tiers = database.All<TransferTierRec>();
        for (const TransferTierRec& tier : tiers) {
            at("TransferTierRec, row " + std::to_string(tier.Id));
            expect(tier.MinimumSkill <= tier.MaximumSkill && tier.MinimumPotential <= tier.MaximumPotential,
                   "a minimum must not be above its maximum");
            expect(!above
                       || (tier.MinSquadValue < above->MinSquadValue
                           && tier.MinimumPotential <= above->MinimumPotential),
                   "a tier must ask for less than the one above it");
            // Points into `tiers`, which isn't changed during the loop.
            above = &tier;
        }
        at("TransferTierRec");
        expect(tiers.size() == 14, "there must be 14 tiers");
    }

    void inspectLeagueCalendars() {
        // For each league, the days that are taken. A day is a week together with midweek or not,
        // so one week can hold two rounds.
        std::map<int, std::set<std::pair<int, bool>>> rounds;
        forEach<LeagueScheduleRec>([&](const LeagueScheduleRec& row) {
            for (int week : row.week) {
                // The list of weeks ends at the first 0; what follows it isn't read.
                if (week == 0) break;
                expect(rounds[row.leagueId].insert({week, row.isMidweek}).second,
                       "a round must have a day of its own");
            }
        });
        for (const auto& [id, days] : rounds) {
            at("calendar of league " + std::to_string(id));
            const WorldRow* row = league(id);
            expect(row, "the league must be a playable one");
            if (row) {
                // Each club meets every other as often as Meetings says, one match a round: 18
                // clubs that meet twice need (18 - 1) * 2 = 34 days.
                expect(static_cast<int>(days.size())
                           == (row->number(WorldColumns::League::Clubs) - 1)
                                  * row->number(WorldColumns::League::Meetings),
                       "there must be a day for every round");
            }
        }
    }

    // Counts the clubs of all leagues of a country in the world's list, whatever their division.
    int clubsOf(int country) const {
        int clubs = 0;
        for (const WorldFile::League& league : world.leagues) {
            if (league.country == country) clubs += static_cast<int>(league.clubs.size());
        }
        return clubs;
    }

    void inspectCups() {
        std::map<int, int> countryOfCup, entrants;
        const std::vector<WorldRow>& cups = world.sections[Cups];
        // A cup takes two rows, and the first has its id and country.
        for (std::size_t i = 0; i < cups.size(); i += 2) {
            countryOfCup[cups[i].number(WorldColumns::Cup::Id)] =
                world.countryOf(cups[i].text(WorldColumns::Cup::Country));
        }
        CupScheduleRec last;
        forEach<CupScheduleRec>([&](const CupScheduleRec& row) {
            expect(countryOfCup.contains(row.cupdataid), "the cup must exist");
            // Those who go through are the winners and the clubs with a bye. Of 64 clubs with 32
            // byes, (64 - 32) / 2 + 32 = 48 go on, so with 16 new ones the next row must say 64.
            // This needs the rows of a cup to follow each other in the order of the rounds; the
            // first has nobody from before.
            const int through = row.cupdataid == last.cupdataid
                                    ? (last.numteams - last.byenumteams) / 2 + last.byenumteams
                                    : 0;
            expect(row.numteams == through + row.newTeams,
                   "a round's clubs must be the last winners and the new ones");
            expect(row.weeknum >= 0 && row.weeknum <= 255 && row.weeknum2 >= 0 && row.weeknum2 <= 255,
                   "a week must be 0 to 255");
            // Clubs that go through were counted when they entered, so adding up the new ones
            // gives the number of different clubs that the cup needs.
            entrants[row.cupdataid] += row.newTeams;
            last = row;
        });
        for (const auto& [cup, clubs] : entrants) {
            expect(clubs <= clubsOf(countryOfCup[cup]), "cup " + std::to_string(cup) + " must find "
                                                            + std::to_string(clubs)
                                                            + " clubs in its country");
        }
    }

    void inspectContinentalRounds() {
        forEach<ContinentalCompScheduleRec>([&](const ContinentalCompScheduleRec& row) {
            const std::set<std::string> stages = {"qualifiers", "groupstage", "knockout"};
            expect(stages.contains(row.compStage), "the stage must be one of the three");
            expect(row.day >= 0 && row.day <= 6, "the day must be 0 to 6");
        });
    }

    void inspectStadiums() {
        constexpr int numLevels = 9;
        // Takes the list by value, as it is sorted here. After that, level n must stand at place
        // n: 0, 1, 2, 2 fails at place 3. The size is tested first, which keeps the index within
        // the list.
        const auto expectLevels = [&](std::vector<int> levels) {
            std::ranges::sort(levels);
            bool complete = levels.size() == numLevels;
            for (int level = 0; complete && level < numLevels; ++level) complete = levels[level] == level;
            expect(complete, "there must be one row for each level from 0 to 8");
        };
        std::vector<int> levels;
        forEach<StadiumPieceCapacitiesRec>([&](const auto& row) { levels.push_back(row.pieceId); });
        // Hands over the levels and leaves the list empty for the next table.
        expectLevels(std::exchange(levels, {}));
        forEach<StadiumBuildTimesRec>([&](const auto& row) { levels.push_back(row.level); });
        expectLevels(levels);
        std::set<int> clubs;
        forEach<StadiumBuildingRec>([&](const StadiumBuildingRec& row) {
            expect(world.clubDataIds.contains(row.clubId) && clubs.insert(row.clubId).second,
                   "the club must exist and stand once");
            // The highest of all stands and of all roofs is enough to judge the row.
            expect(std::ranges::max(row.stand) < numLevels && std::ranges::max(row.roof) <= 1,
                   "a stand must have level 0 to 8 and roof 0 or 1");
        });
    }
};

// Looks for a name for each data id of the world. Names for ids that the world doesn't have are
// allowed. Text that isn't JSON, or lacks a key, throws out of here.
void checkNames(const std::string& file, const std::string& text, const char* kind,
                const std::set<int>& dataIds, Problems& problems) {
    std::set<int> named;
    const nlohmann::json pack = nlohmann::json::parse(text);
    for (const auto& entry : pack.at(kind)) {
        // People are known by having a Surname; clubs have a Name instead.
        const bool isPerson = entry.contains("Surname");
        const std::string name = entry.at(isPerson ? "Surname" : "Name");
        if (name.empty()) problems.push_back(file + ", " + kind + ": a name must not be empty");
        named.insert(entry.at("ID").get<int>());
    }
    // Both are sets and thus sorted, which includes() needs. One message stands for all the
    // missing names of a kind.
    if (!std::ranges::includes(named, dataIds)) {
        problems.push_back(file + ", " + kind + ": everybody must have a name");
    }
}

} // namespace

Problems checkFolder(const std::filesystem::path& folder) {
    const auto read = [&](const char* name) {
        auto text = Files::Read(folder / name);
        if (!text) throw std::runtime_error(std::string(name) + " can't be read");
        return *text;
    };
    const std::string text = read("DataFile-2019-03");
    Problems problems = checkWorldText(text);
    // Also keeps a text of broken shape away from the constructor below, which would throw:
    // checkWorldText() has already turned that into a problem.
    if (!problems.empty()) return problems;

    const WorldFile world(text);
    Database database(folder / "KXD_StaticData.db", true);
    DatabaseInspector inspector(database, world);
    inspector.inspect();
    problems = inspector.problems;

    const std::string names = read("default_datapack");
    checkNames("default_datapack", names, "PlayerData", world.playerDataIds, problems);
    checkNames("default_datapack", names, "ClubData", world.clubDataIds, problems);
    checkNames("default_datapack", names, "ManagerData", world.managerDataIds, problems);
    return problems;
}

} // namespace worldgen

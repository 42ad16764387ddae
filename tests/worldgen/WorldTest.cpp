#include "Check.h"
#include "Output.h"

#include "platform/Files.h"
#include "support/OwnDevice.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <set>
#include <stdexcept>

using namespace worldgen;

namespace {

const std::string& text() {
    static const std::string world = Files::ReadResource("DataFile-2019-03");
    return world;
}

// Replaces a field, or the whole row when it is -1.
std::string changed(int section, int row, int field, const std::string& value) {
    const auto find = [&](char end, std::size_t start, int count) {
        while (count-- > 0) start = text().find(end, start) + 1;
        return start;
    };
    std::size_t start = find('\x02', find('\x01', 0, section), row);
    std::size_t stop = text().find_first_of("\x01\x02", start);
    if (field >= 0) {
        start = find('\x03', start, field);
        stop = text().find_first_of("\x01\x02\x03", start);
    }
    return text().substr(0, start) + value + text().substr(std::min(stop, text().size()));
}

struct Fault {
    int section, row, field;
    std::string value;
    std::string problem;
};

class FaultTest : public testing::TestWithParam<Fault> {};

TEST_P(FaultTest, IsNamedWithItsRow) {
    const Fault& fault = GetParam();
    const Problems problems = checkWorldText(changed(fault.section, fault.row, fault.field, fault.value));
    EXPECT_TRUE(std::ranges::count(problems, fault.problem)) << testing::PrintToString(problems);
}

INSTANTIATE_TEST_SUITE_P(
    World, FaultTest,
    testing::Values(Fault{0, 9, 0, "99", "countries, row 10: ids must count up from 1 without a gap"},
                    Fault{1, 0, 10, "18", "leagues, row 1: the number of teams must be that of the clubs"},
                    Fault{1, 0, 6, "2",
                          "leagues, row 1: as many clubs must go down as come up, four at most"},
                    Fault{1, 0, 8, "1", "leagues, row 1: two clubs or none must play to stay up"},
                    Fault{1, 2, -1,
                          "49\x03"
                          "2020\x03"
                          "47",
                          "leagues, row 1: honours must be pairs of club and year"},
                    Fault{1, 7, 0, "84", "leagues, row 6: the last champion must have gone up"},
                    Fault{2, 3, 3, "31000", "clubs, row 4: a club must have a stadium of its own"},
                    Fault{2, 3, 30, "50", "clubs, row 4: the average rating must be that of the best eleven"},
                    Fault{2, 3, -1,
                          "4\x03"
                          "5",
                          "clubs, row 4: a row must have 35 fields, not 2"},
                    Fault{4, 41, 12, "59", "players, row 42: the potential must be the rating to 99"},
                    Fault{4, 41, 5, "2", "players, row 42: the nationality must be a real country"},
                    Fault{5, 7, 1, "1499", "registrations, row 8: the club must exist"},
                    Fault{9, 0, 5, "1",
                          "continental competitions, row 1: country 1 must have clubs that enter, by the "
                          "lists of CountryLists.h"},
                    Fault{10, 0, 1, "1499", "continental entrants, row 1: the club must exist"},
                    Fault{13, 0, 3, "30", "cups, row 1: the id must not be one of a continental competition"},
                    Fault{13, 0, -1, "", "cups, row 1: a row must not be empty"}));

} // namespace

TEST(World, OfTheBuildKeepsAllRules) {
    EXPECT_EQ(checkFolder(Files::FindResource("DataFile-2019-03")->parent_path()), Problems{});
}

TEST(World, IsTheSameEachTimeItIsMade) {
    EXPECT_EQ(worldText(makeWorld(TABLES)), text());
}

// Montevideo's "Faro Punta Carretas" would be recognised as "Faro Montevideo", whatever the order of the
// words.
TEST(World, HasNoClubWithABarredName) {
    namespace fs = std::filesystem;
    const EmptyDevice device;
    const fs::path tables = Files::DataFolder() / "tables";
    fs::copy(TABLES, tables, fs::copy_options::recursive);
    EXPECT_NO_THROW(makeWorld(tables));
    std::ofstream(tables / "barred-clubs.txt", std::ios::app) << "montevideo FARO\n";
    EXPECT_THROW(makeWorld(tables), std::runtime_error);
}

// A letter would tell the manager: "You will retire soon".
TEST(World, HasNobodyWhoseSurnameIsAPronoun) {
    const std::string names = Files::ReadResource("default_datapack");
    ASSERT_NE(names.find(R"("Surname":"Yu")"), std::string::npos);
    for (const std::string pronoun :
         {"You", "He",  "She", "We", "They", "Ich", "Du",  "Er",  "Sie",  "Wir", "Tu",
          "Il",  "Lui", "Lei", "Yo", "Eu",   "Ele", "Hij", "Dia", "Kita", "Ben", "Sen"})
        EXPECT_EQ(names.find(R"("Surname":")" + pronoun + '"'), std::string::npos) << pronoun;
}

// Beside the score of a match, the Claws of London aren't "KEN", as the club's usual name is.
TEST(World, GivesTheClubsOfItsNamePacksLettersOfTheirOwn) {
    const std::string lions = Files::ReadResource("sample-packs/101.json");
    EXPECT_NE(lions.find(R"("Name":"London Claws","ShortName":"L)"), std::string::npos);
}

// In five years the good players are those who are 20 to 28 today.
TEST(World, PromisesHardlyMoreGoodPlayersThanItHas) {
    constexpr int good = 85;
    const std::vector<Player> players = makeWorld(TABLES).players;
    const auto today = std::ranges::count_if(players, [](const Player& p) { return p.rating >= good; });
    const auto tomorrow = std::ranges::count_if(
        players, [](const Player& p) { return p.potential >= good && p.age >= 20 && p.age <= 28; });
    EXPECT_GT(10 * tomorrow, 9 * today);
    EXPECT_LT(10 * tomorrow, 12 * today);
}

// Else a wave of footballers grows old together, the stars with them, and all are worth less each year.
TEST(World, HasNoGenerationThatOutnumbersTheNext) {
    const std::vector<Player> players = makeWorld(TABLES).players;
    const auto aged = [&](int from) {
        return std::ranges::count_if(players, [&](const Player& p) { return p.age / 4 == from / 4; });
    };
    for (int age : {24, 28}) {
        EXPECT_GT(10 * aged(age), 8 * aged(age - 4)) << age;
        EXPECT_LT(10 * aged(age), 13 * aged(age - 4)) << age;
    }
    int ages = 0; // of the best fifty, who come first
    for (int place = 0; place < 50; ++place) ages += players[place].age;
    EXPECT_LT(ages, 50 * 27);
}

// Who goes up can stay there: the best third of a division, more or less, is as strong as the last above it.
TEST(World, HasDivisionsThatOverlap) {
    const World world = makeWorld(TABLES);
    for (const League& upper : world.leagues) {
        const auto lower = std::ranges::find_if(world.leagues, [&](const League& league) {
            return league.country == upper.country && league.division == upper.division + 1
                   && league.promoted;
        });
        if (lower == world.leagues.end() || !upper.relegated) continue;
        const double last = world.club(upper.clubs.back()).strength;
        const auto strong =
            std::ranges::count_if(lower->clubs, [&](int club) { return world.club(club).strength >= last; });
        const double share = static_cast<double>(strong) / static_cast<double>(lower->clubs.size());
        EXPECT_GT(share, 0.25) << lower->id;
        EXPECT_LT(share, 0.45) << lower->id;
    }
}

TEST(World, AScoreboardWritesAClubAsItsCountryDoes) {
    const std::map<std::string, std::string> written = {
        {"Giresun Yeşilspor", "GİR"},  {"Wrzeciono Łódź", "ŁÓD"},
        {"Alssund Sønderborg", "SØN"}, {"Phönix Köln", "KÖL"},
        {"Sporting Cádiz", "CAD"},     {"Guanabara Rio", "GUA"}}; // one of three in Rio
    std::size_t found = 0;
    for (const Club& club : makeWorld(TABLES).clubs) {
        const auto name = written.find(club.name);
        if (name == written.end()) continue;
        EXPECT_EQ(club.shortName, name->second);
        ++found;
    }
    EXPECT_EQ(found, written.size());
}

// Rows are added one by one, as a newcomer would; each time the next missing one is named.
TEST(World, ANewCountryNeedsARowInEachTable) {
    const EmptyDevice device;
    const std::filesystem::path tables = Files::DataFolder() / "tables";
    std::filesystem::copy(TABLES, tables, std::filesystem::copy_options::recursive);
    const auto add = [&](const char* table, const std::string& rows) {
        std::ofstream(tables / table, std::ios::app) << rows;
    };
    const auto fault = [&] {
        try {
            makeWorld(tables);
        } catch (const std::runtime_error& error) {
            return std::string(error.what());
        }
        return std::string();
    };
    add("countries.tsv", "999\tVLD\tValdoria\tUruguayan\t2\t3\t-30\t-57\t112233\targentine\n");
    add("leagues.tsv", "255\tVLD\t1\t2\t0\t0\t0\t0\t0\t0\t80\t70\t1\n");
    std::string clubs = "league 255\n";
    for (int club = 1; club <= 20; ++club) clubs += "Club " + std::to_string(club) + "\tValdor\n";
    add("clubs/VLD.txt", clubs);
    EXPECT_EQ(fault(), "towns.tsv has no row for VLD Valdor");
    add("towns.tsv", "VLD\tValdor\t-30.1\t-57.1\n");
    EXPECT_EQ(fault(), "football.tsv has no row for VLD");
    add("football.tsv", "VLD\t60\t84\t1891-1930\tARG BRA\n");
    const World world = makeWorld(tables);
    EXPECT_TRUE(world.topDivision("VLD").playable);
    std::set<std::string> shortNames;
    for (const int club : world.topDivision("VLD").clubs) shortNames.insert(world.club(club).shortName);
    EXPECT_EQ(shortNames.size(), 20u);
}

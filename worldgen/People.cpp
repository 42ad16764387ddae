// Players and managers: who they are, how good they are, and whom they work for.
#include "Dice.h"
#include "Table.h"
#include "World.h"

#include "core/DateTime.h"
#include "core/FirstSeasonAwards.h"
#include "core/Numbers.h"
#include "core/PlayerConstants.h"
#include "tactics/FormationData.h"
#include "tactics/SlotPositions.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <set>
#include <stdexcept>

namespace worldgen {
namespace {

// People who share their names, and mostly their looks.
struct People {
    std::vector<std::string> forenames, surnames;
    int height = 181;
    std::vector<int> skins, hairs;
    std::vector<std::string> families{""}; // the first stands for their own names
    std::vector<double> shares{100};
};

// Players of one position.
struct Kind {
    int position = 0, allround = 0; // what a specialist plays, and what one plays who fills in
    int height = 0;
    bool left = false;
    std::vector<int> styles;

    bool isKeeper() const { return position == Constants::PLAYER_POS_GK; }
    bool defends() const {
        return (position & (Constants::PLAYER_POS_D | Constants::PLAYER_POS_DML | Constants::PLAYER_POS_DMR))
               != 0;
    }
};
using Eleven = std::array<const Kind*, 11>; // by slot of the formation

// One place in a squad: whoever stands in that slot of the club's formation, or could.
struct Place {
    int shirt = 0, slot = 0;
    std::string role;
};

struct Source { // of a country's players
    double home = 60;
    std::vector<int> elsewhere; // nearest first
};

long secondsSince1970(const DateTime& date) {
    return static_cast<long>((date - DateTime(1970, 1, 1)).ticks / TimeSpan::TicksPerSecond);
}

constexpr int StrongClub = 84;

class Hiring {
  public:
    explicit Hiring(World& world) : world(world) {
        for (const Table::Row& row : Table(world.tables / "people.tsv")) {
            People& people = peoples[row.text("names")];
            people.height = row.number("height");
            people.skins = row.numbers("skin");
            people.hairs = row.numbers("hair");
            for (const std::string& family : row.words("mix")) {
                const std::vector<std::string> parts = split(family, ':');
                people.families.push_back(parts.at(0));
                people.shares.push_back(std::stod(parts.at(1)));
                people.shares[0] -= people.shares.back();
            }
            readNames(people, row.text("names"));
        }
        for (const Table::Row& row : Table(world.tables / "squad.tsv")) {
            places.push_back(
                {.shirt = row.number("shirt"), .slot = row.number("slot"), .role = row.text("role")});
        }
        for (const Table::Row& row : Table(world.tables / "positions.tsv")) {
            kinds.push_back({.position = row.number("position"),
                             .allround = row.number("allround"),
                             .height = row.number("height"),
                             .left = row.text("foot") == "left",
                             .styles = row.numbers("styles")});
        }
        for (const Table::Row& row : Table(world.tables / "football.tsv")) {
            Source& source = sources[world.country(row.text("country")).id];
            source.home = row.number("home");
            for (const std::string& code : row.words("elsewhere")) {
                source.elsewhere.push_back(world.country(code).id);
            }
        }
    }

    void fillSquad(Club& club, const League& league) {
        Dice dice("squad", club.id);
        constexpr std::size_t smallest = 22;
        const std::size_t size = league.playable ? places.size() - dice.number(0, 3) : smallest;
        const Eleven eleven = elevenOf(club.formation);
        for (const Place& place : placesOf(club, size)) {
            Player player = makePlayer(dice, place, *eleven[place.slot], club.strength);
            player.country = nationality(dice, club.country, league.division);
            name(dice, player, player.country);
            player.club = club.id;
            world.players.push_back(player);
        }
        // Each club has somebody whom the crowd comes to see, this year and for some to come.
        constexpr int starters = 11;
        const auto isInHisPrime = [](const Player& player) { return player.age >= 23 && player.age <= 26; };
        const std::size_t first = world.players.size() - size;
        Player* star = &world.players[first + dice.number(5, starters - 1)];
        for (int shirt = 1; !isInHisPrime(*star) && shirt < starters; ++shirt)
            star = &world.players[first + shirt];
        star->rating = std::min(99, star->rating + dice.number(2, 5));
        star->potential = std::max(star->potential, star->rating);
        if (league.playable && club.strength >= StrongClub) addTalents(club, league, static_cast<int>(size));
    }

    // Out of work: honest professionals, and some youngsters whom nobody took.
    void addFreeAgent(int number) {
        Dice dice("free agent", number);
        const Place& place = dice.pick(places);
        Player player = makePlayer(dice, place, dice.around(70, 5));
        constexpr int modest = 78; // a greater talent has a club
        player.potential = std::min(player.potential, std::max(player.rating, modest));
        const League& league = dice.pick(world.leagues);
        player.country = nationality(dice, league.country, 2);
        name(dice, player, player.country);
        player.shirt = 0;
        world.players.push_back(player);
    }

    void addManager(int club) {
        const int number = static_cast<int>(world.managers.size()) + 1;
        Dice dice("manager", number);
        constexpr int firstDataId = 500; // unlike the id, so that nobody takes one for the other
        Manager manager{.id = number, .dataId = number + firstDataId, .club = club};
        int home = 0;
        if (club) {
            const Club& employer = world.club(club);
            home = employer.country;
            manager.formation = employer.formation;
            manager.rating = std::clamp(static_cast<int>(employer.strength + dice.around(0, 2.5)), 50, 97);
        } else {
            home = dice.pick(world.leagues).country;
            manager.rating = dice.number(60, 86);
        }
        manager.country = dice.percent(72) ? home : nationality(dice, home, 1);
        manager.born = birthday(dice, static_cast<int>(dice.around(50, 5)));
        const auto& [forename, surname] = fullName(dice, manager.country).first;
        manager.forename = forename;
        manager.surname = surname;
        world.managers.push_back(manager);
    }

  private:
    World& world;
    std::map<std::string, People> peoples;
    std::vector<Kind> kinds;
    std::vector<Place> places;
    std::map<int, Source> sources;
    std::set<std::string> taken; // full names

    // Behind its eleven each club is weak and young in other places: whom it can spare plays anywhere.
    std::vector<Place> placesOf(const Club& club, std::size_t size) const {
        std::vector<Place> squad(places.begin(), places.begin() + static_cast<std::ptrdiff_t>(size));
        std::vector<Place*> others;
        for (Place& place : squad) {
            if (place.role != "starter" && place.slot != 0) others.push_back(&place);
        }
        Dice dice("places", club.id);
        for (Place* place : others) std::swap(place->slot, dice.pick(others)->slot);
        return squad;
    }

    // Strong clubs have more talents than places: who can't play yet may go elsewhere for a season.
    void addTalents(const Club& club, const League& league, int size) {
        constexpr int fullSquad = 33, firstShirt = 30, below = 8; // what the club is used to
        Dice dice("talents", club.id);
        for (int talent = 0; size + talent < fullSquad; ++talent) {
            Place place;
            do place = dice.pick(places);
            while (place.slot == 0); // of keepers it has enough
            place.role = "youth";
            place.shirt = firstShirt + talent;
            Player player = makePlayer(dice, place, club.strength - below);
            player.country = nationality(dice, club.country, league.division);
            name(dice, player, player.country);
            player.club = club.id;
            world.players.push_back(player);
        }
    }

    void readNames(People& people, const std::string& name) {
        for (const std::string& line : readLines(world.tables / "names" / (name + ".txt"))) {
            const std::size_t colon = line.find(": ");
            auto& list = line.substr(0, colon) == "first" ? people.forenames : people.surnames;
            for (std::size_t start = colon + 2; start < line.size();) {
                const std::size_t end = std::min(line.find(", ", start), line.size());
                list.push_back(line.substr(start, end - start));
                start = end + 2;
            }
        }
    }

    // Most play in their own country; lower divisions hire fewer foreigners.
    int nationality(Dice& dice, int country, int division) {
        const Source& source = rowOf(sources, country, "football.tsv", world.country(country).code);
        const double home = std::min(94.0, source.home + (100 - source.home) * 0.45 * (division - 1));
        if (dice.percent(home)) return country;
        std::vector<double> weights;
        for (std::size_t i = 0; i < source.elsewhere.size(); ++i) weights.push_back(1.0 / (i + 2.5));
        return source.elsewhere[dice.weighted(weights)];
    }

    std::pair<std::pair<std::string, std::string>, const People*> fullName(Dice& dice, int country) {
        const std::string& own = world.country(country).names;
        const People& people = rowOf(peoples, own, "people.tsv", own);
        const std::string& other = people.families[dice.weighted(people.shares)];
        const People& family = other.empty() ? people : rowOf(peoples, other, "people.tsv", other);
        for (int attempt = 0;; ++attempt) {
            const std::string& forename =
                dice.pick(other.empty() || dice.percent(60) ? family.forenames : people.forenames);
            const std::string& surname = dice.pick(family.surnames);
            constexpr int patience = 6; // small countries have namesakes
            if (taken.insert(forename + " " + surname).second || attempt == patience) {
                return {{forename, surname}, &family};
            }
        }
    }

    void name(Dice& dice, Player& player, int country) {
        // Other lists of names leave the players as they were.
        Dice own("name", dice.number(0, 1'000'000'000));
        const auto& [names, family] = fullName(own, country);
        player.forename = names.first;
        player.surname = names.second;
        player.skin = own.pick(family->skins);
        player.hair = own.pick(family->hairs);
        player.hairStyle = hairFor(player);
        player.height = std::clamp(player.height + family->height - 181, 163, 205);
        player.weight = static_cast<int>(player.height * player.height / 10000.0 * dice.around(23, 0.7));
    }

    // Curls and braids grow on some heads, long and straight hair on others; nobody young is bald.
    static int hairFor(const Player& player) {
        enum { Long = 2, Afro, Bald, Tail = 6, Fringe, Short, Shaved, Braids };
        constexpr int young = 25;
        const bool isCurly = player.skin == 2 || player.skin == 3 || player.skin == 5;
        switch (player.hairStyle) {
        case Long:
            return isCurly ? Braids : Long;
        case Tail:
            return isCurly ? Afro : Tail;
        case Fringe:
            return isCurly ? Shaved : Fringe;
        case Afro:
            return isCurly ? Afro : Fringe;
        case Braids:
            return isCurly ? Braids : Short;
        case Bald:
            return player.age < young ? Shaved : Bald;
        default:
            return player.hairStyle;
        }
    }

    long birthday(Dice& dice, int age) {
        // One who is `age` on the first of July
        const DateTime youngest(FirstSummer - age, 7, 1);
        return secondsSince1970(youngest) - dice.number(0, 364) * 86400L;
    }

    // The specialists whom a formation asks for: of those at home in a slot, one whom it has fewest of.
    Eleven elevenOf(int formation) const {
        Eleven eleven{};
        const std::array<int, 11> positions = FormationData::PositionsOfBuiltIn(formation);
        // Full backs leave no work for wing backs: in front of them play wide midfielders.
        const int idle = positions[1] & Constants::PLAYER_POS_DR
                             ? Constants::PLAYER_POS_DML | Constants::PLAYER_POS_DMR
                             : 0;
        for (std::size_t slot = 0; slot < eleven.size(); ++slot) {
            const FormationPosData cell = FormationData::builtIns[formation].slots[slot];
            const int atHome = positions[slot] & FormationData::g_black_gridpos[cell.y][cell.x] & ~idle;
            auto fewest = eleven.size();
            for (const Kind& kind : kinds) {
                const auto taken = static_cast<std::size_t>(std::ranges::count(eleven, &kind));
                if (!(kind.position & atHome) || taken >= fewest) continue;
                fewest = taken;
                eleven[slot] = &kind;
            }
        }
        return eleven;
    }

    // About as many of each age as the seasons to come will have: newcomers join at 17, most stop at 33.
    static int ageFor(Dice& dice, const Place& place, bool isKeeper) {
        constexpr int grown = 20;
        const int keeper = isKeeper ? 2 : 0;
        if (place.role == "youth") return dice.number(16, grown);
        if (place.role != "starter") return dice.number(18, 33) + keeper;
        const int age = static_cast<int>(dice.around(26.5 + keeper, 4));
        return age < 18 ? dice.number(18, grown) : std::min(age, 37);
    }

    // For the formation of any club
    Player makePlayer(Dice& dice, const Place& place, double strength) {
        const Eleven eleven = elevenOf(dice.pick(world.clubs).formation);
        return makePlayer(dice, place, *eleven[place.slot], strength);
    }

    Player makePlayer(Dice& dice, const Place& place, const Kind& kind, double strength) {
        static const std::map<std::string, double> below = {
            {"starter", 0}, {"bench", 3.5}, {"reserve", 7}, {"youth", 12}};
        Player player;
        player.position = place.role == "bench" || place.role == "reserve" ? kind.allround : kind.position;
        player.preferred = kind.position;
        player.style = dice.pick(kind.styles);
        player.shirt = place.shirt;
        player.age = ageFor(dice, place, kind.isKeeper());
        player.born = birthday(dice, player.age);
        const double spread = place.role == "starter" ? 1.8 : place.role == "youth" ? 4 : 2;
        constexpr int grown = 22;
        const double greenness = 1.4 * std::max(0, grown - player.age);
        const double level = strength - std::max(below.at(place.role), greenness);
        player.rating = std::clamp<int>(std::lround(dice.around(level, spread)), 60, 99);
        setPotential(dice, player, strength, kind.isKeeper());
        if (kind.defends()) { // the very best players of the world are those who score and create
            player.rating = std::min(player.rating, 95);
            player.potential = std::min(player.potential, 97);
        }
        constexpr int veteran = 30; // as a star he would stay one, and all stars would grow old with him
        if (player.age >= veteran) {
            player.rating = std::min(player.rating, 92);
            player.potential = std::min(player.potential, 92);
        }
        const std::vector<double> feet = // right, left, both
            kind.left ? std::vector<double>{10, 82, 8} : std::vector<double>{80, 12, 8};
        player.foot = dice.weighted(feet);
        player.height = static_cast<int>(std::lround(dice.around(kind.height, 2.6)));
        player.hairStyle = dice.pick(std::vector<int>{1, 1, 7, 7, 8, 8, 9, 2, 3, 4, 5, 6, 10});
        player.beard = dice.pick(std::vector<int>{1, 1, 1, 2, 2, 3, 4, 5, 6});
        player.loyalty = std::clamp<int>(std::lround(dice.around(5.5, 2.2)), 1, 10);
        player.lastTransfer = secondsSince1970(DateTime(FirstSummer - dice.number(1, 5), 7, 1))
                              + dice.number(0, 60) * 86400L - 86400L * 62;
        return player;
    }

    // What a youngster can still learn shrinks with each year; a strong club's youngsters promise more. Grown
    // players are nearly as good as they get, the best of them most: or in five years there would be a third
    // more good players than today.
    static void setPotential(Dice& dice, Player& player, double strength, bool keeper) {
        const int finished = keeper ? 30 : 27;
        const int years = std::max(0, finished - player.age);
        const double room = std::clamp((97 - player.rating) / 7.0, 0.0, 1.0);
        const double yearly = player.age <= 20 ? 0.55 : 0.3 * room;
        double growth = years * yearly * std::max(0.0, dice.around(1, player.age <= 20 ? 0.6 : 1));
        if (player.age <= 21) { // some will be what their club is used to
            const bool isTalent = dice.percent(player.age <= 18 ? 45 : 20);
            growth = std::max(growth, strength - player.rating + dice.around(isTalent ? 0 : -7, 3));
        }
        player.potential = std::clamp<int>(player.rating + std::lround(growth), player.rating, 99);
        player.declining = player.age >= (keeper ? 34 : 32) && dice.percent(70);
    }
};

// The best come first; the places that belong to the best fifty have ids that the game knows.
void numberPlayers(World& world) {
    std::ranges::stable_sort(world.players, [](const Player& one, const Player& other) {
        return std::pair(one.rating, one.potential) > std::pair(other.rating, other.potential);
    });
    const auto& stars = Constants::CONST_FIRST_SEASON_ZAVA50;
    const std::set<int> known(stars.begin(), stars.end());
    int next = 1000;
    for (std::size_t place = 0; place < world.players.size(); ++place) {
        Player& player = world.players[place];
        player.id = static_cast<int>(place) + 1;
        if (place < stars.size()) {
            player.dataId = stars[place];
        } else {
            while (known.contains(++next)) {
            }
            player.dataId = next;
        }
        if (player.club) world.club(player.club).squad.push_back(static_cast<int>(place));
    }
}

void rate(const World& world, Club& club) {
    constexpr int eleven = 11;
    double sum = 0;
    for (int place = 0; place < eleven; ++place) sum += world.players[club.squad.at(place)].rating;
    club.averageRating = static_cast<int>(roundHalfEven(sum / eleven));
}

// A few youngsters of strong clubs play elsewhere in their country this year.
void lend(World& world) {
    Dice dice("loans", 1);
    constexpr int loans = 60;
    std::set<int> lenders;
    for (int made = 0; made < loans;) {
        const League& league = dice.pick(world.leagues);
        const auto lower = std::ranges::find_if(world.leagues, [&](const League& other) {
            return other.country == league.country && other.division == league.division + 1 && other.playable;
        });
        if (lower == world.leagues.end()) continue;
        const Club& from = world.club(dice.pick(league.clubs));
        const Club& to = world.club(dice.pick(lower->clubs));
        const auto youngster = std::ranges::find_if(from.squad, [&](int place) {
            const Player& player = world.players[place];
            return player.age <= 21 && player.shirt > 21 && player.rating <= to.averageRating + 3;
        });
        if (youngster == from.squad.end() || !lenders.insert(from.id).second) continue;
        Player& player = world.players[*youngster];
        player.loanClub = to.id;
        player.shirt = 40 + made % 50; // free at both clubs
        ++made;
    }
}

} // namespace

void hirePeople(World& world) {
    Hiring hiring(world);
    for (const League& league : world.leagues) {
        for (int id : league.clubs) hiring.fillSquad(world.club(id), league);
    }
    constexpr int freeAgents = 600;
    for (int number = 1; number <= freeAgents; ++number) hiring.addFreeAgent(number);
    numberPlayers(world);
    for (Club& club : world.clubs) rate(world, club);
    lend(world);

    for (const Club& club : world.clubs) hiring.addManager(club.id);
    constexpr int managersWithoutClub = 50;
    for (int i = 0; i < managersWithoutClub; ++i) hiring.addManager(0);
}

} // namespace worldgen

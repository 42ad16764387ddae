// Clubs: where they stand, how strong and how big they are, and what they wear.
#include "ColourDistance.h"
#include "Dice.h"
#include "Table.h"
#include "World.h"

#include "core/Text.h"

#include <unicode/locid.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <set>
#include <stdexcept>

namespace worldgen {
namespace {

struct Town {
    double latitude = 0, longitude = 0;
};
using Towns = std::map<std::string, Town>; // by country code and name

Towns readTowns(const World& world) {
    Towns towns;
    for (const Table::Row& row : Table(world.tables / "towns.tsv")) {
        towns[row.text("country") + " " + row.text("town")] = {row.decimal("latitude"),
                                                               row.decimal("longitude")};
    }
    return towns;
}

std::set<std::string> wordsOf(const std::string& name) {
    std::string plain = ToLower(RemoveDiacritics(name));
    std::ranges::replace(plain, '-', ' ');
    const std::vector<std::string> words = split(plain, ' ');
    return {words.begin(), words.end()};
}

// Names that real clubs bear or have borne, in football or another sport. Whatever stands around and between
// their words, they stay recognisable.
class BarredNames {
  public:
    explicit BarredNames(const World& world) {
        for (const std::string& name : readLines(world.tables / "barred-clubs.txt"))
            barred.push_back(wordsOf(name));
    }
    bool has(const std::string& club, const std::string& town) const {
        const std::set<std::string> words = wordsOf(club + " " + town);
        return std::ranges::any_of(barred,
                                   [&](const auto& name) { return std::ranges::includes(words, name); });
    }

  private:
    std::vector<std::set<std::string>> barred;
};

// A country's clubs stand in clubs/CODE.txt under the heading of their league, strongest first: name, town,
// and the data id where the game knows the club by one.
void readClubs(World& world, const std::string& code, const Towns& towns, const BarredNames& barred) {
    League* league = nullptr;
    for (const std::string& line : readLines(world.tables / "clubs" / (code + ".txt"))) {
        if (line.starts_with("league ")) {
            league = &world.league(std::stoi(line.substr(7)));
            continue;
        }
        const std::vector<std::string> fields = split(line, '\t');
        if (!league) throw std::runtime_error(code + ".txt must begin with a league, such as 'league 28'");
        if (fields.size() < 2) throw std::runtime_error(code + ".txt: " + line + " needs a town");
        const Town& town = rowOf(towns, code + " " + fields[1], "towns.tsv", code + " " + fields[1]);
        if (barred.has(fields[0], fields[1])) throw std::runtime_error(code + ": " + fields[0] + " is real");
        world.clubs.push_back({.dataId = fields.size() > 2 ? std::stoi(fields[2]) : 0,
                               .name = fields[0],
                               .town = fields[1],
                               .country = league->country,
                               .league = league->id,
                               .latitude = town.latitude,
                               .longitude = town.longitude});
    }
}

// Ids are data ids where those are small enough; the others get what is left.
void numberClubs(World& world) {
    constexpr int firstLargeId = 1500;
    std::set<int> taken;
    for (const Club& club : world.clubs) {
        if (club.dataId && !taken.insert(club.dataId).second) {
            throw std::runtime_error("Two clubs have the data id " + std::to_string(club.dataId));
        }
    }
    int next = 1;
    const auto nextFree = [&] {
        while (taken.contains(next)) ++next;
        return next++;
    };
    for (Club& club : world.clubs) {
        if (club.dataId == 0) club.dataId = nextFree();
        club.id = club.dataId < firstLargeId ? club.dataId : nextFree();
    }
    for (std::size_t place = 0; place < world.clubs.size(); ++place) {
        Club& club = world.clubs[place];
        club.stadium = static_cast<int>(place) + 1;
        world.clubPlace[club.id] = place;
        world.league(club.league).clubs.push_back(club.id);
    }
}

int roundTo(double value, int step) {
    return static_cast<int>(value / step + 0.5) * step;
}

struct Crowds {
    int percent = 60; // of what a club of that strength draws elsewhere
    int founded[2] = {1890, 1960};
};

std::map<int, Crowds> readCrowds(const World& world) {
    std::map<int, Crowds> crowds;
    for (const Table::Row& row : Table(world.tables / "football.tsv")) {
        const std::vector<int> founded = row.numbers("founded");
        crowds[world.country(row.text("country")).id] = {row.number("crowd"),
                                                         {founded.front(), founded.back()}};
    }
    return crowds;
}

// Small clubs are closer to the big ones on the pitch than in what they are: from here down, a point of
// strength makes the more of a difference.
double statureOf(double strength) {
    constexpr double big = 86, steepness = 1.6;
    return strength >= big ? strength : big - (big - strength) * steepness;
}

// A league's few giants stand well above its middle.
void setStrength(World& world, League& league, const Crowds& crowds) {
    const int last = std::max(1, static_cast<int>(league.clubs.size()) - 1);
    for (int place = 0; place <= last; ++place) {
        Club& club = world.club(league.clubs[place]);
        Dice dice("club", club.id);
        const double height = std::pow(1 - static_cast<double>(place) / last, 1.5);
        club.strength = league.worst + (league.best - league.worst) * height;
        club.stature = statureOf(club.strength);
        club.reputation = std::clamp(static_cast<int>(std::lround((club.stature - 57.5) / 1.7)), 1, 20);
        club.coefficient = std::clamp(static_cast<int>((club.stature - 64) * 3.4), 1, 99);
        const double fans =
            4000 * std::exp(0.092 * (club.stature - 62)) * crowds.percent / 100 * dice.around(1, 0.1);
        club.fans = std::max(600, roundTo(fans, 10));
        const double seats = std::clamp(fans * dice.around(1.1, 0.06), 1500.0, 88000.0);
        club.seats = roundTo(seats, seats < 10000 ? 50 : 10);
        club.founded = dice.number(crowds.founded[0], crowds.founded[1]);
        // Who wants to win plays with three in attack or more: two alone would score fifty goals a season
        // each. Whoever takes the club over finds most players at home in the formation that he begins with.
        static const std::vector<int> bold = {1, 9, 10, 13, 15, 16, 19, 26}, careful = {0, 14, 17};
        club.formation = dice.pick(2 * place < last || dice.percent(50) ? bold : careful);
        club.style = dice.number(0, 2) + (2 * place < last ? 0 : 3);
    }
}

struct Kit {
    std::string home, trim;
    double share = 0;
};

// No two clubs of a league wear the same, and whoever meets a club in its own colour changes into another.
void dress(World& world, const League& league, const std::vector<Kit>& kits) {
    static const std::vector<std::vector<int>> designs = {
        {1, 2, 3, 5, 8}, {48, 49, 50, 53, 60}, {44, 46, 79, 92}, {14, 17, 18, 87}, {21, 22, 24, 71}};
    std::vector<double> shares;
    for (const Kit& kit : kits) shares.push_back(kit.share);
    for (int id : league.clubs) {
        Club& club = world.club(id);
        Dice dice("kit", id);
        const int home = dice.weighted(shares);
        shares[home] = 0;
        club.home = kits[home].home;
        club.homeTrim = kits[home].trim;
        const int design = dice.percent(55) ? 0 : dice.number(1, 4);
        club.kit = dice.pick(designs[design]);
        constexpr double clearlyDifferent = 180;
        do {
            const Kit& away = dice.pick(kits);
            club.away = away.home;
            club.awayTrim = away.trim;
        } while (colourDistance(club.home, club.away) < clearlyDifferent);
        club.awayKit = dice.pick(designs[0]);
    }
}

// As a scoreboard of the country writes them. Where the alphabet has letters such as Ö, Ş or Ł, they stay;
// elsewhere a mark is an accent, and capitals go without.
std::u16string capitalsOf(const std::string& name, const std::string& country) {
    static const std::set<std::string> ownLetters = {"AUT", "CRO", "CZE", "DEN", "GER", "NOR",
                                                     "POL", "ROM", "SCG", "SUI", "SWE", "TUR"};
    const std::string written = ownLetters.contains(country) ? name : RemoveDiacritics(name);
    const icu::Locale language = country == "TUR" ? icu::Locale("tr") : icu::Locale::getRoot(); // i is İ
    const icu::UnicodeString capitals = icu::UnicodeString::fromUTF8(written).toUpper(language);
    std::u16string letters;
    for (int i = 0; i < capitals.length(); ++i) {
        if (u_isalpha(capitals[i])) letters += capitals[i];
    }
    return letters;
}

std::string utf8(const std::u16string& letters) {
    std::string text;
    icu::UnicodeString(letters.data(), static_cast<int>(letters.size())).toUTF8String(text);
    return text;
}

// The word that no other club has in its name: of Kensington Athletic, the first.
std::string ownWord(const World& world, const Club& club) {
    for (const std::string& word : split(club.name, ' ')) {
        const auto hasWord = [&](const Club& one) { return one.name.find(word) != std::string::npos; };
        if (word.size() >= 3 && std::ranges::count_if(world.clubs, hasWord) == 1) return word;
    }
    return "";
}

// Three letters that no other club of the country has: the town's, or where two share a town, those of the
// word before it (Guanabara Rio), or its first and two of the word behind it. A club that isn't called after
// its town has those of its own word.
void abbreviate(World& world, const League& league, std::set<std::string>& taken) {
    std::map<std::string, int> clubsOfTown;
    for (int id : league.clubs) ++clubsOfTown[world.club(id).town];
    const auto letters = [&country = world.country(league.country).code](const std::string& name) {
        return capitalsOf(name, country);
    };
    for (int id : league.clubs) {
        Club& club = world.club(id);
        const std::u16string town = letters(club.town);
        std::vector<std::u16string> ideas;
        const bool isCalledAfterTown =
            club.name.find(club.town) != std::string::npos
            || std::ranges::any_of(split(club.name, ' '), [&](const std::string& word) {
                   return letters(word).starts_with(town.substr(0, 3)); // in the language of the country
               });
        if (!isCalledAfterTown) ideas.push_back(letters(ownWord(world, club)).substr(0, 3));
        if (isCalledAfterTown && clubsOfTown[club.town] == 1) ideas.push_back(town.substr(0, 3));
        for (const std::string& word : split(club.name, ' ')) {
            if (!isCalledAfterTown || club.town.find(word) != std::string::npos || word.size() <= 3) continue;
            const std::u16string own = letters(word);
            if (club.name.starts_with(word)) {
                ideas.push_back(own.substr(0, 3));
                ideas.push_back(own.substr(0, 1) + town.substr(0, 2));
            } else {
                ideas.push_back(town.substr(0, 1) + own.substr(0, 2));
            }
        }
        const std::u16string all = letters(club.name) + u"XYZ";
        for (std::size_t second = 1; second < all.size(); ++second) {
            for (std::size_t third = second + 1; third < all.size(); ++third) {
                ideas.push_back({all[0], all[second], all[third]});
            }
        }
        for (char16_t second = 'A'; second <= 'Z'; ++second) { // many have few letters: Club 1, Club 2
            for (char16_t third = 'A'; third <= 'Z'; ++third) ideas.push_back({all[0], second, third});
        }
        const auto free = std::ranges::find_if(ideas, [&](const std::u16string& idea) {
            constexpr std::u16string_view barred[] = {u"AYI", u"CUM", u"FUK", u"IRA", u"PIS"};
            return idea.size() == 3 && !std::ranges::count(barred, idea)
                   && taken.insert(PlainLetters(utf8(idea))).second;
        });
        if (free == ideas.end()) throw std::runtime_error("No three letters are left for " + club.name);
        club.shortName = utf8(*free);
    }
}

} // namespace

void foundClubs(World& world) {
    const Towns towns = readTowns(world);
    const BarredNames barred(world);
    std::set<int> countries;
    for (const League& league : world.leagues) {
        if (countries.insert(league.country).second) {
            readClubs(world, world.country(league.country).code, towns, barred);
        }
    }
    numberClubs(world);

    std::vector<Kit> kits;
    for (const Table::Row& row : Table(world.tables / "kits.tsv")) {
        kits.push_back({row.text("home"), row.text("trim"), static_cast<double>(row.number("share"))});
    }
    const std::map<int, Crowds> crowds = readCrowds(world);
    for (League& league : world.leagues) {
        const std::string& code = world.country(league.country).code;
        if (league.clubs.size() < 2)
            throw std::runtime_error(code + ".txt has no clubs for league " + std::to_string(league.id));
        setStrength(world, league, rowOf(crowds, league.country, "football.tsv", code));
        dress(world, league, kits);
    }
    shortenNames(world);
}

void shortenNames(World& world) {
    std::map<int, std::set<std::string>> taken; // by country
    for (const League& league : world.leagues) abbreviate(world, league, taken[league.country]);
}

} // namespace worldgen

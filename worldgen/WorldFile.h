// The world text, taken apart for its checks.
#pragma once

#include "Check.h"

#include "data/WorldColumns.h"
#include "data/WorldRow.h"
#include "data/WorldSections.h"

#include <map>
#include <set>

namespace worldgen {

using namespace WorldSections;

struct WorldFile {
    std::vector<std::vector<WorldRow>> sections;

    struct League {
        int id = 0, country = 0, division = 0;
        bool playable = true;
        std::vector<int> clubs;
    };
    std::vector<League> leagues;
    std::map<int, std::string> codeOfCountry;
    std::map<int, int> continentOfCountry;
    std::map<int, const WorldRow*> clubs, players;
    std::map<int, std::vector<const WorldRow*>> squads; // by the club that holds the registration
    std::set<int> stadiums;
    std::set<int> clubDataIds, playerDataIds, managerDataIds;

    explicit WorldFile(std::string_view text); // throws when its shape is broken
    WorldFile(const WorldFile&) = delete;
    WorldFile& operator=(const WorldFile&) = delete;
    int countryOf(const std::string& code) const; // 0 when there is none
};

std::vector<int> numbersOf(const WorldRow& row);

// The adjectives that the game can translate.
extern const std::set<std::string_view> nationalitiesWithText;

// Collects what is wrong, with its place.
class Inspector {
  public:
    Problems problems;

    void at(Section section, std::size_t row) {
        place = std::string(sectionNames[section]) + ", row " + std::to_string(row + 1);
    }
    void at(std::string where) { place = std::move(where); }
    void expect(bool holds, std::string_view rule) {
        if (!holds) problems.push_back(place + ": " + std::string(rule));
    }

  private:
    std::string place;
};

} // namespace worldgen

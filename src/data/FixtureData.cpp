#include "data/FixtureData.h"

#include "platform/Log.h"

#include <algorithm>
#include <fmt/format.h>
#include <map>
#include <utility>

namespace {

using FixtureData::Matchday;
using FixtureData::Pairing;
using FixtureData::Template;

constexpr int BergerTeams = 22;

Pairing Reversed(Pairing match) {
    return {match.away, match.home};
}

Matchday Reversed(Matchday matchday) {
    for (Pairing& match : matchday) match = Reversed(match);
    return matchday;
}

// The last team stands in the middle, the others around it in a circle. Each matchday one of them, the
// centre, meets the team in the middle; of the others, those meet who stand equally far from the centre.
Template CircleLeg(int teams) {
    const int middle = teams - 1;
    const int circle = teams - 1; // how many stand in it
    Template leg;
    for (int day = 0; day < teams - 1; ++day) {
        const int centre = day == 0 ? 0 : day == 1 ? circle - 1 : day - 1;
        Matchday matchday = {{middle, centre}};
        for (int step = 2; step < teams; step += 2)
            matchday.push_back({(centre - step + circle) % circle, (centre + step) % circle});

        const bool middleAtHome = day == 0 || (day > 1 && day % 2 == 1);
        if (!middleAtHome) {
            matchday[0] = Reversed(matchday[0]);
            std::ranges::reverse(matchday);
        }
        leg.push_back(matchday);
    }
    return leg;
}

// The pairing table of chess tournaments.
Template BergerLeg(int teams) {
    const int last = teams - 1;
    Template leg;
    for (int day = 0; day < teams - 1; ++day) {
        const int centre = day % 2 == 0 ? day / 2 : (day + last) / 2;
        Matchday matchday = {day % 2 == 0 ? Pairing{centre, last} : Pairing{last, centre}};
        for (int step = 1; step < teams / 2; ++step)
            matchday.push_back({(centre + step) % last, (centre - step + last) % last});
        leg.push_back(matchday);
    }
    return leg;
}

Template FirstLeg(int teams) {
    if (teams == 2) return {{{0, 1}}};
    if (teams == 4) return {{{0, 1}, {2, 3}}, {{3, 0}, {1, 2}}, {{2, 0}, {1, 3}}};
    return teams == BergerTeams ? BergerLeg(teams) : CircleLeg(teams);
}

// Every second leg exchanges home and away; after a Berger leg it begins with the second matchday, or most
// teams would play twice running at home or away.
Template AllLegs(int teams, int legs) {
    const Template first = FirstLeg(teams);
    Template second;
    for (const Matchday& matchday : first) second.push_back(Reversed(matchday));
    if (teams == BergerTeams) std::ranges::rotate(second, second.begin() + 1);

    Template all;
    for (int leg = 0; leg < legs; ++leg) {
        const Template& next = leg % 2 == 0 ? first : second;
        all.insert(all.end(), next.begin(), next.end());
    }
    return all;
}

using Size = std::pair<int, int>; // teams, legs

std::map<Size, Template> BuildTemplates() {
    std::map<Size, Template> templates;
    for (const auto& [teams, legs] : {Size{4, 1},
                                      {2, 2},
                                      {4, 2},
                                      {8, 2},
                                      {10, 2},
                                      {12, 2},
                                      {14, 2},
                                      {16, 2},
                                      {18, 2},
                                      {20, 2},
                                      {22, 2},
                                      {24, 2},
                                      {10, 3},
                                      {12, 3},
                                      {14, 3},
                                      {8, 4},
                                      {10, 4}})
        templates[{teams, legs}] = AllLegs(teams, legs);
    return templates;
}

Size Substitute(int legs) {
    switch (legs) {
    case 1:
        return {4, 1};
    case 3:
        return {10, 3};
    case 4:
        return {10, 4};
    default:
        return {20, 2};
    }
}

} // namespace

const FixtureData::Template& FixtureData::GetFixtureArray(int numteams, int numrounds) {
    static const std::map<Size, Template> templates = BuildTemplates();
    const auto found = templates.find({numteams, numrounds});
    if (found != templates.end()) return found->second;
    Debug::LogError(
        fmt::format("getfixturearray() - could not get a valid fixture data for {} teams playing {} rounds!",
                    numteams, numrounds));
    return templates.at(Substitute(numrounds));
}

// What a player does better than others of his kind and level: one crosses, another takes the free kicks.
#include "Dice.h"
#include "Table.h"
#include "World.h"

#include <algorithm>
#include <cmath>

namespace worldgen {
namespace {

struct Likely {
    int attribute = 0;
    double weight = 1;
};

std::map<int, std::vector<Likely>> readLikely(const std::filesystem::path& file) { // by style
    constexpr double often = 3;
    std::map<int, std::vector<Likely>> likely;
    for (const Table::Row& row : Table(file)) {
        for (int style : row.numbers("styles")) {
            for (int attribute : row.numbers("best")) likely[style].push_back({attribute, often});
            for (int attribute : row.numbers("also")) likely[style].push_back({attribute});
        }
    }
    return likely;
}

std::vector<int> inChancesOrder(Dice& dice, const std::vector<Likely>& likely) {
    std::vector<std::pair<double, int>> drawn;
    for (const auto& [attribute, weight] : likely) {
        drawn.emplace_back(-std::log(1 - dice.share()) / weight, attribute);
    }
    std::ranges::sort(drawn);
    std::vector<int> attributes;
    for (const auto& [place, attribute] : drawn) attributes.push_back(attribute);
    return attributes;
}

} // namespace

void giveStrengths(World& world) {
    constexpr int promising = 75; // of others the game reads no more than the first two
    const auto likely = readLikely(world.tables / "strengths.tsv");
    for (Player& player : world.players) {
        Dice dice(player.forename + player.surname, player.height);
        player.strengths = inChancesOrder(dice, likely.at(player.style));
        if (player.potential < promising) player.strengths.resize(2);
    }
}

} // namespace worldgen

#include "engine/team/Orders.h"

#include <algorithm>
#include <array>
#include <cstdlib>

namespace {

// Measured between equal sides (bench/run match): whoever waits back concedes less and has a longer way to
// the other goal; balls into space bring most goals. So each order has its price, and none wins by itself.
struct Rule {
    byte cInstructions::*order;
    std::array<Orders, 6> byValue; // from 1
};
constexpr std::array rules{
    Rule{&cInstructions::mentality, {{{}, {7, 0.94f}, {3.5f, 0.97f}, {}, {-3, 1.02f}, {-6, 1.05f}}}},
    Rule{&cInstructions::tempoid, {{{}, {3, 0.98f, 1.1f}, {}, {-4, 0.95f, 0.87f}}}},
    Rule{&cInstructions::pressingid, {{{}, {9, 1.03f}, {}, {-3}}}},
    Rule{&cInstructions::tacklingstyle, {{{}, {}, {-1}, {-2}}}},
    Rule{&cInstructions::backline, {{{}, {2}, {}, {-1, 0.97f}}}},
    Rule{&cInstructions::width, {{{}, {-2, 0.96f}, {}, {2, 1.07f}}}},
    Rule{&cInstructions::passingstyleid,
         {{{}, {2, 1.15f, 1, 1, 0.5f}, {}, {0, 0.9f, 0.8f, 1, 1.1f}, {2, 1.3f, 0.45f, 0.8f, 1.4f}}}},
    Rule{&cInstructions::creativity, {{{}, {0, 0.85f, 1.1f}, {}, {0, 1.2f, 0.85f}}}},
    Rule{&cInstructions::attackingstyle, {{{}, {}, {}, {}, {}, {0, 0.95f}}}},
};
// Few runners are caught offside: men who come back stop them instead.
constexpr Orders everybody{1.5f};
constexpr Orders counterattack{4, 1.05f, 0.8f};
constexpr Orders menBehindBall{5, 0.95f};
// Between equal men no formation wins or loses by itself (bench/run formations): whoever stands nearer the
// other goal gets there easily, and looks for space less. In steps of the grid, slanting ones too, of all men
// together
constexpr int stepsOf442 = 46;
constexpr float spaceByStep = 0.02f;
constexpr int fewestSteps = 41, mostSteps = 48; // of the known formations: the rule isn't true beyond them
constexpr std::array<Mentality, 6> mentalities{{
    {},
    {-8, -0.1f, -5, -0.5f, 0.6f, 0.95f},
    {-4, -0.05f, -2.5f, -0.25f, 0.7f, 0.975f},
    {},
    {4, 0.05f, 2.5f, 0.25f, 0.9f, 1.025f},
    {8, 0.1f, 5, 0.5f, 1, 1.05f},
}}; // from 1
// By distance
constexpr float shortPass[] = {0, -1, 1, 0, 6, 0.5f, 12, 0.5f, 18, -0.5f, 28, -1, 100, -1};
constexpr float anyPass[] = {0, -1, 1, 0, 10, 1, 20, 1, 40, 0, 100, 0};
constexpr float longPass[] = {0, -1, 10, -1, 18, 0, 26, 1, 40, 1, 100, 0};
constexpr std::array passingStyles{
    PassingStyle{shortPass, 15, 7, 8, 0.25f},
    PassingStyle{anyPass, 1, 10, 1, 0.5f},
    PassingStyle{longPass, 20, 11, 1, 0.55f, true},
    PassingStyle{longPass, 1, 18, 1, 0.85f, true, true, 1.2f, 1.5f},
};
constexpr float highest = -10, deepest = 12; // all together: a block stays a block

void add(Orders& all, const Orders& one) {
    all.waitsBack += one.waitsBack;
    all.spaceBall *= one.spaceBall;
    all.backPass *= one.backPass;
    all.pass *= one.pass;
    all.longBall *= one.longBall;
}

int stepsToGoal(std::span<const FormationPosData> cells) {
    using namespace FormationData;
    int steps = 0;
    for (const FormationPosData& cell : cells)
        steps += std::max(GRID_NUM_ROWS - 1 - cell.y, std::abs(cell.x - GRID_NUM_COLS / 2));
    return steps;
}

} // namespace

Orders Orders::of(const cInstructions& inst, std::span<const FormationPosData> cells) {
    Orders all = everybody;
    for (const Rule& rule : rules) add(all, rule.byValue[inst.*rule.order]);
    if (inst.counterattack) add(all, counterattack);
    if (inst.menbehindball) add(all, menBehindBall);
    const int steps = std::clamp(stepsToGoal(cells), fewestSteps, mostSteps);
    all.spaceBall *= 1 + spaceByStep * static_cast<float>(steps - stepsOf442);
    all.waitsBack = std::clamp(all.waitsBack, highest, deepest);
    return all;
}

void Orders::shift(DecisionWeights& weights) const {
    weights.spaceBall *= spaceBall;
    weights.backPass *= backPass;
    weights.pass *= pass;
    weights.longBall *= longBall;
}

const Mentality& Mentality::of(const cInstructions& inst) {
    return mentalities[inst.mentality];
}

const PassingStyle& PassingStyle::of(const cInstructions& inst) {
    return passingStyles[std::clamp<int>(inst.passingstyleid, 1, std::ssize(passingStyles)) - 1];
}

#include "engine/team/Orders.h"

#include <algorithm>
#include <array>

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
// Between equal men no formation wins or loses by itself. Where two strikers and more men behind them leave
// the middle open, to both sides, the others come back; whoever gets forward seldom looks for space more, and
// whoever does so easily less.
struct BalancedFormation {
    byte id;
    Orders orders;
};
constexpr std::array balancedFormations{
    BalancedFormation{1, {0, 1.12f}},  // 4-3-3
    BalancedFormation{2, {0, 1.1f}},   // 4-5-1
    BalancedFormation{3, {4, 1.05f}},  // 3-4-3
    BalancedFormation{4, {0, 1.15f}},  // 3-5-2
    BalancedFormation{10, {4, 1.12f}}, // 4-3-3 B
    BalancedFormation{11, {0, 1.12f}}, // 4-5-1 B
    BalancedFormation{13, {0, 0.85f}}, // 4-3-2-1
    BalancedFormation{14, {0, 0.85f}}, // 4-4-1-1
    BalancedFormation{15, {4, 0.9f}},  // 4-3-1-2
    BalancedFormation{16, {5, 0.95f}}, // 3-4-1-2
    BalancedFormation{19, {5, 1.03f}}, // 4-2-4
    BalancedFormation{20, {0, 1.04f}}, // 4-2-2-2
    BalancedFormation{22, {0, 0.87f}}, // 4-1-3-2
    BalancedFormation{24, {0, 1.16f}}, // 4-2-3-1 B
    BalancedFormation{26, {4, 0.95f}}, // 4-4-2 C
    BalancedFormation{27, {0, 1.03f}}, // 3-1-3-3
};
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

} // namespace

Orders Orders::of(const cInstructions& inst, std::span<const FormationPosData> cells) {
    Orders all = everybody;
    for (const Rule& rule : rules) add(all, rule.byValue[inst.*rule.order]);
    if (inst.counterattack) add(all, counterattack);
    if (inst.menbehindball) add(all, menBehindBall);
    for (const BalancedFormation& each : balancedFormations) {
        if (std::ranges::is_permutation(cells, FormationData::builtIns[each.id].slots)) add(all, each.orders);
    }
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

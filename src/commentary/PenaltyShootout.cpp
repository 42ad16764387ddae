#include "commentary/PenaltyShootout.h"

#include <fmt/format.h>

#include <algorithm>
#include <numeric>

namespace {

using Pair = std::array<int, 2>;

constexpr int regularTurns = 5;
constexpr int missed = 0, scored = 1, notTaken = -1;

struct ScoreChance {
    int below; // of a draw of 0 to 99
    Pair score;
};
constexpr ScoreChance scoreChances[] = {{2, {3, 0}},  {9, {3, 1}},  {20, {4, 1}}, {34, {4, 2}},
                                        {47, {4, 3}}, {66, {5, 3}}, {89, {5, 4}}, {100, {6, 5}}};

// How long it took: the first row of the score that the draw doesn't exceed
struct ShotChance {
    Pair score;
    int upTo;
    Pair shots;
};
constexpr ShotChance shotChances[] = {{{1, 0}, 99, {5, 5}}, {{2, 1}, 99, {5, 5}}, {{3, 2}, 99, {5, 5}},
                                      {{3, 0}, 66, {3, 3}}, {{3, 0}, 99, {4, 3}}, {{3, 1}, 66, {4, 4}},
                                      {{3, 1}, 99, {5, 4}}, {{4, 1}, 99, {4, 3}}, {{4, 2}, 82, {4, 4}},
                                      {{4, 2}, 99, {5, 4}}, {{4, 3}, 29, {5, 4}}, {{4, 3}, 84, {5, 5}},
                                      {{4, 3}, 99, {6, 6}}, {{5, 3}, 99, {5, 4}}, {{5, 4}, 69, {5, 5}},
                                      {{5, 4}, 99, {6, 6}}, {{6, 5}, 79, {6, 6}}, {{6, 5}, 99, {7, 7}}};

// Goals and kicks that have still to find their turn
struct Open {
    int goals = 0;
    int kicks = 0;

    int kick(int result) {
        --kicks;
        goals -= result;
        return result;
    }
    int kick(RNG& random) {
        if (goals <= 0) return kick(missed);
        if (goals >= kicks) return kick(scored);
        return kick(random.GetRand(2));
    }
};

} // namespace

void PenaltyWriterCommentary::write(commentaryData line) {
    constexpr const char* blank = "&nbsp;"; // nobody has written these lines yet
    if (finished) return;
    line.text = blank;
    account.lines.push_back(std::move(line));
}

void PenaltyWriterCommentary::penCheckScore(Pair goals, Pair wanted) {
    if (goals[0] == goals[1]) errors.emplace_back("scoresTied");
    if (goals[0] != wanted[0]) errors.emplace_back("winningScoreWrong");
    if (goals[1] != wanted[1]) errors.emplace_back("losingScoreWrong");
}

PenaltyShootout::PenaltyShootout(Side winning, Side losing, RNG& random) {
    const int draw = random.GetRand(100);
    shootoutScore = GetPenScore(draw);
    penScoreMissPositions =
        getPenScoreMissPositions(shootoutScore, getPenNumShots(shootoutScore, draw), random);
    sides = {std::move(winning), std::move(losing)};
    if (penScoreMissPositions.winner == 1) std::swap(sides[0], sides[1]);
    penaltyWriter.account.firstClub = sides[0].clubID;
    penaltyWriter.account.secondClub = sides[1].clubID;
}

Pair PenaltyShootout::GetPenScore(int draw) {
    return std::ranges::find_if(scoreChances, [&](const auto& row) { return draw < row.below; })->score;
}

Pair PenaltyShootout::getPenNumShots(Pair score, int draw) {
    const auto found = std::ranges::find_if(
        shotChances, [&](const auto& row) { return row.score == score && draw <= row.upTo; });
    return found == std::end(shotChances) ? Pair{} : found->shots;
}

// The last turn decides it; before it, nobody may be two ahead in sudden death.
PenaltyShootout::ScoreMissPositions PenaltyShootout::getPenScoreMissPositions(Pair score, Pair shots,
                                                                              RNG& random) {
    ScoreMissPositions made;
    if (shots[0] == 0) return made;
    const bool endsHalfway = shots[1] < shots[0];
    made.winner = endsHalfway ? score[0] - score[1] < 2 : random.GetRand(2);
    const int turns = shots[0], first = made.winner; // places in `score`
    made.positions.resize(turns);
    std::array<Open, 2> open{{{score[first], shots[0]}, {score[1 - first], shots[1]}}};

    Pair& last = made.positions.back();
    last = {open[0].kick(first == 0 ? scored : missed), notTaken};
    if (!endsHalfway) last[1] = open[1].kick(first == 0 ? missed : scored);
    for (int turn = turns - 2; turn >= regularTurns; --turn) {
        const bool isDry = open[0].goals <= 0 || open[1].goals <= 0;
        const int both = isDry ? missed : open[0].goals == open[0].kicks ? scored : random.GetRand(2);
        made.positions[turn] = {open[0].kick(both), open[1].kick(both)};
    }
    for (int turn = 0; turn < std::min(turns - 1, regularTurns); ++turn) {
        Pair& kicks = made.positions[turn];
        kicks[0] = open[0].kick(random);
        kicks[1] = open[1].kick(random);
    }
    return made;
}

int PenaltyShootout::isShootoutWinner(Pair score, Pair shots) {
    const int turns = shots[0] < regularTurns + 1 ? regularTurns : shots[0];
    if (score[0] + turns - shots[0] < score[1]) return 2;
    if (score[1] + turns - shots[1] < score[0]) return 1;
    return 0;
}

void PenaltyShootout::kick(int side, int turn, Pair& score) {
    const auto& taking = sides[side];
    const int result = penScoreMissPositions.positions[turn][side];
    score[side] += result == scored;
    const std::size_t takers = taking.penTakers.size();
    penaltyWriter.write({.type = "postkick",
                         .turn = turn + 1,
                         .score1 = score[0],
                         .score2 = score[1],
                         .club = taking.clubID,
                         .p1 = takers ? taking.penTakers[turn % takers] : 0,
                         .k = sides[1 - side].keeper});
}

bool PenaltyShootout::runShootout() {
    const int turns = static_cast<int>(penScoreMissPositions.positions.size());
    Pair score{}, shots{};
    for (int turn = 0; turn < turns; ++turn) {
        if (turn == 0) penaltyWriter.write({.type = "kostart", .turn = 1});
        for (const int side : {0, 1}) {
            kick(side, turn, score);
            ++shots[side];
            if (isShootoutWinner(score, shots) == 0) continue;
            penaltyWriter.finished = true;
            const bool hasMore =
                turn + 1 < turns || (side == 0 && penScoreMissPositions.positions[turn][1] != notTaken);
            if (hasMore) penaltyWriter.errors.emplace_back("wonWithKicksLeft");
            return true;
        }
    }
    penaltyWriter.penCheckScore({std::max(score[0], score[1]), std::min(score[0], score[1])}, shootoutScore);
    return false;
}

std::string PenaltyShootout::displayPenData() const {
    std::string text = fmt::format("Winner: {}\nScore :{}-{}\n", penScoreMissPositions.winner,
                                   shootoutScore[0], shootoutScore[1]);
    for (const auto& [first, second] : penScoreMissPositions.positions)
        text += fmt::format("{}  {}\n", first, second);
    return text;
}

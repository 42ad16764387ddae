// A shoot-out that nobody watches: the career's dice settle the score, how many kicks it took and who scored,
// and a writer keeps what happened, kick by kick. No match asks for it yet: those that are drawn at once take
// their score from Helpers::GetPenScore.
#pragma once

#include "core/RNG.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Keeps an account of a shoot-out. The side that shoots first comes first in every pair.
class PenaltyWriterCommentary {
  public:
    struct commentaryData {
        std::string type; // "kostart" or "postkick"
        std::string text;
        int turn = 0; // from 1
        int score1 = 0;
        int score2 = 0;
        int club = 0; // who has just kicked
        int p1 = 0;   // the player who did
        int k = 0;    // and the keeper against him
    };
    struct shootoutData {
        std::string type = "pen";
        std::vector<commentaryData> lines;
        int firstClub = 0;
        int secondClub = 0;
    };

    std::vector<std::string> errors; // what doesn't fit in the course of the kicks
    bool finished = false;           // one side has won: whatever follows isn't told

    void write(commentaryData line);
    // The final goals against those that were wanted, the winner's first
    void penCheckScore(std::array<int, 2> goals, std::array<int, 2> wanted);
    shootoutData getCommentary() const { return account; }

  private:
    friend class PenaltyShootout;
    shootoutData account;
};

class PenaltyShootout {
  public:
    struct Side {
        int clubID = 0;
        int keeper = 0;
        std::vector<int> penTakers; // players in the order of their kicks; they begin again after the last
    };
    struct ScoreMissPositions {
        std::vector<std::array<int, 2>> positions; // by turn: 1 scored, 0 missed, -1 not taken
        int winner = 0;                            // 0: the winning side shoots first; 1: the losing one
    };

    PenaltyShootout(Side winning, Side losing, RNG& random);

    std::array<int, 2> shootoutScore; // the winner's goals first
    ScoreMissPositions penScoreMissPositions;
    PenaltyWriterCommentary penaltyWriter;

    bool runShootout(); // false: nobody has won
    std::string displayPenData() const;

    // By a draw of 0 to 99
    static std::array<int, 2> GetPenScore(int draw);
    static std::array<int, 2> getPenNumShots(std::array<int, 2> score, int draw); // of whoever shoots first
    static ScoreMissPositions getPenScoreMissPositions(std::array<int, 2> score, std::array<int, 2> shots,
                                                       RNG& random);
    // 0 while it is open, otherwise 1 for the side that shoots first, 2 for the other
    static int isShootoutWinner(std::array<int, 2> score, std::array<int, 2> shots);

  private:
    std::array<Side, 2> sides; // who shoots first, and the other

    void kick(int side, int turn, std::array<int, 2>& score);
};

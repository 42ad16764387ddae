// One throat in a stand: what it shouts, as pitch, vowel and length. A few hundred of them, heard again and
// again from other places, are a crowd.
#pragma once

#include "Dice.h"

#include <vector>

namespace sounds {

enum class Vowel { A, O, U, E, I };

struct Shout {
    std::vector<Vowel> vowels; // from one to the next over the whole length
    double length = 1;         // seconds
    double pitch = 150;        // Hz of a man's voice at its highest
    double start = 0.85;       // of that pitch
    double end = 0.8;
    double peak = 0.3;    // share of the length after which it is reached
    double attack = 0.08; // seconds
    double effort = 0.5;  // 0 talks, 1 yells from the bottom of his lungs
};

std::vector<float> shout(const Shout& shout, worldgen::Dice& chance);
std::vector<float> talk(worldgen::Dice& chance); // a few syllables to the man in the next seat
std::vector<float> clap(worldgen::Dice& chance); // once
std::vector<float> whistleWithFingers(worldgen::Dice& chance);

} // namespace sounds

// Chance, from a name and a number: whatever is made of a club or league stays the same when others change.
#pragma once

#include "core/RNG.h"

#include <string_view>
#include <vector>

namespace worldgen {

class Dice {
  public:
    Dice(std::string_view what, int id) {
        std::uint64_t hash = 14695981039346656037u + static_cast<std::uint64_t>(id) * 1099511628211u;
        for (char c : what) hash = (hash ^ static_cast<unsigned char>(c)) * 1099511628211u;
        random.setSeed(static_cast<std::int32_t>((hash ^ (hash >> 32)) % 2147483646 + 1));
        random.Next();
    }

    double share() { return random.Next() / 2147483647.0; } // 0 to below 1
    int number(int from, int to) { return from + static_cast<int>(share() * (to - from + 1)); }
    bool percent(double chance) { return share() * 100 < chance; }
    // Around the middle, never further away than three times the spread.
    double around(double middle, double spread) {
        double sum = 0;
        for (int i = 0; i < 3; ++i) sum += share() * 2 - 1;
        return middle + sum * spread;
    }
    template <class T>
    const T& pick(const std::vector<T>& list) {
        return list.at(number(0, static_cast<int>(list.size()) - 1));
    }
    // A place in a list of weights.
    int weighted(const std::vector<double>& weights) {
        double sum = 0;
        for (double weight : weights) sum += weight;
        double left = share() * sum;
        for (int i = 0; i < static_cast<int>(weights.size()); ++i) {
            left -= weights[i];
            if (left < 0) return i;
        }
        return static_cast<int>(weights.size()) - 1;
    }

  private:
    Rand random;
};

} // namespace worldgen

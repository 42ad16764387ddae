// How far apart two colours are: 0 is the same, 442 is black and white.
#pragma once

#include <cmath>
#include <string>

namespace worldgen {

inline double colourDistance(const std::string& one, const std::string& other) { // six hex digits each
    double sum = 0;
    for (int at = 0; at < 6; at += 2) {
        const int step =
            std::stoi(one.substr(at, 2), nullptr, 16) - std::stoi(other.substr(at, 2), nullptr, 16);
        sum += step * step;
    }
    return std::sqrt(sum);
}

} // namespace worldgen

#include "core/RNG.h"

std::int32_t Rand::Next() {
    constexpr std::int32_t a = 16807, m = 2147483647, q = 127773, r = 2836;
    const std::int32_t hi = seed / q;
    const std::int32_t lo = seed - hi * q;
    seed = a * lo - r * hi;
    if (seed < 0) seed += m;
    if (seed == 0) seed = frig++;
    return seed;
}

float Rand::bellCurve(int n) {
    float sum = 0;
    for (int i = 0; i < n; ++i) sum += Float();
    return sum / static_cast<float>(n) - 0.5f;
}

std::int32_t RNG::GetRand(std::int32_t min, std::int32_t max) {
    return max == 0 ? 0 : min + rem32(rand.Next(), max - min + 1);
}

double RNG::GetRand(double min, double max) {
    return max == 0.0 ? 0.0 : rand.minMax(static_cast<float>(min), static_cast<float>(max));
}

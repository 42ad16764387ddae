// The career's random numbers: a Park-Miller generator that repeats exactly from its seed. Callers set a seed
// made from fixed ids, draw, and set the old seed back, to find the same value again at any later time.
#pragma once

#include "core/Numbers.h"
#include "platform/Fields.h"

#include <array>
#include <cstdint>
#include <numeric>
#include <string>
#include <utility>
#include <vector>

// The bare generator.
class Rand {
  public:
    std::int32_t seed = 0;

    Rand() = default;
    explicit Rand(std::int32_t seed) : seed(seed) {}

    // One step, 0 to 2147483646. Everything below is made of such steps.
    std::int32_t Next();

    std::int32_t getSeed() const { return seed; }
    void setSeed(std::int32_t value) { seed = value; }
    std::int32_t Int(std::int32_t max) { return rem32(Next(), max); }
    float Float() { return static_cast<float>(Next() % 999999) / 1000000.0f; } // 0 to 0.999998
    int Toss(float chance) { return Float() < chance ? 1 : -1; }
    float minMax(float min, float max) { return (max - min) * Float() + min; }
    float bellCurve(int n); // the mean of n uniform draws, minus 0.5

    // An element of the list; an empty list gives an empty value without a step.
    template <class T>
    T list(const std::vector<T>& items) {
        return items.empty() ? T{} : items[Next() % items.size()];
    }

    FIELDS(seed, frig)

  private:
    std::int32_t frig = 0; // lifts the generator out of state 0; outlives a change of the seed
};

// The same generator as the career sees it.
class RNG {
  public:
    Rand rand;
    FIELDS(rand)

    RNG() = default;
    explicit RNG(std::int32_t seed) : rand(seed) {}

    std::int32_t GetSeed() const { return rand.seed; }
    void SetSeed(std::int32_t seed) { rand.seed = seed; }

    std::int32_t GetRand() { return rand.Next() % 2147483646; }
    // 0 to max - 1; a max of 0 gives 0 without a step.
    std::int32_t GetRand(std::int32_t max) { return max == 0 ? 0 : rem32(rand.Next(), max); }
    // min to max, both included; a max of 0 gives 0 without a step, whatever min is.
    std::int32_t GetRand(std::int32_t min, std::int32_t max);
    double GetRand(double min, double max);
    float BellCurve(int n) { return rand.bellCurve(n); }
};

// A seed made of ids: their sum or product wraps at 32 bits, and the remainder keeps its sign.
constexpr std::int32_t ShortSeed(std::int64_t value) {
    return static_cast<std::int32_t>(static_cast<std::uint32_t>(value)) % 32768;
}

// Sets a seed for one derived value. At the end of the scope the generator is as it was.
class SeededDraw {
  public:
    SeededDraw(RNG& random, std::int32_t seed) : random(random), before(random) { random.SetSeed(seed); }
    ~SeededDraw() { random = before; }
    SeededDraw(const SeededDraw&) = delete;
    SeededDraw& operator=(const SeededDraw&) = delete;

  private:
    RNG& random;
    RNG before;
};

// Exchanges each element, from the last down, with one at a lower place; one step per element.
template <class T>
void Shuffle(std::vector<T>& items, RNG& random) {
    for (int n = static_cast<int>(items.size()); n > 0;) {
        const double r = random.GetRand(0.0, 1.0);
        --n;
        std::swap(items[n], items[static_cast<int>(r * n)]);
    }
}

// One step; throws std::out_of_range for an empty list.
template <class T>
T& SelectRandomElement(std::vector<T>& items, RNG& random) {
    return items.at(rem32(random.GetRand(), static_cast<int>(items.size())));
}

// Chooses from rows of (value, weight): exactly one step, 0 when no row has a weight.
template <class Row>
auto WeightedRand(const std::vector<Row>& rows, RNG& random) {
    std::int32_t total = 0;
    for (const auto& [value, weight] : rows) total += weight;
    const std::int32_t pick = rem32(random.GetRand(), total);
    std::int32_t running = 0;
    for (const auto& [value, weight] : rows) {
        running += weight;
        if (pick < running) return value;
    }
    return decltype(rows.front().first){};
}

// 0, 1, ... count - 1.
template <class T = int>
std::vector<T> CreateRangedList(int count) {
    std::vector<T> numbers(count > 0 ? count : 0);
    std::iota(numbers.begin(), numbers.end(), T{0});
    return numbers;
}

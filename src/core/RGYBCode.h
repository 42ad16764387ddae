// Chemistry colours: four codes on a circle. Those of one colour play well together, opposite ones don't.
#pragma once

#include "core/Numbers.h"
#include "core/RNG.h"

enum RGYBCode : byte { Green, Yellow, Red, Blue };
enum class RGYBCompatibility { High, Medium, Low };

namespace RGYBCodeHelpers {
inline byte GetNextCodeClockwise(byte code) {
    return (code + 1) % 4;
}
inline byte GetOppositeCode(byte code) {
    return (code + 2) % 4;
}
inline byte GetNextCodeAntiClockwise(byte code) {
    return (code + 3) % 4;
}

inline byte GetRandomRGYBCode(RNG& random) {
    return static_cast<byte>(random.GetRand() % 4);
}
// Mostly the given code, sometimes a neighbour, rarely the opposite one.
inline byte GetRandomWeightedRGYBCode(byte code, RNG& random) {
    const double draw = random.rand.Float();
    if (draw <= 0.79) return code;
    if (draw <= 0.89) return GetNextCodeClockwise(code);
    return draw <= 0.99 ? GetNextCodeAntiClockwise(code) : GetOppositeCode(code);
}

inline RGYBCompatibility GetCodeCompatibility(byte one, byte other) {
    if (one == other) return RGYBCompatibility::High;
    return GetOppositeCode(one) == other ? RGYBCompatibility::Low : RGYBCompatibility::Medium;
}
} // namespace RGYBCodeHelpers

// How far the game believes files and answers that others have written. What lies beyond is a mistake, or
// meant to end the game.
#pragma once

#include <cstddef>
#include <cstdint>

namespace Limits {
constexpr int JsonDepth = 64;            // lists and objects within each other; the game's own files need 8
constexpr int AnswerEntries = 1000;      // of one list that the server sends
constexpr std::size_t NameLength = 1000; // bytes, of a club, a person or a stadium in a name pack
constexpr int SaveSlots = 100;           // above them lie those of the challenges
constexpr std::int64_t LatestMoment = 32'503'680'000'000; // milliseconds since 1970: the year 3000
} // namespace Limits

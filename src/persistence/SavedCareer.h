// A career as the bytes of a save.
#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

class Game;

namespace SavedCareer {
constexpr int saveVersion = 20;

struct TooNew : std::runtime_error {
    TooNew() : std::runtime_error("a later version of the game has written this save") {}
};

std::string Write(const Game& career);
void Read(Game& career, std::string_view bytes); // throws TooNew or another std::runtime_error
} // namespace SavedCareer

#include "tools/commands/Commands.h"

#include "game/Game.h"
#include "platform/Files.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "world/Club.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <stdexcept>

std::filesystem::path commands::Folder(const char* name) {
    const std::filesystem::path folder = Files::DataFolder() / name;
    std::filesystem::create_directories(folder);
    return folder;
}

Finding commands::Written(const std::filesystem::path& file) {
    return {true, "Written: " + file.string()};
}

std::string commands::Rest(const Words& words, std::size_t place) {
    if (place >= words.size()) throw std::invalid_argument("Something is missing");
    std::string text = words[place];
    while (++place < words.size()) text += " " + words[place];
    return text;
}

int commands::PlayerID(const Words& words, std::size_t place) {
    const int id = DebugController::Number(words, place);
    if (!Player::Find(id)) throw std::invalid_argument(fmt::format("There is no player {}", id));
    return id;
}

int commands::ClubID(const Words& words, std::size_t place) {
    const int id = DebugController::Number(words, place);
    if (!Game::instance->g_ClubData.contains(static_cast<short>(id)))
        throw std::invalid_argument(fmt::format("There is no club {}", id));
    return id;
}

int commands::OneOf(const Words& words, std::size_t place, std::initializer_list<std::string_view> choices) {
    if (place >= words.size()) return 0;
    const auto* found = std::ranges::find(choices, words[place]);
    if (found == choices.end())
        throw std::invalid_argument(fmt::format("{} is none of {}", words[place], fmt::join(choices, ", ")));
    return static_cast<int>(found - choices.begin());
}

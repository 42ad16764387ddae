// The commands by subject, and what they share. DebugController.h puts them together.
#pragma once

#include "tools/DebugController.h"

#include <filesystem>
#include <initializer_list>

namespace commands {
std::span<const DebugCommand> Career();
std::span<const DebugCommand> Players();
std::span<const DebugCommand> ClubAndMoney();
std::span<const DebugCommand> Season();
std::span<const DebugCommand> World();
std::span<const DebugCommand> Texts();
std::span<const DebugCommand> Matches();
std::span<const DebugCommand> Program();

using Words = DebugCommand::Words;

std::filesystem::path Folder(const char* name); // of the data folder; made when it is missing
Finding Written(const std::filesystem::path& file);
std::string Rest(const Words& words, std::size_t place); // of the line
int PlayerID(const Words& words, std::size_t place = 1); // who exists
int ClubID(const Words& words, std::size_t place = 1);
// The place of the word in the list; without a word, the first
int OneOf(const Words& words, std::size_t place, std::initializer_list<std::string_view> choices);
} // namespace commands

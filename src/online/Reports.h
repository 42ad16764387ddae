// What the person has told the makers of the game: a fault, or what he thinks of it. As nobody can receive it
// yet, it is kept in the data folder.
#pragma once

#include <string>

namespace Reports {
enum class Type { Bug, Feedback };
void Keep(Type type, const std::string& message);
} // namespace Reports

// What a sensible manager does with money that he doesn't need for players: he builds.
#pragma once

namespace driver {
void BuildClub(); // once a week
} // namespace driver

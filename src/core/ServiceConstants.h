// What this edition of the game offers, and the limits of its services.
#pragma once

namespace Constants {
// Letters
constexpr int MANAGER_NAME_SIZE_LIMIT = 20;
} // namespace Constants

// What this edition of the game offers, and the limits of its services.
#pragma once

namespace Constants {
// Edition
constexpr bool IS_BETA = false;
constexpr bool BETA_BUG_REPORTING_ENABLED = false;
constexpr bool LIVE_SCORES_ENABLED = true; // of the other matches, while one is watched
constexpr bool FULL_SHOP_ENABLED = true;   // with special offers
constexpr bool BOOSTS_ENABLED = true;

// Requests to the server
constexpr int MAX_WEB_REQUEST_ATTEMPTS = 2;
constexpr int DEFAULT_AJAX_TIMEOUT_AMOUNT = 25; // seconds

// Support
constexpr int SUPPORT_TICKET_CATEGORY_USER_SUBMITTED = 1;
constexpr int SUPPORT_TICKET_CATEGORY_AUTO_SUBMITTED = 2;
constexpr int MIN_BUG_REPORT_LENGTH = 0;

// Letters
constexpr int MESSAGE_LENGTH = 40; // of a message in a list
constexpr int MANAGER_NAME_SIZE_LIMIT = 20;
} // namespace Constants

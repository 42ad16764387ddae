// Tells the analytics service what people do in the game. Events are dropped while there is no service.
#pragma once

#include "core/Dictionary.h"

#include <string>
#include <string_view>

namespace AnalyticsLogger {
using Parameters = Dictionary<std::string, std::string>;

void LogEvent(std::string_view name, const Parameters& parameters = {});
void LogInGamePurchaseEvent(std::string_view product, int credits);
} // namespace AnalyticsLogger

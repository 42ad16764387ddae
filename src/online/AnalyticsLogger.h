// What people do in the game, as an analytics service would like to know it. It stays on this device: the
// last events stand in a file of the data folder.
#pragma once

#include "core/Dictionary.h"

#include <string>
#include <string_view>

namespace AnalyticsLogger {
using Parameters = Dictionary<std::string, std::string>;

void Begin(); // the events before it, and those of careers without a person, go nowhere
void LogEvent(std::string_view name, const Parameters& parameters = {});
void SetUser(const std::string& id); // whose events the next ones are
void LogScreenChange(int screenID);
} // namespace AnalyticsLogger

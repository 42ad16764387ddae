#include "online/AnalyticsLogger.h"

void AnalyticsLogger::LogEvent(std::string_view, const Parameters&) {}
void AnalyticsLogger::LogInGamePurchaseEvent(std::string_view, int) {}

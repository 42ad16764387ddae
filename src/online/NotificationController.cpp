#include "online/NotificationController.h"

void NotificationController::ScheduleNotification(int, const std::string&, const std::string&, int) {}
void NotificationController::ScheduleNextMatchReminders(const std::string&, const std::string&) {}
void NotificationController::CancelScheduledNotificationsByType(int) {}

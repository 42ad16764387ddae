// Reminders that the device shows while the game is closed. One takes the place of the last one of its type.
#pragma once

#include <string>

namespace NotificationController {
constexpr int TYPE_FREE_PACK = 0;    // and the number of the reminder, 1 to 3
constexpr int TYPE_NEXT_MATCH = 100; // and the number of the reminder, 1 to 4
constexpr int TYPE_MATCH_FRIENDLY = 201;
constexpr int TYPE_MATCH_FIRST_SEASON = 202;
constexpr int TYPE_TRANSFER_WINDOW_OPEN = 301;
constexpr int TYPE_TRANSFER_WINDOW_CLOSING = 302;
constexpr int TYPE_NEW_OFFER = 401;

void ScheduleNotificationsForFirstTime(); // on this device, by whoever has just installed the game
void ScheduleFreePack();                  // the next one is four hours away

void ShowMissedReminders(); // at the start of the game: the latest of each subject, none older than a day

void ScheduleNotification(int delaySeconds, const std::string& title, const std::string& text, int type);
void ScheduleNextMatchReminders(const std::string& yourClub, const std::string& opponentClub);
void CancelScheduledNotifications(); // of the next match, or the first one: there is none
void CancelScheduledNotificationsByType(int type);
} // namespace NotificationController

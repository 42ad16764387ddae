#include "online/NotificationController.h"

#include "career/Game.h"
#include "core/Translation.h"
#include "platform/Device.h"

#include <fmt/format.h>

void NotificationController::ScheduleNotification(int delaySeconds, const std::string& title,
                                                  const std::string& text, int type) {
    Device::Notify(type, {static_cast<double>(delaySeconds), title, text});
}

void NotificationController::ScheduleNextMatchReminders(const std::string& yourClub,
                                                        const std::string& opponentClub) {
    constexpr int hours[] = {12, 24, 48, 72};
    for (int number = 1; const int delay : hours) {
        const std::string key = fmt::format("push-notification-next-match-{}", number);
        ScheduleNotification(delay * 3600, Game::GameName,
                             Translation::GetText(key, {{"YourClub", yourClub}, {"ClubName", opponentClub}}),
                             TYPE_NEXT_MATCH + number++);
    }
}

void NotificationController::CancelScheduledNotificationsByType(int type) {
    if (Game::instance && Game::instance->DEBUG_TOOLS_PROCESSING) return;
    Device::CancelNotification(type);
}

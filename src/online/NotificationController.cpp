#include "online/NotificationController.h"

#include "core/Translation.h"
#include "core/UnixTime.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "platform/Device.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"

#include <fmt/format.h>

#include <map>

void NotificationController::ScheduleNotification(int delaySeconds, const std::string& title,
                                                  const std::string& text, int type) {
    Device::Notify(type, {static_cast<double>(delaySeconds), title, text});
}

void NotificationController::ScheduleNotificationsForFirstTime() {
    constexpr const char* hasScheduled = "HasScheduledNotifications";
    constexpr int hours = 12;
    if (Preferences::GetInt(hasScheduled) != 0) return;
    Preferences::Set(hasScheduled, 1);
    ScheduleFreePack();
    ScheduleNotification(hours * 3600, Game::GameName,
                         Translation::GetText("push-notification-special-offer-2",
                                              {{"number of hours", std::to_string(hours)}}),
                         TYPE_NEW_OFFER);
}

void NotificationController::ScheduleFreePack() {
    constexpr int seconds[] = {4 * 3600 + 40, 12 * 3600, 24 * 3600}; // a moment late: then it is surely there
    if (Game::instance && Game::instance->DEBUG_TOOLS_PROCESSING) return;
    for (int number = 1; const int delay : seconds)
        ScheduleNotification(delay, Translation::GetText("free-bonus"),
                             Translation::GetText("you-have-a-free-pack"), TYPE_FREE_PACK + number++);
}

void NotificationController::CancelScheduledNotifications() {
    for (int number = 1; number <= 4; ++number) CancelScheduledNotificationsByType(TYPE_NEXT_MATCH + number);
    for (const int first : {TYPE_MATCH_FRIENDLY, TYPE_MATCH_FIRST_SEASON})
        CancelScheduledNotificationsByType(first);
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

static Routine showOneByOne(std::map<int, std::string> reminders) {
    constexpr double Each = 2.6; // seconds until one has gone
    for (const auto& [subject, text] : reminders) {
        UI::ShowToast(text);
        co_await Seconds(Each);
    }
}

void NotificationController::ShowMissedReminders() {
    constexpr int TypesOfSubject = 100;
    constexpr int OfferHours = 11; // its reminder says that 12 are left
    const std::int64_t yesterday = ToUnixTime(DateTime::utcNow().addDays(-1));
    std::map<int, std::string> latest;
    for (const auto& [type, reminder] : Device::TakeDueNotifications()) {
        const bool isOver = type == TYPE_NEW_OFFER
                            && CustomerDataController::GetSpecialOfferEndTime()
                                   <= CustomerDataController::ServerTime().addHours(OfferHours);
        if (reminder.due > yesterday && !isOver) latest[type / TypesOfSubject] = reminder.text;
    }
    Start(showOneByOne(std::move(latest)));
}

void NotificationController::CancelScheduledNotificationsByType(int type) {
    if (Game::instance && Game::instance->DEBUG_TOOLS_PROCESSING) return;
    Device::CancelNotification(type);
}

#include "online/NotificationController.h"
#include "core/Translation.h"
#include "core/UnixTime.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "platform/Device.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {
void forget() {
    for (const int id : Device::Notifications().keys()) Device::CancelNotification(id);
}
} // namespace

TEST(NotificationController, RemindsOfTheLatestOpponentOnly) {
    forget();
    Translation::UseLanguage("en_EN");
    for (const char* opponent : {"Northgate", "Eastham"})
        NotificationController::ScheduleNextMatchReminders("Southport Vale", opponent);
    const auto& reminders = Device::Notifications();
    EXPECT_EQ(reminders.keys(), (std::vector<int>{101, 102, 103, 104}));
    for (const auto& [id, reminder] : reminders)
        EXPECT_NE(reminder.text.find("Eastham"), std::string::npos) << reminder.text;
    EXPECT_EQ(reminders.at(104).delay, 259'200);
    NotificationController::CancelScheduledNotificationsByType(102);
    EXPECT_FALSE(reminders.contains(102));
}

TEST(NotificationController, OutlivesTheGameAndComesOnce) {
    const EmptyDevice device;
    const auto reopen = [] {
        Device::KeepNotifications();
        forget();
        return Device::TakeDueNotifications();
    };
    forget();
    Device::Notify(1, {-5, "", "late"});
    Device::Notify(2, {-9, "", "earlier"});
    Device::Notify(3, {3600, "", "in an hour"});
    const auto due = reopen();
    ASSERT_EQ(due.size(), 2u);
    EXPECT_EQ(due[0].second.text, "earlier");
    EXPECT_TRUE(reopen().empty());
    EXPECT_EQ(Device::Notifications().keys(), std::vector<int>{3});
    Device::CancelNotification(3);
}

TEST(NotificationController, TellsWhatWasMissedOneByOne) {
    const EmptyDevice device;
    UI::SetupUI();
    ui::stage()["Toasts/Messages"].clear();
    forget();
    Device::Notify(1, {-60, "", "a pack"});
    Device::Notify(101, {-30, "", "a match"});
    Device::Notify(301, {-100'000, "", "a window of last week"});
    Device::Notify(401, {-9 * 3600, "", "an offer that ends in 12 hours"});
    CustomerDataController::GetUserManagerProfile()["SpecialOfferEndTime"] =
        ToUnixTime(CustomerDataController::ServerTime().addHours(3));
    NotificationController::ShowMissedReminders();
    std::string seen;
    for (int tenth = 0; tenth < 80; ++tenth) {
        Scheduler::RunFrame(0.1);
        ui::Element& messages = ui::stage()["Toasts/Messages"];
        std::string now;
        for (int i = 0; i < messages.count(); ++i)
            if (messages.child(i).shown()) now += messages.child(i).text() + ";";
        if (!seen.ends_with(now)) seen += now;
    }
    EXPECT_EQ(seen, "a pack;a match;");
}

TEST(NotificationController, RemindsOfTheNextFreePack) {
    Translation::UseLanguage("en_EN");
    const auto& reminders = Device::Notifications();
    NotificationController::ScheduleFreePack();
    EXPECT_EQ(reminders.at(1).delay, 14'440);
    EXPECT_EQ(reminders.at(3).delay, 86'400);
    Preferences::Delete("HasScheduledNotifications");
    for (const bool isNew : {true, false}) {
        Device::CancelNotification(401);
        NotificationController::ScheduleNotificationsForFirstTime();
        EXPECT_EQ(reminders.contains(401), isNew);
    }
}

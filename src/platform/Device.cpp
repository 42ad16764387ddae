#include "platform/Device.h"

#include "core/UnixTime.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/Log.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cctype>
#include <thread>

namespace {
Dictionary<int, Device::Notification> notifications;
bool areRead = false; // those of the last time

struct KeptNotification {
    int ID = 0;
    std::int64_t Due = 0;
    std::string Title, Text;
    FIELDS(ID, Due, Title, Text)
};

std::filesystem::path notificationsFile() {
    return Files::DataFolder() / "reminders.json";
}

void readNotifications() {
    areRead = true;
    try {
        const auto kept = json::fromOutside(Files::Read(notificationsFile()).value_or("[]"));
        for (const auto& each : json::read<std::vector<KeptNotification>>(kept)) {
            if (!notifications.contains(each.ID))
                notifications[each.ID] = {.title = each.Title, .text = each.Text, .due = each.Due};
        }
    } catch (const std::exception& error) {
        Debug::LogException("The reminders can't be read", error);
    }
}
} // namespace

bool Device::OpenAddress(const std::string& address) {
    const bool isWebPage = address.starts_with("https://") || address.starts_with("http://");
    if (!isWebPage
        || !std::ranges::all_of(address, [](unsigned char letter) { return std::isgraph(letter); }))
        return false;
    std::string program = "xdg-open", page = address;
    char* const arguments[] = {program.data(), page.data(), nullptr};
    pid_t browser = 0;
    if (posix_spawnp(&browser, arguments[0], nullptr, nullptr, arguments, environ) != 0) return false;
    std::thread([browser] { waitpid(browser, nullptr, 0); }).detach();
    return true;
}

void Device::Notify(int id, const Notification& notification) {
    notifications[id] = notification;
    notifications[id].due =
        ToUnixTime(DateTime::utcNow()) + static_cast<std::int64_t>(notification.delay * 1000);
}
void Device::CancelNotification(int id) {
    notifications.remove(id);
}
std::vector<std::pair<int, Device::Notification>> Device::TakeDueNotifications() {
    if (!areRead || notifications.empty()) readNotifications();
    const std::int64_t now = ToUnixTime(DateTime::utcNow());
    std::vector<std::pair<int, Notification>> due;
    for (const auto& [id, each] : notifications) {
        if (each.due <= now) due.emplace_back(id, each);
    }
    for (const auto& [id, each] : due) notifications.remove(id);
    std::ranges::stable_sort(due, {}, [](const auto& each) { return each.second.due; });
    return due;
}
void Device::KeepNotifications() {
    if (Files::IsDataFolderTaken()) return;
    if (!areRead) readNotifications(); // the game has hardly begun
    std::vector<KeptNotification> kept;
    for (const auto& [id, each] : notifications) kept.push_back({id, each.due, each.title, each.text});
    try {
        Files::Write(notificationsFile(), json::write(kept).dump(1));
    } catch (const std::exception& error) { // nobody plays worse without them
        Debug::LogException("The reminders can't be kept", error);
    }
}
const Dictionary<int, Device::Notification>& Device::Notifications() {
    return notifications;
}

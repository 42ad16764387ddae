// What else the game asks of the device it runs on. Its region is in Culture.h.
#pragma once

#include "core/Dictionary.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace Device {

bool OpenAddress(const std::string& address); // in the browser; false for anything but a web page

// Reminders that the device shows while the game is closed. A desktop keeps them until the game is opened.
struct Notification {
    double delay = 0; // seconds from now
    std::string title, text;
    std::int64_t due = 0; // milliseconds since 1970; known once it is set
};
void Notify(int id, const Notification& notification); // in place of the one with this id
void CancelNotification(int id);
const Dictionary<int, Notification>& Notifications();
// Those that fell due while the game was closed, the earliest first: each comes once. For its start.
std::vector<std::pair<int, Notification>> TakeDueNotifications();
void KeepNotifications(); // before the program ends

} // namespace Device

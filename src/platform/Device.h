// What else the game asks of the device it runs on. Its region is in Culture.h.
#pragma once

#include "core/Dictionary.h"

#include <string>

namespace Device {

bool OpenAddress(const std::string& address); // in the browser; false for anything but a web page
bool HasNetwork();                            // whether there is a way out, not whether a server answers

// Reminders that the device shows while the game is closed. A desktop only keeps them.
struct Notification {
    double delay = 0; // seconds from now
    std::string title, text;
};
void Notify(int id, const Notification& notification); // in place of the one with this id
void CancelNotification(int id);
const Dictionary<int, Notification>& Notifications();

} // namespace Device

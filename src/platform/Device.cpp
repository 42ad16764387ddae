#include "platform/Device.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cctype>
#include <memory>
#include <thread>

namespace {
Dictionary<int, Device::Notification> notifications;
}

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

bool Device::HasNetwork() {
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0) return false;
    const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> all(first, freeifaddrs);
    constexpr unsigned ready = IFF_UP | IFF_RUNNING;
    for (const ifaddrs* way = first; way; way = way->ifa_next) {
        const int family = way->ifa_addr ? way->ifa_addr->sa_family : AF_UNSPEC;
        const bool leadsOut = (way->ifa_flags & ready) == ready && !(way->ifa_flags & IFF_LOOPBACK);
        if (leadsOut && (family == AF_INET || family == AF_INET6)) return true;
    }
    return false;
}

void Device::Notify(int id, const Notification& notification) {
    notifications[id] = notification;
}
void Device::CancelNotification(int id) {
    notifications.remove(id);
}
const Dictionary<int, Device::Notification>& Device::Notifications() {
    return notifications;
}

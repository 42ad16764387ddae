#include "online/AnalyticsLogger.h"

#include "core/UnixTime.h"
#include "core/Version.h"
#include "platform/Files.h"

#include <nlohmann/json.hpp>

#include <sys/utsname.h>

#include <fstream>
#include <mutex>

namespace AnalyticsLogger {

namespace {
constexpr std::size_t LongestLog = 1 << 20; // bytes; then a new one begins, and the last one stays beside it

std::mutex guard; // the career tells its events from the worker, too
std::filesystem::path file;
} // namespace

void Begin() {
    const std::scoped_lock lock(guard);
    file = Files::DataFolder() / "events.log";
}

void LogEvent(std::string_view name, const Parameters& parameters) {
    const std::scoped_lock lock(guard);
    if (file.empty()) return;
    nlohmann::ordered_json event = {{"time", ToUnixTime(DateTime::utcNow())}, {"event", name}};
    for (const auto& [parameter, value] : parameters) event[parameter] = value;
    std::ofstream log(file, std::ios::app);
    log << event.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace) << '\n';
    if (log.tellp() < static_cast<std::streamoff>(LongestLog)) return;
    log.close();
    std::error_code error;
    std::filesystem::rename(file, file.parent_path() / "events.old.log", error);
}

void SetUser(const std::string& id) {
    utsname device{};
    uname(&device);
    LogEvent("user", {{"id", id}, {"build_version", device.machine}, {"build_number", GameVersion}});
}

} // namespace AnalyticsLogger

#include "platform/Log.h"

#include <cstdio>
#include <mutex>
#include <utility>
#include <vector>

namespace {

using Debug::Level;

std::mutex guard;
std::function<void(Level, const std::string&)> errorListener;
std::vector<std::pair<Level, std::string>> undelivered;
bool delivering = false;

void Write(Level level, std::string_view text) {
    static constexpr const char* names[] = {"info", "warning", "error", "exception"};
    const std::scoped_lock lock(guard);
    std::fprintf(stderr, "[%s] %.*s\n", names[static_cast<int>(level)], static_cast<int>(text.size()),
                 text.data());
    if (level >= Level::Error && errorListener && !delivering) undelivered.emplace_back(level, text);
}

} // namespace

void Debug::Log(std::string_view text) {
    Write(Level::Info, text);
}
void Debug::LogWarning(std::string_view text) {
    Write(Level::Warning, text);
}
void Debug::LogError(std::string_view text) {
    Write(Level::Error, text);
}

void Debug::LogException(std::string_view where, const std::exception& error) {
    Write(Level::Exception, std::string(where) + ": " + error.what());
}

void Debug::OnError(std::function<void(Level, const std::string&)> listener) {
    const std::scoped_lock lock(guard);
    errorListener = std::move(listener);
}

void Debug::DeliverErrors() {
    std::vector<std::pair<Level, std::string>> errors;
    {
        const std::scoped_lock lock(guard);
        errors.swap(undelivered);
        delivering = true;
    }
    for (const auto& [level, text] : errors) errorListener(level, text);
    const std::scoped_lock lock(guard);
    delivering = false;
}

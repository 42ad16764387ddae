#include "platform/Log.h"

#include <cstdio>
#include <fstream>
#include <mutex>
#include <utility>
#include <vector>

namespace {

using Debug::Level;
using Listener = std::function<void(Level, const std::string&)>;

constexpr std::streamoff FileLimit = 1 << 20; // bytes

std::mutex writing;
Listener errorListener;
std::vector<std::pair<Level, std::string>> undelivered;
// Aligned like what follows it in the program: where a page ends between the two, mold 1.10 links one that
// can't start.
alignas(8) thread_local bool isListening = false;
std::filesystem::path path;
std::ofstream file;

void BeginFile() {
    file.close();
    std::filesystem::path before = path;
    std::error_code none;
    std::filesystem::rename(path, before += ".old", none);
    file.open(path);
}

void Write(Level level, std::string_view text) {
    static constexpr const char* names[] = {"info", "warning", "error", "exception"};
    const std::string line =
        std::string("[") + names[static_cast<int>(level)] + "] " + std::string(text) + "\n";
    const std::scoped_lock lock(writing);
    std::fputs(line.c_str(), stderr);
    if (file.is_open()) {
        if (file.tellp() > FileLimit) BeginFile();
        file << line << std::flush;
    }
    if (level >= Level::Error && errorListener && !isListening) undelivered.emplace_back(level, text);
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

void Debug::OnError(Listener listener) {
    const std::scoped_lock lock(writing);
    errorListener = std::move(listener);
    undelivered.clear();
}

void Debug::DeliverErrors() {
    std::unique_lock lock(writing);
    const auto errors = std::exchange(undelivered, {});
    const Listener listener = errorListener; // may replace itself
    lock.unlock();
    isListening = true;
    for (const auto& [level, text] : errors) {
        try {
            listener(level, text);
        } catch (const std::exception& error) {
            LogException("The listener to errors failed", error);
        }
    }
    isListening = false;
}

void Debug::WriteTo(const std::filesystem::path& logFile) {
    const std::scoped_lock lock(writing);
    path = logFile;
    BeginFile();
}

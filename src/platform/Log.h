// The program's log: lines to the console and to a bounded file in the data folder. Errors also reach one
// listener, on the main thread.
#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>

namespace Debug {
enum class Level { Info, Warning, Error, Exception };

void Log(std::string_view text);
void LogWarning(std::string_view text);
void LogError(std::string_view text);
void LogException(std::string_view where, const std::exception& error);

// Called for errors and exceptions. An error that the listener logs itself doesn't reach it again.
void OnError(std::function<void(Level, const std::string&)> listener);
void DeliverErrors(); // once a frame, on the main thread
} // namespace Debug

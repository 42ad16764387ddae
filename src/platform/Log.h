// The program's log: lines to the console and, in the game, to a file. Errors also reach one listener, on the
// main thread.
#pragma once

#include <exception>
#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

namespace Debug {
enum class Level { Info, Warning, Error, Exception };

// From any thread.
void Log(std::string_view text);
void LogWarning(std::string_view text);
void LogError(std::string_view text);
void LogException(std::string_view where, const std::exception& error);

// Called for errors and exceptions. What the listener itself logs doesn't reach it again.
void OnError(std::function<void(Level, const std::string&)> listener);
void DeliverErrors(); // once a frame, on the main thread

// Begins the file anew, and again whenever it has grown to a megabyte; the one before stays as "*.old".
void WriteTo(const std::filesystem::path& file);
} // namespace Debug

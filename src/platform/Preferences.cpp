#include "platform/Preferences.h"

#include "platform/Files.h"
#include "platform/KeptFile.h"
#include "platform/Log.h"

#include <mutex>
#include <optional>

namespace {

std::mutex guard; // the career asks from the worker, too
std::optional<json::Value> values;

std::filesystem::path File() {
    return Files::DataFolder() / "preferences.json";
}

json::Value& All() {
    if (!values) values = KeptFile::Read(File());
    return *values;
}

void Save() {
    if (Files::IsDataFolderTaken()) return;
    try {
        KeptFile::Write(File(), All());
    } catch (const std::exception& error) {
        Debug::LogException("The preferences are not saved", error);
    }
}

template <class T>
T Get(std::string_view key, T otherwise, bool (json::Value::*hasType)() const noexcept) {
    const std::scoped_lock lock(guard);
    const auto found = All().find(key);
    return found != All().end() && ((*found).*hasType)() ? found->get<T>() : otherwise;
}

template <class T>
void Store(std::string_view key, T value) {
    const std::scoped_lock lock(guard);
    json::Value& stored = All()[std::string(key)];
    if (stored == json::Value(value)) return;
    stored = std::move(value);
    Save();
}

} // namespace

bool Preferences::Has(std::string_view key) {
    const std::scoped_lock lock(guard);
    return All().contains(key);
}
int Preferences::GetInt(std::string_view key, int otherwise) {
    return Get(key, otherwise, &json::Value::is_number_integer);
}
std::string Preferences::GetString(std::string_view key, std::string_view otherwise) {
    return Get(key, std::string(otherwise), &json::Value::is_string);
}

void Preferences::Set(std::string_view key, int value) {
    Store(key, value);
}
void Preferences::Set(std::string_view key, std::string_view value) {
    Store(key, std::string(value));
}

void Preferences::Delete(std::string_view key) {
    const std::scoped_lock lock(guard);
    if (All().erase(std::string(key)) > 0) Save();
}

void Preferences::Reload() {
    const std::scoped_lock lock(guard);
    values = KeptFile::Read(File());
}

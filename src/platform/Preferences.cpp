#include "platform/Preferences.h"

#include "platform/Files.h"
#include "platform/Log.h"

#include <nlohmann/json.hpp>

#include <optional>

namespace {

std::optional<nlohmann::json> values;

std::filesystem::path File() {
    return Files::DataFolder() / "preferences.json";
}

nlohmann::json& All() {
    if (!values) {
        values = nlohmann::json::parse(Files::Read(File()).value_or("{}"), nullptr, false);
        if (!values->is_object()) {
            Debug::LogError("The preferences can't be read; the game starts with new ones");
            values = nlohmann::json::object();
        }
    }
    return *values;
}

template <class T>
T Get(std::string_view key, T otherwise, bool (nlohmann::json::*hasType)() const noexcept) {
    const auto found = All().find(key);
    return found != All().end() && ((*found).*hasType)() ? found->get<T>() : otherwise;
}

template <class T>
void Store(std::string_view key, T value) {
    All()[std::string(key)] = value;
    Files::Write(File(), All().dump(1));
}

} // namespace

bool Preferences::Has(std::string_view key) {
    return All().contains(key);
}
int Preferences::GetInt(std::string_view key, int otherwise) {
    return Get(key, otherwise, &nlohmann::json::is_number_integer);
}
double Preferences::GetFloat(std::string_view key, double otherwise) {
    return Get(key, otherwise, &nlohmann::json::is_number);
}
std::string Preferences::GetString(std::string_view key, std::string_view otherwise) {
    return Get(key, std::string(otherwise), &nlohmann::json::is_string);
}

void Preferences::Set(std::string_view key, int value) {
    Store(key, value);
}
void Preferences::Set(std::string_view key, double value) {
    Store(key, value);
}
void Preferences::Set(std::string_view key, std::string_view value) {
    Store(key, std::string(value));
}

void Preferences::Delete(std::string_view key) {
    if (All().erase(std::string(key))) Files::Write(File(), All().dump(1));
}

void Preferences::Reload() {
    values.reset();
}

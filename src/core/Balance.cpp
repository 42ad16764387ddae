#include "core/Balance.h"

#include "core/FacilitiesConfig.h"
#include "core/FinanceConfig.h"
#include "core/TrainingConfig.h"
#include "platform/Files.h"
#include "platform/Log.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <charconv>
#include <map>

namespace {

std::map<std::string, std::vector<Balance::Value>, std::less<>>& Tables() {
    static std::map<std::string, std::vector<Balance::Value>, std::less<>> tables;
    return tables;
}

bool Parse(const std::string& text, const Balance::Value&, std::monostate) {
    return text.empty();
}
bool Parse(const std::string& text, const Balance::Value& value, auto* number) {
    auto parsed = *number;
    const char* last = text.data() + text.size();
    const auto [end, error] = std::from_chars(text.data(), last, parsed);
    const bool fits = parsed >= value.Lowest && parsed <= value.Highest; // "nan" is a number to the reader
    if (error != std::errc() || end != last || !fits) return false;
    *number = parsed;
    return true;
}

bool Set(const Balance::Value& value, const nlohmann::ordered_json& member, const std::string& table) {
    const std::string text = member.is_string() ? member.get<std::string>() : member.dump();
    if (std::visit([&](auto number) { return Parse(text, value, number); }, value.Number)) return true;
    Debug::LogError(text + " can't be the " + value.Name + " of " + table);
    return false;
}

} // namespace

bool Balance::List(std::string_view table, Value value) {
    Tables()[std::string(table)].push_back(std::move(value));
    return true;
}

bool Balance::KeepPlaces(std::string_view table, const char* name, int count) {
    for (int i = 1; i <= count; ++i)
        List(table, {count > 1 ? std::string(name) + "_" + std::to_string(i) : name, {}});
    return true;
}

bool Balance::Raise(std::string_view table, std::string_view name, double lowest) {
    std::ranges::find(Tables()[std::string(table)], name, &Value::Name)->Lowest = lowest;
    return true;
}

const std::vector<Balance::Value>& Balance::Values(std::string_view table) {
    return Tables()[std::string(table)];
}

bool Balance::Override(std::string_view table, std::string_view json) {
    const std::string name(table);
    const auto document = nlohmann::ordered_json::parse(json, nullptr, false);
    if (!document.is_structured()) {
        Debug::LogError("The values for " + name + " are no JSON");
        return false;
    }
    const std::vector<Value>& values = Values(table);
    const auto find = [&values](const std::string& key) {
        return std::ranges::find(values, key, &Value::Name);
    };
    const bool byName = std::ranges::any_of(
        document.items(), [&](const auto& member) { return find(member.key()) != values.end(); });
    auto value = values.begin();
    bool allSet = true;
    for (const auto& [key, member] : document.items()) {
        if (byName) value = find(key);
        if (value == values.end()) {
            Debug::LogError(name + " has no value for " + key);
            allSet = false;
        } else {
            allSet &= Set(*value++, member, name);
        }
    }
    return allSet;
}

void Balance::InitConfigData() {
    for (const char* table :
         {TrainingConfig::BalanceTable, FinanceConfig::BalanceTable, FacilitiesConfig::BalanceTable}) {
        const std::string file = "DataConfig/" + std::string(table) + ".json";
        if (Files::FindResource(file)) Override(table, Files::ReadResource(file));
    }
}

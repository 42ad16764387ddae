#include "tools/BalanceEditor.h"

#include "core/Balance.h"
#include "core/FacilitiesConfig.h"
#include "core/FinanceConfig.h"
#include "core/ManagerLevelConfig.h"
#include "core/TrainingConfig.h"
#include "platform/Files.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <stdexcept>
#include <type_traits>

namespace {

constexpr std::string_view Tables[] = {FinanceConfig::BalanceTable, TrainingConfig::BalanceTable,
                                       ManagerLevelConfig::BalanceTable, FacilitiesConfig::BalanceTable};

const std::vector<Balance::Value>& ValuesOf(const std::string& table) {
    if (std::ranges::find(Tables, table) == std::end(Tables))
        throw std::invalid_argument("There is no table " + table);
    return Balance::Values(table);
}

std::string TextOf(const Balance::Value& value) {
    return std::visit(
        [](auto number) -> std::string {
            if constexpr (std::is_same_v<decltype(number), std::monostate>)
                return "fixed";
            else
                return fmt::format("{}", *number);
        },
        value.Number);
}

} // namespace

std::filesystem::path BalanceEditor::FileOf(const std::string& table) {
    return Files::DataFolder() / "resources/DataConfig" / (table + ".json");
}

Finding BalanceEditor::Show(const std::string& table, const std::string& part) {
    std::string text;
    for (const Balance::Value& value : ValuesOf(table)) {
        if (value.Name.find(part) == std::string::npos) continue;
        text += fmt::format("{}{} = {}", text.empty() ? "" : "\n", value.Name, TextOf(value));
    }
    return {!text.empty(), text.empty() ? "No name holds " + part : text};
}

Finding BalanceEditor::Change(const std::string& table, const std::string& name, const std::string& value) {
    const auto& values = ValuesOf(table);
    const auto changed = std::ranges::find(values, name, &Balance::Value::Name);
    if (changed == values.end()) throw std::invalid_argument(table + " has no value " + name);
    const std::string before = TextOf(*changed);
    const nlohmann::ordered_json change = {{name, value}};
    if (!Balance::Override(table, change.dump())) return {false, value + " can't be the " + name};

    const std::filesystem::path file = FileOf(table);
    auto all = nlohmann::ordered_json::parse(Files::Read(file).value_or("{}"), nullptr, false);
    if (!all.is_object()) {
        Files::SetAside(file);
        all = nlohmann::ordered_json::object();
    }
    all[name] = nlohmann::ordered_json::parse(TextOf(*changed));
    std::filesystem::create_directories(file.parent_path());
    Files::Write(file, all.dump(4) + "\n");
    return {true,
            fmt::format("{} was {} and is {}; kept in {}", name, before, TextOf(*changed), file.string())};
}

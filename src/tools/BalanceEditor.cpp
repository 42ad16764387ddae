#include "tools/BalanceEditor.h"

#include "club/Facilities.h"
#include "club/FacilityTrees.h"
#include "core/Balance.h"
#include "core/FacilitiesConfig.h"
#include "core/FinanceConfig.h"
#include "core/TrainingConfig.h"
#include "core/Translation.h"
#include "platform/Files.h"
#include "profile/TraitTable.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <stdexcept>
#include <type_traits>

namespace {

constexpr std::string_view Tables[] = {FinanceConfig::BalanceTable, TrainingConfig::BalanceTable,
                                       FacilitiesConfig::BalanceTable};

const std::vector<Balance::Value>& valuesOf(const std::string& table) {
    if (std::ranges::find(Tables, table) == std::end(Tables))
        throw std::invalid_argument("There is no table " + table);
    return Balance::Values(table);
}

std::string textOf(const Balance::Value& value) {
    return std::visit(
        [](auto number) -> std::string {
            if constexpr (std::is_same_v<decltype(number), std::monostate>)
                return "fixed";
            else
                return fmt::format("{}", *number);
        },
        value.Number);
}

// The others have stars, and what these bring is reckoned from the level alone.
bool isCounted(Facilities::Upgrade upgrade) {
    return !Facilities::ShouldUpgradeShowStarRating(upgrade)
           && upgrade != FacilitiesConstants::YOUTH_INTAKE_FREQ;
}

using Json = nlohmann::ordered_json;

void Keep(const std::filesystem::path& file, const Json& content) {
    std::filesystem::create_directories(file.parent_path());
    Files::Write(file, content.dump(4) + "\n");
}

const std::filesystem::path traitFile() {
    return Files::DataFolder() / "resources/ManagerTraitsJson.json";
}

Json& findTrait(Json& traits, int id) {
    const auto found =
        std::ranges::find_if(traits, [id](const Json& trait) { return trait.at("TraitID") == id; });
    if (found == traits.end()) throw std::invalid_argument(fmt::format("There is no trait {}", id));
    return *found;
}

constexpr const char* TraitMembers[] = {"TraitName", "Type", "Affect", "Area", "BaseTrait", "LevelCount"};
constexpr const char* LevelMembers[] = {"LevelCost", "AffectAmount"};

// What can be changed of a trait, by name: "LevelCost_2" is the cost of the second level.
std::vector<std::pair<std::string, Json*>> membersOf(Json& trait) {
    std::vector<std::pair<std::string, Json*>> members;
    for (const char* name : TraitMembers) members.emplace_back(name, &trait.at(name));
    int number = 0;
    for (Json& level : trait.at("Levels")) {
        ++number;
        for (const char* name : LevelMembers)
            members.emplace_back(fmt::format("{}_{}", name, number), &level.at(name));
    }
    return members;
}

// A new value has the kind of the old one.
Json parsed(const Json& old, const std::string& text) {
    if (old.is_string()) return text;
    const Json value = Json::parse(text, nullptr, false);
    const bool fits = old.is_boolean()        ? value.is_boolean()
                      : old.is_number_float() ? value.is_number()
                                              : value.is_number_integer();
    if (!fits || (value.is_number() && value.get<double>() < 0))
        throw std::invalid_argument(text + " can't stand there");
    return value;
}

} // namespace

std::filesystem::path BalanceEditor::FileOf(const std::string& table) {
    return Files::DataFolder() / "resources/DataConfig" / (table + ".json");
}

Finding BalanceEditor::Show(const std::string& table, const std::string& part) {
    Finding finding{true, table};
    for (const Balance::Value& value : valuesOf(table)) {
        const bool isFixed = value.Number.index() == 0;
        if (isFixed || value.Name.find(part) == std::string::npos) continue;
        finding.rows.push_back(
            {{value.Name, textOf(value)}, fmt::format("config {} {} ", table, value.Name)});
    }
    if (finding.rows.empty()) return {false, "No name holds " + part};
    return finding;
}

Finding BalanceEditor::Change(const std::string& table, const std::string& name, const std::string& value) {
    const auto& values = valuesOf(table);
    const auto changed = std::ranges::find(values, name, &Balance::Value::Name);
    if (changed == values.end()) throw std::invalid_argument(table + " has no value " + name);
    const std::string before = textOf(*changed);
    const nlohmann::ordered_json change = {{name, value}};
    if (!Balance::Override(table, change.dump()))
        return {false, fmt::format("{} can't be the {}: a number from {} to {} can", value, name,
                                   changed->Lowest, changed->Highest)};

    const std::filesystem::path file = FileOf(table);
    auto all = nlohmann::ordered_json::parse(Files::Read(file).value_or("{}"), nullptr, false);
    if (!all.is_object()) {
        Files::SetAside(file);
        all = nlohmann::ordered_json::object();
    }
    all[name] = nlohmann::ordered_json::parse(textOf(*changed));
    std::filesystem::create_directories(file.parent_path());
    Files::Write(file, all.dump(4) + "\n");
    return {true,
            fmt::format("{} was {} and is {}; kept in {}", name, before, textOf(*changed), file.string())};
}

// --- Facilities

Finding BalanceEditor::ShowLevels(FacilityManager::Facility facility, const std::string& name) {
    Finding finding{true, "What the levels of " + name + " give"};
    for (const FacilityLevel& level : FacilitiesConstants::CONST_FACILITY_TECH_TREES.at(facility).Levels) {
        for (const auto& [id, amount] : level.Benefits) {
            const auto upgrade = static_cast<Facilities::Upgrade>(id);
            if (!isCounted(upgrade)) continue;
            finding.rows.push_back({{fmt::format("{}", level.Level), Facilities::GetUpgradeName(upgrade),
                                     fmt::format("{}", amount)},
                                    fmt::format("levels {} {} {} ", name, level.Level, id)});
        }
    }
    if (!finding.rows.empty()) return finding;
    finding = Show(FacilitiesConfig::BalanceTable, "CLUB_");
    finding.text = "Each level of " + name + " brings all of these once more";
    return finding;
}

Finding BalanceEditor::ChangeLevel(FacilityManager::Facility facility, int number, int upgrade, int amount) {
    auto& levels = FacilitiesConstants::CONST_FACILITY_TECH_TREES.at(facility).Levels;
    const auto level = std::ranges::find(levels, number, &FacilityLevel::Level);
    float* benefit = level == levels.end() ? nullptr : level->Benefits.find(upgrade);
    constexpr int Most = 100; // players, days or scouts
    if (!benefit || !isCounted(static_cast<Facilities::Upgrade>(upgrade)) || amount < 0 || amount > Most)
        throw std::invalid_argument("Take a level and an upgrade of the list, and an amount from 0 to 100");
    *benefit = static_cast<float>(amount);
    const std::string file = Balance::WriteLevels(facility);
    return {true, fmt::format("Level {} gives {}; kept in {}", number, amount, file)};
}

// --- Traits

Finding BalanceEditor::ShowTraits() {
    Finding finding{true, "What a manager can learn"};
    for (const Json& trait : TraitTable::All()) {
        finding.rows.push_back(
            {{trait.at("TraitID").dump(), Translation::GetText(trait.at("TraitName").get<std::string>()),
              trait.at("LevelCount").dump() + " levels"},
             "traits " + trait.at("TraitID").dump()});
    }
    return finding;
}

Finding BalanceEditor::ShowTrait(int id) {
    Json traits = TraitTable::All();
    Json& trait = findTrait(traits, id);
    Finding finding{true, Translation::GetText(trait.at("TraitName").get<std::string>())};
    finding.page = fmt::format("traits {}", id);
    for (const auto& [name, value] : membersOf(trait)) {
        finding.rows.push_back({{name, value->is_string() ? value->get<std::string>() : value->dump()},
                                fmt::format("traits {} {} ", id, name)});
    }
    return finding;
}

Finding BalanceEditor::ChangeTrait(int id, const std::string& member, const std::string& value) {
    Json traits = TraitTable::All();
    Json& trait = findTrait(traits, id);
    const auto members = membersOf(trait);
    const auto old = std::ranges::find(members, member, &std::pair<std::string, Json*>::first);
    if (old == members.end()) throw std::invalid_argument("It has no " + member + "; look at the list");
    *old->second = parsed(*old->second, value);
    const auto levels = trait.at("Levels").size();
    if (trait.at("LevelCount").get<int>() < 1 || trait.at("LevelCount").get<std::size_t>() > levels)
        throw std::invalid_argument(fmt::format("There are only {} levels", levels));
    Keep(traitFile(), {{"ManagerTraits", traits}});
    TraitTable::Reload();
    return ShowTrait(id);
}

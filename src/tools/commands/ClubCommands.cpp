// The user's facilities, and what clubs earn and spend.
#include "tools/commands/Commands.h"

#include "club/FacilityManager.h"
#include "club/ManagedClubProfile.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/Money.h"
#include "development/TrainingManager.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "profile/Achievements.h"
#include "tools/BalanceEditor.h"
#include "tools/CareerTables.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"
#include "world/LeagueFinances.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <ranges>
#include <stdexcept>

using namespace commands;
using DebugController::Number;

namespace {

constexpr struct {
    std::string_view name;
    FacilityManager::Facility facility;
} Facilities[] = {{"club", FacilityManager::ClubZone},
                  {"youth", FacilityManager::YouthAcademy},
                  {"training", FacilityManager::Training},
                  {"scouting", FacilityManager::ScoutingNetwork}};

FacilityManager::Facility facilityOf(const Words& words) {
    return Facilities[OneOf(words, 1, {"club", "youth", "training", "scouting"})].facility;
}

Finding showFacilities(const Words&) {
    Finding finding{true, "The levels of your facilities"};
    finding.page = "facilities";
    for (const auto& [name, facility] : Facilities) {
        const int level = Game::instance->FacilityManager->FacilityLevels[facility];
        finding.rows.push_back(
            {{std::string(name), std::to_string(level)}, fmt::format("facility {} ", name)});
    }
    finding.rows.push_back({{"All on level 10"}, "facilities all"});
    return finding;
}

void setLevel(FacilityManager::Facility facility, int level) {
    Game::instance->FacilityManager->FacilityLevels[facility] = level;
    Game::instance->g_trainingManager->SetDrillsAvailable();
}

constexpr int HighestLevel = 10;

Finding setFacility(const Words& words) {
    const int level = Number(words, 2);
    if (level < 0 || level > HighestLevel) throw std::invalid_argument("A level from 0 to 10");
    setLevel(facilityOf(words), level);
    return {true, fmt::format("{} is on level {}", words[1], level)};
}

Finding allFacilities(const Words& words) {
    if (OneOf(words, 1, {"show", "all"}) == 1) {
        for (const auto& [name, facility] : Facilities) setLevel(facility, HighestLevel);
    }
    return showFacilities(words);
}

// --- Money

int LeagueID(const Words& words) {
    const int id = Number(words, 1);
    if (!Game::instance->g_LeagueData.contains(id)) throw std::invalid_argument("There is no such league");
    return id;
}

// The leagues of a continent in one tier, the strongest first
Finding Tier(const Words& words) {
    const int continent =
        OneOf(words, 1, {"europe", "south_america", "north_america", "asia", "africa", "australia"}) + 1;
    const int division = words.size() > 2 ? Number(words, 2) : 1;
    std::vector<std::pair<int, int>> leagues; // rating, id
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        const bool isIn =
            CountryData::GetContinent(league.AssociationID) == continent && league.Division == division;
        if (isIn) leagues.emplace_back(LeagueData::GetRating(id), id);
    }
    std::ranges::stable_sort(leagues, std::greater{}, &std::pair<int, int>::first);
    Finding finding{!leagues.empty(), fmt::format("{} leagues", leagues.size())};
    finding.heads = {"Country", "League", "Rating"};
    for (const auto& [rating, id] : leagues) {
        const LeagueData& league = LeagueData::GetLeagueData(id);
        finding.rows.push_back(
            {{CountryData::GetCode(league.AssociationID), league.Name, std::to_string(rating)},
             fmt::format("finances {}", id)});
    }
    return finding;
}

Finding Wages(const Words& words) {
    constexpr int Weeks = 52;
    const auto club = static_cast<short>(ClubID(words));
    Finding finding{true, Club::GetName(club)};
    finding.heads = {"Player", "Rating", "Potential",    "Past his peak",
                     "Age",    "Value",  "Wages a week", "a year"};
    const PlayerSquad* squad = Club::GetPlayers(club);
    for (const int id : squad ? squad->players : std::vector<int>()) {
        const PlayerData& player = Player::Get(id);
        const int wages = Player::GetWages(id);
        finding.rows.push_back({{Player::GetName(id), std::to_string(Player::GetRating(id)),
                                 std::to_string(player.Potential), Player::GetInDecline(id) ? "yes" : "no",
                                 std::to_string(player.Age()), Helpers::GetValueText(player.GetValue()),
                                 Helpers::GetValueText(wages), Helpers::GetValueText(wages * Weeks)},
                                fmt::format("player {}", id)});
    }
    return finding;
}

Finding inDifficulty(const Words&) {
    std::vector<std::pair<double, short>> clubs;
    for (const int league : Game::instance->g_LeagueData.keys()) {
        const LeagueFinances finances = ChosenLeague::GetClubsByProfits(league);
        if (finances.keyValues.empty()) continue;
        const auto& [club, profit] = finances.keyValues.last();
        clubs.emplace_back(profit, club);
    }
    std::ranges::sort(clubs);
    Finding finding{true, "Of each league the club that earns least"};
    finding.heads = {"Club", "League", "Season"};
    for (const auto& [profit, club] : clubs) {
        const int league = Club::GetLeagueDataId(club);
        finding.rows.push_back(
            {{Club::GetName(club), LeagueData::GetName(league), Helpers::GetValueText(profit)},
             fmt::format("finances {}", league)});
    }
    return finding;
}

// --- The board

Finding Confidence(const Words&) {
    const ManagedClubProfile& profile = *Game::instance->ManagedClubProfile;
    const ClubConfidence& confidence = profile.CurrentClubConfidence;
    Finding finding{
        true, fmt::format("Board {}%, fans {} of 5", confidence.BoardConfidence, confidence.FanConfidence)};
    finding.heads = {"Match", "Against", "Points", "Your rating", "Theirs"};
    for (const DebugConfidenceData& match : confidence.DebugConfidenceData | std::views::reverse) {
        finding.rows.push_back({{match.Result, Club::GetName(static_cast<short>(match.OppClubID)),
                                 fmt::format("{:+}", match.PointsAwarded),
                                 std::to_string(match.UserClubRating), std::to_string(match.OppClubRating)}});
    }
    return finding;
}

Finding achievements(const Words& words) {
    if (OneOf(words, 1, {"show", "reset"}) == 1) Achievements::ResetAchievements();
    const auto& [wins, cleanSheets] = Game::instance->ManagedClubProfile->achievementsTracker;
    Finding finding{true, fmt::format("{} wins and {} clean sheets in a row", wins, cleanSheets)};
    finding.page = "achievements";
    finding.heads = {"On this device", ""};
    for (const auto& [achievement, name] : Achievements::All) {
        const bool isDone = Achievements::CheckAchievementAlreadyCompletedLocally(achievement);
        finding.rows.push_back({{name, isDone ? "yes" : "no"}});
    }
    return finding;
}

constexpr DebugCommand clubCommands[] = {
    {"facilities", "facilities [show|all]", "Shows the levels, or sets all to 10", true, allFacilities},
    {"facility", "facility <club|youth|training|scouting> <level>", "Sets the level of a facility", true,
     setFacility},
    {"finances", "finances <league_id>",
     "What a season brings and costs the clubs of a league; saves it, too", true,
     [](const Words& words) { return CareerTables::Finances(Folder("Data"), LeagueID(words)); }},
    {"in_difficulty", "in_difficulty", "The club that earns least of each league, the worst first", true,
     inDifficulty},
    {"confidence", "confidence", "What your matches did to the board's confidence, the last first", true,
     Confidence},
    {"achievements", "achievements [show|reset]", "What you have achieved on this device, and your streaks",
     true, achievements},
    {"tier", "tier <europe|south_america|north_america|asia|africa|australia> [division]",
     "The leagues of a continent by their strength", true, Tier},
    {"wages", "wages <club_id>", "What the players of a club cost and are worth", true, Wages},
    {"config", "config <FinanceConfig|TrainingConfig|FacilitiesConfig> [name] [value]",
     "Shows or changes the numbers that balance the game", false,
     [](const Words& words) {
         if (words.size() < 2) throw std::invalid_argument("A table is missing");
         return words.size() < 4 ? BalanceEditor::Show(words[1], words.size() > 2 ? words[2] : "")
                                 : BalanceEditor::Change(words[1], words[2], words[3]);
     }},
    {"levels", "levels <club|youth|training|scouting> [level] [upgrade] [amount]",
     "Shows what the levels of a facility give, or changes it", false,
     [](const Words& words) {
         const FacilityManager::Facility facility = facilityOf(words);
         if (words.size() < 5) return BalanceEditor::ShowLevels(facility, words.at(1));
         return BalanceEditor::ChangeLevel(facility, Number(words, 2), Number(words, 3), Number(words, 4));
     }},
    {"traits", "traits [trait_id] [member] [value]", "Shows what a manager can learn, or changes it", false,
     [](const Words& words) {
         if (words.size() < 2) return BalanceEditor::ShowTraits();
         const int id = Number(words, 1);
         return words.size() < 4 ? BalanceEditor::ShowTrait(id)
                                 : BalanceEditor::ChangeTrait(id, words[2], words[3]);
     }}};

} // namespace

std::span<const DebugCommand> commands::ClubAndMoney() {
    return clubCommands;
}

#include "tools/DebugController.h"

#include "career/Game.h"
#include "club/FacilityManager.h"
#include "core/DateTime.h"
#include "core/Money.h"
#include "data/CountryData.h"
#include "development/TrainingManager.h"
#include "platform/Files.h"
#include "players/Player.h"
#include "players/condition/InjuredPlayers.h"
#include "players/mood/ConcernDiagnostics.h"
#include "tools/BalanceEditor.h"
#include "tools/CareerRun.h"
#include "tools/CareerTables.h"
#include "tools/CareerTests.h"
#include "tools/Checkpoints.h"
#include "tools/GameDataCheck.h"
#include "tools/MockInbox.h"
#include "tools/TextEditor.h"
#include "ui/UI.h"
#include "world/Association.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <sstream>
#include <stdexcept>

namespace {

using Words = DebugCommand::Words;
using DebugController::Number;

std::filesystem::path Folder(const char* name) {
    const std::filesystem::path folder = Files::DataFolder() / name;
    std::filesystem::create_directories(folder);
    return folder;
}

Finding Written(const std::filesystem::path& file) {
    return {true, "Written: " + file.string()};
}

std::string Rest(const Words& words, std::size_t place) { // of the line
    if (place >= words.size()) throw std::invalid_argument("Something is missing");
    std::string text = words[place];
    while (++place < words.size()) text += " " + words[place];
    return text;
}

int PlayerID(const Words& words) {
    const int id = Number(words, 1);
    if (!Player::Find(id)) throw std::invalid_argument(fmt::format("There is no player {}", id));
    return id;
}

Finding AddCash(const Words& words) {
    Game::CurrentManagedClub().Balance += Number(words, 1);
    UI::UpdateTopBar();
    return {true, "Cash added: " + Helpers::GetValueText(Game::CurrentManagedClub().Balance)};
}

Finding DescribeConcerns(const Words& words) {
    const int id = PlayerID(words);
    std::string text = Player::GetName(id, true);
    for (const PlayerConcern* concern : PlayerConcernsManager::GetAllConcerns(id))
        text += "\n" + ConcernDiagnostics::Describe(*concern, id);
    return {true, text};
}

Finding SetFacility(const Words& words) {
    constexpr int HighestLevel = 10;
    constexpr struct {
        std::string_view name;
        FacilityManager::Facility facility;
    } Facilities[] = {{"club", FacilityManager::ClubZone},
                      {"youth", FacilityManager::YouthAcademy},
                      {"training", FacilityManager::Training},
                      {"scouting", FacilityManager::ScoutingNetwork}};
    const int level = Number(words, 2);
    const auto* chosen = std::ranges::find(Facilities, words[1], [](const auto& each) { return each.name; });
    if (chosen == std::end(Facilities) || level < 0 || level > HighestLevel)
        throw std::invalid_argument("club, youth, training or scouting, and a level from 0 to 10");
    Game::instance->FacilityManager->FacilityLevels[chosen->facility] = level;
    Game::instance->g_trainingManager->SetDrillsAvailable();
    return {true, fmt::format("{} is on level {}", chosen->name, level)};
}

Finding Injure(const Words& words) {
    constexpr int SomeInjury = 100;
    const int id = PlayerID(words), days = Number(words, 2);
    const DateTime today = Game::instance->CurrentDate;
    Game::instance->g_injuredPlayers->AddPlayerInjury(id, today, today.addDays(days), SomeInjury);
    return {true, fmt::format("{} is injured for {} days", Player::GetName(id), days)};
}

Finding Suspend(const Words& words) {
    const int id = PlayerID(words), matches = Number(words, 2);
    Game::instance->g_association.at(Player::GetAssociationID(id)).MatchBan[id] = matches;
    return {true, fmt::format("{} is banned for {} matches", Player::GetName(id), matches)};
}

Finding RunTo(const Words& words) {
    const DateTime until = DebugController::Date(words, 1);
    if (until <= Game::instance->CurrentDate) throw std::invalid_argument("That day is over");
    if (CareerRun::IsRunning()) throw std::invalid_argument("The career is running already");
    Start(CareerRun::DoContinue(until));
    return {true, "On the way to " + words[1]};
}

Finding Check(const Words&) {
    Finding all;
    for (const Finding& finding : CareerTests::RunAll()) {
        all.passed = all.passed && finding.passed;
        all.text += (all.text.empty() ? "" : "\n") + finding.text;
    }
    return all;
}

Finding CheckData(const Words&) {
    const GameDataCheck check(Folder("DataChecks"));
    check.GetMostExpensivePlayers();
    Finding finding = check.RunGameDataChecks();
    finding.text += "Written: " + Folder("DataChecks").string();
    return finding;
}

Finding Help(const Words&) {
    std::string text;
    for (const DebugCommand& command : DebugController::Commands())
        text += fmt::format("{}{} - {}", text.empty() ? "" : "\n", command.CommandFormat,
                            command.CommandDescription);
    return {true, text};
}

constexpr DebugCommand commands[] = {
    {"add_cash", "add_cash <cash_amount>", "Adds cash to your balance", true, AddCash},
    {"concerns_debug", "concerns_debug <player_id>", "Tells what troubles or pleases a player", true,
     DescribeConcerns},
    {"concerns_snapshot", "concerns_snapshot", "Saves a snapshot of player concerns", true,
     [](const Words&) { return Written(CareerTables::CreateConcernsSnapshot(Folder("Data"))); }},
    {"goal_players", "goal_players", "Saves the most valuable players with their attributes", true,
     [](const Words&) { return Written(CareerTables::CreateMostExpensivePlayersTSV(Folder("Data"))); }},
    {"finances", "finances <league_id>", "Saves what a season brings and costs the clubs of a league", true,
     [](const Words& words) {
         if (!Game::instance->g_LeagueData.contains(Number(words, 1)))
             throw std::invalid_argument("There is no such league");
         return Written(CareerTables::CreateFinanceTable(Folder("Data"), Number(words, 1)));
     }},
    {"run_to", "run_to <year-month-day>", "Plays the career without you up to that day", true, RunTo},
    {"checkpoint", "checkpoint", "Keeps a copy of the career as it is today", true,
     [](const Words&) {
         Checkpoints::Save();
         return Finding{true, "Kept"};
     }},
    {"back_to", "back_to <year-month-day>", "Goes back to the checkpoint of that day", true,
     [](const Words& words) {
         if (CareerRun::IsRunning()) throw std::invalid_argument("The career is running");
         Checkpoints::GoBackTo(DebugController::Date(words, 1));
         return Finding{true, "Back on " + words[1]};
     }},
    {"facility", "facility <club|youth|training|scouting> <level>", "Sets the level of a facility", true,
     SetFacility},
    {"injure", "injure <player_id> <days>", "Injures a player", true, Injure},
    {"suspend", "suspend <player_id> <matches>", "Bans a player from domestic matches", true, Suspend},
    {"mock_inbox", "mock_inbox", "Sends you every message that there is", true,
     [](const Words&) {
         MockInbox::SendAll();
         UI::RefreshScreen();
         return Finding{true, "They are in the inbox and in the world news"};
     }},
    {"config", "config <table> [name] [value]",
     "Shows or changes FinanceConfig, TrainingConfig, ManagerLevelConfig or FacilitiesConfig", false,
     [](const Words& words) {
         if (words.size() < 2) throw std::invalid_argument("A table is missing");
         return words.size() < 4 ? BalanceEditor::Show(words[1], words.size() > 2 ? words[2] : "")
                                 : BalanceEditor::Change(words[1], words[2], words[3]);
     }},
    {"text", "text <part>", "Finds texts by a part of their key or wording", false,
     [](const Words& words) { return TextEditor::FindTexts(Rest(words, 1)); }},
    {"set_text", "set_text <key> <text>", "Changes a text in the language of the game", false,
     [](const Words& words) {
         const Finding finding = TextEditor::Change(words.at(1), Rest(words, 2));
         UI::RefreshScreen();
         return finding;
     }},
    {"messages", "messages <part of a name>", "Shows every wording of a message", false,
     [](const Words& words) { return TextEditor::ShowMessages(Rest(words, 1)); }},
    {"check", "check", "Tests players, fixtures and seasons of the career", true, Check},
    {"schedule", "schedule <year-month-day>", "Lists the matches of a day", true,
     [](const Words& words) {
         return Finding{true, CareerTests::Matches(DebugController::Date(words, 1))};
     }},
    {"new_players", "new_players <from_player_id>", "Lists the players who were made since", true,
     [](const Words& words) {
         return Finding{true, CareerTests::NewPlayers(Number(words, 1))};
     }},
    {"leagues", "leagues", "Lists how many weeks each league needs", false,
     [](const Words&) {
         return Finding{true, CareerTests::LeagueSurvey()};
     }},
    {"check_data", "check_data", "Looks for gaps in the football world", false, CheckData},
    {"help", "help", "Shows a list of commands", false, Help}};

} // namespace

std::span<const DebugCommand> DebugController::Commands() {
    return commands;
}

DebugCommand::Words DebugController::Split(std::string_view line) {
    std::istringstream text{std::string(line)};
    Words words;
    for (std::string word; text >> word;) words.push_back(word);
    return words;
}

int DebugController::Number(const Words& words, std::size_t place) {
    if (place >= words.size()) throw std::invalid_argument("A number is missing");
    const std::string& word = words[place];
    int number = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    if (error != std::errc() || end != word.data() + word.size())
        throw std::invalid_argument(word + " is not a whole number");
    return number;
}

DateTime DebugController::Date(const Words& words, std::size_t place) {
    int year = 0, month = 0, day = 0;
    char more = 0;
    if (place >= words.size()
        || std::sscanf(words[place].c_str(), "%4d-%2d-%2d%c", &year, &month, &day, &more) != 3)
        throw std::invalid_argument("Invalid date: 2021-07-31 is one");
    try {
        return {year, month, day};
    } catch (const std::out_of_range&) {
        throw std::invalid_argument("No calendar has that day");
    }
}

Finding DebugController::HandleInput(std::string_view line) {
    const Words words = Split(line);
    if (words.empty()) return {};
    const auto* command = std::ranges::find(commands, words[0], &DebugCommand::CommandId);
    if (command == std::end(commands)) return {false, words[0] + " is unknown; help lists the commands"};
    if (command->needsCareer && !Game::GetCurrentUserClub()) return {false, "That needs a career"};
    try {
        return command->Invoke(words);
    } catch (const std::exception& error) {
        return {false, fmt::format("{}\n{}", error.what(), command->CommandFormat)};
    }
}

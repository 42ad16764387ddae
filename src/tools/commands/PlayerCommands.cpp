// Players: what they are, what they will become, and what can happen to them.
#include "tools/commands/Commands.h"

#include "competitions/Season.h"
#include "core/Money.h"
#include "core/PositionText.h"
#include "core/Text.h"
#include "development/Scout.h"
#include "development/Training.h"
#include "development/TrainingManager.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/ability/Attributes.h"
#include "players/ability/PlayerPotentialManager.h"
#include "players/condition/InjuredPlayers.h"
#include "players/mood/ConcernDiagnostics.h"
#include "players/squad/PlayerSquad.h"
#include "tools/CareerTables.h"
#include "tools/CareerTests.h"
#include "world/Association.h"
#include "world/Bookkeeping.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <numeric>
#include <stdexcept>
#include <utility>

using namespace commands;
using DebugController::Number;

namespace {

std::string lineFor(const char* command, int id) {
    return fmt::format("{} {}", command, id);
}

DateTime nextSeasonStart(int association) {
    const std::string next = Season::GetNextSeasonID(Association::GetCurrentSeasonID(association));
    return Association::GetSeasonStartDate(association, next);
}

int attributeSum(int id, DateTime date = {}) {
    const auto display = Attributes::SetAttributesForPlayer(id, {.date = date}).attrsDisplay;
    return static_cast<int>(std::accumulate(display.begin(), display.end(), 0.0f, [](float sum, float value) {
        return sum + std::max(value, 0.0f);
    }));
}

// What the squad is worth today, and when the next season begins
Finding Squad(const Words& words) {
    const auto club = static_cast<short>(words.size() > 1 ? ClubID(words) : Game::GetCurrentUserClubID());
    const DateTime later = nextSeasonStart(Club::GetAssociationID(club));
    Finding finding{true, Club::GetName(club) + ", today and at the start of the next season"};
    finding.heads = {"Player", "Position", "Age", "Rating", "then", "Attributes", "then", "Potential"};
    const PlayerSquad* squad = Club::GetPlayers(club);
    for (const int id : squad ? squad->players : std::vector<int>()) {
        finding.rows.push_back(
            {{Player::GetName(id), Helpers::GetPlayerPositionString(Player::GetPosition(id, true)),
              std::to_string(Player::GetAge(id)), std::to_string(Player::GetRating(id)),
              std::to_string(Player::GetRating(id, later)), std::to_string(attributeSum(id)),
              std::to_string(attributeSum(id, later)), std::to_string(Player::Get(id).Potential)},
             lineFor("player", id)});
    }
    return finding;
}

Finding Potentials(const Words& words) {
    const int age = Number(words, 1);
    std::vector<int> found;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (!player.GetRetired() && player.Age() == age) found.push_back(id);
    }
    std::ranges::stable_sort(found, std::greater{}, [](int id) {
        return std::pair(Player::Get(id).GeneratedPotential, Player::GetRating(id));
    });
    constexpr std::size_t Most = 300;
    Finding finding{true, fmt::format("{} players of {}", found.size(), age)};
    finding.heads = {"Id", "Player", "Position", "Rating", "Potential", "stored", "Range", "Way"};
    for (const int id : std::span(found).first(std::min(found.size(), Most))) {
        const PlayerData& player = Player::Get(id);
        const auto [lowest, highest] = PlayerPotentialManager::GetRange(player, player.GeneratedPotential);
        finding.rows.push_back(
            {{std::to_string(id), Player::GetName(id),
              Helpers::GetPlayerPositionString(Player::GetPosition(id, true)),
              std::to_string(Player::GetRating(id)), std::to_string(player.GeneratedPotential),
              std::to_string(player.Potential), fmt::format("{} - {}", lowest, highest),
              Player::GetInDecline(id) ? "down" : "up"},
             lineFor("player", id)});
    }
    return finding;
}

// His attributes as if his rating today were another one
PlayerAttributes attributesWith(int id, int rating, int potential) {
    PlayerData& player = Player::Get(id);
    const auto before = std::pair(player.CacheRating, player.Potential);
    player.CacheRating = static_cast<byte>(rating);
    player.Potential = static_cast<byte>(potential);
    const PlayerAttributes attributes = Attributes::SetAttributesForPlayer(id, {.matchdayrating = true});
    std::tie(player.CacheRating, player.Potential) = before;
    return attributes;
}

// What a scout makes of him: what he recommends is at least as good as the whole of the man.
std::string analysis(int id, const PlayerAttributes& his) {
    double sum = 0, count = 0;
    for (const double value : his.attrs) {
        sum += value;
        count += value > 0;
    }
    std::string top;
    for (const int attribute : Attributes::GetTopAttributes(id))
        top += (top.empty() ? "" : ", ") + Attributes::attributeIdToFullName(attribute, his.isKeeper);
    const double average = sum / std::max(count, 1.0);
    return fmt::format("Average {:.1f} of 20, the scout's target {:.0f}, known for: {}", average,
                       std::ceil(average), top.empty() ? "nothing" : top);
}

Finding describe(const Words& words) {
    const int id = PlayerID(words);
    const PlayerData& player = Player::Get(id);
    const int rating =
        std::clamp(words.size() > 2 ? Number(words, 2) : player.GetRatingQuick(), PlayerData::MinRating, 98);
    const int potential = std::clamp(words.size() > 3 ? Number(words, 3) : player.Potential, 1, 99);
    const PlayerAttributes now = attributesWith(id, rating, potential);
    const PlayerAttributes better = attributesWith(id, rating + 1, potential);
    Finding finding{true, fmt::format("{} ({}), {} years, {}, rating {}, potential {}, worth {}",
                                      Player::GetName(id, true), player.PlayerDataID, player.Age(),
                                      Club::GetName(player.ClubId), rating, potential,
                                      Helpers::GetValueText(player.GetValue()))};
    finding.text += "\n" + analysis(id, now);
    const std::vector<int> top = Attributes::GetTopAttributes(id);
    finding.heads = {"Attribute", "Now", "One point better", "The scout"};
    const bool isKeeper = player.IsGoalKeeper();
    for (const auto& order : {Attributes::GetTechnicalAttributesDisplayOrder(isKeeper),
                              Attributes::GetMentalAttributesDisplayOrder(isKeeper),
                              Attributes::GetPhysicalAttributesDisplayOrder(isKeeper)}) {
        for (const int attribute : order) {
            const auto value = std::lround(now.attrsDisplay.at(attribute));
            const auto gain = std::lround(better.attrsDisplay.at(attribute)) - value;
            const bool isTop = std::ranges::count(top, attribute) > 0;
            const bool isRecommended = Scout::PlayerHasRequiredAttributes(id, {attribute});
            finding.rows.push_back({{Attributes::attributeIdToFullName(attribute, isKeeper),
                                     std::to_string(value), gain == 0 ? "" : fmt::format("{:+}", gain),
                                     !isRecommended ? ""
                                     : isTop        ? "recommended, known for it"
                                                    : "recommended for his position"}});
        }
    }
    for (const char* next : {"concerns_debug", "injure", "suspend"}) {
        const bool isWhole = next[0] == 'c';
        finding.rows.push_back({{next}, lineFor(next, id) + (isWhole ? "" : " ")});
    }
    return finding;
}

Finding Find(const Words& words) {
    constexpr std::size_t Most = 60;
    const std::string part = PlainLetters(Rest(words, 1));
    std::vector<int> found;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (!player.GetRetired() && player.NameContains(part)) found.push_back(id);
    }
    std::ranges::stable_sort(found, std::greater{}, [](int id) { return Player::Get(id).GetValue(); });
    Finding finding{!found.empty(), fmt::format("{} players, the most valuable first", found.size())};
    for (const int id : std::span(found).first(std::min(found.size(), Most))) {
        finding.rows.push_back({{std::to_string(id), Player::GetName(id, true),
                                 Club::GetName(Player::GetClubID(id)), std::to_string(Player::GetRating(id))},
                                lineFor("player", id)});
    }
    return finding;
}

Finding describeConcerns(const Words& words) {
    const int id = PlayerID(words);
    std::string text = Player::GetName(id, true);
    for (const PlayerConcern* concern : PlayerConcernsManager::GetAllConcerns(id))
        text += "\n" + ConcernDiagnostics::Describe(*concern, id);
    return {true, text};
}

constexpr int LongestBreak = 1000;

Finding injure(const Words& words) {
    constexpr int SomeInjury = 100;
    const int id = PlayerID(words), days = Number(words, 2);
    if (days < 1 || days > LongestBreak) throw std::invalid_argument("Between 1 and 1000 days");
    const DateTime today = Game::instance->CurrentDate;
    Game::instance->g_injuredPlayers->AddPlayerInjury(id, today, today.addDays(days), SomeInjury);
    return {true, fmt::format("{} is injured for {} days", Player::GetName(id), days)};
}

Finding suspend(const Words& words) {
    const int id = PlayerID(words), matches = Number(words, 2);
    if (matches < 1 || matches > LongestBreak) throw std::invalid_argument("Between 1 and 1000 matches");
    int& ban = Game::instance->g_association.at(Player::GetAssociationID(id)).MatchBan[id];
    if (ban == 0) ban = matches; // a ban that he has stays as it is
    return {true, fmt::format("{} is banned for {} matches", Player::GetName(id), ban)};
}

// Only the training happens in these weeks. Their matches are played when the career goes on, which alone can
// begin a new season: the date waits for it.
Finding train(const Words& words) {
    constexpr int Most = 200;
    const int weeks = Number(words, 1);
    if (weeks < 1 || weeks > Most) throw std::invalid_argument("Between 1 and 200 weeks");
    if (words.size() > 2)
        Training::debugYouthTraining =
            static_cast<Training::YouthGameTime>(OneOf(words, 2, {"as_played", "low", "high"}));
    Game& game = *Game::instance;
    for (int week = 0; week < weeks; ++week) {
        game.g_trainingManager->LastSessionDate = game.CurrentDate;
        Training::Process();
        const DateTime next = game.CurrentDate.addDays(Training::DAYS_BETWEEN_TRAINING);
        if (next < Bookkeeping::NextSeason()) game.CurrentDate = next;
    }
    Training::debugYouthTraining = Training::YouthGameTime::AsPlayed;
    UI::UpdateTopBar();
    Finding finding = Squad({"squad"});
    finding.page = "squad";
    finding.text = fmt::format("{} weeks of training at once", weeks);
    return finding;
}

constexpr DebugCommand playerCommands[] = {
    {"squad", "squad [club_id]", "Ratings and attributes today and next season", true, Squad},
    {"potentials", "potentials <age>", "Who can become what, by age", true, Potentials},
    {"player", "player <player_id> [rating] [potential]", "His attributes, and with one more point", true,
     describe},
    {"find", "find <part_of_a_name>", "Finds players by their names", false, Find},
    {"train", "train <weeks> [as_played|low|high]",
     "Runs so many weeks of training at once, as if the young played little or much", true, train},
    {"month_plan", "month_plan", "What drills for each day would do to the squad; no training applies them",
     true,
     [](const Words&) {
         ModalController::ShowTrainingMonthModal();
         return Finding{true, "Opened"};
     }},
    {"injure", "injure <player_id> <days>", "Injures a player", true, injure},
    {"suspend", "suspend <player_id> <matches>", "Bans a player from domestic matches", true, suspend},
    {"new_players", "new_players [from_player_id]", "Lists the players who were made since", true,
     [](const Words& words) {
         return Finding{true, CareerTests::NewPlayers(words.size() > 1 ? Number(words, 1) : 1)};
     }},
    {"concerns_debug", "concerns_debug <player_id>", "Tells what troubles or pleases a player", true,
     describeConcerns},
    {"concerns_snapshot", "concerns_snapshot", "Saves a snapshot of player concerns", true,
     [](const Words&) { return Written(CareerTables::CreateConcernsSnapshot(Folder("Data"))); }},
    {"goal_players", "goal_players", "Saves the most valuable players with their attributes", true,
     [](const Words&) { return Written(CareerTables::CreateMostExpensivePlayersTSV(Folder("Data"))); }}};

} // namespace

std::span<const DebugCommand> commands::Players() {
    return playerCommands;
}

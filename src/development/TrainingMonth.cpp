// What the planned drills still bring until the end of the month.
#include "core/TrainingConfig.h"
#include "development/Training.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/ability/Attributes.h"
#include "world/Club.h"

#include <algorithm>

using namespace Training;

namespace {

constexpr int Morning = 0, Afternoon = 1;

int WeekdayFromMonday(DateTime date) {
    return (static_cast<int>(date.dayOfWeek()) + 6) % 7;
}

DateTime LastDayOfMonth(DateTime date) {
    return DateTime(date.year(), date.month(), DateTime::daysInMonth(date.year(), date.month()));
}

// A match on the last day changes nothing any more.
std::vector<int> MatchDays() {
    const DateTime now = Game::instance->CurrentDate;
    std::vector<int> days;
    for (const ClubScheduleInfo& match : Club::GetSchedule(Game::GetCurrentUserClubID())) {
        if (match.Date >= now && match.Date <= LastDayOfMonth(now)) days.push_back(match.Date.day());
    }
    return days;
}

bool IsTechnical(int attribute) {
    const std::vector<int> technical = Attributes::GetTechnicalAttributesDisplayOrder(false);
    return std::ranges::count(technical, attribute) > 0;
}

// Keepers have drills of their own for what they do with the ball.
void AddDrill(AttributeIncreases& increases, int period, int day, bool forKeepers) {
    const TrainingDrillItem& item = Game::instance->g_trainingDrillManager->TrainingPeriods[period].at(day);
    const bool isKeepersDrill = TrainingDrills::IsGoalKeeperDrill(item.Drill);
    for (const int id : TrainingDrills::GetAttributes(item.Drill)) {
        if (!IsTechnical(id) || isKeepersDrill == forKeepers)
            increases.at(id) += TrainingDrills::getAttributeIncrease(item.Intensity);
    }
}

template <class Test>
void AddLaterDays(AttributeIncreases& increases, bool forKeepers, Test trainsOn) {
    const DateTime now = Game::instance->CurrentDate;
    const std::vector<int> matchDays = MatchDays();
    for (DateTime day = now.addDays(1); day.month() == now.month(); day = day.addDays(1)) {
        if (std::ranges::count(matchDays, day.day()) || !trainsOn(day)) continue;
        AddDrill(increases, Morning, WeekdayFromMonday(day), forKeepers);
        AddDrill(increases, Afternoon, WeekdayFromMonday(day), forKeepers);
    }
}

void AddRestOfToday(AttributeIncreases& increases, bool forKeepers) {
    constexpr int MorningDrill = 8, AfternoonDrill = 11; // hours
    const DateTime now = Game::instance->CurrentDate;
    const std::vector<int> matchDays = MatchDays();
    if (std::ranges::count(matchDays, now.day())) return;
    const int today = WeekdayFromMonday(now);
    if (now.hour() < MorningDrill) AddDrill(increases, Morning, today, forKeepers);
    if (now.hour() < AfternoonDrill && now.hour() != MorningDrill)
        AddDrill(increases, Afternoon, today, forKeepers);
}

} // namespace

std::vector<int> Training::GetTrainedAttributes() {
    std::vector<int> drills, attributes;
    for (const auto& period : Game::instance->g_trainingDrillManager->TrainingPeriods) {
        for (const TrainingDrillItem& item : period) {
            if (std::ranges::count(drills, item.Drill)) continue;
            drills.push_back(item.Drill);
            std::vector<int> newOnes = TrainingDrills::GetAttributes(item.Drill);
            std::erase_if(newOnes, [&](int id) { return std::ranges::count(attributes, id) > 0; });
            attributes.insert(attributes.begin(), newOnes.begin(), newOnes.end());
        }
    }
    return attributes;
}

AttributeIncreases Training::GetEndOfMonthIncrease(bool forKeepers) {
    AttributeIncreases increases{};
    AddLaterDays(increases, forKeepers, [](DateTime) { return true; });
    AddRestOfToday(increases, forKeepers);
    return increases;
}

AttributeIncreases Training::GetEndOfMonthIncreaseForPlayer(int playerID) {
    const DateTime returns =
        std::max(Player::getInjuryReturnDate(playerID), Player::GetRestReturnDate(playerID));
    AttributeIncreases increases{};
    AddLaterDays(increases, Player::Get(playerID).IsGoalKeeper(),
                 [&](DateTime day) { return day > returns; });
    return increases;
}

namespace {

// What nobody trains fades, and there is an end to what training can do.
float Adjusted(int playerID, int attribute, float gain, bool isTrained) {
    constexpr float ShareInDecline = 0.2f;
    const DateTime now = Game::instance->CurrentDate;
    const auto daysLeft = static_cast<float>(LastDayOfMonth(now).day() - now.day());
    const float had =
        Game::instance->g_trainingDrillManager->TrainingPlayer.get(playerID).attributeAlterations[attribute];
    if (!isTrained) gain -= std::min(had, TrainingConfig::UntrainDecreaseAmount * daysLeft);
    gain = Attributes::GetAttributeIncrease(playerID, attribute, gain);
    if (Player::InDeclineAccurate(playerID)) gain *= ShareInDecline;
    return std::min(gain, static_cast<float>(TrainingConfig::AttributeCap) - had);
}

bool IsFullyTrained(int playerID) {
    float sum = 0;
    for (const float alteration :
         Game::instance->g_trainingDrillManager->TrainingPlayer.get(playerID).attributeAlterations)
        sum += alteration;
    return sum >= static_cast<float>(TrainingConfig::AttributeTotalCap);
}

} // namespace

MonthProjection Training::ProjectMonth(int playerID) {
    constexpr int Afternoon = 15; // of the last day
    MonthProjection month;
    if (IsFullyTrained(playerID)) return month;
    const bool isKeeper = Player::Get(playerID).IsGoalKeeper();
    const bool isAway = Player::IsInjured(playerID) || Player::IsResting(playerID);
    const AttributeIncreases drills =
        isAway ? GetEndOfMonthIncreaseForPlayer(playerID) : GetEndOfMonthIncrease(isKeeper);
    const std::vector<int> trained = GetTrainedAttributes();
    const PlayerAttributes now = Attributes::GetAttributesForDisplay(playerID);
    AttrOpts then;
    then.date = LastDayOfMonth(Game::instance->CurrentDate).addHours(Afternoon);
    const PlayerAttributes future = Attributes::GetAttributesForDisplay(playerID, then);

    const auto add = [&](const std::vector<int>& attributes, float& sum) {
        for (const int id : attributes) {
            const bool isTrained = std::ranges::count(trained, id) > 0;
            month.Increases[id] = Adjusted(playerID, id, drills[id], isTrained);
            if (!isAway)
                sum += std::min(future.attrsDisplay[id] + month.Increases[id], 100.0f) - now.attrsDisplay[id];
        }
    };
    add(Attributes::GetTechnicalAttributesDisplayOrder(isKeeper), month.Technical);
    add(Attributes::GetPhysicalAttributesDisplayOrder(isKeeper), month.Physical);
    add(Attributes::GetMentalAttributesDisplayOrder(isKeeper), month.Mental);
    return month;
}

#include "players/mood/ConcernDiagnostics.h"

#include "core/RGYBCode.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/mood/ConcernChecks.h"
#include "players/mood/GameTimeConcernsCalculator.h"
#include "players/mood/PlayerTeamCohesion.h"
#include "world/Club.h"

#include <fmt/format.h>

int ConcernDiagnostics::loggedPlayer = 0;

namespace {

namespace GameTime = GameTimeConcernsCalculator;

std::string Tagged(std::string_view colour, std::string_view text) {
    return fmt::format("<color={}>{}</color>", colour, text);
}
std::string Flag(std::string_view name, bool value, std::string_view ifTrue, std::string_view ifFalse) {
    return fmt::format("{}: {}, ", name, Tagged(value ? ifTrue : ifFalse, value ? "True" : "False"));
}

std::string Mood(PlayerConcernSummary mood) {
    static constexpr const char* names[] = {"VeryHappy", "Happy", "Indifferent", "Unhappy", "VeryUnhappy"};
    static constexpr const char* colours[] = {"green", "green", "orange", "red", "red"};
    const int index = static_cast<int>(mood);
    return Tagged(colours[index], names[index]);
}
std::string Mood(std::string_view name, PlayerConcernSummary mood) {
    return fmt::format("{} = {} ", name, Mood(mood));
}

std::string Trait(std::string_view name, AttributeDiscreteValue value) {
    static constexpr const char* names[] = {"Low", "Medium", "High"};
    static constexpr const char* colours[] = {"red", "orange", "green"};
    const int index = static_cast<int>(value);
    return fmt::format("{}:{} ", name, Tagged(colours[index], names[index]));
}

std::string Compatibility(const PlayerData& player) {
    static constexpr const char* names[] = {"High", "Medium", "Low"};
    static constexpr const char* colours[] = {"green", "orange", "red"};
    const int index =
        static_cast<int>(RGYBCodeHelpers::GetPlayerCompatibilityWithCurrentClub(player.PlayerId));
    return fmt::format("Color:{} ", Tagged(colours[index], names[index]));
}

// --- By kind

std::string SquadStatus(const PlayerData& player) {
    const PlayerStatusInfo* status = Player::GetStatus(player.PlayerId);
    const std::string actual = PlayerSquadStatus::GetStatusString(player.SquadStatus);
    const std::string expected =
        status ? PlayerSquadStatus::GetStatusString(status->ExpectedSquadStatus) : "";
    const bool tooMuch = status && GameTime::IsGameTimeTooHighForSquadStatus(player.PlayerId);
    return Flag("IsTransferBanned", player.IsTransferBanned(), "green", "red")
           + Flag("IsNotNeeded", player.SquadStatus == ePlayerSquadStatus::NotNeeded, "red", "green")
           + Flag("HappyWithSquadStatus",
                  Player::WillAcceptSquadStatus(player, player.SquadStatus, player.ClubId), "green", "red")
           + fmt::format("SquadStatus:{} (Expected: {}), ",
                         Tagged(expected.empty() || expected == actual ? "green" : "red", actual), expected)
           + Flag("GameTimeTooHigh", tooMuch, "red", "green")
           + fmt::format("ActualGameTime: {}, MaxGameTime: {}, ",
                         status ? GameTime::GetSeasonActualGameTimeRatio(player.PlayerId) : 0,
                         status ? GameTime::GetMaxExpectedRatioOfMinutesForPlayer(player) : 0)
           + Flag("IsSpotlightSigning", status && status->IsInstantPurchase, "green", "red");
}

std::string GameTimeOf(const PlayerData& player) {
    const float expected = GameTime::GetMinExpectedRatioOfMinutesForPlayer(player);
    const float season = GameTime::GetSeasonActualGameTimeRatio(player.PlayerId);
    const float recent = GameTime::GetRecentActualGameTimeRatio(player.PlayerId);
    const auto share = [&](std::string_view name, float value) {
        return fmt::format("{}: {}, ", name,
                           Tagged(value < expected ? "red" : "green", fmt::to_string(value)));
    };
    return Flag("GameTimeTooLow", season < expected && recent < expected, "red", "green")
           + fmt::format("SquadStatus: {}, ExpectedGameTime: {}, ",
                         PlayerSquadStatus::GetStatusString(player.SquadStatus), expected)
           + share("ActualGameTime", season) + share("RecentGameTime", recent);
}

std::string Wage(const PlayerData& player) {
    const WageMood wage = ConcernChecks::GetWageMood(player);
    const auto current = static_cast<float>(player.ContractWage);
    const char* colour = current >= wage.Generous ? "green" : current >= wage.Acceptable ? "orange" : "red";
    return Mood("IsHappy", wage.Mood)
           + fmt::format("CurrentWage = {} ExpectedWage = {}, AcceptableWage = {}, AboveExpectedWage = {}",
                         Tagged(colour, std::to_string(player.ContractWage)), wage.Expected, wage.Acceptable,
                         wage.Generous);
}

std::string ClubResults(const PlayerData& player) {
    const std::optional<LeagueResults> results = ConcernChecks::GetLeagueResults(player.ClubId);
    if (!results) return "";
    const ClubResultsMood season = ConcernChecks::GetClubResultsMood(player, *results);
    return Flag("IsGreatLeaguePosition", season.IsGreat(), "green", "white")
           + fmt::format("GreatLeaguePositionDiff: {}, ", season.GreatDifference)
           + Flag("IsAcceptableLeaguePosition", season.IsAcceptable(), "orange", "red")
           + fmt::format("AcceptableLeaguePositionDiff: {}, PredictedLeaguePosition: {}, ",
                         season.AcceptableDifference, season.Predicted)
           + fmt::format(
               "ActualLeaguePosition: {}, ",
               Tagged(season.Predicted < season.Actual ? "red" : "green", std::to_string(season.Actual)))
           + fmt::format("RecentPointsPerGame: {}", Tagged(season.PointsPerGame >= 2.25f ? "green" : "white",
                                                           fmt::to_string(season.PointsPerGame)));
}

std::string ClubStatus(const PlayerData& player) {
    const ClubStatusMood club =
        ConcernChecks::GetClubStatusMood(player, ConcernChecks::WasRelegated(player.ClubId));
    const int difference = Player::GetDesiredClubAverageRatingDiff(player.PlayerId, player.ClubId);
    return Mood("OverallHappiness", club.AfterSpotlight) + Mood("HappyWithClubStatus", club.WithClubStatus)
           + Mood("HappyAfterRelegation", club.AfterRelegation)
           + Mood("HappyAfterTransferBan", club.AfterTransferBan)
           + Mood("HappyAfterLoyalty", club.AfterLoyalty) + Mood("HappyAfterColourCode", club.AfterColourCode)
           + Mood("HappyAfterSpotlight", club.AfterSpotlight)
           + fmt::format("DesiredClubAverageRatingDiff = {} ",
                         Tagged(difference < 0 ? "red" : "green", std::to_string(difference)))
           + fmt::format("PlayerRating = {} PlayerPotential = {} ClubAverageRating = {} WasRelegated = {} ",
                         player.GetRatingQuick(), player.Potential, Club::GetAverageRating(player.ClubId),
                         club.WasRelegated ? "True" : "False");
}

std::string Form(const PlayerData& player) {
    const float performance = ConcernChecks::GetAveragePerformance(player);
    return fmt::format("IsHappy: {} AverageRating: {}", Mood(ConcernChecks::GetFormMood(player, performance)),
                       performance);
}

std::string ColourCode(const PlayerData& player) {
    const ColourCodeMood mood = ConcernChecks::GetColourCodeMood(player);
    return fmt::format("happiness = {}happinessAfterColour = {}happinessAfterSpotlight = {}",
                       Mood(mood.AfterSpotlight), Mood(mood.WithColourCode), Mood(mood.AfterSpotlight));
}

// The player himself only says that there are several: here the last one is named.
std::string BrokenPromise(const PlayerData& player) {
    static constexpr const char* names[] = {"SquadStatus", "GameTime", "ClubStatus", "TransferRequest",
                                            "ContractWage"};
    const PlayerConcernsPromiseManager* promises = Player::GetPromiseManager(player.PlayerId);
    if (!promises || promises->BrokenPromiseList.empty()) return "ConcernReason: Null";
    const auto reason = static_cast<int>(promises->BrokenPromiseList.back().GetPromiseConcernReasonType());
    const int first = static_cast<int>(ConcernReasonType::SquadStatusPromiseBroken);
    return fmt::format("ConcernReason: {}PromiseBroken", names[reason - first]);
}

std::string Reasons(const PlayerConcern& concern, const PlayerData& player) {
    switch (concern.GetConcernType()) {
    case ConcernType::SquadStatus:
        return SquadStatus(player);
    case ConcernType::GameTime:
        return GameTimeOf(player);
    case ConcernType::ContractWage:
        return Wage(player);
    case ConcernType::ClubStatus:
        return ClubStatus(player);
    case ConcernType::ClubResults:
        return ClubResults(player);
    case ConcernType::PlayerForm:
        return Form(player);
    case ConcernType::ColourCode:
        return ColourCode(player);
    case ConcernType::PlayerPromise:
        return BrokenPromise(player);
    }
    return "";
}

} // namespace

std::string ConcernDiagnostics::Describe(const PlayerConcern& concern, int playerID, int change) {
    const PlayerData& player = Player::Get(playerID);
    const PlayerHiddenAttributes& hidden = player.HiddenAttributes;
    std::string line = fmt::format("{} ({}) ", Player::GetName(playerID), playerID);
    if (change != 0) {
        line = Tagged(change > 0 ? "red" : "green", fmt::format("{}Player Concern Change:{}", line, change))
               + fmt::format(" (Total: {}), ", Tagged(concern.IsConcerned() ? "red" : "green",
                                                      std::to_string(concern.Concern)));
    }
    return line + Compatibility(player) + Trait("Ambition", hidden.AmbitionDiscreteValue())
           + Trait("Loyalty", hidden.LoyaltyDiscreteValue())
           + Trait("HandlingPressure", hidden.HandlingPressureDiscreteValue()) + Reasons(concern, player);
}

// What is known about a player, in a dialog over any screen.
#include "career/Game.h"
#include "club/Awards.h"
#include "core/DateText.h"
#include "core/Translation.h"
#include "players/Player.h"
#include "screens/ConditionPanels.h"
#include "ui/ModalStack.h"
#include "ui/PlayerCard.h"

#include <fmt/format.h>

using Translation::GetText;

namespace {

struct Fact {
    const char* textKey;
    std::string value;
};

std::vector<Fact> contractOf(int playerID) {
    const DateTime expiry = Player::GetContractExpiryDate(playerID);
    if (Player::GetClubID(playerID) == 0) return {};
    return {{"expire-date", Helpers::FormatShortDateForVersion(expiry)},
            {"contract-expiry", Helpers::GetTimeRemaining(Game::instance->CurrentDate, expiry)},
            {"squad-status", PlayerSquadStatus::GetStatusString(Player::GetSquadStatus(playerID))}};
}

std::vector<Fact> seasonOf(int playerID) {
    const StatContainer season = PlayerCareerStats::GetCurrentSeasonStats(playerID);
    const auto awards = Awards::GetPlayerAwards(playerID, Season::GetCurrentSeasonID());
    const float average = season.GetAveragePerformance(0);
    return {{"Squad-Apps", std::to_string(season.TotalApps())},
            {"Squad-GoalsScored", std::to_string(season.GetStat(StatType::Goal))},
            {"Squad-Assists", std::to_string(season.GetStat(StatType::Assist))},
            {"Squad-AvgPerformance", average > 0 ? fmt::format("{:.2f}", average) : "-"},
            {"awards", std::to_string(awards.size())}};
}

void fill(ui::Element& list, const std::vector<Fact>& facts) {
    for (auto [row, fact] : ui::rowsOf(list, facts)) {
        row["Label"].text(GetText(fact.textKey));
        row["Value"].text(fact.value);
    }
}

void draw(ui::Element& dialog, int playerID) {
    PlayerCard::FillPlayerDetails(dialog["Card"], playerID, PlayerCard::Type::Standard);
    dialog["Card"].onClick({});
    fill(dialog["Contract"], contractOf(playerID));
    fill(dialog["Season"], seasonOf(playerID));
    ConditionPanels::Fill(dialog["Condition"], playerID, [dialog = dialog.handle(), playerID] {
        if (dialog) draw(*dialog.get(), playerID);
    });
}

} // namespace

void ModalController::ShowPlayerProfileModal(int playerID) {
    draw(DisplayModal("dialogs/PlayerProfile", GetText("profile")), playerID);
}

void ModalController::ShowPlayerContract(int playerID) {
    ShowPlayerProfileModal(playerID);
}

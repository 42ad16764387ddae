// Boosts for one player: how many, and what they would do for him.
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "online/CustomerDataController.h"
#include "players/Player.h"
#include "players/condition/PlayerBoosts.h"
#include "players/mood/PlayerTeamCohesion.h"
#include "shop/AdsController.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerCard.h"

#include <fmt/format.h>

#include <algorithm>

using Translation::GetText;

namespace {

// The texts about a boost begin with this.
std::string textKey(BoostType boost) {
    constexpr const char* keys[] = {
        "", "fitness-boost", "morale-boost", "chemistry-boost", "suspension-boost", "injury-boost"};
    return keys[static_cast<int>(boost)];
}

struct Outcome {
    std::string text;
    double share = 0; // of the best that there is
};

Outcome outcomeOf(int playerID, BoostType boost, int boosts) {
    switch (boost) {
    case BoostType::None:
        return {};
    case BoostType::Fitness: {
        const int fitness =
            std::min(100, Player::GetFitness(playerID) + boosts * PlayerBoosts::GetFitnessPoints());
        return {Translation::Percent(fitness), fitness / 100.0};
    }
    case BoostType::Morale: {
        const int morale = std::min(10, Player::GetMorale(playerID) + boosts);
        return {Player::GetMoraleName(morale), morale / 10.0};
    }
    case BoostType::Chemistry: {
        PlayerTeamCohesion cohesion = Player::GetTeamCohesion(playerID);
        cohesion.Boost(static_cast<float>(boosts * PlayerBoosts::CohesionPoints));
        return {std::to_string(cohesion.Total()), cohesion.Total() / 100.0};
    }
    case BoostType::Suspension: {
        const int all = Player::GetBanForNextMatch(playerID, Game::CurrentManagedClubId());
        const int left = all - boosts;
        if (left < 1) return {GetText("suspension-lifted"), 1};
        return {Translation::Titled("banned-player-text", left), 1.0 * boosts / all};
    }
    case BoostType::Injury: {
        const double all = Player::getInjuryDaysLeft(playerID);
        const double left = all - boosts * PlayerBoosts::DaysOfInjury;
        if (left <= 0) return {GetText("fully-healed"), 1};
        const DateTime back =
            Player::getInjuryReturnDate(playerID).addDays(-boosts * PlayerBoosts::DaysOfInjury);
        return {
            fmt::format("{} ({})", Helpers::GetDaysOrWeeks(left), Helpers::FormatShortDateForVersion(back)),
            1 - left / all};
    }
    }
    return {};
}

class BoostPlayer {
  public:
    BoostPlayer(ui::Element& dialog, int playerID, BoostType boost, std::function<void()> whenGiven)
        : dialog(dialog), playerID(playerID), boost(boost) {
        const int needed = PlayerBoosts::GetNumberNeeded(playerID, boost);
        PlayerCard::FillPlayerDetails(dialog["Card"], playerID, PlayerCard::Type::Standard);
        dialog["Card"].onClick({});
        dialog["Beside"].onClick({}); // a slip of the finger doesn't end the choice
        dialog["Icon"].picture(ImageController::Boost(boost));
        dialog["Text"].text(explain(needed));
        dialog["Before"].text(outcomeOf(playerID, boost, 0).text);
        dialog["Available"].text(
            GetText("number-available",
                    {{"Number", Util::NumberFormatter(CustomerDataController::GetCurUserBoostAmount())}}));
        LeadsTo(dialog["Shop"], Constants::BOOSTS_SCREEN);

        std::vector<std::string> amounts;
        for (int amount = 1; amount <= needed; ++amount) amounts.push_back(fmt::format("x{}", amount));
        amount.options(amounts).chosen(0).onChange([this] { drawOutcome(); });
        drawOutcome();

        dialog["Confirm"].text(GetText("confirm")).onClick([=, this] {
            const int boosts = amount.chosen() + 1;
            ModalController::CloseModal();
            PlayerBoosts::Buy(playerID, boost, boosts, whenGiven);
        });
        dialog["Video"].text(GetText("get-free")).shown(AdsController::IsRewardVideoAvailable()).onClick([=] {
            ModalController::CloseModal();
            PlayerBoosts::EarnOne(playerID, boost, whenGiven);
        });
    }

  private:
    ui::Element& dialog;
    ui::Element& amount = dialog["Amount"];
    const int playerID;
    const BoostType boost;

    std::string explain(int needed) const {
        const Translation::Placeholders values = {
            {"Player Name", Player::GetName(playerID, true)},
            {"amount", std::to_string(needed)},
            {"number", std::to_string(needed)},
            {"injury time", Helpers::GetDaysOrWeeks(Player::getInjuryDaysLeft(playerID))}};
        std::string text;
        for (const char* line : {"-1", "-2", "-3"})
            text += (text.empty() ? "" : "\n") + GetText(textKey(boost) + line, values);
        return text;
    }

    void drawOutcome() {
        const int boosts = amount.chosen() + 1;
        const Outcome outcome = outcomeOf(playerID, boost, boosts);
        const bool canPay = CustomerDataController::GetCurUserBoostAmount() >= boosts;
        dialog["After"].text(outcome.text).value(outcome.share);
        dialog["Confirm"].enabled(canPay);
    }
};

} // namespace

void ModalController::ShowBoostConfirmModal(int playerID, BoostType boost, std::function<void()> whenGiven) {
    if (PlayerBoosts::GetNumberNeeded(playerID, boost) == 0) return;
    const std::string title = GetText(boost == BoostType::Injury ? "Heal-Player-Title" : textKey(boost));
    DisplayModal<BoostPlayer>("dialogs/BoostPlayer", title, playerID, boost, std::move(whenGiven));
}

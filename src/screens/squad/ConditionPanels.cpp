#include "screens/squad/ConditionPanels.h"

#include "club/JobApplicationManager.h"
#include "core/DateText.h"
#include "core/Phrases.h"
#include "core/RGYBCode.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerBoosts.h"
#include "players/mood/PlayerTeamCohesion.h"
#include "ui/ToolTip.h"
#include "ui/parts/PlayerFigures.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

using Translation::GetText;

namespace {

void drawFitness(ui::Element& panel, int playerID, bool isOurs) {
    const int fitness = Player::GetFitness(playerID);
    panel.value(fitness / 100.0).text(Translation::Percent(fitness));
    ui::Element& note = panel["Note"].text("");
    if (Player::IsInjured(playerID)) {
        const std::string date = Helpers::FormatShortDateForVersion(Player::getInjuryReturnDate(playerID));
        note.text(Player::getInjuryName(playerID) + "\n" + GetText("injured-return", {{"Date", date}}) + " - "
                  + Helpers::GetDaysOrWeeks(Player::getInjuryDaysLeft(playerID)));
    } else if (isOurs && Player::IsNotMatchFit(playerID)
               && !Club::GetLastNumberOfPlayedFixtures(Game::GetCurrentUserClubID(), 1).empty()) {
        note.text(GetText("not-match-fit", {{"number", "4"}}));
    }
    panel["Injury"].shown(Player::IsInjured(playerID));
}

void drawMorale(ui::Element& panel, int playerID) {
    const int morale = Player::GetMorale(playerID);
    panel.text(Player::GetMoraleName(morale));
    Helpers::SetMorale(panel["Donut"], morale);
    for (auto [row, concern] : ui::rowsOf(panel["Concerns"], ConditionPanels::ConcernsOf(playerID)))
        row.text(GetText(concern->GetReasonTextID(playerID))).selected(concern->IsHappy());
}

void drawBans(ui::Element& panel, int playerID) {
    const int matches = Player::GetBanForNextMatch(playerID, Player::GetClubID(playerID));
    panel.text(matches == 0 ? GetText("None") : Translation::Counted("number-of-matches", matches));
}

std::string levelOf(float share) { // of the 20 points that training and matches give each
    return share >= 15 ? "high" : share >= 10 ? "medium" : "low";
}

void drawChemistry(ui::Element& panel, int playerID, bool isOurs) {
    struct Share {
        const char* nameKey;
        std::string value, comment;
    };
    const std::string unknown = GetText("unknown");
    std::array<Share, 3> shares = {
        {{"squad", "", unknown}, {"training", "", unknown}, {"tactics", "", unknown}}};
    if (isOurs) {
        constexpr const char* fits[] = {"high", "medium", "low"};
        const PlayerTeamCohesion& cohesion = Player::GetTeamCohesion(playerID);
        const short clubID = Game::CurrentManagedClubId();
        const auto compatibility =
            RGYBCodeHelpers::GetCodeCompatibility(Club::GetRGYBCode(clubID), Player::Get(playerID).RGYBCode);
        shares[0].value = fmt::format("{:.0f}/60", cohesion.RGYBAmount);
        shares[0].comment =
            GetText(std::string(fits[static_cast<int>(compatibility)]) + "-squad-chemistry",
                    {{"Player Name", Player::GetSurname(playerID)}, {"Club Name", Club::GetName(clubID)}});
        shares[1].value = fmt::format("{:.0f}/20", cohesion.TrainingAmount);
        shares[1].comment = GetText(levelOf(cohesion.TrainingAmount) + "-training-chemistry");
        shares[2].value = fmt::format("{:.0f}/20", cohesion.MatchAmount);
        shares[2].comment = GetText(levelOf(cohesion.MatchAmount) + "-tactics-chemistry");
    }
    panel.text(Helpers::GetChemistryText(playerID));
    for (auto [row, share] : ui::rowsOf(panel["Shares"], shares)) {
        row["Name"].text(GetText(share.nameKey));
        row["Value"].text(share.value);
        row["Comment"].text(share.comment);
    }
}

} // namespace

std::vector<const PlayerConcern*> ConditionPanels::ConcernsOf(int playerID) {
    std::vector<const PlayerConcern*> concerns;
    std::set<std::string> told = {""}; // some have no words
    for (const PlayerConcern* each : PlayerConcernsManager::GetAllConcerns(playerID)) {
        if (each->Concern != 0 && told.insert(each->GetReasonTextID(playerID)).second)
            concerns.push_back(each);
    }
    std::ranges::stable_partition(concerns, &PlayerConcern::IsConcerned);
    return concerns;
}

void ConditionPanels::Fill(ui::Element& panels, int playerID, const std::function<void()>& whenBoosted) {
    const bool isOurs = Player::GetClubID(playerID) == Game::CurrentManagedClubId();
    const bool canHelp = isOurs && !JobApplicationManager::NeedsJob();
    const auto draw = [&](const char* name, BoostType boost) -> ui::Element& {
        ui::Element& panel = panels[name];
        panel["Boost"].shown(canHelp && PlayerBoosts::GetNumberNeeded(playerID, boost) > 0).onClick([=] {
            ModalController::ShowBoostConfirmModal(playerID, boost, whenBoosted);
        });
        return panel;
    };
    struct Tip {
        const char* panel;
        const char* title;
        const char* text;
    };
    constexpr Tip tips[] = {{"Fitness", "fitness-title", "glossary-con"},
                            {"Morale", "Squad-Morale", "glossary-mor"},
                            {"Chemistry", "team-chemistry", "tut-definition-F1-a"}};
    for (const Tip& tip : tips) {
        panels[tip.panel]["Help"].onClick([tip] {
            ModalController::ShowToolTipModal({.tooltipTitle = GetText(tip.title),
                                               .tooltipText = GetText(tip.text),
                                               .containsHandBookLink = true});
        });
    }
    drawFitness(draw("Fitness", Player::IsInjured(playerID) ? BoostType::Injury : BoostType::Fitness),
                playerID, isOurs);
    drawMorale(draw("Morale", BoostType::Morale), playerID);
    drawBans(draw("Suspensions", BoostType::Suspension), playerID);
    drawChemistry(draw("Chemistry", BoostType::Chemistry), playerID, isOurs);
}

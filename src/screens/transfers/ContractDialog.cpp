// Contract talks: what the player asks for, what the user offers, and how he would take it.
#include "core/DateText.h"
#include "core/MatchConstants.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/ScreenIds.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/squad/PlayerSquadStatus.h"
#include "players/squad/SquadTable.h"
#include "screens/transfers/PlayerDeals.h"
#include "transfers/BidTalks.h"
#include "transfers/ContractTalks.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/parts/MoneyValueEditor.h"
#include "ui/parts/PlayerCard.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

using ContractTalks::Demands;
using ContractTalks::Reaction;
using Translation::GetText;

namespace {

struct Fact {
    const char* key;
    std::string value;
    bool isTooMuch = false;
};

// Who comes in the middle of a season stays for half a year more or less than he signs for.
std::string lengthOf(const Demands& contract) {
    constexpr double year = 365.25, month = year / 12; // days
    const double days = (contract.expiry - contract.start).totalDays();
    const int years = toInt(roundHalfEven(days / year));
    return std::abs(days - years * year) < month
               ? Translation::Counted("num-years", years)
               : Translation::Counted("num-months", toInt(roundHalfEven(days / month)));
}

std::string perWeek(double wage) {
    return GetText("amount-per-week", {{"Amount", Helpers::GetLongValueText(wage)}});
}

class ContractDialog {
  public:
    ContractDialog(ui::Element& dialog, int playerID, std::function<void()> changed)
        : dialog(dialog), id(playerID), changed(std::move(changed)),
          demands(ContractTalks::GetDemands(playerID)), status(demands.squadStatus) {
        PlayerCard::FillPlayerDetails(dialog["Card"], id, PlayerCard::Type::Small);
        dialog["Card"].onClick({});
        drawYears();
        drawStatus();
        dialog["Send"].text(GetText("confim-offer")).onClick([this] { Send(); });
        LeadsTo(dialog["Cash"].text(GetText("cash-injection")).shown(!demands.affordable),
                Constants::CASH_SCREEN);
        Draw();
    }

  private:
    ui::Element& dialog;
    const int id;
    const std::function<void()> changed;
    Demands demands;
    ePlayerSquadStatus status;
    MoneyValueEditor wage{dialog["Pad"]};

    void drawYears() {
        std::vector<std::string> lengths;
        for (int years = demands.fewestYears; years <= demands.mostYears; ++years) {
            const Demands each = ContractTalks::GetDemands(id, years);
            lengths.push_back(GetText(
                "new-contract-duration",
                {{"Years", lengthOf(each)}, {"Date", Helpers::FormatShortDateForVersion(each.expiry)}}));
        }
        dialog["Years"].options(lengths).chosen(demands.years - demands.fewestYears).onChange([this] {
            demands = ContractTalks::GetDemands(id, demands.fewestYears + dialog["Years"].chosen());
            Draw();
        });
    }

    void drawStatus() {
        std::vector<std::string> names;
        for (const ePlayerSquadStatus each : demands.squadStatuses)
            names.push_back(PlayerSquadStatus::GetStatusString(each));
        const auto& offered = demands.squadStatuses;
        dialog["Status"]
            .shown(!offered.empty())
            .options(names)
            .chosen(static_cast<int>(std::ranges::find(offered, status) - offered.begin()))
            .onChange([this] {
                status = demands.squadStatuses.at(dialog["Status"].chosen());
                judge();
            });
    }

    // Another length is another wage: the offer begins at what he asks.
    void Draw() {
        const short user = Game::GetCurrentUserClubID();
        std::vector<Fact> facts = {{"wage-demand", perWeek(demands.wage)}};
        if (Player::GetClubID(id) != 0) facts.push_back({"current-wage", perWeek(Player::GetWages(id))});
        if (demands.squadStatuses.empty()) { // an own player
            const DateTime expiry = Player::GetContractExpiryDate(id);
            facts.push_back({"expire-date", Helpers::FormatShortDateForVersion(expiry)});
        }
        facts.push_back({"average-wage", perWeek(Club::GetAverageWages(user))});
        if (demands.price > 0)
            facts.push_back({"transfer-bid", Helpers::GetLongValueText(demands.price), !demands.affordable});
        facts.push_back(
            {"signing-on-fee", Helpers::GetLongValueText(demands.signingOnFee), !demands.affordable});
        if (demands.agentFee > 0)
            facts.push_back({"agent-fee", Helpers::GetLongValueText(demands.agentFee), !demands.affordable});
        facts.push_back({"bank-balance", Helpers::GetValueText(Game::CurrentManagedClub().Balance)});
        for (auto [row, fact] : ui::rowsOf(dialog["Facts"], facts)) {
            row["Label"].text(GetText(fact.key));
            row["Value"].text(fact.value).selected(fact.isTooMuch);
        }
        wage.SetRange({.least = demands.wage / 2.0, .most = demands.wage * 3 / 2.0});
        wage.SetValue(demands.wage, demands.mostWage);
        wage.Callback = [this] { judge(); };
        judge();
    }

    void judge() {
        struct Face {
            const char* key;
            double mood;
        };
        constexpr Face faces[] = {{"reaction-insulted", 0},
                                  {"reaction-unhappy", 0.25},
                                  {"reaction-close", 0.6},
                                  {"reaction-happy", 1}}; // in the order of Reaction
        const Reaction reaction = ContractTalks::GetReaction(id, wage.GetNewValue(), demands.years, status);
        const Face& face = faces[static_cast<int>(reaction)];
        const bool isAllowed = !wage.IsTooMuch();
        dialog["Hint"]
            .text(GetText(isAllowed ? face.key : "wage-far-too-high",
                          {{"Player Name", Player::GetSurname(id)}}))
            .value(isAllowed ? face.mood : 0);
        const std::string warning = Warning(reaction);
        dialog["Warning"].text(warning).shown(!warning.empty());
        dialog["Send"].enabled(wage.GetNewValue() > 0 && isAllowed);
    }

    std::string Warning(Reaction reaction) const {
        const short user = Game::GetCurrentUserClubID();
        if (!demands.affordable) return GetText("not-enough-money");
        if (!demands.willing && reaction != Reaction::Happy)
            return GetText("reluctant-to-renew", {{"Player Name", Player::GetSurname(id)}});
        if (const std::string wait = BidTalks::GetWaitText(id, user); !wait.empty()) return wait;
        const std::size_t firstTeam = SquadTable::GetPlayers(user, SquadTab::FirstTeam).size();
        const bool isFull = firstTeam >= Constants::CONST_NUM_FIRST_TEAM_PLAYERS;
        const bool isNew = !demands.squadStatuses.empty();
        return isNew && isFull ? GetText("starts-in-reserves") : "";
    }

    void Send() {
        if (!ContractTalks::Confirm(id, wage.GetNewValue(), demands.years, status)) return;
        const std::function<void()> tell = changed;
        ModalController::CloseModal();
        UI::RefreshScreen();
        if (tell) tell();
    }
};

} // namespace

void ModalController::ShowContractTalks(int playerID, std::function<void()> changed) {
    if (const std::string reason = ContractTalks::WhyNot(playerID); !reason.empty())
        return UI::ShowToast(reason);
    DisplayModal<ContractDialog>("dialogs/ContractTalks", GetText("negotiate-contract"), playerID,
                                 std::move(changed));
}

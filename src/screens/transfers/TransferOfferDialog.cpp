// The user bids for another club's player, for a fee or on loan. He sees what the club asks, what he has, and
// what is known of the player.
#include "core/DateText.h"
#include "core/Money.h"
#include "core/ScreenIds.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquadStatus.h"
#include "screens/transfers/PlayerDeals.h"
#include "transfers/BidTalks.h"
#include "transfers/LoanEnd.h"
#include "transfers/TransferOffer.h"
#include "transfers/Transfers.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/parts/MoneyValueEditor.h"
#include "ui/parts/PlayerCard.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>

using Translation::GetText;

namespace {

class TransferOfferDialog {
  public:
    TransferOfferDialog(ui::Element& dialog, int playerID, bool onLoan, std::function<void()> changed)
        : dialog(dialog), id(playerID), onLoan(onLoan), changed(std::move(changed)),
          terms(TransferOffer::GetLoanTerms(playerID)), amount(dialog["Pad"]) {
        PlayerCard::FillPlayerDetails(dialog["Card"], id, PlayerCard::Type::Small);
        dialog["Card"].onClick({});
        drawPoints();
        LeadsTo(dialog["Cash"].text(GetText("cash-injection")).shown(false), Constants::CASH_SCREEN);
        onLoan ? drawLoan() : drawFee();
        dialog["Send"].text(GetText(onLoan ? "submit-loan-bid" : "submit-transfer-bid")).onClick([this] {
            Send();
        });
    }

  private:
    ui::Element& dialog;
    const int id;
    const bool onLoan;
    const std::function<void()> changed;
    ContractInfo terms;
    MoneyValueEditor amount;
    TransferOffer::Limits limits;
    int price = 0; // that his club takes for certain
    const bool isOfRivals = Club::AreBitterRivals(Player::GetClubID(id), Game::GetCurrentUserClubID());
    const bool isIndispensable = BidTalks::IsIndispensable(id);

    void drawPoints() {
        std::vector<std::string> points = TransferOffer::GetKeyPoints(id, onLoan);
        if (const std::string wait = BidTalks::GetWaitText(id, Game::GetCurrentUserClubID()); !wait.empty())
            points.insert(points.begin(), onLoan ? GetText("loan-bid-outside-window-blocked") : wait);
        for (auto [row, line] : ui::rowsOf(dialog["Points"], points)) row.text(line);
    }

    void drawFacts(const std::vector<std::pair<const char*, std::string>>& facts) {
        for (auto [row, fact] : ui::rowsOf(dialog["Facts"], facts)) {
            row["Label"].text(GetText(fact.first));
            row["Value"].text(fact.second);
        }
    }

    void drawFee() {
        limits = TransferOffer::GetLimits(id);
        const int named = isIndispensable ? 0 : TransferOffer::GetNamedPrice(id);
        const auto [least, most] = TransferOffer::GetExpectedFee(id);
        const int proposal = named > 0 ? named : Helpers::RoundMonetaryValue(most);
        price = isIndispensable ? toInt(std::ceil(least)) : proposal;
        drawFacts({{"incoming-bid-player-value", Helpers::GetValueText(Player::GetValue(id))},
                   {named > 0 ? "named-price" : "expected-transfer-amount",
                    named > 0 ? Helpers::GetLongValueText(named) : TransferOffer::GetExpectedFeeText(id)},
                   {"bank-balance", Helpers::GetValueText(Game::CurrentManagedClub().Balance)}});
        dialog["Loan"].shown(false);
        amount.SetRange({.least = std::min(limits.least, limits.payable), .most = limits.payable});
        amount.SetValue(std::clamp<double>(proposal, 0, limits.payable), limits.payable);
        amount.Callback = [this] { judge(); };
        judge();
    }

    void drawLoan() {
        drawFacts({{"player-wages", Helpers::GetValueText(Player::GetWages(id))},
                   {"wage-bill", Helpers::GetValueText(Club::GetWages(Game::GetCurrentUserClubID()))},
                   {"bank-balance", Helpers::GetValueText(Game::CurrentManagedClub().Balance)}});
        dialog["Pad"].shown(false);
        dialog["Hint"].shown(false);
        ui::Element& loan = dialog["Loan"].shown(true);
        const std::vector offered =
            PlayerSquadStatus::GetAvailableSquadStatuses(Player::Get(id), PlayerSquadStatus::Mode::LoanBid);
        std::vector<std::string> names;
        for (const ePlayerSquadStatus each : offered)
            names.push_back(PlayerSquadStatus::GetStatusString(each));
        loan["Status"]
            .options(names)
            .chosen(static_cast<int>(std::ranges::find(offered, terms.squadStatus) - offered.begin()))
            .onChange([this, offered] { terms.squadStatus = offered.at(dialog["Loan/Status"].chosen()); });
        const short club = Game::GetCurrentUserClubID();
        const DateTime end = GetLoanEnd(club, BidTalks::GetArrival(id, club));
        loan["Length"].text(GetText("season-loan-length", {{"Date", Helpers::GetDateInWords(end)}}));
    }

    // What the club will think of it, and whether it can be sent at all
    void judge() {
        const int offer = amount.GetNewValue();
        const bool isAllowed = offer <= limits.most;
        const bool isAffordable = limits.payable >= limits.least && !amount.IsTooMuch();
        const bool isEnough = offer >= price && !isOfRivals;
        const bool isSettled = Player::IsTransferBanned(id); // and can't move yet
        const char* text = isSettled              ? "transfer-unmanaged-player-transfer-banned"
                           : !isAllowed           ? "offer-far-too-high"
                           : !isAffordable        ? "not-enough-transfer-funds"
                           : offer < limits.least ? "offer-far-too-low"
                           : isOfRivals           ? "offer-to-rivals"
                           : isEnough             ? "offer-fair"
                           : isIndispensable      ? "offer-not-replaceable"
                                                  : "offer-below-price";
        const bool isPossible = !isSettled && isAffordable && offer >= limits.least;
        dialog["Cash"].shown(!isSettled && isAllowed && !isAffordable);
        dialog["Hint"].text(GetText(text)).value(!isPossible ? 0 : isEnough ? 1 : 0.5);
        dialog["Send"].enabled(isPossible && offer > 0);
    }

    void Send() {
        const bool isSent = onLoan ? TransferOffer::SubmitLoanBid(id, TransferOffer::DefaultMonthlyFee,
                                                                  TransferOffer::LoanMonths, terms)
                                   : TransferOffer::SubmitTransferBid(id, amount.GetNewValue());
        if (!isSent) return;
        const std::function<void()> tell = changed;
        ModalController::CloseModal();
        UI::RefreshScreen();
        if (tell) tell();
    }
};

} // namespace

void ModalController::ShowTransferOffer(int playerID, bool onLoan, std::function<void()> changed) {
    if (BidTalks::FindRefusal(playerID) == eBidStatus::PLAYER_REJECTED_RETIRING_SOON)
        return UI::ShowToast(GetText("trsRes-5", {{"Player Name", Player::GetShortName(playerID)}}));
    DisplayModal<TransferOfferDialog>("dialogs/TransferOffer", GetText(onLoan ? "loan-bid" : "transfer-bid"),
                                      playerID, onLoan, std::move(changed));
}

// Other clubs want one of the user's players: he says yes, no, or what it would take.
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/squad/AssistantManagerReport.h"
#include "screens/transfers/PlayerDeals.h"
#include "transfers/BidTalks.h"
#include "transfers/LoanEnd.h"
#include "transfers/TransferBid.h"
#include "transfers/UsersAnswer.h"
#include "ui/DoubleTap.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/parts/MoneyValueEditor.h"
#include "ui/parts/PlayerCard.h"
#include "world/Club.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <limits>
#include <tuple>

using Translation::GetText;

namespace {

// Where a club is named, its offer is answered; else a request for a loan goes before all others.
const LoanBid* loanToAnswer(int playerID, short club) {
    if (const LoanBid* its = UsersAnswer::GetOpenLoanBid(playerID, club)) return its;
    const bool wantsToBuy =
        std::ranges::count(UsersAnswer::GetOpenBids(playerID), club, &TransferBid::clubIdFrom) > 0;
    return wantsToBuy ? nullptr : UsersAnswer::GetOpenLoanBid(playerID);
}

class BidAnswerDialog {
  public:
    BidAnswerDialog(ui::Element& dialog, int playerID, std::function<void()> changed, short club)
        : dialog(dialog), id(playerID), changed(std::move(changed)), club(club) {
        PlayerCard::FillPlayerDetails(dialog["Card"], id, PlayerCard::Type::Small);
        dialog["Card"].onClick({});
        dialog["Advice"].shown(false);
        if (const LoanBid* loan = loanToAnswer(id, club)) {
            drawLoan(*loan);
        } else {
            Draw();
        }
    }

  private:
    ui::Element& dialog;
    const int id;
    const std::function<void()> changed;
    short club = 0; // whose bid is looked at
    MoneyValueEditor counter{dialog["Counter/Pad"]};

    void Answer(const char* button, const char* key, std::function<void()> act) {
        dialog[button].text(GetText(key)).onClick([this, act = std::move(act)] {
            act();
            goOn();
        });
    }

    // To the next offer, if there is one. It has a dialog of its own: who taps twice answers one club.
    void goOn() {
        const auto [player, tell, last] = std::tuple(id, changed, club);
        ModalController::CloseModal();
        ui::takenAway();
        ModalController::ShowBidAnswer(player, tell, last);
        UI::RefreshScreen();
        if (tell) tell();
    }

    void drawLoan(const LoanBid& bid) {
        const short from = bid.clubidfrom;
        drawRow(dialog["Bids"].add(), from, GetText("loan-bid"), true);
        const DateTime end = GetLoanEnd(from, BidTalks::GetArrival(id, from));
        dialog["Stance"]
            .text(GetText("loan-request", {{"Club Name", Club::GetName(from)},
                                           {"Player Name", Player::GetSurname(id)},
                                           {"Date", Helpers::GetDateInWords(end)}}))
            .value(1);
        dialog["Advice"].shown(true).text(
            fmt::to_string(fmt::join(AssistantManagerReport(id).Sentences, "\n")));
        dialog["Counter"].shown(false);
        Answer("Accept", "accept-offer", [this, from] { UsersAnswer::AcceptLoan(from, id); });
        Answer("Reject", "reject-offer", [this, from] { UsersAnswer::RejectLoan(from, id); });
    }

    static void drawRow(ui::Element& row, short club, const std::string& offer, bool isChosen) {
        row["Badge"].picture(ImageController::Club(club));
        row["Name"].text(Club::GetName(club));
        row["Offer"].text(offer);
        row.selected(isChosen);
    }

    void Draw() {
        const std::vector<TransferBid> bids = UsersAnswer::GetOpenBids(id);
        if (bids.empty()) return;
        if (std::ranges::none_of(bids, [&](const TransferBid& bid) { return bid.clubIdFrom == club; }))
            club = bids.front().clubIdFrom;
        for (auto [row, bid] : ui::rowsOf(dialog["Bids"], bids)) {
            drawRow(row, bid.clubIdFrom, Helpers::GetLongValueText(bid.amount), bid.clubIdFrom == club);
            row.onClick([this, from = bid.clubIdFrom] {
                club = from;
                Draw();
            });
            if (bid.clubIdFrom == club) drawBid(bid);
        }
    }

    void drawBid(const TransferBid& bid) {
        const UsersAnswer::Stance stance = UsersAnswer::GetStance(bid);
        dialog["Stance"].text(stance.text).value(stance.willing ? 1 : 0);
        dialog["Warning"].text(stance.willing ? BidTalks::GetWaitText(id, club) : "");
        Answer("Accept", "accept-offer", [this] { UsersAnswer::Accept(club, id); });
        Answer("Reject", "reject-offer", [this] { UsersAnswer::Reject(club, id); });
        dialog["Accept"].enabled(stance.willing);

        const double offered = bid.amount;
        dialog["Counter"].enabled(stance.willing);
        counter.SetRange({.least = offered, .most = BidTalks::HighestRise * offered});
        counter.SetValue(BidTalks::GenerousRise * offered, std::numeric_limits<int>::max());
        const bool isLast = bid.negotiationCount >= BidTalks::MostCounterOffers;
        counter.Callback = [this, offered, isLast] { judgeCounter(offered, isLast); };
        Answer("Counter/Send", "counter-offer",
               [this] { UsersAnswer::CounterOffer(club, id, counter.GetNewValue()); });
        judgeCounter(offered, isLast);
    }

    // What the bidder will think of the price; one who has made his last offer doesn't care for it.
    void judgeCounter(double offered, bool isLast) {
        struct Verdict {
            const char* key;
            double mood;
        };
        const double rise = counter.GetNewValue() / offered;
        const Verdict verdict = isLast                           ? Verdict{"counter-last", 0}
                                : rise <= BidTalks::GenerousRise ? Verdict{"counter-fair", 1}
                                : rise <= BidTalks::HighestRise  ? Verdict{"counter-high", 0.5}
                                                                 : Verdict{"counter-too-high", 0};
        const bool canSend = dialog["Counter"].enabled() && rise > 1;
        dialog["Counter/Hint"].text(GetText(verdict.key)).value(verdict.mood).shown(canSend);
        dialog["Counter/Send"].enabled(canSend);
    }
};

} // namespace

void ModalController::ShowBidAnswer(int playerID, std::function<void()> changed, short club) {
    if (UsersAnswer::GetOpenBids(playerID).empty() && !UsersAnswer::GetOpenLoanBid(playerID)) return;
    DisplayModal<BidAnswerDialog>("dialogs/BidAnswer", GetText("respond-to-bid"), playerID,
                                  std::move(changed), club);
}

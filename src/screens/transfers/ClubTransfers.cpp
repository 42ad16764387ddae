// A club's moves, season after season. For the user's club also the offers that are open, and the players
// whom he watches.
#include "core/DateText.h"
#include "core/Money.h"
#include "core/ScreenIds.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "players/Player.h"
#include "screens/transfers/PlayerDeals.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferSearch.h"
#include "transfers/Transfers.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/MarketTables.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

using namespace Constants;
using Translation::GetText;

namespace {

constexpr struct {
    const char* textKey;
    std::vector<Transfer> (*find)(short clubID);
} Histories[] = {{"transfers-in", TransferSearch::SearchByClubTransfersIn},
                 {"transfers-out", TransferSearch::SearchByClubTransfersOut},
                 {"loans-in", TransferSearch::SearchByClubLoansIn},
                 {"loans-out", TransferSearch::SearchByClubLoansOut}};

struct Offer {
    int playerID = 0;
    short otherClub = 0;
    std::string text;
    bool isOurs = false; // our offer for somebody else's player
    bool isOurTurn = false;
};

std::string Amount(int amount) {
    return Helpers::GetLongValueText(amount);
}

// What waits for somebody's answer, or is agreed and waits for its day. Our own players come first.
std::vector<Offer> openOffers(short user) {
    const TransferBidManager& bids = Transfers::GetInstance().bidManager;
    std::vector<Offer> received, sent;
    for (const TransferBid& bid : bids.transferBids) {
        if (!bid.isUnprocessedBidForPlayer(bid.playerId)) continue;
        if (bid.clubIdFrom == user) {
            const std::string state = DescribeDeal(bid.playerId);
            const std::string offer =
                bid.amount > 0 ? GetText("your-offer", {{"Amount", Amount(bid.amount)}}) + " · " : "";
            sent.push_back({bid.playerId, bid.clubIdTo, offer + state, true});
        } else if (bid.clubIdTo == user && bid.amount != TransferBid::NEW_CONTRACT_AMOUNT) {
            const bool isOpen = bid.processed == eBidStatus::UNPROCESSED;
            const std::string answer = bid.processed == eBidStatus::CLUB_REJECTED_BID_TOO_LOW
                                           ? GetText("counter-offer") + " " + Amount(bid.suggestedAmount)
                                           : GetText("bid-accepted");
            const std::string offer = GetText(
                "offer-from", {{"Club Name", Club::GetName(bid.clubIdFrom)}, {"Amount", Amount(bid.amount)}});
            received.push_back({.playerID = bid.playerId,
                                .otherClub = bid.clubIdFrom,
                                .text = isOpen ? offer : offer + " · " + answer,
                                .isOurTurn = isOpen});
        }
    }
    for (const LoanBid& bid : bids.loanManager.loanBids) {
        if (!bid.IsOpen()) continue;
        if (bid.clubidfrom == user) {
            sent.push_back({bid.playerid, bid.clubidto,
                            GetText("loan-bid") + " · " + GetText("transfer-bid-already-being-considered"),
                            true});
        } else if (bid.clubidto == user) {
            const std::string offer =
                GetText("offer-loan-from", {{"Club Name", Club::GetName(bid.clubidfrom)}});
            const bool isOpen = bid.processed == eBidStatus::UNPROCESSED;
            received.push_back({.playerID = bid.playerid,
                                .otherClub = bid.clubidfrom,
                                .text = isOpen ? offer : offer + " · " + GetText("bid-accepted"),
                                .isOurTurn = isOpen});
        }
    }
    for (const PendingTransfer& move : Transfers::GetInstance().pendingTransfers.list) {
        if (move.amount <= TransferBid::LOAN_AMOUNT) continue; // loans are named above, or are no deal
        const bool isOurs = move.clubIdNew == user;
        if (!isOurs && move.clubIdOld != user) continue;
        (isOurs ? sent : received)
            .push_back({move.playerId, isOurs ? move.clubIdOld : move.clubIdNew,
                        GetText("transfer-pending") + " · " + Amount(move.amount) + " · "
                            + Helpers::FormatShorterDateForVersion(move.date),
                        isOurs});
    }
    received.insert(received.end(), sent.begin(), sent.end());
    return received;
}

class ClubTransfers : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        const short lastClub = clubID;
        if (const int* chosen = options.get<int>()) clubID = static_cast<short>(*chosen);
        if (id == CLUB_TRANSFERS_SCREEN || clubID == 0) clubID = Game::CurrentManagedClubId();
        isOurs = clubID == Game::CurrentManagedClubId();
        if (IsEntered()) tab = 0;
        screen["Title"].text(isOurs ? "" : Club::GetName(clubID));
        std::vector<std::string> names;
        if (isOurs) names = {GetText("offers"), GetText("short-list")};
        for (const auto& history : Histories) names.push_back(GetText(history.textKey));
        screen["Tabs"].options(names).chosen(tab).onChange([this] {
            tab = screen["Tabs"].chosen();
            DrawTab();
        });
        DrawTab(!IsEntered() && clubID == lastClub);
    }

  private:
    short clubID = 0;
    bool isOurs = false;
    int tab = 0;
    SortTable<Transfer> moves = MakeMoveTable();
    SortTable<int> players = MakeShortlistTable();

    void DrawTab(bool isSameList = false) {
        const int history = isOurs ? tab - 2 : tab;
        const bool showsOffers = isOurs && tab == 0, showsShortlist = isOurs && tab == 1;
        screen["Offers"].shown(showsOffers);
        const auto offers = showsOffers ? openOffers(clubID) : std::vector<Offer>();
        const auto watched =
            showsShortlist ? Game::CurrentManagedClub().Shortlist.keys() : std::vector<int>();
        const auto moved = history >= 0 ? Histories[history].find(clubID) : std::vector<Transfer>();
        drawOffers(offers);
        players.Show(screen["Players"], watched, isSameList);
        moves.Show(screen["Moves"], moved, isSameList, "Date");
        screen["Players"].shown(!watched.empty());
        screen["Moves"].shown(!moved.empty());
        const char* nothing = showsOffers ? "no-offers" : showsShortlist ? "no-players" : "nobody-yet";
        screen["Nothing"].text(GetText(nothing)).shown(offers.empty() && watched.empty() && moved.empty());
    }

    void drawOffers(const std::vector<Offer>& offers) {
        for (auto [row, offer] : ui::rowsOf(screen["Offers/Rows"], offers)) {
            SetMarketPlayer(row, offer.playerID);
            row["Badge"].picture(ImageController::Club(offer.otherClub)).shown(offer.otherClub != 0);
            row["Text"].text(offer.text);
            row["Way"].picture(offer.isOurs ? "icons/up" : "icons/down");
            row.onClick([offer] {
                if (offer.isOurTurn)
                    return ModalController::ShowBidAnswer(offer.playerID, {}, offer.otherClub);
                ModalController::ShowPlayerDeals(offer.playerID, {});
            });
        }
    }
};

const ScreenIs<ClubTransfers> own(CLUB_TRANSFERS_SCREEN, "screens/ClubTransfers", "club-transfers");
const ScreenIs<ClubTransfers> other(UNMANAGED_TRANSFERS_SCREEN, "screens/ClubTransfers", "club-transfers");

} // namespace

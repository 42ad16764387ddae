#include "screens/transfers/PlayerDeals.h"

#include "core/Money.h"
#include "core/Translation.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/mood/ConcernChecks.h"
#include "profile/ChallengeController.h"
#include "screens/squad/ProfilePages.h"
#include "shop/Spotlight.h"
#include "transfers/BidTalks.h"
#include "transfers/ContractTalks.h"
#include "transfers/Market.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferOffer.h"
#include "transfers/UsersAnswer.h"
#include "ui/ModalStack.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

using Translation::GetText;

namespace {

std::string Named(const char* key, int playerID) {
    return GetText(key, {{"Player Name", Player::GetShortName(playerID)}});
}

// Somebody has to play: whoever is in the side leaves it first.
void moveToReserves(int playerID) {
    const auto& lineUp = Game::CurrentManagedClub().currentTactics.lineUp;
    if (std::ranges::count(lineUp, playerID)) return UI::ShowToast(GetText("unable-to-move-player"));
    Player::MoveToReserveTeamNewPlayer(playerID, true, 0);
}

class Deals {
  public:
    Deals(int playerID, std::function<void()> changed) : id(playerID), changed(std::move(changed)) {
        if (player.ClubId == user && player.IsLoanedToClub()) {
            addBorrowed();
        } else if (player.ClubId == user) {
            addOwn();
        } else if (player.IsLoanedToClub() && player.LoanParentClubId == user) {
            Add("recall-from-loan", [id = id] { UsersAnswer::RecallFromLoan(id); });
            addContract();
        } else if (ChallengeController::TransferLimitationApplies(id)) {
            addForbidden();
            addShortlist();
        } else if (YouthAcademy::IsInIntake(id)) {
            addShortlist(); // he is signed in the academy
        } else {
            addOther();
        }
    }
    std::vector<PlayerDeal> list;

  private:
    const int id;
    const std::function<void()> changed;
    const PlayerData& player = Player::Get(id);
    const short user = Game::GetCurrentUserClubID();
    const Transfers::Stage stage = Market().StageOf(id);
    const bool isPending = stage >= Transfers::Stage::ToBeLent;
    const bool isTooLate = BidTalks::FindRefusal(id) == eBidStatus::PLAYER_REJECTED_RETIRING_SOON;

    void Add(const char* key, std::function<void()> act, bool isMain = false) {
        list.push_back({GetText(key),
                        [act = std::move(act), changed = changed] {
                            act();
                            if (changed) changed();
                        },
                        isMain});
    }
    // A dialog tells itself when something has changed.
    void addDialog(const char* key, std::function<void()> open, bool isMain = false) {
        list.push_back({GetText(key), std::move(open), isMain});
    }

    void addBorrowed() {
        Add("terminate-loan", [id = id] { UsersAnswer::TerminateLoan(id); });
        addPlace();
    }

    void addPlace() {
        if (Player::GetFirstTeam(id)) {
            Add("move-to-reserve", [id = id] { moveToReserves(id); });
        } else {
            Add("move-to-first", [id = id] { Player::MoveToFirstTeamNewPlayer(id); });
        }
    }

    void addOwn() {
        if (!UsersAnswer::GetOpenBids(id).empty() || UsersAnswer::GetOpenLoanBid(id))
            addDialog(
                "respond-to-bid", [id = id, c = changed] { ModalController::ShowBidAnswer(id, c); }, true);
        addContract();
        addPlace();
        addLists();
        if (!isPending) Add("msg-player-release-title", [id = id] { Player::ReleasePlayer(id); });
    }

    void addContract() {
        const TransferBid* bid = Market().bidManager.UnprocessedBid(id, user);
        if (bid && bid->processed != eBidStatus::PLAYER_REJECTED_CONTRACT) {
            Add("withdraw-contract-offer", [id = id] { ContractTalks::Withdraw(id); });
        } else if (stage != Transfers::Stage::Sold) {
            addDialog("offer-new-contract",
                      [id = id, c = changed] { ModalController::ShowContractTalks(id, c); });
        }
    }

    void addLists() {
        if (isPending) return;
        TransferListManager& lists = Market().transferListManager;
        if (lists.IsOnTransferList(id)) {
            Add("remove-from-transfer-list", [id = id] { List("removed-from-transfer-list", id, false); });
        } else if (!player.IsTransferBanned()) {
            Add("add-to-transfer-list", [id = id] { List("added-to-transfer-list", id, true); });
        }
        if (lists.IsOnLoanList(id)) {
            Add("remove-from-loan-list", [id = id] {
                Market().transferListManager.RemovePlayerFromLoanList(id);
                UI::ShowToast(GetText("removed-from-loan-list"));
            });
        } else if (!LoanManager::HasLastYearOfContract(id)) {
            Add("add-to-loan-list", [id = id] { lendOut(id); });
        }
    }

    static void List(const char* toast, int id, bool onList) {
        if (onList && !Player::AddToTransferList(id)) return UI::ShowToast(GetText("player-transfer-banned"));
        if (onList) {
            constexpr int listedMorale = 3;
            Player::OfferLowersMorale(id, std::max(1, Player::GetStatus(id)->morale - listedMorale));
        } else {
            Market().transferListManager.RemovePlayerFromTransferList(id);
        }
        ConcernChecks::RunForClub(ConcernType::SquadStatus, Game::GetCurrentUserClubID());
        UI::ShowToast(GetText(toast));
        if (onList) tellIfHeStays(id);
        if (onList && Club::GetNumPlayers(Game::GetCurrentUserClubID()) <= Transfers::SMALL_SQUAD)
            UI::ShowToast(
                GetText("no-bids-for-small-squad", {{"Number", std::to_string(Transfers::SMALL_SQUAD)}}));
    }

    // Who refuses every club gets no offers.
    static void tellIfHeStays(int id) {
        const UsersAnswer::Stance stance =
            UsersAnswer::GetStance({.clubIdFrom = Game::GetCurrentUserClubID(), .playerId = id});
        if (!stance.willing) UI::ShowToast(stance.text);
    }

    static void lendOut(int id) {
        constexpr int oldestTalent = 21; // who is younger is glad to play
        Market().transferListManager.AddToLoanList(id);
        if (Player::GetAge(id) > oldestTalent) Player::OfferLowersMorale(id, 2);
        UI::ShowToast(GetText("added-to-loan-list"));
        if (Player::getInterestedUnmanagedClubsLoanPlayer(id, Game::GetCurrentUserClubID(), {}).empty())
            UI::ShowToast(GetText(LoanManager::HasJustCome(id) ? "transfer-unmanaged-player-transfer-banned"
                                                               : "no-club-needs-him"));
    }

    void addForbidden() {
        addDialog(
            "challenge-rules", [] { UI::ShowToast(GetText("challenge-limitation-toast")); }, true);
        addWithdrawals(); // he may have had another birthday since the first bid
    }

    void addWithdrawals() {
        if (Market().bidManager.UnprocessedBid(id, user) && !isPending)
            Add("withdraw-bid", [id = id] { TransferOffer::WithdrawTransferBid(id); });
        if (Market().bidManager.loanManager.HasMadeLoanBid(id, user))
            Add("withdraw-loan-bid", [id = id] { TransferOffer::WithdrawLoanBid(id); });
    }

    void addOther() {
        const TransferBid* bid = Market().bidManager.UnprocessedBid(id, user);
        const bool wantsLoan = Market().bidManager.loanManager.HasMadeLoanBid(id, user);
        const bool isFree = player.ClubId == 0;
        const bool canTalk = bid ? bid->processed == eBidStatus::PLAYER_REJECTED_CONTRACT
                                       || (bid->processed == eBidStatus::ACCEPTED && !bid->contract)
                                 : isFree;
        const bool canBid = !isFree && !isPending && !player.IsLoanedToClub() && !wantsLoan;
        if (canTalk && !isPending)
            addDialog(
                "offer-contract", [id = id, c = changed] { ModalController::ShowContractTalks(id, c); },
                true);
        if (canBid && !bid) {
            addOffer(TransferOffer::GetNamedPrice(id) > 0 ? "raise-bid" : "make-transfer-bid", false);
            addOffer("make-loan-bid", true);
        }
        addWithdrawals();
        addShortlist();
        if (!isFree && !player.IsLoanedToClub() && !isTooLate)
            addDialog("cheat-buy-player-title", [id = id] { buyAtOnce(id); });
    }

    // For credits he comes today, whatever his club says.
    static void buyAtOnce(int id) {
        ModalController::AskForCredits(
            Player::GetShortName(id), Spotlight::FullPrice(id), GetText("cheat-buy-player-title"),
            [id] { Player::SignPlayer(id, false); }, Spotlight::DescribeWage(id));
    }

    void addOffer(const char* key, bool onLoan) {
        const bool isOnlyLent = Player::IsOnLoanList(id) && !Player::IsOnTransferList(id);
        addDialog(
            key, [id = id, onLoan, c = changed] { ModalController::ShowTransferOffer(id, onLoan, c); },
            onLoan == isOnlyLent && !isTooLate);
    }

    void addShortlist() {
        if (Player::IsOnShortList(id)) {
            Add("remove-from-shortlist", [id = id] {
                Player::RemoveFromShortList(id);
                UI::ShowToast(GetText("removed-from-shortlist"));
            });
        } else {
            Add("add-to-shortlist", [id = id] {
                Player::AddToShortList(id);
                UI::ShowToast(GetText("added-to-shortlist"));
            });
        }
    }
};

const char* stateOf(const TransferBid& bid) {
    switch (bid.processed) {
    case eBidStatus::ACCEPTED:
        return bid.contract ? "deal-player-thinks" : "deal-club-agreed";
    case eBidStatus::PLAYER_REJECTED_CONTRACT:
        return "deal-player-wants-more";
    default:
        return "transfer-bid-already-being-considered";
    }
}

} // namespace

std::vector<PlayerDeal> GetPlayerDeals(int playerID, const std::function<void()>& changed) {
    return Deals(playerID, changed).list;
}

std::string DescribeDeal(int playerID) {
    const Transfers::Stage stage = Market().StageOf(playerID);
    if (stage == Transfers::Stage::ToBeLent) return GetText("on-loan") + " · " + GetText("bid-accepted");
    if (stage == Transfers::Stage::Sold) return GetText("transfer-pending");
    const short user = Game::GetCurrentUserClubID();
    if (const TransferBid* bid = Market().bidManager.UnprocessedBid(playerID, user))
        return Named(stateOf(*bid), playerID);
    if (Market().bidManager.loanManager.HasMadeLoanBid(playerID, user))
        return GetText("transfer-bid-already-being-considered");
    const int price = TransferOffer::GetNamedPrice(playerID);
    return price > 0 ? GetText("deal-club-wants-more", {{"Amount", Helpers::GetLongValueText(price)}}) : "";
}

std::string DescribeMarketState(int playerID) {
    const PlayerData& player = Player::Get(playerID);
    if (const std::string deal = DescribeDeal(playerID); !deal.empty()) return deal;
    const bool isOurs = player.ClubId == Game::GetCurrentUserClubID();
    if (!isOurs && ChallengeController::TransferLimitationApplies(playerID))
        return Game::instance->UsersChallenge->CurrentChallenge->Limitation.GetLimitationDescription();
    if (Player::IsOnTransferList(playerID)) return GetText("transfer-listed");
    if (Player::IsOnLoanList(playerID)) return GetText("loan-listed");
    if (player.IsLoanedToClub())
        return GetText("on-loan-from-club", {{"Club Name", Club::GetName(player.LoanParentClubId)}});
    return player.ClubId == 0 ? GetText("free-agent") : "";
}

// Each deal is a button; the main one leads.
void ModalController::ShowPlayerDeals(int playerID, std::function<void()> changed) {
    ui::Element& dialog = DisplayModal("dialogs/PlayerDeals", Player::GetShortName(playerID));
    const std::string state = DescribeDeal(playerID);
    const std::vector deals = GetPlayerDeals(playerID, changed);
    const bool isHisTurn = std::ranges::any_of(deals, &PlayerDeal::isMain); // else others have to answer
    dialog["State"].text(state).shown(!state.empty()).value(isHisTurn ? 1 : 0.5);
    for (auto [row, deal] : ui::rowsOf(dialog["Deals"], deals)) {
        row["Deal"].text(deal.text).selected(deal.isMain).onClick([act = deal.act] {
            CloseModal();
            act();
            UI::RefreshScreen();
        });
    }
}

// A message about him asks for the next step.
void ModalController::ShowPlayerContract(int playerID) {
    const PlayerData& player = Player::Get(playerID);
    const short user = Game::GetCurrentUserClubID();
    if (player.ClubId == user && player.SquadStatus == ePlayerSquadStatus::NotNeeded)
        return ShowPlayerPage(playerID, ProfilePage::Contract); // he has to get a place in the squad first
    if (player.OwnerClubId() == user) return ShowContractTalks(playerID);
    const std::vector deals = GetPlayerDeals(playerID, {});
    const auto main = std::ranges::find_if(deals, &PlayerDeal::isMain);
    main != deals.end() ? main->act() : ShowPlayerProfileModal(playerID);
}

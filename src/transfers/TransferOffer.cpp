#include "transfers/TransferOffer.h"

#include "core/DateText.h"
#include "core/MatchConstants.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/mood/PlayerHiddenAttributes.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/PlayerSquadStatus.h"
#include "transfers/BidTalks.h"
#include "transfers/ContractTalks.h"
#include "transfers/LoanManager.h"
#include "transfers/Market.h"
#include "transfers/TransferBid.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>
#include <ranges>

using Translation::GetText;

namespace {

bool Refuse(const char* reason) {
    UI::ShowToast(GetText("transfer-bid-not-allowed", {{"Reason", GetText(reason)}}));
    return false;
}

// --- What the manager should know of a player

class KeyPoints {
  public:
    KeyPoints(int playerID, bool onLoan) : id(playerID) {
        const std::string name = Player::GetSurname(id);
        if (isOwn) lines = TransferOffer::DescribeCharacter(id, name);
        if (owner != 0) AddRole();
        if (Market().IsPlayerOnTransferList(id, true)) AddListing();
        if (!isOwn && player.ClubId != user) // whom the club has borrowed is here already
            lines.push_back(onLoan ? TransferOffer::DescribeLoanAnswer(id, name)
                                   : TransferOffer::DescribeInterest(id, name));
        if (!onLoan) std::ranges::copy(TransferOffer::DescribeContract(id), std::back_inserter(lines));
    }
    std::vector<std::string> lines;

  private:
    int id;
    const PlayerData& player = Player::Get(id);
    short owner = player.OwnerClubId(), user = Game::GetCurrentUserClubID();
    bool isOwn = owner == user;

    void Add(const std::string& key) {
        lines.push_back(
            GetText(key, {{"Player Name", Player::GetSurname(id)}, {"Club Name", Club::GetName(owner)}}));
    }

    void AddRole() {
        Add(player.IsLoanedToClub() ? "tranreport-onloan-player" : PlayerSquadStatus::RoleText(player));
    }

    void AddListing() {
        const std::vector<int> best = Club::GetTopPlayers(owner, 5);
        const bool isStar = std::ranges::count(best, id) > 0;
        Add(isOwn ? (isStar ? "moral-transfer-listed" : "transfer-listed")
                  : (isStar ? "tranreport-star-listed" : "tranreport-listed"));
    }
};

// The club has room for another borrowed player.
bool CanBorrow(short club) {
    return PlayerSquad::GetClubNumberOfLoanedInPlayers(club)
               + Market().bidManager.loanManager.GetNumberActiveLoanInBids(club)
           < Constants::CONST_MAX_NUM_LOANED_IN_PLAYERS;
}

} // namespace

TransferOffer::Limits TransferOffer::GetLimits(int playerID) {
    const double value = Player::GetValue(playerID);
    const double most = std::floor(4 * value);
    const double funds = std::floor(std::max(0.0, Game::CurrentManagedClub().Balance));
    return {.least = value / 2, .most = most, .payable = std::min(most, funds)};
}

std::vector<std::string> TransferOffer::GetKeyPoints(int playerID, bool onLoan) {
    return KeyPoints(playerID, onLoan).lines;
}

std::vector<std::string> TransferOffer::DescribeCharacter(int playerID, const std::string& name) {
    const PlayerHiddenAttributes& hidden = Player::Get(playerID).HiddenAttributes;
    const auto say = [&](AttributeDiscreteValue value, const std::string& trait) {
        constexpr const char* degrees[] = {"low", "medium", "high"};
        return GetText(degrees[static_cast<int>(value)] + trait, {{"Player Name", name}});
    };
    return {say(hidden.LoyaltyDiscreteValue(), "-loyalty"),
            say(hidden.HandlingPressureDiscreteValue(), "-pressure"),
            say(hidden.AmbitionDiscreteValue(), "-ambition")};
}

// Once the clubs have agreed
static bool WouldCome(int playerID) {
    return BidTalks::FindRefusal(playerID) == eBidStatus::ACCEPTED
           && Player::decidesTransfer(playerID, Game::GetCurrentUserClubID());
}

std::string TransferOffer::DescribeInterest(int playerID, const std::string& name) {
    const short owner = Player::Get(playerID).OwnerClubId(), user = Game::GetCurrentUserClubID();
    const eBidStatus refusal = BidTalks::FindRefusal(playerID);
    if (refusal == eBidStatus::PLAYER_REJECTED_RETIRING_SOON)
        return GetText("trsRes-5", {{"Player Name", name}});
    if (refusal == eBidStatus::CLUB_REJECTED_SELL_TO_RIVALS)
        return GetText("tranreport-rivals",
                       {{"Club Name 1", Club::GetName(owner)}, {"Club Name 2", Club::GetName(user)}});
    return GetText(WouldCome(playerID) ? "tranreport-keen" : "tranreport-notinterested",
                   {{"Player Name", name}});
}

std::string TransferOffer::DescribeLoanAnswer(int playerID, const std::string& name) {
    if (LoanManager::HasLastYearOfContract(playerID)) return GetText("loan-last-year");
    const short user = Game::GetCurrentUserClubID();
    const auto say = [&](const char* key) {
        return GetText(key, {{"Player Name", name},
                             {"Club To Name", Club::GetName(Player::GetClubID(playerID))},
                             {"Club From Name", Club::GetName(user)}});
    };
    switch (LoanManager::GetAnswer(user, playerID)) {
    case eBidStatus::ACCEPTED_FINALISED:
        return say("tranreport-keen");
    case eBidStatus::REJECTED_CLUB_RATING:
    case eBidStatus::PLAYER_REJECTED_UPSET:
        return say("tranreport-notinterested");
    case eBidStatus::CLUB_REJECTED_SELL_TO_RIVALS:
        return say("mail-loan-bid-rejected-text-3");
    default:
        return say("mail-loan-bid-rejected-text-1"); // his club needs him
    }
}

static std::string DescribePresentContract(const PlayerData& player, bool isOwn) {
    constexpr int fourYears = 1460, oneYear = 365; // days
    if (!isOwn && player.IsTransferBanned())
        return GetText("tranreport-recently-moved", {{"Club Name", Club::GetName(player.OwnerClubId())}});
    const DateTime now = Game::instance->CurrentDate;
    const int days = (player.ContractExpiryDate - now).days();
    const char* key = isOwn               ? "tranreport-contract"
                      : days >= fourYears ? "tranreport-long-contract"
                      : days <= oneYear   ? "tranreport-low-contract"
                                          : "tranreport-contract";
    return GetText(key, {{"Contract Remaining", Helpers::GetTimeRemaining(now, player.ContractExpiryDate)}});
}

std::vector<std::string> TransferOffer::DescribeContract(int playerID) {
    const PlayerData& player = Player::Get(playerID);
    const short owner = player.OwnerClubId();
    const bool isOwn = owner == Game::GetCurrentUserClubID();
    std::vector<std::string> lines;
    if (owner != 0) lines.push_back(DescribePresentContract(player, isOwn));
    if (ContractTalks::CanOfferNewContract(playerID) && (isOwn || WouldCome(playerID)))
        lines.push_back(ContractTalks::DescribeDemands(playerID));
    return lines;
}

TransferOffer::Fee TransferOffer::GetExpectedFee(int playerID) {
    if (BidTalks::IsIndispensable(playerID)) { // then they sell for what no chairman refuses
        const double least = BidTalks::IrresistibleBid * Player::GetValue(playerID);
        return {least, 1.05 * least};
    }
    const double asked = BidTalks::GetAskingFee(playerID);
    return {0.95 * asked, 1.15 * asked};
}

std::string TransferOffer::GetExpectedFeeText(int playerID) {
    const auto [least, most] = GetExpectedFee(playerID);
    return Helpers::GetValueText(least) + " - " + Helpers::GetValueText(most);
}

int TransferOffer::GetNamedPrice(int playerID) {
    for (const TransferBid& bid : std::views::reverse(Market().bidManager.transferBids)) {
        if (bid.playerId != playerID || bid.clubIdFrom != Game::GetCurrentUserClubID()) continue;
        const bool isRefused = bid.processed == eBidStatus::CLUB_REJECTED_BID_TOO_LOW;
        return isRefused && bid.clubIdTo == Player::GetClubID(playerID) ? bid.namedPrice : 0;
    }
    return 0;
}

// --- For a fee

bool TransferOffer::SubmitTransferBid(int playerID, int amount) {
    if (!Player::PlayerBidAllowed(playerID, false)) return false;
    if (amount <= 0 || Game::CurrentManagedClub().Balance < amount) {
        return Refuse("not-enough-money");
    }
    if (!Market().bidManager.placeTransferBid(Game::GetCurrentUserClubID(), playerID, amount)) {
        return Refuse("player-in-talks-with-other-club");
    }
    UI::ShowToast(GetText("transfer-bid-placed"));
    Messages::RefreshMessages();
    return true;
}

void TransferOffer::WithdrawTransferBid(int playerID) {
    Market().bidManager.withdrawTransferBid(playerID);
    UI::ShowToast(GetText("offer-withdrawn"));
    Messages::RefreshMessages();
}

// --- On loan

ContractInfo TransferOffer::GetLoanTerms(int playerID) {
    const PlayerData& player = Player::Get(playerID);
    const std::vector offered =
        PlayerSquadStatus::GetAvailableSquadStatuses(player, PlayerSquadStatus::Mode::LoanBid);
    const ePlayerSquadStatus expected = player.GetExpectedSquadStatusForClub(Game::GetCurrentUserClubID());
    ContractInfo terms;
    terms.squadStatus = std::ranges::count(offered, expected) ? expected : offered.back();
    return terms;
}

bool TransferOffer::SubmitLoanBid(int playerID, int monthlyFee, int months, const ContractInfo& terms) {
    const short user = Game::GetCurrentUserClubID();
    if (Market().transferWindowHandler.IsAssociationsOutsideOfTransferWindow(Club::GetAssociationID(user))) {
        UI::ShowToast(GetText("loan-bid-outside-window-blocked"));
        return false;
    }
    if (!Player::PlayerBidAllowed(playerID, true)) return false; // which has said why
    const eBidStatus answer = LoanManager::GetAnswer(user, playerID);
    if (answer == eBidStatus::REJECTED_CLUB_RATING || answer == eBidStatus::PLAYER_REJECTED_UPSET) {
        UI::ShowToast(DescribeLoanAnswer(playerID, Player::GetShortName(playerID)));
        return false;
    }
    if (!CanBorrow(user)) return Refuse("loan-places-taken");
    if (const char* reason = LoanManager::FindObstacle(user, playerID)) return Refuse(reason);
    const int fee = std::clamp(monthlyFee, 0, MostMonthlyFee);
    if (!Market().bidManager.loanManager.placeLoanBid(user, playerID, fee, months, terms))
        return Refuse("transfer-bid-already-being-considered");
    UI::ShowToast(GetText("loan-bid-placed"));
    Messages::RefreshMessages();
    return true;
}

void TransferOffer::WithdrawLoanBid(int playerID) {
    Market().bidManager.loanManager.withdrawLoanBid(playerID, Game::GetCurrentUserClubID());
    UI::ShowToast(GetText("loan-bid-withdrawn"));
    Messages::RefreshMessages();
}

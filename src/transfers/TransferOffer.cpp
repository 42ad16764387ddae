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
#include <array>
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
        if (isOwn) AddCharacter();
        if (owner != 0) AddRole();
        if (Market().IsPlayerOnTransferList(id, true)) AddListing();
        AddRelation();
        if (onLoan) return;
        if (owner != 0) AddContract();
        if (user != 0) lines.push_back(ContractTalks::DescribeDemands(id));
    }
    std::vector<std::string> lines;

  private:
    int id;
    const PlayerData& player = Player::Get(id);
    short user = Game::GetCurrentUserClubID();
    short owner = player.OwnerClubId();
    bool isOwn = owner == user;

    void Add(const std::string& key, Translation::Placeholders values = {}) {
        values["Player Name"] = Player::GetSurname(id);
        if (!values.contains("Club Name")) values["Club Name"] = Club::GetName(owner);
        lines.push_back(GetText(key, values));
    }

    void AddCharacter() {
        using Levels = std::array<const char*, 3>; // low, medium, high
        const PlayerHiddenAttributes& hidden = player.HiddenAttributes;
        const auto add = [&](AttributeDiscreteValue value, const Levels& texts) {
            Add(texts.at(static_cast<std::size_t>(value)));
        };
        add(hidden.LoyaltyDiscreteValue(), {"low-loyalty", "medium-loyalty", "high-loyalty"});
        add(hidden.HandlingPressureDiscreteValue(), {"low-pressure", "medium-pressure", "high-pressure"});
        add(hidden.AmbitionDiscreteValue(), {"low-ambition", "medium-ambition", "high-ambition"});
    }

    void AddRole() {
        Add(player.IsLoanedToClub() ? "tranreport-onloan-player" : PlayerSquadStatus::RoleText(player));
    }

    void AddListing() {
        constexpr int best = 5;
        const PlayerSquad* squad = Club::GetPlayers(owner);
        const int rating = Player::GetRating(id);
        const auto better = squad ? std::ranges::count_if(
                                squad->players, [&](int other) { return Player::GetRating(other) > rating; })
                                  : 0;
        if (better < best) {
            Add(isOwn ? "moral-transfer-listed" : "tranreport-star-listed");
        } else {
            Add(isOwn ? "transfer-listed" : "tranreport-listed");
        }
    }

    void AddRelation() {
        if (Club::AreBitterRivals(owner, user)) {
            Add("tranreport-rivals",
                {{"Club Name 1", Club::GetName(owner)}, {"Club Name 2", Club::GetName(user)}});
        } else if (!isOwn) {
            const bool isKeen =
                Player::ratingForClub(id, user) >= Transfers::PLAYER_TALK_TO_CLUB_REQUIRED_SCORE;
            Add(isKeen ? "tranreport-keen" : "tranreport-notinterested");
        }
    }

    void AddContract() {
        constexpr int fourYears = 1460, oneYear = 365; // days
        if (!isOwn && player.IsTransferBanned()) return Add("tranreport-recently-moved");
        const DateTime now = Game::instance->CurrentDate;
        const int days = (player.ContractExpiryDate - now).days();
        const char* key = isOwn               ? "tranreport-contract"
                          : days >= fourYears ? "tranreport-long-contract"
                          : days <= oneYear   ? "tranreport-low-contract"
                                              : "tranreport-contract";
        Add(key, {{"Contract Remaining", Helpers::GetTimeRemaining(now, player.ContractExpiryDate)}});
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

std::string TransferOffer::GetWaitText(int playerID) {
    const DateTime arrival = BidTalks::GetArrival(playerID, Game::GetCurrentUserClubID());
    if (arrival <= Game::instance->CurrentDate) return "";
    return GetText("comes-later", {{"Date", Helpers::GetDateInWords(arrival)}});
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
    if (Player::ratingForClub(playerID, user) <= LoanManager::ACCEPT_LOAN_BID_SCORE) {
        UI::ShowToast(
            GetText("msg-transfer-contract-rejected-title", {{"Player Name", Player::GetName(playerID, true)},
                                                             {"Club From Name", Club::GetName(user)}}));
        return false;
    }
    if (!Player::PlayerBidAllowed(playerID, true)) return false; // which has said why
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

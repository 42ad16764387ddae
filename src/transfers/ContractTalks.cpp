#include "transfers/ContractTalks.h"

#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/contracts/CareerEnd.h"
#include "players/squad/PlayerSquadStatus.h"
#include "transfers/BidTalks.h"
#include "transfers/LoanManager.h"
#include "transfers/Market.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferProfile.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>

using Translation::GetText;

namespace {

bool Refuse(const char* what, const char* why) {
    UI::ShowToast(GetText(what, {{"Reason", GetText(why)}}));
    return false;
}

// An own player keeps his role; another one is offered what he expects, as far as there is such a role.
ePlayerSquadStatus RoleFor(const PlayerData& player, const std::vector<ePlayerSquadStatus>& offered) {
    const short user = Game::GetCurrentUserClubID();
    if (player.ClubId == user) return player.SquadStatus;
    const ePlayerSquadStatus expected = player.GetExpectedSquadStatusForClub(user);
    return std::ranges::count(offered, expected) || offered.empty() ? expected : offered.back();
}

// A newcomer's years begin when he arrives.
DateTime ExpiryFor(int playerID, int years) {
    const short user = Game::GetCurrentUserClubID();
    return Player::ConvertContractYearsToDate(years, Club::GetLeagueDataId(user),
                                              BidTalks::GetArrival(playerID, user));
}

// Before a new season, what is called a year can be a few weeks: nobody moves for that.
bool IsTooShort(int playerID, int years) {
    constexpr int halfAYear = 183; // days
    const DateTime arrival = BidTalks::GetArrival(playerID, Game::GetCurrentUserClubID());
    return (ExpiryFor(playerID, years) - arrival).days() < halfAYear;
}

// Nobody signs beyond the end that he has announced.
int MostYears(int playerID) {
    const int most = Player::GetMaximumContractOfferLength(playerID);
    const short user = Game::GetCurrentUserClubID();
    const DateTime last = CareerEnd::AnnouncedUntil();
    if (Player::Get(playerID).OwnerClubId() != user || !CareerEnd::StopsOn(playerID, last)) return most;
    return std::min(most,
                    last.year() - Player::GetNextContractExpiryDate(Club::GetLeagueDataId(user)).year() + 1);
}

// For which he has named his price in a letter; null for none
const ContractInfo* RefusedTerms(int playerID) {
    const TransferBid* bid = Market().bidManager.UnprocessedBid(playerID, Game::GetCurrentUserClubID());
    return bid && bid->contract && bid->contract->demandedWages > 0 ? &*bid->contract : nullptr;
}

bool IsReluctant(const PlayerData& player) {
    return player.OwnerClubId() == Game::GetCurrentUserClubID() && !player.WillPlayerRenewContract();
}

// A week, for a contract of some years
int WageFor(const PlayerData& player, int years) {
    const int least = ContractTalks::GetLeastWage(player.PlayerId, years);
    if (RefusedTerms(player.PlayerId)) return least; // he asks for no more than he would take
    return std::max(least,
                    Helpers::RoundMonetaryValue(toInt(Player::GetRequestedWageMultiplier(player) * least)));
}

// As at every other club. Who is away on loan, or has an offer, has his place already.
bool HasPlaceForBeginner(short club) {
    const auto offers = std::ranges::count_if(Market().bidManager.transferBids, [&](const TransferBid& bid) {
        return bid.clubIdFrom == club && bid.clubIdTo != club && bid.processed == eBidStatus::ACCEPTED;
    });
    return std::ssize(Club::GetPlayersInclLoanedOut(club)) + offers < TransferProfile::FullSquad;
}

int Fees(int playerID) {
    return toInt(Player::CalculateTotalSigningFee(playerID, Game::GetCurrentUserClubID()));
}

} // namespace

// Whose club has agreed has already said that he would come.
std::string ContractTalks::WhyNot(int playerID) {
    const short user = Game::GetCurrentUserClubID();
    const auto because = [&](const char* reason) {
        return GetText(reason, {{"Player Name", Player::GetShortName(playerID)},
                                {"Club From Name", Club::GetName(user)}});
    };
    if (user == 0) return because("you-are-currently-unemployed");
    if (Market().StageOf(playerID) == Transfers::Stage::Sold) return because("transfer-pending");
    if (BidTalks::StopsBefore(playerID, user)) return because("player-retire-end-season");
    const bool isWooed = Player::Get(playerID).OwnerClubId() != user
                         && !Market().bidManager.HasUnprocessedBidFromClub(playerID, user);
    if (isWooed && Player::ratingForClub(playerID, user) <= LoanManager::ACCEPT_LOAN_BID_SCORE)
        return because("msg-transfer-contract-rejected-title");
    if (Player::Get(playerID).OwnerClubId() != user && Market().clubSquadCapReached(user))
        return because("squad-cap-reached");
    if (Player::Get(playerID).Status == ePlayerStatus::RESPAWNED && !HasPlaceForBeginner(user))
        return because("no-place-for-beginner");
    const bool hasAllYears = Player::GetMinimumContractOfferLength(playerID) > MostYears(playerID);
    return hasAllYears || Market().playerOnBlackList(playerID) ? because("player-will-not-discuss-contract")
                                                               : "";
}

ContractTalks::Demands ContractTalks::GetDemands(int playerID) {
    const ContractInfo* refused = RefusedTerms(playerID);
    return GetDemands(playerID, refused ? refused->contractLength
                                        : toInt(Player::CalculateExpectedNewContractLength(playerID)));
}

ContractTalks::Demands ContractTalks::GetDemands(int playerID, int years) {
    const PlayerData& player = Player::Get(playerID);
    const ManagedClub& club = Game::CurrentManagedClub();
    const short user = club.ClubID;
    Demands demands{.fewestYears = Player::GetMinimumContractOfferLength(playerID),
                    .mostYears = MostYears(playerID)};
    if (player.OwnerClubId() != user && demands.fewestYears < demands.mostYears
        && IsTooShort(playerID, demands.fewestYears)) {
        ++demands.fewestYears;
    }
    demands.years = std::clamp(years, demands.fewestYears, std::max(demands.fewestYears, demands.mostYears));
    demands.start = BidTalks::GetArrival(playerID, user);
    demands.expiry = ExpiryFor(playerID, demands.years);
    demands.willing = !IsReluctant(player);
    demands.wage = WageFor(player, demands.years);
    demands.mostWage = 3 * demands.wage;
    const std::vector offered =
        PlayerSquadStatus::GetAvailableSquadStatuses(player, PlayerSquadStatus::Mode::TransferBid);
    demands.squadStatus = RoleFor(player, offered);
    if (player.OwnerClubId() != user) demands.squadStatuses = offered;
    demands.signingOnFee = toInt(Player::CalculatePlayerSigningFee(playerID, user));
    demands.agentFee = toInt(Player::CalculatePlayerCompensationFee(playerID));
    const TransferBid* bid = Market().bidManager.UnprocessedBid(playerID, user);
    demands.price = bid ? std::max(0, bid->amount) : 0;
    demands.affordable = club.Balance >= 1.0 * demands.price + demands.signingOnFee + demands.agentFee;
    return demands;
}

std::string ContractTalks::DescribeDemands(int playerID) {
    const Demands demands = GetDemands(playerID);
    return GetText("tranreport-wage",
                   {{"Wage", Helpers::GetLongValueText(demands.wage)},
                    {"Fee", Helpers::GetLongValueText(demands.signingOnFee + demands.agentFee)}});
}

int ContractTalks::GetLeastWage(int playerID, int years) {
    const ContractInfo* refused = RefusedTerms(playerID);
    if (refused && refused->contractLength == years) return refused->demandedWages; // his word holds
    const int wage = Player::GenerateNewContractWages(playerID, Game::GetCurrentUserClubID(), years);
    return IsReluctant(Player::Get(playerID)) ? wage + wage / 2 : wage;
}

bool ContractTalks::IsInsult(int offered, int asked) {
    constexpr int smallWage = 1'000;
    return asked > smallWage && offered < asked / 2.0;
}

ContractTalks::Reaction ContractTalks::GetReaction(int playerID, int wage, int years,
                                                   ePlayerSquadStatus squadStatus) {
    const PlayerData& player = Player::Get(playerID);
    const Demands demands = GetDemands(playerID, years);
    const bool isRenewal = player.OwnerClubId() == Game::GetCurrentUserClubID();
    if (IsInsult(wage, demands.wage)) return Reaction::Insulted;
    if (!isRenewal && !Player::WillAcceptSquadStatus(player, squadStatus, Game::GetCurrentUserClubID()))
        return Reaction::Unhappy;
    if (wage >= demands.wage) return Reaction::Happy;
    return wage >= demands.wage * 9 / 10 ? Reaction::Close : Reaction::Unhappy;
}

bool ContractTalks::Confirm(int playerID, int wage, int years, ePlayerSquadStatus squadStatus) {
    const ManagedClub& club = Game::CurrentManagedClub();
    const bool isOwn = Player::Get(playerID).OwnerClubId() == club.ClubID;
    const int fees = Fees(playerID);
    if (wage <= 0 || !CanOfferNewContract(playerID)) return false;
    if (roundHalfEven(club.Balance) < fees)
        return Refuse(isOwn ? "new-contract-not-possible" : "transfer-bid-not-allowed", "not-enough-money");
    Market().confirmContractOffer(playerID, squadStatus, wage, fees, years, ExpiryFor(playerID, years));
    UI::ShowToast(GetText("transfer-contract-offered"));
    return true;
}

void ContractTalks::Withdraw(int playerID) {
    Market().bidManager.withdrawTransferBid(playerID);
    UI::ShowToast(GetText("renew-contract-withdrawn"));
    Messages::RefreshMessages();
}

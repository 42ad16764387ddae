// Who wants whom: a player's answer to a club that bids for him, and the clubs that would.
#include "core/Translation.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/ability/Attributes.h"
#include "transfers/BidTalks.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/ClubList.h"
#include "world/ManagedClub.h"

#include <algorithm>

namespace {

constexpr int Agrees = 45;
constexpr int Hesitates = 40;
constexpr int AbroadFromTier = 5;   // clubs up to this tier look for players everywhere
constexpr int BestAboveAverage = 5; // of a side's eleven: nine of ten have nobody who is further above it
constexpr int SameLevel = 3;        // by which the elevens of clubs differ that rival for the same players

bool RanksAtMost(ePlayerSquadStatus status, ePlayerSquadStatus most) {
    return PlayerSquadStatus::Compare(most, status) >= 0;
}

// The clubs that may want him: those of his country, or for some players the big ones everywhere.
struct Market {
    const PlayerData& player;
    int ownTier;
    int rating = player.GetTransferRating(); // as it is shown, while the tiers count in bare ratings
    int age = player.Age();
    int value = toInt(player.GetValue());

    void AddClubsAbroad(std::vector<short>& clubs, int tier, bool onlyThem) const {
        if (onlyThem) clubs.clear();
        const std::vector<short> abroad = ClubList::GetAllClubsTransferTier(tier);
        clubs.insert(clubs.end(), abroad.begin(), abroad.end());
    }

    bool Reaches(int bareRating) const { return rating >= Attributes::MapRating(bareRating); }

    // Clubs want the young from below, the old from above.
    bool Suits(const TransferTier& tier) const {
        if (!Reaches(tier.MinimumPotential)) return false;
        if (age < 23) return value <= tier.Under23Value;
        if (age < 30) {
            const int middle = tier.MaximumPotential - (tier.MaximumPotential - tier.MinimumPotential) / 2;
            return Reaches(middle) && value <= tier.Under30Value;
        }
        return value <= tier.Over29Value;
    }
};

const TransferTier* TierOf(short club) {
    const Club& record = Game::instance->g_ClubData.at(club);
    return record.transferTier == 0 ? nullptr
                                    : Transfers::GetInstance().transferTierList.GetTier(record.transferTier);
}

int TierNumber(short club) {
    const Club* record = Game::instance->g_ClubData.find(club);
    return record ? record->transferTier : 0;
}

void Refuse(std::string_view reason) {
    UI::ShowToast(
        Translation::GetText("transfer-bid-not-allowed", {{"Reason", Translation::GetText(reason)}}));
}

} // namespace

int Player::ratingForClub(int playerID, short biddingClubID) {
    return ratingForClub(playerID, biddingClubID, Club::GetAverageRating(biddingClubID));
}

int Player::ratingForClub(int playerID, short biddingClubID, int bidder) {
    using enum ePlayerSquadStatus;
    const PlayerData& player = Get(playerID);
    const short club = player.OwnerClubId();
    const int stepDown = TierNumber(biddingClubID) - TierNumber(club);
    const bool wouldStandAlone =
        club != Game::GetCurrentUserClubID() && player.GetRatingQuick() - bidder > BestAboveAverage;
    if (club != 0 && stepDown <= 0 && !wouldStandAlone) return Agrees;

    const int rating = player.GetRating({});
    if (club == 0) { // a beginner thinks of what he will become
        const int worth = player.Status == ePlayerStatus::RESPAWNED ? player.Potential : rating;
        return worth - 5 < bidder ? Agrees : 0;
    }
    const int own = Club::GetAverageRating(club);
    if (bidder >= own) return Agrees;
    if (wouldStandAlone && own - bidder > SameLevel) return 0;
    if (stepDown <= 0) return Agrees;
    const bool promising = !player.ReachedPotential() && player.Potential >= own - 1 && player.Age() < 24;
    if (stepDown == 1 && (RanksAtMost(player.SquadStatus, FirstTeam) || player.Age() >= 30)) return Agrees;

    const ePlayerWantsTransferReason wish = player.GetTransferWantedReason();
    const bool unhappy = wish == ePlayerWantsTransferReason::MORE_GAMETIME
                         || wish == ePlayerWantsTransferReason::BETTER_CONTRACT;
    if (own - 3 < bidder && unhappy) return Agrees;
    if (own - 6 <= bidder && !promising && RanksAtMost(player.SquadStatus, Rotation)) return Agrees;
    if (own - 9 <= bidder && !promising && RanksAtMost(player.SquadStatus, Backup)) return Agrees;
    if (rating <= bidder && club == Game::GetCurrentUserClubID()) return Agrees;
    return own - 5 < bidder ? Hesitates : 0;
}

bool Player::decidesTransfer(int playerID, short clubFromId) {
    return Get(playerID).willSignforClub(clubFromId) && ratingForClub(playerID, clubFromId) >= Agrees;
}

bool Player::canGoToUser(int playerID) {
    return canGoToUser(playerID, Club::GetAverageRating(Game::GetCurrentUserClubID()));
}

bool Player::canGoToUser(int playerID, int usersAverageRating) {
    const PlayerData& player = Get(playerID);
    const short user = Game::GetCurrentUserClubID();
    return !player.IsLoanedToClub() && !player.IsTransferBanned() && !YouthAcademy::IsInIntake(playerID)
           && player.willSignforClub(user) && ratingForClub(playerID, user, usersAverageRating) >= Agrees
           && BidTalks::FindRefusal(playerID) == eBidStatus::ACCEPTED;
}

std::vector<short> Player::getInterestedUnmanagedClubsForPlayer(int playerID, short clubID,
                                                                std::vector<short> partnerClubs) {
    const PlayerData& player = Get(playerID);
    if (player.IsTransferBanned()) return {};
    const Market market{player, TierNumber(clubID)};
    const bool hasClub = Game::instance->g_ClubData.contains(clubID);
    const int association = hasClub ? Club::GetAssociationID(clubID) : 0;
    if (partnerClubs.empty() && hasClub) partnerClubs = Association::GetClubList(association);
    if (player.WillMoveOverseas())
        market.AddClubsAbroad(partnerClubs, std::max(AbroadFromTier, market.ownTier),
                              Game::instance->Random.GetRand(5) < 3);

    const short user = Game::GetCurrentUserClubID();
    const TransferBidManager& bids = Transfers::GetInstance().bidManager;
    const bool hasBids = bids.HasUnprocessedBid(playerID);
    std::vector<short> interested;
    for (short club : partnerClubs) {
        const TransferTier* tier = TierOf(club);
        if (!tier || club == player.ClubId || club == user || !market.Suits(*tier)) continue;
        if (market.ownTier != 0 && market.age < 23 && tier->Id > market.ownTier) continue;
        if (market.ownTier != 0 && market.age >= 30 && tier->Id < market.ownTier) continue;
        if (Club::GetAssociationID(club) != association && Club::GetDivision(club) != 0) continue;
        if (!hasBids || !bids.HasUnprocessedBidFromClub(playerID, club)) interested.push_back(club);
    }
    return interested;
}

std::vector<short> Player::getInterestedUnmanagedClubsLoanPlayer(int playerID, short clubID,
                                                                 std::vector<short> partnerClubs) {
    const PlayerData& player = Get(playerID);
    if (IsRetiring(playerID) || player.IsLoanedToClub() || LoanManager::HasJustCome(playerID)) return {};
    const Market market{player, TierNumber(clubID)};
    if (partnerClubs.empty()) partnerClubs = Association::GetClubList(Club::GetAssociationID(clubID));
    const auto wouldBorrow = [&](short club) {
        const TransferTier* tier = TierOf(club);
        return tier && club != Game::GetCurrentUserClubID() && market.Suits(*tier)
               && (market.age < 30 || tier->Id >= market.ownTier)
               && !Transfers::GetInstance().bidManager.loanManager.HasMadeLoanBid(playerID, club);
    };
    std::vector<short> interested;
    const TransferTier* sixth = Transfers::GetInstance().transferTierList.GetTier(6);
    if (market.ownTier <= AbroadFromTier && market.age >= 18 && market.age <= 33 && sixth
        && market.Reaches(sixth->MinimumPotential + 1)) {
        std::vector<short> clubs = partnerClubs;
        market.AddClubsAbroad(clubs, AbroadFromTier, Game::instance->Random.GetRand(3) < 2);
        std::ranges::copy_if(clubs, std::back_inserter(interested), wouldBorrow);
    }
    if (interested.empty()) // whom nobody abroad wants is offered at home
        std::ranges::copy_if(partnerClubs, std::back_inserter(interested), wouldBorrow);
    Shuffle(interested, Game::instance->Random);
    return interested;
}

bool Player::IsSuitableBigPlayer(int playerID) {
    const PlayerData& player = Get(playerID);
    return !player.IsTransferBanned() && player.CacheRating >= 91
           && player.ClubId != Game::GetCurrentUserClubID() && player.YearsToRetirement() > 1;
}

bool Player::IsEligibleForTransferBids(int playerID) {
    const Transfers& transfers = Transfers::GetInstance();
    const PlayerData& player = Get(playerID);
    return !player.IsLoanedToClub() && !player.IsTransferBanned()
           && !transfers.bidManager.HasUnprocessedBid(playerID)
           && !transfers.isPlayerOnInProgressList(playerID);
}

bool Player::PlayerBidAllowed(int playerID, bool ignoreTransferBan) {
    const Transfers& transfers = Transfers::GetInstance();
    const short user = Game::GetCurrentUserClubID();
    if (user == 0) return Refuse("you-are-currently-unemployed"), false;
    bool allowed = true;
    const TransferBid* bid = transfers.bidManager.UnprocessedBid(playerID, user);
    if (bid && bid->processed != eBidStatus::CLUB_REJECTED_BID_TOO_LOW) {
        Refuse("transfer-bid-already-being-considered");
        allowed = false;
    }
    if (!ignoreTransferBan && IsTransferBanned(playerID)) {
        Refuse("transfer-unmanaged-player-transfer-banned");
        allowed = false;
    }
    if (transfers.bidManager.hasImminentTransferBid(playerID)) {
        Refuse("player-in-talks-with-other-club");
        allowed = false;
    }
    if (transfers.clubSquadCapReached(user)) return Refuse("squad-cap-reached"), false;
    return allowed;
}

void Player::RejectTransferOffer(int playerID, eBidStatus rejectReason) {
    const PlayerData& player = Get(playerID);
    const bool wantsToPlay = HasGameTimeConcerns(playerID);
    const bool badSeason = Club::GetNumberOfLeagueGamesPlayed(player.ClubId) >= 10
                           && Club::GetClubPerformanceInLeague(player.ClubId) < 0;
    const bool important = PlayerSquadStatus::Compare(player.SquadStatus, ePlayerSquadStatus::FirstTeam) >= 0;
    const bool disappointed = [&] {
        switch (rejectReason) {
        case eBidStatus::CLUB_REJECTED_IMPORTANT_PLAYER:
        case eBidStatus::REJECTED_CLUB_RATING:
            return !(important && wantsToPlay);
        case eBidStatus::CLUB_REJECTED_BID_TOO_LOW:
        case eBidStatus::REJECTED_MOVE_COUNTRY:
            return badSeason && !wantsToPlay;
        case eBidStatus::REJECTED_HAPPY_AT_CLUB:
            return !(wantsToPlay && player.Age() < 23);
        case eBidStatus::CLUB_REJECTED_NO_REASON_GIVEN:
            return !wantsToPlay || badSeason;
        default:
            return false;
        }
    }();
    if (disappointed) ChangeBaseMorale(playerID, -1);
}

// --- Lists

bool Player::IsOnTransferList(int playerID) {
    return Transfers::GetInstance().transferListManager.IsOnTransferList(playerID);
}
bool Player::IsOnLoanList(int playerID) {
    return Transfers::GetInstance().transferListManager.IsOnLoanList(playerID);
}
bool Player::AddToTransferList(int playerID) {
    return Transfers::GetInstance().transferListManager.AddToTransferList(playerID);
}

void Player::AddToShortList(int playerID) {
    Dictionary<int, PlayerShortlist>& shortlist = Game::CurrentManagedClub().Shortlist;
    if (!shortlist.contains(playerID)) shortlist[playerID].date = Game::instance->CurrentDate;
}
void Player::RemoveFromShortList(int playerID) {
    if (ManagedClub* club = Game::GetCurrentUserClub()) club->Shortlist.remove(playerID);
}
bool Player::IsOnShortList(int playerID) {
    const ManagedClub* club = Game::GetCurrentUserClub();
    return club && club->Shortlist.contains(playerID);
}

// A day on which the clubs of one association buy. Each looks round on one day of the week, and in a large
// country more of them do so the nearer the end of the window comes.
#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "players/squad/PlayerSquadStatus.h"
#include "transfers/BidTalks.h"
#include "transfers/Market.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferPlayer.h"
#include "transfers/TransferProfile.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <cmath>
#include <unordered_set>

namespace {

constexpr int NewPlayerChance = 24; // percent, on a club's buying day
constexpr int StarRating = 90;      // his club waits for other offers
// Where the money for big players is. Ids of the world data.
constexpr int BigPlayerAssociations[] = {42, 64, 68, 74, 81, 107};

bool IsBuyingDay(short club) {
    return static_cast<int>(Game::instance->CurrentDate.dayOfWeek()) == club % 7;
}

std::vector<short> SellingClubs(short association) {
    const Game& game = *Game::instance;
    std::unordered_set<int> partners; // associations with an open window from which this one's clubs buy
    for (const auto& [id, country] : game.g_CountryData) {
        if (country.isTransferWindowOpen && Transfers::willBuyFromAssociation(association, id))
            partners.insert(id);
    }
    std::vector<short> sellers;
    for (const auto& [id, club] : game.g_ClubData) {
        if (partners.contains(club.AssociationID) && game.g_LeagueData.contains(club.LeagueID)
            && Club::WillSellPlayers(id)) {
            sellers.push_back(id);
        }
    }
    return sellers;
}

std::vector<short> BuyingClubs(short association) {
    const Game& game = *Game::instance;
    const DateTime threeWeeksAgo = game.CurrentDate.addDays(-21);
    std::vector<short> buyers;
    for (const auto& [id, club] : game.g_ClubData) {
        if (club.AssociationID == association && id != Game::GetCurrentUserClubID()
            && game.g_LeagueData.contains(club.LeagueID) && Club::WillBuyPlayers(id, threeWeeksAgo)) {
            buyers.push_back(id);
        }
    }
    Shuffle(buyers, Game::instance->Random);
    return buyers;
}

// The user's players come first in everybody's eyes.
void MoveUserToFront(std::vector<short>& sellers) {
    const auto user = std::ranges::find(sellers, Game::GetCurrentUserClubID());
    if (user != sellers.end()) std::rotate(sellers.begin(), user, user + 1);
}

std::size_t BuyersOfDay(std::size_t clubs, double windowPosition) {
    constexpr std::size_t smallCountry = 20;
    if (clubs <= smallCountry) return clubs;
    return std::min(clubs,
                    static_cast<std::size_t>(std::ceil(windowPosition / 100 * static_cast<double>(clubs))));
}

// What the buyer pays, or by which way the player comes without a fee.
double AmountFor(int id, double price) {
    if (Market().unattachedPlayerManager.freeAgentManager.allFreeAgentsList.contains(id))
        return TransferBid::FREE_AGENT_AMOUNT;
    return Player::Get(id).Status == ePlayerStatus::RESPAWNED ? TransferBid::RESPAWN_AMOUNT : price;
}

// False when the selling club can't spare anybody else today.
bool Pursue(int id, short buyer) {
    const PlayerData& player = Player::Get(id);
    const short seller = player.ClubId;
    TransferBidManager& bids = Market().bidManager;
    const float price = BidTalks::getRequiredTransferBidAmount(id, buyer, Player::GetValue(id), true);
    if (seller != 0 && seller == Game::GetCurrentUserClubID()) {
        if (Market().managedClubCanReceiveBid())
            bids.placeTransferBid(buyer, id, Transfers::RoundedBidAmount(price));
        return true;
    }
    const double amount = AmountFor(id, price);
    if (player.CacheRating >= StarRating || Player::IsOnShortList(id)) {
        bids.placeTransferBid(buyer, id, amount);
        return true;
    }
    const ContractInfo terms = BidTalks::DrawTerms(id, buyer);
    const auto move = TransferPlayer::transferPlayer(id, seller, buyer, toInt(amount), terms.wagesPerWeek,
                                                     terms.contractExpiry, ePlayerSquadStatus::None, true);
    return !move || seller == 0 || Club::GetNumPlayers(seller) > TransferProfile::SmallSquad;
}

void BuyOne(short club, std::vector<short>& sellers, bool onlyKeeper) {
    for (int player : Market().getPlayersForClub(club, sellers, nullptr, 1)) {
        const short seller = Player::GetClubID(player);
        if (onlyKeeper && !Player::Get(player).IsGoalKeeper()) continue;
        if (!Pursue(player, club)) std::erase(sellers, seller);
    }
}

void GoShopping(short club, std::vector<short>& sellers, const std::vector<short>& partners) {
    if (Game::instance->Random.GetRand(100) <= NewPlayerChance)
        Market().unattachedPlayerManager.TrySignRespawn(club);
    BuyOne(club, sellers, false);
    Market().bidManager.loanManager.MakeLoanBidsForClub(club, partners);
}

// All that clubs buy which take no part in the market: none of them plays for years with a beginner in goal.
void ReplaceWeakKeeper(short club, std::vector<short>& sellers) {
    if (TransferProfile::BestGoalkeeper(club) < Club::GetAmbition(club) - TransferProfile::WeakKeeper)
        BuyOne(club, sellers, true);
}

} // namespace

bool Transfers::willBuyFromAssociation(int assocId, int partnerAssocId) {
    if (assocId == partnerAssocId) return true;
    const CountryData* country = Game::instance->g_CountryData.find(assocId);
    return country && country->WillBuyFromAssociation(partnerAssocId);
}

std::vector<short> Transfers::PartnerClubs(short managedClubId) const {
    const int association = Club::GetAssociationID(managedClubId);
    const LeagueData* league = LeagueData::GetLeague(Club::GetLeagueDataId(managedClubId));
    std::vector<short> partners;
    if (!league) return partners;
    for (const auto& [id, club] : Game::instance->g_ClubData) {
        if (id != managedClubId && willBuyFromAssociation(association, club.AssociationID)
            && !transferWindowHandler.IsAssociationsOutsideOfTransferWindow(club.AssociationID)
            && league->IsLeagueValidTransferPartner(club.LeagueID)) {
            partners.push_back(id);
        }
    }
    return partners;
}

void Transfers::AssociationProcessTransfers(short assocId, bool isLastDay) {
    Game& game = *Game::instance;
    std::vector<short> sellers = SellingClubs(assocId);
    const double position = transferWindowHandler.getCurrentTransferWindowPosition(assocId);
    if (position >= 30 && position <= 90 && std::ranges::count(BigPlayerAssociations, assocId))
        bigPlayers.Process(sellers);
    Shuffle(sellers, game.Random);
    MoveUserToFront(sellers);

    std::vector<short> buyers = BuyingClubs(assocId);
    buyers.resize(BuyersOfDay(buyers.size(), position));
    std::vector<short> partners = game.g_CountryData.at(assocId).internationalTransferAssociationPartners;
    partners.push_back(assocId);
    unattachedPlayerManager.RebuildAssociationList(sellers, assocId);
    for (short club : buyers) {
        const bool isBuying = IsBuyingDay(club) || isLastDay;
        if (!ActiveClubList.at(club)) {
            if (isBuying) ReplaceWeakKeeper(club, sellers);
            continue;
        }
        unattachedPlayerManager.givePlayersToSmallSquads(club);
        if (isBuying) GoShopping(club, sellers, partners);
    }
}

// No club is left without a side: on the first of a month it may have lost half of it, for contracts end
// then.
void Transfers::RefillSquads() {
    const bool contractsHaveEnded = Game::instance->CurrentDate.day() == 1;
    for (const auto& [id, club] : Game::instance->g_ClubData) {
        if (id == Game::GetCurrentUserClubID() || !(contractsHaveEnded || IsBuyingDay(id))) continue;
        unattachedPlayerManager.givePlayersToSmallSquads(id);
        if (contractsHaveEnded) unattachedPlayerManager.GiveMissingKeepers(id);
    }
    unattachedPlayerManager.FindClubs();
}

// --- Who wants more than his club can offer

namespace {

constexpr int LastMonths = 180; // days of a contract

// One defender and one other player at most, and whoever is about to leave anyway.
class Ambitions {
  public:
    explicit Ambitions(const PlayerSquad& squad) {
        for (auto id = squad.players.rbegin(); id != squad.players.rend(); ++id) Ask(*id); // the best first
        const bool wantsToGo = Game::instance->Random.GetRand() % 2 == 0;
        if (talent && wantsToGo && !std::ranges::count(players, talent->PlayerId))
            players.push_back(talent->PlayerId);
    }
    std::vector<int> players;

  private:
    bool hasDefender = false, hasOther = false;
    const PlayerData* talent = nullptr; // the best of the young ones

    void Ask(int id) {
        const PlayerData& player = Player::Get(id);
        const DateTime now = Game::instance->CurrentDate;
        if (Player::IsRetiring(id) || player.IsLoanedToClub()
            || now - player.LastTransferDate <= TimeSpan::fromDays(365)) {
            return;
        }
        bool& isSettled = player.Position & Constants::DefensivePosMask ? hasDefender : hasOther;
        if (player.ContractExpiryDate - now <= TimeSpan::fromDays(LastMonths)) {
            players.push_back(id);
        } else if (!isSettled && Game::instance->Random.GetRand() % 2 == 0) {
            players.push_back(id);
            isSettled = true;
        }
        if (player.Age() <= Transfers::BANDINGS_PLAYER_YOUNG_AGE && IsBetterTalent(player)) talent = &player;
    }
    bool IsBetterTalent(const PlayerData& player) const {
        return !talent || player.Potential > talent->Potential
               || (player.Potential == talent->Potential
                   && player.GetRatingQuick() > talent->GetRatingQuick());
    }
};

} // namespace

void Transfers::setupPlayersWhoWantToMoveToBiggerClub() {
    Game& game = *Game::instance;
    const SeededDraw year(game.Random, game.Seed + game.CurrentDate.year());
    const std::vector<short> topClubs = Continents::UnplayableTopDivisionsClubList(-1);
    for (const auto& [leagueID, league] : game.g_LeagueData) {
        const bool isPlayed = std::ranges::count(game.ChosenCountries, league.AssociationID) > 0;
        for (short club : league.ClubIDs) {
            std::vector<int>& unhappy = game.g_clubdata_playerswantingbigclubtransfer[club];
            unhappy.clear();
            if (isPlayed || std::ranges::count(topClubs, club))
                unhappy = Ambitions(game.g_ClubPlayer.at(club)).players;
        }
    }
}

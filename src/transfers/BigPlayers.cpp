#include "transfers/BigPlayers.h"

#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "transfers/BidTalks.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferProfile.h"
#include "transfers/Transfers.h"
#include "world/Club.h"

#include <algorithm>

namespace {

constexpr int StrongClub = 90; // average rating
constexpr int MostBidsADay = 2;
constexpr std::size_t MostClubsAYear = 20;

// One man alone stands in goal: nobody pays for a second one who is no better.
bool WouldOnlySit(int player, short club) {
    return Player::Get(player).IsGoalKeeper()
           && Player::GetRatingQuick(player) <= TransferProfile::BestGoalkeeper(club);
}

// The first of the interested clubs that the player would really join; 0 for none.
short ChooseBidder(int player, const std::vector<short>& interested) {
    const short club = Player::GetClubID(player);
    const int association = Player::GetAssociationID(player);
    const DateTime threeWeeksAgo = Game::instance->CurrentDate.addDays(-21);
    for (short bidder : interested) {
        if (Player::ratingForClub(player, bidder) < Transfers::PLAYER_TALK_TO_CLUB_REQUIRED_SCORE) continue;
        if (!Club::WillBuyPlayers(bidder, threeWeeksAgo) || WouldOnlySit(player, bidder)) continue;
        const bool isNeighbour = Club::GetAssociationID(bidder) == association;
        if (isNeighbour && Game::instance->Random.GetRand(3) < 2) continue;
        if (Club::AreBitterRivals(bidder, club)) return 0;
        if (club == 0 || Transfers::CompareClubTo(bidder, club) >= 0) return bidder;
    }
    return 0;
}

bool HasOutgrownHisClub(int player) {
    constexpr int farAbove = 7; // the average of his side
    const short club = Player::GetClubID(player);
    return club != 0 && Player::GetRatingQuick(player) > Club::GetAverageRating(club) + farAbove;
}

} // namespace

void TransferStats::AddClub(short clubID) {
    if (!std::ranges::count(TransferClubs, clubID)) TransferClubs.push_back(clubID);
}

void TransferStats::MadeBid(short clubInterested) {
    ++TransfersMadeThisYear;
    TransferDate = Game::instance->CurrentDate;
    AddClub(clubInterested);
}

bool TransferStats::AllowToBid() const {
    if (TransferClubs.size() >= MostClubsAYear) return false;
    return TransferDate == DateTime::min()
           || Game::instance->CurrentDate - TransferDate > TimeSpan::fromDays(1);
}

void BigPlayers::setupBigPlayers() {
    const int year = Game::instance->CurrentDate.year();
    if (PlayersYear >= year) return;
    *this = {.PlayersYear = year};
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (Player::IsSuitableBigPlayer(id)) PlayersList.push_back(id);
    }
}

void BigPlayers::Process(const std::vector<short>& potentialClubs) {
    std::vector<short> strong;
    std::ranges::copy_if(potentialClubs, std::back_inserter(strong),
                         [](short club) { return Club::GetAverageRatingOrig(club) >= StrongClub; });
    if (strong.empty() || !transferStats.AllowToBid()) return;
    Game& game = *Game::instance;
    Shuffle(PlayersList, game.Random);
    std::ranges::stable_partition(PlayersList, HasOutgrownHisClub);
    int bids = 0;
    for (int player : PlayersList) {
        if (bids == MostBidsADay) return;
        if (Player::IsRetired(player) || !Player::IsEligibleForTransferBids(player)
            || TransferProfile::IsIndispensableGoalkeeper(player)) {
            continue;
        }
        const short bidder = ChooseBidder(
            player, Player::getInterestedUnmanagedClubsForPlayer(player, Player::GetClubID(player), strong));
        if (bidder == 0) continue;
        const float price =
            BidTalks::getRequiredTransferBidAmount(player, bidder, Player::GetValue(player), true);
        if (!Transfers::GetInstance().bidManager.placeTransferBid(bidder, player, price)) continue;
        game.g_ClubData.at(bidder).LastTransferInDate = game.CurrentDate;
        transferStats.MadeBid(bidder);
        ++bids;
    }
}

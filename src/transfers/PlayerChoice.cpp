// Whom a computer club wants: from the clubs that sell to its country, the best player whom its squad lacks.
#include "core/RGYBCode.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/Market.h"
#include "transfers/TransferProfile.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <array>
#include <functional>
#include <unordered_map>
#include <utility>

namespace {

constexpr int YoungAge = 23, VeteranAge = 30, VeteranKeeperAge = 34;
constexpr int TooStrong = 3;     // above his club: he wouldn't stay
constexpr int FarTooStrong = 10; // above what it expects: nobody would believe the move

struct Buyer {
    short id;
    const Club& club;
    const RatingBandingGroup& needs;
    int ambition = Club::GetAmbition(id);
    int rating = ambition - 2; // what it expects of a player
    bool isBehind = Club::GetAverageRating(id) < ambition;
    bool takesForeigners = TransferProfile::HasPlaceForForeigner(id);
    int band = RatingBandingGroup::getPlayerRatingBandingId(rating);
    int keeper = TransferProfile::BestGoalkeeper(id);
    bool hasRoom = Club::GetNumPlayers(id) < TransferProfile::FullSquad;
    mutable double squadValue = 0; // takes long: reckoned for the first whom the club would buy
};

// What a club would do with a player, once he is known to be free to go.
struct Candidate {
    const PlayerData& player;
    int rating = player.GetRatingQuick();
    int band = RatingBandingGroup::getPlayerRatingBandingId(rating);

    // Young players must become what the club is used to; others may be a little below, for the bench.
    bool IsWorthALook(const Buyer& buyer) const {
        constexpr int reserve = 6;
        return rating >= buyer.rating || player.Potential >= buyer.rating
               || (rating >= buyer.rating - reserve && player.Age() >= YoungAge);
    }
    // A club takes nobody on the way down unless he is a class above its own players.
    bool IsTooOld(const Buyer& buyer) const {
        const bool fades =
            player.InDecline || player.Age() >= (player.IsGoalKeeper() ? VeteranKeeperAge : VeteranAge);
        return fades && (player.Potential < buyer.rating || band <= buyer.band);
    }
};

// One man alone stands in goal: when he isn't good enough any more, the average of the side hardly tells.
bool IsBetterKeeper(const Candidate& him, const Buyer& buyer) {
    return him.player.IsGoalKeeper() && buyer.keeper < buyer.rating && him.rating > buyer.keeper;
}

// Nobody stakes his club on a single man: the best of a squad is usually worth a fifth of it. And a second
// goalkeeper mostly sits.
bool IsWithinMeans(const Candidate& him, const Buyer& buyer) {
    const bool wouldSit = him.player.IsGoalKeeper() && him.rating <= buyer.keeper;
    if (buyer.squadValue == 0) buyer.squadValue = Club::GetSquadValue(buyer.id);
    return him.player.GetValue() <= buyer.squadValue / (wouldSit ? 20 : 4);
}

// A club lets the only one who is good enough for its goal go when a greater one has nobody there.
bool CanSpare(const Candidate& him, const Buyer& buyer, short seller) {
    constexpr int greater = 2;
    if (!TransferProfile::IsIndispensableGoalkeeper(him.player.PlayerId)) return true;
    return IsBetterKeeper(him, buyer) && buyer.keeper < buyer.rating - TransferProfile::WeakKeeper
           && Club::GetAverageRating(buyer.id) >= Club::GetAverageRating(seller) + greater;
}

enum class Offer { FreeAgent, Listed, Ambitious, Restless };

// A computer club that has become weaker than it was holds those who would like to leave.
bool LetsGo(short seller) {
    return seller == Game::GetCurrentUserClubID()
           || Club::GetAverageRating(seller) >= Club::GetAmbition(seller);
}

// Who can't pay for his players any more sells them to anybody.
bool MustSave(short seller) {
    return seller != Game::GetCurrentUserClubID()
           && Club::GetAverageRating(seller) > Club::GetAmbition(seller);
}

// Asked once for all that a club offers.
bool DealsWith(const Buyer& buyer, Offer offer, short seller) {
    constexpr int tooGoodClub = 6;
    if (offer == Offer::FreeAgent) return true;
    const int sellersLevel = Club::GetAmbition(seller);
    return (offer != Offer::Listed || sellersLevel - buyer.rating < tooGoodClub)
           && (offer != Offer::Ambitious || buyer.ambition >= sellersLevel)
           && !Club::AreBitterRivals(buyer.id, seller);
}

bool Suits(const Candidate& him, const Buyer& buyer, Offer offer, short seller) {
    switch (offer) {
    case Offer::FreeAgent:
        return !him.IsTooOld(buyer) && him.rating <= buyer.rating + TooStrong;
    case Offer::Listed:
        return !him.IsTooOld(buyer);
    case Offer::Ambitious:
        return !him.IsTooOld(buyer) && him.rating <= buyer.rating + FarTooStrong
               && (Transfers::CompareClubTo(buyer.id, seller) == 1 || MustSave(seller));
    case Offer::Restless:
        return !him.IsTooOld(buyer) && him.rating <= buyer.rating + TooStrong && IsBetterKeeper(him, buyer);
    }
    return false;
}

// Opposite characters seldom come together.
bool AgreesInCharacter(const PlayerData& player, const Club& club) {
    RNG& random = Game::instance->Random;
    switch (RGYBCodeHelpers::GetCodeCompatibility(club.RGYBCode, player.RGYBCode)) {
    case RGYBCompatibility::Low:
        return random.GetRand(0, 100) <= 70;
    case RGYBCompatibility::Medium:
        return random.GetRand(0, 100) <= 90;
    default:
        return true;
    }
}

// The user isn't asked for the same player every week.
bool WasBidForLately(int player) {
    const int days = Game::instance->Random.GetRand(21, 35);
    return Transfers::getLastBidDate(player) >= Game::instance->CurrentDate.addDays(-days);
}

// Of his class and line.
int MissingPlayers(const RatingBandingGroup& needs, const Candidate& him) {
    constexpr std::array lines = {&RatingBanding::numKeepers, &RatingBanding::numDefenders,
                                  &RatingBanding::numMidfielders, &RatingBanding::numForwards};
    return needs.bands[him.band].*lines.at(Player::PrimaryRole(him.player.PlayerId));
}

// Who wants to become better needs better players, whatever he had before. Now and then a club takes somebody
// whom it doesn't need, rather when he wants to go.
bool IsNeeded(const Candidate& him, const Buyer& buyer) {
    if (IsBetterKeeper(him, buyer)) return true;
    if (buyer.isBehind && buyer.hasRoom && him.rating >= buyer.ambition) return true;
    if (MissingPlayers(buyer.needs, him) > 0) return true;
    return buyer.hasRoom && Game::instance->Random.GetRand(0, him.player.IsTransferWanted() ? 80 : 200) == 10;
}

bool Wants(const Buyer& buyer, const PlayerData& player, short seller, Offer offer) {
    const int id = player.PlayerId;
    const Candidate him{player};
    return him.IsWorthALook(buyer)
           && (buyer.takesForeigners || player.CountryDataID == buyer.club.CountryDataID)
           && !player.HasBeenTransferedRecently() && Suits(him, buyer, offer, seller)
           && !Market().isPlayerOnInProgressList(id)
           && !(seller == Game::GetCurrentUserClubID() && seller > 0 && WasBidForLately(id))
           && AgreesInCharacter(player, buyer.club) && !Market().bidManager.GetTransferBid(buyer.id, id)
           && IsNeeded(him, buyer) && (offer != Offer::Ambitious || LetsGo(seller))
           && CanSpare(him, buyer, seller) && (offer == Offer::FreeAgent || IsWithinMeans(him, buyer));
}

// From the last to the first. Who is at another club by now leaves the list.
void Choose(const Buyer& buyer, std::vector<int>& players, short seller, Offer offer,
            std::vector<int>& chosen) {
    if (players.empty() || !DealsWith(buyer, offer, seller)) return;
    for (int i = static_cast<int>(players.size()) - 1; i >= 0; --i) {
        const PlayerData& player = Player::Get(players[i]);
        if (seller > 0 && player.ClubId != seller) {
            players.erase(players.begin() + i);
        } else if (Wants(buyer, player, seller, offer)) {
            chosen.push_back(player.PlayerId);
        }
    }
}

// Goalkeepers who would play elsewhere: those behind the first one, and a first one who is too good for his
// club.
std::vector<int> RestlessKeepers(short club) {
    std::vector<int> keepers;
    for (const int id : Club::GetPlayers(club)->players) {
        if (Player::Get(id).IsGoalKeeper() && !Player::Get(id).IsLoanedToClub()) keepers.push_back(id);
    }
    const auto first = std::ranges::max_element(keepers, {}, Player::GetRatingQuick);
    if (first != keepers.end() && Player::GetRatingQuick(*first) <= Club::GetAmbition(club) + TooStrong)
        keepers.erase(first);
    return keepers;
}

void ChooseFromClub(const Buyer& buyer, short seller, std::vector<int>& chosen) {
    Game& game = *Game::instance;
    std::vector<int>& listed = game.g_ClubData.at(seller).transferlist;
    if (seller == Game::GetCurrentUserClubID()) {
        std::vector<int> all = Market().transferListManager.transferList;
        all.insert(all.end(), listed.begin(), listed.end());
        Choose(buyer, all, seller, Offer::Listed, chosen);
    } else {
        Choose(buyer, listed, seller, Offer::Listed, chosen);
    }
    if (std::vector<int>* ambitious = game.g_clubdata_playerswantingbigclubtransfer.find(seller))
        Choose(buyer, *ambitious, seller, Offer::Ambitious, chosen);
    if (buyer.keeper < buyer.rating && seller != Game::GetCurrentUserClubID()) {
        std::vector<int> keepers = RestlessKeepers(seller);
        Choose(buyer, keepers, seller, Offer::Restless, chosen);
    }
}

} // namespace

std::vector<int> Transfers::getPlayersForClub(short clubId, const std::vector<short>& clubList,
                                              const RatingBandingGroup* requiredBands, int maxPlayers) {
    const Club& club = Game::instance->g_ClubData.at(clubId);
    const RatingBandingGroup missing =
        club.profile->activeProfile.ratingBandings.Differences(club.profile->originalProfile.ratingBandings);
    const Buyer buyer{clubId, club, requiredBands ? *requiredBands : missing};
    const LeagueData* league = LeagueData::GetLeague(club.LeagueID);
    std::unordered_map<short, bool> partners; // whether this league's clubs buy from another one
    std::vector<int> chosen;
    for (short seller : clubList) {
        if (seller == clubId) continue;
        if (seller == FreeAgentManager::ClubId) {
            Choose(buyer, unattachedPlayerManager.freeAgentManager.AvailablePlayersList, seller,
                   Offer::FreeAgent, chosen);
        } else {
            const short from = Game::instance->g_ClubData.at(seller).LeagueID;
            const auto [partner, isNew] = partners.try_emplace(from);
            if (isNew) partner->second = league && league->IsLeagueValidTransferPartner(from);
            if (partner->second) ChooseFromClub(buyer, seller, chosen);
        }
    }
    if (static_cast<int>(chosen.size()) > maxPlayers) {
        std::ranges::stable_sort(chosen, std::greater{}, [&](int id) { // a goalkeeper who is missing first
            return std::pair(IsBetterKeeper({Player::Get(id)}, buyer), Player::GetRatingQuick(id));
        });
        chosen.resize(maxPlayers);
    }
    return chosen;
}

#include "transfers/TransferProfile.h"

#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/contracts/CareerEnd.h"
#include "players/squad/PlayerSquad.h"
#include "tactics/FormationData.h"
#include "transfers/Market.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>

using namespace Constants;

namespace {

std::vector<int> BestFirst(std::vector<int> players) {
    std::ranges::stable_sort(players, std::greater{}, Player::GetRatingQuick);
    return players;
}

constexpr int StarBand = 4; // ratings from 90 to 94

int LineOf(int positions) {
    return positions & PLAYER_POS_GK        ? 0
           : positions & PLAYER_POS_ANY_DEF ? 1
           : positions & PLAYER_POS_ANY_MID ? 2
                                            : 3;
}

using PositionCounts = std::array<int, FormationData::NUM_POSITIONS>; // by the bit of the position

void Count(PositionCounts& counts, int positions) {
    for (int bit = 0; bit < FormationData::NUM_POSITIONS; ++bit) counts[bit] += (positions >> bit) & 1;
}

PositionCounts PlacesOf(int formation) {
    PositionCounts places{};
    for (int position : FormationData::GetSlotPositions(formation)) Count(places, position);
    return places;
}

void WarnOfRetirement(int player) {
    constexpr int lastYearOfContract = 365; // days
    if (PlayerStatusInfo* status = Player::GetStatus(player))
        status->retirementWarned = CareerEnd::IsInLastSeason(player)
                                   && Player::GetDaysRemainingOnContract(player) < lastYearOfContract;
}

// The positions for which the best players of the club don't fill the formation twice, as a mask.
int MissingPositions(short club) {
    PositionCounts players{};
    const std::vector<int> all = BestFirst(Club::GetPlayers(club)->players);
    const std::size_t best = std::min<std::size_t>(all.size(), SquadProfile::NUMBER_OF_TOP_PLAYERS);
    for (std::size_t i = 0; i < best; ++i) Count(players, Player::GetPosition(all[i], true));
    const PositionCounts places = PlacesOf(Game::instance->g_ClubData.at(club).TeamFormation);
    int missing = 0;
    for (int bit = 0; bit < FormationData::NUM_POSITIONS; ++bit)
        missing |= (players[bit] < 2 * places[bit]) << bit;
    return missing;
}

// With a star less in the books, the club looks for one of the line that needs him most.
void MakeRoomForStar(RatingBanding& stars, int missingPositions) {
    const std::pair<int, byte*> wishes[] = {{PLAYER_POS_F, &stars.numForwards},
                                            {PLAYER_POS_ANY_MID, &stars.numMidfielders},
                                            {PLAYER_POS_ANY_DEF, &stars.numDefenders}};
    const auto first =
        std::ranges::find_if(wishes, [&](const auto& wish) { return (missingPositions & wish.first) != 0; });
    byte& line = first != std::end(wishes) && *first->second > 0 ? *first->second : stars.numMidfielders;
    if (line > 0) --line;
}

short CountForeigners(short club) {
    const int country = Club::GetCountryDataID(club);
    return static_cast<short>(std::ranges::count_if(
        Club::GetPlayers(club)->players, [&](int id) { return Player::GetCountryDataID(id) != country; }));
}

bool IsBigClubBeforeSeason(short club) {
    constexpr int bigClubs = 2; // tiers
    const int tier = Game::instance->g_ClubData.at(club).transferTier;
    return tier >= 1 && tier <= bigClubs
           && Transfers::GetInstance().transferWindowHandler.getTransferWindowId(Club::GetAssociationID(club))
                  == 1;
}

bool HasAllItsStars(const TransferProfile& profile) {
    const RatingBandingGroup missing =
        profile.activeProfile.ratingBandings.Differences(profile.originalProfile.ratingBandings);
    return missing.bands[StarBand].numberAllPosition() + missing.bands[StarBand + 1].numberAllPosition() == 0;
}

} // namespace

void TransferProfileData::addPlayer(int playerId) {
    averageAge = static_cast<short>(averageAge + Player::GetAge(playerId));
    ++numPlayers;
    ratingBandings.addPlayer(playerId);
}

void TransferProfileData::removePlayer(int playerId) {
    const int before = numPlayers--;
    averageAge =
        before == 1 ? 0 : static_cast<short>((before * averageAge - Player::GetAge(playerId)) / (before - 1));
    ratingBandings.removePlayer(playerId);
}

void TransferProfileData::CalculateAverageAge() {
    averageAge = numPlayers < 1 ? 0 : static_cast<short>(averageAge / numPlayers);
}

void TransferProfileData::checkGoalkeepers() {
    for (int band = RatingBandingGroup::NUM_RATING_BANDINGS - 1; band > 0; --band) {
        byte& keepers = ratingBandings.bands[band].numKeepers;
        if (keepers == 0) continue;
        if (keepers > 1) {
            --keepers;
            ++ratingBandings.bands[band - 1].numKeepers;
        }
        return;
    }
}

void SquadProfilePosition::Add(int playerRating) {
    topPlayersRatingAverage = static_cast<short>(topPlayersRatingAverage + playerRating);
    ++numTopPlayers;
}

void SquadProfilePosition::CalcAverage() {
    if (numTopPlayers != 0)
        topPlayersRatingAverage = static_cast<short>(topPlayersRatingAverage / numTopPlayers);
}

void SquadProfile::RefreshClubTopPlayers(short clubid) {
    if (!Game::instance->g_LeagueData.contains(Club::GetLeagueDataId(clubid))) return;
    const std::array lines = {&Keepers, &Defenders, &Midfielders, &Forwards};
    for (SquadProfilePosition* line : lines) line->numTopPlayers = line->topPlayersRatingAverage = 0;
    const PlayerSquad* squad = Club::GetPlayers(clubid);
    std::vector<int> top = squad ? BestFirst(squad->players) : std::vector<int>{};
    top.resize(std::min<std::size_t>(top.size(), NUMBER_OF_TOP_PLAYERS));
    int total = 0;
    for (int player : top) {
        const int rating = Player::GetRatingQuick(player);
        const int positions = Player::GetPosition(player, true);
        lines[LineOf(positions)]->Add(rating);
        total += rating;
    }
    if (top.empty()) return;
    topPlayersRatingAverage = static_cast<short>(total / static_cast<int>(top.size()));
    for (SquadProfilePosition* line : lines) line->CalcAverage();
}

void SquadProfile::Update() {
    for (SquadProfilePosition* line : {&Keepers, &Defenders, &Midfielders, &Forwards}) {
        if (line->topPlayersRatingAverage < topPlayersRatingAverage) line->playersRequired = true;
    }
}

void LoanProfile::Refresh(short clubId) {
    loanCandidates.clear();
    const PlayerSquad* squad = Club::GetPlayers(clubId);
    if (!squad || squad->Count() <= TOP_PLAYERS_FOR_TOP_CLUB_LOAN_CANDIDATES) return;

    const std::vector<int>& listed = Transfers::GetInstance().transferListManager.loanList;
    const std::vector<int> players = BestFirst(squad->players);
    const bool userDecides = IsUsers(clubId);
    std::copy_if(players.begin() + TOP_PLAYERS_FOR_TOP_CLUB_LOAN_CANDIDATES, players.end(),
                 std::back_inserter(loanCandidates), [&](int player) {
                     return userDecides ? std::ranges::find(listed, player) != listed.end()
                                        : Player::Get(player).IsSuitableForLoan();
                 });
}

void TransferProfile::Update(short clubid, bool setOriginalRatings) {
    for (int player : Club::GetPlayersInclLoanedOut(clubid)) {
        activeProfile.addPlayer(player);
        if (setOriginalRatings) originalProfile.addPlayer(player);
        if (IsUsers(clubid)) WarnOfRetirement(player);
    }
    originalProfile.checkGoalkeepers();
    RefreshClubTopPlayers(clubid);
    if (setOriginalRatings) {
        originalProfile.CalculateAverageAge();
        originalForeigners = CountForeigners(clubid);
    }
    AdjustForReputation(Club::GetReputation(clubid));
    if (IsBigClubBeforeSeason(clubid) && HasAllItsStars(*this))
        MakeRoomForStar(activeProfile.ratingBandings.bands[StarBand], MissingPositions(clubid));
}

bool TransferProfile::HasPlaceForForeigner(short clubid) {
    const short places = Game::instance->g_ClubData.at(clubid).profile->originalForeigners;
    return places < 0 || CountForeigners(clubid) < places;
}

int TransferProfile::BestGoalkeeper(short clubid) {
    int best = 0;
    for (const int id : Club::GetPlayers(clubid)->players) {
        const PlayerData& player = Player::Get(id);
        if (player.IsGoalKeeper()) best = std::max<int>(best, player.GetRatingQuick());
    }
    return best;
}

// One man alone stands in goal: he stays until there is another who is good enough, or he has outgrown his
// club.
bool TransferProfile::IsIndispensableGoalkeeper(int playerID) {
    constexpr int outgrown = 5; // above the side
    const PlayerData& player = Player::Get(playerID);
    const bool isOfComputerClub = player.ClubId != 0 && player.ClubId != Game::GetCurrentUserClubID();
    if (!player.IsGoalKeeper() || !isOfComputerClub) return false;
    const int side = Club::GetAverageRating(player.ClubId);
    const auto isGood = [&](int id) {
        return Player::Get(id).IsGoalKeeper() && Player::GetRatingQuick(id) >= side - WeakKeeper;
    };
    return isGood(playerID) && player.GetRatingQuick() <= side + outgrown
           && std::ranges::count_if(Club::GetPlayers(player.ClubId)->players, isGood) == 1;
}

void TransferProfile::PlayerJoinedClub(int playerID, short clubID, bool refreshClub) {
    activeProfile.addPlayer(playerID);
    if (refreshClub) RefreshClubTopPlayers(clubID);
}

void TransferProfile::PlayerLeftClub(int playerID, short clubID, bool refreshClub) {
    activeProfile.removePlayer(playerID);
    if (refreshClub) RefreshClubTopPlayers(clubID);
}

void TransferProfile::RefreshClubTopPlayers(short clubId) {
    squadProfile.RefreshClubTopPlayers(clubId);
    loanProfile.Refresh(clubId);
}

// Bands outside a club's reach, up or down, count as unchanged.
void TransferProfile::AdjustForReputation(int reputation) {
    const auto keepAsOriginal = [&](int from, int to) {
        for (int band = from; band <= to; ++band) {
            activeProfile.ratingBandings.bands[band] = originalProfile.ratingBandings.bands[band];
        }
    };
    if (reputation >= 20) keepAsOriginal(0, 1);
    if (reputation == 13) keepAsOriginal(5, 5);
    if (reputation <= 9) keepAsOriginal(2, 5);
}

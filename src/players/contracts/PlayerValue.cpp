// What a player is worth, and whether he can be bought, lent or bid for.
#include "competitions/Season.h"
#include "core/Money.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "profile/UserManagerProfileController.h"
#include "transfers/Transfers.h"
#include "world/Club.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <utility>

namespace {

constexpr TimeSpan TransferBan = TimeSpan::fromDays(Player::PLAYER_TRANSFER_BAN_DAYS);
constexpr TimeSpan LoanBan = TimeSpan::fromSeconds(15'768'000); // half a year

TimeSpan SinceLastTransfer(const PlayerData& player) {
    return Game::instance->CurrentDate - player.LastTransferDate;
}

bool LeagueHasBegun(const PlayerData& player) {
    return Club::GetNumberOfLeagueGamesPlayed(player.ClubId) >= 1;
}

bool HasStatsThisSeason(int playerID) {
    const Game& game = *Game::instance;
    const PlayerCareerStats* stats = game.g_playerCareerStats.find(playerID);
    return stats && stats->SeasonStats.contains(game.g_season->SeasonID);
}

} // namespace

float PlayerData::GetValue() const {
    const int age = std::min<int>(Age(), 36);
    const int rating = GetRatingQuick();
    const double years = (37.0 * 37.0 - age * age) / 18 / 150'000'000;
    double base = std::pow(rating - 55, 8) * 50 * years;
    if (!Player::GetInDecline(PlayerId)) {
        const double future = std::pow(std::max<int>(Potential, rating) - 57, 8) * 50 * years;
        base = base * 0.8 + future * 0.2;
    }
    const double played = SeasonGameTimePercentage(), form = SeasonForm();
    const double value = base + base * (std::pow(played / 200, 2) - 1 + 0.85)
                         + played * (base * 0.2 * std::pow(form / 10, 2)) / 100 - base * 0.1;
    const float mood = static_cast<float>(Player::GetMorale(PlayerId)) * 0.02f + 0.8f;
    return static_cast<float>(std::max(value * mood, 1000.0));
}

float Player::GetValue(int playerID) {
    return Get(playerID).GetValue();
}

// Each is valued once: that takes longer than the sorting.
std::vector<int> Player::MostValuableFirst(const std::vector<int>& players) {
    std::vector<std::pair<float, int>> valued;
    for (int id : players) valued.emplace_back(GetValue(id), id);
    std::ranges::stable_sort(valued, std::greater{}, &std::pair<float, int>::first);
    std::vector<int> sorted;
    for (const auto& [value, id] : valued) sorted.push_back(id);
    return sorted;
}

double PlayerData::SeasonGameTimePercentage() const {
    if (!LeagueHasBegun(*this) || !HasStatsThisSeason(PlayerId)) return 70;
    return PlayerCareerStats::GetCurrentSeasonStats(PlayerId).GetAverageGameTime();
}

double PlayerData::SeasonForm() const {
    if (!LeagueHasBegun(*this)) return 7;
    return PlayerCareerStats::GetCurrentSeasonStats(PlayerId).GetAveragePerformance(0);
}

// --- Fees

float PlayerData::CalculatePlayerSigningFee(short toClubId) const {
    Game& game = *Game::instance;
    double share = ClubId != 0 ? 0.1 : Age() < 23 ? 0.1 : 0.25;
    if (ClubId != 0 && toClubId == OwnerClubId()) {
        const SeededDraw draw(game.Random, game.Seed + PlayerId);
        const bool important = CacheRating > Club::GetAverageRating(toClubId);
        share = important ? game.Random.GetRand(0.05, 0.1) : game.Random.GetRand(0.025, 0.05);
    }
    double fee = GetValue() * share;
    if (toClubId == Game::GetCurrentUserClubID())
        fee = UserManagerProfileController::ApplyTrait(ManagerTraitArea::TransferSigning, fee);
    return static_cast<float>(Helpers::RoundMonetaryValue(fee));
}

float PlayerData::CalculatePlayerCompensationFee() const {
    const bool owed = ClubId == 0 && Age() <= 23;
    return static_cast<float>(Helpers::RoundMonetaryValue(owed ? 0.2 * GetValue() : 0));
}

float Player::CalculatePlayerSigningFee(int playerID, short toClubId) {
    return Get(playerID).CalculatePlayerSigningFee(toClubId);
}
float Player::CalculatePlayerCompensationFee(int playerID) {
    return Get(playerID).CalculatePlayerCompensationFee();
}
float Player::CalculateTotalSigningFee(int playerID, short toClubId) {
    return CalculatePlayerSigningFee(playerID, toClubId) + CalculatePlayerCompensationFee(playerID);
}

// --- Can he move?

bool PlayerData::HasBeenTransferedRecently() const {
    return ClubId != 0 && SinceLastTransfer(*this) < TransferBan; // who has no club may join any
}
bool PlayerData::IsTransferBanned() const {
    return !IsLoanedToClub() && HasBeenTransferedRecently();
}
bool Player::IsTransferBanned(int playerID) {
    return Get(playerID).IsTransferBanned();
}

bool PlayerData::IsSuitableForLoan() const {
    if (IsLoanedToClub() || GeneratedPotential - CacheRating < 5 || InDecline) return false;
    return SinceLastTransfer(*this) >= LoanBan && RetirementAge() - Age() > 1 && !IsInjured();
}

bool PlayerData::IsBidable() const {
    return !Player::IsRetiring(PlayerId) && !IsInjured() && !TransferPlanned && !PendingTransferExists
           && !IsLoanedToClub() && !Player::IsOnLoanList(PlayerId) && !IsTransferBanned();
}

bool PlayerData::WillMoveOverseas() const {
    const Club* club = Game::instance->g_ClubData.find(ClubId);
    if (!club) return false;
    const TransferTier* tier = Transfers::GetInstance().transferTierList.GetTier(6);
    const bool wanted = club->transferTier <= 5 && tier && CacheRating > tier->MinimumPotential && Age() > 18;
    return wanted || club->AssociationID != CountryDataID;
}

// Some who have played for a rival never join this club.
bool PlayerData::willSignforClub(short clubFromId) const {
    if (Club::AreBitterRivals(clubFromId, ClubId)) return false;
    return std::ranges::none_of(PreviousClubs, [&](short previous) {
        if (!Club::AreBitterRivals(previous, clubFromId)) return false;
        RNG& random = Game::instance->Random;
        const SeededDraw always(random, PlayerId + previous);
        return random.GetRand(0, 10) >= 9;
    });
}

void PlayerData::setLastBidDate(DateTime date) {
    if (PlayerStatusInfo* status = Player::GetStatus(PlayerId)) status->lastBidDate = date;
}

// Wages, the length of contracts, and the day on which they end.
#include "core/Money.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "online/AnalyticsLogger.h"
#include "platform/Log.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "profile/UserManagerProfileController.h"
#include "transfers/TransferBid.h"
#include "transfers/TransferPlayer.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int UsersLeague = -1;
constexpr int VeteranAge = 32;

int LeagueOf(int leagueId) {
    return leagueId == UsersLeague ? Club::GetLeagueDataId(Game::GetCurrentUserClubID()) : leagueId;
}

double WageOf(double rating) {
    return std::pow(rating, 21) / std::pow(99.0, 21) * 600'000;
}

// What anybody earns anywhere, before it is rounded
int WageAt(const PlayerContractHelper& club, const PlayerData& player, int rating, int years) {
    return Player::GenerateNewContractWages(
        Player::GetPlayerBasicValue(rating, player.InDecline, player.Potential),
        Player::GetPlayerSquadRoleMultiplier(rating, club.teamAverageRating), club.teamRatingMultiplier,
        club.leagueRatingMultiplier, Player::GetContractLengthMultiplier(years));
}

} // namespace

int Player::GetWages(int playerID) {
    return Get(playerID).ContractWage;
}
DateTime Player::GetContractExpiryDate(int playerID) {
    return Get(playerID).ContractExpiryDate;
}
double Player::GetDaysRemainingOnContract(int playerID) {
    return (Get(playerID).ContractExpiryDate - Game::instance->CurrentDate).totalDays();
}
byte Player::GetYearsLeftOnContract(int playerID) {
    return static_cast<byte>(Get(playerID).ContractExpiryDate.year()
                             - GetNextContractExpiryDate(UsersLeague).year() + 1);
}

// --- Wages

double Player::GetPlayerBasicValue(double playerRating, bool isPeaked, double playerPotential) {
    if (isPeaked) return WageOf(playerRating);
    return 0.9 * WageOf(playerRating) + 0.1 * WageOf(playerPotential);
}
double Player::GetPlayerSquadRoleMultiplier(double playerRating, double teamRating) {
    return playerRating / teamRating * 0.5 + 0.5;
}
double Player::GetTeamRatingMultiplier(double teamRating) {
    return teamRating / 94;
}
double Player::GetLeagueRatingMultiplier(double leagueRating) {
    return leagueRating / 89;
}
double Player::GetContractLengthMultiplier(int contractLength) {
    return (contractLength - 1) / 40.0 + 1;
}

int Player::GenerateNewContractWages(double value, double squadRoleMultiplier, double teamRatingMultiplier,
                                     double divisionRatingMultiplier, double contractLengthMultiplier) {
    return toInt(std::max(50.0, value * squadRoleMultiplier * teamRatingMultiplier * divisionRatingMultiplier
                                    * contractLengthMultiplier));
}

int Player::GenerateNewContractWages(int playerID, short clubIdFrom, int contractLength) {
    const PlayerData& player = Get(playerID);
    const byte team = Club::GetAverageRating(clubIdFrom);
    const int league = LeagueData::GetRatingQuick(Club::GetLeagueDataId(clubIdFrom));
    const PlayerContractHelper club{.leagueRatingMultiplier = GetLeagueRatingMultiplier(league),
                                    .teamRatingMultiplier = GetTeamRatingMultiplier(team),
                                    .teamAverageRating = team};
    double wage = WageAt(club, player, player.GetRatingQuick(), contractLength);
    if (clubIdFrom == Game::GetCurrentUserClubID())
        wage = UserManagerProfileController::ApplyTrait(ManagerTraitArea::PlayerWages, wage);
    return Helpers::RoundMonetaryValue(wage);
}

int Player::GenerateInitialPlayerContractWage(const PlayerData& player, const PlayerContractHelper& helper,
                                              int contractLength) {
    return Helpers::RoundMonetaryValue(WageAt(helper, player, player.StartRating, contractLength));
}

double Player::GetRequestedWageMultiplier(const PlayerData& player) {
    Game& game = *Game::instance;
    const int club = player.OwnerClubId();
    const SeededDraw draw(game.Random, player.PlayerId + club);
    return game.Random.GetRand(1.0, 1.1);
}

void PlayerContractHelper::SetupLeague(int leagueId, double multiplier, byte startMonth) {
    const Game& game = *Game::instance;
    leagueRatingMultiplier = multiplier;
    leagueStartMonth = startMonth;
    isPlayableLeague = game.g_LeagueData.contains(leagueId)
                       && std::ranges::count(game.ChosenCountries, LeagueData::GetAssocID(leagueId));
}

void PlayerContractHelper::SetupClub(double multiplier, byte averageRating) {
    teamRatingMultiplier = std::max(0.7, multiplier);
    teamAverageRating = std::max<byte>(PlayerData::MinRating, averageRating);
    teamOneYearContractCount = 0;
}

// --- Lengths

int Player::GetMaximumContractOfferLength(int playerID) {
    return GetAge(playerID) < VeteranAge ? MaxContractLength : MaxContractLengthOver32;
}

int Player::GetMinimumContractOfferLength(int playerID) {
    const PlayerData& player = Get(playerID);
    int years = player.GetYearsRemainingOnContract() <= 0.5f ? 2 : 1;
    if (player.OwnerClubId() == Game::GetCurrentUserClubID()) years = GetYearsLeftOnContract(playerID) + 1;
    return player.Age() <= PlayerData::YouthPlayerMaxAge ? std::max(3, years) : years;
}

float Player::CalculateExpectedNewContractLength(int playerID) {
    const int shortest = GetMinimumContractOfferLength(playerID);
    return static_cast<float>(
        roundHalfEven(shortest + (GetMaximumContractOfferLength(playerID) - shortest) * 0.5));
}

bool Player::CanExtendContract(int playerID) {
    return GetYearsLeftOnContract(playerID) < GetMaximumContractOfferLength(playerID);
}

float PlayerData::GetYearsRemainingOnContract() const {
    return static_cast<float>((ContractExpiryDate - Game::instance->CurrentDate).days()) / 365;
}

float PlayerData::GenerateInitialPlayerContractLength(PlayerContractHelper& helper) const {
    if (IsLoanedToClub()) return 2;
    const bool mayBeShort = helper.teamOneYearContractCount < PlayerContractHelper::MaxOneYearContractsPerClub
                            && !IsTransferBanned();
    const int years = Game::instance->Random.GetRand(
        mayBeShort ? 1 : 2, Age() < VeteranAge ? Player::MaxContractLength : Player::MaxContractLengthOver32);
    if (years == 1) ++helper.teamOneYearContractCount;
    return static_cast<float>(years);
}

float PlayerData::GenerateNewContractLengthForUnmanagedClub(int minimum) const {
    const int shortest = std::max(minimum, Age() < 23 ? 3 : 1);
    const int beyond = (Age() < VeteranAge ? Player::MaxContractLength : Player::MaxContractLengthOver32) + 1;
    const float bell = Game::instance->Random.BellCurve(4) + 0.5f;
    return static_cast<float>(shortest + toInt(bell * static_cast<float>(beyond - shortest)));
}

int PlayerData::GenerateNewContractWageForUnmanagedClub(const PlayerContractHelper& helper,
                                                        float length) const {
    return Helpers::RoundMonetaryValue(WageAt(helper, *this, GetRatingQuick(), static_cast<int>(length)));
}

void PlayerData::RenewContractForUnmanagedClub(const PlayerContractHelper& helper) {
    const float years = GenerateNewContractLengthForUnmanagedClub(2);
    const int wage = GenerateNewContractWageForUnmanagedClub(helper, years);
    CreateNewContract(wage, ContractExpiryDate.addYears(static_cast<int>(years) - 1));
}

// --- Dates

static DateTime NextExpiryAfter(DateTime day, int leagueId) {
    const int league = LeagueOf(leagueId);
    if (league <= 0) return DateTime::min();
    const int start = LeagueData::GetLeagueData(league).SeasonOneStart;
    return DateTime(day.month() < start ? day.year() : day.year() + 1, start, 1);
}

DateTime Player::GetNextContractExpiryDate(int leagueId) {
    return NextExpiryAfter(Game::instance->CurrentDate, leagueId);
}

DateTime Player::ConvertContractYearsToDate(int numYears, int leagueId) {
    return ConvertContractYearsToDate(numYears, leagueId, Game::instance->CurrentDate);
}

DateTime Player::ConvertContractYearsToDate(int numYears, int leagueId, DateTime arrival) {
    return NextExpiryAfter(arrival, leagueId).addYears(numYears - 1);
}

DateTime Player::GetNextContractExpiryWarningDate() {
    const DateTime now = Game::instance->CurrentDate, end = GetNextContractExpiryDate(UsersLeague);
    if (end == DateTime::min()) return end;
    for (DateTime warning : {end.addMonths(-6), end.addMonths(-1), end.addDays(-7)}) {
        if (now.date() <= warning) return warning;
    }
    return DateTime::min();
}

// --- Will he stay, and what happens on the last day

bool PlayerData::WillPlayerRenewContract() const {
    if (IsLoanedToClub()) return true;
    if (ClubId != Game::GetCurrentUserClubID())
        return !Concerns.ContractSquadStatus.IsConcerned() && !Concerns.ClubStatus.AtMaximum();
    const PlayerStatusInfo* status = Player::GetStatus(PlayerId);
    if (!status) return true;
    const PlayerConcernsManagedClub& own = status->Concerns;
    const bool squadStatus =
        own.ContractSquadStatusExtra.IsConcerned()
        && own.ContractSquadStatusExtra.ConcernReason != ConcernReasonType::GameTimeHighForSquadStatus;
    return !squadStatus && !own.PlayerGameTime.IsConcerned() && !Concerns.ClubStatus.IsConcerned()
           && !own.PlayerPromises.Broken.IsConcerned();
}

bool Player::WillPlayerRenewContract(int playerID) {
    return Get(playerID).WillPlayerRenewContract();
}

void PlayerData::CheckIfContractExpired() {
    if (ClubId < 1 || ContractExpiryDate == DateTime::min()) return;
    if (ContractExpiryDate.date() > Game::instance->CurrentDate) return;
    if (Transfers::GetInstance().StageOf(PlayerId) != Transfers::Stage::Stays) return; // until it is settled
    const short from = ClubId;
    const short user = Game::GetCurrentUserClubID();
    const bool isOurs = from == user || OwnerClubId() == user; // these: until he moves
    if (!TransferPlayer::transferPlayer(PlayerId, from, 0, TransferBid::FREE_AGENT_AMOUNT, 0, DateTime::min(),
                                        ePlayerSquadStatus::None, true)) {
        Debug::LogError("Player::ProcessFreeAgents() - Tried to make " + Player::GetName(PlayerId, true) + "("
                        + std::to_string(PlayerId) + ") a free agent but something went wrong");
        return;
    }
    Transfers::GetInstance().bidManager.removeUnprocessedTransferBids(PlayerId, 0);
    if (isOurs) AnalyticsLogger::LogEvent("playerSold_expired");
    if (isOurs || Player::IsOnShortList(PlayerId)) MessageManager::PlayerLeavesFreeAgent(PlayerId);
}

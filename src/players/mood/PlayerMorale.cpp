// What a player makes of his club and his place in it.
#include "core/RGYBCode.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/mood/ConcernChecks.h"
#include "profile/ChallengeController.h"
#include "transfers/Transfers.h"
#include "world/Club.h"

#include <algorithm>

namespace {

constexpr int TopTeamRating = Club::TopClubAverageRating;
constexpr int CappedMorale = 5;

PlayerStatusInfo* StatusAtUsersClub(int playerID) {
    return Player::GetClubID(playerID) == Game::GetCurrentUserClubID() ? Player::GetStatus(playerID)
                                                                       : nullptr;
}

} // namespace

int PlayerData::CalcMoraleFromConcerns() const {
    const bool isOurs = ClubId == Game::GetCurrentUserClubID();
    int morale = isOurs ? ChallengeController::ApplyMoraleLimitation(StartMorale) : StartMorale;
    for (const PlayerConcern* concern : PlayerConcernsManager::GetAllConcerns(PlayerId))
        morale += concern->GetMoraleEffect(PlayerId);
    return std::clamp(morale, 1, 10);
}

void PlayerData::IncrementMoraleBoost(byte amount) {
    if (PlayerStatusInfo* status = Player::GetStatus(PlayerId)) {
        status->moraleBoost += amount;
        status->moraleBoostDate = Game::instance->CurrentDate;
    }
}

byte Player::GetMorale(int playerID) {
    const PlayerData& player = Get(playerID);
    if (!std::ranges::count(Game::instance->ChosenCountries, GetAssociationID(playerID)))
        return CalcMorale(playerID);
    const int morale = player.CalcMoraleFromConcerns();
    const PlayerStatusInfo* status = StatusAtUsersClub(playerID);
    return static_cast<byte>(status ? std::min(10, morale + status->moraleBoost) : morale);
}

byte Player::CalcMorale(int playerID) {
    Game& game = *Game::instance;
    const SeededDraw draw(game.Random, playerID + game.Seed);
    return static_cast<byte>(game.Random.GetRand() % 4 + 7);
}

void Player::ChangeBaseMorale(int playerID, int amount) {
    PlayerStatusInfo* status = StatusAtUsersClub(playerID);
    if (!status) return;
    const bool isAtCap = status->morale >= CappedMorale && IsPlayerMoralCapped(playerID);
    if (amount < 0 || !isAtCap) SetBaseMorale(playerID, status->morale + amount); // good news never lowers it
}

void Player::SetBaseMorale(int playerID, int morale) {
    PlayerStatusInfo* status = StatusAtUsersClub(playerID);
    if (!status) return;
    const int otherwise = std::clamp(morale, 1, HasGameTimeConcerns(playerID) ? CappedMorale : 10);
    status->morale =
        static_cast<byte>(IsPlayerMoralCapped(playerID) ? std::min(otherwise, CappedMorale) : otherwise);
    status->moraleOnOffer += otherwise - status->morale; // he is for sale
}

void Player::OfferLowersMorale(int playerID, int amount) {
    PlayerStatusInfo* status = StatusAtUsersClub(playerID);
    if (!status || ConcernChecks::IsGladToGo(Get(playerID), *status)) return;
    const int cost = std::min(amount, status->morale - 1);
    SetBaseMorale(playerID, status->morale - cost);
    status->moraleOnOffer += cost;
}

bool Player::IsPlayerMoralCapped(int playerID) {
    return HasGameTimeConcerns(playerID) || Transfers::GetInstance().IsPlayerOnTransferList(playerID, true);
}

std::string Player::GetMoraleName(int morale) {
    const char* key = morale <= 2   ? "verypoor"
                      : morale <= 4 ? "poor"
                      : morale <= 6 ? "okay"
                      : morale <= 8 ? "good"
                                    : "verygood";
    return Translation::GetText(key);
}

// --- Whether he wants to leave

ePlayerWantsTransferReason PlayerData::GetTransferWantedReason() const {
    using enum ePlayerWantsTransferReason;
    if (Concerns.ClubStatus.AtMaximum()) return BIGGER_CLUB;
    const PlayerStatusInfo* status =
        ClubId == Game::GetCurrentUserClubID() ? Player::GetStatus(PlayerId) : nullptr;
    if (!status) return Concerns.ContractSquadStatus.AtMaximum() ? MORE_GAMETIME : NONE;
    const PlayerConcern& squadStatus = status->Concerns.ContractSquadStatusExtra;
    const bool wantsBetterStatus =
        squadStatus.AtMaximum() && squadStatus.ConcernReason != ConcernReasonType::GameTimeHighForSquadStatus;
    if (wantsBetterStatus || status->Concerns.PlayerGameTime.AtMaximum()) return MORE_GAMETIME;
    return Concerns.ContractWage.AtMaximum() ? BETTER_CONTRACT : NONE;
}

bool Player::HasGameTimeConcerns(int playerID) {
    const PlayerStatusInfo* status =
        GetClubID(playerID) == Game::GetCurrentUserClubID() ? GetStatus(playerID) : nullptr;
    return status && status->Concerns.PlayerGameTime.IsConcerned();
}

// --- The club

int Player::GetDesiredClubAverageRatingDiff(int playerID, short clubID) {
    const PlayerData& player = Get(playerID);
    const int club = Club::GetAverageRating(clubID);
    const int worth = club < player.GetRatingQuick() ? player.Potential : player.GetRatingQuick();
    int desired = std::min(worth, TopTeamRating);
    switch (player.HiddenAttributes.AmbitionDiscreteValue()) {
    case AttributeDiscreteValue::Low:
        desired -= 3;
        break;
    case AttributeDiscreteValue::Medium:
        desired -= 1;
        break;
    case AttributeDiscreteValue::High:
        desired += 1;
        break;
    }
    switch (player.HiddenAttributes.LoyaltyDiscreteValue()) {
    case AttributeDiscreteValue::Low:
        break;
    case AttributeDiscreteValue::Medium:
        desired -= 1;
        break;
    case AttributeDiscreteValue::High:
        desired -= 2;
        break;
    }
    const bool findsNothingBetter = desired > club && (club >= TopTeamRating || GetInDecline(playerID));
    return findsNothingBetter ? 0 : club - desired;
}

PlayerConcernSummary Player::IsHappyWithClubStatus(int playerID, short clubID) {
    using enum PlayerConcernSummary;
    const int difference = GetDesiredClubAverageRatingDiff(playerID, clubID);
    if (difference > 0) return VeryHappy;
    if (difference == 0) return Happy;
    return difference == -1 ? Indifferent : difference == -2 ? Unhappy : VeryUnhappy;
}

// --- The squad

ePlayerSquadStatus PlayerData::GetWantedSquadStatusForAge() const {
    using enum ePlayerSquadStatus;
    const int age = Age(), peak = GetPotentialAge();
    if (age < 23) return Youngster;
    if (age < peak) return IsGoalKeeper() ? Backup : Rotation;
    return age <= peak + NumPeakYears ? FirstTeam : Backup;
}

ePlayerSquadStatus PlayerData::GetExpectedSquadStatusInClubSquad(short clubID) const {
    if (clubID != ClubId)
        return SquadStatusManager::GetExpectedSquadStatusWithinClubForNewPlayer(clubID, PlayerId);
    const PlayerStatusInfo* status =
        clubID == Game::GetCurrentUserClubID() ? Player::GetStatus(PlayerId) : nullptr;
    return status ? status->ExpectedSquadStatus : SquadStatus;
}

ePlayerSquadStatus PlayerData::GetExpectedSquadStatusForClub(short clubID) const {
    const ePlayerSquadStatus wanted = GetWantedSquadStatusForAge();
    const ePlayerSquadStatus expected = GetExpectedSquadStatusInClubSquad(clubID);
    return PlayerSquadStatus::Compare(wanted, expected) >= 1 ? wanted : expected;
}

bool PlayerData::IsPlayerHappyWithReducedSquadStatus(short clubID) const {
    using enum AttributeDiscreteValue;
    if (RGYBCodeHelpers::GetCodeCompatibility(RGYBCode, Club::GetRGYBCode(clubID)) != RGYBCompatibility::High)
        return false;
    const AttributeDiscreteValue ambition = HiddenAttributes.AmbitionDiscreteValue();
    const AttributeDiscreteValue loyalty = HiddenAttributes.LoyaltyDiscreteValue();
    if (ambition == Low) return true;
    if (loyalty == Low || HiddenAttributes.HandlingPressureDiscreteValue() == Low) return false;
    return ambition != High || loyalty == High;
}

bool Player::WillAcceptSquadStatus(const PlayerData& player, ePlayerSquadStatus status, short clubID) {
    const int difference = PlayerSquadStatus::Compare(status, player.GetExpectedSquadStatusForClub(clubID));
    return difference >= 0 || (difference == -1 && player.IsPlayerHappyWithReducedSquadStatus(clubID));
}

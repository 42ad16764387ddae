#include "players/mood/PlayerConcerns.h"

#include "core/InOrder.h"
#include "game/Game.h"
#include "platform/Log.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/mood/ConcernDiagnostics.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <array>
#include <cstdlib>

namespace {

using enum ConcernReasonType;

struct KindRow {
    ConcernKind kind;
    ConcernType type;
    int min, max;
    int happyMultiplier, concernedMultiplier; // morale for each level
    int lockDays;                             // for which a new level stays
    ConcernReasonType reason;
};

constexpr std::array<KindRow, 10> kinds = {{
    {ConcernKind::PlayerForm, ConcernType::PlayerForm, -3, 3, 1, -3, 0, PlayerForm},
    {ConcernKind::ContractWage, ConcernType::ContractWage, -1, 3, 2, -2, 0, ContractWage},
    {ConcernKind::ContractSquadStatus, ConcernType::SquadStatus, 0, 1, 0, -3, 0, SquadStatusLowForAge},
    {ConcernKind::ClubResults, ConcernType::ClubResults, -2, 3, 1, -1, 30, ClubResults},
    {ConcernKind::ClubStatus, ConcernType::ClubStatus, -2, 2, 1, -3, 0, ClubStatusTooLow},
    {ConcernKind::ColourCode, ConcernType::ColourCode, -1, 1, 1, -2, 0, ColourCode},
    {ConcernKind::PlayerFormExtra, ConcernType::PlayerForm, -3, 3, 1, -3, 28, PlayerForm},
    {ConcernKind::ContractSquadStatusExtra, ConcernType::SquadStatus, 0, 1, 0, -3, 0, Null},
    {ConcernKind::PlayerGameTime, ConcernType::GameTime, -1, 3, 1, -3, 30, GameTimeLowForSquadStatus},
    {ConcernKind::PlayerPromises, ConcernType::PlayerPromise, 0, 10, 0, -6, 0, Null},
}};
static_assert(InOrder(kinds, &KindRow::kind));

const KindRow& Row(ConcernKind kind) {
    return kinds[static_cast<std::size_t>(kind)];
}

bool IsNotNeeded(int playerID) {
    const ePlayerSquadStatus status = Player::GetSquadStatus(playerID);
    return status == ePlayerSquadStatus::NotNeeded || status == ePlayerSquadStatus::None;
}

// The texts of a reason by level; a reason without levels has one text for all.
struct ReasonTexts {
    ConcernReasonType reason;
    const char* always;
    const char* happy; // these: followed by the level, "" for a single one
    const char* unhappy;
};

constexpr ReasonTexts texts[] = {
    {SquadStatusNotNeeded, "concern-notneeded", {}, {}},
    {SquadStatusTransferListed, "concern-transferlisted", {}, {}},
    {SquadStatusLowForAge, "concern-squadstatus-age", {}, {}},
    {SquadStatusBelowExpected, "concern-squadstatus-toolow", {}, {}},
    {GameTimeHighForSquadStatus, "concern-squadstatus-gametime", {}, {}},
    {GameTimeLowForSquadStatus, {}, "concern-gametime-happy", "concern-gametime-"},
    {ClubStatusTooLow, {}, "concern-clubhappy-", "concern-clubunhappy-"},
    {ContractWage, {}, "concern-wagehappy", "concern-wageunhappy-"},
    {ClubResults, {}, "concern-resultshappy-", "concern-resultsunhappy-"},
    {PlayerForm, {}, "concern-formhappy-", "concern-formunhappy-"},
    {ColourCode, {}, "concern-personalhappy-", "concern-personalunhappy-"},
    {MultipleBrokenPromises, "concern-promisebroken-multiple", {}, {}},
    {SquadStatusPromiseBroken, "concern-squadstatus-promisebroken", {}, {}},
    {GameTimePromiseBroken, "concern-gametime-promisebroken", {}, {}},
    {ClubStatusPromiseBroken, "concern-clubstatus-promisebroken", {}, {}},
    {TransferRequestPromiseBroken, "concern-transferrequest-promisebroken", {}, {}},
    {ContractWagePromiseBroken, "concern-contractwage-promisebroken", {}, {}},
};

// The same one of two for as long as he stays at his club.
int PickForClub(int playerID) {
    Game& game = *Game::instance;
    const SeededDraw draw(game.Random, playerID + Player::GetClubID(playerID));
    return game.Random.GetRand() % 2 + 1;
}

std::string TextOf(ConcernReasonType reason, int level, int playerID) {
    for (const ReasonTexts& row : texts) {
        if (row.reason != reason) continue;
        if (row.always) return row.always;
        if (level == 0) return "";
        const std::string key = level < 0 ? row.happy : row.unhappy;
        if (!key.ends_with('-')) return key;
        return key
               + std::to_string(reason == ColourCode && level < 0 ? PickForClub(playerID) : std::abs(level));
    }
    return "";
}

} // namespace

GameDaysElapsedShort::GameDaysElapsedShort(DateTime date)
    : gameDaysElapsed(static_cast<std::uint16_t>((date - Game::instance->StartDate).days())) {}

int GameDaysElapsedShort::DaysBetween(DateTime date) const {
    return (date - Game::instance->StartDate).days() - gameDaysElapsed;
}

bool PlayerConcern::AtMaximum() const {
    return Concern == Row(Kind).max;
}
ConcernType PlayerConcern::GetConcernType() const {
    return Row(Kind).type;
}

std::string PlayerConcern::GetReasonTextID(int playerID) const {
    ConcernReasonType reason = Row(Kind).reason;
    if (Kind == ConcernKind::ContractSquadStatus && IsNotNeeded(playerID)) reason = SquadStatusNotNeeded;
    if (Kind == ConcernKind::ContractSquadStatusExtra) reason = ConcernReason;
    if (Kind == ConcernKind::PlayerPromises) {
        const PlayerConcernsPromiseManager* promises = Player::GetPromiseManager(playerID);
        reason = promises ? promises->GetBrokenReason() : Null;
    }
    return TextOf(reason, Concern, playerID);
}

int PlayerConcern::GetMoraleEffect(int playerID) const {
    const KindRow& row = Row(Kind);
    int multiplier = IsConcerned() ? row.concernedMultiplier : row.happyMultiplier;
    if (IsConcerned() && row.type == ConcernType::SquadStatus) {
        const bool unwanted = IsNotNeeded(playerID) || ConcernReason == SquadStatusTransferListed;
        multiplier = ConcernReason == GameTimeHighForSquadStatus ? -2 : unwanted ? -5 : -3;
    }
    return multiplier * std::abs(Concern);
}

// --- Steps

void PlayerConcern::UpdateConcern(int playerID, int newValue) {
    if (newValue < Row(Kind).min || newValue > Row(Kind).max || newValue == Concern) return;
    const int change = newValue - Concern;
    Concern = static_cast<std::int8_t>(newValue);
    Told = std::min(Told, Concern);
    if (playerID == ConcernDiagnostics::loggedPlayer)
        Debug::Log(ConcernDiagnostics::Describe(*this, playerID, change));
}

void PlayerConcern::IncreaseConcern(int playerID) {
    UpdateConcern(playerID, IsHappy() ? 1 : Concern + 1);
}
void PlayerConcern::ReduceConcern(int playerID) {
    if (IsConcerned()) UpdateConcern(playerID, Concern - 1);
}
void PlayerConcern::IncreaseHappiness(int playerID) {
    UpdateConcern(playerID, IsConcerned() ? -1 : Concern - 1);
}
void PlayerConcern::DecreaseHappiness(int playerID) {
    if (IsHappy()) UpdateConcern(playerID, Concern + 1);
}

void PlayerConcern::Reset() {
    Concern = Told = 0;
    ConcernReason = Null;
}

void PlayerConcern::UpdateLastLevelChange() {
    LastLevelChange = GameDaysElapsedShort(Game::instance->CurrentDate);
}
bool PlayerConcern::WasRecentHappinessLevelIncrease() const {
    return IsHappy() && LastLevelChange.DaysBetween(Game::instance->CurrentDate) < Row(Kind).lockDays;
}
bool PlayerConcern::WasRecentConcernLevelIncrease() const {
    return IsConcerned() && LastLevelChange.DaysBetween(Game::instance->CurrentDate) < Row(Kind).lockDays;
}

bool PlayerConcern::HasPromiseGracePeriod(int playerID) const {
    if (Player::GetClubID(playerID) != Game::GetCurrentUserClubID()) return false;
    const PlayerConcernsPromiseManager* promises = Player::GetPromiseManager(playerID);
    return promises && promises->HasPromiseGracePeriod(GetConcernType());
}

// --- All of a player's concerns

std::vector<PlayerConcern*> PlayerConcernsManager::GetAll() {
    return {&PlayerForm, &ContractWage, &ContractSquadStatus, &ClubResults, &ClubStatus, &ColourCode};
}

std::vector<PlayerConcern*> PlayerConcernsManagedClub::GetAll() {
    return {&PlayerFormExtra, &ContractSquadStatusExtra, &PlayerGameTime, &PlayerPromises.Broken};
}

// What a player misses here doesn't trouble him while he is lent: it waits until he is back.
std::vector<PlayerConcern*> PlayerConcernsManager::GetAllConcerns(int playerID) {
    std::vector<PlayerConcern*> all = Player::Get(playerID).Concerns.GetAll();
    ManagedClub* club = Game::GetCurrentUserClub();
    const bool playsHere = club && Player::GetClubID(playerID) == club->ClubID;
    if (PlayerStatusInfo* status = playsHere ? club->PlayerStatus.find(playerID) : nullptr) {
        const std::vector<PlayerConcern*> own = status->Concerns.GetAll();
        all.insert(all.end(), own.begin(), own.end());
    }
    return all;
}

bool Player::HasConcern(int playerID) {
    return std::ranges::any_of(PlayerConcernsManager::GetAllConcerns(playerID), &PlayerConcern::IsConcerned);
}

void Player::ResetConcerns(int playerID) {
    for (PlayerConcern* concern : PlayerConcernsManager::GetAllConcerns(playerID)) concern->Reset();
}

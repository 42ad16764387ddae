#include "players/mood/ConcernChecks.h"

#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "core/RGYBCode.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/contracts/CareerEnd.h"
#include "players/mood/GameTimeConcernsCalculator.h"
#include "players/mood/PlayerPromises.h"
#include "players/mood/PlayerTeamCohesion.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"

#include <algorithm>
#include <cmath>

namespace {

using enum PlayerConcernSummary;
using enum AttributeDiscreteValue;
namespace GameTime = GameTimeConcernsCalculator;

bool IsOurs(int playerID) {
    return Player::GetClubID(playerID) == Game::GetCurrentUserClubID();
}

// One signed through the shop doesn't complain.
PlayerConcernSummary AdjustDecisionIfSpotlightPlayer(int playerID, PlayerConcernSummary summary) {
    const PlayerStatusInfo* status = IsOurs(playerID) ? Player::GetStatus(playerID) : nullptr;
    return status && status->IsInstantPurchase && summary >= Unhappy ? Indifferent : summary;
}

template <class T>
T ByLevel(AttributeDiscreteValue value, T low, T medium, T high) {
    return value == Low ? low : value == Medium ? medium : high;
}
int ByCompatibility(RGYBCompatibility fit, int same, int neighbour, int opposite) {
    return fit == RGYBCompatibility::High ? same : fit == RGYBCompatibility::Medium ? neighbour : opposite;
}

void StepTowardsZero(PlayerConcern& concern, int playerID) {
    concern.DecreaseHappiness(playerID);
    concern.ReduceConcern(playerID);
}

void CheckOnPromises(int playerID, ConcernType type) {
    if (!IsOurs(playerID)) return;
    if (PlayerConcernsPromiseManager* promises = Player::GetPromiseManager(playerID))
        promises->CheckOnPromises(playerID, type);
}

bool HasRecentlySignedContract(int playerID) {
    if (!Player::CanExtendContract(playerID)) return true;
    const DateTime now = Game::instance->CurrentDate;
    return std::ranges::any_of(Transfers::GetInstance().bidManager.transferBids, [&](const TransferBid& bid) {
        return bid.playerId == playerID && bid.amount == TransferBid::NEW_CONTRACT_AMOUNT
               && (bid.processed == eBidStatus::ACCEPTED || bid.processed == eBidStatus::ACCEPTED_FINALISED)
               && (now - bid.date).days() <= 179;
    });
}

// --- His place in the squad

bool IsNotNeeded(const PlayerData& player) {
    return player.SquadStatus == ePlayerSquadStatus::NotNeeded
           || player.SquadStatus == ePlayerSquadStatus::None;
}
bool AcceptsSquadStatus(const PlayerData& player) {
    return Player::WillAcceptSquadStatus(player, player.SquadStatus, player.ClubId);
}

void CheckSquadStatus(PlayerData& player) {
    const bool concerned = IsNotNeeded(player) || (!player.IsTransferBanned() && !AcceptsSquadStatus(player));
    PlayerConcern& concern = player.Concerns.ContractSquadStatus;
    concerned ? concern.IncreaseConcern(player.PlayerId) : concern.ReduceConcern(player.PlayerId);
}

ConcernReasonType SquadStatusReason(const PlayerData& player, const PlayerStatusInfo& status) {
    using enum ConcernReasonType;
    if (IsNotNeeded(player)) return SquadStatusNotNeeded;
    if (player.IsTransferBanned()
        && PlayerSquadStatus::Compare(player.SquadStatus, status.ExpectedSquadStatus) >= 0)
        return Null;
    if (!AcceptsSquadStatus(player)) return SquadStatusLowForAge;
    if (player.IsTransferBanned()) return SquadStatusBelowExpected; // it isn't what he came for
    if (PlayerSquadStatus::Compare(player.SquadStatus, ePlayerSquadStatus::Rotation) < 0
        && GameTime::IsGameTimeTooHighForSquadStatus(player.PlayerId))
        return GameTimeHighForSquadStatus;
    const bool isPushedOut =
        Player::IsOnTransferList(player.PlayerId) && !ConcernChecks::IsGladToGo(player, status);
    return isPushedOut ? SquadStatusTransferListed : Null;
}

// The user's players are judged by what they live through with him. What they felt before he came would
// never end, as nobody asks them about it any more.
void ForgetTimeBeforeUser(PlayerData& player) {
    player.Concerns.PlayerForm.Reset();
    player.Concerns.ContractSquadStatus.Reset();
}

void CheckOwnSquadStatus(const PlayerData& player, PlayerStatusInfo& status) {
    PlayerConcern& concern = status.Concerns.ContractSquadStatusExtra;
    const ConcernReasonType reason = SquadStatusReason(player, status);
    if (reason != ConcernReasonType::Null) concern.ConcernReason = reason;
    if (reason == ConcernReasonType::Null || concern.HasPromiseGracePeriod(player.PlayerId)
        || status.IsInstantPurchase)
        return concern.ReduceConcern(player.PlayerId);
    CheckOnPromises(player.PlayerId, ConcernType::SquadStatus);
    concern.IncreaseConcern(player.PlayerId);
}

// --- Does he play enough?

void CheckGameTime(const PlayerData& player, PlayerStatusInfo& status) {
    const int id = player.PlayerId;
    PlayerConcern& concern = status.Concerns.PlayerGameTime;
    const auto judgePromises = [&](bool concerned) {
        status.Concerns.PlayerPromises.SetResultForPromises(id, ConcernType::GameTime, concerned);
    };
    const double expected = GameTime::GetMinExpectedRatioOfMinutesForPlayer(player);
    const double season = GameTime::GetSeasonActualGameTimeRatio(id);
    const double recent = GameTime::GetRecentActualGameTimeRatio(id);
    if (expected + 0.1 < season || expected + 0.25 < recent) {
        judgePromises(false);
        concern.IncreaseHappiness(id);
    } else if (!GameTime::EnoughGamesForTooLittleGameTime(id)) {
        concern.UpdateConcern(id, 0);
    } else if (recent >= expected || season >= expected) {
        judgePromises(false);
        StepTowardsZero(concern, id);
    } else if (!concern.HasPromiseGracePeriod(id)) {
        judgePromises(true);
        if (concern.WasRecentConcernLevelIncrease()) return;
        concern.IncreaseConcern(id);
        concern.UpdateLastLevelChange();
        if (concern.AtMaximum()) CheckOwnSquadStatus(player, status); // from now on he is glad to be for sale
    }
}

// Nobody can give an injured player the matches that he was promised: there is time for them afterwards.
void PutOffPromisedGameTime(PlayerStatusInfo& status) {
    constexpr int daysToPlayHim = 30;
    const DateTime earliest = Game::instance->CurrentDate.addDays(daysToPlayHim);
    for (PlayerPromise& promise : status.Concerns.PlayerPromises.PromiseList) {
        if (promise.GetConcernType() == ConcernType::GameTime)
            promise.DeadlineDate = std::max(promise.DeadlineDate, earliest);
    }
}

// --- How the club does in its league

void CheckClubResults(PlayerData& player, const LeagueResults& results) {
    constexpr float GoodPointsPerGame = 2.25f;
    const int id = player.PlayerId;
    PlayerConcern& concern = player.Concerns.ClubResults;
    if (results.GamesPlayed < 10) return concern.UpdateConcern(id, 0);

    const ClubResultsMood season = ConcernChecks::GetClubResultsMood(player, results);
    if (season.IsGreat()) {
        if (concern.WasRecentHappinessLevelIncrease()) return;
        concern.IncreaseHappiness(id);
        concern.UpdateLastLevelChange();
    } else if (season.IsAcceptable()) {
        if (season.PointsPerGame < GoodPointsPerGame) concern.DecreaseHappiness(id);
        concern.ReduceConcern(id);
    } else if (season.PointsPerGame < GoodPointsPerGame && !concern.WasRecentConcernLevelIncrease()) {
        concern.IncreaseConcern(id);
        concern.UpdateLastLevelChange();
    }
}

// --- Is the club good enough for him?

void CheckClubStatus(PlayerData& player, bool wasRelegated) {
    PlayerConcern& concern = player.Concerns.ClubStatus;
    int level = static_cast<int>(ConcernChecks::GetClubStatusMood(player, wasRelegated).AfterSpotlight) - 2;
    if (level > 0 && CareerEnd::IsInLastSeason(player.PlayerId)) level = 0; // too late for a bigger club
    if (level > concern.Concern && IsOurs(player.PlayerId) && HasRecentlySignedContract(player.PlayerId))
        return;
    const bool hasTime = concern.HasPromiseGracePeriod(player.PlayerId);
    if (level <= 0 || !hasTime) concern.UpdateConcern(player.PlayerId, level);
    if (level > 0) return CheckOnPromises(player.PlayerId, ConcernType::ClubStatus);
    if (!hasTime && IsOurs(player.PlayerId)) Player::GetPromiseManager(player.PlayerId)->StaysAfterAll();
}

void CheckColourCode(PlayerData& player) {
    if (player.IsTransferBanned()) return;
    const PlayerConcernSummary mood = ConcernChecks::GetColourCodeMood(player).AfterSpotlight;
    player.Concerns.ColourCode.UpdateConcern(player.PlayerId, static_cast<int>(mood) - 2);
}

// One in two does after a relegation, and keeps to it for the season.
bool GivesUpOnClub(const PlayerData& player) {
    Game& game = *Game::instance;
    const std::string season = Association::GetCurrentSeasonID(Club::GetAssociationID(player.ClubId));
    const SeededDraw draw(game.Random, game.Seed + player.PlayerId + Season::GetStartYear(season));
    return game.Random.GetRand(0, 1) == 1;
}

// --- How he plays

void CheckForm(const PlayerData& player, PlayerConcern& concern, float performance) {
    const int id = player.PlayerId;
    const PlayerConcernSummary mood = ConcernChecks::GetFormMood(player, performance);
    if (mood == Happy) {
        if (concern.WasRecentHappinessLevelIncrease()) return;
        concern.IncreaseHappiness(id);
        concern.UpdateLastLevelChange();
    } else if (mood == Unhappy) {
        if (concern.WasRecentConcernLevelIncrease()) return;
        concern.IncreaseConcern(id);
        concern.UpdateLastLevelChange();
    } else {
        StepTowardsZero(concern, id);
    }
}

float AveragePerformance(int playerID, const std::vector<FixtureRef>& fixtures) {
    int games = 0, total = 0;
    for (FixtureRef fixture : fixtures) {
        if (fixture->competitiontype == Constants::CONST_COMPETITION_TYPE_FRIENDLY) continue;
        if (fixture->MinsForPlayer(playerID) <= 10) continue;
        ++games;
        total += fixture->PerformanceForPlayer(playerID);
    }
    return games < 2 ? 0 : static_cast<float>(total) / static_cast<float>(games);
}

// For what is left of his contract
int GetExpectedWage(int playerID) {
    const int years = std::max(1, Player::GetYearsLeftOnContract(playerID) - 1);
    return Player::GenerateNewContractWages(playerID, Player::GetClubID(playerID), years);
}

} // namespace

// Because he never plays, or because the club is too small for him.
bool ConcernChecks::WantsToLeave(const PlayerData& player, const PlayerStatusInfo& status) {
    return player.Concerns.ClubStatus.AtMaximum() || status.Concerns.PlayerGameTime.AtMaximum();
}

// He was promised that he may, or is for sale and wants to, or wanted to when he was put up.
bool ConcernChecks::IsGladToGo(const PlayerData& player, const PlayerStatusInfo& status) {
    return status.Concerns.PlayerPromises.MayGo()
           || (Player::IsOnTransferList(player.PlayerId)
               && (status.ForSaleAsAsked || WantsToLeave(player, status)));
}

// --- What he thinks

bool ConcernChecks::WasRelegated(short club) {
    const int association = Club::GetAssociationID(club);
    const std::string season = Association::GetCurrentSeasonID(association);
    if (season.empty()) return false; // its first one has yet to begin
    const SeasonLog* last = Season::FindSeasonLog(association, Season::GetPreviousSeasonID(season));
    return last && std::ranges::any_of(last->Leagues, [&](const PromotionLog& league) {
               return std::ranges::count(league.RelegatedClubs, club) > 0;
           });
}

std::optional<LeagueResults> ConcernChecks::GetLeagueResults(short club) {
    const ChosenLeague* league = Game::instance->g_season->GetLeague(Club::GetLeagueDataId(club));
    if (!league) return {};
    const int played = league->GetNumGamesPlayed(club);
    const auto points = static_cast<float>(league->GetPointsFromLast6Games(club));
    return LeagueResults{.Predicted = league->GetPredictedLeaguePosition(club),
                         .Actual = league->GetLeaguePositionOfClub(club),
                         .GamesPlayed = played,
                         .PointsPerGame = played > 0 ? points / static_cast<float>(played) : 0};
}

ClubResultsMood ConcernChecks::GetClubResultsMood(const PlayerData& player, const LeagueResults& results) {
    const PlayerHiddenAttributes& hidden = player.HiddenAttributes;
    const RGYBCompatibility fit = RGYBCodeHelpers::GetPlayerCompatibilityWithCurrentClub(player.PlayerId);
    const int patience = ByLevel(hidden.AmbitionDiscreteValue(), 8, 4, 0)
                         + ByLevel(hidden.HandlingPressureDiscreteValue(), 0, 1, 2)
                         + ByCompatibility(fit, 2, 1, 0);
    return {results,
            std::max(ByLevel(hidden.AmbitionDiscreteValue(), -1, 2, 3), ByCompatibility(fit, 0, 4, 8)),
            static_cast<int>(std::ceil(patience / 3.0))};
}

ClubStatusMood ConcernChecks::GetClubStatusMood(const PlayerData& player, bool wasRelegated) {
    const int id = player.PlayerId;
    const bool loyal = player.HiddenAttributes.LoyaltyDiscreteValue() == High;
    ClubStatusMood mood;
    mood.WasRelegated = wasRelegated;
    mood.WithClubStatus = mood.AfterRelegation = Player::IsHappyWithClubStatus(id, player.ClubId);
    if (mood.WasRelegated && std::ranges::count(Club::GetTopPlayers(player.ClubId, 5), id)) {
        if (player.HiddenAttributes.AmbitionDiscreteValue() == High || (!loyal && GivesUpOnClub(player)))
            mood.AfterRelegation = VeryUnhappy;
    }
    mood.AfterTransferBan =
        player.IsTransferBanned() ? std::min(mood.AfterRelegation, Indifferent) : mood.AfterRelegation;
    mood.AfterLoyalty = mood.AfterTransferBan == VeryHappy && !loyal ? Happy : mood.AfterTransferBan;
    mood.AfterColourCode =
        RGYBCodeHelpers::GetPlayerCompatibilityWithCurrentClub(player.PlayerId) != RGYBCompatibility::High
            ? std::max(mood.AfterLoyalty, Indifferent)
            : mood.AfterLoyalty;
    mood.AfterSpotlight = AdjustDecisionIfSpotlightPlayer(id, mood.AfterColourCode);
    return mood;
}

ColourCodeMood ConcernChecks::GetColourCodeMood(const PlayerData& player) {
    static constexpr PlayerConcernSummary moods[] = {Happy, Indifferent, Unhappy};
    const PlayerConcernSummary mood =
        moods[static_cast<int>(RGYBCodeHelpers::GetPlayerCompatibilityWithCurrentClub(player.PlayerId))];
    return {mood, AdjustDecisionIfSpotlightPlayer(player.PlayerId, mood)};
}

PlayerConcernSummary ConcernChecks::GetFormMood(const PlayerData& player, float performance) {
    const AttributeDiscreteValue ambition = player.HiddenAttributes.AmbitionDiscreteValue();
    const AttributeDiscreteValue pressure = player.HiddenAttributes.HandlingPressureDiscreteValue();
    const float least = ambition == High || pressure == Low        ? 6.5f
                        : ambition == Medium || pressure == Medium ? 6.25f
                                                                   : 6.0f;
    if (performance >= 8) return Happy;
    return performance > 0 && performance < least ? Unhappy : Indifferent;
}

WageMood ConcernChecks::GetWageMood(const PlayerData& player) {
    const int wage = player.ContractWage, expected = GetExpectedWage(player.PlayerId);
    const float discount = player.Concerns.ClubStatus.IsHappy()
                               ? 0.2f * static_cast<float>(player.HiddenAttributes.Loyalty) / 10
                               : 0;
    const float acceptable = (1 - discount) * static_cast<float>(expected);
    const float generous = static_cast<float>(expected) * 1.1f;
    const bool tooLow = acceptable > static_cast<float>(wage) && expected - wage > 999;
    return {tooLow                                 ? Unhappy
            : static_cast<float>(wage) >= generous ? Happy
                                                   : Indifferent,
            expected, acceptable, generous};
}

float ConcernChecks::GetAveragePerformance(const PlayerData& player) {
    if (!IsOurs(player.PlayerId))
        return PlayerCareerStats::GetLastMonthLeagueStats(player.PlayerId).GetAveragePerformance(2);
    const DateTime now = Game::instance->CurrentDate;
    return AveragePerformance(player.PlayerId,
                              Club::GetFullFixturesInRange(player.ClubId, now.addDays(-31), now));
}

void ConcernChecks::CheckContractWage(int playerID) {
    PlayerData& player = Player::Get(playerID);
    PlayerConcern& concern = player.Concerns.ContractWage;
    if (player.IsTransferBanned()) return;
    const PlayerConcernSummary mood = GetWageMood(player).Mood;
    if (mood != Unhappy) return concern.UpdateConcern(playerID, static_cast<int>(mood) - 2);
    if ((IsOurs(playerID) && HasRecentlySignedContract(playerID)) || concern.HasPromiseGracePeriod(playerID))
        return;
    concern.IncreaseConcern(playerID);
    CheckOnPromises(playerID, ConcernType::ContractWage);
}

void ConcernChecks::RunForClub(ConcernType type, short clubID) {
    const PlayerSquad* squad = Club::GetPlayers(clubID);
    if (!squad) return;
    const bool ours = clubID == Game::GetCurrentUserClubID();
    const std::vector<PlayerData*> players = Player::GetAll(squad->players);
    const auto forEach = [&](bool alsoLoaned, auto check) {
        for (PlayerData* player : players) {
            if (ours) ForgetTimeBeforeUser(*player);
            if (alsoLoaned || !player->IsLoanedToClub()) check(*player);
        }
    };

    switch (type) {
    case ConcernType::SquadStatus:
        forEach(false, [&](PlayerData& player) {
            ours ? CheckOwnSquadStatus(player, *Player::GetStatus(player.PlayerId))
                 : CheckSquadStatus(player);
        });
        if (ours) RunForClub(ConcernType::PlayerPromise, clubID); // who has his place takes his letter back
        return;
    case ConcernType::GameTime:
        if (!ours) return;
        return forEach(false, [](PlayerData& player) {
            PlayerStatusInfo& status = *Player::GetStatus(player.PlayerId);
            player.IsInjured() ? PutOffPromisedGameTime(status) : CheckGameTime(player, status);
        });
    case ConcernType::ClubStatus:
        return forEach(false, [wasRelegated = WasRelegated(clubID)](PlayerData& player) {
            CheckClubStatus(player, wasRelegated);
        });
    case ConcernType::ContractWage:
        return forEach(false, [](PlayerData& player) { CheckContractWage(player.PlayerId); });
    case ConcernType::ClubResults:
        if (const std::optional<LeagueResults> results = GetLeagueResults(clubID))
            forEach(true, [&](PlayerData& player) { CheckClubResults(player, *results); });
        return;
    case ConcernType::PlayerForm: {
        const DateTime now = Game::instance->CurrentDate;
        const auto fixtures =
            ours ? Club::GetFullFixturesInRange(clubID, now.addDays(-31), now) : std::vector<FixtureRef>{};
        return forEach(true, [&](PlayerData& player) {
            const int id = player.PlayerId;
            if (ours) {
                CheckForm(player, Player::GetStatus(id)->Concerns.PlayerFormExtra,
                          AveragePerformance(id, fixtures));
            } else {
                CheckForm(player, player.Concerns.PlayerForm,
                          PlayerCareerStats::GetLastMonthLeagueStats(id).GetAveragePerformance(2));
            }
        });
    }
    case ConcernType::ColourCode:
        return forEach(true, CheckColourCode);
    case ConcernType::PlayerPromise:
        if (!ours) return;
        return forEach(false, [](PlayerData& player) {
            if (auto* promises = Player::GetPromiseManager(player.PlayerId))
                promises->Process(player.PlayerId);
        });
    }
}

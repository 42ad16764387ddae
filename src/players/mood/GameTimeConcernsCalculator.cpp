#include "players/mood/GameTimeConcernsCalculator.h"

#include "club/ManagerData.h"
#include "competitions/Fixture.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"

#include <algorithm>

namespace {

using enum ePlayerSquadStatus;

constexpr int GamesForTooLittle = 10;
constexpr int GamesForTooMuch = 20;
constexpr int RecentGames = 5;
constexpr float FullAppearance = 55; // minutes

struct Share {
    float min, max;
};

Share ExpectedShare(const PlayerData& player, ePlayerSquadStatus status) {
    if (player.IsGoalKeeper())
        return status == KeyPlayer || status == FirstTeam ? Share{0.8f, 1} : Share{0, 0.8f};
    switch (status) {
    case KeyPlayer:
        return {0.8f, 1};
    case FirstTeam:
        return {0.65f, 0.8f};
    case Rotation:
        return {0.33f, 0.65f};
    case Backup:
        return {0.15f, 0.33f};
    default:
        return {0, 0.33f};
    }
}

float Leeway(const PlayerData& player) {
    const PlayerHiddenAttributes& hidden = player.HiddenAttributes;
    return static_cast<float>(10 + hidden.Loyalty - hidden.Ambition) * 0.5f / 100;
}

float Most(const PlayerData& player, ePlayerSquadStatus status) {
    return ExpectedShare(player, status).max + Leeway(player);
}

// From where he has come back
std::vector<Transfer> EndedLoans(int playerID) {
    const PlayerData& player = Player::Get(playerID);
    if (!std::ranges::count(player.PreviousClubs, player.ClubId)) return {}; // he was never away
    std::vector<Transfer> moves = SQLiteService::GetTransfers(playerID);
    const std::vector<Transfer>& latest = Transfers::GetInstance().historyManager.transferHistory;
    moves.insert(moves.end(), latest.begin(), latest.end());
    std::erase_if(moves, [&](const Transfer& move) {
        return move.PlayersIn != playerID || move.ClubIDOld != player.ClubId
               || move.Amount != TransferBid::LOAN_AMOUNT;
    });
    return moves;
}

// The matches of his club in which he could have played.
std::vector<Club::PlayedFixtureDetails> MatchesOf(int playerID) {
    const std::vector<Transfer> loans = EndedLoans(playerID);
    std::vector<Club::PlayedFixtureDetails> matches = Club::GetPlayedFixtures(
        Player::GetClubID(playerID), GameTimeConcernsCalculator::GetPlayerSeasonStartDate(playerID),
        Game::instance->CurrentDate);
    std::erase_if(matches, [&](const Club::PlayedFixtureDetails& match) {
        const auto wasLent = [time = match.fixturetime](const Transfer& loan) {
            return time >= loan.Date && time < loan.LoanEndDate;
        };
        return match.fixture->competitiontype == Constants::CONST_COMPETITION_TYPE_FRIENDLY
               || std::ranges::any_of(loans, wasLent);
    });
    return matches;
}

int PossibleGames(int playerID) {
    return GameTimeConcernsCalculator::CountMatches(playerID).fit;
}

} // namespace

GameTimeConcernsCalculator::Matches GameTimeConcernsCalculator::CountMatches(int playerID) {
    Matches matches;
    for (const Club::PlayedFixtureDetails& match : MatchesOf(playerID)) {
        const bool hasPlayed = match.fixture->MinsForPlayer(playerID) > 0; // also where he was hurt
        if (!hasPlayed && Player::WasInjured(playerID, match.fixturetime)) continue;
        ++matches.fit;
        if (!hasPlayed) continue;
        ++matches.played;
        matches.begun +=
            std::ranges::any_of(match.fixture->fixtureClubs, [playerID](const FixtureClub& club) {
                const int place = club.TeamPosition(playerID);
                return place >= 0 && club.playerData[place].timeStarted == 0;
            });
    }
    return matches;
}

float GameTimeConcernsCalculator::GetMinExpectedRatioOfMinutesForPlayer(const PlayerData& player) {
    return std::max(0.0f, ExpectedShare(player, player.SquadStatus).min - Leeway(player));
}
float GameTimeConcernsCalculator::GetMaxExpectedRatioOfMinutesForPlayer(const PlayerData& player) {
    return Most(player, player.SquadStatus);
}

DateTime GameTimeConcernsCalculator::GetPlayerSeasonStartDate(int playerID) {
    const PlayerData& player = Player::Get(playerID);
    const int association = Game::GetCurrentUserClubAssociation();
    const DateTime season =
        Association::GetSeasonStartDate(association, Association::GetCurrentSeasonID(association));
    const DateTime manager = ManagerData::GetCurrentJobStartDate(Club::GetManagerID(player.ClubId));
    return std::max({season, manager, player.LastTransferDate});
}

float GameTimeConcernsCalculator::GetSeasonActualGameTimeRatio(int playerID) {
    const Matches matches = CountMatches(playerID); // a substitute's count half
    return matches.fit == 0 ? 0 : static_cast<float>(matches.begun + matches.played) / (2.0f * matches.fit);
}

float GameTimeConcernsCalculator::GetRecentActualGameTimeRatio(int playerID) {
    std::vector<Club::PlayedFixtureDetails> matches = MatchesOf(playerID);
    if (matches.empty()) return 0;
    std::ranges::stable_sort(matches, std::greater{}, &Club::PlayedFixtureDetails::fixturetime);
    if (matches.size() > RecentGames) matches.resize(RecentGames);
    float share = 0;
    for (const auto& match : matches) {
        share += std::clamp(static_cast<float>(match.fixture->MinsForPlayer(playerID)) / FullAppearance, 0.0f,
                            1.0f);
    }
    return share / static_cast<float>(matches.size());
}

bool GameTimeConcernsCalculator::EnoughGamesForTooLittleGameTime(int playerID) {
    return PossibleGames(playerID) >= GamesForTooLittle;
}

ePlayerSquadStatus GameTimeConcernsCalculator::GetExpectedSquadStatusFromPlayerGameTime(int playerID) {
    const PlayerData& player = Player::Get(playerID);
    const float played = GetSeasonActualGameTimeRatio(playerID);
    if (played > Most(player, FirstTeam)) return KeyPlayer;
    if (played > Most(player, Rotation)) return FirstTeam;
    return played > Most(player, Backup) ? Rotation : Backup;
}

bool GameTimeConcernsCalculator::IsGameTimeTooHighForSquadStatus(int playerID) {
    using enum AttributeDiscreteValue;
    const PlayerData& player = Player::Get(playerID);
    const AttributeDiscreteValue ambition = player.HiddenAttributes.AmbitionDiscreteValue();
    if (player.SquadStatus == KeyPlayer || ambition == Low) return false;
    if (player.HiddenAttributes.HandlingPressureDiscreteValue() == Low) return false;
    if (ambition != High && player.HiddenAttributes.LoyaltyDiscreteValue() != Low) return false;
    if (PossibleGames(playerID) < GamesForTooMuch) return false;
    if (GetSeasonActualGameTimeRatio(playerID) < GetMaxExpectedRatioOfMinutesForPlayer(player)) return false;
    ePlayerSquadStatus justified = GetExpectedSquadStatusFromPlayerGameTime(playerID);
    if (PlayerSquadStatus::Compare(justified, Rotation) > 0) justified = Rotation;
    return PlayerSquadStatus::Compare(justified, player.SquadStatus) > 0;
}

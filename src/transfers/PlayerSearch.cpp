#include "transfers/PlayerSearch.h"

#include "core/PlayerConstants.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "profile/ChallengeController.h"
#include "tactics/SlotPositions.h"
#include "transfers/LoanManager.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"
#include "world/Club.h"
#include "world/CountryData.h"

#include <algorithm>
#include <array>

namespace {

constexpr double DaysOfMonth = 30.44;

template <class Test>
std::vector<int> Find(Test isWanted) {
    std::vector<int> found;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (!player.GetRetired() && isWanted(player)) found.push_back(id);
    }
    return Player::MostValuableFirst(found);
}

bool HasStatus(const PlayerData& player, eTransferSearchStatus status) {
    const Transfers& market = Transfers::GetInstance();
    const int id = player.PlayerId;
    const bool hasClub = player.ClubId != 0;
    const auto isListed = [&] { return market.IsPlayerOnTransferList(id, true); };
    const auto isLoanListed = [&] { return market.transferListManager.isPlayerOnLoanList(id); };
    switch (status) {
    case eTransferSearchStatus::NotListed:
        return hasClub && !isListed() && !isLoanListed();
    case eTransferSearchStatus::Listed:
        return hasClub && isListed();
    case eTransferSearchStatus::LoanListed:
        return hasClub && isLoanListed();
    case eTransferSearchStatus::FreeAgent:
        return !hasClub;
    default:
        return true;
    }
}

bool IsWithin(int value, int least, int most) {
    return value >= least && value <= most;
}

} // namespace

std::vector<int> PlayerSearch::Search() const {
    const Game& game = *Game::instance;
    const int positions = MaskOf(selectedPositions);
    const short ownClub = Game::GetCurrentUserClubID();
    const int ownRating = Club::GetAverageRating(ownClub);
    const bool onLoan = TransferSearchStatus == eTransferSearchStatus::LoanListed;
    const auto wouldJoin = [&](const PlayerData& player) {
        const int id = player.PlayerId;
        return player.ClubId != ownClub && !ChallengeController::TransferLimitationApplies(id)
               && (onLoan ? LoanManager::GetAnswer(ownClub, id) == eBidStatus::ACCEPTED_FINALISED
                          : Player::canGoToUser(id, ownRating));
    };
    // What is cheap to know is asked first.
    return Find([&](const PlayerData& player) {
        return (natID == 0 || player.CountryDataID == natID)
               && (positions == 0 || (player.Position & positions) != 0)
               && (roleID == 0 || player.GetDescription() == roleID)
               && (clubID == 0 || player.ClubId == clubID)
               && (countryID == 0 || Club::GetAssociationID(player.ClubId) == countryID)
               && (leagueID == 0 || Club::GetLeagueDataId(player.ClubId) == leagueID)
               && (player.ContractExpiryDate - game.CurrentDate).totalDays() / DaysOfMonth
                      <= maxContractMonths
               && IsWithin(player.Age(), minAge, maxAge) && HasStatus(player, TransferSearchStatus)
               && IsWithin(toInt(player.GetValue()), minVal, maxVal)
               && IsWithin(Player::GetDisplayRating(player.PlayerId), minRating, maxRating)
               && !YouthAcademy::IsInIntake(player.PlayerId) && (!interestedOnly || wouldJoin(player));
    });
}

int PlayerSearch::MaskOf(const std::vector<int>& positions) {
    constexpr int wide = Constants::PLAYER_POS_ML | Constants::PLAYER_POS_MR;
    constexpr std::array<FormationPosData, 2> theirPlaces = {{{0, 5}, {6, 5}}};
    int mask = 0;
    for (int position : positions) mask |= position;
    const auto playsWide = [](const auto& player) { return (player.second.Position & wide) != 0; };
    if (!(mask & wide) || std::ranges::any_of(Game::instance->g_PlayerData, playsWide)) return mask;
    int meant = mask;
    for (int taken : FormationData::PositionsOf(theirPlaces)) {
        if (taken & mask & wide) meant |= taken;
    }
    return meant;
}

std::vector<int> PlayerSearch::SearchByName() const {
    return Find([&](const PlayerData& player) { return player.NameContains(searchString); });
}

std::vector<int> PlayerSearch::GetCountries() {
    const Game& game = *Game::instance;
    std::vector<int> countries;
    for (const auto& [id, country] : game.g_CountryData) {
        if (country.Popular && !game.getLeagueIDsForAssoc(id).empty()) countries.push_back(id);
    }
    CountryData::SortByName(countries);
    return countries;
}

std::vector<int> PlayerSearch::GetNationalities() {
    constexpr int enough = 25;
    Dictionary<int, int> players;
    for (const auto& [id, player] : Game::instance->g_PlayerData) ++players[player.CountryDataID];
    std::vector<int> countries;
    for (const auto& [country, count] : players) {
        if (count >= enough) countries.push_back(country);
    }
    CountryData::SortByName(countries);
    return countries;
}

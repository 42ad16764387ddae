#include "development/Scout.h"

#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/PlayerConstants.h"
#include "core/ScoutingConstants.h"
#include "development/Scouting.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/ability/Attributes.h"
#include "players/squad/PlayerSquad.h"
#include "profile/ChallengeController.h"
#include "transfers/PlayerSearch.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <cmath>

using namespace Constants;

// --- How he judges

int ScoutDescriptions::Encode() const {
    return (potential & 255) << 8 | (rating & 255);
}
ScoutDescriptions ScoutDescriptions::Decode(int prediction) {
    return {prediction & 255, prediction >> 8 & 255};
}

Scout::Bands Scout::Bands::OfUsersClub() {
    constexpr int Side = 11, Squad = 24, LeastWidth = 5;
    const short club = Game::GetCurrentUserClubID();
    const Club::ClubMinMaxRating side = Club::GetPlayersMaxMinRating(club, 0, Side);
    const Club::ClubMinMaxRating others =
        Club::GetPlayersMaxMinRating(club, Side, std::min(Squad, Club::GetNumPlayers(club)));
    const Club::ClubMinMaxRating best = Club::GetPlayersMaxMinRating(club, 0, 1);
    return {side.Min, std::max(side.Max + 3, side.Min + LeastWidth), others.Min, others.Max, best.Max + 4};
}

Scout Scout::OnAssignment(int id, bool paid) {
    return {id, paid ? 12 : 8, paid ? 0 : 2, paid ? 1 : 3, Bands::OfUsersClub()};
}

// The upper half of his scale is for the regulars.
Scout Scout::Coach() {
    Scout coach = OnAssignment(0, false);
    Bands& bands = coach.bands;
    bands.startingMinRating = bands.squadMinRating = 2 * bands.startingMinRating - bands.startingMaxRating;
    return coach;
}

int Scout::GetMaxPotentialEstimate(int rating, int positions, int age) {
    struct Allowance {
        int age;
        int outfield;
        int keeper;
    };
    constexpr Allowance allowances[] = {{30, 4, 5}, {28, 5, 7}, {27, 6, 8}, {26, 7, 9}, {0, 99, 99}};
    const Allowance& row =
        *std::ranges::find_if(allowances, [&](const Allowance& allowance) { return age >= allowance.age; });
    const int ofTheBest = rating > 89 ? -3 : rating > 84 ? -2 : rating > 79 ? -1 : 0;
    const bool isKeeper = positions & PLAYER_POS_GK;
    return std::min(CONST_PLAYER_MAX_RATING, rating + (isKeeper ? row.keeper : row.outfield) + ofTheBest);
}

// From 2 for the upper quarter of a band down to 5; 1 is world class anywhere.
int Scout::GetPlayerRatingRelativeStrength(int estimate, int minimum, int maximum) {
    constexpr int WorldClass = 93, Weakest = 5;
    if (estimate < minimum) return -1;
    if (estimate > WorldClass) return 1;
    const float step = static_cast<float>(maximum - minimum) * 0.25f;
    float threshold = static_cast<float>(maximum);
    for (int strength = 2; strength < Weakest; ++strength) {
        threshold -= step;
        if (estimate >= roundHalfEven(threshold)) return strength;
    }
    return Weakest;
}

int Scout::Recommend(int rating, int potential, int age) const {
    constexpr int OldestTalent = 23;
    const auto isBetween = [](int value, int from, int to) { return from <= value && value <= to; };
    if (isBetween(rating, bands.startingMinRating, bands.startingMaxRating))
        return CONST_SCOUT_FOR_STARTING_LINEUP;
    if (isBetween(rating, bands.squadMinRating, bands.squadMaxRating)) return CONST_SCOUT_FOR_SQUAD;
    if (isBetween(potential, bands.squadMinRating, bands.youthMaxRating) && age <= OldestTalent)
        return CONST_SCOUT_FOR_YOUTH_TEAM;
    const bool isTooGood = rating > bands.startingMaxRating || potential > bands.youthMaxRating;
    return isTooGood ? CONST_SCOUT_TOO_GOOD_FOR_CLUB : CONST_SCOUT_NOT_GOOD_ENOUGH;
}

// Of the potential he speaks only when there is more to say of it than of today's rating.
ScoutSearchPlayer Scout::Judge(int rating, int potential, int age) const {
    constexpr int OldestToGrow = 26;
    ScoutSearchPlayer opinion;
    opinion.recommendation = Recommend(rating, potential, age);
    if (opinion.recommendation == CONST_SCOUT_NOT_GOOD_ENOUGH) return opinion;

    ScoutDescriptions says;
    if (opinion.recommendation == CONST_SCOUT_FOR_YOUTH_TEAM || age <= OldestToGrow) {
        const int strength =
            GetPlayerRatingRelativeStrength(potential, bands.startingMinRating, bands.startingMaxRating);
        says.potential = strength < 0 ? CONST_SCOUT_REPORT_DECENT : strength;
    }
    if (opinion.recommendation == CONST_SCOUT_FOR_STARTING_LINEUP) {
        says.rating =
            GetPlayerRatingRelativeStrength(rating, bands.startingMinRating, bands.startingMaxRating);
        if (says.rating <= says.potential) says.potential = 0;
    } else if (opinion.recommendation == CONST_SCOUT_FOR_SQUAD) {
        says.rating = GetPlayerRatingRelativeStrength(rating, bands.squadMinRating, bands.squadMaxRating);
    }
    opinion.prediction = says.Encode();
    return opinion;
}

ScoutSearchPlayer Scout::AnalysePlayer(int playerID, const std::vector<int>& preferredAttributes) const {
    Game& game = *Game::instance;
    const PlayerData& player = Player::Get(playerID);
    const int rating = player.GetRating(game.CurrentDate.addMonths(ratingForesightMonths));
    const int age = player.Age(), most = GetMaxPotentialEstimate(rating, player.Position, age);

    const SeededDraw draw(game.Random, ShortSeed((std::int64_t(playerID) + id) * 1234));
    const auto estimate = [&](int value, int error) {
        return value + game.Random.GetRand() % (2 * error + 1) - error;
    };
    const int ratingEstimate = estimate(rating, ratingMarginOfError);
    ScoutSearchPlayer found;
    found.recommendation = CONST_SCOUT_TOO_GOOD_FOR_CLUB;
    for (int look = 0; look < 2; ++look) {
        const int potential = estimate(player.Potential, potentialMarginOfError);
        const ScoutSearchPlayer opinion =
            Judge(ratingEstimate, potential < rating ? rating : std::min(potential, most), age);
        found.recommendation = std::max(found.recommendation, opinion.recommendation);
        found.prediction = std::max(found.prediction, opinion.prediction);
    }
    found.playerid = playerID;
    found.rating = rating;
    SetPotentialRange(found, player.Potential);
    SetRatingRange(found, rating);
    found.recommendationAttributes =
        found.recommendation >= 0 && PlayerHasRequiredAttributes(playerID, preferredAttributes);
    return found;
}

std::pair<int, int> Scout::RangeAround(int playerID, int value, int width) {
    const int half = width / 2;
    Rand always(ShortSeed(Game::instance->Seed + playerID + value)); // one club has one opinion
    const int lower = value - half - std::clamp(always.Int(6) - 3, -half, half);
    const PlayerData& player = Player::Get(playerID);
    return {Attributes::GetShownRating(player, lower), Attributes::GetShownRating(player, lower + width)};
}

void Scout::SetPotentialRange(ScoutSearchPlayer& player, int potential) {
    const auto [lower, higher] = RangeAround(player.playerid, potential, Scouting::GetScoutPotentialRange());
    player.lowerPotential = lower;
    player.higherPotential = higher;
}

void Scout::SetRatingRange(ScoutSearchPlayer& player, int rating) {
    const auto [lower, higher] = RangeAround(player.playerid, rating, Scouting::GetScoutRatingRange());
    player.lowerRating = lower;
    player.higherRating = higher;
}

namespace {

// Above his average, and not hidden from a scout's eye
std::vector<int> StrongPointsOf(int playerID) {
    constexpr float ScoutsEye = 0.7f;
    const PlayerAttributes his = Attributes::SetAttributesForPlayer(playerID);
    const std::vector<int> hidden = Attributes::GetAttributesAffectedByFogOfWar(
        playerID, Player::GetRating(playerID), his.isKeeper, ScoutsEye, his.attrsDisplay);
    double sum = 0;
    int count = 0;
    for (const double value : his.attrs) {
        sum += value;
        count += value > 0;
    }
    const double average = std::ceil(sum / std::max(count, 1));
    std::vector<int> points;
    for (int id = 0; id < static_cast<int>(his.attrs.size()); ++id) {
        if (his.attrs[id] >= average && !std::ranges::count(hidden, id)) points.push_back(id);
    }
    return points;
}

} // namespace

bool Scout::PlayerHasRequiredAttributes(int playerID, const std::vector<int>& attributes) {
    if (attributes.empty()) return true;
    const std::vector<int> points = StrongPointsOf(playerID);
    return std::ranges::all_of(attributes, [&](int id) { return std::ranges::count(points, id) > 0; });
}

std::vector<int> Scout::GetStrongPoints(int positions) {
    constexpr std::size_t Looks = 100; // what none of so many has, a scout would hardly find
    std::vector<int> players, points;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        const bool playsThere = positions == 0 || (player.Position & positions) != 0;
        const bool isOfTheKind = player.IsGoalKeeper() == (positions == PLAYER_POS_GK);
        if (playsThere && isOfTheKind && !player.GetRetired()) players.push_back(id);
    }
    for (std::size_t i = 0; i < players.size(); i += players.size() / Looks + 1) {
        for (const int point : StrongPointsOf(players[i])) {
            if (!std::ranges::count(points, point)) points.push_back(point);
        }
    }
    return points;
}

// --- Whom he finds

namespace {

int LongestContract(int choice) { // months, 0 for any
    constexpr int months[] = {0, 3, 6, 12, 18, 24};
    return choice >= 0 && choice < static_cast<int>(std::size(months)) ? months[choice] : 0;
}

bool MatchesContract(int playerID, int choice) {
    constexpr int DaysOfMonth = 30;
    const int longest = LongestContract(choice);
    return longest == 0
           || static_cast<int>(Player::GetDaysRemainingOnContract(playerID)) / DaysOfMonth <= longest;
}

bool MatchesStatus(int playerID, short club, TransferStatusScoutTypes status) {
    const bool isForSale = club != 0 && Transfers::GetInstance().IsPlayerOnTransferList(playerID, true);
    const bool isForLoan = club != 0 && Player::IsOnLoanList(playerID);
    switch (status) {
    case TransferStatusScoutTypes::NOT_LISTED:
        return club != 0 && !isForSale && !isForLoan;
    case TransferStatusScoutTypes::LOAN_LISTED:
        return isForLoan;
    case TransferStatusScoutTypes::TRANSFER_LISTED:
        return isForSale;
    case TransferStatusScoutTypes::FREE_AGENT:
        return club == 0;
    case TransferStatusScoutTypes::ANY:
        break;
    }
    return true;
}

// The top of a scale means "or more".
template <class Number>
bool MatchesRange(Number value, const std::array<Number, 2>& range, Number top) {
    return range[1] == 0 || (range[0] <= value && (value <= range[1] || range[1] >= top));
}

bool IsMatch(int playerID, const ScoutingOptions& wanted, int positions, int usersAverage) {
    const Game& game = *Game::instance;
    const PlayerData& player = Player::Get(playerID);
    const short club = player.OwnerClubId(), users = Game::GetCurrentUserClubID();
    return club != users && (positions == 0 || (player.Position & positions))
           && (wanted.attributes.empty() || player.IsGoalKeeper() == wanted.IsForKeepers())
           && (wanted.nationality == 0 || player.CountryDataID == wanted.nationality)
           && (wanted.league == 0 || Club::GetLeagueDataId(club) == wanted.league)
           && MatchesRange<int>(player.Age(), wanted.age, ScoutingOptions::TopAge)
           && MatchesContract(playerID, wanted.contractLength)
           && MatchesStatus(playerID, club, wanted.transferStatus)
           && !game.g_scouting->PlayersScouted.contains(playerID)
           && MatchesRange<double>(player.GetValue(), wanted.value, ScoutingOptions::TopValue)
           && !ChallengeController::TransferLimitationApplies(playerID)
           && Player::canGoToUser(playerID, usersAverage);
}

std::vector<int> CountriesAroundUser() {
    constexpr int FreeAgents = 2;
    const int continent = CountryData::GetContinent(Game::GetCurrentUserClubAssociation());
    std::vector<int> countries;
    for (const auto& [id, country] : Game::instance->g_CountryData) {
        if (country.Popular && country.Continent == continent) countries.push_back(id);
    }
    countries.push_back(FreeAgents);
    return countries;
}

std::vector<int> PoolOf(const ScoutSearch& search) {
    const ScoutingOptions& options = search.options;
    if (search.type == ScoutAssignmentTypes::Club) return PlayerSquad::AllPlayers(options.club);
    if (search.type == ScoutAssignmentTypes::League) {
        const LeagueData* league = Game::instance->g_LeagueData.find(options.league);
        return league ? PlayerSquad::PlayersOf(league->ClubIDs) : std::vector<int>{};
    }
    std::vector<int> pool;
    for (const int country : options.country.empty() ? CountriesAroundUser() : options.country) {
        const std::vector<int> players = Association::GetPlayerList(country);
        pool.insert(pool.end(), players.begin(), players.end());
    }
    return pool;
}

// The two best, and then whoever comes to his mind.
void Pick(std::vector<ScoutSearchPlayer>& candidates, int wanted, std::vector<ScoutSearchPlayer>& report) {
    std::ranges::stable_sort(candidates, std::greater{}, &ScoutSearchPlayer::rating);
    for (int pick = 0; static_cast<int>(report.size()) < wanted && !candidates.empty(); ++pick) {
        const int count = static_cast<int>(candidates.size());
        const int place = pick < 2 ? 0 : Game::instance->Random.GetRand(count) & 255;
        report.push_back(candidates[place]);
        candidates.erase(candidates.begin() + place);
    }
}

} // namespace

std::vector<ScoutSearchPlayer> Scout::FindPlayers(const ScoutSearch& search) const {
    const int average = Club::GetAverageRating(Game::GetCurrentUserClubID());
    const int wanted =
        Scouting::GetResultsAmount(Facilities::GetFacilityLevel(FacilityManager::ScoutingNetwork));
    const int positions = PlayerSearch::MaskOf(search.options.positions);
    std::vector<int> pool = PoolOf(search);
    Shuffle(pool, Game::instance->Random);

    std::vector<ScoutSearchPlayer> near, far; // of the strength of the user's side
    for (const int player : pool) {
        if (static_cast<int>(near.size()) == wanted) break;
        if (!IsMatch(player, search.options, positions, average)) continue;
        const ScoutSearchPlayer found = AnalysePlayer(player, search.options.attributes);
        const std::vector<int>& purposes = search.options.scoutfor;
        if (!purposes.empty() && !std::ranges::count(purposes, found.recommendation)) continue;
        if (!search.options.attributes.empty() && !found.recommendationAttributes) continue;
        const int rating = Player::GetRating(player);
        (average - 5 < rating && rating < average + 10 ? near : far).push_back(found);
    }
    std::vector<ScoutSearchPlayer> report;
    Pick(near, wanted, report);
    Pick(far, wanted, report);
    return report;
}

void Scout::Process(ScoutSearch& search) const {
    Game& game = *Game::instance;
    if (search.type != ScoutAssignmentTypes::Player) {
        search.results = FindPlayers(search);
    } else if (const int player = search.id[0]; !Player::Get(player).GetRetired()) {
        search.results = {AnalysePlayer(player)};
    }
    search.dateend = game.CurrentDate;
    for (const ScoutSearchPlayer& found : search.results)
        game.g_scouting->PlayersScouted[found.playerid] = {search.dateend, 1};
}

// How strong a club is, and what its league may expect of it.
#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/Numbers.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <ranges>

namespace {

template <class Rate>
std::vector<int> BestFirst(short club, Rate rate) {
    std::vector<int> values;
    if (const PlayerSquad* squad = Club::GetPlayers(club)) {
        for (int id : squad->players) values.push_back(rate(id));
    }
    std::ranges::sort(values, std::greater{});
    return values;
}

// The cached ratings of the best players, who stand last in every squad.
std::vector<int> BestQuickRatings(short club, int count) {
    std::vector<int> ratings;
    if (const PlayerSquad* squad = Club::GetPlayers(club)) {
        for (int id : squad->players | std::views::reverse | std::views::take(count))
            ratings.push_back(Player::GetRatingQuick(id));
    }
    return ratings;
}

// The mean of the best; 0 for none.
float MeanOfBest(const std::vector<int>& values, int count) {
    const int n = std::min(static_cast<int>(values.size()), count);
    float sum = 0;
    for (int i = 0; i < n; ++i) sum += static_cast<float>(values[i]);
    return n == 0 ? 0 : sum / static_cast<float>(n);
}

// The mean of BestQuickRatings, as often asked as nothing else; 0 for none.
float MeanOfEleven(short club) {
    const PlayerSquad* squad = Club::GetPlayers(club);
    if (!squad || squad->players.empty()) return 0;
    int sum = 0, count = 0;
    for (int id : squad->players | std::views::reverse | std::views::take(11)) {
        sum += Player::GetRatingQuick(id);
        ++count;
    }
    return static_cast<float>(sum) / static_cast<float>(count);
}

const ChosenLeague* LeagueOf(short club) {
    const ChosenLeague* league = Game::instance->g_season->GetLeague(Club::GetLeagueDataId(club));
    return league && league->GetClubIDIndex(club) >= 0 ? league : nullptr;
}

} // namespace

byte Club::GetAverageRating(short clubid, bool forceAccuratePlayerRating) {
    const bool accurate = forceAccuratePlayerRating || clubid == Game::GetCurrentUserClubID();
    const float mean = accurate
                           ? MeanOfBest(BestFirst(clubid, [](int id) { return Player::GetRating(id); }), 11)
                           : MeanOfEleven(clubid);
    return mean == 0 ? byte{PlayerData::MinRating} : static_cast<byte>(roundHalfEven(mean));
}

float Club::GetAverageRatingPrecise(short clubid) {
    return MeanOfEleven(clubid);
}

byte Club::GetAverageRatingOrig(short clubid) {
    const Club* club = Game::instance->g_ClubData.find(clubid);
    return club && club->OrigAverageRating != 0 ? club->OrigAverageRating : byte{30};
}

int Club::GetAmbition(short clubid) {
    const Club* club = Game::instance->g_ClubData.find(clubid);
    return club && club->Ambition != 0 ? club->Ambition : GetAverageRatingOrig(clubid);
}

// Good years and lean ones follow each other, and in the long run a club stays what it was. But who goes up
// earns more, and a division has its price: nobody spends much less than is usual there, or much more. Lean
// years don't add up either, or a great club would sell all that it is.
void Club::ReviewAmbition(short clubid, int divisionsUp) {
    constexpr int mostInAYear = 3, promotion = 2, cheapest = 4, dearest = 8;
    constexpr double memory = 0.75;
    const int original = GetAverageRatingOrig(clubid);
    const double lasting = original + memory * (GetAmbition(clubid) - original);
    const int year = Game::instance->Random.GetRand(-mostInAYear, mostInAYear);
    const int usual = LeagueData::GetRatingOrig(GetLeagueDataId(clubid));
    const int ambition = static_cast<int>(std::lround(lasting)) + year + promotion * divisionsUp;
    const int most = usual + dearest, least = std::clamp(original - mostInAYear, usual - cheapest, most);
    Game::instance->g_ClubData.at(clubid).Ambition = static_cast<byte>(std::clamp(ambition, least, most));
}

byte Club::GetTopFifteenTeamRating(short clubid, int chosenPlayers) {
    return static_cast<byte>(MeanOfBest(BestFirst(clubid, Player::GetDisplayRating), chosenPlayers));
}

Club::ClubMinMaxRating Club::GetPlayersMaxMinRating(short clubid, int idxfrom, int idxto) {
    std::vector<int> ratings = BestQuickRatings(clubid, idxto);
    if (static_cast<int>(ratings.size()) < idxto) ratings.resize(idxto, PlayerData::MinRating);
    ClubMinMaxRating window{99, 0};
    for (int place = idxfrom; place < idxto; ++place) {
        window.Min = std::min(window.Min, ratings[place]);
        window.Max = std::max(window.Max, ratings[place]);
    }
    return window;
}

byte Club::GetAveragePotenial(short clubid) {
    std::vector<int> potentials;
    for (int id : GetPlayers(clubid)->players) {
        const PlayerData& player = Player::Get(id);
        if (player.Age() <= PlayerData::YouthPlayerMaxAge) potentials.push_back(player.Potential);
    }
    std::ranges::sort(potentials, std::greater{});
    return static_cast<byte>(MeanOfBest(potentials, 11));
}

int Club::GetAverageAge(short clubid) {
    const PlayerSquad* squad = GetPlayers(clubid);
    if (!squad || squad->players.empty()) return 0;
    int sum = 0;
    for (int id : squad->players) sum += Player::GetAge(id);
    return sum / squad->Count();
}

bool Club::AreSimilarRatedTeams(short clubid1, short clubid2) {
    return std::abs(GetAverageRating(clubid1) - GetAverageRating(clubid2)) <= 1;
}

// --- In its league

short Club::GetNumberOfLeagueGamesPlayed(short clubId) {
    const ChosenLeague* league = LeagueOf(clubId);
    return static_cast<short>(league ? league->GetNumGamesPlayed(clubId) : -1);
}

byte Club::GetSquadRating(short clubId) {
    return GetTopFifteenTeamRating(clubId, 15);
}

byte Club::GetPredictedLeaguePosition(short clubId) {
    return GetPredictedLeaguePosition(clubId, GetSquadRating(clubId));
}

byte Club::GetPredictedLeaguePosition(short clubId, int rating) {
    const ChosenLeague* league = LeagueOf(clubId);
    if (!league) return 0;
    std::vector<std::pair<int, short>> rated;
    for (short club : league->ClubID) {
        if (club != 0) rated.emplace_back(club == clubId ? rating : GetSquadRating(club), club);
    }
    std::ranges::stable_sort(rated, std::greater{}, &std::pair<int, short>::first);
    return static_cast<byte>(std::ranges::find(rated, clubId, &std::pair<int, short>::second)
                             - rated.begin());
}

bool Club::IsKeyGame(short clubid1, short clubid2) {
    const int played = GetNumberOfLeagueGamesPlayed(clubid1);
    const int distance = std::abs(GetPredictedLeaguePosition(clubid1) - GetPredictedLeaguePosition(clubid2));
    return played >= 31 ? distance <= 2 : played >= 16 && distance <= 4;
}

int Club::GetClubPerformanceInLeague(short clubId) {
    const int difference = GetPredictedLeaguePosition(clubId) - LeagueList::GetLeaguePosition(clubId);
    return difference > 2 ? 1 : difference < -2 ? -1 : 0;
}

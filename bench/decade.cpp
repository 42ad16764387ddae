// Many seasons at the strongest club of a country: does the football world stay alive? One line a figure, its
// value at the start and after each season.  bench/run decade [seed] [seasons] [country, "ENG"]
#include "Measure.h"
#include "competitions/SeasonLog.h"
#include "driver/Career.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/TransferBid.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <functional>
#include <map>
#include <numeric>
#include <set>
#include <tuple>

namespace {

using Test = std::function<bool(const PlayerData&)>;

const Game& World() {
    return *Game::instance;
}

double Share(double part, double all) {
    return all == 0 ? 0 : part / all;
}

bool Plays(const PlayerData& player) {
    return !player.GetRetired();
}

std::vector<const PlayerData*> Players(const Test& test) {
    std::vector<const PlayerData*> players;
    for (const auto& [id, player] : World().g_PlayerData) {
        if (Plays(player) && test(player)) players.push_back(&player);
    }
    return players;
}

std::function<double()> Count(const Test& test) {
    return [=] { return static_cast<double>(Players(test).size()); };
}

// --- Squads

double BestEleven() {
    return Club::GetAverageRatingPrecise(Game::GetCurrentUserClubID());
}

std::vector<short> PlayedClubs() {
    std::vector<short> clubs;
    for (const auto& [id, league] : World().g_LeagueData)
        clubs.insert(clubs.end(), league.ClubIDs.begin(), league.ClubIDs.end());
    return clubs;
}

double SmallestSquad() {
    return Club::GetNumPlayers(std::ranges::min(PlayedClubs(), {}, Club::GetNumPlayers));
}
double LargestSquad() {
    return Club::GetNumPlayers(std::ranges::max(PlayedClubs(), {}, Club::GetNumPlayers));
}

double ClubsWithOneKeeper() {
    return static_cast<double>(std::ranges::count_if(PlayedClubs(), [](short club) {
        return std::ranges::count_if(Club::GetPlayers(club)->players,
                                     [](int id) { return Player::Get(id).IsGoalKeeper(); })
               < 2;
    }));
}

double ClubsWithWeakKeeper() {
    constexpr int much = 6; // below the side
    return static_cast<double>(std::ranges::count_if(PlayedClubs(), [](short club) {
        return std::ranges::none_of(Club::GetPlayers(club)->players, [&](int id) {
            return Player::Get(id).IsGoalKeeper()
                   && Player::GetRatingQuick(id) >= Club::GetAverageRating(club) - much;
        });
    }));
}

double StarsOutOfPlace() { // whom nobody expects at a club like theirs
    constexpr int star = 80, above = 10;
    return Count([](const PlayerData& player) {
        return player.ClubId != 0 && player.GetRatingQuick() >= star
               && player.GetRatingQuick() >= Club::GetAverageRatingPrecise(player.ClubId) + above;
    })();
}

double AverageUnplayedSquad() {
    double players = 0, clubs = 0;
    for (const auto& [id, league] : World().g_UnplayableLeagueData) {
        for (short club : league.ClubIDs) players += Club::GetNumPlayers(club);
        clubs += static_cast<double>(league.ClubIDs.size());
    }
    return players / clubs;
}

// --- Who follows the stars of today

double UnderTwentyOnes() {
    double count = 0, clubs = 0;
    for (int association : World().ChosenCountries) {
        for (short club : Association::GetTopDivisionClubs(association)) {
            count += std::ranges::count_if(Club::GetPlayers(club)->players,
                                           [](int id) { return Player::GetAge(id) <= 21; });
            ++clubs;
        }
    }
    return Share(count, clubs);
}

double AgeOfBestFifty() {
    constexpr int best = 50;
    std::vector<const PlayerData*> all = Players(Plays);
    std::ranges::stable_sort(all, std::greater{}, &PlayerData::GetRatingQuick);
    double ages = 0;
    for (int i = 0; i < best; ++i) ages += all[i]->Age();
    return ages / best;
}

// --- Own nationals

double OwnNationals(int association) {
    double own = 0, all = 0;
    for (short club : Association::GetTopDivisionClubs(association)) {
        for (int id : Club::GetPlayers(club)->players) {
            own += Player::GetCountryDataID(id) == association;
            ++all;
        }
    }
    return 100 * Share(own, all);
}

// Of the country whose top division has lost the most, against the start.
double OwnNationalsLost() {
    static std::map<int, double> atStart;
    double most = 0;
    for (int association : World().ChosenCountries) {
        const double now = OwnNationals(association);
        most = std::max(most, atStart.try_emplace(association, now).first->second - now);
    }
    return most;
}

// --- The market

double MedianValue() {
    std::vector<float> values;
    for (const PlayerData* player : Players(Plays)) values.push_back(player->GetValue());
    const auto middle = values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2);
    std::ranges::nth_element(values, middle);
    return *middle / 1e3;
}

double HighestValue() {
    double highest = 0;
    for (const PlayerData* player : Players(Plays)) highest = std::max<double>(highest, player->GetValue());
    return highest / 1e6;
}

// Free agents worth more than a million who would join the user's club.
std::vector<const PlayerData*> Bargains() {
    constexpr float million = 1e6;
    return Players([](const PlayerData& player) {
        return player.ClubId == 0 && player.Status != ePlayerStatus::RESPAWNED && player.GetValue() > million
               && Player::ratingForClub(player.PlayerId, Game::GetCurrentUserClubID()) > 0;
    });
}

double BargainsWorth() {
    double sum = 0;
    for (const PlayerData* player : Bargains()) sum += player->GetValue();
    return sum / 1e6;
}

bool IsIdleStar(const PlayerData& player) {
    if (player.ClubId != 0 || player.Age() >= 30 || player.GetRatingQuick() < 80) return false;
    const FreeAgent* agent =
        World().transferInstance->unattachedPlayerManager.freeAgentManager.allFreeAgentsList.find(
            player.PlayerId);
    const DateTime since = agent ? agent->DateAdded : std::max(World().StartDate, player.RespawnDate);
    return since.addYears(1) < World().CurrentDate;
}

double LoansOfLastYear() {
    const std::vector<Transfer> moves = World().transferInstance->historyManager.History();
    return static_cast<double>(std::ranges::count_if(moves, [](const Transfer& move) {
        return move.Amount == TransferBid::LOAN_AMOUNT && move.Date > World().CurrentDate.addYears(-1);
    }));
}

// --- Names

double Namesakes() {
    std::map<std::tuple<std::string, std::string, int>, int> bearers;
    const std::vector<const PlayerData*> all = Players(Plays);
    for (const PlayerData* player : all)
        ++bearers[{player->Forename, player->Surname, player->CountryDataID}];
    double shared = 0;
    for (const auto& [name, count] : bearers) shared += count > 1 ? count : 0;
    return 100 * Share(shared, static_cast<double>(all.size()));
}

// Of the country that has lost the most of them, against the start.
double SurnamesLeft() {
    constexpr std::size_t large = 100;
    std::map<int, std::set<std::string>> surnames;
    for (const PlayerData* player : Players(Plays)) surnames[player->CountryDataID].insert(player->Surname);
    static const auto atStart = surnames;
    double fewest = 100;
    for (const auto& [country, names] : atStart) {
        if (names.size() < large) continue;
        const auto now = static_cast<double>(surnames[country].size());
        fewest = std::min(fewest, 100 * now / static_cast<double>(names.size()));
    }
    return fewest;
}

// --- How strong the leagues are, and how their seasons end

double LeagueStrength(const LeagueData& league) {
    double sum = 0;
    for (short club : league.ClubIDs) sum += Club::GetAverageRatingPrecise(club);
    return sum / static_cast<double>(league.ClubIDs.size());
}

// The mean ratings of the leagues against the start; `worse` says which change counts.
double MostChangedLeague(const std::function<bool(double, double)>& worse) {
    static std::map<int, double> atStart;
    double most = 0;
    for (const auto* leagues : {&World().g_LeagueData, &World().g_UnplayableLeagueData}) {
        for (const auto& [id, league] : *leagues) {
            const double now = LeagueStrength(league);
            const double change = now - atStart.try_emplace(id, now).first->second;
            if (worse(change, most)) most = change;
        }
    }
    return most;
}

// What the last two seasons of the played countries say about those who went up or down, or stayed.
struct Fates {
    double promoted = 0, stayedUp = 0, placeAfterPromotion = 0; // a place is a share: 1 is the last
    double relegated = 0, placeAfterRelegation = 0;
    double leagues = 0, correlation = 0;

    Fates() {
        for (int association : World().ChosenCountries) {
            const std::vector<SeasonLog>* logs = World().g_association_seasonlog.find(association);
            std::vector<const SeasonLog*> complete;
            for (std::size_t i = 0; logs && i < logs->size(); ++i) {
                if (IsComplete((*logs)[i])) complete.push_back(&(*logs)[i]);
            }
            if (complete.size() > 1) Compare(complete.end()[-2]->Leagues, complete.back()->Leagues);
        }
    }

  private:
    static bool IsComplete(const SeasonLog& season) {
        return std::ranges::none_of(
            season.Leagues, [](const PromotionLog& league) { return league.AllLeaguePositions.empty(); });
    }

    static int PlaceIn(const PromotionLog& league, short club) { // from 0; -1 for none
        const auto place = std::ranges::find(league.AllLeaguePositions, club);
        return place == league.AllLeaguePositions.end()
                   ? -1
                   : static_cast<int>(place - league.AllLeaguePositions.begin());
    }

    void Compare(const std::vector<PromotionLog>& before, const std::vector<PromotionLog>& now) {
        for (std::size_t division = 0; division < std::min(before.size(), now.size()); ++division) {
            const PromotionLog& league = now[division];
            const auto last = static_cast<double>(league.AllLeaguePositions.size()) - 1;
            if (last < 1) continue;
            std::vector<double> placesBefore, placesNow;
            for (int place = 0; place <= last; ++place) {
                const short club = league.AllLeaguePositions[place];
                if (const int old = PlaceIn(before[division], club); old >= 0) {
                    placesBefore.push_back(old);
                    placesNow.push_back(place);
                } else if (division + 1 < before.size() && PlaceIn(before[division + 1], club) >= 0) {
                    ++promoted;
                    placeAfterPromotion += place / last;
                    stayedUp += !std::ranges::count(league.RelegatedClubs, club);
                } else if (division > 0 && PlaceIn(before[division - 1], club) >= 0) {
                    ++relegated;
                    placeAfterRelegation += place / last;
                }
            }
            correlation += Correlation(placesBefore, placesNow);
            ++leagues;
        }
    }

    static double Correlation(const std::vector<double>& one, const std::vector<double>& other) {
        const auto count = static_cast<double>(one.size());
        const double meanOne = std::reduce(one.begin(), one.end()) / count,
                     meanOther = std::reduce(other.begin(), other.end()) / count;
        double both = 0, squaresOfOne = 0, squaresOfOther = 0;
        for (std::size_t i = 0; i < one.size(); ++i) {
            both += (one[i] - meanOne) * (other[i] - meanOther);
            squaresOfOne += std::pow(one[i] - meanOne, 2);
            squaresOfOther += std::pow(other[i] - meanOther, 2);
        }
        return Share(both, std::sqrt(squaresOfOne * squaresOfOther));
    }
};

// --- The table

struct Figure {
    const char* name;
    const char* unit;
    std::function<double()> now;
    std::vector<double> values{};
};

std::vector<Figure> Figures() {
    return {
        {"own_eleven", "rating", BestEleven},
        {"own_money", "million",
         [] { return static_cast<double>(Game::CurrentManagedClub().Balance) / 1e6; }},
        {"smallest_squad", "players", SmallestSquad},
        {"largest_squad", "players", LargestSquad},
        {"one_keeper", "clubs", ClubsWithOneKeeper},
        {"weak_keeper", "clubs", ClubsWithWeakKeeper},
        {"stars_out_of_place", "players", StarsOutOfPlace},
        {"unplayed_squads", "players", AverageUnplayedSquad},
        {"records", "people", [] { return static_cast<double>(World().g_PlayerData.size()); }},
        {"aged_25", "players", Count([](const PlayerData& p) { return p.ClubId != 0 && p.Age() == 25; })},
        {"good_players", "rated 85 or more",
         Count([](const PlayerData& p) { return p.GetRatingQuick() >= 85; })},
        {"young_stars", "of them 21 or younger",
         Count([](const PlayerData& p) { return p.Age() <= 21 && p.GetRatingQuick() >= 85; })},
        {"best_fifty_age", "years", AgeOfBestFifty},
        {"under_21", "a club of the played top divisions", UnderTwentyOnes},
        {"median_value", "thousand", MedianValue},
        {"highest_value", "million", HighestValue},
        {"without_club", "players", Count([](const PlayerData& p) { return p.ClubId == 0; })},
        {"newcomers_without_club", "players",
         Count([](const PlayerData& p) { return p.Status == ePlayerStatus::RESPAWNED; })},
        {"idle_stars", "players", Count(IsIdleStar)},
        {"bargains", "free agents worth a million", [] { return static_cast<double>(Bargains().size()); }},
        {"bargains_worth", "million", BargainsWorth},
        {"loans", "a year", LoansOfLastYear},
        {"own_nationals_lost", "points, at most", OwnNationalsLost},
        {"namesakes", "%", Namesakes},
        {"surnames_left", "% of a country's, at least", SurnamesLeft},
        {"league_fallen_most", "rating", [] { return MostChangedLeague(std::less{}); }},
        {"league_risen_most", "rating", [] { return MostChangedLeague(std::greater{}); }},
        {"promoted_stay_up", "%",
         [] {
             const Fates f;
             return 100 * Share(f.stayedUp, f.promoted);
         }},
        {"promoted_place", "1 is the last",
         [] {
             const Fates f;
             return Share(f.placeAfterPromotion, f.promoted);
         }},
        {"relegated_place", "1 is the last",
         [] {
             const Fates f;
             return Share(f.placeAfterRelegation, f.relegated);
         }},
        {"same_order", "correlation of two seasons' tables",
         [] {
             const Fates f;
             return Share(f.correlation, f.leagues);
         }},
    };
}

void Print(const Figure& figure) {
    std::printf("%-22s", figure.name);
    for (double value : figure.values)
        std::printf(value < 10 ? " %7.2f" : value < 100 ? " %7.1f" : " %7.0f", value);
    std::printf("  %s\n", figure.unit);
}

} // namespace

int main(int count, char** arguments) {
    const int seed = count > 1 ? std::atoi(arguments[1]) : 1;
    const int seasons = count > 2 ? std::atoi(arguments[2]) : 10;
    driver::LoadWorld();
    driver::StartCareer(driver::StrongestClub(count > 3 ? arguments[3] : "ENG"), seed);
    std::vector<Figure> figures = Figures();
    const auto look = [&] {
        for (Figure& figure : figures) figure.values.push_back(figure.now());
    };
    look();
    double time = 0;
    for (int season = 1; season <= seasons; ++season) {
        time += Milliseconds([&] { driver::PlayUntil(Game::instance->StartDate.addYears(season)); });
        look();
    }
    for (const Figure& figure : figures) Print(figure);
    Print("season", time / seasons, "ms");
    Print("memory", MemoryInMegabytes(), "MB");
}

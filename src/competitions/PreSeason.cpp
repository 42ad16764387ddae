#include "competitions/PreSeason.h"

#include "career/Game.h"
#include "core/CompetitionConstants.h"

#include <algorithm>
#include <set>

using namespace Constants;

namespace {

using Clubs = std::vector<short>;
using Opponents = Dictionary<short, Clubs>;

constexpr int ForeignFriendlies = 2;

RNG& Random() {
    return Game::instance->Random;
}
bool Has(const Clubs& clubs, short club) {
    return std::ranges::count(clubs, club) > 0;
}

// --- Friends abroad

struct LeagueShare {
    int league, clubs;
};

Clubs TopClubsOfContinent(int continent) {
    static const std::vector<LeagueShare> europe = {{28, 10}, {89, 6}, {51, 6}, {36, 6},
                                                    {39, 6},  {74, 4}, {78, 4}};
    static const std::vector<LeagueShare> americas = {{14, 4}, {2, 4},  {17, 2}, {19, 2},
                                                      {99, 2}, {98, 4}, {62, 4}};
    static const std::vector<LeagueShare> asia = {{18, 4}, {55, 2}, {58, 2}, {5, 2}};
    static const std::vector<LeagueShare> none;
    const std::vector<LeagueShare>& leagues = continent == 1                     ? europe
                                              : continent == 2 || continent == 3 ? americas
                                              : continent == 4 || continent == 6 ? asia
                                                                                 : none;
    Clubs clubs;
    for (const auto& [league, count] : leagues) {
        const Clubs best = LeagueData::GetTopRatedClubsForLeague(league, count);
        clubs.insert(clubs.end(), best.begin(), best.end());
    }
    Shuffle(clubs, Random());
    return clubs;
}

// Top clubs meet two others of different countries; nobody is asked twice for one week.
class ForeignOpponents {
  public:
    explicit ForeignOpponents(Clubs topClubs) : topClubs(std::move(topClubs)) {}

    Opponents For(const Clubs& clubs) {
        Opponents opponents;
        for (short club : clubs) {
            if (Clubs found = Find(club); !found.empty()) opponents[club] = std::move(found);
        }
        return opponents;
    }

  private:
    Clubs topClubs;
    std::set<std::pair<std::size_t, short>> booked; // week and club

    Clubs Find(short club) {
        Clubs chosen;
        if (!Has(topClubs, club)) return chosen;
        int lastCountry = Club::GetAssociationID(club);
        for (std::size_t i = 0; i < topClubs.size() && chosen.size() < ForeignFriendlies; i += 2) {
            const short candidate = topClubs[i];
            const std::size_t week = chosen.size();
            const int country = Club::GetAssociationID(candidate);
            if (country == Club::GetAssociationID(club) || country == lastCountry) continue;
            if (booked.contains({week, candidate}) || booked.contains({week, club})) continue;
            booked.insert({week, candidate});
            booked.insert({week, club});
            chosen.push_back(candidate);
            lastCountry = country;
        }
        return chosen;
    }
};

// --- The user's opponents at home: first a clearly weaker one, at last one from another league

class UsersOpponents {
  public:
    UsersOpponents(short user, Clubs candidates)
        : user(user), rating(Club::GetAverageRating(user)), candidates(std::move(candidates)) {}

    Clubs Choose(int count) {
        for (int i = 0; i < count; ++i) {
            Shuffle(candidates, Random());
            const short opponent =
                Next(i == 0 ? rating - 20 : rating - 10, i == 0 ? rating - 5 : rating + 10, i == count - 1);
            if (opponent != 0) chosen.push_back(opponent);
        }
        return chosen;
    }

  private:
    short user;
    int rating;
    Clubs candidates, chosen;

    short Next(int lowest, int highest, bool fromOtherLeague) const {
        short sameLeague = 0, weaker = 0, stronger = 0;
        for (short club : candidates) {
            if (club == user || Has(chosen, club)) continue;
            const int other = Club::GetAverageRating(club);
            if (other >= lowest && other <= highest) {
                if (!fromOtherLeague || Club::GetLeagueDataId(club) != Club::GetLeagueDataId(user))
                    return club;
                sameLeague = club;
            } else if (other < rating && (weaker == 0 || other > Club::GetAverageRating(weaker))) {
                weaker = club;
            } else if (other > rating && (stronger == 0 || other < Club::GetAverageRating(stronger))) {
                stronger = club;
            }
        }
        if (sameLeague != 0) return sameLeague;
        if (weaker == 0 || stronger == 0) return weaker == 0 ? stronger : weaker;
        return Random().GetRand() % 2 == 0 ? weaker : stronger;
    }
};

// --- Three weeks of one country

class FriendlyWeeks {
  public:
    FriendlyWeeks(int association, Clubs clubs, Opponents foreign, short user, Clubs usersOpponents)
        : association(association), clubs(std::move(clubs)), foreign(std::move(foreign)), user(user),
          usersOpponents(std::move(usersOpponents)) {
        const DateTime season =
            Association::GetSeasonStartDate(association, Association::GetCurrentSeasonID(association));
        for (int week = 0; week < 3; ++week) dates[week] = season.addHours(15).addDays(7 * week);
        for (short club : this->clubs) met[club];
    }

    void Create() {
        for (int week = 0; week < 3; ++week) CreateWeek(week);
        HelpWhoHasFew();
    }

  private:
    int association;
    Clubs clubs;
    Opponents foreign;
    short user;
    Clubs usersOpponents;
    std::array<DateTime, 3> dates;
    Opponents met;

    void Meet(short one, short other, int week) {
        PreSeason::CreateFixture(association, one, other, dates[week]);
        met[one].push_back(other);
        if (met.contains(other)) met[other].push_back(one);
    }

    void CreateWeek(int week) {
        Clubs free = clubs;
        const std::size_t trip = 2 - week; // the first journey comes last
        for (const auto& [club, opponents] : foreign) {
            if (trip >= opponents.size()) continue;
            std::erase(free, club);
            Meet(club, opponents[trip], week);
        }
        Shuffle(free, Random());
        if (!usersOpponents.empty() && Has(free, user)) {
            const short opponent = usersOpponents.front();
            usersOpponents.erase(usersOpponents.begin());
            std::erase(free, user);
            std::erase(free, opponent);
            free.insert(free.begin(), {user, opponent});
        }
        for (std::size_t i = 0; i + 1 < free.size(); i += 2) {
            if (!Has(met[free[i]], free[i + 1])) Meet(free[i], free[i + 1], week);
        }
    }

    void HelpWhoHasFew() {
        for (int week = 0; week < 3; ++week) {
            Clubs few;
            for (const auto& [club, opponents] : met) {
                if (static_cast<int>(opponents.size()) == week) few.push_back(club);
            }
            for (std::size_t i = 0; i + 1 < few.size(); i += 2)
                PreSeason::CreateFixture(association, few[i], few[i + 1], dates[week]);
        }
    }
};

} // namespace

void PreSeason::GenerateFriendlies() {
    Game& game = *Game::instance;
    const short user = Game::GetCurrentUserClubID();
    const int home = Club::GetAssociationID(user);
    std::ranges::stable_partition(game.ChosenCountries, [&](int association) { return association == home; });

    ForeignOpponents abroad(TopClubsOfContinent(CountryData::GetContinent(home)));
    for (int association : std::vector<int>(game.ChosenCountries)) {
        Clubs clubs = Association::GetClubList(association);
        Shuffle(clubs, Random());
        const Opponents foreign = abroad.For(clubs);
        Clubs usersOpponents;
        if (association == home && user != 0) {
            Clubs candidates = clubs;
            std::erase_if(candidates, [&](short club) { return club == user || foreign.contains(club); });
            usersOpponents =
                UsersOpponents(user, std::move(candidates)).Choose(foreign.get(user).size() == 2 ? 1 : 3);
        }
        FriendlyWeeks(association, std::move(clubs), foreign, user, std::move(usersOpponents)).Create();
    }
}

void PreSeason::CreateFixture(int associationId, short clubOneId, short clubTwoId, DateTime friendlyDate) {
    Game& game = *Game::instance;
    const FixtureRef friendly =
        game.g_fixtures.Add({.countryid = associationId, .competitiontype = CONST_COMPETITION_TYPE_FRIENDLY});
    const bool atHome = game.Random.GetRand() % 2 != 0;
    friendly->setClubIds(atHome ? clubOneId : clubTwoId, atHome ? clubTwoId : clubOneId);
    game.g_season.Schedule.AddFixture(friendly, friendlyDate);
}

void PreSeason::CancelFriendliesNearCupShield(const std::vector<short>& clubList, DateTime shieldDate) {
    if (clubList.size() != 2) return;
    for (short club : clubList) CancelFriendlyNearCupShieldForClub(club, shieldDate.addDays(-3));
}

void PreSeason::CancelFriendlyNearCupShieldForClub(short clubId, DateTime cancelAfterDate) {
    for (const ClubScheduleInfo& row : Club::GetSchedule(clubId)) {
        if (row.CompetitionType != CONST_COMPETITION_TYPE_FRIENDLY || row.Date <= cancelAfterDate) continue;
        return Game::instance->g_season.Schedule.RemoveFixture(row.Fixture, row.Date);
    }
}

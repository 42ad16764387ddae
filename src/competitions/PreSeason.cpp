/*
 * Draws up three weeks of friendlies for each chosen country and later publishes the user's match
 * list. GenerateFriendlies first lets the top clubs of all countries pick opponents abroad and
 * notes them in one Diary, then creates those matches and pairs whoever is still at home, week by
 * week. CreateFixture puts each of these friendlies on the calendar. The calls for the cup shield
 * take friendlies off again, and AnnounceFixtures moves clashing matches before it tells of any
 * dates.
 */
#include "competitions/PreSeason.h"

#include "competitions/Fixture.h"
#include "competitions/FixtureTable.h"
#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <set>

using namespace Constants;

namespace {

using Clubs = std::vector<short>;
using Opponents = Dictionary<short, Clubs>;

constexpr int Weeks = 3;

RNG& Random() {
    return Game::instance->Random;
}
bool Has(const Clubs& clubs, short club) {
    return std::ranges::count(clubs, club) > 0;
}

// Who already plays in which week, all countries together: nobody can be in two places.
class Diary {
  public:
    bool IsFree(short club, int week) const { return !taken.contains({club, week}); }
    void Enter(short club, int week) { taken.insert({club, week}); }
    int FreeWeeks(short club) const {
        int weeks = 0;
        for (int week = 0; week < Weeks; ++week) weeks += IsFree(club, week);
        return weeks;
    }

  private:
    std::set<std::pair<short, int>> taken;
};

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
    // FindOpponentsAbroad looks from the front, so without this the same leagues would always be
    // asked first.
    Shuffle(clubs, Random());
    return clubs;
}

// A top club meets up to two others of different countries, the first one in the last week.
Clubs FindOpponentsAbroad(short club, const Clubs& topClubs, Diary& diary) {
    constexpr std::size_t Journeys = 2;
    Clubs chosen;
    if (!Has(topClubs, club)) return chosen;
    const int home = Club::GetAssociationID(club);
    int lastCountry = home;
    for (std::size_t i = 0; i < topClubs.size() && chosen.size() < Journeys; i += 2) {
        const short candidate = topClubs[i];
        // With nothing chosen this is week 2, then week 1, so nobody is sent abroad in week 0. A
        // club that is already taken in week 2, as another's opponent, finds no one, since the
        // week doesn't move on without a choice.
        const int week = Weeks - 1 - static_cast<int>(chosen.size());
        const int country = Club::GetAssociationID(candidate);
        // The list holds the club itself, too; the test for its own country keeps it from being
        // chosen.
        if (country == home || country == lastCountry) continue;
        if (!diary.IsFree(candidate, week) || !diary.IsFree(club, week)) continue;
        diary.Enter(candidate, week);
        diary.Enter(club, week);
        chosen.push_back(candidate);
        lastCountry = country;
    }
    return chosen;
}

// --- The user's opponents at home: first a clearly weaker one, at last one from another league

class UsersOpponents {
  public:
    UsersOpponents(short user, Clubs candidates)
        : user(user), rating(Club::GetAverageRating(user)), candidates(std::move(candidates)) {}

    // One opponent for each week the user is at home, in the order of the weeks. Where nobody is
    // found, the place is left out and the list gets shorter.
    Clubs Choose(int count) {
        for (int i = 0; i < count; ++i) {
            Shuffle(candidates, Random());
            // For a rating of 75 the first is sought from 55 to 70 and the others from 65 to 85.
            // With a count of 1 the only one is both the weaker one and the one from another
            // league.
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

    // The candidates come shuffled, so the first that fits is a random one. Failing that, it takes
    // a fitting club from the user's own league, then the nearest rating outside the range, by
    // coin toss if there is one on either side. A club rated the same as the user but outside the
    // range counts for neither side, and 0 means that nobody was found.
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

struct Country {
    int association;
    Clubs clubs; // in the order of their draw
    // By club, with the opponent of the last week first.
    Opponents abroad;
};

std::array<DateTime, Weeks> DatesOf(int association) {
    const DateTime season =
        Association::GetSeasonStartDate(association, Association::GetCurrentSeasonID(association));
    std::array<DateTime, Weeks> dates;
    for (int week = 0; week < Weeks; ++week) dates[week] = season.addHours(15).addDays(7 * week);
    return dates;
}

Clubs ChooseUsersOpponents(const Country& country, short user, const Diary& diary) {
    if (user == 0 || !Has(country.clubs, user)) return {};
    Clubs candidates = country.clubs;
    // Which week an opponent will be needed isn't settled here, so only clubs that stay at home
    // for all three will do.
    std::erase_if(candidates, [&](short club) { return club == user || diary.FreeWeeks(club) < Weeks; });
    return UsersOpponents(user, std::move(candidates)).Choose(diary.FreeWeeks(user));
}

// Everybody who is at home meets the next one whom he hasn't met.
void PairAtHome(const Country& country, short user, Diary& diary) {
    const std::array<DateTime, Weeks> dates = DatesOf(country.association);
    Clubs usersOpponents = ChooseUsersOpponents(country, user, diary);
    // The lower id stands first, so that 7 against 3 and 3 against 7 are the same entry.
    std::set<std::pair<short, short>> met;
    for (int week = 0; week < Weeks; ++week) {
        Clubs free = country.clubs;
        std::erase_if(free, [&](short club) { return !diary.IsFree(club, week); });
        Shuffle(free, Random());
        // An opponent is used up only in a week when the user is at home; his weeks abroad don't
        // cost him one.
        if (!usersOpponents.empty() && Has(free, user)) {
            const short opponent = usersOpponents.front();
            usersOpponents.erase(usersOpponents.begin());
            std::erase(free, user);
            std::erase(free, opponent);
            // At the front they are the first to be paired, and as they haven't met yet, with each
            // other.
            free.insert(free.begin(), {user, opponent});
        }
        while (!free.empty()) {
            const short club = free.front();
            free.erase(free.begin());
            const auto opponent = std::ranges::find_if(
                free, [&](short other) { return !met.contains(std::minmax(club, other)); });
            // Left over this week: the last of an odd number, or one who has met all that remain.
            if (opponent == free.end()) continue;
            met.insert(std::minmax(club, *opponent));
            PreSeason::CreateFixture(country.association, club, *opponent, dates[week]);
            // Comes last, as opponent points into this list.
            free.erase(opponent);
        }
    }
}

void TravelAbroad(const Country& country) {
    const std::array<DateTime, Weeks> dates = DatesOf(country.association);
    for (const auto& [club, opponents] : country.abroad) {
        // Counts back from the last week, as FindOpponentsAbroad chose them; the dates are those
        // of the travelling club's country.
        for (std::size_t i = 0; i < opponents.size(); ++i)
            PreSeason::CreateFixture(country.association, club, opponents[i], dates[Weeks - 1 - i]);
    }
}

} // namespace

void PreSeason::GenerateFriendlies() {
    Game& game = *Game::instance;
    const short user = Game::GetCurrentUserClubID();
    const int home = Club::GetAssociationID(user);
    // The countries are served in this order, so the user's comes first when the clubs abroad are
    // shared out. The new order stays in the game.
    std::ranges::stable_partition(game.ChosenCountries, [&](int association) { return association == home; });

    const Clubs topClubs = TopClubsOfContinent(CountryData::GetContinent(home));
    Diary diary;
    std::vector<Country> countries;
    for (int association : game.ChosenCountries) {
        Country country{association, Association::GetClubList(association), {}};
        Shuffle(country.clubs, Random());
        if (const auto own = std::ranges::find(country.clubs, user); own != country.clubs.end())
            std::rotate(country.clubs.begin(), own, own + 1); // the user has the first choice
        for (short club : country.clubs) {
            if (Clubs found = FindOpponentsAbroad(club, topClubs, diary); !found.empty())
                country.abroad[club] = std::move(found);
        }
        countries.push_back(std::move(country));
    }
    // Only now, with all journeys in the diary: paired earlier, a club at home could still be
    // picked from abroad for the same week.
    for (const Country& country : countries) {
        TravelAbroad(country);
        PairAtHome(country, user, diary);
    }
}

void PreSeason::CreateFixture(int associationId, short clubOneId, short clubTwoId, DateTime friendlyDate) {
    Game& game = *Game::instance;
    const FixtureRef friendly = game.g_fixtures->Add(
        {.countryid = associationId, .competitiontype = CONST_COMPETITION_TYPE_FRIENDLY});
    // Which club was named first says nothing about who is at home: the toss decides, for
    // opponents abroad as well.
    const bool atHome = game.Random.GetRand() % 2 != 0;
    friendly->setClubIds(atHome ? clubOneId : clubTwoId, atHome ? clubTwoId : clubOneId);
    game.g_season->Schedule.AddFixture(friendly, friendlyDate);
}

void PreSeason::CancelFriendliesNearCupShield(const std::vector<short>& clubList, DateTime shieldDate) {
    if (clubList.size() != 2) return;
    // For a shield on the 10th, the first friendly found after the 7th goes, and no more than that
    // one for each club. There is no upper limit, so it may be one after the shield.
    for (short club : clubList) CancelFriendlyNearCupShieldForClub(club, shieldDate.addDays(-3));
}

void PreSeason::CancelFriendlyNearCupShieldForClub(short clubId, DateTime cancelAfterDate) {
    for (const ClubScheduleInfo& row : Club::GetSchedule(clubId)) {
        if (row.CompetitionType != CONST_COMPETITION_TYPE_FRIENDLY || row.Date <= cancelAfterDate) continue;
        return Game::instance->g_season->Schedule.RemoveFixture(row.Fixture, row.Date);
    }
}

static DateTime FirstDayOfLeague(int league) {
    // The calendar is in order of date, so the first hit is the earliest; a league without matches
    // gives an empty date.
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        for (FixtureRef match : set.Fixtures) {
            if (match->competitiontype == CONST_COMPETITION_TYPE_LEAGUE && match->competitionid == league)
                return set.Date;
        }
    }
    return {};
}

static void PublishFixtureList() {
    constexpr int daysAhead = 7;
    Game& game = *Game::instance;
    const short club = Game::GetCurrentUserClubID();
    const std::optional<FirstFixtureDetails> first = Season::GetFirstFixtureDetails(club);
    if (!first) return;
    Message reminder{.Club = {.ClubId = club, .ClubId2 = first->Opponent, .MessageDate = first->Date}};
    game.ScheduleMessage(
        {MessageID::Season_Starting_Soon, std::move(reminder), first->Date.addDays(-daysAhead)});
    std::vector<FirstFixtureDetails> important = game.GetImportantFixtures(club);
    // The first match may be among the important ones; taking out that day and putting it in front
    // keeps it from being listed twice.
    std::erase_if(important, [&](const FirstFixtureDetails& match) { return match.Date == first->Date; });
    important.insert(important.begin(), *first);
    MessageManager::FixtureListPublished(Season::GetCurrentSeasonID(), important);
    MessageManager::NewSeasonWorldNewsMessage(FirstDayOfLeague(first->CompetitionID));
}

// Matches that fall on each other find another day before anybody reads of them.
void PreSeason::AnnounceFixtures() {
    Game::instance->g_season->Schedule.KeepMatchesApart();
    PublishFixtureList();
    Cup::AnnounceFirstRounds();
}

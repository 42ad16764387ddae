// A season of the English leagues, played to its end and into the next one.
#include "competitions/Season.h"
#include "competitions/Fixture.h"
#include "competitions/SeasonLog.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/matchday/Matchday.h"
#include "core/CompetitionConstants.h"
#include "core/MatchConstants.h"
#include "inbox/Message.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/mood/ConcernChecks.h"
#include "players/squad/PlayerSquad.h"
#include "profile/UsersChallenge.h"
#include "support/BegunCareer.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <map>
#include <ranges>
#include <set>

using namespace Constants;

namespace {

int England() {
    return Game::instance->ManagedCountry;
}
const SeasonLog& LastLog() {
    return Game::instance->g_association_seasonlog.at(England()).back();
}
std::vector<FixtureRef> PlayoffsOf(int league, int type) {
    std::vector<FixtureRef> matches;
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        std::ranges::copy_if(set.Fixtures, std::back_inserter(matches), [&](FixtureRef match) {
            return match->competitiontype == type && match->competitionid == league;
        });
    }
    return matches;
}
void PlayToTheEnd() {
    while (Game::instance->g_season->CountriesBetweenSeasons.empty()) driver::Continue();
}

class PlayedSeason : public BegunCareer {
  protected:
    PlayedSeason() : BegunCareer("ENG") {
        static const Game played = [] {
            PlayToTheEnd();
            return *Game::instance;
        }();
        Game::instance = std::make_unique<Game>(played);
    }
};

TEST_F(PlayedSeason, TheLogHoldsTheFinalTables) {
    const std::vector<ChosenLeague*> leagues = Association::GetAllLeagues(England());
    ASSERT_EQ(LastLog().Leagues.size(), leagues.size());
    for (std::size_t division = 0; division < leagues.size(); ++division) {
        const ChosenLeague& league = *leagues[division];
        const std::vector<short>& table = LastLog().Leagues[division].AllLeaguePositions;
        ASSERT_EQ(table.size(), static_cast<std::size_t>(league.NumClubs()));
        for (int place = 0; place < league.NumClubs(); ++place) {
            const int club = league.GetClubIDIndex(table[place]);
            EXPECT_EQ(league.GamesPld[club], 2 * (league.NumClubs() - 1));
            if (place == 0) continue;
            EXPECT_GE(league.Points(league.GetClubIDIndex(table[place - 1])), league.Points(club));
        }
    }
    EXPECT_TRUE(Season::IsSeasonLogValid(England(), LastLog()));
}

TEST_F(PlayedSeason, TheLastPlaceGoesToWhoWinsThePlayoffs) {
    int leaguesWithPlayoffs = 0;
    for (std::size_t division = 1; division < LastLog().Leagues.size(); ++division) {
        const ChosenLeague& league = *Association::GetAllLeagues(England())[division];
        const LeagueData& data = LeagueData::GetLeagueData(league.LeagueDataID);
        if (data.NumPlayoffPromoted != 4) continue;
        ++leaguesWithPlayoffs;
        const std::vector<FixtureRef> matches =
            PlayoffsOf(league.LeagueDataID, CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF);
        ASSERT_EQ(matches.size(), 5u);
        const PromotionLog& log = LastLog().Leagues[division];
        const auto qualified = log.AllLeaguePositions.begin() + data.NumPromoted - 1;
        for (FixtureRef match : matches) {
            EXPECT_TRUE(match->isPlayed);
            for (short club : match->clubId) EXPECT_EQ(std::count(qualified, qualified + 4, club), 1);
        }
        const Fixture& final = *matches.back();
        const short winner = final.clubId[final.awayActualScore() > final.homeActualScore()];
        EXPECT_EQ(log.PromotedClubs[data.NumPromoted - 1], winner);
    }
    EXPECT_GT(leaguesWithPlayoffs, 0);
}

TEST_F(PlayedSeason, ClubsGoUpAndDown) {
    const SeasonLog log = LastLog();
    driver::PlaySeason();
    for (std::size_t upper = 0; upper + 1 < log.Leagues.size(); ++upper) {
        const LeagueData& above = *LeagueData::GetLeague(static_cast<int>(upper) + 1, England(), false);
        const LeagueData& below = *LeagueData::GetLeague(static_cast<int>(upper) + 2, England(), false);
        for (int place = 0; place < above.NumRelegated; ++place) {
            const short down = log.Leagues[upper].RelegatedClubs[place];
            const short up = log.Leagues[upper + 1].PromotedClubs[place];
            EXPECT_EQ(std::ranges::count(below.ClubIDs, down), 1);
            EXPECT_EQ(std::ranges::count(above.ClubIDs, up), 1);
            EXPECT_EQ(Club::GetLeagueDataId(down), below.LeagueID);
            EXPECT_EQ(Club::GetLeagueDataId(up), above.LeagueID);
            EXPECT_TRUE(ConcernChecks::WasRelegated(down) && !ConcernChecks::WasRelegated(up));
        }
    }
}

TEST_F(PlayedSeason, GoalsAndCardsStandInTheRecordsOfTheMen) {
    const int league = Association::GetAllLeagues(England()).front()->LeagueDataID;
    std::ptrdiff_t goals = 0, ownGoals = 0, yellows = 0, reds = 0;
    for (const FixtureSet& set : TheGame().g_season->Schedule.schedule) {
        for (FixtureRef match : set.Fixtures) {
            if (match->competitiontype != CONST_COMPETITION_TYPE_LEAGUE || match->competitionid != league)
                continue;
            goals += match->score[0] + match->score[1];
            ownGoals += std::ranges::count(match->goal, CONST_GOALTYPE_OWNGOAL, &Goal::type);
            yellows += std::ssize(match->yellow);
            reds += std::ssize(match->red);
        }
    }
    StatContainer records;
    for (int id : TheGame().g_PlayerData.keys())
        records.AddAllStats(PlayerCareerStats::GetCurrentStatsInLeague(id, league));
    EXPECT_EQ(records.GetStat(StatType::Goal), goals - ownGoals);
    EXPECT_EQ(records.GetStat(StatType::OwnGoals), ownGoals);
    EXPECT_EQ(records.GetStat(StatType::Yellows), yellows);
    EXPECT_EQ(records.GetStat(StatType::Reds), reds);
    EXPECT_GT(yellows, reds);
}

TEST_F(PlayedSeason, TheChampionsMenAreProuderOfTheirSeasonThanThoseOfTheLast) {
    struct Summary {
        int worries = 0, cleanSheets = 0;
        void Add(short club) {
            for (int id : Club::GetPlayers(club)->players) {
                worries += Player::Get(id).Concerns.ClubResults.Concern;
                cleanSheets +=
                    PlayerCareerStats::GetCurrentSeasonStatsForClub(id, club).GetStat(StatType::CleanSheets);
            }
        }
    } first, last; // of all divisions
    for (const PromotionLog& league : LastLog().Leagues) {
        first.Add(league.AllLeaguePositions.front());
        last.Add(league.AllLeaguePositions.back());
    }
    EXPECT_LT(first.worries, last.worries);
    EXPECT_GT(first.cleanSheets, last.cleanSheets);
}

TEST_F(PlayedSeason, WhoPlaysEveryWeekHasGrownIntoTheSide) {
    std::vector<int> squad = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    std::ranges::sort(squad, {}, [](int id) {
        return PlayerCareerStats::GetCurrentSeasonStats(id).GetStat(StatType::MinsPlayed);
    });
    const auto chemistry = [](auto men) {
        float sum = 0;
        for (int id : men | std::views::take(8)) sum += Player::GetStatus(id)->Cohesion.MatchAmount;
        return sum;
    };
    EXPECT_GT(chemistry(squad | std::views::reverse), chemistry(std::views::all(squad)) + 8);
}

TEST_F(PlayedSeason, EverybodyRestsBetweenHisMatchesAndAtChristmas) {
    std::map<short, DateTime> lastDay;
    for (const FixtureSet& set : TheGame().g_season->Schedule.schedule) {
        const DateTime day = set.Date.date();
        const bool isChristmas = day.month() == 12 && (day.day() == 24 || day.day() == 25);
        EXPECT_FALSE(isChristmas && !set.Fixtures.empty()) << day.day();
        for (FixtureRef match : set.Fixtures) {
            if (!match->isPlayed) continue;
            const bool isWorldFinal = match->competitiontype == CONST_COMPETITION_TYPE_CONTINENTAL
                                      && match->competitionid == ClubWorldCup;
            for (short club : match->clubId) {
                const int rest = lastDay.contains(club) ? (day - lastDay[club]).days() : 7;
                EXPECT_GE(rest, isWorldFinal ? 2 : 3) << Club::GetName(club) << ", month " << day.month();
                lastDay[club] = day;
            }
        }
    }
}

TEST_F(PlayedSeason, TheChampionIsKnownOnTheLastMatchDay) {
    const int league = Association::GetTopDivision(England())->LeagueID;
    DateTime lastMatchDay;
    for (const FixtureSet& set : TheGame().g_season->Schedule.schedule) {
        for (FixtureRef match : set.Fixtures) {
            if (match->competitiontype == CONST_COMPETITION_TYPE_LEAGUE && match->competitionid == league)
                lastMatchDay = set.Date;
        }
    }
    const std::vector<Message>& news = Game::CurrentManagedClub().newsMessages;
    const auto champion = std::ranges::find(news, MessageID::Comps_Won_League, &Message::TemplateID);
    ASSERT_NE(champion, news.end());
    EXPECT_EQ(champion->Date.date(), lastMatchDay.date());
    EXPECT_EQ(champion->Club.ClubId, LastLog().Leagues[0].AllLeaguePositions[0]);
}

class RussianLeagues : public BegunCareer {
  protected:
    RussianLeagues() : BegunCareer("RUS") {}
};

// The second division plays on for four weeks.
TEST_F(RussianLeagues, HaveTheirChampionsWhenTheyAreOver) {
    const std::vector<ChosenLeague*> leagues = Association::GetAllLeagues(TheGame().ManagedCountry);
    const auto champions = [](const ChosenLeague* league) {
        return LeagueData::GetLeagueData(league->LeagueDataID).Honours.size();
    };
    const auto before = champions(leagues[0]), beforeBelow = champions(leagues[1]);
    leagues[0]->GamesPld.fill(30);
    leagues[1]->GamesPld.fill(30);
    for (int day = 0; day < 2; ++day) Season::CrownChampions(TheGame().ManagedCountry);
    EXPECT_EQ(champions(leagues[0]), before + 1);
    EXPECT_EQ(champions(leagues[1]), beforeBelow);
    EXPECT_EQ(Game::CurrentManagedClub().messages.back().TemplateID, MessageID::Comps_Won_League);
}

TEST_F(RussianLeagues, ATitleEndsAChallengeOnItsOwnDay) {
    ChosenLeague& league = *Association::GetAllLeagues(TheGame().ManagedCountry).front();
    const int place = league.GetLeaguePositionOfClub(Game::GetCurrentUserClubID()) - 1;
    std::swap(league.ClubIX[place], league.ClubIX[0]);
    league.GamesPld.fill(30);
    Game::ChallengeMode = true;
    for (const ChallengeSubType goal : {ChallengeSubType::Trophies, ChallengeSubType::WinLeague}) {
        LeagueData::GetLeagueData(league.LeagueDataID).Honours.clear();
        UsersChallenge& running = *TheGame().UsersChallenge;
        running.CurrentChallenge = {
            .SubType = goal, .EndSeasonID = 2030, .Requirement = 1, .CompetitionID = league.LeagueDataID};
        Season::CrownChampions(TheGame().ManagedCountry);
        EXPECT_TRUE(running.HasEnded());
        EXPECT_TRUE(running.CurrentChallenge->Won);
    }
    Game::ChallengeMode = false;
}

TEST_F(RussianLeagues, HaveTheirChampionsOnTheLastEvening) {
    Schedule& schedule = TheGame().g_season->Schedule;
    std::vector<FixtureRef> matches;
    for (const FixtureSet& set : schedule.schedule) {
        std::ranges::copy_if(set.Fixtures, std::back_inserter(matches), [](FixtureRef match) {
            return match->competitiontype == CONST_COMPETITION_TYPE_LEAGUE;
        });
    }
    const DateTime last = matches.back()->Time;
    for (FixtureRef match : matches) {
        if (match->Time < last) Play(match, 1, 0);
    }
    TheGame().CurrentDate = last.addHours(2);
    schedule.UnplayedScheduleDate = last;
    schedule.BringUpToDate();
    for (const ChosenLeague* league : Association::GetAllLeagues(TheGame().ManagedCountry))
        EXPECT_TRUE(LeagueData::GetLeagueData(league->LeagueDataID).Honours.contains(2021));
}

// One seed makes one match, to the minute of each goal.
TEST_F(RussianLeagues, NoTwoMatchesOfADayGoAlike) {
    for (const auto& [id, league] : TheGame().g_LeagueData) {
        std::set<int> seeds;
        for (short home : league.ClubIDs) {
            for (short away : league.ClubIDs) {
                Fixture match;
                match.setClubIds(home, away);
                EXPECT_TRUE(home == away
                            || seeds.insert(Matchday::MatchSeed(match, TheGame().CurrentDate)).second)
                    << Club::GetName(home) << " v " << Club::GetName(away);
            }
        }
    }
}

// What every match must obey, whoever plays it.
TEST_F(PlayedSeason, MatchesTellAConsistentStory) {
    int seen = 0;
    for (const FixtureSet& set : TheGame().g_season->Schedule.schedule) {
        for (FixtureRef fixture : set.Fixtures) {
            const Fixture& match = *fixture;
            if (!match.isPlayed || match.fixtureClubs.empty()) continue;
            ++seen;
            const std::string name = Club::GetName(match.clubId[0]) + " v " + Club::GetName(match.clubId[1]);
            const auto sideOf = [&](int player) { return match.fixtureClubs[0].Contains(player) ? 0 : 1; };
            const auto wasOn = [&](int player, int minute) {
                const FixtureClub& club = match.fixtureClubs[sideOf(player)];
                const FixturePlayer& line = club.playerData.at(club.TeamPosition(player));
                return line.timeStarted <= minute && minute <= line.timeFinished;
            };
            std::array<int, 2> goals{};
            std::set<int> minutes;
            for (const Goal& goal : match.goal) {
                ++goals[goal.type == CONST_GOALTYPE_OWNGOAL ? 1 - sideOf(goal.playerid)
                                                            : sideOf(goal.playerid)];
                EXPECT_TRUE(wasOn(goal.playerid, goal.time)) << name;
                EXPECT_TRUE(minutes.insert(goal.time).second) << name;
            }
            const auto left = [&](int player, int minute) {
                const FixtureClub& club = match.fixtureClubs[sideOf(player)];
                return club.playerData.at(club.TeamPosition(player)).timeFinished == minute;
            };
            for (const GameEvent& card : match.yellow) EXPECT_TRUE(wasOn(card.playerid, card.time)) << name;
            for (const GameEvent& card : match.red) EXPECT_TRUE(left(card.playerid, card.time)) << name;
            for (const Injury& injury : match.injury) EXPECT_TRUE(left(injury.playerid, injury.time)) << name;
            for (const Assist& assist : match.assist)
                EXPECT_TRUE(wasOn(assist.playerid, assist.time)) << name;
            for (const Sub& sub : match.sub) {
                EXPECT_TRUE(minutes.insert(sub.time).second) << name;
                EXPECT_TRUE(left(sub.playeroffid, sub.time)) << name;
            }
            for (int side : {0, 1}) {
                const FixtureClub& club = match.fixtureClubs[side];
                EXPECT_EQ(goals[side], match.score[side]) << name;
                EXPECT_GE(club.shotsontarget, match.score[side]) << name;
                EXPECT_GE(club.shotsongoal, club.shotsontarget) << name;
            }
            EXPECT_EQ(match.fixtureClubs[0].possession + match.fixtureClubs[1].possession, 100) << name;
            EXPECT_GE(match.attendance, 500) << name;
            EXPECT_LE(match.attendance, std::max(600, StadiumData::GetSize(match.stadiumid))) << name;
        }
    }
    EXPECT_GT(seen, 2000);
}

// --- Relegation play-offs

class GermanSeason : public BegunCareer {
  protected:
    GermanSeason() : BegunCareer("GER") {}
};

TEST_F(GermanSeason, WhoLosesTheRelegationPlayoffGoesDownWithTheLast) {
    PlayToTheEnd();
    int playoffs = 0;
    for (const ChosenLeague* league : Association::GetAllLeagues(TheGame().ManagedCountry)) {
        const LeagueData& data = LeagueData::GetLeagueData(league->LeagueDataID);
        if (data.NumPlayoffRelegated == 0) continue;
        ++playoffs;
        const std::vector<FixtureRef> legs =
            PlayoffsOf(league->LeagueDataID, CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF);
        ASSERT_EQ(legs.size(), 2u);
        EXPECT_EQ(legs[1]->leg1Score[0], legs[0]->homeScore());
        EXPECT_EQ(legs[1]->leg1Score[1], legs[0]->awayScore());
        const PromotionLog& log = LastLog().Leagues[data.Division - 1];
        const auto at = [&](int place) { return log.AllLeaguePositions[place - 1]; };
        const int safe = data.LastSafePlace();
        EXPECT_EQ(legs[1]->clubId, (std::array{at(safe + 1), at(safe + 2)}));
        std::vector<short> down(log.AllLeaguePositions.begin() + safe + 2, log.AllLeaguePositions.end());
        down.push_back(ChosenLeague::GetRelegationPlayoffAggLoser(legs[1]));
        EXPECT_TRUE(std::equal(down.begin(), down.end(), log.RelegatedClubs.begin()));
        EXPECT_EQ(static_cast<int>(down.size()), data.NumRelegated);
    }
    EXPECT_EQ(playoffs, 2);
}

// --- Season logs

class Logs : public BegunCareer {
  protected:
    Logs() : BegunCareer("ENG") {}
};

TEST_F(Logs, AnUnpairedClubStaysWhereItIs) {
    SeasonLog log(England(), "2020/2021");
    Season::FixBrokenSeasonLog(England(), log);
    EXPECT_TRUE(Season::IsSeasonLogValid(England(), log));
    log.Leagues[1].PromotedClubs[2] = 0;
    const short down = log.Leagues[0].RelegatedClubs[2], swapped = log.Leagues[0].RelegatedClubs[1];
    Season::ProcessSeasonLog(England(), log);
    EXPECT_EQ(LeagueData::GetDivision(Club::GetLeagueDataId(down)), 1);
    EXPECT_EQ(LeagueData::GetDivision(Club::GetLeagueDataId(swapped)), 2);
}

TEST(SeasonIds, NameOneYearOrTwo) {
    EXPECT_EQ(Season::GetNextSeasonID("2020/2021"), "2021/2022");
    EXPECT_EQ(Season::GetPreviousSeasonID("2021"), "2020");
    EXPECT_EQ(Season::GetStartYear("2020/2021"), 2020);
    EXPECT_EQ(Season::GetEndYear("2020/2021"), 2021);
}

} // namespace

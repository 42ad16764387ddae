// One match: its cards, its ties, and what it leaves behind.
#include "competitions/Fixture.h"
#include "competitions/FixtureHelper.h"
#include "competitions/FixtureTable.h"
#include "competitions/GameHealthCheck.h"
#include "competitions/Season.h"
#include "competitions/matchday/EngineQuick.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/MatchReportData.h"
#include "competitions/matchday/Matchday.h"
#include "core/CompetitionConstants.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/condition/InjuredPlayers.h"
#include "players/condition/PlayerStatusInfo.h"
#include "players/squad/PlayerSquad.h"
#include "support/BegunCareer.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <set>

using namespace Constants;

namespace {

TEST(Fixture, ASecondYellowSendsOffAtTheLaterCard) {
    Fixture match;
    match.addYellow(7, 30);
    match.addYellow(7, 70);
    match.addRed(7, 65);
    match.addRed(8, 20);
    match.addYellow(9, 44 + 2 * StoppageMinute);
    match.addYellow(9, 60);
    match.addRed(9, 60);
    EXPECT_EQ(match.red[0].time, 70);
    EXPECT_EQ(match.red[1].time, 20);
    EXPECT_EQ(match.red[2].time, 60); // and not at 45+2
}

class Match : public BegunCareer {
  protected:
    Match() : BegunCareer("ENG") {}

    // The first match between two clubs of the computer.
    static FixtureRef First(int type) {
        const short user = Game::GetCurrentUserClubID();
        for (const FixtureSet& set : TheGame().g_season->Schedule.schedule) {
            for (FixtureRef match : set.Fixtures) {
                if (match->competitiontype == type && !match->IsForClub(user)) return match;
            }
        }
        return {};
    }
};

struct TwoLegs {
    std::array<int, 2> first, second; // each from the view of its home side
    bool level;
    int winner; // side in the second leg
};

TEST_F(Match, TwoLegsAddUpWithAwayGoals) {
    const FixtureRef second = First(CONST_COMPETITION_TYPE_LEAGUE);
    for (const TwoLegs& tie : {TwoLegs{{2, 1}, {2, 1}, true, 1}, TwoLegs{{0, 0}, {1, 1}, false, 1},
                               TwoLegs{{1, 2}, {0, 0}, false, 0}, TwoLegs{{3, 0}, {3, 1}, false, 1},
                               TwoLegs{{1, 0}, {2, 0}, false, 0}}) {
        second->setleg1Score(tie.first[0], tie.first[1]);
        Play(second, tie.second[0], tie.second[1]);
        const Fixture2LegHelper legs{second};
        EXPECT_EQ(legs.homeInLeg1OverallAggregate() == legs.awayInLeg1OverallAggregate(), tie.level);
        EXPECT_EQ(legs.winningClub(), second->clubId[tie.winner]);
        EXPECT_TRUE(tie.level || legs.losingClub() == second->clubId[1 - tie.winner]);
    }
}

TEST_F(Match, ABanIsServedInTheNextMatchOfTheCountry) {
    const FixtureRef match = First(CONST_COMPETITION_TYPE_LEAGUE);
    Fixture::PreFixture(match, match->Time);
    EngineQuick::PlayFixture(match, match->Time);
    const PlayerSquad& squad = *Club::GetPlayers(match->homeClubId());
    const int rough = squad.Item(0), unlucky = squad.Item(1), returning = squad.Item(2);
    match->yellow.clear();
    match->red.clear();
    match->addYellow(unlucky, 10);
    match->addYellow(unlucky, 20);
    match->addRed(unlucky, 20);
    match->addRed(rough, 30);
    Dictionary<int, int>& bans = TheGame().g_association.at(match->countryid).MatchBan;
    bans[returning] = 0;

    Fixture::PostMatch(match, match->Time);
    EXPECT_EQ(bans.get(rough), CONST_SUSPENSION_MATCHES_RED_CARD);
    EXPECT_EQ(bans.get(unlucky), CONST_SUSPENSION_MATCHES_TWO_YELLOWS);
    EXPECT_FALSE(bans.contains(returning));

    match->red.clear();
    match->yellow.clear();
    match->competitiontype = CONST_COMPETITION_TYPE_FRIENDLY;
    Fixture::PostMatch(match, match->Time);
    EXPECT_EQ(bans.get(rough), CONST_SUSPENSION_MATCHES_RED_CARD) << "friendlies serve nothing";
    match->competitiontype = CONST_COMPETITION_TYPE_LEAGUE;
    Fixture::PostMatch(match, match->Time);
    EXPECT_EQ(bans.get(rough), CONST_SUSPENSION_MATCHES_RED_CARD - 1);
}

TEST_F(Match, WhoeverIsInjuredMissesItOnceThoughItIsPreviewed) {
    const FixtureRef match = First(CONST_COMPETITION_TYPE_LEAGUE);
    Schedule::PlayQuickly(match, match->Time); // now they have statistics
    const int player = match->fixtureClubs[0].playerData[0].playerId;
    const DateTime now = TheGame().CurrentDate;
    TheGame().g_injuredPlayers->AddPlayerInjury(player, now, now.addDays(9), 100);
    const auto missed = [&] {
        return PlayerCareerStats::GetCurrentSeasonStats(player).GetStat(StatType::NotAvail);
    };
    const auto before = missed();
    Matchday::Foresee(match, match->Time);
    Fixture::PreFixture(match, match->Time);
    EXPECT_EQ(missed(), before + 1);
}

TEST_F(Match, NobodySitsInAStandThatIsRebuilt) {
    const short user = Game::GetCurrentUserClubID();
    const int open = StadiumData::GetSize(Club::GetStadiumDataID(user)) - 10'000;
    TheGame().g_BuildingSeats = 10'000;
    for (const ClubScheduleInfo& row : Club::GetSchedule(user)) {
        if (row.Fixture->homeClubId() != user || row.CompetitionType != CONST_COMPETITION_TYPE_LEAGUE)
            continue;
        Fixture::PreFixture(row.Fixture, row.Date);
        EXPECT_LE(row.Fixture->attendance, open);
    }
}

TEST_F(Match, HasGoalsFromTheFirstMinuteToTheNinetieth) {
    const FixtureRef match = First(CONST_COMPETITION_TYPE_LEAGUE);
    Fixture::PreFixture(match, match->Time);
    std::set<int> minutes; // as reports tell them
    for (int seed = 0; seed < 400; ++seed) {
        match->isPlayed = false;
        TheGame().Random.SetSeed(seed);
        EngineQuick::PlayFixture(match, match->Time);
        for (const MatchReportEvent& event : MatchReportData(*match).events) minutes.insert(event.minute);
    }
    EXPECT_EQ(*minutes.begin(), 1);
    EXPECT_EQ(*minutes.rbegin(), 90);
}

TEST_F(Match, HurtsTiredPlayersMoreOftenThanFreshOnes) {
    const short user = Game::GetCurrentUserClubID();
    const FixtureRef match = TheGame().GetNextFixture(user)->fixture;
    Fixture::PreFixture(match, match->Time);
    const auto& lineUp = TheGame().matchInHand->g_tm[match->awayClubId() == user].lineup;
    for (std::size_t slot = 0; slot < lineUp.size(); ++slot) {
        if (PlayerStatusInfo* status = Player::GetStatus(lineUp[slot])) status->fitness = slot % 2 ? 60 : 95;
    }
    int tired = 0, fresh = 0;
    for (int seed = 0; seed < 600; ++seed) {
        match->isPlayed = false;
        TheGame().Random.SetSeed(seed);
        EngineQuick::PlayFixture(match, match->Time);
        for (const Injury& injury : match->injury) {
            if (Player::GetClubID(injury.playerid) != user) continue;
            ++(Player::GetFitness(injury.playerid) < 90 ? tired : fresh);
        }
    }
    EXPECT_GT(fresh, 20);
    EXPECT_GT(tired, 1.5 * fresh);
}

TEST_F(Match, ComesOutTheSameFromTheSameSeed) {
    const FixtureRef match = First(CONST_COMPETITION_TYPE_LEAGUE);
    const int seed = TheGame().Random.GetSeed();
    const auto play = [&] {
        match->isPlayed = false;
        Schedule::PlayQuickly(match, match->Time);
        std::vector<int> story = {match->attendance, match->homeScore(), match->awayScore(),
                                  match->manofmatch};
        for (const GameEvent& card : match->yellow) story.insert(story.end(), {card.playerid, card.time});
        for (const Goal& goal : match->goal) story.insert(story.end(), {goal.playerid, goal.time, goal.type});
        return story;
    };
    const Game before = TheGame();
    const std::vector<int> first = play();
    EXPECT_EQ(TheGame().Random.GetSeed(), seed) << "the career goes on as if nobody had drawn";
    Game::instance = std::make_unique<Game>(before);
    TheGame().Random.SetSeed(4711);
    EXPECT_EQ(play(), first);
}

// --- The calendar

TEST_F(Match, ContinentalNightsMoveTheLeagueAway) {
    const FixtureRef match = First(CONST_COMPETITION_TYPE_LEAGUE);
    Schedule& schedule = TheGame().g_season->Schedule;
    const DateTime saturday(2021, 1, 30, 15);
    const auto movedFor = [&](int day, int continentalDay) {
        schedule.RemoveFixture(match);
        schedule.AddFixture(match, saturday.addDays(day));
        schedule.RescheduleLeagueFixtureIfRequired(match->homeClubId(),
                                                   saturday.addDays(continentalDay).addHours(5));
        return match->Time;
    };
    constexpr int Saturday = 0, Sunday = 1, Monday = 2, Tuesday = 3, Wednesday = 4, Thursday = -2;
    for (FixtureSet* set : schedule.GetFixtureSetsInDateRange(saturday.addDays(-3), saturday.addDays(4)))
        set->Fixtures.clear();
    EXPECT_EQ(movedFor(Monday, Tuesday), saturday);
    EXPECT_EQ(movedFor(Sunday, Tuesday), saturday);
    EXPECT_EQ(movedFor(Monday, Wednesday), saturday.addDays(Monday));
    EXPECT_EQ(movedFor(Saturday, Thursday), saturday.addDays(Sunday).addHours(1));
}

TEST_F(Match, AbroadStopsNobodyAtHome) {
    Schedule& schedule = TheGame().g_season->Schedule;
    const DateTime next = schedule.UnplayedScheduleDateForDisplay; // on a Saturday
    const DateTime evening = next.date().addHours(-4), noon = next.date().addHours(12);
    const short host = driver::StrongestClub("ESP"), guest = driver::StrongestClub("ITA");
    for (const DateTime time : {evening, noon})
        schedule.AddFixture(TheGame().g_fixtures->Add({.clubId = {host, guest},
                                                       .countryid = Club::GetAssociationID(host),
                                                       .competitiontype = CONST_COMPETITION_TYPE_FRIENDLY}),
                            time);
    EXPECT_EQ(schedule.UnplayedScheduleDateForDisplay, next);
    TheGame().CurrentDate = evening;
    schedule.BringUpToDate();
    EXPECT_EQ(schedule.UnplayedScheduleDateForDisplay, next) << "when the first of them has been played";
}

TEST_F(Match, OfYesterdayIsPlayedAtNight) {
    const FixtureRef match = First(CONST_COMPETITION_TYPE_LEAGUE);
    TheGame().CurrentDate = match->Time.date().addDays(1);
    GameHealthCheck::DailyHealthCheck();
    EXPECT_TRUE(match->isPlayed);
}

} // namespace

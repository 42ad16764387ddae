#include "competitions/cups/Cup.h"
#include "competitions/Fixture.h"
#include "competitions/FixtureHelper.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/cups/CupData.h"
#include "core/CompetitionConstants.h"
#include "support/BegunCareer.h"
#include "world/Association.h"
#include "world/Economy.h"
#include "world/StadiumData.h"

#include <map>
#include <set>

namespace {

constexpr int EnglishCup = 2, EnglishShield = 3, EnglishSuperCup = 106, DutchSuperCup = 205;

class Cups : public BegunCareer {
  protected:
    explicit Cups(const std::string& country = "ENG") : BegunCareer(country) {}

    static Cup& Find(int id) { return *TheGame().g_season->GetCupFromID(id); }

    static void Finish(FixtureRef match, int home, int away, std::array<std::int8_t, 2> penalty = {-1, -1}) {
        Play(match, home, away, penalty);
        Cup::PostFixture(match, match->Time);
    }
    static void FinishTurn(const Cup& cup) { // home wins
        for (FixtureRef match : std::vector(cup.Turns[cup.CurrentTurnIx].Fixtures)) Finish(match, 1, 0);
    }
    // To the draw of the round with so many clubs.
    static void PlayUntil(Cup& cup, std::size_t clubs) {
        while (cup.InCup.size() > clubs) {
            FinishTurn(cup);
            if (cup.DrawIsDue && cup.InCup.size() > clubs) Cup::DrawNextRound(cup);
        }
    }

    static std::vector<int> MatchesInTurns(const Cup& cup) {
        std::vector<int> matches;
        for (const Turn& turn : cup.Turns) matches.push_back(turn.NumFixtures());
        return matches;
    }
    static std::vector<std::pair<short, short>> Pairs(const Turn& turn) {
        std::vector<std::pair<short, short>> pairs;
        for (FixtureRef match : turn.Fixtures) pairs.emplace_back(match->homeClubId(), match->awayClubId());
        return pairs;
    }
    static void StartAnew(const Cup& cup) {
        const CupData& data = *CupData::GetCupData(cup.CupDataID);
        Cup::Initialise(data.CupDataID, cup.AssocID, TheGame().g_season->SeasonID, data.SubType);
    }
};

class DutchCups : public Cups {
  protected:
    DutchCups() : Cups("NED") {}
};

TEST_F(Cups, FirstRoundIsDrawnAndTheOthersWait) {
    const Cup& cup = Find(EnglishShield);
    EXPECT_EQ(MatchesInTurns(cup), std::vector({35, 25, 16, 8, 4, 2, 2, 1}));
    EXPECT_EQ(cup.InCup.size(), 72U); // two of them without a match
    EXPECT_EQ(cup.TeamsLeftToJoin.size(), 20U);

    const auto& set = *TheGame().g_season->Schedule.getFixtureSetForDate(cup.Turns[0].Date, false);
    for (FixtureRef match : cup.Turns[0].Fixtures) EXPECT_TRUE(std::ranges::count(set.Fixtures, match));
    const Fixture& final = *cup.Turns.back().Fixtures.front();
    EXPECT_EQ(final.homeClubId(), 0);
    EXPECT_TRUE(final.finalCompetitionFixture);
    EXPECT_GT(StadiumData::GetSize(final.stadiumid), 0);
}

TEST_F(Cups, FirstRoundFollowsFromTheCareer) {
    const Cup& cup = Find(EnglishCup);
    StartAnew(cup);
    const auto pairs = Pairs(cup.Turns[0]);
    const int seed = TheGame().Random.GetSeed();
    const std::size_t cups = TheGame().g_season->Cups.size();
    StartAnew(cup);
    EXPECT_EQ(Pairs(cup.Turns[0]), pairs);
    EXPECT_EQ(TheGame().Random.GetSeed(), seed);
    EXPECT_EQ(TheGame().g_season->Cups.size(), cups);
    ++TheGame().Seed;
    StartAnew(cup);
    EXPECT_NE(Pairs(cup.Turns[0]), pairs);
}

TEST_F(Cups, NewClubsJoinTheWinnersAndThoseWithoutAMatch) {
    Cup& cup = Find(EnglishShield);
    const std::vector<CupTeamsInfo> waiting = cup.TeamsLeftToJoin;
    FinishTurn(cup);
    ASSERT_TRUE(cup.DrawIsDue);
    ASSERT_EQ(cup.InCup.size(), 37U);
    EXPECT_EQ(Cup::DrawNextRound(cup), cup.Turns[1].Date);
    EXPECT_EQ(cup.InCup.size(), 50U);
    EXPECT_TRUE(std::ranges::count(cup.InCup, waiting[12].ClubId));
    EXPECT_FALSE(std::ranges::count(cup.InCup, waiting[13].ClubId));
    EXPECT_FALSE(cup.DrawIsDue);
}

TEST_F(Cups, AClubEntersInTheRoundThatItIsTold) {
    int waiting = 0;
    for (Cup& cup : TheGame().g_season->Cups) {
        std::map<short, int> told;
        for (const CupTeamsInfo& team : cup.TeamsLeftToJoin)
            told[team.ClubId] = cup.GetFirstRoundOf(team.ClubId);
        waiting += static_cast<int>(told.size());
        for (std::size_t turn = 0; turn < cup.Turns.size() && !told.empty(); ++turn) {
            FinishTurn(cup);
            if (cup.DrawIsDue) Cup::DrawNextRound(cup);
            for (short club : cup.InCup) {
                const auto first = told.extract(club);
                EXPECT_TRUE(!first || first.mapped() == cup.CurrentRound) << cup.Name;
            }
        }
        EXPECT_TRUE(told.empty()) << cup.Name;
    }
    EXPECT_GT(waiting, 100);
}

TEST_F(Cups, ADrawNeedsItsNumberOfClubs) {
    Cup& cup = Find(EnglishShield);
    FinishTurn(cup);
    cup.InCup.pop_back();
    Cup::DrawNextRound(cup);
    EXPECT_EQ(cup.InCup.size(), 50U); // somebody took the empty place

    FinishTurn(cup);
    const byte wanted = std::exchange(cup.Rounds[2].NumTeams, 250);
    EXPECT_EQ(Cup::DrawNextRound(cup), DateTime::min());
    EXPECT_EQ(cup.CurrentRound, 1);
    EXPECT_TRUE(cup.DrawIsDue);

    cup.Rounds[2].NumTeams = wanted;
    const short last = cup.TeamsLeftToJoin.back().ClubId;
    cup.InCup.push_back(cup.InCup.front()); // one more than the round holds
    Cup::DrawNextRound(cup);
    EXPECT_EQ(cup.CurrentRound, 2);
    EXPECT_EQ(cup.InCup.size(), 32U);
    EXPECT_EQ(cup.InCup.back(), last);
}

TEST_F(Cups, ATieIsNeverLeftOpen) {
    Cup& cup = Find(EnglishCup);
    const short user = Game::GetCurrentUserClubID();
    const std::vector<FixtureRef>& matches = cup.Turns[0].Fixtures;
    matches[0]->clubId[1] = cup.InCup.emplace_back(user);
    Finish(matches[0], 2, 2);
    EXPECT_TRUE(std::ranges::count(cup.InCup, user));
    EXPECT_EQ(matches[0]->penalty, (std::array<std::int8_t, 2>{4, 5}));

    Finish(matches[1], 0, 0);
    EXPECT_NE(std::ranges::count(cup.InCup, matches[1]->homeClubId()),
              std::ranges::count(cup.InCup, matches[1]->awayClubId()));
    Finish(matches[2], 1, 1, {3, 4});
    EXPECT_FALSE(std::ranges::count(cup.InCup, matches[2]->homeClubId()));
}

TEST_F(Cups, SecondLegKnowsTheFirst) {
    Cup& cup = Find(EnglishShield);
    PlayUntil(cup, 4);
    Cup::DrawNextRound(cup);
    const int turn = cup.CurrentTurnIx;
    const FixtureRef first = cup.Turns[turn].Fixtures[0], second = cup.Turns[turn + 1].Fixtures[0];
    EXPECT_FALSE(FixtureHelper(first).GoesToPenaltiesIfTied());
    FinishTurn(cup);
    EXPECT_EQ(cup.InCup.size(), 4U);
    EXPECT_EQ(cup.CurrentTurnIx, turn + 1);
    EXPECT_TRUE(FixtureHelper(second).GoesToPenaltiesIfTied());
    EXPECT_EQ(second->homeClubId(), first->awayClubId());

    Finish(second, 2, 1); // 2:2, and the visitors scored away
    EXPECT_TRUE(std::ranges::count(cup.InCup, second->awayClubId()));
    EXPECT_FALSE(std::ranges::count(cup.InCup, second->homeClubId()));
}

TEST_F(Cups, AFinalCountsHoweverLateItIsLookedAt) {
    Cup& cup = Find(EnglishCup);
    PlayUntil(cup, 2);
    cup.DrawIsDue = false;
    cup.ValidateAndCorrectIsDrawDue();
    ASSERT_TRUE(cup.DrawIsDue);
    Cup::DrawNextRound(cup);

    const FixtureRef final = cup.Turns.back().Fixtures.front();
    Play(final, 0, 1);
    TheGame().CurrentDate = final->Time.addHours(9);
    Cup::PostFixture(final, final->Time);
    EXPECT_EQ(cup.InCup, std::vector({final->awayClubId()}));
    EXPECT_FALSE(cup.DrawIsDue);
    EXPECT_EQ(CupData::GetCupData(EnglishCup)->Honours.get(2021), final->awayClubId());
    const SeasonLog& log = Season::CreateOrGetSeasonLog(cup.AssocID, "2020/2021");
    EXPECT_EQ(log.CupRunnersUp.get(EnglishCup), final->homeClubId());
}

TEST_F(Cups, ChampionsMeetCupWinnersOrTheNextBest) {
    const Cup& cup = Find(EnglishSuperCup);
    SeasonLog& log = Season::CreateOrGetSeasonLog(cup.AssocID, "2020/2021");
    const std::vector<short> table = Association::GetTopDivisionClubs(cup.AssocID);
    log.Leagues[0].AllLeaguePositions = table;
    TheGame().g_season->SeasonID = "2021/2022";
    const auto clubs = [&](short cupWinner) {
        log.CupWinners = {cupWinner};
        StartAnew(cup);
        return std::set(cup.InCup.begin(), cup.InCup.end());
    };
    EXPECT_EQ(clubs(table[7]), (std::set{table[0], table[7]}));
    EXPECT_EQ(clubs(table[0]), (std::set{table[0], table[1]}));
}

TEST_F(DutchCups, WithoutACalendarTheRoundsHalve) {
    const Cup& cup = *Association::GetAllCups(Game::GetCurrentUserClubAssociation()).front();
    const int clubs = static_cast<int>(cup.InCup.size());
    EXPECT_EQ(clubs, 38);
    EXPECT_EQ(MatchesInTurns(cup), std::vector({6, 16, 8, 4, 2, 1}));
    for (const Turn& turn : cup.Turns) {
        EXPECT_EQ(turn.Date.dayOfWeek(), DayOfWeek::Saturday);
        EXPECT_EQ(turn.Date.hour(), 15);
    }
    const std::vector<std::string> names = {"1st round",     "2nd round",  "3rd round",
                                            "Quarter-final", "Semi-final", "Cup final"};
    for (int round = 0; round < cup.NumRounds(); ++round) EXPECT_EQ(cup.GetRoundName(round), names[round]);
}

TEST_F(DutchCups, ASuperCupIsOverForBothAfterItsMatch) {
    const Game before = TheGame();
    const short user = Game::GetCurrentUserClubID();
    for (const bool wins : {true, false}) {
        TheGame() = before;
        const double expected = Economy::GetExpectedCupPrizes();
        const FixtureRef final = Find(DutchSuperCup).Turns[0].Fixtures[0];
        const bool homeWins = (final->homeClubId() == user) == wins;
        Finish(final, homeWins, !homeWins);
        EXPECT_EQ(Cup::IsClubInCup(DutchSuperCup, user), wins);
        EXPECT_LT(Economy::GetExpectedCupPrizes(), expected); // the prize is paid or lost
    }
}

} // namespace

#include "club/SeasonJudge.h"

#include "club/ClubConfidence.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/Translation.h"
#include "world/TwoClubLeague.h"

namespace {

using enum OverallObjective;
using enum SeasonJudge::Verdict;

class JudgeOfASeason : public TwoClubLeague {
  protected:
    JudgeOfASeason() {
        LeagueData& league = LeagueData::GetLeagueData(League);
        league.NumTeams = 20;
        league.NumRelegated = 3;
    }
};

} // namespace

TEST_F(JudgeOfASeason, ComparesThePlaceWithWhatWasAsked) {
    struct {
        OverallObjective aim;
        int place;
        SeasonJudge::Verdict verdict;
    } const seasons[] = {
        {ChallengeForTitle, 1, Above}, {ChallengeForTitle, 3, AsAsked}, {ChallengeForTitle, 7, Below},
        {Playoffs, 3, Above},          {Playoffs, 8, AsAsked},          {Playoffs, 9, Below},
        {TopHalfTable, 8, Above},      {TopHalfTable, 12, AsAsked},     {TopHalfTable, 13, Below},
        {MidTable, 12, Above},         {MidTable, 16, AsAsked},         {MidTable, 17, Below},
        {BattleRelegation, 16, Above}, {BattleRelegation, 17, AsAsked}, {BattleRelegation, 18, Below}};
    for (const auto& [aim, place, verdict] : seasons) {
        EXPECT_EQ(SeasonJudge::Judge(aim, place, League, 19), verdict)
            << static_cast<int>(aim) << " at " << place;
        EXPECT_EQ(SeasonJudge::Judge(aim, place, League, 1), TooEarly);
    }
}

TEST_F(JudgeOfASeason, AsksNobodyToAvoidARelegationThatThereIsNot) {
    const std::string avoid = SeasonJudge::GetAimText(BattleRelegation, League);
    EXPECT_EQ(avoid, Translation::GetText("objective-avoid-relegation"));
    LeagueData::GetLeagueData(League).NumRelegated = 0;
    EXPECT_EQ(SeasonJudge::GetAimText(BattleRelegation, League),
              Translation::GetText("objective-avoid-last-place"));
    EXPECT_EQ(SeasonJudge::Judge(BattleRelegation, 19, League, 19), AsAsked);
    EXPECT_EQ(SeasonJudge::Judge(BattleRelegation, 20, League, 19), Below);
}

// In a table where every club has one win more than the next
TEST_F(JudgeOfASeason, GivesNobodyUpWhoIsInThePlayoffsOrOneWinShort) {
    LeagueData& rules = LeagueData::GetLeagueData(League);
    ChosenLeague league;
    league.LeagueDataID = League;
    for (short club = 1; club <= 20; ++club) {
        rules.ClubIDs.push_back(club);
        league.ClubID[club - 1] = club;
        league.ClubIX[club - 1] = static_cast<byte>(club - 1);
        league.GamesWon[club - 1] = 21 - club;
    }
    struct {
        byte promoted, inPlayoffs;
        OverallObjective aim;
        short last;
    } const seasons[] = {{0, 0, ChallengeForTitle, 4}, {4, 0, ChallengeForTitle, 5},
                         {3, 4, ChallengeForTitle, 7}, {3, 4, Playoffs, 9},
                         {3, 4, TopHalfTable, 13},     {3, 4, BattleRelegation, 18}};
    for (const auto& [promoted, inPlayoffs, aim, last] : seasons) {
        rules.NumPromoted = promoted;
        rules.NumPlayoffPromoted = inPlayoffs;
        EXPECT_TRUE(SeasonJudge::IsInReach(aim, league, last)) << static_cast<int>(aim);
        EXPECT_FALSE(SeasonJudge::IsInReach(aim, league, last + 1)) << static_cast<int>(aim);

        ChosenLeague final = league; // no win can come any more
        final.GamesPld.fill(static_cast<byte>(rules.NumRounds * (rules.NumTeams - 1)));
        EXPECT_TRUE(SeasonJudge::IsInReach(aim, final, last - 1)) << static_cast<int>(aim);
        EXPECT_FALSE(SeasonJudge::IsInReach(aim, final, last)) << static_cast<int>(aim);
    }
}

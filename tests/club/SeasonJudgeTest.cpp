#include "club/SeasonJudge.h"

#include "club/ClubConfidence.h"
#include "core/Translation.h"
#include "world/TwoClubLeague.h"

#include <set>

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

TEST_F(JudgeOfASeason, AsksMoreOfStrongerClubs) {
    constexpr int clubs = 20;
    std::vector<OverallObjective> aims;
    for (int stronger = 0; stronger < clubs; ++stronger) aims.push_back(SeasonJudge::GetAim(stronger, clubs));
    EXPECT_TRUE(std::ranges::is_sorted(aims));
    const std::set all(aims.begin(), aims.end());
    EXPECT_EQ(all, (std::set{ChallengeForTitle, Playoffs, TopHalfTable, MidTable, BattleRelegation}));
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

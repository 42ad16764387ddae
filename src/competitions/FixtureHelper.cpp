#include "competitions/FixtureHelper.h"

#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "world/Club.h"

#include <algorithm>

using namespace Constants;

namespace {

// Two semi-final legs, then a single final.
void SetUpPlayoff(FixtureHelper& tie, const std::vector<FixtureRef>& playedLegs) {
    constexpr int Final = 2;
    const auto place = std::ranges::find(playedLegs, tie.fixture) - playedLegs.begin();
    tie.IsRound2Legs = place != Final;
    tie.IsCupTie = true;
    tie.ShouldGoToExtraTimeIfTieBreaker = true;
    if (playedLegs.empty()) return;
    tie.GetLegOneHomeScore = playedLegs.front()->homeScore();
    tie.GetLegOneAwayScore = playedLegs.front()->awayScore();
}

void SetUpCupTie(FixtureHelper& tie) {
    const Fixture& match = *tie.fixture;
    tie.IsCupTie = true;
    tie.GetLegOneHomeScore = match.leg1Score[0];
    tie.GetLegOneAwayScore = match.leg1Score[1];
    if (const Cup* cup = Game::instance->g_season->GetCupFromID(match.competitionid)) {
        const int round = cup->GetRoundNumFromTurnIx(cup->GetTurnIxFromCupFixture(match));
        tie.IsRound2Legs = cup->IsRoundMultiLegged(round);
        tie.ShouldGoToExtraTimeIfTieBreaker = cup->DoesRoundHaveExtraTime(round);
    }
}

void SetUpContinentalTie(FixtureHelper& tie) {
    const Fixture& match = *tie.fixture;
    const ContinentalComp& competition = Game::instance->g_continentalCompetitions.at(match.competitionid);
    tie.IsCupTie = competition.GetFixtureCompStage(match) != ContinentalCompStatus::GroupStage;
    tie.IsRound2Legs =
        tie.IsCupTie && match.competitionid != ClubWorldCup && !competition.IsFixtureFinal(match);
    tie.ShouldGoToExtraTimeIfTieBreaker = true;
    if (const FixtureRef first = ContinentalComp::IsContinentalSecondLeg(tie.fixture).firstLegFix) {
        tie.GetLegOneHomeScore = first->homeScore();
        tie.GetLegOneAwayScore = first->awayScore();
    }
}

} // namespace

FixtureHelper::FixtureHelper(FixtureRef fixture) : fixture(fixture) {
    const Schedule& schedule = Game::instance->g_season->Schedule;
    const int league = fixture->competitionid;
    switch (fixture->competitiontype) {
    case CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF:
        SetUpPlayoff(*this, schedule.GetPromotionPlayoffPlayedLegs(league, fixture->homeClubId()));
        break;
    case CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF:
        SetUpPlayoff(*this, schedule.GetRelegationPlayoffPlayedLegs(league, fixture->awayClubId()));
        break;
    case CONST_COMPETITION_TYPE_CUP:
        SetUpCupTie(*this);
        break;
    case CONST_COMPETITION_TYPE_CONTINENTAL:
        SetUpContinentalTie(*this);
        break;
    default:
        break;
    }
}

bool FixtureHelper::IsSecondLeg() const {
    return fixture->leg1Score[0] >= 0;
}

// --- Two legs

int Fixture2LegHelper::homeInLeg1Aggregate() const {
    return fixture->leg1Score[0] + fixture->awayScore();
}
int Fixture2LegHelper::awayInLeg1Aggregate() const {
    return fixture->leg1Score[1] + fixture->homeScore();
}

int Fixture2LegHelper::homeInLeg1OverallAggregate() const {
    const int goals = homeInLeg1Aggregate();
    return goals == awayInLeg1Aggregate() ? goals + fixture->awayScore() : goals;
}
int Fixture2LegHelper::awayInLeg1OverallAggregate() const {
    const int goals = awayInLeg1Aggregate();
    return goals == homeInLeg1Aggregate() ? goals + fixture->leg1Score[1] : goals;
}

bool Fixture2LegHelper::awayGoalWin() const {
    return homeInLeg1Aggregate() == awayInLeg1Aggregate()
           && homeInLeg1OverallAggregate() != awayInLeg1OverallAggregate();
}
short Fixture2LegHelper::winningClub() const {
    return fixture->clubId[homeInLeg1OverallAggregate() >= awayInLeg1OverallAggregate()];
}
short Fixture2LegHelper::losingClub() const {
    return fixture->clubId[awayInLeg1OverallAggregate() >= homeInLeg1OverallAggregate()];
}

short LoserOfTwoLegs(FixtureRef secondLeg) {
    const Fixture2LegHelper tie{secondLeg};
    const int visitors = tie.homeInLeg1OverallAggregate(), hosts = tie.awayInLeg1OverallAggregate();
    if (visitors != hosts) return secondLeg->clubId[hosts > visitors];
    const auto& penalties = secondLeg->penalty;
    if (penalties[0] > 0 || penalties[1] > 0) return secondLeg->clubId[penalties[0] > penalties[1]];
    return secondLeg->clubId[secondLeg->homeClubId() == Game::GetCurrentUserClubID()];
}

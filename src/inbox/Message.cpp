#include "inbox/Message.h"

#include "competitions/Fixture.h"
#include "competitions/FixtureHelper.h"
#include "competitions/cups/Cup.h"

MessageFixture::MessageFixture(FixtureRef match)
    : Date(match->Time), homeClubId(match->homeClubId()), awayClubId(match->awayClubId()),
      competitiontype(match->competitiontype), competitionid(match->competitionid),
      countryid(match->countryid), stadiumid(match->stadiumid), homeScore(match->score[0]),
      awayScore(match->score[1]), homePenalties(match->penalty[0]), awayPenalties(match->penalty[1]) {
    if (!match->isPlayed || match->leg1Score[0] < 0) return;
    const Fixture2LegHelper tie{match};
    loserOfTwoLegs = LoserOfTwoLegs(match);
    goalsInTwoLegs = {static_cast<byte>(tie.awayInLeg1Aggregate()),
                      static_cast<byte>(tie.homeInLeg1Aggregate())};
}

MessageCup::MessageCup(const Cup& cup)
    : CupDataID(cup.CupDataID), AssocID(cup.AssocID), Name(cup.Name), CurrentRound(cup.CurrentRound) {}

#include "inbox/Message.h"

#include "competitions/Fixture.h"
#include "competitions/cups/Cup.h"

MessageFixture::MessageFixture(const Fixture& fixture)
    : Date(fixture.Time), homeClubId(fixture.homeClubId()), awayClubId(fixture.awayClubId()),
      competitiontype(fixture.competitiontype), competitionid(fixture.competitionid),
      countryid(fixture.countryid), stadiumid(fixture.stadiumid), homeScore(fixture.score[0]),
      awayScore(fixture.score[1]), homePenalties(fixture.penalty[0]), awayPenalties(fixture.penalty[1]) {}

MessageCup::MessageCup(const Cup& cup)
    : CupDataID(cup.CupDataID), AssocID(cup.AssocID), Name(cup.Name), CurrentRound(cup.CurrentRound) {}

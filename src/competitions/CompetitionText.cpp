#include "competitions/CompetitionText.h"

#include "competitions/Fixture.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/CupData.h"
#include "core/CompetitionConstants.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "world/Club.h"
#include "world/LeagueData.h"

using namespace Constants;

std::string Helpers::GetCompetitionTypeName(int compType) {
    switch (compType) {
    case CONST_COMPETITION_TYPE_LEAGUE:
        return Translation::GetText("league");
    case CONST_COMPETITION_TYPE_CUP:
        return Translation::GetText("cup");
    case CONST_COMPETITION_TYPE_CONTINENTAL:
        return Translation::GetText("continental");
    case CONST_COMPETITION_TYPE_FRIENDLY:
        return Translation::GetText("friendly");
    default:
        return "UNKNOWN";
    }
}

std::string Helpers::getCompetitionName(int compType, int compId) {
    const short user = Game::GetCurrentUserClubID();
    switch (compType) {
    case CONST_COMPETITION_TYPE_LEAGUE:
        return LeagueData::GetName(compId == -1 ? Club::GetLeagueDataId(user) : compId);
    case CONST_COMPETITION_TYPE_CUP:
        return CupData::GetName(compId);
    case CONST_COMPETITION_TYPE_CONTINENTAL:
        return ContinentalComp::GetName(compId == -1 ? ContinentalComp::GetCompetitionForClub(user) : compId);
    case CONST_COMPETITION_TYPE_FRIENDLY:
        return Translation::GetText("friendly");
    case CONST_COMPETITION_TYPE_WORLD_CUP:
        return Translation::GetText("world-cup-name");
    case CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF:
        return Translation::GetText("promotion-playoff", {{"League Name", LeagueData::GetName(compId)}});
    case CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF:
        return Translation::GetText("relegation-playoff");
    default:
        return "UNKNOWN";
    }
}

std::string Helpers::GetPlaceText(int place) {
    return Translation::GetText("place-in-table", {{"Place", GetOrdinalString(place)}});
}

std::string Helpers::GetUsersPlaceText() {
    const short club = Game::GetCurrentUserClubID();
    return Club::GetNumberOfLeagueGamesPlayed(club) > 0 ? GetPlaceText(LeagueList::GetLeaguePosition(club))
                                                        : "–";
}

std::string Helpers::GetCupGroupLetter(int groupNum) {
    return {static_cast<char>('A' + groupNum)};
}

bool Helpers::IsCupFinal(const Fixture& match) {
    return match.finalCompetitionFixture && match.competitiontype != CONST_COMPETITION_TYPE_LEAGUE;
}

// A final may be played in the stadium of either side.
std::string Helpers::GetVenue(const std::array<short, 2>& clubs, int stadium, short club) {
    const auto isOf = [stadium](short one) { return stadium == Club::GetStadiumDataID(one); };
    const bool isAway = club == clubs[1];
    if (stadium > 0 && !isOf(club)) return isOf(clubs[isAway ? 0 : 1]) ? "away" : "neutral";
    return stadium > 0 || !isAway ? "home" : "away";
}

std::string Helpers::GetVenueText(const Fixture& match, short club) {
    if (IsCupFinal(match)) return Translation::GetText("final");
    return Translation::GetText("next-fixture-" + GetVenue(match.clubId, match.stadiumid, club));
}

// Cups that have no calendar in the database: the clubs of all leagues, halved month by month.
#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupSetup.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/Calendar.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "world/Association.h"
#include "world/CountryData.h"

#include <bit>

namespace {

std::vector<short> ClubsOfAllLeagues(const Cup& cup) {
    // The fifth English division plays for the main cup only.
    const bool leaveOutFifth = cup.CupOrderIndex == 2 && CountryData::GetCode(cup.AssocID) == "ENG";
    std::vector<short> clubs;
    for (const ChosenLeague* league : Association::GetAllLeagues(cup.AssocID)) {
        if (leaveOutFifth && league->Division() == 5) continue;
        clubs.insert(clubs.end(), league->ClubID.begin(), league->ClubID.begin() + league->NumClubs());
    }
    return clubs;
}

// As many first-round matches as leave a power of two; the clubs listed first have a bye.
void StartKnockout(Cup& cup, DateTime firstDate, DateTime kickOff, DateTime (*nextDate)(DateTime)) {
    cup.InCup = ClubsOfAllLeagues(cup);
    const int clubs = static_cast<int>(cup.InCup.size());
    if (clubs < 2) return;
    const int numRounds = std::bit_width(static_cast<unsigned>(clubs - 1));
    const int full = 1 << numRounds;
    const int byes = full - clubs;

    cup.Rounds.resize(numRounds);
    cup.Rounds[0].NumTeams = static_cast<byte>(clubs);
    cup.Rounds[0].Byes = static_cast<byte>(byes);
    for (int round = 1; round < numRounds; ++round)
        cup.Rounds[round].NumTeams = static_cast<byte>(full >> round);

    const std::vector<short> playing(cup.InCup.begin() + byes, cup.InCup.end());
    CupSetup::AddDrawnTurn(cup, playing, full / 2 - byes, firstDate, kickOff);
    DateTime date = firstDate;
    for (int round = 1; round < numRounds; ++round) {
        date = nextDate(date);
        CupSetup::AddOpenTurn(cup, full >> (round + 1), date);
    }
}

DateTime ThirdWednesdayOfNextMonth(DateTime previous) {
    const DateTime next = previous.addMonths(1);
    return Helpers::GetNthDayOfMonth(3, DayOfWeek::Wednesday, next.month(), next.year())
        .addHours(Constants::CONST_FIXTURE_HOUR_WEEKDAY);
}

void StartMainCup(Cup& cup) {
    const auto clubs = static_cast<unsigned>(ClubsOfAllLeagues(cup).size());
    const DateTime first =
        Cup::GetMainCupFirstRoundDate(cup.AssocID, std::bit_width(std::max(clubs, 1u) - 1));
    StartKnockout(cup, first, first, Cup::GetMainCupNextRoundDate);
}

void StartSecondCup(Cup& cup) {
    const Schedule& schedule = Game::instance->g_season->Schedule;
    const DateTime first = schedule.GetFirstMatchDateForCountry(cup.AssocID).addDays(28);
    StartKnockout(cup, first, first.date().addDays(4).addHours(Constants::CONST_FIXTURE_HOUR_WEEKDAY),
                  ThirdWednesdayOfNextMonth);
}

// On the Sunday before the leagues start, or on their first day.
void StartSuperCup(Cup& cup) {
    const Schedule& schedule = Game::instance->g_season->Schedule;
    DateTime date = schedule.GetFirstLeagueMatchDateForCountry(cup.AssocID);
    if (date == DateTime::min()) return;
    while (date.dayOfWeek() != DayOfWeek::Sunday) date = date.addDays(-1);

    cup.Rounds.resize(1);
    cup.Rounds[0].NumTeams = 2;
    cup.TeamsLeftToJoin = CupSetup::CreateClubListForShield(cup, 2);
    for (const CupTeamsInfo& team : cup.TeamsLeftToJoin) cup.InCup.push_back(team.ClubId);
    if (cup.InCup.size() == 2) CupSetup::AddDrawnTurn(cup, cup.InCup, 1, date, date);
}

} // namespace

void CupSetup::StartWithoutCalendar(Cup& cup, CupTypeID cupType) {
    if (cupType == CupTypeID::CommunityShield) {
        StartSuperCup(cup);
    } else if (cup.CupOrderIndex == 1) {
        StartMainCup(cup);
    } else if (cup.CupOrderIndex == 2) {
        StartSecondCup(cup);
    }
}

/*
 * Catches up on yesterday's unplayed matches and tells the user when a competition came out wrong.
 * The checks called while competitions are made return false on a fault and either keep its text
 * in state.ErrorMessage or stop the game at once. The daily run then goes through the flags in
 * state, and a report that asks for a reason gets the kept text if there still is one. Every stop
 * clears that text, so later reports fall back on their usual wording.
 */
#include "competitions/GameHealthCheck.h"

#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "core/CountryLists.h"
#include "core/DateText.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "platform/Log.h"

#include <algorithm>
#include <set>

using namespace Constants;

namespace GameHealthCheck {

State state;

namespace {

std::string About(const ContinentalComp& competition, const std::string& fault) {
    return "Continental comp id = " + std::to_string(competition.competitionid) + " " + fault;
}

bool Remember(const std::string& fault) {
    state.ErrorMessage = fault;
    return false;
}
bool Stop(const std::string& fault) {
    TurnOnGameStopper(fault);
    return false;
}

// --- What was missed

void PlayGamesOfYesterday() {
    Schedule& schedule = Game::instance->g_season->Schedule;
    std::vector<FixtureRef> missed; // playing one may add others to the calendar
    for (const FixtureSet* set : schedule.getFixtureSetsForDateDay(Game::instance->CurrentDate.addDays(-1))) {
        // Club 0 is no club, so a match with such a side is left alone.
        std::ranges::copy_if(set->Fixtures, std::back_inserter(missed), [](FixtureRef fixture) {
            return !fixture->isPlayed && fixture->homeClubId() != 0 && fixture->awayClubId() != 0;
        });
    }
    for (FixtureRef fixture : missed) Schedule::PlayQuickly(fixture, fixture->Time);
}

// --- What went wrong: told every day until it is made good

// Why a step failed is known since then, at least for the first one.
std::string ReasonOr(const std::string& usual) {
    return state.ErrorMessage.empty() ? usual : state.ErrorMessage;
}

template <class Fault>
void ReportFailures(Dictionary<int, bool>& successes, Fault faultOf) {
    // Entries that are true have done their work and go; those that are false stay in the
    // dictionary and are told again at the next run.
    successes.removeIf([](int, bool success) { return success; });
    for (const int id : successes.keys()) TurnOnGameStopper(faultOf(std::to_string(id)));
}

void ReportSeason() {
    if (state.SeasonCreatedSuccessfully) return;
    const DateTime yesterday = Game::instance->CurrentDate.addDays(-1);
    TurnOnGameStopper(
        ReasonOr("Season has failed to generate on " + Helpers::FormatShortDateForVersion(yesterday)));
}

// --- How many clubs belong in a play-off round: the winners of the qualifiers, and who waits for them

int CountEntries(const EntryTable& table) {
    int entries = 0;
    for (const auto& [place, countries] : table) entries += static_cast<int>(countries.size());
    return entries;
}

// Half the clubs of the qualifiers win through and the direct entrants join them: 20 and 10 would
// make 20 / 2 + 10 = 20. Copa Libertadores and Copa Sudamericana pass with any number, and a
// competition that isn't named here fails.
bool HasPlayoffSize(const ContinentalComp& competition) {
    const int clubs = static_cast<int>(competition.qualifiers.InCup.size());
    switch (competition.competitionid) {
    case UefaChampionsLeague:
        return clubs == CountEntries(CONST_CL_QUALIFIER_NATIONS) / 2 + CountEntries(CONST_CL_AUTO_PLAYOFF);
    case UefaEuropaLeague:
        return clubs == CountEntries(CONST_EL_QUALIFIER_NATIONS) / 2 + CountEntries(CONST_EL_AUTO_PLAYOFF);
    default:
        return competition.competitionid == CopaLibertadores || competition.competitionid == CopaSudamerica;
    }
}

} // namespace

void DailyHealthCheck() {
    PlayGamesOfYesterday();
    ReportFailures(state.ContinentalPlayoffDrawSuccess, [](const std::string& id) {
        return ReasonOr("Continental comp id = " + id + " has failed to generated playoffs");
    });
    ReportFailures(state.ContinentalGroupStageSuccess, [](const std::string& id) {
        return ReasonOr("Continental comp id = " + id + " has failed to generated group stage");
    });
    ReportFailures(state.LeaguePlayoffDrawSuccess, [](const std::string& id) {
        return "League id = " + id + " has failed to generated playoffs";
    });
    ReportSeason();
}

// The message must not be state.ErrorMessage itself: that text is cleared before the modal is
// shown, which is why ReasonOr hands out a copy.
void TurnOnGameStopper(const std::string& message) {
    Debug::LogError(message);
    state.ErrorMessage.clear();
    ModalController::ShowGameStopperModal(message);
}

// --- While competitions are made

bool CheckClubsList(const std::vector<short>& clubs) {
    // The set drops repeats, so a shorter set betrays them: 5, 7, 5 gives two ids for three clubs.
    // An empty list passes, so a caller for whom that is a fault has to check it itself.
    const std::set<short> different(clubs.begin(), clubs.end());
    return different.size() == clubs.size() && !different.contains(0);
}

bool RunContinentalPlayoffChecks(const ContinentalComp& competition) {
    const std::vector<short>& clubs = competition.qualifiers.InCup;
    if (clubs.empty()) return Remember(About(competition, "- No playoff cup object found"));
    if (!CheckClubsList(clubs))
        return Remember(About(competition, "- Failed the club list checks for playoffs"));
    if (!HasPlayoffSize(competition))
        return Remember(About(competition, "- Playoff doesnt have the correct number of teams"));
    return true;
}

// Only the two UEFA cups are checked, and a fault stops the game here and now rather than at the
// next daily run.
bool RunContinentalGroupStageChecks(const ContinentalComp& competition) {
    const int id = competition.competitionid;
    if (id != UefaChampionsLeague && id != UefaEuropaLeague) return true;
    const std::size_t places = id == UefaChampionsLeague ? 32 : 48;
    return (competition.clubs.size() == places && CheckClubsList(competition.clubs))
           || Stop(About(competition, "- Group stage club count is incorrect"));
}

bool CheckGroupStageCreatedFully(const ContinentalComp& competition) {
    for (const CupGroup& group : competition.groups) {
        if (group.clubid.size() != CONST_MAX_CLUBS_PER_CUPGROUP)
            return Remember(
                About(competition, "- Group stage checks failed, not enough teams found in group"));
        if (!CheckClubsList(group.clubid))
            return Remember(About(competition, "- Group stage checks failed, club id 0 or duplicates found"));
    }
    return true;
}

bool RunContinetalKnockoutChecks(const ContinentalComp& competition) {
    const std::size_t clubs = competition.clubs.size();
    // A power of two has a single bit set, so it shares no bit with the number below it: 16 & 15
    // is 0, while 12 & 11 is 8 and fails.
    const bool halvesToTheEnd = (clubs & (clubs - 1)) == 0;
    return halvesToTheEnd || Stop(About(competition, "- Knockout stage club count is invalid"));
}

bool CheckLeaguesInSeason(const Season& season) {
    for (const ChosenLeague& league : season.Leagues) {
        const std::string name = "League id = " + std::to_string(league.LeagueDataID);
        // The ids are read up to the first 0, so a gap in the middle cuts the list short, and the
        // clubs behind it don't count below.
        const std::vector<short> clubs(league.ClubID.begin(), std::ranges::find(league.ClubID, 0));
        if (static_cast<int>(clubs.size()) != league.NumClubs())
            return Remember(name + " - league object does not have the right number of clubs");
        // With the list cut at the first 0, only a club that stands there twice can fail this.
        if (!CheckClubsList(clubs)) return Remember(name + " - Duplicates or 0 IDs found");
    }
    return true;
}

} // namespace GameHealthCheck

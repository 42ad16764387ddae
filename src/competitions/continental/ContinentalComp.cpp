#include "competitions/continental/ContinentalComp.h"

#include "competitions/Fixture.h"
#include "core/CompetitionConstants.h"
#include "core/Translation.h"
#include "data/StaticDatabase.h"
#include "game/Game.h"
#include "platform/Log.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"
#include "world/CountryData.h"

#include <algorithm>

using namespace Constants;

namespace {

using Competitions = Dictionary<int, ContinentalComp>;

Competitions& AllCompetitions() {
    return Game::instance->g_continentalCompetitions;
}

bool IsInTurns(const Fixture& fixture, const std::vector<Turn>& turns) {
    return std::ranges::any_of(turns, [&](const Turn& turn) {
        return std::ranges::any_of(turn.Fixtures, [&](FixtureRef other) { return *other == fixture; });
    });
}

} // namespace

void ContinentalComp::LoadNamePack(const std::string& newName, const std::string& logoUrl) {
    name = newName;
    LogoFilename = logoUrl;
}

// Pairs of club and year, the newest first.
void ContinentalComp::LoadCupHonors(const std::vector<short>& honours) {
    if (honours.size() % 2 != 0) return;
    Honours.clear();
    for (std::size_t i = honours.size(); i >= 2; i -= 2) {
        const short club = honours[i - 2], year = honours[i - 1];
        if (year <= Game::GameStartDate.year() && !Honours.contains(year)) Honours[year] = club;
    }
}

void ContinentalComp::ReadContinentalStructure() {
    const auto rows = StaticDatabase::Get().Where<ContinentalCompScheduleRec>(
        Is(&ContinentalCompScheduleRec::compId, static_cast<short>(competitionid)));
    for (const ContinentalCompScheduleRec& row : rows) {
        ContinentalRound round{.NumTeams = static_cast<byte>(row.numTeams),
                               .NumLegs = static_cast<byte>(row.legs),
                               .Midweek = row.midWeek == 1,
                               .DayOfWeek = static_cast<::DayOfWeek>(row.day),
                               .FixtureWeekNums = {}};
        for (int week : row.weekNum) {
            if (week != ContinentalCompScheduleRec::NoWeek)
                round.FixtureWeekNums.push_back(static_cast<std::int8_t>(week));
        }
        if (row.compStage == "qualifiers") qualifiersConfig.push_back(round);
        if (row.compStage == "groupstage") groupStageConfig.push_back(round);
        if (row.compStage == "knockout") knockoutConfig.push_back(round);
    }
}

// Groups, the qualifiers' matches and the honours stay to be looked at.
void ContinentalComp::Reset() {
    Status = ContinentalCompStatus::NotInitialised;
    clubs.clear();
    cup = {};
    qualifiers.InCup.clear();
    playoffAutoQualifyClubs.clear();
    matchban.clear();
    likelyClubs.clear();
}

std::string ContinentalComp::GetRoundName() const {
    switch (Status) {
    case ContinentalCompStatus::Qualifiers:
        return Translation::GetText("qualifiers");
    case ContinentalCompStatus::AwaitingPlayoffDraw:
    case ContinentalCompStatus::PlayOffs:
        return Translation::GetText("playoffs");
    case ContinentalCompStatus::GroupStage:
    case ContinentalCompStatus::GroupStageComplete:
        return Translation::GetText("group-stage");
    default:
        break;
    }
    const std::size_t left = cup.InCup.size();
    if (left == 0) return "";
    return Translation::GetText(left > 16  ? "round-of-32"
                                : left > 8 ? "round-of-16"
                                : left > 4 ? "quarter-final"
                                : left > 2 ? "semi-final"
                                           : "final");
}

std::vector<int> ContinentalComp::BuildAllPlayersList() const {
    std::vector<int> all;
    for (const CupGroup& group : groups) {
        const std::vector<int> players = PlayerSquad::PlayersOf(group.clubid);
        all.insert(all.end(), players.begin(), players.end());
    }
    return all;
}

ContinentalCompStatus ContinentalComp::GetFixtureCompStage(const Fixture& fixture) const {
    if (IsInTurns(fixture, cup.Turns)) return ContinentalCompStatus::CupStage;
    if (IsInTurns(fixture, qualifiers.Turns)) return ContinentalCompStatus::Qualifiers;
    return ContinentalCompStatus::GroupStage;
}

bool ContinentalComp::IsFixtureFinal(const Fixture& fixture) const {
    return !cup.Turns.empty() && cup.Turns.back().NumFixtures() == 1
           && *cup.Turns.back().Fixtures.front() == fixture;
}

ContinentalStage ContinentalComp::GetStageOf(short clubID) const {
    using enum ContinentalStage;
    const auto plays = [clubID](const Turn& turn) {
        return std::ranges::any_of(turn.Fixtures, [&](FixtureRef match) { return match->IsForClub(clubID); });
    };
    if (Status == ContinentalCompStatus::NotInitialised) return NotEntered; // it keeps last season's matches
    const auto last = std::ranges::find_if(cup.Turns.rbegin(), cup.Turns.rend(), plays);
    if (last != cup.Turns.rend()) {
        const int clubs = 2 * last->NumFixtures();
        if (clubs == 2 && cup.InCup == std::vector{clubID}) return Winner;
        return clubs > 16  ? RoundOf32
               : clubs > 8 ? RoundOf16
               : clubs > 4 ? QuarterFinal
               : clubs > 2 ? SemiFinal
                           : Final;
    }
    if (std::ranges::count(clubs, clubID)) return GroupStage;
    const bool qualifies = std::ranges::count(qualifiers.InCup, clubID)
                           || std::ranges::count(playoffAutoQualifyClubs, clubID)
                           || std::ranges::any_of(qualifiers.Turns, plays);
    return qualifies ? Qualifiers : NotEntered;
}

bool ContinentalComp::IsIn(short clubID) const {
    const auto isAmong = [clubID](const std::vector<short>& some) {
        return std::ranges::count(some, clubID) > 0;
    };
    switch (Status) {
    case ContinentalCompStatus::NotInitialised:
        return false;
    case ContinentalCompStatus::Qualifiers:
    case ContinentalCompStatus::AwaitingPlayoffDraw:
        return isAmong(clubs) || isAmong(qualifiers.InCup) || isAmong(playoffAutoQualifyClubs);
    case ContinentalCompStatus::PlayOffs:
        return isAmong(clubs) || isAmong(qualifiers.InCup);
    case ContinentalCompStatus::GroupStage:
        return isAmong(clubs);
    case ContinentalCompStatus::GroupStageComplete: // the first two go on
        return std::ranges::any_of(groups, [clubID](const CupGroup& group) {
            return group.clubid[group.clubix[0]] == clubID || group.clubid[group.clubix[1]] == clubID;
        });
    case ContinentalCompStatus::CupStage:
    case ContinentalCompStatus::AwaitingCupDraw:
    case ContinentalCompStatus::WorldSemiStage:
        break;
    }
    return isAmong(cup.InCup);
}

// --- All competitions

void ContinentalComp::RemoveInvalidCompetitions() {
    const int continent = CountryData::GetContinent(Game::instance->ChosenCountries.front());
    AllCompetitions().removeIf([&](int id, const ContinentalComp& competition) {
        const bool foreign = !std::ranges::count(competition.continents, continent);
        if (foreign) {
            Debug::Log("Game::Init() - continental comp ID [" + std::to_string(id)
                       + "] does not involve any of the chosen associations, removing from the game...");
        }
        return foreign;
    });
}

std::vector<int> ContinentalComp::GetCompList(int continentID) {
    std::vector<int> ids;
    for (const auto& [id, competition] : AllCompetitions()) {
        if (std::ranges::count(competition.continents, continentID)) ids.push_back(id);
    }
    return ids;
}

std::string ContinentalComp::GetName(int competitionID) {
    const ContinentalComp* competition = AllCompetitions().find(competitionID);
    return competition ? competition->name : Translation::GetText("unknown");
}

std::string ContinentalComp::GetContinentName(int competitionID) {
    switch (competitionID) {
    case UefaChampionsLeague:
    case UefaEuropaLeague:
    case UefaSuperCup:
        return Translation::GetText("continent-1");
    case CopaLibertadores:
        return Translation::GetText("continent-2");
    case CopaSudamerica:
        return Translation::GetText("americas");
    case NorthCentralAmerican:
        return Translation::GetText("continent-3");
    case AfcChampionsLeague:
        return Translation::GetText("continent-4");
    default:
        return Translation::GetText("world");
    }
}

int ContinentalComp::GetCompetitionForClub(short clubID) {
    for (const auto& [id, competition] : AllCompetitions()) {
        for (const std::vector<short>* clubs :
             {&competition.clubs, &competition.qualifiers.InCup, &competition.cup.InCup}) {
            if (std::ranges::count(*clubs, clubID)) return id;
        }
    }
    return -1;
}

int ContinentalComp::WhereThirdGoOn(int competitionID) {
    return competitionID == UefaChampionsLeague ? UefaEuropaLeague
           : competitionID == CopaLibertadores  ? CopaSudamerica
                                                : -1;
}

bool ContinentalComp::MayWinOne(short clubID) {
    return std::ranges::any_of(AllCompetitions(), [clubID](const auto& entry) {
        return entry.second.IsIn(clubID) && entry.second.cup.InCup.size() != 1;
    });
}

short ContinentalComp::GetLastWinnerClubID(int competitionID) {
    const ContinentalComp* competition = AllCompetitions().find(competitionID);
    return competition && !competition->Honours.empty() ? competition->Honours.last().second : short{0};
}
std::string ContinentalComp::GetLastWinnerClubName(int competitionID) {
    return Club::GetName(GetLastWinnerClubID(competitionID));
}

// Which objectives the board chooses, by the state of the club.
#include "club/ClubObjectives.h"

#include "club/ClubConfidence.h"
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/ManagedClubProfile.h"
#include "club/SeasonJudge.h"
#include "club/Stadium.h"
#include "competitions/leagues/ChosenLeague.h"
#include "game/Game.h"
#include "platform/Files.h"
#include "platform/Json.h"
#include "platform/Log.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/Economy.h"
#include "world/LeagueData.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <functional>
#include <numeric>

using enum ClubObjectiveSubType;
using enum OverallObjective;
using SubTypes = std::vector<ClubObjectiveSubType>;

namespace {

const std::vector<ClubObjectivesData>& Catalogue() {
    static const std::vector<ClubObjectivesData> catalogue = [] {
        try {
            const auto json = json::Value::parse(Files::ReadResource("ClubObjectivesJson.json"));
            return json::read<std::vector<ClubObjectivesData>>(json.at("ClubObjectives"));
        } catch (const std::exception& error) {
            Debug::LogException("The board's objectives can't be read", error);
            return std::vector<ClubObjectivesData>();
        }
    }();
    return catalogue;
}

// One of the candidates, as it is for this club, that says what nobody has said yet.
void Give(std::vector<ClubObjectivesData>& asked, const SubTypes& candidates, ClubObjectiveLength length) {
    std::vector<ClubObjectivesData> choice;
    for (ClubObjectivesData objective : Catalogue()) {
        if (objective.Length != length || !std::ranges::count(candidates, objective.SubType)) continue;
        objective.SetForClub();
        const auto repeats = [&](const ClubObjectivesData& other) { return objective.Repeats(other); };
        if (objective.IsWorthAsking() && std::ranges::none_of(asked, repeats)) choice.push_back(objective);
    }
    if (!choice.empty()) asked.push_back(Game::Rand.list(choice));
}

// --- Competitions

// Among so many percent of the clubs in the top divisions of the continent.
bool IsTopInContinent(int percent) {
    const int continent = CountryData::GetContinent(Game::GetCurrentUserClubAssociation());
    std::vector<ClubRating> clubs;
    for (const auto& [id, country] : Game::instance->g_CountryData) {
        if (country.Continent != continent) continue;
        for (short club : Association::GetTopDivisionClubs(id))
            clubs.push_back({club, Club::GetAverageRating(club)});
    }
    std::ranges::stable_sort(clubs, std::greater(), &ClubRating::Rating);
    const auto own = std::ranges::find(clubs, Game::GetCurrentUserClubID(), &ClubRating::ClubID);
    return own - clubs.begin() <= percent * std::ssize(clubs) / 100;
}

SubTypes AgainstRelegation() {
    const LeagueData& league = LeagueData::GetLeagueData(Club::GetLeagueDataId(Game::GetCurrentUserClubID()));
    const bool isThreatened = league.NumRelegated + league.NumPlayoffRelegated > 0;
    return isThreatened ? SubTypes{MaintainLeagueStatus, AvoidRelegation} : SubTypes{FinishTopPercent};
}

SubTypes InTopDivision(OverallObjective objective) {
    switch (objective) {
    case ChallengeForTitle:
        if (IsTopInContinent(20)) return {WinLeagueShort, WinLeagueLong, WinContComp};
        return {WinLeagueShort, WinLeagueLong};
    case Playoffs:
        return {FinishTopPercent, QualifyCont};
    case TopHalfTable:
    case MidTable:
        return {FinishTopPercent};
    case BattleRelegation:
        break;
    }
    return AgainstRelegation();
}

SubTypes InLowerDivision(OverallObjective objective) {
    switch (objective) {
    case ChallengeForTitle:
        return {PromotedShort};
    case Playoffs:
        return {PromotedShort, PlayOffsShort};
    case TopHalfTable:
        return {PromotedLong, FinishTopPercent};
    case MidTable:
        return {FinishTopPercent, PlayOffsLong};
    case BattleRelegation:
        break;
    }
    return AgainstRelegation();
}

SubTypes CompetitionCandidates(OverallObjective objective) {
    const bool isInTopDivision =
        Club::GetDivision(Game::GetCurrentUserClubID()) == 0
        || Association::GetNumberOfDivisions(Game::GetCurrentUserClubAssociation()) == 1;
    return isInTopDivision ? InTopDivision(objective) : InLowerDivision(objective);
}

// --- Money

double Sum(const std::vector<double>& months) {
    return std::accumulate(months.begin(), months.end(), 0.0);
}

SubTypes FinancialCandidates() {
    constexpr int months = 12;
    const short club = Game::GetCurrentUserClubID();
    const int size = StadiumData::GetSize(Club::GetStadiumDataID(club));
    const int largest = Stadium::GetCapacityWith(Stadium::NUM_STANDS);
    SubTypes candidates = {MaintainWage,
                           Profit,
                           ProfitMaintain,
                           MaintainSquadValue,
                           ClubZoneUpgrade,
                           1.1 * size < largest ? UpgradeStadiumCapacity : MaxStadiumCapacityShort,
                           1.5 * size < largest ? UpgradeStadiumLong : MaxStadiumCapacityLong};
    const bool isClubZoneSmall = Facilities::GetFacilityLevel(FacilityManager::ClubZone) <= 6;
    candidates.push_back(isClubZoneSmall ? ClubZoneUpgradeLong : MaxClubZoneLong);
    if (Sum(Economy::GetWageProjection(club, months, Game::instance->CurrentDate))
        > Sum(Economy::GetIncomeProjection(months)))
        candidates.push_back(ReduceWage);
    return candidates;
}

// --- Growth

SubTypes GrowthCandidates() {
    constexpr int oldSquad = 28;     // years
    constexpr int mostForShort = 29; // levels of all facilities but the club zone, of 30
    constexpr int mostForLong = 25;
    SubTypes candidates = {YoungPlayerMinsShort,  YoungPlayerMinsLong,  YoungPlayerDevelopment,
                           SignYoungPlayersShort, SignYoungPlayersLong, IncreaseClubValueShort,
                           IncreaseClubValueLong};
    if (Club::GetAverageAge(Game::GetCurrentUserClubID()) >= oldSquad)
        candidates.push_back(ReduceAverageSquadAge);
    int levels = 0;
    for (const auto& [facility, level] : Game::instance->FacilityManager->FacilityLevels) {
        if (facility != FacilityManager::ClubZone) levels += level;
    }
    if (levels <= mostForShort) candidates.push_back(FacilityUpgradeShort);
    if (levels <= mostForLong) candidates.push_back(FacilityUpgradeLong);
    return candidates;
}

} // namespace

OverallObjective ClubObjectives::SetSeasonObjective() {
    const int league = Club::GetLeagueDataId(Game::GetCurrentUserClubID());
    return SeasonJudge::GetAim(Game::instance->ManagedClubProfile->CurrentClubConfidence.GetExpectedPlace(),
                               ChosenLeague::GetNumTeams(league));
}

std::vector<ClubObjectivesData>
ClubObjectives::PopulateClubObjectives(OverallObjective objective,
                                       const std::vector<ClubObjectivesData>& running) {
    std::vector<ClubObjectivesData> objectives = running;
    const auto giveBoth = [&](ClubObjectiveType type, const SubTypes& candidates) {
        Give(objectives, candidates, ClubObjectiveLength::Short);
        const bool hasLongOne = std::ranges::any_of(running, [type](const ClubObjectivesData& old) {
            return old.ObjType == type && old.Length == ClubObjectiveLength::Long;
        });
        if (!hasLongOne) Give(objectives, candidates, ClubObjectiveLength::Long);
    };
    giveBoth(ClubObjectiveType::Comp, CompetitionCandidates(objective));
    giveBoth(ClubObjectiveType::Financial, FinancialCandidates());
    giveBoth(ClubObjectiveType::Growth, GrowthCandidates());
    objectives.erase(objectives.begin(), objectives.begin() + std::ssize(running));
    return objectives;
}

std::vector<ClubObjectivesData> ClubObjectives::PopulateCompObjectives(OverallObjective objective) {
    std::vector<ClubObjectivesData> objectives;
    Give(objectives, CompetitionCandidates(objective), ClubObjectiveLength::Short);
    return objectives;
}

// What each objective asks for, and when it is met.
#include "club/ClubObjectives.h"
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "club/ManagedClubProfile.h"
#include "club/Stadium.h"
#include "competitions/CompetitionText.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/continental/ContinentalComp.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "online/CareerEvents.h"
#include "world/Club.h"
#include "world/ClubFigures.h"
#include "world/CountryData.h"
#include "world/Economy.h"
#include "world/LeagueData.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

using enum ClubObjectiveSubType;
using Translation::GetText;

namespace {

short OwnClub() {
    return Game::GetCurrentUserClubID();
}

std::string EndedSeason() {
    return Season::GetPreviousSeasonID(Season::GetCurrentSeasonID());
}

// --- Competitions: judged by the season that has ended

enum class Verdict { Running, Met, Missed };

Verdict Decide(bool met) {
    return met ? Verdict::Met : Verdict::Missed;
}

bool IsContinental(ClubObjectiveSubType subType) {
    return subType == WinContComp || subType == QualifyCont;
}

// The first of the continent that has places for the club's country; -1 for none
int ContinentalCompetition() {
    const int country = Game::GetCurrentUserClubAssociation();
    const std::vector<int> competitions = ContinentalComp::GetCompList(CountryData::GetContinent(country));
    const auto own = std::ranges::find_if(competitions, [country](int id) {
        const ContinentalComp& competition = Game::instance->g_continentalCompetitions.at(id);
        return std::ranges::count(competition.associations, country, &ContinentalCompAssocInfo::associd) > 0;
    });
    return own == competitions.end() ? -1 : *own;
}

// Long objectives go up and down with the club.
int CompetitionFor(ClubObjectiveSubType subType) {
    return IsContinental(subType) ? ContinentalCompetition() : Club::GetLeagueDataId(OwnClub());
}

// Within a season nobody climbs far: at most twice as many clubs may be stronger as there are places.
bool MayQualifyThisSeason(const ContinentalComp& competition) {
    const auto own = std::ranges::find(competition.associations, Game::GetCurrentUserClubAssociation(),
                                       &ContinentalCompAssocInfo::associd);
    return own != competition.associations.end()
           && Club::GetPredictedLeaguePosition(OwnClub()) <= 2 * own->minteams;
}

Verdict JudgeTitle(const Dictionary<short, short>& honours, bool isDue) {
    const short* champion = honours.find(static_cast<short>(Season::GetEndYear(EndedSeason())));
    if (!champion) return Verdict::Running;
    if (*champion == OwnClub()) return Verdict::Met;
    return isDue ? Verdict::Missed : Verdict::Running;
}

template <class Places>
bool IsIn(const SeasonLog& season, Places places) {
    return std::ranges::any_of(season.Leagues, [places](const PromotionLog& league) {
        return std::ranges::count(league.*places, OwnClub()) > 0;
    });
}

Verdict JudgeCompetition(const ClubObjectivesData& objective, bool isDue) {
    const Game& game = *Game::instance;
    const ContinentalComp* continental = game.g_continentalCompetitions.find(objective.CompID);
    switch (objective.SubType) {
    case WinLeagueShort:
    case WinLeagueLong:
        return JudgeTitle(LeagueData::GetLeagueData(objective.CompID).Honours, isDue);
    case WinContComp:
        return continental ? JudgeTitle(continental->Honours, isDue) : Verdict::Running;
    case QualifyCont: // most countries' champions begin in its qualifiers, which are still to come
        if (continental && continental->GetStageOf(OwnClub()) != ContinentalStage::NotEntered)
            return Verdict::Met;
        return isDue ? Verdict::Missed : Verdict::Running;
    default:
        break;
    }

    const SeasonLog* season = Season::FindSeasonLog(Game::GetCurrentUserClubAssociation(), EndedSeason());
    const int place = season ? season->GetFinalPlace(OwnClub()) : 0;
    if (place == 0) return Verdict::Running; // he came from another country
    const bool isRelegated = IsIn(*season, &PromotionLog::RelegatedClubs);
    switch (objective.SubType) {
    case FinishTopPercent:
        return Decide(place <= objective.PositionRequired);
    case PlayOffsShort:
    case PlayOffsLong:
        return Decide(place <= LeagueData::GetLeagueData(objective.CompID).LastPlaceOnTheWayUp());
    case PromotedShort:
    case PromotedLong:
        return Decide(IsIn(*season, &PromotionLog::PromotedClubs));
    case AvoidRelegation:
        return Decide(!isRelegated);
    case MaintainLeagueStatus:
        return isRelegated || isDue ? Decide(!isRelegated) : Verdict::Running;
    default:
        return Verdict::Running;
    }
}

// --- Amounts

struct AmountRule {
    const char* title;
    std::string (*text)(double amount);
    double (*measure)() = nullptr; // null: counted from what happens, or of one season
    bool isAtMost = false;
};

std::string Money(double amount) {
    return Helpers::GetValueText(amount);
}
std::string Number(double amount) {
    return Translation::LanguageCulture().Exact(amount);
}
std::string Tenths(double amount) { // what has been reached isn't rounded up
    return Number(std::floor(amount * 10) / 10);
}
std::string Percent(double amount) {
    return Translation::Percent(amount);
}

double YearlyWages() {
    return Club::GetWages(OwnClub()) * 52.0;
}
double StadiumSize() {
    return StadiumData::GetSize(Club::GetStadiumDataID(OwnClub()));
}
int LargestStadium() {
    return Stadium::GetCapacityWith(Stadium::NUM_STANDS);
}
double ClubZoneLevel() {
    return Facilities::GetFacilityLevel(FacilityManager::ClubZone);
}
double SquadValue() {
    return Club::GetSquadValue(OwnClub());
}
double SquadAge() {
    return Club::GetAverageAge(OwnClub());
}

const AmountRule* FindRule(ClubObjectiveSubType subType) {
    static const Dictionary<ClubObjectiveSubType, AmountRule> rules = {
        {ReduceWage, {"club-obj-wagebill", Money, YearlyWages, true}},
        {MaintainWage, {"club-obj-wagemaintain", Money, YearlyWages, true}},
        {Profit, {"club-obj-s-profit", Percent}},
        {ProfitMaintain, {"club-obj-l-profit", Percent}},
        {UpgradeStadiumCapacity, {"club-obj-stad-cap", Util::NumberFormatter, StadiumSize}},
        {UpgradeStadiumLong, {"club-obj-stad-cap", Util::NumberFormatter, StadiumSize}},
        {MaxStadiumCapacityShort, {"club-obj-stad-cap", Util::NumberFormatter, StadiumSize}},
        {MaxStadiumCapacityLong, {"club-obj-stad-cap", Util::NumberFormatter, StadiumSize}},
        {ClubZoneUpgrade, {"club-obj-s-upcz", Number, ClubZoneLevel}},
        {ClubZoneUpgradeLong, {"club-obj-l-upczvar1", Number, ClubZoneLevel}},
        {MaxClubZoneLong, {"club-obj-l-upczvar2", Number, ClubZoneLevel}},
        {MaintainSquadValue, {"club-obj-squadval", Money, SquadValue}},
        {YoungPlayerMinsShort, {"club-obj-youthtime", Number}},
        {YoungPlayerMinsLong, {"club-obj-youthtime", Number}},
        {YoungPlayerDevelopment, {"club-obj-youthgrow", Tenths}},
        {SignYoungPlayersShort, {"club-obj-youthsign", Number}},
        {SignYoungPlayersLong, {"club-obj-youthsign", Number}},
        {FacilityUpgradeShort, {"club-obj-upfac", Number}},
        {FacilityUpgradeLong, {"club-obj-upfac", Number}},
        {IncreaseClubValueShort, {"club-obj-s-clubval", Money, SquadValue}},
        {IncreaseClubValueLong, {"club-obj-s-clubval", Money, SquadValue}},
        {ReduceAverageSquadAge, {"club-obj-squadage", Number, SquadAge, true}}};
    return rules.find(subType);
}

// Also when both read the same
bool IsReached(const AmountRule& rule, const ClubObjectivesData& objective) {
    const double now = objective.CurrentAmount, wanted = objective.AmountNeeded;
    return (rule.isAtMost ? now <= wanted : now >= wanted) || rule.text(now) == rule.text(wanted);
}

bool IsProfit(ClubObjectiveSubType subType) {
    return subType == Profit || subType == ProfitMaintain;
}

// The catalogue's own target, unless it follows from the club.
double TargetOf(const ClubObjectivesData& objective) {
    constexpr double profitWanted = 10; // percent
    constexpr double partForWages = 0.75;
    const double now = objective.CurrentAmount;
    const double change = now * objective.PercentageAmount;
    switch (objective.SubType) {
    case ReduceWage:
        return now - change;
    case MaintainWage: { // the projection is a careful one: nobody has to halve his wages to maintain them
        const std::vector<double> income = Economy::GetIncomeProjection(12);
        return std::max(now, partForWages * std::accumulate(income.begin(), income.end(), 0.0));
    }
    case Profit:
    case ProfitMaintain:
        return profitWanted;
    case MaxStadiumCapacityShort:
    case MaxStadiumCapacityLong:
        return LargestStadium();
    case UpgradeStadiumCapacity:
    case UpgradeStadiumLong:
    case MaintainSquadValue:
    case IncreaseClubValueShort:
    case IncreaseClubValueLong:
        return std::round(now + change);
    default:
        return objective.AmountNeeded;
    }
}

} // namespace

bool ClubObjectivesData::IsAboutBuilding() const {
    constexpr std::array subTypes = {UpgradeStadiumCapacity, UpgradeStadiumLong, MaxStadiumCapacityShort,
                                     MaxStadiumCapacityLong, ClubZoneUpgrade,    ClubZoneUpgradeLong,
                                     MaxClubZoneLong};
    return std::ranges::count(subTypes, SubType) > 0;
}

void ClubObjectivesData::SetForClub() {
    StartSeasonID = Season::GetStartYear(Season::GetCurrentSeasonID());
    EndSeasonID = StartSeasonID + (Length == ClubObjectiveLength::Long ? 3 : 1);
    if (ObjType != ClubObjectiveType::Comp) {
        UpdateObjectiveProgress();
        AmountNeeded = TargetOf(*this);
        return;
    }
    CompID = CompetitionFor(SubType);
    // One place better than expected, where the best is 0
    if (SubType == FinishTopPercent)
        PositionRequired = Game::instance->ManagedClubProfile->CurrentClubConfidence.GetExpectedPlace();
}

void ClubObjectivesData::UpdateObjectiveProgress(bool seasonHasEnded) {
    const AmountRule* rule = FindRule(SubType);
    if (IsProfit(SubType)) {
        CurrentAmount = Helpers::GetManagedClubPercentProfit();
    } else if (SubType == YoungPlayerMinsShort || SubType == YoungPlayerMinsLong) {
        const std::string season = seasonHasEnded ? EndedSeason() : Season::GetCurrentSeasonID();
        CurrentAmount = std::max<double>(CurrentAmount, Club::GetYouthPlayedMinutes(season));
    } else if (rule && rule->measure) {
        CurrentAmount = rule->measure();
    }
    // Careers that began earlier may have been asked for more seats than can be built.
    if (rule && rule->measure == StadiumSize) AmountNeeded = std::min<double>(AmountNeeded, LargestStadium());
    if (ObjType == ClubObjectiveType::Comp) CompID = CompetitionFor(SubType);
}

bool ClubObjectivesData::IsWorthAsking() const {
    const ContinentalComp* continental = Game::instance->g_continentalCompetitions.find(CompID);
    switch (SubType) {
    case WinContComp: // this season only by who is still in it
        return continental && (Length == ClubObjectiveLength::Long || continental->IsIn(OwnClub()));
    case QualifyCont:
        return continental && (Length == ClubObjectiveLength::Long || MayQualifyThisSeason(*continental));
    case MaintainWage: // these are to be kept up until the season's end
    case MaintainSquadValue:
    case Profit:
    case ProfitMaintain:
        return true;
    case UpgradeStadiumCapacity:
    case UpgradeStadiumLong:
    case MaxStadiumCapacityShort:
    case MaxStadiumCapacityLong:
        return CurrentAmount < AmountNeeded
               && AmountNeeded <= Stadium::GetCapacityAfter(EndSeasonID - StartSeasonID);
    default:
        break;
    }
    const AmountRule* rule = FindRule(SubType);
    return !rule || !IsReached(*rule, *this);
}

bool ClubObjectivesData::Repeats(const ClubObjectivesData& other) const {
    const AmountRule *rule = FindRule(SubType), *others = FindRule(other.SubType);
    const bool isOfSameFigure = rule && others && rule->measure && rule->measure == others->measure;
    return SubType == other.SubType || (isOfSameFigure && Length == other.Length)
           || GetTitle() == other.GetTitle();
}

void ClubObjectivesData::CheckObjectiveComplete() {
    if (Completed || Failed) return;
    const bool isDue = Season::GetStartYear(Season::GetCurrentSeasonID()) >= EndSeasonID;
    Verdict verdict = Verdict::Running;
    if (const AmountRule* rule = FindRule(SubType)) {
        const bool met = IsReached(*rule, *this);
        if (met || isDue) verdict = Decide(met);
    } else {
        verdict = JudgeCompetition(*this, isDue);
    }
    Completed = verdict == Verdict::Met;
    Failed = verdict == Verdict::Missed;
    if (Completed || Failed) CareerEvents::TrackObjective(*this);
    if (Completed && IsAboutBuilding())
        Game::instance->g_taskListManager->CreateTask(TaskType::ObjectiveComplete);
}

// The last place in the table that is good enough; 0 for what isn't decided there.
static int PlaceWanted(const ClubObjectivesData& objective) {
    const LeagueData* league = LeagueData::GetLeague(objective.CompID);
    switch (objective.SubType) {
    case WinLeagueShort:
    case WinLeagueLong:
        return 1;
    case FinishTopPercent:
        return std::max(1, objective.PositionRequired);
    case PlayOffsShort:
    case PlayOffsLong:
        return league ? league->LastPlaceOnTheWayUp() : 0;
    case PromotedShort:
    case PromotedLong: // who wins the play-offs goes up in the last place
        return league ? std::max(1, league->NumPromoted - (league->NumPlayoffPromoted > 0)) : 0;
    case AvoidRelegation:
    case MaintainLeagueStatus:
        return league ? league->LastSafePlace() : 0;
    default:
        return 0;
    }
}

// Also by the play-offs, which the table doesn't show
static bool HasGoneUp(const ClubObjectivesData& objective) {
    if (objective.SubType != PromotedShort && objective.SubType != PromotedLong) return false;
    const SeasonLog* season =
        Season::FindSeasonLog(Game::GetCurrentUserClubAssociation(), Season::GetCurrentSeasonID());
    return season && IsIn(*season, &PromotionLog::PromotedClubs);
}

// From the foot of the table up to the place that is wanted
static double ProgressInTable(const ClubObjectivesData& objective) {
    if (HasGoneUp(objective)) return 1;
    const int wanted = PlaceWanted(objective), place = LeagueList::GetLeaguePosition(OwnClub());
    const int clubs = ChosenLeague::GetNumTeams(Club::GetLeagueDataId(OwnClub()));
    if (wanted == 0 || place == 0 || Club::GetNumberOfLeagueGamesPlayed(OwnClub()) <= 0) return -1;
    return place <= wanted ? 1 : 1.0 * (clubs - place) / (clubs - wanted);
}

double ClubObjectivesData::GetProgress() const {
    const AmountRule* rule = FindRule(SubType);
    if (Completed) return 1;
    if (ObjType == ClubObjectiveType::Comp) return ProgressInTable(*this);
    if (!rule || AmountNeeded <= 0) return -1;
    if (IsReached(*rule, *this)) return 1;
    return rule->isAtMost ? AmountNeeded / CurrentAmount : std::max(0.0, CurrentAmount / AmountNeeded);
}

std::string ClubObjectivesData::GetTitle() const {
    if (const AmountRule* rule = FindRule(SubType))
        return GetText(rule->title, {{"number", rule->text(AmountNeeded)}});
    switch (SubType) {
    case WinLeagueShort:
    case WinLeagueLong:
        return GetText("club-obj-winleague");
    case FinishTopPercent:
        return GetText("club-obj-top-num", {{"number", std::to_string(PositionRequired)}});
    case PlayOffsShort:
    case PlayOffsLong:
        return GetText("club-obj-playoff");
    case PromotedShort:
    case PromotedLong:
        return GetText("club-obj-promoted");
    case WinContComp:
        return GetText("club-obj-winconti", {{"Competition Name", ContinentalComp::GetName(CompID)}});
    case QualifyCont:
        return GetText("club-obj-contiqual", {{"Competition Name", ContinentalComp::GetName(CompID)}});
    case AvoidRelegation:
        return GetText("club-obj-relegate");
    default:
        return GetText("club-obj-secureleague", {{"Competition Name", LeagueData::GetName(CompID)}});
    }
}

std::string ClubObjectivesData::GetCurrentAmountDisplayText(bool seasonHasEnded) const {
    if (const AmountRule* rule = FindRule(SubType))
        return IsProfit(SubType) ? Percent(CurrentAmount) : rule->text(CurrentAmount);
    if (IsContinental(SubType)) return " - ";
    const SeasonLog* ended = seasonHasEnded
                                 ? Season::FindSeasonLog(Game::GetCurrentUserClubAssociation(), EndedSeason())
                                 : nullptr;
    return ended ? std::to_string(ended->GetFinalPlace(OwnClub())) : Helpers::GetUsersPlaceText();
}

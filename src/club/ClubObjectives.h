// What the board asks of the user besides his place in the league: for the competitions, for the money and
// for the growth of the club. An objective that has ended stays on the list until the next season.
#pragma once

#include "platform/Fields.h"

#include <string>
#include <vector>

enum class OverallObjective;

enum class ClubObjectiveType { Comp, Financial, Growth };
enum class ClubObjectiveLength { Short, Long }; // one season, three seasons

enum class ClubObjectiveSubType {
    WinLeagueShort,
    WinLeagueLong,
    FinishTopPercent,
    PlayOffsShort,
    PlayOffsLong,
    PromotedShort,
    PromotedLong,
    WinContComp,
    QualifyCont,
    AvoidRelegation,
    MaintainLeagueStatus,
    ReduceWage,
    MaintainWage,
    Profit,
    UpgradeStadiumCapacity,
    ClubZoneUpgrade,
    ProfitMaintain,
    UpgradeStadiumLong,
    ClubZoneUpgradeLong,
    MaintainSquadValue,
    YoungPlayerMinsShort,
    MaxStadiumCapacityShort,
    MaxStadiumCapacityLong,
    MaxClubZoneLong,
    YoungPlayerDevelopment,
    SignYoungPlayersShort,
    SignYoungPlayersLong,
    FacilityUpgradeShort,
    FacilityUpgradeLong,
    IncreaseClubValueShort,
    IncreaseClubValueLong,
    YoungPlayerMinsLong,
    ReduceAverageSquadAge
};

struct ClubObjectivesData {
    ClubObjectiveType ObjType{};
    ClubObjectiveLength Length{};
    ClubObjectiveSubType SubType{};
    int StartSeasonID = 0; // the year in which the season starts
    int EndSeasonID = 0;   // decided at the latest when the season of this year starts
    bool Completed = false;
    bool Failed = false;
    int CompID = 0; // of a league, or of a continental competition
    int PositionRequired = 0;
    float PercentageAmount = 0; // 0.1 is 10 %
    double AmountNeeded = 0;
    double CurrentAmount = 0;
    FIELDS(ObjType, Length, SubType, StartSeasonID, EndSeasonID, Completed, Failed, CompID, PositionRequired,
           PercentageAmount, AmountNeeded, CurrentAmount)

    bool IsAboutBuilding() const; // the stadium or the club zone: done in one go, at any time of the season
    void SetForClub();            // its deadline and its target, from the user's club as it is now
    void UpdateObjectiveProgress(bool seasonHasEnded = false);
    void CheckObjectiveComplete(); // by the progress that was noted last
    bool IsWorthAsking() const;    // neither done already nor out of reach
    bool Repeats(const ClubObjectivesData& other) const;
    double GetProgress() const; // 0 to 1, where 1 is reached; -1 when it isn't counted
    std::string GetTitle() const;
    std::string GetCurrentAmountDisplayText(bool seasonHasEnded) const;
};

namespace ClubObjectives {
OverallObjective SetSeasonObjective();

// A new season's objectives; one long one of each type runs at a time.
std::vector<ClubObjectivesData> PopulateClubObjectives(OverallObjective objective,
                                                       const std::vector<ClubObjectivesData>& running);
// What a new manager is asked during a season: a short one for the competitions.
std::vector<ClubObjectivesData> PopulateCompObjectives(OverallObjective objective);
} // namespace ClubObjectives

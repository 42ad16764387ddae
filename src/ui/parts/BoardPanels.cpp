#include "ui/parts/BoardPanels.h"

#include "club/ManagedClubProfile.h"
#include "club/SeasonJudge.h"
#include "competitions/Season.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "ui/ImageController.h"
#include "world/Club.h"
#include "world/ClubFigures.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <array>
#include <iterator>
#include <utility>
#include <vector>

using Translation::GetText;

namespace {

// Thumbs point up, down or to the side.
constexpr int Up = 1, Down = -1, Undecided = 0;

struct Opinion {
    const char* title;
    int stars;
    const std::vector<ConfidenceHighlight>& highlights;
};

void drawOpinion(ui::Element& panel, const Opinion& opinion) {
    panel["Title"].text(GetText(opinion.title));
    panel["Stars"].value(opinion.stars);
    panel["NoHighlight"].text(GetText("no-verdict-yet")).shown(opinion.highlights.empty());
    for (auto [row, highlight] : ui::rowsOf(panel["Highlights"], opinion.highlights)) {
        row["Text"].text(ClubConfidence::GetHighlightString(highlight));
        row["Thumb"].value(ClubConfidence::IsPraise(highlight) ? Up : Down);
    }
}

using Goals = std::vector<ClubObjectivesData>;

// The short ones first
Goals findGoals(ClubObjectiveType type) {
    Goals goals;
    for (const auto length : {ClubObjectiveLength::Short, ClubObjectiveLength::Long})
        std::ranges::copy_if(Game::instance->ManagedClubProfile->ObjectivesList, std::back_inserter(goals),
                             [&](const ClubObjectivesData& objective) {
                                 return objective.ObjType == type && objective.Length == length;
                             });
    return goals;
}

// A place in the table is judged when the season ends, also by a board that looks further ahead.
bool isDueThisSeason(ClubObjectiveSubType goal) {
    using enum ClubObjectiveSubType;
    return goal == FinishTopPercent || goal == PlayOffsLong || goal == PromotedLong;
}

// The year in which its last season ends; where a season is named after one year, that one.
int findDeadline(const ClubObjectivesData& goal) {
    const std::string season = Season::GetCurrentSeasonID();
    const bool isWithinOneYear = Season::GetStartYear(season) == Season::GetEndYear(season);
    const int end = isDueThisSeason(goal.SubType) ? goal.StartSeasonID + 1 : goal.EndSeasonID;
    return end - (isWithinOneYear ? 1 : 0);
}

void drawGoal(ui::Element& panel, const ClubObjectivesData& goal, bool seasonHasEnded) {
    const double progress = goal.GetProgress();
    panel["Title"].text(goal.GetTitle());
    panel["Current"].text(goal.GetCurrentAmountDisplayText(seasonHasEnded));
    panel["Deadline"].text(findDeadline(goal));
    panel["Progress"].value(std::max(0.0, progress)).shown(progress >= 0 && !goal.Failed);
    panel["Progress"].set("reached", progress >= 1);
    panel["Thumb"].value(goal.Completed ? Up : goal.Failed ? Down : Undecided);
}

// Whoever comes late in a season has no goal but to bring the club where the board wants it, and whoever
// comes after its last match not even that.
bool hasAim(bool seasonHasEnded) {
    const bool isOver = seasonHasEnded || SeasonJudge::IsOver(Game::GetCurrentUserClubID());
    const bool hasPlayed = Game::instance->ManagedClubProfile->GetCurrentSeasonHistory().GamesPlayed > 0;
    return !Game::ChallengeMode && (hasPlayed || !isOver);
}

void drawAim(ui::Element& panel, bool seasonHasEnded) {
    using enum SeasonJudge::Verdict;
    const std::string current = Season::GetCurrentSeasonID();
    const int year = Season::GetStartYear(current) - (seasonHasEnded ? 1 : 0);
    ClubObjectivesData aim{.SubType = ClubObjectiveSubType::FinishTopPercent, .StartSeasonID = year};
    const auto verdict =
        seasonHasEnded ? SeasonJudge::JudgeUser(Season::GetPreviousSeasonID(current)) : TooEarly;
    aim.Failed = verdict == Below;
    aim.Completed = verdict != Below && verdict != TooEarly;
    drawGoal(panel, aim, seasonHasEnded);
    panel["Title"].text(SeasonJudge::GetAimText(Game::instance->ManagedClubProfile->SeasonObjective,
                                                Club::GetLeagueDataId(Game::GetCurrentUserClubID())));
    panel["Progress"].shown(false);
}

} // namespace

void Helpers::SetBoardPanels(ui::Element& panels, bool seasonHasEnded) {
    constexpr int confidenceOfAStar = 20; // percent
    const ClubConfidence& confidence = Game::instance->ManagedClubProfile->CurrentClubConfidence;
    const std::array opinions = {
        Opinion{"board-confidence", confidence.BoardConfidence / confidenceOfAStar,
                confidence.BoardHighlights},
        Opinion{"fan-confidence", confidence.FanConfidence, confidence.FanHighlights}};
    for (auto [panel, opinion] : ui::rowsOf(panels["Opinions"], opinions)) drawOpinion(panel, opinion);

    constexpr std::array types = {std::pair{"comp-objectives", ClubObjectiveType::Comp},
                                  std::pair{"finance-objectives", ClubObjectiveType::Financial},
                                  std::pair{"club-growth-objectives", ClubObjectiveType::Growth}};
    std::vector<std::pair<const char*, Goals>> sections; // a kind without a goal takes no room
    for (const auto& [title, type] : types) {
        Goals goals = findGoals(type);
        const bool isForAim = type == ClubObjectiveType::Comp && hasAim(seasonHasEnded);
        if (isForAim || !goals.empty()) sections.emplace_back(title, std::move(goals));
    }
    panels["NoObjectives"].text(GetText("no-short-objective")).shown(sections.empty());
    for (auto [section, content] : ui::rowsOf(panels["Objectives"], sections)) {
        section["Title"].text(GetText(content.first));
        for (auto [panel, goal] : ui::rowsOf(section["Goals"], content.second))
            drawGoal(panel, goal, seasonHasEnded);
        if (content.second.empty()) drawAim(section["Goals/0"], seasonHasEnded);
    }
}

void Helpers::SetClubOffer(ui::Element& offer, short clubID) {
    offer["Club"].text(Club::GetName(clubID));
    offer["League"].text(LeagueData::GetName(Club::GetLeagueDataId(clubID)));
    offer["Flag"].picture(ImageController::Flag(Club::GetCountryDataID(clubID)));
    offer["Badge"].picture(ImageController::Club(clubID));
    offer["OverallRating"].value(GetSquadStars(clubID));
    offer["FinanceRating"].value(GetWealthStars(clubID));
}

#include "ui/parts/BoardPanels.h"

#include "career/Game.h"
#include "club/ManagedClubProfile.h"
#include "core/Translation.h"
#include "ui/ImageController.h"
#include "world/Club.h"
#include "world/ClubFigures.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <array>

using Translation::GetText;

namespace {

// Thumbs point up, down or to the side.
constexpr int Up = 1, Down = -1, Undecided = 0;

struct Opinion {
    const char* title;
    int stars;
    const std::vector<ConfidenceHighlight>& highlights;
};

void DrawOpinion(ui::Element& panel, const Opinion& opinion) {
    panel["Title"].text(GetText(opinion.title));
    panel["Stars"].value(opinion.stars);
    panel["NoHighlight"].text(GetText("no-verdict-yet")).shown(opinion.highlights.empty());
    for (auto [row, highlight] : ui::rowsOf(panel["Highlights"], opinion.highlights)) {
        row["Text"].text(ClubConfidence::GetHighlightString(highlight));
        row["Thumb"].value(ClubConfidence::IsPraise(highlight) ? Up : Down);
    }
}

struct Term {
    ClubObjectiveLength length;
    const char* none;
};

void DrawGoal(ui::Element& panel, ClubObjectiveType type, const Term& term, bool seasonHasEnded) {
    const std::vector<ClubObjectivesData>& objectives = Game::instance->ManagedClubProfile->ObjectivesList;
    const auto found = std::ranges::find_if(objectives, [&](const ClubObjectivesData& objective) {
        return objective.ObjType == type && objective.Length == term.length;
    });
    const bool isGiven = found != objectives.end();
    panel["Title"].text(isGiven ? found->GetTitle() : GetText(term.none));
    panel["Current"].text(isGiven ? found->GetCurrentAmountDisplayText(seasonHasEnded) : " - ");
    panel["Deadline"].text(isGiven ? std::to_string(found->EndSeasonID) : " - ");
    panel["Thumb"].value(!isGiven ? Undecided : found->Completed ? Up : found->Failed ? Down : Undecided);
}

} // namespace

void Helpers::SetBoardPanels(ui::Element& panels, bool seasonHasEnded) {
    constexpr int confidenceOfAStar = 20; // percent
    const ClubConfidence& confidence = Game::instance->ManagedClubProfile->CurrentClubConfidence;
    const std::array opinions = {
        Opinion{"board-confidence", confidence.BoardConfidence / confidenceOfAStar,
                confidence.BoardHighlights},
        Opinion{"fan-confidence", confidence.FanConfidence, confidence.FanHighlights}};
    for (auto [panel, opinion] : ui::rowsOf(panels["Opinions"], opinions)) DrawOpinion(panel, opinion);

    constexpr std::array types = {std::pair{"comp-objectives", ClubObjectiveType::Comp},
                                  std::pair{"finance-objectives", ClubObjectiveType::Financial},
                                  std::pair{"club-growth-objectives", ClubObjectiveType::Growth}};
    constexpr std::array terms = {Term{ClubObjectiveLength::Short, "no-short-objective"},
                                  Term{ClubObjectiveLength::Long, "no-long-objective"}};
    for (auto [section, type] : ui::rowsOf(panels["Objectives"], types)) {
        section["Title"].text(GetText(type.first));
        for (auto [panel, term] : ui::rowsOf(section["Goals"], terms))
            DrawGoal(panel, type.second, term, seasonHasEnded);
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

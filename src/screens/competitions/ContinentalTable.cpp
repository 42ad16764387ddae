// Where a continental competition stands: who has qualified, the tables of the groups, or the ties of the
// latest knock-out round.
#include "competitions/CompetitionText.h"
#include "competitions/continental/ContinentalComp.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "screens/competitions/ContinentalPage.h"
#include "ui/ImageController.h"
#include "ui/parts/FixtureRows.h"
#include "world/Club.h"

#include <utility>

using Translation::GetText;
using enum ContinentalCompStatus;

namespace {
constexpr int PlacesThatGoOn = 2;

void DrawClub(ui::Element& row, short club) {
    row["Logo"].picture(ImageController::Club(club));
    row["Club"].text(Club::GetName(club));
    row.selected(club == Game::GetCurrentUserClubID()).onClick([club] { UI::DrawClubScreen(club); });
}

void DrawGroup(ui::Element& panel, const CupGroup& group, const std::string& letter) {
    panel["Title"].text(GetText("group-name", {{"Letter", letter}}));
    const bool hasBegun = !group.gamespld.empty();
    int position = 0;
    for (auto [row, club] : ui::rowsOf(panel["Rows"], group.clubix)) {
        const auto of = [&](const auto& figures) { return hasBegun ? int(figures[club]) : 0; };
        const int played = of(group.gamespld), won = of(group.gameswon), drawn = of(group.gamesdrawn);
        const int scored = of(group.goalsfor), conceded = of(group.goalsagainst);
        DrawClub(row, group.clubid[club]);
        ui::Element& place = row["Position"].text(++position);
        position <= PlacesThatGoOn ? place.colour(HexToColour("00FF2188")) : place.colour(std::nullopt);
        row["Played"].text(played);
        row["Won"].text(won);
        row["Drawn"].text(drawn);
        row["Lost"].text(played - won - drawn);
        row["For"].text(scored);
        row["Against"].text(conceded);
        row["Difference"].text(scored - conceded);
        row["Points"].text(3 * won + drawn);
    }
}

class ContinentalTable : public ContinentalPage {
  public:
    using ContinentalPage::ContinentalPage;

  private:
    int shownID = -1;

    void DrawCompetition(const ContinentalComp& competition) override {
        const auto status = competition.Status;
        const bool hasGroups = status == GroupStage || status == GroupStageComplete;
        const bool qualifies = status == Qualifiers || status == PlayOffs || status == AwaitingPlayoffDraw;
        const bool isCup = (status == CupStage || status == WorldSemiStage) && !competition.cup.Turns.empty();
        ui::Element& groups = screen["Content/Groups"].shown(hasGroups);
        ui::Element& qualified = screen["Content/Qualified"].shown(qualifies);
        ui::Element& ties = screen["Content/Ties"].shown(isCup);
        ui::Element& soon = screen["Content/Soon"].shown(!hasGroups && !qualifies && !isCup);

        screen["Stage"].text(hasGroups   ? GetText("tables")
                             : qualifies ? GetText("qualifiers")
                             : isCup     ? competition.GetRoundName()
                                         : "");
        groups.rows(hasGroups ? static_cast<int>(competition.groups.size()) : 0);
        for (int i = 0; i < groups.count(); ++i)
            DrawGroup(groups.child(i), competition.groups[i], Helpers::GetCupGroupLetter(i));

        struct List {
            const char* title;
            const std::vector<short>& clubs;
        };
        const List lists[] = {{"automatic-qualifiers", competition.clubs},
                              {"playoffs", competition.playoffAutoQualifyClubs}};
        for (auto [panel, list] : ui::rowsOf(qualified, lists)) {
            panel["Title"].text(GetText(list.title));
            panel["None"].text(GetText("None")).shown(list.clubs.empty());
            for (auto [row, club] : ui::rowsOf(panel["Rows"], list.clubs)) DrawClub(row, club);
        }

        if (isCup) Helpers::SetTieRows(ties, competition.cup.Turns.back());
        soon.text(GetText("starting-soon"));
        soon["Image"].picture(ImageController::ContinentalCup(competition.competitionid));

        if (std::exchange(shownID, competition.competitionid) == competition.competitionid) return;
        groups.play("top");
        for (int i = 0; i < qualified.count(); ++i) qualified.child(i)["Rows"].play("top");
    }
};

const ScreenIs<ContinentalTable> continentalTable(Constants::CONTINENTALCUP_TABLE_SCREEN,
                                                  "screens/ContinentalTable", "table");
} // namespace

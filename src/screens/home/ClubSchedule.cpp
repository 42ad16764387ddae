// A club's season: its matches in every competition, one after another.
#include "competitions/Fixture.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/FixtureRows.h"
#include "ui/parts/LeagueRows.h"
#include "world/Club.h"

#include <algorithm>

using namespace Constants;
using Translation::GetText;

namespace {

char resultFor(short clubID, const Fixture& match) {
    const int difference = match.homeActualScore() - match.awayActualScore();
    if (difference == 0) return 'D';
    return (difference > 0) == (match.homeClubId() == clubID) ? 'W' : 'L';
}

// Friendlies, play-offs and the world cup have no page of their own.
void leadToCompetition(ui::Element& button, const ClubScheduleInfo& match) {
    button.enabled(true).onClick({});
    switch (match.CompetitionType) {
    case CONST_COMPETITION_TYPE_LEAGUE:
        LeadsTo(button, LEAGUE_TABLE_SCREEN, match.CompetitionID);
        break;
    case CONST_COMPETITION_TYPE_CUP:
        LeadsTo(button, DOMESTICCUP_SCHEDULE_SCREEN, match.CompetitionID);
        break;
    case CONST_COMPETITION_TYPE_CONTINENTAL:
        LeadsTo(button, CONTINENTALCUP_SCHEDULE_SCREEN, match.CompetitionID);
        break;
    default:
        button.enabled(false);
    }
}

class ClubSchedule : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        if (const int* chosen = options.get<int>()) clubID = static_cast<short>(*chosen);
        if (id == SCHEDULE_SCREEN) clubID = Game::GetCurrentUserClubID();
        const std::vector<ClubScheduleInfo> matches = Club::GetSchedule(clubID);
        screen["Title"].text(id == SCHEDULE_SCREEN ? "" : Club::GetName(clubID));
        screen["Nothing"].text(GetText("no-fixtures-available")).shown(matches.empty());
        ui::Element& rows = screen["Rows"];
        for (auto [row, match] : ui::rowsOf(rows, matches)) drawMatch(row, match);
        if (!IsEntered() || matches.empty()) return;
        const auto next = std::ranges::find(matches, false, &ClubScheduleInfo::Played);
        rows.chosen(static_cast<int>(next - matches.begin()) - (next == matches.end())).play("chosen");
    }

  private:
    short clubID = 0;

    void drawMatch(ui::Element& row, const ClubScheduleInfo& match) {
        row["Date"].text(Helpers::FormatShortDateForVersion(match.Date));
        row["Venue"].text(match.LocSymbol);
        row["Opponent"].text(match.OpponentName).onClick([opponent = match.OpponentID] {
            UI::DrawClubScreen(opponent);
        });
        row["Opponent/Logo"].picture(ImageController::Club(match.OpponentID));
        row["Competition"].text(match.CompetitionName);
        row["Competition/Image"].picture(
            ImageController::Competition(match.CompetitionType, match.CompetitionID));
        leadToCompetition(row["Competition"], match);
        row["Note"].text(Helpers::GetTieText(match.Fixture));
        ui::Element& score = row["Score"].shown(match.Played);
        ui::Element& report = row["Report"].shown(match.Played).text(GetText("MatchReport"));
        if (!match.Played) return;
        score.text(Translation::Score(match.HomeScore, match.AwayScore));
        score.colour(Helpers::GetResultColour(resultFor(clubID, *match.Fixture)));
        report.onClick([fixture = match.Fixture] { ModalController::ShowMatchReportModal(fixture); });
    }
};

const ScreenIs<ClubSchedule> ownSchedule(SCHEDULE_SCREEN, "screens/ClubSchedule", "schedule");
const ScreenIs<ClubSchedule> otherSchedule(UNMANAGED_SCHEDULE_SCREEN, "screens/ClubSchedule", "schedule");
} // namespace

// A league's table in four views: plain, with home and away matches, by form, and by attendance.
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/leagues/LeagueTables.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "screens/competitions/LeaguePage.h"
#include "ui/ImageController.h"
#include "ui/parts/LeagueRows.h"
#include "world/Club.h"
#include "world/StadiumData.h"

#include <array>
#include <cmath>
#include <utility>

using Helpers::DetailedStat;
using Translation::GetText;

namespace {
enum ViewOption { Normal, HomeAway, Form, Attendance };
constexpr std::array Tables = {"Normal", "HomeAway", "Form", "Attendance"};

// Club indexes, the best first
std::vector<int> orderOf(const ChosenLeague& league, int view) {
    std::vector<int> clubs;
    if (view == Form) {
        for (const auto& entry : Helpers::GetLeagueFormStats(league)) clubs.push_back(entry.clubIndex);
    } else {
        clubs.assign(league.ClubIX.begin(), league.ClubIX.begin() + league.NumClubs());
    }
    return clubs;
}

void drawSeason(ui::Element& row, const ChosenLeague& league, int club) {
    row["Played"].text(league.GamesPld[club]);
    row["Won"].text(league.GamesWon[club]);
    row["Drawn"].text(league.GamesDrawn[club]);
    row["Lost"].text(league.GamesLost(club));
    row["For"].text(league.GoalsFor[club]);
    row["Against"].text(league.GoalsAgainst[club]);
    row["Difference"].text(league.GoalDifference(club));
    row["Points"].text(league.Points(club));
}

void drawRecord(ui::Element& cells, const DetailedStat::Record& record) {
    cells["Won"].text(record.Wins);
    cells["Drawn"].text(record.Draws);
    cells["Lost"].text(record.Losses());
    cells["For"].text(record.GoalsFor);
    cells["Against"].text(record.GoalsAgainst);
}

void DrawForm(ui::Element& row, const std::string& lastSix) {
    Helpers::SetForm(row["Form"], lastSix);
    row["Points"].text(ChosenLeague::GetPointsFromForm(lastSix));
}

void drawAttendance(ui::Element& row, short clubID, const DetailedStat& season) {
    const int games = season.Home.Games;
    row["Total"].text(games > 0 ? Util::NumberFormatter(season.AttendanceTotal) : "-");
    row["Average"].text(games > 0 ? Util::NumberFormatter(std::floor(season.AttendanceTotal / games)) : "-");
    row["Capacity"].text(Util::NumberFormatter(StadiumData::GetSize(Club::GetStadiumDataID(clubID))));
}

class LeagueTable : public LeaguePage {
  public:
    using LeaguePage::LeaguePage;

  private:
    std::pair<int, int> shown; // league and view

    void DrawLeague(const ChosenLeague& league) override {
        const int view = drawViews();
        Dictionary<short, DetailedStat> details;
        if (view == HomeAway || view == Attendance)
            details = Helpers::GetDetailedStatistics(league.LeagueDataID);
        ui::Element& rows = screen["Content"][Tables[view]];
        int position = 0, own = 0;
        for (auto [row, club] : ui::rowsOf(rows, orderOf(league, view))) {
            const short clubID = league.ClubID[club];
            DrawClub(row, clubID);
            if (row.selected()) own = position;
            ++position;
            if (view != Attendance) Helpers::SetTablePlace(row["Position"], league, position);
            switch (view) {
            case HomeAway:
                drawRecord(row["Home"], details[clubID].Home);
                drawRecord(row["Away"], details[clubID].Away);
                [[fallthrough]];
            case Normal:
                drawSeason(row, league, club);
                break;
            case Form:
                DrawForm(row, Helpers::GetLastSixFormData(clubID, &league));
                break;
            case Attendance:
                drawAttendance(row, clubID, details[clubID]);
            }
        }
        rows.chosen(own);
        const std::pair<int, int> now(league.LeagueDataID, view);
        if (std::exchange(shown, now) != now) rows.play("chosen");
    }

    int drawViews() {
        ui::Element& views = screen["View"];
        views.options(
            {GetText("whole-table"), GetText("home-away"), GetText("league-form"), GetText("attendance")});
        if (views.chosen() < 0) views.chosen(Normal);
        views.onChange([] { UI::RefreshScreen(); });
        for (int view = Normal; view <= Attendance; ++view)
            screen["Content"][Tables[view]].shown(view == views.chosen());
        return views.chosen();
    }

    static void DrawClub(ui::Element& row, short clubID) {
        row["Logo"].picture(ImageController::Club(clubID));
        row["Club"].text(Club::GetName(clubID));
        row.selected(clubID == Game::GetCurrentUserClubID());
        row.onClick([clubID] { UI::DrawClubScreen(clubID); });
    }
};

const ScreenIs<LeagueTable> leagueTable(Constants::LEAGUE_TABLE_SCREEN, "screens/LeagueTable", "table");
} // namespace

// The manager's office: what comes next, where the club stands, and the ways to everything else.
#include "career/Game.h"
#include "competitions/ChosenLeague.h"
#include "competitions/CompetitionText.h"
#include "competitions/LeagueTables.h"
#include "competitions/TablePlace.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "core/Translation.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/UI.h"
#include "world/StadiumData.h"

#include <fmt/format.h>

using namespace Constants;
using Translation::GetText;

namespace {
// Draws a club's front page: its next match, the few after that, its league table and the ways to
// inbox and news. One class serves the user's own club and others, and its screen number decides
// which. Draw settles the club first, then fetches the fixtures once and shares them between the
// match panel and the calendar, while the table is read from the season. The colours here mark
// places in the table and recent results.
constexpr Colour Gold{0.96f, 0.78f, 0.31f}, Green{0.21f, 0.77f, 0.43f}, Blue{0.3f, 0.6f, 1};
constexpr Colour Orange{0.95f, 0.66f, 0.23f}, Red{0.93f, 0.33f, 0.38f};

void markPlace(ui::Element& position, TablePlace place) {
    switch (place) {
    case TablePlace::Champions:
        position.colour(Gold);
        break;
    case TablePlace::Promotion:
    case TablePlace::Continental:
        position.colour(Green);
        break;
    case TablePlace::PromotionPlayoff:
    case TablePlace::SecondContinental:
        position.colour(Blue);
        break;
    case TablePlace::Relegation:
        position.colour(Red);
        break;
    case TablePlace::Ordinary:
        // No colour is set explicitly, so that one from an earlier draw doesn't stay on a place
        // that has lost its meaning.
        position.colour(std::nullopt);
        break;
    }
}

void drawForm(ui::Element& list, short clubID) {
    const ChosenLeague* league = Game::instance->g_season.GetLeague(Club::GetLeagueDataId(clubID));
    const std::string form = Helpers::GetLastSixFormData(clubID, league);
    for (auto [mark, result] : ui::rowsOf(list, form)) {
        // Each character is one match: "WDL" gives green, orange and red. Whatever is neither W
        // nor D counts as red.
        mark.text(std::string(1, result)).colour(result == 'W' ? Green : result == 'D' ? Orange : Red);
    }
}

class Overview : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        // Without the option the club of the previous draw stays.
        if (const int* chosen = options.get<int>()) clubID = static_cast<short>(*chosen);
        // Comes second on purpose: on the user's own screen the managed club wins over any option,
        // and it is read anew at each draw.
        if (id == CLUB_OVERVIEW_SCREEN) clubID = Game::CurrentManagedClubId();
        // Four at most: the first fills the match panel, which leaves up to three for the
        // calendar.
        const std::vector<NextFixtureInfo> next = Game::instance->GetNextFixtureMultiple(4, clubID);
        drawNextFixture(next);
        drawCalendar(next);
        drawTable();
        LeadsTo(screen["Inbox"].text(GetText("inbox")), INBOX_SCREEN);
        LeadsTo(screen["News"].text(GetText("world-news")), WORLD_NEWS_SCREEN);
    }

  private:
    short clubID = 0;

    void drawNextFixture(const std::vector<NextFixtureInfo>& next) {
        ui::Element& panel = screen["NextFixture"];
        panel.enabled(!next.empty());
        // Cleared before the early return, because drawSeasonEnd() doesn't write it and an old
        // competition would remain.
        panel["Competition"].text("");
        if (next.empty()) return drawSeasonEnd(panel);
        const Fixture& match = *next[0].fixture;
        const auto drawSide = [&](const char* name, short club) {
            panel[name].text(Club::GetName(club)).colour(Club::GetHomePrimaryColour(club));
            panel[name]["Badge"].picture(ImageController::Club(club));
            drawForm(panel[name]["Form"], club);
        };
        drawSide("Home", match.homeClubId());
        drawSide("Away", match.awayClubId());
        panel["Competition"].text(Helpers::getCompetitionName(match.competitiontype, match.competitionid));
        panel["Date"].text(Helpers::FormatShortDateForFixture(match.Time));
        panel["Stadium"].text(StadiumData::GetName(match.stadiumid));
        const short opponent = Helpers::GetOpponentId(next[0].fixture, Game::GetCurrentUserClubID());
        panel.onClick([opponent] { UI::DrawClubScreen(opponent); });
    }

    // Takes the place of the next match when no fixture is left: the date line tells when the
    // following season starts, and the stadium is blanked.
    void drawSeasonEnd(ui::Element& panel) {
        const int association = Game::GetCurrentUserClubAssociation();
        const std::string season = Association::GetCurrentSeasonID(association);
        const DateTime start = Association::GetSeasonStartDate(association, Season::GetNextSeasonID(season));
        panel["Date"].text(
            GetText("next-season-starts-date", {{"Date", Helpers::FormatShortDateForVersion(start)}}));
        panel["Stadium"].text("");
    }

    // Takes the list by value because it removes the first match, already shown in the panel
    // above. Erasing from an empty vector is undefined, hence the check. With a single fixture
    // left the calendar is empty and its notice appears.
    void drawCalendar(std::vector<NextFixtureInfo> next) {
        if (!next.empty()) next.erase(next.begin());
        screen["NoFixtures"].text(GetText("no-upcoming-fix")).shown(next.empty());
        for (auto [slot, info] : ui::rowsOf(screen["Calendar"], next)) {
            // Home or away is seen from the club on display, and the opponent is the other side.
            const bool atHome = info.fixture->homeClubId() == clubID;
            const short opponent = atHome ? info.fixture->awayClubId() : info.fixture->homeClubId();
            slot["Opponent"].text(Club::GetName(opponent));
            slot["Badge"].picture(ImageController::Club(opponent));
            slot["Venue"].text(GetText(atHome ? "next-fixture-home" : "next-fixture-away"));
            slot["Date"].text(Helpers::FormatShortDateForFixture(info.date));
            slot.onClick([opponent] { UI::DrawClubScreen(opponent); });
        }
    }

    void drawTable() {
        const ChosenLeague* league = Game::instance->g_season.GetLeague(Club::GetLeagueDataId(clubID));
        ui::Element& rows = screen["Table/Rows"];
        screen["Table/Title"].text(league ? LeagueData::GetName(league->LeagueDataID) : "");
        // A club without a league gets no rows, so the loop below never touches the null pointer.
        rows.rows(league ? league->NumClubs() : 0);
        for (int i = 0; i < rows.count(); ++i) {
            // ClubIX turns a place in the table into the club's index, by which the other lists
            // are read. If ClubIX[0] is 7, the first row shows ClubID[7] and GamesPld[7]; using i
            // there would mix up the clubs.
            const int club = league->ClubIX[i];
            ui::Element& row = rows.child(i);
            row["Position"].text(i + 1);
            markPlace(row["Position"], WhatPlaceMeans(*league, i + 1));
            row["Logo"].picture(ImageController::Club(league->ClubID[club]));
            row["Club"].text(Club::GetName(league->ClubID[club]));
            row["Played"].text(league->GamesPld[club]);
            const int difference = league->GoalDifference(club);
            // The format always writes a sign, +5 or -3, so zero is handled apart to avoid "+0".
            row["Difference"].text(difference == 0 ? "0" : fmt::format("{:+}", difference));
            row["Points"].text(league->Points(club));
            row.selected(league->ClubID[club] == clubID);
            LeadsTo(row, LEAGUE_TABLE_SCREEN);
            if (row.selected()) rows.chosen(i);
        }
    }
};

// Both numbers make the same class with the same look; Draw tells them apart by id.
const ScreenIs<Overview> own(CLUB_OVERVIEW_SCREEN, "screens/Overview");
const ScreenIs<Overview> other(UNMANAGED_OVERVIEW_SCREEN, "screens/Overview");
} // namespace

// The season of the user's club month by month. On free days before the season he arranges friendlies.
#include "competitions/Fixture.h"
#include "competitions/Friendlies.h"
#include "competitions/Season.h"
#include "competitions/leagues/LeagueTables.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "core/Phrases.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "online/AnalyticsLogger.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/LeagueRows.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>

using namespace Constants;
using Translation::GetText;

namespace {

constexpr int DaysShown = 42; // six weeks

Colour GetResultBoxColour(const Fixture& match) {
    const int side = match.awayClubId() == Game::GetCurrentUserClubID();
    const int difference = match.score[side] - match.score[1 - side];
    return Helpers::GetResultColour(difference > 0 ? 'W' : difference < 0 ? 'L' : 'D');
}

DateTime startOfMonth(DateTime date) {
    return Helpers::GetStartOfMonth(date).date();
}

class Calendar : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        const DateTime now = Game::instance->CurrentDate;
        if (lastKnownGameDate != now) month = startOfMonth(now);
        lastKnownGameDate = now;
        screen["Previous"].onClick([this] { drawMonth(-1); });
        screen["Next"].onClick([this] { drawMonth(1); });
        constexpr std::array Weekdays = {"date-Monday", "date-Tuesday",  "date-Wednesday", "date-Thursday",
                                         "date-Friday", "date-Saturday", "date-Sunday"};
        for (auto [head, key] : ui::rowsOf(screen["Weekdays"], Weekdays)) head.text(GetText(key));
        drawMonth(0);
    }

  private:
    DateTime lastKnownGameDate;
    DateTime month;    // its first day
    DateTime firstDay; // on the page
    std::vector<ClubScheduleInfo> schedule;

    // Beyond the last month of the season comes the first one again. Today's month is always one of them.
    void turnPage(int by) {
        if (schedule.empty()) return;
        const int association = Game::GetCurrentUserClubAssociation();
        const DateTime firstMatch =
            Game::instance->g_season->Schedule.GetFirstLeagueMatchDateForCountry(association);
        const DateTime today = startOfMonth(Game::instance->CurrentDate);
        const DateTime last = std::max(today, startOfMonth(schedule.back().Date));
        const DateTime first =
            firstMatch == DateTime::min() ? last : std::min(today, startOfMonth(firstMatch.addDays(-21)));
        month = month.addMonths(by);
        if (month > last) {
            month = first;
        } else if (month < first) {
            month = last;
        }
    }

    void drawMonth(int by) {
        schedule = Club::GetSchedule(Game::GetCurrentUserClubID());
        turnPage(by);
        screen["Month"].text(
            UpperFirst(GetText("month-and-year", {{"Month", Helpers::GetFullMonthName(month.month())},
                                                  {"Year", std::to_string(month.year())}})));
        const int sinceMonday = (static_cast<int>(month.dayOfWeek()) + 6) % 7;
        firstDay = month.addDays(-sinceMonday);
        screen["Days"].rows(DaysShown);
        for (int i = 0; i < DaysShown; ++i) drawDay(screen["Days"].child(i), firstDay.addDays(i));
    }

    void drawDay(ui::Element& cell, DateTime day) {
        const auto match =
            std::ranges::find(schedule, day, [](const ClubScheduleInfo& entry) { return entry.Date.date(); });
        const bool isFree = match == schedule.end();
        cell.text(day.day())
            .set("otherMonth", day.month() != month.month())
            .selected(day == Game::instance->CurrentDate.date());
        cell["Match"].shown(!isFree);
        cell["Arrange"].shown(isFree && Friendlies::IsPossibleOn(day)).onClick([this, day] { arrange(day); });
        if (isFree) {
            cell.onClick({});
        } else {
            drawMatch(cell, match->Fixture);
        }
    }

    void drawMatch(ui::Element& cell, FixtureRef fixture) {
        const Fixture& match = *fixture;
        const short opponent = Helpers::GetOpponentId(fixture, Game::GetCurrentUserClubID());
        const bool canCancel = match.competitiontype == CONST_COMPETITION_TYPE_FRIENDLY
                               && match.Time.date() > Game::instance->CurrentDate.date();
        ui::Element& shown = cell["Match"];
        shown["Opponent"].text(Club::GetShortName(opponent));
        shown["Badge"].picture(ImageController::Club(opponent));
        shown["Competition"].picture(
            ImageController::Competition(match.competitiontype, match.competitionid));
        shown["Result"].shown(match.isPlayed);
        if (match.isPlayed)
            shown["Result"]
                .text(Translation::ShortScore(match.homeScore(), match.awayScore()))
                .colour(GetResultBoxColour(match));
        shown["Cancel"].shown(canCancel).onClick([this, fixture] { cancel(fixture); });
        cell.onClick([opponent] { UI::DrawClubScreen(opponent); });
    }

    void arrange(DateTime day) {
        const short own = Game::GetCurrentUserClubID();
        std::vector<short> omitted = {own}; // nor whom he meets on this page anyway
        for (const ClubScheduleInfo& entry : schedule) {
            if (entry.Date >= firstDay && entry.Date < firstDay.addDays(DaysShown))
                omitted.push_back(entry.OpponentID);
        }
        ModalController::ShowClubPickerToSelectOpponent(
            CountryData::GetContinent(Game::GetCurrentUserClubAssociation()), omitted,
            [this, day](short opponent) {
                ModalController::CloseAllModals();
                if (!Friendlies::Arrange(opponent, day))
                    return UI::ShowToast(GetText("opponent-unavailable-on-date"));
                drawMonth(0);
                AnalyticsLogger::LogEvent(
                    "arrangeFriendly",
                    {{"opponentName", "opponentName_" + Club::GetName(opponent)},
                     {"opponentLeague", "opponentLeague_"
                                            + CountryData::GetCode(Club::GetAssociationID(opponent))
                                            + LeagueData::GetName(Club::GetLeagueDataId(opponent))}});
            });
    }

    void cancel(FixtureRef friendly) {
        const auto callOff = [this, friendly] {
            ModalController::CloseAllModals();
            if (Friendlies::Cancel(friendly)) drawMonth(0);
        };
        const short opponent = Helpers::GetOpponentId(friendly, Game::GetCurrentUserClubID());
        ModalController::ShowConfirmModal(
            GetText("cancel-friendly"),
            GetText("cancel-friendly-text", {{"Club Name", Club::GetName(opponent)}}),
            GetText("cancel-friendly"), callOff, GetText("back"));
    }
};

const ScreenIs<Calendar> calendar(SCHEDULE_GRID_SCREEN, "screens/Calendar", "calendar");
} // namespace

#include "ui/parts/FixtureRows.h"

#include "competitions/CompetitionText.h"
#include "competitions/FixtureHelper.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "world/Club.h"

using Translation::GetText;
using Translation::Score;

namespace {

bool isSecondLeg(const Fixture& match) {
    return match.leg1Score[0] >= 0;
}

std::string firstLegText(const Fixture& secondLeg) {
    return GetText("mr-score-summary-leg-1-score") + " "
           + Score(secondLeg.leg1Score[1], secondLeg.leg1Score[0]);
}

std::string aggregateText(FixtureRef fixture) {
    const Fixture2LegHelper tie{fixture};
    std::string text =
        GetText("aggregate-score") + " " + Score(tie.awayInLeg1Aggregate(), tie.homeInLeg1Aggregate());
    if (tie.awayGoalWin())
        text += " ("
                + GetText("mr-score-summary-away-goals", {{"Club Name", Club::GetName(tie.winningClub())}})
                + ")";
    return text;
}

void setHeading(ui::Element& row, const MatchdayGroup& group, bool interactive) {
    row["Competition"].shown(true).text(group.GetName());
    row["Competition/Image"].picture(
        ImageController::Competition(group.competitiontype, group.competitionid));
    row.selected(false).enabled(true).onClick({});
    if (interactive && group.competitiontype == Constants::CONST_COMPETITION_TYPE_LEAGUE)
        LeadsTo(row, Constants::LEAGUE_TABLE_SCREEN, group.competitionid);
}

void setDay(ui::Element& row, const std::string& date) {
    row["Competition"].shown(true).text(date);
    row["Competition/Image"].picture("");
    row.selected(false).enabled(false);
}

void SetMatch(ui::Element& row, FixtureRef fixture, bool interactive) {
    row["Competition"].shown(false);
    Helpers::SetFixtureRow(row, fixture);
    row.enabled(true).onClick({});
    if (!interactive) return;
    row["Home"].onClick([club = fixture->homeClubId()] { UI::DrawClubScreen(club); });
    row["Away"].onClick([club = fixture->awayClubId()] { UI::DrawClubScreen(club); });
    row["Score"].enabled(fixture->isPlayed).onClick([fixture] {
        ModalController::ShowMatchReportModal(fixture);
    });
}

} // namespace

short Helpers::GetTrophyWinner(const Fixture& match) {
    if (!IsCupFinal(match) || !match.isPlayed) return 0;
    int lead = match.homeActualScore() - match.awayActualScore();
    if (isSecondLeg(match)) lead += match.leg1Score[1] - match.leg1Score[0];
    if (lead == 0) lead = match.leg1Score[1] - match.awayScore(); // away goals
    return match.clubId[lead > 0 ? 0 : 1];
}

std::string Helpers::GetTieText(FixtureRef fixture) {
    if (!fixture->isPlayed) return isSecondLeg(*fixture) ? firstLegText(*fixture) : "";
    std::string text = isSecondLeg(*fixture) ? aggregateText(fixture) : "";
    if (fixture->penalty[0] > 0 || fixture->penalty[1] > 0) {
        if (!text.empty()) text += "  ·  ";
        text += GetText("penalties") + " " + Score(fixture->penalty[0], fixture->penalty[1]);
    }
    return text;
}

void Helpers::SetFixtureRow(ui::Element& row, FixtureRef fixture) {
    const auto setSide = [&](const char* side, short club) {
        row[side].text(Club::GetName(club));
        row[side]["Logo"].picture(ImageController::Club(club));
    };
    setSide("Home", fixture->homeClubId());
    setSide("Away", fixture->awayClubId());
    row["Score"].text(fixture->isPlayed ? Score(fixture->homeScore(), fixture->awayScore())
                                        : FormatTimeOnly(fixture->Time));
    const bool isReturn = fixture->isPlayed && isSecondLeg(*fixture);
    row["Note"].text((isReturn ? firstLegText(*fixture) + "  ·  " : "") + GetTieText(fixture));
    row.selected(fixture->IsForClub(Game::GetCurrentUserClubID()));
}

void Helpers::SetMatchdayRows(ui::Element& list, std::span<const MatchdayGroup> groups, bool interactive) {
    int count = 0;
    for (const MatchdayGroup& group : groups) count += 1 + static_cast<int>(group.fixtures.size());
    list.rows(count);
    int next = 0;
    for (const MatchdayGroup& group : groups) {
        setHeading(list.child(next++), group, interactive);
        for (FixtureRef fixture : group.fixtures) SetMatch(list.child(next++), fixture, interactive);
    }
}

void Helpers::SetTieRows(ui::Element& list, const Turn& turn) {
    for (auto [row, match] : ui::rowsOf(list, turn.Fixtures)) {
        SetMatch(row, match, true);
        row["Competition/Image"].picture("");
        row["Score"].set("isVersus", !match->isPlayed);
        if (match->isPlayed) continue;
        row["Score"].text(GetText("Versus")).enabled(false);
        row["Note"].text("");
    }
}

void Helpers::SetRoundRows(ui::Element& list, const CompetitionRound& round) {
    int next = 0;
    const auto row = [&]() -> ui::Element& {
        return next++ < list.count() ? list.child(next - 1) : list.add();
    };
    DateTime day;
    for (const FixtureSet& set : round) {
        if (set.Date.date() != day) setDay(row(), FormatShortDateForVersion(set.Date));
        day = set.Date.date();
        for (FixtureRef fixture : set.Fixtures) SetMatch(row(), fixture, true);
    }
    list.rows(next);
}

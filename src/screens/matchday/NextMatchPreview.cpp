// A scout's report on the next opponent: whom to watch, who is missing, and how they will probably line up.
#include "competitions/CompetitionText.h"
#include "competitions/Fixture.h"
#include "competitions/matchday/OppositionReport.h"
#include "core/DateText.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "screens/clubs/ClubLineup.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/parts/MatchLineup.h"
#include "world/Club.h"
#include "world/StadiumData.h"

#include <algorithm>

using Translation::GetText;

namespace {

void drawFixture(ui::Element& panel, const Fixture& match) {
    panel["Competition"].text(Helpers::getCompetitionName(match.competitiontype, match.competitionid));
    panel["Date"].text(Helpers::FormatShortDateForFixture(match.Time));
    panel["Stadium"].text(StadiumData::GetName(match.stadiumid));
    for (int side : {0, 1}) {
        ui::Element& club = panel[side == 0 ? "Home" : "Away"].text(Club::GetName(match.clubId[side]));
        club["Badge"].picture(ImageController::Club(match.clubId[side]));
    }
}

void drawPlayersToWatch(ui::Element& list, const std::vector<int>& players) {
    const auto figure = [](const char* key, int number) {
        return GetText(key, {{"number", std::to_string(number)}});
    };
    for (auto [row, player] : ui::rowsOf(list, players)) {
        const StatContainer season = PlayerCareerStats::GetCurrentSeasonStats(player);
        row["Photo"].picture(ImageController::Player(player));
        row["Name"].text(Player::GetName(player));
        row["GoalsAssists"].text(
            figure("club-overviewScreen-Statistics-goals", season.GetStat(StatType::Goal)) + "  "
            + figure("club-overviewScreen-Statistics-assists", season.GetStat(StatType::Assist)));
        row.onClick([player = player] { ModalController::ShowPlayerProfileModal(player); });
    }
}

std::string Names(const std::vector<int>& players) {
    if (players.empty()) return GetText("randev-PG-MUNMHF-0");
    std::vector<std::string> names;
    for (int player : players) names.push_back(Player::GetName(player));
    return Translation::List(names);
}

} // namespace

void ModalController::ShowNextMatchPreviewModal(short oppID, FixtureRef fix) {
    const OppositionReport report(fix, oppID);
    const Fixture& match = *fix;
    const int side = match.awayClubId() == oppID;
    ui::Element& dialog = DisplayModal("dialogs/NextMatchPreview", GetText("scout-report"));
    drawFixture(dialog["Fixture"], match);
    drawPlayersToWatch(dialog["PlayersToWatch"], report.toWatch);
    dialog["Injured"].text(Names(report.injured));
    dialog["Suspended"].text(Names(report.suspended));
    const std::string secret = WhyPlansAreSecret();
    dialog["Secret"].text(secret);
    if (!secret.empty()) return;
    const FixtureKitHelper kits(match);
    Helpers::SetMatchLineup(dialog["Lineup"],
                            {kits, side, report.expected.formationid, report.expected.lineup}, true);
}

// A match that was played: after the user's own as a screen with the way on, otherwise as a dialog.
#include "competitions/CompetitionText.h"
#include "competitions/Fixture.h"
#include "competitions/matchday/MatchReportData.h"
#include "competitions/matchday/Matchday.h"
#include "core/DateText.h"
#include "core/MatchConstants.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/RatingColours.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "profile/ChallengeController.h"
#include "ui/ImageController.h"
#include "ui/ModalStack.h"
#include "ui/Screen.h"
#include "ui/parts/FixtureRows.h"
#include "ui/parts/MatchLineup.h"
#include "ui/parts/PlayerCard.h"
#include "ui/parts/PlayerFigures.h"
#include "world/Club.h"
#include "world/StadiumData.h"

#include <fmt/format.h>

using namespace Constants;
using Translation::GetText;

namespace {

// The index is the side as used throughout, 0 for home and 1 for away, and the text is the name of
// that side's element in the layout.
constexpr const char* Sides[] = {"Home", "Away"};

// What a player did, as a picture with a count or a minute.
struct Mark {
    const char* icon;
    std::string text;
};

// No mark for a count of 0, the bare icon for 1, and the icon with "3" for 3.
void addCounted(std::vector<Mark>& marks, const char* icon, int count) {
    if (count > 0) marks.push_back({icon, count > 1 ? std::to_string(count) : ""});
}

void setMarks(ui::Element& list, const std::vector<Mark>& marks) {
    for (auto [row, mark] : ui::rowsOf(list, marks)) row.picture(mark.icon).text(mark.text);
}

// A player who did not take part gets an empty text instead of a figure.
void setPerformance(ui::Element& performance, const MatchReportPlayer& player) {
    performance.text(player.Played() ? std::to_string(player.performance) : "")
        .colour(Helpers::getColourForText(player.performance));
}

// --- The frame of the report

std::string scorersText(const MatchReportData& report, int side) {
    Dictionary<int, std::string> minutes; // by scorer, in the order of their first goals
    for (const MatchReportEvent& event : report.events) {
        // The side is the one that gains from the goal, so an own goal is listed under the
        // opponents of the player who scored it.
        if (event.kind != MatchReportEvent::Goal || event.SideWhereItCounts() != side) continue;
        std::string& text = minutes[event.playerID];
        // The first minute follows the name after a space and later ones after the separator. With
        // a comma as separator, goals in minutes 12 and 80 give the name followed by "12, 80".
        text += fmt::format("{}{}", text.empty() ? " " : GetText("list-separator"),
                            MinuteText(event.minute, event.added));
        if (event.goalType == CONST_GOALTYPE_PENALTY) text += " (" + GetText("PenMarker") + ")";
        if (event.IsOwnGoal()) text += " (" + GetText("player-own-goals") + ")";
    }
    std::string all;
    for (const auto& [scorer, text] : minutes)
        all += (all.empty() ? "" : "  ·  ") + Player::GetShortName(scorer) + text;
    return all;
}

// A final has a name of its own, and a winner who takes the trophy home.
void drawCompetition(ui::Element& screen, const Fixture& match) {
    const int type = match.competitiontype, id = match.competitionid;
    const std::string name = Helpers::getCompetitionName(type, id);
    // A winner of 0 means that this match decided no trophy. This one value governs both the title
    // and the trophy panel, whose texts are filled in either case but stay hidden without a
    // winner.
    const short winner = Helpers::GetTrophyWinner(match);
    screen["Competition"].text(winner ? GetText("competition-final", {{"Competition Name", name}}) : name);
    screen["Competition/Image"].picture(ImageController::Competition(type, id));
    ui::Element& trophy = screen["Trophy"].shown(winner != 0);
    trophy.text(GetText("final-winners", {{"Club Name", Club::GetName(winner)}, {"Competition Name", name}}));
    trophy["Picture"].picture(ImageController::Trophy(type, id));
    trophy["Badge"].picture(ImageController::Club(winner));
}

void DrawScorePanel(ui::Element& screen, FixtureRef match, const FixtureKitHelper& kits,
                    const MatchReportData& report) {
    for (int side : {0, 1}) {
        ui::Element& panel = screen[Sides[side]].colour(kits.First(side));
        panel["Name"]
            .text(Club::GetName(match->clubId[side]))
            .colour(Helpers::GetTeamTextColour(kits.First(side)));
        panel["Badge"].picture(ImageController::Club(match->clubId[side]));
        panel["Goals"].text(match->score[side]);
        panel["Scorers"].text(scorersText(report, side));
    }
    screen["Tie"].text(Helpers::GetTieText(match));
    drawCompetition(screen, *match);
    screen["Stadium"].text(Translation::List(
        {StadiumData::GetName(match->stadiumid), Util::NumberFormatter(match->attendance)}));
    screen["Date"].text(Helpers::FormatShortDateForVersion(match->Time));
}

// --- What happened

void DrawManOfMatch(ui::Element& card, const Fixture& match, const MatchReportData& report) {
    const int player = match.manofmatch;
    // An ID that leads to no player hides the card, and the state just set is then read back to
    // decide whether there is anything to fill.
    card.shown(Player::Find(player));
    if (!card.shown()) return;
    PlayerCard::FillPlayerDetails(card, player, PlayerCard::Type::Small);
    // The fixture names the player but not his side, so both are searched. Find gives null where
    // he did not play.
    for (int side : {0, 1}) {
        if (const MatchReportPlayer* own = report.Find(side, player))
            setPerformance(card["Performance"], *own);
    }
}

// Goals are split by their type, so that own goals and penalties have pictures of their own.
// Whatever is not named falls through to the substitution icon; an assist would too, which is why
// drawTimeline removes assists first.
const char* iconOf(const MatchReportEvent& event) {
    switch (event.kind) {
    case MatchReportEvent::Goal:
        return event.goalType == CONST_GOALTYPE_OWNGOAL   ? "icons/owngoal"
               : event.goalType == CONST_GOALTYPE_PENALTY ? "icons/penalty"
                                                          : "icons/goal";
    case MatchReportEvent::Injury:
        return "icons/injury";
    case MatchReportEvent::YellowCard:
        return "icons/yellowcard";
    case MatchReportEvent::RedCard:
        return "icons/redcard";
    default:
        return "icons/subon";
    }
}

void drawTimeline(ui::Element& list, const MatchReportData& report) {
    std::vector<MatchReportEvent> shown;
    // Copies into a list of its own, since the report is const and its full events serve the other
    // parts as well. The order of the events is kept.
    std::ranges::copy_if(report.events, std::back_inserter(shown), [](const MatchReportEvent& event) {
        return event.kind != MatchReportEvent::Assist;
    });
    for (auto [row, event] : ui::rowsOf(list, shown)) {
        // An own goal by an away player counts for the home side and is therefore drawn there, in
        // line with the scorers under the score. The remark behind his name explains it.
        row.set("home", event.SideWhereItCounts() == 0);
        row["Minute"].text(MinuteText(event.minute, event.added) + "'");
        row["Player"]
            .text(Player::GetShortName(event.playerID)
                  + (event.IsOwnGoal() ? " (" + GetText("player-own-goals") + ")" : ""))
            .picture(iconOf(event));
        // Events that involve one player have 0 here and leave the text empty, which also clears
        // whatever the row held before.
        row["PlayerOff"].text(event.playerOffID ? Player::GetShortName(event.playerOffID) : "");
    }
}

void DrawMatchStats(ui::Element& panel, const Fixture& match, const FixtureKitHelper& kits,
                    const MatchReportData& report) {
    // A match may come without the figures of its two clubs. Every number taken from them is then
    // 0, so that the list is not read beyond its end.
    const bool known = match.fixtureClubs.size() == 2;
    // Takes a pointer to a member, so one function reads any of the byte figures and applies the
    // check on known to all of them.
    const auto number = [&](byte FixtureClub::*figure, int side) {
        return known ? match.fixtureClubs[side].*figure : 0;
    };
    for (int side : {0, 1}) {
        const int possession = number(&FixtureClub::possession, side);
        panel["Possession"][Sides[side]]
            .text(Translation::Percent(possession))
            .value(possession / 100.0)
            .colour(kits.First(side));
    }
    struct Figure {
        const char* key;
        std::array<int, 2> values;
    };
    const auto counted = [&](const char* key, byte FixtureClub::*figure) {
        return Figure{key, {number(figure, 0), number(figure, 1)}};
    };
    // Cards are counted from the events of the report and not from the clubs' figures, so they do
    // not depend on known.
    const auto cards = [&](const char* key, MatchReportEvent::Kind kind) {
        return Figure{key, {report.Count(kind, 0), report.Count(kind, 1)}};
    };
    const std::array figures = {
        counted("shots-on-target", &FixtureClub::shotsontarget), counted("shots", &FixtureClub::shotsongoal),
        counted("attr-corners", &FixtureClub::corners), cards("yellow-cards", MatchReportEvent::YellowCard),
        cards("red-cards", MatchReportEvent::RedCard)};
    for (auto [row, figure] : ui::rowsOf(panel["Figures"], figures)) {
        // Each bar shows its side's share: 6 shots against 2 give 0.75 and 0.25. With a sum of 0
        // there is nothing to divide by, so both bars stand at half and lose their colour.
        const int sum = figure.values[0] + figure.values[1];
        row["Name"].text(GetText(figure.key));
        for (int side : {0, 1}) {
            ui::Element& bar = row[Sides[side]];
            bar.text(figure.values[side]).value(sum ? figure.values[side] / double(sum) : 0.5);
            sum ? bar.colour(kits.First(side)) : bar.colour(std::nullopt); // an empty one
        }
    }
}

// --- Who played how

void DrawTeamsRatings(ui::Element& list, const std::vector<MatchReportPlayer>& players) {
    // Counts the rows from 1, so the divider falls on the last starter. This relies on the players
    // being listed with the starters first and the bench after them.
    int place = 0;
    for (auto [row, player] : ui::rowsOf(list, players)) {
        ++place;
        std::vector<Mark> marks;
        // Goals, own goals and assists carry their number even when it is 1, unlike in the lineup,
        // where addCounted drops it. Cards and injuries are shown without a number.
        if (player.goals) marks.push_back({"icons/goal", std::to_string(player.goals)});
        if (player.ownGoals) marks.push_back({"icons/owngoal", std::to_string(player.ownGoals)});
        if (player.assists) marks.push_back({"icons/assist", std::to_string(player.assists)});
        if (player.yellow) marks.push_back({"icons/yellowcard", ""});
        if (player.red) marks.push_back({"icons/redcard", ""});
        if (player.injuries) marks.push_back({"icons/injury", ""});
        // The minutes are texts, and an empty one means that he was not taken off or, below, not
        // brought on. A substitute who was himself replaced gets both marks.
        if (!player.minuteOff.empty()) marks.push_back({"icons/suboff", player.minuteOff + "'"});
        if (!player.minuteOn.empty()) marks.push_back({"icons/subon", player.minuteOn + "'"});
        row["Name"].text(Player::GetShortName(player.playerID));
        row["Divider"].shown(place == CONST_NUM_OUTFIELD_PLYS); // the bench below it
        setMarks(row["Marks"], marks);
        setPerformance(row["Performance"], player);
    }
}

void drawLineup(ui::Element& team, const FixtureClub& club, int side, const FixtureKitHelper& kits,
                const MatchReportData& report) {
    // The array starts without values and transform writes one ID per entry of playerData, so that
    // list must have exactly CONST_NUM_TEAM_PLYS entries.
    std::array<int, CONST_NUM_TEAM_PLYS> lineup;
    std::ranges::transform(club.playerData, lineup.begin(), &FixturePlayer::playerId);
    Helpers::SetMatchLineup(team, {kits, side, club.formationId, lineup});
    for (int slot = 0; slot < CONST_NUM_TEAM_PLYS; ++slot) {
        const MatchReportPlayer* player = report.Find(side, lineup[slot]);
        // Skips empty slots and substitutes who stayed on the bench; they keep their place in the
        // lineup but get no marks or figure.
        if (!player || !player->Played()) continue;
        // Slots are numbered through the starters and on into the bench, while the bench counts
        // its own children from 0. If there are 11 starters, slot 13 is child 2 of the bench.
        const bool starter = slot < CONST_NUM_OUTFIELD_PLYS;
        ui::Element& place =
            starter ? team["Players"].child(slot) : team["Bench"].child(slot - CONST_NUM_OUTFIELD_PLYS);
        std::vector<Mark> marks;
        addCounted(marks, "icons/goal", player->goals + player->ownGoals);
        addCounted(marks, "icons/assist", player->assists);
        // At most one card is drawn: yellow alone, red alone, or the combined picture when the
        // player has both.
        if (player->yellow || player->red)
            marks.push_back({!player->red      ? "icons/yellowcard"
                             : !player->yellow ? "icons/redcard"
                                               : "icons/yellowredcard",
                             ""});
        // The minute is left out here; the ratings list gives it.
        if (!player->minuteOff.empty()) marks.push_back({"icons/suboff", ""});
        if (!player->minuteOn.empty()) marks.push_back({"icons/subon", ""});
        setMarks(place["Marks"], marks);
        setPerformance(place["Performance"], *player);
    }
}

// The order of these names must match the options of the tabs in DrawMatchReport, because the
// chosen index is compared with the position here. Exactly one of them is shown for an index from
// 0 to 2.
void SwitchTabs(ui::Element& screen, int selected) {
    int tab = 0;
    for (const char* content : {"Overview", "Ratings", "Lineups"}) screen[content].shown(tab++ == selected);
}

// Fills the same layout for the screen and for the dialog. The kits and the report are built once
// and lent to the drawing functions, so nothing that outlives this call may hold on to them.
void DrawMatchReport(ui::Element& screen, FixtureRef match) {
    const FixtureKitHelper kits(*match);
    const MatchReportData report(*match);
    // The handler keeps a reference to the screen, which must live as long as its tabs do. The
    // first tab is chosen here and its content shown by the call below, so that both agree from
    // the start.
    screen["Tabs"]
        .options({GetText("match-stats"), GetText("search-Players"), GetText("lineups")})
        .chosen(0)
        .onChange([&screen] { SwitchTabs(screen, screen["Tabs"].chosen()); });
    SwitchTabs(screen, 0);
    DrawScorePanel(screen, match, kits, report);
    ui::Element& overview = screen["Overview"];
    DrawManOfMatch(overview["ManOfMatch"], *match, report);
    drawTimeline(overview["Timeline"], report);
    DrawMatchStats(overview["Stats"], *match, kits, report);
    // Goes by the clubs actually stored, so a match without them leaves ratings and lineups
    // undrawn instead of reading past the end. There must be no more than two, as Sides has two
    // names.
    for (std::size_t side = 0; side < match->fixtureClubs.size(); ++side) {
        DrawTeamsRatings(screen["Ratings"][Sides[side]], report.players[side]);
        drawLineup(screen["Lineups"][Sides[side]], match->fixtureClubs[side], static_cast<int>(side), kits,
                   report);
    }
}

class MatchReport : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        // The option is the ID of the fixture to report on. Without it nothing is drawn.
        const int* opened = options.get<int>();
        if (!opened) return;
        const FixtureRef match(*opened);
        screen["Title"].text(GetText("MatchReport"));
        // Here the way out is Continue, which moves the game on; in the dialog it is the other way
        // round, and Continue is hidden.
        screen["Close"].shown(false);
        screen["Continue"].text(GetText("continue")).onClick([] {
            ChallengeController::CheckChallengeAfterMatch();
            UI::ContinueButtonClick();
        });
        // The report can also be of a match between other clubs, which gives the user no messages.
        if (match->IsForClub(Game::GetCurrentUserClubID()))
            Matchday::AddFixtureClubMessages(match, Game::instance->CurrentDate);
        DrawMatchReport(screen, match);
    }
};

const ScreenIs<MatchReport> matchReport(MATCH_REPORT_SCREEEN, "screens/MatchReport", "MatchReport");
} // namespace

// Looking up a match in the dialog has no effect on the career: the messages and the challenge
// check belong to the MatchReport screen and are not part of DrawMatchReport. Anything added there
// would also run each time a report is opened this way.
void ModalController::ShowMatchReportModal(FixtureRef fixture) {
    ui::Element& dialog = DisplayModal("screens/MatchReport", GetText("MatchReport"));
    dialog["Continue"].shown(false);
    dialog["Beside"].remove(); // it fills the window
    DrawMatchReport(dialog, fixture);
}

// Shows a draw that the career has made: the ties of a cup one club at a time, or the groups of a
// competition.
#include "competitions/CompetitionText.h"
#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "core/DateText.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "platform/Routine.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>

using namespace Constants;
using Translation::GetText;

namespace {

class CupDraw : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions& options) override {
        const CupDrawScreenStackOpts* draw = options.get<CupDrawScreenStackOpts>();
        if (!draw) return;
        reveal.StopAll();
        screen["Date"].text(Helpers::FormatShortDateForVersion(Game::instance->CurrentDate));
        const ContinentalComp* competition =
            Game::instance->g_continentalCompetitions.find(draw->competitionID);
        const bool isGroupDraw = competition && competition->Status == ContinentalCompStatus::GroupStage;
        screen["Cup"].shown(!isGroupDraw);
        screen["Groups"].shown(isGroupDraw);
        if (isGroupDraw) {
            drawGroups(*competition);
        } else if (competition) {
            constexpr std::size_t PlayOff = 2; // the turn after the first qualifying round
            setTitle(competition->name, GetText("playoff"));
            screen["Cup/Emblem"].picture(ImageController::ContinentalCup(competition->competitionid));
            drawTies(competition->qualifiers.Turns.at(PlayOff), CLUB_OVERVIEW_SCREEN, -1);
        } else if (const Cup* cup = Game::instance->g_season->GetCupFromID(draw->cupDataID)) {
            setTitle(CupData::GetName(cup->CupDataID), cup->GetRoundName());
            screen["Cup/Emblem"].picture(ImageController::Cup(cup->CupDataID));
            drawTies(cup->Turns.at(cup->CurrentTurnIx), DOMESTICCUP_SCHEDULE_SCREEN, cup->CupDataID);
        }
    }

    void Leave() override { reveal.StopAll(); }

  private:
    RoutineOwner reveal;
    std::vector<FixtureRef> ties;
    std::size_t clubsShown = 0; // of the ties, the last tie first
    int competitionID = 0;
    std::size_t group = 0, clubsOfGroup = 0;

    void setTitle(const std::string& competition, const std::string& round = "") {
        const std::string title = Translation::Titled("draw", competition);
        screen["Title"].text(round.empty() ? title : title + " · " + round);
    }

    // --- The ties of a round

    void drawTies(const Turn& turn, int nextScreen, int cupDataID) {
        ties.assign(turn.Fixtures.rbegin(), turn.Fixtures.rend());
        clubsShown = 0;
        ui::Element& bar = screen["Cup"];
        bar["Ties"].value(static_cast<double>(ties.size()));
        bar["Next"].text(GetText("cup-draw-next-team")).onClick([this] { showNextClub(); });
        bar["Auto"].text(GetText("cup-draw-auto")).onClick([this] {
            reveal.StopAll();
            Start(showAllInTurn(), reveal);
        });
        bar["Complete"].text(GetText("cup-draw-complete")).onClick([this] {
            reveal.StopAll();
            clubsShown = 2 * ties.size();
            showTies();
        });
        bar["Continue"].text(GetText("continue")).onClick([nextScreen, cupDataID] {
            UI::ChangeScreen(nextScreen, cupDataID);
        });
        showTies();
    }

    void showNextClub() {
        clubsShown = std::min(clubsShown + 1, 2 * ties.size()); // the last one may have been asked for twice
        showTies();
    }

    Routine showAllInTurn() {
        while (clubsShown < 2 * ties.size()) {
            showNextClub();
            co_await Seconds(1);
        }
    }

    // The newest on top.
    void showTies() {
        const short user = Game::GetCurrentUserClubID();
        const std::size_t count = (clubsShown + 1) / 2;
        screen["Cup/Ties"].rows(static_cast<int>(count));
        for (std::size_t i = 0; i < count; ++i) {
            const Fixture& tie = *ties[count - 1 - i];
            ui::Element& row = screen["Cup/Ties"].child(static_cast<int>(i));
            showClub(row["Home"], tie.homeClubId());
            showClub(row["Away"], tie.awayClubId());
            row["Away"].shown(i > 0 || clubsShown % 2 == 0);
            row.selected(tie.IsForClub(user));
        }
        const bool complete = clubsShown >= 2 * ties.size();
        for (const char* button : {"Next", "Auto", "Complete"}) screen["Cup"][button].shown(!complete);
        screen["Cup/Continue"].shown(complete);
        screen["Cup/Emblem"].shown(count == 0);
    }

    static void showClub(ui::Element& place, short clubID) {
        place["Badge"].picture(ImageController::Club(clubID));
        place["Name"].text(Club::GetName(clubID));
        place["League"].text(LeagueData::GetName(Club::GetLeagueDataId(clubID)));
    }

    // --- The groups

    void drawGroups(const ContinentalComp& competition) {
        competitionID = competition.competitionid;
        group = clubsOfGroup = 0;
        setTitle(competition.name);
        ui::Element& panel = screen["Groups"];
        panel["Emblem"].picture(ImageController::ContinentalCup(competitionID));
        panel["Picked"].shown(false);
        panel["Next"].text(GetText("cup-draw-next-team")).shown(true).onClick([this] { showNextOfGroup(); });
        panel["Finish"].text(GetText("cup-draw-finish")).onClick([id = competitionID] {
            UI::ChangeScreen(CONTINENTALCUP_TABLE_SCREEN, id);
        });
        showGroup();
    }

    const std::vector<CupGroup>& allGroups() const {
        return Game::instance->g_continentalCompetitions.at(competitionID).groups;
    }

    void showNextOfGroup() {
        if (clubsOfGroup == allGroups()[group].clubid.size()) {
            if (group + 1 == allGroups().size()) {
                screen["Groups/Next"].shown(false);
                return;
            }
            ++group;
            clubsOfGroup = 0;
        }
        ++clubsOfGroup;
        showGroup();
    }

    void showGroup() {
        ui::Element& panel = screen["Groups"];
        panel["Title"].text(
            GetText("group-name", {{"Letter", Helpers::GetCupGroupLetter(static_cast<int>(group))}}));
        panel["Clubs"].rows(static_cast<int>(clubsOfGroup));
        const CupGroup& drawn = allGroups().at(group);
        for (std::size_t i = 0; i < clubsOfGroup; ++i) {
            const short club = drawn.clubid[drawn.clubix[i]];
            ui::Element& row = panel["Clubs"].child(static_cast<int>(i));
            showClub(row, club);
            row.selected(club == Game::GetCurrentUserClubID());
            if (i + 1 == clubsOfGroup) showClub(panel["Picked"].shown(true), club);
        }
    }
};

const ScreenIs<CupDraw> cupDraw(CUP_DRAW_SCREEN, "screens/CupDraw", "cup-draw");

} // namespace

// Where a cup stands: who meets whom in the next round, or who has won it.
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "core/CompetitionConstants.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "screens/competitions/CupPage.h"
#include "ui/ImageController.h"
#include "ui/parts/FixtureRows.h"
#include "world/Club.h"

#include <utility>

using Translation::GetText;

namespace {
class DomesticCupSchedule : public CupPage {
  public:
    using CupPage::CupPage;

  private:
    int shownID = -1;

    void DrawCup(const Cup& cup) override {
        ui::Element& content = screen["Content"];
        content["Name"].text(CupData::GetName(cup.CupDataID) + " - " + cup.GetRoundName());
        content["Trophy"].picture(
            ImageController::Trophy(Constants::CONST_COMPETITION_TYPE_CUP, cup.CupDataID));
        const int next = cup.GetNextTurnIx();
        const bool isOver = next < 0 && !cup.Turns.empty();
        content["DrawDue"].text(GetText("cup-draw-due")).shown(cup.DrawIsDue);
        drawWinner(content["Winner"], isOver && !cup.InCup.empty() ? cup.InCup.back() : 0);

        const bool hasTies = !cup.DrawIsDue && !cup.Turns.empty();
        Helpers::SetTieRows(content["Ties"], !hasTies ? Turn() : isOver ? cup.Turns.back() : cup.Turns[next]);
        if (std::exchange(shownID, cup.CupDataID) != cup.CupDataID) content["Ties"].play("top");
    }

    static void drawWinner(ui::Element& panel, short club) { // 0 for none yet
        panel["Name"].text(club ? Club::GetName(club) : "");
        panel["Badge"].picture(club ? ImageController::Club(club) : "");
        panel.shown(club).onClick([club] { UI::DrawClubScreen(club); });
    }
};

const ScreenIs<DomesticCupSchedule> domesticCupSchedule(Constants::DOMESTICCUP_SCHEDULE_SCREEN,
                                                        "screens/DomesticCupSchedule", "schedule");
} // namespace

// What the club zone brings today: money from four sources, and fitter players.
#include "club/ClubZoneIncome.h"
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "screens/facilities/GroundsBar.h"
#include "ui/Screen.h"

using namespace Constants;
using Helpers::GetValueTextPrecise;
using Translation::GetText;

namespace {

struct Box {
    std::string title;
    std::string amount;
    std::string note;
    std::string bonus = "";
};

std::vector<Box> getBoxes() {
    std::vector<Box> boxes;
    for (const ClubZoneStream& stream : GetClubZoneStreams(Game::CurrentManagedClubId()))
        boxes.push_back({GetText(stream.title), GetValueTextPrecise(stream.total), GetText("per-season"),
                         stream.Bonus() > 0
                             ? GetText("club-zone-adds", {{"Amount", GetValueTextPrecise(stream.Bonus())}})
                             : ""});
    boxes.insert(boxes.begin() + 2, {GetText("injury-prevention"),
                                     Translation::Percent(Facilities::GetClubzoneInjuryPrevention()),
                                     GetText("prevention-amount")});
    boxes.push_back({GetText("injury-recovery"),
                     Translation::Percent(Facilities::GetClubzoneInjuryRecovery()),
                     GetText("recovery-amount")});
    return boxes;
}

class ClubZoneActions : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        TurnToGrounds(FacilityManager::ClubZone);
        const int level = Facilities::GetFacilityLevel(FacilityManager::ClubZone);
        for (auto [row, box] : ui::rowsOf(screen["Boxes"], getBoxes())) {
            row["Title"].text(box.title);
            row["Stars"].value(level);
            row["Amount"].text(box.amount);
            row["Note"].text(box.note);
            row["Bonus"].text(box.bonus);
        }
    }
};

const ScreenIs<ClubZoneActions> clubZoneActions(CLUBZONE_ACTIONS_SCREEN, "screens/ClubZoneActions",
                                                "facility-finances");

} // namespace

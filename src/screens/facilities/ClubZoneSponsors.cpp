// The offers of the shirt sponsors. One of them is signed; the others wait until his deal has run out.
#include "club/FacilityManager.h"
#include "club/SponsorDeal.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "screens/facilities/GroundsBar.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerFigures.h"
#include "world/ManagedClub.h"

using namespace Constants;
using Translation::GetText;

namespace {

class ClubZoneSponsors : public Screen {
  public:
    using Screen::Screen;

    void Draw(const ScreenOptions&) override {
        ManagedClub& club = Game::CurrentManagedClub();
        club.CheckSponsorContract();
        if (club.ShouldGenerateSponsors()) club.GenerateSponsors();
        TurnToGrounds(FacilityManager::ClubZone);
        for (auto [row, offer] : ui::rowsOf(screen["Offers"], club.AvailableSponsors)) drawOffer(row, offer);
    }

  private:
    static void drawOffer(ui::Element& row, const Sponsor& offer) {
        const ManagedClub& club = Game::CurrentManagedClub();
        const bool isSigned = offer.ID == club.CurrentSponsor.ID, isFree = club.CurrentSponsor.ID == 0;
        row.selected(isSigned).enabled(isSigned || isFree);
        row["Name"].text(SponsorData::GetName(offer.ID));
        row["Logo"].picture(SponsorData::GetLogoFileName(offer.ID));
        Helpers::SetClubShirt(row["Shirt"], club.ClubID);
        const std::pair<const char*, std::string> lines[] = {
            {"duration", Translation::Counted("num-seasons", offer.Seasons)},
            {"instalments", offer.GetAmountPerTime()},
            {"total", Helpers::GetValueTextPrecise(1.0 * offer.GetPerSeasonAmount() * offer.Seasons)}};
        for (auto [line, content] : ui::rowsOf(row["Lines"], lines)) {
            line["Title"].text(GetText(content.first));
            line["Value"].text(content.second);
        }
        row["Sign"].text(GetText("sign-deal")).shown(isFree).onClick([offer] { askToSign(offer); });
        const DateTime end = club.DateSponsorTaken.addYears(offer.Seasons);
        row["Until"]
            .text(isSigned ? GetText("sponsor-until", {{"Date", Helpers::GetCurrentDateString(end)}}) : "")
            .shown(isSigned);
    }

    static void askToSign(const Sponsor& offer) {
        const std::string question =
            GetText("confirm-sponsor", {{"Sponsor", SponsorData::GetName(offer.ID)},
                                        {"Length", Translation::Counted("num-seasons", offer.Seasons)},
                                        {"Amount", offer.GetAmountPerTime()}});
        ModalController::ShowConfirmModal(GetText("please-confirm"), question, [offer] {
            ModalController::CloseModal();
            UI::DrawCashFlying();
            SponsorDeal::SignDeal(offer);
            UI::RefreshScreen();
        });
    }
};

const ScreenIs<ClubZoneSponsors> clubZoneSponsors(CLUBZONE_REPORTS_SCREEN, "screens/ClubZoneSponsors",
                                                  "sponsor");

} // namespace

// What the club earns beside football: its sponsor, and what the club zone adds to the income of a season.
#include "club/ClubZoneIncome.h"
#include "club/Facilities.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "screens/finances/Finances.h"
#include "ui/Screen.h"
#include "world/ManagedClub.h"

using Helpers::GetValueTextPrecise;
using Translation::GetText;

namespace {

void DrawSponsor(ui::Element& box) {
    ManagedClub& club = Game::CurrentManagedClub();
    if (club.ShouldGenerateSponsors()) club.GenerateSponsors();
    const Sponsor& sponsor = club.CurrentSponsor;
    const bool isSigned = sponsor.ID != 0;
    box["Choose"].shown(!isSigned);
    LeadsTo(box["Choose"].text(GetText("choose-sponsor")), Constants::CLUBZONE_REPORTS_SCREEN);
    box["Logo"].shown(isSigned).picture(SponsorData::GetLogoFileName(sponsor.ID));
    box["Length"].shown(isSigned).text(Translation::Counted("num-seasons", sponsor.Seasons));
    std::string amount = GetText("amount-per-season",
                                 {{"Amount", Helpers::GetValueTextPrecise(sponsor.GetPerSeasonAmount())}});
    if (sponsor.PaymentMethod != Sponsor::PaymentType::ANNUAL)
        amount += " (" + sponsor.GetAmountPerTime() + ")";
    box["Amount"].shown(isSigned).text(amount);
}

} // namespace

void DrawFinanceClubZone(ui::Element& panel) {
    DrawSponsor(panel["Sponsor"]);
    double total = 0;
    for (auto [row, stream] :
         ui::rowsOf(panel["Streams"], GetClubZoneStreams(Game::GetCurrentUserClubID()))) {
        row["Title"].text(GetText(stream.title));
        row["Level"].value(Facilities::GetUpgradeLevel(stream.upgrade));
        row["Bonus"].text(Translation::Titled("bonus", GetValueTextPrecise(stream.Bonus())));
        row["Total"].text(GetValueTextPrecise(stream.total));
        total += stream.total;
    }
    panel["Total"].text(GetValueTextPrecise(total));
    panel["Total/Title"].text(GetText("total-income-per-season"));
}

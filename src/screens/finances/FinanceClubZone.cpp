// What the club earns beside football: its sponsor, and what the club zone adds to the income of a season.
#include "career/Game.h"
#include "club/Facilities.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "screens/finances/Finances.h"
#include "ui/Screen.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"

#include <array>

using Helpers::GetValueText;
using Translation::GetText;

namespace {

struct Stream {
    const char* title;
    FacilitiesConstants::Upgrade upgrade;
    double plain, total; // a season, without and with the club zone
};

std::array<Stream, 4> GetStreams(short club) {
    constexpr float homeMatches = 20;
    constexpr int weeks = 52;
    const auto attendance = static_cast<float>(Economy::CalcClubAttendance(club, false));
    const auto gate = [&](bool zone) {
        return Economy::CalcClubTicketPricePrecise(club, zone) * attendance * homeMatches;
    };
    const auto yearly = [&](int (*weekly)(short, bool), bool zone) { return weekly(club, zone) * weeks; };
    using namespace FacilitiesConstants;
    return {{{"faq-9-t", CLUB_TICKET_PRICE, gate(false), gate(true)},
             {"tv-revenue", CLUB_TV_REVENUE, 1.0 * yearly(Economy::CalcWeeklyTvMoney, false),
              1.0 * yearly(Economy::CalcWeeklyTvMoney, true)},
             {"merchandise", CLUB_MERCHANDISE, 1.0 * yearly(Economy::GetMerchEstimate, false),
              1.0 * yearly(Economy::GetMerchEstimate, true)},
             {"hospitality", CLUB_HOSPITALITY, 1.0 * yearly(Economy::GetHospitalityEstimate, false),
              1.0 * yearly(Economy::GetHospitalityEstimate, true)}}};
}

void DrawSponsor(ui::Element& box) {
    ManagedClub& club = Game::CurrentManagedClub();
    if (club.ShouldGenerateSponsors()) club.GenerateSponsors();
    const Sponsor& sponsor = club.CurrentSponsor;
    const bool isSigned = sponsor.ID != 0;
    box["Choose"].shown(!isSigned);
    LeadsTo(box["Choose"].text(GetText("choose-sponsor")), Constants::CLUBZONE_REPORTS_SCREEN);
    box["Logo"].shown(isSigned).picture(SponsorData::GetLogoFileName(sponsor.ID));
    box["Length"].shown(isSigned).text(
        sponsor.Seasons == 1 ? "1 " + GetText("gn-Season")
                             : GetText("num-seasons", {{"Number", std::to_string(sponsor.Seasons)}}));
    std::string amount = GetValueText(sponsor.GetPerSeasonAmount()) + " " + GetText("per-season");
    if (sponsor.PaymentMethod != Sponsor::PaymentType::ANNUAL)
        amount += " (" + sponsor.GetAmountPerTime() + ")";
    box["Amount"].shown(isSigned).text(amount);
}

} // namespace

void DrawFinanceClubZone(ui::Element& panel) {
    DrawSponsor(panel["Sponsor"]);
    double total = 0;
    for (auto [row, stream] : ui::rowsOf(panel["Streams"], GetStreams(Game::GetCurrentUserClubID()))) {
        row["Title"].text(GetText(stream.title));
        row["Level"].value(Facilities::GetUpgradeLevel(stream.upgrade));
        row["Bonus"].text(GetText("bonus") + " " + GetValueText(stream.total - stream.plain));
        row["Total"].text(GetValueText(stream.total));
        total += stream.total;
    }
    panel["Total"].text(GetValueText(total));
    panel["Total/Title"].text(GetText("total-income") + " " + GetText("per-season"));
}

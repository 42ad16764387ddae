#include "club/ClubZoneIncome.h"

#include "world/Economy.h"

using namespace FacilitiesConstants;

std::array<ClubZoneStream, 4> GetClubZoneStreams(short club) {
    constexpr float homeMatches = 20;
    constexpr double weeks = 52;
    const auto attendance = static_cast<float>(Economy::CalcClubAttendance(club, false));
    const auto gate = [&](bool zone) {
        return Economy::CalcClubTicketPricePrecise(club, zone) * attendance * homeMatches;
    };
    const auto yearly = [&](int (*weekly)(short, bool), bool zone) { return weekly(club, zone) * weeks; };
    return {{{"faq-9-t", CLUB_TICKET_PRICE, gate(false), gate(true)},
             {"tv-revenue", CLUB_TV_REVENUE, yearly(Economy::CalcWeeklyTvMoney, false),
              yearly(Economy::CalcWeeklyTvMoney, true)},
             {"merchandise", CLUB_MERCHANDISE, yearly(Economy::GetMerchEstimate, false),
              yearly(Economy::GetMerchEstimate, true)},
             {"hospitality", CLUB_HOSPITALITY, yearly(Economy::GetHospitalityEstimate, false),
              yearly(Economy::GetHospitalityEstimate, true)}}};
}

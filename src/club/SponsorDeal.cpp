#include "club/SponsorDeal.h"

#include "game/Game.h"
#include "game/TasklistManager.h"
#include "inbox/MessageManager.h"
#include "online/CareerEvents.h"
#include "world/ManagedClub.h"

namespace {

void SendSignDealMessage(const ManagedClub& club) {
    const Sponsor& sponsor = club.CurrentSponsor;
    const DateTime signedOn = club.DateSponsorTaken, end = signedOn.addYears(sponsor.Seasons);
    const int monthly = club.GetMonthlySponsorMoney(), season = sponsor.GetPerSeasonAmount();
    const int monthsToCome = 12 * sponsor.Seasons - 1;
    const bool isMonthly = sponsor.PaymentMethod == Sponsor::PaymentType::MONTHLY;
    if (sponsor.Seasons == 1) {
        if (isMonthly)
            MessageManager::SponsorDealSingleSeasonMonthly(sponsor.ID, end, monthsToCome, monthly, signedOn);
        else
            MessageManager::SponsorDealSingleSeasonLumpSum(sponsor.ID, end, season);
    } else if (isMonthly) {
        MessageManager::SponsorDealMultiSeasonMonthly(sponsor.ID, end, monthly, monthsToCome);
    } else {
        MessageManager::SponsorDealMultiSeasonLumpSum(sponsor.ID, end, season, signedOn.addYears(1));
    }
}

} // namespace

void SponsorDeal::SignDeal(const Sponsor& offer) {
    ManagedClub& club = Game::CurrentManagedClub();
    if (club.CurrentSponsor.ID != 0) return;
    club.CurrentSponsor = offer;
    club.DateSponsorTaken = Game::instance->CurrentDate.date(); // he pays at midnight
    Game::instance->g_taskListManager->RemoveTask(TaskType::SignSponsor);
    club.PaySponsorMoney();
    SendSignDealMessage(club);
    AnalyticsLogger::LogEvent(
        "clubZoneSponsor",
        {{"sponsorName", "sponsorName_" + SponsorData::GetName(offer.ID)},
         {"sponsorDuration", "sponsorDuration_" + std::to_string(offer.Seasons) + "Seasons"}});
}

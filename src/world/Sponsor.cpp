#include "world/Sponsor.h"

#include "competitions/Season.h"
#include "core/Money.h"
#include "core/Numbers.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "inbox/MessageManager.h"
#include "profile/UserManagerProfileController.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"

namespace {

constexpr float LumpSum = 0.6f; // what is paid at once is less

// Counted from the day of the deal: a short February brings no later instalment forward.
DateTime NextInstalment(DateTime signedOn, int months) {
    DateTime next = signedOn;
    for (int passed = months; next <= Game::instance->CurrentDate; passed += months)
        next = signedOn.addMonths(passed);
    return next;
}

} // namespace

void Sponsor::GenerateSponsor(int id) {
    ID = id;
    Seasons = (id - 1) % 4 < 2 ? 1 : 2;
    PerSeasonAmount = GenerateSeasonAmount(Seasons);
    PaymentMethod = PaymentType::MONTHLY;
    if (id % 2 == 0) return;
    PaymentMethod = PaymentType::ANNUAL;
    PerSeasonAmount = toInt(static_cast<float>(PerSeasonAmount) * LumpSum);
}

int Sponsor::GenerateSeasonAmount(int seasons) {
    const int value = Economy::CalcSponsorshipMoney(Game::GetCurrentUserClubID());
    const int low = seasons == 1 ? 75 : 80;
    const int percent = Game::instance->Random.GetRand(low, low + 5);
    return toInt(UserManagerProfileController::ApplyTrait(ManagerTraitArea::SponsorshipTicketPrice,
                                                          percent * (value / 100)));
}

int Sponsor::GetPerSeasonAmount() const {
    return toInt(
        UserManagerProfileController::ApplyTrait(ManagerTraitArea::SponsorshipTicketPrice, PerSeasonAmount));
}

std::string Sponsor::GetAmountPerTime() const {
    struct Period {
        int inSeason;
        const char* text;
    };
    static constexpr Period periods[] = {
        {52, "amount-per-week"}, {12, "amount-per-month"}, {1, "amount-per-season"}};
    const Period& period = periods[static_cast<int>(PaymentMethod)];
    return Translation::GetText(
        period.text, {{"Amount", Helpers::GetValueTextPrecise(GetPerSeasonAmount() / period.inSeason)}});
}

// --- The deal of the user's club

bool ManagedClub::ShouldGenerateSponsors() const {
    return CurrentSponsor.ID == 0
           && (AvailableSponsors.empty()
               || SponsorSeasonID != Game::instance->g_season->FindCurrentSeasonID());
}

void ManagedClub::GenerateSponsors() {
    SponsorSeasonID = Game::instance->g_season->FindCurrentSeasonID();
    AvailableSponsors.assign(SponsorData::BRANDS, {});
    for (int i = 0; i < SponsorData::BRANDS; ++i) AvailableSponsors[i].GenerateSponsor(i + 1);
}

DateTime ManagedClub::GetSponsorEnd() const {
    return DateSponsorTaken.addYears(CurrentSponsor.Seasons);
}

bool ManagedClub::ShouldPaySponsorMoney() const {
    return CurrentSponsor.ID != 0 && Game::instance->CurrentDate >= NextSponsorPayment
           && NextSponsorPayment < GetSponsorEnd();
}

void ManagedClub::PaySponsorMoney() {
    int amount = 0;
    switch (CurrentSponsor.PaymentMethod) {
    case Sponsor::PaymentType::WEEKLY:
        amount = GetWeeklySponsorMoney();
        NextSponsorPayment = Game::instance->CurrentDate.addDays(7);
        break;
    case Sponsor::PaymentType::MONTHLY:
        amount = GetMonthlySponsorMoney();
        NextSponsorPayment = NextInstalment(DateSponsorTaken, 1);
        break;
    case Sponsor::PaymentType::ANNUAL:
        amount = CurrentSponsor.GetPerSeasonAmount();
        NextSponsorPayment = NextInstalment(DateSponsorTaken, 12);
        break;
    }
    currentBalanceSheet().Sponsor += amount;
    Balance += amount;
    UI::UpdateTopBar();
}

int ManagedClub::GetMonthlySponsorMoney() const {
    return CurrentSponsor.GetPerSeasonAmount() / 12;
}
int ManagedClub::GetWeeklySponsorMoney() const {
    return CurrentSponsor.GetPerSeasonAmount() / 52;
}

void ManagedClub::CheckSponsorContract() {
    if (CurrentSponsor.ID == 0 || Game::instance->CurrentDate < GetSponsorEnd()) return;
    MessageManager::SponsorDealEnded(CurrentSponsor.ID);
    CurrentSponsor = {};
}

void ManagedClub::FollowSponsorContract() {
    constexpr int notice = 28; // days
    const DateTime end = GetSponsorEnd();
    if (CurrentSponsor.ID != 0 && end.date() == Game::instance->CurrentDate.date().addDays(notice))
        MessageManager::SponsorDealEnding(CurrentSponsor.ID, end);
    CheckSponsorContract();
}

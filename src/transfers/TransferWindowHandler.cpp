#include "transfers/TransferWindowHandler.h"

#include "competitions/Season.h"
#include "data/StaticDatabase.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "online/CareerEvents.h"
#include "profile/UserManagerProfileController.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>

namespace {

DateTime StartIn(int year, const TransferWindow& window) {
    return DateTime(year, window.startMonth, window.startDay);
}

// Months decide; days only in the months in which the window starts or ends.
bool Contains(const TransferWindow& window, DateTime today) {
    const int month = today.month();
    const bool inMonths = window.runsOverNewYear() ? month >= window.startMonth || month <= window.endMonth
                                                   : month >= window.startMonth && month <= window.endMonth;
    if (!inMonths) return false;
    if (month != window.startMonth && month != window.endMonth) return true;
    return (month == window.startMonth && today.day() >= window.startDay)
           || (month == window.endMonth && today.day() <= window.endDay);
}

// The last minute of a window that contains today. A 29 February that the next year lacks is its 28th.
DateTime EndOf(const TransferWindow& window, DateTime today) {
    const bool endsNextYear = window.runsOverNewYear() && today.month() >= window.startMonth;
    const int year = today.year() + (endsNextYear ? 1 : 0);
    const int day = std::min<int>(window.endDay, DateTime::daysInMonth(year, window.endMonth));
    return DateTime(year, window.endMonth, day, 23, 59);
}

int LastSeasonTicketReceipts(const ManagedClub& club) {
    return club.BalanceSheets.empty() ? 0 : toInt(club.BalanceSheets.back().SeasonTicketReceipts);
}

} // namespace

void TransferWindowHandler::Initialise(const std::vector<TransferWindowRec>& windows) {
    *this = {};
    for (const auto& [id, country] : Game::instance->g_CountryData) {
        if (country.Popular) internationalTransferAssociations.push_back(static_cast<short>(id));
    }
    SetWindows(windows);
}

void TransferWindowHandler::SetWindows(const std::vector<TransferWindowRec>& windows) {
    transferWindows = {};
    for (const TransferWindowRec& row : windows) {
        transferWindows[static_cast<short>(row.AssociationId)].push_back(
            {static_cast<short>(row.StartDay), static_cast<short>(row.StartMonth),
             static_cast<short>(row.EndDay), static_cast<short>(row.EndMonth)});
    }
    for (auto& [association, own] : transferWindows) {
        if (own.size() > 1 && own[1].startMonth < own[0].startMonth) std::swap(own[0], own[1]);
    }
}

void TransferWindowHandler::getAssocsOutsideTransferWindow() {
    for (short association : internationalTransferAssociations) {
        Game::instance->g_CountryData.at(association).isTransferWindowOpen =
            !IsAssociationsOutsideOfTransferWindow(association);
    }
    updateTransferWindows();
}

void TransferWindowHandler::updateTransferWindows() {
    const DateTime now = Game::instance->CurrentDate;
    for (const auto& [id, country] : Game::instance->g_CountryData) {
        const short association = static_cast<short>(id);
        const DateTime end = getCurrentTransferWindowEndDate(association);
        const bool wasOpen = end != DateTime::min();
        if (now < (wasOpen ? end : getNextTransferWindowDate(association))) continue;

        if (wasOpen) ChosenCountriesManager::InitLeagueFinances(id);
        if (wasOpen && id == Game::GetCurrentUserClubAssociation()) CareerEvents::TransferWindowShuts();
        transferWindowEndDates[association] = calculateCurrentTransferWindowEndDate(association, now);
        transferWindowNextStartDates[association] = calculateNextTransferWindowDate(association, now);
        transferWindowCurrentStartDates[association] =
            wasOpen ? DateTime::min() : DateTime(now.year(), now.month(), 1);
    }
}

DateTime TransferWindowHandler::calculateCurrentTransferWindowEndDate(short associationId,
                                                                      DateTime today) const {
    DateTime end;
    for (const TransferWindow& window : transferWindows.get(associationId)) {
        if (Contains(window, today)) end = EndOf(window, today);
    }
    return end;
}

DateTime TransferWindowHandler::calculateNextTransferWindowDate(short associationId, DateTime today) const {
    const std::vector<TransferWindow>* windows = transferWindows.find(associationId);
    if (!windows) return {};
    for (const TransferWindow& window : *windows) {
        const DateTime start = StartIn(today.year(), window);
        if (start > today.date()) return start;
    }
    return StartIn(today.year() + 1, windows->front());
}

bool TransferWindowHandler::transferWindowsExist(short associationId) const {
    return transferWindows.contains(associationId);
}

bool TransferWindowHandler::IsAssociationsOutsideOfTransferWindow(short associationId) const {
    return getCurrentTransferWindowEndDate(associationId) == DateTime::min();
}

bool TransferWindowHandler::insideTransferWindow(short associationId) const {
    return !transferWindowEndDates.contains(associationId)
           || !IsAssociationsOutsideOfTransferWindow(associationId);
}

// On its first day a window counts as open before the day's dates are made up.
bool TransferWindowHandler::OpensLater(short associationId) const {
    const DateTime opening = getNextTransferWindowDate(associationId);
    return IsAssociationsOutsideOfTransferWindow(associationId)
           && (opening == DateTime::min() || opening > Game::instance->CurrentDate);
}

DateTime TransferWindowHandler::getCurrentTransferWindowEndDate(short associationId) const {
    return transferWindowEndDates.get(associationId);
}

DateTime TransferWindowHandler::getNextTransferWindowDate(short associationId) const {
    return transferWindowNextStartDates.get(associationId);
}

DateTime TransferWindowHandler::getCurrentTransferWindowStartDate(short associationId) const {
    return transferWindowCurrentStartDates.get(associationId);
}

DateTime TransferWindowHandler::GetLastOpening(short associationId, DateTime until) const {
    DateTime last;
    for (const TransferWindow& window : transferWindows.get(associationId)) {
        for (const int year : {until.year() - 1, until.year()}) {
            if (const DateTime start = StartIn(year, window); start <= until) last = std::max(last, start);
        }
    }
    return last;
}

bool TransferWindowHandler::isFirstDayOfTransferWindow(short associationId, DateTime date) const {
    const DateTime* start = transferWindowNextStartDates.find(associationId);
    return start && start->date() == date.date();
}

bool TransferWindowHandler::isLastDayOfTransferWindow(short associationId, DateTime date) const {
    const DateTime* end = transferWindowEndDates.find(associationId);
    return end && end->date() == date.date();
}

bool TransferWindowHandler::HasJustShut(short associationId) const {
    const DateTime end = getCurrentTransferWindowEndDate(associationId);
    return end != DateTime::min() && end < Game::instance->CurrentDate;
}

int TransferWindowHandler::DaysToEndOfWindow(short associationId) const {
    return (getCurrentTransferWindowEndDate(associationId) - Game::instance->CurrentDate).days();
}

byte TransferWindowHandler::getTransferWindowId(short associationId) const {
    const std::vector<TransferWindow>* windows = transferWindows.find(associationId);
    if (!windows) return 1;
    const TransferWindow& later = windows->size() > 1 ? (*windows)[1] : windows->front();
    const int month = Game::instance->CurrentDate.month();
    const bool inside = later.startMonth < later.endMonth
                            ? month >= later.startMonth && month <= later.endMonth
                            : month >= later.startMonth || month <= later.endMonth;
    return inside ? 1 : 2;
}

DateTime TransferWindowHandler::GetMidSeasonTransferWindowDate(short associationId) const {
    const CountryData* country = Game::instance->g_CountryData.find(associationId);
    const std::vector<TransferWindow>* windows = transferWindows.find(associationId);
    if (!country || !country->Popular || !windows || windows->size() < 2) return {};
    return StartIn(Game::instance->CurrentDate.year(), windows->front());
}

double TransferWindowHandler::getCurrentTransferWindowPosition(short associationId) const {
    const DateTime start = getCurrentTransferWindowStartDate(associationId);
    const DateTime end = getCurrentTransferWindowEndDate(associationId);
    if (start == DateTime::min() || end == DateTime::min()) return 100;
    return (Game::instance->CurrentDate - start).totalDays() / (end - start).totalDays() * 100;
}

void TransferWindowHandler::CheckIfWindowClosingSoon() const {
    const short association = Game::CurrentManagedClub().AssociationID;
    const DateTime end = getCurrentTransferWindowEndDate(association);
    switch (DaysToEndOfWindow(association)) {
    case 7:
        if (GetMidSeasonTransferWindowDate(association) < Game::instance->CurrentDate)
            CareerEvents::TransferDeadlineApproaches();
        return MessageManager::TransferWindowClosingSoon(end, 0);
    case 3:
        return MessageManager::TransferWindowClosingSoon(end, 1);
    case 1:
        return MessageManager::TransferWindowClosingSoon(end, 2);
    }
}

void TransferWindowHandler::CheckIfWindowOpeningSoon() const {
    const DateTime start = getNextTransferWindowDate(Game::CurrentManagedClub().AssociationID);
    switch ((start - Game::instance->CurrentDate.date()).days()) {
    case 7:
        return MessageManager::TransferWindowOpenSoon(start, 0);
    case 1:
        return MessageManager::TransferWindowOpenSoon(start, 1);
    }
}

void TransferWindowHandler::SendTransferWindowInfoMessages(short associationId) const {
    if (!transferWindowsExist(associationId)) return;
    const ManagedClub& club = Game::CurrentManagedClub();
    const int seasonTickets = LastSeasonTicketReceipts(club);
    if (Season::IsFirstSeason()
        && UserManagerProfileController::UserHasTrait(ManagerTraitArea::StartingBalance)) {
        return MessageManager::TraitBudgetAllocated(club.TvMoney, seasonTickets);
    }
    MessageManager::BudgetAllocatedForSeason(getCurrentTransferWindowEndDate(associationId), club.TvMoney,
                                             seasonTickets,
                                             getCurrentTransferWindowEndDate(club.AssociationID),
                                             IsAssociationsOutsideOfTransferWindow(associationId) ? 1 : 0);
}

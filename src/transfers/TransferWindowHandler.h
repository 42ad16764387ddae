// When the clubs of each association may trade players. A window's dates are renewed by the market's daily
// run, so a window that starts today is open from that run on.
#pragma once

#include "core/DateTime.h"
#include "core/Dictionary.h"
#include "core/Numbers.h"
#include "platform/Fields.h"

#include <vector>

struct TransferWindowRec;

struct TransferWindow {
    short startDay = 0;
    short startMonth = 0;
    short endDay = 0;
    short endMonth = 0; // before the start month: the window runs over the new year
    FIELDS(startDay, startMonth, endDay, endMonth)

    bool runsOverNewYear() const { return startMonth > endMonth; }
};

class TransferWindowHandler {
  public:
    // By association id. The minimum date stands for none.
    Dictionary<short, std::vector<TransferWindow>> transferWindows; // the earlier one in the year first
    Dictionary<short, DateTime> transferWindowEndDates; // of the open window, on its last day at 23:59
    Dictionary<short, DateTime> transferWindowNextStartDates;
    Dictionary<short, DateTime> transferWindowCurrentStartDates; // the first of the month in which it opened
    std::vector<short> internationalTransferAssociations;        // whose clubs trade by themselves
    FIELDS(transferWindows, transferWindowEndDates, transferWindowNextStartDates,
           transferWindowCurrentStartDates, internationalTransferAssociations)

    void Initialise(const std::vector<TransferWindowRec>& windows);
    void SetWindows(const std::vector<TransferWindowRec>& windows); // of a career that was begun with others
    void getAssocsOutsideTransferWindow(); // once a day: the countries' open flags, then the dates
    void updateTransferWindows();

    bool transferWindowsExist(short associationId) const;
    bool IsAssociationsOutsideOfTransferWindow(short associationId) const;
    bool insideTransferWindow(short associationId) const; // also for an association without windows
    bool OpensLater(short associationId) const; // who joins its clubs has to wait, at least until tomorrow
    DateTime getCurrentTransferWindowEndDate(short associationId) const;
    DateTime getNextTransferWindowDate(short associationId) const;
    DateTime getCurrentTransferWindowStartDate(short associationId) const;
    DateTime GetLastOpening(short associationId, DateTime until) const;
    bool isFirstDayOfTransferWindow(short associationId, DateTime date) const;
    bool isLastDayOfTransferWindow(short associationId, DateTime date) const;
    bool HasJustShut(short associationId) const; // since the market's last run
    int DaysToEndOfWindow(short associationId) const;
    byte getTransferWindowId(short associationId) const; // 1 in the months of the later window, else 2
    DateTime GetMidSeasonTransferWindowDate(short associationId) const;
    double getCurrentTransferWindowPosition(short associationId) const; // percent

    // What the user hears of it
    void CheckIfWindowClosingSoon() const;
    void CheckIfWindowOpeningSoon() const;
    void SendTransferWindowInfoMessages(short associationId) const;

  private:
    DateTime calculateCurrentTransferWindowEndDate(short associationId, DateTime today) const;
    DateTime calculateNextTransferWindowDate(short associationId, DateTime today) const;
};

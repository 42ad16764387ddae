// One week of the user's accounts. Whoever moves the club's money books it on a line here.
#pragma once

#include "core/DateTime.h"
#include "platform/Fields.h"

struct BalanceSheet {
    DateTime Date; // the day on which the sheet was opened
    double PlayerWages = 0;
    double SeasonTicketReceipts = 0;
    double TVRevenue = 0;
    double Sponsor = 0;
    double Merchandise = 0;
    double Hospitality = 0;
    double GateReceipts = 0;
    double CashInjection = 0;
    double TransfersIn = 0; // fees received for players sold
    double PrizeMoney = 0;
    double OtherIncome = 0;
    double GroundMaintenance = 0;
    double TransfersOut = 0; // fees and signing fees paid
    double OtherOutgoings = 0;
    double StaffWages = 0;
    double TrainingGround = 0;
    double YouthAcademy = 0;
    double Administration = 0;
    double Overheads = 0;
    FIELDS(Date, PlayerWages, SeasonTicketReceipts, TVRevenue, Sponsor, Merchandise, Hospitality,
           GateReceipts, CashInjection, TransfersIn, PrizeMoney, OtherIncome, GroundMaintenance, TransfersOut,
           OtherOutgoings, StaffWages, TrainingGround, YouthAcademy, Administration, Overheads)
};

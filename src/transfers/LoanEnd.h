// When a borrowed player goes home.
#pragma once

#include "core/DateTime.h"

// By the league of the club that borrows him: not every league is over on that day.
DateTime GetLoanEnd(short borrower, DateTime start);

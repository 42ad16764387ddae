// When a borrowed player goes home.
#pragma once

#include "core/DateTime.h"

// With the season of the club that borrows him.
DateTime GetLoanEnd(short borrower, DateTime start);

#include "club/Awards.h"

// Nobody gives awards yet.
void Awards::Process() {}
void Awards::CalculateLeagueYearlyAwards(int) {}
void Awards::CalculateContiYearlyAwards() {}

#include "club/JobApplicationManager.h"

JobApplicationManager::JobApplicationManager(DateTime startDate)
    : nextVacancies(startDate.addMonths(3)), applicationLimit(nextVacancies) {}

// No club looks for a manager yet.
void JobApplicationManager::ProcessVacancies() {}

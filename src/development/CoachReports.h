// The coaches' written judgement of a player. It takes a month; a few can be on their way at once.
#pragma once

#include "development/Scouting.h"

#include <functional>
#include <string>
#include <vector>

namespace CoachReports {
constexpr int MaximumInProgress = 3;

bool Request(int playerID); // in place of his last one; says why not
const CoachReport* Find(int playerID);
bool IsReportInProgress(int playerID);
int GetNumberInProgress();
int GetFinishCost(int playerID); // credits
void BuyFinish(int playerID, std::function<void()> whenDone);

CoachReport GenerateReport(int playerID);
// What he can do and what may become of him (may be empty); while they write anew, the last report holds.
std::vector<std::string> GetWords(int playerID);
std::string Say(const std::string& ability, int playerID); // what a report holds of it, as a sentence
} // namespace CoachReports

// The person's account with the game's server: credits, boosts, and what they are spent on.
#pragma once

#include <functional>

namespace CustomerDataController {
int GetUserCurCreditAmount();
int GetCurUserBoostAmount();
void SetCreditAmount(int credits);
void SetCurUserBoostAmount(int boosts);

// Asks the server to take boosts and credits. The answer comes in a later frame and says whether they were
// taken.
void ConsumeItem(int boosts, int credits, std::function<void(bool taken)> whenAnswered);
} // namespace CustomerDataController

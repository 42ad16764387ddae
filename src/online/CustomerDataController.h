// The person's account with the game's server: his name, credits and boosts, and what they are spent on.
#pragma once

#include "core/DateTime.h"

#include <functional>
#include <string>

namespace CustomerDataController {
// Fetches the account, once at the start of the game. Until then there is a fresh one.
void GetCustomerData(std::function<void()> whenFetched);

int GetUserCurCreditAmount();
int GetCurUserBoostAmount();
void SetCreditAmount(int credits);
void SetCurUserBoostAmount(int boosts);
int GetManagerLevel();
int GetSaveSlots();
bool HasVip();
DateTime ServerTime();

std::string GetManagerName(); // empty until he has chosen one
bool IsValidName(const std::string& name);
void ChangeManagerName(const std::string& name);

// Asks the server to take boosts and credits. The answer comes in a later frame and says whether they were
// taken.
void ConsumeItem(int boosts, int credits, std::function<void(bool taken)> whenAnswered);
} // namespace CustomerDataController

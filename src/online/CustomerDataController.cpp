#include "online/CustomerDataController.h"

#include "platform/Routine.h"

#include <algorithm>

namespace {

struct {
    int credits = 0;
    int boosts = 0;
} balance;

// Without an account nobody can take anything.
Routine Refuse(std::function<void(bool)> whenAnswered) {
    co_await NextFrame();
    whenAnswered(false);
}

} // namespace

int CustomerDataController::GetUserCurCreditAmount() {
    return std::max(balance.credits, 0);
}
int CustomerDataController::GetCurUserBoostAmount() {
    return std::max(balance.boosts, 0);
}
void CustomerDataController::SetCreditAmount(int credits) {
    balance.credits = credits;
}
void CustomerDataController::SetCurUserBoostAmount(int boosts) {
    balance.boosts = boosts;
}

void CustomerDataController::ConsumeItem(int /*boosts*/, int /*credits*/,
                                         std::function<void(bool taken)> whenAnswered) {
    Start(Refuse(std::move(whenAnswered)));
}

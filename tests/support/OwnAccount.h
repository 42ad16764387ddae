// Signs in with an account that holds just this: SignIn(R"({"Boosts": 7})"). The program's own server
// answers.
#pragma once

#include "online/CustomerDataController.h"
#include "platform/Files.h"
#include "platform/Routine.h"

#include <string_view>

inline void SignIn(std::string_view account) {
    Scheduler::UseWorkerThread(false);
    Files::Write(Files::DataFolder() / "account.json", account);
    CustomerDataController::GetCustomerData([] {});
    Scheduler::RunUntilIdle();
}

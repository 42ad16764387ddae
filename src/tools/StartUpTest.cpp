#include "tools/StartUpTest.h"

#include "online/CustomerDataController.h"
#include "online/NewsFeedController.h"
#include "online/RemoteConfig.h"
#include "online/SignIn.h"
#include "platform/Routine.h"

#include <fmt/format.h>

#include <array>
#include <optional>

namespace {

enum Step { FireBaseSetup, UserAuthd, AccountLoaded, NewFeedLoaded, FullyLoaded, NumSteps };
constexpr std::array<const char*, NumSteps> Names = {"Settings of the server", "Who you are", "Your account",
                                                     "The news", "All of it"};

struct Progress {
    double begun = 0;
    std::array<std::optional<double>, NumSteps> done; // seconds after the beginning
};
std::optional<Progress> progress;

void reach(Step step) {
    if (progress && !progress->done[step]) progress->done[step] = Scheduler::Time() - progress->begun;
}

void fetchNews() {
    NewsFeedController::GetNewsFeedData([](bool isThere) {
        if (!isThere) return;
        reach(NewFeedLoaded);
        reach(FullyLoaded);
    });
}

} // namespace

void StartUpTest::Begin() {
    if (progress && !progress->done[FullyLoaded]) return;
    progress = Progress{Scheduler::Time(), {}};
    RemoteConfig::Fetch([](bool) { reach(FireBaseSetup); });
    SignIn::Begin([] {
        reach(UserAuthd);
        CustomerDataController::GetCustomerData([] {
            reach(AccountLoaded);
            fetchNews();
        });
    });
}

Finding StartUpTest::Show() {
    if (!progress) return {false, "It hasn't begun: start_up begin"};
    Finding finding{progress->done[FullyLoaded].has_value(), "The start of the game, with its server"};
    finding.page = "start_up show";
    for (int step = 0; step < NumSteps; ++step) {
        const std::optional<double>& done = progress->done[step];
        finding.rows.push_back(
            {{Names[step], done ? fmt::format("after {:.2f} s", *done) : "is awaited"}, "start_up show"});
    }
    return finding;
}

// The program itself: its start, its server, its log.
#include "tools/commands/Commands.h"

#include "online/RemoteConfig.h"
#include "platform/Log.h"
#include "tools/StartUpTest.h"

#include <fmt/format.h>

using namespace commands;

namespace {

Finding StartUp(const Words& words) {
    if (OneOf(words, 1, {"begin", "show"}) == 1) return StartUpTest::Show();
    StartUpTest::Begin();
    Finding finding = StartUpTest::Show();
    finding.passed = true; // it has only begun
    return finding;
}

Finding Help(const Words&) {
    Finding finding;
    finding.heads = {"Command", ""};
    for (const auto& [subject, all] : DebugController::Subjects()) {
        for (const DebugCommand& command : all) {
            const bool isWhole = command.CommandFormat.find('<') == std::string_view::npos;
            finding.rows.push_back(
                {{std::string(command.CommandFormat), std::string(command.CommandDescription)},
                 std::string(command.CommandId) + (isWhole ? "" : " ")});
        }
    }
    return finding;
}

constexpr DebugCommand all[] = {
    {"help", "help", "Shows a list of commands", false, Help},
    {"start_up", "start_up <begin|show>", "Talks with the game's server as at the start", false, StartUp},
    {"ab_test", "ab_test", "Whether the server tries something out on you", false,
     [](const Words&) {
         constexpr int tactics = 14; // the screen on which new managers begin
         const bool isIn = RemoteConfig::GetRemoteConfigValue("NewUserLandingScreen", 0) == tactics;
         return Finding{true,
                        isIn ? "You are in the onboarding A-B test, part of the tactics screen variant."
                             : "Not in onboarding A-B test or you're in the default group (control group)."};
     }},
    {"test_error", "test_error", "Writes an error into the log, to see what the game makes of it", false,
     [](const Words&) {
         Debug::LogError("This is a test of the developers");
         return Finding{true, "Logged"};
     }}};

} // namespace

std::span<const DebugCommand> commands::Program() {
    return all;
}

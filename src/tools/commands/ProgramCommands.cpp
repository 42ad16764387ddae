// The program itself: its start, its server, its log.
#include "tools/commands/Commands.h"

#include "game/ModalController.h"
#include "online/RemoteConfig.h"
#include "platform/Log.h"
#include "platform/Preferences.h"
#include "tools/StartUpTest.h"

#include <fmt/format.h>

using namespace commands;

namespace {

Finding startUp(const Words& words) {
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

Finding Tutorial(const Words& words) {
    constexpr int screens = 400; // more than there are
    const int wish = OneOf(words, 1, {"forget", "always", "once"});
    if (wish == 0) {
        for (int screen = 0; screen < screens; ++screen) {
            const std::string key = "TutorialShownForScreen" + std::to_string(screen);
            if (Preferences::Has(key)) Preferences::Delete(key);
        }
        return {true, "Tutorial PlayerPrefs deleted!"};
    }
    Preferences::Set("TutorialAlways", wish == 1 ? 1 : 0);
    return {true, wish == 1 ? "Tutorial Mode: Enabled" : "Tutorial Mode: Disabled"};
}

constexpr DebugCommand programCommands[] = {
    {"help", "help", "Shows a list of commands", false, Help},
    {"start_up", "start_up <begin|show>", "Talks with the game's server as at the start", false, startUp},
    {"tutorial", "tutorial <forget|always|once>", "When the screens teach themselves", false, Tutorial},
    {"daily_login", "daily_login", "Opens the present of the day", false,
     [](const Words&) {
         ModalController::ShowDailyLoginModal();
         return Finding{true, "It is open"};
     }},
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
    return programCommands;
}

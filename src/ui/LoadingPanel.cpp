#include "game/LoadingPanel.h"

#include "competitions/Season.h"
#include "core/DateText.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "platform/Routine.h"
#include "ui/DoubleTap.h"
#include "ui/Stage.h"
#include "ui/parts/FixtureRows.h"

#include <fmt/format.h>

#include <array>
#include <string_view>

namespace LoadingPanel {

namespace {
bool isForCareer = false; // else for an answer of the server
RoutineOwner waiting;     // for it

ui::Element& cover() {
    return ui::stage()["LoadSpinner"];
}

ui::Element& only(std::string_view part) {
    for (const char* each : {"Text", "ToolTip", "Matches", "Progress"}) {
        cover()["Panel"][each].shown(each == part);
    }
    return cover()["Panel"][part];
}

void show(bool withPanel) {
    waiting.StopAll();
    isForCareer = true;
    cover()["Panel/Game Date"].text(""); // of an earlier wait, which faded with it
    cover()["Panel"].shown(withPanel);
    cover().shown(true);
    ui::takenAway(); // it is over what was tapped
}

// Most answers are there at once: a panel would only flash.
Routine showPanelLater() {
    co_await Seconds(0.3);
    co_await NextFrame(); // one that took long may have brought the answer
    cover()["Panel"].shown(true);
}
} // namespace

void ShowDefaultText() {
    ShowText(Translation::GetText("default-spinner-text") + "…");
}

void ShowText(const std::string& text) {
    only("Text").text(text);
}

void ShowToolTip(int number) {
    // What each of the texts is about
    constexpr std::array pictures = {"heart",   "tactics",  "message", "edit",      "stadium",
                                     "penalty", "training", "squad",   "transfers", "substitution",
                                     "manager", "youth",    "redcard", "whistle",   "swap"};
    only("ToolTip")
        .text(Translation::GetText(fmt::format("tooltip-loading-{}", number + 1)))
        .picture(fmt::format("icons/{}", pictures.at(number)));
}

void ShowMatches(int scheduleIndex) {
    const std::vector<FixtureSet>& schedule = Game::instance->g_season->Schedule.schedule;
    if (scheduleIndex < 0 || scheduleIndex >= static_cast<int>(schedule.size())) return;
    Helpers::SetMatchdayRows(only("Matches"), GetMatchdayGroups(schedule[scheduleIndex]), false);
}

void ShowProgress(const std::string& textKey, double fraction) {
    only("Progress").text(Translation::GetText(textKey)).value(fraction);
    Show();
}

void ShowDate(DateTime date) {
    ui::Element& panel = cover()["Panel"];
    panel["Game Date"].text(Helpers::FormatShortDateForVersion(date));
    panel["Game Time"].text(Helpers::FormatDayAndTimeForVersion(date));
}

void Show() {
    show(true);
}

void Cover() {
    show(false);
}

void Hide() {
    waiting.StopAll();
    isForCareer = false;
    cover().shown(false);
}

bool Showing() {
    const ui::Element* panel = ui::stage().find("LoadSpinner"); // the gallery has none
    return panel && panel->shown();
}

bool IsCareerAtWork() {
    return isForCareer;
}

} // namespace LoadingPanel

void UI::ShowGenericLoading() {
    if (LoadingPanel::Showing()) return;
    LoadingPanel::ShowDefaultText();
    LoadingPanel::Cover();
    LoadingPanel::isForCareer = false;
    Start(LoadingPanel::showPanelLater(), LoadingPanel::waiting);
}
// Whoever waits for an answer never takes away the panel of a career at work.
void UI::HideGenericLoading() {
    if (!LoadingPanel::isForCareer) LoadingPanel::Hide();
}

// Short messages over the screens, which go by themselves.
#include "core/Translation.h"
#include "game/UI.h"
#include "platform/Routine.h"
#include "ui/Stage.h"

#include <utility>

namespace UI {

namespace {
constexpr double FadeSeconds = 0.3;
bool isSaving = false; // until its first result

ui::Element& toast(const char* kind) {
    return ui::stage()["Toasts"][kind];
}

std::string dialogHeading() {
    ui::Element& dialogs = ui::stage()["Modals"];
    return dialogs.count() ? dialogs.child(dialogs.count() - 1)["Title"].text() : "";
}

// Each message has its own time; the newest stands in front. It doesn't cover what a dialog says after it.
Routine passBy(ui::Handle message) {
    const double end = Scheduler::Time() + FadeSeconds + 2;
    co_await EndOfFrame(); // a dialog that opens together with it may lie below
    const std::string heading = dialogHeading();
    co_await Until([&] {
        const std::string now = dialogHeading();
        return Scheduler::Time() >= end || (!now.empty() && now != heading);
    });
    if (message) message->shown(false);
    co_await Seconds(FadeSeconds);
    if (message) message->remove();
}

// A toast that is shown again starts its time anew.
void startAnew(const char* kind, Routine routine) {
    static std::map<std::string, RoutineOwner> running;
    running[kind].StopAll();
    Start(std::move(routine), running[kind]);
}

void hideAfter(const char* kind, double seconds) {
    const auto hide = [](const char* kind, double seconds) -> Routine {
        co_await Seconds(seconds);
        toast(kind).shown(false);
    };
    startAnew(kind, hide(kind, seconds));
}
} // namespace

void ShowToast(const std::string& text) {
    ui::Element& messages = ui::stage()["Toasts/Messages"];
    for (int i = 0; i < messages.count(); ++i) { // said again, not said twice
        if (messages.child(i).text() == text) messages.child(i--).remove();
    }
    ui::Element& message = messages.add().text(text);
    Start(passBy(message.handle()));
}

void ShowSaveToast() {
    isSaving = true;
    toast("SaveToast").text(Translation::GetText("saving-please-wait")).picture("").value(1).shown(true);
    hideAfter("SaveToast", 10);
}

void ShowSaveToastDone(bool success) {
    if (!toast("SaveToast").shown() || !std::exchange(isSaving, false)) return;
    const auto showResult = [](bool success) -> Routine {
        co_await Seconds(1);         // a save is over before anybody has seen that it began
        toast("SaveToast").value(0); // the spinner fades
        co_await Seconds(0.55);
        toast("SaveToast")
            .text(Translation::GetText(success ? "msg-save-successful" : "msg-save-failed"))
            .picture(success ? "icons/tick" : "icons/warning");
        co_await Seconds(0.5 + 2); // until the mark is drawn, and read
        toast("SaveToast").shown(false);
    };
    startAnew("SaveToast", showResult(success));
}

void ShowMusicToast(const std::string& song) {
    toast("MusicToast").text(song).shown(true);
    hideAfter("MusicToast", 3);
}

void ShowChallengeToast(const std::string& title, const std::string& text) {
    ui::Element& challenge = toast("ChallengeToast");
    challenge["Title"].text(title);
    challenge["Text"].text(text);
    challenge.shown(true);
    hideAfter("ChallengeToast", 3);
}

} // namespace UI

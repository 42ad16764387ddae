// club-manager                     the game
// club-manager LINK                the game, at the screen that one of its own links names
// club-manager --tools             the game; F12 opens the workshop of those who change it
// club-manager gallery             the common pieces of the kit
// club-manager tour FILE FOLDER    plays a tour and saves its pictures; fails when a step does
#include "game/StartUp.h"
#include "online/DeepLink.h"
#include "platform/Files.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"
#include "screens/matchday/live/MatchOnStage.h"
#include "screens/shop/SponsorAdverts.h"
#include "screens/start/ApplicationEventHandler.h"
#include "screens/start/GamesPlayers.h"
#include "screens/start/TutorialController.h"
#include "screens/tools/Workshop.h"
#include "shell/QtLoudspeaker.h"
#include "shell/Signals.h"
#include "shell/Tour.h"
#include "shell/Window.h"
#include "ui/Stage.h"
#include "ui/parts/Gallery.h"

#include <QGuiApplication>
#include <QTemporaryDir>

#include <optional>

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace {
// Pictures and meshes come and go by the megabyte. Each gets pages of its own, which the system has back at
// once; left to itself, the allocator soon keeps 50 MB of holes. What a frame needs, 40 MB in small blocks
// without a graphics card, stays for the next one.
void returnMemory() {
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 128 << 20);
    mallopt(M_TOP_PAD, 1 << 20);
#endif
}

// Whoever can't keep anything, or can't open what he has kept, is told so, in a folder that goes with the
// program.
std::optional<QTemporaryDir> passingFolder;

std::string whatIsLocked() {
    try {
        Files::CheckDataFolder();
        Preferences::Reload();
        return "";
    } catch (const std::filesystem::filesystem_error& error) {
        qCritical("The game has no place for its files: %s", error.what());
        Files::UseDataFolder(passingFolder.emplace().path().toStdString());
        return error.path1().string();
    }
}

void followState(Qt::ApplicationState state) {
    if (state == Qt::ApplicationActive) return ApplicationEventHandler::OnResume();
    state == Qt::ApplicationInactive ? ApplicationEventHandler::OnPause()
                                     : ApplicationEventHandler::OnPutAway();
}

int playTour(const QStringList& arguments) {
    Scheduler::UseWorkerThread(qgetenv("QSG_RENDER_LOOP") == "threaded"); // both, as a person's program does
    shell::TourClock clock;
    shell::Window window;
    const int failures = shell::Tour(window, clock, arguments[2])
                             .play(arguments[1], arguments.value(3).toInt(), arguments.value(4).toInt());
    StartUp::End();
    Scheduler::Finish();
    return failures == 0 ? 0 : 1;
}
} // namespace

int main(int argc, char** argv) {
    returnMemory();
    const QStringList arguments(argv + 1, argv + argc);
    const std::string locked = whatIsLocked();
    const bool isTour = arguments.size() >= 3 && arguments[0] == "tour";
    if (isTour && !qEnvironmentVariableIsSet("QSG_RENDER_LOOP"))
        qputenv("QSG_RENDER_LOOP", "basic"); // the tour draws when it wants to
    QGuiApplication application(argc, argv);
    QObject::connect(&application, &QGuiApplication::applicationStateChanged, followState);
    if (isTour) return playTour(arguments);

    Scheduler::UseWorkerThread(true);
    MatchOnStage::Offer();
    SponsorAdverts::Offer();
    GamesPlayers::Offer();
    TutorialController::Offer();
    ui::onQuit([] { QGuiApplication::exit(); });
    shell::quitOnSignals(application);
    if (arguments.value(0) == "--tools")
        Workshop::Offer();
    else
        DeepLink::SetDeeplinkInfo(arguments.value(0).toStdString());
    if (!locked.empty())
        StartUp::RefuseToBegin(locked);
    else
        arguments.value(0) == "gallery" ? ui::openGallery() : StartUp::Begin();
    const shell::QtLoudspeaker loudspeaker;
    shell::Window window;
    window.takePlace();
    shell::Window::keepScreenOn();
    int result = 0;
    do result = QGuiApplication::exec();
    while (!StartUp::End()); // the window stays open, and says why
    window.keepPlace();
    Scheduler::Finish();
    return result;
}

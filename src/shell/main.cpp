// club-manager                          the game
// club-manager gallery                  every piece of the kit
// club-manager [gallery] tour FILE FOLDER   plays a tour and saves its pictures; fails when a step does
#include "shell/Tour.h"
#include "shell/Window.h"
#include "ui/Gallery.h"

#include <QGuiApplication>

namespace {
int playTour(const QString& file, const QString& folder) {
    shell::TourClock clock;
    clock.install();
    shell::Window window;
    return shell::Tour(window, clock, folder).play(file) == 0 ? 0 : 1;
}
} // namespace

int main(int argc, char** argv) {
    const QStringList arguments(argv + 1, argv + argc);
    const auto tour = arguments.indexOf("tour");
    if (tour >= 0) qputenv("QSG_RENDER_LOOP", "basic"); // the tour draws when it wants to
    QGuiApplication application(argc, argv);
    ui::openGallery();
    if (tour >= 0 && arguments.size() == tour + 3) return playTour(arguments[tour + 1], arguments[tour + 2]);
    shell::Window window;
    return QGuiApplication::exec();
}

#include "shell/scene/OfficePicture.h"

#include "matchview/ManagersOffice.h"
#include "matchview/MatchCamera.h"

#include <utility>

namespace shell {

using namespace matchview;

OfficePicture::OfficePicture() {
    grounds()->light()->set(officeLight());
    room.show(officeRoom());
}

void OfficePicture::show(const QVariantList& wanted) {
    if (wanted == managers) return;
    managers = wanted;
    people = {};
    for (const QVariant& manager : managers) people.add(lookOf(OfficeManager(manager.toInt())));
    passTime();
    const ShownCamera alone{{0.35f, 1.45f, 4.5f}, {-6.5f, 4}, 27},
        together{{0, 1.45f, 4.6f}, {-3.2f, 0}, 17.4f};
    film(managers.size() == 1 ? alone : together);
    for (int i = 0; i < 10; ++i) follow(0.1); // they have been there for a while
    Q_EMIT managersChanged();
}

void OfficePicture::passTime() {
    for (int row = 0; row < people.size(); ++row)
        people.animator(row).Perform(pastimeOf(OfficeManager(managers[row].toInt())));
}

void OfficePicture::celebrate() {
    for (int row = 0; row < people.size(); ++row) people.animator(row).Perform("fist_pump");
    cheers = 1.6f;
}

void OfficePicture::follow(double seconds) {
    constexpr float Apart = 2.35f; // metres
    constexpr double Calm = 0.035; // seconds: nobody here moves fast, and a processor may have to draw it
    passed += seconds;
    if (passed < Calm) return;
    const auto step = static_cast<float>(std::min(std::exchange(passed, 0), 0.1));
    if (cheers > 0 && (cheers -= step) <= 0) passTime();
    ball = {0, -5, 0}; // nobody has it
    for (int row = 0; row < people.size(); ++row) {
        FigureState state;
        state.position.x = Apart * (static_cast<float>(row) - static_cast<float>(people.size() - 1) / 2);
        state.holdsBall = managers[row].toInt() == int(OfficeManager::Training) && cheers <= 0;
        state.takenAt = state.position + Vec3{0, 1.05f, 0.35f};
        people.animator(row).Update(step);
        people.pose(row, state, step);
        if (const auto held = people.ballInHands(row)) ball = fromVector(*held);
    }
    const QVector3D from = cameraPosition();
    figures.show(people, {{from.x(), from.y(), from.z()}, {0, 0, -1}, 40, 6}, 0);
    Q_EMIT followed();
}

} // namespace shell

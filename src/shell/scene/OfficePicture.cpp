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
    for (int i = 0; i < 10; ++i) follow(0.1); // they have been there for a while
    Q_EMIT managersChanged();
}

void OfficePicture::passTime() {
    for (int row = 0; row < people.size(); ++row)
        people.animator(row).Perform(pastimeOf(OfficeManager(managers[row].toInt())));
    handsFree = false;
    quiet = 0;
    rest(false);
}

void OfficePicture::act(int row, const char* motion) {
    people.animator(row).Perform(motion);
    acts = 1.6f;
    rest(false);
}

void OfficePicture::celebrate() {
    for (int row = 0; row < people.size(); ++row) act(row, "fist_pump");
    handsFree = true;
}

void OfficePicture::approach(int row) {
    if (row == std::exchange(closeTo, row)) return;
    passTime();
    if (row < 0) return;
    nearest = row;
    if (row < people.size()) act(row, greetingOf(OfficeManager(managers[row].toInt())));
}

// First he is seen to answer, then the camera sets off.
void OfficePicture::travel(float seconds) {
    constexpr float Answer = 1.1f, Journey = 0.55f; // seconds: what is left of his greeting by then; the way
    if (closeTo < 0 || acts < Answer)
        way = std::clamp(way + (closeTo < 0 ? -seconds : seconds) / Journey, 0.0f, 1.0f);
    const ShownCamera alone{{0.35f, 1.45f, 4.5f}, {-6.5f, 4}, 27},
        together{{0, 1.45f, 4.6f}, {-2.2f, 0}, 19.5f},
        with{{placeOf(nearest) + 0.25f, 1.5f, 3}, {-6.5f, 4.8f}, 30};
    if (people.size() == 1) return film(alone);
    const auto share = static_cast<float>(closeness());
    film({mix(together.position, with.position, share),
          {mix(together.angles.pitch, with.angles.pitch, share), mix(0, with.angles.yaw, share)},
          mix(together.fieldOfView, with.fieldOfView, share)});
}

float OfficePicture::placeOf(int row) const {
    constexpr float Apart = 2.35f; // metres
    return Apart * (static_cast<float>(row) - static_cast<float>(people.size() - 1) / 2);
}

void OfficePicture::follow(double seconds) {
    constexpr double Calm = 0.035; // seconds: nobody here moves fast, and a processor may have to draw it
    constexpr float Enough = 2;    // seconds of standing about, where one does
    passed += seconds;
    const bool travels = way > 0 && way < 1;
    if (passed < Calm && !travels) return;
    const auto time = static_cast<float>(std::exchange(passed, 0)), step = std::min(time, 0.1f);
    if (acts > 0 && (acts -= time) <= 0) passTime();
    travel(time);
    ball = {0, -5, 0}; // nobody has it
    for (int row = 0; row < people.size(); ++row) {
        FigureState state;
        state.position.x = placeOf(row);
        state.holdsBall = managers[row].toInt() == int(OfficeManager::Training) && !handsFree;
        state.takenAt = state.position + Vec3{0, 1.05f, 0.35f};
        people.animator(row).Update(step);
        people.pose(row, state, step);
        if (const auto held = people.ballInHands(row)) ball = fromVector(*held);
    }
    const QVector3D from = cameraPosition();
    figures.show(people, {{from.x(), from.y(), from.z()}, {}, 40, {6, 1}}, 0);
    quiet = acts > 0 || travels ? 0 : quiet + time;
    rest(!fast() && quiet > Enough);
    Q_EMIT followed();
}

} // namespace shell

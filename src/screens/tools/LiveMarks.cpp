#include "screens/tools/LiveMarks.h"

#include "engine/timeline/cMatch.h"
#include "matchview/MatchScene.h"
#include "matchview/live/LiveMatch.h"
#include "platform/Routine.h"
#include "screens/tools/PitchDrawing.h"
#include "tools/MatchSwitchboard.h"
#include "ui/Stage.h"

#include <cmath>

namespace {

using Spot = PitchDrawing::Spot;
using matchview::MatchScene;

constexpr Colour Yellow{1, 1, 0, 0.9f}, Red{0.95f, 0.3f, 0.3f, 1}, Green{0.3f, 0.95f, 0.4f, 1};

std::optional<ui::Point> seen(const Spot& spot) {
    const matchview::ShownCamera eye = MatchScene::shown->camera();
    const matchview::Vec3 place = matchview::fromPitch(spot.x, spot.y, spot.height);
    if (dot(place - eye.position, matchview::forward(eye.angles)) < 1) return {};
    const auto [across, up] = eye.pointOf(place);
    return ui::Point{across, 1 - up};
}

Spot on(const v3d& place) {
    return {place.x, place.y, place.z};
}

// The places with which the match reckons, whatever the models look like
void drawPitch(PitchDrawing& drawing) {
    const float high = cMatchSetup::dimensions.goal.z, wide = cMatchSetup::dimensions.goal.y / 2;
    constexpr float length = cSoccerEngine::pitchHalfLength, width = cSoccerEngine::pitchHalfWidth;
    for (const float end : {-length, length}) {
        const std::array frame = {Spot{end, -wide, 0}, Spot{end, -wide, high}, Spot{end, wide, high},
                                  Spot{end, wide, 0}};
        drawing.Line(frame, Yellow, 4);
    }
    const std::array lines = {Spot{-length, -width}, Spot{length, -width}, Spot{length, width},
                              Spot{-length, width}, Spot{-length, -width}};
    drawing.Line(lines, Yellow, 2);
    drawing.Circle({0, 0, 0}, 0.5f, Yellow);
}

// Where he looks, and where he is turning to
void drawFacing(PitchDrawing& drawing, const LiveMatch& live) {
    constexpr float arm = 1.5f; // metres
    for (const Side side : bothSides) {
        for (const auto& [number, player] : live.match->team(side).players) {
            const Spot at = on(player->livePosition);
            const auto draw = [&](float angle, const Colour& colour) {
                const v3d way = cRot::angleToVector(angle) * arm;
                drawing.Line(at, {at.x + way.x, at.y + way.y, at.height}, colour, 4);
            };
            draw(player->getRotation(live.match->nextStateTime - live.match->time), Red);
            draw(player->getRotation(live.liveTime), Green);
        }
    }
}

void draw(ui::Element& layer) {
    const MatchSwitchboard::Marks& marks = MatchSwitchboard::marks;
    const bool isOn =
        MatchScene::shown && LiveMatch::running && (marks.SafeZones || marks.Pitch || marks.Facing);
    if (isOn && !layer.shown()) { // above the match, below the windows
        for (ui::Element* each : {&layer, &ui::stage()["Tools"]}) each->moveTo(ui::stage().count() - 1);
    }
    layer.shown(isOn);
    if (!isOn) return;
    PitchDrawing drawing(seen);
    if (marks.Pitch) drawPitch(drawing);
    if (marks.Facing) drawFacing(drawing, *LiveMatch::running);
    drawing.Show(layer);
    const matchview::ViewportLimits edges = MatchScene::shown->direction.SafeZone();
    layer["Edges"].shown(marks.SafeZones).set("left", static_cast<double>(edges.left));
    layer["Edges"].set("right", static_cast<double>(edges.right)).set("top", static_cast<double>(edges.top));
    layer["Edges"].set("bottom", static_cast<double>(edges.bottom));
}

Routine watch() {
    ui::Element& layer = ui::stage()["LiveMarks"].look("tools/LiveMarks").enabled(false).shown(false);
    while (true) {
        co_await NextFrame();
        draw(layer);
    }
}

} // namespace

void LiveMarks::Offer() {
    Start(watch());
}

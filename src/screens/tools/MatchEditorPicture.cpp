#include "screens/tools/MatchEditor.h"

#include "engine/decisions/Crossing.h"
#include "tools/MatchFilm.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

using Spot = PitchDrawing::Spot;

constexpr float PitchLength = 104, PitchWidth = 78; // metres
constexpr float PartOfRun = 8;                      // seconds of a run that are drawn, to both sides

constexpr Colour OnBall{1, 0.85f, 0.2f, 0.9f}, OffBall{0.3f, 0.9f, 1, 0.8f}, Ball{1, 1, 1, 0.75f};
constexpr Colour Chosen{0.25f, 0.9f, 0.45f, 1}, Possible{0.96f, 0.78f, 0.3f, 0.9f},
    Out{0.93f, 0.33f, 0.38f, 0.7f};
constexpr std::array Sides = {Colour{0.84f, 0.23f, 0.27f, 0.9f}, Colour{0.3f, 0.55f, 1, 0.9f}};
constexpr Colour Base{1, 0.9f, 0.2f, 0.7f};

Spot spotOf(const MatchStudy::Place& place, float height = 0) {
    return {place.x, place.y, height};
}

const MatchStudy::Man* manIn(const MatchStudy::Frame& frame, int side, int number) {
    const auto found = std::ranges::find_if(
        frame.men, [=](const MatchStudy::Man& man) { return man.side == side && man.number == number; });
    return found == frame.men.end() ? nullptr : &*found;
}

Colour colourOf(const MatchStudy::Option& option, bool isChosen) {
    return isChosen ? Chosen : option.judgement == MatchStudy::Judgement::Scored ? Possible : Out;
}

// How much each length of a pass counts
void drawBands(PitchDrawing& drawing, const Spot& from, const MatchStudy::ScorePart& part) {
    for (std::size_t i = 0; i + 1 < part.byDistance.size(); i += 2) {
        const float metres = part.byDistance[i];
        if (metres <= 0 || metres > PitchLength / 2) continue;
        drawing.Circle(from, metres, Ball, 1);
        drawing.Mark({from.x, from.y + metres},
                     fmt::format("{}: {:.0f} m, {:g}", part.what, metres, part.byDistance[i + 1]), Ball);
    }
}

} // namespace

// --- The camera

void MatchEditor::wireCamera() {
    dialog["Turn"].onDrag([this](const ui::Drag& drag) { gesture(drag, true); });
    dialog["Pan"].onDrag([this](const ui::Drag& drag) { gesture(drag, false); });
    dialog["Zoom"].value(0.5).onChange([this] { // the wheel moves it from the middle, and it goes back there
        constexpr float perTurn = 4;
        const auto by = static_cast<float>(dialog["Zoom"].value() - 0.5);
        zoom = std::clamp(zoom * std::exp(-perTurn * by), 6.0f, 140.0f);
        dialog["Zoom"].value(0.5);
        showTime(time);
        if (page == View) drawPage();
    });
}

// The right button turns the camera round its place, the middle one moves that place.
void MatchEditor::gesture(const ui::Drag& drag, bool turns) {
    constexpr float degreesPerPixel = 0.2f;
    const std::optional<ui::Point> before = std::exchange(hand, drag.at);
    if (drag.phase == ui::Drag::Drop || drag.phase == ui::Drag::Cancel) hand.reset();
    if (drag.phase != ui::Drag::Move || !before || !film) return;
    const auto across = static_cast<float>(drag.at.x - before->x),
               down = static_cast<float>(drag.at.y - before->y);
    if (turns) {
        turn = std::fmod(turn + across * degreesPerPixel + 360, 360.0f);
        tilt = std::clamp(tilt + down * degreesPerPixel, 3.0f, 90.0f);
    } else {
        const float metresPerPixel = zoom / 900, angle = turn * std::numbers::pi_v<float> / 180;
        camera = Free;
        film->target.position.x -= (across * std::cos(angle) + down * std::sin(angle)) * metresPerPixel;
        film->target.position.z -= (down * std::cos(angle) - across * std::sin(angle)) * metresPerPixel;
    }
    showTime(time);
    if (page == View) drawPage();
}

void MatchEditor::showFilm(bool isFilm) {
    wantsFilm = isFilm;
    if (isFilm && (!match->played || match->frames.empty())) return;
    if (isFilm && !film) film = std::make_unique<MatchFilm>(match, clubs.fixture, clubs.place);
    dialog["Film"].selected(isFilm);
    showTime(time);
}

void MatchEditor::aimCamera(const MatchStudy::Frame& frame) {
    constexpr float zoomUnit = 25, tiltUnit = 30, middleFOV = 35, fovUnit = 15; // of the camera's own sliders
    const MatchStudy::Man* man = manIn(frame, chosen.side, chosen.number);
    if (camera == FollowsMan && man) film->target.position = matchview::fromPitch(man->at.x, man->at.y, 1);
    if (camera == FollowsBall) film->target.position = matchview::fromPitch(frame.ball[0], frame.ball[1], 1);
    matchview::MatchCamera& eye = film->camera();
    eye.editorZoom = -zoom / zoomUnit;
    eye.editorTilt = -tilt / tiltUnit; // down
    eye.editorRotation = turn;
    eye.editorFOV = (fieldOfView - middleFOV) / fovUnit;
}

std::optional<ui::Point> MatchEditor::placeOf(const Spot& spot) const {
    if (!film || !dialog["Film"].selected())
        return ui::Point{spot.x / PitchLength + 0.5, 0.5 + spot.y / PitchWidth}; // as television sees it
    const std::optional<ui::Point> place = film->PlaceOf(spot.x, spot.y, spot.height);
    return place;
}

// --- The picture

void MatchEditor::drawPicture(const MatchStudy::Frame& frame, const MatchStudy::State& state, float seconds) {
    constexpr float longest = 0.25f; // a jump is no play
    if (film && dialog["Film"].selected()) {
        aimCamera(frame);
        film->ShowTime(time, std::min(seconds, longest), isRunning ? 1 : 0);
    }
    drawMen(frame, state);
    PitchDrawing drawing([this](const Spot& spot) { return placeOf(spot); });
    for (const MatchStudy::Man& man : frame.men) {
        if (shown.contains(man.side == 0 ? HomeRuns : AwayRuns)) drawRun(drawing, {man.side, man.number});
    }
    if (shown.contains(BallWay)) drawBallWay(drawing);
    if (shown.contains(Shape)) drawShape(drawing, chosen.side);
    if (page == Man || page == Options) drawRun(drawing, chosen);
    if (const MatchStudy::Posture* posture = match->PostureOf(time, chosen.side, chosen.number);
        posture && posture->hasPlace && (shown.contains(Zone) || page == Man)) {
        drawing.Zone(spotOf(posture->base), posture->zone, posture->direction, Sides[chosen.side]);
    }
    if (page == Options) drawDecision(drawing, frame);
    drawing.Show(dialog);
}

void MatchEditor::drawMen(const MatchStudy::Frame& frame, const MatchStudy::State& state) {
    constexpr float overHead = 2.2f; // metres
    const bool isFilm = film && dialog["Film"].selected();
    for (auto [row, man] : ui::rowsOf(dialog["Men"], frame.men)) {
        const std::optional<ui::Point> at = placeOf(spotOf(man.at, isFilm ? overHead : 0));
        row.shown(at.has_value()).set("x", at ? at->x : 0.0).set("y", at ? at->y : 0.0);
        row["Number"].text(man.number);
        row.set("away", man.side == 1).set("hasBall", man.side == state.side && man.number == state.onBall);
        row.set("energy", shown.contains(Fitness) ? static_cast<double>(man.energy) : -1.0);
        row.selected(Person{man.side, man.number} == chosen);
        row.onClick([this, person = Person{man.side, man.number}] { choose(person); });
    }
    const std::optional<ui::Point> ball = placeOf({frame.ball[0], frame.ball[1], frame.ball[2]});
    dialog["Ball"]
        .shown(!isFilm)
        .set("x", ball ? ball->x : 0.0)
        .set("y", ball ? ball->y : 0.0)
        .set("height", static_cast<double>(frame.ball[2]));
}

void MatchEditor::drawRun(PitchDrawing& drawing, Person person) const {
    std::vector<Spot> way;
    bool hadBall = false;
    const auto end = [&] {
        drawing.Line(way, hadBall ? OnBall : OffBall, person == chosen ? 3 : 2);
        if (!way.empty()) way = {way.back()};
    };
    for (float at = time - PartOfRun; at < time + PartOfRun; at += MatchStudy::STEP) {
        const MatchStudy::Frame* frame = match->FrameAt(at);
        const MatchStudy::State* state = match->StateAt(at);
        const MatchStudy::Man* man = frame ? manIn(*frame, person.side, person.number) : nullptr;
        if (!man || !state) continue;
        const bool hasBall = state->side == person.side && state->onBall == person.number;
        if (hasBall != hadBall) end();
        hadBall = hasBall;
        way.push_back(spotOf(man->at));
    }
    end();
}

void MatchEditor::drawBallWay(PitchDrawing& drawing) const {
    std::vector<Spot> way;
    for (float at = time - PartOfRun; at < time + PartOfRun; at += MatchStudy::STEP) {
        if (const MatchStudy::Frame* frame = match->FrameAt(at))
            way.push_back({frame->ball[0], frame->ball[1], frame->ball[2]});
    }
    drawing.Line(way, Ball, 3);
}

// Where everybody should be, and where he would be without his own ideas
void MatchEditor::drawShape(PitchDrawing& drawing, int side) const {
    const MatchStudy::State* state = match->StateAt(time);
    const MatchStudy::Frame* frame = match->FrameAt(time);
    if (!state || !frame) return;
    for (const MatchStudy::Posture& posture : state->postures) {
        if (posture.side != side || !posture.hasPlace) continue;
        drawing.Circle(spotOf(posture.place), 1, Sides[side], 4);
        drawing.Circle(spotOf(posture.base), 0.7f, Base, 3);
        const MatchStudy::Man* man = manIn(*frame, side, posture.number);
        if (man)
            drawing.Line(spotOf(man->at), spotOf(posture.place), posture.runsOnHisOwn ? Chosen : Sides[side],
                         2);
    }
}

void MatchEditor::drawDecision(PitchDrawing& drawing, const MatchStudy::Frame& frame) const {
    const MatchStudy::Decision* made = decision();
    const MatchStudy::Man* man = manIn(frame, chosen.side, chosen.number);
    if (!made || !man) return;
    const Spot from = spotOf(man->at);
    for (std::size_t place = 0; place < made->options.size(); ++place) {
        const MatchStudy::Option& option = made->options[place];
        const bool isChosen = static_cast<int>(place) == made->chosen, isPicked = option.type == pickedOption;
        if (pickedOption >= 0 && !isPicked) continue;
        if (option.hasTarget) { // what he dropped early has none, only those whom he thought of
            const Colour colour = colourOf(option, isChosen);
            drawing.Arrow(from, spotOf(option.target), colour, isChosen || isPicked ? 5 : 3);
            if (option.judgement == MatchStudy::Judgement::Scored)
                drawing.Mark(spotOf(option.target), fmt::format("{} {:.0f}", option.name, option.score),
                             colour);
            if (isPicked) drawing.Circle(spotOf(option.target), option.radius, Ball);
        }
        if (!isPicked) continue;
        if (option.crossLine) drawCrossing(drawing, *man, *option.crossLine);
        for (const MatchStudy::Receiver& receiver : option.receivers) {
            const bool isMate = receiver.number == pickedReceiver;
            const Colour hisColour = receiver.against.empty() ? Possible : Out;
            drawing.Circle(spotOf(receiver.place), 1.2f, hisColour, isMate ? 6 : 3);
            drawing.Mark(spotOf(receiver.place), fmt::format("{:.0f}", receiver.score), hisColour);
            if (!isMate) continue;
            drawing.Arc(from, spotOf(receiver.place), hisColour, 4);
            for (const MatchStudy::ScorePart& part : receiver.parts) drawBands(drawing, from, part);
        }
    }
}

// The lines beyond which he may cross, green once he is there, and the area in which the others wait for it
void MatchEditor::drawCrossing(PitchDrawing& drawing, const MatchStudy::Man& man, float line) const {
    using namespace Crossing;
    const MatchStudy::Posture* posture = match->PostureOf(time, man.side, man.number);
    const float ahead = posture ? static_cast<float>(posture->direction) : 1;
    const auto colour = [](bool isBeyond) { return isBeyond ? Chosen : Out; };
    const bool isUp = man.at.x * ahead > line, isWide = std::abs(man.at.y) > Wide;
    drawing.Line({line * ahead, -PitchWidth / 2}, {line * ahead, PitchWidth / 2}, colour(isUp));
    drawing.Mark({line * ahead, 0}, fmt::format("crosses from {:g} m", line), colour(isUp));
    for (const float side : {-Wide, Wide})
        drawing.Line({line * ahead, side}, {PitchLength / 2 * ahead, side}, colour(isWide));
    const float start = AreaStart * ahead, end = AreaEnd * ahead;
    const std::array area = {Spot{start, -AreaHalfWidth}, Spot{end, -AreaHalfWidth}, Spot{end, AreaHalfWidth},
                             Spot{start, AreaHalfWidth}, Spot{start, -AreaHalfWidth}};
    drawing.Line(area, Possible, 4);
    drawing.Mark({(start + end) / 2, 0}, "target of crosses", Possible);
}

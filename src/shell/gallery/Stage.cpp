#include "shell/gallery/Stage.h"

#include "matchview/figures/ClipMotions.h"
#include "matchview/figures/Touch.h"

#include <sstream>

namespace gallery {

using namespace matchview;

namespace {

constexpr const char* Names[] = {"Halloway",  "Brandt", "Oduya",     "Ferreira", "Lindqvist", "Marsh",
                                 "Kovalenko", "Diallo", "Whitcombe", "Sato",     "Beaumont",  "Achterberg",
                                 "Reyes",     "Mbeki",  "Farrow",    "Novak"};
constexpr float Formation[11][2] = {{-50, 0}, {-34, -20}, {-37, -7}, {-37, 7}, {-34, 20}, {-18, -12},
                                    {-22, 0}, {-18, 12},  {-4, -20}, {2, 0},   {-4, 20}};

std::array<Colour, 6> kitOf(int side) {
    const auto hex = [](const char* text) { return HexToColour(text); };
    switch (side) {
    case 0:
        return {hex("C81E28"), hex("F2F2F0"), hex("F2F2F0"), hex("C81E28"), hex("FFFFFF"), hex("202020")};
    case 1:
        return {hex("EEF0F2"), hex("2A6CC4"), hex("1C2E60"), hex("EEF0F2"), hex("14204A"), hex("FFFFFF")};
    case 2:
        return {hex("2FC46E"), hex("2FC46E"), hex("2FC46E"), hex("2FC46E"), hex("FFFFFF"), hex("FFFFFF")};
    case 3:
        return {hex("F09A1E"), hex("F09A1E"), hex("F09A1E"), hex("F09A1E"), hex("FFFFFF"), hex("FFFFFF")};
    case 6:
        return {hex("16181C"), hex("16181C"), hex("16181C"), hex("16181C"), hex("FFFFFF"), hex("FFFFFF")};
    default:
        return {hex("F0EB04"), hex("16181C"), hex("16181C"), hex("16181C"), hex("16181C"), hex("FFFFFF")};
    }
}

float angleTo(Vec3 way) {
    return std::atan2(way.x, way.z) / Radians;
}

} // namespace

FigureLook somebody(int person, int side) {
    constexpr PitchPlayerType types[] = {PitchPlayerType::HOME_PLAYER,     PitchPlayerType::AWAY_PLAYER,
                                         PitchPlayerType::HOME_GOALKEEPER, PitchPlayerType::AWAY_GOALKEEPER,
                                         PitchPlayerType::REFEREE,         PitchPlayerType::LINESMAN,
                                         PitchPlayerType::PHYSIO};
    constexpr int skins[] = {1, 6, 3, 1, 5, 6, 2, 1, 4, 6, 1, 5},
                  hairs[] = {7, 1, 8, 7, 3, 1, 9, 2, 10, 5, 8, 4};
    constexpr int colours[] = {2, 3, 1, 5, 1, 4, 1, 7, 1, 3, 8, 1},
                  beards[] = {1, 2, 1, 3, 2, 1, 5, 1, 1, 2, 4, 6};
    FigureLook look;
    look.type = types[side];
    look.kit = kitOf(side);
    look.pattern = side == 0   ? ClubKitStyle::Sleeves
                   : side == 1 ? ClubKitStyle::Stripes
                               : ClubKitStyle::Block;
    look.number = side < 2 ? person % 11 + 1 : side < 4 ? 1 : 0;
    look.name = Names[person % std::size(Names)];
    look.height = 1.74f + 0.02f * float(person * 7 % 11);
    look.weight = look.height * look.height * (21.5f + float(person * 5 % 7) * 0.6f);
    look.skinColour = skins[person % 12], look.hairStyle = hairs[person % 12];
    look.hairColour = colours[person % 12], look.facialHair = beards[person % 12];
    look.face = person + 1;
    return look;
}

int Stage::enter(int person, int side, Vec3 place, float facing) {
    const int row = cast.add(somebody(person, side));
    FigureState state;
    state.position = place, state.facing = facing;
    show(row, state, 0);
    return row;
}

Stage::Stage(const std::string& scene) {
    std::istringstream words(scene);
    std::string name, argument;
    words >> name >> argument;
    if (name == "lineup" || name == "backs")
        lineup(name == "backs");
    else if (name == "faces")
        faces(argument.empty() ? 0 : std::stoi(argument));
    else if (name == "officials")
        officials();
    else if (name == "gait") {
        float strafe = 0;
        words >> strafe;
        gait(std::stof(argument), strafe);
    } else if (name == "motion")
        motion(argument);
    else if (name == "clip")
        clip(std::stoi(argument));
    else
        match();
}

void Stage::show(int row, const FigureState& state, float seconds) {
    cast.animator(row).Update(seconds);
    cast.pose(row, state, seconds);
}

void Stage::lineup(bool backs) {
    for (int i = 0; i < 11; ++i) {
        const int row = enter(i, i == 0 ? 2 : 0, {}, 0);
        FigureState state;
        state.position = {float(i - 5) * 0.70f, 0, 0}, state.facing = backs ? 180 : float(5 - i) * 2;
        if (i % 3 != 1 && !backs) cast.animator(row).SetBool(FigureAnimator::InWall, false);
        for (int k = 0; k < 40; ++k) show(row, state, 0.05f);
    }
    shot = {{-1.0f, 1.60f, 6.4f}, {-0.6f, 1.04f, 0}, 24};
}

void Stage::faces(int set) {
    for (int i = 0; i < 5; ++i) {
        const int row = enter(i + set * 5, i % 2, {}, 0);
        FigureState state;
        state.position = {float(i - 2) * 0.56f, 0, 0}, state.facing = float(2 - i) * 8;
        if (set == 3) {
            constexpr FigureAnimator::Flag flags[] = {
                FigureAnimator::CelebrateRepeat, FigureAnimator::UpsetRepeat, FigureAnimator::CelebrateRepeat,
                FigureAnimator::UpsetRepeat, FigureAnimator::HoldBall};
            cast.animator(row).SetBool(flags[i], true);
            cast.animator(row).SetFloat(FigureAnimator::CelebrateNum, i);
            cast.animator(row).SetFloat(FigureAnimator::Disappointment, 3);
        }
        for (int k = 0; k < 30; ++k) show(row, state, 0.037f);
    }
    shot = {{0, 1.66f, 3.3f}, {0, 1.58f, 0}, 19};
}

void Stage::officials() {
    constexpr int sides[] = {4, 4, 5, 5, 6, 0, 0, 1};
    for (int i = 0; i < 8; ++i) {
        const int row = cast.add(somebody(i, sides[i]));
        FigureLook look = cast.look(row);
        if (i == 5) look.outerwear = Outerwear::Bib;
        if (i == 6) look.outerwear = Outerwear::Tracksuit;
        if (i == 7) look.isCaptain = look.longSleeves = true;
        cast.dress(row, look);
        auto& animator = cast.animator(row);
        if (i == 1) animator.SetTrigger(FigureAnimator::ShowCard);
        if (i == 3) animator.SetTrigger(FigureAnimator::Offside);
        animator.SetBool(FigureAnimator::PhysioCrouch, i == 4);
        animator.SetBool(FigureAnimator::WarmsUp, i == 6);
        FigureState state;
        state.position = {float(i) * 1.0f - 3.5f, 0, 0};
        for (int k = 0; k < 30; ++k) show(row, state, 0.04f);
    }
    shot = {{0, 1.5f, 10}, {0, 1.1f, 0}, 24};
}

void Stage::gait(float speed, float strafe) {
    for (int i = 0; i < 9; ++i) {
        const int row = enter(i, 0, {}, 0);
        const float seconds = CycleSeconds(std::hypot(speed, strafe)) * (2 + i / 8.0f);
        FigureState state;
        state.speed = speed, state.strafe = strafe, state.facing = speed == 0 ? 0 : 90;
        const Vec3 way = turnY(state.facing) * Vec3{strafe, 0, speed}, end{i * 1.35f - 5.4f, 0, 0};
        for (float time = 0; time < seconds; time += 1 / 30.0f) {
            state.position = end - way * (seconds - time);
            show(row, state, 1 / 30.0f);
        }
    }
    shot = {{0, 1.35f, 19}, {0, 0.95f, 0}, 21};
}

void Stage::motion(const std::string& name) {
    const Motion& motion = MotionBook::get()[name];
    const bool dives = name.starts_with("dive") || name.starts_with("save");
    for (int i = 0; i < 8; ++i) {
        const int row = enter(i, dives ? 2 : i % 2, {}, 0);
        const float time = mix(motion.start(), motion.end(), float(i) / 7);
        FigureState state;
        state.position = {float(i) * 1.55f - 5.4f, 0, 0}, state.facing = dives ? 0 : 70;
        cast.show(row, motion.at(time), state);
        if (motion.touch != TouchPart::None && std::fabs(time) < 0.12f) {
            balls.push_back(state.position + turnY(state.facing) * TouchPoint(motion.at(0), motion.touch));
        }
    }
    shot = {{0, 1.35f, 19}, {0, 1.0f, 0}, 21};
}

void Stage::clip(int slot) {
    const ClipFacts facts = FactsOfClip(slot);
    for (int i = 0; i < 8; ++i) {
        const int row = enter(i, i % 2, {}, 0);
        FigureState state;
        state.position = {float(i) * 1.55f - 5.4f, 0, 0}, state.facing = 70;
        const Standing standing{state.position, state.facing, cast.look(row).height / ModelledHeight};
        const Vec3 ball =
            standing.toScene({facts.contact.x, std::max(facts.contact.y, 0.11f), facts.contact.z});
        state.current = {slot, float(i) / 7, 1, false, facts.contactTime, ball};
        show(row, state, 0);
        if (facts.makesContact) balls.push_back(ball);
    }
    shot = {{0, 1.35f, 19}, {0, 1.0f, 0}, 21};
}

// --- a kick-about: nobody scores, everybody runs
// ---------------------------------------------------------------------

void Stage::match() {
    for (int side = 0; side < 2; ++side) {
        for (int i = 0; i < 11; ++i) {
            const float turn = side ? -1 : 1;
            const Vec3 place{turn * Formation[i][0] * 0.9f, 0, Formation[i][1] * turn};
            enter(side * 11 + i, i == 0 ? side + 2 : side, place, 90 * turn);
            runners.push_back({place, place, 90 * turn});
        }
    }
    for (const Vec3 place : {Vec3{4, 0, 9}, Vec3{-20, 0, -39.6f}, Vec3{22, 0, 39.6f}}) {
        enter(int(runners.size()), runners.size() == 22 ? 4 : 5, place, 0);
        runners.push_back({place, place});
    }
    owner = 9;
    for (int i = 0; i < 300; ++i) step(1 / 60.0f);
}

void Stage::run(int i, float step) {
    Runner& runner = runners[i];
    const int side = i / 11;
    const float turn = side ? -1 : 1;
    runner.wish = 3.2f;
    if (i >= 22) {
        runner.goal = i == 22 ? ball + Vec3{-7, 0, 6} : Vec3{ball.x + 4, 0, i == 23 ? -39.6f : 39.6f};
    } else if (i == owner) {
        runner.goal = {turn * 44, 0, 10 * std::sin(seconds * 0.3f + i)}, runner.wish = 6.2f;
    } else if (i == receiver) {
        runner.goal = flat(ball) + flat(flight) * 0.4f, runner.wish = 7.5f;
    } else if (i % 11 == 0) {
        runner.goal = {turn * -50, 0, std::clamp(ball.z * 0.12f, -2.5f, 2.5f)};
    } else {
        const Vec3 home{turn * Formation[i % 11][0] * 0.78f + ball.x * 0.45f, 0,
                        Formation[i % 11][1] * turn * 0.85f + ball.z * 0.3f};
        runner.goal =
            home
            + Vec3{6 * std::sin(seconds * 0.35f + i * 2.1f), 0, 5 * std::sin(seconds * 0.43f + i * 1.3f)};
    }
    const Vec3 way = flat(runner.goal - runner.position);
    const float distance = length(way);
    float wish = std::min(runner.wish * (distance > 9 ? 1.35f : 1), distance * 1.1f);
    if (distance < 0.6f) wish = 0;
    if (runner.kick >= 0) wish = std::min(runner.speed, 3.4f);
    runner.speed =
        std::max(0.0f, runner.speed + std::clamp((wish - runner.speed) * 2.5f, -6.0f, 4.5f) * step);
    const float wanted = runner.speed > 0.4f ? angleTo(way) : angleTo(ball - runner.position);
    const float most = (runner.speed > 3 ? 150 : 260) * step;
    runner.facing += std::clamp(turnTo(runner.facing, wanted) * step * 4, -most, most);
    runner.position += turnY(runner.facing) * Vec3{0, 0, runner.speed * step};
}

void Stage::play(float step) {
    if (owner >= 0) {
        Runner& runner = runners[owner];
        held += step;
        const float reach = 0.65f + 0.25f * std::sin(seconds * 9);
        Vec3 place = runner.position + turnY(runner.facing) * Vec3{-0.10f, 0, reach};
        if (runner.kick >= 0) place = runner.touch;
        ball = mix(ball, {place.x, 0.11f, place.z}, std::min(1.0f, step * 14));
        if (held > 1.6f && runner.kick < 0) {
            runner.kick = 0;
            runner.touch =
                runner.position + turnY(runner.facing) * Vec3{-0.02f, 0.11f, 0.34f + runner.speed * 0.30f};
        }
        if (runner.kick < 0 || runner.kick < 0.32f) return;
        float best = -9;
        for (int i = owner / 11 * 11 + 1; i < owner / 11 * 11 + 11; ++i) {
            const Vec3 way = runners[i].position - runner.position;
            const float far = length(way), ahead = dot(direction(way), turnY(runner.facing) * Vec3{0, 0, 1});
            if (i != owner && far > 7 && far < 30 && ahead > best) best = ahead, receiver = i;
        }
        const Vec3 way = flat(runners[receiver].position - ball);
        flight = direction(way) * std::clamp(length(way) * 0.85f, 9.0f, 19.0f)
                 + Vec3{0, length(way) > 18 ? 5.5f : 0.6f, 0};
        owner = -1, held = 0;
        return;
    }
    flight.y -= 9.8f * step;
    ball += flight * step;
    if (ball.y < 0.11f) {
        ball.y = 0.11f;
        flight = {flight.x * (1 - 0.5f * step), flight.y < -1 ? -flight.y * 0.5f : 0,
                  flight.z * (1 - 0.5f * step)};
    }
    if (length(flat(runners[receiver].position - ball)) < 0.9f || length(flight) < 1)
        owner = receiver, receiver = -1;
}

void Stage::showMatch(float step) {
    for (int i = 0; i < int(runners.size()); ++i) {
        Runner& runner = runners[i];
        if (runner.kick >= 0) runner.kick += step;
        if (runner.kick > 0.72f) runner.kick = -1;
        FigureState state;
        state.position = runner.position, state.facing = runner.facing, state.speed = runner.speed;
        state.lookAt = ball;
        if (runner.kick >= 0) {
            const float time = runner.kick / 0.72f,
                        weight = smoothStep(0, 0.2f, time) * smoothStep(1, 0.8f, time);
            state.current = {3, time, weight, false, 0.444f, runner.touch};
        }
        cast.animator(i).SetBool(FigureAnimator::ReadyToAct, i % 11 == 0 && i < 22);
        show(i, state, step);
    }
}

void Stage::step(float step) {
    if (runners.empty()) return;
    seconds += step;
    for (int i = 0; i < int(runners.size()); ++i) run(i, step);
    play(step);
    showMatch(step);
    balls = {ball};
    shot = {{ball.x * 0.70f, 13.8f, 56}, {ball.x * 0.94f, 0, ball.z * 0.6f - 4}, 21};
}

} // namespace gallery

#include "shell/gallery/Stage.h"

#include "matchview/figures/ClipMotions.h"
#include "matchview/figures/Touch.h"

#include <sstream>
#include <stdexcept>

namespace gallery {

using namespace matchview;

namespace {

constexpr const char* Names[] = {"Halloway",  "Brandt", "Oduya",     "Ferreira", "Lindqvist", "Marsh",
                                 "Kovalenko", "Diallo", "Whitcombe", "Sato",     "Beaumont",  "Achterberg",
                                 "Reyes",     "Mbeki",  "Farrow",    "Novak"};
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
    const int row = people.add(somebody(person, side));
    FigureState state;
    state.position = place, state.facing = facing;
    show(row, state, 0);
    return row;
}

Stage::Stage(const std::string& scene) {
    std::istringstream words(scene);
    std::string name, argument;
    words >> name >> argument;
    float number = 0;
    words >> number;
    const auto first = [&](float usual) { return argument.empty() ? usual : std::stof(argument); };
    if (name == "lineup" || name == "backs")
        lineup(name == "backs");
    else if (name == "faces")
        faces(int(first(0)));
    else if (name == "officials")
        officials();
    else if (name == "gait")
        gait(first(3), number);
    else if (name == "motion")
        motion(argument, words ? number : 70);
    else if (name == "clip")
        clip(int(first(0)));
    else if (name == "man") {
        float step = 0.1f;
        words >> step;
        WatchedMatch watched(WatchedMatch::chosen());
        watched.playTo(number);
        follow(watched, int(first(0)), step > 0 ? step : 0.1f);
    } else if (name == "deed") {
        const auto deed = WatchedMatch(WatchedMatch::chosen())
                              .await(static_cast<PlayerAnimation>(first(0)), std::max(1, int(number)));
        if (!deed) throw std::runtime_error("nobody does that");
        WatchedMatch watched(WatchedMatch::chosen());
        watched.playTo(deed->time - 0.1f);
        follow(watched, deed->row, 0.1f);
    } else {
        isNear = name == "near";
        watched = words ? int(number) : -1;
        match = std::make_unique<WatchedMatch>(WatchedMatch::chosen());
        match->playTo(first(120));
        film();
    }
}

void Stage::show(int row, const FigureState& state, float seconds) {
    people.animator(row).Update(seconds);
    people.pose(row, state, seconds);
}

void Stage::lineup(bool backs) {
    for (int i = 0; i < 11; ++i) {
        const int row = enter(i, i == 0 ? 2 : 0, {}, 0);
        FigureState state;
        state.position = {float(i - 5) * 0.70f, 0, 0}, state.facing = backs ? 180 : float(5 - i) * 2;
        if (i % 3 != 1 && !backs) people.animator(row).SetBool(FigureAnimator::InWall, false);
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
            people.animator(row).SetBool(flags[i], true);
            people.animator(row).SetFloat(FigureAnimator::CelebrateNum, i);
            people.animator(row).SetFloat(FigureAnimator::Disappointment, 3);
        }
        for (int k = 0; k < 30; ++k) show(row, state, 0.037f);
    }
    shot = {{0, 1.66f, 3.3f}, {0, 1.58f, 0}, 19};
}

void Stage::officials() {
    constexpr int sides[] = {4, 4, 5, 5, 6, 0, 0, 1};
    for (int i = 0; i < 8; ++i) {
        const int row = people.add(somebody(i, sides[i]));
        FigureLook look = people.look(row);
        if (i == 5) look.outerwear = Outerwear::Bib;
        if (i == 6) look.outerwear = Outerwear::Tracksuit;
        if (i == 7) look.isCaptain = look.longSleeves = true;
        people.dress(row, look);
        auto& animator = people.animator(row);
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
        // everybody has begun in another step
        const float own = std::fmod(0.37f * i, 1.0f);
        const float seconds = CycleSeconds({speed, strafe}) * (3 - own + i / 8.0f);
        FigureState state;
        state.guards = true; // he keeps his front, whatever his way
        state.speed = speed, state.strafe = strafe, state.facing = speed == 0 ? 0 : 90;
        const Vec3 way = turnY(state.facing) * Vec3{strafe, 0, speed}, end{i * 1.35f - 5.4f, 0, 0};
        for (float time = 0; time < seconds; time += 1 / 30.0f) {
            state.position = end - way * (seconds - time);
            show(row, state, 1 / 30.0f);
        }
    }
    shot = {{0, 1.35f, 19}, {0, 0.95f, 0}, 21};
}

void Stage::motion(const std::string& name, float facing) {
    const Motion& motion = MotionBook::get()[name];
    const bool dives = name.starts_with("dive") || name.starts_with("save");
    for (int i = 0; i < 8; ++i) {
        const int row = enter(i, dives ? 2 : i % 2, {}, 0);
        const float time = mix(motion.start(), motion.end(), float(i) / 7);
        FigureState state;
        state.position = {float(i) * 1.55f - 5.4f, 0, 0}, state.facing = dives ? 0 : facing;
        people.show(row, motion.at(time), state);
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
        const Standing standing{state.position, state.facing, people.look(row).height / ModelledHeight};
        const Vec3 ball =
            standing.toScene({facts.contact.x, std::max(facts.contact.y, 0.11f), facts.contact.z});
        state.current = {slot, float(i) / 7, 1, false, facts.contactTime, ball};
        show(row, state, 0);
        if (facts.makesContact) balls.push_back(ball);
    }
    shot = {{0, 1.35f, 19}, {0, 1.0f, 0}, 21};
}

// He stays where he is, so that the moments stand side by side.
void Stage::follow(WatchedMatch& watched, int row, float step) {
    constexpr int Moments = 9;
    const FigureCast& cast = watched.view.people;
    const float turned = 70 - cast.facing(row);
    for (int i = 0; i < Moments; ++i) {
        const int copy = people.add(cast.look(row));
        FigureState state;
        state.position = {float(i) * 1.35f - 5.4f, cast.place(row).y, 0};
        state.facing = cast.facing(row) + turned;
        people.show(copy, cast.body(row), state);
        const Vec3 ball = turnY(turned) * (watched.view.ball.at - cast.place(row));
        if (length(flat(ball)) < 1.2f) balls.push_back(state.position + ball);
        for (int part = 0; part < 6; ++part) watched.step(step / 6);
    }
    shot = {{0, 1.35f, 19}, {0, 0.95f, 0}, 21};
}

void Stage::film() {
    const Vec3 ball = match->view.ball.at;
    balls = {ball};
    if (isNear) {
        const Vec3 middle = flat(watched < 0 ? ball : cast().place(watched));
        shot = {middle + Vec3{0, 2.2f, 9}, middle + Vec3{0, 0.9f, 0}, 26};
        return;
    }
    shot = {{ball.x * 0.70f, 13.8f, 56}, {ball.x * 0.94f, 0, ball.z * 0.6f - 4}, 21};
}

void Stage::step(float seconds) {
    constexpr float Longest = 1 / 60.0f;
    if (!match) return;
    for (; seconds > 0.001f; seconds -= Longest) match->step(std::min(seconds, Longest));
    film();
}

} // namespace gallery

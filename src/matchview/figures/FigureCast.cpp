#include "matchview/figures/FigureCast.h"

#include "matchview/figures/ClipMotions.h"
#include "matchview/figures/Looks.h"
#include "matchview/figures/Touch.h"

#include <stdexcept>

namespace matchview {

namespace {

constexpr float LowestHeight = 1.626f, GreatestHeight = 2.04f; // metres
// Up to here (metres, through a normal lens) a figure is drawn in each of the details
constexpr float DetailReach[] = {3.4f, 4.6f, 11, 20, 30, 60};

bool isOfficial(PitchPlayerType type) {
    return type >= PitchPlayerType::REFEREE;
}
bool isKeeper(PitchPlayerType type) {
    return type <= PitchPlayerType::AWAY_GOALKEEPER_3;
}

// Whose badge he wears: 0 the home side's, 1 the visitors', 2 none
int badgeOf(PitchPlayerType type) {
    using enum PitchPlayerType;
    if (type == HOME_GOALKEEPER || type == HOME_PLAYER) return 0;
    return type == AWAY_GOALKEEPER || type == AWAY_PLAYER ? 1 : 2;
}

// A ball lies against a trunk, never inside of it: the way that the trunk has to go, or the ball the other
// way.
Vec3 outOf(const Pose& pose, Vec3 ball) {
    constexpr float Thick = 0.13f; // metres, from the spine to the shirt
    const Joints joints(pose);
    const Vec3 from = joints.at[Pelvis], way = joints.at[Neck] - from;
    const float share = std::clamp(dot(ball - from, way) / dot(way, way), 0.0f, 1.0f);
    const Vec3 off = from + way * share - ball;
    const float deep = Thick + BallRadius - length(off);
    return deep > 0 ? direction(off) * deep : Vec3{};
}

} // namespace

int FigureCast::add(const FigureLook& look) {
    if (size() == Rows) throw std::length_error("too many people on the pitch");
    const float own = std::fmod(0.37f * float(size()), 1.0f); // nobody walks or cheers in step
    people.emplace_back().phase = own;
    people.back().animator.SetFloat(FigureAnimator::AnimOffset, own);
    dress(size() - 1, look);
    return size() - 1;
}

void FigureCast::set(int person, int which, Colour colour, float w) {
    float* to = texel(person, which);
    to[0] = colour.red, to[1] = colour.green, to[2] = colour.blue, to[3] = w;
}

void FigureCast::dress(int row, const FigureLook& look) {
    Person& person = people.at(row);
    person.look = look;
    person.animator.SetBool(FigureAnimator::IsGoalkeeper, isKeeper(look.type));
    const HairLook hair = HairOf(look.hairStyle);
    person.hair = hair.part, person.beard = BeardPart(look.facialHair);
    const bool sleeves = look.longSleeves || isKeeper(look.type) || look.wearsTrousers();
    set(row, Skin, GetSkinColour(look.skinColour), isKeeper(look.type) ? 2 : sleeves ? 1 : 0);
    set(row, HairColour, GetHairColour(look.hairColour), hair.painted);
    set(row, Shirt, look.kit[0], float(look.pattern));
    set(row, Pattern, look.kit[1], float(look.number));
    const auto darker = [](Colour c) { return Colour{c.red * 0.75f, c.green * 0.75f, c.blue * 0.75f}; };
    const auto sum = [](Colour c) { return c.red + c.green + c.blue; };
    const Colour trousers =
        sum(look.kit[2]) < sum(look.kit[0]) ? look.kit[2] : darker(look.kit[0]); // never white ones
    set(row, ShortsColour, look.wearsTrousers() ? trousers : look.kit[2], 0);
    set(row, SocksColour, look.kit[3], float(look.outerwear));
    set(row, BootsColour, isOfficial(look.type) ? Colour{0.06f, 0.06f, 0.07f} : BootsOf(look.face), 0);
    set(row, Print, look.kit[4], float(row));
    const float wears[] = {float(person.hair), float(person.beard), float(badgeOf(look.type)),
                           look.isCaptain ? 1.0f : 0.0f};
    std::ranges::copy(wears, texel(row, Wears));
    shine(row, 1);
    const auto face = FaceOf(look.face);
    std::ranges::copy(face, texel(row, FaceShape));
    texel(row, FaceShape3)[3] = look.facialHair == 2 ? 0.62f
                                : person.beard       ? 0.25f
                                : face[11] > 0.2f    ? 0.16f
                                                     : 0; // stubble
}

void FigureCast::forget(int row) {
    Person& person = people.at(row);
    person.feet.forget();
    person.front.forget();
    person.beside = {};
    person.lift = person.falls = 0;
    person.upright = 0;
}

// Who takes the ball along in full run hurries or delays a step, so that a foot swings forward when he
// touches it: the one that is nearer to it.
void FigureCast::keepStep(Person& person, const FigureState& state, const Stride& stride,
                          float seconds) const {
    constexpr float Touches = 0.90f, Soonest = 0.05f; // of a foot's cycle, just before it lands; seconds
    constexpr float Hurries = 0.4f;                   // and he tarries no more than that: legs never jump
    const FigureAction& action = state.current;
    if ((action.clip >= 0 && !MotionOfClip(action.clip).strides) || state.touchIn <= 0) return;
    const float touched = action.clip < 0 ? 9 : MotionTime(action.clip, action.time, action.contactTime);
    const float then = person.phase + state.touchIn / CycleSeconds(stride);
    const float late = std::remainder(Touches - then, 0.5f); // a step of either foot
    if (touched < -0.05f || touched > 0.12f)                 // until then it is still the last touch's foot
        person.leads = std::fabs(std::remainder(then + late - Touches, 1.0f)) < 0.25f ? Left : Right;
    const float most = Hurries * seconds / CycleSeconds(stride);
    person.phase +=
        std::clamp(late * std::min(1.0f, seconds / std::max(state.touchIn, Soonest)), -most, most);
}

// He walks from a certain speed on and stands below a lower one; the foot that goes first lifts at once.
void FigureCast::setOffOrStop(Person& person, const Stride& stride, float seconds) const {
    constexpr float Walks = 0.35f, Stands = 0.20f; // m/s
    constexpr float Rises = 9, Rests = 4;          // 1 / s
    constexpr float Straightens = 2;               // 1 / s
    const float pace = stride.pace();
    if (person.stands && pace > Walks) {
        person.stands = false;
        if (person.settled > 0.7f) person.phase = SettingOff(stride);
    } else if (pace < Stands) {
        person.stands = true;
    }
    person.settled = std::clamp(person.settled + seconds * (person.stands ? Rests : -Rises), 0.0f, 1.0f);
    person.upright =
        std::clamp(person.upright + seconds * (person.stands ? -Straightens : Straightens), 0.0f, 1.0f);
}

Pose FigureCast::running(Person& person, const FigureState& state, float seconds) const {
    Stride stride{state.speed, state.strafe};
    const float pace = stride.pace();
    if (seconds > 0) {
        const float turned = std::remainder(state.facing - person.facing, 360.0f) / seconds;
        const float bank =
            std::clamp(turned * Radians * pace * 2.5f, -22.0f, 22.0f); // v * w / g, in degrees, and less
        const float push = std::clamp((pace - person.pace) / seconds, -6.0f, 4.5f);
        person.bank = follow(person.bank, bank, 5, seconds);
        person.acceleration = follow(person.acceleration, push, 6, seconds);
        person.phase += seconds / CycleSeconds(stride);
        keepStep(person, state, stride, seconds);
        person.phase -= std::floor(person.phase);
    }
    stride.person = person.look.face;
    setOffOrStop(person, stride, seconds);
    person.pace = pace, person.facing = state.facing;
    stride.phase = person.phase, stride.acceleration = person.acceleration, stride.bank = person.bank;
    person.alert = follow(person.alert, state.isAlert ? 1 : 0, 3, seconds);
    stride.seconds = person.seconds, stride.settled = person.settled, stride.alert = person.alert;
    return Running(stride);
}

// The engine's actions, laid over the run with their weights. Tells how much of him plays the ball with his
// hands.
float FigureCast::act(Person& person, const FigureState& state, Pose& pose) const {
    float handling = 0;
    const bool runsOn = state.current.clip >= 0 && MotionOfClip(state.current.clip).strides;
    for (const FigureAction* action : {&state.previous, &state.current}) {
        const bool fades = runsOn && action == &state.previous;
        const float weight = action->weight * (fades ? 1 - state.current.weight : 1);
        if (action->clip < 0 || weight <= 0) continue;
        const Motion& motion = MotionOfClip(action->clip);
        const float time = MotionTime(action->clip, action->time, action->contactTime);
        if (motion.strides && !action->ball) continue;
        Pose over;
        if (action->ball) {
            // seen from where he will be, or was, when he meets it
            Vec3 ball = person.standing.toPerson(*action->ball) + Vec3{state.strafe, 0, state.speed} * time;
            if (action->mirrored && !motion.strides) ball = flipped(ball);
            over = motion.strides ? InStride(pose, person.leads, motion.touch, time, ball)
                                  : Meeting(motion, time, ball);
        } else {
            over = motion.at(time);
        }
        if (action->mirrored && !motion.strides) over = mirrored(over);
        pose = mix(pose, over, weight);
        if (motion.touch >= TouchPart::Hands) handling = std::max(handling, weight);
    }
    return handling;
}

// A keeper flies as far and as high as the ball wants. He gets up where he has landed, and is where the match
// has him a few steps later.
void FigureCast::save(Person& person, const FigureState& state, Pose& pose, float seconds) const {
    constexpr float Back = 0.9f, Highest = 0.78f; // 1 / s; metres that people fly above the grass
    constexpr float Arms = 0.45f;                 // metres that they go down by themselves
    const auto dive = person.animator.save();
    if (!dive) person.beside = person.beside * std::exp(-Back * seconds);
    if (!dive || dive->time > 0) {
        person.lay = person.beside;
    } else {
        person.saved = person.standing.toPerson(*person.animator.ballToSave)
                       + Vec3{state.strafe, 0, state.speed} * dive->time;
        const Vec3 way = person.saved - dive->hands;
        const float higher = std::clamp(Highest - dive->lift, 0.0f, 0.35f);
        const float up = dive->isUpright && way.y < 0 ? std::min(way.y + Arms, 0.0f) : way.y;
        person.stretch = {std::clamp(way.x, -1.6f, 1.6f), std::clamp(up, -0.5f, higher),
                          std::clamp(way.z, -0.6f, 0.8f)};
        person.beside = mix(person.lay, flat(person.stretch), smoothStep(-0.45f, 0, dive->time));
    }
    pose.root += person.beside;
    if (!dive) return;
    const float flies = smoothStep(-0.40f, 0, dive->time) * (1 - smoothStep(0.02f, 0.32f, dive->time));
    pose.root.y += person.stretch.y * flies;
    const float isLost = smoothStep(1.2f, 1.8f, length(person.saved - betweenPalms(pose)));
    const float reaches =
        (1 - isLost) * smoothStep(-0.22f, -0.01f, dive->time) * (1 - smoothStep(0.04f, 0.24f, dive->time));
    if (reaches > 0) pose.root += BeyondArms(pose, person.saved) * reaches;
    liftFeet(pose);
    pose.root.y -= std::min(lowestOfBody(pose), 0.0f);
    HoldWithBothHands(pose, person.saved, reaches);
}

// Head and eyes turn to what he watches: the head as far as a neck allows, the eyes the rest
void FigureCast::lookAround(Person& person, const FigureState& state, Pose& pose, float seconds) const {
    constexpr float Easily = 40, Waist = 28; // degrees that are no effort, and the most of the shoulders
    float yaw = 0, pitch = 0, twist = 0;
    const bool looks = state.lookAt && !person.animator.IsTag(FigureAnimator::NoIK);
    if (looks && state.current.clip < 0 && !person.animator.motion()) {
        const Vec3 way = person.standing.toPerson(*state.lookAt);
        const float aside = std::atan2(way.x, way.z) / Radians;
        twist = std::copysign(std::clamp((std::fabs(aside) - Easily) * 0.5f, 0.0f, Waist), aside);
    }
    person.twist = follow(person.twist, twist, 5, seconds);
    for (int bone = Spine; bone < ThighL; ++bone) {
        pose.turn[bone] = turnY(bone == Spine ? person.twist * 0.5f : person.twist) * pose.turn[bone];
    }
    if (looks) {
        const Joints joints(pose);
        const Vec3 way = inverse(pose.turn[Chest])
                         * direction(person.standing.toPerson(*state.lookAt) - joints.of(Head, {0, 0.1f, 0}));
        const Vec3 now = inverse(pose.turn[Chest]) * pose.turn[Head].z;
        yaw = std::clamp(std::atan2(way.x, way.z) / Radians, -72.0f, 72.0f)
              - std::atan2(now.x, now.z) / Radians;
        pitch = std::clamp(std::asin(now.y) / Radians - std::asin(std::clamp(way.y, -1.0f, 1.0f)) / Radians,
                           -30.0f, 34.0f);
        yaw *= state.lookWeight, pitch *= state.lookWeight;
    }
    person.headYaw = follow(person.headYaw, yaw, 7, seconds);
    person.headPitch = follow(person.headPitch, pitch, 7, seconds);
    const Turn chest = pose.turn[Chest];
    const auto turned = [&](float share) {
        return chest * turnY(person.headYaw * share) * turnX(person.headPitch * share) * inverse(chest);
    };
    pose.turn[Neck] = straightened(turned(0.45f) * pose.turn[Neck]);
    pose.turn[Head] = straightened(turned(1) * pose.turn[Head]);
}

// Who has jumped comes down as fast as a body falls, though the next thing that he does begins on the grass.
void FigureCast::land(Person& person, Pose& pose, float seconds) const {
    constexpr float Jumps = 0.15f, Gravity = 14; // metres; m/s2, as people are drawn
    const float own = lowestOfBody(pose), falls = person.falls + Gravity * seconds,
                least = person.lift - falls * seconds;
    const bool lies = person.animator.IsTag(FigureAnimator::NoIK);
    if (!lies && own < least && (person.lift > Jumps || person.falls > 0)) {
        pose.root.y += least - own;
        person.lift = least, person.falls = falls;
    } else {
        person.lift = own, person.falls = 0;
    }
}

// Feet on the grass stay where they are, also the one he stands on while he kicks in full run
void FigureCast::stand(Person& person, const FigureState& state, Pose& pose, float seconds) const {
    Stride stride{state.speed, state.strafe, person.phase};
    stride.settled = person.settled;
    Footfall feet = FootfallOf(stride);
    const auto standsOn = [&](int foot, float time) { // -1: on none; seconds since he has played the ball
        // no longer than a leg reaches while he runs on
        const float lasts = std::min(0.17f, 0.40f / std::max(person.pace, 0.1f));
        for (const int side : {Left, Right}) {
            feet.down[side] = side == foot && std::fabs(time + 0.03f) < lasts;
            feet.rest[side] = 0.2f;
        }
    };
    const FigureAction& action =
        state.current.weight >= state.previous.weight ? state.current : state.previous;
    if (person.animator.legs(person.goes()) > 0.5f) {
        const Motion* motion = person.animator.motion();
        const auto kick = person.animator.kick();
        const bool isCalm = !kick && motion && motion->loops && !person.animator.IsTag(FigureAnimator::NoIK);
        if (!isCalm) standsOn(kick ? motion->stands : -1, kick.value_or(0));
    } else if (action.weight > 0.5f && !MotionOfClip(action.clip).strides) {
        const int foot = MotionOfClip(action.clip).stands;
        standsOn(foot < 0 || !action.mirrored ? foot : 1 - foot,
                 MotionTime(action.clip, action.time, action.contactTime));
    }
    if (action.clip >= 0 && action.ball && MotionOfClip(action.clip).strides) {
        const float time = MotionTime(action.clip, action.time, action.contactTime);
        feet.plays[person.leads] = time > -0.10f && time < 0.03f;
    }
    person.feet.hold(pose, feet, person.standing, seconds);
}

// In a match that rushes on his legs trot as they would in real time.
void FigureCast::glide(Person& person, FigureState& state) const {
    constexpr float Trots = 2.6f, Eases = 4; // m/s, 1 / s
    state.speed =
        follow(person.pace, std::min(std::hypot(state.speed, state.strafe), Trots), Eases, calm(2 * Rushes));
    state.strafe = 0, state.touchIn = -1;
    state.current = state.previous = {};
    person.facing = state.facing;
    person.feet.forget();
}

// His hands take the ball where it is and bring it before his chest, unless an action needs it elsewhere.
void FigureCast::hold(Person& person, const FigureState& state, Pose& pose, float handling,
                      float seconds) const {
    constexpr float Grasps = 0.22f; // seconds until it is there
    const bool holds = state.holdsBall && !person.animator.IsTag(FigureAnimator::GKReleasing);
    const Vec3 carried = mix(Joints(pose).of(Chest, {0, 0.02f, 0.27f}), betweenPalms(pose), handling);
    if (person.holds <= 0) {
        if (!holds) return;
        person.taken = person.standing.toPerson(state.takenAt);
        if (length(person.taken - carried) > 1.5f) person.taken = carried;
    }
    person.holds = std::clamp(person.holds + (holds ? seconds : -seconds) / Grasps, 0.0f, 1.0f);
    const float share = smoothStep(0, 1, person.holds);
    Vec3 ball = holds ? mix(person.taken, carried, share) : carried;
    ball = ball - outOf(pose, ball);
    HoldWithBothHands(pose, ball, holds ? std::max(smoothStep(0, 0.8f, person.holds), handling) : share);
}

void FigureCast::pose(int row, const FigureState& asked, float seconds) {
    Person& person = people.at(row);
    person.shown = asked.shown;
    person.asked = asked;
    if (!asked.shown) return forget(row);
    const bool isBusy = asked.holdsBall || person.animator.IsTag(FigureAnimator::Uninterrupted);
    const bool lies = person.animator.IsTag(FigureAnimator::NoIK);
    FigureState state = person.front.turn(asked,
                                          lies     ? Front::Lying
                                          : isBusy ? Front::Busy
                                                   : Front::Free,
                                          seconds);
    if (seconds > Rushes) glide(person, state);
    seconds = calm(seconds);
    person.seconds += seconds;
    const float scale = std::clamp(person.look.height, LowestHeight, GreatestHeight) / ModelledHeight;
    if (length(state.position - person.standing.position) > 1.5f) person.feet.forget();
    person.standing = {state.position, state.facing, scale, std::hypot(state.speed, state.strafe)};

    const Pose run = running(person, state, seconds);
    Pose pose = person.animator.Over(run, person.goes(), person.upright);
    save(person, state, pose, seconds);
    if (const auto kicked = person.animator.kick()) {
        const Vec3 ball = person.standing.toPerson(*person.animator.ballToKick)
                          + Vec3{state.strafe, 0, state.speed} * *kicked;
        pose = Meeting(*person.animator.motion(), *kicked, ball, pose);
    }
    hold(person, state, pose, act(person, state, pose), seconds);
    if (state.ballBeside) pose.root += flat(outOf(pose, person.standing.toPerson(*state.ballBeside)));
    land(person, pose, seconds);
    lookAround(person, state, pose, seconds);
    stand(person, state, pose, seconds);
    person.pose = pose;
    person.holdsBall = state.holdsBall;
    person.deed = state.current.weight > 0.02f ? &MotionOfClip(state.current.clip) : person.animator.motion();
    write(row, person);
    express(row, person);
}

void FigureCast::show(int row, const Pose& pose, const FigureState& state) {
    Person& person = people.at(row);
    person.shown = state.shown;
    const float scale = std::clamp(person.look.height, LowestHeight, GreatestHeight) / ModelledHeight;
    person.standing = {state.position, state.facing, scale, 0};
    person.pose = pose;
    write(row, person);
    express(row, person);
}

void FigureCast::write(int row, const Person& person) {
    const Standing& standing = person.standing;
    const Joints joints(person.pose);
    const auto& modelled = ModelledJoints();
    const Turn facing = turnY(standing.facing);
    const float bulk =
        person.look.weight / (person.look.height * person.look.height * 23); // 23: a footballer's
    const float girth = std::clamp(std::sqrt(std::max(bulk, 0.1f)), 0.94f, 1.10f);
    for (int bone = 0; bone < BoneCount; ++bone) {
        const float wide = (bone == Head || bone == Neck ? 1 : girth) * standing.scale;
        const Turn turn = facing * joints.turn[bone];
        const Turn m{turn.x * wide, turn.y * standing.scale, turn.z * wide};
        const Vec3 at = standing.toScene(joints.at[bone]) - m * modelled[bone];
        const float rows[] = {m.x.x, m.y.x, m.z.x, at.x,  m.x.y, m.y.y,
                              m.z.y, at.y,  m.x.z, m.y.z, m.z.z, at.z};
        std::ranges::copy(rows, texel(row, Bones + bone * 3));
    }
}

// Blinks every few seconds; his eyes run ahead of his head
void FigureCast::express(int row, const Person& person) {
    const Expression& face = person.pose.face;
    const float beat =
        std::fmod(person.seconds + person.look.face * 1.37f, 3.1f + (person.look.face % 5) * 0.4f);
    const float blink = beat < 0.16f ? std::sin(beat / 0.16f * 3.14159f) : 0;
    const float breath = person.pace > 5 ? 0.22f : 0; // who sprints breathes through his mouth
    const float now[] = {std::max(face.mouth, breath), face.smile, std::max(face.shut, blink), face.frown};
    std::ranges::copy(now, texel(row, FaceNow));
    const float drift = std::sin(person.seconds * 0.9f + person.look.face);
    texel(row, Gaze)[0] = 0.15f * drift;
    texel(row, Gaze)[3] = float(person.look.face % 97);
}

Vec3 FigureCast::head(int person) const {
    const Person& who = people.at(person);
    return who.standing.toScene(Joints(who.pose).of(Head, {0, 0.10f, 0.05f}));
}

Vec3 FigureCast::ballOfFoot(int person, int side) const {
    const Person& who = people.at(person);
    return who.standing.toScene(jointOf(who.pose, Thigh(side) + 3));
}

std::optional<Vec3> FigureCast::ballInHands(int row) const {
    const Person& person = people.at(row);
    const Motion* motion = person.animator.motion();
    if (!person.holdsBall) return {};
    const Vec3 both = betweenPalms(person.pose);
    if (!motion || motion->touch != TouchPart::RightHand) return person.standing.toScene(both);
    const float alone = smoothStep(0.05f, 0.3f, person.animator.NormalizedTime()); // the left hand lets go
    return person.standing.toScene(mix(both, palm(Joints(person.pose), Right), alone));
}

FigureCast::Grip FigureCast::grip(int row, int side) const {
    const Person& person = people.at(row);
    const Joints joints(person.pose);
    const Vec3 fist = palm(joints, side), wrist = joints.at[UpperArm(side) + 2];
    const Turn turn = turnY(person.standing.facing) * person.pose.turn[UpperArm(side) + 2];
    return {person.standing.toScene(mix(wrist, fist, 0.9f)), turn};
}

void FigureCast::see(const ShownCamera& camera) {
    for (auto& rows : seen) rows.clear();
    constexpr float Body = 2.2f; // metres, for a lying or jumping one
    for (int row = 0; row < size(); ++row) {
        const Vec3 middle = people[row].standing.position + Vec3{0, 0.95f, 0};
        if (!people[row].shown || !camera.sees(middle, Body)) continue;
        const float distance = length(middle - camera.position) * camera.fieldOfView / 26;
        const auto reach = std::ranges::find_if(DetailReach, [=](float limit) { return distance < limit; });
        seen[reach - std::begin(DetailReach)].push_back(row);
    }
}

std::vector<int> FigureCast::wearers(int part, int detail) const {
    std::vector<int> rows;
    const auto wears = [&](const Person& person) {
        const bool trousers = person.look.wearsTrousers();
        if (part >= int(FigurePart::Beard))
            return part == int(FigurePart::Beard) + person.beard && person.beard > 0;
        if (part >= int(FigurePart::Hair))
            return part == int(FigurePart::Hair) + person.hair && person.hair > 0;
        if (part == int(FigurePart::LongSleeves))
            return person.look.longSleeves || isKeeper(person.look.type) || trousers;
        if (part == int(FigurePart::Trousers)) return trousers;
        if (part == int(FigurePart::Socks)) return !trousers;
        return true;
    };
    std::ranges::copy_if(seen[detail], std::back_inserter(rows), [&](int row) { return wears(people[row]); });
    return rows;
}

} // namespace matchview

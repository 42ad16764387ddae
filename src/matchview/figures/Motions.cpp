#include "matchview/figures/Motions.h"

#include "platform/Files.h"

#include <fmt/format.h>

#include <charconv>
#include <map>
#include <sstream>
#include <stdexcept>

namespace matchview {

namespace {

struct Group {
    std::string_view name;
    int first, count;
    int other = -1; // the same limb of the other side, for groups that mean both
};

constexpr Group Groups[] = {
    {"lift", Motion::Lift, 1},
    {"lying", Motion::Lying, 1},
    {"go", Motion::GoX, 2},
    {"hips", Motion::HipsYaw, 4},
    {"back", Motion::BackPitch, 3},
    {"head", Motion::HeadPitch, 3},
    {"armL", Motion::ArmL, 6},
    {"armR", Motion::ArmR, 6},
    {"arms", Motion::ArmL, 6, Motion::ArmR},
    {"legL", Motion::LegL, 5},
    {"legR", Motion::LegR, 5},
    {"legs", Motion::LegL, 5, Motion::LegR},
    {"reachL", Motion::ReachL, 4},
    {"reachR", Motion::ReachR, 4},
    {"reaches", Motion::ReachL, 4, Motion::ReachR},
    {"face", Motion::Mouth, 4},
};

const std::map<std::string_view, TouchPart> TouchParts = {
    {"inside", TouchPart::Inside},   {"laces", TouchPart::Laces},    {"sole", TouchPart::Sole},
    {"outside", TouchPart::Outside}, {"heel", TouchPart::Heel},      {"knee", TouchPart::Knee},
    {"hip", TouchPart::Hip},         {"breast", TouchPart::Breast},  {"brow", TouchPart::Brow},
    {"hands", TouchPart::Hands},     {"hand", TouchPart::RightHand},
};

using Channels = std::array<float, Motion::Channels>;

class Reader {
  public:
    std::vector<Motion> read(std::string_view text) {
        std::istringstream lines{std::string(text)};
        for (std::string line; std::getline(lines, line);) {
            ++number;
            std::istringstream words(line.substr(0, line.find('#')));
            if (std::string first; words >> first) readLine(first, words);
        }
        return std::move(motions);
    }

  private:
    std::vector<Motion> motions;
    std::map<std::string, Channels, std::less<>> poses;
    int number = 0;

    [[noreturn]] void fail(std::string_view what) const {
        throw std::runtime_error(fmt::format("motions.txt:{}: {}", number, what));
    }

    void readLine(const std::string& first, std::istringstream& words) {
        if (first == "pose") {
            std::string name;
            words >> name;
            Channels pose{};
            readGroups(words, pose);
            poses[name] = pose;
        } else if (first == "motion") {
            readMotion(words);
        } else {
            readKey(first, words);
        }
    }

    void readMotion(std::istringstream& words) {
        Motion& motion = motions.emplace_back();
        words >> motion.name;
        for (std::string word; words >> word;) {
            if (word == "loops")
                motion.loops = true;
            else if (word == "strides")
                motion.strides = true;
            else if (word == "absorbed")
                motion.absorbed = true;
            else if (word == "left")
                motion.stands = Left;
            else if (word == "right")
                motion.stands = Right;
            else if (const auto part = TouchParts.find(word); part != TouchParts.end())
                motion.touch = part->second;
            else
                fail("unknown word " + word);
        }
    }

    void readKey(const std::string& time, std::istringstream& words) {
        if (motions.empty()) fail("a key without a motion");
        auto& keys = motions.back().keys;
        Motion::Key key = keys.empty() ? Motion::Key{} : keys.back();
        const char* end = time.data() + time.size();
        const auto [rest, error] = std::from_chars(time.data(), end, key.time); // a point in every language
        const bool isTime = error == std::errc() && rest == end;
        if (!isTime || (!keys.empty() && key.time <= keys.back().time))
            fail("no time, or not later: " + time);
        readGroups(words, key.channels);
        keys.push_back(key);
    }

    void readGroups(std::istringstream& words, Channels& channels) {
        for (std::string word; words >> word;) {
            if (const auto pose = poses.find(word); pose != poses.end()) {
                channels = pose->second;
                continue;
            }
            const auto group = std::ranges::find(Groups, word, &Group::name);
            if (group == std::end(Groups)) fail("unknown group " + word);
            readNumbers(words, *group, channels);
        }
    }

    void readNumbers(std::istringstream& words, const Group& group, Channels& channels) {
        for (int i = 0; i < group.count; ++i) { // what is left out stays 0
            float value = 0;
            const auto before = words.tellg();
            if (!(words >> value)) {
                words.clear();
                words.seekg(before);
                value = 0;
            }
            channels[group.first + i] = value;
            const bool sideways = group.first == Motion::ReachL && i == 0;
            if (group.other >= 0) channels[group.other + i] = sideways ? -value : value;
        }
    }
};

// A curve through the keys that never swings beyond them
float curve(const std::vector<Motion::Key>& keys, size_t from, float share, int channel) {
    const auto value = [&](size_t key) { return keys[key].channels[channel]; };
    const float step = keys[from + 1].time - keys[from].time, rise = value(from + 1) - value(from);
    const auto slope = [&](size_t key) {
        if (key == 0 || key + 1 == keys.size()) return 0.0f;
        const float before = value(key) - value(key - 1), after = value(key + 1) - value(key);
        if (before * after <= 0) return 0.0f;
        const float mean = (before + after) / (keys[key + 1].time - keys[key - 1].time) * step;
        return rise > 0 ? std::clamp(mean, 0.0f, 3 * rise) : std::clamp(mean, 3 * rise, 0.0f);
    };
    const float t = share, t2 = t * t, t3 = t2 * t;
    return value(from) + rise * (3 * t2 - 2 * t3) + slope(from) * (t3 - 2 * t2 + t)
           + slope(from + 1) * (t3 - t2);
}

void poseArm(Pose& pose, int side, const float* arm) {
    const float out = side == Left ? 1 : -1;
    const int shoulder = side == Left ? ShoulderL : ShoulderR;
    auto& turn = pose.turn;
    // outwards is outwards, whether the arm hangs or is raised; straight ahead it is neither
    const float sideways = arm[2] * std::clamp(std::cos(arm[1] * Radians) * 2.5f, -1.0f, 1.0f);
    turn[shoulder] = turn[Chest] * turnZ(out * arm[0]);
    turn[shoulder + 1] = turn[shoulder] * turnZ(out * sideways) * turnX(-arm[1]) * turnY(-out * arm[3]);
    turn[shoulder + 2] = turn[shoulder + 1] * turnX(-arm[4]);
    turn[shoulder + 3] = turn[shoulder + 2] * turnY(-out * 20) * turnX(-8 - arm[5]);
}

void poseLeg(Pose& pose, int side, const float* leg) {
    const float out = side == Left ? 1 : -1;
    const int thigh = Thigh(side);
    auto& turn = pose.turn;
    turn[thigh] = turn[Pelvis] * turnZ(out * leg[1]) * turnX(-leg[0]) * turnY(out * leg[2]);
    turn[thigh + 1] = turn[thigh] * turnX(leg[3]);
    turn[thigh + 2] = turn[thigh + 1] * turnX(-leg[4]);
    turn[thigh + 3] = turn[thigh + 2];
}

// Brings a palm to a place that is easier to name than the angles of the arm: an ear, the lips, a hip
void reach(Pose& pose, int side, const float* to) {
    const float share = to[3];
    if (share <= 0.01f) return;
    const Joints start(pose);
    const int arm = UpperArm(side);
    const Vec3 there = start.at[Chest] + pose.turn[Chest] * Vec3{to[0], to[1], to[2]};
    const Vec3 goal = mix(palm(start, side), there, share);
    const Vec3 elbow = start.at[arm + 1] - mix(start.at[arm], start.at[arm + 2], 0.5f);
    for (int step = 0; step < 4; ++step) {
        const Joints joints(pose);
        placeWrist(pose, side, joints.at[arm + 2] + goal - palm(joints, side), elbow);
    }
}

} // namespace

Pose poseOf(const std::array<float, Motion::Channels>& c) {
    Pose pose;
    auto& turn = pose.turn;
    turn[Pelvis] = turnY(c[Motion::HipsYaw]) * turnZ(-c[Motion::HipsRoll]) * turnX(c[Motion::HipsPitch])
                   * turnY(c[Motion::HipsSpin]);
    const Turn upper = turnZ(-c[Motion::BackRoll] * 0.5f) * turnX(c[Motion::BackPitch] * 0.5f);
    turn[Spine] = turn[Pelvis] * turnY(c[Motion::BackYaw] * 0.45f) * upper;
    turn[Chest] = turn[Spine] * turnY(c[Motion::BackYaw] * 0.55f) * upper;
    const auto nod = [&](float share) {
        return turnY(c[Motion::HeadYaw] * share) * turnZ(-c[Motion::HeadRoll] * share)
               * turnX(c[Motion::HeadPitch] * share);
    };
    turn[Neck] = turn[Chest] * nod(0.4f);
    turn[Head] = turn[Neck] * nod(0.6f);
    poseArm(pose, Left, &c[Motion::ArmL]);
    poseArm(pose, Right, &c[Motion::ArmR]);
    poseLeg(pose, Left, &c[Motion::LegL]);
    poseLeg(pose, Right, &c[Motion::LegR]);
    pose.face = {c[Motion::Mouth], c[Motion::Smile], c[Motion::Shut], c[Motion::Frown]};
    pose.root = {c[Motion::GoX], 0, c[Motion::GoZ]};
    return pose;
}

Pose Motion::at(float time) const {
    if (loops) time = start() + std::fmod(std::fmod(time - start(), length()) + length(), length());
    time = std::clamp(time, start(), end());
    std::array<float, Channels> channels = keys.front().channels;
    if (keys.size() > 1) {
        size_t from = 0;
        while (from + 2 < keys.size() && time > keys[from + 1].time) ++from;
        const float share = (time - keys[from].time) / (keys[from + 1].time - keys[from].time);
        for (int c = 0; c < Channels; ++c) channels[c] = curve(keys, from, share, c);
    }
    Pose pose = poseOf(channels);
    reach(pose, Left, &channels[ReachL]);
    reach(pose, Right, &channels[ReachR]);
    const float feet = stands < 0 ? lowestOfBody(pose) : lowestOfFoot(Joints(pose), stands);
    pose.root.y = channels[Lift] - mix(feet, lowestOfTrunk(pose), channels[Lying]);
    liftFeet(pose);
    return pose;
}

MotionBook::MotionBook(std::string_view text) : motions(Reader().read(text)) {
    for (const Motion& motion : motions) {
        if (motion.keys.empty()) throw std::runtime_error("motions.txt: nothing happens in " + motion.name);
    }
}

const MotionBook& MotionBook::get() {
    static const MotionBook book(Files::ReadResource("match/motions.txt"));
    return book;
}

const Motion& MotionBook::operator[](std::string_view name) const {
    const auto motion = std::ranges::find(motions, name, &Motion::name);
    if (motion == motions.end()) throw std::runtime_error(fmt::format("no motion is called {}", name));
    return *motion;
}

} // namespace matchview

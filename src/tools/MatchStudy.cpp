#include "tools/MatchStudy.h"

#include "engine/timeline/MatchTape.h"
#include "tools/MatchUnderStudy.h"

#include <algorithm>
#include <stdexcept>

namespace {

constexpr float LONGEST_MATCH = 4 * 3600; // seconds

template <class Entry>
const Entry* at(const std::vector<Entry>& entries, float time) {
    const auto after = std::ranges::upper_bound(entries, time, {}, &Entry::time);
    return after == entries.begin() ? nullptr : &*std::prev(after);
}

// The last one up to that time that is about him, in the lists of the states
template <class Entry>
const Entry* ofMan(const std::vector<MatchStudy::State>& states, float time,
                   std::vector<Entry> MatchStudy::State::*list, int side, int number) {
    for (const MatchStudy::State* state = at(states, time); state;
         state = state == states.data() ? nullptr : state - 1) {
        for (const Entry& entry : state->*list) {
            if (entry.side == side && entry.number == number) return &entry;
        }
    }
    return nullptr;
}

} // namespace

void MatchStudy::Play() {
    states.clear();
    frames.clear();
    error.clear();
    people = {};
    std::vector<std::pair<float, std::array<int, 2>>> goals; // from when on it stood like that
    try {
        played = std::make_shared<PlayedMatch>(*this, *this);
        StudyHost& host = played->host;
        const auto watch = [&](cMatch& now) {
            if (host.picture.time > LONGEST_MATCH) throw std::runtime_error("it never ends");
            const auto& teams = now.matchStats.teams;
            const std::array score = {static_cast<int>(teams[HOME].score),
                                      static_cast<int>(teams[AWAY].score)};
            if (goals.empty() || goals.back().second != score) goals.emplace_back(host.picture.time, score);
        };
        if (tape) tape->play(played->match, watch);
        host.Play(played->match, watch);
    } catch (const std::exception& broken) {
        error = broken.what();
    }
    noteScores(goals);
    if (!isFilmed) played.reset();
}

void MatchStudy::noteScores(const std::vector<std::pair<float, std::array<int, 2>>>& goals) {
    auto next = goals.begin();
    std::array<int, 2> score{};
    for (Frame& frame : frames) {
        while (next != goals.end() && next->first <= frame.time) score = (next++)->second;
        frame.score = score;
    }
}

MatchStudy MatchStudy::Again() const {
    MatchStudy again;
    again.seed = seed;
    again.isFilmed = isFilmed;
    again.fixture = fixture;
    again.formations = formations;
    again.injured = injured;
    again.tape = tape;
    again.changes = changes;
    again.orders = orders;
    again.instructions = instructions;
    again.clubs = clubs;
    again.people = people;
    again.atKickOff = atKickOff;
    return again;
}

const MatchStudy::State* MatchStudy::StateAt(float time) const {
    return at(states, time);
}

const MatchStudy::Frame* MatchStudy::FrameAt(float time) const {
    return at(frames, time);
}

const MatchStudy::Decision* MatchStudy::DecisionOf(float time, int side, int number) const {
    return ofMan(states, time, &State::decisions, side, number);
}

const MatchStudy::Posture* MatchStudy::PostureOf(float time, int side, int number) const {
    return ofMan(states, time, &State::postures, side, number);
}

std::string MatchStudy::NameOf(int side, int number) const {
    return people.at(side).at(number).name;
}

std::string MatchStudy::NameAt(float time, int side, int teamPos) const {
    const State* state = StateAt(time);
    if (!state) return "";
    const auto stands = [=](const Posture& man) { return man.side == side && man.teamPos == teamPos; };
    const auto man = std::ranges::find_if(state->postures, stands);
    return man == state->postures.end() ? "nobody" : NameOf(side, man->number);
}

float MatchStudy::SkillAt(float time, int side, int number, std::string_view skill) const {
    const Person& person = people.at(side).at(number);
    const PlayerSkill* known = SkillNamed(skill);
    if (!known || person.skills.empty()) return 0;
    float value = person.skills[known - ATTRIBUTE_NAMES.data()];
    if (tape) value = tape->skillAt(time, static_cast<Side>(side), number, *known).value_or(value);
    for (const Change& change : changes) {
        const bool isHis = change.side == side && change.number == number && change.skill == skill;
        if (isHis && change.time <= time) value = change.value;
    }
    return value;
}

cInstructions MatchStudy::InstructionsAt(float time, int side) const {
    cInstructions inst = atKickOff.at(side);
    for (const Instructions& order : instructions) {
        if (order.side == side && order.time <= time) inst = order.inst;
    }
    return inst;
}

const PlayerSkill* MatchStudy::SkillNamed(std::string_view name) {
    const auto found = std::ranges::find(ATTRIBUTE_NAMES, name, &PlayerSkill::name);
    return found == ATTRIBUTE_NAMES.end() ? nullptr : &*found;
}

std::vector<std::string_view> MatchStudy::Skills() {
    std::vector<std::string_view> names;
    for (const PlayerSkill& skill : ATTRIBUTE_NAMES) names.push_back(skill.name);
    return names;
}

std::vector<std::string_view> MatchStudy::SkillsOf(bool isKeeper) {
    std::vector<std::string_view> names = {"Aerial Ability", "Aggression",  "Composure",
                                           "Concentration",  "Fitness",     "Leadership",
                                           "Pace",           "Positioning", "Strength"};
    if (isKeeper) {
        names.insert(names.end(), {"Command Of Area", "Distribution", "Handling", "One On Ones",
                                   "Saving Penalties", "Shot Stopping"});
    } else {
        names.insert(names.end(), {"Control", "Corners", "Creativity", "Crossing", "Dribbling", "Finishing",
                                   "Flair", "Free Kicks", "Long Passing", "Long Shots", "Marking", "Movement",
                                   "Passing", "Penalties", "Stamina", "Tackling", "Work Rate"});
    }
    return names;
}

std::span<const std::string_view> MatchStudy::SkillsBehind(std::string_view option) {
    struct Entry {
        std::string_view option;
        std::vector<std::string_view> skills;
    };
    static const std::vector<Entry> table = {
        {"Forward Pass", {"Passing"}},
        {"Space Ball", {"Passing", "Long Passing", "Creativity", "Flair"}},
        {"Long Ball", {"Passing", "Long Passing", "Free Kicks", "Crossing"}},
        {"Dribble", {"Flair", "Movement"}},
        {"Shoot", {"Finishing", "Long Shots", "Flair"}},
        {"Control", {"Control", "Composure"}},
        {"Tackle", {"Tackling", "Control"}},
    };
    const auto found = std::ranges::find(table, option, &Entry::option);
    if (found != table.end()) return found->skills;
    static constexpr std::string_view runs[] = {"Movement", "Concentration"};
    return runs;
}

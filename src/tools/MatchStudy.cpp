#include "tools/MatchStudy.h"

#include "engine/timeline/HeadlessHost.h"
#include "engine/timeline/cMatch.h"
#include "tools/cManyMatches.h"

#include <algorithm>
#include <optional>
#include <stdexcept>

namespace {

constexpr float LONGEST_MATCH = 4 * 3600; // seconds

constexpr std::string_view kindOf(eDecisionSet set) {
    return set == eDecisionSet::ON_BALL     ? "on the ball"
           : set == eDecisionSet::ATTACKING ? "attacking"
                                            : "defending";
}

const PlayerSkill* findSkill(std::string_view name) {
    const auto skill = std::ranges::find(ATTRIBUTE_NAMES, name, &PlayerSkill::name);
    return skill == ATTRIBUTE_NAMES.end() ? nullptr : &*skill;
}

// Where an option would lead: the ball, the man who gets it, or himself
std::optional<v2d> targetOf(const cDecisionResult& option, cPlayer& player, eDecisionSet set) {
    if (set != eDecisionSet::ON_BALL) {
        const v2d& run = option.runTarget;
        if (run.x == 0 && run.y == 0) return {};
        const float direction = option.pitchSpace ? 1 : static_cast<float>(player.team.goalDirection);
        return v2d{run.x * direction, run.y * direction};
    }
    if (!option.options) return {};
    if (const v3d* place = option.options.find(key::passPos)) return v2d{place->x, place->y};
    if (const v3d* way = option.options.find(key::direction)) {
        const v3d from = player.match.ball.getPosition(0);
        constexpr float FarEnoughToSee = 6; // metres
        return v2d{from.x + way->x * FarEnoughToSee, from.y + way->y * FarEnoughToSee};
    }
    return {};
}

MatchStudy::Option describe(const cDecisionResult& result, cPlayer& player, const cPlayerDecisions& all) {
    using enum MatchStudy::Judgement;
    MatchStudy::Option option{all.nameOf(result.type), result.type};
    option.judgement = result.state == eDecisionState::COMPLETED  ? Scored
                       : result.state == eDecisionState::REJECTED ? Rejected
                                                                  : Considered;
    option.score = result.score;
    option.reason = result.reason;
    if (const auto target = targetOf(result, player, all.decisionSet)) {
        option.hasTarget = true;
        option.x = target->x;
        option.y = target->y;
    }
    return option;
}

MatchStudy::Decision describe(cPlayer& player, Side side, const cPlayerDecisions& decisions) {
    MatchStudy::Decision decision{side, player.playerNum, kindOf(decisions.decisionSet),
                                  decisions.decisionTime};
    for (int type = 0; type < static_cast<int>(decisions.results.size()); ++type) {
        const cDecisionResult& result = decisions.results[type];
        if (result.state == eDecisionState::IGNORED) continue;
        if (type == decisions.bestDecisionIndex) decision.chosen = static_cast<int>(decision.options.size());
        decision.options.push_back(describe(result, player, decisions));
    }
    return decision;
}

class StudyHost : public HeadlessHost {
  public:
    explicit StudyHost(const MatchStudy& study) : HeadlessHost(study.seed), study(study) {}

    int ChooseDecision(Side side, int number, float time, int chosen) override {
        for (const MatchStudy::Order& order : study.orders) {
            if (order.side == side && order.number == number && order.made == time) return order.type;
        }
        return chosen;
    }

  private:
    const MatchStudy& study;
};

} // namespace

// Writes every state down as soon as it is made: it is made ahead of the picture, and only then do the
// players still know what they have weighed.
class StudiedMatch : public cMatch {
  public:
    StudiedMatch(const SeFixtureInfoData& fixture, MatchHost& host, MatchStudy& study)
        : cMatch(fixture, host), study(study) {
        for (Side side : bothSides) study.clubs[side] = fixture.teams[side].name;
    }

    void generateState() override {
        applyChanges();
        cMatch::generateState();
        forgetFrom(time); // a change of tactics plays the future again
        noteState();
        for (float at = time; at < nextStateTime; at += MatchStudy::STEP) noteFrame(at);
    }

  private:
    void applyChanges() {
        for (const MatchStudy::Change& change : study.changes) {
            const PlayerSkill* skill = findSkill(change.skill);
            cPlayer* player = team(static_cast<Side>(change.side)).players.find(change.number);
            if (skill && player && change.time <= nextStateTime)
                player->attributes.*skill->value = change.value;
        }
    }

    void forgetFrom(float from) {
        const auto isLater = [from](const auto& each) { return each.time >= from; };
        while (!study.states.empty() && isLater(study.states.back())) study.states.pop_back();
        while (!study.frames.empty() && isLater(study.frames.back())) study.frames.pop_back();
    }

    void noteState() {
        MatchStudy::State state{time, nextStateTime, std::string(engineStates::GetConstantName(engineState)),
                                teamInPlay, playerOnBall};
        for (Side side : bothSides) {
            for (const auto& [number, player] : team(side).players) {
                notePerson(*player, side);
                const bool hasBall = side == teamInPlay && number == playerOnBall;
                const cPlayerDecisions* decisions =
                    hasBall ? &player->onBallPlayerDecisions : player->playerDecisions;
                // Who has lost the ball still keeps what he had in mind with it.
                const bool isStale = decisions && !hasBall && decisions->decisionSet == eDecisionSet::ON_BALL
                                     && decisions->decisionTime < time;
                if (!decisions || isStale) continue;
                MatchStudy::Decision decision = describe(*player, side, *decisions);
                if (!decision.options.empty()) state.decisions.push_back(std::move(decision));
            }
        }
        study.states.push_back(std::move(state));
    }

    void notePerson(const cPlayer& player, Side side) {
        MatchStudy::Person& person = study.people[side].at(player.playerNum);
        if (!person.skills.empty()) return;
        person.name = player.playerSetup.surName;
        for (const PlayerSkill& skill : ATTRIBUTE_NAMES)
            person.skills.push_back(player.attributes.*skill.value);
    }

    void noteFrame(float at) {
        const v3d where = ball.getPositionAbs(at);
        MatchStudy::Frame frame{at, simTimeToMatchTime(at), {}, {where.x, where.y, where.z}};
        for (Side side : bothSides) {
            for (const auto& [number, player] : team(side).players) {
                const v3d place = player->newRun.position(at - simTime);
                frame.men.push_back({side, number, place.x, place.y, player->energy});
            }
        }
        study.frames.push_back(std::move(frame));
    }

    MatchStudy& study;
};

void MatchStudy::Play() {
    states.clear();
    frames.clear();
    error.clear();
    people = {};
    std::vector<std::pair<float, std::array<int, 2>>> goals; // from when on it stood like that
    try {
        SeFixtureInfoData input = fixture ? *fixture : cManyMatches().fixture(seed);
        input.seed = seed;
        StudyHost host(*this);
        host.switches.testPlayers = host.switches.batch = !fixture;
        StudiedMatch match(input, host, *this);
        host.Play(match, [&](cMatch& now) {
            if (host.picture.time > LONGEST_MATCH) throw std::runtime_error("it never ends");
            const auto& teams = now.matchStats.teams;
            const std::array score = {static_cast<int>(teams[HOME].score),
                                      static_cast<int>(teams[AWAY].score)};
            if (goals.empty() || goals.back().second != score) goals.emplace_back(host.picture.time, score);
        });
    } catch (const std::exception& broken) {
        error = broken.what();
    }
    auto next = goals.begin();
    std::array<int, 2> score{};
    for (Frame& frame : frames) {
        while (next != goals.end() && next->first <= frame.time) score = (next++)->second;
        frame.score = score;
    }
}

const MatchStudy::State* MatchStudy::StateAt(float time) const {
    const auto after = std::ranges::upper_bound(states, time, {}, &State::time);
    return after == states.begin() ? nullptr : &*std::prev(after);
}

const MatchStudy::Frame* MatchStudy::FrameAt(float time) const {
    const auto after = std::ranges::upper_bound(frames, time, {}, &Frame::time);
    return after == frames.begin() ? nullptr : &*std::prev(after);
}

const MatchStudy::Decision* MatchStudy::DecisionOf(float time, int side, int number) const {
    const State* state = StateAt(time);
    while (state) {
        for (const Decision& decision : state->decisions) {
            if (decision.side == side && decision.number == number) return &decision;
        }
        state = state == states.data() ? nullptr : state - 1;
    }
    return nullptr;
}

std::string MatchStudy::NameOf(int side, int number) const {
    return people.at(side).at(number).name;
}

float MatchStudy::SkillAt(float time, int side, int number, std::string_view skill) const {
    const Person& person = people.at(side).at(number);
    const PlayerSkill* known = findSkill(skill);
    if (!known || person.skills.empty()) return 0;
    float value = person.skills[known - ATTRIBUTE_NAMES.data()];
    for (const Change& change : changes) {
        const bool isHis = change.side == side && change.number == number && change.skill == skill;
        if (isHis && change.time <= time) value = change.value;
    }
    return value;
}

std::vector<std::string_view> MatchStudy::Skills() {
    std::vector<std::string_view> names;
    for (const PlayerSkill& skill : ATTRIBUTE_NAMES) {
        if (skill.value != &SePlayerInfo::fitness) names.push_back(skill.name); // it counts to 100
    }
    return names;
}

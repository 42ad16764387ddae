#include "tools/MatchUnderStudy.h"

#include "engine/timeline/MatchTape.h"
#include "tools/cManyMatches.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>
#include <utility>

namespace {

constexpr std::string_view planNames[] = {
    "nothing", "dribble",   "tackle",         "hold the ball",   "stand off", "pass", "shoot",
    "control", "long ball", "catch the ball", "ball into space", "intercept", "turn", "punch the ball"};
constexpr std::string_view actionNames[] = {"",
                                            "presses the man on the ball",
                                            "marks",
                                            "holds",
                                            "goes for the ball",
                                            "keeper charges",
                                            "makes a run",
                                            "breaks away from his marker"};

constexpr std::string_view kindOf(eDecisionSet set) {
    return set == eDecisionSet::ON_BALL     ? "on the ball"
           : set == eDecisionSet::ATTACKING ? "attacking"
                                            : "defending";
}

// --- A bag of the match as text

std::string textOf(bool value) {
    return value ? "yes" : "no";
}
std::string textOf(int value) {
    return std::to_string(value);
}
std::string textOf(float value) {
    return fmt::format("{:.2f}", value);
}
std::string textOf(std::string_view value) {
    return std::string(value);
}
std::string textOf(const v3d& value) {
    return fmt::format("{:.1f} {:.1f} {:.1f}", value.x, value.y, value.z);
}
std::string textOf(const cRange& value) {
    return fmt::format("{:.1f} to {:.1f}", value.min, value.max);
}
std::string textOf(const cPlayer* player) {
    return player ? fmt::format("{} {}", player->playerNum, player->playerSetup.surName) : "nobody";
}
std::string textOf(const cFoul& foul) {
    return textOf(foul.tackler) + " on " + textOf(foul.tackledPlayer);
}
std::string textOf(const cFootTurnRes& turn) {
    const std::string foot = turn.foot == Foot::LEFT ? "left foot" : "right foot";
    return fmt::format("{} after {:.2f} s{}", foot, turn.turn.time,
                       turn.receiver ? ", to " + textOf(turn.receiver) : "");
}
std::string textOf(const cCollisionInfo::Boundary& boundary) {
    return boundary.side ? "positive end" : "negative end";
}
template <class List>
requires requires(const List& list) {
    list.begin()->playerNum;
}
std::string textOf(const List& people) {
    std::string text;
    for (const cPlayerID& id : people) text += fmt::format("{}{}", text.empty() ? "" : ", ", id.playerNum);
    return text;
}
template <class List>
requires requires(const List& list) {
    static_cast<int>(*list.begin());
}
std::string textOf(const List& numbers) {
    std::string text;
    for (const auto number : numbers)
        text += fmt::format("{}{}", text.empty() ? "" : ", ", static_cast<int>(number));
    return text;
}
std::string textOf(const Info& info) {
    return info ? "..." : "nothing";
}

bool isPlan(std::string_view name) {
    return name == key::intent.name || name == key::nextIntent.name;
}

MatchStudy::Facts factsOf(const Info& info) {
    MatchStudy::Facts facts;
    if (!info) return facts;
    for (const InfoEntry& entry : info.all()) {
        const int* number = std::get_if<int>(&entry.value);
        if (isPlan(entry.name) && number)
            facts.emplace_back(entry.name, planNames[*number]);
        else
            facts.emplace_back(entry.name,
                               std::visit([](const auto& value) { return textOf(value); }, entry.value));
    }
    return facts;
}

// --- Places

MatchStudy::Place on(const v3d& place) {
    return {place.x, place.y};
}

// Where an option would lead: the ball, the man who gets it, or himself
std::optional<MatchStudy::Place> targetOf(const cDecisionResult& option, cPlayer& player, eDecisionSet set) {
    if (set != eDecisionSet::ON_BALL) {
        const v2d& run = option.runTarget;
        if (run.x == 0 && run.y == 0) return {};
        const float direction = option.pitchSpace ? 1 : static_cast<float>(player.team.goalDirection);
        return MatchStudy::Place{run.x * direction, run.y * direction};
    }
    if (!option.options) return {};
    if (const v3d* place = option.options.find(key::passPos)) return on(*place);
    if (const v3d* way = option.options.find(key::direction)) {
        constexpr float FarEnoughToSee = 6; // metres
        return on(player.match.ball.getPosition(0) + *way * FarEnoughToSee);
    }
    return {};
}

MatchStudy::Motion motionOf(const cPlayerAnimation& animation) {
    const ClipData* clip = MatchHost::Clips().GetClipDataReference(animation.animationID);
    if (!clip) return {"without a clip", animation.time};
    return {clip->name, animation.time, clip->duration(), clip->contactTime};
}

MatchStudy::Posture postureOf(cPlayer& player, Side side) {
    constexpr float LastMotions = 90; // seconds
    const cPlayer::FormationOffsetData& data = player.currentFormationData;
    MatchStudy::Posture posture{
        .side = side,
        .number = player.playerNum,
        .teamPos = player.teamPos,
        .role = static_cast<int>(player.currentTacticalRole),
        .action = actionNames[static_cast<int>(data.formationAction)],
        .target = data.formationActionTargetPlayer ? data.formationActionTargetPlayer->playerNum : 0,
        .place = on(player.formationPitchPos),
        .base = on(player.formationPosBaseShape.value_or(player.formationPitchPos)),
        .hasPlace = player.formationPosBaseShape.has_value(),
        .runsOnHisOwn = player.makingIndependentRun,
        .speed = player.formationSpeed,
        .topSpeed = player.maxSpeed(true),
        .threat = player.threat,
        .wideAttack = player.wideAttackingInfluence,
        .direction = player.team.goalDirection,
        .zone = player.formationZone};
    for (const cPlayer::FormationMarking& marking : data.markingOptions) {
        posture.markings.push_back({marking.player->playerNum, marking.distanceToRun,
                                    marking.distanceToFormation, marking.distanceToStart, marking.priority});
    }
    for (const cPlayerAnimation& animation : player.animationList) {
        if (animation.time > player.match.time - LastMotions) posture.motions.push_back(motionOf(animation));
    }
    return posture;
}

} // namespace

// --- The host: what was ordered, and what they thought

StudyHost::StudyHost(const MatchStudy& study) : HeadlessHost(study.seed), study(study) {
    switches.testPlayers = switches.batch = !study.fixture;
    switches.keepsAll = study.isFilmed;
    if (study.tape) study.tape->prepare(*this);
}

std::span<const FormationPosData> StudyHost::GetFormation(int formationID) {
    const auto own = study.formations.find(formationID);
    return own == study.formations.end() ? HeadlessHost::GetFormation(formationID) : own->second;
}

int StudyHost::GetCurrentInjuryCount(int clubID) {
    const auto found = study.injured.find(clubID);
    return found == study.injured.end() ? 0 : found->second;
}

int StudyHost::ChooseDecision(Side side, int number, float time, int chosen) {
    for (const MatchStudy::Order& order : study.orders) {
        if (order.side == side && order.number == number && order.made == time) return order.type;
    }
    return chosen;
}

void StudyHost::Weighed(const cPlayer& passer, eOnBallDecisions option, const Candidate& candidate) {
    Thoughts& now = thoughts[{&passer, static_cast<int>(option)}];
    const int number = candidate.mate.playerNum;
    const auto isHe = [=](const MatchStudy::Receiver& each) { return each.number == number; };
    // Who comes up again after others did belongs to a new decision.
    const bool isNew = std::ranges::any_of(now.receivers, isHe) && !isHe(now.receivers.back());
    if (isNew || now.time != passer.match.time) now = {passer.match.time, {}};
    MatchStudy::Receiver receiver{number, on(candidate.place), candidate.worth.score, {}, candidate.against};
    for (const ScorePart& part : candidate.worth.parts())
        receiver.parts.push_back({part.what, part.value, part.isFactor, part.byDistance});
    now.receivers.push_back(std::move(receiver));
}

std::vector<MatchStudy::Receiver> StudyHost::ReceiversOf(const cPlayer& passer, int option,
                                                         float decided) const {
    const auto found = thoughts.find({&passer, option});
    if (found == thoughts.end() || found->second.time != decided) return {};
    std::vector<MatchStudy::Receiver> receivers = found->second.receivers;
    std::ranges::stable_sort(receivers, std::greater{}, &MatchStudy::Receiver::score);
    // A ball into space may go to several places before a man: they follow his best one.
    for (auto next = receivers.begin(); next != receivers.end();) {
        const auto isHis = [he = next->number](const auto& each) { return each.number == he; };
        next = std::stable_partition(next, receivers.end(), isHis);
    }
    return receivers;
}

void StudyHost::MayCross(const cPlayer& player, float line) {
    crossLines[&player] = {player.match.time, line};
}

std::optional<float> StudyHost::CrossLineOf(const cPlayer& player, float decided) const {
    const auto found = crossLines.find(&player);
    if (found == crossLines.end() || found->second.first != decided) return {};
    return found->second.second;
}

// --- The match

SeFixtureInfoData MatchUnderStudy::InputOf(const MatchStudy& study) {
    SeFixtureInfoData input = study.fixture ? *study.fixture : cManyMatches().fixture(study.seed);
    input.seed = study.seed;
    return input;
}

MatchUnderStudy::MatchUnderStudy(const MatchStudy& study, StudyHost& host, MatchStudy& notes)
    : cMatch(InputOf(study), host), study(study), studyHost(host), notes(notes) {
    for (Side side : bothSides) {
        notes.clubs[side] = fixtureInfo.teams[side].name;
        notes.atKickOff[side] = squad(side).currentInst;
    }
}

void MatchUnderStudy::generateState() {
    applyChanges();
    cMatch::generateState();
    forgetFrom(time); // a change of tactics plays the future again
    noteState();
    for (float at = time; at < nextStateTime; at += MatchStudy::STEP) noteFrame(at);
}

void MatchUnderStudy::applyChanges() {
    for (const MatchStudy::Change& change : study.changes) {
        const PlayerSkill* skill = MatchStudy::SkillNamed(change.skill);
        if (skill && change.time <= nextStateTime)
            SkillChange{static_cast<Side>(change.side), change.number, skill, change.value}.apply(*this);
    }
    for (const MatchStudy::Instructions& order : study.instructions) {
        cSquad& side = squad(static_cast<Side>(order.side));
        if (order.time > nextStateTime || order.time <= time) continue;
        side.requestChanges({.inst = order.inst, .lineUp = side.currentLineUp}, nextStateTime, true);
        side.clearPendingChanges();
    }
}

void MatchUnderStudy::forgetFrom(float from) {
    const auto isLater = [from](const auto& each) { return each.time >= from; };
    if (!notes.states.empty() && isLater(notes.states.back())) noted = {};
    while (!notes.states.empty() && isLater(notes.states.back())) notes.states.pop_back();
    while (!notes.frames.empty() && isLater(notes.frames.back())) notes.frames.pop_back();
}

void MatchUnderStudy::noteState() {
    MatchStudy::State state{.time = time,
                            .end = nextStateTime,
                            .name = std::string(engineStates::GetConstantName(engineState)),
                            .code = engineState,
                            .side = teamInPlay,
                            .onBall = playerOnBall,
                            .info = factsOf(engineStateInfo)};
    if (attackers) {
        state.attackers = attackers->homeAway;
        state.patience = attackers->patience;
    }
    if (plan) {
        state.intent = planNames[static_cast<int>(plan->intent)];
        state.plan = factsOf(plan->actionInfo);
    }
    for (Side side : bothSides) {
        for (const auto& [number, player] : team(side).players) {
            notePerson(*player, side);
            noteDecision(state, *player, side);
            state.postures.push_back(postureOf(*player, side));
        }
    }
    notes.states.push_back(std::move(state));
}

void MatchUnderStudy::noteDecision(MatchStudy::State& state, cPlayer& player, Side side) {
    const bool hasBall = side == teamInPlay && player.playerNum == playerOnBall;
    const cPlayerDecisions* decisions = hasBall ? &player.onBallPlayerDecisions : player.playerDecisions;
    if (!decisions) return;
    // Who has lost the ball still keeps what he had in mind with it.
    if (!hasBall && decisions->decisionSet == eDecisionSet::ON_BALL && decisions->decisionTime < time) return;
    constexpr float LastPossession = 3; // seconds: at a restart he still has in mind what he did before it
    if (hasBall && time - decisions->decisionTime > LastPossession) return;

    // Runs go on for many states: what he made up his mind about stands where he did so.
    float& last = noted[side].at(player.playerNum);
    if (!hasBall && std::exchange(last, decisions->decisionTime) == decisions->decisionTime) return;

    MatchStudy::Decision decision{side, player.playerNum, kindOf(decisions->decisionSet),
                                  decisions->decisionTime};
    for (const cDecisionResult& result : decisions->results) {
        if (result.state == eDecisionState::IGNORED) continue;
        if (result.type == decisions->bestDecisionIndex)
            decision.chosen = static_cast<int>(decision.options.size());
        decision.options.push_back(describe(result, player, *decisions));
    }
    if (!decision.options.empty()) state.decisions.push_back(std::move(decision));
}

MatchStudy::Option MatchUnderStudy::describe(const cDecisionResult& result, cPlayer& player,
                                             const cPlayerDecisions& all) const {
    using enum MatchStudy::Judgement;
    MatchStudy::Option option{all.nameOf(result.type), result.type};
    option.judgement = result.state == eDecisionState::COMPLETED  ? Scored
                       : result.state == eDecisionState::REJECTED ? Rejected
                                                                  : Considered;
    option.score = result.score;
    option.reason = result.reason;
    if (const auto target = targetOf(result, player, all.decisionSet)) {
        option.hasTarget = true;
        option.target = *target;
    }
    if (all.decisionSet != eDecisionSet::ON_BALL) return option;
    option.receivers = studyHost.ReceiversOf(player, result.type, all.decisionTime);
    if (result.type == static_cast<int>(eOnBallDecisions::LONG_BALL))
        option.crossLine = studyHost.CrossLineOf(player, all.decisionTime);
    option.radius = result.options.get(key::radius);
    option.facts = factsOf(result.options);
    return option;
}

void MatchUnderStudy::notePerson(const cPlayer& player, Side side) {
    MatchStudy::Person& person = notes.people[side].at(player.playerNum);
    if (!person.skills.empty()) return;
    person.name = player.playerSetup.surName;
    for (const PlayerSkill& skill : ATTRIBUTE_NAMES)
        person.skills.push_back(player.attributes.*skill.value / skill.most);
}

void MatchUnderStudy::noteFrame(float at) {
    const v3d where = ball.getPositionAbs(at);
    MatchStudy::Frame frame{at, simTimeToMatchTime(at), {}, {where.x, where.y, where.z}};
    for (Side side : bothSides) {
        for (const auto& [number, player] : team(side).players) {
            const v3d place = player->newRun.position(at - simTime);
            frame.men.push_back({side, number, on(place), player->energy});
        }
    }
    notes.frames.push_back(std::move(frame));
}

// A whole match under the glass: where everybody stood, what he could have done, what each option was worth
// to him, and why he dropped the others. Anything can be changed at any moment; the match goes on from there,
// for the same seed plays the same match up to the change.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/shape/Formations.h"
#include "engine/team/cTactics.h"

#include <array>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

class MatchTape;
struct PlayedMatch;
struct PlayerSkill;
struct SeFixtureInfoData;

struct MatchStudy {
    static constexpr float STEP = 0.2f; // seconds between two frames

    using Facts = std::vector<std::pair<std::string_view, std::string>>;
    using Place = v2d; // metres from the centre spot

    // --- What somebody could do
    enum class Judgement { Considered, Scored, Rejected };
    struct ScorePart {
        std::string_view what;
        float value = 0;
        bool isFactor = false;                  // multiplies whatever stands before it
        std::span<const float> byDistance = {}; // metres and what they count, in turn
    };
    struct Receiver { // to whom he thought of passing
        int number = 0;
        Place place;
        float score = 0;
        std::vector<ScorePart> parts;
        std::string_view against; // why he doesn't get the ball; "" for one who may
    };
    struct Option {
        std::string_view name;
        int type = 0; // among those of its kind
        Judgement judgement = Judgement::Considered;
        float score = 0;
        std::string_view reason; // of a rejection
        bool hasTarget = false;
        Place target;
        float radius = 0;               // by which he may miss it, metres
        std::optional<float> crossLine; // from beyond which he would cross, metres towards the attacked goal
        std::vector<Receiver> receivers;
        Facts facts; // with what it would be carried out
    };
    // What one man made up his mind about, at the start of a state of play
    struct Decision {
        int side = 0; // 0 the home side
        int number = 0;
        std::string_view kind; // "on the ball", "attacking", "defending"
        float made = 0;        // when; for a man on the ball that is before his state begins
        int chosen = -1;       // a place in `options`
        std::vector<Option> options;
    };

    // --- What he does in the shape of his side
    struct Marking { // an opponent whom he could follow, or who could follow him
        int number = 0;
        float toRun = 0, toPlace = 0, toStart = 0; // metres
        int priority = 0;
    };
    struct Motion { // what his body does
        std::string_view name;
        float time = 0, length = 0;
        float touch = -1; // of the ball, as a share of its length; -1: none
    };
    struct Posture {
        int side = 0, number = 0;
        int teamPos = 0; // 1 the keeper, 2 to 11
        int role = 0;    // a Tactics::PlayerRoles
        std::string_view action;
        int target = 0;    // whom he marks or presses: an opponent's number
        Place place, base; // where he should be, with and without his own runs
        bool hasPlace = false;
        bool runsOnHisOwn = false;
        float speed = 0, topSpeed = 0; // metres a second
        float threat = 0, wideAttack = 0;
        int direction = 1;           // his side attacks the end with that sign
        std::span<const Place> zone; // a strip of triangles round his base, towards the attacked goal
        std::vector<Marking> markings;
        std::vector<Motion> motions;
    };

    struct State {
        float time = 0, end = 0; // seconds since the line-up
        std::string name;
        int code = 0;
        int side = 0;
        int onBall = 0;     // squad number, 0 for nobody
        int attackers = -1; // a side
        float patience = 0; // of that side, 0 to 1
        std::string_view intent;
        Facts plan, info;
        std::vector<Decision> decisions;
        std::vector<Posture> postures;
    };
    struct Man {
        int side = 0, number = 0;
        Place at;
        float energy = 0; // 0 to 1
    };
    struct Frame {
        float time = 0;
        float clock = 0; // match clock, seconds
        std::array<int, 2> score{};
        std::array<float, 3> ball{};
        std::vector<Man> men;
    };

    // --- What is tried out
    struct Change {
        float time = 0;
        int side = 0, number = 0;
        std::string skill; // of Skills()
        float value = 0;   // 0 to 1
    };
    struct Order { // instead of what he has chosen: another option that he has scored, on the ball
        float made = 0;
        int side = 0, number = 0;
        int type = 0;
    };
    struct Instructions { // of a side, from then on
        float time = 0;
        int side = 0;
        cInstructions inst;
    };

    int seed = 1;
    bool isFilmed = false;                                      // the match itself stays, for MatchFilm
    std::shared_ptr<const SeFixtureInfoData> fixture;           // null: two equal sides of test players
    std::map<int, std::array<FormationPosData, 11>> formations; // own ones of the manager, by id
    std::map<int, int> injured;                                 // before the match, by club
    std::shared_ptr<const MatchTape> tape; // of a match that has been shown: it goes the same way as far
    std::vector<Change> changes;
    std::vector<Order> orders;
    std::vector<Instructions> instructions;

    // --- What the last Play() has seen
    std::array<std::string, 2> clubs;
    std::vector<State> states;
    std::vector<Frame> frames;
    std::string error; // empty unless the match broke off
    std::shared_ptr<PlayedMatch> played;

    void Play();
    MatchStudy Again() const; // the same match, not played yet; it still knows its people

    const State* StateAt(float time) const; // null outside of the match
    const Frame* FrameAt(float time) const;
    const Decision* DecisionOf(float time, int side, int number) const; // the last one, up to that time
    const Posture* PostureOf(float time, int side, int number) const;
    std::string NameOf(int side, int number) const;
    std::string NameAt(float time, int side, int teamPos) const; // of whoever stands there by then
    float SkillAt(float time, int side, int number, std::string_view skill) const;
    cInstructions InstructionsAt(float time, int side) const;
    bool IsChanged() const { return !changes.empty() || !orders.empty() || !instructions.empty(); }

    static const PlayerSkill* SkillNamed(std::string_view name); // null: there is none
    static std::vector<std::string_view> Skills();
    static std::vector<std::string_view> SkillsOf(bool isKeeper); // those that he needs
    // Which ones count for an option
    static std::span<const std::string_view> SkillsBehind(std::string_view option);

  private:
    friend class MatchUnderStudy;
    struct Person {
        std::string name;
        std::vector<float> skills; // at kick-off, in the order of Skills()
    };
    std::array<std::array<Person, 19>, 2> people; // by squad number
    std::array<cInstructions, 2> atKickOff;

    void noteScores(const std::vector<std::pair<float, std::array<int, 2>>>& goals);
};

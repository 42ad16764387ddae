// A whole match under the glass: where everybody stood, what he could have done, what each option was worth
// to him, and why he dropped the others. A skill can be changed at any moment; the match goes on from there,
// for the same seed plays the same match up to the change.
#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct SeFixtureInfoData;

struct MatchStudy {
    static constexpr float STEP = 0.2f; // seconds between two frames

    enum class Judgement { Considered, Scored, Rejected };
    struct Option {
        std::string_view name;
        int type = 0; // among those of its kind
        Judgement judgement = Judgement::Considered;
        float score = 0;
        std::string_view reason; // of a rejection
        bool hasTarget = false;
        float x = 0, y = 0; // metres from the centre spot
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
    struct State {
        float time = 0, end = 0; // seconds since the line-up
        std::string name;
        int side = 0;
        int onBall = 0; // squad number, 0 for nobody
        std::vector<Decision> decisions;
    };
    struct Man {
        int side = 0, number = 0;
        float x = 0, y = 0;
        float energy = 0; // 0 to 1
    };
    struct Frame {
        float time = 0;
        float clock = 0; // match clock, seconds
        std::array<int, 2> score{};
        std::array<float, 3> ball{};
        std::vector<Man> men;
    };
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

    int seed = 1;
    std::shared_ptr<const SeFixtureInfoData> fixture; // null: two equal sides of test players
    std::vector<Change> changes;
    std::vector<Order> orders;

    // What the last Play() has seen
    std::array<std::string, 2> clubs;
    std::vector<State> states;
    std::vector<Frame> frames;
    std::string error; // empty unless the match broke off

    void Play();

    const State* StateAt(float time) const; // null outside of the match
    const Frame* FrameAt(float time) const;
    const Decision* DecisionOf(float time, int side, int number) const; // the last one, up to that time
    std::string NameOf(int side, int number) const;
    float SkillAt(float time, int side, int number, std::string_view skill) const;
    static std::vector<std::string_view> Skills();

  private:
    friend class StudiedMatch;
    struct Person {
        std::string name;
        std::vector<float> skills; // at kick-off, in the order of Skills()
    };
    std::array<std::array<Person, 19>, 2> people; // by squad number
};

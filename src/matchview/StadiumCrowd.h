// How both sides' supporters feel about the match.
#pragma once

#include "matchview/MatchMoment.h"

#include <array>

namespace matchview {

class StadiumCrowd {
  public:
    enum Team { HOME, AWAY };
    enum Action { DISAPPOINTED, SITTING, STANDING, CHEERING };

    struct Mood { // what the cards of the stands need to know
        Action action = SITTING;
        Action before = SITTING;
        float since = 9; // seconds
        bool operator==(const Mood&) const = default;
    };

    void SetCrowdCapacity(int stadiumCapacity, int attendance); // both sides stand up for the start
    void SetCrowdState(Team team, Action action);
    void SetCrowdSpeed(float speed) { crowdSpeed = speed; }
    // Stand up when their side has the ball near the goal, sit down again, and rejoice or suffer while a goal
    // is celebrated.
    void update(const MatchMoment& moment);

    const Mood& mood(Team team) const { return moods[team]; }
    float Capacity() const { return capacity; } // share of the seats that are taken
    float time() const { return clock; }        // of their movement, in seconds

  private:
    void UpdateCrowdTeam(Team team, const MatchMoment& moment);

    std::array<Mood, 2> moods;
    float capacity = 1;
    float crowdSpeed = 1;
    float clock = 0;
};

} // namespace matchview

// A real match between made-up sides, for a look at how people move in play.
#pragma once

#include "engine/cRand.h"
#include "engine/people/PlayerAnimation.h"
#include "matchview/MatchMoment.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/MatchPeople.h"
#include "shell/gallery/MovementCheck.h"

#include <optional>

namespace gallery {

class WatchedMatch {
  public:
    explicit WatchedMatch(int seed);
    static int chosen(); // by the environment's SEED

    void playTo(float time); // engine time, in steps that nobody would want to watch
    void step(float seconds);

    struct Deed {
        int row; // of the cast
        float time;
        bool operator==(const Deed&) const = default;
    };
    // When somebody does this for the `count`th time; from there on it is about to happen
    std::optional<Deed> await(PlayerAnimation what, int count);
    void list(PlayerAnimation what); // prints them all

    matchview::PitchView view;
    matchview::MatchMoment moment() const; // for the cameras and the crowd

    void measure(float seconds, MovementCheck& check); // plays on for so long
    static void
    measureHands(int seed); // prints it of all moments in which somebody has the ball in his hands

  private:
    struct Host : LiveMatch {
        cRand dice;
        explicit Host(int seed);
        float GetRand(float min, float max) override { return dice.minMax(min, max); }
    };
    Host live;
    FixtureKitHelper kits;
    std::optional<MatchPeople> people;

    void advance(float seconds);
    void collect(std::initializer_list<PlayerAnimation> what, std::vector<Deed>& deeds);
};

} // namespace gallery

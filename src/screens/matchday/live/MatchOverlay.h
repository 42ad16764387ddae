// What stands over the picture of a live match: score and clock, what the person can do, the names before the
// kick-off and the result after it.
#pragma once

#include "matchview/FixtureKitHelper.h"
#include "ui/Element.h"

#include <array>
#include <string>

class LiveMatch;
struct Fixture;

class MatchOverlay {
  public:
    MatchOverlay(ui::Element& match, LiveMatch& live, const Fixture& fixture, const FixtureKitHelper& kits);

    void Draw(); // every frame
    void ShowMatchOver();

  private:
    ui::Element& match;
    LiveMatch& live;
    const Fixture& fixture;

    void fillNames(const FixtureKitHelper& kits);
    void fillIntro(const FixtureKitHelper& kits);
    void wireControls();
    void drawScore();
    void drawControls();
    std::string aggregate() const; // of two legs
    std::string penalties() const; // of the shoot-out
};

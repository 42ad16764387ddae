// Which colours the two sides of a match wear, so that all can be told apart.
#pragma once

#include "core/Colour.h"

#include <array>
#include <string>

struct Fixture;

class FixtureKitHelper {
  public:
    Colour homeColour1, homeColour2, homeKeeper;
    Colour awayColour1, awayColour2, awayKeeper;
    bool isAwayUsingHomeKit = false;

    FixtureKitHelper() = default;
    explicit FixtureKitHelper(const Fixture& fixture);

    // Six hex digits each. The visitors change into their second kit where that makes a clear difference.
    void SetFixtureKits(const std::string& homeFirstKitColour1, const std::string& homeFirstKitColour2,
                        const std::string& awayFirstKitColour1, const std::string& awayFirstKitColour2,
                        const std::string& awaySecondKitColour1, const std::string& awaySecondKitColour2,
                        bool skipComparison = false);

    // By side: 0 the home side, 1 the away side
    Colour First(int side) const { return side == 0 ? homeColour1 : awayColour1; }
    Colour Second(int side) const { return side == 0 ? homeColour2 : awayColour2; }
    Colour Keeper(int side) const { return side == 0 ? homeKeeper : awayKeeper; }

    static float ColorDelta(Colour first, Colour second); // as the eye sees it: CIE76 in L*a*b*
    static Colour GetHomeKeeperColor(Colour home, Colour away);
    static Colour GetAwayKeeperColor(Colour home, Colour away);
};
